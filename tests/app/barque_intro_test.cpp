/*
 * Tests a gallery of three records that moves on after a time or at a press and goes round at both
 * ends. The group is shown first, since nothing is seen before that.
 */
#include <gtest/gtest.h>

#include "app/pages/UIBarqueIntro.h"
#include "platform/draw/CanvasGroup.h"
#include "support/TablesPlayer.h"

namespace {
// Three records: the ship, her lamplighter, the book.
class BarqueIntro : public testing::Test {
 protected:
  TablesPlayer player;
  UIBarqueIntro& intro = *player.Open("widget/barque-intro").Get<UIBarqueIntro>();

  std::string Name() { return player.Read("Gallery/Name"); }
  // The wait lets the change of records finish before the test goes on.
  void Press(const char* button) {
    player.Press(button);
    player.Wait(1.2);
  }
};
}  // namespace

TEST_F(BarqueIntro, GoesRoundByItselfAndByHand) {
  EXPECT_FALSE(player.Sees("Gallery"));
  intro.SetActiveFadeGroup(true);
  const std::string ship = Name();
  // The ship still stands after 9 seconds and has gone after 11.5, so the change lies between
  // them.
  player.Wait(9);
  EXPECT_EQ(Name(), ship);
  player.Wait(2.5);
  const std::string lamplighter = Name();
  EXPECT_NE(lamplighter, ship);

  Press("Prev");
  EXPECT_EQ(Name(), ship);
  Press("Prev");
  const std::string book = Name();
  EXPECT_NE(book, lamplighter);
  Press("Next");
  EXPECT_EQ(Name(), ship) << "after the last comes the first";
  player.Wait(8);
  EXPECT_EQ(Name(), ship) << "a press begins the time anew";
}

TEST_F(BarqueIntro, TakesOnePressForOneChange) {
  intro.SetActiveFadeGroup(true);
  player.Press("Next");
  Press("Next");
  const std::string second = Name();
  Press("Prev");
  Press("Next");
  EXPECT_EQ(Name(), second);
}

TEST_F(BarqueIntro, IsWholeWhenItComesBackInTheMiddleOfAChange) {
  intro.SetActiveFadeGroup(true);
  player.Press("Next");
  // Hidden in mid-change, the gallery must return fully opaque and ready for a press.
  player.Wait(0.4);
  intro.SetActiveFadeGroup(false);
  player.Wait(1);
  intro.SetActiveFadeGroup(true);
  EXPECT_TRUE(player.CanPress("Next"));
  EXPECT_EQ(player.Get<CanvasGroup>("Gallery").Alpha(), 1);
}
