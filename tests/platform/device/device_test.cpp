/*
 * Checks which device is in use, which addresses may be opened, and what DesktopDevice asks of the
 * desktop around it. Desktop puts small scripts in front of the real programs on PATH, and each
 * script logs its name and arguments, so the tests can compare whole command lines. It must be
 * made before the device acts and outlive the calls. The remaining tests cover clipboard, screen
 * saver, data folder and languages, which depend on SDL and environment variables.
 */
#include <SDL.h>
#include <gtest/gtest.h>
#include <sys/stat.h>

#include <chrono>
#include <map>
#include <thread>

#include "platform/device/DesktopDevice.h"
#include "support/RecordingDevice.h"
#include "support/TempFolder.h"

namespace {
// Programs of the desktop that write down their names and arguments, one a line.
class Desktop {
 public:
  explicit Desktop(std::initializer_list<const char*> programs) : m_path(getenv("PATH")) {
    for (const char* program : programs) {
      // "$@" in quotes keeps each argument whole, and printf repeats its format for each, so an
      // argument with spaces still takes one line of the log.
      const auto file = m_folder.Write(program, "#!/bin/sh\nprintf '%s\\n' " + std::string(program) + " \"$@\" >> " +
                                                    (m_folder.path / "log").string() + "\n");
      chmod(file.c_str(), 0700);
    }
    // The folder comes first, so its scripts are found before installed programs of the same name.
    setenv("PATH", (m_folder.path.string() + ":" + m_path).c_str(), 1);
    setenv("XDG_DATA_HOME", (m_folder.path / "data").c_str(), 1);
  }
  // Runs before the members are destroyed, so PATH stops naming the folder while it still exists.
  ~Desktop() { setenv("PATH", m_path.c_str(), 1); }

  std::string Log() const { return m_folder.Read("log"); }
  std::filesystem::path Folder() const { return m_folder.path; }

 private:
  TempFolder m_folder;
  std::string m_path;
};
}  // namespace

TEST(Device, OpensWebAddressesAndNothingElse) {
  RecordingDevice device;
  // Goes through Current to show that it is the recording device made above. The scheme may be in
  // capitals.
  for (const std::string_view address : {"http://a.b/c?d=e&f=%20#g", "HTTPS://a.b"})
    EXPECT_TRUE(Device::Current().OpenAddress(std::string(address)));
  for (const std::string_view address :
       {"", "a.b", "file:///etc/passwd", "javascript:alert(1)", "https://", "-http://a.b", "http://a.b/ c",
        "http://a.b/\nc", "http://a.b/\"c", "xhttp://a.b"})
    EXPECT_FALSE(device.OpenAddress(std::string(address))) << address;
  // Refused addresses never reach the recorder, and accepted ones arrive unchanged.
  EXPECT_EQ(device.openedAddresses, std::vector<std::string>({"http://a.b/c?d=e&f=%20#g", "HTTPS://a.b"}));
}

TEST(Device, TheLastOneMadeIsInUse) {
  EXPECT_EQ(Device::Current().AppVersion(), 0);
  {
    RecordingDevice outer;
    {
      RecordingDevice inner;
      inner.version = 7;
      EXPECT_EQ(Device::Current().AppVersion(), 7);
    }
    // Leaving the inner scope must bring back the device made before it, not the default one.
    EXPECT_EQ(&Device::Current(), &outer);
  }
  EXPECT_EQ(Device::Current().AppVersion(), 0);
}

TEST(DesktopDevice, ShowsPagesInTheBrowserWithoutAShell) {
  const Desktop desktop{"xdg-open"};
  DesktopDevice device({"Game", "org.game", 107});
  const auto view = device.CreateWebView();
  view->Load("http://a.b/$(touch%20x);`id`&y");
  // Loading alone opens nothing; the page waits until the view is shown.
  EXPECT_EQ(desktop.Log(), "");
  view->SetVisible(true);
  // Showing a view that is already visible must not start a second browser, which would add lines
  // to the log.
  view->SetVisible(true);
  view->Load("file:///etc/passwd");
  const std::string expected = "xdg-open\nhttp://a.b/$(touch%20x);`id`&y\n";
  // The browser runs on its own, so the log fills later. The loop waits at most 2000 times 5 ms,
  // about 10 seconds, and ends as soon as the log is long enough.
  for (int i = 0; i < 2000 && desktop.Log().size() < expected.size(); ++i) SDL_Delay(5);
  EXPECT_EQ(desktop.Log(), expected);
}

TEST(DesktopDevice, NotificationsOutliveTheGame) {
  const Desktop desktop{"systemctl", "systemd-run"};
  {
    DesktopDevice device({"Game", "org.game", 107});
    device.Schedule({.id = 3,
                     .title = "Full, $HOME `id`",
                     .text = "--help",
                     .fireTime = *DateTime::Parse("2030-01-02 03:04:05"),
                     .icon = "",
                     .channel = ""});
  }
  // Read without waiting, so both programs must have finished by the time the device is gone. The
  // old timer of the same id is stopped first, then the new one is made. systemd-run expands
  // variables, so $ is doubled, and the "--" keeps a text such as "--help" from being taken as an
  // option.
  EXPECT_EQ(desktop.Log(),
            "systemctl\n--user\n--quiet\nstop\norg.game-notification-3.timer\n"
            "systemd-run\n--user\n--quiet\n--collect\n--unit=org.game-notification-3\n"
            "--on-calendar=2030-01-02 03:04:05\nnotify-send\n--app-name=Game\n--\nFull, $$HOME `id`\n--help\n");
}

TEST(DesktopDevice, HasAClipboardAndAFolder) {
  const Desktop desktop{};
  // Has to be set before SDL_Init, which picks the driver; this one needs no display.
  SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
  ASSERT_EQ(SDL_Init(SDL_INIT_VIDEO), 0);
  DesktopDevice device({"Game", "org.game", 107});
  device.SetClipboard("한글");
  EXPECT_EQ(device.Clipboard(), "한글");
  device.SetScreenSleep(eScreenSleep::Never);
  EXPECT_FALSE(SDL_IsScreenSaverEnabled());
  device.SetScreenSleep(eScreenSleep::System);
  EXPECT_TRUE(SDL_IsScreenSaverEnabled());
  device.Vibrate();
  EXPECT_EQ(device.PersistentFolder().lexically_normal(), desktop.Folder() / "data/Game/");
  EXPECT_TRUE(std::filesystem::is_directory(device.PersistentFolder()));
  // The fourth value is a player's name and leads to a folder of its own below the game's.
  const DesktopDevice other({"Game", "org.game", 107, "Ann"});
  EXPECT_EQ(other.PersistentFolder().lexically_normal(), desktop.Folder() / "data/Game/players/Ann");
  EXPECT_TRUE(std::filesystem::is_directory(other.PersistentFolder()));
  SDL_Quit();
}

TEST(DesktopDevice, NamesTheFolderThatCantBeMade) {
  const Desktop desktop({});
  // A file stands where the folder should go, so it can't be created. The path must come back all
  // the same.
  std::ofstream(desktop.Folder() / "data") << "something else";
  const DesktopDevice device({.name = "Game"});
  EXPECT_EQ(device.PersistentFolder(), desktop.Folder() / "data/Game");
}

TEST(DesktopDevice, SpeaksTheLanguagesOfItsDesktop) {
  // The strongest comes last.
  const std::tuple<const char*, const char*, std::vector<std::string>> c_cases[] = {
      {"LANG", "zh_TW.UTF-8", {"zh_TW"}},
      {"LC_MESSAGES", "ja", {"ja"}},
      {"LC_ALL", "de_DE@euro", {"de_DE"}},
      {"LANGUAGE", "fr_CA.UTF-8:fr::ko", {"fr_CA", "fr", "ko"}}};
  std::map<std::string, std::string> before;
  for (const auto& [variable, value, languages] : c_cases) {
    // An empty text stands for a variable that was not set, and the last loop unsets it again. All
    // four are cleared before the first check, so the machine's own language has no say.
    before[variable] = getenv(variable) ? getenv(variable) : "";
    unsetenv(variable);
  }
  EXPECT_EQ(DesktopDevice({}).Languages(), std::vector<std::string>());
  for (const auto& [variable, value, languages] : c_cases) {
    // The earlier variables stay set, so each new one must outrank them. The encoding after the
    // dot and the part after @ are cut off, and the empty entry in "fr::ko" is skipped.
    setenv(variable, value, 1);
    EXPECT_EQ(DesktopDevice({}).Languages(), languages);
  }
  for (const auto& [variable, value] : before)
    value.empty() ? unsetenv(variable.c_str()) : setenv(variable.c_str(), value.c_str(), 1);
}
