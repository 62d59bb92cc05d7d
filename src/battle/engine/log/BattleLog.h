/*
 * Stateless helpers that build the strings of the log from board positions, effect types and plain
 * values. The caller passes in the text helper, so nothing is kept between calls. Colour follows
 * either from the side of the board or from a colour string given outright.
 */
#pragma once

#include <string>
#include <string_view>

#include "battle/engine/Battle.h"
#include "battle/engine/Skill.h"
#include "battle/engine/log/IBattleLogTextHelper.h"

// Names and colours in the log.
struct BattleLog {
  static std::string GetCellName(const IBattleLogTextHelper& battleLogHelper, bool bLeftDeck, int idxCell);
  static std::string GetColoredCellName(const IBattleLogTextHelper& battleLogHelper, bool bLeftDeck, int idxCell);
  static std::string MakeColoredText(const IBattleLogTextHelper& battleLogHelper, bool bLeftDeck,
                                     std::string_view value);
  static std::string MakeColoredText(std::string_view colour, std::string_view value);
  // Writes the number in decimal and hands it to the string overload. The temporary string lives
  // until that call returns, so the view of it stays valid.
  static std::string MakeColoredText(std::string_view colour, int value) {
    return MakeColoredText(colour, std::to_string(value));
  }
  // Empty for effects that the log doesn't name.
  static std::string GetEffectName(const IBattleLogTextHelper& battleLogHelper, Battle::eEffectType type);
  static std::string GetEffectName(const IBattleLogTextHelper& battleLogHelper, Skill::eStandardEffectType type);
};
