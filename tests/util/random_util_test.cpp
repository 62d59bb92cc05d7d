#include <gtest/gtest-spi.h>
#include <gtest/gtest.h>

#include <thread>

#include "support/ScriptedDraws.h"
#include "util/RandomUtil.h"

namespace {
std::vector<int> Values(int seed, int count, int minValue, int maxValue) {
  MersenneTwister random(seed);
  std::vector<int> values;
  for (int i = 0; i < count; ++i) values.push_back(random.Next(minValue, maxValue));
  return values;
}

RandomTally Play(int seed) {
  RandomUtil::SetSeed(seed);
  for (int i = 0; i < 1000; ++i) RandomUtil::GetIndex(9);
  RandomUtil::Release();
  return RandomUtil::Tally();
}
}  // namespace

TEST(MersenneTwister, GivesTheNumbersThatTheServersDraw) {
  for (const auto& [seed, first] : std::vector<std::pair<int, std::vector<uint32_t>>>{
           {5489, {3499211612, 581869302, 3890346734}}, {-1, {419326371, 479346978, 3918654476}}}) {
    MersenneTwister random(seed);
    for (const uint32_t value : first) EXPECT_EQ(random.genrand_int32(), value) << "seed " << seed;
  }
  EXPECT_EQ(Values(12345, 5, 0, 999), (std::vector{929, 890, 316, 130, 183}));
  EXPECT_EQ(Values(12345, 5, 0, 8), (std::vector{8, 8, 2, 1, 1}));
  EXPECT_EQ(Values(12345, 5, 8, 0), (std::vector{8, 8, 2, 1, 1}));
}

TEST(MersenneTwister, TheHighestOutputStaysInRange) {
  MersenneTwister random(5751081);
  for (int i = 0; i < 281; ++i) random.genrand_int32();
  EXPECT_EQ(MersenneTwister(random).genrand_int32(), 0xffffffffu);
  EXPECT_EQ(random.Next(8), 8);
}

TEST(RandomUtil, DrawsOnlyWhatIsUncertain) {
  RandomUtil::SetSeed(1);
  const auto draws = [](auto action) {
    const uint32_t before = RandomUtil::Tally().draws;
    action();
    return RandomUtil::Tally().draws - before;
  };
  EXPECT_EQ(draws([] { EXPECT_EQ(RandomUtil::GetValue(0), 0); }), 1);
  EXPECT_EQ(draws([] { EXPECT_EQ(RandomUtil::GetIndex(0) + RandomUtil::GetIndex(1), 0); }), 0);
  EXPECT_EQ(draws([] { EXPECT_LE(RandomUtil::GetIndex(2), 1); }), 1);
  EXPECT_EQ(draws([] { EXPECT_TRUE(RandomUtil::IsRandomOK(1000, 1000)); }), 0);
  EXPECT_EQ(draws([] { EXPECT_FALSE(RandomUtil::IsRandomOK(-1, 1000)); }), 0);
  EXPECT_EQ(draws([] { EXPECT_FALSE(RandomUtil::IsRandomOK(0, 1000)); }), 1);
  // The two tests disagree about a negative chance out of a smaller range.
  EXPECT_FALSE(RandomUtil::IsRandomOK(-1, -2));
  EXPECT_TRUE(RandomUtil::IsOK(-1, 0, -2));

  RandomUtil::Release();
  EXPECT_EQ(draws([] { EXPECT_EQ(RandomUtil::GetValue(1000) + RandomUtil::GetIndex(9), 0); }), 0);
}

TEST(RandomUtil, EveryThreadPlaysItsOwnSequence) {
  const RandomTally alone = Play(7);
  EXPECT_EQ(alone.draws, 1000);
  EXPECT_NE(alone, Play(8));

  RandomUtil::SetSeed(7);
  RandomTally besides;
  std::thread([&] { besides = Play(7); }).join();
  EXPECT_EQ(besides, alone);
  EXPECT_EQ(RandomUtil::Tally().draws, 0);
  RandomUtil::Release();
}

TEST(RandomUtil, TellsItsDrawsToADebugLog) {
  struct Lines final : IDebug {
    void Log(std::string_view text) override { all.append(text).append("\n"); }
    std::string all;
  } lines;
  ScriptedDraws draws{{3, 8}};
  RandomUtil::SetDebugLog(&lines);
  RandomUtil::GetIndex(9);
  RandomUtil::Release();
  EXPECT_EQ(lines.all, "@RandomValue: 3 / 8\n.. @RandomIndex: 3 / 8\n");
}

TEST(ScriptedDraws, FailWhenADrawIsLeftOverMissingOrFromAnotherRange) {
  const auto draw = [](std::initializer_list<ScriptedDraws::Draw> script, int maxVal) {
    ScriptedDraws draws(script);
    if (maxVal) RandomUtil::GetValue(maxVal);
  };
  EXPECT_NONFATAL_FAILURE(draw({{1, 8}}, 0), "nobody drew 1 out of 0..8");
  EXPECT_NONFATAL_FAILURE(draw({}, 5), "an unexpected draw from 0..5");
  EXPECT_NONFATAL_FAILURE(draw({{1, 8}}, 9), "at draw 1");
}
