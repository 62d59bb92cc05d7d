/*
 * Keeps the selection on a growth page: a base card, its materials and, for work done several
 * times at once, a step count. SetBaseCard runs the hooks in a fixed order, and adding, replacing
 * or removing a material ends in onCardChanged, where derived classes work out price or result
 * anew. AdjustMaterialCards cuts the list without that call, so the callers here follow it with a
 * recalculation.
 */
#include "model/growth/UserData_ComposeBase.h"

#include <algorithm>

#include "model/account/UserData_Account.h"

void UserData_ComposeBase::SetBaseCard(CardRef card) {
  m_baseCard = std::move(card);
  onBaseCardChanged();
  if (m_baseCard) {
    // Has to come before onCardChanged: UserData_Enhance makes its result card here, and without
    // that its onCardChanged stops early.
    onBaseCardValid();
    onCardChanged();
  } else {
    // Zeroed first, since onBaseCardNull may clear the materials and so call onCardChanged.
    m_needPP = 0;
    onBaseCardNull();
  }
}

UserData_ComposeBase::CardRef UserData_ComposeWithMtrlCardBase::GetMaterialCard(int idx) const {
  return idx >= 0 && idx < materialCardCount() ? m_mtrlList[idx] : nullptr;
}

int UserData_ComposeWithMtrlCardBase::AddMaterialCard(CardRef card) {
  if (!card || !IsValidAsMaterialCard(*card) || materialCardCount() >= mtrlCountMax()) return -1;
  m_mtrlList.push_back(std::move(card));
  onCardChanged();
  return materialCardCount() - 1;
}

int UserData_ComposeWithMtrlCardBase::ChangeMaterialCard(const CardRef& prevCard, CardRef card) {
  // Null cannot take the place of a card; removal has its own methods. With a null or unknown
  // prevCard, the new card is added at the end instead.
  if (prevCard && !card) return -1;
  const auto place = std::ranges::find(m_mtrlList, prevCard);
  if (!prevCard || place == m_mtrlList.end()) return AddMaterialCard(std::move(card));
  *place = std::move(card);
  const auto idx = static_cast<int>(place - m_mtrlList.begin());
  onCardChanged();
  return idx;
}

bool UserData_ComposeWithMtrlCardBase::RemoveAtMaterialCard(int idx) {
  if (idx < 0 || idx >= materialCardCount()) return false;
  m_mtrlList.erase(m_mtrlList.begin() + idx);
  onCardChanged();
  return true;
}

bool UserData_ComposeWithMtrlCardBase::RemoveMaterialCard(const CardRef& card) {
  // Compares pointers, so another copy of the same card is not found.
  const auto place = std::ranges::find(m_mtrlList, card);
  return place != m_mtrlList.end() && RemoveAtMaterialCard(static_cast<int>(place - m_mtrlList.begin()));
}

void UserData_ComposeWithMtrlCardBase::RemoveAllMaterialCards() {
  if (m_mtrlList.empty()) return;
  m_mtrlList.clear();
  onCardChanged();
}

bool UserData_ComposeWithMtrlCardBase::IsIncludedCard(const UserData_MyCard& card) const {
  return m_baseCard && (m_baseCard.get() == &card ||
                        std::ranges::any_of(m_mtrlList, [&](const CardRef& each) { return each.get() == &card; }));
}

bool UserData_ComposeWithMtrlCardBase::IsExistMaterialCardOverExp0() const {
  return std::ranges::any_of(m_mtrlList, [](const CardRef& card) { return card->expTotal() > 0; });
}

bool UserData_ComposeWithMtrlCardBase::IsExistMaterialCardLimitBreak() const {
  return std::ranges::any_of(m_mtrlList, [](const CardRef& card) { return card->isLimitBreakCard(); });
}

bool UserData_ComposeWithMtrlCardBase::SetRecommendMtrlCards(bool& isNeeded) {
  // Set before any return, so that the caller can tell "nothing wanted" from "nothing suitable";
  // both return false.
  isNeeded = m_baseCard && IsEnableComposeMore() && IsNeedMtrlCards();
  if (!isNeeded) return false;
  CardList candidates = UserData_Account::GetHaveCardList(false);
  std::erase_if(candidates,
                [&](const CardRef& card) { return card == m_baseCard || card->IsDisableRecommendComposeMaterial(); });
  return !candidates.empty() && SetRecommendMtrlCards(std::move(candidates));
}

bool UserData_ComposeWithMtrlCardBase::TakeLeastExperienced(CardList candidates, int count) {
  if (candidates.empty()) return false;
  UserData_Card::FilterCompareTo_ExpAscending.Sort(candidates);
  // A negative count would turn into a huge size_t and keep all. Of 7 candidates, count 3 keeps 3
  // and -1 keeps none.
  candidates.resize(std::min(candidates.size(), static_cast<size_t>(std::max(count, 0))));
  m_mtrlList = std::move(candidates);
  onCardChanged();
  return !m_mtrlList.empty();
}

bool UserData_MultiComposeWithFixedMtrlCardBase::SetComposeReqCountInc() {
  if (m_reqComposeCount >= remainEnableCount()) return false;
  ++m_reqComposeCount;
  RecalcCost();
  return true;
}

bool UserData_MultiComposeWithFixedMtrlCardBase::SetComposeReqCountDec() {
  if (m_reqComposeCount < 2) return false;
  --m_reqComposeCount;
  // Cut before RecalcCost, which then already sees the shorter list.
  AdjustMaterialCards();
  RecalcCost();
  return true;
}

void UserData_MultiComposeWithFixedMtrlCardBase::AdjustMaterialCards() {
  const auto needed = static_cast<size_t>(std::max(totalMtrlCardNeedCount(), 0));
  if (m_mtrlList.size() > needed) m_mtrlList.resize(needed);
}

// Materials may stay for another card, which starts with a single step.
void UserData_MultiComposeWithFixedMtrlCardBase::onBaseCardValid() {
  // No price is worked out here, because SetBaseCard calls onCardChanged next.
  m_reqComposeCount = remainEnableCount() > 0 ? 1 : 0;
  AdjustMaterialCards();
}
void UserData_MultiComposeWithFixedMtrlCardBase::onBaseCardNull() {
  UserData_ComposeWithMtrlCardBase::onBaseCardNull();
  m_reqComposeCount = 0;
}
