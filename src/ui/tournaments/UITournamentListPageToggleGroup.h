#pragma once

#include "framework/base/BehaviourEx.h"
#include "framework/controls/Forward.h"
#include "platform/draw/Forward.h"
#include "util/Event.h"

// Leads to one page of a list.
class UITournamentListPageToggle : public BehaviourEx {
 public:
  void Init(Delegate<void(int)> clickEvent);
  void SetPage(int page, const std::string& text, bool isOn);
  void OnClickEvent() { m_onClickEvent.Raise(m_curPage); }

 private:
  Ref<ButtonEx> m_button;
  Ref<Text> m_text, m_textOn;  // at rest, and on the page that is shown
  int m_curPage = 0;
  Event<int> m_onClickEvent;
  SCENE_FIELDS(BehaviourEx, m_button, m_text, m_textOn, m_onClickEvent)
};

// Buttons for some of the pages, with arrows to the others. Pages are counted from 1.
class UITournamentListPageToggleGroup : public BehaviourEx {
 public:
  void Init(Delegate<void(int)> onChangePageValue) { m_onChangeTournamentListPageEvent.Add(onChangePageValue); }
  void SetToggles(int maxCnt, int& curPage);  // a page that doesn't exist becomes the nearest one
  void OnClickToggle(int page);
  void OnClickNextArrow();
  void OnClickPrevArrow();

  void Awake() override;

 private:
  void SetToggleUI();

  Ref<SceneObject> m_arrowsRight, m_arrowsLeft;
  std::vector<Ref<UITournamentListPageToggle>> m_lstTournamentToggle;
  int m_startIdx = 0;  // pages before the first button
  int m_pageCnt = 1, m_curSelPageNum = 1, m_uiCount = 0;
  Event<int> m_onChangeTournamentListPageEvent;
  SCENE_FIELDS(BehaviourEx, m_arrowsRight, m_arrowsLeft, m_lstTournamentToggle, m_onChangeTournamentListPageEvent)
  SCENE_HANDLERS(OnClickNextArrow, OnClickPrevArrow)
};
