/*
 * Sets up a lobby with a known account and reads the purse as the player sees it: at the start,
 * again after the account has changed underneath, and last in the window behind the GP button.
 */
#include <gmock/gmock.h>

#include "ui/LobbyPlayer.h"

TEST(Purse, CountsWhatThePlayerHas) {
  LobbyPlayer player("<objectData guid='GPInfo' path='window/gp-info' type='WinGPInfoPopup'/>",
                     {.lUserNo = 12,
                      .strNickname = "Wren",
                      .iPP = 12'480,
                      .iForce = 12,
                      .lForceRemainTime = 179,
                      .iNormalGP = 300,
                      .iCashGP = 50,
                      .byCountry = 1});
  player.Link("openType='LobbyMain' contentsMoney='Force, BattlePower, FormRing, GP, PP'");
  player.Wait(1);
  const int most =
      UserData_Account::instance() ? UserData_Account::GetStaminaHaveCount(Item::eTypeSub_Stamina::Force) : 0;
  EXPECT_EQ(most, 12);
  EXPECT_EQ(player.Read("Nick"), "Wren");
  EXPECT_EQ(player.Read("PP"), "12,480");
  // GP is one sum of both kinds, 300 normal and 50 cash, so 350.
  EXPECT_EQ(player.Read("GP"), "350");
  EXPECT_THAT(player.Read("Force/Number"), testing::StartsWith("12/"));
  EXPECT_EQ(player.Read("Rings"), "0");

  UserData_Account::SetMoneyPP(1'234'567);
  // The last argument is the count: three rings where there were none.
  UserData_Account::AddNewItem(1084, 7, 3);
  player.Wait(1);
  EXPECT_EQ(player.Read("PP"), "1,234,567");
  EXPECT_EQ(player.Read("Rings"), "3");

  player.Press("GP");
  player.Wait(0.5);
  EXPECT_EQ(player.Read("GPInfo/Paid") + " + " + player.Read("GPInfo/Earned"), "50 + 300");
}
