#pragma once

#include <string_view>

#include "util/IDebug.h"

// Takes a battle's log as one HTML page, for whoever checks how a battle went.
class IDebugBattleLog : public IDebug {
 public:
  virtual std::string_view htmlTitle() const = 0;
};
