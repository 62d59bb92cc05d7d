#include "app/notices/Alarm.h"

#include <algorithm>
#include <bit>

#include "framework/texts/UITextConverter.h"

REGISTER_SCENE_CLASS(AlarmBase)
REGISTER_SCENE_CLASS(Alarm)
REGISTER_SCENE_CLASS(LocalAlarm)
REGISTER_SCENE_CLASS(AlarmText)
REGISTER_SCENE_CLASS(AlarmList)

int AlarmBase::CheckAlarm(int alarmBits, int ownBits) {
  return static_cast<int>(std::bit_floor(static_cast<unsigned>(alarmBits & ownBits)));
}

namespace {
template <class Item>
void Show(int shownBit, const std::vector<Item>& listed, SceneObject* badge) {
  for (const Item& item : listed)
    BehaviourEx::SetActive(item.obj, AlarmManager::BitOf(static_cast<int>(item.alarm)) == shownBit);
  BehaviourEx::SetActive(badge, shownBit != 0);
}
}  // namespace

void Alarm::SetAlarm(int alarmBits) {
  Show(CheckAlarm(alarmBits, m_alarmObjects), m_alarmObjects, m_alarmObj.Get());
}

void LocalAlarm::SetAlarm(int alarmBits) {
  Show(CheckAlarm(alarmBits, m_alarmObjects), m_alarmObjects, m_alarmObj.Get());
}

void AlarmText::SetAlarm(int alarmBits) {
  const int shownBit = CheckAlarm(alarmBits, m_alarmObjects);
  const auto shown = std::ranges::find_if(
      m_alarmObjects, [&](const AlarmObject& item) { return AlarmManager::BitOf(item.alarm) == shownBit; });
  SetActive(m_objRoot, shownBit != 0);
  if (!m_textConv) return;
  if (shown == m_alarmObjects.end())
    m_textConv->SetEmpty();
  else
    m_textConv->SetConvCode(shown->textCode);
}

// Whoever opens it has asked for all there is.
void AlarmList::OnEnable() {
  m_isUp = true;
  AlarmBase::OnEnable();
}
void AlarmList::SetAlarm(int alarmBits) {
  const bool isUp = (alarmBits & AlarmManager::BitOf(m_alarm)) != 0;
  if (!std::exchange(m_isUp, isUp) && isUp) onNews.Raise();
}
