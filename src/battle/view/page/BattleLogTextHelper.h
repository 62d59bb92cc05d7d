#pragma once

#include "battle/engine/log/IBattleLogTextHelper.h"
#include "battle/view/stage/BattleColorData.h"

// Writes the battle's log in the player's language, in the colours of battles, and in lines that fit into its views.
class BattleLogTextHelper final : public IBattleLogTextHelper {
 public:
  static const BattleLogTextHelper c_instance;  // battles keep it

  std::string MakeText(std::string_view id, std::span<const FormatArg> arguments) const override;
  void SplitText(std::string text, std::vector<std::string>& lines) const override;
  std::string ConvAttrToText(Card::eAttributeType attr) const override;
  std::string START_PHASE_COLORTEXT() const override { return BattleColorData::START_PHASE_COLORTEXT(); }
  std::string ACTION_PHASE_COLORTEXT() const override { return BattleColorData::ACTION_PHASE_COLORTEXT(); }
  std::string END_PHASE_COLORTEXT() const override { return BattleColorData::END_PHASE_COLORTEXT(); }
  std::string LEFT_DECK_COLORTEXT() const override { return BattleColorData::LEFT_DECK_COLORTEXT(); }
  std::string RIGHT_DECK_COLORTEXT() const override { return BattleColorData::RIGHT_DECK_COLORTEXT(); }
  std::string DAMAGE_COLORTEXT() const override { return BattleColorData::DAMAGE_COLORTEXT(); }
  std::string HEAL_COLORTEXT() const override { return BattleColorData::HEAL_COLORTEXT(); }
  std::string STAT_UP_COLORTEXT() const override { return BattleColorData::STAT_UP_COLORTEXT(); }
  std::string STAT_DOWN_COLORTEXT() const override { return BattleColorData::STAT_DOWN_COLORTEXT(); }
};
