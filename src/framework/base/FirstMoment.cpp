#include "framework/base/FirstMoment.h"

void FirstMoment::Await(const std::vector<int64_t>& moments, const Action& onCome) {
  Stop();
  int64_t first = 0;
  for (const int64_t moment : moments)
    if (moment > TimeUtil::DateTimeToUnixTimestamp() && (!first || moment < first)) first = moment;
  if (!first) return;
  m_timer = TimeEventData::Create(eTimeEventType::Target, [onCome](TimeEventData& time) {
    if (time.isDone()) onCome();
  });
  m_timer->SetTimeValue(first);
}
