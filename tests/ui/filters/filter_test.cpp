#include <gmock/gmock.h>

#include "framework/lists/UIScrollCellText.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/windows/WindowManager.h"
#include "model/filters/CardFilterCardSkillGroup.h"
#include "net/records/Card.h"
#include "net/records/Common.h"
#include "net/records/Deck.h"
#include "support/AccountPlayer.h"
#include "ui/cards/UICardListWithFilterBase.h"
#include "ui/filters/WinCardFilter.h"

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
    UserData_CardFilter::Create();
    LoadingManager::ForceLoadingDone();
    UserData_Account::Recv_Rpy_Card_List({.iPageMaxCnt = 1,
                                          .lst_card = {{.lUID = 10, .iPID = 1, .iCurExp = 250},
                                                       {.lUID = 20, .iPID = 2, .byLock = 1},
                                                       {.lUID = 30, .iPID = 3},
                                                       {.lUID = 40, .iPID = 4}}},
                                         true);
    UserData_Account::Recv_Rpy_DeckList({.lst_deck = {{.byDeckIdx = 1, .lst_DeckSlot = {{20, 2}}}}});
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
  ~CardFilterWindow() override { UserData_CardFilter::Release(); }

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
  void OpenTab(int idx) {
    player.Get<UIScrollContent>("TabHeads").GetScrollCell(idx, eOutOfView::ScrollThere)->Owner().SetName("Head");
    Press({"Head"});
    player.Find("Head").SetName("OtherHead");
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
       {"Card_Table.csv",
        "PID,cardName,rarityType,packPID,cost,attrType,genderType,cardType,speciesType,factionType,HP,AT,AG,"
        "enableRowFlag,limitedSheets,initLevelMax\n"
        "1,Ash,R,1,2,RED,Male,Attack,Human,None,10,5,1,7,0,40\n2,Birch,C,1,3,RED,Female,Heal,Human,None,20,5,1,7,0,40\n"
        "3,Cedar,C,2,2,RED,Male,Heal,Dragon,None,30,5,1,7,0,40\n4,Elm,SR,2,2,BLUE,Male,Heal,Human,None,40,5,1,7,0,"
        "40"}}};
};
}  // namespace

TEST_F(CardFilterWindow, FindsRedCardsThatHeal) {
  ASSERT_THAT(Shown(), ElementsAre("Ash", "Birch", "Cedar", "Elm"));
  Press({"Filter", "Colour/All", "Colour/Red", "Role/All", "Role/Healing", "Show"});
  EXPECT_THAT(Shown(), ElementsAre("Birch", "Cedar"));
  Press({"Filter", "Reset", "Show"});
  EXPECT_EQ(Shown().size(), 4u);
}
