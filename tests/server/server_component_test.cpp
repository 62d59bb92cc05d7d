/*
 * Runs the server as a component within the game and checks that it outlives a scene, and that
 * restarted servers go on from the time at which they were closed.
 */
#include "server/ServerComponent.h"
#include "server/ServerTalk.h"

TEST(ServerComponent, ServesInTheBackgroundFromPageToPage) {
  ServerTables game;
  const TempFolder folder;
  LocalTransport transport;
  ServerComponent::Run(transport, folder.path / "server.db");
  EXPECT_THROW(ServerComponent::Run(transport, folder.path / "other.db"), std::runtime_error) << "its doors are taken";

  game.app.UnloadScene(game.app.CreateScene("page"));
  const auto settings = ServerSettings::Load();
  NetClient client(transport);
  client.Connect({"localhost", settings->m_game.port, settings->m_game.version});
  for (int i = 0; i < 3; ++i) {
    game.Step();
    client.Pump();
  }
  EXPECT_TRUE(client.HasServerConnection());
  game.app.FindAny<ServerComponent>()->Owner().Destroy();
  game.Step(2);
}

// The next start takes it for the time if the machine's clock is wrong.
TEST(GameServers, KeepInMindWhenTheyWereClosed) {
  const ServerTables game;
  const ClockThatStands clock;
  const TempFolder folder;
  LocalTransport transport;
  int64_t end = 0;
  {
    // The inner scope closes the first servers before others open the same database. The machine's
    // clock stands still, so the hour gained can only come from what was stored there.
    GameServers servers(transport, folder.path / "server.db");
    servers.db.Do("INSERT INTO player(key, code, last_login, is_here) VALUES('Ann', 'Ann', ?, 1)", servers.time.Now());
    servers.time.WindOn(3600);
    end = servers.time.Now();
  }
  EXPECT_EQ(GameServers(transport, folder.path / "server.db").time.Now(), end);
}
