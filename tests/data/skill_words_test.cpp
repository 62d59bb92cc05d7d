#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "data/CardSkillFuncTables.h"
#include "data/DeckSkillTables.h"
#include "data/MasterDataContext.h"
#include "data/SkillEffectTables.h"
#include "support/DataPlayer.h"

using enum Skill::eSkillFuncEffectType;
using testing::ElementsAre;

namespace {
int PidOf(const MasterData_CardSkillEffect* effect) {
  return effect ? effect->PID : 0;
}

// Statuses: 1 up and down, 5 in two groups, 6 with two packs. Auras: 101 and 104 with a pack for each status.
const char* const c_effects = R"([
  {"PID": 4, "effectType": "STATUS", "subGroupList": [
    {"effectSubType": 1, "effectPackList": [{"effectDataList": [
      {"PID": 11, "filterType": "Up", "statusGroupID": 2, "sequence": 9, "textFilteredName": "AT_UP"},
      {"PID": 12, "filterType": "Down", "statusGroupID": 2, "textFilteredName": "AT_DOWN"}]}]},
    {"effectSubType": 5, "effectPackList": [{"effectDataList": [{"PID": 51, "filterType": "Up", "sequence": 3}]}]},
    {"effectSubType": 5, "effectPackList": [{"effectDataList": [{"PID": 52, "filterType": "Default"}]}]},
    {"effectSubType": 6, "effectPackList": [{"auraSubType": 1}, {"auraSubType": 2, "effectDataList": [{"PID": 62}]}]},
    {"effectSubType": 7}]},
  {"PID": 1, "effectType": "ATTACK", "subGroupList": [{"effectSubType": 9, "effectPackList": [{"auraSubType": 9,
      "effectDataList": [{"PID": 99, "statusGroupID": 2, "sequence": 1}]}]}]},
  {"PID": 2, "effectType": "HEAL_HP"},
  {"PID": 8, "effectType": "AURA", "subGroupList": [
    {"effectSubType": 101, "effectPackList": [{"effectDataList": [{"PID": 81, "filterType": "Default"},
        {"PID": 82, "filterType": "Up"}]}]},
    {"effectSubType": 104, "effectPackList": [
        {"auraSubType": 0, "effectDataList": [{"PID": 83, "filterType": "Up"}, {"PID": 84, "filterType": "Down"}]},
        {"auraSubType": 3, "effectDataList": [{"PID": 85, "filterType": "Up", "statusGroupID": 2}]}]}]},
  {"PID": 9, "effectType": "CANCEL_STATUS", "subGroupList": [{"effectPackList": [{"effectDataList": [
      {"PID": 91, "filterType": "Up"}, {"PID": 92, "filterType": "Down"}]}]}]}])";
}  // namespace

TEST(SkillEffects, AreDescribedByTypeAndDirection) {
  DataPlayer player({{"Card_Skill_Effect_Table.json", c_effects}});
  const struct {
    Skill::eSkillFuncEffectType type;
    int sub, aura, value, pid;
  } cases[] = {{STATUS, 1, 0, 5, 11},  {STATUS, 1, 0, -5, 12}, {STATUS, 1, 0, 0, 11},  {STATUS, 1, 8, -5, 12},
               {STATUS, 5, 0, 1, 51},  {STATUS, 5, 0, 0, 52},  {STATUS, 5, 0, -1, 52}, {STATUS, 6, 2, 1, 62},
               {STATUS, 6, 1, 1, 0},   {STATUS, 6, 3, 1, 0},   {STATUS, 7, 0, 1, 0},   {STATUS, 8, 0, 1, 0},
               {ATTACK, 3, 3, -1, 99}, {HEAL_HP, 0, 0, 1, 0},  {VICTIM, 0, 0, 1, 0}};
  for (const auto& [type, sub, aura, value, pid] : cases)
    EXPECT_EQ(PidOf(MasterTable_CardSkillEffect::GetSkillEffectData(type, static_cast<int16_t>(sub),
                                                                    static_cast<int16_t>(aura), value)),
              pid)
        << EnumText(type) << sub << " " << aura << " " << value;
  using enum Battle::eEffectStateSignType;
  EXPECT_EQ(PidOf(MasterTable_CardSkillEffect::GetSkillEffectData(STATUS, 1, Minus)), 12);
  EXPECT_EQ(PidOf(MasterTable_CardSkillEffect::GetSkillEffectData(Skill::eStandardEffectType::CHG_AT, Minus)), 12);
  EXPECT_EQ(PidOf(MasterTable_CardSkillEffect::GetSkillEffectData(Skill::eStandardEffectType::INVALID, Plus)), 0);

  std::vector<int> order;
  for (const auto* pack : MasterTable_CardSkillEffect::GetAllSkillEffectData()) order.push_back(pack->sequence());
  EXPECT_THAT(order, ElementsAre(-1, 0, 0, 0, 0, 0, 0, 1, 3, 9));
}

TEST(SkillEffects, BelongToFunctions) {
  struct Reader : MasterDataContext {
    bool IsNewSkillEffect(const MasterData_CardSkillEffect& effect) const override { return effect.PID == 11; }
  };
  DataPlayer player({{"Card_Skill_Effect_Table.json", c_effects},
                     {"Card_Skill_Func_Table.csv",
                      "PID,effectType,effectSubType,effectVal,param1\n"
                      "11,STATUS,1,100,-1\n12,STATUS,1,-100,1\n"
                      "82,AURA,101,-5,1\n81,AURA,101,5,0\n"
                      "85,AURA,104,3,2\n84,AURA,104,0,2\n83,AURA,104,65536,1\n"
                      "92,CANCEL_STATUS,0,2,0\n91,CANCEL_STATUS,0,1,0\n"
                      "0,VICTIM,0,1,0"}});
  MasterTable_CardSkillFunc::IterateTable([](const MasterData_CardSkillFunc& function) {
    EXPECT_EQ(PidOf(function.masterSkillEffect), function.PID);
    EXPECT_FALSE(function.IsNewSkillEffect());
    const Reader reader;
    EXPECT_EQ(function.IsNewSkillEffect(), function.PID == 11);
  });
}

TEST(SkillEffects, AreGroupedForFilters) {
  DataPlayer player({{"Card_Skill_Effect_Table.json", c_effects},
                     {"Card_Skill_Effect_StatusGroup_Table.csv", "PID\n1\n2"},
                     {"Card_Skill_Ability_Filter_Table.csv", "PID\n7\n8"},
                     {"Card_Skill_Ability_Table.csv", "PID\n711\n701\n700\n703\n799\n800\n790\n791"}});
  const auto pids = [](const auto& rows) {
    std::vector<int> list;
    for (const auto* row : rows) list.push_back(row->PID);
    return list;
  };
  const auto& group = *MasterTable_CardSkillEffectStatusGroup::GetData(2);
  EXPECT_THAT(pids(group.groupStatus), ElementsAre(11, 12)) << "no attacks";
  EXPECT_THAT(pids(group.groupAura), ElementsAre(85));
  EXPECT_TRUE(group.groupAuraR.empty());
  EXPECT_TRUE(MasterTable_CardSkillEffectStatusGroup::GetData(1)->groupStatus.empty());
  EXPECT_THAT(pids(MasterTable_CardSkillAbilityFilter::GetData(7)->groupData), ElementsAre(700, 701, 711, 790, 791));
  EXPECT_THAT(pids(MasterTable_CardSkillAbilityFilter::GetData(8)->groupData), ElementsAre(800));
}

TEST(SkillTerms, ArePutIntoWords) {
  using enum Skill::eTermCategory;
  using enum Skill::eTermType;
  DataPlayer player({{"Card_Skill_Effect_Table.json", c_effects},
                     {"Card_Skill_Condition_Table.json", R"([
      {"PID": 0, "dicSkillCondList": {"AT_Over": {"textDesc": "OVER"}, "Species": {"textDesc": "OF"},
          "Faction": {"textDesc": "OF"}, "EffectSub_StatusCond": {"textDesc": "WITH"}}},
      {"PID": 2, "dicSkillCondList": {"AT_Over": {"textDesc": "SELF_OVER"}}}])"},
                     {"Text_Table.csv",
                      "PID,text\nUI00040,none\nOVER,AT over {0}\nSELF_OVER,own AT over {0}\nOF,of the {0}\n"
                      "WITH,with {0}\nAT_UP,more AT\nAT_DOWN,less AT\nCARDSPEC00027,people\nCARDFACTION00002,Titans"}});
  const struct {
    Skill::eTermCategory category;
    Skill::eTermType term;
    int value;
    const char* text;
  } cases[] = {{Trigger_Condition_Self, None, 1, "none"},
               {Trigger_Condition_Self, AT_Over, 5, "own AT over 5"},
               {Trigger_Condition_Other, AT_Over, 5, "AT over 5"},
               {Trigger_Condition_Self, AT_Below, 5, ""},
               {Trigger_Condition_Self, Species, 27, "of the people"},
               {Target_Condition, Faction, 2, "of the Titans"},
               {Target_Condition, EffectSub_StatusCond, 1, "with more AT"},
               {Trigger_Condition_Self, EffectSub_StatusCond, -1, "with less AT"},
               {Target_Condition, EffectSub_StatusCond, 8, ""}};
  for (const auto& [category, term, value, text] : cases)
    EXPECT_EQ(MasterTable_CardSkillCond::GetText(category, term, value), text) << EnumText(term) << value;
}

TEST(DeckSkills, AreDescribed) {
  DataPlayer player(
      {{"Deck_Skill_Table.csv",
        "PID,effectType,effectVals,targetRangeType,targetAttrType,targetGenderFlag\n"
        "1,CHG_AT,100 200,SELF,RED,AllMask\n2,CHG_AG,,BOTH,NONE,Male\n3,DAMAGE,,OTHER,NONE,AllMask\n"
        "4,DOWN_SP_RATE,,OTHER,NONE,AllMask\n5,CREATE_TOKEN,,NONE,NONE,None\n6,HEAL_HP,,NONE,NONE,AllMask"},
       {"Text_Table.csv",
        "PID,text\nUI00030,all\nUI00032,red\nUI00043,men\nUI00056,own\nUI00057,others\nUI00104,{0} cards\n"
        "UI00289,all cards\nUI00291,{0} and {1}\nDECKSKILL_GENDER,{1} who are {0}\nDECKSKILL_TARGET,{1}'s {0}\n"
        "DECKSKILLDESC_0001,{0}: {1} up by {2}\n"
        "DECKSKILLDESC_0002,{0}: {1} down by {2}\nDECKSKILLDESC_0004,{0}: {1} HP back\n"
        "DECKSKILLDESC_0008,{0}: {1} damage\nDECKSKILLDESC_0011,summons {0}"}});
  const struct {
    int pid, value;
    const char* text;
  } cases[] = {{1, 155, "own's red cards: AT up by 15.5%"},
               {1, -200, "own's red cards: AT down by 20%"},
               {2, 100150, "own and others's all cards who are men: AG up by 150"},
               {3, 100300, "others's all cards: 300 damage"},
               {4, 100, ""},
               {5, 100002, "summons 2"},
               {6, 1000, "all cards: 100% HP back"}};
  for (const auto& [pid, value, text] : cases) EXPECT_EQ(MasterTable_DeckSkill::GetData(pid)->GetDescText(value), text);
  const std::pair<int, int> values[] = {{0, 0}, {1, 100}, {2, 200}, {3, 0}};
  for (const auto& [level, value] : values) EXPECT_EQ(MasterTable_DeckSkill::GetData(1)->GetEffectValue(level), value);
}
