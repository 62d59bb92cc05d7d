#include <gmock/gmock.h>

#include "framework/texts/MasterTable_TextBase.h"
#include "framework/windows/UILinkerByGUID.h"
#include "model/filters/CardFilterCardGroups.h"
#include "model/filters/CardFilterCardParameterGroup.h"
#include "model/filters/CardFilterCardSkillGroup.h"
#include "model/filters/WinFilterListOpenParam.h"
#include "net/records/Card.h"
#include "net/records/Deck.h"
#include "support/AccountPlayer.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
// Card 1 attacks the others from the front. Card 2 helps its own side from the middle, and its special skill weakens
// somebody. The skills of card 3 do nothing. Card 4 serves only for limit breaks, and 5 is made to be eaten.
const DataPlayer::Tables c_tables{
    {"Card_Level_Table.csv", "PID,expBegin,expNext\n1,0,100\n2,100,100\n3,200,100\n40,300,100"},
    {"Card_PackSeries_Table.csv", "PID,seq,seriesName\n1,2,OLD\n2,1,NEW"},
    {"Card_Pack_Table.csv", "PID,seriesPID,packName\n1,1,FIRST\n2,1,SECOND\n3,2,THIRD\n4,9,LOST"},
    {"Card_Table.csv",
     "PID,cardName,rarityType,packPID,cost,attrType,genderType,cardType,speciesType,factionType,HP,AT,AG,enableRowFlag,"
     "limitedSheets,initLevelMax\n"
     "1,A,C,1,2,RED,Male,Attack,Human,None,30,5,1,3,0,40\n"
     "2,B,SR,2,9,BLUE,Female,Heal,Dragon,Titan,10,5,2,7,1,40\n"
     "3,C,UC,3,10,RED,Other,Attack,Human,Titan,20,6,3,4,3,40\n"
     "4,D,SR,4,1,NONE,None,Weak,GodStone,None,1,1,1,8,0,40\n"
     "5,E,UC,4,1,NONE,Other,Weak,Pudding,None,1,1,1,0,0,40"},
    {"Card_Skill_Func_Table.csv",
     "PID,effectType,effectSubType,effectVal,targetRangeType\n1,ATTACK,0,1,OTHER_ALL\n2,HEAL_HP,0,1,SELF_UNIT\n"
     "3,STATUS,1,-5,BOTH_ALL"},
    {"Card_Skill_Ability_Table.csv", "PID,abilityName\n101,BRAVE\n102,SHY\n201,FAST"},
    {"Card_Skill_Ability_Filter_Table.csv", "PID,groupName\n1,MOODS\n2,SPEED"},
    {"Card_Skill_Effect_Table.json", R"([
       {"PID": 1, "effectType": "ATTACK", "effectName": "HITS", "subGroupList": [
         {"effectPackList": [{"textName": "HIT", "effectDataList": [{"PID": 1, "sequence": 3}]}]}]},
       {"PID": 2, "effectType": "HEAL_HP", "effectName": "HEALS", "subGroupList": [
         {"effectSubType": 0, "effectPackList": [{"textName": "HEAL", "effectDataList": [{"PID": 2, "sequence": 1}]}]},
         {"effectSubType": 1, "effectPackList": [{"textName": "CURE", "effectDataList": [{"PID": 3, "sequence": 2}]}]}]},
       {"PID": 4, "effectType": "STATUS", "effectName": "STATUSES", "subGroupList": [
         {"effectSubType": 1, "effectPackList": [{"textName": "AT", "effectDataList": [
           {"PID": 4, "filterType": "Up", "statusGroupID": 1, "sequence": 4},
           {"PID": 5, "filterType": "Down", "statusGroupID": 1, "sequence": 5}]}]},
         {"effectSubType": 2, "effectPackList": [{"textName": "AG", "effectDataList": [
           {"PID": 6, "statusGroupID": 2, "sequence": 6}]}]}]}])"},
    {"Text_Table.csv", "PID,text\nUI00470,{0} of them"},
    {"Card_Skill_Effect_StatusGroup_Table.csv", "PID,groupName\n1,STRENGTH\n2,HASTE"},
    {"Card_Skill_Table.json", R"([
       {"PID": 1, "skillsByLevel": [{"openLevel": 1, "ability1": 101, "ability2": 201, "frontRow_sf1": 1}]},
       {"PID": 2, "skillsByLevel": [{"openLevel": 1, "ability1": 102, "middleRow_sf1": 2, "sp_sf1": 3}]},
       {"PID": 3, "skillsByLevel": [{"openLevel": 1}]},
       {"PID": 5, "skillsByLevel": [{"openLevel": 1}]}])"}};

class Filter : public testing::Test {
 protected:
  Filter() {
    UserData_CardFilter::Create();
    LoadingManager::ForceLoadingDone();
    UserData_Account::Recv_Rpy_Card_List({.iPageMaxCnt = 1,
                                          .lst_card = {{.lUID = 10, .iPID = 1, .iCurExp = 250},
                                                       {.lUID = 11, .iPID = 1, .byLock = 1},
                                                       {.lUID = 20, .iPID = 2, .iCurExp = 50},
                                                       {.lUID = 30, .iPID = 3},
                                                       {.lUID = 40, .iPID = 4},
                                                       {.lUID = 50, .iPID = 5}}},
                                         true);
    UserData_Account::Recv_Rpy_DeckList({.lst_deck = {{.byDeckIdx = 1, .lst_DeckSlot = {{10, 1}, {30, 3}}}}});
  }
  ~Filter() override { UserData_CardFilter::Release(); }

  // What a list shows that puts the copies of a card together: the names of all of them.
  static std::vector<uint64_t> Shown(bool bShowLimitBreakMtrlOnlyCard = false) {
    std::vector<std::shared_ptr<UserData_CardGroupForCell>> cells;
    for (const auto& card : UserData_Account::GetHaveCardList(true))
      cells.push_back(std::make_shared<UserData_CardGroupForCell>(card, true));
    UserData_CardFilter::ApplyFilterAndSortOption(bShowLimitBreakMtrlOnlyCard, false, cells);
    std::vector<uint64_t> names;
    for (const auto& cell : cells)
      for (const auto& card : cell->haveCards()) names.push_back(card->UID());
    std::ranges::sort(names);

    // A single copy is judged in the same way.
    std::vector<uint64_t> single;
    for (const auto& card : UserData_Account::GetHaveCardList(false))
      if (!UserData_CardFilter::CheckFiltered(bShowLimitBreakMtrlOnlyCard, *card)) single.push_back(card->UID());
    std::ranges::sort(single);
    EXPECT_EQ(names, single);
    return names;
  }

  template <class T>
  static T& Group() {
    return *UserData_CardFilter::GetFilterGroup<T>();
  }

  AccountPlayer player{c_tables};
};
}  // namespace

TEST_F(Filter, HidesWhatWasUnticked) {
  using Names = std::vector<uint64_t>;
  auto& series = Group<CardFilterCardPackSeriesGroup>();
  auto& abilities = Group<FilterCardAbilityFamilyGroup>();
  auto& skills = Group<CardFilterCardSkillGroup>();
  auto& kinds = skills.skillEffectNameList;
  auto& stats = Group<CardFilterCardStatGroup>();
  auto& is = Group<CardFilterCardParameterGroup>();
  const auto off = [](CardFilterOption* option) { option->SetIsOn(false); };
  using Range = CardFilterCardSkillEffectRangeGroup;

  const struct {
    const char* what;
    std::function<void()> choose;
    Names shown, withMaterial{};
  } cases[] = {
      {"all", [] {}, {10, 11, 20, 30, 50}, {10, 11, 20, 30, 40, 50}},
      {"the second pack", [&] { off(&series.filters()[1].subOptions.filters()[1]); }, {10, 11, 30, 50}},
      {"the old series", [&] { off(&series.filters()[1]); }, {30, 50}, {30, 40, 50}},
      {"SR", [&] { off(is.Rarity.GetFilter(Card::eRarityType::SR)); }, {10, 11, 30, 50}, {10, 11, 30, 40, 50}},
      {"what costs 2 or less", [&] { off(is.Cost.GetFilter(2)); }, {20, 30}},
      {"every cost", [&] { is.Cost.SetCheckAll(false); }, {30}},
      {"red", [&] { off(is.Attribute.GetFilter(Card::eAttributeType::RED)); }, {20, 50}},
      {"attackers", [&] { off(is.CardType.GetFilter(Card::eCardType::Attack)); }, {20, 50}},
      {"one of its kind", [&] { off(is.LimitSheets.GetFilter(1)); }, {10, 11, 30, 50}},
      {"the front row", [&] { off(is.LimitPos.GetFilter(Card::eRowFlag::Front)); }, {30, 50}},
      {"men", [&] { off(is.Gender.GetFilter(Card::eGenderType::Male)); }, {20, 30, 50}},
      {"locked copies", [&] { off(is.CardLock.GetFilter(true)); }, {10, 20, 30, 50}},
      {"both", [&] { is.CardLock.SetCheckAll(false); }, {}, {40}},
      {"copies in decks", [&] { off(is.DeckUse.GetFilter(true)); }, {11, 20, 50}},
      {"all but dragons", [&] { is.Species.typeNameList.SetSelectedIndex(22); }, {20}},
      {"all but those of no faction",
       [&] { is.Faction.typeNameList.SetSelectedIndex(1); },
       {10, 11, 50},
       {10, 11, 40, 50}},
      {"the shy", [&] { off(&abilities.filters()[0].subOptions.filters()[1]); }, {10, 11}},
      {"all moods", [&] { off(&abilities.filters()[0]); }, {10, 11}},
      {"the fast", [&] { off(&abilities.filters()[1]); }, {10, 11, 20}},
      {"what helps or hits only some", [&] { off(skills.EffectRange.GetFilter(Range::FLAG_BOTH)); }, {10, 11, 20}},
      {"all but what reaches both",
       [&] {
         off(skills.EffectRange.GetFilter(Range::FLAG_SELF));
         off(skills.EffectRange.GetFilter(Range::FLAG_OTHER));
       },
       {20}},
      {"what doesn't hit", [&] { kinds.SetSelectedIndex(1); }, {10, 11}},
      {"what doesn't heal", [&] { kinds.SetSelectedIndex(2); }, {20}},
      {"what doesn't cure",
       [&] {
         kinds.SetSelectedIndex(2);
         kinds.subTypeNameList.SetSelectedIndex(2);
       },
       {}},
      {"what doesn't heal, of all effects", [&] { kinds.subTypeNameList.SetSelectedIndex(1); }, {20}},
      {"what brings no status", [&] { kinds.SetSelectedIndex(3); }, {20}},
      {"what brings none as its special skill",
       [&] {
         kinds.SetSelectedIndex(3);
         off(skills.Category.GetFilter(Card::eRowFlag::Special));
       },
       {}},
      {"the weak", [&] { stats.Level.SetCompareValue(2); }, {10}},
      {"the strong",
       [&] {
         stats.HP.SetCompareValue(20);
         stats.HP.SetCompareState(CardFilterCardStat::AtMost);
       },
       {20, 30, 50}},
      {"all with another AT",
       [&] {
         stats.AT.SetCompareValue(6);
         stats.AT.SetCompareState(CardFilterCardStat::Equal);
       },
       {30}},
  };
  for (const auto& [what, choose, shown, withMaterial] : cases) {
    SCOPED_TRACE(what);
    choose();
    EXPECT_EQ(Shown(), shown);
    if (!withMaterial.empty()) EXPECT_EQ(Shown(true), withMaterial);
    EXPECT_EQ(UserData_CardFilter::ResetCardFilter(), std::string(what) != "all");
  }
  EXPECT_FALSE(UserData_CardFilter::ResetCardFilter());
}

TEST_F(Filter, EmptiesAListForWhichNoSkillIsChosen) {
  auto& skills = Group<CardFilterCardSkillGroup>();
  for (auto& row : skills.Category.filters()) row.SetIsOn(false);
  auto cards = UserData_Account::GetHaveCardList(false);
  UserData_CardFilter::ApplyFilterAndSortOption(true, false, cards);
  EXPECT_THAT(cards, IsEmpty());
  EXPECT_FALSE(UserData_CardFilter::CheckFiltered(true, *UserData_Account::GetCardByUID(40)));
  for (auto& rarity : Group<CardFilterCardParameterGroup>().Rarity.filters()) EXPECT_EQ(rarity.filteredCardCount(), 0);
}

TEST_F(Filter, TellsOfEachChangeOnce) {
  int told = 0;
  UserData_CardFilter::AddFilterChangedEventListener({[&] { ++told; }}, true);
  EXPECT_EQ(std::exchange(told, 0), 1);

  // A series is on as long as all of its packs are.
  auto& all = Group<CardFilterCardPackSeriesGroup>();
  auto& series = all.filters()[1];
  auto& packs = series.subOptions.filters();
  EXPECT_EQ(series.name(), "OLD") << "in the order of lists";
  packs[0].SetIsOn(false);
  EXPECT_FALSE(series.isOn());
  EXPECT_TRUE(packs[1].isOn());
  packs[0].SetIsOn(true);
  packs[0].SetIsOn(true);
  EXPECT_TRUE(series.isOn());
  series.SetIsOn(false);
  EXPECT_FALSE(packs[1].isOn());
  EXPECT_EQ(std::exchange(told, 0), 3);
  EXPECT_FALSE(all.isAllOn());
  all.SetCheckAll(true);
  EXPECT_TRUE(all.isAllOn());
  all.SetCheckAll(true);
  EXPECT_EQ(std::exchange(told, 0), 2);

  auto& stats = Group<CardFilterCardStatGroup>();
  stats.AG.SetCompareValue(3);
  stats.AG.SetCompareValue(3);
  auto& species = Group<CardFilterCardParameterGroup>().Species.typeNameList;
  EXPECT_EQ(species.selectedText(), "ALL");
  species.SetSelectedIndex(1);
  EXPECT_EQ(species.selectedText(), "CARDSPEC00001");
  species.SetSelectedIndex(-1);
  EXPECT_EQ(std::exchange(told, 0), 2);
  EXPECT_TRUE(UserData_CardFilter::ResetCardFilter());
  EXPECT_FALSE(UserData_CardFilter::ResetCardFilter());
  EXPECT_EQ(told, 1);
}

TEST_F(Filter, IsForgottenAtLogoutAndMadeAnewWithTheTables) {
  Group<CardFilterCardParameterGroup>().Cost.GetFilter(2)->SetIsOn(false);
  int told = 0;
  UserData_CardFilter::AddFilterChangedEventListener({[&] { ++told; }}, false);
  UserData_Account::DoLogOut();
  EXPECT_TRUE(Group<CardFilterCardParameterGroup>().Cost.isAllOn());
  EXPECT_EQ(told, 0);

  const auto* series = Group<CardFilterCardPackSeriesGroup>().filters()[0].filterData;
  MasterTable_CardPackSeries::instance()->doLoadTable({});
  UserData_CardFilter::Create();
  LoadingManager::ForceLoadingDone();
  EXPECT_NE(Group<CardFilterCardPackSeriesGroup>().filters()[0].filterData, series);
  EXPECT_EQ(told, 1);
}

namespace {
// In place of the window in which the player picks one.
struct Picker : UILinkerWindow {
  void DoLinkWithArgs(const OpenArgs& args) override {
    asked = std::dynamic_pointer_cast<WinFilterListOpenParam>(args);
  }
  std::shared_ptr<WinFilterListOpenParam> asked;
};
}  // namespace

TEST_F(Filter, SortsAsThePlayerWants) {
  Picker picker;
  std::vector<std::string> told;
  UserData_CardFilter::AddSortOptionEventListener({[&](const std::string& text) { told.push_back(text); }}, true);
  const struct {
    std::string text;
    std::vector<uint64_t> names;
  } orders[] = {{"UI00115", {30, 10, 11, 20, 50}}, {"UI00116", {50, 20, 10, 11, 30}}, {"UI00382", {20, 30, 50, 10, 11}},
                {"UI00383", {10, 11, 30, 50, 20}}, {"UI00384", {30, 20, 10, 11, 50}}, {"UI00385", {50, 10, 11, 20, 30}},
                {"UI00117", {30, 20, 10, 11, 50}}, {"UI00118", {10, 11, 50, 20, 30}}, {"UI00119", {10, 20, 30, 11, 50}},
                {"UI00120", {30, 11, 50, 20, 10}}, {"UI00121", {10, 11, 30, 20, 50}}, {"UI00122", {50, 20, 30, 10, 11}},
                {"UI00123", {30, 10, 11, 20, 50}}, {"UI00124", {50, 10, 11, 20, 30}}};
  for (int i = 0; const auto& [text, names] : orders) {
    UserData_CardFilter::OpenSortOptionListWindow(&picker);
    EXPECT_EQ(picker.asked->textArray[i], text);
    picker.asked->onConfirm(i++);
    EXPECT_EQ(told.back(), text);
    auto cards = UserData_Account::GetHaveCardList(false);
    UserData_CardFilter::ApplyFilterAndSortOption(false, false, cards);
    std::vector<uint64_t> sorted;
    for (const auto& card : cards) sorted.push_back(card->UID());
    EXPECT_EQ(sorted, names) << text;
    UserData_CardFilter::SortCardList(true, cards);
    EXPECT_EQ(cards[0]->UID(), 50u) << "what is made to be eaten comes first";
  }
  EXPECT_EQ(picker.asked->selectedIndex, 12);
  picker.asked->onConfirm(-1);
  EXPECT_EQ(told.size(), std::size(orders));

  // A list that isn't ready yet stays as it is.
  UserData_CardFilter::SetEnableFilter(false);
  auto cards = UserData_Account::GetHaveCardList(false);
  UserData_CardFilter::ApplyFilterAndSortOption(false, false, cards);
  EXPECT_EQ(cards, UserData_Account::GetHaveCardList(false));
}

TEST_F(Filter, OffersStatusesOneByOne) {
  auto& kinds = Group<CardFilterCardSkillGroup>().skillEffectNameList;
  auto& statuses = kinds.statusCategoryList;
  const auto text = [&] {
    TextArgs args;
    const std::string id = kinds.GetEffectSubTypeText(args);
    return MasterTable_TextBase::GetText(id, args);
  };
  EXPECT_THAT(kinds.typeNameList(), ElementsAre("ALL", "HITS", "HEALS", "STATUSES"));
  EXPECT_THAT(kinds.subTypeNameList.typeNameList(), ElementsAre("ALL", "HEAL", "CURE", "HIT", "AT", "AG"));
  kinds.SetSelectedIndex(1);
  EXPECT_THAT(kinds.subTypeNameList.typeNameList(), ElementsAre("ALL")) << "there is only one";
  EXPECT_EQ(statuses.activeCategoryGroup(), nullptr);

  kinds.SetSelectedIndex(3);
  auto& group = *statuses.activeCategoryGroup();
  auto& strength = group.categoryList()[0];
  auto& weaker = strength.effectList()[1];
  EXPECT_TRUE(group.isOn());
  EXPECT_EQ(text(), "ALL");
  EXPECT_EQ(group.categoryList()[1].effectList()[0].sequence, 100);

  // What is ticked holds once it is confirmed.
  auto ticked = statuses.GetSelectedEffects();
  EXPECT_EQ(ticked.size(), 3u);
  weaker.ChangeFlag(false, ticked);
  EXPECT_FALSE(strength.isOn());
  EXPECT_FALSE(group.isOn());
  EXPECT_EQ(text(), "ALL");
  EXPECT_TRUE(statuses.ApplySelectedEffects(ticked));
  EXPECT_FALSE(statuses.ApplySelectedEffects(ticked));
  EXPECT_EQ(text(), "2 of them");
  EXPECT_THAT(Shown(), IsEmpty()) << "card 2 makes weaker";

  strength.ChangeFlag(true, ticked);
  EXPECT_THAT(ticked, ElementsAre(&strength.effectList()[0], &group.categoryList()[1].effectList()[0], &weaker));
  statuses.RefreshActiveCategoryGroupSelectionFlags();
  EXPECT_FALSE(weaker.isOn()) << "as before";

  EXPECT_TRUE(group.SetToggleAllOn(ticked));
  EXPECT_TRUE(group.isOn());
  EXPECT_TRUE(statuses.ApplySelectedEffects(ticked));
  EXPECT_EQ(text(), "ALL");
  EXPECT_THAT(Shown(), ElementsAre(20));
  group.SetToggleAllOn(ticked);
  EXPECT_THAT(ticked, IsEmpty());
  EXPECT_FALSE(statuses.ApplySelectedEffects(ticked)) << "as good as all";

  EXPECT_TRUE(statuses.ApplySelectedEffects({&weaker}));
  EXPECT_THAT(Shown(), ElementsAre(20));
  EXPECT_TRUE(statuses.ApplySelectedEffects({}));
  EXPECT_THAT(Shown(), IsEmpty());
  kinds.SetSelectedIndex(0);
  kinds.SetSelectedIndex(3);
  EXPECT_TRUE(weaker.isOn());
  EXPECT_EQ(text(), "ALL");
}

TEST(NoFilter, HidesNothing) {
  DataPlayer player({{"Card_Table.csv", "PID,cardName\n1,A"}});
  std::vector cards{std::make_shared<UserData_StaticCard>(MasterTable_Card::GetData(1), 1)};
  UserData_CardFilter::ApplyFilterAndSortOption(false, false, cards);
  EXPECT_EQ(cards.size(), 1u);
  EXPECT_FALSE(UserData_CardFilter::CheckFiltered(false, *cards[0]));
  EXPECT_FALSE(UserData_CardFilter::isEnableFilter());
  EXPECT_FALSE(UserData_CardFilter::ResetCardFilter());
  EXPECT_EQ(UserData_CardFilter::GetFilterGroup<CardFilterCardStatGroup>(), nullptr);
  EXPECT_EQ(UserData_CardFilter::GetSortOptionName(), "");

  // With one, only what the player owns is shown.
  UserData_CardFilter::Create();
  LoadingManager::ForceLoadingDone();
  UserData_CardFilter::ApplyFilterAndSortOption(false, false, cards);
  EXPECT_THAT(cards, IsEmpty());
  UserData_CardFilter::Release();
}
