/*
 * Fills one draw list for each camera view and draws the lists in the order of the views. For each
 * view a CameraPass first works out the clip of all masks and the alpha of all groups, then shows
 * the items one by one, leaving out what is unseen, out of reach, transparent or clipped away.
 * Items behind picture masks go into lists nested in the camera's own. The lists and the
 * background mesh stay from frame to frame; FillLists has to run before Draw.
 */
#include "platform/draw/ScenePainter.h"

#include <algorithm>

#include "platform/core/Application.h"
#include "platform/draw/Camera.h"
#include "platform/draw/CanvasGroup.h"
#include "platform/draw/DrawnScene.h"
#include "platform/draw/Graphic.h"
#include "platform/draw/Renderer.h"
#include "platform/draw/Screen.h"

namespace {
constexpr Color c_black{0, 0, 0, 1};

// What one camera makes of the scene in one frame.
class CameraPass {
 public:
  CameraPass(const DrawnScene& scene, const Camera& camera, DrawList& list)
      : m_scene(scene), m_toPixels(camera.WorldToPixels()), m_list(list), m_near(camera.Near()), m_far(camera.Far()) {
    m_eye = camera.GetTransform().Position();
    m_ahead = camera.GetTransform().Rotation().Rotate({0, 0, 1});
    PlaceMasks();
    // A group has to come after its parent, whose product is looked up while the list grows: 0.5
    // inside 0.5 gives 0.25.
    for (const auto& group : scene.Groups())
      m_alphas.push_back(group.group->Alpha() * (group.parent < 0 ? 1 : m_alphas[group.parent]));
  }

  void Show(const DrawnScene::Item& item) {
    Drawable& drawable = *item.drawable;
    if (!item.context.isSeen || !Reaches(drawable.GetTransform().Position())) return;
    // Only graphics obey canvas groups and masks; -1 stands for none.
    const int group = item.graphic ? item.context.group : -1;
    const int mask = item.graphic ? item.context.mask : -1;
    const MaskState state = mask < 0 ? MaskState{m_list.Area(), -1} : m_masks[mask];
    const float alpha = drawable.ShownColor().a * (group < 0 ? 1 : m_alphas[group]);
    // Leaving before ListInside matters: an item that shows nothing would otherwise close the open
    // masks and split what could be masked together.
    if (alpha <= 0 || state.clip.IsEmpty()) return;
    drawable.Show(ListInside(state.picture), m_toPixels, state.clip, drawable.ShownColor().WithAlpha(alpha));
  }

 private:
  struct MaskState {
    Rect clip;    // in pixels, cut by the masks further out
    int picture;  // the nearest picture mask, this one or further out; -1: none
  };
  struct OpenMask {
    int picture;
    DrawList* list;
  };

  bool Reaches(Vec3 world) const {
    // The depth along the view, negative behind the camera, not the straight distance to the eye.
    const float distance = Dot(m_ahead, world - m_eye);
    const float slack = (m_far - m_near) * 1e-4f;  // a canvas may hang exactly on the far plane
    // In perspective the ground may begin below the camera; what is too near is cut off quad by quad.
    return distance <= m_far + slack && (m_toPixels.HasPerspective() || distance >= m_near - slack);
  }

  void PlaceMasks() {
    for (const auto& mask : m_scene.Masks()) {
      const MaskState outer = mask.parent < 0 ? MaskState{m_list.Area(), -1} : m_masks[mask.parent];
      // Each mask adds one state, so the size is this mask's own index. A mask without a picture
      // passes on the one further out.
      const int picture = mask.picture ? static_cast<int>(m_masks.size()) : outer.picture;
      m_masks.push_back({outer.clip.Intersect(Around(*mask.place)), picture});
    }
  }

  // The upright rectangle around a projected one. All of the screen, when a part of it lies behind the camera.
  Rect Around(const Transform& place) const {
    // Begins inside out, so that the first corner replaces all four sides.
    constexpr float c_far = 1e9f;
    Rect around{{c_far, c_far}, {-c_far, -c_far}};
    for (const Vec3 corner : place.WorldCorners()) {
      const auto at = m_toPixels(corner);
      if (!at) return m_list.Area();
      around.min = {std::min(around.min.x, at->x), std::min(around.min.y, at->y)};
      around.max = {std::max(around.max.x, at->x), std::max(around.max.y, at->y)};
    }
    return around;
  }

  // What follows one another behind the same picture mask is masked together.
  DrawList& ListInside(int picture) {
    // What comes later must be drawn over this item, so it can't join a masked list that was begun
    // before it.
    if (picture < 0) {
      m_open.clear();
      return m_list;
    }
    const auto open =
        std::find_if(m_open.begin(), m_open.end(), [&](const auto& one) { return one.picture == picture; });
    if (open != m_open.end()) {
      // Coming back out of inner masks closes them. Items in A, then in B inside A, then in A
      // again leave only A open; a later item in B gets a new list, drawn after those of A.
      m_open.erase(open + 1, m_open.end());
      return *open->list;
    }
    const auto& mask = m_scene.Masks()[picture];
    // Opens the masks further out first, or finds them open and closes what else was inside them.
    // So m_open is one chain, each list nested in the one before.
    DrawList& outside = ListInside(mask.parent < 0 ? -1 : m_masks[mask.parent].picture);
    DrawList& inside = outside.AddMasked(mask.picture->ItemFor(m_toPixels, m_masks[picture].clip, {}));
    m_open.push_back({picture, &inside});
    return inside;
  }

  const DrawnScene& m_scene;
  Projection m_toPixels;
  DrawList& m_list;
  Vec3 m_eye, m_ahead;
  float m_near, m_far;
  std::vector<float> m_alphas;  // of the groups
  // In the order of the scene's masks, so that one index fits both.
  std::vector<MaskState> m_masks;
  std::vector<OpenMask> m_open;  // the outermost first
};
}  // namespace

ScenePainter::ScenePainter(Application& application, Renderer& renderer) {
  // The callback keeps a reference to the renderer, which has to be there whenever it runs.
  application.onDraw.Add(this, [this, &renderer] {
    FillLists();
    Draw(renderer);
  });
}

void ScenePainter::FillLists() {
  const DrawnScene& scene = DrawnScene::Current();
  const Rect screen{{}, Screen::Size()};
  // Corner 2 is the upper right one, so this sees a changed screen size. The const Quads is
  // needed: the other one would give the mesh a new stamp each frame, as if its content had
  // changed.
  if (m_background.IsEmpty() || std::as_const(m_background).Quads().front()[2].at.XY() != screen.max) {
    m_background.Clear();
    m_background.AddRect(screen, {});
  }
  while (m_lists.size() < scene.Views().size()) m_lists.push_back(std::make_unique<DrawList>());
  m_lists.resize(scene.Views().size());
  m_clear = c_black;
  for (size_t i = 0; i < m_lists.size(); ++i) {
    const Camera& camera = *scene.Views()[i].camera;
    DrawList& list = *m_lists[i];
    list.Begin(screen);
    // The first camera's colour becomes the clear colour of the frame, mixed with black by its
    // alpha: white at 0.5 gives mid grey. Later cameras lay theirs over what is already drawn, as
    // a quad of the screen's size.
    const bool isCleared = camera.Clear() == eCameraClear::SolidColor;
    if (isCleared && i == 0)
      m_clear = Lerp(c_black, camera.Background(), camera.Background().a);
    else if (isCleared)
      list.Add({.mesh = &m_background, .place = {}, .clip = screen, .tint = camera.Background()});
    CameraPass pass(scene, camera, list);
    for (const auto& item : scene.Views()[i].items) pass.Show(item);
  }
}

void ScenePainter::Draw(Renderer& renderer) {
  renderer.Clear(m_clear);
  for (const auto& list : m_lists) renderer.Draw(*list);
}
