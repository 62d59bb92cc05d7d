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
  // Whether each of them has been read. While they are loaded anew this isn't so.
  static bool AreAllThere() { return s_areAllThere; }
  void LoadTablesByTypeList(const ClassList& classes);
  // The files of those that have found none, or a damaged one; one after the other.
  std::string MissingTables() const;
  void Clear() { ClearExceptSomeTables({}); }
  void ClearExceptSomeTables(const ClassList& classes);

 private:
  MasterTable& FindOrCreate(const MasterTableClass& type);
  void onLoadDoneAllTables();
  void ForgetOldRows() { MasterTable::s_oldRows.clear(); }

  static inline ClassList s_allTables;
  static inline bool s_areAllThere = false;
  std::vector<std::shared_ptr<MasterTable>> m_lstMasterTable;
};
