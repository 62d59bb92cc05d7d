#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "util/Fields.h"

// Records that several families carry.

// One copy of a card that the player owns.
struct TCard {
  uint64_t lUID = 0;
  int32_t iPID = 0;
  int32_t iSetExp = 0;  // unused
  int32_t iCurExp = 0;
  uint8_t byLimitCount = 0;
  uint8_t byLock = 0;

  FIELDS(lUID, iPID, iSetExp, iCurExp, byLimitCount, byLock)
};

// Something won or spent, with what the player holds of it afterwards.
struct TReward {
  uint8_t byReward_Type = 0;  // EREWARD_TYPE
  uint64_t lReward_UID = 0;   // 0 when it has none
  int32_t iReward_PID = 0;
  int32_t iReward_Cnt = 0;       // held now; for money the new balance
  int32_t iReward_DeltaCnt = 0;  // the change, negative for a cost
  int64_t lExpiredRemainTime = 0;
  int32_t iExp = 0;
  uint8_t byLimitCount = 0;
  uint8_t byNewOnCardBook = 0;
  uint8_t byCardLock = 0;

  FIELDS(byReward_Type, lReward_UID, iReward_PID, iReward_Cnt, iReward_DeltaCnt, lExpiredRemainTime, iExp, byLimitCount,
         byNewOnCardBook, byCardLock)
};

// One copy of a card, or an empty cell when lUID is 0.
struct TDeckSlot {
  uint64_t lUID = 0;
  int32_t iPID = 0;

  FIELDS(lUID, iPID)
};

// A player of the arena with the deck that defends.
struct TArenaInfo {
  int64_t lUserNo = 0;
  std::string strUserNickname;
  int32_t iBattlePoint = 0;
  int32_t iWinCount = 0;
  int32_t iDrawCount = 0;
  int32_t iLoseCount = 0;
  int32_t iDeckSkillPID = 0;
  int32_t iDeckSkillLevel = 0;
  uint8_t byDeckSkillTurn = 0;
  std::vector<TCard> lst_def_deck;  // cell by cell

  FIELDS(lUserNo, strUserNickname, iBattlePoint, iWinCount, iDrawCount, iLoseCount, iDeckSkillPID, iDeckSkillLevel,
         byDeckSkillTurn, lst_def_deck)
};

// How far the player has come on one stage.
struct TStage {
  int32_t iStagePID = 0;
  uint8_t byStarCount = 0;
  int32_t iClearCount = 0;
  uint8_t byDifficultyLevel = 0;
  uint8_t byFirstRewardRecv = 0;

  FIELDS(iStagePID, byStarCount, iClearCount, byDifficultyLevel, byFirstRewardRecv)
};

struct TBattle_Card {
  int32_t iCardPID = 0;
  int32_t iCardExp = 0;
  uint8_t byLimitCount = 0;

  FIELDS(iCardPID, iCardExp, byLimitCount)
};

// A whole deck as it goes into battle.
struct TBattle_Deck {
  int64_t lUserNo = 0;
  int64_t lDeckUID = 0;
  std::string strUserName;
  int32_t iDeckSkillPID = 0;
  int32_t iDeckSkillLevel = 0;
  uint8_t byDeckSkillTurn = 0;
  std::vector<TBattle_Card> lst_card;  // cell by cell; an id below 1 is an empty cell

  FIELDS(lUserNo, lDeckUID, strUserName, iDeckSkillPID, iDeckSkillLevel, byDeckSkillTurn, lst_card)
};

struct TUnionMember {
  int64_t lUserNo = 0;
  std::string strUserName;
  int32_t iUserExp = 0;
  uint8_t byMemberType = 0;  // EUNION_MEMBET_TYPE
  uint8_t byWarGrade = 0;
  int32_t iBattlePoint = 0;
  int32_t iDonate = 0;
  int64_t lTime_AfterLastLogin = 0;
  uint8_t byIsLogin = 0;

  FIELDS(lUserNo, strUserName, iUserExp, byMemberType, byWarGrade, iBattlePoint, iDonate, lTime_AfterLastLogin,
         byIsLogin)
};

// Something that can be won.
struct TSimpleReward {
  uint8_t byReward_Type = 0;  // EREWARD_TYPE
  int32_t iReward_PID = 0;
  int32_t iReward_Cnt = 0;

  FIELDS(byReward_Type, iReward_PID, iReward_Cnt)
};

// A sale, a better chance or a free draw on some summon.
struct TGachaEvent {
  uint8_t byEventType = 0;  // EGACHA_EVENT_MARK
  int32_t iSalesPayValue = 0;
  int32_t iSalesRate = 0;
  uint8_t byCurBuyCount = 0;
  uint8_t byMaxBuyCount = 0;
  int64_t lEventRemainTime = 0;
  std::string strEventTitle;
  std::string strEventText;

  FIELDS(byEventType, iSalesPayValue, iSalesRate, byCurBuyCount, byMaxBuyCount, lEventRemainTime, strEventTitle,
         strEventText)
};
