#pragma once

#include <functional>
#include <map>

#include "net/messages/GameMessages.h"
#include "platform/net/NetServer.h"
#include "server/Alarms.h"
#include "server/ServerTime.h"
#include "server/Visitor.h"

class Member;

// The game server: takes requests, has them answered, and sends the replies. Each answer is one change of the server's
// memory, made whole or not at all, and made once, however often the request arrives.
class GameDesk {
 public:
  GameDesk(Transport& transport, Database& database, ServerTime& time, Chance& chance);

  bool Start(uint16_t port) { return m_server.Start(port); }
  void Pump() { m_server.Pump(); }
  NetServer& Server() { return m_server; }

  // Says something unasked to a player, if he is here.
  template <class Record>
  void Tell(int64_t playerNo, const Record& record) {
    Outbox outbox;
    outbox.Add(record);
    SendTo(playerNo, outbox);
  }
  int64_t Now() const { return m_time.Now(); }
  // Whether he plays in the program with this key.
  bool IsHere(int64_t playerNo, const KeyPin& program) const;
  // He can't go on, and hears that his account is used elsewhere.
  void SendAway(int64_t playerNo);
  // He has left, or has come back over another link.
  std::function<void(int64_t playerNo)> onGone;
  // What a player does elsewhere than in his requests; all of it happens, or nothing.
  void Let(int64_t playerNo, const std::function<void(Member& member)>& act);

 private:
  using Work = std::function<void(Visitor& visitor)>;

  template <class Req, class Rpy>
  void Serve(HostId from, const _CommonHeader& Hd, const Req& request);
  // What has been said to this request before goes out again. Otherwise the work is done; a failure is put into words.
  void Handle(HostId from, const _CommonHeader& Hd, const Work& work, const std::function<void(Outbox&, int)>& fail);
  Alarms& AlarmsFor(int64_t playerNo);
  // They travel with each reply. Whoever asks for nothing hears of them with every sign of life that he gives.
  void TellBadges(HostId link);
  void Send(HostId link, const Outbox& outbox, const _CommonHeader& asked, int32_t withoutBadges = 0);
  void SendTo(int64_t playerNo, const Outbox& outbox);
  void Remember(const Visitor& visitor, const _CommonHeader& Hd);
  // A player is at one place: whoever was here with this account is sent away.
  void Settle(HostId link, int64_t no);
  void Leave(HostId link);

  struct Badges {
    Alarms alarms;
    int64_t changes = -1;  // in the memory, until they were looked up
    int day = 0;
  };

  Database& m_db;
  ServerTime& m_time;
  Chance& m_chance;
  NetServer m_server;
  GameC2S::Stub m_stub;
  GameS2C::Proxy m_proxy;
  std::map<HostId, int64_t> m_visitors;  // whose account each link has shown; 0: none yet
  std::map<int64_t, Badges> m_badges;    // by player
};
