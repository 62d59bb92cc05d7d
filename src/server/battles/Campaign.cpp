#include "server/battles/Campaign.h"

#include <algorithm>

#include "data/StageTables.h"
#include "server/Member.h"

Campaign::Campaign(const Member& member) {
  for (const auto& [pid] : member.db.All<int>("SELECT pid FROM stage WHERE player = ? AND stars > 0", member.no))
    m_cleared.insert(pid);
}

bool Campaign::IsCleared(const MasterData_Stage* stage) const {
  return m_cleared.contains(stage->PID);
}
bool Campaign::AreCleared(const MasterData_Chapter::StageList* stages) const {
  return stages && std::ranges::all_of(*stages, [this](const auto* stage) { return IsCleared(stage); });
}

int Campaign::WhyClosed(int stagePID) const {
  const MasterData_Chapter* previous = nullptr;
  for (const MasterData_Chapter* chapter : MasterTable_Chapter::GetAsDataList()) {
    for (const auto& [difficulty, stages] : MasterTable_Stage::GetStageListDic(*chapter)) {
      const auto stage = std::ranges::find(stages, stagePID, &MasterData_Stage::PID);
      if (stage == stages.end()) continue;
      if (!chapter->releaseFlag) return EINGAME_RESULT_INVALID_STAGE_INFO;
      if (IsCleared(*stage)) return EINGAME_RESULT_SUCCESS;
      if (stage == stages.begin()) return WhyClosed(*chapter, previous, difficulty);
      return IsCleared(*std::prev(stage)) ? EINGAME_RESULT_SUCCESS : EINGAME_RESULT_NOT_PLAY_STEP;
    }
    previous = chapter;
  }
  return EINGAME_RESULT_INVALID_STAGE_INFO;
}

int Campaign::WhyClosed(const MasterData_Chapter& chapter, const MasterData_Chapter* previous, int difficulty) const {
  for (const auto& [easier, stages] : MasterTable_Stage::GetStageListDic(chapter)) {
    if (easier == difficulty) break;
    if (!AreCleared(&stages)) return EINGAME_RESULT_OVER_DIFFICULTY_LEVEL;
  }
  if (previous && !AreCleared(MasterTable_Stage::GetStageListDic(*previous).Get(difficulty)))
    return EINGAME_RESULT_NOT_PLAY_STEP;
  return EINGAME_RESULT_SUCCESS;
}
