#pragma once

#include "framework/lists/Forward.h"
#include "framework/texts/UILanguageConverter.h"
#include "framework/windows/Forward.h"
#include "platform/draw/Forward.h"

class UIImageProgress;
class UILimitDungeonLocalizeRemainCount;
class UIRewardList;
class UIStarConditionList;
class UITextConverter;
class UserData_ExploreLimitDungeonStage;
class UserData_LimitDungeon;
struct MasterData_Stage;

// A level of a dungeon: what it costs, what can be won, and the way into the battle.
class UILimitDungeonInfo : public UILanguageConverter {
 public:
  void SetData(const std::shared_ptr<UserData_LimitDungeon>& limitDungeonData, const MasterData_Stage& stageData);
  void OnClickBattleReady(Ref<UILinkerByGUID> linker);

  void OnLanguageChanged(SystemLanguage) override { ShowTip(); }

 private:
  void ShowTip();

  Ref<UITextConverter> m_stageName, m_stageDesc;
  Ref<Text> m_needForce, m_txtRound, m_rewardExp, m_rewardPP;
  Ref<UIImageProgress> m_clearRank;
  Ref<UIScrollContent> m_clearTip;
  Ref<UILimitDungeonLocalizeRemainCount> m_remainCount;
  Ref<UIRewardList> m_rewardList;
  Ref<UIStarConditionList> m_starCondition;
  std::string m_idStageTip;
  std::shared_ptr<UserData_ExploreLimitDungeonStage> m_stageData;
  int m_remainClearCount = 0;
  SCENE_FIELDS(UILanguageConverter, m_stageName, m_stageDesc, m_needForce, m_txtRound, m_rewardExp, m_rewardPP,
               m_clearRank, m_clearTip, m_remainCount, m_rewardList, m_starCondition)
  SCENE_HANDLERS(OnClickBattleReady)
};
