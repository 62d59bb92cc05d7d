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
  const Vec2 size = own.Size();
  place.SetAnchors(own.AnchorMin(), own.AnchorMax());
  place.SetPivot(own.Pivot());
  place.SetSize(size);
  place.SetLocalPosition(own.LocalPosition());
  // In a row it wants what the object wants, and so nothing moves.
  const LayoutSize width = LayoutSizeOf(Owner(), 0), height = LayoutSizeOf(Owner(), 1);
  LayoutElement& element = wrapper.Add<LayoutElement>();
  element.SetMin({width.min, height.min});
  element.SetPreferred({width.preferred, height.preferred});
  element.SetFlexible({width.flexible, height.flexible});
  wrapper.SetSiblingIndex(Owner().SiblingIndex());

  // Pivot on pivot and of the same size, whatever its anchors: it doesn't move.
  Owner().SetParent(&wrapper);
  own.SetSize(size);
  own.SetLocalPosition({});
}

void UINaviBase::SetInactiveCanvasObject() {
  if (!m_canvasObject) return;
  const Transform& place = m_canvasObject->GetTransform();
  Owner().SetParent(m_canvasObject->Parent());
  Owner().SetSiblingIndex(m_canvasObject->SiblingIndex());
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
