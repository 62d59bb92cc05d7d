/*
 * Plays friendship out between Ann and Bob, two signed-in callers on one server, and compares
 * three views of it: the reply codes, the lists the server sends and what Ann's game remembers.
 * Ann's steps go through Do, which feeds both the server and her game; Bob's reach the server
 * alone, so her game has to be handed a new list before it knows of them. The later tests turn to
 * the limits on requests and friends, and to the neighbours, computer players who answer requests
 * and make their own.
 */
#include "server/neighbours/Friends.h"

#include "framework/windows/WindowManager.h"
#include "model/social/UserData_Friend.h"
#include "server/KnownAccount.h"
#include "server/neighbours/Calls.h"
#include "server/neighbours/Neighbour.h"
#include "server/unions/Unions.h"

namespace {
using testing::ElementsAre;
using testing::IsEmpty;

class FriendsTest : public AccountTest {
 protected:
  FriendsTest() { bobs.SignIn("Bob"); }
  ~FriendsTest() override {
    WindowManager::CloseAllWindows();  // her game has told her that a request is on its way
    tables.Step(30);
  }

  // Ann's game hears it, too.
  int Do(EFRIEND_SUPERVISE_TYPE what, int64_t other) {
    UserData_Friend::Send_Req_Friend_Supervise(what, other);  // it remembers whom
    Rpy_Friend_Supervise reply = caller.Ask(Req_Friend_Supervise{static_cast<uint8_t>(what), other});
    // Success and failure have separate handlers in the game; the success handler relies on the
    // target noted by the Send call above.
    reply.byRet == EFRIEND_RESULT_SUCCESS ? UserData_Friend::Recv_Rpy_Friend_Supervise(reply)
                                          : UserData_Friend::Recv_Rpy_Friend_Supervise_Failed(reply);
    return reply.byRet;
  }
  // Ann's game isn't told of what Bob does here. A test that needs it to know must pass it a
  // freshly asked list through Recv_Rpy_Friend_List.
  int BobDoes(EFRIEND_SUPERVISE_TYPE what) {
    return bobs.Ask(Req_Friend_Supervise{static_cast<uint8_t>(what), no}).byRet;
  }
  // Asking isn't free of effects: fetching the list of friends also clears the mark that
  // LastNewFriend reads.
  static std::vector<std::string> Names(Caller& who, EFRIEND_TYPE type) {
    std::vector<std::string> names;
    for (const TFriend& each : who.Ask(Req_Friend_List{static_cast<uint8_t>(type)}).lst_friend)
      names.push_back(each.strUserName);
    return names;
  }
  // What her game knows must be what the server would tell.
  void ExpectFriends(const std::vector<std::string>& expected) {
    // The vectors are compared element by element, so the order of the friends must agree too.
    std::vector<std::string> known;
    for (const auto& each : UserData_Friend::GetMyFriendList()) known.push_back(each.name);
    EXPECT_EQ(known, expected);
    EXPECT_EQ(Names(caller, EFRIEND), expected);
  }

  // Members are set up before the constructor's body runs, so Bob exists by the time bobs signs in
  // as him.
  const int64_t bob = MakePlayer("Bob");
  Caller bobs{transport, desk};
};
}  // namespace

TEST_F(FriendsTest, TwoPlayersBecomeFriendsAndPart) {
  ReadLists();
  EXPECT_EQ(caller.Ask(Req_Friend_Find{"nobody"}).byRet, EFRIEND_RESULT_INVALID_INFO);
  // The codes are written straight into the table so that the test knows what to look for.
  db.Do("UPDATE player SET code = 'ANNS5CODE1' WHERE no = ?", no);
  EXPECT_EQ(caller.Ask(Req_Friend_Find{"ANNS5CODE1"}).byRet, EFRIEND_RESULT_NOT_FRIEND_TARGET) << "herself";
  db.Do("UPDATE player SET code = 'BOBS7CODE2' WHERE no = ?", bob);
  // Lower case and the spaces around it must not matter: this still finds BOBS7CODE2.
  const TFriend found = caller.Ask(Req_Friend_Find{" bobs7code2 "}).tFriend;
  EXPECT_EQ(found.lUserNo, bob);
  EXPECT_EQ(found.byFriendType, Friends::c_stranger);

  EXPECT_EQ(Do(EFRIEND_APPLY, bob), EFRIEND_RESULT_SUCCESS);
  EXPECT_EQ(Do(EFRIEND_APPLY, bob), EFRIEND_RESULT_ALREADY_APPLY);
  EXPECT_THAT(Names(caller, EWAIT_APPLY), ElementsAre("Bob"));
  EXPECT_THAT(Names(bobs, EWAIT_APPROVAL), ElementsAre("Ann"));
  EXPECT_TRUE(Friends::LastRequest(At(bob)));
  EXPECT_EQ(Do(EFRIEND_APPLY_CANCEL, bob), EFRIEND_RESULT_SUCCESS);
  EXPECT_THAT(Names(bobs, EWAIT_APPROVAL), IsEmpty());
  EXPECT_EQ(BobDoes(EFRIEND_APPLY), EFRIEND_RESULT_SUCCESS);
  // Ann's game sees the request while it stands, then Bob withdraws it behind her back. Her
  // approval still gets SUCCESS, but no friendship comes of it, and the request must vanish from
  // her game as well.
  UserData_Friend::Recv_Rpy_Friend_List(caller.Ask(Req_Friend_List{EWAIT_APPROVAL}));
  EXPECT_EQ(BobDoes(EFRIEND_APPLY_CANCEL), EFRIEND_RESULT_SUCCESS);
  EXPECT_EQ(Do(EFRIEND_APPROVAL, bob), EFRIEND_RESULT_SUCCESS) << "too late";
  EXPECT_THAT(UserData_Friend::GetFriendList(), IsEmpty());
  ExpectFriends({});

  // Two requests that cross count as consent. Bob's request finds Ann's waiting and makes them
  // friends at once, which is why her attempt to withdraw is told ALREADY_FRIEND.
  EXPECT_EQ(Do(EFRIEND_APPLY, bob), EFRIEND_RESULT_SUCCESS);
  EXPECT_EQ(BobDoes(EFRIEND_APPLY), EFRIEND_RESULT_SUCCESS) << "both want it";
  EXPECT_EQ(Do(EFRIEND_APPLY_CANCEL, bob), EFRIEND_RESULT_ALREADY_FRIEND);
  UserData_Friend::Recv_Rpy_Friend_List(caller.Ask(Req_Friend_List{EFRIEND}));
  ExpectFriends({"Bob"});

  // One side is enough to end it, and the friend disappears from both lists.
  EXPECT_EQ(Do(EFRIEND_CANCEL, bob), EFRIEND_RESULT_SUCCESS);
  ExpectFriends({});
  EXPECT_THAT(Names(bobs, EFRIEND), IsEmpty());
  EXPECT_EQ(BobDoes(EFRIEND_APPLY), EFRIEND_RESULT_SUCCESS);
  UserData_Friend::Recv_Rpy_Friend_List(caller.Ask(Req_Friend_List{EWAIT_APPROVAL}));
  EXPECT_EQ(Do(EFRIEND_APPROVAL, bob), EFRIEND_RESULT_SUCCESS);
  ExpectFriends({"Bob"});
  EXPECT_THAT(UserData_Friend::GetFriendList(), IsEmpty());
}

TEST_F(FriendsTest, WhoeverIsBlockedCanAskNoMore) {
  ReadLists();
  EXPECT_EQ(Do(EFRIEND_APPLY, bob), EFRIEND_RESULT_SUCCESS);
  // Blocking somebody also removes the request that was waiting from her, so it's gone from Ann's
  // own list of applications.
  EXPECT_EQ(BobDoes(EFRIEND_BLACKLIST), EFRIEND_RESULT_SUCCESS);
  EXPECT_THAT(Names(bobs, EBLACK_LIST), ElementsAre("Ann"));
  EXPECT_THAT(Names(caller, EWAIT_APPLY), IsEmpty());
  EXPECT_EQ(Do(EFRIEND_APPLY, bob), EFRIEND_RESULT_NOT_FRIEND_TARGET);
  // The two blocks are independent. After Bob lifts his, Ann's still stops him, until she asks him
  // herself, which lifts hers.
  EXPECT_EQ(Do(EFRIEND_BLACKLIST, bob), EFRIEND_RESULT_SUCCESS);
  EXPECT_EQ(BobDoes(EFRIEND_BLACKLIST_CANCEL), EFRIEND_RESULT_SUCCESS);
  EXPECT_EQ(BobDoes(EFRIEND_APPLY), EFRIEND_RESULT_NOT_FRIEND_TARGET) << "her block is still there";
  EXPECT_EQ(Do(EFRIEND_APPLY, bob), EFRIEND_RESULT_SUCCESS) << "she has changed her mind";
  // Herself, zero and a number without a player are refused alike.
  for (const int64_t nobody : {no, int64_t{0}, int64_t{12345}})
    EXPECT_EQ(Do(EFRIEND_APPLY, nobody), EFRIEND_RESULT_INVALID_INFO);
}

TEST_F(FriendsTest, NobodyIsAskedWithoutEnd) {
  ReadLists();
  EXPECT_EQ(Do(EFRIEND_APPLY, bob), EFRIEND_RESULT_SUCCESS);
  // A refusal holds for a while: asking again at once is answered as if the first request were
  // still there.
  EXPECT_EQ(BobDoes(EFRIEND_APPROVAL_CANCEL), EFRIEND_RESULT_SUCCESS);
  EXPECT_EQ(Do(EFRIEND_APPLY, bob), EFRIEND_RESULT_ALREADY_APPLY) << "he has said no";
  // A day later her refused request no longer decides the answer. Thirty fans then fill Bob's list
  // of requests, and Ann is told that it's full.
  time.WindOn(86400);
  for (int i = 0; i < 30; ++i) {
    const std::string name = "Fan " + std::to_string(i);
    MakePlayer(name);
    caller.SignIn(name);
    EXPECT_EQ(caller.Ask(Req_Friend_Supervise{EFRIEND_APPLY, bob}).byRet, EFRIEND_RESULT_SUCCESS);
  }
  caller.SignIn();
  EXPECT_EQ(Do(EFRIEND_APPLY, bob), EFRIEND_RESULT_TARGET_FRIEND_COUNT_OVER);
  // The limit counts requests that wait for Bob, not those he makes. Ann's request then meets his,
  // so it needs no place in his full list and succeeds.
  EXPECT_EQ(BobDoes(EFRIEND_APPLY), EFRIEND_RESULT_SUCCESS) << "but he may ask her";
  EXPECT_EQ(Do(EFRIEND_APPLY, bob), EFRIEND_RESULT_SUCCESS);
}

// They leave room for players.
TEST_F(FriendsTest, NeighboursDoNotPressWhoeverAnswersNobody) {
  caller.Ask(Req_Login{.strUserID = std::string("Ann")});
  const int64_t hers = Unions::Of(db, no);
  // Ten applications already wait at her union, and sixty visits follow. Neither count may pass
  // ten, though nobody ever answers.
  for (int i = 0; i < 10; ++i) Unions::Apply(db, Neighbour::All()[i].no, hers, time.Now());
  for (int day = 0; day < 60; ++day) Calls::Visit(db, no, time.Now() + day);
  EXPECT_EQ(Names(caller, EWAIT_APPROVAL).size(), 10u);
  EXPECT_EQ(Unions::CountRequests(db, hers), 10);
}

TEST_F(FriendsTest, NeighboursSayYesAndAskFirst) {
  ReadLists();
  const std::vector<Neighbour> all = Neighbour::All();
  EXPECT_EQ(Do(EFRIEND_APPLY, all[7].no), EFRIEND_RESULT_SUCCESS);
  EXPECT_THAT(Names(caller, EWAIT_APPLY), ElementsAre(all[7].name));
  // Neighbours answer after some time and when the servers are pumped, so both steps are needed
  // before the friendship exists.
  time.WindOn(120);
  servers.Pump();
  EXPECT_TRUE(Friends::LastNewFriend(Ann()));
  // The list that comes with a login hasn't been looked at.
  caller.Ask(Req_Login{.strUserID = std::string("Ann")});
  EXPECT_THAT(Names(caller, EFRIEND), ElementsAre(all[7].name));
  EXPECT_TRUE(Friends::LastNewFriend(Ann()));
  Names(caller, EFRIEND);
  EXPECT_FALSE(Friends::LastNewFriend(Ann()));

  // A visit may bring a request for friendship or one to join her union, so both are added up.
  const auto countVisitors = [&] {
    return Names(caller, EWAIT_APPROVAL).size() + db.Get<size_t>("SELECT count(*) FROM union_request");
  };
  time.WindOn(3600);  // since the login
  servers.Pump();
  EXPECT_EQ(countVisitors(), 1u);
  // The sum grows by one with every visit up to ten, which it couldn't if a neighbour who already
  // waits were picked again.
  for (size_t i = 2; i <= 10; ++i) {
    Calls::Visit(db, no, time.Now());
    EXPECT_EQ(countVisitors(), i) << "it is somebody else each time";
  }
}

TEST_F(FriendsTest, NobodyHasMoreThanSoMany) {
  ReadLists();
  const std::vector<Neighbour> all = Neighbour::All();
  const auto ask = [&](size_t from) {
    for (size_t i = from; i < from + 30; ++i) EXPECT_EQ(Do(EFRIEND_APPLY, all[i].no), EFRIEND_RESULT_SUCCESS);
  };
  // Thirty open requests are the limit, so the next one, to Bob, fails with the code for
  // applications. Once Calls::Answer has turned them into friends there's room for thirty more.
  ask(0);
  EXPECT_EQ(Do(EFRIEND_APPLY, bob), EFRIEND_RESULT_MY_FRIEND_COUNT_OVER_APPLY);
  Calls::Answer(db, no, time.Now());
  ask(30);
  Calls::Answer(db, no, time.Now());
  EXPECT_EQ(caller.Ask(Req_Friend_List{EFRIEND}).lst_friend.size(), size_t{Friends::c_max});
  // Now the friends themselves are too many, which has a code of its own, and Bob gets the
  // matching one for a full target.
  EXPECT_EQ(Do(EFRIEND_APPLY, bob), EFRIEND_RESULT_MY_FRIEND_COUNT_OVER);
  EXPECT_EQ(BobDoes(EFRIEND_APPLY), EFRIEND_RESULT_TARGET_FRIEND_COUNT_OVER);
}
