#pragma once

#include <cstdint>
#include <vector>

#include "net/records/Values.h"
#include "util/Fields.h"

// Cards, what grows them, and items.

enum ECARD_PICK_RESULT : int32_t { ECARD_PICK_FAILED, ECARD_PICK_SUCCESS, ECARD_PICK_INVALID_CARD_INFO };

enum ECARD_LIST_RESULT : int32_t {
  ECARD_LIST_FAILED,
  ECARD_LIST_SUCCESS,
  ECARD_LIST_NOT_HAVE_CARD,
  ECARD_LIST_INVALID_CARD_INFO,
  ECARD_LIST_INVALID_CARDEXP_INFO,
  ECARD_LIST_MAX_ENHANCE,
  ECARD_LIST_LIMITBREAK_IMPOSSIBLE_SAME_RAIRTY,
  ECARD_LIST_LIMITBREAK_IMPOSSIBLE_SAME_PID,
  ECARD_LIST_LIMITBREAK_NOT_ENOUGH_SOURCE_COUNT,
  ECARD_LIST_EVOLUTION_INVALID_RECEIPE_INFO,
  ECARD_LIST_EVOLUTION_RECEIPE_INFO_ERROR,
  ECARD_LIST_EVOLUTION_NOT_ENOUGH_SOUCRE_CARD,
  ECARD_LIST_EVOLUTION_NOT_ENOUGH_SOUCRE_ITEM,
  ECARD_LIST_NOT_HAVE_ITEM,
  ECARD_LIST_INVALID_EVOUTION_CARD_INFO,
  ECARD_LIST_ALL_DECK_DELETE,
  ECARD_LIST_OVER_MAXLEVEL,
  ECARD_LIST_LOCKED,
  ECARD_LIST_MAX_LIMIT_BREAK,
  ECARD_LIST_NOT_EXP_0
};

enum EITEM_LIST_RESULT : int32_t {
  EITEM_LIST_FAILED,
  EITEM_LIST_SUCCESS,
  EITEM_LIST_INVALID_INFO,
  EITEM_LIST_NOT_EOUNGH_CNT,
  EITEM_LIST_NOT_USE_ITEM_TYPE,
  EITEM_LIST_JOINED_WAR_TOURNAMENT,
  EITEM_LIST_NOT_PERSONAL_UNION,
  EITEM_LIST_SAME_COUNTRY
};

// A card that the player has seen, owned or not.
struct TCardBook {
  int32_t iPID = 0;
  int32_t iExp = 0;
  uint8_t byLimitCount = 0;
  uint8_t byNew = 0;  // 1 until it was looked at

  FIELDS(iPID, iExp, byLimitCount, byNew)
};

// Copies that are all alike and have no id of their own yet.
struct TCard_Stack {
  int32_t iCardPID = 0;
  int32_t iCardCnt = 0;

  FIELDS(iCardPID, iCardCnt)
};

struct TItem {
  int64_t lUID = 0;
  int32_t iPID = 0;
  int32_t iCnt = 0;
  int64_t lExpiredRemainTime = 0;

  FIELDS(lUID, iPID, iCnt, lExpiredRemainTime)
};

// Takes the first cards of a new account.
struct Req_Card_Pick {
  uint8_t byCardPackPID = 0;

  FIELDS(byCardPackPID)
};

struct Rpy_Card_Pick {
  uint8_t byRet = 0;  // ECARD_PICK_RESULT
  std::vector<TReward> lst_Reward;

  FIELDS(byRet, lst_Reward)
};

struct Req_Card_List {
  FIELDS()
};

// One page; several answer one request, and the last has iPageCurCnt + 1 == iPageMaxCnt.
struct Rpy_Card_List {
  uint8_t byRet = 0;  // ECARD_LIST_RESULT
  int32_t iPageCurCnt = 0;
  int32_t iPageMaxCnt = 0;
  std::vector<TCard> lst_card;

  FIELDS(byRet, iPageCurCnt, iPageMaxCnt, lst_card)
};

struct Req_CardStack_List {
  FIELDS()
};

struct Rpy_CardStack_List {
  uint8_t byRet = 0;  // ECARD_LIST_RESULT
  std::vector<TCard_Stack> lst_cardstack;

  FIELDS(byRet, lst_cardstack)
};

struct Req_Item_List {
  FIELDS()
};

struct Rpy_Item_List {
  uint8_t byRet = 0;  // EITEM_LIST_RESULT
  std::vector<TItem> lst_item;

  FIELDS(byRet, lst_item)
};

struct Req_CardBook_List {
  FIELDS()
};

struct Rpy_CardBook_List {
  uint8_t byRet = 0;  // ECARD_LIST_RESULT
  std::vector<TCardBook> lst_cardbook;

  FIELDS(byRet, lst_cardbook)
};

struct Req_CardBook_Read {
  int32_t iCardPID = 0;

  FIELDS(iCardPID)
};

struct Rpy_CardBook_Read {
  uint8_t byRet = 0;  // ECARD_LIST_RESULT
  int32_t iCardPID = 0;

  FIELDS(byRet, iCardPID)
};

struct Req_Card_Enhance {
  TDeckSlot tTargetCard;
  std::vector<TDeckSlot> lst_source_card;

  FIELDS(tTargetCard, lst_source_card)
};

struct Rpy_Card_Enhance {
  uint8_t byRet = 0;  // ECARD_LIST_RESULT
  int32_t iPP = 0;
  uint8_t byLastUseDeckIdx = 0;  // the deck now in use
  TReward tTargetCard;
  std::vector<uint8_t> lst_delete_deck_idx;  // decks that fell apart with the cards used up
  std::vector<TDeckSlot> lst_source_card;

  FIELDS(byRet, iPP, byLastUseDeckIdx, tTargetCard, lst_delete_deck_idx, lst_source_card)
};

struct Req_Card_LimitBreak {
  TDeckSlot tTargetCard;
  uint8_t byLimitBreakCount = 0;
  std::vector<TDeckSlot> lst_source_card;

  FIELDS(tTargetCard, byLimitBreakCount, lst_source_card)
};

struct Rpy_Card_LimitBreak {
  uint8_t byRet = 0;  // ECARD_LIST_RESULT
  int32_t iPP = 0;
  uint8_t byLastUseDeckIdx = 0;
  TReward tTargetCard;
  std::vector<uint8_t> lst_delete_deck_idx;
  std::vector<TDeckSlot> lst_source_card;

  FIELDS(byRet, iPP, byLastUseDeckIdx, tTargetCard, lst_delete_deck_idx, lst_source_card)
};

struct Req_Card_Evolution {
  int32_t iRecepiePID = 0;
  uint8_t byEvolutionCardCnt = 0;
  std::vector<TDeckSlot> lst_source_card;

  FIELDS(iRecepiePID, byEvolutionCardCnt, lst_source_card)
};

struct Rpy_Card_Evolution {
  uint8_t byRet = 0;  // ECARD_LIST_RESULT
  int32_t iPP = 0;
  uint8_t byLastUseDeckIdx = 0;
  std::vector<uint8_t> lst_delete_deck_idx;
  std::vector<TDeckSlot> lst_source_card;
  std::vector<TReward> lst_source_item;
  std::vector<TReward> lst_new_evolution_card;

  FIELDS(byRet, iPP, byLastUseDeckIdx, lst_delete_deck_idx, lst_source_card, lst_source_item, lst_new_evolution_card)
};

struct Req_Item_Use {
  int32_t iItemPID = 0;
  int64_t lItemUID = 0;
  int32_t iItemUseCnt = 0;

  FIELDS(iItemPID, lItemUID, iItemUseCnt)
};

struct Rpy_Item_Use {
  uint8_t byRet = 0;           // EITEM_LIST_RESULT
  int32_t iRewardItemPID = 0;  // what using it gave
  int32_t iRewardItemCnt = 0;  // held now
  int64_t lRewardItem_RefillRemainTime = 0;
  TReward tUseItem;  // what is left of the used one

  FIELDS(byRet, iRewardItemPID, iRewardItemCnt, lRewardItem_RefillRemainTime, tUseItem)
};

struct Req_Card_LevelSet {
  int64_t lCardUID = 0;
  uint8_t bySetCardLevel = 0;

  FIELDS(lCardUID, bySetCardLevel)
};

struct Rpy_Card_LevelSet {
  uint8_t byRet = 0;  // ECARD_LIST_RESULT
  TCard card;

  FIELDS(byRet, card)
};

// A card from a stack has lUID 0 and gets an id by being locked.
struct Req_Card_Lock {
  int64_t lCardUID = 0;
  int32_t iCardPID = 0;
  uint8_t byLock = 0;

  FIELDS(lCardUID, iCardPID, byLock)
};

struct Rpy_Card_Lock {
  uint8_t byRet = 0;  // ECARD_LIST_RESULT
  TReward tTargetCard;
  std::vector<TDeckSlot> lst_delete_card;  // unused

  FIELDS(byRet, tTargetCard, lst_delete_card)
};

struct Req_Card_Pack_Collect_Complete {
  int32_t iCardPackPID = 0;

  FIELDS(iCardPackPID)
};

struct Rpy_Card_Pack_Collect_Complete {
  uint8_t byRet = 0;  // ECARD_LIST_RESULT
  int32_t iCardPackPID = 0;

  FIELDS(byRet, iCardPackPID)
};
