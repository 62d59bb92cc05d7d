#include "app/notices/AlarmManager.h"

#include "app/notices/Alarm.h"

void AlarmManager::SetAlarm(int alarmBits, bool isLocal) {
  if (!instance()) return;
  instance()->Bits(isLocal) = alarmBits;
  const auto badges = instance()->m_badges;  // they may switch others on and off
  for (const Ref<AlarmBase>& badge : badges)
    if (badge && badge->isLocalAlarm() == isLocal) badge->SetAlarm(alarmBits);
}

void AlarmManager::AddAlarm(int alarmBits, bool isLocal) {
  if (instance()) SetAlarm(instance()->Bits(isLocal) | alarmBits, isLocal);
}

void AlarmManager::RemoveAlarm(int alarmBits, bool isLocal) {
  if (instance()) SetAlarm(instance()->Bits(isLocal) & ~alarmBits, isLocal);
}

bool AlarmManager::GetAlarm(int alarmID) {
  return instance() && (instance()->m_alarmBit & BitOf(alarmID)) != 0;
}

bool AlarmManager::GetAlarm_Local(EALARM_LOCAL alarmID) {
  return instance() && (instance()->m_localAlarmBit & BitOf(static_cast<int>(alarmID))) != 0;
}

void AlarmManager::NotifyEnableAlarmObject(AlarmBase& badge) {
  if (!instance()) return badge.SetAlarm(0);
  instance()->m_badges.emplace_back(badge);
  badge.SetAlarm(instance()->Bits(badge.isLocalAlarm()));
}

void AlarmManager::NotifyDisableAlarmObject(AlarmBase& badge) {
  if (instance()) std::erase(instance()->m_badges, &badge);
}
