/*
 * Turns a battle status into a line of the form "label: value". SetData keeps the status and has
 * the text made anew, which leads to GetCombinedText. There the effect type decides how the one
 * stored number is read: as an amount, an attribute, a rate, a card or a count.
 */
#include "ui/info/UICardInfo_StatusLocalizeValue.h"

#include <cstdlib>

#include "data/CardDefine.h"
#include "data/CardTables.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UICardInfo_StatusLocalizeValue)

namespace {
using Texts = MasterTable_TextBase;

std::string MakeText(const char* idLabel, const std::string& value) {
  return Format("{0}: {1}", Texts::GetText(idLabel), value);
}
std::string MakeEffectValueText(const std::string& value) {
  return MakeText("UI00059", value);
}
}  // namespace

void UICardInfo_StatusLocalizeValue::SetData(const BattleStatLogData& status) {
  m_battleStatLogData = status;
  ApplyConvertedText();
}

std::string UICardInfo_StatusLocalizeValue::GetCombinedText() const {
  // Before the first SetData there is no status, and the text is empty.
  if (!m_battleStatLogData) return {};
  const int value = m_battleStatLogData->value;
  using enum Skill::eStandardEffectType;
  switch (m_battleStatLogData->effectType) {
    case CHG_AT:
    case CHG_AG:
    case REGENE_HP:
    case POISON:
    case CURSE:
    case BURST:
    case CANCEL_TRAP:
    case DAMAGE_BARRIER:
    case HEAL_BARRIER:
    case CHASE:
      // The sign is dropped, so a change of -30 and one of 30 both show 30.
      return MakeEffectValueText(std::to_string(std::abs(value)));
    case CHG_ATTR:
      // Here the number isn't an amount but an attribute type, shown by its name.
      return MakeEffectValueText(CardDefine::ConvAttrToText(static_cast<Card::eAttributeType>(value)));
    case CRITICAL2:
    case RateNormalAct:
    case RateSpAct:
    case REDUCE_DAMAGE:
    case INCREASE_DAMAGE:
    case DAMAGE_TRAP:
    case POISON_TRAP:
    case DAMAGE_THROUGH:
    case ENERGY_DRAIN:
    case COUNTER:
    case DAMAGE_SPREAD:
    case REBIRTH:
      // Whole division drops the last digit: 255 becomes 25, and -150 becomes 15.
      return MakeEffectValueText(Texts::GetText("UI00163", {std::abs(value) / 10}));  // from per mille
    case COVER_GUARD: {
      // The number is the guarding card's key in the card table; if no card is found, the text
      // stays empty.
      const MasterData_Card* guard = MasterTable_Card::GetData(value);
      return guard ? MakeText("UI00099", Texts::GetText(guard->cardName)) : std::string();
    }
    case DEATH_TRAP:
      return MakeText("UI00159", Texts::GetText("UI00174", {value}));
    // Effects not listed above have no value to show and give an empty text.
    default:
      return {};
  }
}
