/*
 * Declares the window with the battles of an arena run and the cell that shows one of them. The
 * window's scroll list supplies the cells with battles, the cell's own list shows the rewards, and
 * the cell refers back to the window to have its battle replayed. Run and battles are held by
 * shared pointers, so they stay alive while they are shown.
 */
#pragma once

#include "framework/lists/Forward.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/windows/WinKinds.h"
#include "platform/draw/Forward.h"

class UserData_ArenaMultiBattleResult;
class UserData_ArenaStage;
class WinBattleResult_ArenaMultiBattleResult;

// One battle of a run: against whom, how it went, and what it has brought.
class UIArenaBattleResultScrollCell : public UIScrollCell {
 public:
  using BattleRef = std::shared_ptr<UserData_ArenaMultiBattleResult>;

  void SetData(int idxData, BattleRef battle);  // a draw against nobody without a battle
  void OnClickReplay();
  void OnClick_Profile();

  void OnCreated() override;

 private:
  void RefreshRewardCell(UIScrollCell& cell, int idxData);
  int rewardCount() const;

  Ref<WinBattleResult_ArenaMultiBattleResult> m_winRoot;
  Ref<SceneObject> m_resultWin, m_resultLose, m_resultDraw, m_ButtonProfile;
  Ref<Text> m_battleLevel, m_matchUserName;
  Ref<Text> m_addBarqueExp, m_addUnionExp, m_addDeckSkillExp, m_addBattlePoint, m_addPP;
  Ref<UIScrollContent> m_rewardScrollContent;
  // Position in the run, handed back to the window for a replay; -1 until the first SetData.
  int m_resultDataIndex = -1;
  BattleRef m_battle;
  // m_resultDataIndex and m_battle are left out, because SetData supplies them at run time.
  SCENE_FIELDS(UIScrollCell, m_winRoot, m_resultWin, m_resultLose, m_resultDraw, m_ButtonProfile, m_battleLevel,
               m_matchUserName, m_addBarqueExp, m_addUnionExp, m_addDeckSkillExp, m_addBattlePoint, m_addPP,
               m_rewardScrollContent)
  SCENE_HANDLERS(OnClickReplay, OnClick_Profile)
};

// All battles of a run through the arena. Each can be watched.
class WinBattleResult_ArenaMultiBattleResult : public WinPopupBase {
 public:
  // Takes the position in the run that RefreshBattleResultCell gave to the cell; without a run it
  // does nothing.
  void OnClickReplay(int idxData);

  int multiArenaBattleResultCount() const;
  int currArenaBattleIndexForReplay() const;

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  void RefreshBattleResultCell(UIScrollCell& cell, int idxData);

  Ref<UIScrollContent> m_battleResultScrollContent;
  Ref<UILinkerPage> m_linkerInGamePage;
  // Held from onSetOpenArgs to onClosed; null when the current stage is not an arena stage.
  std::shared_ptr<UserData_ArenaStage> m_arenaData;
  SCENE_FIELDS(WinPopupBase, m_battleResultScrollContent, m_linkerInGamePage)
};
