#pragma once

#include <gtest/gtest.h>

#include "journeys/Pages.h"
#include "net/links/NetLink.h"
#include "platform/core/Time.h"
#include "platform/net/NetClient.h"
#include "server/GameServers.h"
#include "server/Member.h"
#include "support/TablesPlayer.h"

struct Way {
  const char* name;
  bool isTls;
};
inline void PrintTo(const Way& way, std::ostream* out) {
  *out << way.name;
}
constexpr Way c_local{"Local", false}, c_tls{"Tls", true};

// A game that has just been started, before the real servers: within the program, or over TLS on this machine.
class Journey {
 public:
  explicit Journey(const Way& way = c_local);
  ~Journey();

  // The game is started, by a guest whom the servers may know already.
  void Start(const Pages::Guest& guest);
  // The running game gets another player.
  void SignInAs(const Pages::Guest& guest);
  // A frame for everybody.
  void Step();
  void Wait(double seconds);
  // Until he is in the lobby and nothing more is asked for. He says yes to whatever stands in his way; when he has
  // read the same three times, he starts the game again. What he was told, in order.
  std::string Arrive();
  // What he does in the lobby, until the server has answered. It must agree to it, and to all that he has afterwards.
  void Do(const std::string& what, const std::function<void()>& ask);
  std::string Message() const;  // of the box that is open, if any
  const RecordsByKind& Heard() const { return m_pages->records; }

  // The lines to three of the servers. The chat may come and go.
  struct Line {
    NetLink& link;
    NetServer& server;
    NetClient& Client() const { return link.netbase->Client(); }
    void Break() const { server.BreakConnection(Client().LocalHostId()); }  // without a word
  };
  std::array<Line, 3> Lines();
  // Lets something happen to the next question or answer with this number, once.
  struct Mishap {
    eMailFault toQuestion = eMailFault::None, toAnswer = eMailFault::None;
    bool isBreak = false;  // the line breaks then
    double wait = 0;       // seconds that it is held back
  };
  static constexpr eMailFault c_none = eMailFault::None, c_lost = eMailFault::Drop;
  void Prepare(int question, int answer, const Mishap& mishap);
  bool HasHappened() const { return m_hasHappened; }

  static int ForcePID();  // of the item that battles take
  Member At(int64_t no);
  // The guest's account; 0 while the server doesn't know him.
  int64_t No() const;
  // His game and the server must agree about everything he has.
  void ExpectToKnowAll(const std::string& when);
  // What he says reaches the chat, and comes back from there.
  void ExpectToBeHeard(const std::string& when);

  TablesPlayer& player;
  GameServers& Servers() { return *m_servers; }

 private:
  eMailFault Happen(const Line& line, eMailFault what, const Mishap& mishap);

  const Way m_way;
  TempFolder m_folder;
  std::shared_ptr<Transport> m_transport;
  std::unique_ptr<GameServers> m_servers;
  SceneObject* m_network = nullptr;
  std::unique_ptr<Pages> m_pages;
  Outbox m_outbox;
  bool m_hasHappened = false;
  double m_heldUntil = 0;
};
