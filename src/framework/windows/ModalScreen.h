#pragma once

#include "framework/windows/Forward.h"
#include "framework/windows/WinBaseWithCanvas.h"
#include "platform/draw/Forward.h"
#include "platform/ui/EventHandlers.h"

// The shade behind the topmost popup. Touches end there.
class ModalScreen : public WinBaseWithCanvasSingleton<ModalScreen>, public IPointerDownHandler {
 public:
  // Another window is on top now; null when none is left.
  static void NotifyPopupActive(WinBase* winActive);
  static SceneObject* OnPageChange();  // the shade's object, which stays; null when there is none

  void OnPointerDown(PointerEventData&) override {}

 private:
  static ModalScreen* Validate();
  void Create();
  void OpenFor(WinPopupBase& popup);

  Ref<RawImage> m_rawImage;
  SCENE_FIELDS(WinBaseWithCanvasSingleton<ModalScreen>)
};
