#include "server/battles/ArenaPlayers.h"

#include <algorithm>
#include <cstdlib>

#include "data/DeckDefine.h"
#include "net/records/Login.h"
#include "server/Member.h"
#include "server/cards/PlayerDecks.h"
#include "server/neighbours/Neighbour.h"

namespace {
constexpr size_t c_choice = 5;  // as many of the nearest may come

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
  for (const auto& [no, distance] : member.db.All<int64_t, int>(
           "SELECT no, abs(coalesce(count, 0) - ?1) AS distance FROM player LEFT JOIN item ON item.player = no AND "
           "pid = ?2 WHERE step = ?3 AND no <> ?4 ORDER BY distance, no LIMIT 20",
           points, PointsItem(), EMEMBER_CHECK_SUCCESS, member.no))
    all.push_back({no, distance});
  for (const Neighbour& neighbour : Neighbour::All())
    all.push_back({neighbour.no, std::abs(neighbour.battlePoint - points)});
  std::ranges::stable_sort(all, {}, &Candidate::distance);
  return all;
}
}  // namespace

TArenaInfo ArenaPlayers::Me() const {
  return Me(PlayerDecks(m_player).Defence());
}
TArenaInfo ArenaPlayers::Me(const TDeck& deck) const {
  return Describe(m_player, deck);
}

TArenaInfo ArenaPlayers::Find(int64_t no) const {
  if (const auto neighbour = Neighbour::Find(no)) return Describe(*neighbour);
  Member other(Visitor{m_player.db, m_player.chance, m_player.now, m_player.outbox, m_player.link, no});
  const TDeck deck = PlayerDecks(other).Defence();
  const int cost = PlayerDecks::Cost(deck);
  return cost > 0 && cost <= DeckDefine::COST_MAX ? Describe(other, deck) : TArenaInfo();
}

TArenaInfo ArenaPlayers::Match(int64_t lastNo) const {
  std::vector<TArenaInfo> choice;
  for (const Candidate& each : Nearest(m_player)) {
    if (choice.size() == c_choice) break;
    if (each.no == lastNo) continue;
    if (TArenaInfo found = Find(each.no); !found.lst_def_deck.empty()) choice.push_back(std::move(found));
  }
  if (choice.empty()) return Find(lastNo);
  return choice[static_cast<size_t>(m_player.chance.Below(static_cast<int>(choice.size())))];
}
