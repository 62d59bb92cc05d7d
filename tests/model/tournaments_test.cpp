/*
 * Feeds server replies to the static methods of UserData_Tournament and checks what its getters
 * then return, what reminders get planned and what windows and messages appear. The fixture builds
 * a player with small tables, an account context and a recorder for notifications, then sets the
 * clock and logs the player in. A test usually starts with List, which hands over the server's
 * list, and goes on with replies for a single tournament. The tournament data is reached through
 * static calls, so each step in a test builds on the ones before it, and the order of the replies
 * matters.
 */
#include <gmock/gmock.h>

#include "framework/base/TimeEventManager.h"
#include "framework/windows/WinKinds.h"
#include "framework/windows/WindowManager.h"
#include "model/account/AccountContext.h"
#include "model/battles/BattleData.h"
#include "model/tournaments/UserData_TournamentStage.h"
#include "net/records/Common.h"
#include "net/records/Login.h"
#include "support/AccountPlayer.h"
#include "support/GameTalk.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
// The window xml in the fixture uses this class name and the next as its tags, so both must be
// registered before a window is opened. They add no fields of their own.
struct WinTournamentMatchTable : WinPageBase {
  SCENE_FIELDS(WinPageBase)
};
REGISTER_SCENE_CLASS(WinTournamentMatchTable)
struct WinTournamentBattlePopup : WinPopupBase {
  SCENE_FIELDS(WinPopupBase)
};
REGISTER_SCENE_CLASS(WinTournamentBattlePopup)

// What the player will be told while he is away.
struct Notifications : NotificationContext {
  // Calls are logged in the order in which they come, for example "match 2, deck 2", so an
  // expectation checks the order as well as the content.
  std::string planned;
  // Reading empties the log, so each expectation sees just what has been planned since the
  // previous read.
  std::string Planned() { return std::exchange(planned, {}); }
  void Note(const char* what, const UserData_TournamentInfo& tournament) {
    // The parentheses are needed because + binds tighter than the conditional; without them an
    // empty log would stay empty.
    planned += (planned.empty() ? "" : ", ") + std::string(what) + " " + std::to_string(tournament.UID);
  }
  void SendTournamentMatchFinishNotification(const UserData_TournamentInfo& t) override { Note("match", t); }
  void SendTournamentDeckNoRegistNotification(const UserData_TournamentInfo& t) override { Note("deck", t); }
  void SendTournamentEndNotification(const UserData_TournamentInfo& t) override { Note("end", t); }
  // This takes back just the deck reminder, while the next method is logged as "nothing"; the
  // different words let a test tell the two apart.
  void CancelTournamentDeckNoRegistNotification(const UserData_TournamentInfo& t) override { Note("no deck", t); }
  void CancelTournamentNotification(const UserData_TournamentInfo& t) override { Note("nothing", t); }
};

class Tournaments : public testing::Test {
 protected:
  // Times are in seconds, and the expected target times are counted from c_now. c_me must differ
  // from the other user numbers in the tests, since it decides which tournaments and matches are
  // the player's own.
  static constexpr int64_t c_now = 1'514'808'000, c_me = 12;

  // The members below are built before this body runs, so the tables and contexts exist by the
  // time the clock is created and the login arrives.
  Tournaments() {
    SceneObject::Create("clock").Add<TimeEventManager>();
    TimeEventManager::SetServerTime(c_now, false);
    UserData_Account::Recv_Rpy_GS_Login({.lUserNo = c_me});
  }

  // Takes the list by value so that a test can pass a braced list or keep its own vector for a
  // later call.
  static void List(std::vector<TTournamnet_Base> listed) {
    UserData_Tournament::Recv_Rpy_Tournament_List({.lst_tournament = std::move(listed)});
  }
  static std::shared_ptr<UserData_TournamentInfo> Get(int64_t uid) {
    return UserData_Tournament::GetTournamentInfoByUID(uid);
  }
  // Asks for the details of the tournament and gets this answer.
  static bool Tell(int64_t uid, const Rpy_Tournament_Info& reply) {
    // The request has to come first: it tells which tournament is meant, and an answer that nobody
    // asked for is ignored. The result is true for a reply with state 6, which ends the
    // tournament, and false for state 4.
    UserData_Tournament::Send_Req_Tournament_Info(uid, 0, 0);
    return UserData_Tournament::Recv_Rpy_Tournament_Info(reply);
  }

  // Card 1 costs 3 and card 2 costs 4, which the deck rule test relies on. Text ids that the table
  // lacks, such as TOURNA00069, are expected back unchanged.
  AccountPlayer player{{{"Text_Table.csv",
                         "PID,text\nCUP,Harbour cup\nMAY,in May\nUI00113,or "
                         "less\nUI00317,Any\nUI00043,Men\nUI00044,Women\nUI00045,Others\n"
                         "UI00226,{0}d\nUI00227,{0}h\nUI00228,{0}m\nUI00229,{0}s"},
                        {"Card_Table.csv", "PID,cardName,cost\n1,CUP,3\n2,CUP,4"}},
                       {{"window/table.xml", "<WinTournamentMatchTable rect='fill'/>"},
                        {"window/battle.xml", "<WinTournamentBattlePopup rect='fill'/>"}}};
  AccountContext context;
  Notifications notifications;
};

// Keeps the order of the list, so that ElementsAre can check sorting too.
std::vector<int64_t> Uids(const UserData_Tournament::TournamentList& list) {
  std::vector<int64_t> uids;
  for (const auto& tournament : list) uids.push_back(tournament->UID);
  return uids;
}

// The default users 1 and 2 are both strangers to the player, whose number is 12. A test that
// wants his own match must pass c_me.
TTournament_Match Match(int step, int order1, int order2, int64_t user1 = 1, int64_t user2 = 2) {
  return {.iBattleTournamentStep = step,
          .lMatchUserNo1 = user1,
          .iMatchUser_EntryOrder1 = order1,
          .lMatchUserNo2 = user2,
          .iMatchUser_EntryOrder2 = order2};
}
}  // namespace

// UIDs from 10 on stand for states and UIDs from 20 on for types, so a missing number shows which
// value was left out. States 0 to 5 stay listed and the later ones are dropped; types 1 and 2 go
// to the players' tab.
TEST_F(Tournaments, StandUnderTwoTabsUntilTheyAreOver) {
  std::vector<TTournamnet_Base> listed;
  for (uint8_t state = 0; state <= ETOURNAMNET_STATE_DELETE; ++state)
    listed.push_back(
        {.lTournamentUID = 10 + state, .byTournamentType = ETOURNAMENT_TYPE_MINI_GOLD, .byTournamnetState = state});
  for (uint8_t type = 0; type <= ETOURNAMENT_TYPE_ROYAL_R_K; ++type)
    listed.push_back({.lTournamentUID = 20 + type, .byTournamentType = type});
  // A second entry with a UID that is already listed. The first one wins: 10 remains under the GM
  // tab and doesn't turn up under the other.
  listed.push_back({.lTournamentUID = 10, .byTournamentType = ETOURNAMENT_TYPE_USER});
  List(listed);
  EXPECT_THAT(Uids(UserData_Tournament::GetTournamentList(ETOURNAMENT_TYPE_GM)),
              ElementsAre(10, 11, 12, 13, 14, 15, 20, 23, 24, 25, 26, 27, 28, 29, 30, 31));
  EXPECT_THAT(Uids(UserData_Tournament::GetTournamentList(ETOURNAMENT_TYPE_USER)), ElementsAre(21, 22));
  // Only the two tab types give a list. Another type gives an empty one, even though tournaments
  // of that very type have been listed.
  EXPECT_THAT(UserData_Tournament::GetTournamentList(ETOURNAMENT_TYPE_MINI_GOLD), IsEmpty());
  EXPECT_EQ(UserData_Tournament::GetOfficialTournamentInfoByUID(21), nullptr);
  EXPECT_EQ(UserData_Tournament::GetOfficialTournamentInfoByUID(25), Get(25));
}

TEST_F(Tournaments, OfThePlayerCanBeCancelledUntilTheyBegin) {
  const auto own = [](int64_t uid, uint8_t state) {
    return TTournamnet_Base{.lTournamentUID = uid, .byTournamnetState = state, .lCreateUserNo = c_me};
  };
  List({own(1, ETOURNAMNET_STATE_COMLETE)});
  EXPECT_FALSE(UserData_Tournament::IsHaveCreateTournament());
  EXPECT_EQ(UserData_Tournament::CreateTournamentUID(), 0);
  // Tournaments 1 and 2 are both his and 2 is the one that counts, while 3 has another creator.
  List({own(1, 1), own(2, 1), {.lTournamentUID = 3, .lCreateUserNo = 5}});
  EXPECT_EQ(UserData_Tournament::CreateTournamentUID(), 2);
  EXPECT_TRUE(UserData_Tournament::CanTournamentCancel());
  UserData_Tournament::Recv_Rpy_Tournament_Simple_Info({.lTournamentUID = 2, .byTournamentState = 2});
  EXPECT_FALSE(UserData_Tournament::CanTournamentCancel());
  // The reply is obeyed although CanTournamentCancel is already false. The second one finds
  // nothing left to cancel, so the log holds "nothing 2" just once.
  UserData_Tournament::Recv_Rpy_Tournament_Cancel();
  UserData_Tournament::Recv_Rpy_Tournament_Cancel();
  EXPECT_FALSE(UserData_Tournament::IsHaveCreateTournament());
  EXPECT_EQ(notifications.Planned(), "nothing 2");

  List({own(4, 1)});
  UserData_Tournament::Recv_Rpy_Tournament_Simple_Info({.lTournamentUID = 4, .byTournamentState = 7});
  EXPECT_FALSE(UserData_Tournament::IsHaveCreateTournament()) << "he can make another one";
}

TEST_F(Tournaments, HaveRoundsForEverybody) {
  // The number of rounds is the base 2 logarithm of the players, rounded up, and maxStep is 2 to
  // that power. Each later round halves the step: 5 players need 3 rounds and begin at step 8, and
  // 8 players in round 2 stand at 4. With fewer than two players, or a negative count, there are
  // no rounds and the step is 0 rather than 1.
  const struct {
    int players;
    uint8_t round;
    int rounds, maxStep, step;
    const char* name;
  } cases[] = {{0, 0, 0, 1, 0, ""},    {1, 1, 0, 1, 0, ""},  {2, 1, 1, 2, 2, "FINAL"}, {3, 1, 2, 4, 4, "A"},
               {5, 1, 3, 8, 8, "B"},   {8, 0, 3, 8, 8, "B"}, {8, 2, 3, 8, 4, "A"},     {8, 3, 3, 8, 2, "FINAL"},
               {9, 1, 4, 16, 16, "C"}, {-7, 1, 0, 1, 0, ""}};
  for (const auto& [players, round, rounds, maxStep, step, name] : cases) {
    SCOPED_TRACE(std::to_string(players) + " players, round " + std::to_string(round));
    const UserData_TournamentInfo tournament({.byCurRound = round, .iCurJoinUserCount = players});
    EXPECT_EQ(tournament.MaxRound, rounds);
    // Round 0 counts as the first round, so 8 players in round 0 stand at step 8 just as they
    // would in round 1.
    EXPECT_EQ(tournament.CurRound, std::max<int>(round, 1));
    EXPECT_EQ(tournament.MaxStep, maxStep);
    EXPECT_EQ(tournament.CurrentStep, step);
    EXPECT_EQ(UserData_Tournament::GetTournamentDepthID(step), name);
    // Without any rounds the two lookups differ: a step of 0 has an empty name, while a maxStep of
    // 1 gives a question mark.
    EXPECT_EQ(UserData_Tournament::GetTournamentDepthIDByDepth(maxStep, tournament.CurRound), step ? name : "?");
  }
  // A step between two powers of two takes the name of the lower one, here that of 4.
  EXPECT_EQ(UserData_Tournament::GetTournamentDepthID(6), "A");
  EXPECT_EQ(UserData_Tournament::GetTournamentDepthIDByDepth(8, 0), "");
}

TEST_F(Tournaments, SayInWordsWhatTheyAreAndWhom) {
  // The genders listed are the forbidden ones. Forbidding 2 leaves men and others; forbidding 1, 2
  // and 4 leaves nobody, hence the empty string further down. A deck cost of 29 is a limit, but 30
  // already reads as no limit.
  List({{.lTournamentUID = 1,
         .strMainTitle = "CUP",
         .strSubTitle = "MAY",
         .iImPossible_DeckCost = 29,
         .lst_impossible_gender = {2}},
        {.lTournamentUID = 2,
         .byTournamentType = ETOURNAMENT_TYPE_USER,
         .strMainTitle = "CUP",
         .strSubTitle = "{0}",
         .iImPossible_DeckCost = 30,
         .lst_impossible_gender = {1, 2, 4}}});
  EXPECT_EQ(Get(1)->GetTitleTextWithMainAndSub(), "Harbour cup in May");
  // The main title stands first here too, and neither the id CUP nor the placeholder is replaced.
  EXPECT_EQ(Get(2)->GetTitleTextWithSubAndMain(), "CUP {0}") << "what a player has written is no text id";
  // No tournament has been chosen yet, and both limits then read "Any". These getters speak of the
  // current tournament, so SetCurrTournamentInfo must come before they can tell more.
  EXPECT_EQ(UserData_Tournament::GetLimitDeckCostString(), "Any");
  EXPECT_EQ(UserData_Tournament::GetLimitGenderString(), "Any");
  UserData_Tournament::SetCurrTournamentInfo(Get(1));
  EXPECT_EQ(UserData_Tournament::GetLimitDeckCostString(), "29 or less");
  EXPECT_EQ(UserData_Tournament::GetLimitGenderString(), "MenㆍOthers");
  UserData_Tournament::SetCurrTournamentInfo(Get(2));
  EXPECT_EQ(UserData_Tournament::GetLimitDeckCostString(), "Any");
  EXPECT_EQ(UserData_Tournament::GetLimitGenderString(), "");

  // Eight players give three rounds, so round 2 is a later round but not the last. Matching has
  // one text for the first round and another for the second.
  const auto state = [](uint8_t state, uint8_t round) {
    return UserData_TournamentInfo({.byTournamnetState = state, .byCurRound = round, .iCurJoinUserCount = 8})
        .GetTournamentStateString();
  };
  EXPECT_EQ(state(ETOURNAMNET_STATE_MATCHING, 1), "TOURNA00069");
  EXPECT_EQ(state(ETOURNAMNET_STATE_MATCHING, 2), "TOURNA00048");
  EXPECT_EQ(state(ETOURNAMNET_STATE_BATTLE, 2), "TOURNA00035");
  EXPECT_EQ(state(ETOURNAMNET_STATE_DELETE, 2), "");
}

TEST_F(Tournaments, DontAdmitEveryCard) {
  const auto rule = [] { return TournamentContext::Current().GetDeckLimitRule(); };
  List({{.lTournamentUID = 1, .lst_impossible_card_cost = {4}}});
  // A listed tournament isn't enough: there is no rule until one is chosen. The lambda fetches the
  // rule anew each time and so sees the change.
  EXPECT_EQ(rule(), nullptr);
  UserData_Tournament::SetCurrTournamentInfo(Get(1));
  EXPECT_EQ(rule()->Check(*MasterTable_Card::GetData(1)), DeckDefine::eCellInvalidCodeFlag::None);
  EXPECT_EQ(rule()->Check(*MasterTable_Card::GetData(2)), DeckDefine::eCellInvalidCodeFlag::LimitCost);
}

TEST_F(Tournaments, ThatWantSomethingOfThePlayerStandFirst) {
  std::vector<TTournamnet_Base> listed;
  // The UID is the index in the list, taken before the entry is added; the numbers at the ends of
  // the lines below repeat it.
  const auto add = [&](bool isJoined, uint8_t state, int players) {
    listed.push_back({.lTournamentUID = static_cast<int64_t>(listed.size()),
                      .byTournamnetState = state,
                      .iMaxJoinUserCount = 8,
                      .iCurJoinUserCount = players,
                      .byUserJoin = isJoined});
  };
  add(false, ETOURNAMNET_STATE_JOIN, 8);             // 0
  add(false, ETOURNAMNET_STATE_JOIN, 3);             // 1
  add(true, ETOURNAMNET_STATE_BATTLE, 3);            // 2
  add(true, ETOURNAMNET_STATE_RESULT_MAINTAIN, 3);   // 3
  add(false, ETOURNAMNET_STATE_MATCHING, 3);         // 4
  add(true, ETOURNAMENT_STATE_READY, 8);             // 5
  add(true, ETOURNAMENT_STATE_READY, 3);             // 6
  add(false, ETOURNAMNET_STATE_BATTLE, 3);           // 7
  add(false, ETOURNAMNET_STATE_RESULT_MAINTAIN, 3);  // 8
  add(false, ETOURNAMENT_STATE_READY, 3);            // 9
  add(true, ETOURNAMNET_STATE_JOIN, 3);              // 10
  List(listed);
  auto tournaments = UserData_Tournament::GetTournamentList(ETOURNAMENT_TYPE_GM);
  UserData_Tournament::SortTournamentInfoList(tournaments);
  // What the player has joined comes first: results, then ready, battle and join. Of the rest,
  // those still open to join lead. Within the same state, one with free places goes before a full
  // one, as 6 before 5 and 1 before 0.
  EXPECT_THAT(Uids(tournaments), ElementsAre(3, 6, 5, 2, 10, 1, 0, 8, 7, 4, 9));
  // The extra comparison only settles ties. Just 4 and 9 change places; everything else is held by
  // the main order.
  UserData_Tournament::SortTournamentInfoList(tournaments,
                                              [](const auto& a, const auto& b) { return a->UID > b->UID; });
  EXPECT_THAT(Uids(tournaments), ElementsAre(3, 6, 5, 2, 10, 1, 0, 8, 7, 9, 4));

  UserData_Tournament::SortTournamentBaseList(listed);
  // The last two are left out because they tie, and the list above has been turned round there by
  // the extra comparison.
  for (size_t i = 0; i < 9; ++i) EXPECT_EQ(listed[i].lTournamentUID, tournaments[i]->UID);
}

TEST_F(Tournaments, AreWatchedUntilTheirStateEnds) {
  const auto left = [] { return UserData_Tournament::GetRemainTimeString(); };
  constexpr int c_day = 86400;
  // A list adds 2 seconds to a remaining time, so 1 becomes 3, and a day and 305 seconds reads as
  // 5m 7s after the day. A time of 0 gets no addition and ends now.
  List({{.lTournamentUID = 1},
        {.lTournamentUID = 2, .lRemainTime = 1},
        {.lTournamentUID = 3, .lRemainTime = c_day + 305}});
  EXPECT_EQ(Get(1)->TargetTime, c_now);
  EXPECT_EQ(Get(2)->TargetTime, c_now + 3);
  EXPECT_EQ(left(), "");
  UserData_Tournament::SetCurrTournamentInfo(Get(3));
  EXPECT_EQ(left(), "1d 0h 5m 7s");

  // The server tells how long the next state takes.
  UserData_Tournament::Recv_Rpy_Tournament_Simple_Info(
      {.lTournamentUID = 3, .byTournamentState = 2, .byEntryDepth = 4, .iEntryID = 5});
  // This reply carried no remaining time. The running countdown is kept, though the tournament's
  // own target moves to 0 + 4 seconds.
  EXPECT_EQ(left(), "1d 0h 5m 7s");
  EXPECT_EQ(Get(3)->TargetTime, c_now + 4);
  UserData_Tournament::Recv_Rpy_Tournament_Simple_Info(
      {.lTournamentUID = 3, .byTournamentState = 2, .lRemainTime = 38});
  // Replies about one tournament add 4 seconds where a list adds 2: 38 gives 42 here, and 6 gives
  // 10 below.
  EXPECT_EQ(left(), "42s");
  EXPECT_EQ(Get(3)->CurEntryDepth, 4) << "the player stands where he stood";
  EXPECT_EQ(Get(3)->CurEntryID, 5);
  EXPECT_FALSE(Tell(3, {.byTournamentState = 4, .iStateRemainTime = 6}));
  EXPECT_EQ(left(), "10s");
  EXPECT_FALSE(UserData_Tournament::Recv_Rpy_Tournament_Info({.byTournamentState = 1, .iStateRemainTime = 60}));
  EXPECT_EQ(left(), "10s") << "nobody had asked";
  List({{.lTournamentUID = 2, .lRemainTime = 1}, {.lTournamentUID = 3, .byTournamnetState = 3, .lRemainTime = 58}});
  EXPECT_EQ(left(), "1m 0s") << "a list tells of a new state, too";
  // A list without a remaining time, in the same state, must not wipe the countdown that the
  // previous list started with 58 + 2 seconds.
  List({{.lTournamentUID = 2, .lRemainTime = 1}, {.lTournamentUID = 3, .byTournamnetState = 3}});
  EXPECT_EQ(left(), "1m 0s");

  // State 6 ends the tournament: it leaves the list, stops being the current one and takes the
  // countdown with it.
  UserData_Tournament::Recv_Rpy_Tournament_Simple_Info({.lTournamentUID = 3, .byTournamentState = 6});
  EXPECT_EQ(left(), "");
  EXPECT_EQ(UserData_Tournament::CurTournamentInfo(), nullptr);
  EXPECT_EQ(Get(3), nullptr);
  UserData_Tournament::SetCurrTournamentInfo(Get(2));
  EXPECT_EQ(left(), "3s");
  EXPECT_TRUE(Tell(2, {.byTournamentState = 6}));
  EXPECT_EQ(left(), "");
}

TEST_F(Tournaments, SayWhoseDeckIsAwaited) {
  TTournamnet_Base cup{
      .lTournamentUID = 1, .byTournamnetState = 2, .lRemainTime = 600, .byUserJoin = 1, .byReadyState = 1};
  TTournamnet_Base other = cup;
  other.lTournamentUID = 2;
  List({cup, other});
  // The toast needs both conditions at once: a deck that isn't ready and a state about to end.
  // Tournament 1 has only the short time and tournament 2 only the missing deck, until its time
  // drops from 600 to 120 as well.
  other.byReadyState = 0;
  cup.lRemainTime = 120;
  List({cup, other});
  player.Step(3);
  EXPECT_FALSE(player.Sees("Toast")) << "he is ready there, and in the other one everybody has time";
  other.lRemainTime = 120;
  List({cup, other});
  player.Step(3);
  EXPECT_EQ(player.Read("Toast"), "TOURNAMENT_AWAITED");
}

TEST_F(Tournaments, GoOnWithoutWindowsThatShowThemAsTheyWere) {
  GrantingServer server;
  server.Open(player);
  NetGS::Connect_GS();
  player.Step(6);
  // Throws away what was asked while connecting, so that later expectations hold only tournament
  // requests.
  server.Asked();
  // The countdown lasts 2 + 2 seconds, so the wait of 6 below runs past its end while no
  // tournament window is open.
  List({{.lTournamentUID = 7, .lRemainTime = 2}});
  int ticks = 0;
  UserData_Tournament::AddListenerUpdateTimeEvent({[&](TimeEventData&) { ++ticks; }});
  UserData_Tournament::SetCurrTournamentInfo(Get(7));
  player.Wait(6);
  EXPECT_FALSE(player.Sees("Message")) << "there is nothing to close";
  EXPECT_GT(ticks, 3);

  const auto open = [&] {
    WindowManager::OpenWindow("window/table");
    player.Step(60);
    WindowManager::OpenWindow("window/battle");
    player.Step(60);
  };
  open();
  // Counts from the current clock and not from c_now, because the waits above have moved time on.
  UserData_Tournament::SetTimeValue(TimeUtil::DateTimeToUnixTimestamp() + 1);
  player.Wait(4);
  ASSERT_EQ(player.Read("Message/Text"), "TOURNA00229");
  // Confirming the message must close both windows, the popup and the table beneath it.
  player.Press("Message/First");
  player.Step(60);
  EXPECT_EQ(WindowManager::GetTopWindow(), nullptr);
  EXPECT_EQ(server.Asked(), "Tournament_Simple_Info");
  EXPECT_EQ(server.requests.Find<Req_Tournament_Simple_Info>()->lTournamentUID, 7);

  // Only the list tells of a new round. When one has ended early, the next is in the same state, and for longer.
  for (const int remainTime : {300, 300, 600}) {
    // The first two passes list 300 seconds and then hear the same again, so nothing is asked. The
    // third skips the list: 600 seconds in an unchanged state, against the 300 known, means a new
    // round, and the list is requested.
    if (remainTime == 300) List({{.lTournamentUID = 7, .byTournamnetState = 2, .lRemainTime = 300}});
    UserData_Tournament::Recv_Rpy_Tournament_Simple_Info(
        {.lTournamentUID = 7, .byTournamentState = 2, .lRemainTime = remainTime});
    player.Step(5);
    EXPECT_EQ(server.Asked(), remainTime == 300 ? "" : "Tournament_List");
  }
  List({{.lTournamentUID = 7, .lRemainTime = 2}});

  // Somebody who is ready for good looks at a new state, too.
  const auto getReady = [&](uint8_t byGetReady, uint8_t byRenewal) {
    // The countdown is set afresh in each call so that a test can see whether the reply clears it.
    // The deck number 3 goes out with the request and comes back from the handler of the reply,
    // which doesn't carry it.
    UserData_Tournament::SetTimeValue(TimeUtil::DateTimeToUnixTimestamp() + 50);
    UserData_Tournament::Send_Req_Tournament_Ready(7, byGetReady, 3);
    player.Step(5);
    const uint8_t deck = UserData_Tournament::Recv_Rpy_Tournament_Ready({.byRenewal = byRenewal});
    player.Step(30);
    return deck;
  };
  // An ordinary ready keeps the player where he is: no message, the deck reminder taken back and
  // the match reminder planned.
  EXPECT_EQ(getReady(0, 0), 3);
  EXPECT_FALSE(player.Sees("Message"));
  EXPECT_EQ(notifications.Planned(), "no deck 7, match 7");
  EXPECT_EQ(Get(7)->ReadyState, ETOURNAMNET_READY);
  EXPECT_FALSE(Get(7)->GetReadyFix);
  // The first pass sends a renewal without the fixed flag, the second the fixed flag without a
  // renewal. Either alone brings up the message and ends the countdown, even with both windows
  // closed.
  for (const bool isFixed : {false, true}) {
    getReady(isFixed, !isFixed);
    EXPECT_EQ(Get(7)->GetReadyFix, isFixed);
    ASSERT_EQ(player.Read("Message/Text"), "TOURNA00237");
    EXPECT_EQ(UserData_Tournament::GetRemainTimeString(), "");
    // Closes the message, so that the next pass can't read the old one.
    player.Key(eKey::Back);
    player.Step(30);
  }
  EXPECT_EQ(UserData_Tournament::Recv_Rpy_Tournament_Ready({}), DeckDefine::DECK_INDEX_INVALID)
      << "each answer counts once; others speak of the deck that is there";
}

TEST_F(Tournaments, ShowWhereThePlayerStandsAndWhereverHeLooks) {
  List({{.lTournamentUID = 1}});
  // The player is second in his first match and first in his second, and the match at step 4 is
  // still empty. With a top step of 8, step 8 is round 1 and step 4 is round 2.
  const std::vector<TTournament_Match> own{Match(8, 1, 2, 5, c_me), Match(8, 3, 4, c_me, 6), Match(4, 1, 2, 0, 0)};
  Tell(1, {.byTournamentState = 4, .iCurTournamentStep = 4, .iMaxTournamentStep = 8, .lst_tournament_match = own});
  const auto tournament = Get(1);
  EXPECT_EQ(tournament->MaxRound, 3);
  EXPECT_EQ(tournament->CurRound, 2);
  // A match is found by its round and either of its two entry orders. MyUserNoIdx says which side
  // the player is on, 1 or 2, or 0 when he isn't in it.
  EXPECT_EQ(tournament->GetTournamentMatchData(1, 2)->MyUserNoIdx, 2);
  EXPECT_EQ(tournament->GetTournamentMatchData(1, 3)->MyUserNoIdx, 1);
  EXPECT_EQ(tournament->GetTournamentMatchData(2, 2)->MyUserNoIdx, 0);
  EXPECT_EQ(tournament->GetTournamentMatchData(1, 5), nullptr);

  const auto shown = [&] {
    return std::pair(tournament->ListTournamentMatch_Display().size(), tournament->CurTournamentStep_display());
  };
  const auto find = [](std::vector<TTournament_Match> matches) {
    UserData_Tournament::Recv_Rpy_Tournament_Find_Entry({.lTournamentUID = 1, .lst_tournament_match = matches});
  };
  // The step displayed is the lowest among the matches found, here 2. They are kept apart from the
  // player's own matches, and the lookup searches both.
  find({Match(8, 5, 6), Match(2, 7, 8)});
  EXPECT_EQ(shown(), std::pair(size_t(2), 2));
  EXPECT_TRUE(tournament->IsDiffrentCurMatchAndDisplayMatch());
  EXPECT_TRUE(tournament->GetTournamentMatchData(1, 6));
  EXPECT_TRUE(tournament->GetTournamentMatchData(1, 1)) << "he still knows his own";
  // An empty find clears the matches but leaves the step at 2, as there is nothing to take a new
  // one from. Only the reset brings back the player's three matches and step 4.
  find({});
  EXPECT_EQ(shown(), std::pair(size_t(0), 2));
  tournament->ResetMatchTableUI();
  EXPECT_EQ(shown(), std::pair(size_t(3), 4));

  // It is his own part only if every match is the same.
  find(own);
  EXPECT_FALSE(tournament->IsDiffrentCurMatchAndDisplayMatch());
  auto other = own;
  // One different user number is enough, even with equal steps and orders.
  other[0].lMatchUserNo1 = 77;
  find(other);
  EXPECT_EQ(tournament->ListTournamentMatch_Display()[0]->MatchUserNo1, 77);
  find(own);
  EXPECT_FALSE(tournament->IsDiffrentCurMatchAndDisplayMatch());

  // A new list doesn't take from the window what it shows.
  UserData_Tournament::SetCurrTournamentInfo(tournament);
  List({});
  EXPECT_EQ(UserData_Tournament::CurTournamentInfo(), tournament);
  // The object held by the window is updated in place when its UID is listed again. Its three
  // matches survive, since a list carries none.
  List({{.lTournamentUID = 1, .byTournamnetState = 5}});
  EXPECT_EQ(Get(1), tournament);
  EXPECT_EQ(tournament->State, ETOURNAMNET_STATE_RESULT_MAINTAIN);
  EXPECT_EQ(tournament->ListTournamentMatch.size(), 3u);
}

TEST_F(Tournaments, ScrollToTheTopRound) {
  List({{.lTournamentUID = 1}});
  // The result comes from the first match with the highest step, and is the lower of its two
  // orders. In the fourth case step 4 is highest and 3-4 is listed before 1-2, which gives 3; in
  // the last, 7 against 4 gives 4. Without matches it is 1.
  const struct {
    std::vector<TTournament_Match> matches;
    int order;
  } cases[] = {{{}, 1},
               {{Match(16, 1, 2), Match(16, 3, 4), Match(8, 1, 2), Match(8, 5, 6)}, 1},
               {{Match(16, 5, 6), Match(8, 1, 2)}, 5},
               {{Match(2, 5, 6), Match(4, 3, 4), Match(4, 1, 2)}, 3},
               {{Match(2, 5, 6), Match(4, 7, 4)}, 4}};
  for (const auto& [matches, order] : cases) {
    EXPECT_EQ(UserData_Tournament::Recv_Rpy_Tournament_TopRound_Move(
                  {.lTournamentUID = 1, .iCurTournamentStep = 32, .lst_tournament_match = matches}),
              order);
    EXPECT_EQ(Get(1)->CurTournamentStep_display(), 32);
  }
  // An unknown tournament gives 1, although the match in the reply would give 3.
  EXPECT_EQ(UserData_Tournament::Recv_Rpy_Tournament_TopRound_Move(
                {.lTournamentUID = 9, .lst_tournament_match = {Match(4, 3, 4)}}),
            1);
}

TEST_F(Tournaments, TellWhatCanBeWon) {
  const auto rewards = [](int64_t uid) {
    std::string told;
    for (const auto& tier : Get(uid)->ListReward) {
      told += std::to_string(tier.step) + ":";
      for (const TSimpleReward& reward : tier.lstReward) told += " " + std::to_string(reward.iReward_PID);
      told += "; ";
    }
    return told;
  };
  List({{.lTournamentUID = 1}, {.lTournamentUID = 2, .byTournamentType = ETOURNAMENT_TYPE_USER_SECRET}});
  EXPECT_EQ(rewards(1), "");
  // A secret tournament of a player starts with built-in rewards for steps 1, 2 and 4, while the
  // other one has none until the server tells.
  EXPECT_EQ(rewards(2), "1: 1085; 2: 1086; 4: 1087; ");
  for (const int64_t uid : {1, 2}) {
    UserData_Tournament::Recv_Rpy_Tournament_Reward_Info(
        {.lTournamentUID = uid,
         .lst_reward = {{2, {.iReward_PID = 5}}, {1, {.iReward_PID = 6}}, {2, {.iReward_PID = 7}}}});
    // Rewards are grouped by step, in the order in which the steps first appear: both rewards of
    // step 2 come together, ahead of step 1. The built-in ones are replaced, not added to.
    EXPECT_EQ(rewards(uid), "2: 5 7; 1: 6; ");
  }
  List({{.lTournamentUID = 2, .byTournamentType = ETOURNAMENT_TYPE_USER_SECRET}});
  EXPECT_EQ(rewards(2), "2: 5 7; 1: 6; ") << "a new list knows no better";
}

TEST_F(Tournaments, ShowTheirBattlesAgain) {
  const auto replay = [](uint8_t winner) {
    UserData_Tournament::Recv_Rpy_Tournament_Battle_Replay(
        {.byWinTeamIndex = winner,
         .iBattle_RandomSeed = 70 + winner,
         .tPreAtk_Deck = {.strUserName = "Tern", .lst_card = {{.iCardPID = 1}}},
         .tAfterDef_Deck = {.strUserName = "Finch", .lst_card = {{.iCardPID = 2}}}});
    return std::dynamic_pointer_cast<UserData_TournamentStage>(BattleData::GetBattleStageData());
  };
  // The order of the cases matters. The server counts teams from 1, so 1 and 2 become 0 and 1,
  // while 0 leaves the winner as it was: 0 at the start, but 1 after the 2. The first pair is
  // spelled out because bare braces alone wouldn't give the list a type.
  for (const auto& [told, winner] : {std::pair(0, 0), {2, 1}, {0, 1}, {1, 0}}) {
    const auto stage = replay(static_cast<uint8_t>(told));
    ASSERT_TRUE(stage);
    EXPECT_EQ(stage->winTeamServerIndex(), winner);
    EXPECT_EQ(stage->battleRandomSeed(), 70 + told);
    EXPECT_EQ(stage->leftDeck()->deckName + " - " + stage->rightDeck()->deckName, "Tern - Finch");
  }
  EXPECT_EQ(BattleData::GetBattleStageData()->battleMode(), Battle::eModeType::TOURNAMENT);
  EXPECT_EQ(BattleData::GetontentsMoney(), eBattleCostType::FormRing);
}

TEST_F(Tournaments, RemindThePlayerOfWhatHeHasJoined) {
  const TTournamnet_Base other{.lTournamentUID = 1, .iCurJoinUserCount = 3};
  const TTournamnet_Base joined{.lTournamentUID = 2, .iCurJoinUserCount = 4, .byUserJoin = 1};
  List({other, joined});
  // Only the joined tournament gets reminders. Old ones are taken back first when it is new or its
  // state has changed; the same list again plans without taking anything back.
  EXPECT_EQ(notifications.Planned(), "nothing 2, match 2, deck 2, end 2");
  List({other, joined});
  EXPECT_EQ(notifications.Planned(), "match 2, deck 2, end 2");
  auto later = joined;
  later.byTournamnetState = ETOURNAMENT_STATE_READY;
  List({other, later});
  EXPECT_EQ(notifications.Planned(), "nothing 2, match 2, deck 2, end 2") << "it has got on sooner than planned";
  Tell(1, {});
  EXPECT_EQ(notifications.Planned(), "");
  UserData_Tournament::Recv_Rpy_Tournament_Join({.lTournamentUID = 1});
  EXPECT_TRUE(Get(1)->UserJoin);
  // It is 1 and not 4, because the empty details told just before have replaced the listed 3 with
  // 0.
  EXPECT_EQ(Get(1)->CurrJoinUserCount, 1);
  Tell(1, {.iTournamentJoinUserCnt = 6});
  EXPECT_EQ(Get(1)->CurrJoinUserCount, 6);
  // The join and the details after it together plan one full set, with nothing doubled.
  EXPECT_EQ(notifications.Planned(), "nothing 1, match 1, deck 1, end 1");
}

TEST_F(Tournaments, AreForgottenAtTheLogout) {
  List({{.lTournamentUID = 1, .lRemainTime = 50, .lCreateUserNo = c_me}});
  UserData_Tournament::SetCurrTournamentInfo(Get(1));
  UserData_Tournament::Recv_Rpy_Tournament_Battle_Record(
      {.lTargetUserNo = 5, .strTargetUserName = "Tern", .lst_battle_record = {{.lBattleUID = 8}}});
  EXPECT_EQ(UserData_Tournament::GetTournamentRecordData()->ListBattleRecord[0].lBattleUID, 8);
  // The handler of the reply returns the 3 passed here, and only once; the second reply finds 0.
  UserData_Tournament::Send_Req_Tournament_Battle_Popup(1, 3, 4);
  EXPECT_EQ(UserData_Tournament::Recv_Rpy_Tournament_Battle_Popup(), 3);
  EXPECT_EQ(UserData_Tournament::Recv_Rpy_Tournament_Battle_Popup(), 0);

  // Goes through each kind of data filled in above: the list, the current tournament, the player's
  // own one, the battle record and the countdown. The gender limit falls back to "Any", as with
  // nothing chosen.
  const auto expectNothing = [] {
    EXPECT_EQ(Get(1), nullptr);
    EXPECT_EQ(UserData_Tournament::CurTournamentInfo(), nullptr);
    EXPECT_FALSE(UserData_Tournament::CanTournamentCancel());
    EXPECT_EQ(UserData_Tournament::GetTournamentRecordData(), nullptr);
    EXPECT_EQ(UserData_Tournament::GetRemainTimeString(), "");
    EXPECT_EQ(UserData_Tournament::GetLimitGenderString(), "Any");
  };
  UserData_Account::DoLogOut();
  expectNothing();
  // Releasing after the logout must cope with data that is already gone.
  UserData_Account::Release();
  expectNothing();
  // With the account released, a list that still arrives isn't kept, and a ready reply finds no
  // deck waiting.
  List({{.lTournamentUID = 1}});
  EXPECT_TRUE(UserData_Tournament::Recv_Rpy_Tournament_Ready({.byRenewal = 1}) == 0 && !Get(1));
}
