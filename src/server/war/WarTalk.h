#pragma once

#include "server/Chance.h"
#include "server/Database.h"

class ChatDesk;
struct War;

// Neighbours tell the players on their side of a war where help is needed, what is lost, and what they have won. They
// have more to do than to talk.
struct WarTalk {
  static void Begin(Database& database, const War& war);
  // Whatever is worth a word at this moment; then they are silent for a while.
  static void Speak(ChatDesk& chat, Database& database, Chance& chance, int64_t now, int64_t war);
};
