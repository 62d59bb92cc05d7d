#pragma once

#include "util/EnumNames.h"

struct WarDefine {
  // What a war is rewarded for.
  enum class WAR_RESULT_REWARD_TYPE : int {
    COUNTRY,
    PERSONAL,
    UNION,
    MEDAL_ATK,
    MEDAL_DEF,
    MEDAL_BASE_DESTROY,
    MEDAL_GUARDIAN_DESTROY,
    MAX
  };
};
