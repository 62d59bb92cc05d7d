#include "ui/skills/SkillFuncWords.h"

#include <cstdlib>

#include "data/CardDefine.h"
#include "data/CardTables.h"
#include "data/MasterTable_Text.h"
#include "data/SkillEffectTables.h"

using eParam = SkillDefine::eEffectParam;
using eTerm = Skill::eTermType;
using eType = Skill::eSkillFuncEffectType;

namespace {
using Words = std::optional<std::string>;

// Somebody asks for the value of one parameter.
struct Question {
  const MasterData_CardSkillFunc& sf;
  const SkillFuncWords::SkillFuncData* rowSkillSFD;
  const std::string& idValue;  // the text that the value is put into

  Words Say(const TextArgs& args = {}) const { return MasterTable_Text::GetText(idValue, args); }
  Words SayIf(bool isTrue, const TextArgs& args = {}) const { return isTrue ? Say(args) : std::nullopt; }
  Words Turns(int count) const { return SayIf(count >= 1, {count}); }
  Words Attribute(Card::eAttributeType attr) const { return Say({CardDefine::ConvAttrToText(attr)}); }
  Words Term(Skill::eTermCategory category, eTerm type, int16_t value) const {
    return IfAny(SkillFuncWords::GetTermTypeText(category, type, value));
  }
  static Words IfAny(std::string text) { return text.empty() ? Words() : Words(std::move(text)); }

  // What somebody has lost or still has, instead of a number.
  Words HP() const {
    std::string id;
    return SkillDefine::GetTextCodeEffectValueHP(sf.effectVal, id) ? Words(MasterTable_Text::GetText(id)) : Words();
  }
  int EffectValue(bool& isRate) const { return SkillFuncWords::CalcEffectValue(sf, rowSkillSFD, isRate); }
  Words Effect() const {
    bool isRate = false;
    const Words hp = HP();
    return hp ? hp : Say({EffectValue(isRate)});
  }

  // Auras keep what they play in the first parameter.
  int Param(int number) const {
    const int params[] = {sf.param1, sf.param2, sf.param3, sf.param4};
    return params[number - 1 + (sf.IsSortOfAura() ? 1 : 0)];
  }
};

Words SayChange(const Question& ask) {
  if (ask.sf.effectType == eType::STATUS &&
      ask.sf.effectSubType == static_cast<int16_t>(Skill::eSkillFuncStatusSubType::Aura_CANCEL_STATUS))
    return std::nullopt;
  if (const Words hp = ask.HP()) return hp;
  bool isRate = false;
  const int value = ask.EffectValue(isRate);
  return isRate ? ask.Say({value}) : std::to_string(value);
}

Words SayHelper(const Question& ask) {
  const MasterData_Card* card = MasterTable_Card::GetData(ask.sf.param1);
  return card ? Format("{0} {1}", card->GetRarityText(), MasterTable_Text::GetText(card->cardName)) : std::string();
}

Words SayCancelOrder(const Question& ask) {
  const int order = ask.Param(2);
  if (order != 1 && order != 2) return std::nullopt;
  return MasterTable_Text::GetText(order == 1 ? "UI00405" : "UI00406");
}

bool HealsOver(const MasterData_CardSkillFunc& sf) {
  return sf.IsSortOfAura() && sf.param1 == 1 &&
         sf.effectSubType == static_cast<int16_t>(Skill::eSkillFuncStatusSubType::Aura_HEAL_HP);
}

constexpr auto c_effect = [](const Question& ask) { return ask.Effect(); };

// Parameters that aren't here have one text for all functions.
constexpr struct {
  eParam param;
  Words (*say)(const Question&);
} c_params[] = {
    {eParam::AttackAttr, [](const Question& ask) { return ask.Attribute(ask.sf.effectAttr); }},
    {eParam::SideAttack, [](const Question& ask) { return ask.SayIf(ask.sf.IsSideAttack()); }},
    {eParam::HealOver,
     [](const Question& ask) { return ask.SayIf(ask.sf.effectType == eType::HEAL_HP && ask.sf.effectSubType == 1); }},
    {eParam::HealOverF, [](const Question& ask) { return ask.SayIf(HealsOver(ask.sf)); }},
    {eParam::AtkTimes, [](const Question& ask) { return ask.SayIf(ask.sf.atkTimes != 0, {ask.sf.atkTimes}); }},
    {eParam::EffectRate, c_effect},
    {eParam::IncRate, c_effect},
    {eParam::EffectAT, SayChange},
    {eParam::EffectValueTurn,
     [](const Question& ask) {
       bool isRate = false;
       const Words hp = ask.HP();
       return hp ? hp : ask.Turns(ask.EffectValue(isRate));
     }},
    {eParam::AbsorbEffect, c_effect},
    {eParam::DeadCardSelfTeam, c_effect},
    {eParam::DeadCardOtherTeam, c_effect},
    {eParam::DeadCardBothTeam, c_effect},
    {eParam::AliveCardSelfTeam, c_effect},
    {eParam::AliveCardOtherTeam, c_effect},
    {eParam::AliveCardBothTeam, c_effect},
    {eParam::ReduceEffect, c_effect},
    {eParam::EffectValue, c_effect},
    {eParam::EffectTurns,
     [](const Question& ask) { return ask.Turns(ask.sf.effectType == eType::DRAIN ? ask.sf.param3 : ask.sf.param1); }},
    {eParam::TargetTermType,
     [](const Question& ask) {
       return ask.Term(Skill::eTermCategory::Target_Condition, ask.sf.targetTermType, ask.sf.targetTermVal);
     }},
    {eParam::TargetTermGender,
     [](const Question& ask) { return Words(CardDefine::ConvGenderFlagToString(ask.sf.targetTermGenderFlag)); }},
    {eParam::TargetTerm, [](const Question& ask) { return ask.IfAny(SkillFuncWords::GetTargetTermText(ask.sf)); }},
    {eParam::SelfTerm,
     [](const Question& ask) {
       return ask.Term(Skill::eTermCategory::Trigger_Condition_Self, ask.sf.behaviorTermType, ask.sf.behaviorTermVal);
     }},
    {eParam::BurstTem, [](const Question& ask) { return Words(Format("{0} {1}", ask.sf.param2, ask.sf.param3)); }},
    {eParam::Critical,
     [](const Question& ask) {
       const bool hasCritical = ask.rowSkillSFD && ask.rowSkillSFD->hasCritical();
       return Words(MasterTable_Text::GetText(hasCritical ? "UI00191" : "UI00040"));
     }},
    {eParam::TargetTermAttr, [](const Question& ask) { return ask.Attribute(ask.sf.targetTermAttr); }},
    {eParam::FieldStatus, [](const Question& ask) { return ask.SayIf(ask.sf.effectType == eType::FIELD_CELL_STATUS); }},
    {eParam::EffectTurn, [](const Question& ask) { return ask.Turns(ask.sf.param4); }},
    {eParam::HealRate, c_effect},
    {eParam::OtherTerm,
     [](const Question& ask) {
       return ask.Term(Skill::eTermCategory::Trigger_Condition_Other, ask.sf.activeTermType, ask.sf.activeTermVal);
     }},
    {eParam::ChangeAttr,
     [](const Question& ask) { return ask.Attribute(static_cast<Card::eAttributeType>(ask.sf.effectVal)); }},
    {eParam::RecoveryTurn, [](const Question& ask) { return ask.Turns(ask.sf.param2); }},
    {eParam::PoisonTurn, [](const Question& ask) { return ask.Turns(ask.sf.param2); }},
    {eParam::PoisonTurnF, [](const Question& ask) { return ask.Turns(ask.sf.param1); }},
    {eParam::ReverseCount, [](const Question& ask) { return ask.Turns(ask.sf.param2); }},
    {eParam::CreateToken, SayHelper},
    {eParam::TokenAct, [](const Question& ask) { return Words(std::to_string(ask.sf.param2)); }},
    {eParam::EndTurnChangePos,
     [](const Question& ask) {
       return ask.SayIf(ask.sf.effectType == eType::CHANGE_POS && ask.sf.effectSubType == 1);
     }},
    {eParam::CancelStatusCount,
     [](const Question& ask) {
       const int count = ask.Param(1);
       return count < 1 ? Words(MasterTable_Text::GetText("UI00423")) : ask.Say({count});
     }},
    {eParam::CancelStatusOrder, SayCancelOrder},
    {eParam::DrainEffectValue, [](const Question& ask) { return ask.Say({ask.sf.param2 / 10}); }},
};

enum class eTermNumber { Whole, WholeIfAny, PerMille };

// What the number of a condition counts.
eTermNumber NumberOf(eTerm term) {
  using enum eTerm;
  if (term >= EffectSub_StatusCond && term <= EffectSub_Status_SpGauge_Min) return eTermNumber::WholeIfAny;
  for (const eTerm whole : {AT_Over,
                            AT_Below,
                            AG_Over,
                            AG_Below,
                            HP_Over,
                            HP_Below,
                            Cost_Over,
                            Cost_Below,
                            SpGauge_Over,
                            SpGauge_Below,
                            AT_Delta_N_Over,
                            AT_Delta_N_Below,
                            AG_Delta_N_Over,
                            AG_Delta_N_Below,
                            HP_Delta_N_Over,
                            HP_Delta_N_Below,
                            Species,
                            Faction,
                            Red_N_Over_Alive,
                            Red_N_Below_Alive,
                            Green_N_Over_Alive,
                            Green_N_Below_Alive,
                            Black_N_Over_Alive,
                            Black_N_Below_Alive,
                            Blue_N_Over_Alive,
                            Blue_N_Below_Alive,
                            AT_Ascend_Max,
                            AT_Descend_Max,
                            AG_Ascend_Max,
                            AG_Descend_Max,
                            HP_Ascend_Max,
                            HP_Descend_Max,
                            SpGauge_Ascend_Max,
                            SpGauge_Descend_Max})
    if (term == whole) return eTermNumber::Whole;
  return eTermNumber::PerMille;
}

std::string SayCardClass(const MasterData_Card& card) {
  std::string text;
  for (const std::string& one : card.cardClass)
    text += (text.empty() ? MasterTable_Text::GetText("UI00371") + ":" : "/") + MasterTable_Text::GetText(one);
  return text;
}
}  // namespace

Words SkillFuncWords::GetParamText(eParam param, const MasterData_CardSkillFunc& sf, const SkillFuncData* rowSkillSFD) {
  const auto* words = MasterTable_CardSkillEffectParam::GetData(static_cast<int>(param));
  if (!words) return std::nullopt;
  const Question ask{sf, rowSkillSFD, words->textValue};
  for (const auto& rule : c_params)
    if (rule.param == param) return rule.say(ask);
  return ask.Say();
}

std::string SkillFuncWords::MakePercentText(int perMille) {
  return Format("{0}%", perMille / 10);
}

int SkillFuncWords::CalcEffectValue(const MasterData_CardSkillFunc& sf, const SkillFuncData* rowSkillSFD,
                                    bool& bRateValue) {
  bRateValue = Skill::IsEffectValueUseAsRate(sf.effectVal);
  int64_t value = bRateValue ? sf.effectVal / 10 : Skill::GetValueFromEffectValue(sf.effectVal);
  const CardCriticalData* normal = rowSkillSFD ? rowSkillSFD->GetCriticalData(0) : nullptr;
  if (normal && Skill::CheckUseCritical(sf.effectType, sf.effectSubType, sf.effectVal))
    value = value * normal->value / Skill::PROBABILITY_MAX_INT;
  return static_cast<int>(std::abs(value));
}

std::string SkillFuncWords::GetTermTypeText(Skill::eTermCategory category, eTerm termType, int16_t termVal) {
  if (termType == eTerm::None) return {};
  if (termType == eTerm::CardNumberByPID || termType == eTerm::CardClassByPID) {
    const MasterData_Card* card = MasterTable_Card::GetData(termVal);
    if (!card) return {};
    if (termType == eTerm::CardClassByPID) return SayCardClass(*card);
    return Format("{0} {1}", card->cardNumber, MasterTable_Text::GetText(card->cardName));
  }
  const eTermNumber number = NumberOf(termType);
  if (number == eTermNumber::WholeIfAny && termVal < 1) return {};
  return MasterTable_CardSkillCond::GetText(category, termType,
                                            number == eTermNumber::PerMille ? termVal / 10 : termVal);
}

std::string SkillFuncWords::GetTargetTermText(const MasterData_CardSkillFunc& sf) {
  const auto join = [](const char* id, const std::string& a, const std::string& b) {
    return a.empty() || b.empty() ? a + b : MasterTable_Text::GetText(id, {a, b});
  };
  const std::string attr =
      sf.targetTermAttr == Card::eAttributeType::NONE ? "" : CardDefine::ConvAttrToFullText(sf.targetTermAttr);
  const std::string gender = Skill::CheckGenderFlagAll(sf.targetTermGenderFlag)
                                 ? ""
                                 : CardDefine::ConvGenderFlagToString(sf.targetTermGenderFlag);
  const std::string term = GetTermTypeText(Skill::eTermCategory::Target_Condition, sf.targetTermType, sf.targetTermVal);
  return join(sf.targetTermType == eTerm::Same_Effect1 ? "SKILL_TERM_003" : "SKILL_TERM_002",
              join("SKILL_TERM_001", attr, gender), term);
}
