/*
 * Buys a deck and then stamina while the first answer to each purchase is dropped, and checks that
 * the price is taken once. A hook on the client picks the answer to drop by its message id, and
 * the loop goes on tapping until nothing is pending.
 */
#include <gtest/gtest.h>

#include "client/KnownPlayer.h"
#include "framework/messages/NetIndicatorScreen.h"
#include "framework/windows/NamedWindows.h"
#include "model/account/UserData_Account.h"
#include "net/links/NetGS.h"
#include "net/protocol/GameProtocol.h"
#include "ui/common/WinChargePopup.h"

// The first answer is lost. Meanwhile he taps where the button was, and wants to leave.
TEST(WhoPays, PaysOnce) {
  KnownPlayer ann([](Member& member) { member.GiveBoughtGP(1000); });
  GamePlayer& game = ann.Game();
  constexpr auto c_force = Item::eTypeSub_Stamina::Force;
  struct Offer {
    std::function<void()> open;
    const char *window, *button;
    int answer, price;
  };
  const Offer offers[] = {
      {[] { NamedWindows::Open("WinBuyDeck"); }, "BuyDeck", "BuyDeck/Buy", GameS2C::Common::P_Rpy_Deck_Buy,
       DeckDefine::DECK_PRICE_GP},
      {[&] {
         WinChargePopup::Open(c_force);
         ann.Press("Charge/BuyNow");
       },
       "Charge", "Message/First", GameS2C::Common::P_Rpy_Stamina_Buy, StaminaKind::Of(c_force).price}};
  for (const Offer& offer : offers) {
    SCOPED_TRACE(offer.window);
    offer.open();
    game.Wait(1);
    bool isLost = false;
    NetGS::instance()->netbase->Client().faultFor = [&](uint16_t id) {
      // The exchange returns the old value, so the first answer with this id is dropped and later
      // ones pass. Other ids never reach it and leave isLost false.
      return id == offer.answer && !std::exchange(isLost, true) ? eMailFault::Drop : eMailFault::None;
    };
    const int before = UserData_Account::MoneyGP_Total();
    const Vec2 at = game.PointOn(offer.button);
    Input& input = game.app.GetInput();
    // Nothing is pending before the first tap either, so isLost must be true as well.
    const auto isOver = [&] { return isLost && !NetGS::instance()->netbase->PendingCount(); };
    for (int frames = 0; frames < 2000 && !isOver(); ++frames) {
      // Both fingers are down before either is lifted, which puts two taps into one frame.
      for (const int finger : {0, 1}) input.Press(finger, at);
      for (const int finger : {0, 1}) input.Release(finger, at);
      game.Step();
      if (NetIndicatorScreen::IsVisible()) {
        game.Key(eKey::Back);
        EXPECT_TRUE(game.Sees(offer.window) || UserData_Account::MoneyGP_Total() != before);
      } else if (isLost && game.Sees("Message")) {
        game.Press("Message/First");
      }
    }
    EXPECT_TRUE(isOver());
    game.Wait(3);
    EXPECT_EQ(UserData_Account::MoneyGP_Total(), before - offer.price);
    EXPECT_FALSE(NetIndicatorScreen::IsVisible());
    // The hook refers to isLost and offer, which end with this round.
    NetGS::instance()->netbase->Client().faultFor = {};
  }
}
