#include "app/open/ItemWindows.h"
#include "client/WindowNeeds.h"
#include "data/OfferTables.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "model/account/UserData_Account.h"
#include "model/content/UserData_Chest.h"
#include "net/records/Common.h"
#include "platform/ui/Button.h"
#include "ui/summons/UISummonGachaContentsMain.h"
#include "ui/summons/UISummonGachaContentsSub.h"
#include "ui/summons/WinMenuSummonGacha.h"
#include "ui/summons/WinSummonGachaPopup.h"
#include "ui/summons/WinSummonGachaResult.h"

namespace {
// All that the server offers at any time, some of it cheaper or better for two hours.
void ReadOffers() {
  CreateSeasonedPlayer();
  Rpy_Gacha_List offers;
  MasterTable_Summon::IterateTable([&](const MasterData_Summon& summon) {
    if (summon.gachaType == DEF_CHEST_TYPE_TUTORIAL) return;
    TGachaInfo info{.iGachaPID = summon.PID,
                    .iGachaType = summon.gachaType,
                    .iPayType = summon.payItem,
                    .iPayValue = summon.price,
                    .bySummonType = static_cast<uint8_t>(summon.summonType),
                    .iCardPackPID = summon.packPID,
                    .byGachaCount = summon.cardCount,
                    .byShowFixedRatio = summon.lastChancePID != 0,
                    .byDispaly = 1};
    if (summon.cardCount > 1)
      info.lst_gacha_event.push_back({.byEventType = EURFIXED_EVENT,
                                      .byMaxBuyCount = 1,
                                      .lEventRemainTime = 7'200,
                                      .strEventTitle = "SUMMON_EVENT_4"});
    else if (summon.payItem == EITEM_PID_GP)
      info.lst_gacha_event.push_back({.byEventType = EFREE_EVENT, .byMaxBuyCount = 1, .lEventRemainTime = 7'200});
    offers.lst_gacha.push_back(info);
  });
  UserData_Chest::Recv_Rpy_Gacha_List(offers);
}

void ShowOffers(SceneObject& window) {
  window.Get<WinMenuSummonGacha>()->Recv_Rpy_Gacha_List();
}
void ShowPacks(SceneObject& window) {
  ShowOffers(window);
  window.FindInside("Packs")->Get<UISummonGachaContentsSub>()->OpenGroup(
      UserData_Chest::GetChestGroupData(DEF_CHEST_TYPE_STANDARD));
  window.FindInside("Groups")->Get<UISummonGachaContentsMain>()->OnRestoreFocus();
  window.FindInside("Groups")->SetActive(false);
}

OpenArgs Drawn(size_t count) {
  CreateSeasonedPlayer();
  Rpy_Gacha reply;
  for (const int pid : {108, 101, 205, 310, 404, 902, 107, 202, 504, 301, 209})
    if (reply.lst_reward.size() < count)
      reply.lst_reward.push_back({.byReward_Type = EREWARD_CARD,
                                  .lReward_UID = 90'000 + static_cast<uint64_t>(pid),
                                  .iReward_PID = pid,
                                  .iReward_Cnt = 1,
                                  .iReward_DeltaCnt = 1});
  return std::make_shared<WinSummonGachaResultOpenParam>(UserData_Account::Recv_Rpy_Gacha(reply), Action());
}

OpenArgs AskToPay(int cost) {
  ReadOffers();
  const auto param = std::make_shared<WinSummonGachaPopupOpenParam>();
  param->cost = cost;
  std::vector<UserData_Chest::ChestRef> offers;
  MasterTable_Summon::IterateTable(
      [&](const MasterData_Summon& summon) { offers.push_back(UserData_Chest::GetChestData(summon.PID)); });
  std::erase(offers, nullptr);
  param->dataChest = WordiestOf(offers, [](const auto& offer) {
    return MasterTable_TextBase::GetText(offer->chestTitle(), {offer->gachaCount()});
  });
  param->dataItem = MasterTable_Item::GetData(EITEM_PID_GP);
  return param;
}

const WindowNeeds c_summonsNeeds{
    {"Summon", ReadOffers, 1, ShowOffers},
    {"Summon", ReadOffers, 1, ShowPacks},
    {"SummonConfirm", [] { return AskToPay(800); }},
    {"SummonConfirm", [] { return AskToPay(0); }},
    {"SummonRates",
     [] {
       ReadOffers();
       Rpy_Gacha_Info rates{.iGachaPID = 114};
       const auto& cards = MasterTable_SummonCards::GetData(1)->cardPIDs;
       for (const int card : cards) rates.lst_gacha_probability.push_back({card, 100.0f / cards.size()});
       rates.lst_gacha_fixed_probability = {{109, 50}, {209, 50}};
       return std::make_shared<WinGachaRateTablePopupOpenParam>(rates);
     }},
    {"SummonResult", [] { return Drawn(1); }, 5},
    {"SummonResult", [] { return Drawn(11); }, 2},
    {"SummonResult", [] { return Drawn(11); }, 1,
     [](SceneObject& window) { window.FindInside("Skip")->Get<Button>()->onClick.Raise(); }},
};
}  // namespace
