#pragma once

#include "ui/decks/stages/UIStageBase.h"

class UIStageClearRank;
class UIStarConditionList;
class UserData_ExploreStageBase;

// A stage of the campaign, of a dungeon or of the tower.
class UIStageExplore : public UIStageBase {
 public:
  bool SetData(const StageRef& battleStage, UIDeckScrollContentEnemy* enemyDecks) override;
  void OnRestoreFocus() override { ShowClearConditionDesc(false); }
  bool OnBackKey() override;

  void OnClickClearRank() { ShowClearConditionDesc(true); }
  void OnClickCloseClearRankDesc() { ShowClearConditionDesc(false); }

  void Awake() override;
  void OnDestroy() override;

 protected:
  void SendStartPacket() override;
  bool SendFinishPacket(const BattlePlayData& playData) override;
  void OnBattleCompleteByPlayStart() override;

 private:
  void ShowClearConditionDesc(bool bShow);

  Ref<UIStageClearRank> m_stageClearRank;
  Ref<UIStarConditionList> m_starCondition;
  Ref<SceneObject> m_btnCloseClearCond;
  bool m_bShowClearConditionDesc = false;
  std::shared_ptr<UserData_ExploreStageBase> m_exploreStageData;
  SCENE_FIELDS(UIStageBase, m_stageClearRank, m_starCondition, m_btnCloseClearCond)
  SCENE_HANDLERS(OnClickClearRank, OnClickCloseClearRankDesc)
};
