/*
 * Fights whole battles on the game's own tables to see that stages can be finished, grow harder,
 * bring out the skills and don't drag on. Decks are lists of card numbers that DeckOf turns into
 * battle decks, and BattlePlay has the whole fight ready once it is constructed. The helpers then
 * read the winner, the rounds and the recorded acts. Seeds are fixed by counters or PIDs, so a
 * change in the tables or the rules is what moves the results. The fixture loads the tables and
 * must be alive whenever a battle is built.
 */
#include <gtest/gtest.h>

#include <map>
#include <random>
#include <set>

#include "battle/engine/BattlePlay.h"
#include "battle/engine/BattlePlayTurn.h"
#include "battle/engine/record/BattlePlayCard.h"
#include "battle/engine/skill/BattlePlaySkillFuncTarget.h"
#include "data/BattleMasterTableManager.h"
#include "data/CardPackTables.h"
#include "data/CardSkillFuncTables.h"
#include "data/CardTables.h"
#include "data/MapTables.h"
#include "data/RivalTable.h"
#include "data/StageTables.h"
#include "data/TowerRules.h"
#include "support/TablesPlayer.h"
#include "util/Format.h"

// The game is played by its own rules, on its own tables.
namespace {
using Cards = std::vector<int>;  // front row first, 0 for an empty cell

// What everybody begins with: two cards in front, two behind them.
std::vector<Cards> StarterDecks() {
  // The third cell stays empty, so cards three and four begin the second row. at() throws if a
  // pack has fewer than four cards.
  std::vector<Cards> decks;
  MasterTable_CardPackStart::IterateTable([&](const MasterData_CardPackStart& pack) {
    const Cards& cards = pack.cardPIDs;
    decks.push_back({cards.at(0), cards.at(1), 0, cards.at(2), cards.at(3)});
  });
  return decks;
}
const Cards c_goodDeck = {407, 109, 202, 409, 206, 103, 207, 405};  // costs 30, as much as a deck may

BattleDeckInfo DeckOf(const Cards& cards, int level) {
  BattleDeckInfo deck;
  deck.deckName = "CREW";
  deck.deckSkillPID = 1;
  deck.deckSkillLevel = 1;
  deck.deckSkillActiveTurn = 2;
  // An empty cell is skipped rather than filled with card 0, so its slot stays as the deck made
  // it. The position in the list is the cell.
  for (size_t i = 0; i < cards.size(); ++i)
    if (cards[i]) deck.deckCards[i] = {cards[i], 0, 10, level};
  return deck;
}

struct Outcome {
  int battles = 0, wins = 0, rounds = 0, turns = 0;
  int skills = 0, inVain = 0;  // what was played, and what of it reached nobody
};

template <class Visit>
void EachSkill(const BattlePlay& battle, Visit visit) {
  // Goes down from rounds to turns, phases and acts, and calls visit for every target entry of a
  // card's act. Abilities are left out, as are acts that don't belong to a card. The cast to a
  // reference throws if an entry is of another kind, so nothing is passed over silently.
  for (int round = 0; round < battle.roundCount(); ++round)
    for (int i = 0; i < battle.GetRound(round)->turnDataCount(); ++i)
      for (int k = 0; k < battle.GetRound(round)->GetTurnData(i)->phaseCount(); ++k)
        for (const IBattlePlayAct* act : battle.GetRound(round)->GetTurnData(i)->GetPhaseData(k)->actData())
          if (const auto* card = dynamic_cast<const BattlePlayActCard*>(act); card && !card->isActAbility())
            for (const BattlePlayCardSkillTarget* skill : card->targetList())
              visit(dynamic_cast<const BattlePlaySkillFuncTargetBase&>(*skill),
                    skill->resultType() == BattlePlaySkillTarget::eSkillResultType::Succ);
}

void Fight(const Cards& cards, int level, int stagePID, int times, Outcome& outcome) {
  // Seeds run from 0, so two decks or two stages are compared under the same ones. The results are
  // added to what outcome already holds, which lets a caller sum over several stages.
  for (int seed = 0; seed < times; ++seed) {
    const BattlePlay battle(Battle::eModeType::NORMAL_DUNGEON, *BattleMasterTableManager::instance(),
                            DeckOf(cards, level), stagePID, {.seed = seed});
    ++outcome.battles;
    outcome.wins += battle.winnerTeamIndex() == Battle::LEFT_TEAM_INDEX;
    outcome.rounds += battle.roundCount();
    outcome.turns += battle.totalTurnCount();
    EachSkill(battle, [&](const BattlePlaySkillFuncTargetBase&, bool isSuccess) {
      ++outcome.skills;
      outcome.inVain += !isSuccess;
    });
  }
}

// How many of fifty neighbours win there, from the weakest to the strongest.
int WinsOfNeighbours(const MasterData_Stage& stage, int enemyLevel = 0) {
  int wins = 0;
  for (const MasterData_Rival* rival : MasterTable_Rival::GetAsDataList())
    if (rival->PID % 5 == 0)
      wins += BattlePlay(Battle::eModeType::NORMAL_DUNGEON, *BattleMasterTableManager::instance(),
                         DeckOf(rival->cards, rival->cardLevel), static_cast<const IMasterDataStage*>(&stage),
                         {.seed = rival->PID, .npcForceLevel = enemyLevel})
                  .winnerTeamIndex() == Battle::LEFT_TEAM_INDEX;
  return wins;
}

int WinsInTen(const Cards& cards, int level, int stagePID) {
  Outcome outcome;
  Fight(cards, level, stagePID, 10, outcome);
  return outcome.wins;
}

class GameBattles : public testing::Test {
 protected:
  // The player is a member, so it is ready before this body runs and is destroyed after the
  // destructor's body. The manager is therefore set up and released while the tables are there.
  GameBattles() { BattleMasterTableManager::Init(); }
  ~GameBattles() override { BattleMasterTableManager::Release(); }

  TablesPlayer player;
};
}  // namespace

TEST_F(GameBattles, EveryStageIsFoughtToItsEndByEveryStarterDeck) {
  for (const MasterData_Stage* stage : MasterTable_Stage::GetAsDataList())
    for (const Cards& deck : StarterDecks()) {
      const BattlePlay battle(Battle::eModeType::NORMAL_DUNGEON, *BattleMasterTableManager::instance(), DeckOf(deck, 1),
                              stage->PID, {.seed = stage->PID});
      const bool isWon = battle.winnerTeamIndex() == Battle::LEFT_TEAM_INDEX;
      ASSERT_GE(battle.roundCount(), 1) << stage->PID;
      // There is one round for each opponent. A win must have gone through all of them, while a
      // lost battle may end sooner, so the two checks below ask nothing of it.
      EXPECT_EQ(battle.roundCountMax(), stage->GetNpcCount()) << stage->PID;
      EXPECT_TRUE(!isWon || battle.roundCount() == stage->GetNpcCount()) << stage->PID;
      EXPECT_TRUE(!isWon || battle.clearStarCount() > 0) << stage->PID;
    }
}

TEST_F(GameBattles, GrowHarder) {
  for (const Cards& deck : StarterDecks()) {
    // With ten battles each, a starter deck may lose one of the early stages and may win one of
    // the later ones by luck.
    for (const int first : {10100, 3000001}) EXPECT_GE(WinsInTen(deck, 1, first), 9) << first << ' ' << deck[0];
    for (const int later : {10109, 10204, 3000010}) EXPECT_LE(WinsInTen(deck, 1, later), 1) << later << ' ' << deck[0];
  }
  EXPECT_GE(WinsInTen(c_goodDeck, 40, 10204), 8) << "the story's end";
  EXPECT_LE(WinsInTen(c_goodDeck, 20, 10214), 6) << "the same in a storm";
  EXPECT_GE(WinsInTen(c_goodDeck, 50, 10214), 8);
  EXPECT_GE(WinsInTen(c_goodDeck, 50, 3000010), 2) << "the top of the tower";
}

TEST_F(GameBattles, GrowHarderStepByStep) {
  // How many more wins than on the step before still count as luck. After 30 wins, 33 pass and 34
  // fail. The last step must lie below the first by more than this, so from 40 it has to reach 36
  // or less; otherwise a flat line would pass.
  constexpr int c_chance = 3;
  std::map<int, std::vector<int>> wins;  // by difficulty, chapter after chapter; the tower has none
  for (const MasterData_Chapter* chapter : MasterTable_Chapter::GetAsDataList())
    for (const auto& [difficulty, stages] : MasterTable_Stage::GetStageListDic(*chapter))
      for (const MasterData_Stage* stage : stages)
        wins[static_cast<int>(difficulty)].push_back(WinsOfNeighbours(*stage));
  // Floors are taken in table order, which has to be the order of climbing, since neighbouring
  // results are compared. They go under -1 to stay apart from the difficulties.
  for (const MasterData_TowerOfGod* floor : MasterTable_TowerOfGod::GetAsDataList())
    wins[-1].push_back(
        WinsOfNeighbours(*MasterTable_Stage::GetData(floor->stagePID), TowerRules::EnemyLevel(*floor, 1)));
  // Three difficulties and the tower. A list exists only once a result was added to it, so front()
  // and back() below always have something to return.
  ASSERT_EQ(wins.size(), 4u);
  for (const auto& [difficulty, steps] : wins) {
    SCOPED_TRACE(Format("difficulty {0}", difficulty));
    for (size_t i = 1; i < steps.size(); ++i) EXPECT_LE(steps[i], steps[i - 1] + c_chance) << "step " << i + 1;
    EXPECT_LT(steps.back(), steps.front() - c_chance);
  }
}

// Whatever cards can do happens sooner or later: no skill aims at nobody, and none belongs to no card.
TEST_F(GameBattles, BringOutEverySkill) {
  std::vector<int> cards;
  MasterTable_Card::IterateTable([&](const MasterData_Card& card) { cards.push_back(card.PID); });
  // A fixed seed makes the same decks on every run. Taking the remainder keeps that true on other
  // platforms as well, where the standard distributions could give different numbers.
  std::mt19937 random(1);
  const auto anyDeck = [&] {
    // Cards are drawn from the whole table without regard to the deck rules: they may repeat or
    // cost too much, as what counts here is that each one gets played.
    Cards deck(Deck::CELL_COUNT - 1);
    for (int& card : deck) card = cards[random() % cards.size()];
    return DeckOf(deck, 30);
  };
  std::set<int> seen;
  for (int seed = 0; seed < 500; ++seed) {
    const BattlePlay battle(Battle::eModeType::ARENA, *BattleMasterTableManager::instance(), anyDeck(), anyDeck(),
                            {.seed = seed});
    EachSkill(battle, [&](const BattlePlaySkillFuncTargetBase& skill, bool isSuccess) {
      // A skill that reached nobody doesn't count as seen.
      if (isSuccess) seen.insert(skill.masterSkillFunc.GetPID());
    });
  }
  // Looks from the table's side, so a function that no card uses fails here, and so does one that
  // never finds a target in the 500 battles. The failure prints its PID.
  MasterTable_CardSkillFunc::IterateTable(
      [&](const MasterData_CardSkillFunc& function) { EXPECT_TRUE(seen.contains(function.PID)) << function.PID; });
}

TEST_F(GameBattles, AreNeitherLongNorInVain) {
  Outcome all;
  // Eight stages with five seeds each make 40 battles, all summed in one outcome.
  for (const int stage : {10103, 10107, 10112, 10200, 10204, 10209, 2000006, 3000007})
    Fight(c_goodDeck, 20, stage, 5, all);
  // Fewer than one skill in ten may miss: of 400, 39 pass and 40 fail. Multiplying avoids the
  // rounding of a whole-number division.
  EXPECT_LT(all.inVain * 10, all.skills) << "of " << all.skills << " skills " << all.inVain << " reached nobody";
  // The bounds hold for the average, not for each battle: 40 battles may take 120 to 320 turns
  // together, so a single long one is allowed.
  EXPECT_GE(all.turns, 3 * all.battles);
  EXPECT_LE(all.turns, 8 * all.battles);
}
