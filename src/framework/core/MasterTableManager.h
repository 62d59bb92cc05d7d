#pragma once

#include <memory>
#include <span>
#include <vector>

#include "framework/core/MasterTable.h"

// Loads the game's tables through the loading queue, a step for each.
class MasterTableManager {
 public:
  using ClassList = std::vector<const MasterTableClass*>;

  // All tables of the game, in the order in which they are loaded. The game says so once, before it starts.
  static void SetAllTables(ClassList classes);

  ~MasterTableManager();

  void LoadAllTables();
  void LoadTablesByTypeList(const ClassList& classes);
  void Clear();
  void ClearExceptSomeTables(const ClassList& classes);

 private:
  std::vector<std::unique_ptr<MasterTable>> m_lstMasterTable;
};
