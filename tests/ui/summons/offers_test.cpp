#include <gmock/gmock.h>

#include "framework/messages/WinMsgBox.h"
#include "ui/summons/SummonPlayer.h"

using testing::HasSubstr;

TEST(Offers, OfAPackAreThereByKind) {
  SummonPlayer player;
  player.Open();
  EXPECT_THAT(player.server.Asked(), HasSubstr("Gacha_List"));
  EXPECT_FALSE(player.Sees("Groups")) << "nothing is known yet";
  player.Hear({player.Offer(1, 1, ESTANDARD, 30), player.Offer(2, 1, EPRIMIUM, 80), player.Offer(3, 1, EPRIMIUM, 1800),
               player.Offer(4, 1, ESPECIAL, 90), player.Offer(5, 2, ESTANDARD, 40)});
  EXPECT_EQ(player.Menu().helpPID(), 2);
  player.PressCell("GroupList", 0);
  EXPECT_EQ(player.Menu().helpPID(), 3);
  EXPECT_EQ(player.Read("Offer_0/Cost"), "40") << "the newest pack has no bright lantern";
  EXPECT_FALSE(player.Sees("Kind"));

  player.PressCell("PackList", 0);
  std::string prices;
  for (int kind = 0; kind < 4; ++kind) {
    prices += player.Read("Offer_0/Cost") + " ";
    EXPECT_EQ(player.Sees("Offer_1"), prices.ends_with("80 "));
    player.Press("Kind");
    player.Wait(0.2);
  }
  EXPECT_EQ(prices, "30 90 80 30 ");
}

TEST(Offers, SayWhatIsSpecialUntilItIsUsedUp) {
  SummonPlayer player;
  player.Open();
  const auto hear = [&](EGACHA_EVENT_MARK mark, uint8_t used) {
    player.Hear({player.Offer(1, 1, ESTANDARD, 80,
                              {{.byEventType = static_cast<uint8_t>(mark),
                                .iSalesPayValue = 50,
                                .byCurBuyCount = used,
                                .byMaxBuyCount = 1,
                                .lEventRemainTime = 7'200,
                                .strEventTitle = "Fair winds"}})});
  };
  hear(ESALE_EVENT, 0);
  player.PressCell("GroupList", 0);
  EXPECT_EQ(player.Read("Offer_0/Cost"), "50");
  EXPECT_TRUE(player.Sees("Offer_0/Sale"));
  EXPECT_EQ(player.Read("EventName"), "Fair winds");
  player.Wait(1.1);
  EXPECT_THAT(player.Read("EventTime"), HasSubstr("01:59:5"));
  hear(EURFIXED_EVENT, 0);
  EXPECT_TRUE(player.Sees("Offer_0/UR"));
  EXPECT_FALSE(player.Sees("Offer_0/Sale"));
  hear(EURFIXED_EVENT, 1);
  EXPECT_FALSE(player.Sees("Offer_0/UR"));
  hear(ESALE_EVENT, 1);
  EXPECT_EQ(player.Read("Offer_0/Cost"), "80");
  EXPECT_FALSE(player.Sees("Event"));
}

TEST(Offers, AreSpecialOnlyWithTheirOwnLantern) {
  SummonPlayer player;
  player.Open();
  const auto event = [](int64_t seconds, const char* name) {
    return std::vector<TGachaEvent>{{.byEventType = ERATEUP_EVENT, .lEventRemainTime = seconds, .strEventTitle = name}};
  };
  player.Hear({player.Offer(1, 1, ESTANDARD, 30, event(3'600, "Fair winds")), player.Offer(2, 1, EPRIMIUM, 80),
               player.Offer(3, 1, ESPECIAL, 90, event(7'200, "High tide"))});
  player.PressCell("GroupList", 0);
  std::string said;
  for (int kind = 0; kind < 4; ++kind) {
    player.Wait(1.1);
    said +=
        player.Sees("Event") ? player.Read("EventName") + ": " + player.Read("EventTime").substr(0, 15) + ", " : "-, ";
    player.Press("Kind");
  }
  EXPECT_EQ(said, "-, Fair winds: Ends in: 00:59:, High tide: Ends in: 01:59:, -, ");
}

TEST(Offers, LeadBackToTheGroupsAndThenOut) {
  SummonPlayer player;
  player.Open();
  player.Hear({player.Offer(1, 1, ESTANDARD, 30)});
  player.PressCell("GroupList", 0);
  EXPECT_EQ(player.Read("TitleText"), "Summon") << "this one has no picture of its name";
  player.Key(eKey::Back);
  player.Step(2);
  // It still slides when he presses again, and when an event has ended meanwhile.
  player.Key(eKey::Back);
  player.Hear({player.Offer(1, 1, ESTANDARD, 30)});
  EXPECT_TRUE(player.Sees("Groups"));
  EXPECT_FALSE(player.Sees("Packs"));
  player.Key(eKey::Back);
  player.Wait(0.5);
  EXPECT_FALSE(player.IsOpen("WinMenuSummonGacha"));
  player.Open();
  player.Hear({player.Offer(1, 1, ESTANDARD, 30)});
  EXPECT_TRUE(player.Sees("Groups"));
}

TEST(Offers, ThatHeCantPaySayWhatIsMissing) {
  SummonPlayer player;
  player.Open();
  TGachaInfo wick = player.Offer(2, 1, ESTANDARD, 1);
  wick.iPayType = 1080;
  player.Hear({player.Offer(1, 1, ESTANDARD, 1'000), wick});
  player.PressCell("GroupList", 0);
  player.server.Asked();
  for (const auto& [offer, said] : {std::pair("Offer_0", "Wick"), std::pair("Offer_1", "enough GP")}) {
    player.Press(offer);
    player.Wait(0.5);
    EXPECT_THAT(player.Read("Message/Text"), HasSubstr(said));
    player.Press("Message/First");
    player.Wait(0.5);
    EXPECT_FALSE(player.IsOpen("WinSummonGachaPopup"));
    EXPECT_EQ(player.server.Asked(), "Gacha_List") << "a new day may have one on the house";
  }

  // A present makes it possible.
  UserData_Account::AddNewItem(1080, 7, 1);
  player.Press("Offer_0");
  player.Wait(0.5);
  EXPECT_EQ(player.Read("SummonConfirm/Before"), "1");
  EXPECT_EQ(player.Read("SummonConfirm/After"), "0");
  player.Press("SummonConfirm/Light");
  player.Wait(0.5);
  EXPECT_THAT(player.server.Asked(), HasSubstr("Gacha"));
  EXPECT_EQ(player.server.requests.Find<Req_Gacha>()->byPayType, EGACHA_PAY_TYPE_TICKET);
  EXPECT_TRUE(player.IsOpen("WinSummonGachaPopup")) << "until the reply has come";
}

TEST(Offers, LeadToTheMarketWhileItSellsWhatHeLacks) {
  SummonPlayer player;
  player.Open();
  player.Hear({player.Offer(1, 1, ESTANDARD, 1'000)});
  player.PressCell("GroupList", 0);
  for (const bool isSoldOut : {true, false}) {
    UserData_Account::Recv_Rpy_Shop_List({.byShopType = EPP_SHOP,
                                          .lst_shop = {{.lShopUID = 101,
                                                        .byMyCurPurchaseCount = isSoldOut,
                                                        .byMaxPurchaseCount = 1,
                                                        .lst_reward = {{EREWARD_ITEM, EITEM_PID_GP, 10}}}}});
    player.Press("Offer_0");
    player.Wait(0.5);
    EXPECT_THAT(player.Read("Message/Text"), HasSubstr("enough GP"));
    player.Press("Message/First");
    player.WaitUntilFree();
    EXPECT_NE(player.IsOpen("WinShop"), isSoldOut);
  }
  EXPECT_EQ(player.server.requests.Find<Req_Shop_List>()->byShopType, EPP_SHOP) << "where it is";
}

TEST(Offers, ThatCostNothingSaySo) {
  SummonPlayer player;
  player.Open();
  player.Hear({player.Offer(1, 1, ESTANDARD, 0), player.Offer(2, 1, ESTANDARD, 30)});
  player.PressCell("GroupList", 0);
  for (const auto& [offer, isFree] : {std::pair("Offer_0", true), std::pair("Offer_1", false)}) {
    player.Press(offer);
    player.Wait(0.5);
    EXPECT_EQ(player.Sees("SummonConfirm/Free"), isFree);
    EXPECT_EQ(player.Sees("SummonConfirm/Before"), !isFree);
    player.Press("SummonConfirm/Close");
    player.Wait(0.5);
  }
}

TEST(Offers, EndWhileHeThinks) {
  SummonPlayer player;
  player.Open();
  player.Hear({player.Offer(1, 1, ESTANDARD, 30, {{.byEventType = ERATEUP_EVENT, .lEventRemainTime = 3}})});
  player.PressCell("GroupList", 0);
  player.Press("Offer_0");
  player.server.header.lServerTime += 10;  // in its next reply
  player.Wait(4);
  player.server.Asked();
  player.Press("SummonConfirm/Light");
  player.Wait(0.5);
  EXPECT_THAT(player.Read("Message/Text"), HasSubstr("over"));
  player.Press("Message/First");
  player.Wait(0.5);
  EXPECT_FALSE(player.IsOpen("WinSummonGachaPopup"));
  EXPECT_EQ(player.server.requests.Find<Req_Gacha>(), nullptr);
}
