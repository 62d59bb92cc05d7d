/*
 * Turns the state of one war into the records that describe it to one player. The constructor
 * gathers the map, the player and his duties once; the methods answer from these and read only
 * scores and names anew. Describe gives the short form of a base, DescribeInDetail builds on it,
 * and DescribeBattle picks its values from the detailed one, so all three agree on sides and
 * counts.
 */
#include "server/war/WarView.h"

#include <algorithm>

#include "server/Member.h"
#include "server/neighbours/Somebody.h"
#include "server/unions/Unions.h"

// Members are made in the order in which the class declares them. The duties are found with m_map,
// so it has to stay declared before them.
WarView::WarView(const Member& member, int64_t war)
    : m_member(member),
      m_map(member.db, War::Get(member, war)),
      m_me(WarPlayer::Get(member, war)),
      m_duties(member.db, m_map, member.no) {}

const BaseInWar& WarView::Base(int pid) const {
  const BaseInWar* base = m_map.Find(pid);
  if (!base) Refuse(EWAR_RESULT_INVALID_BASEPOS_INFO);
  return *base;
}

std::vector<TWar_ScoreInfo> WarView::Scores() const {
  std::vector<TWar_ScoreInfo> scores;
  // The rank is the number of rows so far plus one. Sides with equal scores still get different
  // ranks: 300 and 300 become 1 and 2, the lower side number first.
  for (const auto& [side, score] : m_member.db.All<uint8_t, int32_t>(
           "SELECT side, score FROM war_side WHERE war = ? ORDER BY score DESC, side", GetWar().uid))
    scores.push_back({side, score, static_cast<uint8_t>(scores.size() + 1)});
  return scores;
}

std::vector<TWar_BasePos> WarView::Bases() const {
  std::vector<TWar_BasePos> bases;
  for (const BaseInWar& base : m_map.Bases()) bases.push_back(Describe(base));
  return bases;
}

// Being joinable isn't enough: his side must also have at least one move left there at this
// moment.
bool WarView::IsNeededAt(const BaseInWar& base) const {
  return GetWar().IsGoingOn(m_member.now) && base.IsJoinable() &&
         !WarMove::Possible(m_map, base, m_me.side, m_member.now).empty();
}

TWar_BasePos WarView::Describe(const BaseInWar& base) const {
  // The parties count only during a fight and the truce after it. At other times both sides are
  // told as 0, which DescribeInDetail takes for "nobody".
  const bool isFought = base.IsContested() || base.state == EBASE_POS_TRUCE;
  const auto sideOf = [&](EWAR_BATTLE_TYPE party) {
    return static_cast<uint8_t>(isFought ? base.battle.parties[party].side : 0);
  };
  // A duty at this base goes first: he is told that he has joined, even where he could still make
  // a move.
  return {.iBasePosPID = base.pid,
          .byCountry = static_cast<uint8_t>(base.owner),
          .byState = static_cast<uint8_t>(base.state),
          .iHP = base.hp,
          .byDeclareAtkCountry = sideOf(EWAR_BATTLE_ATK),
          .byDeclareDefCountry = sideOf(EWAR_BATTLE_DEF),
          .byEffectType = static_cast<uint8_t>(std::ranges::count(m_duties.bases, base.pid) ? EALREADY_JOINED
                                               : IsNeededAt(base)                           ? ECAN_JOIN
                                                                                            : ENONE_EFFECT)};
}

TWar_Detail_BasePos WarView::DescribeInDetail(const BaseInWar& base) const {
  const auto& [attack, defence] = base.battle.parties;
  // 0 is kept for "no moment set", so one that is reached or past still gives 1. With now at 1000,
  // a moment of 1010 gives 10, one of 995 gives 1, and 0 stays 0.
  const auto left = [&](int64_t moment) { return moment ? std::max<int64_t>(1, moment - m_member.now) : 0; };
  TWar_Detail_BasePos told{
      .tBasePos = Describe(base), .iBattleSeq = base.battle.number, .lRemainTime = left(base.clock)};
  // Asked beforehand whether it lies ahead, because left() would turn a past moment into 1 and the
  // wait would never seem over.
  if (const int64_t others = m_map.OthersMayDefend(base); others > m_member.now)
    told.lDef_FirstMoveRemainTime = left(others);
  if (told.tBasePos.byDeclareAtkCountry) {
    told.strAtkUserName = Somebody::Find(m_member, attack.declaredBy).name;
    told.strAtkUnionName = Unions::NameOf(m_member.db, attack.declaredBy);
    told.byAtkJoinUserCnt = static_cast<uint8_t>(attack.decks);
  }
  if (told.tBasePos.byDeclareDefCountry) {
    told.strDefUserName = Somebody::Find(m_member, defence.declaredBy).name;
    told.strDefUnionName = Unions::NameOf(m_member.db, defence.declaredBy);
    told.byDefJoinUserCnt = static_cast<uint8_t>(defence.decks);
  }
  return told;
}

TWar_Cur_Join_BasePos_Info WarView::DescribeBattle(const BaseInWar& base) const {
  const TWar_Detail_BasePos told = DescribeInDetail(base);
  // Unlike the remaining times in the details, the end is a point in time: a battle that begins at
  // 5000 and is planned for 600 ends at 5600.
  return {.iBasePosPID = base.pid,
          .iCurHP = base.hp,
          .byDeclareAtkCountry = told.tBasePos.byDeclareAtkCountry,
          .strDeclareAtkUserName = told.strAtkUserName,
          .byAtkJoinCount = told.byAtkJoinUserCnt,
          .byDeclareDefCountry = told.tBasePos.byDeclareDefCountry,
          .strDeclareDefUserName = told.strDefUserName,
          .byDefJoinCount = told.byDefJoinUserCnt,
          .lBattleEndTime = m_map.BattleBegins(base) + GetWar().Plan().battle};
}
