#pragma once

#include <cstddef>

// The limits of unions, in letters as players count them.
struct UnionDefine {
  static constexpr size_t NAME_LENGTH_MAX = 12, NOTICE_LENGTH_MAX = 200;
};
