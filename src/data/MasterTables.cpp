/*
 * Holds the one list of table classes and expands it twice: to define what each table needs in a
 * source file, and to collect the class descriptions that AllMasterTables returns.
 * AllMasterTableFiles builds on that second list and puts three files before it that are named by
 * hand. A table that is entered in the list therefore turns up in all of these places without
 * further changes.
 */
#include "data/MasterTables.h"

#include "data/CardGrowthTables.h"
#include "data/CardPackTables.h"
#include "data/CardSkillTables.h"
#include "data/CardTables.h"
#include "data/DailyTables.h"
#include "data/DeckSkillTables.h"
#include "data/GuideTables.h"
#include "data/ItemTables.h"
#include "data/LevelTables.h"
#include "data/LiveContentTables.h"
#include "data/MapTables.h"
#include "data/MasterTable_ForbiddenText.h"
#include "data/MasterTable_Text.h"
#include "data/NavigationTable.h"
#include "data/OfferTables.h"
#include "data/RivalTable.h"
#include "data/ScenarioTables.h"
#include "data/SkillEffectTables.h"
#include "data/SoundTables.h"
#include "data/StageTables.h"
#include "data/StartTable.h"
#include "data/TournamentPlanTable.h"
#include "data/WarPlanTable.h"
#include "data/WarRankTables.h"
#include "data/WarTables.h"
#include "util/ForEach.h"

// A new table needs its header included above and its name here. Every line but the last ends in a
// backslash, and the last name has no comma after it. The order here is also the order in which
// classes and files are listed.
#define ALL_MASTER_TABLES                                                                                              \
  MasterTable_BattleLevel, MasterTable_Card, MasterTable_CardLevel, MasterTable_CardPack, MasterTable_CardPackSeries,  \
      MasterTable_CardPackStart, MasterTable_CardCombineExp, MasterTable_CardCombinePrice, MasterTable_CardEvolPrice,  \
      MasterTable_CardEvolRecipe, MasterTable_CardLimitBreak, MasterTable_CardSkill, MasterTable_CardSkillAbility,     \
      MasterTable_CardSkillAbilityFilter, MasterTable_CardSkillCond, MasterTable_CardSkillEffect,                      \
      MasterTable_CardSkillEffectParam, MasterTable_CardSkillEffectStatusGroup, MasterTable_CardSkillFunc,             \
      MasterTable_DeckSkill, MasterTable_DeckSkillExp, MasterTable_DeckSkillLevel, MasterTable_Navigation,             \
      MasterTable_Figure, MasterTable_LocalizeImage, MasterTable_Scenario, MasterTable_TutorialPopup,                  \
      MasterTable_TutorialPopupPage, MasterTable_Event, MasterTable_Chapter, MasterTable_MapLimit, MasterTable_Map,    \
      MasterTable_TowerOfGod, MasterTable_Difficulty, MasterTable_NpcDeck, MasterTable_Stage, MasterTable_StarCond,    \
      MasterTable_Item, MasterTable_ItemRecipePos, MasterTable_BarqueIntro, MasterTable_LoadingImage,                  \
      MasterTable_LoadingTip, MasterTable_PanelMission, MasterTable_PanelMissionList, MasterTable_PanelMissionSheet,   \
      MasterTable_Quest, MasterTable_Reward, MasterTable_BattleSound, MasterTable_Sound, MasterTable_SpecialBgmSound,  \
      MasterTable_Start, MasterTable_VoiceSound, MasterTable_HomeMsg, MasterTable_Nation, MasterTable_Prologue,        \
      MasterTable_ForbiddenText, MasterTable_ScenarioScriptText, MasterTable_Text, MasterTable_TournamentCreate,       \
      MasterTable_TournamentReward, MasterTable_Tutorial_Card, MasterTable_EliminatorLevel, MasterTable_UnionBonusExp, \
      MasterTable_UnionEmblem, MasterTable_UnionLevel, MasterTable_BarqueLevel, MasterTable_War, MasterTable_WarBase,  \
      MasterTable_WarBattleReward, MasterTable_WarIsland, MasterTable_WarRank, MasterTable_WarRankUp,                  \
      MasterTable_WarResultDialog, MasterTable_WarStartDialog, MasterTable_SummonCards, MasterTable_SummonChance,      \
      MasterTable_Summon, MasterTable_Shop, MasterTable_Rival, MasterTable_RivalUnion, MasterTable_Attendance,         \
      MasterTable_MissionGoal, MasterTable_EventPlan, MasterTable_Letter, MasterTable_Banner, MasterTable_SummonEvent, \
      MasterTable_Chatter, MasterTable_TournamentPlan, MasterTable_WarPlan

// This stands outside any function, since it produces definitions. The classes must be complete by
// now, which is why all their headers are included.
FOR_EACH(DEFINE_MASTER_TABLE, ALL_MASTER_TABLES)

const MasterTableManager::ClassList& AllMasterTables() {
// The comma belongs to the macro and separates the entries of the braces below; C++ allows the one
// left over after the last entry. The macro is removed right after its use, so its short name
// can't disturb later code.
#define CLASS_OF(Table) &Table::StaticClass(),
  // Made at the first call and only once, even with several threads. Code that runs before main
  // can therefore call this too, and the returned reference stays valid while the program runs.
  static const MasterTableManager::ClassList s_all{FOR_EACH(CLASS_OF, ALL_MASTER_TABLES)};
#undef CLASS_OF
  return s_all;
}

// Builds a new vector at each call, so the caller owns it and may change it.
std::vector<MasterTableFile> AllMasterTableFiles() {
  // The two dictionaries of the war have no class in the list above, so the loop would miss them.
  // The script rows do have one, but are entered here a second time under "Script/" with their
  // FileRows type.
  std::vector<MasterTableFile> files{
      MasterTableFile::Of<MasterTable_WarBasePositionTable::Dictionary>("War_Base/WarBasePositionTable"),
      MasterTableFile::Of<MasterTable_WarRewardTable::Dictionary>("War_Base/WarRewarTable"),
      MasterTableFile::Of<MasterTable_ScenarioScriptText::FileRows>("Script/")};
  // Copies the description as the class holds it. For the texts this is the name without a
  // language: MasterTable_Text adds the postfix itself in getTableFileName.
  for (const MasterTableClass* table : AllMasterTables()) files.push_back(table->file);
  return files;
}
