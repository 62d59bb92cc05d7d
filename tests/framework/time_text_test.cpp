/*
 * Checks the ways in which a span of time is written, with spans on both sides of an hour and at a
 * day. The units are texts from the table, so the table has to be loaded first, and they change
 * with the language.
 */
#include <gtest/gtest.h>

#include "framework/pages/AppMain.h"
#include "framework/pages/LoadingManager.h"
#include "framework/texts/UICommon.h"
#include "support/GamePlayer.h"
#include "support/TextTable.h"

TEST(TimeTexts, SayWhatMatters) {
  GamePlayer player(
      {{"Table/Test_Text_Table.bytes", TestTexts::File({{"UI00226", "{0}d"},
                                                        {"UI00227", "{0}h"},
                                                        {"UI00228", "{0}m"},
                                                        {"UI00229", "{0}s"},
                                                        {"UI00461", "{0} left"}})},
       {"Table/Test_Text_Table_JP.bytes", TestTexts::File({{"UI00228", "{0}分"}, {"UI00229", "{0}秒"}})}});
  AppMain::LoadSomeMasterTables({&TestTexts::StaticClass()});
  LoadingManager::BackGroundLoadingStart();
  player.Step(10);

  constexpr int c_minute = 60, c_hour = 3600, c_day = 86400;
  const struct {
    int seconds;
    // From an hour on, units leaves out the seconds, and from a day on, gacha leaves out the
    // minutes as well. whole begins with the largest unit that isn't zero and goes down to the
    // seconds, so nothing at all is "0s".
    const char *simple, *units, *gacha, *whole;
  } cases[] = {{0, "00:00:00", "0m 0s", "0m 0s", "0s"},
               {c_hour - 1, "00:59:59", "59m 59s", "59m 59s", "59m 59s"},
               {c_hour, "01:00:00", "1h 0m", "1h 0m", "1h 0m 0s"},
               {90 * c_minute, "01:30:00", "1h 30m", "1h 30m", "1h 30m 0s"},
               {c_day, "1d 00:00:00", "1d 0h 0m", "1d 0h", "1d 0h 0m 0s"},
               {3 * c_day + c_hour + 30 * c_minute + 5, "3d 01:30:05", "3d 1h 30m", "3d 1h", "3d 1h 30m 5s"}};
  for (const auto& [seconds, simple, units, gacha, whole] : cases) {
    const TimeSpan span = TimeSpan::FromSeconds(seconds);
    EXPECT_EQ(UICommon::MakeDayTimeSimpleString(span), simple);
    EXPECT_EQ(UICommon::MakeRemainDayTimeSimpleString(span), std::string(simple) + " left");
    EXPECT_EQ(UICommon::MakeDayTimeString(span, false), units);
    // With true the English text is the clock form; the check after the loop shows that Japanese
    // gets units for the same flag, 61 seconds being one minute and one second.
    EXPECT_EQ(UICommon::MakeDayTimeString(span, true), simple);
    EXPECT_EQ(UICommon::MakeShopItemTimeString(span), units);
    EXPECT_EQ(UICommon::MakeGachaItemTimeString(span), gacha);
    EXPECT_EQ(UICommon::MakeWholeTimeString(span), whole);
  }
  TestTexts::ReloadTable(SystemLanguage::Japanese);
  EXPECT_EQ(UICommon::MakeDayTimeString(TimeSpan::FromSeconds(61), true), "1分 1秒");
}
