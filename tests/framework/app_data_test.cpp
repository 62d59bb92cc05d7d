/*
 * Loads settings from XML in a temporary folder and checks what AppData's static functions answer
 * about pages, table paths and languages. The fixture writes both files, loads through an
 * AssetStore and calls Init; the answers then come from the object just loaded, which the tests
 * hold on to while they ask. Where nothing is configured, they are defaults, empty strings or
 * null.
 */
#include <gtest/gtest.h>

#include "framework/settings/AppData.h"
#include "platform/assets/AssetStore.h"
#include "support/TempFolder.h"

namespace {
class OtherScreen : public Component {
  SCENE_FIELDS(Component)
};
// Derived from OtherScreen so that the two can show whether a look-up wants the exact class or one
// of its kind.
class FirstScreen : public OtherScreen {
  SCENE_FIELDS(OtherScreen)
};
REGISTER_SCENE_CLASS(OtherScreen)
REGISTER_SCENE_CLASS(FirstScreen)

class AppDataTest : public testing::Test {
 protected:
  std::shared_ptr<AppData> Load(const std::string& settings) {
    m_folder.Write("settings.xml", settings);
    // Page indexes count from 0, so 1 starts with Page/First, while 7 is beyond the three pages
    // and gives an empty restart path.
    m_folder.Write("pages.xml", R"(<AppDataPage startPageIndex="1" restartPageIndex="7">
      <objectData guid="other" path="Page/Other" type="OtherScreen"/>
      <objectData guid="first" path="Page/First" type="FirstScreen"/>
      <objectData path="Page/Nameless" type="Misspelt"/>
      <loadingScreen guid="l" path="Overlay/Loading"/>
    </AppDataPage>)");
    // The store goes when Load returns; the settings live on in the shared pointer.
    AssetStore store(AssetFiles::InFolders({m_folder.path}));
    auto data = store.Load<AppData>("settings");
    if (data) data->Init();
    return data;
  }
  TempFolder m_folder;
};
}  // namespace

TEST_F(AppDataTest, WithoutSettingsEverythingIsNeutral) {
  EXPECT_EQ(AppData::RESOLUTION(), (Vec2{1280, 720}));
  EXPECT_EQ(AppData::GetMasterTablePath("MasterTable_Card", "Card_Table"), "Card_Table");
  EXPECT_EQ(AppData::GetLanguageIndex(SystemLanguage::English), 0);
  EXPECT_EQ(AppData::GetDefaultLanguageType(), SystemLanguage::Japanese);
  EXPECT_EQ(AppData::GetLanguageText("UI00001"), "UI00001");
  EXPECT_EQ(AppData::GetPagePath("first"), "");
  EXPECT_EQ(AppData::GetPageTypeByGuid("first"), nullptr);
}

TEST_F(AppDataTest, PagesAreFoundByNameClassAndPlace) {
  const auto data = Load(R"(<AppData appDataPage="pages"/>)");
  ASSERT_TRUE(data);
  EXPECT_EQ(AppData::instance(), data.get());
  EXPECT_EQ(AppData::GetPagePath("first"), "Page/First");
  // The class must match exactly: FirstScreen is an OtherScreen too, but its page is not the
  // answer.
  EXPECT_EQ(AppData::GetPagePath(&OtherScreen::StaticClass()), "Page/Other");
  EXPECT_EQ(AppData::GetPageGuid(&FirstScreen::StaticClass()), "first");
  // A type name that no class is registered for gives null and does not stop the settings from
  // loading.
  EXPECT_EQ(AppData::GetPageTypeByPath("Page/Nameless"), nullptr);
  EXPECT_EQ(data->GetStartPagePath(), "Page/First");
  EXPECT_EQ(data->GetRestartPagePath(), "");
  EXPECT_EQ(data->GetLoadingScreenPath(), "Overlay/Loading");
  EXPECT_EQ(data->GetToastMsgPath(), "");
  // The very class that is asked for is not of its own kind.
  EXPECT_TRUE(AppData::CheckPageTypeByGuid<OtherScreen>("first"));
  EXPECT_FALSE(AppData::CheckPageTypeByGuid<OtherScreen>("other"));
}

TEST_F(AppDataTest, TablesLieInTheRootFolderUnlessTheyAreListed) {
  // A listed table has its folder between root and file; the others lie directly in the root,
  // which is Table unless it is set.
  const std::string listed = "<masterTableData type='MasterTable_War' folder='War'/></AppData>";
  auto data = Load("<AppData>" + listed);
  EXPECT_EQ(AppData::GetMasterTablePath("MasterTable_War", "War_Table"), "Table/War/War_Table");
  EXPECT_EQ(AppData::GetMasterTablePath("MasterTable_Card", "Card_Table"), "Table/Card_Table");
  // The new settings are loaded before the old ones are let go, and the answers come from the new.
  // An empty root leaves no slash in front.
  data = Load("<AppData masterTableRootFolder=''>" + listed);
  EXPECT_EQ(AppData::GetMasterTablePath("MasterTable_War", "War_Table"), "War/War_Table");
  EXPECT_EQ(AppData::GetMasterTablePath("MasterTable_Card", "Card_Table"), "Card_Table");
}

TEST_F(AppDataTest, LanguagesComeInTheOrderOfTheList) {
  // Index 1 is English, the second entry. Korean is not listed, so it has index -1 and no name.
  // The quit message is replaced, while the update message keeps its default id.
  const auto data = Load(R"(<AppData><languageData defLanguageIndex="1" msgQuit="BYE">
    <languageNames sysLangType="Japanese" filePostfix="_JP" langName="日本語"/>
    <languageNames sysLangType="English" langName="English"/>
  </languageData></AppData>)");
  ASSERT_TRUE(data);
  EXPECT_EQ(AppData::GetDefaultLanguageType(), SystemLanguage::English);
  EXPECT_EQ(AppData::GetLanguageIndex(SystemLanguage::Korean), -1);
  EXPECT_EQ(AppData::GetLanguageFilePostfix(0), "_JP");
  EXPECT_EQ(AppData::GetLanguageName(2), "");
  EXPECT_EQ(AppData::GetLanguageFilePostfix(SystemLanguage::Japanese), "_JP");
  EXPECT_EQ(AppData::GetLanguageName(SystemLanguage::English), "English");
  EXPECT_EQ(AppData::GetLanguageName(SystemLanguage::Korean), "");
  EXPECT_EQ(data->GetAppQuitMessageText(), "BYE");
  EXPECT_EQ(data->GetUpdateMessageText(), "NETMSG_00195");
}

TEST(SystemLanguage, IsFoundByWhatDevicesCallIt) {
  using enum SystemLanguage;
  // The language part settles en_US and vi_VN, but Chinese also depends on the region: zh alone,
  // zh_SG and zh_HK give three different values. An unknown or empty code gives Unknown.
  const std::pair<const char*, SystemLanguage> cases[] = {{"af", Afrikaans},
                                                          {"en_US", English},
                                                          {"ko", Korean},
                                                          {"nb_NO", Norwegian},
                                                          {"vi_VN", Vietnamese},
                                                          {"zh", Chinese},
                                                          {"zh_SG", ChineseSimplified},
                                                          {"zh_HK", ChineseTraditional},
                                                          {"tlh", Unknown},
                                                          {"", Unknown}};
  for (const auto& [code, language] : cases) EXPECT_EQ(SystemLanguageOf(code), language) << code;
}
