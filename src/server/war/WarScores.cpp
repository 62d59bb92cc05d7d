/*
 * Adds up who has scored what in a war and ranks it. The constructor reads everything once into
 * two tables, one of participants sorted by number and one of unions on each side. Ranking turns
 * these into ordered lists, while sides and medals are asked from the database each time. Mine
 * then finds the asking member's line in such a list. The lookups are binary searches, so the
 * participants must stay sorted by number.
 */
#include "server/war/WarScores.h"

#include <algorithm>

#include "server/Member.h"
#include "server/neighbours/Neighbour.h"

namespace {
// Equal scores share a rank.
std::vector<TWar_Rank> InOrder(std::vector<TWar_Rank> ranking) {
  // Stable, so those with equal scores stay in the order in which they came.
  std::ranges::stable_sort(ranking, std::greater(), &TWar_Rank::iScore);
  // Scores of 50, 50 and 30 get the ranks 1, 1 and 3: a shared rank leaves a gap behind it.
  for (size_t i = 0; i < ranking.size(); ++i)
    ranking[i].iRank =
        i && ranking[i].iScore == ranking[i - 1].iScore ? ranking[i - 1].iRank : static_cast<int32_t>(i + 1);
  return ranking;
}
}  // namespace

// The order of steps matters: participants first, then their present unions, then what their decks
// say, which overrules it, and last the unions in which nobody has sent a deck.
WarScores::WarScores(const Member& member, const War& war) : m_member(member), m_war(war) {
  // Neighbours take part in every war, so they are listed without having a row in war_player.
  for (const Neighbour& each : Neighbour::All())
    m_scores.push_back({.player = each.no, .side = war.SideOf(each), .name = each.name});
  for (auto& [no, side, name] : member.db.All<int64_t, int, std::string>(
           "SELECT player, side, name FROM war_player JOIN player ON no = player WHERE war = ? ORDER BY player",
           war.uid))
    m_scores.push_back({.player = no, .side = side, .name = std::move(name)});
  // From here on nothing may be added to the scores: find relies on the order, and it hands out
  // pointers into the vector.
  std::ranges::sort(m_scores, {}, &Score::player);
  const auto find = [this](int64_t player) {
    const auto found = std::ranges::lower_bound(m_scores, player, {}, &Score::player);
    return found != m_scores.end() && found->player == player ? &*found : nullptr;
  };
  // The union that he is in today. It stands unless his decks were sent under another one. Members
  // who aren't in this war are skipped.
  for (auto& [player, no, name] : member.db.All<int64_t, int64_t, std::string>(
           "SELECT player, union_no, name FROM union_member JOIN unions ON no = union_no"))
    if (Score* his = find(player)) std::tie(his->unionNo, his->unionName) = std::tie(no, name);
  // Makes the entry if there is none. The key includes the side, so a union with members on two
  // sides has two entries, each with its own points.
  const auto unionOf = [this](const Score& his) -> Score& {
    Score& its = m_unions[{his.unionNo, his.side}];
    std::tie(its.unionNo, its.unionName, its.side) = std::tie(his.unionNo, his.unionName, his.side);
    return its;
  };
  // One row for each player and union that he fought under, with negative scores counted as 0.
  // Rows with the most decks come last, and among equals the one with the latest deck, so that is
  // the union he is shown with. With one deck for union 9 and three for union 7, both get their
  // points but he ends up under 7.
  for (auto& [player, no, name, attack, defence] : member.db.All<int64_t, int64_t, std::string, int, int>(
           "SELECT player, union_no, coalesce(name, ''), sum(max(score, 0) * (defends = 0)), "
           "sum(max(score, 0) * (defends = 1)) FROM war_deck LEFT JOIN unions ON no = union_no "
           "WHERE war = ? AND player > 0 GROUP BY player, union_no ORDER BY count(*), max(uid)",
           war.uid)) {
    Score* his = find(player);
    // Decks of somebody who isn't among the participants count for nobody.
    if (!his) continue;
    // Without him his union may have ended. Those of one player bear his name.
    if (no) std::tie(his->unionNo, his->unionName) = std::tie(no, name.empty() ? his->name : name);
    // The same points go to him and to his union. His union has to be set by now, as unionOf reads
    // it from him.
    for (Score* each : {his, &unionOf(*his)}) {
      each->points[EWAR_BATTLE_ATK] += attack;
      each->points[EWAR_BATTLE_DEF] += defence;
    }
  }
  // Brings in the unions whose members haven't sent a deck, with 0 points.
  for (const Score& each : m_scores) unionOf(each);
  // Those without a union were gathered under number 0, which is no union and mustn't be ranked.
  std::erase_if(m_unions, [](const auto& each) { return !each.first.first; });
}

// Refuses whoever isn't in this war, and so do the methods that call it.
const WarScores::Score& WarScores::Me() const {
  const auto found = std::ranges::lower_bound(m_scores, m_member.no, {}, &Score::player);
  if (found == m_scores.end() || found->player != m_member.no) Refuse(EWAR_RESULT_NOT_JOIN);
  return *found;
}

std::pair<int, int> WarScores::OfPlayer() const {
  return {Me().points[EWAR_BATTLE_ATK], Me().points[EWAR_BATTLE_DEF]};
}
// Somebody without a union gets his own points instead.
std::pair<int, int> WarScores::OfUnion() const {
  const auto its = m_unions.find({Me().unionNo, Me().side});
  return its == m_unions.end() ? OfPlayer() : std::pair(its->second.points[0], its->second.points[1]);
}

std::vector<TWar_Rank> WarScores::Ranking(EWAR_RANK_TYPE type) const {
  // The other sides are removed before ranks are given, so the best of his side is first even if
  // he is tenth in the whole war.
  const auto ofMySide = [this](std::vector<TWar_Rank> ranking) {
    std::erase_if(ranking, [side = Me().side](const TWar_Rank& each) { return each.byCountry != side; });
    return InOrder(std::move(ranking));
  };
  switch (type) {
    case EWAR_RANK_COUNTRY:
      // These have their ranks from the query and don't go through InOrder, which would let equal
      // sides share one.
      return Sides();
    case EWAR_RANK_USER:
      return ofMySide(Players());
    case EWAR_RANK_UNION:
      return ofMySide(Unions());
    case EWAR_RANK_ALL_USER:
      return InOrder(Players());
    case EWAR_RNAK_ALL_UNION:
      return InOrder(Unions());
    case EWAR_RANK_ATK_MEDAL:
      return InOrder(Medals(EWAR_BATTLE_ATK));
    case EWAR_RANK_DEF_MEDAL:
      return InOrder(Medals(EWAR_BATTLE_DEF));
  }
  // Reached when the type, which a request gives as a bare number, fits none of the cases. Refuse
  // mustn't return, as there is nothing to answer with.
  Refuse(EWAR_RESULT_FAILED);
}

// The type must be the one that the ranking was made with, since it decides whether the numbers in
// it are those of unions or of players.
TWar_Rank WarScores::Mine(const std::vector<TWar_Rank>& ranking, EWAR_RANK_TYPE type) const {
  const Score& me = Me();
  const bool isOfUnions = type == EWAR_RANK_UNION || type == EWAR_RNAK_ALL_UNION;
  const auto mine = std::ranges::find_if(ranking, [&](const TWar_Rank& each) {
    if (type == EWAR_RANK_COUNTRY) return each.byCountry == me.side;
    // The number alone isn't enough: a union can be in the list once for each side.
    return each.lUserOrUnionNo == (isOfUnions ? me.unionNo : me.player) && each.byCountry == me.side;
  });
  if (mine != ranking.end()) return *mine;
  // He isn't in the list, for example without a union or a medal. He gets a line with his names
  // but without rank or score.
  return {.byCountry = static_cast<uint8_t>(me.side),
          .strUserName = isOfUnions ? "" : me.name,
          .strUnionName = me.unionName,
          .lUserOrUnionNo = isOfUnions ? me.unionNo : me.player};
}

// Each side has a place of its own.
std::vector<TWar_Rank> WarScores::Sides() const {
  // Two sides with equal scores still get ranks 1 and 2, the one with the lower number first.
  std::vector<TWar_Rank> ranking;
  for (const auto& [side, score] : m_member.db.All<uint8_t, int32_t>(
           "SELECT side, score FROM war_side WHERE war = ? ORDER BY score DESC, side", m_war.uid))
    ranking.push_back({.iRank = static_cast<int32_t>(ranking.size() + 1), .iScore = score, .byCountry = side});
  return ranking;
}

// Neither sorted nor ranked yet; Ranking sees to that. The score is that of attack and defence
// together.
std::vector<TWar_Rank> WarScores::Players() const {
  std::vector<TWar_Rank> ranking;
  for (const Score& each : m_scores)
    ranking.push_back({.iScore = each.points[0] + each.points[1],
                       .byCountry = static_cast<uint8_t>(each.side),
                       .strUserName = each.name,
                       .strUnionName = each.unionName,
                       .lUserOrUnionNo = each.player});
  return ranking;
}

std::vector<TWar_Rank> WarScores::Unions() const {
  std::vector<TWar_Rank> ranking;
  for (const auto& [key, its] : m_unions)
    ranking.push_back({.iScore = its.points[0] + its.points[1],
                       .byCountry = static_cast<uint8_t>(its.side),
                       .strUnionName = its.unionName,
                       .lUserOrUnionNo = its.unionNo});
  return ranking;
}

// A medal goes to whoever called for the attack or defence, if that party won the battle. His
// score is the sum over all decks of that party, not just his own: decks with 5, 0 and 4 points
// bring him 9.
std::vector<TWar_Rank> WarScores::Medals(EWAR_BATTLE_TYPE party) const {
  std::vector<TWar_Rank> ranking;
  const bool isAttack = party == EWAR_BATTLE_ATK;
  // A column name can't be bound as a parameter, so one of two fixed names is put into the text.
  // The second parameter is used twice, because winner and defends number the parties alike.
  for (const auto& [player, score] : m_member.db.All<int64_t, int>(
           std::string("SELECT ") + (isAttack ? "attack_by" : "defence_by") +
               ", sum(max(score, 0)) FROM war_battle JOIN war_deck ON battle = war_battle.uid "
               "WHERE war_battle.war = ?1 AND winner = ?2 AND defends = ?2 GROUP BY 1",
           m_war.uid, isAttack ? EDEF_ATK_WIN : EDEF_DEF_WIN)) {
    const auto his = std::ranges::lower_bound(m_scores, player, {}, &Score::player);
    // Battles that nobody among the participants called for bring no medal.
    if (his == m_scores.end() || his->player != player) continue;
    ranking.push_back({.iScore = score,
                       .byCountry = static_cast<uint8_t>(his->side),
                       .strUserName = his->name,
                       .strUnionName = his->unionName,
                       .lUserOrUnionNo = player});
  }
  return ranking;
}

// 0 when he has no medal, which is how ResultOf tells whether he took one.
int WarScores::Medal(EWAR_BATTLE_TYPE party) const {
  const auto ranking = Medals(party);
  const auto mine = std::ranges::find(ranking, m_member.no, &TWar_Rank::lUserOrUnionNo);
  return mine == ranking.end() ? 0 : mine->iScore;
}
