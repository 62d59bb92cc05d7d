#pragma once

#include <string>

#include "battle/engine/BattleArena.h"
#include "battle/engine/MasterData.h"
#include "battle/engine/record/IBattlePlayAct.h"

class BattleCard;
class BattleDeckCell;
class BattlePlayCardSkillTarget;
class BattlePlaySkillTargetCounterAttack;
class BattleTeamList;
class BattleTurnDeckList;

// A record about one card, with its place and its colour at that moment.
class BattlePlayCard : public IBattlePlayAct {
 public:
  explicit BattlePlayCard(const BattleCard* card);
  BattlePlayCard(const BattleCard* card, Card::eAttributeType attrType);

  // "Name[R2][Red][12]" in the colour of its side.
  const std::string& GetBattleLogCardName(BattleLogBlockGroup& log) const;

  const BattleCard* const cardData;
  bool isLeftDeck = false;
  int cellIndex = 0;
  Card::eAttributeType defenseAttrType = Card::eAttributeType::NONE;
};

// One card's act, with everything it aimed at. A card that can't act has no list of targets.
class BattlePlayActCard : public BattlePlayCard {
 public:
  BattlePlayActCard(const BattleArena& arena, const BattleCard* card, bool bEnableSkill)
      : BattlePlayCard(card), isEnableSkill(bEnableSkill), m_targetList(arena) {}
  virtual bool isActAbility() const = 0;
  virtual bool isActSpecialSkill() const = 0;
  virtual bool isAuraStart() const { return false; }

  const BattleVector<BattlePlayCardSkillTarget*>& targetList() const { return m_targetList; }
  void AddSkillTargetData(BattlePlayCardSkillTarget* data) {
    if (isEnableSkill) m_targetList.push_back(data);
  }
  void MakeBattleLog(BattleLogBlockGroup& log) const override;

  const bool isEnableSkill;

 protected:
  virtual void AddActName(BattleLogBlockGroup& log) const = 0;

 private:
  BattleVector<BattlePlayCardSkillTarget*> m_targetList;
};

// The abilities that a card plays at once.
class BattlePlayActCardAbility final : public BattlePlayActCard {
 public:
  BattlePlayActCardAbility(const BattleArena& arena, const BattleCard* card) : BattlePlayActCard(arena, card, true) {}
  bool isActAbility() const override { return true; }
  bool isActSpecialSkill() const override { return false; }

 protected:
  void AddActName(BattleLogBlockGroup&) const override {}
};

// A skill that a card plays, or an aura that it keeps up.
class BattlePlayActCardSkillFuncBase : public BattlePlayActCard {
 public:
  BattlePlayActCardSkillFuncBase(const BattleArena& arena, const BattleCard* card, const ICardTurnSkill* skill,
                                 bool bEnableAct)
      : BattlePlayActCard(arena, card, bEnableAct), cardSkill(skill) {}
  bool isActAbility() const override { return false; }
  bool isActSpecialSkill() const override {
    return cardSkill && cardSkill->turnSkillKind == ICardTurnSkill::eKind::Special;
  }

  const ICardTurnSkill* const cardSkill;
};

// A card's own turn to act.
class BattlePlayActCardSkillFunc final : public BattlePlayActCardSkillFuncBase {
 public:
  using BattlePlayActCardSkillFuncBase::BattlePlayActCardSkillFuncBase;
  bool isAuraStart() const override { return m_isAuraStart; }
  void SetAuraStart() { m_isAuraStart = true; }

 protected:
  void AddActName(BattleLogBlockGroup& log) const override;

 private:
  bool m_isAuraStart = false;
};

// What a running aura does in one phase.
class BattlePlayActCardAura final : public BattlePlayActCardSkillFuncBase {
 public:
  using BattlePlayActCardSkillFuncBase::BattlePlayActCardSkillFuncBase;

 protected:
  void AddActName(BattleLogBlockGroup& log) const override;
};

// A card strikes back, once for each hit it took.
class BattlePlayCardCounterAttack final : public BattlePlayCard {
 public:
  BattlePlayCardCounterAttack(const BattleArena& arena, const BattleCard* card, int cntRecDamage)
      : BattlePlayCard(card), m_cntRecvDamageForCounterAttack(cntRecDamage), m_targets(arena) {}
  const BattleVector<BattlePlaySkillTargetCounterAttack*>& targets() const { return m_targets; }
  BattlePlaySkillTargetCounterAttack& AddTargetData(Skill::eRowFlag targetRow, int idxMoveTargetCell);
  void MakeBattleLog(BattleLogBlockGroup& log) const override;

 private:
  int m_cntRecvDamageForCounterAttack;
  BattleVector<BattlePlaySkillTargetCounterAttack*> m_targets;
};

// A card is summoned.
class BattlePlayCreateToken final : public BattlePlayCard {
 public:
  BattlePlayCreateToken(const BattleCard* tokenCard, bool bNeedPlayDelay)
      : BattlePlayCard(tokenCard), isNeedPlayDelay(bNeedPlayDelay) {}
  void MakeBattleLog(BattleLogBlockGroup& log) const override;

  const bool isNeedPlayDelay;
};

// Cards changed places by chance. When that was called off there is no board to show.
class BattlePlaySkillShufflePos final : public IBattlePlayAct {
 public:
  BattlePlaySkillShufflePos(const BattleArena& arena, const BattleTeamList* teamList, Skill::eRowFlag left,
                            Skill::eRowFlag right);
  void MakeBattleLog(BattleLogBlockGroup& log) const override;

  const BattleTurnDeckList* turnDeckList = nullptr;  // as the boards stand afterwards
  Skill::eRowFlag rowFlags[Battle::TEAM_COUNT] = {};
};

// A cell of the board got a status, lost it, or passed it on. The log doesn't tell.
class BattlePlayFieldEffect final : public IBattlePlayAct {
 public:
  enum class eType : int { FieldEffectStart, FieldEffectReplace, FieldEffectApply, FieldEffectEnd };
  BattlePlayFieldEffect(const BattleDeckCell& cell, eType t, Skill::eSkillFuncStatusSubType s, int v);
  void MakeBattleLog(BattleLogBlockGroup&) const override {}

  const int teamIndex;
  const bool isLeftDeck;
  const int cellIndex;
  const bool isExistFieldStatusEffect;
  const eType type;
  const Skill::eSkillFuncStatusSubType skillType;
  const int value;
};
