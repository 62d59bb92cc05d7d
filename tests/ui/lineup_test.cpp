#include <gmock/gmock.h>

#include "framework/texts/MasterTable_TextBase.h"
#include "model/account/UserData_Account.h"
#include "model/battles/UserData_TutorialStage.h"
#include "support/TablesPlayer.h"
#include "ui/account/lesson/UITutorialDeckEdit.h"

namespace {
// A new player before the deck of his first battle.
class Lineup : public testing::Test {
 protected:
  Lineup() {
    MasterTable_TextBase::ReloadTable(SystemLanguage::English);
    UserData_Account::Create("guest");
    UserData_Account::CreateIncludeTableData();
    stage = std::make_unique<UserData_TutorialStage>();
    lineup = player.Open("account/lineup").Get<UITutorialDeckEdit>();
    lineup->SetDeckEditData(stage->deckData(), stage->cardListData(),
                            [this](bool isShown) { lineup->SetActive(isShown); });
    player.Wait(0.5);
  }
  ~Lineup() override { UserData_Account::Release(); }

  void Begin(int step) {
    lineup->SetNaviStep(step);
    player.Wait(0.5);
  }
  // Who stands where, from the front: card by card.
  std::string Deck() const {
    std::string cards;
    stage->deckData().IterateCells([&](const DeckCellData& cell) {
      cards += (cards.empty() ? "" : " ") + std::to_string(cell.isEmpty() ? 0 : cell.dataCardCommon()->PID());
    });
    return cards;
  }

  TablesPlayer player{{}, GamePlayer::c_startWithTexts};
  std::unique_ptr<UserData_TutorialStage> stage;
  Ref<UITutorialDeckEdit> lineup;
};
}  // namespace

TEST_F(Lineup, LetsEachCardGoOnlyWhereTheLessonWantsIt) {
  const std::string before = "0 0 201 105 403 203 0 0 0", placed = "404 0 201 105 403 203 0 0 0";
  Begin(1);
  Begin(2);
  const struct {
    int step;  // below 0: the one before goes on
    const char *card, *onto;
    std::string deck;
  } c_drags[] = {{-1, "NewCard", "Row_2/Place_1", before},
                 {-1, "Row_1/Place_0", "Row_2/Place_0", before},
                 {-1, "NewCard", "Row_2/Place_0", placed},
                 {4, "Row_1/Place_0", "Row_0/Place_0", placed},
                 {-1, "Row_1/Place_1", "Row_2/Place_1", placed},
                 {-1, "Row_1/Place_0", "Row_2/Place_1", "404 105 201 0 403 203 0 0 0"}};
  for (const auto& [step, card, onto, deck] : c_drags) {
    SCOPED_TRACE(std::string(card) + " onto " + onto);
    if (step > 0) Begin(step);
    if (player.CanPress(card)) player.Drag(card, onto);
    player.Wait(0.5);
    EXPECT_EQ(Deck(), deck);
  }
  EXPECT_EQ(player.Read("DeckCost"), "11/30");
  EXPECT_FALSE(player.Sees("NewCard"));
  EXPECT_FALSE(player.Sees("Wanted"));
  EXPECT_FALSE(player.CanPress("Fight"));
  Begin(0);
  EXPECT_TRUE(player.CanPress("Fight"));
}
