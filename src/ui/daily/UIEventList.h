#pragma once

#include "framework/lists/Forward.h"
#include "framework/lists/UIScrollCell.h"
#include "model/content/UserData_Event.h"

class UIBanner;

// An event by its banner.
class UIEventListCell : public UIScrollCell {
 public:
  using EventRef = UserData_MyEvent::EventRef;
  using OnClickEvent = Delegate<void(UIEventListCell&)>;

  void SetData(EventRef event, int64_t selectedUID, const OnClickEvent& onClick);
  void ShowSelected(int64_t selectedUID);
  const EventRef& eventData() const { return m_eventData; }

  void OnCellClick() override;

 private:
  Ref<UIBanner> m_bannerImage;
  Ref<SceneObject> m_objOutline;
  Color m_colorUnselected{0.5F, 0.5F, 0.5F, 1};
  OnClickEvent m_onClickEvent;
  EventRef m_eventData;
  SCENE_FIELDS(UIScrollCell, m_bannerImage, m_objOutline, m_colorUnselected)
};

// The events there are now. One of them is always selected.
class UIEventList : public BehaviourEx {
 public:
  using SelectCellEvent = Event<UserData_MyEvent::EventRef>;

  void Refresh();
  void AddListener(SelectCellEvent::Listener onSelect) { m_selectCellEvent.Add(std::move(onSelect)); }

  void Awake() override;
  void OnEnable() override;

 private:
  static constexpr int c_keepPlace = -1;

  void RefreshCell(UIScrollCell& cell, int idxData);
  void OnApplyDataCountDone();
  void OnClickCell(UIEventListCell& cell);

  Ref<UIScrollContent> m_scrollContents;
  SelectCellEvent m_selectCellEvent;
  int m_firstViewIdx = 0;  // the first is selected
  Ref<UIEventListCell> m_curSelCell;
  int64_t m_curSelEventUID = 0;
  SCENE_FIELDS(BehaviourEx, m_scrollContents)
};
