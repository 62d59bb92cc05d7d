#pragma once

#include "framework/base/ExtensionSceneObject.h"
#include "framework/drag/UIDragObjectBase.h"

// Picked up by pulling it out of its list, or anywhere when there is nothing to scroll.
class UIDragObject : public UIDragObjectBase {
 protected:
  void OnPointerDownEvent(PointerEventData& event) override;
  void OnInitializePotentialDragEvent(PointerEventData& event) override;
  bool OnBeginDragEvent(PointerEventData&) override { return true; }
  bool OnDragEvent(PointerEventData& event) override;
  bool isDragging() const { return m_dragging; }
  virtual std::vector<const SceneObject*> Places() const { return {}; }  // where it can be dropped

 private:
  bool IsPulledOut(Vec2 way) const;
  bool LeadsToPlace(Vec2 way) const;

  int m_pixelDragThreshold = 100;  // the square of a distance
  Vec2 m_beganTouchPos;
  bool m_dragging = false;  // it is known what the finger wants
  SCENE_FIELDS(UIDragObjectBase, m_pixelDragThreshold)
};

// Picked up by resting a finger on it. Without such a time, by moving it soon enough after the press.
class UIDragObjectLongPress : public UIDragObjectBase {
 public:
  void OnDisable() override { stopCheckLongPress(); }

 protected:
  void stopCheckLongPress() { m_coCheckLongPress.Stop(); }

  void OnPointerDownEvent(PointerEventData& event) override;
  void OnPointerUpEvent(PointerEventData&) override { stopCheckLongPress(); }
  bool OnBeginDragEvent(PointerEventData& event) override;

 private:
  Routine co_CheckLongPress(Ref<PointerEventData> event);

  float m_longPressTime = 0.25f;                // seconds; 0: none
  float m_maxPressTimeBeforeBeginDrag = 0.25f;  // seconds; 0: any
  float m_pointDownTime = 0;
  RoutineHandle m_coCheckLongPress;
  SCENE_FIELDS(UIDragObjectBase, m_longPressTime, m_maxPressTimeBeforeBeginDrag)
};

// Knows what it is dropped onto, if that is a T, which is an IPointerHandler: else the finger would see through it.
// Whoever derives from it names the class behind PickedUp in its fields.
template <class T, class PickedUp>
class UIDragObjectOnto : public PickedUp {
 protected:
  // Null when it is dropped anywhere else.
  virtual void OnDropTo(T* target, const DragData& data) = 0;

  void onCreateDragDropObject(SceneObject& clone) override {
    PickedUp::onCreateDragDropObject(clone);
    this->SwitchOff(dynamic_cast<Component*>(clone.Get<T>()));
  }
  void OnDropEvent(PointerEventData& event, const DragData& data) override {
    static_assert(std::is_base_of_v<IPointerHandler, T>);
    PickedUp::OnDropEvent(event, data);
    OnDropTo(ExtensionPointerEventData::GetHoverObject<T>(event), data);
  }
};
template <class T>
class UIDragObjectTo : public UIDragObjectOnto<T, UIDragObject> {
 protected:
  std::vector<const SceneObject*> Places() const override {
    std::vector<const SceneObject*> places;
    for (T* place : this->Owner().Root().template FindAllInChildren<T>())
      places.push_back(&dynamic_cast<Component&>(*place).Owner());
    return places;
  }
};
template <class T>
using UIDragObjectLongPressTo = UIDragObjectOnto<T, UIDragObjectLongPress>;
