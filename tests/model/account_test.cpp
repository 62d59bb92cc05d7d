#include <gmock/gmock.h>

#include "framework/base/TimeEventManager.h"
#include "model/account/UserData_Account.h"
#include "model/account/UserData_AutoRefill.h"
#include "platform/core/Application.h"

TEST(Account, AnswersNeutrallyWhileNobodyIsSignedIn) {
  UserData_Account::Release();
  for (int balance : {UserData_Account::MoneyPP(), UserData_Account::MoneyGP_Total(), UserData_Account::MedalGold()})
    EXPECT_EQ(balance, 1);
  EXPECT_EQ(UserData_Account::userNo(), 0);
  EXPECT_EQ(UserData_Account::GetCurrencyHaveCount(Item::eTypeSub_Currency::PP), 0);
}

TEST(Strength, ComesBackAPointAtATime) {
  Clock::Replace([] { return Clock::c_unixEpoch; });
  Application app;
  SceneObject::Create("clock").Add<TimeEventManager>();
  TimeEventManager::SetServerTime(1'514'808'000, false);
  const auto wait = [&](int seconds) {
    for (int i = 0; i < 2 * seconds; ++i) app.Step(0.5);
  };
  UserData_AutoRefillForce force;
  std::vector<int> told;
  force.AddEventListener({[&](int count, int) { told.push_back(count); }}, {[](TimeEventData&) {}});
  force.Set(28, 30, 60);
  EXPECT_FALSE(force.Del(29));
  EXPECT_EQ(force.GetRefillMaxDateTime(), DateTime(Clock::LocalNow()) + TimeSpan::FromSeconds(60 + 180));
  wait(62);
  EXPECT_EQ(force.currCount(), 29);
  wait(182);
  EXPECT_EQ(force.currCount(), 30);
  wait(400);
  EXPECT_THAT(told, testing::ElementsAre(0, 28, 29, 30)) << "a full one gains no more";
  EXPECT_TRUE(force.Del(1));
  EXPECT_EQ(force.refillTime(), 180);
  Clock::Replace({});
}
