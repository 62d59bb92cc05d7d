#include "app/notices/BarqueNotification.h"

#include "app/notices/AttributionManager.h"
#include "app/notices/PlatformMobileNotification.h"
#include "app/notices/TournamentNotification.h"
#include "data/MasterTable_Text.h"
#include "framework/base/TimeUtil.h"
#include "model/account/PlayerPrefManager.h"
#include "model/account/UserData_Account.h"
#include "model/tournaments/UserData_TournamentInfo.h"

REGISTER_SCENE_CLASS(BarqueNotification)

namespace {
using eTime = BarqueNotification::NotificationTimeType;
using eContent = BarqueNotification::NotificationContentType;

// States of a war, as the client counts them.
constexpr int c_warIsReady = 2, c_warResultsStand = 5;
constexpr int64_t c_warResults = 600, c_warBattle = 180;  // how many seconds both take
constexpr int c_warBaseBattles = 10;

constexpr const char* c_texts[] = {"PUSH10001", "PUSH10002", "PUSH10003", "PUSH10004", "PUSH10005",
                                   "PUSH10006", "PUSH10007", "PUSH10008", "PUSH10009", "PUSH10010"};

int IDOf(eContent content, int subID) {
  return static_cast<int>(content) * 1000 + subID;
}

DateTime In(int64_t seconds) {
  return TimeUtil::OnDeviceIn(TimeSpan::FromSeconds(seconds));
}

eTime TimeTypeOf(DateTime time) {
  const int hour = time.Split().hour;
  return hour >= 8 && hour < 20 ? eTime::DAYTIME : eTime::NIGHT;
}

// Neither when it is planned nor when it comes he may have switched it off. What is past is no news.
bool IsWanted(eContent content, DateTime fireTime) {
  const DateTime now(Clock::LocalNow());
  return fireTime > now && BarqueNotification::GetActiveNotification(content) &&
         BarqueNotification::GetActiveNotification(TimeTypeOf(now)) &&
         BarqueNotification::GetActiveNotification(TimeTypeOf(fireTime));
}

void Send(int id, eContent content, DateTime fireTime) {
  if (!IsWanted(content, fireTime)) return;
  PlatformMobileNotification::SendNotification(id, MasterTable_Text::GetText("PUSH10000"),
                                               MasterTable_Text::GetText(c_texts[static_cast<int>(content)]), fireTime);
}

eContent MatchFinishOf(const UserData_TournamentInfo& info) {
  return info.CurRound == 1 ? eContent::JOINED_TOURNAMENT_FIRST_MATCH_FINISH : eContent::JOINED_TOURNAMENT_MATCH_FINISH;
}

CloudbarqueNotificationIDManager::Subject SubjectOf(eContent content, const UserData_TournamentInfo& info) {
  return {.type = static_cast<int>(content), .uniqueID = info.UID};
}
}  // namespace

void BarqueNotification::Awake() {
  BehaviourExSingleton::Awake();
  PlatformMobileNotification::RegisterChannel();
  SetCancelNotification();
}

void BarqueNotification::OnDestroy() {
  m_ids.Save();
  BehaviourExSingleton::OnDestroy();
}

bool BarqueNotification::GetActiveNotification(NotificationTimeType time) {
  return instance() && PlayerPrefManager::LoadNotificationAllowTime(EnumText(time));
}

bool BarqueNotification::GetActiveNotification(NotificationContentType content) {
  return PlayerPrefManager::LoadContentsNotificationEnable(EnumText(content));
}

void BarqueNotification::SetActiveNotification(NotificationTimeType time, bool isOn) {
  if (!instance()) return;
  PlayerPrefManager::SaveNotificationAllowTime(EnumText(time), isOn);
  if (isOn) return;
  for (const auto& content : EnumItems<NotificationContentType>())
    for (const int id : instance()->PlannedIDs(content.value))
      if (const auto fireTime = PlatformMobileNotification::GetFireTime(id); fireTime && TimeTypeOf(*fireTime) == time)
        instance()->Cancel(id);
}

void BarqueNotification::SetActiveNotification(NotificationContentType content, bool isOn) {
  if (!instance()) return;
  PlayerPrefManager::SaveContentsNotificationEnable(EnumText(content), isOn);
  if (isOn) return;
  for (const int id : instance()->PlannedIDs(content)) instance()->Cancel(id);
}

// Those of a war have fixed ids, and those of tournaments whatever was free. Of strength there is nothing to come while
// he plays.
std::vector<int> BarqueNotification::PlannedIDs(eContent content) {
  std::vector<int> ids = m_ids.GetNotificationIDs(static_cast<int>(content));
  if (content >= eContent::JOINED_WAR_START && content <= eContent::JOINED_WAR_BASE_BATTLE_END)
    for (int i = 0; i < c_warBaseBattles; ++i) ids.push_back(IDOf(content, i));
  return ids;
}

void BarqueNotification::Cancel(int id) {
  PlatformMobileNotification::CancelNotification(id);
  m_ids.RemoveNotification(id);
}

void BarqueNotification::SendContentsStaminaMaxNotification() {
  if (!instance()) return;
  const auto send = [](eContent content, DateTime time) { Send(static_cast<int>(content), content, time); };
  send(eContent::FORCE_MAX, UserData_Account::GetForceMaxDateTime());
  send(eContent::BATTLE_POW_MAX, UserData_Account::GetBattlePowerMaxDateTime());
  send(eContent::WAR_POW_MAX, UserData_Account::GetWarPowerMaxDateTime());
}

void BarqueNotification::SetCancelNotification() {
  if (!instance()) return;
  for (const eContent content : {eContent::FORCE_MAX, eContent::BATTLE_POW_MAX, eContent::WAR_POW_MAX})
    PlatformMobileNotification::CancelNotification(static_cast<int>(content));
}

void BarqueNotification::OnLevelUp(int level) {
  AttributionManager::LevelUpEvent(std::to_string(level));
}

void BarqueNotification::SendWarNotification(const WarSchedule& war) {
  if (war.state == c_warIsReady)
    Send(IDOf(eContent::JOINED_WAR_START, war.type), eContent::JOINED_WAR_START, In(war.remainTime));
  const auto endTime = DateTime::Parse(war.endTime);
  if (war.state <= c_warResultsStand && endTime)
    Send(IDOf(eContent::JOINED_WAR_END, war.type), eContent::JOINED_WAR_END,
         TimeUtil::UNIXtoDateTime(TimeUtil::DateTimeToUnixTimestamp(*endTime) + c_warResults));
}

void BarqueNotification::SendWarBaseBattleNotification(int seconds) {
  if (!WarContext::Current().IsOnMap()) return;
  int slot = 0;
  const auto id = [&] { return IDOf(eContent::JOINED_WAR_BASE_BATTLE_END, slot); };
  while (slot < c_warBaseBattles - 1 && PlatformMobileNotification::GetFireTime(id())) ++slot;
  Send(id(), eContent::JOINED_WAR_BASE_BATTLE_END, In(seconds + c_warBattle));
}

void BarqueNotification::SendForTournament(eContent content, const UserData_TournamentInfo& info,
                                           std::optional<int64_t> seconds) {
  if (!seconds) return;
  const DateTime fireTime = TimeUtil::UNIXtoDateTime(*seconds - 2);
  if (!IsWanted(content, fireTime)) return;
  const int before = m_ids.GetNotificationID(SubjectOf(content, info));
  const int id = m_ids.RegistNotificationID(SubjectOf(content, info), fireTime);
  if (id == CloudbarqueNotificationIDManager::c_none) return;
  PlatformMobileNotification::CancelNotification(before);
  Send(id, content, fireTime);
}

void BarqueNotification::CancelForTournament(eContent content, const UserData_TournamentInfo& info) {
  Cancel(m_ids.GetNotificationID(SubjectOf(content, info)));
}

void BarqueNotification::SendTournamentMatchFinishNotification(const UserData_TournamentInfo& info) {
  SendForTournament(MatchFinishOf(info), info, TournamentNotification::MatchFinishTime(info));
}

void BarqueNotification::SendTournamentDeckNoRegistNotification(const UserData_TournamentInfo& info) {
  SendForTournament(eContent::JOINED_TOURNAMENT_NO_REG_DECK, info, TournamentNotification::DeckNoRegistTime(info));
}

void BarqueNotification::SendTournamentEndNotification(const UserData_TournamentInfo& info) {
  SendForTournament(eContent::JOINED_TOURNAMENT_END, info, TournamentNotification::EndTime(info));
}

void BarqueNotification::CancelTournamentDeckNoRegistNotification(const UserData_TournamentInfo& info) {
  CancelForTournament(eContent::JOINED_TOURNAMENT_NO_REG_DECK, info);
}

void BarqueNotification::CancelTournamentNotification(const UserData_TournamentInfo& info) {
  for (const eContent content :
       {eContent::JOINED_TOURNAMENT_FIRST_MATCH_FINISH, eContent::JOINED_TOURNAMENT_MATCH_FINISH,
        eContent::JOINED_TOURNAMENT_NO_REG_DECK, eContent::JOINED_TOURNAMENT_END})
    CancelForTournament(content, info);
}
