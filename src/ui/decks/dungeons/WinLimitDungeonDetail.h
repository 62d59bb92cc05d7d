#pragma once

#include "framework/windows/WinKinds.h"

class UILimitDungeonDetailContent;
struct MasterData_Stage;

struct WinLimitDungeonDetailOpenParam : IWinOpenParam {
  explicit WinLimitDungeonDetailOpenParam(int dungeon) : pidDungeon(dungeon) {}
  int pidDungeon;
};

// One dungeon with its levels. When its time has run out, the page closes.
class WinLimitDungeonDetail : public WinPageBase {
 public:
  // From the result of a battle: goes on to this level.
  void SetForceDungeonInfo(const MasterData_Stage* data);
  void Recv_Rpy_LimitDungeon_Info();

  int helpPID() const override { return m_helpPID; }
  void Update() override { CloseIfOver(); }

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onRestoreFocus() override;
  void onClosed() override;

 private:
  bool CloseIfOver();

  Ref<UILimitDungeonDetailContent> m_limitDungeonDetailContent;
  int m_helpPID = 0;
  int m_pidDungeon = 0;
  SCENE_FIELDS(WinPageBase, m_limitDungeonDetailContent)
  SCENE_HANDLERS(SetForceDungeonInfo, Recv_Rpy_LimitDungeon_Info)
};
