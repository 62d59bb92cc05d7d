/*
 * Keeps what the server has told of wars in one singleton, behind static functions that fall back
 * to null, empty or default values while there is no instance. The war list creates, updates and
 * drops the shared war objects; a join changes one of them in place, and the other replies fill or
 * change records beside them. The current war isn't stored: it is looked up again each time by the
 * UID from WarMapContext, so it follows the open map and the latest list.
 */
#include "model/war/UserData_War.h"

#include <algorithm>

#include "framework/messages/WinMsgBox.h"
#include "model/social/UserData_Chat.h"
#include "model/war/IWarNetworkManager.h"

using enum WarDefine::WAR_STATE;

namespace {
// Creates a record with its first reply, so a null pointer keeps meaning that nothing has been
// told; later replies reuse the object, and pointers from the getters stay valid.
template <class T>
T& Make(std::unique_ptr<T>& record) {
  if (!record) record = std::make_unique<T>();
  return *record;
}

bool IsNationMatch(const TWarBase& war) {
  return war.byWarType == EWAR_TYPE_NATION_MATCH;
}
}  // namespace

UserData_War::WarRef UserData_War::FindTeamWar(int64_t warUID) const {
  const auto found = std::ranges::find(m_teamWarInfoList, warUID, [](const WarRef& war) { return war->UID(); });
  return found == m_teamWarInfoList.end() ? nullptr : *found;
}

UserData_War::WarRef UserData_War::GetWarInfo(int64_t warUID) {
  if (!instance()) return nullptr;
  const WarRef nationWar = CountryWarInfo();
  return nationWar && nationWar->UID() == warUID ? nationWar : instance()->FindTeamWar(warUID);
}

UserData_War::WarRef UserData_War::GetCurWarInfo() {
  return GetWarInfo(WarMapContext::Current().WarUID());
}

bool UserData_War::IsNationWar(int64_t warUID) {
  const WarRef war = GetWarInfo(warUID);
  return war && war->IsNationWar();
}

// A joined war counts in any state before WAR_RESULT_MAINTAIN, in that state only while its reward
// isn't taken, and later not at all. This relies on the order of WAR_STATE.
bool UserData_War::IsJoiningAnotherWar(int64_t warUID) {
  return std::ranges::any_of(GetTeamWarList(), [&](const WarRef& war) {
    return war->UID() != warUID && war->IsUserJoin() &&
           (war->WarState() < WAR_RESULT_MAINTAIN || (war->WarState() == WAR_RESULT_MAINTAIN && !war->RecvReward()));
  });
}

// Unsorted, with the nation war last; wars whose states end together give the same second twice.
std::vector<int64_t> UserData_War::StateEnds() {
  std::vector<int64_t> ends;
  for (const WarRef& war : GetTeamWarList()) ends.push_back(war->WarTargetEndTime());
  if (CountryWarInfo()) ends.push_back(CountryWarInfo()->WarTargetEndTime());
  return ends;
}

int UserData_War::CurBattleJoinCnt() {
  const WarRef war = GetCurWarInfo();
  // The stored count outlives the war, so the state is asked first. A war that was found also
  // proves that instance() isn't null.
  return war && !war->IsOver() ? instance()->m_curBattleJoinCnt : 0;
}

void UserData_War::SetCurBattleJoinCnt(int count) {
  if (instance()) instance()->m_curBattleJoinCnt = count;
}

const UserData_WarResult* UserData_War::WarResultInfo() {
  return instance() ? instance()->m_warResultInfo.get() : nullptr;
}
const UserData_WarStatus* UserData_War::WarStatus() {
  return instance() ? instance()->m_warStatus.get() : nullptr;
}
const UserData_WarRankList* UserData_War::WarRankList() {
  return instance() ? instance()->m_warRankList.get() : nullptr;
}

const UserData_WarRecommend& UserData_War::WarRecommend() {
  static const UserData_WarRecommend s_none;
  return instance() ? instance()->m_warRecommend : s_none;
}

void UserData_War::SetEmptyRecommend() {
  if (instance()) instance()->m_warRecommend.SetEmptyData();
}

const UserData_WarBattleJoinUserList& UserData_War::WarBattleJoinUserList() {
  static const UserData_WarBattleJoinUserList s_none;
  return instance() ? instance()->m_warBattleJoinUserList : s_none;
}

void UserData_War::SetLastEntryWar(WarDefine::WAR_TYPE type) {
  if (instance()) instance()->m_lastEntryWar = type;
}

void UserData_War::Recv_Rpy_War_List(const std::vector<TWarBase>& wars) {
  if (instance()) instance()->Refresh(wars);
}

// Wars that are still there stay the same objects, since windows hold them.
void UserData_War::Refresh(const std::vector<TWarBase>& wars) {
  const auto isGone = [&](const WarRef& war) {
    return std::ranges::find(wars, war->UID(), &TWarBase::lWarUID) == wars.end();
  };
  // Gone wars go first: a nation war with a new UID then finds the slot empty and gets its own
  // object, instead of overwriting one that a window still holds.
  std::erase_if(m_teamWarInfoList, isGone);
  if (m_countryWarInfo && isGone(m_countryWarInfo)) m_countryWarInfo = nullptr;
  for (const TWarBase& listed : wars) {
    // With team wars 5 and 7 held and 7 and 9 listed, 5 has been erased, 7 is updated in place and
    // 9 is appended. The nation war has a single slot, so a second one in the same list would
    // overwrite the first.
    const WarRef known = IsNationMatch(listed) ? m_countryWarInfo : FindTeamWar(listed.lWarUID);
    if (known)
      known->SetWarInfoData(listed);
    else if (IsNationMatch(listed))
      m_countryWarInfo = std::make_shared<UserData_WarInfo>(listed);
    else
      m_teamWarInfoList.push_back(std::make_shared<UserData_WarInfo>(listed));
  }
}

// Changes the held war at once, so that flag and count show the join before the next list comes; a
// UID that isn't known is ignored without a message.
void UserData_War::Recv_Rpy_War_Join(const Rpy_War_Join& reply) {
  const WarRef war = GetWarInfo(reply.lWarUID);
  if (!war) return;
  war->SetUserJoin(true);
  war->AddJoinCount(static_cast<CBDefine::COUNTRY>(reply.byJoinCountry), 1);
  if (!war->IsNationWar()) UserData_Chat::BeginAnew(ECHAT_TEAM_WAR);  // or he reads what his last team has said
  NotificationContext::Current().SendWarNotification({.type = static_cast<int>(war->WarType()),
                                                      .state = static_cast<int>(war->WarState()),
                                                      .remainTime = war->WarRemainTime(),
                                                      .endTime = war->WarEndTime()});
  WinMsgBox::OpenMessage({.idMsg = "WAR00105", .argsMsg = {war->WarTitle()}, .buttonData = {{eMsgBoxButton::Yes}}});
}

void UserData_War::Recv_Rpy_War_Finish_Result(const Rpy_War_Finish_Result& reply) {
  if (instance()) Make(instance()->m_warResultInfo).Recv_Rpy_War_Finish_Result(reply);
}

// Marks only the result record, and only if there is one; the war's own RecvReward() comes with
// the war list.
void UserData_War::Recv_Rpy_War_Reward(bool isReceived) {
  if (instance() && instance()->m_warResultInfo) instance()->m_warResultInfo->SetRewardRecv(isReceived);
}

void UserData_War::Recv_Rpy_War_Status(const Rpy_War_Status& reply) {
  if (instance()) Make(instance()->m_warStatus).Recv_Rpy_War_Status(reply);
}

void UserData_War::Recv_Rpy_War_Rank(const Rpy_War_Rank& reply) {
  if (instance()) Make(instance()->m_warRankList).SetData(reply);
}

void UserData_War::Recv_Rpy_War_Battle_Join_UserList(const Rpy_War_Battle_Join_UserList& reply) {
  if (instance()) instance()->m_warBattleJoinUserList.SetData(reply);
}

void UserData_War::Recv_Rpy_War_Cur_Join_BasePos(const Rpy_War_Cur_Join_BasePos& reply) {
  if (instance()) instance()->m_warRecommend.SetData(reply);
}

void UserData_War::Recv_Rpy_War_Recommend_Join_BasePos(const Rpy_War_Recommend_Join_BasePos& reply) {
  if (instance()) instance()->m_warRecommend.SetData(reply);
}
