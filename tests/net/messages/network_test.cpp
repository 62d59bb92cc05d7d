#include "net/messages/Network.h"

#include <gtest/gtest.h>

#include "net/links/LogWrite.h"
#include "net/links/NetAS.h"
#include "net/links/NetCS.h"
#include "net/links/NetGS.h"
#include "net/links/NetLS.h"
#include "net/messages/NetManager_GS.h"
#include "support/Player.h"

namespace {
bool IsWhole(const SceneObject& network) {
  return network.Get<NetAS>() && network.Get<NetLS>() && network.Get<NetGS>() && network.Get<NetCS>() &&
         network.Get<LogWrite>() && network.Get<NetManager_GS>();
}
}  // namespace

TEST(Network, StandsOnceAndOutlivesAllPages) {
  Player player;
  SceneObject& network = SetUpNetwork();
  EXPECT_EQ(network.Name(), "Network");
  EXPECT_TRUE(IsWhole(network));
  EXPECT_EQ(&SetUpNetwork(), &network);
  EXPECT_EQ(network.Components().size(), 6U);
  EXPECT_EQ(network.SiblingIndex(), 0U);
  player.app.UnloadScene(player.app.ActiveScene());
  player.Step(3);
  EXPECT_TRUE(NetGS::instance());
}

TEST(Network, CompletesWhatStandsInTheScene) {
  Player player;
  SceneObject& own = SceneObject::Create("Lines");
  own.Add<LogWrite>();
  EXPECT_EQ(&SetUpNetwork(), &own);
  EXPECT_TRUE(IsWhole(own));
}
