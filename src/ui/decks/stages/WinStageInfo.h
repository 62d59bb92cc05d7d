#pragma once

#include "framework/controls/Forward.h"
#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"
#include "model/battles/UserData_CampaignChapter.h"
#include "platform/draw/Forward.h"
#include "ui/common/MenuPages.h"

class UIImageProgress;
class UIRewardList;
class UIStarConditionList;
class WinCampaignChapter;

struct WinStageInfoOpenParam : IWinOpenParam {
  explicit WinStageInfoOpenParam(const MasterData_Difficulty* difficulty) : dataDifficulty(difficulty) {}
  const MasterData_Difficulty* dataDifficulty;
};

// A stage of the campaign: what it costs, whom the player meets, and what he can win.
class WinStageInfo : public WinPopupBase, public IWinBattleSub {
 public:
  void OnClickPrevStage() { ChangeStage(m_stagePrev); }
  void OnClickNextStage() { ChangeStage(m_stageNext); }
  void OnClickScenarioReplay();
  void OnClickBattleStart(Ref<UILinkerByGUID> linker);

  void OnDestroy() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  using StageRef = UserData_BattleExploreStageList::StageRef;

  void ChangeStage(StageRef stage);
  void FindNeighbours();
  void refreshUI();

  Ref<UITextConverter> m_stageName, m_difficulty;
  Ref<Text> m_needForce, m_txtRound, m_rewardExp, m_rewardPP;
  Ref<UIImageProgress> m_clearRank;
  Ref<UIRewardList> m_rewardList;
  Ref<UIStarConditionList> m_starCondition;
  Ref<SceneObject> m_btnPrevStage, m_btnNextStage, m_btnScenarioReplay;
  Ref<ButtonEx> m_btnStart;
  Ref<WinCampaignChapter> m_winChapter;
  StageRef m_userStageData, m_stagePrev, m_stageNext;
  SCENE_FIELDS(WinPopupBase, m_stageName, m_difficulty, m_needForce, m_txtRound, m_rewardExp, m_rewardPP, m_clearRank,
               m_rewardList, m_starCondition, m_btnPrevStage, m_btnNextStage, m_btnScenarioReplay, m_btnStart)
  SCENE_HANDLERS(OnClickPrevStage, OnClickNextStage, OnClickScenarioReplay, OnClickBattleStart)
};
