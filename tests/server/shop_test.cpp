/*
 * Buys from the shop as Ann and checks prices, limits and refusals, as well as what the player's
 * game makes of the answers. Purchases go through Buy, with the offer's own shop type, except
 * where a test sends wrong orders. Winding the clock on shows when each limit is lifted. Strength
 * is bought for GP by a request of its own.
 */
#include "data/OfferTables.h"
#include "server/KnownAccount.h"
#include "server/LocalDay.h"

namespace {
class ShopTest : public AccountTest {
 protected:
  Rpy_Shop_Buy Buy(const MasterData_Shop& offer, int count = 1) {
    return caller.Ask(Req_Shop_Buy{offer.PID, static_cast<uint8_t>(offer.shopType), count});
  }
  static const MasterData_Shop& With(ESHOP_UPDATE_CYCLE cycle) {
    return *MasterTable_Shop::GetAsDataList([=](const auto& offer) { return offer.cycle == cycle; }).at(0);
  }
};
}  // namespace

TEST_F(ShopTest, EveryOfferCanBeSeenAndBought) {
  for (int money = EITEM_PID_PP; money <= EITEM_PID_PREVIOUS_LIFE_PIECE; ++money) Ann().Give(money, 1'000'000);
  ReadLists();
  size_t seen = 0;
  MasterTable_Shop::IterateTable([&](const MasterData_Shop& offer) {
    SCOPED_TRACE(offer.PID);
    const auto shop = caller.Ask(Req_Shop_List{static_cast<uint8_t>(offer.shopType)});
    UserData_Account::Recv_Rpy_Shop_List(shop);
    const auto shown = std::ranges::find(shop.lst_shop, offer.PID, &TShop::lShopUID);
    ASSERT_NE(shown, shop.lst_shop.end());
    EXPECT_FALSE(shown->strProductName.empty());
    EXPECT_EQ(shown->lShopCloseRemainTime > 0, offer.cycle != ENONE_UPDATE) << "at 0 the window closes the sale";
    const int before = Ann().Have(offer.payItem);
    // An offer limited to one can't be bought twice; elsewhere two at once show that the price is
    // multiplied.
    const int count = offer.limit == 1 ? 1 : 2;
    const auto bought = Buy(offer, count);
    EXPECT_EQ(bought.byRet, ESHOP_RESULT_SUCCESS);
    // The answer tells what is left of the money, not what was spent.
    EXPECT_EQ(bought.lst_source.at(0).iReward_Cnt, before - offer.price * count);
    EXPECT_EQ(UserData_Account::Recv_Rpy_Shop_Buy(bought), count);
    ++seen;
  });
  EXPECT_GT(seen, 0u);
  ExpectToKnowWhatTheServerHas(*this);
}

TEST_F(ShopTest, LimitsEndWithTheDayTheWeekAndTheMonth) {
  LocalDay day(time);
  // The first Monday is at latest the 7th, so a day later it is the same week, and a week later
  // still the same month.
  day.WindOnToFirstMonday();
  Ann().Give(EITEM_PID_PP, 100'000'000);
  const MasterData_Shop &daily = With(EDAY), &weekly = With(EWEEK), &monthly = With(EMONTH);
  // This really buys, and a success uses up one of the offer's limit.
  const auto canBuy = [&](const MasterData_Shop& offer) {
    const int result = Buy(offer).byRet;
    EXPECT_TRUE(result == ESHOP_RESULT_SUCCESS || result == ESHOP_RESULT_OVER_PURCHASE_CNT) << result;
    return result == ESHOP_RESULT_SUCCESS;
  };
  for (const auto* offer : {&daily, &weekly, &monthly}) {
    // An order above the limit is refused as a whole: the full limit can still be bought right
    // after.
    EXPECT_EQ(Buy(*offer, offer->limit + 1).byRet, ESHOP_RESULT_OVER_PURCHASE_CNT);
    EXPECT_EQ(Buy(*offer, offer->limit).byCurPurchaseCount, offer->limit);
    EXPECT_FALSE(canBuy(*offer));
  }
  day.WindOnTo(12);
  EXPECT_TRUE(canBuy(daily));
  EXPECT_FALSE(canBuy(weekly));
  day.WindOnToWeekday(1);
  EXPECT_TRUE(canBuy(weekly));
  EXPECT_FALSE(canBuy(monthly));
  time.WindOn(31 * 86400);
  EXPECT_TRUE(canBuy(monthly));
}

TEST_F(ShopTest, WhatCantBeBoughtCostsNothing) {
  const MasterData_Shop& offer = *MasterTable_Shop::GetAsDataList().at(0);
  EXPECT_EQ(Buy(offer).byRet, ECOMMON_RESULT_NOT_ENOUGH_PP);
  // Enough for ten, so that the refusals below can't come from want of money.
  Ann().Give(offer.payItem, 10 * offer.price);
  // The last number equals the offer's in its lower 32 bits, so cutting it to an int would find
  // the offer and sell it.
  for (const auto& [uid, type, count] : {std::tuple<int64_t, int, int>(offer.PID, EGP_SHOP, 1),
                                         {offer.PID, EPP_SHOP, 0},
                                         {offer.PID, EPP_SHOP, -1},
                                         {4711, EPP_SHOP, 1},
                                         {(int64_t{1} << 32) + offer.PID, EPP_SHOP, 1}})
    EXPECT_EQ(caller.Ask(Req_Shop_Buy{uid, static_cast<uint8_t>(type), count}).byRet, ESHOP_RESULT_INVALID_INFO)
        << uid << " " << type << " " << count;
  EXPECT_EQ(Ann().Have(offer.payItem), 10 * offer.price);
}

TEST_F(ShopTest, GPBringStrength) {
  const int force = MasterTable_Item::GetItemByType(Item::eTypeMain::STAMINA_ITEM, 1)->PID;
  EXPECT_EQ(force, 11) << "the window that charges asks for 11, 12 and 13";
  EXPECT_EQ(caller.Ask(Req_Stamina_Buy{force, 1}).byRet, ESTAMINA_BUY_RESULT_ENOUGH_GP);
  EXPECT_EQ(caller.Ask(Req_Stamina_Buy{EITEM_PID_PP, 1}).byRet, ESTAMINA_BUY_RESULT_NOT_STAMINA_TYPE);
  Ann().Give(EITEM_PID_GP, 2000);
  const auto charged = caller.Ask(Req_Stamina_Buy{force, 1});
  EXPECT_EQ(charged.byRet, ESTAMINA_BUY_RESULT_SUCCESS);
  EXPECT_EQ(charged.tReward.iReward_Cnt, CBDefine::FORCE_CHARGE_AMOUNT_BY_GP);
  EXPECT_EQ(charged.iNormalGP, 2000 - CBDefine::FORCE_ONCE_CHARGE_COST);
  // If a charge were 100, she would have 100, get 799 and hold 899, and the next charge would fill
  // it to 999 exactly. The count in the answer is the new total, not the gain.
  Ann().Give(force, 999 - 2 * CBDefine::FORCE_CHARGE_AMOUNT_BY_GP);
  EXPECT_EQ(caller.Ask(Req_Stamina_Buy{force, 1}).tReward.iReward_Cnt, 999);
  EXPECT_EQ(caller.Ask(Req_Stamina_Buy{force, 1}).byRet, ESTAMINA_BUY_RESULT_FAILED) << "no ship holds more";
}
