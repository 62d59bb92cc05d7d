#include "framework/tables/MasterTable.h"

#include <filesystem>

#include "framework/assets/ResourceLoader.h"
#include "framework/settings/AppData.h"
#include "util/Log.h"
#include "util/ObjectStream.h"

std::string MasterTable::GetPath() const {
  return AppData::GetMasterTablePath(Class().name, tableName());
}

bool MasterTable::ReadFile(std::string_view path, const ValueInfo& value, void* to) {
  const auto file = ResourceLoader::Load<FileAsset>(std::filesystem::path(path).replace_extension(".bytes").string());
  if (!file) return false;
  try {
    ObjectStream::ReadValue(file->bytes, value, to);
    return true;
  } catch (const std::exception& error) {
    LogFault(std::string(path), std::string("can't be read: ") + error.what());
    return false;
  }
}

void MasterTable::LogFault(const std::string& table, std::string_view fault) {
  Log::Error("the table " + table + " " + std::string(fault));
}

void MasterTable::KeepForThisPage(std::shared_ptr<const void> rows) {
  s_oldRows.push_back(std::move(rows));
}
