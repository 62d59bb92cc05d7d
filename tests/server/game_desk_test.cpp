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
