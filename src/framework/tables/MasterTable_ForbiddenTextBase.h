#pragma once

#include <algorithm>
#include <string>

#include "framework/tables/MasterTableT.h"
#include "util/Text16.h"

// A word that players may not write. Only small letters ever match.
class MasterData_ForbiddenTextBase : public MasterDataIntKey {
 public:
  std::string text;
  FIELDS_WITH_BASE(MasterDataIntKey, text)
};

// Base of the table of words that may not be part of a name.
template <class T>
class MasterTable_ForbiddenTextBase : public MasterTableIntKey<T> {
 protected:
  bool CheckContainsForbiddenText(std::string_view text) const {
    if (!this->m_dicTable) return false;
    const std::string lower = Text16::ToLower(text);
    return std::ranges::any_of(*this->m_dicTable, [&](const auto& word) {
      return !word->text.empty() && lower.find(word->text) != lower.npos;
    });
  }
};
