/*
 * The page of limited dungeons leaves the work to its list: opening, regained focus and the back
 * key are all passed on to it. The two static calls first look up the open window, so a caller
 * needs no pointer to the page, and nothing happens when it isn't open.
 */
#include "ui/decks/dungeons/WinLimitDungeon.h"

#include "framework/windows/UILinkerByGUID.h"
#include "framework/windows/WindowManager.h"
#include "ui/decks/dungeons/UILimitDungeonList.h"
#include "ui/decks/dungeons/WinLimitDungeonDetail.h"

REGISTER_SCENE_CLASS(WinLimitDungeon)
REGISTER_SCENE_CLASS(WinDungeon)

void WinLimitDungeon::RefreshList() {
  const auto* opened = WindowManager::GetOpenedWindow<WinLimitDungeon>();
  if (opened && opened->m_limitDungeonList) opened->m_limitDungeonList->RefreshList();
}
void WinLimitDungeon::LoadWinLimitDungeonDetail(int limitDungeon_PID) {
  const auto* opened = WindowManager::GetOpenedWindow<WinLimitDungeon>();
  if (opened && opened->m_linkerWinLimitDungeonDetail)
    opened->m_linkerWinLimitDungeonDetail->DoLinkWithArgs(
        std::make_shared<WinLimitDungeonDetailOpenParam>(limitDungeon_PID));
}

void WinLimitDungeon::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPageBase::onSetOpenArgs(args, bOnRestorePage);
  m_limitDungeonList->Init();
}
void WinLimitDungeon::onRestoreFocus() {
  WinPageBase::onRestoreFocus();
  m_limitDungeonList->RefreshList();
}
// The list gets the key first. If it had something to close, the base isn't asked and the result
// is false.
bool WinLimitDungeon::OnBackKey() {
  return !m_limitDungeonList->OnBackKey() && WinPageBase::OnBackKey();
}
