#pragma once

#include "battle/engine/MasterData.h"
#include "data/CardImageFigureInfo.h"
#include "framework/tables/MasterTable_LevelBase.h"

// What a card is, how it grows with its level, and what a limit break costs.

class Texture;
class MasterData_CardEvolRecipeList;
struct MasterData_CardPack;
struct MasterData_CardSkill;
struct MasterData_VoiceSound;

struct MasterData_CardLimitBreak : MasterDataIntKey {
  std::vector<int> qtyMtrlCard;  // cards needed for each level cap, 41 first
  int basicCostPP = 0;
  FIELDS_WITH_BASE(MasterDataIntKey, qtyMtrlCard, basicCostPP)

  int GetMaterialCardCount(int currLevelMax) const;
  // Cards that serve for nothing else make it cheaper.
  int CalcCost(int currLevelMax, int cntLimitBreakMtrlOnlyCard) const;
};
class MasterTable_CardLimitBreak : public MasterTableIntKey<MasterData_CardLimitBreak> {
  MASTER_TABLE(MasterTable_CardLimitBreak, "Card_Limitbreak_Table")
};

struct MasterData_Card : MasterDataIntKey, IMasterDataCard {
  std::string cardName;
  Card::eRarityType rarityType = Card::eRarityType::C;
  bool rarityAddtional = false;  // the "+" behind the rarity
  std::string cardNumber;
  std::vector<std::string> cardClass;  // text ids; a deck holds one card of a kind
  int packPID = 0, packCardIndex = 0;
  uint8_t cost = 0;
  Card::eAttributeType attrType = Card::eAttributeType::NONE;
  Card::eGenderType genderType = Card::eGenderType::None;
  Card::eCardType cardType = Card::eCardType::None;
  Card::eSpeciesType speciesType = Card::eSpeciesType::Invalid;
  Card::eFactionType factionType = Card::eFactionType::None;
  Card::eRowFlag recommendRow = Card::eRowFlag::None;
  int16_t HP = 0, AT = 0, AG = 0;
  Card::eRowFlag enableRowFlag = Card::eRowFlag::None;  // where it may stand
  uint8_t limitedSheets = 0;                            // how many of its kind a deck may hold; 0 for any number
  uint8_t initLevelMax = 0;                             // before any limit break
  int limitBreakPID = 0, eliminatorGrowthPID = 0;
  std::string imageVer, imageName;
  std::string illustrator, voiceActor;
  std::string charDesc, summonText;
  FIELDS_WITH_BASE(MasterDataIntKey, cardName, rarityType, rarityAddtional, cardNumber, cardClass, packPID,
                   packCardIndex, cost, attrType, genderType, cardType, speciesType, factionType, recommendRow, HP, AT,
                   AG, enableRowFlag, limitedSheets, initLevelMax, limitBreakPID, eliminatorGrowthPID, imageVer,
                   imageName, illustrator, voiceActor, charDesc, summonText)

  int GetPID() const override { return PID; }
  std::string_view GetCardName() const override { return cardName; }
  std::string_view GetCardNumber() const override { return cardNumber; }
  std::span<const std::string> GetCardClass() const override { return cardClass; }
  uint8_t GetCost() const override { return cost; }
  Card::eRarityType GetRarity() const override { return rarityType; }
  Card::eAttributeType GetAttr() const override { return attrType; }
  Card::eGenderType GetGender() const override { return genderType; }
  Card::eSpeciesType GetSpecies() const override { return speciesType; }
  Card::eFactionType GetFaction() const override { return factionType; }
  int GetInitLevelMax() const override { return initLevelMax; }
  int GetHP() const override { return HP; }
  int GetAT() const override { return AT; }
  int GetAG() const override { return AG; }
  bool CheckSameClass(const IMasterDataCard* card) const override;
  void FillBuffersForCheckSum(std::string& sb) const override;

  // Null when there is none.
  const MasterData_CardSkill* masterSkill() const;
  const MasterData_CardPack* masterPack() const;
  const MasterData_VoiceSound* masterVoice() const;
  const MasterData_CardLimitBreak* masterLimitBreak() const;
  const MasterData_CardEvolRecipeList& masterEvolRecipeList() const;
  bool isEnableEvolution() const;

  // A card of no pack has neither, and comes last.
  int packSeriesPID() const;
  int seqPackSeries() const;

  // Pictures lie in the folder of the card's pack; a card without one has none.
  std::string cardImagePath() const { return GetImagePath("Original", ""); }
  std::string figureImagePath() const { return GetImagePath("Figure", "card_figure_"); }
  std::string figureInfoPath() const;
  std::shared_ptr<Texture> texOriginal() const;
  std::shared_ptr<Texture> texFigure() const;
  std::shared_ptr<CardImageFigureInfo> figureInfo() const;

  // Serves for nothing but the limit breaks of others.
  bool isLimitBreakMaterialOnlyCard() const { return speciesType == Card::eSpeciesType::GodStone; }
  bool IsLimitBreakMaterialOnlyCard(Card::eRarityType baseCardRarity) const {
    return isLimitBreakMaterialOnlyCard() && rarityType == baseCardRarity;
  }
  bool IsDisablePosRow(int idxRow) const { return IsDisablePosRow(static_cast<Card::eRowFlag>(1 << idxRow)); }
  bool IsDisablePosRow(Card::eRowFlag rowFlag) const {
    return (static_cast<int>(rowFlag) & static_cast<int>(enableRowFlag)) == 0;
  }
  // For lists with rare cards first: -1 when this one comes before the other.
  int CompareRarity(const MasterData_Card* target) const;
  bool IsMoreRareThan(const MasterData_Card* target) const;
  std::string GetRarityText() const;

 private:
  std::string GetImagePath(std::string_view folder, std::string_view prefix) const;
};
class MasterTable_Card : public MasterTableIntKey<MasterData_Card> {
  MASTER_TABLE(MasterTable_Card, "Card_Table")
};

struct MasterData_CardLevel : MasterData_LevelBase, IMasterDataCardLevel {
  // The share of its first values that a card has at this level, per mille.
  struct CardStatRate {
    int HP = 0, AT = 0;
    FIELDS(HP, AT)
  };

  std::vector<CardStatRate> statByRarity;
  FIELDS_WITH_BASE(MasterData_LevelBase, statByRarity)

  int GetLevel() const override { return PID; }
  int GetBeginExp() const override { return expBegin; }
  int GetEndExp() const override { return expEnd; }
  int GetNextExp() const override { return expNext; }
  void GetStat(const IMasterDataCard& card, int& hp, int& at, int& ag) const override;
  void FillBuffersForCheckSum(std::string& sb) const override;
};
class MasterTable_CardLevel : public MasterTable_LevelBase<MasterData_CardLevel> {
  MASTER_TABLE(MasterTable_CardLevel, "Card_Level_Table")
};
