/*
 * Describes the messages that list, change, select, lock and buy decks, and those that list deck
 * skills. A deck travels as a TDeck both ways, and byDeckIdx tells one from another. A request and
 * its reply share the end of their names, while the Ntf_ message has no partner. The structs hold
 * data only, and each FIELDS list repeats the members in their order, so the two have to change
 * together.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "net/records/Values.h"
#include "util/Fields.h"

// Decks of nine cards, and the deck skills that go with them.

// Any reply can bring those from 100 on.
enum EDECK_RESULT : int32_t {
  EDECK_FAILED,
  EDECK_SUCCESS,
  // From here the values run without a gap from 100 to 115, below ECOMMON_RESULT at 150, and fit
  // the byte of byRet. A value put in the middle would shift those after it.
  EDECK_RESULT_INVALID_DECK_INFO = 100,
  EDECK_RESULT_MAX_CNT,
  EDECK_RESULT_MIN_CNT,
  EDECK_RESULT_NOT_DELETE_IN_USE,
  EDECK_RESULT_CARD_CONVERT_FAILED,
  EDECK_RESULT_OVER_COST,
  EDECK_RESULT_INVALID_CARD_INFO,
  EDECK_RESULT_NOT_HAVE_CARD,
  EDECK_RESULT_NAME_SIZE_ERROR,
  EDECK_RESULT_NOT_REG_SAME_CARD,
  EDECK_RESULT_INVALID_DECKSKILL_INFO,
  EDECK_RESULT_EMPTY_DECK,
  EDECK_RESULT_LAST_DECK,
  EDECK_RESULT_NOT_USE_STRING,
  EDECK_RESULT_LOCKED,
  EDECK_RESULT_OVER_BUY_COUNT
};

enum EDECKSET_TYPE : int32_t {
  EDECKSET_CREATE,
  EDECKSET_UPDATE,
  EDECKSET_DELETE,
  EDECKSET_UPDATE_SKILL,
  EDECKSET_UPDATE_NAME
};

enum EDEF_DECK : int32_t { EDEF_DECK_SLOT_MAX_CNT = 9, EDEF_DECK_MAX_CNT = 20 };

enum EDECK_SKILL_RESULT : int32_t { EDECK_SKILL_RESULT_FAILED, EDECK_SKILL_RESULT_SUCCESS };

// One of the player's decks.
struct TDeck {
  uint8_t byDeckIdx = 0;
  int32_t iDeckSkillPID = 0;
  int32_t iDeckSkillLevel = 0;
  uint8_t byDeckSkillTurn = 0;
  std::string strDeckName;
  // The vector sets no length itself, so test its size before reading up to EDEF_DECK_SLOT_MAX_CNT
  // cells.
  std::vector<TDeckSlot> lst_DeckSlot;  // cell by cell; only nine count

  FIELDS(byDeckIdx, iDeckSkillPID, iDeckSkillLevel, byDeckSkillTurn, strDeckName, lst_DeckSlot)
};

// A deck skill that the player owns.
struct TDeckSkill {
  int32_t iDeckSkillPID = 0;
  int32_t iDeckSkillExp = 0;

  FIELDS(iDeckSkillPID, iDeckSkillExp)
};

struct Req_DeckList {
  FIELDS()
};

struct Rpy_DeckList {
  uint8_t byRet = 0;  // EDECK_RESULT
  uint8_t byLastUseDeckIndex = 0;
  int32_t iLockDeckIndex = 0;  // the one deck that is locked
  uint8_t byDeckBuyCount = 0;
  uint8_t byDeckMaxCount = 0;
  std::vector<TDeck> lst_deck;

  FIELDS(byRet, byLastUseDeckIndex, iLockDeckIndex, byDeckBuyCount, byDeckMaxCount, lst_deck)
};

// byDeckSetType starts at 0, which is EDECKSET_CREATE, so a request for another change has to set
// it.
struct Req_DeckSet {
  uint8_t byDeckSetType = 0;  // EDECKSET_TYPE
  uint8_t byLock = 0;
  TDeck tDeck;

  FIELDS(byDeckSetType, byLock, tDeck)
};

struct Rpy_DeckSet {
  uint8_t byRet = 0;  // EDECK_RESULT
  uint8_t byDeckSetType = 0;
  int32_t iLockDeckIndex = 0;
  // Unlike the list in Rpy_DeckList, a deck missing here is unchanged, not gone.
  std::vector<TDeck> lst_deck;        // those that changed
  std::vector<TReward> lst_new_card;  // unused

  FIELDS(byRet, byDeckSetType, iLockDeckIndex, lst_deck, lst_new_card)
};

struct Req_DeckSelect {
  uint8_t byDeckIndex = 0;

  FIELDS(byDeckIndex)
};

struct Rpy_DeckSelect {
  uint8_t byRet = 0;  // EDECK_RESULT
  uint8_t byDeckIndex = 0;

  FIELDS(byRet, byDeckIndex)
};

struct Req_DeckSkill_List {
  FIELDS()
};

struct Rpy_DeckSkill_List {
  uint8_t byRet = 0;  // EDECK_SKILL_RESULT
  std::vector<TDeckSkill> lst_deckskill;

  FIELDS(byRet, lst_deckskill)
};

// Comes unasked and has no byRet.
struct Ntf_Update_DeckSkill_List {
  std::vector<TDeckSkill> lst_deckskill;

  FIELDS(lst_deckskill)
};

struct Req_Deck_Lock {
  uint8_t byLockDeckIndex = 0;
  uint8_t byLock = 0;

  FIELDS(byLockDeckIndex, byLock)
};

struct Rpy_Deck_Lock {
  uint8_t byRet = 0;  // EDECK_RESULT
  // Four bytes wide, while the request sends its index in one; the two types cannot be swapped
  // without changing the message.
  int32_t iLockDeckIndex = 0;
  uint8_t byLock = 0;

  FIELDS(byRet, iLockDeckIndex, byLock)
};

struct Req_Deck_Buy {
  FIELDS()
};

struct Rpy_Deck_Buy {
  uint8_t byRet = 0;  // EDECK_RESULT
  uint8_t byDeckBuyCount = 0;
  uint8_t byDeckMaxCount = 0;
  TReward tSource;

  FIELDS(byRet, byDeckBuyCount, byDeckMaxCount, tSource)
};
