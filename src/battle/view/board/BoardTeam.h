#pragma once

#include <vector>

#include "battle/engine/BattleTurnDeckList.h"
#include "battle/engine/Skill.h"
#include "battle/view/board/BoardCell.h"
#include "framework/tweens/SimpleTweenPosTarget.h"
#include "util/Event.h"

class BattleCardObjList;

// Cards that are about to slide to another cell: the stage moves them together, and tells them when they are there.
struct RowShift {
  std::vector<Ref<SimpleTweenPosTarget>> targets;
  Event<>& onDone;
};

// One side of the board: three cells in each of three rows, the front row first.
class BoardTeam : public BehaviourEx {
 public:
  void InitBoard(int idxTeam, int cardSortOrderBase, int cardSortOrderOffset);
  void CreateDeckSkillEffect(const MasterData_DeckSkill& deckSkill);
  BoardCell* GetBoardCell(int idxCell) const;

  // Who fights on this side in this round. A new deck stays hidden until it appears.
  void LinkToDeckData(const BattleCardObjList& cards, const BattleTurnDeck& deck, int idxRound);
  // `shift` is null when everybody is put there at once.
  void ApplyTurnDeck(const BattleCardObjList& cards, const BattleTurnDeck& deck, bool bPaused, bool bPlayAppearAni,
                     int idxRound, RowShift* shift);

  void HideAllEffects();
  void HideFieldStatusEffectAll();
  void ShowTargetSearchEffect(Skill::eRowFlag rowFlag);
  void ShowAttackEffect(Skill::eRowFlag rowFlag, bool isRandomTarget, bool hasHit);  // along each full line and row
  // Each answers the seconds to wait.
  float ShowMissEffect(Skill::eRowFlag rowFlag);
  float ShowChangePosTargetEffect(Skill::eRowFlag rowFlag);  // on those who live
  float ShowDeckSkillEffect(int effectID);

 private:
  static void PlayAttackSound(Skill::eRowFlag rowFlag, bool hasFullRows, bool hasFullLines, bool hasHit);

  template <class Call>
  void ForEachCell(Skill::eRowFlag rowFlag, Call call) const {
    for (const Ref<BoardCell>& cell : m_cells)
      if (cell && Skill::CheckRowFlag(rowFlag, cell->cellIndex())) call(*cell);
  }

  int m_teamIndex = 0;
  std::vector<Ref<BoardCell>> m_cells;
  Ref<BattleDeckSkillEffectPack> m_deckSkillEffectPack;
  SCENE_FIELDS(BehaviourEx)
};
