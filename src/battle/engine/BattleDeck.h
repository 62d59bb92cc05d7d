#pragma once

#include <string>

#include "battle/engine/BattleDeckBase.h"
#include "battle/engine/BattleDeckCell.h"
#include "battle/engine/BattleDeckInfo.h"
#include "battle/engine/BattleDeckSkill.h"
#include "battle/engine/BattlePlayFileData.h"
#include "battle/engine/BoardList.h"
#include "battle/engine/card/BattleCardType.h"

class BattlePlayPhase;
class BattlePlaySkillTargetBase;
struct PlayAt;

// The cards of one fight, on their side of the board.
class BattleDeck : public BattleDeckBase<BattleDeckCell> {
 public:
  BattleDeck(BattleTeam& team, int idxDeck, const BattleDeckInfo& info);
  BattleDeck(BattleTeam& team, int idxDeck, const IMasterDataNpc& npc, int npcForceLevel);
  BattleDeck(BattleTeam& team, int idxDeck, const BattlePlayFileData::DeckData& data);

  int teamIndex() const;
  bool isLeftDeck() const;
  BattleTeam& battleTeam() const { return m_battleTeam; }
  const BattleDeckSkill* deckSkill() const { return m_deckSkill; }
  const BattleVector<BattleCard*>& battleCards() const { return m_battleCards; }
  int addSpecialGauge() const { return m_addSpecialGauge; }

  int GetCardCount(bool bAlive) const;
  int GetAliveAttrCardCount(Card::eAttributeType attrType) const;
  // Whether no ordinary card lives. Summoned ones don't keep a deck alive.
  bool IsAllDead() const;
  bool IsAnybodyAlive() const;
  void AddTargetCells(Skill::eRowFlag rowFlag, CellList& lstTargetCell);
  // Only cells whose living card draws attacks.
  void addTargetEffectCardCells(Skill::eRowFlag rowFlag, CellList& lstTargetCell);
  CardList GetAliveTargetCards(Skill::eRowFlag rowFlag) const;
  // Empty cells, and those where a summoned card of this kind has fallen.
  void GetCreateTokenTargetCells(eBattleCardType tokenCardType, int tokenCardPID, CellList& lstTargetCell);

  void ResetCounterAttackRecvDamgeCount();
  // Cards close up to the front, and the living step before the dead. True when anybody moved.
  bool CheckShiftRow();
  void OnRoundCleared(BattlePlayPhase& phaseData);
  void RemoveRuntimeBattleValues();

  // How many cells still hold a living ordinary card afterwards.
  int FieldStatusEffectApply(BattlePlayFieldStatusEffectApply& fieldStatusApplyData);
  // The trap's owner takes this many with it, by chance when not all have to go.
  void KillByDeathTrap(BattleCard& trapCard, int cntKill, const PlayAt& at);

  const int deckIndex;
  const int64_t userNo;
  const BattleString deckName;

 private:
  BattleDeck(BattleTeam& team, int idxDeck, int64_t userNo, std::string_view name);
  void AddCard(int idxCell, BattleCard* card);
  void doInitSpecialGaugeAndApplyToCard();
  void doInitDeckSkill(int pid, int level, uint8_t turn);
  bool CloseGaps();
  bool ShiftRow(int idxLine);

  BattleTeam& m_battleTeam;
  BattleDeckSkill* m_deckSkill = nullptr;
  BattleVector<BattleCard*> m_battleCards;
  int m_addSpecialGauge = 0;  // decks of many colours wait longer for their first special skills
};
