#pragma once

#include <string>

#include "framework/base/OpenParam.h"
#include "framework/texts/Forward.h"
#include "framework/windows/Forward.h"
#include "platform/ui/Forward.h"
#include "ui/cards/UICardListBase.h"

// What the window for filters is opened with.
struct WinCardFilterOpenParam : IWinOpenParam {
  WinCardFilterOpenParam(Action fnFilterChanged, Action fnClosed)
      : onFilterChanged(std::move(fnFilterChanged)), onClosed(std::move(fnClosed)) {}
  Action onFilterChanged, onClosed;
};

// Base of lists in which the player looks for cards: by the filter and in the order that all such lists share, and by
// name.
class UICardListWithFilterBase : public UICardListBase {
 public:
  void OnSortOptionChanged(const std::string& idName);
  void OnClickSortOption();
  void OnToggleFilter(bool bOn);
  void NotifyClosedFilterPopup();
  void OnClickSearchByName();
  void OnInputEndSearchName(std::string text) { SetSearchName(text, true); }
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

 private:
  Ref<UITextConverter> m_sortOptionName;
  Ref<UILinkerWindow> m_winSortOptionLinker, m_winFilterLinker;
  Ref<Toggle> m_tglFilter;
  Ref<InputField> m_inputSearchName;
  std::string m_searchCardName;
  SCENE_FIELDS(UICardListBase, m_sortOptionName, m_winSortOptionLinker, m_tglFilter, m_winFilterLinker,
               m_inputSearchName)
  SCENE_HANDLERS(OnClickSortOption, OnToggleFilter, OnClickSearchByName, OnInputEndSearchName)
};
