#include <gtest/gtest.h>

#include "framework/windows/WindowManager.h"
#include "model/cards/UserData_MyCardGroup.h"
#include "platform/draw/Text.h"
#include "ui/growth/GrowingPlayer.h"
#include "ui/growth/enhance/UIEnhanceResults.h"
#include "ui/growth/enhance/WinCardEnhance.h"

namespace {
enum : uint64_t { Colossus = 1, Pudding, Full };

class Comparison : public testing::Test {
 protected:
  static void Speak(SystemLanguage language) { MasterTable_TextBase::ReloadTable(language); }
  const MasterData_CardSkillByLevel* SkillsAt(int level) {
    return MasterTable_CardSkill::GetData(player.Card(Colossus)->PID())->GetSkill(level);
  }

  // One level before he learns something.
  GrowingPlayer player{"<objectData guid='CardEnhance' path='window/enhance' type='WinCardEnhance'/>",
                       {{.lUID = Colossus, .iPID = 108, .iCurExp = 36'500},
                        {.lUID = Pudding, .iPID = 913},
                        {.lUID = Full, .iPID = 108, .iCurExp = 10'000'000}}};
};
}  // namespace

TEST_F(Comparison, ThePageForeseesWhatACardWillLearn) {
  auto& page = *WindowManager::OpenWindow<WinCardEnhance>();
  player.Wait(2);
  page.SetBaseCard(player.Card(Colossus));
  player.Wait(0.2);
  EXPECT_EQ(player.Read("HPNow"), std::to_string(player.Card(Colossus)->statData().HP));
  EXPECT_FALSE(player.Sees("HP/Change") || player.Sees("AbilityThen")) << "nothing has been chosen yet";

  player.DragCard(Pudding, "Food");
  EXPECT_EQ(player.Read("HP/New"), std::to_string(page.composeData().nextStat()->HP));
  EXPECT_EQ(player.Read("AbilityThen"), "New ability");
  Speak(SystemLanguage::Japanese);
  player.Step(2);
  EXPECT_EQ(player.Read("AbilityThen"), "新しいアビリティ");
  EXPECT_EQ(player.Read("Name"), "炉の巨像");
  Speak(SystemLanguage::English);
}

TEST_F(Comparison, TellsOfSkillsAndAbilities) {
  const auto* young = SkillsAt(1);
  const auto* old = SkillsAt(41);
  ASSERT_TRUE(young && old && young->abilitySkills().size() < old->abilitySkills().size());
  player.Place("<UIEnhanceResultSkillList use='growth/skills' rect='top-left 20 20 400 112'/>");
  auto& slot = player.Get<UIEnhanceResultSkill>("Front");
  const std::string name = old->frontRowSkill()->skillNameText();
  const auto next = [&] { return player.Sees("Front/New") ? player.Read("Front/New") : "="; };

  slot.SetCurr(nullptr);
  EXPECT_EQ(player.Read("FrontNow"), "None");
  slot.SetNext(old->frontRowSkill());
  EXPECT_EQ(next(), "New skill");
  slot.SetResult(old->frontRowSkill());
  EXPECT_EQ(next(), name);
  slot.SetCurr(old->frontRowSkill());
  EXPECT_EQ(player.Read("FrontNow"), name);
  slot.SetNext(old->frontRowSkill());
  EXPECT_EQ(next(), "=");
  slot.SetNext(old->middleRowSkill());
  EXPECT_EQ(next(), "Improves");

  player.Place(
      R"(<UIEnhanceResultAbilityResult name="Line" rect="bottom-fill 20 20 20 60" txtAbilityCurr="@Now" txtAbilityNext="@Then"
      rootNext="@Then" rootNoChanged="@Still" rootNew="@Novelty" colorResult="good">
    <Text name="Now" rect="top-fill 0 0 0 30"/><Text name="Then" rect="bottom-fill 0 0 0 30"/>
    <Text name="Still" text="same"/><Text name="Novelty" text="new"/></UIEnhanceResultAbilityResult>)");
  auto& line = player.Get<UIEnhanceResultAbilityResult>("Line");
  line.SetCurr(young->abilitySkills());
  line.SetNext(young->abilitySkills());
  EXPECT_TRUE(player.Sees("Still") && !player.Sees("Then") && !player.Sees("Novelty"));
  line.SetNext(old->abilitySkills());
  EXPECT_EQ(player.Read("Then"), old->GetAbilityNamesAsString("/"));
  EXPECT_TRUE(player.Get<Text>("Then").GetText().starts_with(young->GetAbilityNamesAsString("/") + "/<color="))
      << "only what is new is coloured";
  EXPECT_TRUE(player.Sees("Novelty"));
  EXPECT_FALSE(player.Sees("Still"));
}

TEST_F(Comparison, OfLevelsEndsAtTheHighest) {
  player.Place(R"(<UIEnhanceResultLevel name="Line" rect="center 0 0 400 60" maxLevel="@Top">
    <UIComposeResultValue as="next" name="Next" rect="fill" value="@Then"><Text name="Then" rect="fill" UITextConverter.convCode=""/></UIComposeResultValue>
    <Text name="Top" text="top"/></UIEnhanceResultLevel>)");
  auto& line = player.Get<UIEnhanceResultLevel>("Line");
  const auto look = [&](int level, bool isTop, const UserData_CardExp& next) {
    line.SetActive(true);
    line.SetResultData(level, isTop, next);
    return std::string(player.Sees("Then") ? player.Read("Then") : "") + (player.Sees("Top") ? " top" : "");
  };
  const UserData_CardExp &colossus = *player.Card(Colossus)->expData(), &full = *player.Card(Full)->expData();
  EXPECT_EQ(look(3, false, colossus), "19/40");
  EXPECT_EQ(look(3, false, full), "40/40 top");
  EXPECT_EQ(look(19, false, colossus), "") << "there is nothing to tell";
  EXPECT_EQ(look(40, true, full), " top");
}
