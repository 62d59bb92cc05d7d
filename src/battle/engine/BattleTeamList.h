#pragma once

#include "battle/engine/BattleTeam.h"
#include "battle/engine/skill/BattlePlaySkillTarget.h"

class BattlePlayPhase;
class BattlePlayTurn;

// The board: both teams and every card summoned so far, and all that can be asked about who stands where.
class BattleTeamList {
 public:
  // Each side comes from a deck, from the enemies of a stage, or from a saved battle.
  template <class Left, class Right>
  BattleTeamList(const BattleArena& arena, Battle::eModeType mode, const IMasterTableManager& tblMgr, const Left& left,
                 const Right& right)
      : battleMode(mode),
        m_arena(arena),
        m_tblMgr(tblMgr),
        m_lstCreateTokenCard(arena),
        m_left(*this, Battle::LEFT_TEAM_INDEX, left),
        m_right(*this, Battle::RIGHT_TEAM_INDEX, right) {}

  BattleArena arena() const { return m_arena; }
  const IMasterTableManager& tables() const { return m_tblMgr; }
  int Count() const { return Battle::TEAM_COUNT; }
  const BattleTeam* GetTeam(int i) const { return i == 0 ? &m_left : i == 1 ? &m_right : nullptr; }
  BattleTeam* GetTeam(int i) { return i == 0 ? &m_left : i == 1 ? &m_right : nullptr; }
  BattleDeck* GetDeck(int idxTeam) const;
  BattleDeck* GetOtherDeck(int idxTeam) const { return GetDeck(Battle::ConvToOtherTeamIndex(idxTeam)); }

  // The first team without a living ordinary card, or -1.
  int GetAllDeadTeamIndex() const;
  bool IsTeamCardAllDead(int idxTeam) const;
  int GetAllDeckCardCount(bool bAlive) const { return GetDeckCardCount(0, bAlive) + GetDeckCardCount(1, bAlive); }
  int GetDeckCardCount(int idxTeam, bool bAlive) const;
  int GetOtherDeckCardCount(int idxSelfTeam, bool bAlive) const {
    return GetDeckCardCount(Battle::ConvToOtherTeamIndex(idxSelfTeam), bAlive);
  }
  int GetDeckAliveAttrCardCount(int idxTeam, Card::eAttributeType attrType) const;

  // Each step of a turn in which cards act one after the other has a number, and remembers with it who has acted.
  int BeginActingStep() { return ++m_actingStep; }
  // Who acts next among those that haven't yet. A team without anybody left (summoned cards count here) is written
  // into idxAllDeadTeamIndex, and then nobody acts.
  BattleCard* GetTopAGCard(bool bDescendingAG, int actingStep, int& idxAllDeadTeamIndex);
  // Called by whatever holds an AG, a cell's card or a team's deck when that changes.
  void ForgetActingOrder() { m_actingOrder.clear(); }
  void ResetCounterAttackRecvDamgeCount();
  void NoteCounterDue() { m_isCounterDue = true; }  // somebody was hit who strikes back
  // The other side strikes back at the card that has just acted. Answers the team that has nobody left, or -1.
  int PlayCounterAttack(BattlePlayPhase& phasePlayData, BattleCard& targetCard);
  bool CheckShiftRow();
  void SetRoundClear(int idxWinnerTeam, BattlePlayTurn& turnData);
  void RemoveRuntimeBattleValues();

  BattleCard* CreateToken(BattleTeam& team, eBattleCardType cardType, int cardPID, int cardLevel);
  const BattleVector<BattleCard*>& createTokenCards() const { return m_lstCreateTokenCard; }

  // Countdowns, team by team and cell by cell. The first four tell a team that nobody is left of.
  void Burst_DecTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData, int& idxAllDeadTeamIndex);
  void Poison_DecTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData, int& idxAllDeadTeamIndex);
  void Curse_DecTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData, int& idxAllDeadTeamIndex);
  void Trans_DecTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData, int& idxAllDeadTeamIndex);
  void Rebirth_DecTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData);
  void RegenHP_DecTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData);
  void StatEffect_DecTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData);
  void FieldStatusEffect_DecTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData);
  void FieldStatusEffectApply(BattlePlayPhase& phaseData, int& idxAllDeadTeamIndex);

  // Where a skill aims: the cells of its range and pattern, own side first.
  CellList GetTargetCellList(const BattleCard& atkCard, const IMasterDataCardSkillBase& skill, TargetInfo& info) const;
  CellList GetTargetCellList(const BattleCard& atkCard, Skill::eRangeType range, Skill::eRowFlag rowFlag,
                             TargetInfo& info) const;
  // Whom it reaches there, in the order in which they are hit. May draw.
  CardList GetTargetCardList(const BattleCard& atkCard, const ICardTurnSkill* turnSkill,
                             const IMasterDataCardSkillBase& skill, TargetInfo& info) const;
  CardList GetTargetCardList(const BattleCard& atkCard, const ICardTurnSkill* turnSkill,
                             const IMasterDataCardSkillBase& skill, Skill::eRangeType range, TargetInfo& info) const;
  // The same among cards that draw attacks to themselves.
  CardList GetTargetEffectCards(const BattleCard& atkCard, const ICardTurnSkill* turnSkill,
                                const IMasterDataCardSkillBase& skill, TargetInfo& info) const;
  CardList GetSideAttackTargetCardList(const ICardTurnSkill* turnSkill, const IMasterDataCardSkillBase& skill,
                                       int idxTeam, Skill::eRowFlag rowFlag, bool& bRandomTarget) const;
  CardList GetRandomShuffleTargetCardList(const ICardTurnSkill* turnSkill, const IMasterDataCardSkillBase& skill,
                                          int idxTeam, Skill::eRowFlag rowFlag) const;

  // Whether a skill is played at all this time.
  bool CheckBehaviorTerm(const IMasterDataCardSkillBase& skill, const BattleCard& atkCard) const;
  // Whether a status is in force for a card right now.
  static bool CheckActiveTerm(const BattleCard* card, const ICardTurnSkill* turnSkill,
                              const IMasterDataCardSkillBase* statusSkill, Skill::eTermType termType);
  static bool CheckConditionTerm(const BattleCard& card, Skill::eTermType termType, int termVal);

  const Battle::eModeType battleMode;

 private:
  enum class eCells { All, WithTargetEffect };
  CellList FindCells(eCells which, const BattleCard& atkCard, Skill::eRangeType range, Skill::eRowFlag rowFlag,
                     TargetInfo& info) const;
  CardList getTargetTermCardList(const ICardTurnSkill* turnSkill, const IMasterDataCardSkillBase& skill,
                                 CellList& cells, bool& bRandomTarget) const;
  void CheckTargetTerm(const ICardTurnSkill* turnSkill, const IMasterDataCardSkillBase& skill, bool bAlive,
                       CellList& cells) const;
  CellList GetTargetCardListByTargetTerm(CellList cells, Skill::eTermType termType, int termVal) const;

  CardList SortByAG(bool bDescendingAG) const;

  BattleArena m_arena;
  const IMasterTableManager& m_tblMgr;
  BattleVector<BattleCard*> m_lstCreateTokenCard;
  CardList m_actingOrder;  // the living and the dead; mostly holds for several turns
  bool m_isOrderDescending = true;
  BattleTeam m_left;
  BattleTeam m_right;
  int m_actingStep = 0;
  bool m_isCounterDue = false;
};
