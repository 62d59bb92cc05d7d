#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "util/Provided.h"

// What the player must know of this machine before he begins.
class HomeContext : public Provided<HomeContext> {
 public:
  // Why he can't; empty when he can.
  virtual std::string Hindrance() const { return {}; }

  // What he has done since then is lost, or everything if that is 0. In seconds, as the servers count them.
  virtual std::optional<int64_t> LostSince() { return std::nullopt; }
  virtual void LossIsKnown() {}
};
