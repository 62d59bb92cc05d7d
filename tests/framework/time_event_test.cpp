/*
 * Checks the server clock, the countdowns that run on it, and the conversions between dates, Unix
 * seconds and printed spans. The fixture replaces the device clock with one that stands still at
 * the Unix epoch, so the time that passes is what a test sets with SetServerTime or lets go by
 * with app.Step. Countdowns made by Make append their whole seconds to shown whenever they report,
 * with an exclamation mark once they have stopped.
 */
#include <gtest/gtest.h>

#include "framework/base/TimeEventManager.h"
#include "platform/core/Application.h"
#include "support/TimeZone.h"
#include "util/Format.h"

namespace {
constexpr int64_t c_noon = 1'514'808'000;  // 2018-01-01 12:00:00 universal time

class TimeEventTest : public testing::Test {
 protected:
  // Two hours east of Greenwich.
  TimeEventTest() {
    // The first function gives the current time, the second the offset of the local zone, both in
    // ticks.
    Clock::Replace([] { return Clock::c_unixEpoch; }, [](int64_t) { return TimeSpan::FromSeconds(7200).ticks; });
  }
  // The replacement holds for the whole program and mustn't outlast the test.
  ~TimeEventTest() override { Clock::Replace({}); }

  // The clock ticks in the middle of each of the seconds below.
  void StartAtNoon() {
    TimeEventManager::SetServerTime(c_noon, false);
    // Sixty steps of 1/60 don't add up to exactly one second. Half a second of distance keeps that
    // error from moving a tick into the neighbouring second.
    app.Step(0.5);
  }
  void Seconds(int count) {
    for (int i = 0; i < 60 * count; ++i) app.Step(1.0 / 60);
  }
  std::unique_ptr<TimeEventData> Make(eTimeEventType type) {
    return TimeEventData::Create(type, [this](TimeEventData& data) {
      shown += std::to_string(data.timeSpan().ticks / TimeSpan::c_second) + (data.isPlaying() ? " " : "! ");
    });
  }

  Application app;
  TimeEventManager& clock = SceneObject::Create("clock").Add<TimeEventManager>();
  std::string shown;
};
}  // namespace

TEST_F(TimeEventTest, TheClockGoesOnFromWhatTheServerSays) {
  StartAtNoon();
  // The server clock has to go on even while the game's own time stands still.
  Time::SetScale(0);
  Seconds(100);
  EXPECT_EQ(TimeUtil::DateTimeToUnixTimestamp(), c_noon + 100);
  // Noon universal time is 14 in the fixture's zone and 21 in Korea, nine hours ahead.
  EXPECT_EQ(TimeEventManager::serverTime().Split().hour, 14);
  EXPECT_EQ(TimeEventManager::koreanServerTime().Split().hour, 21);
  EXPECT_EQ(TimeUtil::GetDiffSecondsFromCurrTime(c_noon), 100);
  // The clock stands at c_noon + 100, so one day more and 100 seconds less is c_noon + 86400.
  EXPECT_EQ(TimeUtil::DataTimeToUnitTimeStamp(1, 0, 0, -100), c_noon + 86400);
  clock.Owner().DestroyNow();
  // Without a manager there is no server time, and 0 is the answer.
  EXPECT_EQ(TimeUtil::DateTimeToUnixTimestamp(), 0);
}

TEST_F(TimeEventTest, CountdownsOfEveryKind) {
  StartAtNoon();
  const struct {
    eTimeEventType type;
    int64_t value;
    const char* shown;
  } cases[] = {
      {eTimeEventType::Decrease, 3, "3 2 1 0 -1! "}, {eTimeEventType::Repeat, 2, "2 1 0 2 1 0 "},
      {eTimeEventType::Increase, 0, "0 1 2 3 4 5 "}, {eTimeEventType::Increase, -1, "-1 0 1 2 3 4 "},
      {eTimeEventType::Decrease, 0, "0! "},          {eTimeEventType::Target, c_noon + 1, "1 0 -1! "},
  };
  for (const auto& one : cases) {
    TimeEventManager::SetServerTime(c_noon, false);
    shown.clear();
    const auto data = Make(one.type);
    data->SetTimeValue(one.value);
    Seconds(5);
    // SetTimeValue reports at once and then each second does, which makes six reports in five
    // seconds. Decrease and Target stop one second past zero, at -1, while Repeat starts over
    // after 0.
    EXPECT_EQ(shown, one.shown);
    // A countdown that starts at 0 doesn't play at all, and so it doesn't count as done either.
    EXPECT_EQ(data->isDone(), one.value > 0 && !data->isPlaying());
  }
}

TEST_F(TimeEventTest, RunningCountdownsFollowTheClockWhenItIsSet) {
  StartAtNoon();
  const auto left = Make(eTimeEventType::Decrease), until = Make(eTimeEventType::Target);
  left->SetTimeValue(100);
  until->SetTimeValue(c_noon + 100);
  shown.clear();
  TimeEventManager::SetServerTime(c_noon + 40, true);
  // Both have 100 - 40 = 60 seconds left and say so at once, without waiting for the next tick.
  EXPECT_EQ(shown, "60 60 ");
}

TEST_F(TimeEventTest, CountdownsCatchUpWithWhatTheDeviceHasSlept) {
  StartAtNoon();
  const auto left = Make(eTimeEventType::Decrease);
  left->SetTimeValue(100);
  const struct {
    int64_t time;
    const char *left, *why;
  } c_replies[] = {{c_noon + 1, "00:01:40", "it has been rounded"},
                   {c_noon - 9, "00:01:40", "it has been under way for long"},
                   {c_noon + 1, "00:01:40", "only the last one was late"},
                   {c_noon + 60, "00:00:40", "they have stood still"}};
  for (const auto& reply : c_replies) {
    // The third reply is ten seconds ahead of the second and still mustn't shorten the countdown,
    // because it only makes up for the late one. The last is a real gap: 100 - 60 leaves 40
    // seconds.
    TimeEventManager::SetServerTime(reply.time, false);
    EXPECT_EQ(left->GetTimeSpan_HHMMSS(), reply.left) << reply.why;
  }
}

// The server is asked for the time when the player comes back. What passed in between mustn't count twice.
TEST_F(TimeEventTest, TheClockIsRightAfterAPause) {
  StartAtNoon();
  // A single frame of an hour plays the pause. If it were added to the time set next, the clock
  // would end at c_noon + 7210.
  app.Step(3600);
  TimeEventManager::SetServerTime(c_noon + 3600, true);
  Seconds(10);
  EXPECT_EQ(TimeUtil::DateTimeToUnixTimestamp(), c_noon + 3610);
}

TEST_F(TimeEventTest, WhatIsLetGoTicksNoMore) {
  StartAtNoon();
  auto data = Make(eTimeEventType::Repeat);
  data->SetTimeValue(5);
  data.reset();
  TimeEventObject* object = TimeEventManager::CreateTimeEventObject(
      eTimeEventType::Increase, [this](TimeEventData& one) { shown += one.GetTimeSpan_HHMMSS() + " "; });
  object->SetTimeData(3599);
  Seconds(1);
  object->Owner().Destroy();
  Seconds(3);
  // The 5 was said when the value was set. Nothing follows it after the reset, and the second
  // countdown falls silent once its object is destroyed.
  EXPECT_EQ(shown, "5 00:59:59 01:00:00 ");
}

TEST_F(TimeEventTest, SpansAsTexts) {
  const TimeSpan span = TimeSpan::FromSeconds(((1 * 24 + 2) * 60 + 3) * 60 + 4);
  EXPECT_EQ(TimeUtil::MakeTimeSpanString_HHMMSS(span), "26:03:04");
  EXPECT_EQ(TimeUtil::MakeTimeSpanString_HHMM(span), "26:03");
  // Hours are turned into minutes, 2 * 60 + 3 = 123, but the day isn't; HHMMSS above does count
  // it, as 24 + 2 = 26 hours.
  EXPECT_EQ(TimeUtil::MakeTimeSpanString_MMSS(span), "123:04");
  EXPECT_EQ(TimeUtil::MakeTimeSpanString_DDHHMMSS(span, "d"), "1d 02:03:04");
  // Each part of a negative span carries its own sign.
  EXPECT_EQ(TimeUtil::MakeTimeSpanString_HHMMSS(TimeSpan() - span), "-26:-03:-04");
}

TEST_F(TimeEventTest, SecondsAndDates) {
  EXPECT_EQ(TimeUtil::UNIXtoDateTime(c_noon) - TimeUtil::UNIXtoDateTimeNotLocal(c_noon), TimeSpan::FromSeconds(7200));
  // One hour after the epoch is three o'clock in a zone two hours ahead.
  EXPECT_EQ(TimeUtil::UNIXSecToDay(3600).Hours(), 3);
  EXPECT_EQ(TimeUtil::DateTimeToUnixTimestamp(TimeUtil::UNIXtoDateTime(c_noon)), c_noon);
  const DateTime half(Clock::c_unixEpoch + TimeSpan::c_second * 5 / 2);
  // Parts of a second are cut off, so 2.5 gives 2.
  EXPECT_EQ(TimeUtil::DateTimetoUNIX(half), 2);
  EXPECT_EQ(TimeUtil::GetDiffHours(7199, 0), 1);
  // Hours are cut towards zero on both sides: 7199 seconds are one hour, -7199 are minus one.
  EXPECT_EQ(TimeUtil::GetDiffHours(-7199, 0), -1);
}

// An hour that the clocks leave out, or show twice, is no longer or shorter for it.
TEST_F(TimeEventTest, NothingWaitsForClocksThatArePutForwardOrBack) {
  const TimeZone zone;
  const struct {
    const char *universal, *inTwoHours;
  } cases[] = {{"2027-03-28T00:30:00", "04:30"}, {"2027-10-31T00:30:00", "03:30"}};
  // Two hours after 00:30 it is 02:30 universal time. In March the clocks have gone forward by
  // then and show 04:30; in October they have gone back and show 03:30.
  for (const auto& [universal, inTwoHours] : cases) {
    const DateTime before = *DateTime::Parse(universal);
    // Only the time is replaced here, so that the offset follows the zone and its change instead
    // of the fixture's fixed two hours.
    Clock::Replace([before] { return before.ticks; });
    const int64_t now = TimeUtil::DateTimetoUNIX(before);
    TimeEventManager::SetServerTime(now, false);
    const TimeSpan twoHours = TimeSpan::FromSeconds(7200);
    EXPECT_EQ(TimeEventManager::ConvTargetTimeToTimeSpan(now + 7200), twoHours) << universal;
    EXPECT_EQ(TimeUtil::DataTimeToUnitTimeStamp(0, 2, 0, 0), now + 7200) << universal;
    EXPECT_EQ(Format("{0:HH:mm}", TimeUtil::OnDeviceIn(twoHours)), inTwoHours);
    // Half-hour steps go through the hour before, during and after the change, including the one
    // that the clocks show twice.
    for (int minutes = 0; minutes < 180; minutes += 30) {
      TimeEventManager::SetServerTime(now + minutes * 60, false);
      EXPECT_EQ(TimeUtil::DateTimeToUnixTimestamp(), now + minutes * 60) << universal << " and " << minutes;
    }
  }
}
