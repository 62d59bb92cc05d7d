#pragma once

#include <memory>

#include "data/CardSkillFuncTables.h"

// Which skills a card has at which level.

// A card's skill in one row: up to two functions, each with up to three criticals. Chances and rates are per mille.
#define ROW_SKILL_MEMBERS(row)                                             \
  std::string row##_skillName;                                             \
  int16_t row##_actProb = 0;                                               \
  int row##_sf1 = 0;                                                       \
  int16_t row##_cri10_prob = 0, row##_cri10_val = 0, row##_cri11_prob = 0; \
  int16_t row##_cri11_val = 0, row##_cri12_prob = 0, row##_cri12_val = 0;  \
  int row##_sf2 = 0;                                                       \
  int16_t row##_cri20_prob = 0, row##_cri20_val = 0, row##_cri21_prob = 0; \
  int16_t row##_cri21_val = 0, row##_cri22_prob = 0, row##_cri22_val = 0;
#define ROW_SKILL_NUMBERS(row)                                                                                      \
  row##_actProb, row##_sf1, row##_cri10_prob, row##_cri10_val, row##_cri11_prob, row##_cri11_val, row##_cri12_prob, \
      row##_cri12_val, row##_sf2, row##_cri20_prob, row##_cri20_val, row##_cri21_prob, row##_cri21_val,             \
      row##_cri22_prob, row##_cri22_val

struct MasterData_CardSkill;

// A card's skills from some level on.
class MasterData_CardSkillByLevel : public IMasterDataCardSkill {
 public:
  class AbilitySkill;
  class CardSkill;
  class RowSkill;
  class SpecialSkill;

  uint8_t openLevel = 0;
  int ability1 = 0, ability2 = 0, ability3 = 0, ability4 = 0, ability5 = 0;
  ROW_SKILL_MEMBERS(frontRow)
  ROW_SKILL_MEMBERS(middleRow)
  ROW_SKILL_MEMBERS(backRow)
  std::string sp_skillName;
  int16_t sp_actProb = 0;
  uint8_t sp_posRowFlag = 0;  // where it may be played from, as in Card::eRowFlag
  int sp_sf1 = 0, sp_sf2 = 0;
  uint8_t sp_gauge = 0;  // turns until it fires
  FIELDS_EXCEPT((m_skills), openLevel, ability1, ability2, ability3, ability4, ability5, frontRow_skillName,
                ROW_SKILL_NUMBERS(frontRow), middleRow_skillName, ROW_SKILL_NUMBERS(middleRow), backRow_skillName,
                ROW_SKILL_NUMBERS(backRow), sp_skillName, sp_actProb, sp_posRowFlag, sp_sf1, sp_sf2, sp_gauge)

  // All of these are made when all tables are there, and null or empty until then.
  std::span<const AbilitySkill> abilitySkills() const;
  const RowSkill* frontRowSkill() const;
  const RowSkill* middleRowSkill() const;
  const RowSkill* backRowSkill() const;
  const SpecialSkill* specialSkill() const;
  const MasterData_CardSkill* masterCardSkill() const;

  std::span<const ICardAbility* const> GetAbilities() const override;
  const ICardRowSkill* GetFrontSkill() const override;
  const ICardRowSkill* GetMiddleSkill() const override;
  const ICardRowSkill* GetBackSkill() const override;
  const ICardSpecialSkill* GetSpecialSkill() const override;

  std::string GetAbilityNamesAsString(std::string_view separator) const;
  static std::string GetAbilityNamesAsString(std::span<const AbilitySkill> abilities, std::string_view separator);

  void MakeSkills(const MasterData_CardSkill& owner);
  void FillBuffersForCheckSum(std::string& sb) const;

 private:
  struct Skills;
  const Skills& GetSkills() const;

  std::shared_ptr<const Skills> m_skills;
};

class MasterData_CardSkillByLevel::AbilitySkill : public ICardAbility {
 public:
  explicit AbilitySkill(const MasterData_CardSkillAbility& ability) : masterAbility(&ability) {}
  const IMasterDataAbility* GetMasterAbility() const override { return masterAbility; }
  const std::string& skillName() const { return masterAbility->abilityName; }
  std::string skillNameText() const { return masterAbility->abilityNameText(); }
  bool IsSame(const AbilitySkill* ck) const { return ck && ck->masterAbility == masterAbility; }

  const MasterData_CardSkillAbility* masterAbility;
};

// A skill that a card plays, as windows see it. For battles it is an ICardTurnSkill.
class MasterData_CardSkillByLevel::CardSkill {
 public:
  virtual ~CardSkill() = default;
  virtual const ICardTurnSkill& TurnSkill() const = 0;
  virtual int GetActProbility() const = 0;
  virtual bool IsSame(const CardSkill* ck) const = 0;  // whether it does the same, whatever it is called

  int Length() const { return TurnSkill().GetSkillFuncCount(); }
  bool isEmpty() const { return Length() == 0; }
  const MasterData_CardSkillFunc* operator[](int i) const {
    return static_cast<const MasterData_CardSkillFunc*>(TurnSkill().GetSkillFunc(i));
  }
  int GetSkillFuncID(int i) const;
  std::string skillNameText() const;
  bool IsNewSkill() const;  // the player hasn't looked at one of its effects yet
};

class MasterData_CardSkillByLevel::RowSkill : public CardRowSkill, public CardSkill {
 public:
  using SkillFuncData = CardSkillFuncData;

  const ICardTurnSkill& TurnSkill() const override { return *this; }
  int GetActProbility() const override { return actProbility; }
  bool IsSame(const CardSkill* ck) const override;
  const SkillFuncData* GetSkillFuncData(int i) const {
    return i >= 0 && i < GetSkillFuncCount() ? &skillFuncs[i] : nullptr;
  }
};

class MasterData_CardSkillByLevel::SpecialSkill : public CardSpecialSkill, public CardSkill {
 public:
  const ICardTurnSkill& TurnSkill() const override { return *this; }
  int GetActProbility() const override { return actProbility; }
  bool IsSame(const CardSkill* ck) const override;
};

// Its key is the card's.
struct MasterData_CardSkill : MasterDataIntKey {
  std::vector<MasterData_CardSkillByLevel> skillsByLevel;  // the lowest level first
  FIELDS_WITH_BASE(MasterDataIntKey, skillsByLevel)

  int Count() const { return static_cast<int>(skillsByLevel.size()); }
  const MasterData_CardSkillByLevel* GetSkill(int level) const;
  void FillBuffersForCheckSum(std::string& sb) const override;
};
class MasterTable_CardSkill : public MasterTableIntKey<MasterData_CardSkill> {
  MASTER_TABLE(MasterTable_CardSkill, "Card_Skill_Table")
  void OnLoadDoneAllTables() override;
};
