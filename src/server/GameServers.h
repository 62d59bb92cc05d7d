#pragma once

#include "server/AccountDesk.h"
#include "server/BalanceDesk.h"
#include "server/Calendar.h"
#include "server/ChatDesk.h"
#include "server/GameDesk.h"
#include "server/LogSweeper.h"
#include "server/Storage.h"
#include "server/tournaments/TournamentCourse.h"
#include "server/war/WarCourse.h"

// All that stands behind the game: four servers with one memory, one clock and the same dice.
class GameServers {
 public:
  // Throws, with words for whoever has started it, when it can't have that memory.
  GameServers(Transport& transport, const std::filesystem::path& file);
  ~GameServers();  // keeps a copy of the memory as it is then

  // On these ports. False when one is taken.
  bool Start(const ServerSettings& settings = *ServerSettings::Load());
  void Pump();

  ServerTime time;
  Chance chance;
  Database db;
  GameDesk game;
  ChatDesk chat;
  AccountDesk account;
  BalanceDesk balance;

 private:
  const std::filesystem::path m_file;
  const LogSweeper m_sweeper{m_file};
  Calendar m_calendar;
  TournamentCourse m_tournaments;
  WarCourse m_wars;
};
