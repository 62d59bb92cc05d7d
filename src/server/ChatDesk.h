#pragma once

#include <map>
#include <string>

#include "net/protocol/ChatProtocol.h"
#include "server/Desk.h"

class Database;
class GameDesk;
struct Neighbour;
struct War;

// The chat server: whoever is in the game hears what others say in the same rooms, and what was said there last.
// Whoever leaves the game leaves the chat, too.
class ChatDesk : public Desk<ChatC2S::Stub, ChatS2C::Proxy> {
 public:
  ChatDesk(Transport& transport, Database& database, GameDesk& game);

  // As somebody who has no game of his own, to everybody or to one side of a war. The text may be a text id. Nobody
  // repeats what was said last.
  void Say(const Neighbour& who, const std::string& text);
  void Say(const Neighbour& who, const std::string& text, const War& war, int side);
  // Among the lines to everybody that somebody sees who looks at them now.
  bool CanStillBeRead(const std::string& text);
  static void ForgetWar(Database& database, int64_t uid);
  static void ForgetUnion(Database& database, int64_t no);

 private:
  // All who are in this room, and those who come later.
  void Tell(const Ntf_CS_Chat& line, const std::string& room);
  void Say(const Neighbour& who, const std::string& text, uint8_t type, const std::string& room);
  bool IsAmongLast(int lines, const std::string& text, const std::string& room);
  Rpy_CS_Login LetIn(HostId link, const Req_CS_Login& question);
  std::string RoomOf(int64_t no, uint8_t type);  // empty where he has none
  void Forget(int64_t no);
  void TellWhatWasSaid(HostId link, int64_t no);
  void PassOn(HostId from, Ntf_CS_Chat& line);
  bool IsTooFast(int64_t no);
  // Instead of his own words, to him alone.
  void Explain(HostId link, uint8_t type, const std::string& textID);

  Database& m_db;
  GameDesk& m_game;
  std::map<HostId, int64_t> m_guests;      // who they are
  std::map<int64_t, int64_t> m_busyUntil;  // who has spoken last: he has had his turns until then
};
