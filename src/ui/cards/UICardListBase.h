#pragma once

#include "framework/lists/Forward.h"
#include "model/filters/UserData_CardFilter.h"
#include "platform/core/SceneObject.h"

class UserData_MyCardGroup;

// Base of all lists of cards. Those that pass its filter are shown once its view is ready, and again whenever something
// about them changes.
class UICardListBase : public Component {
 public:
  using CardList = UserData_CardFilter::CardList;

  void InitScrollView();  // when the page opens
  // Both begin with this item, or with UIScrollContent::c_sameLine where they are.
  void ApplyFilter(int idxFirstVisible);
  void RefreshList(int idxFirstVisible);
  void RefreshCell(UIScrollCell& cell, int idxData);
  UIScrollCell* GetScrollCell(int idxData) const;  // null when it is out of view
  void SetEnableScrollRect(bool bEnable);

  void OnEnable() override;
  void OnDisable() override;
  void OnDestroy() override;

 protected:
  virtual CardList getAllCardList() = 0;
  virtual CardList getFilteredCardList(CardList cards) { return cards; }
  virtual void OnScrollViewEnabled();
  virtual void OnAddCardEvent(UserData_MyCardGroup&) {}
  virtual void ClearFilteredCardList() { m_lstFilteredCard.clear(); }
  virtual void OnRefreshList([[maybe_unused]] bool bEmptyList) {}
  virtual void DoRereshCell(UIScrollCell& cell, const std::shared_ptr<UserData_Card>& card) = 0;

  // With the next frame and where the list is, however much happens until then: a hundred new cards are one change.
  void ApplyFilterSoon();

  UIScrollContent* scrollContent() const { return m_scrollContent.Get(); }
  CardList m_lstFilteredCard;

 private:
  void OnScrollViewReady();

  Ref<UIScrollContent> m_scrollContent;
  Ref<SceneObject> m_emptyListTextObject;
  bool m_isScrollViewReady = false;
  RoutineHandle m_coApplyFilter;
  SCENE_FIELDS(Component, m_scrollContent, m_emptyListTextObject)
};
