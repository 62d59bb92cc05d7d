#include "ui/lobby/WinMenuBattle.h"

#include "app/CloudbarqueMain.h"
#include "framework/windows/NamedWindows.h"

REGISTER_SCENE_CLASS(WinMenuBattle)

void WinMenuBattle::OpenArenaBattleReady() {
  m_arenaWinLinker->DoLink();
}

void WinMenuBattle::OnClickArena() {
  CloudbarqueMain::Send_Req_Arena_Info();
}

void WinMenuBattle::OnClickTournament() {
  NamedWindows::Open("WinMenuTournament");
}
