/*
 * Flattens the tree of active objects into lists of items, groups, masks and views, and finds the
 * graphics under a point. Current collects again only when the tree's stamp differs; Visit then
 * lets the parts of each object add themselves and change the context for what lies below. Sort
 * puts the items in order and gives each camera its own. HitsAt reads the result backwards, so
 * that what is in front comes first. Groups and masks refer to each other by index, which holds
 * only until the next Collect.
 */
#include "platform/draw/DrawnScene.h"

#include <algorithm>

#include "platform/core/Application.h"
#include "platform/draw/Camera.h"
#include "platform/draw/CanvasGroup.h"
#include "platform/draw/Graphic.h"

REGISTER_SCENE_CLASS(DrawPart)

void DrawPart::OnFieldsChanged() {
  SceneObject::TreeChanged();
}

const DrawnScene& DrawnScene::Current() {
  static DrawnScene scene;
  if (scene.m_treeStamp != SceneObject::TreeStamp()) scene.Collect();
  return scene;
}

void DrawnScene::Collect() {
  // Noted before the walk, so that a change made during it isn't missed by the next Current.
  m_treeStamp = SceneObject::TreeStamp();
  m_items.clear();
  m_groups.clear();
  m_masks.clear();
  m_views.clear();
  if (const Application* application = Application::Current())
    for (const auto& scene : application->Scenes())
      for (const auto& root : scene->Roots()) Visit(*root, {});
  Sort();
}

// The context is taken by value: what the parts change reaches the children but not the siblings.
// An inactive object hides everything below it.
void DrawnScene::Visit(const SceneObject& object, DrawContext context) {
  if (!object.IsActive()) return;
  if (object.Layer()) context.layer = object.Layer();
  static std::vector<DrawPart*> parts;  // one stack for the whole way down
  // The object's own parts lie from first to last. Each child puts its parts behind them and takes
  // them off again.
  const size_t first = parts.size();
  for (const auto& component : object.Components())
    if (auto* part = component->IsEnabled() ? dynamic_cast<DrawPart*>(component.get()) : nullptr) parts.push_back(part);
  const size_t last = parts.size();
  // Each phase runs through all parts before the next, so Draw sees what every Frame has set,
  // whatever the order of the components. Cover comes after Draw and so changes the context only
  // for the children.
  for (size_t i = first; i < last; ++i) parts[i]->Frame(context, *this);
  for (size_t i = first; i < last; ++i) parts[i]->Draw(context, *this);
  for (size_t i = first; i < last; ++i) parts[i]->Cover(context, *this);
  for (size_t i = 0; i < object.ChildCount(); ++i) Visit(object.Child(i), context);
  parts.resize(first);
}

void DrawnScene::Add(Drawable& drawable, Graphic* graphic, const DrawContext& context, int orderInGroup) {
  m_items.push_back({&drawable, graphic, context, orderInGroup});
}

void DrawnScene::AddCamera(Camera& camera) {
  m_views.push_back({&camera, {}});
}

int DrawnScene::AddGroup(const CanvasGroup& group, int parent) {
  m_groups.push_back({parent, &group});
  // The index goes into the context as the new innermost group; a parent of -1 ends the chain.
  return static_cast<int>(m_groups.size()) - 1;
}

int DrawnScene::AddMask(const Mask& mask) {
  m_masks.push_back(mask);
  return static_cast<int>(m_masks.size()) - 1;
}

void DrawnScene::Sort() {
  // Order 1 with 5 in its group comes before order 2 with 0. Equals stay as the walk met them,
  // parents before children. This must be done before the views are filled, as they take over the
  // order.
  std::stable_sort(m_items.begin(), m_items.end(), [](const Item& a, const Item& b) {
    return std::pair(a.context.order, a.orderInGroup) < std::pair(b.context.order, b.orderInGroup);
  });
  std::stable_sort(m_views.begin(), m_views.end(),
                   [](const View& a, const View& b) { return a.camera->Depth() < b.camera->Depth(); });
  for (View& view : m_views)
    for (const Item& item : m_items)
      if (item.context.camera ? item.context.camera == view.camera : view.camera->SeenLayers().Has(item.context.layer))
        view.items.push_back(item);
}

std::vector<Hit> HitsAt(Vec2 screenPoint) {
  const DrawnScene& scene = DrawnScene::Current();
  const auto isMaskedOut = [&](int mask, const Ray& ray) {
    // The point has to lie within every mask up the chain.
    for (; mask >= 0; mask = scene.Masks()[mask].parent)
      if (!ray.Hits(*scene.Masks()[mask].place)) return true;
    return false;
  };
  const auto isLetThrough = [&](int group) {
    // One group that lets touches through is enough, however far up.
    for (; group >= 0; group = scene.Groups()[group].parent)
      if (!scene.Groups()[group].group->BlocksRaycasts()) return true;
    return false;
  };

  std::vector<Hit> hits;
  // The camera and the item drawn last lie in front, so both loops run backwards. All hits are
  // kept, not just the first.
  for (auto view = scene.Views().rbegin(); view != scene.Views().rend(); ++view) {
    const Ray ray = view->camera->ScreenToRay(screenPoint);
    for (auto item = view->items.rbegin(); item != view->items.rend(); ++item) {
      Graphic* graphic = item->graphic;
      const DrawContext& context = item->context;
      if (!graphic || !context.canvas || graphic->RaycastTarget() == false || !graphic->IsHitBy(ray)) continue;
      if (isLetThrough(context.group) || isMaskedOut(context.mask, ray)) continue;
      hits.push_back({graphic, context.canvas, view->camera, context.order});
    }
  }
  return hits;
}
