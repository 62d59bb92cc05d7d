#pragma once

#include <cstdint>

// What players do that anybody may want to count. The numbers are stored: new ones go to the end.
enum class eDeed : uint8_t {
  SignedIn,
  Summoned,      // subject: the summon; count: cards
  Enhanced,      // count: cards used up
  BrokenLimit,   // how often
  Evolved,       // cards made
  ClearedStage,  // subject: the stage
  SpentForce,    // count: points
  Bought,        // subject: the offer
  ReceivedMail,  // count: mails
  Chatted,
  UsedItem,        // subject: the item
  Fought,          // any battle, whatever came of it; subject: where, an EGAME_MAP_TYPE
  FoughtWithCard,  // subject: its colour
  Won,             // subject: where
  EnhancedCard,    // how often, however many cards were used up
  RaisedLevel,     // count: levels that a card has gained by it
  ChangedDeck,     // its cards
  FinishedQuest,   // subject: its EQUEST_TYPE
  Attended,        // once a day
  AttendedWithPass,
  BoughtPass,
  Returned,  // after a long time
  Learnt,    // subject: the lesson
  ChangedDeckSkill,
  EndedTournament,  // subject: how far he came; 1 for the winner
  SentToWar,        // a deck; subject: for what, an EWAR_DECLARE_TYPE
  WonInWar,         // with such a deck; subject: an EWAR_BATTLE_TYPE
  WonWar,           // with his whole side; subject: an EDEF_WAR_TYPE
  UsedCardInWar,    // subject: the card
  UsedSkillInWar,   // subject: the deck's skill
};
