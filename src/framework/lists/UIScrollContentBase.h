#pragma once

#include "framework/base/BehaviourEx.h"
#include "framework/sound/SimpleSound.h"
#include "platform/core/Geometry.h"
#include "platform/draw/Forward.h"
#include "platform/ui/Forward.h"

// The buttons at both ends of a list. Either may be missing.
struct ScrollArrow {
  Ref<Button> btnPrev, btnNext;
  SCENE_RECORD(btnPrev, btnNext)

  void SetPrevActive(bool bActive) const { SetActive(btnPrev, bActive); }
  void SetNextActive(bool bActive) const { SetActive(btnNext, bActive); }

 private:
  static void SetActive(const Ref<Button>& button, bool bActive);
};

// What a scroll view shows: it has arrows, a bar that fades away, and the sound of being pushed. It stands on the
// view's content and is ready two frames after it was first shown, when the view has its size.
class UIScrollContentBase : public BehaviourEx {
 public:
  bool isInitialized() const { return m_isInitialized; }
  virtual void StopScroll();
  void SetEnableScrollRect(bool bEnableScroll);
  // Of all there is, also where that doesn't fill the view.
  virtual float Length() const;

  void Awake() override;
  void OnEnable() override;
  void OnDisable() override;

 protected:
  virtual void onAwake();
  virtual void doInit() {}
  virtual void onEnableScrollView() {}

  virtual void OnClickPrevButton() = 0;
  virtual void OnClickNextButton() = 0;
  virtual void OnValueChanged() = 0;  // the view has moved, or its size or that of the content is another one

  virtual void OnPress() { StopScroll(); }
  virtual void OnBeginDrag() { StopScroll(); }
  virtual void OnEndDrag() { OnEndDragEventForSound(); }
  virtual void OnWheel(Vec2 /*steps*/) {}
  void OnEndDragEventForSound() { m_soundScroll.Play(); }
  // What can be picked up from the list passes on to it the drags that only scroll.
  void HookDragObjects();
  void SetScrollBarAutoHide();
  void HideArrows();

  // Axis 0 runs to the right, 1 downwards. Positions are counted in units from the list's beginning.
  int scrollAxis() const;
  float scrollPos() const;
  void SetScrollPos(float pos);
  Vec2 viewSize() const;

  // Those at the ends at which the list has them now.
  const ScrollArrow& Arrows() const { return scrollAxis() == 0 && m_arrowAside.btnPrev ? m_arrowAside : m_scrollArrow; }

  Ref<ScrollView> m_scrollRect;

 private:
  Routine co_FirstUpdate();
  Routine coAutoHideScrollBar();

  ScrollArrow m_scrollArrow, m_arrowAside;  // the latter for a list that runs to the side at times
  SimpleSoundUI m_soundScroll{"se0005"};
  Ref<CanvasGroup> m_scrollBarAlphaCtrl;
  float m_scrollBarAutoHideTime = 0.25f;  // seconds after a move
  float m_scrollBarFadeOutTime = 0.25f;

  bool m_isInitialized = false;
  RoutineHandle m_coFirstUpdate, m_coHideScrollBar;
  SCENE_FIELDS(BehaviourEx, m_scrollRect, m_scrollArrow, m_arrowAside, m_soundScroll, m_scrollBarAlphaCtrl,
               m_scrollBarAutoHideTime, m_scrollBarFadeOutTime)
};
