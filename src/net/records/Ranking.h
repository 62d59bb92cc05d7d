#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "util/Fields.h"

// Who leads, and which cards and decks are played most; byRet is an ERANK_RESULT.

enum ERANK_TYPE : int32_t { ERANK_ARENA, ERANK_WAR_GRADE, ERANK_UNION };

enum ERANK_RESULT : int32_t { ERANK_RESULT_FAILED, ERANK_RESULT_SUCCESS };

struct TRank {
  int32_t iRank = 0;
  int64_t lUserNo = 0;
  int32_t iLevel = 0;       // or war grade
  std::string strRankName;  // of a player or union
  int32_t iRank_Point = 0;
  uint8_t byCountry = 0;
  int32_t iCommonValue = 0;  // a union's emblem

  FIELDS(iRank, lUserNo, iLevel, strRankName, iRank_Point, byCountry, iCommonValue)
};

struct TRANK_DECK_USE_RATE {
  int32_t iRank = 0;
  int32_t iDeckSkillPID = 0;
  float fWinRate = 0;             // percent
  float fUseRate = 0;             // percent
  std::vector<int32_t> lst_deck;  // card ids, cell by cell

  FIELDS(iRank, iDeckSkillPID, fWinRate, fUseRate, lst_deck)
};

struct TRANK_CARD_USE_RATE {
  int32_t iRank = 0;
  int32_t iCardPID = 0;
  float fUseRate = 0;  // percent

  FIELDS(iRank, iCardPID, fUseRate)
};

struct Req_Rank {
  uint8_t byRankType = 0;  // ERANK_TYPE
  uint8_t byCountry = 0;

  FIELDS(byRankType, byCountry)
};

struct Rpy_Rank {
  uint8_t byRet = 0;
  uint8_t byRankType = 0;
  TRank tMyRank;
  std::vector<TRank> lst_rank;

  FIELDS(byRet, byRankType, tMyRank, lst_rank)
};

struct Req_Popular_Card_Rank {
  FIELDS()
};

struct Rpy_Popular_Card_Rank {
  uint8_t byRet = 0;
  std::vector<TRANK_CARD_USE_RATE> lst_card_rank;

  FIELDS(byRet, lst_card_rank)
};

struct Req_Popular_Deck_Rank {
  FIELDS()
};

struct Rpy_Popular_Deck_Rank {
  uint8_t byRet = 0;
  std::vector<TRANK_DECK_USE_RATE> lst_deck_rank;

  FIELDS(byRet, lst_deck_rank)
};
