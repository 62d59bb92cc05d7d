#include "server/ServerTalk.h"

TEST_F(ServerTest, EveryRequestThatHasAReplyGetsIt) {
  MakePlayer();
  Caller caller(transport, desk);
  Caller stranger(transport, desk);
  caller.SignIn();
#define ASK(name, request, before, errors, reply)                    \
  caller.Ask(Req_##name{});                                          \
  EXPECT_EQ(caller.header.iRmiNo, c_requestOf<Req_##name>) << #name; \
  EXPECT_GT(caller.header.lServerTime, 0);                           \
  stranger.Ask(Req_##name{});
  GAME_MESSAGES(ASK)
#undef ASK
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
  EXPECT_EQ(db.Get<int>("SELECT count(*) FROM reply WHERE player = ?", no), 100);
}
