/*
 * Gathers the cards reported as new while rewards come in, then shows them one window at a time.
 * OnRecvRewardBegin empties the list and starts listening, OnRecvRewardEnd stops, and
 * CheckRecvBrandNewCard sorts the catch and opens the first window. Each window is handed
 * ShowNextBrandNewCard as its onClose, which carries the chain on until the list is empty and the
 * stored callback is called.
 */
#include "model/cards/UserData_BrandNewCardPlayController.h"

#include <algorithm>

#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"

namespace {
const ClassInfo* WindowOfNewCards() {
  return ClassInfo::Find("WinMakeAccountRecvCard");
}
}  // namespace

void UserData_BrandNewCardPlayController::OnRecvRewardBegin() {
  if (!instance()) return;
  // A callback still waiting from an earlier round is dropped here without being called.
  instance()->m_onPlayDone = {};
  instance()->m_recvBrandNewCardList.clear();
  UserData_Account::AddEventListener_AddBrandNewCard(
      {instance(), &UserData_BrandNewCardPlayController::AddBrandNewCard});
}

void UserData_BrandNewCardPlayController::OnRecvRewardEnd() {
  if (instance())
    UserData_Account::RemoveEventListener_AddBrandNewCard(
        {instance(), &UserData_BrandNewCardPlayController::AddBrandNewCard});
}

bool UserData_BrandNewCardPlayController::IsBrandNewCard(int cardPID) {
  return instance() && std::ranges::any_of(instance()->m_recvBrandNewCardList,
                                           [&](const auto& card) { return card->PID() == cardPID; });
}

bool UserData_BrandNewCardPlayController::IsBrandNewCard(const UserData_MyCard* card) {
  return instance() &&
         std::ranges::any_of(instance()->m_recvBrandNewCardList, [&](const auto& each) { return each.get() == card; });
}

void UserData_BrandNewCardPlayController::CheckRecvBrandNewCard(Action fnPlayDone) {
  if (!instance()) return;
  instance()->m_onPlayDone = std::move(fnPlayDone);
  // Stable, so cards of equal rarity are shown in the order they were received.
  std::ranges::stable_sort(instance()->m_recvBrandNewCardList,
                           [](const auto& a, const auto& b) { return a->IsMoreRareThan(b.get()); });
  instance()->ShowNextBrandNewCard();
}

void UserData_BrandNewCardPlayController::ShowNextBrandNewCard() {
  const ClassInfo* window = WindowOfNewCards();
  // Without the window class nothing could be shown, so the list is dropped and the caller still
  // gets its callback.
  if (m_recvBrandNewCardList.empty() || !window) {
    m_recvBrandNewCardList.clear();
    if (window) WindowManager::CloseWindow(window);
    return OnPlayDone();
  }
  const auto card = m_recvBrandNewCardList.front();
  // Taken off before the window opens: the next call then goes on with the following card, and
  // IsBrandNewCard no longer counts this one.
  m_recvBrandNewCardList.erase(m_recvBrandNewCardList.begin());
  WindowManager::OpenWindow(AppData::GetWindowPath(window),
                            std::make_shared<WinMakeAccountRecvCardOpenParam>(
                                card->PID(), Action(this, &UserData_BrandNewCardPlayController::ShowNextBrandNewCard)));
}

void UserData_BrandNewCardPlayController::OnPlayDone() {
  // The member is emptied before the call, so a callback that starts another round can store its
  // own without losing it.
  std::exchange(m_onPlayDone, {})();
}
