#pragma once

#include "platform/core/Component.h"
#include "platform/draw/Forward.h"

// What an object hands down to everything below it when the scene is drawn.
struct DrawContext {
  Canvas* canvas = nullptr;  // the nearest
  Camera* camera = nullptr;  // the only one that shows this; null: all that see its layer
  int layer = 0;             // an object on layer 0 counts as on its parent's
  int order = 0;
  bool isSorted = false;  // in a sorting group: renderers have an order among themselves
  bool isSeen = true;     // or only touched
  // The innermost of each, in the drawn scene's lists; -1: none.
  int group = -1;
  int mask = -1;
};

// A component with a say in how its object and everything below are drawn. The object's parts are asked phase by phase.
class DrawPart : public Component {
 public:
  virtual void Frame(DrawContext&, DrawnScene&) {}  // for the object and all below
  virtual void Draw(const DrawContext&, DrawnScene&) {}
  virtual void Cover(DrawContext&, DrawnScene&) {}  // only for what lies below

  void OnFieldsChanged() override;  // it may stand elsewhere in the order now

  SCENE_FIELDS(Component)
};
