#pragma once

#include "platform/core/Component.h"
#include "platform/ui/EventHandlers.h"

class UIItemInfo;

// Stands beside a button that changes how many items are used: while it is held, the number goes on changing.
class HoldButton : public Component, public IPointerDownHandler, public IPointerUpHandler {
 public:
  void OnPointerDown(PointerEventData& event) override;
  void OnPointerUp(PointerEventData& event) override;
  void Update() override;
  void OnDisable() override;

 private:
  Ref<UIItemInfo> ItemInfo;
  bool IsPlus = true;
  int DelayTime = 1;    // seconds until the first change
  float ResetTime = 0;  // so much of them has passed again after each change
  float Count = 0;
  bool m_isHeld = false, m_hasChanged = false;
  SCENE_FIELDS(Component, ItemInfo, IsPlus, DelayTime, ResetTime)
};
