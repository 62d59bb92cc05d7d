#pragma once

#include <any>
#include <memory>

#include "framework/base/BehaviourEx.h"
#include "platform/ui/EventHandlers.h"
#include "util/Event.h"

// What a drag carries: a card, an item. Each receiver asks for the kind that it takes.
using DragData = std::any;

// The place that something is dragged from.
class IDragObjectCell {
 public:
  virtual void OnDragDropBegin() = 0;
  virtual void OnDragDropEnd(const DragData& data) = 0;

 protected:
  ~IDragObjectCell() = default;
};

// A part of the picture under the finger that looks different there.
class IDragObjectClone {
 public:
  virtual void OnEventCreateAsDragClone() = 0;

 protected:
  ~IDragObjectClone() = default;
};

// Base of what makes a card or another thing on the screen one that can be picked up and dropped elsewhere. What isn't
// meant as picking up goes to the list around it.
class UIDragObjectBase : public BehaviourEx,
                         public IPotentialDragHandler,
                         public IPointerDownHandler,
                         public IPointerUpHandler,
                         public IBeginDragHandler,
                         public IDragHandler,
                         public IEndDragHandler {
 public:
  void SetOwnerCell(IDragObjectCell* owner) { m_dragObjectCell = owner; }
  // A copy of this one travels with the finger, as large as `targetScaleRoot` is scaled.
  void SetDragCloneTarget(SceneObject* target, SceneObject* targetScaleRoot = nullptr);
  template <class T>
  void SetDragCloneTarget(SceneObject& target) {
    T* part = target.FindInChildren<T>();
    part ? SetDragCloneTarget(&part->Owner(), &target) : SetDragCloneTarget(&target);
  }
  // Without data nothing can be picked up.
  void SetData(DragData data);
  template <class T>
  void SetData(std::shared_ptr<T> data) {
    SetData(data ? DragData(std::move(data)) : DragData());
  }
  // The list that gets the other drags.
  void SetDragEventTossHandler(ScrollView* scrollRect);
  ScrollView* scrollRect() const;
  void AddPointerDownEventListener(Action fnOnPress) { m_onPointerDownEvent.Add(std::move(fnOnPress)); }

  void OnInitializePotentialDrag(PointerEventData& event) override;
  void OnPointerDown(PointerEventData& event) override;
  void OnPointerUp(PointerEventData& event) override { OnPointerUpEvent(event); }
  void OnBeginDrag(PointerEventData& event) override;
  void OnDrag(PointerEventData& event) override;
  void OnEndDrag(PointerEventData& event) override;

 protected:
  friend class UIDropObject;

  void CreateDragDropObject(PointerEventData& event);
  void TossBeginDragEvent(PointerEventData& event) { Toss(&IBeginDragHandler::OnBeginDrag, event); }

  // The copy must neither be picked up nor dropped onto.
  virtual void onCreateDragDropObject(SceneObject& clone);
  virtual void OnDropEvent(PointerEventData& event, const DragData& data);
  void OnDropCanceled(const DragData& data) const;

  virtual void OnPointerDownEvent(PointerEventData&) {}
  virtual void OnInitializePotentialDragEvent(PointerEventData&) {}
  virtual void OnPointerUpEvent(PointerEventData&) {}
  // False when the list shall have the drag.
  virtual bool OnBeginDragEvent(PointerEventData&) { return false; }
  virtual bool OnDragEvent(PointerEventData&) { return false; }

  static void SwitchOff(Component* component);

 private:
  template <class H>
  void Toss(void (H::*method)(PointerEventData&), PointerEventData& event);

  bool m_enableDrag = true;
  Ref<SceneObject> m_dragCloneTarget, m_dragCloneTargetScaleRoot;
  float m_dragCloneScale = 1.2f;

  Ref<IDragObjectCell> m_dragObjectCell;
  Ref<ScrollView> m_scrollRect;
  Event<> m_onPointerDownEvent;
  DragData m_data;
  SCENE_FIELDS(BehaviourEx, m_enableDrag, m_dragCloneTarget, m_dragCloneTargetScaleRoot, m_dragCloneScale)
};
