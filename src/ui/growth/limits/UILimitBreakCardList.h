#pragma once

#include "ui/growth/UIComposeCardListBase.h"
#include "ui/growth/UIComposeCardScrollCell.h"

// First all of the player's cards but those that only break limits, and then what breaks that of the chosen one.
class UILimitBreakCardList : public UIComposeCardWithMtrlCardList {
 protected:
  bool isToggleRecommandCardDefautOn() const override { return true; }
  bool isShowLimitBreakMtrlCard() const override { return isShowRecommandCard(); }
  std::string GetRecommandModeEmptyListText() const override { return "LIMITBREAK00010"; }
  void filterToRecommandedCardList(CardList& cards) override;

 private:
  SCENE_FIELDS(UIComposeCardWithMtrlCardList)
};

// One whose limit can't be broken any more says so.
class UILimitBreakCardScrollCell : public UIComposeCardScrollCell {
 protected:
  void onSetData(const GroupRef& data) override;
  std::string GetIndicatorText(const UserData_MyCard& card) const override;

 private:
  SCENE_FIELDS(UIComposeCardScrollCell)
};
