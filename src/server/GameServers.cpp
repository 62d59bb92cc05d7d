#include "server/GameServers.h"

#include "framework/pages/MasterTableManager.h"
#include "server/daily/Chatter.h"
#include "server/war/WarResults.h"
#include "server/war/WarTalk.h"
#include "util/Log.h"

GameServers::GameServers(Transport& transport, const std::filesystem::path& file)
    : db(Storage::Open(file)),
      game(transport, db, time, chance),
      chat(transport, db, game),
      account(transport, db, game),
      balance(transport, db, game.Server(), chat.Server()),
      m_file(file),
      m_calendar(db, time),
      m_tournaments(game, db, time, chance),
      m_wars(db, time, chance) {
  m_calendar.On(eDue::Chatter,
                [this](int64_t, int64_t subject) { Chatter::Speak(chat, db, chance, time.Now(), subject); });
  m_calendar.On(eDue::WarTalk, [this](int64_t, int64_t war) { WarTalk::Speak(chat, db, chance, time.Now(), war); });
  m_calendar.On(eDue::WarCloses,
                [this](int64_t moment, int64_t war) { WarResults::Close(game, db, chance, moment, war); });
  Chatter::Begin(db, time.Now());
}

GameServers::~GameServers() {
  Guarded("closing the server's memory", [this] {
    db.Do("UPDATE player SET is_here = 0, last_login = ? WHERE is_here", time.Now());
    Storage::KeepCopy(db, m_file);
  });
}

bool GameServers::Start(const ServerSettings& settings) {
  return account.Start(settings.m_account.port) && balance.Start(settings.m_loadBalance.port) &&
         game.Start(settings.m_game.port) && chat.Start(settings.m_chat.port);
}

void GameServers::Pump() {
  // Nothing can happen by itself without the tables. A game loads them when its servers are there already.
  if (MasterTableManager::AreAllThere()) {
    m_calendar.CatchUp();
    m_tournaments.GoOn();
    m_wars.GoOn();
  }
  account.Pump();
  balance.Pump();
  game.Pump();
  chat.Pump();
}
