#pragma once

#include <memory>
#include <vector>

#include "framework/tables/MasterTable.h"

// Loads the game's tables through the loading queue, a step for each.
class MasterTableManager : public RefTarget {
 public:
  using ClassList = std::vector<const MasterTableClass*>;

  // All tables of the game, in the order in which they are loaded. The game says so once, before it starts.
  static void SetAllTables(ClassList classes) { s_allTables = std::move(classes); }

  MasterTableManager();
  ~MasterTableManager() override;

  void LoadAllTables();
  void LoadTablesByTypeList(const ClassList& classes);
  // The files of those that have found none, or a damaged one; one after the other.
  std::string MissingTables() const;
  void Clear() { m_lstMasterTable.clear(); }
  void ClearExceptSomeTables(const ClassList& classes);

 private:
  MasterTable& FindOrCreate(const MasterTableClass& type);
  void onLoadDoneAllTables();
  void ForgetOldRows() { MasterTable::s_oldRows.clear(); }

  static inline ClassList s_allTables;
  std::vector<std::shared_ptr<MasterTable>> m_lstMasterTable;
};
