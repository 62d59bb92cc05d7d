#pragma once

#include <cstdint>
#include <optional>

#include "battle/engine/ConfuseSkill.h"
#include "battle/engine/card/BattleCardType.h"
#include "battle/engine/card/StatusKinds.h"

class BattleCard;

// Who puts an effect on a card, and with what. Any of the three may be missing.
struct EffectSource {
  const IBattleSkill* ownerSkill = nullptr;     // the skill being played, as the player knows it
  const IMasterDataSkillBase* skill = nullptr;  // the function, ability or deck skill that says what happens
  BattleCard* atkCard = nullptr;
};

// What a status brings along besides its kind; each kind reads what it needs.
struct StatusValues {
  int val = 0;
  int val2 = 0;
  Card::eAttributeType attr = Card::eAttributeType::NONE;
};

// What a skill cancels when it names no single effect. The numbers are those of the tables.
struct CancelChoice {
  static constexpr int c_plus = 1, c_minus = 2;
  static constexpr int c_oldestFirst = 1, c_newestFirst = 2;

  int type = 0;      // raises, cuts, or anything
  int countMax = 0;  // so many kinds of statuses; 0 for all of them
  int order = 0;
};

// A change of AT or AG.
struct StatChange {
  eBattleCardStat stat = eBattleCardStat::AT;
  int delta = 0;
  bool bUp = true;  // what the change means, whatever its sign
  int cntTurn = 0;
  bool bNeedEndLog = true;
  std::optional<Battle::eEffectType> type = {};  // when it is no plain change
};

// One status on a card.
struct BattleCardAccumState {
  eStatus status;
  bool isFromAbility = false;
  bool isDisableCancel = false;  // resists ordinary cancels
  bool isNeedEndLog = true;
  bool isHeld = true;    // still works
  bool isListed = true;  // still stands in the list that the player sees
  Battle::eEffectStateSignType effectStateSignType = Battle::eEffectStateSignType::None;
  int16_t statLogID = 0;
  int16_t ownTurnCount = 0;
  int statVal = 0;
  int statVal2 = 0;
  Card::eAttributeType attr = Card::eAttributeType::NONE;
  const IBattleSkill* ownerBattleSkill = nullptr;
  const IMasterDataSkillBase* masterSkill = nullptr;
  const BattleCardAccumState* ownerState = nullptr;  // lasts as long as that one
  BattleCard* guardCard = nullptr;
  const Skill::ConfuseSkill* confuseSkill = nullptr;

  bool isDependentState() const { return ownerState != nullptr; }
  int16_t remainTurnCount() const;
  // The value that the player's list shows.
  int mainValueForStatLog() const;
  int abilityDupCheckID() const;
  Skill::eStandardEffectType standardEffectType() const { return KindOf(status).effect; }

  // One turn less; false once it has run out.
  bool DecTurnCount();
  // Some statuses only work while a card fulfils a condition: the attacker for those that meet hits, else the holder.
  bool CheckActiveTerm(const BattleCard* atkCard, const BattleCard* selfCard) const;
  void Release();
};
