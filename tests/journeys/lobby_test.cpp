#include "data/OfferTables.h"
#include "journeys/Journey.h"

namespace {
// What costs something, and what he has more of afterwards.
struct Purchase {
  const char* name;
  int question, answer;
  void (*ask)();
  int (*count)();
};
#define PURCHASE(name) #name, GameC2S::Common::P_Req_##name, GameS2C::Common::P_Rpy_##name
constexpr int c_offer = 102, c_lantern = 113;
const Purchase c_purchases[] = {
    {PURCHASE(Deck_Buy), NetManager_GS::Send_Req_Deck_Buy,
     [] { return UserData_Account::GetDeckList()->deckCountBuy(); }},
    {PURCHASE(Shop_Buy),
     [] { NetManager_GS::Send_Req_Shop_Buy({.lShopUID = c_offer, .byShopType = EPP_SHOP, .iPurchaseCount = 1}); },
     [] { return UserData_Account::GetHaveItemCount(MasterTable_Shop::GetData(c_offer)->goods[0].pid); }},
    {PURCHASE(Gacha), [] { NetManager_GS::Send_Req_Gacha({.iGachaPID = c_lantern, .byPayType = EGACHA_PAY_TYPE_GP}); },
     [] { return static_cast<int>(UserData_Account::GetHaveCardList(false).size()); }}};

constexpr Journey::Mishap c_mishaps[] = {{eMailFault::None, eMailFault::Drop},
                                         {eMailFault::None, eMailFault::Duplicate},
                                         {eMailFault::Duplicate},
                                         {eMailFault::Drop, eMailFault::None, true},
                                         {eMailFault::None, eMailFault::Drop, true}};
}  // namespace

TEST(InTheLobby, WhateverHappensOnTheWayIsPaidForOnce) {
  Journey journey;
  const Pages::Guest ann{.secret = "ann"};
  journey.Start(ann);
  journey.Arrive();
  journey.At(journey.No()).Give(EITEM_PID_GP, 10'000);
  journey.Start(ann);
  journey.Arrive();
  for (const Purchase& purchase : c_purchases)
    for (const Journey::Mishap& mishap : c_mishaps) {
      const std::string what = Format("{0} with mishap {1}", purchase.name, &mishap - c_mishaps);
      const int before = purchase.count();
      journey.Prepare(purchase.question, purchase.answer, mishap);
      purchase.ask();
      journey.Arrive();
      journey.Wait(1);  // a question that goes out again shows no sign of waiting
      EXPECT_TRUE(journey.HasHappened()) << what;
      EXPECT_EQ(purchase.count(), before + 1) << what;
      journey.ExpectToKnowAll(what);
    }
}
