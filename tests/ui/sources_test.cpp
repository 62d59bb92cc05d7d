/*
 * Follows a material from the window that says it is lacking, through the list of places where it
 * can be found, to the stage, dungeon or arena that has it. Open fills the list from links made up
 * by the test, Places reads it back as one line of text, and Press taps an entry by its label and
 * returns what the server was asked for. Entries with places of their own unfold at a tap and ask
 * nothing; tapping one that leads elsewhere opens its window.
 */
#include "app/BarqueMultiThread.h"
#include "app/open/ItemWindows.h"
#include "framework/windows/WindowManager.h"
#include "model/battles/UserData_CampaignChapter.h"
#include "platform/draw/Text.h"
#include "platform/ui/Selectable.h"
#include "ui/LobbyPlayer.h"
#include "ui/shop/sources/WinMtrlItemNotEnoughPopup.h"
#include "ui/shop/sources/WinMtrlItemPosInfoPopup.h"

namespace {
constexpr char c_sourcesWindows[] = R"(
  <objectData guid='Lacking' path='window/lacking' type='WinMtrlItemNotEnoughPopup'/>
  <objectData guid='Sources' path='window/sources' type='WinMtrlItemPosInfoPopup'/>
  <objectData guid='Campaign' path='window/campaign' type='WinCampaign'/>
  <objectData guid='Chapter' path='window/chapter' type='WinCampaignChapter'/>
  <objectData guid='StageInfo' path='window/stage-info' type='WinStageInfo'/>
  <objectData guid='Dungeons' path='window/other' type='WinLimitDungeon'/>)";

class Sources : public testing::Test {
 protected:
  using Links = std::vector<MasterData_ItemRecipePos::TLink>;
  // With the first stage of the first chapter cleared, 1 - 2 can be entered while 1 - 4 is still
  // closed. The tests need one of each.
  Sources() {
    SceneObject::Create("Queue").Add<BarqueMultiThread>();
    UserData_Account::GetChapterStageList(1)->Item(0)->Item(0)->SetClearStarCount(3, true);
  }
  void Open(Links links) {
    places.PID = 311;
    places.m_links = std::move(links);
    WindowManager::OpenWindow<WinMtrlItemPosInfoPopup>(std::make_shared<WinMtrlItemPosInfoPopupOpenParam>(&places));
    player.Wait(1);
  }
  // All that can be read there, from top to bottom.
  std::string Places() {
    std::string all;
    // Hidden labels are skipped, so entries left over from an earlier, longer list don't count
    // unless they are still shown.
    for (Text* label : player.Find("Places").FindAllInChildren<Text>(eInactive::Skip)) {
      const auto* button = label->Owner().FindInParents<Selectable>();
      // The label itself can't be pressed; the Selectable above it tells whether the entry is
      // open.
      all += (all.empty() ? "" : ", ") + label->GetText() + (button && !button->IsInteractable() ? " (closed)" : "");
    }
    return all;
  }
  // What the server is asked for by a tap.
  std::string Press(const std::string& place) {
    // The player presses things by name, but entries are known here by their text. The button
    // therefore gets a name of its own for the tap and loses it afterwards, or the next tap could
    // find this one again.
    for (Text* label : player.Find("Places").FindAllInChildren<Text>(eInactive::Skip))
      if (label->GetText() == place) label->Owner().FindInParents<Selectable>()->Owner().SetName("Touched");
    player.server.Asked();
    player.Press("Touched");
    player.Wait(0.3);
    player.Find("Touched").SetName("Place");
    return player.server.Asked();
  }

  // The popup is given its address, not a copy. Declared before player, it is destroyed after it
  // and outlives the windows that player keeps.
  MasterData_ItemRecipePos places;
  LobbyPlayer player{c_sourcesWindows};
};
}  // namespace

using enum MasterData_ItemRecipePos::ITEM_POS;

TEST_F(Sources, LeadToWhereMaterialsAre) {
  // Two dungeon entries, one with places and one without, must both be listed. The numbers 2 and 4
  // of the chapter become 1 - 2 and 1 - 4 once it is unfolded.
  Open({{ITEM_POS_ARENA, {}},
        {ITEM_POS_DAILY_DUNGEON, {2, 3}},
        {ITEM_POS_DAILY_DUNGEON, {}},
        {ITEM_POS_ADV_CHAPTER_1, {2, 4}}});
  EXPECT_EQ(Places(), "Arena, Dungeons, Dungeons, Chapter 1");
  EXPECT_EQ(Press("Chapter 1"), "");
  EXPECT_EQ(Places(), "Arena, Dungeons, Dungeons, Chapter 1, 1 - 2, 1 - 4 (closed)");
  EXPECT_NE(Press("Arena").find("Arena_Info"), std::string::npos);

  // Opened again with fewer links, the window must not keep rows from the last time.
  Open({{ITEM_POS_DAILY_DUNGEON, {}}});
  EXPECT_EQ(Places(), "Dungeons") << "the others are gone";
  EXPECT_EQ(Press("Dungeons"), "");
  EXPECT_FALSE(player.Sees("Nowhere"));
  Open({});
  EXPECT_EQ(Places(), "");
  EXPECT_TRUE(player.Sees("Nowhere"));

  Open({{ITEM_POS_DAILY_DUNGEON, {2}}});
  Press("Dungeons");
  EXPECT_NE(Press("Tide Pools").find("LimitDungeon_Info"), std::string::npos);
}

TEST_F(Sources, OpenTheStageItself) {
  // Item_0 is the first number in the list, 311; the places listed after the tap are those of that
  // material.
  WindowManager::OpenWindow<WinMtrlItemNotEnoughPopup>(
      std::make_shared<WinMtrlItemNotEnoughPopupOpenParam>(std::vector{311, 4711}));
  player.Wait(1);
  EXPECT_TRUE(player.SeesText("Ember Glass"));
  player.Press("Lacking/Item_0");
  player.Wait(1);
  EXPECT_TRUE(player.Sees("Sources"));
  Press("Chapter 1");
  Press("1 - 2");
  player.Wait(3);
  EXPECT_TRUE(player.Sees("StageInfo"));
  EXPECT_EQ(player.Read("StageInfo/Title"), MasterTable_TextBase::GetText("STAGE_1_2"));
  // The stage opens on top of its chapter and the campaign, so closing one window after another
  // leads back the way a player would have come.
  for (const char* window : {"StageInfo", "Chapter", "Campaign"}) {
    EXPECT_EQ(WindowManager::GetTopWindow()->Owner().Name(), window);
    WindowManager::CloseTopMostWindow();
    player.Wait(1);
  }
}
