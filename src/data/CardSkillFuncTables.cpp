/*
 * Ties each skill function to the row that describes its effect, and writes function and ability
 * rows into the checksum buffer. Once the tables are loaded, OnLoadDoneAllTables runs
 * FindDescription over the functions and stores the result in masterSkillEffect, which
 * IsNewSkillEffect reads later. Ability names are looked up on demand instead.
 */
#include "data/CardSkillFuncTables.h"

#include "data/MasterDataContext.h"
#include "data/MasterTable_Text.h"
#include "data/SkillEffectTables.h"

namespace {
const MasterData_CardSkillEffect* FindDescription(const MasterData_CardSkillFunc& function) {
  using enum Skill::eSkillFuncStatusSubType;
  constexpr int asDown = 2;  // some functions say so in place of -1
  const auto subType = static_cast<Skill::eSkillFuncStatusSubType>(function.effectSubType);
  const auto find = [&](int16_t auraSubType, int value) {
    return MasterTable_CardSkillEffect::GetSkillEffectData(function.effectType, function.effectSubType, auraSubType,
                                                           value);
  };
  // 2 becomes -1 and other values pass unchanged, so a function storing 2 finds the same
  // description as one storing -1.
  const auto findSigned = [&](int value) { return find(0, value == asDown ? -1 : value); };

  if (function.IsSortOfAura() && subType == Aura_HEAL_HP) return find(0, function.param1);
  if (function.IsSortOfAura() && subType == Aura_CANCEL_STATUS) {
    const auto cancelled = static_cast<int16_t>(function.effectVal);  // the lower half; the upper holds more
    // With effectVal 0x30005 the lower half is 5, which becomes the sub type while the whole
    // effectVal stays the value; with a lower half of 0, param1 decides.
    return cancelled != 0 ? find(cancelled, function.effectVal) : findSigned(function.param1);
  }
  if (function.effectType == Skill::eSkillFuncEffectType::CANCEL_STATUS && subType == None)
    return findSigned(function.effectVal);
  return find(0, function.effectVal);
}
}  // namespace

void MasterData_CardSkillFunc::FillBuffersForCheckSum(std::string& sb) const {
  AppendChecksum(sb, *this);
}

bool MasterData_CardSkillFunc::IsNewSkillEffect() const {
  // A function without a linked description counts as not new.
  return masterSkillEffect && MasterDataContext::Current().IsNewSkillEffect(*masterSkillEffect);
}

std::string MasterData_CardSkillAbility::abilityNameText() const {
  return MasterTable_Text::GetText(abilityName);
}

void MasterData_CardSkillAbility::FillBuffersForCheckSum(std::string& sb) const {
  AppendChecksum(sb, PID, effectType, effectVal, effectValAttr, activeTurn, effectTurn, activeInterval, activeTiming,
                 behaviorTermType, behaviorTermVal, dupCheckID, isDupCheckSpGauge, targetRangeType, taretRowFlag,
                 targetTermType, targetTermVal, targetTermAttr, activeTermType, activeTermVal, activeTermValSub,
                 reinforcedTrapPriority, reinforcedTrapEnableRelease);
}

void MasterTable_CardSkillFunc::OnLoadDoneAllTables() {
  if (!m_dicTable) return;
  for (const auto& function : *m_dicTable) function->masterSkillEffect = FindDescription(*function);
}
