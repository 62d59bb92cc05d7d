#pragma once

#include "data/MasterTable_Reward.h"
#include "net/records/Shop.h"

// What a server offers its players: summons and goods. Their devices hear of it from there.

ENUM_NAMES(EGACHA_TYPE, DEF_CHEST_TYPE_NONE, DEF_CHEST_TYPE_TUTORIAL, DEF_CHEST_TYPE_STANDARD, DEF_CHEST_TYPE_ETERNAL,
           DEF_CHEST_TYPE_PUDDING, DEF_CHEST_TYPE_SPECIAL)
ENUM_NAMES(EGACHA_SUMMON_TYPE, ENONE_SUMMON_TYPE, ESTANDARD, EPRIMIUM, ESPECIAL)
ENUM_NAMES(EGACHA_EVENT_MARK, EGACHA_EVENT_NONE, EOPEN_EVENT, ESALE_EVENT, ERATEUP_EVENT, EURFIXED_EVENT, EFREE_EVENT)
ENUM_NAMES(ESHOP_TYPE, EPP_SHOP, EGP_SHOP, EGOLD_SHOP, ESILVER_SHOP, ESPECIAL_SHOP, EPREVLIFE_PIECE_SHOP)
ENUM_NAMES(ESHOP_UPDATE_CYCLE, ENONE_UPDATE, EDAY, EWEEK, EMONTH)
ENUM_NAMES(ESHOP_MARK, ENONE_MARK, ENONE_RECOMMEND)

// Who can be summoned from a pack; its key is the pack's.
struct MasterData_SummonCards : MasterDataIntKey {
  std::vector<int> cardPIDs;
  FIELDS_WITH_BASE(MasterDataIntKey, cardPIDs)
};
class MasterTable_SummonCards : public MasterTableIntKey<MasterData_SummonCards> {
  MASTER_TABLE(MasterTable_SummonCards, "Summon_Cards_Table")
};

// How rare those are who come.
struct MasterData_SummonChance : MasterDataIntKey {
  static constexpr int c_certain = 1'000'000;

  std::vector<int> chances;  // in millionths, for each rarity from C up
  FIELDS_WITH_BASE(MasterDataIntKey, chances)
};
class MasterTable_SummonChance : public MasterTableIntKey<MasterData_SummonChance> {
  MASTER_TABLE(MasterTable_SummonChance, "Summon_Chance_Table")
};

struct MasterData_Summon : MasterDataIntKey {
  EGACHA_TYPE gachaType = DEF_CHEST_TYPE_NONE;
  EGACHA_SUMMON_TYPE summonType = ENONE_SUMMON_TYPE;
  int packPID = 0;
  int payItem = 0, price = 0;
  uint8_t cardCount = 1;
  int chancePID = 0;
  int lastChancePID = 0;  // the last card of a draw may be a better one; 0 when it isn't
  // The first draws of a day, a week or a month may cost something else.
  EGACHA_EVENT_MARK eventMark = EGACHA_EVENT_NONE;
  int eventPrice = 0;
  uint8_t eventCount = 0;
  ESHOP_UPDATE_CYCLE eventCycle = ENONE_UPDATE;
  std::string eventName;
  FIELDS_WITH_BASE(MasterDataIntKey, gachaType, summonType, packPID, payItem, price, cardCount, chancePID,
                   lastChancePID, eventMark, eventPrice, eventCount, eventCycle, eventName)
};
class MasterTable_Summon : public MasterTableIntKey<MasterData_Summon> {
  MASTER_TABLE(MasterTable_Summon, "Summon_Table")
};

struct MasterData_Shop : MasterDataIntKey {
  ESHOP_TYPE shopType = EPP_SHOP;
  int payItem = 0, price = 0;
  ESHOP_UPDATE_CYCLE cycle = ENONE_UPDATE;
  uint8_t limit = 0;  // how many a player can buy until the cycle begins anew; 0 for any number
  ESHOP_MARK mark = ENONE_MARK;
  std::string name;  // that of the first thing when there is none
  std::vector<MasterData_Reward::RewardData> goods;
  FIELDS_WITH_BASE(MasterDataIntKey, shopType, payItem, price, cycle, limit, mark, name, goods)
};
class MasterTable_Shop : public MasterTableIntKey<MasterData_Shop> {
  MASTER_TABLE(MasterTable_Shop, "Shop_Table")
};
