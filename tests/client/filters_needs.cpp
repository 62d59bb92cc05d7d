#include "client/WindowNeeds.h"
#include "data/CardTables.h"
#include "model/filters/UserData_CardFilter.h"
#include "model/filters/WinFilterListOpenParam.h"
#include "ui/cards/UICardListWithFilterBase.h"
#include "ui/filters/WinCardFilter.h"

namespace {
// Behind the filter lies a list of all cards there are.
OpenArgs FilterOfAllCards() {
  NewPlayer(CBDefine::LOGIN_STEP::Login);
  const Action filter([] {
    UserData_CardFilter::CardList cards;
    for (const MasterData_Card* card : MasterTable_Card::GetAsDataList())
      cards.push_back(std::make_shared<UserData_StaticCard>(card, 1));
    UserData_CardFilter::SetEnableFilter(true);
    UserData_CardFilter::ApplyFilterAndSortOption(false, false, cards);
  });
  filter();
  return std::make_shared<WinCardFilterOpenParam>(filter, Action());
}
std::function<void(SceneObject&)> ShowFilterTab(const char* name) {
  return [name](SceneObject& window) {
    const auto tabs = window.FindAllInChildren<UIFilterTabContentBase>(eInactive::Include);
    for (size_t i = 0; i < tabs.size(); ++i)
      if (tabs[i]->Owner().Name() == name) window.Get<WinCardFilter>()->OnTabToggleChanged(static_cast<int>(i), true);
  };
}

const WindowNeeds c_needs{
    {"FilterList",
     [] {
       const std::vector<std::string> texts{"UI00115", "UI00116", "UI00382", "UI00383", "UI00384",
                                            "UI00385", "UI00117", "UI00118", "UI00119", "UI00120",
                                            "UI00121", "UI00122", "UI00123", "UI00124"};
       return std::make_shared<WinFilterListOpenParam>(texts, 4, Delegate<void(int)>());
     }},
    {"CardFilter", FilterOfAllCards},
    {"CardFilter", FilterOfAllCards, 1.2, ShowFilterTab("Skills")},
    {"CardFilter", FilterOfAllCards, 1.2, ShowFilterTab("Abilities")},
    {"CardFilter", FilterOfAllCards, 1.2, ShowFilterTab("Packs")},
    {"CardFilter", FilterOfAllCards, 1.2, ShowFilterTab("Values")},
};
}  // namespace
