/*
 * Abstract stage for a replay: the steps of a BattlePlayBlockGroup call it to show something, and
 * the seconds they get back become the pause before the next beat. BattleRoundLogList calls it as
 * well, to reveal lines of the log and to report the end of the round. It gets at single cards
 * through GetBattleCardObj, whose operations answer waits in the same way. The flag for scaled
 * time is passed by reference through the whole chain, so the last value written during a call of
 * Play is the one its caller sees.
 */
#pragma once

#include "battle/engine/Battle.h"
#include "battle/engine/Skill.h"

// Names suffice for the pointers and references below, which keeps the headers of the record
// classes out of this one.
class BattleCard;
class BattlePlayActCard;
class BattlePlayActCardSkillFuncBase;
class BattlePlayCard;
class BattlePlayCreateToken;
class BattlePlayDeckSkillBase;
class BattlePlayFieldEffect;
class BattlePlayPhase;
class BattlePlayRoundClear;
class BattlePlaySkillFuncTargetBase;
class BattlePlaySkillShufflePos;
class BattlePlaySkillTarget;
class BattlePlayTargetCard;
class BattlePlayTargetCardEffectStatLogDecTurn;
class BattlePlayTargetCardEffectStatLogEnd;
class BattlePlayTurn;
class BattleRoundLogList;
class IBattleCardObj;
class IBattlePlayCardSkillTarget;

// The stage on which a battle is shown. Every operation answers the seconds to wait, and bAllowScaledTime tells whether
// that wait follows the speed that the player chose.
class IBattleLogPlayBlockPlayer {
 public:
  virtual ~IBattleLogPlayBlockPlayer() = default;
  // The answer is a pointer, and this declaration doesn't promise that it is set.
  virtual IBattleCardObj* GetBattleCardObj(const BattleCard* card) = 0;
  // From now on so many lines of the log are shown; those from the first index on are new.
  virtual void PB_SetBattleLogTextCount(const BattleRoundLogList& logList, int idxFirst, int count) = 0;
  // This and the next operation answer no wait and have no flag for scaled time, so a step that
  // calls them must supply its own seconds.
  virtual void PB_SetStatLogDecTurn(const BattlePlayTargetCardEffectStatLogDecTurn& data) = 0;
  virtual void PB_SetStatLogEnd(const BattlePlayTargetCardEffectStatLogEnd& data) = 0;
  // BattleRoundLogList::Play sets the flag to true beforehand, so an implementation needs to write
  // it only for a wait that must not be scaled. Steps of one beat share the flag: if one sets it
  // to false and no later one changes it, that holds for the whole beat's wait, even if another
  // step's is the longest.
  virtual float PB_PlayFlashTurn(const BattlePlayTurn& turn, bool& bAllowScaledTime) = 0;
  virtual float PB_PlayFlashPhase(const BattlePlayPhase& phase, bool& bAllowScaledTime) = 0;
  virtual float PB_SetActCardBegin(const BattlePlayActCard& act, bool& bAllowScaledTime) = 0;
  virtual float PB_SetActCardConfuseBegin(const BattlePlayActCard& act, bool& bAllowScaledTime) = 0;
  virtual float PB_SetActCardEnd(const BattlePlayActCard& act, bool& bAllowScaledTime) = 0;
  virtual float PB_SetCounterAttackEnd(const BattleCard* actCard, bool& bAllowScaledTime) = 0;
  // The flag bDisableAction tells apart two cases of a card that doesn't act, so both go through
  // this operation.
  virtual float PB_SetCardActNone(const BattleCard* actCard, bool bDisableAction, bool& bAllowScaledTime) = 0;
  virtual float PB_ShowSpecialSkillFlashStart(const BattlePlayActCardSkillFuncBase& act, bool& bAllowScaledTime) = 0;
  virtual float PB_ShowSpecialSkillFlashEnd(const BattlePlayActCardSkillFuncBase& act, bool& bAllowScaledTime) = 0;
  virtual float PB_MoveCardToCellForAct(const BattleCard* actCard, int idxCell, bool& bAllowScaledTime) = 0;
  virtual float PB_ShowTargetCellEffectOn(const BattleCard* actCard, const IBattlePlayCardSkillTarget& target,
                                          bool& bAllowScaledTime) = 0;
  virtual float PB_ShowDeckSkillEffect(const BattlePlayDeckSkillBase& deckSkill, bool& bAllowScaledTime) = 0;
  virtual float PB_ShowAttackEffect(const BattlePlaySkillFuncTargetBase& target, bool& bAllowScaledTime) = 0;
  virtual float PB_ShowFieldStatusEffect(const BattlePlayFieldEffect& field, bool& bAllowScaledTime) = 0;
  virtual float PB_PlayTargetCard(const BattlePlayTargetCard& targetCard, bool& bAllowScaledTime) = 0;
  virtual float PB_PlayMissCell(const BattleCard* actCard, const BattlePlaySkillTarget& target,
                                bool& bAllowScaledTime) = 0;
  // A single team index covers both cells, so the two always belong to the same team.
  virtual float PB_ShowChange2PointTargetEffect(int idxTeam, int idxCell1, int idxCell2, bool& bAllowScaledTime) = 0;
  virtual float PB_PlayChange2Pos(int idxTeam, int idxCell1, int idxCell2, bool& bAllowScaledTime) = 0;
  // The rows of both teams are given in one call, one flag value for each side.
  virtual float PB_PlayShuffleReservedEffect(Skill::eRowFlag left, Skill::eRowFlag right, bool& bAllowScaledTime) = 0;
  virtual float PB_PlayShuffleTargetEffect(const BattlePlaySkillShufflePos& shuffle, bool& bAllowScaledTime) = 0;
  virtual float PB_PlayShufflePos(const BattlePlaySkillShufflePos& shuffle, bool& bAllowScaledTime) = 0;
  virtual float PB_PlayCreateToken(const BattlePlayCreateToken& token, bool& bAllowScaledTime) = 0;
  // bNeedPlayDelay comes from the caller, while the wait itself is still the value answered.
  virtual float PB_PlayEffectAct(const BattlePlayCard& card, Battle::eApplyState applyState, bool bNeedPlayDelay,
                                 bool& bAllowScaledTime) = 0;
  virtual float PB_PlayChangeAscendingSortAG(bool& bAllowScaledTime) = 0;
  // The three parts of a round's clearing take the same record and answer a wait each, so they can
  // be shown as separate steps.
  virtual float PB_PlayRoundClear_UncreateToken(const BattlePlayRoundClear& roundClear, bool& bAllowScaledTime) = 0;
  virtual float PB_PlayRoundClear_CancelStatus(const BattlePlayRoundClear& roundClear, bool& bAllowScaledTime) = 0;
  virtual float PB_PlayRoundClear_ShiftRow(const BattlePlayRoundClear& roundClear, bool& bAllowScaledTime) = 0;
  // BattleRoundLogList::Play moves from one turn to the next without calling this itself.
  virtual float PB_SetTurnEnd(bool& bAllowScaledTime) = 0;
  // Called by BattleRoundLogList::Play when no turn is selected, either past the last one or
  // before the first. The answer becomes the delay that Play hands back.
  virtual float PB_SetRoundEnd(bool& bAllowScaledTime) = 0;
};
