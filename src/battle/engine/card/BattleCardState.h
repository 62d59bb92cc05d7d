#pragma once

#include "battle/engine/Card.h"

// How a card stands right now. Heals stop at the HP it came with, unless they are unlimited.
class BattleCardState {
 public:
  BattleCardState() = default;
  BattleCardState(int initHP, int spGauge, Card::eAttributeType attr)
      : baseHP(initHP), currHP(initHP), currSpGauge(spGauge), defenseAttrType(attr) {}

  int baseHP = 0;
  int currHP = 0;
  int currSpGauge = 0;  // turns until the special skill; negative without one
  int addAT = 0;
  int addAG = 0;
  Card::eAttributeType defenseAttrType = Card::eAttributeType::NONE;
  bool isStateAura = false;

  bool isAlive() const { return currHP > 0; }
  bool isDead() const { return currHP < 1; }

  void CopyFrom(const BattleCardState& source);  // all but the base HP
  void ResetState(int spGauge, Card::eAttributeType attr);
  void SetAttribute(Card::eAttributeType attr) { defenseAttrType = attr; }
  int HalfHP();
  int IncHP(int addHP, bool bUnlimited) { return SetHP(currHP + addHP, bUnlimited); }
  int SetHP(int hp, bool bUnlimited);
  void ForceSetHP(int hp) { currHP = hp; }
  // The damage comes back as what was really taken.
  int DecHP(int& damage, bool bAllowDead);
  void AddSpGauge(int delta);
  void DecSpGauge();
};
