/*
 * Puts a deck skill into words. The value of a level becomes a number or a percentage first; then
 * the effect chooses the text, and target and value fill its places. The target is built from the
 * inside out: attribute, then gender, then team.
 */
#include "data/DeckSkillTables.h"

#include <cstdlib>

#include "data/CardDefine.h"
#include "data/MasterTable_Text.h"
#include "util/Format.h"

namespace {
// Of the effects that are described by their target and value alone; empty for those that nobody describes.
std::string_view GetDescTextCode(Skill::eDeckSkillEffectType type) {
  // An effect that gets a text here must take the target as its first argument and the value as
  // its second, since GetDescText passes them so.
  switch (type) {
    using enum Skill::eDeckSkillEffectType;
    case CHG_AT_HALF_HP:
      return "DECKSKILLDESC_0003";
    case HEAL_HP:
      return "DECKSKILLDESC_0004";
    case HEAL_HP_UNLIMITED:
      return "DECKSKILLDESC_0005";
    case REGENE_HP:
      return "DECKSKILLDESC_0006";
    case RECOVERY:
      return "DECKSKILLDESC_0007";
    case DAMAGE:
      return "DECKSKILLDESC_0008";
    case INCREASE_DAMAGE:
      return "DECKSKILLDESC_0009";
    case REDUCE_DAMAGE:
      return "DECKSKILLDESC_0010";
    default:
      return {};
  }
}

std::string GetTeamText(Skill::eDeckSkillRangeType range) {
  constexpr std::string_view self = "UI00056", other = "UI00057";
  switch (range) {
    case Skill::eDeckSkillRangeType::SELF:
      return MasterTable_Text::GetText(std::string(self));
    case Skill::eDeckSkillRangeType::OTHER:
      return MasterTable_Text::GetText(std::string(other));
    case Skill::eDeckSkillRangeType::BOTH:
      // Here the two ids themselves are the arguments; the cases above look theirs up at once.
      return MasterTable_Text::GetText("UI00291", {self, other});
    default:
      return {};
  }
}
}  // namespace

std::string MasterData_DeckSkill::skillNameText() const {
  return MasterTable_Text::GetText(skillName);
}

std::string MasterData_DeckSkill::GetTargetText() const {
  std::string cards = targetAttrType != Card::eAttributeType::NONE ? CardDefine::ConvAttrToFullText(targetAttrType)
                                                                   : MasterTable_Text::GetText("UI00289");
  // Gender is named only when the skill is choosy about it; the cards' text so far becomes a part
  // of the new one.
  if (!Skill::CheckGenderFlagAll(targetGenderFlag))
    cards =
        MasterTable_Text::GetText("DECKSKILL_GENDER", {CardDefine::ConvGenderFlagToString(targetGenderFlag), cards});
  const std::string team = GetTeamText(targetRangeType);
  // A range other than the three known to GetTeamText names no team, and the cards stand alone.
  return team.empty() ? cards : MasterTable_Text::GetText("DECKSKILL_TARGET", {cards, team});
}

std::string MasterData_DeckSkill::GetDescText(int valueByLevel) const {
  // The sign goes away here. The other overload gets valueByLevel as well, because it still needs
  // it.
  const int value = std::abs(Skill::ConvEffectValueToStatValue(nullptr, valueByLevel, 0));
  const bool isRate = Skill::IsEffectValueUseAsRate(valueByLevel);
  // Rates come in tenths of a percent: 125 becomes 12.5%. The cast keeps the division from
  // dropping the last digit.
  return GetDescText(isRate ? Format("{0:0.#}%", static_cast<float>(value) / 10) : std::to_string(value), valueByLevel);
}

std::string MasterData_DeckSkill::GetDescText(const std::string& valueText, int valueByLevel) const {
  using enum Skill::eDeckSkillEffectType;
  // Tokens have no target in their text, so the value is the only argument.
  if (effectType == CREATE_TOKEN) return MasterTable_Text::GetText("DECKSKILLDESC_0011", {valueText});
  // The sign chooses the text: 0 and everything below it take DECKSKILLDESC_0002.
  if (effectType == CHG_AT || effectType == CHG_AG)
    return MasterTable_Text::GetText(valueByLevel < 1 ? "DECKSKILLDESC_0002" : "DECKSKILLDESC_0001",
                                     {GetTargetText(), effectType == CHG_AT ? "AT" : "AG", valueText});
  const std::string_view code = GetDescTextCode(effectType);
  return code.empty() ? "" : MasterTable_Text::GetText(std::string(code), {GetTargetText(), valueText});
}
