#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>

#include "battle/engine/Battle.h"
#include "battle/engine/Skill.h"

// What the engine needs to know of cards, skills and stages. It holds no table of its own: whoever starts a battle
// hands over an IMasterTableManager, and a record that doesn't exist is null.

class BattleCard;

// A card as the tables have it: who it is, and what it has before its level counts.
class IMasterDataCard {
 public:
  virtual ~IMasterDataCard() = default;
  virtual int GetPID() const = 0;
  virtual std::string_view GetCardName() const = 0;
  virtual std::string_view GetCardNumber() const = 0;
  virtual std::span<const std::string> GetCardClass() const = 0;
  virtual uint8_t GetCost() const = 0;
  virtual Card::eRarityType GetRarity() const = 0;
  virtual Card::eAttributeType GetAttr() const = 0;
  virtual Card::eGenderType GetGender() const = 0;
  virtual Card::eSpeciesType GetSpecies() const = 0;
  virtual Card::eFactionType GetFaction() const = 0;
  virtual int GetInitLevelMax() const = 0;  // before any limit break
  virtual int GetHP() const = 0;
  virtual int GetAT() const = 0;
  virtual int GetAG() const = 0;
  virtual bool CheckSameClass(const IMasterDataCard* card) const = 0;
};

// A level: the experience it takes, and what a card has there.
class IMasterDataCardLevel {
 public:
  virtual ~IMasterDataCardLevel() = default;
  virtual int GetLevel() const = 0;
  virtual int GetBeginExp() const = 0;
  virtual int GetEndExp() const = 0;
  virtual int GetNextExp() const = 0;
  virtual void GetStat(const IMasterDataCard& card, int& hp, int& at, int& ag) const = 0;
};

// An ability, one effect of a skill, or a deck skill.
class IMasterDataSkillBase {
 public:
  // What kind of skill this is is asked for every status, so it is a value and no cast.
  enum class eKind : uint8_t { Ability, SkillFunc, DeckSkill };
  explicit IMasterDataSkillBase(eKind kind) : skillKind(kind) {}
  virtual ~IMasterDataSkillBase() = default;
  virtual int GetPID() const = 0;
  virtual std::string_view GetSkillName() const = 0;
  virtual Skill::eStandardEffectType GetStandardEffectType() const = 0;

  const eKind skillKind;
};

// When a skill is played (behaviour term), whom it reaches (target), and when its status is in force (active term).
class IMasterDataCardSkillBase : public IMasterDataSkillBase {
 public:
  using IMasterDataSkillBase::IMasterDataSkillBase;
  virtual Skill::eRangeType GetBehaviorTermRange() const = 0;
  virtual Skill::eTermType GetBehaviorTermType() const = 0;
  virtual int16_t GetBehaviorTermVal() const = 0;
  virtual Skill::eRangeType GetTargetRange() const = 0;
  virtual Skill::eRowFlag GetTargetRowFlag() const = 0;
  virtual Skill::eTermType GetTargetTermType() const = 0;
  virtual int16_t GetTargetTermVal() const = 0;
  virtual Card::eAttributeType GetTargetTermAttr() const = 0;
  virtual Skill::eGenderFlag GetTargetTermGender() const = 0;
  virtual bool IsTargetAlive() const = 0;  // false for skills that reach the dead
  virtual Skill::eTermType GetActiveTermType() const = 0;
  virtual int16_t GetActiveTermVal() const = 0;
  virtual int16_t GetActiveTermValSub() const = 0;
};

// A passive skill: it fires by itself at the beginning or the end of certain turns.
class IMasterDataAbility : public IMasterDataCardSkillBase {
 public:
  IMasterDataAbility() : IMasterDataCardSkillBase(eKind::Ability) {}
  virtual Skill::eAbilityEffectType GetEffectType() const = 0;
  virtual int GetEffectVal() const = 0;
  virtual Card::eAttributeType GetEffectValAttr() const = 0;
  virtual uint8_t GetActiveTurn() const = 0;
  virtual uint8_t GetEffectTurn() const = 0;
  virtual uint8_t GetActiveInterval() const = 0;
  virtual Skill::eTurnTiming GetActiveTiming() const = 0;
  virtual int GetDupCheckID() const = 0;
  virtual bool IsDupCheckSpecialGauge() const = 0;
  virtual int GetReinforcedTrapPriority() const = 0;
  virtual bool IsReinforcedTrapEnableRelease() const = 0;
  virtual int CalcAttackValue(const BattleCard* atkCard) const = 0;
};

// One effect of a skill that a card plays.
class IMasterDataSkillFunc : public IMasterDataCardSkillBase {
 public:
  IMasterDataSkillFunc() : IMasterDataCardSkillBase(eKind::SkillFunc) {}
  virtual Skill::eSkillFuncEffectType GetEffectType() const = 0;
  virtual int16_t GetEffectSubType() const = 0;
  virtual int GetEffectVal() const = 0;
  virtual Card::eAttributeType GetEffectAttr() const = 0;
  virtual int GetParam1() const = 0;
  virtual int GetParam2() const = 0;
  virtual int GetParam3() const = 0;
  virtual int GetParam4() const = 0;
  virtual uint8_t GetAttackTimes() const = 0;
  virtual bool IsSideAttack() const = 0;
  virtual bool IsTargetRangeSingle() const = 0;
  virtual bool IsTargetRangeAll() const = 0;
  virtual int CalcAttackValue(const BattleCard* atkCard, int criticalValue) const = 0;
  virtual bool IsSortOfAura() const = 0;
  virtual bool IsEnableRepeat() const = 0;
};

// A deck skill, from level to level.
class IMasterDataDeckSkill : public IMasterDataSkillBase {
 public:
  IMasterDataDeckSkill() : IMasterDataSkillBase(eKind::DeckSkill) {}
  virtual uint8_t GetEffectTurn() const = 0;
  virtual Skill::eDeckSkillEffectType GetEffectType() const = 0;
  virtual int GetEffectValue(int level) const = 0;  // 0 outside the table: such a deck skill never fires
  virtual Skill::eDeckSkillRangeType GetTargetTeam() const = 0;
  virtual Card::eAttributeType GetTargetAttr() const = 0;
  virtual Skill::eGenderFlag GetTargetGender() const = 0;
  virtual int GetSummmonCardPID() const = 0;
  virtual uint8_t GetSummonCount() const = 0;
};

// An ability that a card has.
class ICardAbility {
 public:
  virtual ~ICardAbility() = default;
  virtual const IMasterDataAbility* GetMasterAbility() const = 0;
};

// Anything that a status on a card can come from, as the player sees it: a card's skill or a deck skill.
class IBattleSkill {
 public:
  virtual ~IBattleSkill() = default;
};

// What a card plays when its turn to act comes.
class ICardTurnSkill : public IBattleSkill {
 public:
  enum class eKind : uint8_t { Row, Special, Confuse };
  explicit ICardTurnSkill(eKind kind) : turnSkillKind(kind) {}
  virtual std::string_view GetSkillName() const = 0;
  virtual int GetSkillFuncCount() const = 0;
  virtual const IMasterDataSkillFunc* GetSkillFunc(int i) const = 0;
  virtual bool CheckActProbability(int addRate) const = 0;  // may draw

  const eKind turnSkillKind;
};

// The skill of one row; a hit may be critical.
class ICardRowSkill : public ICardTurnSkill {
 public:
  ICardRowSkill() : ICardTurnSkill(eKind::Row) {}
  // Per mille, 0 for none; criticalNo is the entry that was picked, -1 for none. May draw.
  virtual int GetCriticalValue(int idxSkillFunc, int addRate2, int& criticalNo) const = 0;
};

// The skill that fires each time the gauge has run down.
class ICardSpecialSkill : public ICardTurnSkill {
 public:
  ICardSpecialSkill() : ICardTurnSkill(eKind::Special) {}
  virtual int GetSpecialGauge() const = 0;  // turns until it fires
};

// All that a card can do at one level. What it lacks is null.
class IMasterDataCardSkill {
 public:
  virtual ~IMasterDataCardSkill() = default;
  virtual std::span<const ICardAbility* const> GetAbilities() const = 0;
  virtual const ICardRowSkill* GetFrontSkill() const = 0;
  virtual const ICardRowSkill* GetMiddleSkill() const = 0;
  virtual const ICardRowSkill* GetBackSkill() const = 0;
  virtual const ICardSpecialSkill* GetSpecialSkill() const = 0;
};

// An enemy of a stage, with its deck.
class IMasterDataNpc {
 public:
  virtual ~IMasterDataNpc() = default;
  virtual std::string_view GetEnemyName() const = 0;
  virtual int GetBattleLevel() const = 0;
  virtual int GetDeckSkillPID() const = 0;
  virtual int GetDeckSkillLevel() const = 0;
  virtual uint8_t GetDeckSkillActiveTurn() const = 0;
  virtual int GetCellCardCount() const = 0;
  virtual void GetCellCard(int idxCell, int& pid, int& level) const = 0;
};

// What one star is given for.
class IMasterDataStarCond {
 public:
  virtual ~IMasterDataStarCond() = default;
  virtual Battle::eClearCondType GetCondType() const = 0;
  virtual int GetCondValue() const = 0;
};

// What the stars of a stage are given for.
class IMasterDataStageStarCond {
 public:
  virtual ~IMasterDataStageStarCond() = default;
  virtual int GetPID() const = 0;
  virtual int GetCondCount() const = 0;
  virtual const IMasterDataStarCond* GetCond(int i) const = 0;
};

// A stage: the enemies that are fought one after the other.
class IMasterDataStage {
 public:
  virtual ~IMasterDataStage() = default;
  virtual int GetNpcCount() const = 0;
  virtual int GetNpcPID(int i) const = 0;
  virtual const IMasterDataStageStarCond* GetClearStarCond() const = 0;
};

// All tables that a battle reads.
class IMasterTableManager {
 public:
  virtual ~IMasterTableManager() = default;
  virtual const IMasterDataCard* GetCard(int pid) const = 0;
  virtual const IMasterDataCardLevel* GetCardLevelByExp(int exp, int cardMaxLevel) const = 0;
  virtual const IMasterDataCardLevel* GetCardLevelByLevel(int level) const = 0;
  virtual int GetCardMaxLevel() const = 0;
  virtual const IMasterDataCardSkill* GetCardSkill(int pid, int level) const = 0;
  virtual const IMasterDataDeckSkill* GetDeckSkill(int pid) const = 0;
  virtual const IMasterDataStage* GetStage(int pid) const = 0;
  virtual const IMasterDataStageStarCond* GetStageStarCond(int pid) const = 0;
  virtual const IMasterDataNpc* GetNpc(int pid) const = 0;
  virtual std::string GetBattleTablesCheckSum() const = 0;
};
