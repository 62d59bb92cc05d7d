#include "data/CardDefine.h"

#include <algorithm>

#include "data/CardTables.h"
#include "framework/base/CommonUtil.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UITextConverter.h"
#include "platform/draw/Text.h"

namespace {
constexpr const char* c_none = "UI00040";

template <class E>
bool IsDeclared(E value) {
  return std::ranges::count(EnumItems<E>(), value, &EnumItem<E>::value) > 0;
}
}  // namespace

std::string CardDefine::ConvLevelToString(int level) {
  return Format("{0:00}", level);
}

std::string CardDefine::GetAttrTextCode(Card::eAttributeType attr) {
  switch (attr) {
    case Card::eAttributeType::NONE:
      return "UI00031";
    case Card::eAttributeType::RED:
      return "UI00032";
    case Card::eAttributeType::GREEN:
      return "UI00033";
    case Card::eAttributeType::BLACK:
      return "UI00034";
    case Card::eAttributeType::BLUE:
      return "UI00035";
  }
  return {};
}

std::string CardDefine::ConvAttrToText(Card::eAttributeType attr) {
  return MasterTable_TextBase::GetText(GetAttrTextCode(attr));
}

std::string CardDefine::ConvAttrToFullText(Card::eAttributeType attr) {
  return MasterTable_TextBase::GetText("UI00104", {GetAttrTextCode(attr)});
}

void CardDefine::SetAttrText(UITextConverter* ui, Card::eAttributeType attr) {
  if (ui) ui->SetConvCode(GetAttrTextCode(attr));
}

std::string CardDefine::ConvGenderTypeToTextCode(Card::eGenderType gender) {
  if (gender == Card::eGenderType::Male) return "UI00043";
  return gender == Card::eGenderType::Female ? "UI00044" : "UI00045";
}

std::string CardDefine::ConvGenderTypeToString(Card::eGenderType gender) {
  return MasterTable_TextBase::GetText(ConvGenderTypeToTextCode(gender));
}

void CardDefine::SetGenderText(UITextConverter* ui, Card::eGenderType gender) {
  if (ui) ui->SetConvCode(ConvGenderTypeToTextCode(gender));
}

std::string CardDefine::ConvGenderFlagToString(Skill::eGenderFlag flag) {
  using enum Skill::eGenderFlag;
  if (Skill::CheckGenderFlagAll(flag)) return MasterTable_TextBase::GetText("UI00030");
  if (flag == None) return MasterTable_TextBase::GetText(c_none);
  std::string text;
  const auto append = [&](bool isSet, const char* id) {
    if (!isSet) return;
    if (!text.empty()) text += MasterTable_TextBase::GetText("SKILL_TERM_000");
    text += MasterTable_TextBase::GetText(id);
  };
  append(Skill::CheckGenderFlag(flag, Male), "UI00043");
  append(Skill::CheckGenderFlag(flag, Female), "UI00044");
  append(Skill::CheckGenderFlag(flag, Other) || Skill::CheckGenderFlag(flag, Bisexual), "UI00045");
  return text;
}

// Without a species it is the text itself, not its id.
std::string CardDefine::GetSpeciesTextCode(Card::eSpeciesType type) {
  if (type == Card::eSpeciesType::Invalid || !IsDeclared(type)) return MasterTable_TextBase::GetText(c_none);
  return Format("CARDSPEC{0:D5}", static_cast<int>(type));
}

std::string CardDefine::GetFactionTextCode(Card::eFactionType type) {
  if (type == Card::eFactionType::None) return c_none;
  if (!IsDeclared(type)) return std::to_string(static_cast<int>(type));
  return Format("CARDFACTION{0:D5}", static_cast<int>(type));
}

std::string CardDefine::GetLimitBreakCountString(int breakLimitCount) {
  return CommonUtil::MakeFractionalString(breakLimitCount, LIMIT_BREAK_COUNT_MAX);
}

int CardDefine::ConvLimitBreakCountToLevelMax(uint8_t byLimitCount) {
  return byLimitCount + MasterTable_CardLevel::maxLevel() - LIMIT_BREAK_COUNT_MAX;
}

void CardDefine::SetLimitSheetsText(UITextConverter* ui, const MasterData_Card& card) {
  if (!ui) return;
  if (card.limitedSheets == 0) return ui->SetConvCode(c_none);
  if (card.rarityType == Card::eRarityType::LE) return ui->SetConvCode("UI00398");
  ui->SetConvCode("EDITDECK00009", {static_cast<int>(card.limitedSheets)});
}

void CardDefine::SetPositionRowFlagText(Text* ui, Card::eRowFlag enablePosFlag, Card::eRowFlag checkFlag) {
  const bool isRefused = (static_cast<int>(checkFlag) & ~static_cast<int>(enablePosFlag)) != 0;
  if (ui) ui->SetText(isRefused ? "×" : "○");
}
