#pragma once

#include "framework/tables/MasterTable_ForbiddenTextBase.h"

class MasterData_ForbiddenText : public MasterData_ForbiddenTextBase {
 public:
  enum class Type : int { ALL, NO_CHAT };

  Type type = Type::ALL;
  FIELDS_WITH_BASE(MasterData_ForbiddenTextBase, type)
};
ENUM_NAMES(MasterData_ForbiddenText::Type, ALL, NO_CHAT)

// Words that nobody may write: names with one are refused, and in the chat asterisks take its place.
class MasterTable_ForbiddenText : public MasterTable_ForbiddenTextBase<MasterData_ForbiddenText> {
  MASTER_TABLE(MasterTable_ForbiddenText, "Forbidden_Text_Table")

  static bool ContainsForbiddenText(std::string_view text);
  static bool ContainsForbiddenText_NickName(std::string_view text) { return ContainsForbiddenText(text); }
  static void ContainsForbiddenText_Chat(std::string& text);
};
