/*
 * Runs the card list on a small account and reads back, cell by cell, what a player would see. The
 * fixture loads its tables, fills the account with four cards and places the list inside a page
 * that merely notes what it hears; two tests replace that page by a real window that handles the
 * choice itself. Cells get names by their place when they are read, so a test reads the list once
 * before it presses one of them. Changes to the cards reach the screen some frames later, hence
 * the steps before the checks.
 */
#include <gmock/gmock.h>

#include "app/open/CardWindows.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/windows/WindowManager.h"
#include "net/records/Card.h"
#include "net/records/Common.h"
#include "net/records/Deck.h"
#include "platform/ui/InputField.h"
#include "support/AccountPlayer.h"
#include "ui/cards/UISelectableCardListBase.h"
#include "ui/cards/UISelectableCardScrollCell.h"
#include "ui/cards/WinCardSelectableBase.h"
#include "ui/info/WinCardInfoSimple.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
// The simplest page: it notes what it is told.
class NotingPage : public Component, public IWinCardSelectable {
 public:
  eCardInfoType showCardInfoType() const override { return eCardInfoType::None; }
  void OnClickShowCardInfoState(int) override {}
  // The choice is noted and not handed back to the list, so a test that wants a cell marked has to
  // call SetSelectedCell itself.
  void NotifyCellSelected(ISelectableCell* cell) override { selected = cell; }
  void NotifyCardListRefreshList() override { ++refreshed; }
  void NotifyCardListRefreshCell(ISelectableCell*) override {}
  void NotifyDropCardToDroppableCell(const std::shared_ptr<UserData_MyCard>&, const std::shared_ptr<UserData_MyCard>&,
                                     int) override {}
  Ref<ISelectableCell> selected;
  // Counts since the page was made, including what opening the list causes; compare it with an
  // earlier value and not with zero.
  int refreshed = 0;
  SCENE_FIELDS(Component)
};
REGISTER_SCENE_CLASS(NotingPage)

class NotingList : public UISelectableCardListBase {
 public:
  void Awake() override { InitScrollView(); }

 protected:
  // The page is looked up among the parents, so the same markup works under NotingPage and under
  // ChoosingPage without naming either.
  IWinCardSelectable* ownerWin() const override { return Owner().FindInParents<IWinCardSelectable>(); }
  SCENE_FIELDS(UISelectableCardListBase)
};
REGISTER_SCENE_CLASS(NotingList)

class ChoosingPage : public WinCardSelectableBase {
 public:
  void OnClickShowCardInfoState(int) override {}
  SCENE_FIELDS(WinCardSelectableBase)
};
REGISTER_SCENE_CLASS(ChoosingPage)

constexpr std::string_view c_list = R"(
  <NotingList name="Cards" rect="fill" scrollContent="@Content" emptyListTextObject="@Empty">
    <UICardListToolbar as="toolbar" use="card/toolbar-narrow" rect="top-fill 20 20 20 56"/>
    <ScrollView use="widget/list" rect="fill 20 20 100 20"><Set at="Content">
      <UISelectableCardScrollCell as="templateCell" use="card/cell"/></Set></ScrollView>
    <Text name="Empty" text="Nobody"/>
  </NotingList>)";

// Three copies of Ash, of which one is strong, and one Birch that lies in a deck.
class ListedCards : public testing::Test {
 protected:
  // Runs while the members are being initialised: it needs player, which is declared before page,
  // and the list can be looked up only after it has placed the markup. Moving page or list above
  // player would use a player that doesn't exist yet.
  SceneObject& Open() {
    UserData_CardFilter::Create();
    LoadingManager::ForceLoadingDone();
    UserData_Account::Recv_Rpy_Card_List({.iPageMaxCnt = 1,
                                          .lst_card = {{.lUID = 10, .iPID = 1, .iCurExp = 250},
                                                       {.lUID = 11, .iPID = 1, .iCurExp = 150},
                                                       {.lUID = 12, .iPID = 1},
                                                       {.lUID = 20, .iPID = 2}}},
                                         true);
    UserData_Account::Recv_Rpy_DeckList({.lst_deck = {{.byDeckIdx = 1, .lst_DeckSlot = {{20, 2}}}}});
    SceneObject& made = player.Place(Format("<NotingPage name='Page' rect='fill'>{0}</NotingPage>", c_list));
    player.Step(4);
    return made;
  }
  // The body runs before the members are destroyed, so the filter is released while player is
  // still there.
  ~ListedCards() override { UserData_CardFilter::Release(); }

  // Name, number of copies, and what stands across the card.
  std::vector<std::string> Shown() {
    player.Step(2);
    const auto cells = player.Get<UIScrollContent>("Content").GetVisibleScrollCellsAll();
    // Names follow the order on screen and are given anew at each reading: after a scroll or a
    // change of order, Cell0 may be another object than before. Hold a reference where the object
    // itself matters.
    for (size_t i = 0; i < cells.size(); ++i) cells[i]->Owner().SetName("Cell" + std::to_string(i));
    std::vector<std::string> all;
    for (const UIScrollCell* cell : cells) {
      const std::string& at = cell->Owner().Name();
      const auto& shown = static_cast<const UISelectableCardScrollCell&>(*cell);
      std::string seen = shown.dataCard()->cardName() + player.Read(at + "/Level");
      if (player.Sees(at + "/Copies")) seen += player.Read(at + "/Copies");
      if (player.Sees(at + "/Indicator")) seen += " in deck";
      if (player.Sees(at + "/Selected")) seen += " chosen";
      all.push_back(seen);
    }
    return all;
  }
  static std::shared_ptr<UserData_MyCard> Card(uint64_t uid) { return UserData_Account::GetCardByUID(uid); }
  // The card that the small window tells about.
  std::shared_ptr<UserData_Card> Told() {
    // The wait lets the small window open or close first. Null stands for no window as well as for
    // one opened with other arguments.
    player.Wait(0.5);
    const auto* info = WindowManager::GetOpenedWindow<WinCardInfoSimple>();
    const auto param = info ? std::dynamic_pointer_cast<WinCardInfoBaseOpenParam>(info->openArgs()) : nullptr;
    return param ? param->cardData : nullptr;
  }

  // A level begins at the experience in expBegin: 250 gives level 3, 150 level 2 and 0 level 1,
  // which is why the copies of Ash read 03, 02 and 01. From 300 on the next row is level 40, so
  // tests that raise experience stay below that.
  AccountPlayer player{
      {{"Card_Level_Table.csv", "PID,expBegin,expNext\n1,0,100\n2,100,100\n3,200,100\n40,300,100"},
       {"Card_PackSeries_Table.csv", "PID,seq,seriesName\n1,1,FIRST"},
       {"Card_Pack_Table.csv", "PID,seriesPID,packName\n1,1,FIRST"},
       {"Card_Skill_Ability_Table.csv", "PID,abilityName\n101,BRAVE"},
       {"Card_Skill_Ability_Filter_Table.csv", "PID,groupName\n1,MOODS"},
       {"Card_Skill_Func_Table.csv", "PID,effectType,effectSubType,effectVal,targetRangeType\n1,ATTACK,0,1,OTHER_ALL"},
       {"Card_Skill_Effect_Table.json", R"([{"PID": 1, "effectType": "ATTACK", "effectName": "HITS", "subGroupList": [
         {"effectPackList": [{"textName": "HIT", "effectDataList": [{"PID": 1, "sequence": 3}]}]}]}])"},
       {"Card_Skill_Table.json",
        R"([{"PID": 1, "skillsByLevel": [{"openLevel": 1, "ability1": 101, "frontRow_sf1": 1}]},
         {"PID": 2, "skillsByLevel": [{"openLevel": 1, "ability1": 101, "frontRow_sf1": 1}]},
         {"PID": 3, "skillsByLevel": [{"openLevel": 1, "ability1": 101, "frontRow_sf1": 1}]}])"},
       {"Card_Table.csv",
        "PID,cardName,rarityType,packPID,cost,attrType,genderType,cardType,speciesType,factionType,enableRowFlag,"
        "limitedSheets,initLevelMax\n"
        "1,Ash,R,1,2,RED,Male,Attack,Human,None,7,0,40\n2,Birch,C,1,2,RED,Male,Attack,Human,None,7,0,40\n"
        "3,Cedar,C,1,2,RED,Male,Attack,Human,None,7,0,40"}},
      {{"config/windows.xml", R"(<AppDataWindow><objectData guid="Choose" path="window/choose" type="ChoosingPage"/>
        <objectData guid="Info" path="window/info" type="WinCardInfoSimple"/></AppDataWindow>)"},
       {"window/choose.xml",
        Format(
            "<ChoosingPage name='Choose' rect='fill' cardList='@Cards' guidWinCardInfoSimple='Info'>{0}</ChoosingPage>",
            c_list)},
       {"window/info.xml", "<WinCardInfoSimple name='Info' use='window/card-beside' rect='fill 2000 -2000 0 0'/>"}}};
  NotingPage& page = *Open().Get<NotingPage>();
  NotingList& list = player.Get<NotingList>("Cards");
};
}  // namespace

TEST_F(ListedCards, ShowsEachCopyOrStacks) {
  EXPECT_THAT(Shown(), ElementsAre("Ash03", "Ash02", "Ash01", "Birch01 in deck"));
  // Copies of a card now share one cell, which shows the strongest of them and their number. A
  // single card gets no number, as Birch shows.
  list.OnToggleMaxLV(true);
  EXPECT_THAT(Shown(), ElementsAre("Ash03x3", "Birch01 in deck"));
}

TEST_F(ListedCards, FindsCardsByName) {
  player.Press("Find");
  // Three letters from the middle of Birch: a name is found by any part of it, not just by its
  // beginning.
  player.Type("irc");
  player.Key(eKey::Submit);
  EXPECT_THAT(Shown(), ElementsAre("Birch01 in deck"));
  EXPECT_FALSE(player.Sees("Empty"));
  player.Type("Search", "Oak");
  player.Key(eKey::Submit);
  EXPECT_THAT(Shown(), IsEmpty());
  EXPECT_TRUE(player.Sees("Empty"));

  // What comes back from the page isn't shown either, unless it is looked for.
  list.SetSearchName("Ash", true);
  // Ash 10 leaves while it is shown and returns while the search hides it. The return answers
  // false because nothing on screen changes, yet the card must be counted again: after the reset
  // there are four cells, not three.
  ASSERT_TRUE(list.NotifyCardRemovedFromList(Card(10)));
  list.SetSearchName("irc", true);
  EXPECT_FALSE(list.NotifyCardReturnToList(Card(10)));
  EXPECT_THAT(Shown(), ElementsAre("Birch01 in deck"));
  list.ResetSearchName(true);
  EXPECT_EQ(Shown().size(), 4u);
}

TEST_F(ListedCards, LacksWhatLiesOnThePage) {
  for (const bool isStack : {true, false}) {
    SCOPED_TRACE(isStack);
    list.OnToggleMaxLV(isStack);
    const auto all = Shown();
    const auto place = [&](uint64_t uid) {
      // The answer tells whether the list changed, so a card that is away already gives false. The
      // refresh that follows keeps the line the list stands at.
      const bool isChanged = list.NotifyCardRemovedFromList(Card(uid));
      list.RefreshList(UIScrollContent::c_sameLine);
      return isChanged;
    };
    EXPECT_TRUE(place(10));
    EXPECT_FALSE(place(10)) << "it lies there already";
    // With the strongest copy gone, the next one at level 2 stands for the rest: a stack of three
    // turns into Ash02x2.
    EXPECT_EQ(Shown().front(), isStack ? "Ash02x2" : "Ash02");
    EXPECT_TRUE(place(11) && place(12));
    EXPECT_THAT(Shown(), ElementsAre("Birch01 in deck"));
    list.ApplyFilter(0);
    EXPECT_THAT(Shown(), ElementsAre("Birch01 in deck")) << "a new filter brought them back";

    // They return in another order than they left. The list must sort them by itself to look as
    // before, and the second round needs the full list to start from.
    for (const uint64_t uid : {12, 10, 11}) EXPECT_TRUE(list.NotifyCardReturnToList(Card(uid)));
    list.RefreshList(0);
    EXPECT_EQ(Shown(), all);
  }
}

TEST_F(ListedCards, MarksWhatIsChosenWhereverItMoves) {
  Shown();
  player.Press("Cell1");
  ASSERT_TRUE(page.selected);
  EXPECT_EQ(page.selected->dataMyCard(), Card(11));
  list.SetSelectedCell(page.selected.Get());
  // 290 is still level 3 but more than the 250 of card 10, so card 11 moves from the second place
  // to the first. The mark has to go with the card; had it stayed with the cell, card 10 would now
  // be chosen.
  Card(11)->SetExp(290, true);
  UserData_Account::GetMyCardList()->m_onChangeCardExpEvent.Raise(Card(11));
  player.Step(3);
  EXPECT_THAT(Shown(), ElementsAre("Ash03 chosen", "Ash03", "Ash01", "Birch01 in deck"));
  EXPECT_EQ(list.selectedCell()->dataMyCard(), Card(11));
}

TEST_F(ListedCards, AHundredNewCardsAreOneChange) {
  const int before = page.refreshed;
  for (uint64_t i = 0; i < 100; ++i)
    UserData_Account::GetMyCardList()->AddNewCard({.lReward_UID = 100 + i, .iReward_PID = 3, .iReward_DeltaCnt = 1});
  // No frame passes while the cards are added, so the hundred changes wait together and are
  // answered by one refresh.
  player.Step(3);
  EXPECT_EQ(page.refreshed - before, 1);
  list.OnToggleMaxLV(true);
  EXPECT_EQ(Shown().back(), "Cedar01x100");
}

TEST_F(ListedCards, ADraggedCopyLeavesTheOthers) {
  list.OnToggleMaxLV(true);
  Shown();
  auto& cell = player.Get<UISelectableCardScrollCell>("Cell0");
  cell.OnDragDropBegin();
  EXPECT_EQ(Shown().front(), "Ash02x2");
  // Meanwhile the cell has come to show another card.
  cell.OnDragDropEnd(Card(10));
  EXPECT_EQ(Shown().front(), "Ash03x3");
}

TEST_F(ListedCards, ADraggedCardComesBackWhereverTheListIs) {
  for (uint64_t i = 0; i < 100; ++i)
    UserData_Account::GetMyCardList()->AddNewCard({.lReward_UID = 100 + i, .iReward_PID = 3, .iReward_DeltaCnt = 1});
  player.Step(3);
  list.OnClickShowCardInfoState(static_cast<int>(eCardInfoType::Stat));
  const auto countBare = [&](int idxFirst) {  // cells without the strength of their card
    list.RefreshList(idxFirst);
    player.Step(2);
    return std::ranges::count_if(player.Get<UIScrollContent>("Content").GetVisibleScrollCellsAll(), [](auto* cell) {
      // Inactive ones are included on purpose: the strength of a lifted card is hidden, and a
      // search among active objects alone would find nothing to ask.
      return !cell->Owner().template FindInChildren<UICardStat>(eInactive::Include)->activeInHierarchy();
    });
  };
  ASSERT_EQ(countBare(0), 0);
  auto* cell = static_cast<UISelectableCardScrollCell*>(list.GetScrollCell(0));
  const auto dragged = cell->dataMyCard();
  cell->OnDragDropBegin();
  // Cards aren't stacked here, so lifting one leaves its cell empty instead of showing the next
  // copy.
  EXPECT_EQ(countBare(0), 1);
  EXPECT_EQ(countBare(90), 0) << "the cell shows another card now";
  cell->OnDragDropEnd(dragged);
  EXPECT_EQ(countBare(0), 0);
}

TEST_F(ListedCards, APageTellsAboutTheOneCardThatIsChosen) {
  // The list goes with its page, so page and list must not be used from here on. It also leaves a
  // single Content for the lookups by name.
  page.Owner().DestroyNow();
  auto& choose = *WindowManager::OpenWindow<ChoosingPage>();
  player.Wait(1);
  Shown();
  player.Press("Cell1");
  EXPECT_EQ(Told(), Card(11));
  player.Press("Cell0");
  EXPECT_EQ(Told(), Card(10));
  EXPECT_THAT(Shown(), ElementsAre("Ash03 chosen", "Ash02", "Ash01", "Birch01 in deck"));
  player.Press("Cell0");
  EXPECT_EQ(Told(), nullptr) << "twice is no more";
  EXPECT_EQ(Shown().front(), "Ash03");

  player.Press("Cell0");
  EXPECT_EQ(Told(), Card(10));
  // The first card is the one that goes back to the list and the second the one that leaves it.
  // Here nothing lay in the place before; further down, 10 returns as 12 takes its place.
  choose.NotifyDropCardToDroppableCell(nullptr, Card(10), 0);
  EXPECT_EQ(Told(), nullptr) << "it has left the list";
  EXPECT_THAT(Shown(), ElementsAre("Ash02", "Ash01", "Birch01 in deck"));
  choose.NotifyDropCardToDroppableCell(Card(10), Card(12), 0);
  EXPECT_THAT(Shown(), ElementsAre("Ash03", "Ash02", "Birch01 in deck"));
}

// On a long list, cells come back with other cards.
TEST_F(ListedCards, APageKnowsTheChosenCardWhereverTheListIs) {
  page.Owner().DestroyNow();
  for (uint64_t i = 0; i < 100; ++i)
    UserData_Account::GetMyCardList()->AddNewCard({.lReward_UID = 100 + i, .iReward_PID = 3, .iReward_DeltaCnt = 1});
  WindowManager::OpenWindow<ChoosingPage>();
  player.Wait(1);
  // Counts among the visible cells alone, so zero means that the chosen card is out of sight, not
  // that the choice is lost.
  const auto chosen = [&] {
    return std::ranges::count_if(Shown(), [](const auto& seen) { return seen.ends_with("chosen"); });
  };
  const auto scrollTo = [&](int idx) {
    player.Get<UIScrollContent>("Content").GetScrollCell(idx, eOutOfView::ScrollThere);
    player.Wait(1);
  };
  Shown();
  const auto& cell = player.Get<UISelectableCardScrollCell>("Cell0");
  player.Press("Cell0");
  EXPECT_EQ(Told(), Card(10));
  scrollTo(50);
  // Unless the cell has really been given another card, the checks below would prove nothing.
  ASSERT_NE(cell.dataMyCard(), Card(10));
  EXPECT_EQ(chosen(), 0);
  scrollTo(0);
  EXPECT_EQ(chosen(), 1);

  scrollTo(50);
  // The same object was pressed for card 10. If the choice were remembered by cell, this press
  // would take it back instead of choosing the new card.
  player.Press(cell.Owner().Name());
  EXPECT_EQ(Told(), cell.dataMyCard()) << "another card, though the same cell";
  EXPECT_EQ(chosen(), 1);
}
