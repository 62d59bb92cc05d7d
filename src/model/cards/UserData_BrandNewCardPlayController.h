#pragma once

#include "framework/base/OpenParam.h"
#include "model/cards/UserData_MyCard.h"
#include "util/Delegate.h"
#include "util/Singleton.h"

// What the window is opened with that shows a new card on the whole screen.
struct WinMakeAccountRecvCardOpenParam : IWinOpenParam {
  WinMakeAccountRecvCardOpenParam(int pidCard, Action fnClose) : pidCard(pidCard), onClose(std::move(fnClose)) {}
  int pidCard;
  Action onClose;
};

// Cards that the player has never had are shown to him one by one, the rarest first, once the window with his rewards
// has closed.
class UserData_BrandNewCardPlayController : public SingletonT<UserData_BrandNewCardPlayController> {
 public:
  // Around a list of rewards: what is new in it waits to be shown.
  static void OnRecvRewardBegin();
  static void OnRecvRewardEnd();

  static bool IsExistBrandNewCard() { return instance() && !instance()->m_recvBrandNewCardList.empty(); }
  static bool IsBrandNewCard(int cardPID);
  static bool IsBrandNewCard(const UserData_MyCard* card);
  // Shows them, then calls; at once when there are none.
  static void CheckRecvBrandNewCard(Action fnPlayDone);

 private:
  void AddBrandNewCard(const std::shared_ptr<UserData_MyCard>& card) { m_recvBrandNewCardList.push_back(card); }
  void ShowNextBrandNewCard();
  void OnPlayDone();

  std::vector<std::shared_ptr<UserData_MyCard>> m_recvBrandNewCardList;
  Action m_onPlayDone;
};
