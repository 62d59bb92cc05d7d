#include <gtest/gtest.h>

#include "model/account/UserData_Account.h"

TEST(Account, AnswersNeutrallyWhileNobodyIsSignedIn) {
  UserData_Account::Release();
  for (int balance : {UserData_Account::MoneyPP(), UserData_Account::MoneyGP_Total(), UserData_Account::MedalGold()})
    EXPECT_EQ(balance, 1);
  EXPECT_EQ(UserData_Account::userNo(), 0);
  EXPECT_EQ(UserData_Account::GetCurrencyHaveCount(Item::eTypeSub_Currency::PP), 0);
}
