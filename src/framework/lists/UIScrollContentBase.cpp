#include "framework/lists/UIScrollContentBase.h"

#include "framework/drag/UIDragObjectBase.h"
#include "framework/lists/UIScrollContentDragEventWatcher.h"
#include "platform/core/Time.h"
#include "platform/draw/CanvasGroup.h"
#include "platform/ui/Button.h"
#include "platform/ui/ScrollView.h"
#include "platform/ui/Slider.h"

REGISTER_SCENE_CLASS(UIScrollContentBase)
REGISTER_SCENE_CLASS(UIScrollContentDragEventWatcher)

void ScrollArrow::SetActive(const Ref<Button>& button, bool bActive) {
  if (button) button->Owner().SetActive(bActive);
}

void UIScrollContentBase::Awake() {
  m_scrollRect && m_scrollRect->Viewport() ? onAwake() : SetActive(false);
}

void UIScrollContentBase::onAwake() {
  m_scrollRect->onValueChanged.RemoveAll();
  m_soundScroll.InitSoundData();
  for (const ScrollArrow& arrow : {m_scrollArrow, m_arrowAside}) {
    if (arrow.btnPrev) arrow.btnPrev->onClick.Add(this, &UIScrollContentBase::OnClickPrevButton);
    if (arrow.btnNext) arrow.btnNext->onClick.Add(this, &UIScrollContentBase::OnClickNextButton);
  }
  HideArrows();
  if (m_scrollBarAlphaCtrl && m_scrollBarAutoHideTime > 0) m_scrollBarAlphaCtrl->SetAlpha(0);
}

void UIScrollContentBase::HideArrows() {
  for (const ScrollArrow& arrow : {m_scrollArrow, m_arrowAside}) {
    arrow.SetPrevActive(false);
    arrow.SetNextActive(false);
  }
}

void UIScrollContentBase::OnEnable() {
  m_coFirstUpdate = StartRoutine(co_FirstUpdate());
}

void UIScrollContentBase::OnDisable() {
  m_coFirstUpdate.Stop();
  m_coHideScrollBar.Stop();
}

Routine UIScrollContentBase::co_FirstUpdate() {
  co_await NextFrame(2);
  if (!m_scrollRect) co_return;
  if (m_isInitialized) {
    onEnableScrollView();
    co_return;
  }
  m_scrollRect->onValueChanged.Add({this, [this](Vec2) { OnValueChanged(); }});
  auto& watcher = m_scrollRect->Owner().GetOrAdd<UIScrollContentDragEventWatcher>();
  watcher.onPointerDownEvent.Add(this, &UIScrollContentBase::OnPress);
  watcher.onBeginDragEvent.Add(this, &UIScrollContentBase::OnBeginDrag);
  watcher.onEndDragEvent.Add(this, &UIScrollContentBase::OnEndDrag);
  watcher.onWheelEvent.Add(this, &UIScrollContentBase::OnWheel);
  doInit();
  HookDragObjects();
  m_isInitialized = true;
}

void UIScrollContentBase::HookDragObjects() {
  for (UIDragObjectBase* object : Owner().FindAllInChildren<UIDragObjectBase>(eInactive::Include)) {
    const bool isInListBelow = object->Owner().FindInParents<UIScrollContentBase>() != this;
    if (isInListBelow || object->scrollRect() == m_scrollRect.Get()) continue;
    object->SetDragEventTossHandler(m_scrollRect.Get());
    object->AddPointerDownEventListener({this, &UIScrollContentBase::OnPress});
  }
}

void UIScrollContentBase::StopScroll() {
  if (m_scrollRect) m_scrollRect->StopMovement();
}

void UIScrollContentBase::SetEnableScrollRect(bool bEnableScroll) {
  if (!m_scrollRect) return;
  m_scrollRect->SetEnabled(bEnableScroll);
  for (const int axis : {0, 1})
    if (ScrollBar* bar = m_scrollRect->Bar(axis)) bar->Owner().SetActive(bEnableScroll && m_scrollRect->Scrolls(axis));
}

void UIScrollContentBase::SetScrollBarAutoHide() {
  if (!m_scrollBarAlphaCtrl || m_scrollBarAutoHideTime <= 0) return;
  m_coHideScrollBar.Stop();
  m_scrollBarAlphaCtrl->SetAlpha(0);
  constexpr float c_sliver = 0.5f;
  const bool hasMore = GetTransform().Size()[scrollAxis()] > viewSize()[scrollAxis()] + c_sliver;
  if (hasMore && activeInHierarchy()) m_coHideScrollBar = StartRoutine(coAutoHideScrollBar());
}

Routine UIScrollContentBase::coAutoHideScrollBar() {
  const Ref<CanvasGroup> bars = m_scrollBarAlphaCtrl;
  bars->SetAlpha(1);
  co_await Seconds(m_scrollBarAutoHideTime);
  for (float alpha = 1; bars && alpha > 0;) {
    alpha = m_scrollBarFadeOutTime > 0 ? alpha - Time::Delta() / m_scrollBarFadeOutTime : 0;
    bars->SetAlpha(std::max(alpha, 0.0f));
    co_await NextFrame();
  }
}

int UIScrollContentBase::scrollAxis() const {
  return m_scrollRect && !m_scrollRect->Scrolls(1) ? 0 : 1;
}

// The content hangs at the view's upper left: it goes up or to the left as the list goes on.
float UIScrollContentBase::scrollPos() const {
  const int axis = scrollAxis();
  const float at = GetTransform().AnchoredPosition()[axis];
  return axis == 0 ? -at : at;
}

float UIScrollContentBase::Length() const {
  return GetTransform().Size()[scrollAxis()];
}

void UIScrollContentBase::SetScrollPos(float pos) {
  const int axis = scrollAxis();
  Vec2 at = GetTransform().AnchoredPosition();
  at[axis] = axis == 0 ? -pos : pos;
  GetTransform().SetAnchoredPosition(at);
}

Vec2 UIScrollContentBase::viewSize() const {
  const SceneObject* view = m_scrollRect ? m_scrollRect->Viewport() : nullptr;
  return view ? view->GetTransform().Size() : Vec2();
}
