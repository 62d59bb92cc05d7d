/*
 * Times the checksum over the battle tables and a million lookups of cards with their front
 * skills. ManyCards serializes three generated tables into the files of a GamePlayer, Game loads
 * and links them, and the benchmarks then ask a BattleMasterTableManager. Game is built before the
 * timed loops, so loading is not measured.
 */
#include <benchmark/benchmark.h>

#include "data/BattleMasterTableManager.h"
#include "data/CardSkillTables.h"
#include "data/CardTables.h"
#include "support/GamePlayer.h"
#include "util/Format.h"
#include "util/ObjectStream.h"

// What battles ask, and the checksum that goes with every battle that a server computes too, in a game with many cards.

namespace {
constexpr int c_cntCard = 5000;

template <class Table, class Fill>
std::string ManyRows(Fill fill) {
  typename Table::FileRows rows;
  // PIDs run from 1 to c_cntCard without gaps, which the lookups below rely on. The PID is set
  // before fill runs, so fill can derive other fields from it.
  for (int i = 1; i <= c_cntCard; ++i) {
    rows.push_back(std::make_unique<typename Table::FileRows::value_type::element_type>());
    rows.back()->PID = i;
    fill(*rows.back());
  }
  const auto bytes = ObjectStream::Write(rows);
  return {bytes.begin(), bytes.end()};
}

GamePlayer::Files ManyCards() {
  return {
      {"Table/Card_Table.bytes", ManyRows<MasterTable_Card>([](MasterData_Card& card) {
         card.cardNumber = Format("A-{0:0000}", card.PID);
         card.rarityType = Card::eRarityType::SR;
         card.speciesType = Card::eSpeciesType::Human;
         card.enableRowFlag = static_cast<Card::eRowFlag>(3);
       })},
      {"Table/Card_Skill_Func_Table.bytes", ManyRows<MasterTable_CardSkillFunc>([](MasterData_CardSkillFunc& function) {
         function.effectType = Skill::eSkillFuncEffectType::STATUS;
         function.targetRangeType = Skill::eRangeType::REL_OTHER_UNIT;
         function.targetRowFlag = static_cast<Skill::eRowFlag>(146);
         function.targetTermGenderFlag = Skill::eGenderFlag::AllMask;
       })},
      {"Table/Card_Skill_Table.bytes", ManyRows<MasterTable_CardSkill>([](MasterData_CardSkill& skill) {
         skill.skillsByLevel.resize(3);
         for (int i = 0; i < 3; ++i) {
           MasterData_CardSkillByLevel& level = skill.skillsByLevel[static_cast<size_t>(i)];
           // The levels open at 1, 21 and 41, so a card of level 40 uses the second.
           level.openLevel = static_cast<uint8_t>(1 + i * 20);
           level.frontRow_actProb = level.middleRow_actProb = level.backRow_actProb = 800;
           // The function table has the same PIDs, so these references resolve.
           level.frontRow_sf1 = level.middleRow_sf1 = level.backRow_sf1 = skill.PID;
         }
       })}};
}

struct Game {
  Game() {
    // Skills refer to rows of another table, so all three are loaded before any is told that
    // loading is done.
    for (const auto& table : tables) table->doLoadTable({});
    for (const auto& table : tables) table->OnLoadDoneAllTables();
  }
  // Must stay above the tables: members are built in this order, and the constructor's body loads
  // from the player's files.
  GamePlayer player{ManyCards()};
  std::vector<std::shared_ptr<MasterTable>> tables{MasterTable_Card::StaticClass().create(),
                                                   MasterTable_CardSkillFunc::StaticClass().create(),
                                                   MasterTable_CardSkill::StaticClass().create()};
};

void Checksum(benchmark::State& state) {
  const Game game;
  const BattleMasterTableManager manager;
  for (auto _ : state) benchmark::DoNotOptimize(manager.GetBattleTablesCheckSum());
}
BENCHMARK(Checksum)->Unit(benchmark::kMillisecond);

void AMillionCardsWithTheirSkills(benchmark::State& state) {
  const Game game;
  const BattleMasterTableManager manager;
  for (auto _ : state)
    for (int i = 0; i < 1'000'000; ++i) {
      // 37 and 5000 share no factor, so 5000 steps visit every card once, in jumps: 1, 38, 75. The
      // largest product is about 37 million, which fits an int.
      const int pid = i * 37 % c_cntCard + 1;
      benchmark::DoNotOptimize(manager.GetCard(pid));
      benchmark::DoNotOptimize(manager.GetCardSkill(pid, 40)->GetFrontSkill());
    }
}
BENCHMARK(AMillionCardsWithTheirSkills)->Unit(benchmark::kMillisecond);
}  // namespace

BENCHMARK_MAIN();
