#include "framework/pages/MasterTableManager.h"

#include <algorithm>

#include "framework/pages/LoadingManager.h"

MasterTableManager::MasterTableManager() {
  LoadingManager::onPrevPageGone.Add(this, &MasterTableManager::ForgetOldRows);
}

MasterTableManager::~MasterTableManager() {
  Clear();
  ForgetOldRows();
}

void MasterTableManager::LoadAllTables() {
  // The tables until now go when their successors stand, for these may take something over.
  const auto before = std::exchange(m_lstMasterTable, {});
  s_areAllThere = false;
  LoadTablesByTypeList(s_allTables);
}

void MasterTableManager::LoadTablesByTypeList(const ClassList& classes) {
  for (const MasterTableClass* type : classes) LoadingManager::Push({&FindOrCreate(*type), &MasterTable::doLoadTable});
  LoadingManager::Push({this, &MasterTableManager::onLoadDoneAllTables});
}

MasterTable& MasterTableManager::FindOrCreate(const MasterTableClass& type) {
  const auto found = std::ranges::find(m_lstMasterTable, &type, [](const auto& table) { return &table->Class(); });
  return found != m_lstMasterTable.end() ? **found : *m_lstMasterTable.emplace_back(type.create());
}

void MasterTableManager::onLoadDoneAllTables() {
  for (const auto& table : m_lstMasterTable) table->OnLoadDoneAllTables();
  s_areAllThere = !s_allTables.empty() && m_lstMasterTable.size() == s_allTables.size() && MissingTables().empty();
}

std::string MasterTableManager::MissingTables() const {
  std::string missing;
  for (const auto& table : m_lstMasterTable)
    if (!table->IsThere()) missing.append(missing.empty() ? "" : ", ").append(table->Class().file.name);
  return missing;
}

void MasterTableManager::ClearExceptSomeTables(const ClassList& classes) {
  s_areAllThere = false;
  std::erase_if(m_lstMasterTable,
                [&](const auto& table) { return std::ranges::find(classes, &table->Class()) == classes.end(); });
}
