/*
 * Describes the messages for drawing cards, for browsing and buying in shops, and for buying
 * stamina. A list reply brings the offers with their PID or UID, and the request to draw or buy
 * sends that number back. Replies to a draw or purchase carry the GP amounts and what was gained;
 * those for draws and shops also list what was paid. Enum values mostly travel as single bytes, so
 * a value above 255 needs a wider field, as iGachaType has.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "net/records/Values.h"
#include "util/Fields.h"

// Summoning cards, shops, and stamina for GP.

enum EGACHA_RESULT : int32_t {
  // FAILED is 0, the value byRet has by default, so a reply that nobody filled in does not pass
  // for a success. The other result enums here begin the same way.
  EGACHA_FAILED,
  EGACHA_SUCCESS,
  EGACHA_INVALID_ITEM_INFO,
  EGACHA_INVALID_CARD_INFO,
  EGACHA_INVLAID_GACHA_INFO,
  EGACHA_COUNT_ERROR,
  EGACHA_NOT_OPEN_TIME
};

// Ticket is 0, so a request whose byPayType was never set asks to pay by ticket.
enum EGACHA_PAY_TYPE : int32_t { EGACHA_PAY_TYPE_TICKET, EGACHA_PAY_TYPE_GP };

enum EGACHA_TYPE : int32_t {
  DEF_CHEST_TYPE_NONE,
  DEF_CHEST_TYPE_TUTORIAL,
  // The jumps are part of the message format: 9101 does not fit in a byte, which is why TGachaInfo
  // holds the type in an int32_t.
  DEF_CHEST_TYPE_STANDARD = 101,
  DEF_CHEST_TYPE_ETERNAL = 201,
  DEF_CHEST_TYPE_PUDDING = 901,
  DEF_CHEST_TYPE_SPECIAL = 9101
};

enum EGACHA_SUMMON_TYPE : int32_t { ENONE_SUMMON_TYPE, ESTANDARD, EPRIMIUM, ESPECIAL };

enum EGACHA_EVENT_MARK : int32_t {
  EGACHA_EVENT_NONE,
  EOPEN_EVENT,
  ESALE_EVENT,
  ERATEUP_EVENT,
  EURFIXED_EVENT,
  EFREE_EVENT,
  EGACHA_EVENT_MAX
};

enum ESHOP_TYPE : int32_t {
  EPP_SHOP = 1,
  EGP_SHOP,
  EGOLD_SHOP,
  ESILVER_SHOP,
  ESPECIAL_SHOP,
  // Numbering restarts at 10, so EPREVLIFE_PIECE_1 is 11 and EPREVLIFE_PIECE_10 is 20. Values 6 to
  // 9 have no name here.
  EPREVLIFE_PIECE_SHOP = 10,
  EPREVLIFE_PIECE_1,
  EPREVLIFE_PIECE_2,
  EPREVLIFE_PIECE_3,
  EPREVLIFE_PIECE_4,
  EPREVLIFE_PIECE_5,
  EPREVLIFE_PIECE_6,
  EPREVLIFE_PIECE_7,
  EPREVLIFE_PIECE_8,
  EPREVLIFE_PIECE_9,
  EPREVLIFE_PIECE_10
};

enum ESHOP_UPDATE_CYCLE : int32_t { ENONE_UPDATE, EDAY, EWEEK, EMONTH };

enum ESHOP_MARK : int32_t { ENONE_MARK, ENONE_RECOMMEND };

// Its value is 0, the same number that stands for no limit in a TShop's purchase counts.
enum EDEF_SHOP : int32_t { EDEF_NOT_LIMIT_BUY };

enum ESHOP_RESULT : int32_t {
  ESHOP_RESULT_FAILED,
  ESHOP_RESULT_SUCCESS,
  ESHOP_RESULT_INVALID_INFO,
  ESHOP_RESULT_OVER_PURCHASE_CNT,
  ESHOP_RESULT_ENOUGH_MONEY,
  ESHOP_RESULT_NOT_OPEN,
  ESHOP_RESULT_SALE_COMPLETED
};

enum ESTAMINA_BUY_RESULT : int32_t {
  ESTAMINA_BUY_RESULT_FAILED,
  ESTAMINA_BUY_RESULT_SUCCESS,
  ESTAMINA_BUY_RESULT_ENOUGH_GP,
  ESTAMINA_BUY_RESULT_NOT_STAMINA_TYPE
};

// One summon on offer.
struct TGachaInfo {
  int32_t iGachaPID = 0;
  int32_t iGachaType = 0;  // EGACHA_TYPE
  // Not an EGACHA_PAY_TYPE, although Req_Gacha's byPayType is one; the two must not be copied into
  // each other.
  int32_t iPayType = 0;    // item id of a ticket, or of GP
  int32_t iPayValue = 0;
  uint8_t bySummonType = 0;  // EGACHA_SUMMON_TYPE
  int32_t iCardPackPID = 0;
  uint8_t byGachaCount = 0;      // cards in one draw
  uint8_t byShowFixedRatio = 0;  // 1: the guaranteed card has chances of its own
  uint8_t byDispaly = 0;
  std::vector<TGachaEvent> lst_gacha_event;

  FIELDS(iGachaPID, iGachaType, iPayType, iPayValue, bySummonType, iCardPackPID, byGachaCount, byShowFixedRatio,
         byDispaly, lst_gacha_event)
};

struct TShop_Reward {
  uint8_t byRewardType = 0;  // EREWARD_TYPE
  int32_t iRewardPID = 0;
  int32_t iRewardCnt = 0;
  int32_t iRewardLevel = 0;  // of a card

  FIELDS(byRewardType, iRewardPID, iRewardCnt, iRewardLevel)
};

struct TShop {
  int64_t lShopUID = 0;
  uint8_t byShopType = 0;  // ESHOP_TYPE
  // A remaining time, not a point in time, so it counts from the moment the reply was made.
  int64_t lShopCloseRemainTime = 0;
  int32_t iPayType = 0;  // item id
  int32_t iPrice = 0;
  uint8_t byProductOrder = 0;
  uint8_t byUpdateCycle = 0;         // ESHOP_UPDATE_CYCLE
  uint8_t byMark = 0;                // ESHOP_MARK
  // Held in a byte like the limit below, so neither can go beyond 255, while Req_Shop_Buy asks for
  // its count with an int32_t.
  uint8_t byMyCurPurchaseCount = 0;  // since the last update
  uint8_t byMaxPurchaseCount = 0;    // 0: no limit
  std::string strProductName;
  std::string strProductDesc;
  // Still listed in FIELDS and so still in the message. Taking it out on one side would make the
  // other read strIconLink in its place.
  std::string strReserved;  // unused
  std::string strIconLink;
  // Apart from the player's own limit: an offer may have either, both or neither.
  int32_t iCountryLimitCount = 0;  // for all players together; 0: no limit
  int32_t iCountryBuyCurCount = 0;
  std::vector<TShop_Reward> lst_reward;

  FIELDS(lShopUID, byShopType, lShopCloseRemainTime, iPayType, iPrice, byProductOrder, byUpdateCycle, byMark,
         byMyCurPurchaseCount, byMaxPurchaseCount, strProductName, strProductDesc, strReserved, strIconLink,
         iCountryLimitCount, iCountryBuyCurCount, lst_reward)
};

struct TGacha_Probability {
  int32_t iCardPID = 0;
  // A float is copied byte for byte, so an entry takes 4 + 4 = 8 bytes.
  float fProb = 0;

  FIELDS(iCardPID, fProb)
};

struct Req_Gacha {
  int32_t iGachaPID = 0;
  // Chooses between ticket and GP; the price itself is not sent, only the PID of the offer.
  uint8_t byPayType = 0;  // EGACHA_PAY_TYPE

  FIELDS(iGachaPID, byPayType)
};

struct Rpy_Gacha {
  uint8_t byRet = 0;  // EGACHA_RESULT
  int32_t iGachaPID = 0;
  uint8_t byPayType = 0;
  int32_t iNormalGP = 0;
  int32_t iCashGP = 0;
  std::vector<TReward> lst_source;  // what was paid
  std::vector<TReward> lst_reward;

  FIELDS(byRet, iGachaPID, byPayType, iNormalGP, iCashGP, lst_source, lst_reward)
};

// The free draw of the tutorial.
struct Req_Navigation_Gacha {
  FIELDS()
};

struct Rpy_Navigation_Gacha {
  uint8_t byRet = 0;  // ENAVIGATION_RESULT
  int32_t iGacha_CardPID = 0;

  FIELDS(byRet, iGacha_CardPID)
};

struct Req_Shop_List {
  uint8_t byShopType = 0;

  FIELDS(byShopType)
};

struct Rpy_Shop_List {
  uint8_t byRet = 0;  // ESHOP_RESULT
  uint8_t byShopType = 0;
  // This byte and the four of iReserved keep lst_shop where the reader expects it, 7 bytes into
  // the reply: 1 + 1 + 1 + 4.
  uint8_t byReserved = 0;  // unused
  int32_t iReserved = 0;   // unused
  std::vector<TShop> lst_shop;

  FIELDS(byRet, byShopType, byReserved, iReserved, lst_shop)
};

struct Req_Shop_Buy {
  int64_t lShopUID = 0;
  uint8_t byShopType = 0;
  // Four bytes wide here, but one byte as byCurPurchaseCount in the reply.
  int32_t iPurchaseCount = 0;

  FIELDS(lShopUID, byShopType, iPurchaseCount)
};

struct Rpy_Shop_Buy {
  uint8_t byRet = 0;  // ESHOP_RESULT
  int64_t lShopUID = 0;
  uint8_t byShopType = 0;
  uint8_t byCurPurchaseCount = 0;
  int32_t iNormalGP = 0;
  int32_t iCashGP = 0;
  std::vector<TReward> lst_source;  // what was paid
  std::vector<TReward> lst_reward;

  FIELDS(byRet, lShopUID, byShopType, byCurPurchaseCount, iNormalGP, iCashGP, lst_source, lst_reward)
};

struct Req_Stamina_Buy {
  int32_t iItemPID = 0;    // which stamina
  uint8_t byBuyCount = 0;  // always 1

  FIELDS(iItemPID, byBuyCount)
};

struct Rpy_Stamina_Buy {
  uint8_t byRet = 0;  // ESTAMINA_BUY_RESULT
  int32_t iNormalGP = 0;
  int32_t iCashGP = 0;
  int64_t lRewardStaminaRemainTime = 0;
  // A single reward rather than a list, so it is written even when the purchase failed.
  TReward tReward;

  FIELDS(byRet, iNormalGP, iCashGP, lRewardStaminaRemainTime, tReward)
};

struct Req_Gacha_Info {
  int32_t iGachaPID = 0;

  FIELDS(iGachaPID)
};

struct Rpy_Gacha_Info {
  uint8_t byRet = 0;  // EGACHA_RESULT
  int32_t iGachaPID = 0;
  std::vector<TGacha_Probability> lst_gacha_probability;
  // Goes with byShowFixedRatio in TGachaInfo. Without a guaranteed card of its own chances it can
  // stay empty and still takes its count in the message.
  std::vector<TGacha_Probability> lst_gacha_fixed_probability;  // of the guaranteed card

  FIELDS(byRet, iGachaPID, lst_gacha_probability, lst_gacha_fixed_probability)
};

struct Req_Gacha_List {
  FIELDS()
};

struct Rpy_Gacha_List {
  uint8_t byRet = 0;  // EGACHA_RESULT
  std::vector<TGachaInfo> lst_gacha;

  FIELDS(byRet, lst_gacha)
};
