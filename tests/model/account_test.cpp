/*
 * Hands server replies to UserData_Account and reads back what it makes of them: money, levels,
 * items, cards and news for listeners. Other tests cover what the device keeps in preferences and
 * files for each player, and how strength refills with time. The account is reached through static
 * calls, so its state is shared: SignedIn signs the player in anew for each test, and tests that
 * need nobody there call Release first. Replies carry new totals, not only changes, and many
 * checks depend on telling the two apart.
 */
#include <gmock/gmock.h>

#include <fstream>

#include "framework/base/TimeEventManager.h"
#include "framework/messages/LogOutMsgScreen.h"
#include "model/account/AccountContext.h"
#include "model/account/ModelContext.h"
#include "model/account/UserData_AutoRefill.h"
#include "model/content/UserData_Attendance.h"
#include "model/growth/UserData_EnhanceSettings.h"
#include "net/protocol/GameProtocol.h"
#include "net/records/Common.h"
#include "net/records/Event.h"
#include "net/records/Login.h"
#include "net/records/Shop.h"
#include "platform/assets/Preferences.h"
#include "platform/core/Application.h"
#include "support/AccountPlayer.h"

TEST(Account, AnswersNeutrallyWhileNobodyIsSignedIn) {
  UserData_Account::Release();
  // Without an account the balances answer 1, whereas the count of a currency is 0.
  for (int balance : {UserData_Account::MoneyPP(), UserData_Account::MoneyGP_Total(), UserData_Account::MedalGold()})
    EXPECT_EQ(balance, 1);
  EXPECT_EQ(UserData_Account::userNo(), 0);
  EXPECT_EQ(UserData_Account::GetCurrencyHaveCount(Item::eTypeSub_Currency::PP), 0);
}

TEST(PlayerPrefs, KnowWhatHoldsUntilSomethingIsSaved) {
  UserData_Account::Release();
  const Preferences kept;
  EXPECT_EQ(PlayerPrefManager::LoadBattleSpeed(), 3);
  PlayerPrefManager::SaveBattleSpeed(1.5f);
  // Such keys consist of the account's name, an underscore and the setting. With nobody signed in
  // the name is missing and only "_BattleSpeed" is left; a guest's key begins with "guest_".
  EXPECT_TRUE(PlayerPrefManager::IsExistKey("_BattleSpeed")) << "nobody's own";

  // The second argument isn't the value to fall back on: while nothing is saved, false gives true.
  // Once something is saved, that is what comes back.
  EXPECT_TRUE(PlayerPrefManager::LoadBool("flag", false)) << "the opposite";
  PlayerPrefManager::SaveBool("flag", false);
  EXPECT_FALSE(PlayerPrefManager::LoadBool("flag", false));

  // This is above 2,147,483,647, so it would be spoilt if it passed through a signed 32-bit number
  // on the way.
  PlayerPrefManager::SaveUint32("count", 4'000'000'000);
  EXPECT_EQ(PlayerPrefManager::LoadUInt32("count"), 4'000'000'000);
  // Text that isn't wholly a number counts as 0; the 4 at its start isn't taken.
  Preferences::Current().SetString("count", "4 or 5");
  EXPECT_EQ(PlayerPrefManager::LoadUInt32("count"), 0U);

  PlayerPrefManager::SaveLastLoginData("guest", 2);
  EXPECT_EQ(PlayerPrefManager::LoadLastLoginData(), "guest");
  PlayerPrefManager::ClearLastLoginData();
  EXPECT_EQ(PlayerPrefManager::LoadLastLoginData(), "");
  EXPECT_EQ(PlayerPrefManager::LoadBattleSpeed(), 1.5f);
}

TEST(Strength, ComesBackAPointAtATime) {
  // The clock stands still, so LocalNow gives the same time on both sides of the comparison below.
  // For the refill, time passes by app.Step.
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
  // He has 28 of 30, gets the next point in 60 seconds and each one after that in 180. After 20
  // seconds 40 remain for the first, and with 180 for the second he is full in 220.
  force.Set(28, 30, 60);
  // He can't spend more than he has. Nothing is taken then, and nobody is told.
  EXPECT_FALSE(force.Del(29));
  wait(20);
  EXPECT_EQ(force.GetRefillMaxDateTime(), DateTime(Clock::LocalNow()) + TimeSpan::FromSeconds(40 + 180));
  // The waits are two seconds longer than needed, so a point doesn't hang on the very step in
  // which it falls due. 62 seconds have passed after this one, and 244 after the next, where 60
  // and 240 are enough.
  wait(42);
  EXPECT_EQ(force.currCount(), 29);
  wait(182);
  EXPECT_EQ(force.currCount(), 30);
  wait(400);
  // The 0 was told on joining, before Set was called.
  EXPECT_THAT(told, testing::ElementsAre(0, 28, 29, 30)) << "a full one gains no more";
  EXPECT_TRUE(force.Del(1));
  // Dropping below the maximum starts a full wait again.
  EXPECT_EQ(force.refillTime(), 180);
  // The replaced clock is shared by all tests, so it has to be given back.
  Clock::Replace({});
}

namespace {
// One who has signed in and whose tables are there.
class SignedIn : public testing::Test {
 protected:
  // The members below are built before this body runs, so the tables are there when the reply
  // comes. 150 experience is ship level 2, which spans 100 to 199 and allows 25 strength.
  SignedIn() {
    UserData_Account::Recv_Rpy_GS_Login({.lUserNo = 12,
                                         .strNickname = "Wren",
                                         .lUserExp = 150,
                                         .iPP = 500,
                                         .iForce = 20,
                                         .iNormalGP = 30,
                                         .iCashGP = 50,
                                         .byLastNavigationPID = 0});
  }

  AccountPlayer player{
      {{"User_Level_Table.csv", "PID,expBegin,expNext,Force,BP,WP\n1,0,100,20,5,5\n2,100,100,25,5,5\n3,200,100,30,6,5"},
       {"Card_Level_Table.csv", "PID,expBegin,expNext\n1,0,100\n40,100,100"},
       {"Card_Table.csv", "PID,cardName,initLevelMax\n1,One,40\n2,Two,40"},
       {"Item_Table.csv",
        "PID,typeMain,typeSub\n1,CURRENCY_ITEM,1\n2,CURRENCY_ITEM,2\n7,COMPOSITE_ITEM,0\n8,STAMINA_ITEM,1\n9,EXP_ITEM,"
        "1\n10,EXP_ITEM,3"},
       {"ArenaPoint_Table.csv", "PID,expBegin,expNext\n1,0,50\n2,50,50"}}};
  AccountContext context;
};

// The server's badge of a new day.
struct Attendance : BadgeBoard {
  bool GetAlarm(int alarmID) const override { return alarmID == EALARM_ATTENDANCE; }
};
}  // namespace

TEST_F(SignedIn, ThePlayerIsKnownToTheLinksAndTheTables) {
  EXPECT_EQ(PlayerContext::Current().GetNick(), "Wren");
  EXPECT_EQ(MasterDataContext::Current().GetBarqueLevel(), 2);
  EXPECT_EQ(UserData_Account::ForceCount(), 20);

  // A lost connection brings the same reply again: whoever looks at the ship's level goes on hearing of it.
  int told = 0;
  UserData_Account::AddEventListener_ChangeBarqueExp({[&] { ++told; }});
  // 210 experience is past the 200 at which level 3 begins. The listener was added before this
  // second login and must survive it.
  UserData_Account::Recv_Rpy_GS_Login({.lUserNo = 12, .lUserExp = 210});
  EXPECT_EQ(told, 1);
  EXPECT_EQ(UserData_Account::barqueLevel(), 3);

  UserData_Account::DoLogOut();
  EXPECT_EQ(UserData_Account::userNo(), 0);
  // After a logout the balance is 0, not the 1 that stands for no account at all.
  EXPECT_EQ(UserData_Account::MoneyPP(), 0);
  EXPECT_EQ(UserData_Account::GetCardGroup(1), nullptr);
}

TEST_F(SignedIn, TellsWhatHasChangedSinceThePlayerWasHere) {
  // Only the grades of the best can be lost again.
  for (const uint8_t grade : {12, 13}) {
    // He was at 14 before: a fall to 12 isn't reported, one to 13 is. Asking uses up the news, so
    // the second question gets false, while the grade he had before stays known.
    UserData_Account::Recv_Rpy_GS_Login({.byWarGrade = grade, .byBefore_WarGrade = 14, .byCur_WarGrade = grade});
    EXPECT_EQ(UserData_Account::IsChangedWarRank(), grade == 13);
    EXPECT_FALSE(UserData_Account::IsChangedWarRank()) << "he knows it now";
  }
  EXPECT_EQ(UserData_Account::BeforeWarRank(), 14);

  EXPECT_FALSE(UserData_Account::IsExsitAccountTakeOverInfo());
  // The valid date has to come first: an empty or unreadable end after it doesn't take the
  // information away.
  for (const char* end : {"2999-01-01 00:00:00", "", "soon"}) {
    UserData_Account::Recv_Rpy_GS_Login({.strAccountTakeoverEndTime = end});
    EXPECT_TRUE(UserData_Account::IsExsitAccountTakeOverInfo()) << end;
  }
}

TEST_F(SignedIn, WebPagesCanCheckWhoComes) {
  EXPECT_EQ(UserData_Account::GetUserNoMD5_String(), "") << "nothing was agreed upon";
  // Settings take effect by being declared; nobody is handed the object. The same call gave an
  // empty string a line before.
  struct : ModelSettings {
    std::string GetUserNoSalt() const override { return "0123456789abcdef"; }
  } settings;
  EXPECT_EQ(UserData_Account::GetUserNoMD5_String(), "80a80bdd21189154fc9da7d27b2233db");
}

TEST_F(SignedIn, EarnedMoneyIsSpentFirst) {
  // The reply names the change and the new total, but not how it splits into earned and bought. 30
  // and 50 less 40 leave 0 and 40, which fits a total of 40. With a total of 45 the sum doesn't
  // fit, so all 45 count as earned. If the total is what he already has, as in the last case, the
  // change has been booked before and nothing moves.
  const struct {
    int normal, paid, change, total, normalAfter, paidAfter;
  } cases[] = {{30, 50, -40, 40, 0, 40}, {30, 50, -40, 45, 45, 0}, {30, 40, -50, 20, 0, 20}, {70, 30, 20, 120, 90, 30},
               {30, 50, 0, 80, 30, 50},  {30, 50, 0, 81, 81, 0},   {30, 50, -40, 80, 30, 50}};
  for (const auto& [normal, paid, change, total, normalAfter, paidAfter] : cases) {
    // This reply sets both amounts directly and so gives each case its start.
    UserData_Account::Recv_Rpy_Stamina_Buy({.iNormalGP = normal, .iCashGP = paid});
    std::vector<int> told;
    const UserData_Account::MoneyChangeNotifyEvent::Listener listener([&](int gp) { told.push_back(gp); });
    UserData_Account::AddEventListener_GP(listener);
    UserData_Account::Recv_Rpy_Navigation_Shop_Buy(
        {.iReward_PID = 2, .iReward_Cnt = total, .iReward_DeltaCnt = change});
    // The listener writes to a vector that ends with this round of the loop, so it must be removed
    // before the next. The named listener is what makes that possible.
    UserData_Account::RemoveEventListener_GP(listener);
    EXPECT_EQ(UserData_Account::MoneyGP(), normalAfter) << normal << " " << change;
    EXPECT_EQ(UserData_Account::MoneyGP_Plus(), paidAfter) << normal << " " << change;
    EXPECT_EQ(told.back(), total);
  }
}

TEST_F(SignedIn, RewardsGoWhereTheyBelong) {
  // The count is the new total and the change is a mere 1. Whoever added instead of replacing
  // would get 501 PP rather than 700.
  const auto receive = [](int pid, int count) {
    UserData_Account::Recv_Rpy_Navigation_Shop_Buy({.iReward_PID = pid, .iReward_Cnt = count, .iReward_DeltaCnt = 1});
  };
  receive(1, 700);
  receive(7, 3);
  receive(8, 45);
  receive(9, 240);
  receive(10, 60);
  // No table row has this PID, so it leaves no trace: in the end item 7 is the only thing he
  // holds. Experience went to levels instead, 240 to ship level 3 and 60 points to battle level 2.
  receive(99, 5);
  EXPECT_EQ(UserData_Account::MoneyPP(), 700);
  EXPECT_EQ(UserData_Account::GetHaveItemCount(7), 3);
  EXPECT_EQ(UserData_Account::ForceCount(), 45) << "more than the ship's level allows is kept";
  EXPECT_EQ(UserData_Account::barqueLevel(), 3);
  EXPECT_EQ(UserData_Account::battleLevel(), 2);
  EXPECT_EQ(UserData_Account::GetHaveItemsAll().size(), 1u);
}

TEST_F(SignedIn, OfADrawOnlyTheFirstOfEachCardIsNew) {
  // The server marks both copies as new, so the game itself must notice that the second one isn't.
  const TReward drawn{.byReward_Type = EREWARD_CARD, .iReward_PID = 1, .iReward_DeltaCnt = 1, .byNewOnCardBook = 1};
  const auto cards = UserData_Account::Recv_Rpy_Gacha({.iNormalGP = 10, .lst_reward = {drawn, drawn}});
  ASSERT_EQ(cards.size(), 2u);
  EXPECT_TRUE(cards[0].isFirstGet);
  EXPECT_FALSE(cards[1].isFirstGet);
  EXPECT_FALSE(UserData_Account::Recv_Rpy_Gacha({.lst_reward = {drawn}})[0].isFirstGet);

  const auto shown = UserData_Account::Recv_Rpy_Navigation_Gacha({.iGacha_CardPID = 2});
  EXPECT_TRUE(shown[0].isFirstGet);
  // This reply only shows the card. It is marked as new, yet neither the count nor the album may
  // include it so far.
  EXPECT_EQ(shown[0].myCard->cardGroup()->haveCount(), 0);
  EXPECT_EQ(UserData_Account::GetCardGroup(2)->albumCard(), nullptr) << "it comes later";
}

TEST_F(SignedIn, WhoeverListensHearsOfEachChangeOnce) {
  std::vector<int> told;
  UserData_Account::AddEventListener_GP({[&](int gp) { told.push_back(gp); }});
  UserData_Account::AddEventListener_Medal({[&](int silver) { told.push_back(silver); }}, {});
  for (int i = 0; i < 2; ++i) {
    UserData_Account::SetMoneyGP(70);
    UserData_Account::SetMedalSilver(5);
  }
  // Joining tells the present state, 80 GP and 0 silver. Then 70 earned and 50 bought make 120,
  // and silver becomes 5. The second round sets the same values and tells nothing.
  EXPECT_EQ(told, (std::vector{80, 0, 120, 5})) << "GP are told with those he has bought";

  UserData_Account::AddWarPower(3);
  // Taking 4 from 3 is refused as a whole, so the 2 after it still leave 1.
  EXPECT_FALSE(UserData_Account::DelWarPowere(4));
  EXPECT_TRUE(UserData_Account::DelWarPowere(2));
  EXPECT_EQ(UserData_Account::WarPowerCount(), 1);
  UserData_Account::AddNewItem(7, 70, 2);
  // Sets the number for the same UID to 9; it isn't added to the 2.
  UserData_Account::SetItemCount(7, 70, 9, 0);
  EXPECT_EQ(UserData_Account::GetHaveItemCount(7), 9);
}

TEST_F(SignedIn, ANewDaySendsThePlayerBackToTheStart) {
  // Like the settings above, the badge works by being alive, so it must last until the end of the
  // test.
  const Attendance badge;
  PlayerContext& player = PlayerContext::Current();
  player.CheckDayOver(GameS2C::Common::P_Rpy_Mail_List);
  EXPECT_FALSE(LogOutMsgScreen::IsVisible()) << "nobody knows yet which day it was";
  UserData_Attendance::Recv_Rpy_Attention_List({});

  player.CheckDayOver(GameS2C::Common::P_Rpy_Game_Success);
  EXPECT_FALSE(LogOutMsgScreen::IsVisible()) << "the result comes first";
  // The success before it had left the news waiting. A login check takes it back, so the box
  // doesn't open until another success comes, and opening it uses the news up.
  player.CheckDayOver(GameS2C::Common::P_Rpy_Login_Check);
  EXPECT_FALSE(UserData_Account::OpenDayOverMsgBox());
  player.CheckDayOver(GameS2C::Common::P_Rpy_Game_Success);
  EXPECT_TRUE(UserData_Account::OpenDayOverMsgBox());
  EXPECT_TRUE(LogOutMsgScreen::IsVisible());
  EXPECT_FALSE(UserData_Account::OpenDayOverMsgBox());
}

TEST_F(SignedIn, TheDeviceRemembersWhatEachPlayerWants) {
  UserData_EnhanceSettings* settings = UserData_Account::EnhanceSettings();
  EXPECT_TRUE(settings->rarityC());
  EXPECT_FALSE(settings->onlyPudding());
  settings->SetRarityC(false);
  settings->SetOnlyPudding(true);
  PlayerPrefManager::SaveSoundVolumeBGM(false, 0.8f);
  PlayerPrefManager::SaveOpenContentHelpPopup(5);

  // Creating an account under another name switches to that one's settings, which still have their
  // defaults. Going back to "guest" brings back what was set, though nothing was saved explicitly.
  // The settings are fetched anew each time, as the first pointer belongs to the earlier account.
  UserData_Account::Create("another");
  EXPECT_TRUE(UserData_Account::EnhanceSettings()->rarityC());
  EXPECT_FALSE(PlayerPrefManager::HasKeyOpenContentHelpPopup(5));
  EXPECT_EQ(PlayerPrefManager::LoadLastSavedSoundVolumeBGM(1), 0);

  UserData_Account::Create("guest");
  EXPECT_FALSE(UserData_Account::EnhanceSettings()->rarityC());
  EXPECT_TRUE(UserData_Account::EnhanceSettings()->onlyPudding());
  UserData_Account::EnhanceSettings()->Reset();
  EXPECT_TRUE(UserData_Account::EnhanceSettings()->rarityC());
  EXPECT_TRUE(PlayerPrefManager::IsExistKey("guest_contentsOpen__5"));
  // Starts as true, so that false can only come from what was saved.
  bool isOn = true;
  EXPECT_EQ(PlayerPrefManager::LoadSoundVolumeBGM(1, isOn), 0.8f);
  EXPECT_FALSE(isOn);
}

TEST_F(SignedIn, TheDeviceRemembersWhatAPlayerHasReadAbout) {
  using Known = UserData_SkillEffectCheckedList;
  const auto path = player.device.folder / "KnownSkillEffect_12.txt";
  MasterData_CardSkillAbility brave, bold;
  // Abilities are known by their effect type, so brave makes bold known too. Effects are known by
  // their PID, so burn says nothing about freeze.
  brave.effectType = bold.effectType = Skill::eAbilityEffectType::CHG_AT;
  MasterData_CardSkillEffect burn{.PID = 40}, freeze{.PID = 41};
  int told = 0;
  Known::AddEventListener_Ability({[&](Skill::eAbilityEffectType) { ++told; }});
  Known::AddEventListener_SkillEffect({[&](const MasterData_CardSkillEffect&) { ++told; }});
  EXPECT_TRUE(Known::IsNewAbility(&bold));
  for (int i = 0; i < 2; ++i) {
    Known::SetCheckedAbility(&brave);
    Known::SetCheckedSkillFunc(&burn);
  }
  EXPECT_FALSE(Known::IsNewAbility(&bold)) << "it is of the same kind";
  EXPECT_TRUE(Known::IsNewSkillEffect(&freeze));
  // One for the ability and one for the effect; the second round brings nothing new.
  EXPECT_EQ(told, 2);

  // The game pauses, and then the connection breaks.
  Known::Save();
  // Learnt after the last save. Loading again for the same player must not lose it, and 41 must be
  // in the file in the end.
  Known::SetCheckedSkillFunc(&freeze);
  Known::Load(12);
  EXPECT_FALSE(Known::IsNewSkillEffect(&freeze));
  Known::Release();
  EXPECT_FALSE(Known::IsNewSkillEffect(&burn)) << "nobody plays";
  std::ifstream file(path);
  // The file begins with a UTF-8 byte order mark, and the effect type is written as its number.
  EXPECT_EQ(std::string(std::istreambuf_iterator<char>(file), {}),
            "\xEF\xBB\xBF{\"m_knownAbilityList\":[1],\"m_knownSkillEffectFuncList\":[40,41]}");

  Known::Load(13);
  EXPECT_TRUE(Known::IsNewSkillEffect(&burn)) << "each player reads for himself";
  Known::Release();
  // The temporary stream closes at the end of this statement, so the file is complete before it is
  // loaded. It lacks both the mark and the list of abilities: that is accepted and means that none
  // is known.
  std::ofstream(path) << "{\"m_knownSkillEffectFuncList\":[41]}";
  Known::Load(12);
  EXPECT_TRUE(Known::IsNewAbility(&brave));
  EXPECT_FALSE(Known::IsNewSkillEffect(&freeze));
  Known::Release();
}
