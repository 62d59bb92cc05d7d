/*
 * Supplies the window test with the list of filter choices and with the card filter, once on each
 * of five tabs and once more with a choice made among the skills. The filter is prepared with an
 * action that fills and filters the card list, and a second function then turns to the tab in the
 * open window.
 */
#include "client/WindowNeeds.h"
#include "data/CardTables.h"
#include "model/account/UserData_Account.h"
#include "model/filters/UserData_CardFilter.h"
#include "model/filters/WinFilterListOpenParam.h"
#include "net/records/Card.h"
#include "ui/cards/UICardListWithFilterBase.h"
#include "ui/filters/UIFilterTabSkill.h"
#include "ui/filters/WinCardFilter.h"

namespace {
// Behind the filter lies a list of the player's cards: he has each that there is.
OpenArgs FilterOfAllCards() {
  NewPlayer(CBDefine::LOGIN_STEP::Login);
  const Action filter([] {
    Rpy_Card_List all{.iPageMaxCnt = 1};
    // The ids count up from 1, because the size is read before the card is added, so no two cards
    // share one.
    for (const MasterData_Card* card : MasterTable_Card::GetAsDataList())
      all.lst_card.push_back({.lUID = 1 + all.lst_card.size(), .iPID = card->PID});
    UserData_Account::Recv_Rpy_Card_List(all, true);
    UserData_CardFilter::CardList cards;
    for (const auto& card : UserData_Account::GetHaveCardList(false)) cards.push_back(card);
    // Switched on before the options are applied to the list.
    UserData_CardFilter::SetEnableFilter(true);
    UserData_CardFilter::ApplyFilterAndSortOption(false, false, cards);
  });
  return std::make_shared<WinCardFilterOpenParam>(filter, Action());
}
// Keeps only the pointer to the name, which must outlive the returned function, as a literal does.
std::function<void(SceneObject&)> ShowFilterTab(const char* name) {
  return [name](SceneObject& window) {
    // Tabs that aren't shown are inactive, so they must be included. The place in this list serves
    // as the index of the tab's toggle.
    const auto tabs = window.FindAllInChildren<UIFilterTabContentBase>(eInactive::Include);
    for (size_t i = 0; i < tabs.size(); ++i)
      if (tabs[i]->Owner().Name() == name) window.Get<WinCardFilter>()->OnTabToggleChanged(static_cast<int>(i), true);
    UserData_CardFilter::InvokeFilterChangedEvent();
  };
}
void ShowStatusFilter(SceneObject& window) {
  // The tab is opened first, since the click below goes to its contents.
  ShowFilterTab("Skills")(window);
  UserData_CardFilter::GetFilterGroup<CardFilterCardSkillGroup>()->skillEffectNameList.SetSelectedIndex(4);
  window.FindInside("Skills")->Get<UIFilterTabSkill>()->OnClickSubType();
}

const WindowNeeds c_filtersNeeds{
    {"FilterList",
     [] {
       const std::vector<std::string> texts{"UI00115", "UI00116", "UI00382", "UI00383", "UI00384",
                                            "UI00385", "UI00117", "UI00118", "UI00119", "UI00120",
                                            "UI00121", "UI00122", "UI00123", "UI00124"};
       return std::make_shared<WinFilterListOpenParam>(texts, 4, Delegate<void(int)>());
     }},
    {"CardFilter", FilterOfAllCards, 1.2, ShowFilterTab("Cards")},
    {"CardFilter", FilterOfAllCards, 1.2, ShowFilterTab("Skills")},
    {"CardFilter", FilterOfAllCards, 1.2, ShowFilterTab("Abilities")},
    {"CardFilter", FilterOfAllCards, 1.2, ShowFilterTab("Packs")},
    {"CardFilter", FilterOfAllCards, 1.2, ShowFilterTab("Values")},
    {"CardFilter", FilterOfAllCards, 1.2, ShowStatusFilter},
};
}  // namespace
