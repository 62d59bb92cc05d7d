#pragma once

#include "ui/growth/UIComposeCardListBase.h"
#include "ui/growth/UIComposeCardScrollCell.h"

// Any card can be eaten; puddings like it most, and come first once somebody is hungry.
class UIEnhanceCardList : public UIComposeCardWithMtrlCardList {
 public:
  // While a lesson wants a card, the list has only those that will do, whatever the player looked for before.
  void SetForLesson(bool isForLesson);

 protected:
  bool isToggleRecommandCardDefautOn() const override { return false; }
  bool isSeperateSortPuddingCard() const override { return isBaseCardSet(); }
  void filterToRecommandedCardList(CardList& cards) override;
  CardList getFilteredCardList(CardList cards) override;

 private:
  bool m_isForLesson = false;
  SCENE_FIELDS(UIComposeCardWithMtrlCardList)
};

class UIEnhanceCardScrollCell : public UIComposeCardScrollCell {
 public:
  void OnCellClick() override;

 protected:
  void onSetData(const GroupRef& data) override;
  std::string GetIndicatorText(const UserData_MyCard& card) const override;

 private:
  SCENE_FIELDS(UIComposeCardScrollCell)
};
