/*
 * Walks through the shop windows as a buyer: tabs, limits, countdowns, amounts and money that
 * falls short. Breeze makes an offer, and Sell puts a list of them straight into the account as
 * the server's answer, which the open window then shows. In the other direction LastAskedFor tells
 * which list a window has wanted, and the requests tell what was to be bought. A list has to be
 * handed over with Sell before its goods can be read or pressed, as opening a window only asks for
 * it.
 */
#include "app/open/ItemWindows.h"
#include "framework/windows/WindowManager.h"
#include "net/records/Shop.h"
#include "platform/draw/Text.h"
#include "platform/ui/InputField.h"
#include "platform/ui/Toggle.h"
#include "ui/LobbyPlayer.h"
#include "ui/shop/WinPastLifePieceShop.h"
#include "ui/shop/WinShop.h"
#include "ui/shop/WinShopPurchasePopup.h"

namespace {
constexpr char c_marketWindows[] = R"(
  <objectData guid='Shop' path='window/shop' type='WinShop'/>
  <objectData guid='PieceShop' path='window/piece-shop' type='WinPastLifePieceShop'/>
  <objectData guid='ShopPurchase' path='window/shop-purchase' type='WinShopPurchasePopup'/>
  <objectData guid='ShopProduct' path='window/shop-product' type='WinShopItemInfoPopup'/>
  <objectData guid='Purchase' path='window/purchase' type='WinShopPurchaseResultPopup'/>
  <objectData guid='Law' path='window/cash-law' type='WinOverlayCashLawDesc'/>)";

class Market : public testing::Test {
 protected:
  static TShop Breeze(TShop offer = {}) {
    // UID 7 and payment in PP are filled in where the caller has left zero. Names and reward are
    // set in any case, so one purchase brings three of item 1010.
    if (!offer.lShopUID) offer.lShopUID = 7;
    if (!offer.iPayType) offer.iPayType = EITEM_PID_PP;
    offer.strProductName = offer.strProductDesc = "ITEM_1010";
    offer.lst_reward = {{.byRewardType = EREWARD_ITEM, .iRewardPID = 1010, .iRewardCnt = 3}};
    return offer;
  }
  // The server's answer.
  void Sell(ESHOP_TYPE shop, std::vector<TShop> offers) {
    UserData_Account::Recv_Rpy_Shop_List({.byShopType = static_cast<uint8_t>(shop), .lst_shop = std::move(offers)});
    player.Wait(0.5);
  }
  void OpenShop() {
    player.server.header.lServerTime = 1'514'808'000;
    WindowManager::OpenWindow<WinShop>();
    player.Wait(1);
  }
  int LastAskedFor() {
    player.Wait(0.2);
    // Find may still give a request from long ago, so its type counts only if a Shop_List has been
    // asked for since the last look. Otherwise the result is 0.
    const auto* asked = player.server.requests.Find<Req_Shop_List>();
    return player.server.Asked().find("Shop_List") != std::string::npos && asked ? asked->byShopType : 0;
  }

  LobbyPlayer player{c_marketWindows};
};
}  // namespace

TEST_F(Market, AsksForTheShopWhoseTabGoesOn) {
  OpenShop();
  EXPECT_EQ(LastAskedFor(), EGP_SHOP);
  EXPECT_FALSE(player.Sees("Contents"));
  // An empty list is an answer too: it brings the notice, while no answer yet leaves the contents
  // hidden.
  Sell(EGP_SHOP, {});
  EXPECT_TRUE(player.SeesText("Nothing is sold here"));
  const std::pair<const char*, int> tabs[] = {
      {"Tabs/PP", EPP_SHOP}, {"Tabs/Gold", EGOLD_SHOP}, {"Tabs/Silver", ESILVER_SHOP}, {"Tabs/Special", ESPECIAL_SHOP}};
  for (const auto& [tab, shop] : tabs) {
    player.Press(tab);
    EXPECT_EQ(LastAskedFor(), shop);
    EXPECT_TRUE(player.Sees("Contents")) << "the old one is seen until the new one has come";
    Sell(static_cast<ESHOP_TYPE>(shop), {Breeze()});
    EXPECT_FALSE(player.SeesText("Nothing is sold here"));
    // Of these four shops the special one is shown without the purse.
    EXPECT_EQ(player.Sees("Purse"), shop != ESPECIAL_SHOP);
  }
  UserData_Account::SetMedalSilver(41);
  player.Press("Tabs/Silver");
  Sell(ESILVER_SHOP, {});
  EXPECT_EQ(player.Read("Owned/Value"), "41");
  // No new list comes here, so the number has to follow the account by itself.
  UserData_Account::SetMedalSilver(12);
  EXPECT_EQ(player.Read("Owned/Value"), "12");
}

TEST_F(Market, TellsHowOftenAndHowLong) {
  OpenShop();
  constexpr int64_t c_hour = 3600;
  const TShop daily = Breeze({.lShopCloseRemainTime = 5 * c_hour,
                              .iPrice = 500,
                              .byUpdateCycle = EDAY,
                              .byMyCurPurchaseCount = 2,
                              .byMaxPurchaseCount = 5});
  Sell(EGP_SHOP, {daily});
  EXPECT_EQ(player.Read("Product/Cycle"), "Today");
  EXPECT_EQ(player.Read("Bought"), "2/5");
  EXPECT_EQ(player.Read("Sale/Time"), "5h 0m");
  EXPECT_FALSE(player.Sees("Ours"));
  EXPECT_FALSE(player.Sees("Tip"));

  // It goes on where it was when something has been bought.
  player.Wait(c_hour);
  // The reply names the total bought so far, and the result is what is new: 4 less the 2 from
  // before makes 2, paid with 2 × 500 = 1000 PP.
  const int count =
      UserData_Account::Recv_Rpy_Shop_Buy({.lShopUID = 7,
                                           .byShopType = EGP_SHOP,
                                           .byCurPurchaseCount = 4,
                                           .lst_source = {{.iReward_PID = EITEM_PID_PP, .iReward_DeltaCnt = -1000}}});
  WindowManager::GetOpenedWindow<WinShop>()->Recv_Rpy_Shop_Buy(7, count);
  player.Wait(1);
  EXPECT_TRUE(player.SeesText("Bought"));
  EXPECT_EQ(player.Read("Purchase/First"), "Pocket Breeze × 2");
  player.Press("Purchase/Close");
  player.Wait(0.5);
  EXPECT_EQ(player.Read("Bought"), "4/5");
  // An hour and a few moments have passed since the list came, so a little less than four of the
  // five hours are left.
  EXPECT_EQ(player.Read("Sale/Time"), "3h 59m");
  // This goes past the end without a new list, so the window has to end the sale on its own.
  player.Wait(4 * c_hour);
  EXPECT_FALSE(player.Sees("Sale"));
  EXPECT_FALSE(player.CanPress("Product/Buy")) << "it has ended";

  Sell(EGP_SHOP,
       {Breeze({.lShopCloseRemainTime = 32 * 24 * c_hour, .byUpdateCycle = EMONTH, .byMark = ENONE_RECOMMEND})});
  EXPECT_FALSE(player.Sees("Sale")) << "nobody counts that far";
  EXPECT_TRUE(player.CanPress("Product/Buy"));
  EXPECT_TRUE(player.Sees("Tip"));
  // This limit is shared: 100 of 100 are gone, so he can't buy although he has bought none
  // himself.
  Sell(EGP_SHOP, {Breeze({.iCountryLimitCount = 100, .iCountryBuyCurCount = 100})});
  EXPECT_EQ(player.Read("BoughtByAll"), "100/100");
  EXPECT_FALSE(player.CanPress("Product/Buy"));
}

// The tabs share their cells, and a countdown may move in the very frame in which the other tab opens.
TEST_F(Market, CountsNothingDownForWhatIsSoldOnce) {
  OpenShop();
  // The single step at the end moves each round one frame further against the countdown, so that
  // different frames meet the change of goods.
  for (int frame = 0; frame < 60; ++frame) {
    Sell(EGP_SHOP, {Breeze({.lShopCloseRemainTime = 18'000, .byUpdateCycle = EDAY, .byMaxPurchaseCount = 5})});
    EXPECT_TRUE(player.Sees("Sale"));
    // Another product without a closing time, shown where the countdown has just been running.
    Sell(EGP_SHOP, {Breeze({.lShopUID = 8, .byMaxPurchaseCount = 1})});
    ASSERT_FALSE(player.Sees("Sale"));
    EXPECT_EQ(player.Read("Product/Cycle"), "");
    player.Step();
  }
}

TEST_F(Market, LetsNobodyTakeMoreThanHeCanPayOrMay) {
  // What is taken is the typed number, held between 1 and the lowest of three limits: 99, what the
  // money pays for, and most less bought. A most of 0 sets no limit.
  struct Case {
    const char* typed;
    int price, most, bought, money;
    const char* taken;
  };
  // For example, 12,480 / 1000 leaves 12, and 5 - 3 leaves 2. With 2,000,000,000 in hand at
  // 50,000,000 each it is 40, while the 99 typed would cost more than 32 bits can hold. The twenty
  // nines don't fit into 64 bits and still have to end as 99. A price of 0 mustn't be divided by,
  // and limits nothing.
  const Case cases[] = {
      {"5", 100, 0, 0, 12'480, "5"},
      {"0", 100, 0, 0, 12'480, "1"},
      {"1000000", 1, 0, 0, 12'480, "99"},
      {"99999999999999999999", 100, 0, 0, 12'480, "99"},
      {"50", 1000, 0, 0, 12'480, "12"},
      {"9", 100, 5, 3, 12'480, "2"},
      {"", 100, 0, 0, 12'480, "1"},
      {"99", 50'000'000, 0, 0, 2'000'000'000, "40"},
      {"7", 0, 0, 0, 0, "7"},
  };
  for (const Case& each : cases) {
    SCOPED_TRACE(Format("{0} for {1} each", each.typed, each.price));
    UserData_Account::SetMoneyPP(each.money);
    Sell(EPP_SHOP, {Breeze({.iPrice = each.price,
                            .byMyCurPurchaseCount = static_cast<uint8_t>(each.bought),
                            .byMaxPurchaseCount = static_cast<uint8_t>(each.most)})});
    WindowManager::OpenWindow<WinShopPurchasePopup>(
        std::make_shared<WinShopPurchasePopupOpenParam>(*UserData_Account::Shop()->GetProductData(EPP_SHOP, 7)));
    player.Wait(1);
    // Lifts the field's own limit, so that the long numbers arrive whole.
    player.Get<InputField>("Count").SetCharacterLimit(0);
    player.Type("Count", each.typed);
    // Read before Submit puts the permitted number into the field. The sum has to be that of the
    // permitted count already.
    const std::string shownWhileTyping = player.Read("After");
    player.Key(eKey::Submit);
    player.Wait(0.2);
    EXPECT_EQ(player.Get<InputField>("Count").GetText(), each.taken);
    const int count = std::stoi(each.taken);
    // Three pieces come with each purchase, so a count of 5 reads 15.
    EXPECT_EQ(player.Read("Then"), CommonUtil::MakeNumberWithComma(3 * count));
    EXPECT_EQ(player.Read("After"), CommonUtil::MakeNumberWithComma(each.money - int64_t{each.price} * count));
    EXPECT_EQ(player.Read("Payment/Cost") == "Free", each.price == 0);
    EXPECT_EQ(player.Read("After"), shownWhileTyping) << "who presses Buy at once pays this";
    player.Press("Payment/Buy");
    player.Wait(0.2);
    const auto* asked = player.server.requests.Find<Req_Shop_Buy>();
    ASSERT_TRUE(asked);
    EXPECT_EQ(asked->iPurchaseCount, count);
    // Only the request matters here. The window is closed so that the next case opens one with its
    // own price and limits.
    WindowManager::CloseTopMostWindow();
    player.Wait(0.5);
  }
}

TEST_F(Market, SaysWhatIsMissing) {
  OpenShop();
  UserData_Account::SetMoneyPP(300);
  Sell(EGP_SHOP, {Breeze({.iPrice = 500})});
  player.Press("Product/Buy");
  player.Wait(1);
  EXPECT_EQ(player.Read("Purchase/Title"), "Not enough: PP");
  EXPECT_EQ(player.Read("Needed/Value") + " " + player.Read("Purchase/Owned/Value"), "500 300");
  player.Press("Purchase/Close");
  player.Wait(0.5);

  // What is inside can be seen all the same.
  player.Press("Product/Info");
  player.Wait(1);
  EXPECT_EQ(player.Read("ShopProduct/Title"), "Pocket Breeze");
  EXPECT_FALSE(player.Sees("CashLaw"));
  WindowManager::CloseTopMostWindow();
  player.Wait(0.5);
  // Enough for exactly three at 500 each.
  UserData_Account::SetMoneyPP(1500);
  player.Press("Product/Buy");
  player.Wait(1);
  EXPECT_TRUE(player.Sees("CashLaw"));
  // The count goes from 1 to 2, to 3, stays at 3 and comes back to 2, which costs 1,000. If the
  // third press had counted, 3 would be left and the price would read 1,500.
  for (const char* button : {"Payment/More", "Payment/More", "Payment/More", "Payment/Less"}) player.Press(button);
  EXPECT_EQ(player.Read("Payment/Cost"), "Price: PP × 1,000") << "three is all he can pay";
  // The window was opened with enough money, so the press itself has to look at the purse again.
  UserData_Account::SetMoneyPP(0);  // somebody else has been faster
  player.Press("Payment/Buy");
  player.Wait(1);
  EXPECT_FALSE(player.Sees("ShopPurchase"));
  EXPECT_EQ(player.Read("Purchase/Title"), "Not enough: PP");
}

// Letters and missions open above the page.
TEST_F(Market, KnowsWhatHeCanPayAsSoonAsHeComesBack) {
  // Opens the product's window above the shop and closes it again, so that the shop comes back to
  // the front.
  const auto lookAway = [&] {
    player.Press("Product/Info");
    player.Wait(1);
    WindowManager::CloseTopMostWindow();
    player.Wait(0.5);
  };
  const auto price = [&] { return player.Get<Text>("Price/Value").GetColor(); };
  OpenShop();
  UserData_Account::SetMoneyPP(300);
  Sell(EGP_SHOP, {Breeze({.iPrice = 500})});
  const Color tooMuch = price();
  // Coming back alone must leave the colour as it is, or the change further down would say nothing
  // about the money.
  lookAway();
  EXPECT_EQ(price(), tooMuch);
  // Exactly the price is enough.
  UserData_Account::SetMoneyPP(500);
  lookAway();
  EXPECT_NE(price(), tooMuch);

  WindowManager::OpenWindow<WinPastLifePieceShop>();
  player.Wait(1);
  Sell(EPREVLIFE_PIECE_SHOP, {Breeze({.iPayType = EITEM_PID_PREVIOUS_LIFE_PIECE, .iPrice = 10})});
  EXPECT_EQ(player.Read("PieceShop/Owned/Value"), "0");
  UserData_Account::SetItemCount(EITEM_PID_PREVIOUS_LIFE_PIECE, 5, 61, 0);
  lookAway();
  EXPECT_EQ(player.Read("PieceShop/Owned/Value"), "61");
}

TEST_F(Market, OpensAtTheShopThatHeIsSentTo) {
  WindowManager::OpenWindow<WinShop>(std::make_shared<WinShopOpenParam>(EPP_SHOP));
  player.Wait(1);
  EXPECT_EQ(LastAskedFor(), EPP_SHOP);
  // Asking for the right list isn't enough, the tab has to be on as well.
  EXPECT_TRUE(player.Find("Tabs/PP").Get<Toggle>()->IsOn());
}

TEST_F(Market, TakesPiecesInAShopOfTheirOwn) {
  WindowManager::OpenWindow<WinPastLifePieceShop>();
  player.Wait(1);
  EXPECT_EQ(LastAskedFor(), EPREVLIFE_PIECE_SHOP);
  UserData_Account::SetItemCount(EITEM_PID_PREVIOUS_LIFE_PIECE, 5, 61, 0);
  Sell(EPREVLIFE_PIECE_SHOP, {Breeze({.iPayType = EITEM_PID_PREVIOUS_LIFE_PIECE, .iPrice = 10})});
  EXPECT_EQ(player.Read("Owned/Value"), "61");
  // Pressing the kind that is already shown must not ask for its list a second time.
  player.Press("Kind");
  EXPECT_EQ(LastAskedFor(), 0) << "he is there";
}

// The lanterns want to know whether the PP shop has what he lacks.
TEST_F(Market, KeepsItsGoodsWhenOthersAskForThoseOfAnotherShop) {
  UserData_Account::SetMoneyPP(1000);
  // The list of the PP shop arrives while another shop is open. The window has to keep its own
  // goods: it shows 500 and not 700, and the request names its own shop and UID 7, not 9.
  const auto comeBackAndBuy = [&](ESHOP_TYPE shop) {
    Sell(shop, {Breeze({.iPrice = 500})});
    Sell(EPP_SHOP, {Breeze({.lShopUID = 9, .iPrice = 700})});
    EXPECT_EQ(player.Read("Price/Value"), "500");
    player.Press("Product/Buy");
    player.Wait(1);
    player.Press("Payment/Buy");
    player.Wait(0.2);
    const auto* asked = player.server.requests.Find<Req_Shop_Buy>();
    ASSERT_TRUE(asked);
    EXPECT_EQ(asked->byShopType, shop);
    EXPECT_EQ(asked->lShopUID, 7);
    WindowManager::CloseAllWindows();
    player.Wait(0.5);
  };
  OpenShop();
  comeBackAndBuy(EGP_SHOP);
  // The piece shop is a window of its own, so it has to pass the same check separately.
  WindowManager::OpenWindow<WinPastLifePieceShop>();
  player.Wait(1);
  comeBackAndBuy(EPREVLIFE_PIECE_SHOP);
}
