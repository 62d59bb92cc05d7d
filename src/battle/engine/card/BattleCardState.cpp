#include "battle/engine/card/BattleCardState.h"

#include <algorithm>

void BattleCardState::CopyFrom(const BattleCardState& source) {
  const int hp = baseHP;
  *this = source;
  baseHP = hp;
}

void BattleCardState::ResetState(int spGauge, Card::eAttributeType attr) {
  *this = BattleCardState(baseHP, spGauge, attr);
}

int BattleCardState::HalfHP() {
  if (currHP > 1) currHP /= 2;
  return currHP;
}

int BattleCardState::SetHP(int hp, bool bUnlimited) {
  currHP = bUnlimited ? hp : std::min(hp, std::max(baseHP, currHP));
  return currHP;
}

int BattleCardState::DecHP(int& damage, bool bAllowDead) {
  if (damage < currHP) {
    currHP -= damage;
  } else {
    const int before = currHP;
    currHP = bAllowDead ? 0 : 1;
    damage = before - currHP;
  }
  return currHP;
}

void BattleCardState::AddSpGauge(int delta) {
  if (currSpGauge >= 0) currSpGauge = std::max(0, currSpGauge + delta);
}

void BattleCardState::DecSpGauge() {
  if (currSpGauge > 0) --currSpGauge;
}
