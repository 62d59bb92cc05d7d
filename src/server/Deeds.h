#pragma once

#include <cstdint>

// What players do that anybody may want to count. The numbers are stored: new ones go to the end.
enum class eDeed : uint8_t {
  SignedIn,
  Summoned,      // subject: the summon; count: cards
  Enhanced,      // cards used up
  BrokenLimit,   // how often
  Evolved,       // cards made
  ClearedStage,  // subject: the stage
  SpentForce,    // count: points
  Bought,        // subject: the offer
  ReceivedMail,  // count: mails
  Chatted,
  UsedItem,        // subject: the item
  Fought,          // any battle, whatever came of it
  FoughtWithCard,  // subject: its colour
};
