#pragma once

#include "framework/base/Forward.h"
#include "framework/drag/UIDragObjectBase.h"
#include "platform/ui/PointerEventData.h"

// The copy that travels with the finger until it is dropped.
class UIDropObject : public BehaviourEx,
                     public IPointerUpHandler,
                     public IBeginDragHandler,
                     public IDragHandler,
                     public IEndDragHandler {
 public:
  // `source` hears what becomes of it.
  static void CreateDropObject(const SceneObject& srcObj, const SceneObject* srcObjScaleRoot, float scale,
                               PointerEventData& event, UIDragObjectBase& source, const DragData& data);
  // Gone, without having been dropped anywhere.
  void onDropCanceled();

  void OnBeginDrag(PointerEventData& event) override;
  void OnDrag(PointerEventData& event) override { OnBeginDrag(event); }
  void OnEndDrag(PointerEventData& event) override { event.isCanceled ? onDropCanceled() : doDropEvent(event); }
  void OnPointerUp(PointerEventData& event) override;
  void Update() override;
  void OnDestroy() override;

 private:
  void doDropEvent(PointerEventData& event);

  Ref<UIDragObjectBase> m_source;  // none once it has been told
  DragData m_data;
  Ref<PointerEventData> m_finger;
  SCENE_FIELDS(BehaviourEx)
};
