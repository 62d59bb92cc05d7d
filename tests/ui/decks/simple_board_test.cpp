#include "data/CardTables.h"
#include "framework/windows/NamedWindows.h"
#include "ui/decks/board/UIDeckSimple.h"
#include "ui/growth/GrowingPlayer.h"

TEST(SimpleBoard, ShowsWhoStandsWhereAndWhatHeCanBecome) {
  GrowingPlayer player("<objectData guid='CardInfo' path='window/card-info' type='WinCardInfo'/>", {});
  const auto deck = player.Open("deck/simple").Get<UIDeckSimple>();
  const MasterData_Card *first = MasterTable_Card::GetData(108), *last = MasterTable_Card::GetData(201);
  ASSERT_TRUE(first && last);
  deck->SetDeckData({first, nullptr, nullptr, nullptr, nullptr, nullptr, nullptr, nullptr, last});
  player.Wait(0.5);
  player.Look("simple-deck");
  const auto shown = [&](int row, int line) {
    const auto* picture = deck->GetObject(row)->GetObject(line)->Owner().FindInChildren<RawImage>();
    return picture ? picture->GetTexture() : nullptr;
  };
  EXPECT_EQ(shown(2, 0), first->texOriginal());  // the front row stands lowest
  EXPECT_EQ(shown(0, 2), last->texOriginal());
  EXPECT_FALSE(shown(1, 1));
  EXPECT_EQ(player.Read("Row_2/RowName"), "Front");

  deck->SetDeckData({nullptr, first});  // the cell is used again for another deck
  player.Wait(0.2);
  EXPECT_FALSE(shown(2, 0));
  EXPECT_FALSE(shown(0, 2));
  deck->GetObject(2)->GetObject(0)->OnClickOpenCardInfo();
  EXPECT_FALSE(NamedWindows::Find("WinCardInfo"));
  player.Press("Row_2/Place_1");
  player.Wait(1);
  EXPECT_TRUE(NamedWindows::Find("WinCardInfo"));
}
