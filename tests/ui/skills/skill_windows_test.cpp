/*
 * Opens the windows and lists that explain skills, over the game's own tables, and reads the words
 * they show. Explain opens the description of a skill and Describe that of a single effect,
 * ability or deck skill; pressing an effect in the first leads to the second. Which effects still
 * count as new is kept in UserData_SkillEffectCheckedList, shared by all windows, so the order of
 * the steps within a test matters. The last test goes through every distinct skill in three
 * languages and on two screens.
 */
#include <gtest/gtest.h>

#include <set>

#include "data/CardTables.h"
#include "data/DeckSkillTables.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/windows/WindowManager.h"
#include "model/cards/UserData_SkillEffectCheckedList.h"
#include "support/ReadableTexts.h"
#include "support/TablesPlayer.h"
#include "ui/skills/UISkillInfo.h"
#include "ui/skills/WinCardSkillEffectDesc.h"
#include "ui/skills/WinCardSkillInfo.h"

using eType = UISkillFuncType::eSkillType;

namespace {
// Somebody with all the tables of the game who hasn't read about any effect yet.
class SkillWindows : public testing::Test {
 protected:
  // The list of what has been read is global. It is loaded here and released afterwards, so no
  // test sees what another has read.
  SkillWindows() { UserData_SkillEffectCheckedList::Load(1); }
  ~SkillWindows() override { UserData_SkillEffectCheckedList::Release(); }

  using Skill = UISkillFuncType::CardSkill;
  // SkillOf uses the type as an index into this list, so the order has to follow the values of
  // eSkillType, with Special at 0.
  static std::vector<std::pair<eType, const Skill*>> SkillsOf(const MasterData_CardSkillByLevel& level) {
    return {{eType::Special, level.specialSkill()},
            {eType::FrontRow, level.frontRowSkill()},
            {eType::MiddleRow, level.middleRowSkill()},
            {eType::BackRow, level.backRowSkill()}};
  }
  static const Skill* SkillOf(int cardPID, eType type) {
    // Takes the skill as it is at level 40. The card has to be in the table, as nothing is checked
    // on the way.
    return SkillsOf(*MasterTable_CardSkill::GetData(cardPID)->GetSkill(40))[static_cast<size_t>(type)].second;
  }
  void Explain(eType type, const Skill* skill, bool bCheckNewSkillEffect = true) {
    WindowManager::OpenWindow<WinCardSkillInfo>(
        std::make_shared<WinCardSkillInfoOpenParam>(type, skill, bCheckNewSkillEffect));
    player.Wait(0.3);
  }
  // The types passed here select the constructor of the parameters, which is why callers cast to
  // the base type or give a null pointer a type.
  template <class... A>
  void Describe(A... about) {
    WindowManager::OpenWindow<WinCardSkillEffectDesc>(std::make_shared<WinCardSkillEffectDescOpenParam>(about...));
    player.Wait(0.3);
  }

  TablesPlayer player{{}, TablesPlayer::c_startWithTexts};
};
}  // namespace

TEST_F(SkillWindows, ShowWhatASkillDoesAndWhatIsNewInIt) {
  Explain(eType::Special, SkillOf(208, eType::Special));
  EXPECT_EQ(player.Read("SkillInfo/Title"), "Overgrown");
  EXPECT_EQ(player.Read("Gauge/Value"), "2");
  EXPECT_EQ(player.Read("First/Sentence"), "Takes less damage.");
  EXPECT_FALSE(player.Sees("Criticals")) << "special skills have none";
  EXPECT_TRUE(player.Sees("First/New") && player.Sees("Second/New"));

  player.Press("First/Effect");
  player.Wait(0.3);
  EXPECT_EQ(player.Read("SkillEffect/Title"), "Thick skin");
  // Opening the description is what marks an effect as read; the mark goes in the window below at
  // once, while the other effect keeps its own.
  EXPECT_FALSE(player.Sees("First/New")) << "he is reading about it";
  EXPECT_TRUE(player.Sees("Second/New"));
  WindowManager::CloseTopMostWindow();

  Explain(eType::FrontRow, SkillOf(107, eType::FrontRow));
  EXPECT_FALSE(player.Sees("Gauge"));
  EXPECT_FALSE(player.Sees("Second/Function")) << "it has one effect";
  EXPECT_EQ(player.Read("Usual/Strength") + " " + player.Read("Usual/Rate"), "100% 75%");
  EXPECT_TRUE(player.Sees("New"));
  // The same skill again, with nothing read in between, so only the last argument can take the
  // mark away.
  Explain(eType::FrontRow, SkillOf(107, eType::FrontRow), false);
  EXPECT_FALSE(player.Sees("New")) << "nobody asked";

  // The range has an explanation too, shown in the same window as the effects.
  player.Press("RangeType");
  player.Wait(0.3);
  EXPECT_EQ(player.Read("SkillEffect/Title"), "Fixed places");
}

TEST_F(SkillWindows, DescribeAbilitiesAndDeckSkills) {
  const auto* warm = MasterTable_CardSkillAbility::GetData(100);
  const auto* song = MasterTable_CardSkillAbility::GetData(101);
  EXPECT_TRUE(UserData_SkillEffectCheckedList::IsNewAbility(song));
  Describe(static_cast<const IMasterDataSkillBase*>(warm), 0);
  EXPECT_EQ(player.Read("SkillEffect/Title"), "Warm Hands");
  EXPECT_TRUE(player.Sees("Range"));
  // Newness belongs to the effect rather than the ability, so reading about ability 100 settles
  // 101 as well, which nobody has opened.
  EXPECT_FALSE(UserData_SkillEffectCheckedList::IsNewAbility(song)) << "both raise AT";

  const auto* deckSkill = MasterTable_DeckSkill::GetData(1);
  ASSERT_TRUE(deckSkill);
  // The value counts in tenths of a percent: 250 has to appear as 25%. A deck skill has no range
  // to show.
  Describe(static_cast<const IMasterDataSkillBase*>(deckSkill), 250);
  EXPECT_FALSE(player.Sees("Range"));
  EXPECT_NE(player.Read("Sentences").find("25%"), std::string::npos) << player.Read("Sentences");

  Describe(static_cast<const MasterData_CardSkillEffect*>(nullptr));
  EXPECT_FALSE(player.Sees("SkillEffect")) << "there is nothing to describe";
}

TEST_F(SkillWindows, TellListsTheSameInShort) {
  // The two lists stand side by side, 360 wide each and starting at 0 and 400, so that neither
  // covers the other.
  auto& simple = *player.Place("<Object rect='top-left 0 0 360 700'><UISkillInfoSimple use='skill/simple'/></Object>")
                      .FindInChildren<UISkillInfoSimple>();
  auto& detail = *player.Place("<Object rect='top-left 400 0 360 700'><UISkillInfoDetail use='skill/detail'/></Object>")
                      .FindInChildren<UISkillInfoDetail>();
  // Init comes once, before any data; after that each list is filled anew for every case.
  simple.Init();
  detail.Init();
  const struct {
    const Skill* skill;
    bool hasSecond;
    const char *first, *second;
  } cases[] = {{SkillOf(208, eType::Special), true, "Thick skin", "Warm soup"},
               {SkillOf(107, eType::FrontRow), false, "Strike", "―"}};
  // With a single effect the two differ: the short list keeps the second place and puts a dash
  // there, while the detailed one hides it together with the separator.
  for (const auto& [skill, hasSecond, first, second] : cases) {
    simple.SetData(*skill);
    detail.SetData(*skill);
    player.Step(3);
    EXPECT_EQ(player.Read("Simple/SkillFunc/EffectName"), first);
    EXPECT_EQ(player.Read(hasSecond ? "Simple/SkillFunc2/EffectName" : "Simple/SkillFunc2/None"), second);
    EXPECT_EQ(player.Read("Detail/SkillFunc/Param_0/Value"), first);
    EXPECT_EQ(player.Sees("Detail/SkillFunc2"), hasSecond);
    EXPECT_EQ(player.Sees("Separator"), hasSecond);
  }
  EXPECT_TRUE(player.SeesText("Possible")) << "a critical hit is";
  // Only the texts are loaded again, the data isn't set a second time; words already on screen
  // have to change by themselves.
  ASSERT_TRUE(MasterTable_TextBase::ReloadTable(SystemLanguage::Korean));
  EXPECT_EQ(player.Read("Detail/SkillFunc/Param_0/Value"), "공격");
  EXPECT_TRUE(player.SeesText("AT의 135%"));
}

// Whatever a card can do is explained on every screen, in every language, with nothing missing or cut off.
TEST_F(SkillWindows, ExplainEverySkillOfEveryCard) {
  std::vector<std::pair<eType, const Skill*>> skills;
  MasterTable_CardSkill::IterateTable([&](const MasterData_CardSkill& card) {
    for (const MasterData_CardSkillByLevel& level : card.skillsByLevel)
      for (const auto& [type, skill] : SkillsOf(level)) {
        // Many cards and levels share a skill, so one is kept only if none collected so far is the
        // same. The test for null comes first, since IsSame is called on the skill itself.
        const auto isSame = [skill = skill](const auto& known) { return skill->IsSame(known.second); };
        if (skill && std::ranges::none_of(skills, isSame)) skills.emplace_back(type, skill);
      }
  });
  // Guards against passing with nothing checked, should the tables come out empty or nearly so.
  ASSERT_GT(skills.size(), 150u);
  // Three languages times two screens, wide and upright, make six rounds over all the skills.
  for (const SystemLanguage language : {SystemLanguage::English, SystemLanguage::Japanese, SystemLanguage::Korean})
    for (const Vec2 screen : {Vec2{1280, 720}, {720, 1280}}) {
      ASSERT_TRUE(MasterTable_TextBase::ReloadTable(language));
      player.SetScreen(screen);
      Explain(skills[0].first, skills[0].second);
      for (const auto& [type, skill] : skills) {
        SCOPED_TRACE(testing::Message() << EnumText(language) << " " << screen.x << " " << skill->skillNameText());
        // The window opened before the loop is given new arguments each time instead of being
        // opened again, so the texts of a long skill mustn't linger in a short one.
        WindowManager::GetOpenedWindow<WinCardSkillInfo>()->SetArgs(
            std::make_shared<WinCardSkillInfoOpenParam>(type, skill, true));
        player.Step(3);
        for (int i = 0; i < skill->Length(); ++i) {
          // The window has room for two effects; whatever comes after the first is looked for in
          // the second.
          const std::string function = i == 0 ? "First" : "Second";
          // An ASSERT, unlike the line below: without its words the function's part of the window
          // isn't there to be checked any further.
          ASSERT_TRUE(player.Sees(function + "/Function")) << "function " << (*skill)[i]->PID << " has no words";
          EXPECT_TRUE(player.Sees(function + "/Own") || player.Sees(function + "/Other")) << "reaches nobody";
        }
        SceneObject& window = player.Find("SkillInfo");
        CheckTexts(window);
        // English is left out, as there is nothing to translate it from.
        if (language != SystemLanguage::English) CheckIsTranslated(window);
      }
      // Closed before the next round, so the window is built afresh for each language and screen.
      WindowManager::CloseAllWindows();
    }
}
