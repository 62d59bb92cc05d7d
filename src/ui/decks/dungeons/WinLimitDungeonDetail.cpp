/*
 * Shows one dungeon, chosen by the PID in the open arguments, and closes the page once that
 * dungeon is no longer open. Opening looks up the master data and fills title, help and content
 * from it. Afterwards both Update and each reply with dungeon info go through CloseIfOver, and
 * only a dungeon that is still open gets its content refreshed.
 */
#include "ui/decks/dungeons/WinLimitDungeonDetail.h"

#include "data/MapTables.h"
#include "framework/messages/ToastMsg.h"
#include "framework/messages/WinMsgBox.h"
#include "model/battles/BattleData.h"
#include "net/messages/NetManager_GS.h"
#include "ui/decks/dungeons/UILimitDungeonButton.h"
#include "ui/decks/dungeons/UILimitDungeonDetailContent.h"

REGISTER_SCENE_CLASS(WinLimitDungeonDetail)

namespace {
const char* TitleOf(BattleDefine::eMapType kind) {
  using enum BattleDefine::eMapType;
  return kind == EVENT_DUNGEON ? "Logo_EventDungeon" : kind == DAY_DUNGEON ? "Logo_DailyDungeon" : "Logo_PPDungeon";
}
}  // namespace

void WinLimitDungeonDetail::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  const auto* opened = dynamic_cast<const WinLimitDungeonDetailOpenParam*>(args.get());
  // Arguments of another type give PID 0, which takes the same lookup and the same way out as any
  // unknown PID.
  m_pidDungeon = opened ? opened->pidDungeon : 0;
  const MasterData_MapLimit* dungeon = MasterTable_MapLimit::GetData(m_pidDungeon);
  if (!dungeon || !MasterTable_Map::GetData(static_cast<int>(dungeon->Map_Type))) {
    Close(false);
    return WinMsgBox::OpenMessage({.idMsg = "Limit Dungeon PID is not exist", .buttonData = {eMsgBoxButton::Close}});
  }
  if (winLobbyTopLinker()) {
    winLobbyTopLinker()->titleSpriteName = TitleOf(dungeon->Map_Type);
    winLobbyTopLinker()->idTitle = dungeon->Name_String;
  }
  m_helpPID = dungeon->Help_PID;
  m_limitDungeonDetailContent->Init(*dungeon);
  WinPageBase::onSetOpenArgs(args, bOnRestorePage);
}
void WinLimitDungeonDetail::onRestoreFocus() {
  WinPageBase::onRestoreFocus();
  // The reply arrives in Recv_Rpy_LimitDungeon_Info, which refreshes the content or closes the
  // page.
  NetManager_GS::Send_Req_LimitDungeon_Info();
}
void WinLimitDungeonDetail::onClosed() {
  BattleData::Release();
  WinPageBase::onClosed();
}

bool WinLimitDungeonDetail::CloseIfOver() {
  // Update comes here again and again, so a page that isn't open must return early, or the toast
  // would be repeated.
  if (!isOpen() || UILimitDungeonTypeBase::IsOpen(m_pidDungeon)) return false;
  Close(false);
  ToastMsg::OpenToastMessage("DUNGEON_CLOSED");
  return true;
}
void WinLimitDungeonDetail::Recv_Rpy_LimitDungeon_Info() {
  if (!CloseIfOver()) m_limitDungeonDetailContent->Refresh();
}
void WinLimitDungeonDetail::SetForceDungeonInfo(const MasterData_Stage* data) {
  if (data) m_limitDungeonDetailContent->SetForceDungeonInfo(*data);
}
