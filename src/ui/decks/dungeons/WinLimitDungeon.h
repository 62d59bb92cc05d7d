#pragma once

#include "framework/windows/WinKinds.h"

class UILimitDungeonList;

// All dungeons that come and go.
class WinLimitDungeon : public WinPageBase {
 public:
  // Both for the one that is open.
  static void RefreshList();
  static void LoadWinLimitDungeonDetail(int limitDungeon_PID);

  void Recv_Rpy_LimitDungeon_Info() { RefreshList(); }
  int helpPID() const override { return 201; }
  bool OnBackKey() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onRestoreFocus() override;

 private:
  Ref<UILimitDungeonList> m_limitDungeonList;
  Ref<UILinkerWindow> m_linkerWinLimitDungeonDetail;
  SCENE_FIELDS(WinPageBase, m_limitDungeonList, m_linkerWinLimitDungeonDetail)
  SCENE_HANDLERS(Recv_Rpy_LimitDungeon_Info)
};

// A page that is all template.
class WinDungeon : public WinPageBase {
  SCENE_FIELDS(WinPageBase)
};
