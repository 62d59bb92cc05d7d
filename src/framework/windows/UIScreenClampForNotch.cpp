#include "framework/windows/UIScreenClampForNotch.h"

#include "framework/windows/UIManager.h"
#include "platform/draw/Image.h"

REGISTER_SCENE_CLASS(UIScreenClampForNotch)

UIScreenClampForNotch& UIScreenClampForNotch::Create(SceneObject& mainCanvas, int order) {
  return UIManager::CreateRootObject(mainCanvas, "ScreenClampForNotch", order, UIManager::eTouch::Own)
      .Add<UIScreenClampForNotch>();
}

void UIScreenClampForNotch::OnDeviceRotated(const Insets& add) {
  Place(m_left, "Left", {0, 0}, {0, 1}, add.left);
  Place(m_right, "Right", {1, 0}, {1, 1}, add.right);
  Place(m_top, "Top", {0, 1}, {1, 1}, add.top);
  Place(m_bottom, "Bottom", {0, 0}, {1, 0}, add.bottom);
}

// A bar that is there already also shrinks to nothing, or it would cover the game after the device was turned.
void UIScreenClampForNotch::Place(Ref<SceneObject>& bar, const char* screenName, Vec2 from, Vec2 to, float width) {
  if (!bar && width <= 0) return;
  if (!bar) bar = CreateClampScreen(Owner(), screenName);
  Transform& place = bar->GetTransform();
  place.SetAnchors(from, to);
  place.SetPivot((from + to) * 0.5f);
  place.SetAnchoredPosition({});
  place.SetSizeDelta(from.x == to.x ? Vec2{width, 0} : Vec2{0, width});
}

SceneObject& UIScreenClampForNotch::CreateClampScreen(SceneObject& parent, const char* screenName) {
  SceneObject& bar = SceneObject::Create(screenName, &parent);
  auto& black = bar.Add<Image>();
  black.SetColor({0, 0, 0, 1});
  black.SetRaycastTarget(true);
  return bar;
}
