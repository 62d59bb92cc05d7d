#include "app/guide/HelpWindows.h"
#include "app/open/ItemWindows.h"
#include "app/pages/PageMakeAccountOpenParam.h"
#include "app/story/UIScenarioPlayer.h"
#include "client/WindowNeeds.h"
#include "data/CardPackTables.h"
#include "framework/messages/LogOutMsgScreen.h"
#include "framework/messages/NetIndicatorScreen.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pages/AppMain.h"
#include "framework/pages/LoadingScreen.h"
#include "model/account/PlayerPrefManager.h"
#include "model/account/UserData_Account.h"
#include "model/cards/UserData_BrandNewCardPlayController.h"
#include "net/records/Common.h"
#include "support/RecordingDevice.h"
#include "ui/account/UISelectCard.h"
#include "ui/account/UISelectPackInfo.h"
#include "ui/account/UISignatureDocument.h"
#include "ui/common/UILinkerLobbyTop.h"

OpenArgs NewPlayer(CBDefine::LOGIN_STEP step) {
  UserData_Account::Create("guest");
  UserData_Account::CreateIncludeTableData();
  LoadingManager::BackGroundLoadingStart();
  const auto known = std::make_shared<PageMakeAccountOpenParam>();
  known->startStep = step;
  known->userNickName = "Marigold";
  return known;
}

namespace {
OpenArgs Message(MsgBoxData data) {
  return std::make_shared<WinMsgBoxOpenParam>(std::move(data));
}

std::function<void(SceneObject&)> ShowView(const char* name) {
  return [name](SceneObject& page) { page.FindInside(name)->SetActive(true); };
}

const MasterData_CardPackStart* WordiestCrew() {
  return WordiestOf(MasterTable_CardPackStart::GetAsDataList(), &MasterData_CardPackStart::desc);
}
void MeetCrew(SceneObject& page) {
  ShowView("Cards")(page);
  page.FindInside("Cards")->Get<UISelectCard>()->Init({});
  const auto crews = page.FindInside("Packs")->FindAllInChildren<ToggleEx>(eInactive::Skip);
  crews.at(static_cast<size_t>(WordiestCrew()->PID) - 1)->SetOn(true);
}

const WindowNeeds c_mainNeeds{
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
    {"MakeAccount", [] { return NewPlayer(CBDefine::LOGIN_STEP::Login); }, 1.2, MeetCrew},
    {"MakeAccount", [] { return NewPlayer(CBDefine::LOGIN_STEP::Login); }, 1.2,
     [](SceneObject& page) {
       ShowView("Cards")(page);
       page.FindInside("Quay")->SetActive(false);  // lies below
       page.FindInside("Info")->Get<UISelectPackInfo>()->OpenPackInfo(*WordiestCrew());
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
}  // namespace
