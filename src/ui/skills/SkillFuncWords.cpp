/*
 * Turns the numbers in a skill function's row into the text shown for one parameter. GetParamText
 * finds the parameter's text id, puts it into a Question together with the row, and lets the
 * matching entry of c_params answer; a parameter without an entry gets its text as it is. An empty
 * optional travels back through all of this and makes UISkillEffectParam hide its line.
 * CalcEffectValue and GetTermTypeText work out the amounts and conditions that the answers are
 * built from. No state is kept between calls.
 */
#include "ui/skills/SkillFuncWords.h"

#include <algorithm>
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
  // All three members only refer to data of others, so a Question must not outlive the
  // GetParamText call that builds it.
  const MasterData_CardSkillFunc& sf;
  const SkillFuncWords::SkillFuncData* rowSkillSFD;
  const std::string& idValue;  // the text that the value is put into

  Words Say(const TextArgs& args = {}) const { return MasterTable_Text::GetText(idValue, args); }
  Words SayIf(bool isTrue, const TextArgs& args = {}) const { return isTrue ? Say(args) : std::nullopt; }
  // Counts of 0 or less give no answer, so no line ever speaks of zero turns.
  Words Turns(int count) const { return SayIf(count >= 1, {count}); }
  Words Attribute(Card::eAttributeType attr) const { return Say({CardDefine::ConvAttrToText(attr)}); }
  Words Term(Skill::eTermCategory category, eTerm type, int16_t value) const {
    return IfAny(SkillFuncWords::GetTermTypeText(category, type, value));
  }
  // An empty string has to become an empty optional, because a line shows itself for any value
  // that is present, even one without letters.
  static Words IfAny(std::string text) { return text.empty() ? Words() : Words(std::move(text)); }

  // A share goes into its text; an amount speaks for itself, and so does the HP that somebody has lost or still has.
  Words Effect() const {
    // This has to come first: an effectVal that stands for an HP text would otherwise be turned
    // into a plain number below.
    if (const Words hp = HP()) return hp;
    bool isRate = false;
    const int value = SkillFuncWords::CalcEffectValue(sf, rowSkillSFD, isRate);
    // A rate of 250 per mille arrives as 25 and is put into idValue's text. A plain amount of 250
    // is returned as the digits "250", and idValue isn't used.
    return isRate ? Say({value}) : std::to_string(value);
  }
  Words EffectTurns() const {
    if (const Words hp = HP()) return hp;
    bool isRate = false;
    // The flag is only there because CalcEffectValue wants one; the number goes into the turns
    // text either way.
    return Turns(SkillFuncWords::CalcEffectValue(sf, rowSkillSFD, isRate));
  }
  Words HP() const {
    std::string id;
    // The call fills id and answers whether there is such a text, so id may only be read after a
    // true answer.
    return SkillDefine::GetTextCodeEffectValueHP(sf.effectVal, id) ? Words(MasterTable_Text::GetText(id)) : Words();
  }

  // Auras need the first one for something else.
  int Param(int number) const {
    // number counts from 1. For auras everything moves up by one: Param(1) reads param2 and
    // Param(2) reads param3. So number may go up to 4, but only up to 3 for auras, or the read
    // leaves the array.
    const int params[] = {sf.param1, sf.param2, sf.param3, sf.param4};
    return params[number - 1 + (sf.IsSortOfAura() ? 1 : 0)];
  }
};

// The subtype is a bare number that means something only together with the kind of function, so
// callers also check for STATUS or for an aura.
bool HasSubType(const MasterData_CardSkillFunc& sf, Skill::eSkillFuncStatusSubType subType) {
  return sf.effectSubType == static_cast<int16_t>(subType);
}

Words SayChange(const Question& ask) {
  // An aura that cancels statuses gets no line for this parameter; every other function answers
  // with its effect value.
  const bool isCancelling =
      ask.sf.effectType == eType::STATUS && HasSubType(ask.sf, Skill::eSkillFuncStatusSubType::Aura_CANCEL_STATUS);
  return isCancelling ? std::nullopt : ask.Effect();
}

Words SayHelper(const Question& ask) {
  // For this kind of function param1 is the id of a card.
  const MasterData_Card* card = MasterTable_Card::GetData(ask.sf.param1);
  // An unknown card gives an empty string and not an empty optional, so the line stays visible
  // with its label and no value.
  return card ? Format("{0} {1}", card->GetRarityText(), MasterTable_Text::GetText(card->cardName)) : std::string();
}

Words SayCancelOrder(const Question& ask) {
  const int order = ask.Param(2);
  // Only 1 and 2 have a text. Without this test any other number would be read as the second
  // order.
  if (order != 1 && order != 2) return std::nullopt;
  return MasterTable_Text::GetText(order == 1 ? "UI00405" : "UI00406");
}

bool HealsOver(const MasterData_CardSkillFunc& sf) {
  // Reads param1 directly, since this is the very field that Param skips for auras.
  return sf.IsSortOfAura() && sf.param1 == 1 && HasSubType(sf, Skill::eSkillFuncStatusSubType::Aura_HEAL_HP);
}

using Asked = const Question&;
// Shared by all parameters that show the plain effect value. It captures nothing, so it converts
// to the function pointer that the table holds.
constexpr auto c_effect = [](Asked ask) { return ask.Effect(); };

// Parameters that aren't here have one text for all functions.
constexpr struct {
  // GetParamText takes the first entry that matches, so a second entry for the same parameter
  // would never be reached.
  eParam param;
  Words (*say)(Asked);
} c_params[] = {
    {eParam::AttackAttr, [](Asked ask) { return ask.Attribute(ask.sf.effectAttr); }},
    {eParam::SideAttack, [](Asked ask) { return ask.SayIf(ask.sf.IsSideAttack()); }},
    {eParam::HealOver,
     [](Asked ask) { return ask.SayIf(ask.sf.effectType == eType::HEAL_HP && ask.sf.effectSubType == 1); }},
    {eParam::HealOverF, [](Asked ask) { return ask.SayIf(HealsOver(ask.sf)); }},
    {eParam::AtkTimes, [](Asked ask) { return ask.SayIf(ask.sf.atkTimes != 0, {ask.sf.atkTimes}); }},
    {eParam::EffectRate, c_effect},
    {eParam::IncRate, c_effect},
    {eParam::EffectAT, SayChange},
    {eParam::EffectValueTurn, [](Asked ask) { return ask.EffectTurns(); }},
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
     [](Asked ask) { return ask.Turns(ask.sf.effectType == eType::DRAIN ? ask.sf.param3 : ask.sf.param1); }},
    {eParam::TargetTermType,
     [](Asked ask) {
       return ask.Term(Skill::eTermCategory::Target_Condition, ask.sf.targetTermType, ask.sf.targetTermVal);
     }},
    {eParam::TargetTermGender,
     [](Asked ask) { return Words(CardDefine::ConvGenderFlagToString(ask.sf.targetTermGenderFlag)); }},
    {eParam::TargetTerm, [](Asked ask) { return ask.IfAny(SkillFuncWords::GetTargetTermText(ask.sf)); }},
    {eParam::SelfTerm,
     [](Asked ask) {
       // A row has three conditions in separate pairs of type and value: target, behavior and
       // active. The category tells the text table whose condition it is, so pair and category
       // must be changed together.
       return ask.Term(Skill::eTermCategory::Trigger_Condition_Self, ask.sf.behaviorTermType, ask.sf.behaviorTermVal);
     }},
    {eParam::BurstTem, [](Asked ask) { return Words(Format("{0} {1}", ask.sf.param2, ask.sf.param3)); }},
    {eParam::Critical,
     [](Asked ask) {
       // Without row skill data the function counts as one without criticals.
       const bool hasCritical = ask.rowSkillSFD && ask.rowSkillSFD->hasCritical();
       return Words(MasterTable_Text::GetText(hasCritical ? "UI00191" : "UI00040"));
     }},
    {eParam::TargetTermAttr, [](Asked ask) { return ask.Attribute(ask.sf.targetTermAttr); }},
    {eParam::FieldStatus, [](Asked ask) { return ask.SayIf(ask.sf.effectType == eType::FIELD_CELL_STATUS); }},
    {eParam::EffectTurn, [](Asked ask) { return ask.Turns(ask.sf.param4); }},
    {eParam::HealRate, c_effect},
    {eParam::OtherTerm,
     [](Asked ask) {
       return ask.Term(Skill::eTermCategory::Trigger_Condition_Other, ask.sf.activeTermType, ask.sf.activeTermVal);
     }},
    {eParam::ChangeAttr, [](Asked ask) { return ask.Attribute(static_cast<Card::eAttributeType>(ask.sf.effectVal)); }},
    {eParam::RecoveryTurn, [](Asked ask) { return ask.Turns(ask.sf.param2); }},
    {eParam::PoisonTurn, [](Asked ask) { return ask.Turns(ask.sf.param2); }},
    {eParam::PoisonTurnF, [](Asked ask) { return ask.Turns(ask.sf.param1); }},
    {eParam::ReverseCount, [](Asked ask) { return ask.Turns(ask.sf.param2); }},
    {eParam::CreateToken, SayHelper},
    {eParam::TokenAct, [](Asked ask) { return Words(std::to_string(ask.sf.param2)); }},
    {eParam::EndTurnChangePos,
     [](Asked ask) { return ask.SayIf(ask.sf.effectType == eType::CHANGE_POS && ask.sf.effectSubType == 1); }},
    {eParam::CancelStatusCount,
     [](Asked ask) {
       // For auras this is param2. A count below 1 gets a fixed text in place of a number.
       const int count = ask.Param(1);
       return count < 1 ? Words(MasterTable_Text::GetText("UI00423")) : ask.Say({count});
     }},
    {eParam::CancelStatusOrder, SayCancelOrder},
    {eParam::DrainEffectValue, [](Asked ask) { return ask.Say({ask.sf.param2 / 10}); }},
};

// The conditions whose number is a number of points, cards or turns, or stands for something. All others are per mille.
constexpr struct {
  // Both ends belong to the range, and the test relies on the order of the values in eTermType: a
  // term inserted between two ends joins the range unasked. Terms with the same first and last
  // stand alone, so that their neighbours aren't drawn in.
  eTerm first, last;
} c_countingTerms[] = {
    {eTerm::AT_Over, eTerm::AT_Below},
    {eTerm::AG_Over, eTerm::AG_Below},
    {eTerm::HP_Over, eTerm::HP_Below},
    {eTerm::Cost_Over, eTerm::Cost_Below},
    {eTerm::SpGauge_Over, eTerm::SpGauge_Below},
    {eTerm::AT_Delta_N_Over, eTerm::AT_Delta_N_Over},
    {eTerm::AT_Delta_N_Below, eTerm::AT_Delta_N_Below},
    {eTerm::AG_Delta_N_Over, eTerm::AG_Delta_N_Over},
    {eTerm::AG_Delta_N_Below, eTerm::AG_Delta_N_Below},
    {eTerm::HP_Delta_N_Over, eTerm::HP_Delta_N_Over},
    {eTerm::HP_Delta_N_Below, eTerm::HP_Delta_N_Below},
    {eTerm::Species, eTerm::Faction},
    {eTerm::Red_N_Over_Alive, eTerm::Blue_N_Below_Alive},
    {eTerm::AT_Ascend_Max, eTerm::SpGauge_Descend_Max},
    {eTerm::EffectSub_StatusCond, eTerm::EffectSub_Status_SpGauge_Min},
};
bool IsCounting(eTerm term) {
  return std::ranges::any_of(c_countingTerms,
                             [term](const auto& range) { return term >= range.first && term <= range.last; });
}
bool IsAboutStatus(eTerm term) {
  // The same bounds as the last range of c_countingTerms; keep the two in step, so that status
  // conditions show their number undivided.
  return term >= eTerm::EffectSub_StatusCond && term <= eTerm::EffectSub_Status_SpGauge_Min;
}

std::string SayCardClass(const MasterData_Card& card) {
  std::string text;
  // The heading and a colon go before the first class and a slash before each later one, as in
  // "heading:A/B". A card without classes gives an empty string.
  for (const std::string& one : card.cardClass)
    text += (text.empty() ? MasterTable_Text::GetText("UI00371") + ":" : "/") + MasterTable_Text::GetText(one);
  return text;
}
}  // namespace

Words SkillFuncWords::GetParamText(eParam param, const MasterData_CardSkillFunc& sf, const SkillFuncData* rowSkillSFD) {
  const auto* words = MasterTable_CardSkillEffectParam::GetData(static_cast<int>(param));
  // UISkillEffectParam::SetData relies on this: when it gets a value, it uses the same table row
  // without testing it again.
  if (!words) return std::nullopt;
  const Question ask{sf, rowSkillSFD, words->textValue};
  for (const auto& rule : c_params)
    if (rule.param == param) return rule.say(ask);
  return ask.Say();
}

std::string SkillFuncWords::MakePercentText(int perMille) {
  // Whole percents only, the rest is dropped: 255 becomes "25%".
  return Format("{0}%", perMille / 10);
}

int SkillFuncWords::CalcEffectValue(const MasterData_CardSkillFunc& sf, const SkillFuncData* rowSkillSFD,
                                    bool& bRateValue) {
  bRateValue = Skill::IsEffectValueUseAsRate(sf.effectVal);
  // A rate is stored per mille, so 250 becomes 25 percent. The wide type keeps the multiplication
  // below from overflowing an int.
  int64_t value = bRateValue ? sf.effectVal / 10 : Skill::GetValueFromEffectValue(sf.effectVal);
  // Entry 0 is the ordinary hit; the criticals come after it and have no part in this number.
  const CardCriticalData* normal = rowSkillSFD ? rowSkillSFD->GetCriticalData(0) : nullptr;
  // Where criticals apply, the number shown is that of an ordinary hit: with a normal value of
  // half PROBABILITY_MAX_INT, 200 becomes 100.
  if (normal && Skill::CheckUseCritical(sf.effectType, sf.effectSubType, sf.effectVal))
    value = value * normal->value / Skill::PROBABILITY_MAX_INT;
  // The sign is dropped here, so -25 and 25 read the same and the text around them has to give the
  // direction.
  return static_cast<int>(std::abs(value));
}

std::string SkillFuncWords::GetTermTypeText(Skill::eTermCategory category, eTerm termType, int16_t termVal) {
  if (termType == eTerm::None) return {};
  // For these two termVal is a card's id and not an amount, so they must leave before the division
  // at the end.
  if (termType == eTerm::CardNumberByPID || termType == eTerm::CardClassByPID) {
    const MasterData_Card* card = MasterTable_Card::GetData(termVal);
    if (!card) return {};
    if (termType == eTerm::CardClassByPID) return SayCardClass(*card);
    return Format("{0} {1}", card->cardNumber, MasterTable_Text::GetText(card->cardName));
  }
  // A status condition needs a value of at least 1; below that it counts as no condition.
  if (IsAboutStatus(termType) && termVal < 1) return {};
  // Counts are passed as they are, so 3 stays 3; all others go from per mille to percent, so 500
  // becomes 50.
  return MasterTable_CardSkillCond::GetText(category, termType, IsCounting(termType) ? termVal : termVal / 10);
}

std::string SkillFuncWords::GetTargetTermText(const MasterData_CardSkillFunc& sf) {
  // The joining text is used only when both parts have words. Otherwise a + b is simply the one
  // that has some, or nothing.
  const auto join = [](const char* id, const std::string& a, const std::string& b) {
    return a.empty() || b.empty() ? a + b : MasterTable_Text::GetText(id, {a, b});
  };
  const std::string attr =
      sf.targetTermAttr == Card::eAttributeType::NONE ? "" : CardDefine::ConvAttrToFullText(sf.targetTermAttr);
  // A flag that lets all genders in restricts nothing, so it isn't mentioned.
  const std::string gender = Skill::CheckGenderFlagAll(sf.targetTermGenderFlag)
                                 ? ""
                                 : CardDefine::ConvGenderFlagToString(sf.targetTermGenderFlag);
  const std::string term = GetTermTypeText(Skill::eTermCategory::Target_Condition, sf.targetTermType, sf.targetTermVal);
  // Colour and gender are joined first, and the result is then joined with the condition. With
  // only a gender and a condition, the inner join returns the gender alone and the outer one still
  // combines the two.
  return join(sf.targetTermType == eTerm::Same_Effect1 ? "SKILL_TERM_003" : "SKILL_TERM_002",
              join("SKILL_TERM_001", attr, gender), term);
}
