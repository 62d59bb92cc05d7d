#include "server/cards/PlayerDecks.h"

#include <algorithm>

#include "data/CardTables.h"
#include "data/DeckSkillTables.h"
#include "data/WarRankTables.h"
#include "server/Member.h"
#include "server/war/WarGrades.h"

std::vector<TDeck> PlayerDecks::All() const {
  std::vector<TDeck> decks = WithDefence();
  if (!decks.empty() && decks.back().byDeckIdx == c_defence) decks.pop_back();
  return decks;
}

std::vector<TDeck> PlayerDecks::WithDefence() const {
  std::vector<TDeck> decks;
  for (auto& [idx, skill, exp, turn, name] : m_player.db.All<uint8_t, int, int, uint8_t, std::string>(
           "SELECT idx, skill, coalesce(exp, 0), skill_turn, name FROM deck "
           "LEFT JOIN deck_skill ON deck_skill.player = deck.player AND pid = skill WHERE deck.player = ? "
           "ORDER BY idx = ?, place, idx",
           m_player.no, c_defence)) {
    const auto* level = MasterTable_DeckSkillLevel::GetLevelData(exp, DeckDefine::DECKSKILL_LEVEL_MAX);
    decks.push_back({.byDeckIdx = idx,
                     .iDeckSkillPID = skill,
                     .iDeckSkillLevel = skill && level ? level->level() : 0,
                     .byDeckSkillTurn = turn,
                     .strDeckName = std::move(name),
                     .lst_DeckSlot = std::vector<TDeckSlot>(EDEF_DECK_SLOT_MAX_CNT)});
  }
  for (const auto& [idx, cell, uid, pid] : m_player.db.All<uint8_t, int, uint64_t, int>(
           "SELECT deck, cell, uid, pid FROM deck_cell JOIN card ON uid = card WHERE deck_cell.player = ?",
           m_player.no)) {
    const auto deck = std::ranges::find(decks, idx, &TDeck::byDeckIdx);
    if (deck != decks.end()) deck->lst_DeckSlot.at(cell) = {uid, pid};
  }
  return decks;
}

TDeck PlayerDecks::Find(int deck) const {
  for (TDeck& each : All())
    if (each.byDeckIdx == deck) return std::move(each);
  Refuse(EDECK_RESULT_INVALID_DECK_INFO);
}

int PlayerDecks::Count() const {
  return m_player.db.Get<int>("SELECT count(*) FROM deck WHERE player = ? AND idx <> ?", m_player.no, c_defence);
}
int PlayerDecks::CountBought() const {
  return m_player.db.Get<int>("SELECT decks_bought FROM player WHERE no = ?", m_player.no);
}
int PlayerDecks::CountMax() const {
  const int grade = WarGrades(m_player.db).Of(m_player.HaveOf(Item::eTypeSub_Exp::War));
  const int allowed = std::max(DeckDefine::DECK_COUNT_MAX_INIT, MasterTable_WarRank::GetDeckCount(grade));
  return std::min(DeckDefine::DECK_COUNT_MAX, allowed + CountBought());
}

int PlayerDecks::InUse() const {
  if (!Count()) return DeckDefine::DECK_INDEX_INVALID;  // the game has an empty one then, with this number
  return m_player.db.Get<int>("SELECT deck FROM player WHERE no = ?", m_player.no);
}
void PlayerDecks::Use(int deck) {
  m_player.db.Do("UPDATE player SET deck = ? WHERE no = ?", deck, m_player.no);
}

int PlayerDecks::Locked() const {
  return m_player.db.Get<int>("SELECT locked_deck FROM player WHERE no = ?", m_player.no);
}
void PlayerDecks::Lock(int deck, bool isLocked) {
  if (isLocked || Locked() == deck)
    m_player.db.Do("UPDATE player SET locked_deck = ? WHERE no = ?", isLocked ? deck : c_none, m_player.no);
}

int PlayerDecks::Cost(const TDeck& deck) {
  int cost = 0;
  for (const TDeckSlot& slot : deck.lst_DeckSlot)
    if (const MasterData_Card* card = MasterTable_Card::GetData(slot.iPID)) cost += card->cost;
  return cost;
}

TDeck PlayerDecks::ForBattle(int deck) const {
  const TDeck found = Find(deck);
  const int cost = Cost(found);
  if (!cost) Refuse(EDECK_RESULT_EMPTY_DECK);
  if (cost > DeckDefine::COST_MAX) Refuse(EDECK_RESULT_OVER_COST);
  return found;
}

TDeck PlayerDecks::Defence() const {
  const std::vector<TDeck> decks = WithDefence();
  if (decks.empty()) return {};
  if (decks.back().byDeckIdx == c_defence) return decks.back();
  const auto inUse = std::ranges::find(decks, InUse(), &TDeck::byDeckIdx);
  return inUse == decks.end() ? decks.front() : *inUse;
}
void PlayerDecks::SetDefence(TDeck deck) {
  deck.byDeckIdx = c_defence;
  Store(deck);
}

uint8_t PlayerDecks::Unused() const {
  uint8_t unused = 0;
  for (const auto& [idx] : m_player.db.All<int>("SELECT idx FROM deck WHERE player = ? ORDER BY idx", m_player.no))
    if (idx == unused) ++unused;
  return unused;
}

void PlayerDecks::Store(const TDeck& deck) {
  m_player.db.Do(
      "INSERT INTO deck(player, idx, name, skill, skill_turn, place) "
      "VALUES(?1, ?2, ?3, ?4, ?5, (SELECT coalesce(max(place), 0) + 1 FROM deck WHERE player = ?1)) "
      "ON CONFLICT DO UPDATE SET name = excluded.name, skill = excluded.skill, skill_turn = excluded.skill_turn",
      m_player.no, deck.byDeckIdx, deck.strDeckName, deck.iDeckSkillPID, deck.byDeckSkillTurn);
  m_player.db.Do("DELETE FROM deck_cell WHERE player = ? AND deck = ?", m_player.no, deck.byDeckIdx);
  for (size_t cell = 0; cell < deck.lst_DeckSlot.size(); ++cell)
    if (const uint64_t uid = deck.lst_DeckSlot[cell].lUID)
      m_player.db.Do("INSERT INTO deck_cell(player, deck, cell, card) VALUES(?, ?, ?, ?)", m_player.no, deck.byDeckIdx,
                     cell, uid);
}

void PlayerDecks::Delete(int deck) {
  m_player.db.Do("DELETE FROM deck_cell WHERE player = ? AND deck = ?", m_player.no, deck);
  m_player.db.Do("DELETE FROM deck WHERE player = ? AND idx = ?", m_player.no, deck);
  Lock(deck, false);
  if (InUse() != deck) return;
  const std::vector<TDeck> left = All();
  Use(left.empty() ? 0 : left.front().byDeckIdx);
}
