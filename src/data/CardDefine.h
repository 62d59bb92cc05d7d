#pragma once

#include <string>

#include "battle/engine/Skill.h"

class Text;
class UITextConverter;
struct MasterData_Card;

// The limits of cards, and how their colour, gender, species and faction are called. What ends with Code is the id of a
// text.
struct CardDefine {
  static constexpr int LIMITED_SHEETS_MAX = 2;
  static constexpr int INIT_MAX_LEVEL = 40;  // before any limit break
  static constexpr int LIMIT_BREAK_COUNT_MAX = 10;

  static constexpr Card::eRowFlag ConvRowIndexToFlag(int idxRow) { return static_cast<Card::eRowFlag>(1 << idxRow); }
  static std::string ConvLevelToString(int level);  // with two digits

  static std::string GetAttrTextCode(Card::eAttributeType attr);
  static std::string ConvAttrToText(Card::eAttributeType attr);
  static std::string ConvAttrToFullText(Card::eAttributeType attr);
  static void SetAttrText(UITextConverter* ui, Card::eAttributeType attr);

  static std::string ConvGenderTypeToTextCode(Card::eGenderType gender);
  static std::string ConvGenderTypeToString(Card::eGenderType gender);
  static void SetGenderText(UITextConverter* ui, Card::eGenderType gender);
  static std::string ConvGenderFlagToString(Skill::eGenderFlag flag);

  static std::string GetSpeciesTextCode(Card::eSpeciesType type);
  static std::string GetFactionTextCode(Card::eFactionType type);

  static std::string GetLimitBreakCountString(int breakLimitCount);
  static int ConvLimitBreakCountToLevelMax(uint8_t byLimitCount);
  // How many of the card a deck may hold.
  static void SetLimitSheetsText(UITextConverter* ui, const MasterData_Card& card);
  // Whether a card may stand in a row.
  static void SetPositionRowFlagText(Text* ui, Card::eRowFlag enablePosFlag, Card::eRowFlag checkFlag);
};
