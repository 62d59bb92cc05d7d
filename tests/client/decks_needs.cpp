#include "client/WindowNeeds.h"
#include "model/account/UserData_Account.h"
#include "ui/common/WinShopPurchaseResultPopup.h"
#include "ui/decks/edit/WinDeckEditOpenParam.h"
#include "ui/decks/info/WinDeckInfo.h"
#include "ui/decks/info/WinDeckList.h"
#include "ui/decks/skills/WinDeckSkill.h"
#include "ui/decks/skills/WinDeckSkillMsg.h"
#include "ui/decks/test/WinDeckTestBattle.h"

namespace {
using Purchase = WinShopPurchaseResultPopupOpenParam;

const WindowNeeds c_needs{
    {"DeckList", CreateSeasonedPlayer},
    {"DeckChoice", Seasoned<WinDeckSelectListOpenParam>(DeckDefine::DECK_LIST_TYPE::USE)},
    {"DeckInfo", Seasoned<WinDeckInfoOpenParam>(1)},
    {"DeckLook", Seasoned<WinDeckInfoSimpleOpenParam>(0, DeckDefine::DECK_LIST_TYPE::COPY)},
    {"DeckEdit", Seasoned<WinDeckEditOpenParam>(DeckDefine::DECK_EDIT_TYPE::EXPLORE, true)},
    {"DeckSkill", Seasoned<WinDeckSkillOpenParam>()},
    {"DeckSkillNews",
     []() -> OpenArgs {
       CreateSeasonedPlayer();
       return std::make_shared<WinDeckSkillMsgOpenParam>(DeckSkillMsg{
           DeckSkillMsg::eMsgType::LevelUp, UserData_Account::GetDeckSkillInfos()[0]->haveDeckSkill, 1, 100});
     }},
    {"BuyDeck", CreateSeasonedPlayer},
    {"TestBattle", Seasoned<WinDeckTestBattleOpenParam>(1)},
    {"Purchase", Seasoned<Purchase>(Purchase::PopupType::NOT_ENOUGH_CURRENCY, EGP_SHOP, 0, 50)},
};
}  // namespace
