/*
 * Rates crews by letting them fight one another, together with the decks beginners start with, so
 * that all ratings share one scale. Without WRITE it rates the present rivals and prints the
 * result. With it, a thousand crews are made up from weak to strong and rated, and those nearest
 * to evenly spaced ratings are written under the present names.
 */
#include <cmath>
#include <cstdio>
#include <fstream>
#include <random>

#include "battle/engine/BattlePlay.h"
#include "data/BattleMasterTableManager.h"
#include "data/CardDefine.h"
#include "data/CardTables.h"
#include "data/DeckSkillTables.h"
#include "data/RivalTable.h"
#include "data/StartTable.h"
#include "server/neighbours/Crew.h"
#include "support/TablesPlayer.h"

// How far apart the neighbours stand, found out in battles. When cards have changed, this makes up new crews for them:
//
//   WRITE=content/tables/Rival_Table.csv build/play/tests/neighbours_bench
//
// Many crews fight until it is known how good each of them is, and those that rise evenly stay. Ratings are as in
// chess: 200 points more win three of four.
namespace {
struct Crewed {
  MasterData_Rival row;
  double rating = 0;
};

BattleDeckInfo DeckOf(const MasterData_Rival& row) {
  BattleDeckInfo deck{.deckSkillPID = row.deckSkillPID, .deckSkillLevel = row.deckSkillLevel};
  if (const MasterData_DeckSkill* skill = MasterTable_DeckSkill::GetData(row.deckSkillPID))
    deck.deckSkillActiveTurn = skill->enableTurnMin;
  // Levels above INIT_MAX_LEVEL are paid for with breaks, one per level; max keeps lower levels
  // from wrapping round in the unsigned type. Cells with card 0 stay empty, and the others keep
  // their places.
  const auto breaks = static_cast<uint8_t>(std::max(0, row.cardLevel - CardDefine::INIT_MAX_LEVEL));
  for (size_t i = 0; i < row.cards.size(); ++i)
    if (row.cards[i]) deck.deckCards[i] = {row.cards[i], 0, breaks, row.cardLevel};
  return deck;
}

// Somebody who has come this far on the way from a beginner to the best.
MasterData_Rival MakeUp(uint32_t seed, double way) {
  // The dice start from the seed, so a number makes up the same crew each time.
  std::mt19937 dice(seed);
  MasterData_Rival row;
  // way runs from 0 to 1 and the level from 1 to 50: halfway, 24.5 is rounded to 25, which gives
  // level 26.
  row.cardLevel = 1 + static_cast<int>(std::lround(49 * way));
  // Two or three cards at the start, six or seven halfway, and seven from 0.625 on.
  const int count = std::min(7, 2 + static_cast<int>(8 * way + dice() % 2));  // more would take long
  for (const MasterData_Card* card :
       Crew::Gather(seed, count, {.costMax = std::max(count, static_cast<int>(4 + 30 * std::min(way, 26 / 30.0)))}))
    row.cards.push_back(card ? card->PID : 0);
  // Crews from the first tenth of the way go without a deck skill; for the others its level climbs
  // to 20.
  if (way < 0.1) return row;
  const auto skills = MasterTable_DeckSkill::GetAsDataList();
  row.deckSkillPID = skills[dice() % skills.size()]->PID;
  row.deckSkillLevel = 1 + static_cast<int>(19 * way);
  return row;
}

// Moves both ratings by the same amount, so their sum is kept. Between equals 0.5 is expected, so
// at weight 64 the winner gains 32. Who is 400 points ahead is expected to score 0.91 and gains
// less than 6 for winning, but loses 58 if beaten. A draw counts as half a win.
void Fight(Crewed& one, Crewed& other, int seed, double weight) {
  const BattlePlay battle(Battle::eModeType::ARENA, *BattleMasterTableManager::instance(), DeckOf(one.row),
                          DeckOf(other.row), {.seed = seed});
  const int winner = battle.winnerTeamIndex();
  const double result = winner < 0 ? 0.5 : winner == Battle::LEFT_TEAM_INDEX;
  const double change = weight * (result - 1 / (1 + std::pow(10, (other.rating - one.rating) / 400)));
  one.rating += change;
  other.rating -= change;
}

// Everybody meets those near him, on either side, and each round counts less than the one before.
void Rate(std::vector<Crewed*> all) {
  constexpr int c_rounds = 150, c_near = 25;
  std::mt19937 dice(1);
  for (int round = 0; round < c_rounds; ++round) {
    // Sorted anew each round, as the ratings have moved. It is pointers that are sorted, so the
    // crews keep their own order.
    std::ranges::stable_sort(all, {}, &Crewed::rating);
    for (size_t i = 0; i < all.size(); ++i) {
      // Picks somebody 1 to 25 places higher, or the last one where the list ends. The last would
      // meet himself and is skipped, but others may still pick him.
      const size_t k = std::min(all.size() - 1, i + 1 + dice() % c_near);
      if (k == i) continue;
      // Sides are drawn by lot, so whatever starting on one side is worth evens out.
      const bool isFirst = dice() % 2;
      // The shift keeps the seed from being negative as an int. The weight falls from 64 in the
      // first round through 34 in the middle to 4.4 in the last: ratings first move quickly, then
      // settle.
      Fight(*all[isFirst ? i : k], *all[isFirst ? k : i], static_cast<int>(dice() >> 1),
            60.0 * (c_rounds - round) / c_rounds + 4);
    }
  }
}

std::vector<Crewed> Beginners() {
  std::vector<Crewed> all;
  for (const MasterData_Start* start : MasterTable_Start::GetAsDataList()) {
    MasterData_Rival row;
    row.cardLevel = 1;
    row.cards = start->deck;
    if (!start->deckSkills.empty()) row.deckSkillPID = start->deckSkills.front();
    all.push_back({row});
  }
  return all;
}

// The pointers lead into both vectors, which may not grow while they're in use.
std::vector<Crewed*> PointersTo(std::vector<Crewed>& one, std::vector<Crewed>& other) {
  std::vector<Crewed*> all;
  for (Crewed& each : one) all.push_back(&each);
  for (Crewed& each : other) all.push_back(&each);
  return all;
}

// Takes its own copy of the crews, since each one chosen is erased and can't serve two names.
// There must be at least as many crews as names.
void Write(const char* path, std::vector<Crewed> found, double first, double last) {
  std::ofstream file(path);
  file << "PID,name,cardLevel,cards,deckSkillPID,deckSkillLevel\n";
  const auto names = MasterTable_Rival::GetAsDataList();
  for (size_t i = 0; i < names.size(); ++i) {
    // From 1000 to 2000 with five names, the ratings wanted would be 1000, 1250, 1500, 1750 and
    // 2000.
    const double wanted = first + (last - first) * i / (names.size() - 1);
    const auto best =
        std::ranges::min_element(found, {}, [&](const Crewed& each) { return std::abs(each.rating - wanted); });
    file << names[i]->PID << ',' << names[i]->name << ',' << best->row.cardLevel << ',';
    for (size_t cell = 0; cell < best->row.cards.size(); ++cell) file << (cell ? " " : "") << best->row.cards[cell];
    file << ',' << best->row.deckSkillPID << ',' << best->row.deckSkillLevel << '\n';
    found.erase(best);
  }
}
}  // namespace

int main() {
  const TablesPlayer player;
  BattleMasterTableManager::Init();
  std::vector<Crewed> beginners = Beginners(), crews;
  const char* path = std::getenv("WRITE");
  if (path) {
    constexpr int c_crews = 1000;
    // First guesses rise with the number, from 0 to 3996, so that crews of similar strength meet
    // from the first round on.
    for (int i = 0; i < c_crews; ++i) crews.push_back({MakeUp(static_cast<uint32_t>(i), i / (c_crews - 1.0)), 4.0 * i});
  } else {
    for (const MasterData_Rival* row : MasterTable_Rival::GetAsDataList()) crews.push_back({*row, 16.0 * row->PID});
  }
  Rate(PointersTo(beginners, crews));
  const double weakest = std::ranges::min(beginners, {}, &Crewed::rating).rating;
  for (const Crewed& each : beginners) std::printf("beginner: %.0f\n", each.rating);
  for (size_t i = 0; i < crews.size(); i += crews.size() / 25) std::printf("%zu: %.0f\n", i + 1, crews[i].rating);
  // The first neighbour is to stand 250 points below the weakest beginner's deck, so that a
  // newcomer wins more than three of four against him.
  if (path) Write(path, crews, weakest - 250, std::ranges::max(crews, {}, &Crewed::rating).rating);
}
