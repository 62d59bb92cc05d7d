#pragma once

#include "battle/engine/record/IBattlePlayAct.h"
#include "battle/engine/skill/BattlePlaySkillTarget.h"

// Trails that belong to a phase rather than to one card's act. How each writes itself into the log decides how the
// replay paces it.

class BattlePlayApplyBase : public BattlePlaySkillTargetBase, public IBattlePlayAct {
 public:
  using BattlePlaySkillTargetBase::BattlePlaySkillTargetBase;
  void MakeBattleLog(BattleLogBlockGroup& log) const override;
};

// Statuses that lose a turn or end, and what happens when they do.
class BattlePlaySkillEffectEnd : public BattlePlayApplyBase {
 public:
  using BattlePlayApplyBase::BattlePlayApplyBase;
  bool IsSkillEffectEnd() const override { return true; }
  // None when there is nothing to list.
  void AddTargetCardEffectStatLogDecTurn(const BattleCard* card, BattleVector<int16_t> lstStatID);
  void AddTargetCellEffectEnd(const BattleDeckCell& cell, Skill::eSkillFuncStatusSubType skill, int val);
};

// Poison and curse: one card after the other.
class BattlePlayDamageTypeApplyOneByOne final : public BattlePlaySkillEffectEnd {
 public:
  using BattlePlaySkillEffectEnd::BattlePlaySkillEffectEnd;
};

// Burst: all at once.
class BattlePlayDamageApplyAllOnce final : public BattlePlaySkillEffectEnd {
 public:
  using BattlePlaySkillEffectEnd::BattlePlaySkillEffectEnd;
};

// What the statuses of cells do to the cards on them.
class BattlePlayFieldStatusEffectApply final : public BattlePlayApplyBase {
 public:
  using BattlePlayApplyBase::BattlePlayApplyBase;
};

// What happens to a card before or after its act.
class BattlePlaySkillTargetSimpleBase : public BattlePlaySkillTargetBase, public IBattlePlayAct {
 public:
  using BattlePlaySkillTargetBase::BattlePlaySkillTargetBase;
  void MakeBattleLog(BattleLogBlockGroup& log) const override;

 protected:
  virtual bool isBattleLogStartWithLine() const = 0;
};

// A status that ends by itself before its card acts.
class BattlePlaySkillTargetAutoCanceled final : public BattlePlaySkillTargetSimpleBase {
 public:
  using BattlePlaySkillTargetSimpleBase::BattlePlaySkillTargetSimpleBase;

 protected:
  bool isBattleLogStartWithLine() const override { return true; }
};

// One blow of a counterattack.
class BattlePlaySkillTargetCounterAttack final : public BattlePlaySkillTargetSimpleBase,
                                                 public IBattlePlayCardSkillTarget {
 public:
  BattlePlaySkillTargetCounterAttack(const BattleArena& arena, Skill::eRowFlag targetRow, int idxMoveTargetCell)
      : BattlePlaySkillTargetSimpleBase(arena), m_targetRowFlag(targetRow), m_moveTargetCellIndex(idxMoveTargetCell) {}
  Skill::eRowFlag targetRowSelf() const override { return Skill::eRowFlag::None; }
  Skill::eRowFlag targetRowOther() const override { return m_targetRowFlag; }
  int moveTargetCellIndex() const override { return m_moveTargetCellIndex; }

 protected:
  bool isBattleLogStartWithLine() const override { return false; }

 private:
  Skill::eRowFlag m_targetRowFlag;
  int m_moveTargetCellIndex;
};
