/*
 * Tests what the desk does for all requests alike, whatever they ask for. A reply must carry the
 * number of its request and the server's time, its header brings the badges, and a copy of a
 * request must get the old reply without being carried out again. The tests talk through Callers
 * and look at their last header and at what they heard.
 */
#include "net/records/Deck.h"
#include "net/records/Event.h"
#include "server/ServerTalk.h"
#include "server/offers/Mails.h"

TEST_F(ServerTest, EveryRequestThatHasAReplyGetsIt) {
  MakePlayer();
  Caller caller(transport, desk);
  Caller stranger(transport, desk);
  caller.SignIn();
// GAME_MESSAGES expands this once per message. The signed-in caller must get the right reply even
// to an empty request; the stranger sends the same without having signed in, and nothing is
// expected of his reply.
#define ASK(name, request, before, errors, reply)                    \
  caller.Ask(Req_##name{});                                          \
  EXPECT_EQ(caller.header.iRmiNo, c_requestOf<Req_##name>) << #name; \
  EXPECT_GT(caller.header.lServerTime, 0);                           \
  stranger.Ask(Req_##name{});
  GAME_MESSAGES(ASK)
#undef ASK
}

TEST_F(ServerTest, WhoeverOnlyWaitsHearsOfHisBadges) {
  const int64_t no = MakePlayer();
  Caller caller(transport, desk);
  caller.SignIn();
  caller.Ask(Req_Attendance_List{});
  const auto hears = [&] {
    caller.heard = {};
    caller.Say(Ntf_TimeStamp{});
    return caller.heard.Find<Ntf_Update_DeckSkill_List>() != nullptr;
  };
  // Badge n is bit n - 1 of iAlarm, and the shift binds before the &. The header is read after
  // hears() because that call refreshes it.
  const auto hasMail = [&] { return hears() && caller.header.iAlarm & 1 << (EALARM_MAIL - 1); };
  EXPECT_FALSE(hasMail());
  Mails::Send(db, no, time.Now(), {.strTitle = "Ahoy"});
  caller.Ask(Req_C2S_Sync{});  // of this reply games only read the time
  EXPECT_TRUE(hasMail());
  time.WindOn(86400);
  EXPECT_FALSE(hears()) << "a new day would end what he is doing, so it waits for him";
  const auto isNewDay = [&] { return (caller.header.iAlarm & 1 << (EALARM_ATTENDANCE - 1)) != 0; };
  desk.Tell(no, Ntf_Update_DeckSkill_List{});
  caller.Pump();
  ASSERT_TRUE(caller.heard.Find<Ntf_Update_DeckSkill_List>());
  EXPECT_FALSE(isNewDay()) << "nor does anything else say it that he hasn't asked for";
  caller.Ask(Req_C2S_Sync{});
  EXPECT_TRUE(isNewDay());
}

TEST_F(ServerTest, ARequestThatComesAgainChangesNothingMore) {
  const int64_t no = MakePlayer();
  At(no).Give(EITEM_PID_GP, 100'000);
  Caller caller(transport, desk);
  caller.SignIn();
  const Rpy_Deck_Buy first = caller.Ask(Req_Deck_Buy{});
  ASSERT_EQ(first.byRet, 1);
  const int32_t rest = At(no).Have(EITEM_PID_GP);
  // The answer was lost with the connection, and the copy goes out over the next.
  const _CommonHeader sent = caller.lastHeader;
  Caller again(transport, desk);
  again.SignIn();
  again.lastHeader = sent;
  again.heard = {};
  again.Say(Req_Deck_Buy{});
  ASSERT_TRUE(again.heard.Find<Rpy_Deck_Buy>());
  EXPECT_EQ(*again.heard.Find<Rpy_Deck_Buy>(), first);
  EXPECT_EQ(At(no).Have(EITEM_PID_GP), rest);
  // It is remembered for a hundred changes.
  for (int i = 0; i < 100; ++i) again.Ask(Req_Navigation_Complete{1});
  // The purchase and a hundred more make 101 changes, but 100 rows are left, so the oldest has
  // been dropped.
  EXPECT_EQ(db.Get<int>("SELECT count(*) FROM reply WHERE player = ?", no), 100);
}
