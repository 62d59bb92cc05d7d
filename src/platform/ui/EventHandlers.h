#pragma once

#include <string>

#include "platform/core/Input.h"
#include "platform/ui/PointerEventData.h"

// What all handlers of touches have in common. Pictures and texts below one take touches.
class IPointerHandler {
 protected:
  virtual ~IPointerHandler() = default;
};

// What a component implements to take part in touches. An event goes to the nearest object, from the one under the
// finger upwards, with an enabled component that handles it; there all of them are told.
#define POINTER_HANDLER(Name, Method)                 \
  class Name : public virtual IPointerHandler {       \
   public:                                            \
    virtual void Method(PointerEventData& event) = 0; \
                                                      \
   protected:                                         \
    ~Name() = default;                                \
  };

POINTER_HANDLER(IPointerEnterHandler, OnPointerEnter)  // told to all ancestors, too
POINTER_HANDLER(IPointerExitHandler, OnPointerExit)
POINTER_HANDLER(IPointerDownHandler, OnPointerDown)
POINTER_HANDLER(IPointerUpHandler, OnPointerUp)
POINTER_HANDLER(IPointerClickHandler, OnPointerClick)  // pressed and released on the same object, and not dragged
POINTER_HANDLER(IPotentialDragHandler, OnInitializePotentialDrag)  // at the press, told to whoever would get the drag
POINTER_HANDLER(IBeginDragHandler, OnBeginDrag)
POINTER_HANDLER(IDragHandler, OnDrag)  // without this one there is no drag
POINTER_HANDLER(IEndDragHandler, OnEndDrag)
POINTER_HANDLER(IDropHandler, OnDrop)  // something was dragged here

#undef POINTER_HANDLER

// The wheel was turned over an object or something in it.
class IWheelHandler {
 public:
  virtual bool OnWheel(Vec2 steps) = 0;  // false when it can't go that way: then those around it are asked

 protected:
  ~IWheelHandler() = default;
};

// The selected object is the one that the keyboard belongs to. No event stands behind a selection made by code.
class ISelectHandler {
 public:
  virtual void OnSelect(PointerEventData* event) = 0;

 protected:
  ~ISelectHandler() = default;
};

class IDeselectHandler {
 public:
  virtual void OnDeselect(PointerEventData* event) = 0;

 protected:
  ~IDeselectHandler() = default;
};

class ISubmitHandler {
 public:
  virtual void OnSubmit() = 0;

 protected:
  ~ISubmitHandler() = default;
};

class ITextHandler {
 public:
  virtual void OnText(const std::string& text) = 0;
  virtual void OnComposition(const std::string& text) = 0;  // what the input method has not finished yet
  virtual bool OnKey(eKey key) = 0;                         // false for keys it has no use for

 protected:
  ~ITextHandler() = default;
};
