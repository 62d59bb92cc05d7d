#include "battle/engine/card/BattleStatLogData.h"

#include "battle/engine/BattleDeckSkill.h"
#include "battle/engine/card/BattleCardAccumState.h"

BattleStatLogData::BattleStatLogData(const BattleCardAccumState& state)
    : ownerBattleSkill(state.ownerBattleSkill),
      masterSkill(state.masterSkill),
      effectType(state.standardEffectType()),
      statLogID(state.statLogID),
      isDependentState(state.isDependentState()),
      stateSignType(state.effectStateSignType),
      value(state.mainValueForStatLog()),
      remainTurnCount(state.remainTurnCount()) {}

const BattleDeckSkill* BattleStatLogData::battleDeckSkill() const {
  return dynamic_cast<const BattleDeckSkill*>(ownerBattleSkill);
}
