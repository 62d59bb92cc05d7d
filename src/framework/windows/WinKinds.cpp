#include "framework/windows/WinKinds.h"

REGISTER_SCENE_CLASS(WinMainBase)
REGISTER_SCENE_CLASS(WinPageBase)
REGISTER_SCENE_CLASS(WinMenuPageBase)
REGISTER_SCENE_CLASS(WinPopupBase)
REGISTER_SCENE_CLASS(WinSubBase)

void WinMainBase::onCreated() {
  if (m_lobbyTopLinker) m_lobbyTopLinker->SetOwnerWindow(this);
}

void WinMainBase::ShowLobbyTopInfo() {
  if (!isUseLobbyTop()) return;
  AdjustLobbyTopInfo(*m_lobbyTopLinker);
  m_lobbyTopLinker->DoLink();
}

void WinMainBase::HideLobbyTopInfo() {
  if (isUseLobbyTop()) m_lobbyTopLinker->CloseLinkedWindow();
}

bool WinMainBase::OnBackKey() {
  return !m_lobbyTopLinker || !m_lobbyTopLinker->OnBackKey();
}

// The bar stays right above its window.
void WinMainBase::SetTopWindow(bool bAdjCanvasDepth) {
  const bool hasBar = isUseLobbyTop() && winLobbyTop();
  WinBase::SetTopWindow(bAdjCanvasDepth && !hasBar);
  if (hasBar) m_lobbyTopLinker->SetTopWindow(bAdjCanvasDepth);
}

void WinPageBase::onCreated() {
  WinMainBase::onCreated();
  if (!m_bgmSoundLinker) m_bgmSoundLinker = Get<BgmSoundLinkerBase>();
  if (m_bgmSoundLinker) m_bgmSoundLinker->InitSoundLinker();
}

void WinPageBase::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinMainBase::onSetOpenArgs(args, bOnRestorePage);
  if (!bOnRestorePage) CheckHasBGM(true);
}

bool WinPageBase::CheckHasBGM(bool bPlayBgmIfExist) {
  if (m_bgmSoundLinker && bPlayBgmIfExist) m_bgmSoundLinker->Play();
  return static_cast<bool>(m_bgmSoundLinker);
}

// With a modal screen, that one brings itself and the popup to the top.
void WinPopupBase::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinMainBase::onSetOpenArgs(args, bOnRestorePage);
  m_ajdustCanvasDepthWhenActive = !isModal();
}
