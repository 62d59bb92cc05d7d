#pragma once

#include <memory>

#include "framework/base/OpenParam.h"
#include "util/Delegate.h"

class UserData_Card;

// What the windows are opened with that show one card.

struct WinCardInfoBaseOpenParam : IWinOpenParam {
  explicit WinCardInfoBaseOpenParam(std::shared_ptr<UserData_Card> card) : cardData(std::move(card)) {}

  std::shared_ptr<UserData_Card> cardData;
};

struct WinCardInfoOpenParam : WinCardInfoBaseOpenParam {
  WinCardInfoOpenParam(std::shared_ptr<UserData_Card> card, bool bCheckNewSkillEffect, Action fnRefreshNewFlag,
                       bool bReward)
      : WinCardInfoBaseOpenParam(std::move(card)),
        onRefreshNewFlag(std::move(fnRefreshNewFlag)),
        isCheckNewSkillEffect(bCheckNewSkillEffect),
        isRewardCard(bReward) {}

  Action onRefreshNewFlag;  // its mark may have to go
  bool isCheckNewSkillEffect, isRewardCard;
};

// What the small window beside the chosen card is opened with.
struct WinCardInfoSimpleOpenParam : WinCardInfoBaseOpenParam {
  WinCardInfoSimpleOpenParam(std::shared_ptr<UserData_Card> card, Action fnClose, bool bLeft, bool bCheckNewSkillEffect)
      : WinCardInfoBaseOpenParam(std::move(card)),
        onCloseWin(std::move(fnClose)),
        isOnLeft(bLeft),
        isCheckNewSkillEffect(bCheckNewSkillEffect) {}

  Action onCloseWin;
  bool isOnLeft, isCheckNewSkillEffect;
};
