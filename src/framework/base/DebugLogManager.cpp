#include "framework/base/DebugLogManager.h"

#include <filesystem>
#include <system_error>

#include "platform/device/Device.h"
#include "util/Log.h"

void DebugLogManager::DeleteOldLogs() {
  const std::filesystem::path folder = Device::Current().PersistentFolder();
  if (folder.empty()) return;
  std::error_code error;
  std::filesystem::remove_all(folder / "LOG", error);  // links go, what they lead to stays
  if (error) Log::Warning("old logs can't be deleted: " + error.message());
}
