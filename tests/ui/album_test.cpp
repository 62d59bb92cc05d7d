/*
 * Tests the card album through what the screen shows and what the game asks of the server. The
 * fixture fills the card book, then presses its way from the lobby through the card menu to the
 * album. Tests bring further cards by delivering replies, and let some frames pass before they
 * look, so that the window can follow.
 */
#include <gmock/gmock.h>

#include "framework/lists/UIScrollContent.h"
#include "framework/windows/WindowManager.h"
#include "model/cards/UserData_MyCardGroup.h"
#include "ui/LobbyPlayer.h"
#include "ui/cards/UIAlbumCardList.h"
#include "ui/cards/WinCardAlbum.h"

namespace {
constexpr int c_stores = 3;  // the smallest pack, and the last of the list

// Somebody who has had some of the cards and looks at his book.
class Album : public testing::Test {
 protected:
  Album() {
    // Delivered before the album opens. Card 101 is new, 103 is known and 102 is missing between
    // them, which gives the first three cells one look each: New, Back, and neither.
    UserData_Account::Recv_Rpy_CardBook_List({.lst_cardbook = {{.iPID = 101, .byNew = 1}, {.iPID = 103}}});
    player.Place("<PageBase rect='fill'/>");
    player.Link();
    player.Wait(1);
    for (const char* button : {"Menu/Cards", "CardMenu/Album"}) {
      player.Press(button);
      player.Wait(1.5);
    }
    window = WindowManager::GetOpenedWindow<WinCardAlbum>();
    player.server.Asked();
  }
  // Every card of the pack but one; answers that.
  int FindAllButOne(int pack) {
    const auto groups = UserData_Account::GetPackAllCardGroupListClone(pack);
    for (size_t i = 1; i < groups.size(); ++i) Get(groups[i]->PID());
    return groups[0]->PID();
  }
  void Get(int card) {
    // An attendance reward serves as a short way to hand over one card.
    UserData_Account::Recv_Rpy_AttendanceReward(
        {{.byReward_Type = EREWARD_CARD, .iReward_PID = card, .iReward_DeltaCnt = 1, .byNewOnCardBook = 1}});
    player.Step(3);
  }
  void Show(int pack) {
    // Packs count from 1 and the list from 0, so pack 3 is entry 2.
    player.Get<UIAlbumCardList>("Cards").SetPackName(pack - 1);
    player.Step(3);
  }
  std::string Cell(int index) {
    // Works for cells in view. The new name lets a test reach the cell's parts by a path such as
    // Cell1/Back.
    UIScrollCell* cell = player.Get<UIScrollContent>("Content").GetVisibleScrollCell(index);
    cell->Owner().SetName("Cell" + std::to_string(index));
    return cell->Owner().Name();
  }

  LobbyPlayer player{
      "<objectData guid='CardMenu' path='window/card-menu' type='WinMenuCard'/>"
      "<objectData guid='CardAlbum' path='window/album' type='WinCardAlbum'/>"
      "<objectData guid='FilterList' path='window/filter-list' type='WinFilterList'/>"
      "<objectData guid='PackComplete' path='window/pack-complete' type='WinCardPackComplete'/>"};
  WinCardAlbum* window = nullptr;
};
}  // namespace

TEST_F(Album, ShowsTheFacesOfCardsThatWereFound) {
  EXPECT_EQ(player.Read("Found"), "Found: 2 of 23");
  EXPECT_TRUE(player.Sees(Cell(0) + "/New"));
  EXPECT_TRUE(player.Sees(Cell(1) + "/Back"));
  EXPECT_FALSE(player.Sees(Cell(2) + "/Back") || player.Sees(Cell(2) + "/New"));
  Get(102);
  EXPECT_FALSE(player.Sees("Cell1/Back"));
  EXPECT_EQ(player.Read("Found"), "Found: 3 of 23");
  player.Key(eKey::Back);
  player.Wait(1);
  EXPECT_TRUE(player.Sees("CardMenu") && !player.Sees("Found"));
}

TEST_F(Album, LeadsToAnotherPack) {
  player.Press("PackButton");
  player.Wait(1);
  const auto entries = player.Get<UIScrollContent>("FilterList/Content").GetVisibleScrollCellsAll();
  ASSERT_EQ(entries.size(), static_cast<size_t>(c_stores));
  entries.back()->Owner().SetName("Last");
  const std::string name = player.Read("Last");
  player.Press("Last");
  player.Press("FilterList/Confirm");
  player.Wait(1);
  EXPECT_EQ(player.Read("Pack"), name);
  // The last entry is pack c_stores, of which the player has no card yet, so the count starts at
  // 0.
  const auto cards = UserData_Account::GetPackAllCardGroupListClone(c_stores).size();
  EXPECT_EQ(player.Read("Found"), Format("Found: 0 of {0}", cards));
}

TEST_F(Album, AsksOnceForWhatACompletePackBrings) {
  // Leaves this request unanswered, so that the test can look at the time before the reply and
  // then deliver replies of its own.
  player.server.silentAbout = "Card_Pack_Collect_Complete";
  const int last = FindAllButOne(c_stores);
  Show(c_stores);
  EXPECT_EQ(player.server.Asked(), "");
  Get(last);
  EXPECT_EQ(player.server.Asked(), "Card_Pack_Collect_Complete");
  // Neither a second copy of the last card nor leaving the pack and coming back may ask again
  // while the first request is open.
  Get(last);
  Show(1);
  Show(c_stores);
  EXPECT_EQ(player.server.Asked(), "") << "the reply is on its way";

  // Pack 3 is on show, so a reply about pack 1 opens nothing. The one about pack 3 does.
  window->Recv_Rpy_Card_Pack_Collect_Complete({.iCardPackPID = 1});
  player.Step(3);
  EXPECT_FALSE(player.Sees("PackComplete"));
  window->Recv_Rpy_Card_Pack_Collect_Complete({.iCardPackPID = c_stores});
  player.Wait(1);
  // Back comes one second into the window and is ignored. Three seconds later the window has gone
  // by itself.
  player.Key(eKey::Back);
  EXPECT_TRUE(player.Sees("PackComplete")) << "nothing cuts the moment short";
  player.Wait(3);
  EXPECT_FALSE(player.Sees("PackComplete"));
}
