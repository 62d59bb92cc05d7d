/*
 * Compiles CSV texts to the game's table format, puts them among the player's files and loads just
 * those master tables. The constructor steps the game until the loading queue is empty, so a test
 * can use the tables at once.
 */
#pragma once

#include <gtest/gtest.h>

#include "data/MasterTables.h"
#include "framework/pages/AppMain.h"
#include "framework/pages/LoadingManager.h"
#include "support/GamePlayer.h"
#include "tables/TableCompiler.h"

// One whose game has these tables and no others, written as in content/tables:
//
//   DataPlayer player({{"Text_Table.csv", "PID,text\nHI,Hello"}});
//
// Other files lie where GamePlayer has them.
class DataPlayer : public GamePlayer {
 public:
  using Tables = std::map<std::string, std::string>;

  explicit DataPlayer(const Tables& tables, const Files& others = {}, std::string_view start = c_start)
      : GamePlayer(Compile(tables, others), start) {
    MasterTableManager::ClassList given;
    // lower_bound finds the first path not below the table's name, so "Text_Table" leads to
    // "Text_Table.csv"; the prefix check drops tables that weren't given.
    for (const MasterTableClass* type : AllMasterTables())
      if (const auto found = tables.lower_bound(std::string(type->file.name));
          found != tables.end() && found->first.starts_with(type->file.name))
        given.push_back(type);
    AppMain::LoadSomeMasterTables(given);
    LoadingManager::BackGroundLoadingStart();
    while (!LoadingManager::IsLoadingQueueEmpty()) Step();
    Step(3);
  }

  static std::vector<uint8_t> Compile(const std::string& path, const std::string& text) {
    TableCompiler compiler(AllMasterTableFiles(), {});
    compiler.Add(path, text);
    // A fault in a table fails the test but doesn't end it.
    for (const std::string& fault : compiler.Faults()) ADD_FAILURE() << fault;
    return compiler.Write().begin()->second;
  }

 private:
  static Files Compile(const Tables& tables, Files files) {
    for (const auto& [path, text] : tables) {
      const auto bytes = Compile(path, text);
      // "Text_Table.csv" becomes "Table/Text_Table.bytes", replacing a file of that name among the
      // others.
      files["Table/" + path.substr(0, path.rfind('.')) + ".bytes"] = {bytes.begin(), bytes.end()};
    }
    return files;
  }
};
