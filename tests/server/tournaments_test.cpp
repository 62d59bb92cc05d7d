/*
 * Plays tournaments from joining to the prize, through the requests that a game sends, with the
 * clock and the dice in the hands of the test. Most tests join, set the strength in the database
 * so that the opponents are known to be weak, and then go from one choice of decks to the next
 * until there is a result. The server does its work while it is pumped, so time that is wound on
 * has no effect before that. Other tests look at the parts alone: the rating of a player, the
 * line-up and the decks of neighbours. The later fixture adds tournaments that players set up
 * themselves, with rings as the price, a password and letters that bring back what was paid.
 */
#include <bit>
#include <set>

#include "data/CardTables.h"
#include "data/TournamentPlanTable.h"
#include "model/battles/BattlePlayData.h"
#include "model/tournaments/UserData_TournamentStage.h"
#include "net/records/Tournament.h"
#include "server/Answers.h"
#include "server/FightingAccount.h"
#include "server/battles/Rating.h"
#include "server/neighbours/Neighbour.h"
#include "server/tournaments/LineUp.h"
#include "server/tournaments/Tournament.h"
#include "server/tournaments/TournamentCourse.h"

namespace {
// Items: thirty of the first pay for a tournament of one's own, and winning a bronze one brings
// five. The second is the prize for winning one's own.
constexpr int c_ring = 1084, c_cup = 1085;

class TournamentTest : public FightingAccount {
 protected:
  // Frames go by until nothing is left to do.
  void Wait(int64_t seconds) {
    // Time has to move first, as the loop looks for tournaments whose time is up. One that is due
    // again after a step is pumped again, so a long wait can lead through several rounds. Wait(0)
    // leaves the clock alone and does what is already due.
    time.WindOn(seconds);
    while (db.Get<bool>("SELECT 1 FROM tournament WHERE until <= ? LIMIT 1", time.Now())) servers.Pump();
  }
  // Answers an empty record if this caller isn't shown the tournament; its uid of 0 is how tests
  // see that it is hidden.
  TTournamnet_Base Listed(int64_t uid, Caller& who) {
    for (TTournamnet_Base& each : who.Ask(Req_Tournament_List{}).lst_tournament)
      if (each.lTournamentUID == uid) return std::move(each);
    return {};
  }
  TTournamnet_Base Listed(int64_t uid) { return Listed(uid, caller); }
  // The list can hold several of a type, some of them already begun, so the state is checked too.
  TTournamnet_Base Open(ETOURNAMENT_TYPE type) {
    for (TTournamnet_Base& each : caller.Ask(Req_Tournament_List{}).lst_tournament)
      if (each.byTournamentType == type && each.byTournamnetState == ETOURNAMNET_STATE_JOIN) return std::move(each);
    ADD_FAILURE() << "there is always one";
    return {};
  }
  int64_t Join(ETOURNAMENT_TYPE type = ETOURNAMENT_TYPE_MINI_BRONZE) {
    const int64_t uid = Open(type).lTournamentUID;
    EXPECT_EQ(caller.Ask(Req_Tournament_Join{uid, {}}).byRet, ETOURNAMENT_RESULT_SUCCESS);
    return uid;
  }
  // Whom he meets.
  void Rate(int64_t player, int strength) {
    db.Do("UPDATE tournament_player SET strength = ? WHERE player = ?", strength, player);
  }
  // From one chance to get ready to the next, or to the end.
  void GoToDecks(int64_t uid) {
    // Does nothing if decks can be chosen already. After getting ready, a test must therefore
    // first Wait(0) or let the time run out, or it stays in the same round. The limit of 8 ends
    // the loop if the tournament never comes to rest or isn't listed any more.
    for (int i = 0; i < 8 && !IsAtRest(uid); ++i) Wait(Listed(uid).lRemainTime);
  }
  bool IsAtRest(int64_t uid) {
    const auto state = Listed(uid).byTournamnetState;
    return state == ETOURNAMENT_STATE_READY || state == ETOURNAMNET_STATE_RESULT_MAINTAIN;
  }
  Rpy_Tournament_Info Look(int64_t uid) { return caller.Ask(Req_Tournament_Info{uid, 0, 0}); }

  // What players can do and what they have done is known when they have seen the battle.
  int Fought() { return Ann().HasDone(eDeed::Fought, Member::c_ever, EGAME_MAP_TOURNAMENT); }

  // All that was fought looks the same on players' devices.
  int Watch(int64_t uid) {
    // Matches decided without a battle have no replay. They are left out here, so the number
    // answered tells how many were really fought.
    const auto battles =
        db.All<int64_t>("SELECT uid FROM tournament_match WHERE tournament = ? AND replay IS NOT NULL", uid);
    for (const auto& [battle] : battles) {
      const auto replay = caller.Ask(Req_Tournament_Battle_Replay{uid, battle, {}});
      EXPECT_EQ(replay.byRet, ETOURNAMENT_RESULT_SUCCESS);
      UserData_TournamentStage stage;
      stage.Recv_Rpy_Tournament_Battle_Replay(replay);
      // The model of the game plays the battle again from the replay and compares its own result
      // with the one that was sent.
      const auto seen = stage.CreateBattlePlayData();
      EXPECT_TRUE(seen && !seen->isResultMissMatch())
          << replay.tPreAtk_Deck.strUserName << " against " << replay.tAfterDef_Deck.strUserName;
    }
    return static_cast<int>(battles.size());
  }
};
}  // namespace

TEST_F(TournamentTest, APlayerWinsAndGetsHisPrize) {
  const int64_t uid = Join();
  EXPECT_EQ(Listed(uid).byUserJoin, 1);
  EXPECT_EQ(caller.Ask(Req_Tournament_Join{uid, {}}).byRet, ETOURNAMENT_RESULT_ALREADY_JOIN);
  EXPECT_EQ(caller.Ask(Req_Tournament_Ready{uid, 0, c_deck}).byRet, ETOURNAMENT_RESULT_NOT_READY_STEP);
  EXPECT_EQ(caller.Ask(Req_Change_NickName{"Anna"}).byRet, ECHAGNE_NICKNAME_JOINED_TOURNAMNET);
  // With the lowest strength she is given the easiest neighbours, so she can be expected to win
  // all three rounds.
  Rate(no, 1);
  const int power = Ann().Have(c_power);
  for (const int step : {8, 4, 2}) {
    GoToDecks(uid);
    // The first look after a victory reports it, and the next one doesn't. GoToDecks asks for the
    // list and not for the info, so it doesn't use up this one report.
    const auto info = Look(uid);
    ASSERT_EQ(info.byTournamentState, ETOURNAMENT_STATE_READY);
    EXPECT_EQ(info.iCurTournamentStep, step);
    EXPECT_EQ(info.iMyTournamentLastStep, step);
    // Matches of earlier rounds stay in the list: 4 at first, then 4 + 2 = 6, then 6 + 1 = 7.
    EXPECT_EQ(info.lst_tournament_match.size(), static_cast<size_t>(step == 8 ? 4 : step == 4 ? 6 : 7));
    EXPECT_EQ(info.byReady, ETOURNAMENT_DO_NOT_READY);
    EXPECT_EQ(info.byWinLoseEffectShow, step != 8);
    EXPECT_EQ(Look(uid).byWinLoseEffectShow, 0) << "he has seen it";
    const auto ready = caller.Ask(Req_Tournament_Ready{uid, 0, c_deck});
    ASSERT_EQ(ready.byRet, ETOURNAMENT_RESULT_SUCCESS);
    EXPECT_EQ(ready.byRenewal, 1) << "nobody else has to be waited for";
    EXPECT_EQ(ready.lst_tournament_deck.at(0).iPID, 407);
    Wait(0);
    EXPECT_EQ(Listed(uid).byTournamnetState, ETOURNAMNET_STATE_BATTLE);
    EXPECT_GT(Listed(uid).lRemainTime, 0);
  }
  // One battle power for each of the three rounds.
  EXPECT_EQ(Ann().Have(c_power), power - 3);
  GoToDecks(uid);
  const auto end = Look(uid);
  EXPECT_EQ(end.byTournamentState, ETOURNAMNET_STATE_RESULT_MAINTAIN);
  EXPECT_EQ(end.iCurTournamentStep, 1);
  ASSERT_EQ(end.iMyTournamentLastStep, 1);
  EXPECT_EQ(end.byWinLoseEffectShow, 1);
  // All of 4 + 2 + 1 matches were fought, those among neighbours too, while only the three of her
  // own count as her deeds.
  EXPECT_EQ(Watch(uid), 7);
  EXPECT_EQ(Fought(), 3);
  EXPECT_EQ(caller.Ask(Req_Change_NickName{"Anna"}).byRet, 1);

  const auto mails = caller.Ask(Req_Mail_List{EMAIL_STATE_NORMAL, 0}).lst_mail;
  ASSERT_EQ(mails.size(), 1u);
  // The prize lies in the mail and reaches the account when the letter is taken.
  caller.Ask(Req_Mail_Recv{mails.front().lUID});
  EXPECT_EQ(Ann().Have(c_ring), 5);
  const auto record = caller.Ask(Req_Tournament_Battle_Record{uid, no});
  EXPECT_EQ(record.iCurTournament_LastStep, 1);
  ASSERT_EQ(record.lst_battle_record.size(), 3u);
  for (const auto& battle : record.lst_battle_record) EXPECT_TRUE(battle.byWin && battle.lBattleUID);
}

TEST_F(TournamentTest, ALargeOneTakesLittleRoomAndIsShownInParts) {
  const int64_t uid = Join(ETOURNAMENT_TYPE_GM);
  Rate(no, 1);
  GoToDecks(uid);
  // 64 players need six rounds. They are shown in parts of eight players with three rounds each:
  // 64, 32 and 16 at depth 1, then 8, 4 and 2 at depth 2. So the number of matches runs through 4,
  // 6 and 7 twice.
  for (int i = 0; i < 6; ++i) {
    EXPECT_EQ(Look(uid).lst_tournament_match.size(), i % 3 == 0 ? 4u : i % 3 == 1 ? 6u : 7u);
    const TTournamnet_Base listed = Listed(uid);
    EXPECT_EQ(listed.byCurEntryDepth, i < 3 ? 1 : 2);
    ASSERT_EQ(caller.Ask(Req_Tournament_Ready{uid, 0, c_deck}).byRenewal, 1);
    Wait(0);
    GoToDecks(uid);
  }
  // 32 + 16 + 8 + 4 + 2 + 1 battles.
  EXPECT_EQ(Watch(uid), 63);
  EXPECT_LT(db.Get<int>("SELECT sum(length(replay) + 60) FROM tournament_match WHERE tournament = ?", uid), 50'000);

  // The part that is found holds the places 17 to 24, the third group of eight: four matches of
  // step 64, two of step 32 and, as the last, the third match of step 16.
  const auto part = caller.Ask(Req_Tournament_Find_Entry{uid, 32, 11}).lst_tournament_match;
  ASSERT_EQ(part.size(), 7u);
  EXPECT_EQ(part.front().iBattleTournamentStep, 64);
  EXPECT_EQ(part.front().iMatchUser_EntryOrder1, 17);
  EXPECT_EQ(part.back().iBattleTournamentStep, 16);
  EXPECT_EQ(part.back().iBattleOrder, 3);
  const auto top = caller.Ask(Req_Tournament_TopRound_Move{uid}).lst_tournament_match;
  ASSERT_EQ(top.size(), 7u);
  EXPECT_EQ(top.back().iBattleTournamentStep, 2);
}

TEST_F(TournamentTest, WhoeverShowsAWeakDeckMeetsTheSameOpponents) {
  const auto rate = [&] {
    // Each rating begins with the same dice, so two of them differ only if the player's cards make
    // a difference.
    chance.draw = [dice = std::mt19937(1)](int limit) mutable { return static_cast<int>(dice() % limit); };
    Rating rating(Ann());
    while (!rating.IsKnown()) rating.Fight(chance);
    return rating.Strength();
  };
  const int strength = rate();
  EXPECT_GT(strength, 50);
  // One card is left in the deck, and then none. Neither changes the rating, since it goes by the
  // cards he owns.
  db.Do("DELETE FROM deck_cell WHERE player = ? AND cell > 0", no);
  EXPECT_EQ(rate(), strength);
  db.Do("DELETE FROM deck_cell WHERE player = ?", no);
  EXPECT_EQ(rate(), strength);
  // These seven have just over the experience at which level 20 begins. If the choice went by
  // experience alone, they would push better cards aside and lower the rating.
  for (const int common : {101, 201, 301, 401, 303, 402, 203})
    Card(common, MasterTable_CardLevel::GetData(20)->expBegin + 1);
  EXPECT_GE(rate(), strength) << "nor do weak cards that have learnt a little more hide the others";
  db.Do("UPDATE card SET exp = 0 WHERE player = ?", no);
  EXPECT_LT(rate(), strength) << "it is his cards that count";
  // Without a single card the rating still ends, with the lowest strength.
  db.Do("DELETE FROM card WHERE player = ?", no);
  EXPECT_EQ(rate(), 1);
}

// Otherwise cups could be won by owning what finds no place beside the others.
TEST_F(TournamentTest, OwningMoreCardsNeverLowersARating) {
  const auto rate = [&] {
    constexpr int c_ratings = 12;  // one alone has a good deal of luck in it
    int sum = 0;
    for (int i = 0; i < c_ratings; ++i) {
      // The seeds 0 to 11 are the same before and after cards are added, so both averages rest on
      // the same luck.
      chance.draw = [dice = std::mt19937(i)](int limit) mutable { return static_cast<int>(dice() % limit); };
      Rating rating(Ann());
      while (!rating.IsKnown()) rating.Fight(chance);
      sum += rating.Strength();
    }
    return sum / c_ratings;
  };
  const std::pair<const char*, std::vector<int>> c_cases[] = {{"only for the back row", {112, 211}},
                                                              {"two of them at most", {109, 209, 309, 409, 504}},
                                                              {"one of them at most", {110, 210, 310, 410}}};
  for (const auto& [what, more] : c_cases) {
    db.Do("DELETE FROM deck_cell WHERE player = ?", no);
    db.Do("DELETE FROM card WHERE player = ?", no);
    // Adds to the cards he has and rates him again. The second call thus rates the first nine
    // together with the new ones, which have a higher level but can't all find a place in a deck.
    const auto collect = [&](const std::vector<int>& cards, int level) {
      for (const int pid : cards) Card(pid, MasterTable_CardLevel::GetData(level)->expBegin);
      return rate();
    };
    const int before = collect({104, 105, 108, 208, 308, 408, 302, 403, 103}, 20);
    EXPECT_GE(collect(more, 25), before) << what;
  }
}

TEST_F(TournamentTest, WhoeverBringsWeakFriendsMeetsHisEqualsAllTheSame) {
  // Puts him, with a strength of 100, and some friends with a strength of 1 into a line-up for
  // eight; neighbours take the places that are left.
  const auto draw = [&](int friends, bool canGrow) {
    std::vector<TournamentEntry> players{{.player = no, .strength = 100}};
    for (int i = 1; i <= friends; ++i) players.push_back({.player = no + i, .strength = 1});
    return LineUp::Draw(players, 8, chance, canGrow);
  };
  for (const int friends : {0, 1, 2, 3}) {
    const std::vector<int64_t> places = draw(friends, true);
    ASSERT_EQ(places.size(), 8u);
    const auto his = static_cast<size_t>(std::ranges::find(places, no) - places.begin());
    std::map<int, int> strongest;  // by the round in which he can meet them
    for (size_t i = 0; i < places.size(); ++i)
      if (const auto neighbour = Neighbour::Find(places[i]))
        strongest[std::bit_width(i ^ his)] = std::max(strongest[std::bit_width(i ^ his)], neighbour->strength);
    // Without friends he meets neighbours of up to 82, 95 and 108 in the three rounds. One friend
    // leaves him alone for two rounds, with 82 and 108; two or three leave him one, with 108.
    // After that round the neighbours are those on the way of his friends, with less than 10.
    const int alone = friends ? friends > 1 ? 1 : 2 : 3;  // until this round
    EXPECT_EQ(strongest[alone], 108) << friends << " friends";
    for (int round = 1; round < alone; ++round) EXPECT_EQ(strongest[round], round == 1 ? 82 : 95);
    for (int round = alone + 1; round <= 3; ++round)
      EXPECT_LT(strongest[round], 10) << "their own way is as easy as ever";
  }
  // Seven friends and he fill all eight places. Where the tournament can grow, the answer is then
  // empty, as no line-up of this size will do; where it can't, the places are given as they are.
  EXPECT_TRUE(draw(7, true).empty()) << "there must be room for his equals";
  EXPECT_EQ(draw(7, false).size(), 8u) << "but not among those who have set it up themselves";
}

TEST_F(TournamentTest, TwoPlayersMeetInTheFinalAndHearOfEachOther) {
  const int64_t bob = MakePlayer("Bob");
  Caller his(transport, desk);
  his.SignIn("Bob");
  // Bob gets a single card with a great deal of experience, enough for a deck that beats weak
  // neighbours.
  const TDeckSlot hero{At(bob).GiveCard(409, 1'000'000).lReward_UID, 409};
  ASSERT_EQ(his.Ask(Req_DeckSet{.byDeckSetType = EDECKSET_CREATE, .tDeck = {.lst_DeckSlot = {hero}}}).byRet, 1);
  At(bob).Give(c_power, 20);
  const int64_t uid = Join();
  ASSERT_EQ(his.Ask(Req_Tournament_Join{uid, {}}).byRet, 1);
  Rate(no, 1);
  Rate(bob, 1);
  for (const int step : {8, 4, 2}) {
    GoToDecks(uid);
    // With two players, one who is ready isn't enough; the answer says so, and the second one's
    // ready lets the round begin.
    EXPECT_EQ(caller.Ask(Req_Tournament_Ready{uid, 0, c_deck}).byRenewal, 0) << "the other isn't ready";
    // 255 in place of a deck means the one that was chosen before.
    EXPECT_EQ(caller.Ask(Req_Tournament_Ready{uid, 0, 255}).byRet, ETOURNAMENT_RESULT_SUCCESS) << "the same deck";
    // Forgets the news of earlier rounds, so that what is found below has come from Bob's ready.
    caller.heard = {};
    EXPECT_EQ(his.Ask(Req_Tournament_Ready{uid, 0, 0}).byRenewal, 1) << step;
    Wait(0);
    caller.Pump();
    const auto* news = caller.heard.Find<Rpy_Tournament_Ready>();
    ASSERT_TRUE(news) << "she hears that it goes on";
    EXPECT_EQ(news->byRenewal, 1);
    EXPECT_EQ(news->lst_tournament_deck.size(), 9u);
  }
  const auto final = Look(uid).lst_tournament_match.back();
  // The line-up has kept the two apart until the last round, though both have the same strength.
  EXPECT_EQ((std::set{final.lMatchUserNo1, final.lMatchUserNo2}), (std::set{no, bob}));
  GoToDecks(uid);
  EXPECT_EQ(Watch(uid), 7);
  // Either of them may win: the winner ends at step 1 and the other at 2, which makes 3.
  EXPECT_EQ(Look(uid).iMyTournamentLastStep + his.Ask(Req_Tournament_Info{uid, 0, 0}).iMyTournamentLastStep, 3);
}

TEST_F(TournamentTest, WhoeverNeverComesCostsTheOthersTwoMinutes) {
  MakePlayer("Bob");
  Caller his(transport, desk);
  his.SignIn("Bob");
  const int64_t uid = Join();
  ASSERT_EQ(his.Ask(Req_Tournament_Join{uid, {}}).byRet, 1);
  // Both get the lowest strength at once, so that neither is beaten by a neighbour before the
  // others are missed.
  db.Do("UPDATE tournament_player SET strength = 1");
  GoToDecks(uid);
  EXPECT_EQ(Listed(uid).lRemainTime, 600);
  // Ten minutes are given for choosing. As soon as the first is ready, the rest have two, and both
  // players are sent a new list with the shorter time.
  caller.Ask(Req_Tournament_Ready{uid, 0, c_deck});
  for (Caller* each : {&caller, &his}) {
    each->Pump();
    const auto* news = each->heard.Find<Rpy_Tournament_List>();
    ASSERT_TRUE(news) << "nobody looks at a time that doesn't hold any more";
    const auto cup = std::ranges::find(news->lst_tournament, uid, &TTournamnet_Base::lTournamentUID);
    ASSERT_NE(cup, news->lst_tournament.end());
    EXPECT_EQ(cup->lRemainTime, 120);
    EXPECT_EQ(cup->byReadyState, each == &caller ? ETOURNAMNET_READY : ETOURNAMENT_DO_NOT_READY);
  }
  // 20 of the 120 seconds are left. Getting ready again must not start them anew, or one player
  // could hold up the others.
  Wait(100);
  caller.Ask(Req_Tournament_Ready{uid, 0, c_deck});
  EXPECT_EQ(Listed(uid).lRemainTime, 20) << "another deck brings no other time";
  Wait(20);
  EXPECT_EQ(Listed(uid).byTournamnetState, ETOURNAMNET_STATE_BATTLE);
  GoToDecks(uid);
  EXPECT_EQ(Listed(uid, his).byReadyState, ETOURNAMNET_LOSE);
}

// A large cup has thousands of players, and nobody is answered until all have been told.
TEST_F(TournamentTest, WhoeverIsReadyFirstIsHeardByThoseWhoAreThere) {
  const int64_t uid = Join();
  std::vector<int64_t> friends;
  std::vector<std::unique_ptr<Caller>> theirs;
  for (const std::string name : {"Bob", "Eve"}) {
    friends.push_back(MakePlayer(name));
    theirs.emplace_back(std::make_unique<Caller>(transport, desk))->SignIn(name);
    ASSERT_EQ(theirs.back()->Ask(Req_Tournament_Join{uid, {}}).byRet, 1);
  }
  // Eve has joined but is gone, so no message is to be made for her.
  theirs.back()->Leave();
  db.Do("UPDATE tournament_player SET strength = 1");
  GoToDecks(uid);
  Member ann = Ann();
  Rpy_Tournament_Ready reply;
  // The request is answered directly and not through a caller, so the messages for others are
  // still in the outbox and can be counted by receiver.
  Answer(ann, Req_Tournament_Ready{uid, 0, c_deck}, reply);
  std::set<int64_t> told;
  for (const auto& [who, message] : outbox.ForOthers()) told.insert(who);
  EXPECT_EQ(told, (std::set{no, friends.front()}));
}

TEST_F(TournamentTest, NobodyWaitsForAClockThatWasAhead) {
  constexpr int64_t c_ahead = 5 * 86400;
  // How long to wait after joining or the choice of decks, and how many seconds must be left once
  // the clock is right again: the full time of each state, 180 to join, 600 for decks and 3600 for
  // a result.
  const struct {
    const char* when;
    bool hasBegun;
    int64_t since, left;
  } c_cases[] = {{"others could still join", false, 0, 180},
                 {"decks were chosen", true, 0, 600},
                 {"it was decided", true, 86400, 3600}};
  for (const auto& [when, hasBegun, since, left] : c_cases) {
    // The tournament gets its times while the clock is five days ahead. When the clock goes back,
    // these times lie days in the future, and without a correction everybody would wait for them.
    time.WindOn(c_ahead);
    const int64_t uid = Join();
    if (hasBegun) GoToDecks(uid);
    Wait(since);
    Look(uid);
    time.WindOn(-c_ahead);
    // It is made for what its constructor does: a course that begins anew sets right the times
    // that lie too far ahead. So it must come after the clock has gone back.
    const TournamentCourse begunAnew(desk, db, time, chance);
    EXPECT_EQ(Listed(uid).lRemainTime, left) << when;
    // Long enough to finish and clear away this tournament, even after the clock went back, so
    // that the next case starts with another.
    Wait(8 * 86400);
  }
}

TEST_F(TournamentTest, NobodyIsKeptOutByOthers) {
  const int64_t uid = Join();
  // Nine more join a tournament that begins with eight places, and each of them must still be
  // shown a free one.
  for (int i = 0; i < 9; ++i) {
    const std::string name = "Crowd " + std::to_string(i);
    At(MakePlayer(name)).GiveCard(901);
    Caller one(transport, desk);
    one.SignIn(name);
    EXPECT_LT(Listed(uid, one).iCurJoinUserCount, Listed(uid, one).iMaxJoinUserCount) << "or his game wouldn't ask";
    EXPECT_EQ(one.Ask(Req_Tournament_Join{uid, {}}).byRet, ETOURNAMENT_RESULT_SUCCESS);
  }
  db.Do("UPDATE tournament_player SET strength = 50");
  GoToDecks(uid);
  const auto begun = Look(uid);
  // Ten players don't fit into eight places, so it has grown to sixteen.
  EXPECT_EQ(begun.iMaxTournamentStep, 16);
  EXPECT_EQ(begun.iMyTournamentLastStep, 16);
  // Players have numbers below 1000 and neighbours don't. So this counts the places of players in
  // the first round: Ann and the nine others, nobody left out.
  EXPECT_EQ(db.Get<int>("SELECT sum((first < 1000) + (second < 1000)) FROM tournament_match"), 10);
}

TEST_F(TournamentTest, WhoIsNotReadyLosesAndTheOthersGoOn) {
  const int64_t uid = Join();
  GoToDecks(uid);
  EXPECT_EQ(Listed(uid).lRemainTime, 600);
  Wait(600);
  GoToDecks(uid);
  const auto record = caller.Ask(Req_Tournament_Battle_Record{uid, no}).lst_battle_record;
  ASSERT_EQ(record.size(), 1u);
  // A match lost by not being ready has no battle to watch and no reason on the side of the loser;
  // the winner's record below has the reason.
  EXPECT_FALSE(record[0].byWin || record[0].byDrawReason || record[0].lBattleUID);
  const auto opponent = caller.Ask(Req_Tournament_Battle_Record{uid, record[0].lBattle_UserNo}).lst_battle_record;
  EXPECT_TRUE(opponent.back().byWin && opponent.back().byDrawReason);
  EXPECT_EQ(caller.Ask(Req_Tournament_Ready{uid, 0, c_deck}).byRet, ETOURNAMENT_RESULT_LOSED);
  // At most 12 steps of 3 seconds, far less than the ten minutes of one choice. With her out, the
  // rounds left are among neighbours and must follow each other quickly.
  for (int i = 0; i < 12 && Listed(uid).byTournamnetState != ETOURNAMNET_STATE_RESULT_MAINTAIN; ++i) Wait(3);
  EXPECT_EQ(Listed(uid).byTournamnetState, ETOURNAMNET_STATE_RESULT_MAINTAIN) << "nobody waits for neighbours";
  EXPECT_TRUE(caller.Ask(Req_Mail_List{EMAIL_STATE_NORMAL, 0}).lst_mail.empty());
}

TEST_F(TournamentTest, AResultStaysUntilItHasBeenSeen) {
  const int64_t bob = MakePlayer("Bob");
  Caller his(transport, desk);
  his.SignIn("Bob");
  const int64_t uid = Join();
  Wait(86400);  // as after a pause: it goes on to its end
  EXPECT_EQ(Listed(uid).byTournamnetState, ETOURNAMNET_STATE_RESULT_MAINTAIN);
  // Bob hasn't joined, and a day later it is no longer in his list, while Ann still has it because
  // she hasn't looked at the result.
  EXPECT_EQ(Listed(uid, his).lTournamentUID, 0) << "others can see it for an hour";
  EXPECT_EQ(his.Ask(Req_Tournament_Simple_Info{uid}).byTournamentState, ETOURNAMNET_STATE_DELETE);
  // With her look the last hour begins; after it the tournament is gone for her too.
  EXPECT_EQ(Look(uid).iStateRemainTime, 3600);
  Wait(3600);
  EXPECT_EQ(Look(uid).byTournamentState, ETOURNAMNET_STATE_DELETE);
  // The matches are kept for some days longer, and then their rows are deleted.
  Wait(7 * 86400);
  EXPECT_EQ(db.Get<int>("SELECT count(*) FROM tournament_match"), 0);
  EXPECT_EQ(bob, At(bob).no);
}

TEST_F(TournamentTest, NobodyPlaysWhatNobodyJoins) {
  const int64_t uid = Open(ETOURNAMENT_TYPE_MINI_BRONZE).lTournamentUID;
  // 180 seconds is the time to join. Nobody did, so it isn't played but dropped.
  Wait(180);
  EXPECT_EQ(caller.Ask(Req_Tournament_Simple_Info{uid}).byTournamentState, ETOURNAMNET_STATE_DELETE);
  EXPECT_EQ(caller.Ask(Req_Tournament_Join{uid, {}}).byRet, ETOURNAMENT_RESULT_OVER_JOIN_TIME);
  EXPECT_NE(Open(ETOURNAMENT_TYPE_MINI_BRONZE).lTournamentUID, uid);
  // The next one has just been listed, and yet the table is empty: a tournament has no row before
  // somebody joins.
  EXPECT_EQ(db.Get<int>("SELECT count(*) FROM tournament"), 0);
}

TEST_F(TournamentTest, NeighboursKeepTheRulesOfNeighbours) {
  std::set<std::string> seen;
  // Every ten minutes another one of this type is open, so eight waits lead through eight
  // different titles.
  for (int i = 0; i < 8; ++i, Wait(600)) {
    const TTournamnet_Base listed = Open(ETOURNAMENT_TYPE_USER);
    seen.insert(listed.strMainTitle);
    const auto tournament = Tournament::Find(db, listed.lTournamentUID, time.Now());
    // Without a row in the database, the rules still follow from the uid and the time.
    const Crew::Rules rules = tournament->Rules();
    EXPECT_TRUE(Neighbour::Find(listed.lCreateUserNo));
    for (const Neighbour& each : Neighbour::All()) {
      int cost = 0;
      for (const TBattle_Card& card : each.Deck(0, rules).lst_card)
        if (const MasterData_Card* master = MasterTable_Card::GetData(card.iCardPID)) {
          cost += master->cost;
          EXPECT_TRUE(!rules.admits || rules.admits(*master)) << each.name << " in " << listed.strMainTitle;
        }
      // A cost of 0 would mean that the rules leave a neighbour without any card, and so without a
      // deck.
      EXPECT_TRUE(cost > 0 && cost <= rules.costMax) << each.name << " in " << listed.strMainTitle;
    }
  }
  EXPECT_EQ(seen.size(), 8u);
}

TEST_F(TournamentTest, DecksMustFitTheRules) {
  while (Open(ETOURNAMENT_TYPE_USER).strMainTitle != "CUP_1") Wait(600);
  const int64_t uid = Join(ETOURNAMENT_TYPE_USER);
  GoToDecks(uid);
  // Three refusals: a deck that breaks the rules, one that doesn't exist, and the last chosen one
  // when none has been chosen yet. None of them may count as being ready.
  EXPECT_EQ(caller.Ask(Req_Tournament_Ready{uid, 0, c_deck}).byRet, ETOURNAMENT_RESULT_DIFF_BATTLE_CONDITION);
  EXPECT_EQ(caller.Ask(Req_Tournament_Ready{uid, 0, 77}).byRet, EDECK_RESULT_INVALID_DECK_INFO);
  EXPECT_EQ(caller.Ask(Req_Tournament_Ready{uid, 0, 255}).byRet, EDECK_RESULT_INVALID_DECK_INFO);
  // With the first two cards alone the deck fits the rules.
  db.Do("DELETE FROM deck_cell WHERE player = ? AND cell > 1", no);
  const int power = Ann().Have(c_power);
  // The 0 leaves the choice open, so the round doesn't begin although no other player is missing.
  // The 1 below settles it, and then it goes on at once.
  EXPECT_EQ(caller.Ask(Req_Tournament_Ready{uid, 0, c_deck}).byRenewal, 0) << "he may think again";
  EXPECT_EQ(Look(uid).lst_my_tournament_deck.at(0).iPID, 407);
  EXPECT_EQ(caller.Ask(Req_Tournament_Ready{uid, 1, 255}).byRenewal, 1) << "now it is for good";
  EXPECT_EQ(Ann().Have(c_power), power) << "battles among players cost nothing";
}

class OwnTournamentTest : public TournamentTest {
 protected:
  // Exactly the price of one tournament, so tests can see from the rings whether it was paid or
  // given back.
  OwnTournamentTest() { Ann().Give(c_ring, 30); }
  // Settings that are accepted as they stand; tests change single ones. The blank before the title
  // is meant to be cut off. Both times are in minutes: 120 between battles and 60 for joining,
  // which show up as 7200 and 3600 seconds.
  static Req_Tournament_Create Wish() {
    return {.tTournament = {.strMainTitle = " Small fry",
                            .strText = "For two at the bar.",
                            .byBattle_Level_Min = 1,
                            .byBattle_Level_Max = 40,
                            .iImPossible_DeckCost = 30,
                            .iMaxJoinUserCount = 4},
            .iBattle_IntervalMin = 120,
            .iParticipationMin = 60};
  }
  int Create(const Req_Tournament_Create& wish) { return caller.Ask(wish).byRet; }
  // Answers 0 if none that she has set up is listed, as after a cancel or the end.
  int64_t Mine() {
    for (const TTournamnet_Base& each : caller.Ask(Req_Tournament_List{}).lst_tournament)
      if (each.lCreateUserNo == no) return each.lTournamentUID;
    return 0;
  }
};

TEST_F(OwnTournamentTest, IsPlayedByTheRulesAndTheTimeOfWhoHasMadeIt) {
  ASSERT_EQ(Create(Wish()), ETOURNAMENT_RESULT_SUCCESS);
  EXPECT_EQ(Ann().Have(c_ring), 0);
  EXPECT_EQ(Create(Wish()), ETOURNAMENT_RESULT_ALREADY_CREATE);
  const int64_t uid = Mine();
  EXPECT_EQ(Listed(uid).strMainTitle, "Small fry");
  EXPECT_EQ(Listed(uid).byTournamentType, ETOURNAMENT_TYPE_USER);
  ASSERT_EQ(caller.Ask(Req_Tournament_Join{uid, {}}).byRet, 1);
  Rate(no, 1);
  // Four players make two rounds. Being ready with a 0 doesn't shorten them, so the two hours have
  // to pass each time, and it can't be cancelled any more.
  for (int i = 0; i < 2; ++i) {
    GoToDecks(uid);
    EXPECT_EQ(Listed(uid).lRemainTime, 2 * 3600);
    EXPECT_EQ(caller.Ask(Req_Tournament_Ready{uid, 0, c_deck}).byRenewal, 0);
    EXPECT_EQ(caller.Ask(Req_Tournament_Cancel{uid}).byRet, ETOURNAMENT_RESULT_NOT_CANCEL_STATE);
    Wait(2 * 3600);
  }
  GoToDecks(uid);
  EXPECT_EQ(Watch(uid), 3);
  EXPECT_EQ(Look(uid).iMyTournamentLastStep, 1);
  // Although she can still look at the result, it must not be listed as hers.
  EXPECT_EQ(Mine(), 0) << "or her game wouldn't let her set up another";
  caller.Ask(Req_Mail_Recv_All{});
  EXPECT_EQ(Ann().Have(c_cup), 1);
  const auto log = caller.Ask(Req_User_Battle_Profile{no}).lst_tournament_log;
  ASSERT_EQ(log.size(), 1u);
  EXPECT_EQ(log[0].strTournamentName, "Small fry");
  // The log keeps the cards she has played with; 407 is the first of her deck.
  EXPECT_EQ(log[0].lst_use_card_deck.at(0), 407);
  EXPECT_EQ(caller.Ask(Req_User_Profile{no}).tUserProfile.tBaseProfile.iBestTournamentRank, 1);
}

TEST_F(OwnTournamentTest, OnlyThoseWhoKnowThePasswordTakePart) {
  Req_Tournament_Create wish = Wish();
  wish.tTournament.iMaxJoinUserCount = 64;
  wish.strPassword = std::string("open sesame");
  const auto open = [&] {
    EXPECT_EQ(Create(wish), ETOURNAMENT_RESULT_SUCCESS);
    return Mine();
  };
  const auto join = [](Caller& who, int64_t uid) {
    return who.Ask(Req_Tournament_Join{uid, std::string("opensesame ")}).byRet;  // blanks don't count
  };
  int64_t uid = open();
  EXPECT_EQ(Listed(uid).byTournamentType, ETOURNAMENT_TYPE_USER_SECRET);
  // The password isn't stored as it was typed.
  EXPECT_EQ(db.Get<int>("SELECT count(*) FROM tournament WHERE password LIKE '%sesame%'"), 0);
  EXPECT_EQ(caller.Ask(Req_Tournament_Join{uid, std::string("sesame")}).byRet, ETOURNAMENT_RESULT_DIFF_PASSWORD);
  // The clock is wound on without pumping: 3000 of the 3600 seconds for joining are over. The
  // later Wait(600) brings it to the end of that hour.
  time.WindOn(3000);
  EXPECT_EQ(Listed(uid).iCurJoinUserCount, 0) << "nobody has told it to neighbours";
  ASSERT_EQ(join(caller, uid), 1);
  EXPECT_EQ(Listed(uid).iCurJoinUserCount, 1);
  Wait(600);
  EXPECT_EQ(Mine(), 0) << "she has nobody to meet";
  caller.Ask(Req_Mail_Recv_All{});
  // The 30 rings have come back by mail. They are needed to open the second one, so the test can't
  // go on without them.
  ASSERT_EQ(Ann().Have(c_ring), 30);

  uid = open();
  std::vector<std::unique_ptr<Caller>> friends;
  for (const std::string name : {"Bob", "Eve"}) {
    MakePlayer(name);
    friends.emplace_back(std::make_unique<Caller>(transport, desk))->SignIn(name);
    ASSERT_EQ(join(*friends.back(), uid), 1);
  }
  ASSERT_EQ(join(caller, uid), 1);
  db.Do("UPDATE tournament_player SET strength = 1");
  GoToDecks(uid);
  EXPECT_EQ(Listed(uid).iCurJoinUserCount, 3);
  const auto pairs = Look(uid);
  // Three players in a tournament for 64: it shrinks to the next size that holds them, 4, and one
  // place stays empty instead of going to a neighbour. That place shows up below as an empty name.
  EXPECT_EQ(pairs.iMaxTournamentStep, 4);
  ASSERT_EQ(pairs.lst_tournament_match.size(), 2u);
  std::multiset<std::string> names;
  for (const TTournament_Match& pair : pairs.lst_tournament_match)
    names.insert({pair.strMatchUserName1, pair.strMatchUserName2});
  EXPECT_EQ(names, (std::multiset<std::string>{"", "Ann", "Bob", "Eve"}));

  ASSERT_EQ(caller.Ask(Req_Tournament_Ready{uid, 1, c_deck}).byRet, 1);
  Wait(2 * 3600);
  GoToDecks(uid);
  const auto last = Look(uid).lst_tournament_match.back();
  EXPECT_EQ(last.iBattleTournamentStep, 2);
  EXPECT_TRUE(last.lMatchUserNo1 && last.lMatchUserNo2) << "who had nobody to meet goes on, ready or not";
}

// Whoever has a second account can tell it the password.
TEST_F(OwnTournamentTest, NobodyGainsByMeetingHimself) {
  std::vector<std::unique_ptr<Caller>> others;
  for (const std::string name : {"Second", "Third", "Fourth"}) {
    MakePlayer(name);
    others.emplace_back(std::make_unique<Caller>(transport, desk))->SignIn(name);
  }
  const struct {
    size_t others;
    bool isReady;
    // What she has at the end. With fewer than four players the prize is rings, at most 20 of the
    // 30 that she paid, so playing against herself is a loss. With four she gets the cup instead
    // and no rings.
    int rings, cups;
  } c_cases[] = {{1, true, 20, 0}, {1, false, 10, 0}, {2, true, 20, 0}, {3, true, 0, 1}};
  for (const auto& each : c_cases) {
    SCOPED_TRACE(each.others);
    // Items of the case before would spoil the sums below, so all begin with none.
    db.Do("DELETE FROM item WHERE pid IN (?, ?)", c_ring, c_cup);
    Ann().Give(c_ring, 30);
    Req_Tournament_Create wish = Wish();
    wish.strPassword = std::string("me");
    ASSERT_EQ(Create(wish), 1);
    const int64_t uid = Mine();
    const Req_Tournament_Join join{uid, std::string("me")};
    ASSERT_EQ(caller.Ask(join).byRet, 1);
    for (size_t i = 0; i < each.others; ++i) ASSERT_EQ(others[i]->Ask(join).byRet, 1);
    db.Do("UPDATE tournament_player SET strength = 1");
    const auto promised = caller.Ask(Req_Tournament_Reward_Info{uid}).lst_reward.front().reward;
    // What is promised before the start must already fit the number who have joined, not the size
    // of the tournament.
    EXPECT_EQ(promised.iReward_PID, each.cups ? c_cup : c_ring);
    GoToDecks(uid);
    if (each.isReady) ASSERT_EQ(caller.Ask(Req_Tournament_Ready{uid, 1, c_deck}).byRet, 1);
    while (Listed(uid).byTournamnetState != ETOURNAMNET_STATE_RESULT_MAINTAIN) Wait(Listed(uid).lRemainTime);
    caller.Ask(Req_Mail_Recv_All{});
    EXPECT_EQ(Ann().Have(c_ring), each.rings);
    EXPECT_EQ(Ann().Have(c_cup), each.cups);
  }
}

// Ann is ready for good and goes away. Bob comes back once, and then forgets about it.
TEST_F(OwnTournamentTest, ReadyForGoodIsReadyToTheEnd) {
  const int64_t bob = MakePlayer("Bob");
  Caller his(transport, desk);
  his.SignIn("Bob");
  const TDeckSlot hero{At(bob).GiveCard(409, 1'000'000).lReward_UID, 409};
  ASSERT_EQ(his.Ask(Req_DeckSet{.byDeckSetType = EDECKSET_CREATE, .tDeck = {.lst_DeckSlot = {hero}}}).byRet, 1);
  Req_Tournament_Create wish = Wish();
  wish.tTournament.iMaxJoinUserCount = 8;
  ASSERT_EQ(Create(wish), 1);
  const int64_t uid = Mine();
  ASSERT_EQ(caller.Ask(Req_Tournament_Join{uid, {}}).byRet, 1);
  ASSERT_EQ(his.Ask(Req_Tournament_Join{uid, {}}).byRet, 1);
  Rate(no, 1);
  Rate(bob, 1);
  GoToDecks(uid);
  EXPECT_EQ(caller.Ask(Req_Tournament_Ready{uid, 1, c_deck}).byRenewal, 0) << "Bob isn't ready";
  // The deck was handed in for good, so the later rounds must use what it was then. The cells are
  // deleted right after that, to show that nothing is read from them any more.
  db.Do("DELETE FROM deck_cell WHERE player = ?", no);  // she has other plans with these cards
  ASSERT_EQ(his.Ask(Req_Tournament_Ready{uid, 0, 0}).byRet, 1);
  Wait(2 * 3600);
  GoToDecks(uid);

  const TTournamnet_Base second = Listed(uid);
  EXPECT_EQ(second.byCurRound, 2);
  // One player who is ready for good doesn't shorten the round while another can still choose.
  EXPECT_EQ(second.lRemainTime, 2 * 3600) << "Bob can choose a deck";
  EXPECT_EQ(second.byReadyState, ETOURNAMNET_READY);
  EXPECT_EQ(caller.Ask(Req_Tournament_Ready{uid, 0, c_deck}).byRet, ETOURNAMENT_RESULT_ALREADY_READY);
  Wait(2 * 3600);
  // Bob misses this round and is out. Ann is ready and the rest are neighbours, so the end must
  // come within 36 seconds instead of two more hours.
  for (int i = 0; i < 12 && Listed(uid).byTournamnetState != ETOURNAMNET_STATE_RESULT_MAINTAIN; ++i) Wait(3);
  EXPECT_EQ(Listed(uid).byTournamnetState, ETOURNAMNET_STATE_RESULT_MAINTAIN) << "nobody has to be waited for";

  // Looking comes first: deeds count once she has seen the battles, so the check of the three
  // below relies on it.
  EXPECT_EQ(Look(uid).iMyTournamentLastStep, 1);
  EXPECT_EQ(Fought(), 3) << "she learns from all that she has missed";
  for (const auto& battle : caller.Ask(Req_Tournament_Battle_Record{uid, no}).lst_battle_record) {
    const auto replay = caller.Ask(Req_Tournament_Battle_Replay{uid, battle.lBattleUID, {}});
    // byAtkType tells on which side she fought. 407 in front, in each of the battles, shows that
    // the deck she handed in was used.
    EXPECT_EQ((battle.byAtkType ? replay.tPreAtk_Deck : replay.tAfterDef_Deck).lst_card.at(0).iCardPID, 407);
  }
}

TEST_F(OwnTournamentTest, WhatIsNotHeldCostsNothing) {
  ASSERT_EQ(Create(Wish()), 1);
  caller.Ask(Req_Tournament_Join{Mine(), {}});
  MakePlayer("Bob");
  Caller his(transport, desk);
  his.SignIn("Bob");
  his.Ask(Req_Tournament_Join{Mine(), {}});
  EXPECT_EQ(his.Ask(Req_Tournament_Cancel{Mine()}).byRet, ETOURNAMENT_RESULT_CAN_CANCEL_ONLY_CREATER);
  EXPECT_EQ(caller.Ask(Req_Tournament_Cancel{Mine()}).byRet, ETOURNAMENT_RESULT_SUCCESS);
  EXPECT_EQ(Mine(), 0);
  const auto letters = his.Ask(Req_Mail_List{EMAIL_STATE_NORMAL}).lst_mail;
  ASSERT_EQ(letters.size(), 1u) << "he has joined, and would wait for it";
  // A key for the text and the title of the tournament, joined by ^. Bob paid nothing, so nothing
  // is enclosed.
  EXPECT_EQ(letters[0].strText, "MAIL_CUP_NOT_HELD^Small fry");
  EXPECT_TRUE(letters[0].lst_reward.empty());
  caller.Ask(Req_Mail_Recv_All{});
  ASSERT_EQ(Ann().Have(c_ring), 30);
  EXPECT_EQ(caller.Ask(Req_Change_NickName{"Anna"}).byRet, 1);
  ASSERT_EQ(Create(Wish()), 1);
  // The hour for joining passes without a single player; the effect is that of a cancel, and the
  // rings come back.
  Wait(3600);
  caller.Ask(Req_Mail_Recv_All{});
  EXPECT_EQ(Ann().Have(c_ring), 30) << "nobody came";
}

TEST_F(OwnTournamentTest, NobodySetsUpMoreThanTenADay) {
  const auto setUpAll = [&] {
    int count = 0;
    // Those that were cancelled count as well. The rings return by mail and must be taken before
    // the next one can be paid. The limit of 20 ends the loop if nothing is refused.
    for (; count < 20 && Create(Wish()) == ETOURNAMENT_RESULT_SUCCESS; ++count) {
      caller.Ask(Req_Tournament_Cancel{Mine()});
      caller.Ask(Req_Mail_Recv_All{});
    }
    return count;
  };
  EXPECT_EQ(setUpAll(), 10);
  // She has her 30 rings, so it is the count that refuses her and not the price.
  EXPECT_EQ(Create(Wish()), ETOURNAMENT_RESULT_OVER_COUNT_250);
  EXPECT_EQ(Ann().Have(c_ring), 30);
  time.WindOn(86400);
  EXPECT_EQ(setUpAll(), 10);
}

TEST_F(OwnTournamentTest, SenselessOnesAreRefused) {
  // Changes one thing in a wish that would be accepted, so the refusal can have no other cause.
  // The second argument refers into the first, and both changes reach the same request.
  const auto refuses = [&](const char* what, int result, auto change) {
    Req_Tournament_Create wish = Wish();
    change(wish, wish.tTournament);
    EXPECT_EQ(Create(wish), result) << what;
  };
  using Wish = Req_Tournament_Create;
  using Settings = TTournamnet_Base;
  constexpr int c_no = ETOURNAMENT_RESULT_FAILED;
  refuses("no title", c_no, [](Wish&, Settings& s) { s.strMainTitle = "  "; });
  refuses("the id of a text", c_no, [](Wish&, Settings& s) { s.strMainTitle = "CUP_1"; });
  refuses("tags", c_no, [](Wish&, Settings& s) { s.strText = "<size=99>Hello"; });
  refuses("five players", c_no, [](Wish&, Settings& s) { s.iMaxJoinUserCount = 5; });
  // The upper level in the wish is 40, so 41 as the lower one leaves no level that fits.
  refuses("levels upside down", c_no, [](Wish&, Settings& s) { s.byBattle_Level_Min = 41; });
  refuses("no time to join", c_no, [](Wish& w, Settings&) { w.iParticipationMin = 0; });
  refuses("no time to fight", c_no, [](Wish& w, Settings&) { w.iBattle_IntervalMin = 5; });
  // Cards that cost 1 to 6 are excluded and a whole deck may cost 6 at most, so no card is left
  // that could be played.
  refuses("nobody may come", ETOURNAMENT_RESULT_DIFF_BATTLE_CONDITION, [](Wish&, Settings& s) {
    s.lst_impossible_card_cost = {1, 2, 3, 4, 5, 6};
    s.iImPossible_DeckCost = 6;
  });
  EXPECT_EQ(Ann().Have(c_ring), 30);
  // With 29 rings even a wish without any fault is refused.
  Ann().Take(c_ring, 1);
  refuses("too few rings", ETOURNAMENT_RESULT_NOT_EOUNGH_FORM_RING, [](Wish&, Settings&) {});
}
