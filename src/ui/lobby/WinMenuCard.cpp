#include "ui/lobby/WinMenuCard.h"

#include "framework/windows/NamedWindows.h"
#include "platform/ui/Selectable.h"

REGISTER_SCENE_CLASS(WinMenuCard)
REGISTER_SCENE_CLASS(WinMenuCraft)
REGISTER_SCENE_CLASS(WinCardAlchemy)

void WinMenuCard::OnClickDeckList() {
  NamedWindows::Open("WinDeckList");
}
void WinMenuCard::SetButtonEnable(Selectable* button, bool bEnable) {
  if (button) button->SetInteractable(bEnable);
}
