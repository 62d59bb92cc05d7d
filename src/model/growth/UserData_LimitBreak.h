/*
 * Holds the rules for raising a card's highest level: who may be the base, who may be material and
 * how many breaks remain. Selection and the number of breaks live in the base class, which calls
 * the overrides.
 */
#pragma once

#include "model/growth/UserData_ComposeBase.h"

// Raises a card's highest level with copies of it, or with cards that serve for nothing else.
class UserData_LimitBreak : public UserData_MultiComposeWithFixedMtrlCardBase {
 public:
  // Each break adds one level: from 50, three breaks lead to 53.
  int nextLevelMax() const { return m_baseCard ? m_baseCard->levelMax() + m_reqComposeCount : 0; }
  int remainLimitBreakCount() const { return m_baseCard ? m_baseCard->limitBreakRemainCount() : 0; }

  // A card that serves only as material can't itself be raised, nor can one with no breaks left.
  bool IsValidAsBaseCard(const UserData_MyCard& card) const override {
    return !card.isLimitBreakMaterialOnlyCard() && card.limitBreakRemainCount() > 0;
  }
  bool IsEnableComposeMore() const override { return remainLimitBreakCount() > 0; }
  int remainEnableCount() const override { return remainLimitBreakCount(); }
  int totalMtrlCardNeedCount() const override;

  // The page asks before it takes one.
  bool IsValidAsLimitBreakMaterialCard(const UserData_MyCard* card) const {
    // Wider than the copies that SetRecommendMtrlCards proposes, as the base card decides.
    return m_baseCard && m_baseCard->IsValidMaterialCardOfLimitBreak(card);
  }
  bool CheckMaterialCardsWithLimitBreakMtrlOnlyCard() const { return CountMaterialOnlyCards() > 0; }

  using UserData_ComposeWithMtrlCardBase::SetRecommendMtrlCards;

 protected:
  void onBaseCardChanged() override;
  void RecalcCost() override;
  bool SetRecommendMtrlCards(CardList candidates) override;

 private:
  int CountMaterialOnlyCards() const;
};
