/*
 * Keeps a legal notice as a window of its own over a popup. It opens with the popup, opens again
 * when focus returns, is raised along with it and goes when the popup is closed or disabled.
 */
#include "ui/common/WinPopupWithCashLawDesc.h"

#include "framework/windows/WindowManager.h"
#include "ui/common/WinScrollMsgBox.h"

REGISTER_SCENE_CLASS(WinOverlayCashLawDesc)
REGISTER_SCENE_CLASS(WinPopupWithCashLawDesc)
REGISTER_SCENE_CLASS(UIWinCashLawPopupLinker)

void WinPopupWithCashLawDesc::OpenCashLawDescWindow() {
  if (isOpenCashLawDesc()) m_winCashLawDesc = WindowManager::OpenWindow<WinOverlayCashLawDesc>();
}
void WinPopupWithCashLawDesc::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  OpenCashLawDescWindow();
}
void WinPopupWithCashLawDesc::onRestoreFocus() {
  WinPopupBase::onRestoreFocus();
  OpenCashLawDescWindow();
}
void WinPopupWithCashLawDesc::SetTopWindow(bool bAdjCanvasDepth) {
  WinPopupBase::SetTopWindow(bAdjCanvasDepth);
  // Raised after the popup itself; the other way round, the popup would cover it.
  if (m_winCashLawDesc) m_winCashLawDesc->SetTopWindow(bAdjCanvasDepth);
}
void WinPopupWithCashLawDesc::CloseCashLawDescWindow() {
  // Closing and disabling both lead here. The reference is cleared before the notice is closed, so
  // the second call finds nothing to do.
  if (const auto notice = std::exchange(m_winCashLawDesc, nullptr)) notice->Close(false);
}
void WinPopupWithCashLawDesc::onClosed() {
  CloseCashLawDescWindow();
  WinPopupBase::onClosed();
}
void WinPopupWithCashLawDesc::OnDisable() {
  CloseCashLawDescWindow();
  WinPopupBase::OnDisable();
}

void UIWinCashLawPopupLinker::DoLink() {
  WindowManager::OpenWindow<WinScrollMsgBox>(std::make_shared<WinScrollMsgBoxOpenParam>(m_title, m_androidCashLaw));
}
