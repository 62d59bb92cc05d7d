/*
 * Opens the listed windows, pages and screens on different displays and in different languages,
 * and checks that they can be read and pressed. ReadLists takes names and classes from the game's
 * own configuration, WindowNeeds adds what some of them need beforehand, and Show prepares, opens,
 * checks and clears away one at a time. All entries of a setting share one running game, so
 * whatever Show leaves behind would meet the next entry. Logged warnings and errors fail the test
 * as well. The environment variable ONLY limits a run to one name, and SHEET names the file for
 * the pictures.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <cstdlib>

#include "client/HomeServers.h"
#include "client/PictureSheet.h"
#include "client/WindowCheck.h"
#include "client/WindowNeeds.h"
#include "framework/messages/NetIndicatorScreen.h"
#include "framework/pages/LoadingManager.h"
#include "framework/pages/PageBase.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/windows/WindowManager.h"
#include "model/account/PlayerPrefManager.h"
#include "platform/assets/Preferences.h"
#include "support/TablesPlayer.h"
#include "ui/common/UILinkerLobbyTop.h"
#include "ui/lobby/WinLobbyTop.h"
#include "util/Log.h"

namespace {
struct Display {
  const char* name;
  Vec2 size;
  Insets notch{};
  // Zero, the default, means that the display isn't turned.
  Vec2 turned{};  // when a window is already open
};
constexpr Display c_displays[] = {
    {"1280x720", {1280, 720}}, {"1440x720", {1440, 720}}, {"2340x1080", {2340, 1080}, {.left = 90}},
    {"720x1280", {720, 1280}}, {"720x1560", {720, 1560}}, {"640x360", {640, 360}}};
constexpr Display c_turned[] = {{.name = "Lifted", .size = {1280, 720}, .turned = {720, 1280}},
                                {.name = "Lowered", .size = {720, 1280}, .turned = {1280, 720}}};

struct Setting {
  Display display;
  SystemLanguage language;
  // The test names are made from this, as in 1280x720_Japanese. They must differ from each other,
  // so both parts are needed.
  friend void PrintTo(const Setting& setting, std::ostream* out) {
    *out << setting.display.name << "_" << EnumText(setting.language);
  }
};

// Six displays in three languages make 18 settings, and the two turned ones, in English only, make
// 20.
std::vector<Setting> AllSettings() {
  std::vector<Setting> all;
  for (const Display& display : c_displays)
    for (const SystemLanguage language : {SystemLanguage::English, SystemLanguage::Japanese, SystemLanguage::Korean})
      all.push_back({display, language});
  for (const Display& display : c_turned) all.push_back({display, SystemLanguage::English});
  return all;
}

// An entry of windows.xml or pages.xml. Screens have no class there.
struct Listed {
  std::string name, path;
  const ClassInfo* type = nullptr;
};

std::vector<Listed> ReadLists(AssetStore& assets) {
  std::vector<Listed> all;
  const auto add = [&](const AppDataObjectWithTypeNames& list, std::initializer_list<ObjectData> screens) {
    // The list has no count: the first empty path ends it. An entry whose class is unknown is
    // reported and left out, and the others still get their turn.
    for (int i = 0; !list.GetPathByIndex(i).empty(); ++i) {
      const std::string path = list.GetPathByIndex(i);
      const ClassInfo* type = list.GetTypeByPath(path);
      EXPECT_TRUE(type) << path << " is of a class that doesn't exist";
      if (type) all.push_back({list.GetGUID(type), path, type});
    }
    // These get no type, by which Open knows that it has to find them and not to open them.
    for (const ObjectData& screen : screens) all.push_back({screen.guid, screen.path});
  };
  const auto windows = assets.Load<AppDataWindow>("config/windows");
  const auto pages = assets.Load<AppDataPage>("config/pages");
  const auto dialogs = assets.Load<AppDataDialog>("config/dialogs");
  add(*windows, {windows->m_toastMsg, windows->m_rollingMsg, dialogs->m_scenarioPlayer});
  add(*pages, {pages->m_loadingScreen, pages->m_netIndicatorScreen, pages->m_logOutMsgScreen});
  return all;
}

// A player before one of the displays who opens all there is and looks whether he can read and press it.
class EveryWindow : public testing::TestWithParam<Setting> {
 protected:
  EveryWindow() {
    player.Wait(3);  // until the title stands still
    servers.Start();
    LoadAllTables(player);
    EXPECT_TRUE(MasterTable_TextBase::ReloadTable(GetParam().language));
  }
  // The sink goes before the members are destroyed, so what is logged while the game shuts down
  // fails no test.
  ~EveryWindow() override { Log::RemoveSink(m_faults); }
  static void TearDownTestSuite() {
    // Runs once after the last setting, so one sheet holds the pictures of them all.
    if (const char* file = std::getenv("SHEET")) s_sheet.Write(file);
  }

  void Show(const Listed& listed, const WindowNeed& need) {
    SCOPED_TRACE(listed.name);
    // Preparing may sign in another player, so it comes before the language is set and before
    // anything is opened.
    const OpenArgs args = need.prepare();
    PlayerPrefManager::SaveLanguageType(GetParam().language);  // somebody else may have signed in
    EXPECT_TRUE(MasterTable_TextBase::ReloadTable(GetParam().language));
    const Ref<SceneObject> shown = Open(listed, args, need.seconds);
    if (shown && need.then) {
      need.then(*shown);
      player.Wait(need.seconds);
    }
    // Turned only after the window is open and its extra step is done, so that it has to arrange
    // itself anew before it is checked.
    if (GetParam().display.turned != Vec2()) {
      player.SetScreen(GetParam().display.turned);
      player.Wait(0.1);
    }
    // A window that has closed itself in the meantime counts as one that didn't open.
    if (shown && shown->IsActive()) {
      EXPECT_EQ(MasterTable_TextBase::GetCurrLanguageType(), GetParam().language) << "speaks another language";
      CheckWindow(*shown);
      // Pages have a bar above them, with whatever they ask for. In the lobby the chat waits beside the screen.
      const bool isPage = shown->Get<WinPageBase>() || shown->Get<PageBase>();
      const auto* linker = isPage ? shown->FindInChildren<UILinkerLobbyTop>() : nullptr;
      if (linker) {
        SceneObject& bar = WinLobbyTop::instance()->Owner();
        // With Contents the whole bar is checked like a window, otherwise only its texts. Overlaps
        // are looked for in both cases.
        linker->openType() == UILinkerLobbyTop::eOpenType::Contents ? CheckWindow(bar) : CheckTexts(bar);
        CheckOverlaps(bar);
      }
      // Pictures are 640 wide, or 1280 when only one entry is looked at.
      if (std::getenv("SHEET")) s_sheet.Add(player.TakePicture(), std::getenv("ONLY") ? 1280 : 640);
    } else {
      ADD_FAILURE() << "doesn't open; does it need a line in one of the …_needs.cpp?";
    }
    WindowManager::CloseAllWindows();
    while (!LoadingManager::IsLoadingQueueEmpty()) player.Step();  // some pages go on by themselves
    player.Wait(0.5);
    NetIndicatorScreen::ForceClose();  // some wait for servers, and there are none
    // Windows are destroyed and not just closed, so that one with several needs is built anew for
    // each. Pages are left to the game.
    if (shown && !shown->Get<PageBase>()) shown->DestroyNow();
    // Takes back the turning above; the next entry must start on the display of its setting.
    player.SetScreen(GetParam().display.size, GetParam().display.notch);
  }

  // Goes one of three ways: a screen without a class is looked up by name, a page is changed to,
  // and a window is opened by its path. Arguments of the wrong kind become null in the casts. The
  // result is null if there is no window, or if the game now shows a page of another class.
  SceneObject* Open(const Listed& listed, const OpenArgs& args, double seconds) {
    if (!listed.type) {
      player.Wait(seconds);
      return &player.Find(listed.name);
    }
    if (listed.type->DerivesFrom(PageBase::StaticClass())) {
      AppMain::ChangePage(listed.type, false, std::dynamic_pointer_cast<IPageOpenParam>(args));
      player.Wait(seconds);
      PageBase* page = PageBase::Current();
      return page && &page->Class() == listed.type ? &page->Owner() : nullptr;
    }
    const Ref<WinBase> window = WindowManager::OpenWindow(listed.path, std::dynamic_pointer_cast<IWinOpenParam>(args));
    player.Wait(seconds);
    return window ? &window->Owner() : nullptr;
  }

 private:
  static inline PictureSheet s_sheet;
  // Declared before the player, so faults that are logged while the game starts up count too.
  const int m_faults = Log::AddSink([](eLogType type, std::string_view text) {
    if (type == eLogType::Error || type == eLogType::Warning) ADD_FAILURE() << text;
  });

 protected:
  Preferences preferences;
  HomeServers servers;
  GamePlayer player{{}, "<CloudbarqueMain use='start'/>", GetParam().display.size, GetParam().display.notch};
};
}  // namespace

TEST_P(EveryWindow, CanBeReadAndPressed) {
  const std::vector<Listed> lists = ReadLists(player.assets);
  const auto isThere = [&](std::string_view name) { return std::ranges::count(lists, name, &Listed::name) > 0; };
  // A need with a misspelt name would otherwise be passed over in silence, since needs are only
  // looked up by the names in the lists.
  for (const WindowNeed& need : WindowNeeds::All()) EXPECT_TRUE(isThere(need.name)) << need.name;
  const char* only = std::getenv("ONLY");
  EXPECT_TRUE(!only || isThere(only)) << only;
  for (const Listed& listed : lists) {
    if (only && listed.name != only) continue;
    std::vector<WindowNeed> needs;
    std::ranges::copy_if(WindowNeeds::All(), std::back_inserter(needs),
                         [&](const WindowNeed& need) { return need.name == listed.name; });
    // Whatever has no need is opened once, without preparation. One with several is shown once for
    // each, as CardFilter is six times.
    if (needs.empty()) needs.emplace_back(listed.name, [] {});
    for (const WindowNeed& need : needs) Show(listed, need);
  }
}

INSTANTIATE_TEST_SUITE_P(, EveryWindow, testing::ValuesIn(AllSettings()), testing::PrintToStringParamName());
