#pragma once

#include "framework/lists/UIScrollCell.h"
#include "model/battles/BattleRewards.h"
#include "ui/widgets/UICardMaker.h"
#include "ui/widgets/UIRewardCell.h"

// A card that has fought: its bar runs through every level that it has gained. It does so once; later it stands where
// the card is now.
class UIBattleExploreWinCardScrollCell : public UICardScrollCell<UICardWithExp, UserData_Card> {
 public:
  using InfoRef = std::shared_ptr<AddExpCardInfo>;

  void SetData(InfoRef info);
  void OnWinOpenTweenPlayDone();
  bool IsRunning() const { return m_updateExpRoutine.IsRunning(); }
  void SkipShow();

  void OnCellClick() override;
  void OnDisable() override { SkipShow(); }

 private:
  Routine co_UpdateExpSlider(InfoRef info);
  void OnUpdateExpSliderDone(const AddExpCardInfo& info);
  void ShowLevelUpText(bool bShow) { SetActive(m_efxLevelUp, bShow); }

  Ref<Text> m_textAddCardExp;
  Ref<SceneObject> m_efxLevelUp;
  float m_fullExpPlayTime = 0.5f;  // seconds for a whole level
  InfoRef m_cardInfo;
  RoutineHandle m_updateExpRoutine;
  SCENE_FIELDS(UICardScrollCellBase, m_textAddCardExp, m_efxLevelUp, m_fullExpPlayTime)
};

class UIBattleExploreWinRewardScrollCell : public UIRewardCellBase {
  SCENE_FIELDS(UIRewardCellBase)
};
