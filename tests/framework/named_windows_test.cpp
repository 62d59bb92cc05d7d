/*
 * Finds, opens and closes windows by the name of their class, and calls a method on them by its
 * name. WinStarChart derives from WinChart, which shows where a lookup wants the exact class and
 * where a derived one will do.
 */
#include <gtest/gtest.h>

#include "framework/windows/NamedWindows.h"
#include "framework/windows/WinKinds.h"
#include "support/GamePlayer.h"
#include "support/LogLines.h"

namespace {
// Windows of a room further up.
class WinChart : public WinPopupBase {
 public:
  void Sail(int miles, std::string& answer) { answer = "sailed " + std::to_string(miles); }

 private:
  SCENE_FIELDS(WinPopupBase)
  SCENE_HANDLERS(Sail)
};
class WinStarChart : public WinChart {
  SCENE_FIELDS(WinChart)
};
REGISTER_SCENE_CLASS(WinChart)
REGISTER_SCENE_CLASS(WinStarChart)
}  // namespace

TEST(NamedWindows, AreToldByTheNamesOfClassAndOperation) {
  GamePlayer player(
      {{"config/windows.xml",
        "<AppDataWindow><objectData guid='Stars' path='window/stars' type='WinStarChart'/></AppDataWindow>"},
       {"window/stars.xml", "<WinStarChart/>"}});
  const LogLines log;
  std::string answer;
  // miles is generic, so the same call can be tried with an int, which Sail takes, and with a
  // double, which it does not.
  const auto tell = [&](WinBase* window, auto miles) {
    return NamedWindows::TellOne(ClassInfo::Find("WinChart"), window, "Sail", miles, answer);
  };
  EXPECT_FALSE(NamedWindows::Open("WinGhostShip")) << "a class that doesn't exist";
  // A window that is not open is no error: the call returns false and logs nothing.
  EXPECT_FALSE(tell(NamedWindows::FindAs("WinChart"), 3));
  EXPECT_EQ(log.all.size(), 0U);

  ASSERT_TRUE(NamedWindows::Open("WinStarChart"));
  EXPECT_FALSE(NamedWindows::Find("WinChart")) << "exactly that one";
  EXPECT_TRUE(tell(NamedWindows::FindAs("WinChart"), 3));
  EXPECT_EQ(answer, "sailed 3");

  EXPECT_TRUE(NamedWindows::PressClose("WinStarChart"));
  EXPECT_FALSE(NamedWindows::FindAs("WinChart"));
  // The closed window stays loaded, so FindLoaded still reaches it where FindAs does not.
  EXPECT_TRUE(tell(NamedWindows::FindLoaded("WinChart"), 4));

  // The arguments are checked against the class and not against the window, so 2.5 is reported
  // even for null.
  EXPECT_FALSE(tell(nullptr, 2.5)) << "also while nobody is there to hear it";
  ASSERT_EQ(log.all.size(), 1U);
  EXPECT_EQ(log.all[0], "WinChart has no Sail that takes this");
}
