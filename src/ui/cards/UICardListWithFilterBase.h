#pragma once

#include <string>

#include "framework/base/OpenParam.h"
#include "ui/cards/UICardListBase.h"

class UICardListToolbar;
class UserData_MyCard;

// What the window for filters is opened with.
struct WinCardFilterOpenParam : IWinOpenParam {
  WinCardFilterOpenParam(Action fnFilterChanged, Action fnClosed)
      : onFilterChanged(std::move(fnFilterChanged)), onClosed(std::move(fnClosed)) {}
  Action onFilterChanged, onClosed;
};

// Base of lists in which the player looks for cards: by the filter and in the order that all such lists share, and by
// name. The template has a toolbar for that (card/toolbar).
class UICardListWithFilterBase : public UICardListBase {
 public:
  void OnSortOptionChanged(const std::string& idName);
  void OpenFilter();
  void SetSearchName(const std::string& name, bool bApplyFilter);
  void ResetSearchName(bool bApplyFilter);

  void OnEnable() override;
  void OnDisable() override;

 protected:
  virtual bool isShowRecommandCard() const { return false; }
  virtual bool isShowLimitBreakMtrlCard() const { return false; }
  virtual bool isSeperateSortPuddingCard() const { return false; }
  virtual void NotifyWinFilterWillOpen() {}

  void OnScrollViewEnabled() override;
  CardList getFilteredCardList(CardList cards) override;
  virtual bool CheckFiltered(const std::shared_ptr<UserData_MyCard>& card);  // whether the list hides this one

 private:
  bool IsSearched(const UserData_Card& card) const;  // by name

  Ref<UICardListToolbar> m_toolbar;
  std::string m_searchCardName;
  SCENE_FIELDS(UICardListBase, m_toolbar)
};
