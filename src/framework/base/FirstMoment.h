#pragma once

#include <memory>
#include <vector>

#include "framework/base/TimeEventData.h"

// For a list in which each row is true until a moment of its own: calls when the first of them has come.
class FirstMoment {
 public:
  // In Unix seconds; those that have passed don't count. What was awaited before is forgotten.
  void Await(const std::vector<int64_t>& moments, const Action& onCome);
  void Stop() { m_timer.reset(); }

 private:
  std::unique_ptr<TimeEventData> m_timer;
};
