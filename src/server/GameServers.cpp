#include "server/GameServers.h"

GameServers::GameServers(Transport& transport, const std::filesystem::path& file)
    : db(Storage::Open(file)),
      game(transport, db, time, chance),
      chat(transport, db, game),
      account(transport, db, game),
      balance(transport, db, game.Server(), chat.Server()),
      m_calendar(db, time) {}

bool GameServers::Start(const ServerSettings& settings) {
  return account.Start(settings.m_account.port) && balance.Start(settings.m_loadBalance.port) &&
         game.Start(settings.m_game.port) && chat.Start(settings.m_chat.port);
}

void GameServers::Pump() {
  m_calendar.CatchUp();
  account.Pump();
  balance.Pump();
  game.Pump();
  chat.Pump();
}
