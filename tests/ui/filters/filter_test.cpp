#include <gmock/gmock.h>

#include "framework/lists/UIScrollCellText.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/windows/WindowManager.h"
#include "model/filters/CardFilterCardSkillGroup.h"
#include "net/records/Card.h"
#include "net/records/Common.h"
#include "net/records/Deck.h"
#include "platform/ui/Toggle.h"
#include "support/AccountPlayer.h"
#include "ui/cards/UICardListWithFilterBase.h"
#include "ui/filters/UIFilterTabFoldOut.h"
#include "ui/filters/WinCardFilter.h"
#include "util/ParseNumber.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
// Shows the names of the player's cards.
class NameList : public UICardListWithFilterBase {
 public:
  void Awake() override { InitScrollView(); }

 protected:
  CardList getAllCardList() override {
    CardList all;
    for (const auto& card : UserData_Account::GetHaveCardList(false)) all.push_back(card);
    return all;
  }
  void DoRereshCell(UIScrollCell& cell, const std::shared_ptr<UserData_Card>& card) override {
    static_cast<UIScrollCellText&>(cell).SetData(card->cardName());
  }
  SCENE_FIELDS(UICardListWithFilterBase)
};
REGISTER_SCENE_CLASS(NameList)

// Ash, Birch and Cedar are red, of whom Birch and Cedar heal; Elm is blue and heals.
class CardFilterWindow : public testing::Test {
 protected:
  void SetUp() override {
    player.SetScreen({720, 1280});
    UserData_CardFilter::Create();
    LoadingManager::ForceLoadingDone();
    UserData_Account::Recv_Rpy_Card_List({.iPageMaxCnt = 1,
                                          .lst_card = {{.lUID = 10, .iPID = 1, .iCurExp = 250},
                                                       {.lUID = 20, .iPID = 2, .byLock = 1},
                                                       {.lUID = 30, .iPID = 3},
                                                       {.lUID = 40, .iPID = 4}}},
                                         true);
    UserData_Account::Recv_Rpy_DeckList({.lst_deck = {{.byDeckIdx = 1, .lst_DeckSlot = {{20, 2}}}}});
    PlaceList();
  }
  ~CardFilterWindow() override { UserData_CardFilter::Release(); }

  void PlaceList() {
    player.Place(R"(
      <NameList name="Cards" rect="fill 20 20 20 20" scrollContent="@Content" emptyListTextObject="@Nobody">
        <UICardListToolbar as="toolbar" use="card/toolbar"/>
        <ScrollView use="widget/list" rect="fill 0 0 80 0">
          <Set at="Content"><UIScrollCellText as="templateCell" use="widget/list-row"/></Set>
        </ScrollView>
        <Text name="Nobody" text="Nobody"/>
      </NameList>)");
    player.Step(4);
  }

  std::vector<std::string> Shown() {
    player.Step(3);
    std::vector<std::string> names;
    for (UIScrollCell* cell : player.Get<UIScrollContent>("Content").GetVisibleScrollCellsAll()) {
      cell->Owner().SetName("Card" + std::to_string(names.size()));
      names.push_back(player.Read(cell->Owner().Name()));
    }
    return names;
  }
  void Press(std::initializer_list<std::string_view> names) {
    for (const std::string_view name : names) {
      player.Press(name);
      player.Wait(0.6);
    }
  }
  // "Entry3" is the fourth line of the list that is open.
  void NameEntry(std::string_view name) {
    auto& list = player.Get<UIScrollContent>("FilterList/Content");
    const int idx = *ParseNumber<int>(name.substr(5));
    list.GetScrollCell(idx, eOutOfView::ScrollThere);
    player.Wait(0.6);
    list.GetScrollCell(idx, eOutOfView::LeaveThere)->Owner().SetName(std::string(name));
  }
  void NameEntryOf(std::string_view button, std::string_view entry) {
    Press({button});
    NameEntry(entry);
    Press({entry, "Confirm"});
  }
  void OpenTab(int idx) {
    player.Get<UIScrollContent>("TabHeads").GetScrollCell(idx, eOutOfView::ScrollThere)->Owner().SetName("TabHead");
    Press({"TabHead"});
    player.Find("TabHead").SetName("OtherHead");
  }

  AccountPlayer player{
      {{"Card_Level_Table.csv", "PID,expBegin,expNext\n1,0,100\n2,100,100\n3,200,100\n40,300,100"},
       {"Card_PackSeries_Table.csv", "PID,seq,seriesName\n1,1,FIRST"},
       {"Card_Pack_Table.csv", "PID,seriesPID,packName\n1,1,SPRING\n2,1,AUTUMN"},
       {"Card_Skill_Ability_Table.csv", "PID,abilityName\n101,BRAVE\n102,SHY"},
       {"Card_Skill_Ability_Filter_Table.csv", "PID,groupName\n1,MOODS"},
       {"Card_Skill_Func_Table.csv",
        "PID,effectType,effectSubType,effectVal,targetRangeType\n1,ATTACK,0,1,OTHER_ALL\n"
        "2,HEAL_HP,0,1,SELF_UNIT\n3,STATUS,1,5,SELF_ALL\n4,STATUS,2,5,SELF_ALL"},
       {"Card_Skill_Effect_StatusGroup_Table.csv", "PID,groupName\n1,STRENGTH\n2,HASTE"},
       {"Card_Skill_Effect_Table.json", R"([
         {"PID": 1, "effectType": "ATTACK", "effectName": "HITS", "subGroupList": [
           {"effectPackList": [{"textName": "HIT", "effectDataList": [{"PID": 1, "sequence": 3}]}]}]},
         {"PID": 2, "effectType": "HEAL_HP", "effectName": "HEALS", "subGroupList": [
           {"effectPackList": [{"textName": "HEAL", "effectDataList": [{"PID": 2, "sequence": 1}]}]}]},
         {"PID": 4, "effectType": "STATUS", "effectName": "STATUSES", "subGroupList": [
           {"effectSubType": 1, "effectPackList": [{"textName": "AT", "effectDataList": [
             {"PID": 4, "textFilteredName": "STRONG", "statusGroupID": 1, "sequence": 4}]}]},
           {"effectSubType": 2, "effectPackList": [{"textName": "AG", "effectDataList": [
             {"PID": 6, "textFilteredName": "QUICK", "statusGroupID": 2, "sequence": 6}]}]}]}])"},
       {"Card_Skill_Table.json",
        R"([{"PID": 1, "skillsByLevel": [{"openLevel": 1, "ability1": 101, "frontRow_sf1": 1}]},
         {"PID": 2, "skillsByLevel": [{"openLevel": 1, "ability1": 102, "frontRow_sf1": 2}]},
         {"PID": 3, "skillsByLevel": [{"openLevel": 1, "ability1": 101, "middleRow_sf1": 3}]},
         {"PID": 4, "skillsByLevel": [{"openLevel": 1, "ability1": 102, "backRow_sf1": 4}]}])"},
       {"Text_Table.csv", "PID,text\nUI00290,({0})\nFILTER_SHOW,Show {0}\nUI00470,{0} chosen"},
       {"Card_Table.csv",
        "PID,cardName,rarityType,packPID,cost,attrType,genderType,cardType,speciesType,factionType,HP,AT,AG,"
        "enableRowFlag,limitedSheets,initLevelMax\n"
        "1,Ash,R,1,2,RED,Male,Attack,Human,None,10,5,1,7,1,40\n"
        "2,Birch,C,1,3,RED,Female,Heal,Human,Titan,20,5,1,7,0,40\n"
        "3,Cedar,C,2,2,RED,Male,Heal,Dragon,None,30,5,1,7,0,40\n"
        "4,Elm,SR,2,2,BLUE,Male,Heal,Human,None,40,5,1,6,0,40"}},
      {},
      GamePlayer::c_startWithTexts};
};
}  // namespace

TEST_F(CardFilterWindow, FindsRedCardsThatHeal) {
  ASSERT_THAT(Shown(), ElementsAre("Ash", "Birch", "Cedar", "Elm"));
  EXPECT_FALSE(player.Sees("ShowAll"));
  Press({"Filter", "Colour/All", "Colour/Red", "Role/All", "Role/Healing"});
  EXPECT_EQ(player.Read("C/Count"), "(2)");
  Press({"Show"});
  EXPECT_THAT(Shown(), ElementsAre("Birch", "Cedar"));
  // The next list knows what the player is looking for, and shows that it does.
  player.Find("Cards").DestroyNow();
  PlaceList();
  EXPECT_THAT(Shown(), ElementsAre("Birch", "Cedar"));
  Press({"ShowAll"});
  EXPECT_EQ(Shown().size(), 4u);
  EXPECT_FALSE(player.Sees("ShowAll"));
}

TEST_F(CardFilterWindow, CountsWhatTheListWillShow) {
  const auto promised = [&] {
    Press({"Filter"});
    const std::string button = player.Read("Show");
    Press({"Show"});
    return button;
  };
  EXPECT_EQ(promised(), "Show 4");
  player.Get<NameList>("Cards").SetSearchName("Elm", true);
  EXPECT_EQ(promised(), "Show 1");
}

TEST_F(CardFilterWindow, HidesWhatIsSwitchedOff) {
  const struct {
    int tab;
    std::vector<std::string_view> pressed;
    std::vector<std::string> shown;
  } cases[] = {
      {0, {"Colour/Red"}, {"Elm"}},
      {0, {"Role/Attack"}, {"Birch", "Cedar", "Elm"}},
      {0, {"Rarity/C"}, {"Ash", "Elm"}},
      {0, {"Cost/Cost2"}, {"Birch"}},
      {0, {"Cost/All", "Cost/Cost3"}, {"Birch"}},
      {0, {"Rows/Front"}, {"Elm"}},
      {0, {"Copies/OnlyOne"}, {"Birch", "Cedar", "Elm"}},
      {0, {"Gender/Female"}, {"Ash", "Cedar", "Elm"}},
      {0, {"Lock/Locked"}, {"Ash", "Cedar", "Elm"}},
      {0, {"Decks/InNoDeck"}, {"Birch"}},
      {0, {"Species/Choose", "Entry22", "Confirm"}, {"Cedar"}},
      {0, {"Faction/Choose", "Entry1", "Confirm"}, {"Ash", "Cedar", "Elm"}},
      {1, {"Effect/Choose", "Entry2", "Confirm"}, {"Birch"}},
      {1, {"Effect/Choose", "Entry3", "Confirm", "From/Middle"}, {"Elm"}},
      {1, {"Target/OtherSide"}, {"Birch", "Cedar", "Elm"}},
      {2, {"AbilitiesOne_0/Unfold", "AbilitiesOne_0/Sub_0"}, {"Birch", "Elm"}},
      {3, {"PacksOne_0/Unfold", "PacksOne_0/Sub_1"}, {"Ash", "Birch"}},
      {3, {"PacksAll"}, {}},
  };
  for (const auto& [tab, pressed, shown] : cases) {
    SCOPED_TRACE(pressed.back());
    Press({"Filter"});
    OpenTab(tab);
    for (const std::string_view name : pressed) {
      if (name.starts_with("Entry")) NameEntry(name);
      Press({name});
    }
    Press({"Show"});
    EXPECT_EQ(Shown(), shown);
    Press({"ShowAll"});
    EXPECT_EQ(Shown().size(), 4u);
  }
}

// What is switched for all is switched for each, and the other way round.
TEST_F(CardFilterWindow, KnowsWhetherAllAreOn) {
  Press({"Filter"});
  const auto isOn = [&](std::string_view name) { return player.Get<Toggle>(name).IsOn(); };
  Press({"Gender/All"});
  for (const auto name : {"Gender/Male", "Gender/Female", "Gender/Other"}) {
    EXPECT_FALSE(isOn(name) || isOn("Gender/All"));
    Press({name});
  }
  EXPECT_TRUE(isOn("Gender/All"));

  OpenTab(3);
  auto& packs = player.Get<UIFilterTabPackSeries>("Packs");
  packs.SetInteractable(false);  // also what is folded yet
  Press({"PacksOne_0/Unfold"});
  for (const auto name : {"PacksAll", "PacksOne_0/Main", "PacksOne_0/Sub_0"}) EXPECT_FALSE(player.CanPress(name));
  packs.SetInteractable(true);
  Press({"PacksOne_0/Sub_0"});
  EXPECT_FALSE(isOn("PacksOne_0/Main") || isOn("PacksAll"));
  EXPECT_TRUE(isOn("PacksOne_0/Sub_1"));
  Press({"PacksOne_0/Main"});
  EXPECT_TRUE(isOn("PacksOne_0/Sub_0") && isOn("PacksAll"));
  Press({"PacksOne_0/Main", "Reset"});
  EXPECT_TRUE(isOn("PacksOne_0/Sub_0") && isOn("PacksOne_0/Main") && isOn("PacksAll"));
  EXPECT_FALSE(player.CanPress("Reset"));
}

TEST_F(CardFilterWindow, ComparesStrength) {
  const auto shownWith = [&](std::string text, int presses) {
    Press({"Filter"});
    OpenTab(4);
    player.Type("HP/Number", text);
    player.Key(eKey::Submit);
    for (int i = 0; i < presses; ++i) Press({"HP/State"});
    const std::string stays = player.Read("HP/Number/Label");
    Press({"Show"});
    return std::pair(stays, Shown());
  };
  using Names = std::vector<std::string>;
  EXPECT_EQ(shownWith("20", 0), std::pair(std::string("20"), Names{"Birch", "Cedar", "Elm"}));
  EXPECT_EQ(shownWith("", 1), std::pair(std::string("20"), Names{"Ash", "Birch"}));
  EXPECT_EQ(shownWith("030", 1), std::pair(std::string("30"), Names{"Cedar"}));
}

TEST_F(CardFilterWindow, LooksForSomeStatuses) {
  Press({"Filter"});
  OpenTab(1);
  EXPECT_TRUE(player.CanPress("ChoosePart"));
  NameEntryOf("Effect/Choose", "Entry1");
  EXPECT_FALSE(player.CanPress("ChoosePart")) << "there is only one way to hit";
  NameEntryOf("Effect/Choose", "Entry3");
  EXPECT_EQ(player.Read("Part"), "ALL");

  const auto isOn = [&](std::string_view name) { return player.Get<Toggle>(name).IsOn(); };
  // However he leaves without a choice, the boxes are as before.
  const struct {
    const char* how;
    std::function<void()> leave;
  } ways[] = {{"cancel", [&] { Press({"Cancel"}); }},
              {"close",
               [&] {
                 WindowManager::GetTopWindow()->OnClickClose();
                 player.Wait(0.6);
                 Press({"Filter"});
               }},
              {"nothing ticked", [&] {
                 Press({"Flip", "Flip"});
                 EXPECT_FALSE(player.CanPress("Take"));
                 player.Key(eKey::Back);
                 player.Wait(0.6);
               }}};
  for (const auto& [how, leave] : ways) {
    SCOPED_TRACE(how);
    Press({"ChoosePart", "Kind_0/Main"});
    EXPECT_EQ(player.Read("StatusCount"), "(1)");
    Press({"Kind_0/Main", "Kind_1/Main"});
    leave();
    EXPECT_EQ(player.Read("Part"), "ALL");
    Press({"ChoosePart"});
    EXPECT_TRUE(isOn("Kind_0/Main") && isOn("Kind_1/Main"));
    Press({"Cancel"});
  }

  Press({"ChoosePart"});
  player.Get<UIScrollContent>("Wanted").GetScrollCell(0, eOutOfView::LeaveThere)->Owner().SetName("First");
  Press({"First/Remove"});
  EXPECT_FALSE(isOn("Kind_0/Main"));
  player.Key(eKey::Back);
  player.Wait(0.6);
  EXPECT_EQ(player.Read("Part"), "1 chosen") << "the back key takes the choice";
  Press({"Show"});
  EXPECT_THAT(Shown(), ElementsAre("Elm"));
}

TEST_F(CardFilterWindow, SortsByWhatIsPickedFromTheList) {
  Press({"Sort"});
  Press({"Confirm"});
  EXPECT_EQ(player.Read("SortName"), "UI00115") << "what was chosen stays";
  NameEntryOf("Sort", "Entry1");
  EXPECT_EQ(player.Read("SortName"), "UI00116");
  EXPECT_THAT(Shown(), ElementsAre("Elm", "Cedar", "Birch", "Ash"));
}
