#pragma once

#include <memory>
#include <span>
#include <string>

#include "data/CardSkillTables.h"
#include "data/CardTables.h"
#include "model/cards/CardOrder.h"
#include "model/cards/UserData_HaveBase.h"

class BattleCard;

struct UserData_Stat {
  int HP = 0, AT = 0, AG = 0;

  void ApplyLevel(const MasterData_Card* card, const MasterData_CardLevel* level);
};

// A card as every list and window sees it: what is printed on it, with the values and skills of one level. By itself it
// is a card of level 1; what the player owns, or others show him, derives from it and knows better.
class UserData_Card : public UserData_HaveBase {
 public:
  UserData_Card(const MasterData_Card* card, int cardLevel);
  UserData_Card(const UserData_Card& other);
  explicit UserData_Card(const BattleCard& card);
  UserData_Card& operator=(const UserData_Card&) = delete;

  int PID() const override { return m_masterCard ? m_masterCard->PID : 0; }
  int EliminatorGrowthPID() const override { return m_masterCard ? m_masterCard->eliminatorGrowthPID : 0; }
  virtual const UserData_Stat& statData() const { return m_statByLevel; }
  virtual const MasterData_CardSkillByLevel* skillData() const { return m_skillByLevel; }
  virtual int level() const { return 1; }
  virtual int levelMax() const { return initLevelMax(); }
  virtual uint8_t limitBreakCount() const { return 0; }
  virtual int expTotal() const { return 0; }
  virtual int expOffset() const { return 0; }
  virtual int expNext() const { return 0; }
  virtual float expRate() const;
  // Among equal cards those that are locked come first.
  virtual bool isLockedForSort() const { return false; }

  // What is printed on it; 0, empty or null for one that no table knows.
  const MasterData_Card* masterCard() const { return m_masterCard; }
  std::shared_ptr<Texture> texOriginal() const { return m_masterCard ? m_masterCard->texOriginal() : nullptr; }
  std::shared_ptr<Texture> texFigure() const { return m_masterCard ? m_masterCard->texFigure() : nullptr; }
  int packSeriesPID() const;
  int packSeriesSeq() const;
  int packPID() const { return Printed(&MasterData_Card::packPID); }
  int packCardIndex() const { return Printed(&MasterData_Card::packCardIndex); }
  Card::eAttributeType attrType() const { return Printed(&MasterData_Card::attrType); }
  Card::eGenderType genderType() const { return Printed(&MasterData_Card::genderType); }
  Card::eRarityType rarityType() const { return Printed(&MasterData_Card::rarityType); }
  Card::eCardType cardType() const { return Printed(&MasterData_Card::cardType); }
  Card::eSpeciesType speciesType() const { return Printed(&MasterData_Card::speciesType); }
  Card::eFactionType factionType() const { return Printed(&MasterData_Card::factionType); }
  uint8_t cost() const { return Printed(&MasterData_Card::cost); }
  uint8_t limitedSheets() const { return Printed(&MasterData_Card::limitedSheets); }
  Card::eRowFlag enableRowFlag() const { return Printed(&MasterData_Card::enableRowFlag); }
  uint8_t initLevelMax() const { return Printed(&MasterData_Card::initLevelMax); }
  std::string cardName() const { return Printed(&MasterData_Card::cardName); }
  std::string cardDesc() const { return Printed(&MasterData_Card::charDesc); }
  std::string cardNameText() const;
  bool isLimitBreakMaterialOnlyCard() const { return m_masterCard && m_masterCard->isLimitBreakMaterialOnlyCard(); }
  const MasterData_CardLimitBreak* masterLimitBreak() const {
    return m_masterCard ? m_masterCard->masterLimitBreak() : nullptr;
  }
  bool isEnableEvolution() const { return m_masterCard && m_masterCard->isEnableEvolution(); }
  const MasterData_CardEvolRecipeList* masterEvolRecipeList() const {
    return m_masterCard ? &m_masterCard->masterEvolRecipeList() : nullptr;
  }

  // Those that the record was made with, whatever a derived one says.
  const UserData_Stat& baseStatData() const { return m_statByLevel; }
  const MasterData_CardSkillByLevel* baseSkillData() const { return m_skillByLevel; }

  int HP() const { return statData().HP; }
  int AT() const { return statData().AT; }
  int AG() const { return statData().AG; }
  std::span<const MasterData_CardSkillByLevel::AbilitySkill> abilitySkills() const;
  std::string GetAbilitiesAsString(std::string_view separator) const;

  std::string levelText() const;
  std::string limitBreakCountText() const;
  std::string expRateText() const;
  std::string baseExpRateText() const;
  bool isEnhancedCard() const { return expTotal() > 0; }

  // Whether this one stands for a deck rather than the other.
  bool IsMoreRareThanForDeckMainCard(const UserData_Card* target) const;

  // 0, with nothing changed, for a level that no table knows; else how much experience it takes.
  int SetLevel(int cardLevel);

  // How lists order cards.
  static const CardOrder FilterCompareTo_PIDAscending, FilterCompareTo_PIDDescending;
  static const CardOrder FilterCompareTo_RairtyAscending, FilterCompareTo_RairtyDescending;
  static const CardOrder FilterCompareTo_CostAscending, FilterCompareTo_CostDescending;
  static const CardOrder FilterCompareTo_AGAscending, FilterCompareTo_AGDescending;
  static const CardOrder FilterCompareTo_ExpAscending, FilterCompareTo_ExpDescending;
  static const CardOrder FilterCompareTo_HPAscending, FilterCompareTo_HPDescending;
  static const CardOrder FilterCompareTo_ATAscending, FilterCompareTo_ATDescending;

 protected:
  void ApplyLevel(const MasterData_CardLevel& level);
  // Of a copy whose level has changed.
  void CopyLevelFrom(const UserData_Card& other);
  // What is printed on it is all that can be read from now on.
  void ClearLevel();

  int m_baseNextLevelRequiredExp = 0;  // what its level takes

 private:
  template <class T>
  T Printed(T MasterData_Card::* field) const {
    return m_masterCard ? m_masterCard->*field : T();
  }

  const MasterData_Card* m_masterCard;
  UserData_Stat m_statByLevel;
  const MasterData_CardSkillByLevel* m_skillByLevel = nullptr;
};

// A card that isn't the player's: of a ranking, of another player, of a summon's list. It stays at one level.
class UserData_StaticCard : public UserData_Card {
 public:
  UserData_StaticCard(const MasterData_Card* card, int cardLevel)
      : UserData_Card(card, cardLevel), m_cardLevel(cardLevel), m_cardLevelMax(cardLevel) {}
  explicit UserData_StaticCard(const UserData_Card& other)
      : UserData_Card(other),
        m_cardLevel(other.level()),
        m_cardLevelMax(other.levelMax()),
        m_expOffset(other.expOffset()) {
    m_baseNextLevelRequiredExp = other.expNext();
  }

  int level() const override { return m_cardLevel; }
  int levelMax() const override { return m_cardLevelMax; }
  int expOffset() const override { return m_expOffset; }
  int expNext() const override { return m_baseNextLevelRequiredExp; }

 private:
  int m_cardLevel, m_cardLevelMax, m_expOffset = 0;
};
