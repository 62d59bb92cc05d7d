#pragma once

#include "platform/ui/Selectable.h"
#include "util/Event.h"

// Does something when it is pressed and let go.
class Button : public Selectable, public IPointerClickHandler {
 public:
  Event<> onClick;

  void OnPointerClick(PointerEventData& event) override;

 private:
  SCENE_FIELDS(Selectable, onClick)
};
