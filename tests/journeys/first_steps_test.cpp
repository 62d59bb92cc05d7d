#include "journeys/Journey.h"

namespace {
class FirstSteps : public testing::TestWithParam<Way> {
 protected:
  Journey journey{GetParam()};
};
INSTANTIATE_TEST_SUITE_P(Over, FirstSteps, testing::Values(c_local, c_tls),
                         [](const auto& way) { return std::string(way.param.name); });
}  // namespace

TEST_P(FirstSteps, LeadANewPlayerToTheLobbyAndBackAnotherDay) {
  Pages::Guest ann{.secret = "ann"};
  journey.Start(ann);
  EXPECT_EQ(journey.Arrive(), "");
  journey.ExpectToKnowAll("the first time");
  const int64_t no = journey.No();
  journey.Start(ann);
  EXPECT_EQ(journey.Arrive(), "");
  EXPECT_EQ(journey.No(), no);
  journey.ExpectToKnowAll("another day");
}
