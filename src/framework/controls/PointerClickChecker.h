#pragma once

#include "framework/base/BehaviourEx.h"
#include "platform/ui/EventHandlers.h"
#include "util/Event.h"

// Makes anything on the screen something to tap, without the looks of a button.
class PointerClickChecker : public BehaviourEx, public IPointerClickHandler {
 public:
  Event<> m_onClick;

  void OnPointerClick(PointerEventData&) override { m_onClick.Raise(); }

 private:
  SCENE_FIELDS(BehaviourEx, m_onClick)
};
