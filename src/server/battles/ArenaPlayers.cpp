#include "server/battles/ArenaPlayers.h"

#include <algorithm>
#include <cstdlib>

#include "data/DeckDefine.h"
#include "server/Member.h"
#include "server/cards/PlayerDecks.h"
#include "server/neighbours/Neighbour.h"
#include "server/offers/Allowance.h"

namespace {
constexpr size_t c_choice = 5;  // as many of the nearest may come

constexpr Allowance BattleWith(int64_t player) {
  return {eAllowance::Opponent, player, EDAY};
}

int PointsItem() {
  const MasterData_Item* points = MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::Battle);
  return points ? points->PID : 0;
}

TArenaInfo Describe(Member& player, const TDeck& deck) {
  TArenaInfo info{.lUserNo = player.no,
                  .iBattlePoint = player.Have(PointsItem()),
                  .iDeckSkillPID = deck.iDeckSkillPID,
                  .iDeckSkillLevel = deck.iDeckSkillLevel,
                  .byDeckSkillTurn = deck.byDeckSkillTurn};
  info.strUserNickname = player.db.Get<std::string>("SELECT name FROM player WHERE no = ?", player.no);
  if (const auto record =
          player.db.First<int, int, int>("SELECT wins, draws, losses FROM arena WHERE player = ?", player.no))
    std::tie(info.iWinCount, info.iDrawCount, info.iLoseCount) = *record;
  for (const TDeckSlot& slot : deck.lst_DeckSlot) {
    TCard& card = info.lst_def_deck.emplace_back(TCard{.lUID = slot.lUID, .iPID = slot.iPID});
    if (const auto row = player.db.First<int, uint8_t>("SELECT exp, breaks FROM card WHERE uid = ?", slot.lUID))
      std::tie(card.iCurExp, card.byLimitCount) = *row;
  }
  return info;
}

TArenaInfo Describe(const Neighbour& neighbour) {
  const TBattle_Deck deck = neighbour.Deck();
  TArenaInfo info{.lUserNo = neighbour.no,
                  .strUserNickname = neighbour.name,
                  .iBattlePoint = neighbour.battlePoint,
                  .iWinCount = neighbour.battlePoint / 12,
                  .iDrawCount = neighbour.battlePoint / 200,
                  .iLoseCount = neighbour.battlePoint / 20,
                  .iDeckSkillPID = deck.iDeckSkillPID,
                  .iDeckSkillLevel = deck.iDeckSkillLevel,
                  .byDeckSkillTurn = deck.byDeckSkillTurn};
  for (const TBattle_Card& card : deck.lst_card)
    info.lst_def_deck.push_back({.iPID = card.iCardPID, .iCurExp = card.iCardExp, .byLimitCount = card.byLimitCount});
  return info;
}

struct Candidate {
  int64_t no;
  int distance;  // in points
};
std::vector<Candidate> Nearest(Member& member) {
  const int points = member.Have(PointsItem());
  std::vector<Candidate> all;
  for (const char* nearest :
       {"SELECT player, count FROM item WHERE pid = ?1 AND pid IN (33, 34) AND count >= ?2 ORDER BY count LIMIT 20",
        "SELECT player, count FROM item WHERE pid = ?1 AND pid IN (33, 34) AND count < ?2 ORDER BY count DESC LIMIT "
        "20"})
    for (const auto& [no, his] : member.db.All<int64_t, int>(nearest, PointsItem(), points))
      if (no != member.no) all.push_back({no, std::abs(his - points)});
  for (const Neighbour& neighbour : Neighbour::All())
    all.push_back({neighbour.no, std::abs(neighbour.battlePoint - points)});
  std::ranges::stable_sort(all, {}, &Candidate::distance);
  return all;
}
}  // namespace

// Players are looked up by their points, so these must be there, even if they are 0.
void ArenaPlayers::Enter() const {
  m_player.Give(PointsItem(), 0);
}

TArenaInfo ArenaPlayers::Me() const {
  return Me(PlayerDecks(m_player).Defence());
}
TArenaInfo ArenaPlayers::Me(const TDeck& deck) const {
  return Describe(m_player, deck);
}

TArenaInfo ArenaPlayers::Find(int64_t no) const {
  if (const auto neighbour = Neighbour::Find(no)) return Describe(*neighbour);
  Member other = m_player.Other(no);
  const TDeck deck = PlayerDecks(other).Defence();
  const int cost = PlayerDecks::Cost(deck);
  return cost > 0 && cost <= DeckDefine::COST_MAX ? Describe(other, deck) : TArenaInfo();
}

TBattle_Deck ArenaPlayers::AsBattleDeck(const TArenaInfo& player) {
  TBattle_Deck deck{.lUserNo = player.lUserNo,
                    .strUserName = player.strUserNickname,
                    .iDeckSkillPID = player.iDeckSkillPID,
                    .iDeckSkillLevel = player.iDeckSkillLevel,
                    .byDeckSkillTurn = player.byDeckSkillTurn};
  for (const TCard& card : player.lst_def_deck) deck.lst_card.push_back({card.iPID, card.iCurExp, card.byLimitCount});
  return deck;
}

void ArenaPlayers::NoteBattle(int64_t no) const {
  if (!Neighbour::Find(no)) BattleWith(no).Use(m_player);
}

TArenaInfo ArenaPlayers::Match(int64_t lastNo) const {
  std::vector<TArenaInfo> choice;
  for (const Candidate& each : Nearest(m_player)) {
    if (choice.size() == c_choice) break;
    if (each.no == lastNo || BattleWith(each.no).Used(m_player)) continue;
    if (TArenaInfo found = Find(each.no); !found.lst_def_deck.empty()) choice.push_back(std::move(found));
  }
  if (choice.empty()) return Find(lastNo);
  return choice[static_cast<size_t>(m_player.chance.Below(static_cast<int>(choice.size())))];
}
