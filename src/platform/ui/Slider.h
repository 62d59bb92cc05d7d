#pragma once

#include "platform/ui/Selectable.h"
#include "util/Event.h"

enum class eDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom };
ENUM_NAMES(eDirection, LeftToRight, RightToLeft, BottomToTop, TopToBottom)

// Base of controls with a handle that a finger moves along a track. The handle's parent is the track; a press beside
// the handle brings it there. Its anchors along the track are set here: templates write the handle of a slider as
// rect="center 0 0 28 28", that of a scroll bar as rect="fill".
class HandleControl : public Selectable, public IPotentialDragHandler, public IDragHandler {
 public:
  eDirection Direction() const { return m_direction; }

  void OnPointerDown(PointerEventData& event) override;
  void OnInitializePotentialDrag(PointerEventData& event) override;
  void OnDrag(PointerEventData& event) override;
  void Awake() override;
  void OnFieldsChanged() override;

 protected:
  // Parts of the track, from 0 to 1 in its direction.
  struct Span {
    float from, to;
    float Center() const { return (from + to) * 0.5f; }
  };
  virtual Span HandleSpan() const = 0;
  virtual void MoveHandle(float center) = 0;
  virtual void ShowValue() { Place(m_handle.Get(), HandleSpan()); }
  void Place(SceneObject* part, Span span) const;
  float TrackLength() const;

 private:
  std::optional<float> PartUnder(const PointerEventData& event) const;

  eDirection m_direction = eDirection::LeftToRight;
  Ref<SceneObject> m_handle;
  float m_grip = 0;  // from the finger to the handle's middle
  SCENE_FIELDS(Selectable, m_direction, m_handle)
};

// Shows a number between two others, and lets a finger change it.
class Slider : public HandleControl {
 public:
  Event<float> onValueChanged;

  float Value() const { return m_value; }
  void SetValue(float value);
  float Max() const { return m_max; }
  void SetRange(float min, float max);

 protected:
  Span HandleSpan() const override;
  void MoveHandle(float center) override;
  void ShowValue() override;
  void DoStateTransition(eSelectionState state, bool isInstant) override;

 private:
  float m_value = 0, m_min = 0, m_max = 1;
  bool m_wholeNumbers = false;
  Ref<SceneObject> m_fill;  // covers the track up to the value
  SCENE_FIELDS(HandleControl, m_value, m_min, m_max, m_wholeNumbers, m_fill, onValueChanged)
};

// Shows which part of something larger is seen, and lets a finger move it.
class ScrollBar : public HandleControl {
 public:
  Event<float> onValueChanged;

  float Value() const { return m_value; }
  void SetValue(float value);  // 0 to 1
  float Size() const { return m_size; }
  void SetSize(float size);  // the share that is seen

 protected:
  Span HandleSpan() const override;
  void MoveHandle(float center) override;

 private:
  float ShownSize() const;

  float m_value = 0, m_size = 1;
  SCENE_FIELDS(HandleControl, m_value, m_size, onValueChanged)
};
