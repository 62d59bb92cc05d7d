#include "framework/tutorial/UINaviBase.h"

#include "framework/messages/ToastMsg.h"
#include "framework/tutorial/DialogManager.h"
#include "framework/windows/UIManager.h"
#include "framework/windows/WindowManager.h"
#include "platform/draw/Canvas.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Raycaster.h"

REGISTER_SCENE_CLASS(UINaviBase)

void UINaviBase::SetNaviEnable() {
  if (m_canvasObject) return;
  WrapInCanvas();
  HoldTouches(true);
}

void UINaviBase::HoldTouches(bool isHeld) {
  UIManager::SetEnableTouchUI(*this, !isHeld);
}

void UINaviBase::Update() {
  if (!m_canvasObject) return;
  if (WindowManager::IsCovered(Owner()))
    HoldTouches(false);
  else if (DialogManager::IsTelling())
    HoldTouches(true);
  else if (ToastMsg::IsVisible())
    HoldTouches(false);
}

// Nobody could press it.
void UINaviBase::OnDisable() {
  HoldTouches(false);
}

void UINaviBase::WrapInCanvas() {
  SceneObject& wrapper = SceneObject::Create("PickingCanvas", Owner().Parent());
  m_canvasObject = wrapper;
  wrapper.SetLayer(UIManager::GetLayerUI());
  wrapper.Add<Canvas>();
  wrapper.Add<Raycaster>();

  Transform &place = wrapper.GetTransform(), &own = GetTransform();
  place.SetAnchors(own.AnchorMin(), own.AnchorMax());
  place.SetPivot(own.Pivot());
  place.SetSize(own.Size());
  place.SetLocalPosition(own.LocalPosition());
  // In a row it wants what the object wants, and so nothing moves.
  const LayoutSize width = LayoutSizeOf(Owner(), 0), height = LayoutSizeOf(Owner(), 1);
  LayoutElement& element = wrapper.Add<LayoutElement>();
  element.SetMin({width.min, height.min});
  element.SetPreferred({width.preferred, height.preferred});
  element.SetFlexible({width.flexible, height.flexible});
  wrapper.SetSiblingIndex(Owner().SiblingIndex());

  // It fills the canvas, and goes with it when the screen is turned.
  Owner().SetParent(&wrapper);
  own.SetAnchors({0, 0}, {1, 1});
  own.SetSizeDelta({});
  own.SetLocalPosition({});
}

Transform& UINaviBase::PlaceOf(SceneObject& obj) {
  const auto* navi = obj.Get<UINaviBase>();
  return navi && navi->m_canvasObject ? navi->m_canvasObject->GetTransform() : obj.GetTransform();
}

void UINaviBase::SetInactiveCanvasObject() {
  if (!m_canvasObject) return;
  const Transform& place = m_canvasObject->GetTransform();
  Owner().SetParent(m_canvasObject->Parent());
  Owner().SetSiblingIndex(m_canvasObject->SiblingIndex());
  GetTransform().SetAnchors(place.AnchorMin(), place.AnchorMax());
  GetTransform().SetSizeDelta(place.SizeDelta());
  GetTransform().SetAnchoredPosition3D(place.AnchoredPosition3D());
  m_canvasObject->DestroyNow();  // or steps would count it among the entries of a list
}

void UINaviBase::SetNaviDisable() {
  SetInactiveCanvasObject();
  HoldTouches(false);
}

void UINaviBase::OnDestroy() {
  if (!Owner().IsDoomed())
    SetInactiveCanvasObject();
  else if (m_canvasObject)
    m_canvasObject->Destroy();
}
