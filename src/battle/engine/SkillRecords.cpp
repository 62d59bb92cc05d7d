#include "battle/engine/SkillRecords.h"

#include <algorithm>
#include <array>

#include "util/RandomUtil.h"

namespace {
// A skill without functions doesn't act, and nothing is drawn for it.
bool RollToAct(int actProbility, int addRate, size_t cntSkillFunc) {
  return cntSkillFunc > 0 && RandomUtil::IsRandomOK(actProbility + addRate, Skill::PROBABILITY_MAX_INT);
}

struct AdjustCriticalInfo {
  int i;
  int rate;
  int value;
};
constexpr size_t c_criticalMax = 3;
constexpr int c_raisedEntry = 2;  // the one that statuses can make likelier
}  // namespace

bool SkillFuncRecord::IsTargetAlive() const {
  if (IsSortOfAura()) return GetEffectSubType() != static_cast<int>(Skill::eSkillFuncStatusSubType::Aura_RECOVERY);
  return GetEffectType() != Skill::eSkillFuncEffectType::RECOVERY;
}

bool SkillFuncRecord::IsSideAttack() const {
  const auto type = GetEffectType();
  return (type == Skill::eSkillFuncEffectType::ATTACK || type == Skill::eSkillFuncEffectType::DRAIN) &&
         GetParam1() == 1 && Skill::IsRangeREL(GetTargetRange());
}

bool SkillFuncRecord::IsTargetRangeSingle() const {
  return Skill::IsRangeUnit(GetTargetRange()) || Skill::GetRangeRandomCountIf(GetTargetRange()) == 1;
}

const IMasterDataSkillFunc* CardRowSkill::GetSkillFunc(int i) const {
  return i >= 0 && i < GetSkillFuncCount() ? skillFuncs[i].masterSF : nullptr;
}

bool CardRowSkill::CheckActProbability(int addRate) const {
  return RollToAct(actProbility, addRate, skillFuncs.size());
}

int CardRowSkill::GetCriticalValue(int idxSkillFunc, int addRate2, int& criticalNo) const {
  criticalNo = -1;
  if (!GetSkillFunc(idxSkillFunc)) return 0;
  const auto& entries = skillFuncs[idxSkillFunc].criticalData;
  const size_t count = std::min(entries.size(), c_criticalMax);
  if (count == 0) return 0;

  std::array<AdjustCriticalInfo, c_criticalMax> picks{};
  int sum = 0;
  for (int i = 0; i < static_cast<int>(count); ++i) {
    const CardCriticalData& entry = entries[i];
    const bool isRaised = i == c_raisedEntry && entry.value > 0;
    picks[i] = {i, isRaised ? std::max(entry.probability + addRate2, 0) : entry.probability, entry.value};
    sum += picks[i].rate;
  }
  std::sort(picks.begin(), picks.begin() + count, [](const AdjustCriticalInfo& a, const AdjustCriticalInfo& b) {
    return a.rate != b.rate ? a.rate > b.rate : a.i > b.i;
  });

  const auto pick = [&](const AdjustCriticalInfo& entry) { return criticalNo = entry.i, entry.value; };
  if (picks[0].rate >= Skill::PROBABILITY_MAX_INT) return pick(picks[0]);
  int drawn = RandomUtil::GetValue(sum);
  for (size_t i = 0; i < count; ++i) {
    if (RandomUtil::IsOK(picks[i].rate, drawn, sum)) return pick(picks[i]);
    drawn -= picks[i].rate;
  }
  return 0;
}

const IMasterDataSkillFunc* CardSpecialSkill::GetSkillFunc(int i) const {
  return i >= 0 && i < GetSkillFuncCount() ? skillFuncs[i] : nullptr;
}

bool CardSpecialSkill::CheckActProbability(int addRate) const {
  return RollToAct(actProbility, addRate, skillFuncs.size());
}
