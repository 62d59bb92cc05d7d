#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <sstream>

#include "platform/draw/ScreenArea.h"
#include "support/GamePlayer.h"

namespace {
GamePlayer::Files SampleFiles() {
  GamePlayer::Files files{{"page/start.xml", "<PageBase rect='fill'/>"}};
  for (const auto& entry : std::filesystem::directory_iterator("tests/framework/sample")) {
    std::stringstream text;
    text << std::ifstream(entry.path()).rdbuf();
    files["sample/" + entry.path().filename().string()] = text.str();
  }
  return files;
}

// A screen that uses everything there is to draw and to press. Its picture lies beside the test program, to be looked
// at.
class SampleScene : public testing::Test {
 protected:
  SampleScene() {
    player.assets.Load<Template>("sample/world")->Create();
    player.Open("sample/scene");
    player.Wait(2);
    whole = player.TakePicture(std::filesystem::read_symlink("/proc/self/exe").replace_filename("sample.png"));
  }

  // Pixels that differ, inside an area in pixels from the lower left and outside of it.
  struct Changes {
    int inside = 0, outside = 0;
  };
  static Changes Compare(const Picture& a, const Picture& b, const Rect& area) {
    Changes changes;
    for (int y = 0; y < a.Height(); ++y)
      for (int x = 0; x < a.Width(); ++x)
        if (!(a.At(x, y) == b.At(x, y))) {
          const Vec2 middle{static_cast<float>(x) + 0.5f, static_cast<float>(a.Height() - y) - 0.5f};
          ++(area.Contains(middle) ? changes.inside : changes.outside);
        }
    return changes;
  }
  // What goes from the picture with an object. No time passes.
  Changes Without(const char* name, const char* area) {
    SceneObject& object = player.Find(name);
    Rect place = ScreenArea(player.Find(area));
    place = {place.min - Vec2{1, 1}, place.max + Vec2{1, 1}};  // a letter leans out, an edge lies on half a pixel
    object.SetActive(false);
    const Changes changes = Compare(whole, player.TakePicture(), place);
    object.SetActive(true);
    return changes;
  }

  GamePlayer player{SampleFiles()};
  Picture whole;
};
}  // namespace

TEST_F(SampleScene, EveryPartCanBeSeenInItsPlace) {
  for (const char* part : {"Title",  "Coins",         "DeckName", "DeckCost",  "Cells", "Skill", "Confirm", "All",
                           "Tabs",   "Support",       "Order",    "List/View", "Bar1",  "Latin", "Three",   "Sound",
                           "Volume", "Settings/Name", "Mine",     "Wind",      "Board", "Mark"}) {
    const Changes changes = Without(part, part);
    EXPECT_GT(changes.inside, 100) << part;
    EXPECT_EQ(changes.outside, 0) << part;
  }
}

TEST_F(SampleScene, MasksCutWhatLiesBelowThem) {
  const Rect view = ScreenArea(player.Find("List/View")), row = ScreenArea(player.Find("Row"));
  EXPECT_GT(row.max.x, view.max.x + 100);
  EXPECT_EQ(Without("Row", "List/View").outside, 0);
  EXPECT_GT(Without("First/Art/Moon", "First/Art").inside, 1000);
  EXPECT_EQ(Without("First/Art/Moon", "First/Art").outside, 0);
}

TEST_F(SampleScene, OnlyTheShipAndItsSparksMove) {
  player.Wait(0.5);
  const Rect nextBattle{{930, 60}, {1280, 292}};
  const Changes changes = Compare(whole, player.TakePicture(), nextBattle);
  EXPECT_GT(changes.inside, 1000);
  EXPECT_EQ(changes.outside, 0);
}
