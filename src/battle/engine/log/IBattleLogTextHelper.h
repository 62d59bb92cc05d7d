#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "battle/engine/Card.h"
#include "util/Format.h"

// Puts the battle's log into words. A colour may be empty: then its texts stay plain.
class IBattleLogTextHelper {
 public:
  virtual ~IBattleLogTextHelper() = default;
  // An argument that is itself the id of a text is replaced by it.
  virtual std::string MakeText(std::string_view id, std::span<const FormatArg> arguments) const = 0;
  // Adds the lines that a long text is shown in.
  virtual void SplitText(std::string text, std::vector<std::string>& lines) const = 0;
  virtual std::string ConvAttrToText(Card::eAttributeType attr) const = 0;
  virtual std::string START_PHASE_COLORTEXT() const = 0;
  virtual std::string ACTION_PHASE_COLORTEXT() const = 0;
  virtual std::string END_PHASE_COLORTEXT() const = 0;
  virtual std::string LEFT_DECK_COLORTEXT() const = 0;
  virtual std::string RIGHT_DECK_COLORTEXT() const = 0;
  virtual std::string DAMAGE_COLORTEXT() const = 0;
  virtual std::string HEAL_COLORTEXT() const = 0;
  virtual std::string STAT_UP_COLORTEXT() const = 0;
  virtual std::string STAT_DOWN_COLORTEXT() const = 0;
};
