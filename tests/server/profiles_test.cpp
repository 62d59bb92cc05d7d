/*
 * Plays two accounts against one server, Ann through caller and Bob through bobs, to check what
 * one player learns of another. Deck visibility depends on Ann's settings, on nation and on
 * friendship, so the steps of a test build on one another. Practice fights with a friend's or
 * fellow member's deck are checked for who may have them and how often.
 */
#include "net/records/Battle.h"
#include "server/FightingAccount.h"
#include "server/neighbours/Neighbour.h"
#include "server/unions/Unions.h"

namespace {
// Bob looks at Ann, whose one deck is locked.
class ProfilesTest : public FightingAccount {
 protected:
  ProfilesTest() {
    bobs.SignIn("Bob");
    caller.Ask(Req_Deck_Lock{.byLockDeckIndex = c_deck, .byLock = 1});
  }
  // An empty card list in the answer means that the deck was held back.
  bool SeesDeck() { return !bobs.Ask(Req_User_Profile{no}).tUserProfile.tLockDeck.lst_card.empty(); }
  int Update(EUSER_PROFILE_UPDATE_TYPE what, int value, const std::string& text = {}) {
    return caller.Ask(Req_User_Profile_Update{static_cast<uint8_t>(what), value, text}).byRet;
  }
  // Ann applies and Bob approves; each side names the other.
  void Befriend() {
    caller.Ask(Req_Friend_Supervise{EFRIEND_APPLY, bob});
    bobs.Ask(Req_Friend_Supervise{EFRIEND_APPROVAL, no});
  }

  // Members are initialised before the constructor's body runs, so Bob exists by the time he signs
  // in there.
  const int64_t bob = MakePlayer("Bob");
  Caller bobs{transport, desk};
};
}  // namespace

TEST_F(ProfilesTest, ADeckIsSentOnlyToWhoeverMaySeeIt) {
  EXPECT_TRUE(SeesDeck());
  EXPECT_TRUE(caller.Ask(Req_User_Profile{no}).tUserProfile.tLockDeck.lst_card.empty()) << "her own game knows it";
  EXPECT_EQ(Update(EDECK_LOCK_OPEN, EDECK_NOT_OEPN), EUSER_PROFILE_RESULT_SUCCESS);
  EXPECT_FALSE(SeesDeck());
  EXPECT_EQ(Update(EDECK_LOCK_OPEN, EDECK_COUNTRY_OPEN), EUSER_PROFILE_RESULT_SUCCESS);
  EXPECT_TRUE(SeesDeck());
  // Bob now belongs to another nation than Ann, so opening the deck to her nation no longer lets
  // him in.
  db.Do("UPDATE player SET country = 2 WHERE no = ?", bob);
  EXPECT_FALSE(SeesDeck());
  // Opening to friends changes nothing until the two are friends.
  EXPECT_EQ(Update(EDECK_LOCK_FRIEND_OPEN, 1), EUSER_PROFILE_RESULT_SUCCESS);
  EXPECT_FALSE(SeesDeck());
  Befriend();
  EXPECT_TRUE(SeesDeck());
  caller.Ask(Req_Deck_Lock{.byLockDeckIndex = c_deck, .byLock = 0});
  EXPECT_FALSE(SeesDeck()) << "she shows none";
}

TEST_F(ProfilesTest, TellWhatPlayersHaveDone) {
  EXPECT_EQ(Update(ESELF_INTRODUCTION, 0, "Tea?"), EUSER_PROFILE_RESULT_SUCCESS);
  EXPECT_EQ(Update(ESELF_INTRODUCTION, 0, "bullshit"), EUSER_PROFILE_RESULT_NOT_USE_STRING);
  EXPECT_EQ(Update(ETITLE_UPDATE, 1), EUSER_PROFILE_RESULT_FAILED);
  const TUserProfile hers = bobs.Ask(Req_User_Profile{no}).tUserProfile;
  EXPECT_EQ(hers.tBaseProfile.strSelfIntroduction, "Tea?");
  EXPECT_EQ(hers.iUserExp, Ann().HaveOf(Item::eTypeSub_Exp::Barque));

  caller.Ask(Req_Login{.strUserID = std::string("Ann")});
  const Neighbour best = Neighbour::All().back();
  const TUserProfile his = caller.Ask(Req_User_Profile{best.no}).tUserProfile;
  EXPECT_EQ(his.strUserName, best.name);
  EXPECT_EQ(his.strUnionName, Unions::NameOf(db, best.no));
  EXPECT_FALSE(his.strUnionName.empty());
  EXPECT_EQ(his.tLockDeck.lst_card.size(), 9u);
  EXPECT_EQ(caller.Ask(Req_User_Profile{12345}).byRet, EUSER_PROFILE_RESULT_FAILED);
}

TEST_F(ProfilesTest, FriendsLendTheirDeckOnceADay) {
  const auto fetch = [&](ETEST_BATTLE type, std::vector<int64_t> who) {
    return bobs.Ask(Req_Test_Battle{static_cast<uint8_t>(type), std::move(who)});
  };
  const auto play = [&](ETEST_BATTLE type, int64_t who) {
    return bobs.Ask(Req_Test_Battle_Play{{{static_cast<uint8_t>(type), who}, {ESELF_BATTLE, bob}}}).byRet;
  };
  // The refusal is the same for a stranger here as for somebody outside the union below.
  EXPECT_EQ(fetch(EFRIEND_BATTLE, {no}).byRet, ETEST_BATTLE_RESULT_NOT_UNIONMEMBER);
  Befriend();
  EXPECT_EQ(fetch(EFRIEND_BATTLE, {}).byRet, ETEST_BATTLE_RESULT_EMPTY_BATTLE_USER);
  const auto decks = fetch(EFRIEND_BATTLE, {no}).lst_battle_userinfo;
  ASSERT_EQ(decks.size(), 1u);
  EXPECT_EQ(decks[0].strUserName, "Ann");
  EXPECT_EQ(decks[0].lst_card.at(0).iCardPID, 407);
  EXPECT_EQ(play(EFRIEND_BATTLE, no), ETEST_BATTLE_RESULT_SUCCESS);
  EXPECT_EQ(play(EFRIEND_BATTLE, no), ETEST_BATTLE_RESULT_ALREADY_BATTLE);
  EXPECT_EQ(bobs.Ask(Req_Friend_List{EFRIEND}).lst_friend.at(0).byTestBattle, 1);
  // A day in seconds: the loan used up above is free again.
  time.WindOn(86400);
  EXPECT_EQ(play(EFRIEND_BATTLE, no), ETEST_BATTLE_RESULT_SUCCESS);

  EXPECT_EQ(play(EUNION_BATTLE, no), ETEST_BATTLE_RESULT_NOT_UNIONMEMBER);
  for (auto* each : {&caller, &bobs}) each->Ask(Req_Login{.strUserID = std::string(each == &bobs ? "Bob" : "Ann")});
  // Bob joins the union that Ann is in after her login, and the refusal above turns into success.
  Unions::Join(db, bob, Unions::Of(db, no));
  for (int i = 0; i < 2; ++i) EXPECT_EQ(play(EUNION_BATTLE, no), ETEST_BATTLE_RESULT_SUCCESS) << "as often as he likes";
}
