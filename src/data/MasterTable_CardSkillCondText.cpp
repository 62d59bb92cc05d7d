/*
 * Puts a skill's condition into words. GetText finds the sentence for the term, turns the value
 * into a species, a faction, a status name or a plain number, and has MasterTable_Text fill it in.
 * When the sentence or the status is missing, the result is empty.
 */
#include <cstdlib>

#include "data/CardDefine.h"
#include "data/MasterTable_Text.h"
#include "data/SkillEffectTables.h"

namespace {
// The words for a condition: the category's own, or else those for all.
const MasterData_CardSkillCond* FindWords(Skill::eTermCategory category, Skill::eTermType term) {
  // When the category is Target_Condition itself, the same group is merely searched twice.
  for (const auto each : {category, Skill::eTermCategory::Target_Condition}) {
    const MasterData_CardSkillCondGroup* group = MasterTable_CardSkillCond::GetData(static_cast<int>(each));
    if (const auto* words = group ? group->TryGetSkillCond(term) : nullptr) return words;
  }
  return nullptr;
}

// The value of such a term is a status, and its sign tells whether the status raises or lowers.
constexpr bool IsStatusTerm(Skill::eTermType term) {
  // Relies on the order of the enum: a term placed between these two counts as a status.
  return term >= Skill::eTermType::EffectSub_StatusCond && term <= Skill::eTermType::EffectSub_Status_SpGauge_Min;
}
}  // namespace

std::string MasterTable_CardSkillCond::GetText(Skill::eTermCategory termCategory, Skill::eTermType termType,
                                               int termVal) {
  if (termType == Skill::eTermType::None) return MasterTable_Text::GetText("UI00040");
  const MasterData_CardSkillCond* words = FindWords(termCategory, termType);
  if (!words) return {};
  const auto say = [&](const TextArg& value) { return MasterTable_Text::GetText(words->textDesc, {value}); };
  if (termType == Skill::eTermType::Species)
    return say(CardDefine::GetSpeciesTextCode(static_cast<Card::eSpeciesType>(termVal)));
  if (termType == Skill::eTermType::Faction)
    return say(CardDefine::GetFactionTextCode(static_cast<Card::eFactionType>(termVal)));
  if (!IsStatusTerm(termType)) return say(termVal);
  // The number is the status and the sign its direction: -12 looks up status 12 with -1, and 12
  // the same status with 1. Zero goes with 1.
  const auto* status = MasterTable_CardSkillEffect::GetSkillEffectData(
      Skill::eSkillFuncEffectType::STATUS, static_cast<int16_t>(std::abs(termVal)), termVal < 0 ? -1 : 1);
  return status ? say(MasterTable_Text::GetText(status->textFilteredName)) : std::string();
}
