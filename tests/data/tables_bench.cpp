/*
 * Times the loading of tables, text look-ups and the checksum of the text table. ManyTexts makes a
 * compiled table in memory, which GamePlayer serves as Table/Text_Table.bytes, and the two smaller
 * benchmarks load it before their loops so that only the calls are measured.
 */
#include <benchmark/benchmark.h>

#include "data/MasterTable_Text.h"
#include "data/MasterTables.h"
#include "framework/assets/ResourceLoader.h"
#include "framework/pages/LoadingManager.h"
#include "support/GamePlayer.h"
#include "util/Format.h"
#include "util/ObjectStream.h"

// The steps that load tables, without the queue between them; and what they are asked for most.

namespace {
// Ids are padded to five digits, so row 7 is BENCH_00007; AMillionLookUps builds its ids by the
// same pattern.
std::string ManyTexts(int count) {
  MasterTable_Text::FileRows rows;
  for (int i = 0; i < count; ++i) {
    auto row = std::make_unique<MasterData_Text>();
    row->PID = Format("BENCH_{0:00000}", i);
    row->text = Format("The {0}th of many texts, none of which is very long.", i);
    rows.push_back(std::move(row));
  }
  const auto bytes = ObjectStream::Write(rows);
  return {bytes.begin(), bytes.end()};
}

void LoadAll(const std::vector<std::shared_ptr<MasterTable>>& tables) {
  for (const auto& table : tables) table->doLoadTable({});
  for (const auto& table : tables) table->OnLoadDoneAllTables();
}

void LoadAllTables(benchmark::State& state) {
  GamePlayer::Files files;
  if (state.range(0) > 0) files["Table/Text_Table.bytes"] = ManyTexts(static_cast<int>(state.range(0)));
  const GamePlayer player(files);
  MasterTableManager manager;  // forgets old rows
  std::vector<std::shared_ptr<MasterTable>> tables;
  for (const MasterTableClass* type : AllMasterTables()) tables.push_back(type->create());
  for (auto _ : state) {
    // Dropping what the last round loaded stays off the clock; without it later rounds could find
    // resources already cached.
    state.PauseTiming();
    LoadingManager::onPrevPageGone.Raise();
    ResourceLoader::Clear();
    state.ResumeTiming();
    LoadAll(tables);
  }
  state.counters["texts"] = MasterTable_Text::Count();
}
BENCHMARK(LoadAllTables)->Arg(0)->Arg(50'000)->Unit(benchmark::kMillisecond);

void AMillionLookUps(benchmark::State& state) {
  const GamePlayer player({{"Table/Text_Table.bytes", ManyTexts(50'000)}});
  MasterTable_Text table;
  table.doLoadTable({});
  std::vector<std::string> ids;
  // Steps of 37 scatter the ids over the table: the last is 999 * 37 = 36963, still below 50'000,
  // so every look-up finds a row.
  for (int i = 0; i < 1000; ++i) ids.push_back(Format("BENCH_{0:00000}", i * 37 % 50'000));
  // A round is a million look-ups, so its milliseconds read as nanoseconds for one.
  for (auto _ : state)
    for (int i = 0; i < 1'000'000; ++i)
      benchmark::DoNotOptimize(MasterTable_Text::GetData(ids[static_cast<size_t>(i % 1000)]));
}
BENCHMARK(AMillionLookUps)->Unit(benchmark::kMillisecond);

void Checksum(benchmark::State& state) {
  const GamePlayer player({{"Table/Text_Table.bytes", ManyTexts(50'000)}});
  MasterTable_Text table;
  table.doLoadTable({});
  for (auto _ : state) benchmark::DoNotOptimize(MasterTable_Text::GetMD5HashString());
}
BENCHMARK(Checksum)->Unit(benchmark::kMillisecond);
}  // namespace

BENCHMARK_MAIN();
