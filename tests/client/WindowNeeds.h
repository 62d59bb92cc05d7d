#pragma once

#include <functional>
#include <string_view>
#include <type_traits>

#include "app/guide/HelpWindows.h"
#include "app/open/ItemWindows.h"
#include "app/pages/PageMakeAccountOpenParam.h"
#include "app/story/UIScenarioPlayer.h"
#include "data/CardPackTables.h"
#include "framework/messages/LogOutMsgScreen.h"
#include "framework/messages/NetIndicatorScreen.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pages/AppMain.h"
#include "framework/pages/LoadingScreen.h"
#include "model/account/PlayerPrefManager.h"
#include "model/account/UserData_Account.h"
#include "model/cards/UserData_BrandNewCardPlayController.h"
#include "model/filters/WinFilterListOpenParam.h"
#include "net/records/Common.h"
#include "support/RecordingDevice.h"
#include "ui/account/UISelectPackInfo.h"
#include "ui/account/UISignatureDocument.h"
#include "ui/cards/UICardListWithFilterBase.h"
#include "ui/filters/WinCardFilter.h"
#include "ui/lobby/UILinkerLobbyTop.h"
#include "ui/skills/WinCardSkillEffectDesc.h"
#include "ui/skills/WinCardSkillInfo.h"

// What a window or a page needs to show anything: makes what the player must have by then, and may return what it is
// opened with.
struct WindowNeed {
  template <class Prepare>
  WindowNeed(std::string_view name, Prepare prepare, double seconds = 1.2, std::function<void(SceneObject&)> then = {})
      : name(name),
        prepare([prepare]() -> OpenArgs {
          if constexpr (!std::is_void_v<decltype(prepare())>) return prepare();
          prepare();
          return nullptr;
        }),
        seconds(seconds),
        then(std::move(then)) {}

  std::string_view name;  // in windows.xml or pages.xml
  std::function<OpenArgs()> prepare;
  double seconds;                          // until everything stands still
  std::function<void(SceneObject&)> then;  // what is done with it before it is looked at
};

inline OpenArgs Message(MsgBoxData data) {
  return std::make_shared<WinMsgBoxOpenParam>(std::move(data));
}

// A new player who has come so far. He has no cards yet, but sees what they look like.
inline OpenArgs NewPlayer(CBDefine::LOGIN_STEP step) {
  UserData_Account::Create("guest");
  UserData_Account::CreateIncludeTableData();
  LoadingManager::BackGroundLoadingStart();
  const auto known = std::make_shared<PageMakeAccountOpenParam>();
  known->startStep = step;
  known->userNickName = "Marigold";
  return known;
}
inline std::function<void(SceneObject&)> ShowView(const char* name) {
  return [name](SceneObject& page) { page.FindInside(name)->SetActive(true); };
}

// Behind the filter lies a list of all cards there are.
inline OpenArgs FilterOfAllCards() {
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
inline std::function<void(SceneObject&)> ShowFilterTab(const char* name) {
  return [name](SceneObject& window) {
    const auto tabs = window.FindAllInChildren<UIFilterTabContentBase>(eInactive::Include);
    for (size_t i = 0; i < tabs.size(); ++i)
      if (tabs[i]->Owner().Name() == name) window.Get<WinCardFilter>()->OnTabToggleChanged(static_cast<int>(i), true);
  };
inline OpenArgs Skill(int cardPID, UISkillFuncType::eSkillType type) {
  const MasterData_CardSkillByLevel& skills = *MasterTable_CardSkill::GetData(cardPID)->GetSkill(40);
  const UISkillFuncType::CardSkill* all[] = {skills.specialSkill(), skills.frontRowSkill(), skills.middleRowSkill(),
                                             skills.backRowSkill()};
  return std::make_shared<WinCardSkillInfoOpenParam>(type, all[static_cast<int>(type)], true);
}

// Whatever needs nothing has no line here; whatever can look quite different has several.
inline const WindowNeed c_windowNeeds[] = {
    {"Message",
     [] {
       using enum eMsgBoxButton;
       return Message({.idMsg = "MSG00001", .buttonData = {{Yes}, {No}}, .idxSpecialButton = 0});
     }},
    {"Message",
     [] {
       using enum eMsgBoxButton;
       return Message({.idMsg = "NETMSG_00195", .buttonData = {{Update}, {Quit}, {Login}}, .isErrorMsg = true});
     }},
    {"Login", [] { PlayerPrefManager::SaveTermsCheck(); }},
    // Phones offer more.
    {"Login", [] { static_cast<RecordingDevice&>(Device::Current()).platform = "Android"; }},
    {"Login",
     [] {
       PlayerPrefManager::SaveTermsCheck();
       PlayerPrefManager::SaveLastLoginData("guest", DEF_USER_TYPE_GUEST);
     }},
    {"Prologue", [] {}, 8},  // all words have come up
    {"MakeAccount", [] { return NewPlayer(CBDefine::LOGIN_STEP::InputNick); }},
    {"MakeAccount", [] { return NewPlayer(CBDefine::LOGIN_STEP::SelectNation); }},
    {"MakeAccount", [] { return NewPlayer(CBDefine::LOGIN_STEP::Login); }, 1.2, ShowView("Cards")},
    {"MakeAccount", [] { return NewPlayer(CBDefine::LOGIN_STEP::Login); }, 1.2,
     [](SceneObject& page) {
       ShowView("Cards")(page);
       page.FindInside("Quay")->SetActive(false);  // lies below
       page.FindInside("Info")->Get<UISelectPackInfo>()->OpenPackInfo(*MasterTable_CardPackStart::GetData(4));
     }},
    {"MakeAccount", [] { return NewPlayer(CBDefine::LOGIN_STEP::Login); }, 4,
     [](SceneObject& page) {
       page.FindInside("Licence")->Get<UISignatureDocument>()->SetData("Marigold I", 4, {});
       ShowView("Licence")(page);
     }},
    {"NewCard",
     [] {
       NewPlayer(CBDefine::LOGIN_STEP::Login);
       return std::make_shared<WinMakeAccountRecvCardOpenParam>(205, Action());
     },
     2},
    {"Help", [] { return std::make_shared<WinTutorialPopupOpenParam>(14); }},
    {"Web", [] { return std::make_shared<WinWebViewOpenParam>("https://example.com/news"); }},
    {"ItemInfo", [] { return std::make_shared<WinItemInfoOpenParam>(MasterTable_Item::GetData(1013)); }},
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
    {"SkillInfo", [] { return Skill(107, UISkillFuncType::eSkillType::FrontRow); }},
    {"SkillInfo", [] { return Skill(208, UISkillFuncType::eSkillType::Special); }},
    {"SkillEffect",
     [] { return std::make_shared<WinCardSkillEffectDescOpenParam>(MasterTable_CardSkillAbility::GetData(401), 0); }},
    {"SkillEffect",
     [] { return std::make_shared<WinCardSkillEffectDescOpenParam>("DECKSKILL00018", "DECKSKILL00102"); }},
    {"LobbyTop",
     []() -> OpenArgs {
       auto& linker = SceneObject::Create("Linker").Add<UILinkerLobbyTop>();
       return std::make_shared<WinLobbyTopOpenParam>(&linker, nullptr);
     }},

    // These aren't windows, and show themselves.
    {"Toast", [] { AppMain::OpenToastMsg("NETMSG_00332"); }, 0.5},
    {"News", [] { AppMain::OpenRollingMsg("Fair winds"); }, 9},  // half its way
    {"Wait", [] { NetIndicatorScreen::Open(1); }},
    {"LogOut", [] { LogOutMsgScreen::Open(); }},
    {"Story", [] { UIScenarioPlayer::OpenScenarioPlayer("00000001", false); }, 4},
    {"Loading",
     [] {
       LoadingScreenMgr::OnLoadingStart({.needLoadingScreen = true, .bRefreshBgAndTip = true});
       LoadingScreenMgr::GetLoadingSlider()->SetLoadingValue(1, "");
     }},
};
