#pragma once

#include "util/TypeOps.h"

// Shared values that are no assets, such as a card of the player's: operations may take them, templates can't name
// them.
template <class T>
  requires(!requires { T::c_assetKind; })
struct TypeOf<std::shared_ptr<T>> : PlainValue<std::shared_ptr<T>> {
  static std::string_view Name() { return "value with a text form"; }
  static bool Parse(void*, std::string_view, ValueSource&) { return false; }
};
