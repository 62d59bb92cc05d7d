#include "framework/windows/ModalScreen.h"

#include "framework/messages/WinMsgBox.h"
#include "framework/windows/UIManager.h"
#include "framework/windows/WindowManager.h"
#include "platform/draw/Image.h"

REGISTER_SCENE_CLASS(ModalScreen)

namespace {
constexpr Color c_colorOpaque{0, 0, 0, 0.6f};
constexpr Color c_colorTransparent{0, 0, 0, 0};
}  // namespace

ModalScreen* ModalScreen::Validate() {
  if (!instance() && WindowManager::GetTransform())
    UIManager::CreateRootObject(*WindowManager::GetTransform(), "Modal Screen").Add<ModalScreen>().Create();
  return instance();
}

void ModalScreen::Create() {
  m_ajdustCanvasDepthWhenActive = false;
  CreateCanvas(true, true);
  m_rawImage = UIManager::CreateRootObject(Owner(), "bg").Add<RawImage>();
}

void ModalScreen::NotifyPopupActive(WinBase* winActive) {
  auto* popup = dynamic_cast<WinPopupBase*>(winActive);
  ModalScreen* screen = popup && popup->isModal() ? Validate() : nullptr;
  if (screen)
    screen->OpenFor(*popup);
  else
    BehaviourEx::SetActive(instance(), false);
}

// On top, and then the popup above it.
void ModalScreen::OpenFor(WinPopupBase& popup) {
  SetActive(true);
  popup.SetTopWindow(true);
  if (dynamic_cast<WinMsgBox*>(&popup)) SetDepth(UIManager::SORT_ORDER_WIN_MSG_BOX - 1);
  m_rawImage->SetColor(popup.modalScreenType() == eModalScreen::Opaque ? c_colorOpaque : c_colorTransparent);
}

SceneObject* ModalScreen::OnPageChange() {
  if (!instance()) return nullptr;
  instance()->SetActive(false);
  return &instance()->Owner();
}
