#pragma once

#include <gtest/gtest.h>

#include <utility>
#include <vector>

#include "util/RandomUtil.h"

// While one of these stands in a test, it says what the dice show. The test fails when the rules draw from another
// range than expected, once too often, or not often enough:
//
//   ScriptedDraws draws{{250, 1000}, {2, 4}};  // 250 out of 0..1000, then 2 out of 0..4
class ScriptedDraws final : public RandomSource {
 public:
  struct Draw {
    int value;
    int maxVal;
  };

  ScriptedDraws(std::initializer_list<Draw> draws) : ScriptedDraws(std::vector(draws)) {}
  explicit ScriptedDraws(std::vector<Draw> draws) : m_draws(std::move(draws)) { RandomUtil::SetSource(this); }
  ~ScriptedDraws() override {
    RandomUtil::SetSource(nullptr);
    for (; m_next < m_draws.size(); ++m_next)
      ADD_FAILURE() << "nobody drew " << m_draws[m_next].value << " out of 0.." << m_draws[m_next].maxVal;
  }
  ScriptedDraws(const ScriptedDraws&) = delete;
  ScriptedDraws& operator=(const ScriptedDraws&) = delete;

  int Next(int minValue, int maxValue) override {
    if (m_next == m_draws.size()) {
      ADD_FAILURE() << "an unexpected draw from " << minValue << ".." << maxValue;
      return minValue;
    }
    const Draw& draw = m_draws[m_next++];
    EXPECT_EQ(maxValue, draw.maxVal) << "at draw " << m_next;
    return draw.value;
  }

 private:
  std::vector<Draw> m_draws;
  size_t m_next = 0;
};
