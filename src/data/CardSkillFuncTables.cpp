#include "data/CardSkillFuncTables.h"

#include "data/MasterDataContext.h"
#include "data/MasterTable_Text.h"

void MasterData_CardSkillFunc::FillBuffersForCheckSum(std::string& sb) const {
  AppendChecksum(sb, *this);
}

bool MasterData_CardSkillFunc::IsNewSkillEffect() const {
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
