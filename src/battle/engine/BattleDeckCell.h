#pragma once

#include "battle/engine/BattleArena.h"
#include "battle/engine/Deck.h"
#include "battle/engine/MasterData.h"

class BattleCard;
class BattlePlayFieldStatusEffectApply;
class BattlePlaySkillEffectEnd;
class BattleTeam;

// A status that lies on a cell.
struct FieldStatusEffect {
  Skill::eSkillFuncStatusSubType skillType;
  const ICardTurnSkill* turnSkill;
  const IMasterDataSkillFunc* skillFunc;
  int turnCount;  // of the status on the cell
  int effectValue;
  bool isPlusValue;
  int effectTurnCount;  // of the status on the cards that it is given to
};

// A place on the board. It may carry statuses of its own, which it gives anew, each turn, to whoever stands there.
class BattleDeckCell {
 public:
  BattleDeckCell(int idxCell, BattleTeam& team, const BattleArena& arena)
      : cellIndex(idxCell), m_battleTeam(team), m_lstFieldStatusEffect(arena) {}

  int rowIndex() const { return Deck::ConvCellIndexToRowIndex(cellIndex); }
  int lineIndex() const { return Deck::ConvCellIndexToLineIndex(cellIndex); }
  int teamIndex() const;
  bool isEmpty() const { return !m_dataCard; }
  BattleCard* cardData() const { return m_dataCard; }
  // A card that is set somewhere stands there from then on. An emptied cell leaves its former card's place alone.
  void SetCard(BattleCard* card);

  bool isExistFieldStatusEffect() const { return !m_lstFieldStatusEffect.empty(); }
  // One of each type: true when it took the place of another.
  bool AddFieldStatusEffect(const FieldStatusEffect& effect);
  void FieldStatusEffectApply(BattlePlayFieldStatusEffectApply& fieldStatusApplyData);
  void DecFieldStatusEffectTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData);
  bool FieldStatusEffectCancel();

  const int cellIndex;

 private:
  BattleTeam& m_battleTeam;
  BattleCard* m_dataCard = nullptr;
  BattleVector<FieldStatusEffect> m_lstFieldStatusEffect;
};
