#pragma once

#include "framework/base/BehaviourEx.h"
#include "framework/sound/SimpleSound.h"
#include "platform/draw/Forward.h"
#include "platform/ui/EventHandlers.h"

// One entry of a long list. There are only as many as can be seen; each shows now this, now that.
class UIScrollCell : public BehaviourEx, public IPointerDownHandler, public IPointerClickHandler {
 public:
  using EventRefreshCell = Delegate<void(UIScrollCell& cell, int idxData)>;

  static UIScrollCell& Create(SceneObject& parent, const SceneObject& templateObject);
  // A cell without a graphic of its own for touches gets one.
  static void ValidateRaycastTarget(SceneObject& templateObject);

  virtual void OnCreated();
  virtual void OnCellClick() {}
  // Seen only while there is such an item. A short chat begins with empty cells: its first messages are further down.
  void RefreshCell(int idxData, int cntData, int adjDataIndexForChatScroll, const EventRefreshCell& fnRefresh);

  void OnPointerDown(PointerEventData&) override {}  // the press is the cell's, or there would be no click
  void OnPointerClick(PointerEventData& event) override;

 private:
  Ref<Graphic> m_clickTarget;
  UIButtonSound m_soundClick{eButtonSound::Mute};
  SCENE_FIELDS(BehaviourEx, m_clickTarget, m_soundClick)
};
