#include "framework/core/Unwritten.h"

#include <set>
#include <string>

#include "framework/util/Log.h"

Unwritten::Unwritten(std::source_location where) {
  static std::set<std::string> s_told;
  const std::string name = where.function_name();
  if (s_told.insert(name).second) Log::Error("not built yet: " + name);
}
