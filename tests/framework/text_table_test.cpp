/*
 * Checks how texts are found by id, how arguments are put into them and how the language is
 * changed. Load asks for the table, starts background loading and steps the player until it is in;
 * before that a lookup gives back the id itself. ReloadTable returns whether it found texts for
 * the language, and when a loaded table can't be replaced, the old texts and the old language
 * stay.
 */
#include <gtest/gtest.h>

#include "framework/pages/AppMain.h"
#include "framework/pages/LoadingManager.h"
#include "framework/windows/UIManager.h"
#include "support/GamePlayer.h"
#include "support/TextTable.h"

namespace {
const GamePlayer::Files c_texts{{"Table/Test_Text_Table.bytes", TestTexts::File({{"HI", "Hello {0}"},
                                                                                 {"SHIP", "gull"},
                                                                                 {"NUMBER", "{0:D3}"},
                                                                                 {"TWO", "{0}{1}"},
                                                                                 {"BAD", "{0"},
                                                                                 {"MORE", "more {1}"}})},
                                {"Table/Test_Text_Table_JP.bytes", TestTexts::File({{"SHIP", "カモメ"}})}};

void Load(GamePlayer& player) {
  AppMain::LoadSomeMasterTables({&TestTexts::StaticClass()});
  LoadingManager::BackGroundLoadingStart();
  player.Step(10);
}
}  // namespace

TEST(TextTable, PutsArgumentsIntoTexts) {
  GamePlayer player(c_texts);
  EXPECT_EQ(TestTexts::GetText("SHIP"), "SHIP") << "nothing is loaded yet";
  Load(player);
  const struct {
    const char* id;
    TextArgs args;
    const char* text;
  } cases[] = {{"HI", {}, "Hello {0}"},
               {"HI", {"Ann"}, "Hello Ann"},
               {"HI", {"SHIP"}, "Hello gull"},
               {"HI", {TextArg()}, "Hello "},
               {"HI", {5, "unused"}, "Hello 5"},
               {"NUMBER", {5}, "005"},
               {"TWO", {"a", 2.5}, "a2.5"},
               {"NONE {0}", {1}, "NONE 1"},
               {"MORE", {1}, "MORE"},
               {"BAD", {1}, "BAD"},
               {"", {1}, ""}};
  // Without arguments the placeholder stays as it is. An argument that is an id is replaced by its
  // text, D3 pads 5 to 005, and surplus arguments are ignored. An unknown id serves as the format
  // itself, so "NONE {0}" becomes "NONE 1". If a text can't be filled, like BAD with its open
  // brace or MORE, which wants {1} but gets one argument, the id comes back.
  for (const auto& [id, args, text] : cases) EXPECT_EQ(TestTexts::GetText(id, args), text) << id;
  EXPECT_EQ(TestTexts::GetPureText("SHIP"), "gull");
  EXPECT_EQ(TestTexts::GetPureText("NONE"), "NONE");
  EXPECT_EQ(*TestTexts::TryGetText("SHIP"), "gull");
  // Here an unknown id can be told from a text that equals its id, which GetPureText doesn't
  // allow.
  EXPECT_EQ(TestTexts::TryGetText("NONE"), nullptr);
}

TEST(TextTable, ChangesTheLanguageWhereThereAreTexts) {
  GamePlayer player(c_texts);
  EXPECT_FALSE(TestTexts::ReloadTable(SystemLanguage::Japanese));
  EXPECT_EQ(TestTexts::GetCurrLanguageType(), SystemLanguage::Japanese) << "the default";
  Load(player);
  EXPECT_EQ(UIManager::GetCurrLanguageType(), SystemLanguage::English);

  EXPECT_TRUE(TestTexts::ReloadTable(SystemLanguage::Japanese));
  EXPECT_EQ(TestTexts::GetText("SHIP"), "カモメ");
  EXPECT_EQ(TestTexts::GetCurrLanguageIndex(), 1);
  EXPECT_EQ(UIManager::GetCurrLanguageType(), SystemLanguage::Japanese);

  // The number is an index among the languages, where Japanese is 1.
  EXPECT_FALSE(TestTexts::ReloadTable(2)) << "there are no Korean texts";
  EXPECT_EQ(TestTexts::GetText("SHIP"), "カモメ");
  EXPECT_EQ(TestTexts::GetCurrLanguageType(), SystemLanguage::Japanese);
  EXPECT_EQ(TestTexts::GetCurrLanguageIndex(), 1);

  // A language that isn't offered has the file without an ending.
  EXPECT_TRUE(TestTexts::ReloadTable(SystemLanguage::Thai));
  EXPECT_EQ(TestTexts::GetText("SHIP"), "gull");
  EXPECT_EQ(TestTexts::GetCurrLanguageType(), SystemLanguage::Thai);
}

TEST(TextTable, OldTextsServeUntilTheNewOnesAreIn) {
  MasterTableManager::SetAllTables({&TestTexts::StaticClass()});
  GamePlayer player(c_texts);
  Load(player);
  AppMain::ReloadAppDataAndLoadMasterTableAll();
  // The reload has only been asked for, and lookups still get the old table instead of the bare
  // id.
  EXPECT_EQ(TestTexts::GetText("SHIP"), "gull");
  LoadingManager::BackGroundLoadingStart();
  player.Step(10);
  EXPECT_EQ(TestTexts::GetText("SHIP"), "gull");
  // The list belongs to the class and not to this player, so it is emptied again for the tests
  // that follow.
  MasterTableManager::SetAllTables({});
}
