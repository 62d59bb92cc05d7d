#include "server/neighbours/Popularity.h"

#include <algorithm>
#include <bit>
#include <functional>
#include <map>

#include "battle/engine/Deck.h"
#include "net/records/Ranking.h"
#include "server/Answers.h"
#include "server/Member.h"
#include "server/neighbours/Neighbour.h"

namespace {
constexpr int c_battlesKept = 1000;
constexpr int c_ofNeighbours = 4;  // each of them counts like so many battles
constexpr size_t c_decksListed = 30;

using DeckCards = std::array<int32_t, Deck::CELL_COUNT>;
using Bytes = std::array<uint8_t, sizeof(DeckCards)>;

struct Use {
  int skill = 0;
  DeckCards cards{};
  int battles = 0;
  double wins = 0;
};

std::vector<Use> AllUses(Database& db) {
  std::vector<Use> uses;
  for (const auto& [skill, stored, battles, wins] : db.All<int, Blob, int, int>(
           "SELECT skill, cards, count(*), sum(is_won) FROM arena_deck GROUP BY skill, cards")) {
    Bytes bytes{};
    std::copy_n(stored.begin(), std::min(stored.size(), bytes.size()), bytes.begin());
    uses.push_back({skill, std::bit_cast<DeckCards>(bytes), battles, double(wins)});
  }
  const std::vector<Neighbour> neighbours = Neighbour::All();
  for (const Neighbour& each : neighbours) {
    const TBattle_Deck deck = each.Deck();
    // The best win three of five, the weakest two.
    Use use{.skill = deck.iDeckSkillPID,
            .battles = c_ofNeighbours,
            .wins = c_ofNeighbours * (0.4 + 0.2 * each.strength / static_cast<double>(neighbours.size()))};
    std::ranges::transform(deck.lst_card, use.cards.begin(), &TBattle_Card::iCardPID);
    uses.push_back(use);
  }
  return uses;
}

float Percent(double part, double whole) {
  return whole > 0 ? static_cast<float>(100 * part / whole) : 0;
}
int CountBattles(const std::vector<Use>& uses) {
  int all = 0;
  for (const Use& use : uses) all += use.battles;
  return all;
}
template <class Rank>
void Number(std::vector<Rank>& ranks) {
  for (size_t i = 0; i < ranks.size(); ++i) ranks[i].iRank = static_cast<int32_t>(i + 1);
}
}  // namespace

void Popularity::Note(const Member& member, const TArenaInfo& deck, bool isWon) {
  DeckCards cards{};
  for (size_t i = 0; i < std::min(cards.size(), deck.lst_def_deck.size()); ++i) cards[i] = deck.lst_def_deck[i].iPID;
  const auto bytes = std::bit_cast<Bytes>(cards);
  member.db.Do("INSERT INTO arena_deck(skill, cards, is_won) VALUES(?, ?, ?)", deck.iDeckSkillPID,
               Blob(bytes.begin(), bytes.end()), isWon);
  member.db.Do("DELETE FROM arena_deck WHERE id <= ?", member.db.LastId() - c_battlesKept);
}

void Answer(Member& member, const Req_Popular_Card_Rank&, Rpy_Popular_Card_Rank& reply) {
  const std::vector<Use> uses = AllUses(member.db);
  std::map<int, int> battles;
  for (const Use& use : uses)
    for (const int card : use.cards)
      if (card) battles[card] += use.battles;
  for (const auto& [card, count] : battles)
    reply.lst_card_rank.push_back({.iCardPID = card, .fUseRate = Percent(count, CountBattles(uses))});
  std::ranges::stable_sort(reply.lst_card_rank, std::greater(), &TRANK_CARD_USE_RATE::fUseRate);
  Number(reply.lst_card_rank);
}

void Answer(Member& member, const Req_Popular_Deck_Rank&, Rpy_Popular_Deck_Rank& reply) {
  std::vector<Use> uses = AllUses(member.db);
  const int all = CountBattles(uses);
  std::ranges::stable_sort(uses, std::greater(), [](const Use& use) { return std::pair(use.battles, use.wins); });
  if (uses.size() > c_decksListed) uses.resize(c_decksListed);
  for (const Use& use : uses)
    reply.lst_deck_rank.push_back({.iDeckSkillPID = use.skill,
                                   .fWinRate = Percent(use.wins, use.battles),
                                   .fUseRate = Percent(use.battles, all),
                                   .lst_deck = {use.cards.begin(), use.cards.end()}});
  Number(reply.lst_deck_rank);
}
