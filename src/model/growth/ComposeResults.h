/*
 * Carries what a window shows after a card was enhanced, limit broken or evolved. The base shares
 * the card itself, which can go on changing, so the enhance and limit break classes store the
 * earlier values beside it. The evolution class leaves the base's card empty and holds the
 * resulting card instead, with the old card's master data for its name.
 */
#pragma once

#include <memory>
#include <string>

#include "model/cards/UserData_MyCard.h"

// What has become of a card that was worked on, for the window that shows it.
class UserData_ComposeBaseResult {
 public:
  explicit UserData_ComposeBaseResult(std::shared_ptr<UserData_MyCard> card) : m_baseCard(std::move(card)) {}
  virtual ~UserData_ComposeBaseResult() = default;
  const std::shared_ptr<UserData_MyCard>& baseCard() const { return m_baseCard; }

 private:
  std::shared_ptr<UserData_MyCard> m_baseCard;
};

// Made before the card has its new experience: the window compares.
class UserData_EnhanceResult : public UserData_ComposeBaseResult {
 public:
  // card must not be null, since it is read here at once. All earlier values are taken now,
  // because the shared card would later show the new ones.
  UserData_EnhanceResult(const std::shared_ptr<UserData_MyCard>& card, int getExp)
      : UserData_ComposeBaseResult(card),
        m_prevLevel(card->level()),
        m_prevLevelMax(card->levelMax()),
        m_prevIsMaxLevel(card->isMaxLevel()),
        m_prevStat(card->statData()),
        m_prevSkill(card->skillData()),
        m_getExp(getExp) {}

  int prevLevel() const { return m_prevLevel; }
  int prevLevelMax() const { return m_prevLevelMax; }
  bool prevIsMaxLevel() const { return m_prevIsMaxLevel; }
  const UserData_Stat& prevStat() const { return m_prevStat; }
  const MasterData_CardSkillByLevel* prevSkill() const { return m_prevSkill; }
  std::span<const MasterData_CardSkillByLevel::AbilitySkill> prevAbilitySkills() const {
    if (m_prevSkill) return m_prevSkill->abilitySkills();
    return {};
  }
  int getExp() const { return m_getExp; }

 private:
  int m_prevLevel, m_prevLevelMax;
  bool m_prevIsMaxLevel;
  UserData_Stat m_prevStat;
  // Not owned, and null if the card has no skill data; prevAbilitySkills then gives an empty span.
  const MasterData_CardSkillByLevel* m_prevSkill;
  int m_getExp;
};

class UserData_LimitBreakResult : public UserData_ComposeBaseResult {
 public:
  // The old limit is handed in, not read from the card, so this can be made after the card has
  // changed.
  UserData_LimitBreakResult(std::shared_ptr<UserData_MyCard> card, int prevLevelMax)
      : UserData_ComposeBaseResult(std::move(card)), m_prevLevelMax(prevLevelMax) {}
  int prevLevelMax() const { return m_prevLevelMax; }

 private:
  int m_prevLevelMax;
};

class UserData_EvolutionResult : public UserData_ComposeBaseResult {
 public:
  UserData_EvolutionResult(std::shared_ptr<UserData_MyCard> resultCard, int resultCardCount)
      : UserData_ComposeBaseResult(nullptr), m_resultCard(std::move(resultCard)), m_resultCardCount(resultCardCount) {}

  // The first of them.
  const std::shared_ptr<UserData_MyCard>& resultCard() const { return m_resultCard; }
  int resultCardCount() const { return m_resultCardCount; }

  // From which it came: the page knows.
  void SetBaseCardName(const UserData_Card* baseCard) { m_baseCardData = baseCard ? baseCard->masterCard() : nullptr; }
  std::string GetBaseCardName() const { return MakeFullCardName(m_baseCardData); }
  static std::string MakeFullCardName(const MasterData_Card* card);  // SR+ Name

 private:
  // Stays null until SetBaseCardName gets a card; the name is empty until then.
  const MasterData_Card* m_baseCardData = nullptr;
  std::shared_ptr<UserData_MyCard> m_resultCard;
  int m_resultCardCount;
};
