#pragma once

#include "battle/engine/log/IBattleLogTextHelper.h"
#include "util/Format.h"

// Shows texts as their ids with what goes into them: "BTLOG_00108(L0 card, 100, 50)".
class PlainTexts : public IBattleLogTextHelper {
 public:
  std::string MakeText(std::string_view id, std::span<const FormatArg> arguments) const override {
    constexpr size_t c_usual = 120;
    std::string text;
    text.reserve(c_usual);
    text += id;
    for (const FormatArg& argument : arguments) {
      text += &argument == &arguments.front() ? "(" : ", ";
      if (const auto* words = std::get_if<std::string_view>(&argument.Get()))
        text += *words;
      else
        text += *TryFormatValue(argument, {});
    }
    if (!arguments.empty()) text += ')';
    return text;
  }
  void SplitText(std::string text, std::vector<std::string>& lines) const override { lines.push_back(std::move(text)); }
  std::string ConvAttrToText(Card::eAttributeType attr) const override { return EnumText(attr); }
  std::string START_PHASE_COLORTEXT() const override { return {}; }
  std::string ACTION_PHASE_COLORTEXT() const override { return {}; }
  std::string END_PHASE_COLORTEXT() const override { return {}; }
  std::string LEFT_DECK_COLORTEXT() const override { return {}; }
  std::string RIGHT_DECK_COLORTEXT() const override { return {}; }
  std::string DAMAGE_COLORTEXT() const override { return "red"; }
  std::string HEAL_COLORTEXT() const override { return "green"; }
  std::string STAT_UP_COLORTEXT() const override { return "up"; }
  std::string STAT_DOWN_COLORTEXT() const override { return "down"; }
};
