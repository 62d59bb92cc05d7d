/*
 * Checks the components that turn text ids into words of the current language on labels, switchers
 * and dropdowns. Loading has an order: the fixture asks for the text table, starts background
 * loading and steps the player, and only then are there texts to look up. The settings in
 * c_converterFiles name the languages and their file endings, so a reload in Japanese reads the
 * _JP file, and components that are active take over the new words.
 */
#include <gtest/gtest.h>

#include "framework/pages/AppMain.h"
#include "framework/pages/LoadingManager.h"
#include "framework/texts/UIDropdownConverter.h"
#include "framework/texts/UITextConverter.h"
#include "framework/texts/UITextSwitcher.h"
#include "platform/draw/Text.h"
#include "support/GamePlayer.h"
#include "support/TextTable.h"

namespace {
// Settings that know the game's texts.
class TalkingAppData : public AppData {
 protected:
  std::string getLanguageText(const std::string& id, const TextArgs& args) const override {
    return TestTexts::GetText(id, args);
  }
  SCENE_FIELDS(AppData)
};
REGISTER_SCENE_CLASS(TalkingAppData)

const GamePlayer::Files c_converterFiles{
    {"config/settings.xml", R"(<TalkingAppData appDataPage="config/pages"><languageData>
       <languageNames sysLangType="English"/><languageNames sysLangType="Japanese" filePostfix="_JP"/>
     </languageData></TalkingAppData>)"},
    {"config/texts.xml", R"(<TextCollectionData><lstTextData key="1" text="SHIP"/><lstTextData key="4" text="HI"/>
     </TextCollectionData>)"},
    {"Table/Test_Text_Table.bytes", TestTexts::File({{"HI", "Hello {0}"}, {"SHIP", "gull"}, {"OLD", "old {0}"}})},
    {"Table/Test_Text_Table_JP.bytes", TestTexts::File({{"HI", "{0}、やあ"}, {"SHIP", "カモメ"}})}};

class TextConverterTest : public testing::Test {
 protected:
  // The member player is built before this body runs, so the application is up when the table is
  // asked for.
  TextConverterTest() {
    AppMain::LoadSomeMasterTables({&TestTexts::StaticClass()});
    LoadingManager::BackGroundLoadingStart();
    player.Step(10);
  }
  // The label is written as 'authored', so any other content shows that the converter has been at
  // work.
  UITextConverter& Place(const std::string& attributes) {
    return *player.Place("<Text name='Label' rect='center 0 0 200 40' text='authored' " + attributes + "/>")
                .Get<UITextConverter>();
  }
  std::string Label() const { return player.Get<Text>("Label").GetText(); }

  GamePlayer player{c_converterFiles};
};
}  // namespace

TEST_F(TextConverterTest, PutsTheLabelTogetherFromItsParts) {
  UITextConverter& text = Place(
      "UITextConverter.convCode='HI' UITextConverter.convCodeArgs='SHIP' UITextConverter.separator=' ' "
      "UITextConverter.prefix='SHIP' UITextConverter.isPrefixConvCode='true' UITextConverter.postfix='SHIP'");
  // HI is "Hello {0}" and its argument SHIP is an id itself, which gives "Hello gull". The prefix
  // is looked up because isPrefixConvCode is true; the postfix isn't and stays SHIP.
  EXPECT_EQ(Label(), "gull Hello gull SHIP");
  text.SetAttachedText("and");
  EXPECT_EQ(Label(), "gull Hello gull and SHIP");
  // A new code also drops the attached text, so "and" is gone afterwards.
  text.SetConvCode("SHIP");
  EXPECT_EQ(Label(), "gull gull SHIP");
  text.SetPrefix("");
  text.SetPostfix("");
  text.SetText("SHIP");
  EXPECT_EQ(Label(), "SHIP") << "shown as it stands";
  // Even an empty list of arguments makes the converter look its text up as an id.
  text.SetArgs({});
  EXPECT_EQ(Label(), "gull") << "now it is an id";
}

TEST_F(TextConverterTest, AnEmptyLabelRemembersItsText) {
  UITextConverter& text = Place("UITextConverter.separator='-'");
  EXPECT_EQ(Label(), "");
  text.SetArgs({1});
  EXPECT_EQ(Label(), "");
  text.SetConvCode("OLD", {1});
  // The label stays empty from here on, even with a prefix, but OLD is remembered. SetArgs brings
  // it back with the new argument: "+", the separator "-" and "old 2".
  text.SetConvCode("");
  text.SetPrefix("+");
  EXPECT_EQ(Label(), "");
  text.SetArgs({2});
  EXPECT_EQ(Label(), "+-old 2");
}

TEST_F(TextConverterTest, FollowsTheLanguageWhileItIsSeen) {
  UITextConverter& text = Place("UITextConverter.convCode='HI'");
  text.SetArgs({"SHIP"});
  SceneObject& hidden = player.Place("<Text name='Hidden' text='x' UITextConverter.convCode='SHIP'/>");
  // An inactive label isn't touched by the reload and catches up when it is activated.
  hidden.SetActive(false);
  TestTexts::ReloadTable(SystemLanguage::Japanese);
  EXPECT_EQ(Label(), "カモメ、やあ");
  EXPECT_EQ(hidden.Get<Text>()->GetText(), "gull");
  hidden.SetActive(true);
  EXPECT_EQ(hidden.Get<Text>()->GetText(), "カモメ");
}

TEST_F(TextConverterTest, SwitchesBetweenTextsOfACollection) {
  player.Place(R"(<Text name="Label" UITextConverter.convCode="HI" UITextSwitcher.textCollection="config/texts"
                   UITextSwitcher.txtTarget="@Label"/>)");
  auto& switcher = player.Get<UITextSwitcher>("Label");
  // The index is the key in config/texts, not a position: 1 finds SHIP, while 2 has no entry and
  // empties the label, although HI is second in the list.
  switcher.SetTextIndex(1);
  EXPECT_EQ(Label(), "gull");
  switcher.SetTextIndex(2);
  EXPECT_EQ(Label(), "");
}

TEST_F(TextConverterTest, DropdownsShowTheirOptionsInTheLanguage) {
  player.Place(R"(<Dropdown name="List" rect="center 0 0 200 40"><add.UIDropdownConverter/>
                    <Object as="list" active="false"><Toggle/></Object>
                  </Dropdown>)");
  auto& list = player.Get<UIDropdownConverter>("List");
  auto& dropdown = player.Get<Dropdown>("List");
  std::vector<int> chosen;
  list.Init([&](int index) { chosen.push_back(index); });
  // The first argument tells whether the label is an id to look up. Labels are only gathered until
  // ApplyLabels hands them to the dropdown.
  list.AddLabel(true, "SHIP");
  list.AddLabel(true, "OLD", {"SHIP"});
  list.AddLabel(false, "SHIP");
  EXPECT_TRUE(dropdown.Options().empty());
  // There are no options to choose from yet, so this neither selects anything nor calls back.
  list.SetSelection(99);
  list.ApplyLabels();
  EXPECT_EQ(dropdown.Options(), std::vector<std::string>({"gull", "old gull", "SHIP"}));
  EXPECT_EQ(dropdown.Value(), 0);
  // Limited to the last of the three options, so the callback hears 2.
  list.SetSelection(99);
  EXPECT_EQ(chosen, std::vector<int>{2});

  dropdown.Open();
  // The reload writes the options anew and closes the open list.
  TestTexts::ReloadTable(SystemLanguage::Japanese);
  EXPECT_EQ(dropdown.Options()[0], "カモメ");
  EXPECT_FALSE(dropdown.IsOpen());
  list.SetEnableDropdown(false);
  EXPECT_FALSE(player.CanPress("List"));
}
