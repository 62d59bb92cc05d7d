#pragma once

#include <string>

#include "framework/core/MasterTableT.h"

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
  bool CheckContainsForbiddenText(const std::string& text) const;
};
