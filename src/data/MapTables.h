#pragma once

#include "data/BattleDefine.h"
#include "data/CBDefine.h"
#include "framework/tables/MasterTableT.h"
#include "util/TimeSpan.h"

// Where battles take place outside the war, and who lives there.

struct MasterData_Stage;

struct MasterData_Chapter : MasterDataIntKey {
  std::string name, desc;
  bool releaseFlag = false;  // whether it can be played
  FIELDS_WITH_BASE(MasterDataIntKey, name, desc, releaseFlag)

  // Calls back for each difficulty with its stages.
  using StageList = std::vector<const MasterData_Stage*>;
  void IterateDifficultyStageList(const std::function<void(int difficulty, const StageList&)>& fn) const;
};
class MasterTable_Chapter : public MasterTableIntKey<MasterData_Chapter> {
  MASTER_TABLE(MasterTable_Chapter, "Map_Chapter_Table")
};

struct MasterData_Map : MasterDataIntKey {
  std::string Name_String, Help_String;
  FIELDS_WITH_BASE(MasterDataIntKey, Name_String, Help_String)
};
class MasterTable_Map : public MasterTableIntKey<MasterData_Map> {
  MASTER_TABLE(MasterTable_Map, "Map_Table")
};

// A dungeon that is open for some time, or at some hours of every day.
struct MasterData_MapLimit : MasterDataIntKey {
  BattleDefine::eMapType Map_Type = BattleDefine::eMapType::STORY;
  int Help_PID = 0;
  std::string Name_String, Help_String;
  std::string Open_Date, Close_Date;  // 2019-07-01
  std::string Open_Time, Close_Time;  // 10:00:00
  std::string Banner_Img;
  std::vector<int> Stage_PID;
  FIELDS_WITH_BASE(MasterDataIntKey, Map_Type, Help_PID, Name_String, Help_String, Open_Date, Close_Date, Open_Time,
                   Close_Time, Banner_Img, Stage_PID)

  static DateTime TodayDateTime();
  // Of a dungeon of the day the last opening and the next closing. The first moment of all stands for no limit.
  DateTime OpenDateTime(DateTime now = TodayDateTime()) const;
  DateTime CloseDateTime(DateTime now = TodayDateTime()) const;
  bool IsOpenAt(DateTime now) const;
  // Of one that is closed. The first moment of all when there is none.
  DateTime NextOpening(DateTime now = TodayDateTime()) const;

  // What can't be read is the first moment of all, and midnight.
  DateTime OpenDate() const { return ParseDate(Open_Date); }
  DateTime CloseDate() const { return ParseDate(Close_Date); }
  TimeSpan OpenTime() const { return ParseTime(Open_Time); }
  TimeSpan CloseTime() const { return ParseTime(Close_Time); }

 private:
  static DateTime ParseDate(std::string_view text);
  static TimeSpan ParseTime(std::string_view text);
};
class MasterTable_MapLimit : public MasterTableIntKey<MasterData_MapLimit> {
  MASTER_TABLE(MasterTable_MapLimit, "Map_Limit_Table")
};

// A floor of the tower.
struct MasterData_TowerOfGod : MasterDataIntKey {
  int stagePID = 0;
  int consumeTicket = 0;
  int deck_Card_Level_Min = 0, deck_Card_Level_Max = 0;
  int middel_RewardValue = 0, middel_RewardPID = 0, last_RewardPID = 0;
  FIELDS_WITH_BASE(MasterDataIntKey, stagePID, consumeTicket, deck_Card_Level_Min, deck_Card_Level_Max,
                   middel_RewardValue, middel_RewardPID, last_RewardPID)
};
class MasterTable_TowerOfGod : public MasterTableIntKey<MasterData_TowerOfGod> {
  MASTER_TABLE(MasterTable_TowerOfGod, "Map_TowerOfGod_Table")
  static const MasterData_TowerOfGod* GetDataByStagePID(int stagePID);
};

struct MasterData_Difficulty : MasterDataIntKey {
  std::string name;
  FIELDS_WITH_BASE(MasterDataIntKey, name)
};
class MasterTable_Difficulty : public MasterTableIntKey<MasterData_Difficulty> {
  MASTER_TABLE(MasterTable_Difficulty, "Map_Difficulty_Table")

 protected:
  bool IsValidateKey(int key) const override { return key >= 0; }
};

struct MasterData_Nation : MasterDataIntKey {
  std::string Name_String, Desc_String, Image_Name;
  int Eliminator_PID = 0;  // its guardian in the war
  std::string BGM_Filename, BG_Filename;
  std::vector<int> lstHomeMsgGroupID;
  std::string Ship, King_Img;
  FIELDS_WITH_BASE(MasterDataIntKey, Name_String, Desc_String, Image_Name, Eliminator_PID, BGM_Filename, BG_Filename,
                   lstHomeMsgGroupID, Ship, King_Img)

  std::string name() const;  // in the player's language
  CBDefine::COUNTRY CountryType() const { return static_cast<CBDefine::COUNTRY>(PID); }
};
class MasterTable_Nation : public MasterTableIntKey<MasterData_Nation> {
  MASTER_TABLE(MasterTable_Nation, "Nation_Table")
  using MasterTableIntKey::GetData;
  static const MasterData_Nation* GetData(CBDefine::COUNTRY country) { return GetData(static_cast<int>(country)); }

 protected:
  bool IsValidateKey(int key) const override { return key >= 0; }
};

// Where a material can be won; its key is the item's.
struct MasterData_ItemRecipePos : MasterDataIntKey {
  static constexpr int c_maxChapter = 5, c_maxStage = 10;
  enum class ITEM_POS : int {
    NONE,
    ITEM_POS_ARENA,
    ITEM_POS_DAILY_DUNGEON,
    ITEM_POS_ADV_CHAPTER_1,
    ITEM_POS_ADV_CHAPTER_2,
    ITEM_POS_ADV_CHAPTER_3,
    ITEM_POS_ADV_CHAPTER_4,
    ITEM_POS_ADV_CHAPTER_5
  };
  struct TLink {
    ITEM_POS itemPos = ITEM_POS::NONE;
    std::vector<int> sub_value;  // a line of the item's window each
    FIELDS(itemPos, sub_value)
  };

  std::vector<TLink> m_links;
  FIELDS_WITH_BASE(MasterDataIntKey, m_links)
};
ENUM_NAMES(MasterData_ItemRecipePos::ITEM_POS, NONE, ITEM_POS_ARENA, ITEM_POS_DAILY_DUNGEON, ITEM_POS_ADV_CHAPTER_1,
           ITEM_POS_ADV_CHAPTER_2, ITEM_POS_ADV_CHAPTER_3, ITEM_POS_ADV_CHAPTER_4, ITEM_POS_ADV_CHAPTER_5)
class MasterTable_ItemRecipePos : public MasterTableIntKey<MasterData_ItemRecipePos> {
  MASTER_TABLE(MasterTable_ItemRecipePos, "Item_RecipeMaterial_Position_Table")
};
