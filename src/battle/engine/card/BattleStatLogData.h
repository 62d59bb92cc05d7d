#pragma once

#include <cstdint>
#include <string_view>

#include "battle/engine/MasterData.h"

class BattleDeckSkill;
struct BattleCardAccumState;

// A status as the player's list shows it: a copy, taken when a record or a snapshot was made.
struct BattleStatLogData {
  const IBattleSkill* ownerBattleSkill = nullptr;
  const IMasterDataSkillBase* masterSkill = nullptr;
  Skill::eStandardEffectType effectType = Skill::eStandardEffectType::INVALID;
  int16_t statLogID = 0;  // unique within the card
  bool isDependentState = false;
  Battle::eEffectStateSignType stateSignType = Battle::eEffectStateSignType::None;
  int value = 0;
  int16_t remainTurnCount = 0;

  BattleStatLogData() = default;
  explicit BattleStatLogData(const BattleCardAccumState& state);

  void DecTurnCount() { --remainTurnCount; }
  std::string_view skillName() const { return masterSkill ? masterSkill->GetSkillName() : std::string_view(); }
  const BattleDeckSkill* battleDeckSkill() const;  // null when no deck skill gave it
};
