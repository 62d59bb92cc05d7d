#pragma once

#include <vector>

#include "platform/core/Forward.h"
#include "platform/draw/DrawPart.h"
#include "platform/draw/Hits.h"

// Everything there is to see, in drawing order, camera by camera. The list is made anew only when something came, went
// or changed its place in the order; what just moves, fades or changes its looks stays where it is.
class DrawnScene {
 public:
  struct Group {
    int parent;  // the next one outwards, -1: none
    const CanvasGroup* group;
  };
  struct Mask {
    int parent;
    const Transform* place;
    Graphic* picture;  // null: the rectangle
  };
  struct Item {
    Drawable* drawable;
    Graphic* graphic;  // the same, when it belongs to a canvas
    DrawContext context;
    int orderInGroup;
  };
  struct View {
    Camera* camera;
    std::vector<Item> items;
  };

  // As the scene stands now. Good until something in it changes.
  static const DrawnScene& Current();

  // By the cameras' depth, the one drawn first in front.
  const std::vector<View>& Views() const { return m_views; }
  const std::vector<Group>& Groups() const { return m_groups; }
  const std::vector<Mask>& Masks() const { return m_masks; }

  // For the parts of the scene.
  void Add(Drawable& drawable, Graphic* graphic, const DrawContext& context, int orderInGroup = 0);
  void AddCamera(Camera& camera);
  int AddGroup(const CanvasGroup& group, int parent);
  int AddMask(const Mask& mask);

 private:
  void Collect();
  void Visit(const SceneObject& object, DrawContext context);
  void Sort();

  unsigned m_treeStamp = 0;
  std::vector<Item> m_items;
  std::vector<Group> m_groups;
  std::vector<Mask> m_masks;
  std::vector<View> m_views;
};
