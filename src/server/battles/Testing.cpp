/*
 * Lends out the decks of other players for practice battles. The first request delivers the decks,
 * the second reports which of them were fought, and only that one uses up the daily battle with a
 * friend. Both apply the same rules on who may be met.
 */
#include "server/battles/Testing.h"

#include "net/records/Battle.h"
#include "server/Answers.h"
#include "server/Member.h"
#include "server/battles/ArenaPlayers.h"
#include "server/neighbours/Friends.h"
#include "server/offers/Allowance.h"
#include "server/unions/Unions.h"

namespace {
constexpr size_t c_decksMax = 50;  // at once

// The friend's number is the key, so each friend has a count of his own for the day.
Allowance TestOf(int64_t friendNo) {
  return {eAllowance::FriendTest, friendNo, EDAY};
}

// Union members can be met without limit, friends while they haven't served today. A self battle
// must name the player himself; with another number it falls through to the refusal, as an unknown
// type does.
void RefuseUnlessLent(const Member& member, int type, int64_t other) {
  switch (type) {
    case EUNION_BATTLE:
      if (!Unions::AreTogether(member.db, member.no, other)) Refuse(ETEST_BATTLE_RESULT_NOT_UNIONMEMBER);
      return;
    case EFRIEND_BATTLE:
      if (Friends(member).With(other) != EFRIEND) Refuse(ETEST_BATTLE_RESULT_NOT_UNIONMEMBER);
      if (Testing::HasServed(member, other)) Refuse(ETEST_BATTLE_RESULT_ALREADY_BATTLE);
      return;
    case ESELF_BATTLE:
      if (other == member.no) return;
      [[fallthrough]];
    default:
      Refuse(ETEST_BATTLE_RESULT_FAILED);
  }
}
}  // namespace

bool Testing::HasServed(const Member& member, int64_t friendNo) {
  return TestOf(friendNo).Used(member) > 0;
}

// The decks that defend them, which everybody may meet in the arena.
void Answer(Member& member, const Req_Test_Battle& request, Rpy_Test_Battle& reply) {
  reply.byTestBattleType = request.byTestBattleType;
  if (request.lst_battle_user.empty()) Refuse(ETEST_BATTLE_RESULT_EMPTY_BATTLE_USER);
  if (request.lst_battle_user.size() > c_decksMax) Refuse(ETEST_BATTLE_RESULT_FAILED);
  const ArenaPlayers players(member);
  for (const int64_t other : request.lst_battle_user) {
    RefuseUnlessLent(member, request.byTestBattleType, other);
    // Players without a defence deck are passed over, so the reply may hold fewer decks than were
    // asked for.
    if (const TArenaInfo found = players.Find(other); !found.lst_def_deck.empty())
      reply.lst_battle_userinfo.push_back(ArenaPlayers::AsBattleDeck(found));
  }
}

void Answer(Member& member, const Req_Test_Battle_Play& request, Rpy_Test_Battle_Play& reply) {
  if (request.lst_test_battle_user.size() > c_decksMax) Refuse(ETEST_BATTLE_RESULT_FAILED);
  // The whole list is checked before the first friend is counted. In a single loop, a refusal at
  // the third entry would come after the first two had been used up.
  for (const TTEST_BATTLE& user : request.lst_test_battle_user)
    RefuseUnlessLent(member, user.byTestBattleType, user.lUserNo);
  for (const TTEST_BATTLE& user : request.lst_test_battle_user)
    if (user.byTestBattleType == EFRIEND_BATTLE) TestOf(user.lUserNo).Use(member);
  reply.lst_test_battle_user = request.lst_test_battle_user;
}
