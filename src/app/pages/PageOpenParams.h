#pragma once

#include <cstdint>
#include <string>

#include "data/CBDefine.h"
#include "framework/base/OpenParam.h"
#include "util/Delegate.h"

// Where signing in goes on when the patch is done: what the server has said of the player. 0 stands for no nation.
struct PageLoginOpenParam : IPageOpenParam {
  explicit PageLoginOpenParam(CBDefine::LOGIN_STEP startStep, std::string strUserName = {},
                              uint8_t byRecommendCountry = 0, uint8_t byMyCountry = 0)
      : startStep(startStep),
        strUserName(std::move(strUserName)),
        byRecommendCountry(byRecommendCountry),
        byMyCountry(byMyCountry) {}

  CBDefine::LOGIN_STEP startStep;
  std::string strUserName;
  uint8_t byRecommendCountry, byMyCountry;
};

struct PageWarOpenParam : IPageOpenParam {
  int64_t warUID = 0;
  int warID = 0;
  bool isTest = false;
};

// The page that shows a battle: where its result can lead.
struct PageInGameOpenParam : IPageOpenParam {
  Action onExit, onNextStage, onRetry;
};
