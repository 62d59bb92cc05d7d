#pragma once

#include <array>
#include <map>
#include <string>

#include "net/protocol/ChatProtocol.h"
#include "server/Desk.h"

class Database;
class GameDesk;

// The chat server: whoever is in the game hears what others say in the same rooms, and what was said there last.
// Whoever leaves the game leaves the chat, too.
class ChatDesk : public Desk<ChatC2S::Stub, ChatS2C::Proxy> {
 public:
  ChatDesk(Transport& transport, Database& database, GameDesk& game);

  // To everybody, as somebody who has no game of his own. The text may be a text id.
  void Say(int64_t userNo, const std::string& name, const std::string& text);

 private:
  struct Guest {
    int64_t no = 0;
    std::array<std::string, 4> rooms;  // by ECHAT_TYPE; empty where he has none, or where the game knows better
  };

  // All who are in this room, and those who come later.
  void Tell(const Ntf_CS_Chat& line, const std::string& room);
  Rpy_CS_Login LetIn(HostId link, const Req_CS_Login& question);
  std::string RoomOf(const Guest& guest, uint8_t type);
  void Forget(int64_t no);
  void TellWhatWasSaid(HostId link, const Guest& guest);
  void PassOn(HostId from, Ntf_CS_Chat& line);

  Database& m_db;
  GameDesk& m_game;
  std::map<HostId, Guest> m_guests;
};
