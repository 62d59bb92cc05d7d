#include <gtest/gtest.h>

#include "support/DataPlayer.h"
#include "ui/skills/SkillFuncWords.h"

using Function = MasterData_CardSkillFunc;
using eParam = SkillDefine::eEffectParam;
using eTerm = Skill::eTermType;
using eEffect = Skill::eSkillFuncEffectType;

namespace {
// Every parameter but the last has the same text, in which its value stands in brackets.
class SkillWords : public testing::Test {
 protected:
  static std::string Params() {
    std::string rows = "PID,textLabel,textValue";
    for (int param = 1; param < static_cast<int>(eParam::DrainEffectValue); ++param)
      rows += Format("\n{0},LABEL,VALUE", param);
    return rows;
  }

  DataPlayer player{
      {{"Card_Skill_Effect_Param_Table.csv", Params()},
       {"Card_Skill_Effect_Table.json", R"([{"PID": 4, "effectType": "STATUS", "subGroupList": [
          {"effectSubType": 4, "effectPackList": [{"effectDataList": [{"PID": 1, "textFilteredName": "NUMB"}]}]}]}])"},
       {"Card_Skill_Condition_Table.json", R"([{"PID": 0, "dicSkillCondList": {
          "HP_Over": {"textDesc": "TERM"}, "HP_Max": {"textDesc": "TERM"}, "HP_Delta_N_Rate_Over": {"textDesc": "TERM"},
          "AT_Delta_N_Over": {"textDesc": "TERM"}, "AT_Delta_N_Below": {"textDesc": "TERM"},
          "AG_Delta_N_Over": {"textDesc": "TERM"}, "AG_Delta_N_Below": {"textDesc": "TERM"},
          "HP_Delta_N_Over": {"textDesc": "TERM"}, "HP_Delta_N_Below": {"textDesc": "TERM"},
          "Red_N_Over_Alive": {"textDesc": "TERM"}, "Blue_N_Below_Alive": {"textDesc": "TERM"},
          "EffectSub_StatusCond": {"textDesc": "TERM"}, "Same_Effect1": {"textDesc": "SAME"}}}])"},
       {"Card_Table.csv",
        "PID,cardName,rarityType,rarityAddtional,cardNumber,cardClass\n7,GULL,SR,true,CB-7,BIRD|PAPER"},
       {"Text_Table.csv",
        "PID,text\nVALUE,[{0}]\nTERM,<{0}>\nSAME,the same\nNUMB,numb\nGULL,Gull\nBIRD,bird\nPAPER,paper\nUI00032,red\n"
        "UI00040,none\nUI00043,men\nUI00104,{0} cards\nUI00191,possible\nUI00371,Kind\nUI00405,oldest\nUI00406,newest\n"
        "UI00423,all\nUI00437,lost HP\nUI00438,HP\nSKILL_TERM_001,{0} + {1}\nSKILL_TERM_002,{0}: {1}\n"
        "SKILL_TERM_003,{0} of {1}"}}};
};
}  // namespace

TEST_F(SkillWords, SayWhatAFunctionDoes) {
  using enum SkillDefine::eEffectParam;
  constexpr const char* hidden = "(hidden)";
  const struct {
    eParam param;
    void (*make)(Function& sf);
    const char* text;
  } cases[] = {
      {EffectRate, [](Function& sf) { sf.effectVal = 155; }, "[15]"},
      {EffectRate, [](Function& sf) { sf.effectVal = -155; }, "[15]"},
      {EffectRate, [](Function& sf) { sf.effectVal = 100250; }, "250"},
      {ReduceEffect, [](Function& sf) { sf.effectVal = -100250; }, "250"},
      {EffectRate, [](Function& sf) { sf.effectVal = 200000; }, "lost HP"},
      {EffectValueTurn, [](Function& sf) { sf.effectVal = 200001; }, "HP"},
      {EffectValueTurn, [](Function& sf) { sf.effectVal = -100002; }, "[2]"},
      {EffectValueTurn, [](Function& sf) { sf.effectVal = 100000; }, hidden},
      {EffectAT, [](Function& sf) { sf.effectType = eEffect::STATUS, sf.effectSubType = 104; }, hidden},
      {EffectAT, [](Function& sf) { sf.effectType = eEffect::AURA, sf.effectSubType = 104, sf.effectVal = 50; }, "[5]"},
      {AttackAttr, [](Function& sf) { sf.effectAttr = Card::eAttributeType::RED; }, "[red]"},
      {ChangeAttr, [](Function& sf) { sf.effectVal = 1; }, "[red]"},
      {SideAttack,
       [](Function& sf) {
         sf.effectType = eEffect::ATTACK, sf.param1 = 1, sf.targetRangeType = Skill::eRangeType::ABS_OTHER_UNIT;
       },
       hidden},
      {HealOver, [](Function& sf) { sf.effectType = eEffect::STATUS, sf.effectSubType = 1; }, hidden},
      {HealOverF, [](Function& sf) { sf.effectType = eEffect::AURA, sf.effectSubType = 101; }, hidden},
      {AtkTimes, [](Function& sf) { sf.atkTimes = 3; }, "[3]"},
      {AtkTimes, [](Function&) {}, hidden},
      {EffectTurns, [](Function& sf) { sf.effectType = eEffect::STATUS, sf.param1 = 2, sf.param3 = 9; }, "[2]"},
      {EffectTurns, [](Function& sf) { sf.effectType = eEffect::DRAIN, sf.param1 = 9, sf.param3 = 2; }, "[2]"},
      {EffectTurns, [](Function& sf) { sf.effectType = eEffect::STATUS; }, hidden},
      {EffectTurn, [](Function& sf) { sf.param4 = 4; }, "[4]"},
      {PoisonTurn, [](Function& sf) { sf.param2 = 3; }, "[3]"},
      {PoisonTurnF, [](Function& sf) { sf.param1 = 3; }, "[3]"},
      {Critical, [](Function&) {}, "none"},
      {FieldStatus, [](Function& sf) { sf.effectType = eEffect::STATUS; }, hidden},
      {CreateToken, [](Function& sf) { sf.param1 = 7; }, "SR+ Gull"},
      {CreateToken, [](Function& sf) { sf.param1 = 8; }, ""},
      {CancelStatusCount, [](Function& sf) { sf.effectType = eEffect::CANCEL_STATUS, sf.param1 = 2; }, "[2]"},
      {CancelStatusCount, [](Function& sf) { sf.effectType = eEffect::AURA_R, sf.param1 = 2; }, "all"},
      {CancelStatusOrder, [](Function& sf) { sf.effectType = eEffect::CANCEL_STATUS, sf.param2 = 1; }, "oldest"},
      {CancelStatusOrder, [](Function& sf) { sf.effectType = eEffect::AURA, sf.param3 = 2; }, "newest"},
      {CancelStatusOrder, [](Function& sf) { sf.effectType = eEffect::CANCEL_STATUS, sf.param2 = 3; }, hidden},
      {TargetTermType, [](Function& sf) { sf.targetTermType = eTerm::AT_Max; }, hidden},
      {SelfTerm, [](Function& sf) { sf.behaviorTermType = eTerm::HP_Over, sf.behaviorTermVal = 500; }, "<500>"},
      {OtherTerm, [](Function& sf) { sf.activeTermType = eTerm::HP_Over, sf.activeTermVal = 500; }, "<500>"},
      {DrainEffectValue, [](Function&) {}, hidden},  // isn't in the table
  };
  for (const auto& [param, make, text] : cases) {
    Function sf;
    make(sf);
    EXPECT_EQ(SkillFuncWords::GetParamText(param, sf, nullptr).value_or(hidden), text)
        << EnumText(param) << " of " << EnumText(sf.effectType) << " " << sf.effectVal;
  }
}

TEST_F(SkillWords, ReckonWithTheOrdinaryHitOfARowSkill) {
  Function sf;
  sf.effectVal = 300;
  SkillFuncWords::SkillFuncData data{&sf, {{900, 1500}, {100, 2000}}};
  const std::pair<eEffect, const char*> cases[] = {{eEffect::ATTACK, "[45]"}, {eEffect::RECOVERY, "[30]"}};
  for (const auto& [type, text] : cases) {
    sf.effectType = type;
    EXPECT_EQ(SkillFuncWords::GetParamText(eParam::EffectRate, sf, &data), text);
    EXPECT_EQ(SkillFuncWords::GetParamText(eParam::EffectRate, sf, nullptr), "[30]");
  }
  EXPECT_EQ(SkillFuncWords::GetParamText(eParam::Critical, sf, &data), "possible");
  data.criticalData.pop_back();
  EXPECT_EQ(SkillFuncWords::GetParamText(eParam::Critical, sf, &data), "none") << "a single hit always comes";
}

TEST_F(SkillWords, CountWhatConditionsCount) {
  using enum Skill::eTermType;
  const struct {
    Skill::eTermType term;
    int16_t value;
    const char* text;
  } cases[] = {{HP_Over, 500, "<500>"},
               {HP_Max, 500, "<50>"},
               {HP_Delta_N_Rate_Over, 505, "<50>"},
               {AT_Delta_N_Over, 20, "<20>"},
               {AT_Delta_N_Below, -20, "<-20>"},
               {AG_Delta_N_Over, 20, "<20>"},
               {AG_Delta_N_Below, -20, "<-20>"},
               {HP_Delta_N_Over, 20, "<20>"},
               {HP_Delta_N_Below, -20, "<-20>"},
               {Red_N_Over_Alive, 3, "<3>"},
               {Blue_N_Below_Alive, 2, "<2>"},
               {EffectSub_StatusCond, 4, "<numb>"},
               {EffectSub_StatusCond, 0, ""},
               {CardNumberByPID, 7, "CB-7 Gull"},
               {CardClassByPID, 7, "Kind:bird/paper"},
               {CardClassByPID, 8, ""},
               {None, 1, ""}};
  for (const auto& [term, value, text] : cases)
    EXPECT_EQ(SkillFuncWords::GetTermTypeText(Skill::eTermCategory::Target_Condition, term, value), text)
        << EnumText(term) << " " << value;
}

TEST_F(SkillWords, SayWhoIsMeant) {
  using enum Card::eAttributeType;
  using enum Skill::eGenderFlag;
  const struct {
    Card::eAttributeType attr;
    Skill::eGenderFlag gender;
    Skill::eTermType term;
    const char* text;
  } cases[] = {{NONE, AllMask, eTerm::None, ""},
               {RED, AllMask, eTerm::None, "red cards"},
               {NONE, Male, eTerm::None, "men"},
               {NONE, AllMask, eTerm::HP_Over, "<9>"},
               {RED, AllMask, eTerm::HP_Over, "red cards: <9>"},
               {RED, Male, eTerm::AT_Max, "red cards + men"},
               {RED, Male, eTerm::Same_Effect1, "red cards + men of the same"}};
  for (const auto& [attr, gender, term, text] : cases) {
    Function sf;
    sf.targetTermAttr = attr, sf.targetTermGenderFlag = gender, sf.targetTermType = term, sf.targetTermVal = 9;
    EXPECT_EQ(SkillFuncWords::GetTargetTermText(sf), text);
  }
}
