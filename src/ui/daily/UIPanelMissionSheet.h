/*
 * Declares the scene behaviours for panel missions: a sheet with its mission cells, two popups
 * that explain one mission, and the banner cell that stands for a panel. A sheet is given a
 * SheetRef and a cell a Mission. Stamps pass on control through an Action, so what comes next
 * travels with the call. Cells are told apart by the PID of their mission.
 */
#pragma once

#include "framework/lists/UIObjectInstanceMaker.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/texts/Forward.h"
#include "model/content/UserData_PanelMission.h"
#include "platform/ui/Forward.h"

class PlayOnceChecker_Animator;
class UIBanner;
class UIRewardObj;

// A mission on its sheet. Its button takes the reward or leads to where it is done.
class UIPanelMissionCell : public BehaviourEx {
 public:
  using Mission = UserData_PanelMissionSheet::Mission;

  void SetData(int number, const Mission& mission);
  // Gives 0 as long as the mission has no master data, as in a cell that SetData hasn't filled
  // yet. So cells can be searched by PID without a null check at each of them.
  int PID() const { return m_missionData.masterData ? m_missionData.masterData->PID : 0; }
  // What is to follow the stamp goes into onFinish. The sheet's PlayStamp has the same shape, with
  // a PID in front to choose the cell.
  void PlayStamp(Action onFinish);

  void OnClickConfirm();
  void OnClickInfo();

 private:
  void OnStamped();

  Ref<Text> m_txtMissionNum;
  Ref<UITextConverter> m_txtMissionTitle, m_txtMissionBtn;
  Ref<Button> m_btnMission;
  Ref<SceneObject> m_onRewarBtnBG;
  Ref<SceneObject> m_missionComp;  // the reward has been taken
  Ref<PlayOnceChecker_Animator> m_playOnceChecker;
  Action m_onFinishAnimationEvent;
  // Held by value, so the cell has a Mission of its own. The masterData in it may be null, which
  // PID() allows for.
  Mission m_missionData;
  SCENE_FIELDS(BehaviourEx, m_txtMissionNum, m_txtMissionTitle, m_txtMissionBtn, m_btnMission, m_onRewarBtnBG,
               m_missionComp, m_playOnceChecker)
  SCENE_HANDLERS(OnClickConfirm, OnClickInfo)
};

// A sheet of missions, with a reward for all of them. When the last one is done, the next sheet opens.
class UIPanelMissionSheet : public BehaviourEx {
 public:
  using SheetRef = UserData_PanelMissionInfo::SheetRef;

  void SetData(const SheetRef& sheet);
  bool IsPlayingSheetClear() const;
  void Recv_Rpy_PanelMission_Complete(const Rpy_PanelMission_Complete& reply);
  void Recv_Rpy_PanelMission_Complete_All(const Rpy_PanelMission_Complete_All& reply);

  void OnClickTakeAll();
  // One handler serves both arrows, and isNext tells them apart.
  void OnClickMoveSheetBtn(bool isNext);

  void Awake() override;

 private:
  using Rewards = std::vector<TReward>;

  void ShowMissions();
  void ShowState();
  UIPanelMissionCell* FindCell(int missionPID) const;
  void PlayStamp(int missionPID, Action onFinish);
  // The rewards of missions and those of the sheet come as two lists, because PlaySheetClear takes
  // just the latter.
  void ShowRewards(const Rewards& missionRewards, const Rewards& sheetRewards);
  void PlaySheetClear(const Rewards& sheetRewards);
  void GoOn();

  Ref<UIBanner> m_imgTitle, m_imgChar;
  Ref<UITextConverter> m_txtDesc;
  Ref<Button> m_btnAllTake, m_btnPrevSheet, m_btnNextSheet;
  Ref<UIObjectInstanceMaker> m_rewardObjMaker;
  // Not among the SCENE_FIELDS, unlike its maker above, so code has to set it before it is used.
  Ref<UIRewardObj> m_rewardObj;
  Ref<Text> m_txtRewardName;
  Ref<UIPanelMissionCell> m_missionCell;  // the others are copies of it
  Ref<PlayOnceChecker_Animator> m_playOnceChecker;
  Ref<SceneObject> m_sheetStateBG;
  Ref<UITextConverter> m_sheetState;
  Ref<SceneObject> m_sheetRewardStamp;
  SheetRef m_sheetData;
  std::vector<Ref<UIPanelMissionCell>> m_missionCellList;
  SCENE_FIELDS(BehaviourEx, m_imgTitle, m_txtDesc, m_imgChar, m_btnAllTake, m_btnPrevSheet, m_btnNextSheet,
               m_rewardObjMaker, m_txtRewardName, m_missionCell, m_playOnceChecker, m_sheetStateBG, m_sheetState,
               m_sheetRewardStamp)
  SCENE_HANDLERS(OnClickTakeAll, OnClickMoveSheetBtn)
};

// Lies over the sheet and tells what a mission asks for and brings.
class UIPanelMissionInfoPopup : public BehaviourEx {
 public:
  // Virtual, so that a caller who knows just this type also fills the picture of the big popup.
  virtual void SetData(const UserData_PanelMissionSheet::Mission& mission);
  // Asks for the state in the hierarchy: with a parent switched off this is false, even if the
  // popup itself is still on.
  bool IsShown() const { return activeInHierarchy(); }
  void OnClickClose();

  void Awake() override;

 private:
  // Like m_rewardObj below, it isn't listed in SCENE_FIELDS and has to be set in code.
  Ref<SceneObject> m_rootSubPopup;  // its parent
  Ref<UITextConverter> m_txtTitle, m_txtDesc;
  Ref<UIObjectInstanceMaker> m_rewardObjMaker;
  Ref<UIRewardObj> m_rewardObj;
  Ref<Text> m_txtRewardName;
  SCENE_FIELDS(BehaviourEx, m_txtTitle, m_txtDesc, m_rewardObjMaker, m_txtRewardName)
  SCENE_HANDLERS(OnClickClose)
};

// The same popup with a picture added. Its SCENE_FIELDS name the small popup as the base, not
// BehaviourEx, since the texts and rewards are listed there.
class UIPanelMissionInfoBigPopup : public UIPanelMissionInfoPopup {
 public:
  void SetData(const UserData_PanelMissionSheet::Mission& mission) override;

 private:
  Ref<UIBanner> m_missionDescImg;
  SCENE_FIELDS(UIPanelMissionInfoPopup, m_missionDescImg)
};

// Chooses a panel.
class UIPanelMissionBannerCell : public UIScrollCell {
 public:
  void SetData(const UserData_PanelMission::PanelRef& panel);
  void OnCellClick() override;

 private:
  Ref<UIBanner> m_imgPanelBanner;
  Ref<Toggle> m_toggle;
  // Has no default here. Its value comes with the SCENE_FIELDS.
  Color m_color;  // of one that is complete
  UserData_PanelMission::PanelRef m_panelData;
  SCENE_FIELDS(UIScrollCell, m_imgPanelBanner, m_toggle, m_color)
};
