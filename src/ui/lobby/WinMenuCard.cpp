#include "ui/lobby/WinMenuCard.h"

#include "framework/windows/NamedWindows.h"

REGISTER_SCENE_CLASS(WinMenuCard)
REGISTER_SCENE_CLASS(WinMenuCraft)

void WinMenuCard::OnClickDeckList() {
  NamedWindows::Open("WinDeckList");
}
