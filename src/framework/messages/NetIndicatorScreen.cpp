#include "framework/messages/NetIndicatorScreen.h"

#include "framework/messages/WinMsgBox.h"
#include "framework/settings/AppData.h"
#include "framework/windows/UIManager.h"

REGISTER_SCENE_CLASS(NetIndicatorScreen)

void NetIndicatorScreen::ValidateNetIndicatorScreen() {
  if (!instance() && AppData::instance())
    SetActive(UIManager::LoadOverlay(AppData::instance()->GetNetIndicatorScreenPath()), false);
}

void NetIndicatorScreen::Open(int iRmiID) {
  ValidateNetIndicatorScreen();
  if (!instance()) return;
  ++instance()->m_reqPacketRmiID[iRmiID];
  instance()->ShowWhileWaiting();
}

void NetIndicatorScreen::Close(int iRmiID) {
  if (!instance()) return;
  auto& waits = instance()->m_reqPacketRmiID;
  const auto wait = waits.find(iRmiID);
  if (wait != waits.end() && --wait->second < 1) waits.erase(wait);
  instance()->ShowWhileWaiting();
}

void NetIndicatorScreen::ForceClose() {
  if (!instance()) return;
  instance()->m_reqPacketRmiID.clear();
  instance()->ShowWhileWaiting();
}

void NetIndicatorScreen::OnMessage() {
  if (instance()) instance()->ShowWhileWaiting();
}

// Below the other screens that cover all.
void NetIndicatorScreen::ShowWhileWaiting() {
  const bool isShown = !m_reqPacketRmiID.empty() && !WinMsgBox::IsShown();
  if (activeSelf() == isShown) return;
  BehaviourEx::SetActive(!activeSelf());
  if (activeSelf()) Owner().SetAsFirstSibling();
}
