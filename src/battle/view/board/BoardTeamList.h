#pragma once

#include "battle/view/board/BoardTeam.h"

class BattlePlayCreateToken;
class BattlePlayData;
class BattlePlayDeckSkillBase;
class BattlePlayRoundClear;
class BattlePlaySkillFuncTargetBase;
class IBattlePlayCardSkillTarget;

// The board with both sides. What is shown answers the seconds to wait.
class BoardTeamList : public BehaviourEx {
 public:
  void InitBoard();
  void LoadDeckSkillEffect(const BattlePlayData& playData);

  void ApplyDeckData(const BattleCardObjList& cards, int idxRound, const BattleTurnDeckList& turnDecks);
  void ApplyTurnDecks(const BattleCardObjList& cards, const BattleTurnDeckList& turnDecks, bool bPaused,
                      bool bPlayAppearAni, int idxRound, RowShift* shift);

  BoardTeam* GetTeamBoard(int idxTeam) const;
  BoardCell* GetBoardCell(int idxTeam, int idxCell) const;

  void HideAllEffects();
  void HideFieldStatusEffectAll();
  void ShowFieldStatusEffect(int idxTeam, int idxCell, bool bShow);
  float ShowMissEffect(const BattleCardObj* attacker, const IBattlePlayCardSkillTarget& target);
  float ShowTargetSearchEffect(const BattleCardObj* attacker, const IBattlePlayCardSkillTarget& target);
  float ShowDeckSkillEffect(const BattlePlayDeckSkillBase& deckSkill);
  float ShowAttackEffect(const BattlePlaySkillFuncTargetBase& target);

  float ChangePos_Show2PointTargetEffect(int idxTeam, int idxCell1, int idxCell2);
  float ChangePos_2Point(int idxTeam, int idxCell1, int idxCell2, RowShift& shift);
  float ShowChangePosTargetEffect(Skill::eRowFlag left, Skill::eRowFlag right);
  float CreateToken(const BattleCardObjList& cards, const BattlePlayCreateToken& token);
  void PlayRoundClear_ShiftRow(const BattleCardObjList& cards, const BattlePlayRoundClear& roundClear, RowShift& shift);
  // A negative index sends it back to its own cell. True when it has set out.
  bool MoveCardToCellForAttackOrReturn(BattleCardObj& attacker, int idxMoveTargetCell);

 private:
  // Both sides of a skill as the one who plays it sees them.
  struct Sides {
    BoardTeam* own;
    BoardTeam* other;
  };
  Sides SidesOf(int idxTeam) const;

  std::vector<Ref<BoardTeam>> m_teamBoards;
  // A card's place in the drawing order, by the line that it stands in.
  int m_cardSortOrderBase = 1, m_cardSortOrderOffset = 10;
  SCENE_FIELDS(BehaviourEx, m_teamBoards, m_cardSortOrderBase, m_cardSortOrderOffset)
};
