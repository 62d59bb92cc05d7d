#include "model/battles/UserData_LimitDungeon.h"

#include <algorithm>

#include "framework/base/TimeUtil.h"
#include "framework/pages/PageBase.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "model/account/UserData_Account.h"
#include "util/Format.h"

std::shared_ptr<UserData_ExploreStageBase> UserData_ExploreLimitDungeonStage::GetNextStage() const {
  const PageBase* page = PageBase::Current();
  if (page && &page->Class() == ClassInfo::Find("PageInGame")) return nullptr;
  const auto dungeon = UserData_Account::GetLimitDungeonUserData_FromStagePID(PID());
  if (!dungeon) return nullptr;
  const std::vector<int>& stages = dungeon->masterLimitDungeon().Stage_PID;
  const auto here = std::ranges::find(stages, PID());
  if (here == stages.end() || here + 1 == stages.end()) return nullptr;
  const auto next = dungeon->GetStage(here[1]);
  if (!next || !next->masterStage()->IsRequiredLevelStage()) return nullptr;
  next->OpenStage();
  return next;
}

UserData_LimitDungeon::UserData_LimitDungeon(const MasterData_MapLimit& dungeon) : m_masterLimitDungeon(dungeon) {
  for (const int stagePID : dungeon.Stage_PID)
    if (const MasterData_Stage* stage = MasterTable_Stage::GetData(stagePID); stage && !GetStage(stagePID))
      m_dicUserStageData[stagePID] = std::make_shared<UserData_ExploreLimitDungeonStage>(dungeon.Map_Type, *stage);
}

UserData_LimitDungeon::StageRef UserData_LimitDungeon::GetStage(int idStage) const {
  const StageRef* stage = m_dicUserStageData.Get(idStage);
  return stage ? *stage : nullptr;
}

void UserData_LimitDungeon::SetStageData(int stagePID, int starCount, bool firstRewardRecv) {
  if (const StageRef stage = GetStage(stagePID)) stage->SetClearStarCount(starCount, firstRewardRecv);
}

std::string UserData_LimitDungeon::GetRemainClearCountText() const {
  if (m_remainClearCount == c_unlimited) return MasterTable_TextBase::GetText("UI00420");
  return Format("{0} : {1}", MasterTable_TextBase::GetText("UI00230"), m_remainClearCount);
}

int64_t UserData_LimitDungeon::RemainOpenTime() const {
  if (!IsOpen() || (IsEventDungeon() && !m_timeObj)) return -1;
  if (m_timeObj) return m_timeObj->timeSpan().ticks / TimeSpan::c_second;
  return TimeUtil::DateTimeToUnixTimestamp(m_masterLimitDungeon.CloseDateTime()) - TimeUtil::DateTimeToUnixTimestamp();
}

void UserData_LimitDungeon::Recv_Rpy_LimitDungeon_Info(const TLimitDungeon_Info& dungeonInfo) {
  m_remainClearCount = dungeonInfo.byTrycnt;
  m_isOpen = true;
  if (dungeonInfo.lDungeonEndRemainTime <= 0) {
    m_timeObj = nullptr;
    return;
  }
  if (!m_timeObj) m_timeObj = TimeEventData::Create(eTimeEventType::Decrease, {});
  m_timeObj->SetTimeValue(dungeonInfo.lDungeonEndRemainTime);
}
