#include <algorithm>

#include "server/Answers.h"
#include "server/Member.h"
#include "server/Packed.h"
#include "server/battles/SentDeck.h"
#include "server/neighbours/Somebody.h"
#include "server/unions/Unions.h"
#include "server/war/WarFront.h"

// What has been fought in a war, and the battles once more.

namespace {
TWar_BasePos_BattleLog Describe(const Member& member, const WarBattle& battle) {
  const WarParty& attack = battle.Attack();
  const WarParty& defence = battle.Defence();
  const Somebody attacker = Somebody::Find(member, attack.declaredBy);
  const Somebody defender = Somebody::Find(member, defence.declaredBy);
  return {.iBasePosPID = battle.base,
          .iBattleSeq = battle.number,
          .byBattleMode = EDEF_WAR_USER_BATTLE_MODE,
          .byBefroeHP = static_cast<uint8_t>(battle.hpBefore),
          .byAfterHP = static_cast<uint8_t>(battle.hpAfter),
          .iAtk_SumScore = attack.score,
          .iDef_SumScore = defence.score,
          .strAtkDeclare_UserName = attacker.name,
          .byAtkCountry = static_cast<uint8_t>(attack.side),
          .strAtkDeclare_UnionName = Unions::NameOf(member.db, attacker.no),
          .byAtkWarGrade = attacker.warGrade,
          .strDefDeclare_UserName = defender.name,
          .byDefCoutnry = static_cast<uint8_t>(defence.side ? defence.side : battle.owner),
          .strDefDeclare_UnionName = Unions::NameOf(member.db, defender.no),
          .byDefWarGrade = defender.warGrade,
          .byWinTeamIndex = static_cast<uint8_t>(battle.winner),
          .byAtkUserCount = static_cast<uint8_t>(attack.decks),
          .byDefUserCount = static_cast<uint8_t>(defence.decks),
          .byBaseposCountry = static_cast<uint8_t>(battle.owner),
          .lFinishTime = battle.finished,
          .byJoininBalttle =
              member.db.Get<bool>("SELECT 1 FROM war_deck WHERE battle = ? AND player = ?", battle.uid, member.no)};
}

TBattle_Deck CardsOf(const Member& member, int64_t deck) {
  return Unpack<SentDeck>(member.db.Get<Blob>("SELECT deck FROM war_deck WHERE uid = ?", deck)).cards;
}
}  // namespace

void Answer(Member& member, const Req_War_BasePos_BattleLog& request, Rpy_War_BasePos_BattleLog& reply) {
  reply.lWarUID = WarPlayer::Get(member, request.lWarUID).war;
  reply.iBasePosPID = request.iBasePosPID;
  for (const WarBattle& battle : WarBattle::Of(member.db, request.lWarUID, request.iBasePosPID))
    reply.lst_battle_log.push_back(Describe(member, battle));
  std::ranges::reverse(reply.lst_battle_log);
}

void Answer(Member& member, const Req_War_MyBattle_Log& request, Rpy_War_MyBattle_Log& reply) {
  reply.lWarUID = WarPlayer::Get(member, request.lWarUID).war;
  for (const WarBattle& battle : WarBattle::OfPlayer(member.db, request.lWarUID, member.no))
    reply.lst_battle_log.push_back(Describe(member, battle));
}

void Answer(Member& member, const Req_War_User_BattleLog& request, Rpy_War_User_BattleLog& reply) {
  const WarPlayer me = WarPlayer::Get(member, request.lWarUID);
  const auto battle = WarBattle::Find(member.db, me.war, request.iBasePosPID, request.iBattleSeq);
  if (!battle || battle->winner == WarBattle::c_open) Refuse(EWAR_RESULT_INVALID_LOG_INFO);
  reply.lWarUID = me.war;
  reply.iBasePosPID = battle->base;
  reply.iBattleSeq = battle->number;
  for (const auto& [uid, attacker, defender, winner] : member.db.All<int64_t, int64_t, int64_t, uint8_t>(
           "SELECT uid, attacker, defender, winner FROM war_fight WHERE battle = ? ORDER BY uid", battle->uid)) {
    const TBattle_Deck attack = CardsOf(member, attacker), defence = CardsOf(member, defender);
    reply.lst_user_battle_log.push_back({.lLogUID = uid,
                                         .byWinTeamIndex = winner,
                                         .lAtkUserNo = attack.lUserNo,
                                         .strAtkUserName = attack.strUserName,
                                         .strAtkUnionName = Unions::NameOf(member.db, attack.lUserNo),
                                         .lDefUserNo = defence.lUserNo,
                                         .strDefUserName = defence.strUserName,
                                         .strDefUnionName = Unions::NameOf(member.db, defence.lUserNo)});
  }
}

void Answer(Member& member, const Req_War_Battle_Replay& request, Rpy_War_Battle_Replay& reply) {
  const auto fight = member.db.First<int64_t, int64_t, int64_t, int32_t, uint8_t>(
      "SELECT war, war_fight.attacker, war_fight.defender, seed, war_fight.winner FROM war_fight JOIN war_battle ON "
      "war_battle.uid = "
      "battle "
      "WHERE war_fight.uid = ? AND war_battle.winner >= 0",
      request.lLogUID);
  if (!fight) Refuse(EWAR_RESULT_INVALID_REPLAY_INFO);
  const auto& [war, attacker, defender, seed, winner] = *fight;
  WarPlayer::Get(member, war);
  reply.lLogUID = request.lLogUID;
  reply.byWinTeamIndex = winner;
  reply.iBattle_RandomSeed = seed;
  reply.tAtk_Deck = CardsOf(member, attacker);
  reply.tDef_Deck = CardsOf(member, defender);
}
