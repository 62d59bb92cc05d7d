#pragma once

#include <cstdint>
#include <string>

#include "data/CBDefine.h"
#include "framework/base/OpenParam.h"

// Where a new player goes on: what the server already knows of him when he comes back halfway.
struct PageMakeAccountOpenParam : IPageOpenParam {
  CBDefine::LOGIN_STEP startStep = CBDefine::LOGIN_STEP::InputNick;
  std::string userNickName;
  uint8_t recommendCountry = 0;  // the nation that needs him most; 0 for none
  uint8_t byMyCountry = 0;       // 0 until he has chosen one
};

// The tale that begins the game hands this on as it is.
struct PagePrologueOpenParam : PageMakeAccountOpenParam {};
