#include "data/MasterTables.h"

#include "data/MasterTable_ForbiddenText.h"
#include "data/MasterTable_Text.h"

const MasterTableManager::ClassList& AllMasterTables() {
  static const MasterTableManager::ClassList s_all{&MasterTable_ForbiddenText::StaticClass(),
                                                   &MasterTable_Text::StaticClass()};
  return s_all;
}

std::vector<MasterTableFile> AllMasterTableFiles() {
  std::vector<MasterTableFile> files;
  for (const MasterTableClass* table : AllMasterTables()) files.push_back(table->file);
  return files;
}
