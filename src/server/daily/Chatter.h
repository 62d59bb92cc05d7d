#pragma once

#include <cstdint>

class Database;
class Chance;
class ChatDesk;

// Now and then the game's own players say something in the chat, and another one may have an answer.
struct Chatter {
  // The first of them will speak soon.
  static void Begin(Database& database, int64_t now);
  // When it is due. The subject says which answer is expected, if any.
  static void Speak(ChatDesk& chat, Database& database, Chance& chance, int64_t now, int64_t subject);
};
