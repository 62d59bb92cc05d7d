#include "app/CloudbarqueMain.h"
#include "app/open/CardWindows.h"
#include "app/open/ContestWindows.h"
#include "app/open/ItemWindows.h"
#include "framework/messages/ToastMsg.h"
#include "framework/pages/PageBase.h"
#include "framework/windows/NamedWindows.h"
#include "model/account/UserData_Account.h"
#include "net/messages/NetManager_GS.h"
#include "util/FindRow.h"

// Where the links of buttons, banners and missions lead.

namespace {
using ELINK = CBDefine::ELINK;

constexpr int c_warLevel = 10;  // of the ship

struct WindowLink {
  ELINK link;
  const char* window;
};
constexpr WindowLink c_links[] = {
    {ELINK::ADVENTURE, "WinCampaign"},     {ELINK::BREAK_LIMIT, "WinCardLimitBreak"},
    {ELINK::CARD_BATTLE, "WinMenuBattle"}, {ELINK::ENHANCE, "WinCardEnhance"},
    {ELINK::GACHA, "WinMenuSummonGacha"},  {ELINK::TOWER_OF_GOD, "WinMenuTower"},
    {ELINK::DECK_SETTING, "WinDeckList"},  {ELINK::EVOLVE, "WinCardEvolution"},
    {ELINK::MISSION, "WinMenuQuest"},      {ELINK::FRIEND_REINFORCE, "WinFriendPopup"},
    {ELINK::GP_SHOP, "WinShop"},
};

// The page may have to be left for it.
void MoveTo(std::string_view window, const WinOpenArgs& args = {}) {
  if (const ClassInfo* type = ClassInfo::Find(window))
    PageBase::OnClickContentsButton(type, AppData::GetWindowPath(type), args);
}

// The list of events lies above everything, so it goes first.
void OpenAboveEvents(std::string_view window, const WinOpenArgs& args = {}) {
  NamedWindows::PressClose("WinEventPopup") ? MoveTo(window, args) : void(NamedWindows::Open(window, args));
}

void OpenWar(WinMenuWarOpenParam::ToggleType tab) {
  if (UserData_Account::barqueLevel() < c_warLevel)
    return ToastMsg::OpenToastMessage(AppData::GetLanguageText("EXPL000106", {c_warLevel}));
  const ClassInfo* warPage = ClassInfo::Find("PageWar");
  const bool isAtWar = warPage && PageBase::Current() && PageBase::Current()->Class().DerivesFrom(*warPage);
  const auto args = std::make_shared<WinMenuWarOpenParam>(tab);
  isAtWar ? MoveTo("WinMenuWar", args) : OpenAboveEvents("WinMenuWar", args);
}
}  // namespace

void CloudbarqueMain::OpenWindow(ELINK link) {
  switch (link) {
    case ELINK::ARENA:
      return Send_Req_Arena_Info();  // the reply leads on, also that of the next one
    case ELINK::DAILY_DUNGEON:
      return NetManager_GS::Send_Req_LimitDungeon_Info();
    case ELINK::WAR_COUNTRY:
      return OpenWar(WinMenuWarOpenParam::ToggleType::Country);
    case ELINK::WAR_TEAM:
      return OpenWar(WinMenuWarOpenParam::ToggleType::TeamWar);
    case ELINK::TOURNAMENT:
      return OpenAboveEvents("WinMenuTournament");
    default:
      if (const WindowLink* found = FindRow(c_links, &WindowLink::link, link)) NamedWindows::Open(found->window);
  }
}

void CloudbarqueMain::Send_Req_Arena_Info() {
  NetManager_GS::Send_Req_Arena_Info();
}

void CloudbarqueMain::OpenWinCardInfo(int cardPID, bool isRewardCard) {
  OpenWinCardInfo(UserData_Account::GetCardGroup(cardPID), false, {}, isRewardCard);
}

void CloudbarqueMain::OpenWinCardInfo(const std::shared_ptr<UserData_Card>& card, bool bCheckNewSkillEffect,
                                      Action fnRefreshNewMark, bool isRewardCard) {
  if (card)
    NamedWindows::Open("WinCardInfo", std::make_shared<WinCardInfoOpenParam>(
                                          card, bCheckNewSkillEffect, std::move(fnRefreshNewMark), isRewardCard));
}

void CloudbarqueMain::OpenWinItemInfo(int itemPID) {
  if (itemPID > 0) OpenWinItemInfo(MasterTable_Item::GetData(itemPID));
}

void CloudbarqueMain::OpenWinItemInfo(const MasterData_Item* item) {
  if (instance() && item) NamedWindows::Open("WinItemInfo", std::make_shared<WinItemInfoOpenParam>(item));
}
