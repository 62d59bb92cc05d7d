/*
 * Plays the guided lesson in the market from the shop menu to its last step, with the server's
 * answers handed in by the test. Lesson supplies a navigation table with five steps; the player's
 * last finished lesson is 6, so number 7 comes next. On the way it is checked that buttons outside
 * the current step can't be pressed, which requests go out, and that everything is free again at
 * the end.
 */
#include "app/guide/NavigationSystem.h"
#include "framework/tutorial/EventCheckSystem.h"
#include "framework/windows/UIManager.h"
#include "framework/windows/WindowManager.h"
#include "support/DataPlayer.h"
#include "ui/LobbyPlayer.h"
#include "ui/shop/WinShop.h"
#include "ui/shop/WinShopPurchasePopup.h"

namespace {
constexpr char c_shopLessonWindows[] = R"(
  <objectData guid='ShopMenu' path='window/shop-menu' type='WinMenuShop'/>
  <objectData guid='Shop' path='window/shop' type='WinShop'/>
  <objectData guid='ShopPurchase' path='window/shop-purchase' type='WinShopPurchasePopup'/>
  <objectData guid='Purchase' path='window/purchase' type='WinShopPurchaseResultPopup'/>
  <objectData guid='Law' path='window/cash-law' type='WinOverlayCashLawDesc'/>)";

GamePlayer::Files Lesson() {
  // The table is written as JSON and compiled to the bytes the game loads, then put under the path
  // of the game's own table.
  const auto bytes = DataPlayer::Compile("Navigation_Master_Table.json", R"([
    {"PID": 7, "locationType": "MENU_SHOP", "endTiming": 3, "lstNavigationData": [
      {"naviPID": 7, "step": 1, "pickingObjectPID": 702, "locationType": 19},
      {"naviPID": 7, "step": 2, "pickingObjectPID": 703, "pickingObjectIndex": 0, "locationType": 20},
      {"naviPID": 7, "step": 3, "pickingObjectPID": 704, "locationType": 21},
      {"naviPID": 7, "step": 4, "pickingObjectPID": 705, "locationType": 22},
      {"naviPID": 7, "step": 5, "eDirectType": "FORCE_CLOSE", "locationType": 20}]}])");
  return {{"Table/Navigation_Master_Table.bytes", {bytes.begin(), bytes.end()}}};
}
}  // namespace

// A new player is shown the market, where the first thing is free.
TEST(ShopLesson, IsPlayedToItsEnd) {
  LobbyPlayer player(c_shopLessonWindows, {.lUserNo = 12, .iPP = 3000, .byCountry = 2, .byLastNavigationPID = 6},
                     Lesson());
  // The system that runs lessons has to be there before the menu opens, as opening it is what
  // starts the lesson.
  SceneObject::Create("Events").Add<EventCheckSystem>().Init(std::make_unique<NavigationSystem>());
  WindowManager::OpenWindow<WinMenuShop>();
  player.Wait(2);
  // While the lesson points at the market, the other way out of the menu is closed.
  EXPECT_FALSE(player.CanPress("ToPieces"));
  player.Press("ToMarket");
  player.Wait(3);
  EXPECT_FALSE(player.CanPress("Tabs/GP"));
  EXPECT_EQ(player.server.Asked().find("Shop_List"), std::string::npos) << "nothing lies over the gift";
  EXPECT_EQ(player.Read("Product/Name"), "The cook's welcome");
  player.Press("Product/Buy");
  player.Wait(2);
  EXPECT_FALSE(player.CanPress("ShopPurchase/Close"));
  player.Press("Payment/Buy");
  player.Wait(0.5);
  // Paying in the lesson sends only the end of the lesson, and no ordinary purchase.
  EXPECT_EQ(player.server.Asked(), "Navigation_Complete");

  // What the server's answer brings about.
  UserData_Account::Recv_Rpy_Navigation_Shop_Buy({.byReward_Type = EREWARD_CARD,
                                                  .lReward_UID = 77,
                                                  .iReward_PID = MasterTable_Navigation::c_shopCardPID,
                                                  .iReward_Cnt = 1,
                                                  .iReward_DeltaCnt = 1});
  // The next two calls do by hand what follows a purchase: the payment window closes and the shop
  // is told of the result, upon which it shows what was bought.
  WindowManager::CloseWindow<WinShopPurchasePopup>();
  WindowManager::GetOpenedWindow<WinShop>()->Recv_Rpy_Shop_Buy(-1, 1);
  player.Wait(2);
  EXPECT_EQ(player.Read("Purchase/First"), "The cook's welcome");
  // Called only to clear what has been asked so far, so that the check below sees the requests
  // made after OK.
  player.server.Asked();
  player.Press("Purchase/OK");
  player.Wait(3);
  EXPECT_EQ(player.server.Asked(), "Shop_List") << "now he sees the rest";
  EXPECT_FALSE(EventCheckSystem::IsNavigationPlaying());
  EXPECT_TRUE(UIManager::IsEnableTouch());
  // The gift can be bought only once, so its button stays shut even though the lesson no longer
  // blocks anything.
  EXPECT_FALSE(player.CanPress("Product/Buy")) << "one is enough";
  player.Press("Tabs/GP");
  player.Wait(0.5);
  EXPECT_NE(player.server.Asked().find("Shop_List"), std::string::npos);
}
