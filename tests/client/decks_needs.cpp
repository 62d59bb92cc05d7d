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

const WindowNeeds c_decksNeeds{
    {"DeckList", CreateSeasonedPlayer},
    {"DeckChoice", Seasoned<WinDeckSelectListOpenParam>(DeckDefine::DECK_LIST_TYPE::USE)},
    {"DeckInfo", Seasoned<WinDeckInfoOpenParam>(1)},
    {"DeckLook", Seasoned<WinDeckInfoSimpleOpenParam>(0, DeckDefine::DECK_LIST_TYPE::COPY)},
    {"DeckEdit", Seasoned<WinDeckEditOpenParam>(DeckDefine::DECK_EDIT_TYPE::EXPLORE, true)},
    {"DeckSkill", Seasoned<WinDeckSkillOpenParam>()},
    {"DeckSkillNews",
     []() -> OpenArgs {
       CreateSeasonedPlayer();
       std::vector<std::shared_ptr<MyDeckSkill>> skills;
       MasterTable_DeckSkill::IterateTable(
           [&](const MasterData_DeckSkill& skill) { skills.push_back(std::make_shared<MyDeckSkill>(skill, 12'345)); });
       const auto skill = WordiestOf(skills, [](const auto& one) { return one->masterDeckSkill().GetDescText(0); });
       return std::make_shared<WinDeckSkillMsgOpenParam>(DeckSkillMsg{DeckSkillMsg::eMsgType::LevelUp, skill, 1, 100});
     }},
    {"BuyDeck", CreateSeasonedPlayer},
    {"TestBattle", Seasoned<WinDeckTestBattleOpenParam>(1)},
    {"Purchase", Seasoned<Purchase>(Purchase::PopupType::NOT_ENOUGH_CURRENCY, EGP_SHOP, 0, 50)},
};
}  // namespace
