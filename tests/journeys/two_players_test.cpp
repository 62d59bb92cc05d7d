/*
 * Lets two players share a device and checks that the unfinished purchases of one are never sent
 * for the other. Ann asks for a deck, which is dropped on its way, and for stamina, whose answer
 * is held back; then Ben signs in over both. He must own what he owned before, and she must find
 * her own account again.
 */
#include <set>

#include "journeys/Belongings.h"
#include "journeys/Journey.h"

namespace {
class TwoPlayers : public testing::TestWithParam<Way> {
 protected:
  const Pages::Guest ann{.secret = "ann"}, ben{.secret = "ben", .name = "Ben"};
  Journey journey{GetParam()};
};
INSTANTIATE_TEST_SUITE_P(Over, TwoPlayers, testing::Values(c_local, c_tls),
                         [](const auto& way) { return std::string(way.param.name); });
}  // namespace

// She has asked for things when he takes over her device. Some of it never reached the server, of some the answer is
// still on its way.
TEST_P(TwoPlayers, OnOneDeviceDontPayForEachOther) {
  journey.Start(ben);
  journey.Arrive();
  const std::string his = Belongings::OnTheServer(journey.At(journey.No()));
  journey.Start(ann);
  journey.Arrive();
  const int64_t no = journey.No();

  std::set<int> asked;
  const auto [link, server] = journey.Lines().back();
  // The id is noted before the verdict, so dropped requests are seen too. Clearing the set before
  // Ben signs in leaves only what is sent after that.
  server.faultFor = [&](uint16_t id) {
    asked.insert(id);
    return id == GameC2S::Common::P_Req_Deck_Buy ? eMailFault::Drop : eMailFault::None;
  };
  link.netbase->Client().faultFor = [](uint16_t id) {
    return id == GameS2C::Common::P_Rpy_Stamina_Buy ? eMailFault::HoldBack : eMailFault::None;
  };
  NetManager_GS::Send_Req_Deck_Buy();
  NetManager_GS::Send_Req_Stamina_Buy({.iItemPID = Journey::ForcePID()});
  journey.Wait(1);
  EXPECT_TRUE(asked.contains(GameC2S::Common::P_Req_Stamina_Buy));
  asked.clear();

  journey.SignInAs(ben);
  // Only the answers flow freely again. The other hook stays, as it has to notice repeated
  // requests.
  link.netbase->Client().faultFor = {};
  EXPECT_EQ(journey.Arrive(), "");
  journey.Wait(10);
  EXPECT_FALSE(asked.contains(GameC2S::Common::P_Req_Deck_Buy) || asked.contains(GameC2S::Common::P_Req_Stamina_Buy));
  journey.ExpectToKnowAll("his own");
  EXPECT_EQ(Belongings::InTheGame(), his);

  journey.SignInAs(ann);
  EXPECT_EQ(journey.Arrive(), "");
  EXPECT_EQ(journey.No(), no);
  journey.ExpectToKnowAll("hers");
}
