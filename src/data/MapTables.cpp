/*
 * Works out when limited dungeons open and close, and looks up tower floors, stages by difficulty
 * and nation names. Dates and times are kept as text and parsed at each call. A dungeon of the day
 * uses only its hours, which repeat daily, while the other types join a date with a time.
 * DateTime() means "no limit" throughout.
 */
#include "data/MapTables.h"

#include <array>

#include "data/MasterTable_Text.h"
#include "data/StageTables.h"
#include "framework/base/TimeEventManager.h"
#include "util/ParseNumber.h"

namespace {
// Three numbers with a sign between them; none when there are more, less, or something else.
std::optional<std::array<int, 3>> ReadThree(std::string_view text, char divider) {
  std::array<int, 3> numbers{};
  for (int& number : numbers) {
    const bool isLast = &number == &numbers.back();
    const size_t end = isLast ? text.size() : text.find(divider);
    const auto read = end == text.npos ? std::nullopt : ParseNumber<int>(text.substr(0, end));
    if (!read) return std::nullopt;
    number = *read;
    // Steps over the sign as well, except after the last number: there, end + 1 would go beyond
    // the text.
    text.remove_prefix(isLast ? end : end + 1);
  }
  return numbers;
}

// When the clock showed this hour last, or shows it next.
DateTime CalcDayDungeonDateTime(DateTime now, TimeSpan hour, bool isNext) {
  const TimeSpan clock = TimeSpan::FromSeconds(now.ticks / TimeSpan::c_second % 86400);
  const bool hasBeen = clock >= hour;
  // The first bracket moves to this hour today, and hasBeen counts as 0 or 1 day. For 10:00, asked
  // at 15:00, the last is today (1 - 1 = 0 days) and the next tomorrow (1 day). Asked at 08:00,
  // the last is yesterday (-1) and the next today (0).
  return now + (hour - clock) + TimeSpan::FromDays(isNext ? hasBeen : hasBeen - 1);
}
}  // namespace

void MasterData_Chapter::IterateDifficultyStageList(
    const std::function<void(int difficulty, const StageList&)>& fn) const {
  for (const auto& [difficulty, stages] : MasterTable_Stage::GetStageListDic(*this)) fn(difficulty, stages);
}

DateTime MasterData_MapLimit::TodayDateTime() {
  return TimeEventManager::serverTime();
}

DateTime MasterData_MapLimit::ParseDate(std::string_view text) {
  const auto parts = ReadThree(text, '-');
  if (!parts) return {};
  return DateTime::From({.year = (*parts)[0], .month = (*parts)[1], .day = (*parts)[2]}).value_or(DateTime());
}

TimeSpan MasterData_MapLimit::ParseTime(std::string_view text) {
  const auto parts = ReadThree(text, ':');
  return parts ? TimeSpan::FromSeconds(((*parts)[0] * int64_t{60} + (*parts)[1]) * 60 + (*parts)[2]) : TimeSpan();
}

DateTime MasterData_MapLimit::OpenDateTime(DateTime now) const {
  if (Map_Type == BattleDefine::eMapType::DAY_DUNGEON) return CalcDayDungeonDateTime(now, OpenTime(), false);
  const DateTime date = OpenDate();
  return date == DateTime() ? date : date + OpenTime();
}

DateTime MasterData_MapLimit::CloseDateTime(DateTime now) const {
  if (Map_Type == BattleDefine::eMapType::DAY_DUNGEON) return CalcDayDungeonDateTime(now, CloseTime(), true);
  const DateTime date = CloseDate();
  // No limit must stay exactly DateTime(). With a time added, IsOpenAt would take it for a real
  // closing long past.
  return date == DateTime() ? date : date + CloseTime();
}

bool MasterData_MapLimit::IsOpenAt(DateTime now) const {
  // Open when the last opening is no older than the last closing, which also works across
  // midnight. From 22:00 to 02:00, asked at 01:00, the last opening was yesterday at 22:00 and the
  // last closing yesterday at 02:00, so it's open. At 02:00 sharp the closing is newer, and it's
  // closed.
  if (Map_Type == BattleDefine::eMapType::DAY_DUNGEON)
    return OpenDateTime(now) >= CalcDayDungeonDateTime(now, CloseTime(), false);
  const DateTime close = CloseDateTime(now);
  return now >= OpenDateTime(now) && (close == DateTime() || now < close);
}

DateTime MasterData_MapLimit::NextOpening(DateTime now) const {
  if (Map_Type == BattleDefine::eMapType::DAY_DUNGEON) return CalcDayDungeonDateTime(now, OpenTime(), true);
  const DateTime opening = OpenDateTime(now);
  return opening > now ? opening : DateTime();
}

const MasterData_TowerOfGod* MasterTable_TowerOfGod::GetDataByStagePID(int stagePID) {
  return Find([&](const MasterData_TowerOfGod& floor) { return floor.stagePID == stagePID; });
}

std::string MasterData_Nation::name() const {
  return MasterTable_Text::GetText(Name_String);
}
