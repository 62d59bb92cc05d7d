#pragma once

#include "data/CardGrowth.h"
#include "model/growth/UserData_ComposeBase.h"

// A card eats others and gains experience. The page sees what it would become.
class UserData_Enhance : public UserData_ComposeWithMtrlCardBase {
 public:
  using AbilitySkills = std::span<const MasterData_CardSkillByLevel::AbilitySkill>;

  int needTotalPP() const override { return materialCardCount() * m_needPP; }
  bool IsValidAsBaseCard(const UserData_MyCard& card) const override { return !card.isMaxExp(); }
  int mtrlCountMax() const override { return CardGrowth::c_enhanceMaterialsMax; }
  bool IsEnableComposeMore() const override { return m_baseCard && !m_baseCard->isMaxExp(); }
  void OnComposeSucc() override;

  // As it is, and as it would be; null without a card.
  const UserData_Stat* currStat() const { return m_baseCard ? &m_baseCard->statData() : nullptr; }
  const MasterData_CardSkillByLevel* currSkill() const { return m_baseCard ? m_baseCard->skillData() : nullptr; }
  AbilitySkills currAbility() const { return AbilitiesOf(m_baseCard.get()); }
  const UserData_CardExp* nextExp() const { return m_resultCard ? m_resultCard->expData() : nullptr; }
  const UserData_Stat* nextStat() const { return m_resultCard ? &m_resultCard->statData() : nullptr; }
  const MasterData_CardSkillByLevel* nextSkill() const { return m_resultCard ? m_resultCard->skillData() : nullptr; }
  AbilitySkills nextAbility() const { return AbilitiesOf(m_resultCard.get()); }
  bool isMaxExp() const { return m_resultCard && m_resultCard->isMaxExp(); }
  int maxLevelTotalExp() const { return m_masterMaxLevel ? m_masterMaxLevel->expBegin : 0; }
  int enableGetExp() const { return m_enableGetExp; }  // as much as still goes in

  // For lists: only what players usually give away, or what the settings allow.
  template <class T>
  static void WeedOutNotEnhanceMtrlCards(std::vector<std::shared_ptr<T>>& cards) {
    std::erase_if(cards, [](const auto& card) { return !IsUsualMaterial(*card); });
  }
  template <class T>
  static void WeedOutNotEnhanceMtrlCardsBySettings(std::vector<std::shared_ptr<T>>& cards) {
    std::erase_if(cards, [](const auto& card) { return !IsAllowedMaterial(*card); });
  }

  static bool IsPudding(const UserData_Card& card) { return card.speciesType() == Card::eSpeciesType::Pudding; }
  // If all of them were gone, the player would have no other copy of these. Of several alike, the best.
  static CardList GetMissedCards(const CardList& cards);

  // For the lesson: a pudding that nobody would miss, and somebody to whom it can be given.
  static bool IsGift(const UserData_MyCard& card);
  static bool CanBeFed(const UserData_MyCard& card);

  using UserData_ComposeWithMtrlCardBase::SetRecommendMtrlCards;

 protected:
  void onBaseCardChanged() override;
  void onBaseCardValid() override;
  void onCardChanged() override;
  bool SetRecommendMtrlCards(CardList candidates) override;

 private:
  static AbilitySkills AbilitiesOf(const UserData_Card* card) { return card ? card->abilitySkills() : AbilitySkills(); }
  static bool IsUsualMaterial(const UserData_Card& card);
  static bool IsAllowedMaterial(const UserData_Card& card);
  float GetExpOf(const UserData_MyCard& material) const;
  float GetMissingExp() const;

  const MasterData_CardLevel* m_masterMaxLevel = nullptr;
  std::shared_ptr<UserData_MyCardTemp> m_resultCard;
  int m_enableGetExp = 0;
};
