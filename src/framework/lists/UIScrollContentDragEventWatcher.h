#pragma once

#include "platform/core/Component.h"
#include "platform/ui/EventHandlers.h"
#include "util/Event.h"

// Beside a scroll view: tells its content of fingers that come down to scroll, of those that do, and of the wheel.
class UIScrollContentDragEventWatcher : public Component,
                                        public IPotentialDragHandler,
                                        public IBeginDragHandler,
                                        public IEndDragHandler,
                                        public IWheelHandler {
 public:
  Event<> onPointerDownEvent;
  Event<> onBeginDragEvent;
  Event<> onEndDragEvent;
  Event<Vec2> onWheelEvent;

  // Cells keep presses to themselves, but not the drags that may come of them.
  void OnInitializePotentialDrag(PointerEventData& event) override { Tell(onPointerDownEvent, event); }
  void OnBeginDrag(PointerEventData& event) override { Tell(onBeginDragEvent, event); }
  void OnEndDrag(PointerEventData& event) override { Tell(onEndDragEvent, event); }
  bool OnWheel(Vec2 steps) override {
    onWheelEvent.Raise(steps);
    return false;
  }

 private:
  static void Tell(const Event<>& listeners, const PointerEventData& event) {
    if (event.button == ePointerButton::Left) listeners.Raise();
  }
  SCENE_FIELDS(Component)
};
