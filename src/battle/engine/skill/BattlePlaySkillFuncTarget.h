#pragma once

#include "battle/engine/skill/BattlePlaySkillTarget.h"

class BattlePlayActCard;
class BattlePlayActCardSkillFunc;
class BattlePlayPhase;
class BattlePlayTurn;

// One function of a skill, or one ability, within a card's act.
class BattlePlayCardSkillTarget : public BattlePlaySkillTarget, public IBattlePlayCardSkillTarget {
 public:
  using BattlePlaySkillTarget::BattlePlaySkillTarget;
  Skill::eRowFlag targetRowSelf() const override { return targetInfo().rowSelf; }
  Skill::eRowFlag targetRowOther() const override { return targetInfo().rowOther; }
  int moveTargetCellIndex() const override { return targetInfo().moveTargetCellIndex; }
  virtual void MakeSkillTargetLog(BattleLogBlockGroup& log, const BattlePlayActCard& actCard) const = 0;
};

// What acts and auras share: looking for targets, critical hits, and putting the function's effect on them.
class BattlePlaySkillFuncTargetBase : public BattlePlayCardSkillTarget {
 public:
  BattlePlaySkillFuncTargetBase(const BattleArena& arena, const IMasterDataSkillFunc& sf, int idxSkillFunc,
                                int cntSkillFunc)
      : BattlePlayCardSkillTarget(arena),
        masterSkillFunc(sf),
        skillFuncIndex(idxSkillFunc),
        skillFuncCount(cntSkillFunc),
        m_effectType(sf.GetEffectType()) {}

  virtual bool isAura() const { return false; }
  Skill::eSkillFuncEffectType effectType() const { return m_effectType; }
  int criticalNo() const { return m_criticalNo; }  // -1 for none
  void MakeSkillTargetLog(BattleLogBlockGroup& log, const BattlePlayActCard& actCard) const override;

  const IMasterDataSkillFunc& masterSkillFunc;
  const int skillFuncIndex;
  const int skillFuncCount;  // 0 when this isn't the function's first time

 protected:
  // The one who plays, the skill that is played, and the board. The first function's targets are kept for later ones
  // that aim at the same cards.
  struct Act {
    BattleCard& card;
    const ICardTurnSkill& turnSkill;
    BattleTeamList& teamList;
    CardList& lstSF1TargetCards;
  };
  EffectSource From(const Act& act) const;

  // Fills found, or answers the first function's own list when this one aims at the same cards. Null when there are
  // none.
  CardList* FindTargets(const Act& act, CardList& found);
  CardList SearchTargetCardsAndSetTargetInfo(const Act& act);
  void SaveSF1TargetCards(const Act& act, const CardList& targets) const;

  void CalcCritical(const Act& act);
  int CalcAttackValue(const BattleCard& card) const { return masterSkillFunc.CalcAttackValue(&card, m_criticalValue); }
  int CalcEffectValue() const;

  // Leaves out whom a status can't be put on. False when nobody is left.
  bool SetSkillEffectTargets(CardList& targets, const BattleCard& card, Skill::eSkillFuncStatusSubType subType);
  void addStatusEffect(const Act& act, const CardList& targets, Skill::eSkillFuncStatusSubType subType);
  void CreateTokenFamilia(const Act& act, int familiaCardPID);

  void onNoTarget() override;

 private:
  CardList GetTargetCardListAndSetTargetInfo(const Act& act);
  CardList& GetTargetCardsFromAccumTaretCardSF1(const Act& act);
  int CalcEffectValueByCardCount(int count) const;
  StatusValues ValuesOf(const Act& act, Skill::eSkillFuncStatusSubType subType) const;

  const Skill::eSkillFuncEffectType m_effectType;  // asked for again and again
  int m_criticalNo = -1;
  int m_criticalValue = 0;
};

// A function that a card plays when its turn to act comes.
class BattlePlaySkillFuncTarget final : public BattlePlaySkillFuncTargetBase {
 public:
  using BattlePlaySkillFuncTargetBase::BattlePlaySkillFuncTargetBase;

  // The whole act of a card: its skill, the roll, every function. Answers the team that has nobody left, or -1.
  static int PlaySkillFunc(BattlePlayTurn& turnPlayData, BattlePlayPhase& phasePlayData, BattleCard& atkCard,
                           BattleTeamList& teamList, BattleCard* prevActCard);

 private:
  struct ActInPhase : Act {
    BattlePlayTurn& turnPlayData;
    BattlePlayPhase& phasePlayData;
    BattleCard* prevActCard;
  };
  enum class eAct { Own, Repeated };
  static int Play(eAct which, BattlePlayTurn& turnPlayData, BattlePlayPhase& phasePlayData, BattleCard& atkCard,
                  BattleTeamList& teamList, BattleCard* prevActCard);
  bool StartsAura(const BattleCard& card, BattlePlayActCardSkillFunc& actCard, eAct which);
  void doPlaySkillFunc(const ActInPhase& act);
  void GetSideAttackTargetCardListAndSetTargetInfo(const Act& act, CardList& targets, bool& bRandomTarget);

  // True when the card that acted before is to repeat its skill.
  bool AddSkillFuncEffect(const ActInPhase& act, CardList& targets, bool bSideAttack);
  void AddCancelAura(CardList& targets);
  bool AddRepeat(const ActInPhase& act, const CardList& targets);
  void AddDrain(const Act& act, const CardList& targets, bool bSideAttack);
  void AddChangePos(const ActInPhase& act);
  void ShufflePositions(const ActInPhase& act);
  void AddFieldStatus(const Act& act);
};

// A function of a running aura.
class BattlePlayAuraTarget final : public BattlePlaySkillFuncTargetBase {
 public:
  using BattlePlaySkillFuncTargetBase::BattlePlaySkillFuncTargetBase;
  bool isAura() const override { return true; }

  static int PlayAuraSkill(BattlePlayPhase& phasePlayData, BattleCard& atkCard, bool bStartPhase,
                           BattleTeamList& teamList, int& ascendingAG_RemainTurn);

 private:
  void doPlayAuraSkill(const Act& act, int& idxAllDeadTeam, int& ascendingAG_RemainTurn);
  void AddAuraEffect(const Act& act, CardList& targets, int& ascendingAG_RemainTurn);
};
