/*
 * Checks how a card's skills are built from flat table fields and how they behave in play.
 * SkillPlayer loads a game with one card whose skill fields a test supplies, together with a few
 * functions, abilities and texts, and exposes the resulting level. The tests then look at which
 * skills exist, which functions, criticals and abilities they keep, when two are the same, and how
 * scripted draws decide their rolls.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "data/CardSkillTables.h"
#include "data/MasterDataContext.h"
#include "data/SkillEffectTables.h"
#include "support/DataPlayer.h"
#include "support/ScriptedDraws.h"

using Level = MasterData_CardSkillByLevel;

namespace {
// The tests use numbers outside this list, such as 98 and 99, for functions that don't exist.
const std::string c_functions = "PID,effectType,effectVal\n11,ATTACK,1000\n12,HEAL_HP,500\n13,RECOVERY,100";

// One whose game has a single card, whose skill is written as in the table.
struct SkillPlayer : DataPlayer {
  // The argument is pasted into the level's JSON object after openLevel, so it must be a list of
  // fields without braces.
  explicit SkillPlayer(const std::string& skill)
      : DataPlayer({{"Card_Skill_Func_Table.csv", c_functions},
                    {"Card_Skill_Ability_Table.csv", "PID,abilityName\n21,Calm\n22,Storm"},
                    {"Text_Table.csv", "PID,text\nUI00040,none\nCalm,A calm sea"},
                    {"Card_Skill_Table.json", R"([{"PID": 1, "skillsByLevel": [{"openLevel": 1, )" + skill + "}]}]"}}) {
  }
  // Set after the base class has loaded the tables, which the lookup needs. It points into them,
  // so it is good while the player lives.
  const Level& skill = *MasterTable_CardSkill::GetData(1)->GetSkill(1);
};

// Tells a missing skill, "none", from one that exists without functions, which gives an empty
// text.
std::string FunctionsOf(const Level::CardSkill* skill) {
  if (!skill) return "none";
  std::string text;
  for (int i = 0; i < skill->Length(); ++i) text += std::to_string(skill->GetSkillFuncID(i)) + " ";
  return text;
}

std::string CriticalsOf(const CardSkillFuncData& function) {
  std::string text;
  for (const auto& [probability, value] : function.criticalData)
    text += std::to_string(probability) + ":" + std::to_string(value) + " ";
  return text;
}
}  // namespace

TEST(CardSkills, OpenByLevel) {
  DataPlayer player({{"Card_Skill_Table.json",
                      R"([{"PID": 1, "skillsByLevel": [{"openLevel": 1}, {"openLevel": 20}, {"openLevel": 40}]},
                          {"PID": 2}])"}});
  const MasterData_CardSkill& skill = *MasterTable_CardSkill::GetData(1);
  // The level with the highest openLevel not above the card's is found: 19 still gives 1, and 99
  // gives 40. Below the first one there is none, counted here as 0.
  const std::pair<int, int> cases[] = {{0, 0}, {1, 1}, {19, 1}, {20, 20}, {99, 40}};
  for (const auto& [level, opened] : cases) {
    const Level* found = skill.GetSkill(level);
    EXPECT_EQ(found ? found->openLevel : 0, opened) << level;
  }
  EXPECT_EQ(skill.GetSkill(1)->masterCardSkill(), &skill);
  EXPECT_EQ(MasterTable_CardSkill::GetData(2)->GetSkill(50), nullptr);
}

TEST(CardSkills, AreMadeOfTheFunctionsThatThereAre) {
  const struct {
    const char* skill;
    // A name and a critical don't make a skill, but a chance to act does. Function 99 doesn't
    // exist, so 12 moves up to first place and keeps its own cri2x criticals. A list of criticals
    // ends at the first one without a chance, so cri12 is lost when cri11 is unset.
    const char *functions, *criticals;  // of the first
  } cases[] = {{R"("frontRow_skillName": "X", "frontRow_cri10_prob": 300)", "none", ""},
               {R"("frontRow_actProb": 5)", "", ""},
               {R"("frontRow_sf1": 99, "frontRow_sf2": 12, "frontRow_cri10_prob": 1, "frontRow_cri20_prob": 2,
          "frontRow_cri20_val": 3)",
                "12 ", "2:3 "},
               {R"("frontRow_sf1": 11, "frontRow_sf2": 12, "frontRow_cri10_prob": 1, "frontRow_cri11_prob": 2,
          "frontRow_cri12_prob": 3, "frontRow_cri12_val": 4)",
                "11 12 ", "1:0 2:0 3:4 "},
               {R"("frontRow_sf1": 11, "frontRow_cri11_prob": 300)", "11 ", ""},
               {R"("frontRow_sf1": 11, "frontRow_cri10_prob": 9, "frontRow_cri12_prob": 300)", "11 ", "9:0 "}};
  for (const auto& [skill, functions, criticals] : cases) {
    SCOPED_TRACE(skill);
    const SkillPlayer player(skill);
    const Level::RowSkill* row = player.skill.frontRowSkill();
    EXPECT_EQ(FunctionsOf(row), functions);
    if (row && row->GetSkillFuncData(0)) EXPECT_EQ(CriticalsOf(*row->GetSkillFuncData(0)), criticals);
    EXPECT_EQ(player.skill.GetFrontSkill(), row);
    EXPECT_EQ(player.skill.GetMiddleSkill(), nullptr);
  }
}

TEST(CardSkills, HaveASpecialOneWhenAnythingButItsGaugeIsSet) {
  // A name doesn't count either. Below, the missing function 98 is skipped, as in a row skill.
  EXPECT_EQ(SkillPlayer(R"("sp_gauge": 5, "sp_skillName": "X")").skill.GetSpecialSkill(), nullptr);
  const SkillPlayer player(R"("sp_gauge": 5, "sp_posRowFlag": 3, "sp_sf1": 98, "sp_sf2": 13)");
  EXPECT_EQ(FunctionsOf(player.skill.specialSkill()), "13 ");
  EXPECT_EQ(player.skill.GetSpecialSkill()->GetSpecialGauge(), 5);
  EXPECT_EQ(EnumText(player.skill.specialSkill()->posRowFlag), "Front, Middle");
}

TEST(CardSkills, NameTheirAbilities) {
  // The unset ability2 and the unknown 99 are skipped, so 21 ends up at index 1. Storm has no text
  // and shows its raw name, while Calm is translated. With no abilities the result is the text of
  // UI00040.
  const SkillPlayer player(R"("ability1": 22, "ability3": 99, "ability4": 21)");
  ASSERT_EQ(player.skill.GetAbilities().size(), 2U);
  EXPECT_EQ(player.skill.GetAbilities()[1]->GetMasterAbility(), MasterTable_CardSkillAbility::GetData(21));
  EXPECT_EQ(player.skill.GetAbilityNamesAsString(" / "), "Storm / A calm sea");
  EXPECT_EQ(Level().GetAbilityNamesAsString(" / "), "none");
}

TEST(CardSkills, AreTheSameWhenTheyDoTheSame) {
  // Front and middle differ in name, in the chance to act and in the slot that holds the function,
  // and still count as the same. What matters is the function with its criticals, and whether the
  // skill is special.
  const SkillPlayer player(R"("frontRow_skillName": "X", "frontRow_actProb": 900, "frontRow_sf1": 11,
      "frontRow_cri10_prob": 1, "middleRow_actProb": 100, "middleRow_sf2": 11, "middleRow_cri20_prob": 1,
      "backRow_sf1": 11, "sp_sf1": 11)");
  const Level::RowSkill* front = player.skill.frontRowSkill();
  EXPECT_TRUE(front->IsSame(player.skill.middleRowSkill()));
  EXPECT_FALSE(front->IsSame(player.skill.backRowSkill())) << "it has no critical";
  EXPECT_FALSE(player.skill.backRowSkill()->IsSame(player.skill.specialSkill())) << "one of them is special";
  EXPECT_TRUE(player.skill.specialSkill()->IsSame(player.skill.specialSkill()));
  EXPECT_FALSE(front->IsSame(nullptr));
}

TEST(CardSkills, RollForTheirTurnAndTheirCriticals) {
  const SkillPlayer player(R"("frontRow_actProb": 400, "frontRow_sf1": 11, "frontRow_cri10_prob": 200,
      "frontRow_cri10_val": 1500, "frontRow_cri11_prob": 100, "frontRow_cri11_val": 2000, "frontRow_cri12_prob": 50,
      "frontRow_cri12_val": 3000, "middleRow_actProb": 1000, "backRow_sf1": 11, "backRow_cri10_prob": 7,
      "backRow_cri10_val": 1200)");
  const ICardRowSkill& front = *player.skill.GetFrontSkill();
  // A draw is a result and its limit. The chances 200, 100 and 50 cover 0-199, 200-299 and
  // 300-349, and addRate2 changes the last: 30 stretches it to 379 and the limit to 380. With -90
  // it shrinks to nothing and the limit is 300. With 950 it reaches 1000 and is taken without a
  // draw. A result equal to the limit picks none.
  const struct {
    int addRate2;
    std::vector<ScriptedDraws::Draw> draws;
    int value, no;
  } picks[] = {{30, {{0, 380}}, 1500, 0},   {30, {{199, 380}}, 1500, 0}, {30, {{200, 380}}, 2000, 1},
               {30, {{299, 380}}, 2000, 1}, {30, {{300, 380}}, 3000, 2}, {30, {{379, 380}}, 3000, 2},
               {30, {{380, 380}}, 0, -1},   {-90, {{300, 300}}, 0, -1},  {950, {}, 3000, 2}};
  for (const auto& [addRate2, draws, value, no] : picks) {
    const ScriptedDraws scripted(draws);
    int criticalNo = 9;
    EXPECT_EQ(front.GetCriticalValue(0, addRate2, criticalNo), value) << addRate2;
    EXPECT_EQ(criticalNo, no) << addRate2;
  }
  // The rate is added to actProb 400. At 1000 the skill acts without a draw, and below 0 it fails
  // without one. At exactly 0 it still draws from 1000 and fails, while 399 is below 400 and acts.
  const struct {
    int addRate;
    std::vector<ScriptedDraws::Draw> draws;
    bool acts;
  } rolls[] = {{600, {}, true}, {-400, {{0, 1000}}, false}, {-401, {}, false}, {0, {{399, 1000}}, true}};
  for (const auto& [addRate, draws, acts] : rolls) {
    const ScriptedDraws scripted(draws);
    EXPECT_EQ(front.CheckActProbability(addRate), acts) << addRate;
  }
  // One draw is scripted for all the calls below, and its limit 7 is the chance of the back row's
  // critical. The middle row has a chance of 1000 but doesn't act, and function -1 gives no
  // critical.
  const ScriptedDraws draws{{6, 7}};
  int criticalNo = 9;
  EXPECT_FALSE(player.skill.GetMiddleSkill()->CheckActProbability(0)) << "it has no functions";
  EXPECT_EQ(front.GetCriticalValue(-1, 0, criticalNo), 0);
  EXPECT_EQ(criticalNo, -1);
  EXPECT_EQ(player.skill.GetBackSkill()->GetCriticalValue(0, 0, criticalNo), 1200) << "a single one always comes";
}
