#include "platform/host/Host.h"

#include <SDL2/SDL.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <csignal>
#include <cstdio>
#include <fstream>

#include "platform/assets/Preferences.h"
#include "platform/draw/Camera.h"
#include "platform/draw/Screen.h"
#include "support/TempFolder.h"

namespace {
namespace fs = std::filesystem;

class Watcher : public Component {
 public:
  Watcher() {
    s_seen.clear();
    s_pauses.clear();
  }
  void Update() override {
    for (const InputEvent& event : Application::Current()->GetInput().Events()) s_seen.push_back(event);
  }
  void OnApplicationPause(bool isPaused) override { s_pauses.push_back(isPaused); }
  static inline std::vector<InputEvent> s_seen;
  static inline std::vector<bool> s_pauses;
  SCENE_FIELDS(Component)
};
REGISTER_SCENE_CLASS(Watcher)

// A machine without a window, where each Run is one frame.
class OneFrame : public testing::Test {
 protected:
  void SetUp() override {
    ASSERT_TRUE(host.IsOpen());
    SceneObject::Create("watcher").Add<Watcher>();
  }
  Host host{"test", {.isHeadless = true, .frames = 1}, {}};
};

// In pixels from the window's upper left.
void PushFinger(uint32_t type, int64_t finger, Vec2 at = {}) {
  SDL_Event event{};
  event.type = type;
  event.tfinger.fingerId = finger;
  event.tfinger.x = at.x / Screen::Size().x;
  event.tfinger.y = at.y / Screen::Size().y;
  SDL_PushEvent(&event);
}

void PushKey(SDL_Keycode code, uint16_t held, uint8_t repeat = 0) {
  SDL_Event event{};
  event.type = SDL_KEYDOWN;
  event.key.keysym.sym = code;
  event.key.keysym.mod = held;
  event.key.repeat = repeat;
  SDL_PushEvent(&event);
}
}  // namespace

TEST(Host, ReadsItsOptionsAndNamesWrongOnes) {
  std::string error;
  const auto options =
      HostOptions::Read({"--headless", "--frames", "5", "--size", "720x1600", "--picture", "x.png"}, error);
  ASSERT_TRUE(options);
  EXPECT_TRUE(options->isHeadless);
  EXPECT_EQ(options->frames, 5);
  EXPECT_EQ(options->width, 720);
  EXPECT_EQ(options->height, 1600);
  EXPECT_EQ(options->picture, "x.png");
  EXPECT_FALSE(options->wantsHelp);
  EXPECT_TRUE(HostOptions::Read({"--headless", "--help"}, error)->wantsHelp);
  const std::string key(64, 'a');
  const auto joins = HostOptions::Read({"--server", "localhost", "--key", key}, error);
  ASSERT_TRUE(joins);
  EXPECT_EQ(joins->server, "localhost");
  EXPECT_EQ(joins->key, KeyPin(key));
  EXPECT_EQ(HostOptions::Read({"--player", "Ann"}, error)->player, "Ann");
  const struct {
    std::vector<std::string> arguments;
    std::string error;
  } bad[] = {{{"--frames"}, "'' is nothing for --frames"},
             {{"--frames", "0"}, "'0' is nothing for --frames"},
             {{"--size", "12"}, "'12' is nothing for --size"},
             {{"--size", "ax3"}, "'ax3' is nothing for --size"},
             {{"--key", "abc"}, "'abc' is nothing for --key"},
             {{"--key", key}, "--server and --key go together"},
             {{"--server", "here"}, "--server and --key go together"},
             {{"--picture"}, "'' is nothing for --picture"},
             {{"--player", "../Ann"}, "'../Ann' is nothing for --player"},
             {{"--headless", "--fast", "1"}, "there is no option --fast"}};
  for (const auto& [arguments, expected] : bad) {
    EXPECT_FALSE(HostOptions::Read(arguments, error));
    EXPECT_EQ(error, expected);
  }
}

// It must not build anything for that, or this takes minutes.
TEST(Host, TheStartScriptKnowsTheOptions) {
  const auto run = [](const std::string& arguments) {
    FILE* script = popen(("./play " + arguments + " 2>&1").c_str(), "r");
    std::string printed;
    for (int c; (c = std::fgetc(script)) != EOF;) printed += static_cast<char>(c);
    return std::pair(WEXITSTATUS(pclose(script)), printed);
  };
  const std::string usage(HostOptions::c_usage);
  EXPECT_EQ(run("--headless --help"), std::pair(0, usage));
  EXPECT_EQ(run("--frames 3 --head"), std::pair(2, "there is no option --head\n" + usage));
}

TEST(Host, RunsItsFramesAndShowsWhatThePlayerSees) {
  const TempFolder folder;
  HostOptions options{.isHeadless = true, .frames = 3, .picture = folder.path / "seen.png", .width = 64, .height = 32};
  {
    Host host("test", options, {folder.path});
    ASSERT_TRUE(host.IsOpen());
    EXPECT_EQ(Screen::Size(), (Vec2{64, 32}));
    EXPECT_TRUE(SDL_IsScreenSaverEnabled());
    SceneObject::Create("camera").Add<Camera>().SetBackground({1, 0, 0, 1});
    SceneObject::Create("watcher").Add<Watcher>();

    // A press one pixel from the window's upper left.
    PushFinger(SDL_FINGERDOWN, 0, {1, 1});
    EXPECT_TRUE(host.Run());
  }
  ASSERT_EQ(Watcher::s_seen.size(), 1u);
  EXPECT_EQ(Watcher::s_seen[0].kind, eInput::Press);
  EXPECT_EQ(Watcher::s_seen[0].position, (Vec2{1.5f, 30.5f}));
  std::ifstream file(options.picture, std::ios::binary);
  const std::vector<uint8_t> png{std::istreambuf_iterator<char>(file), {}};
  const auto picture = Picture::Decode("seen", png);
  ASSERT_TRUE(picture);
  EXPECT_EQ(picture->Width(), 64);
  EXPECT_EQ(picture->At(63, 31), (Pixel{255, 0, 0, 255}));
}

TEST_F(OneFrame, AHeldKeyEditsOnButLeavesOnlyOnce) {
  for (const SDL_Keycode code : {SDLK_ESCAPE, SDLK_RETURN, SDLK_BACKSPACE, SDLK_F5})
    for (const uint8_t repeat : {0, 1}) PushKey(code, KMOD_NONE, repeat);
  host.Run();
  std::vector<eKey> keys;
  for (const InputEvent& event : Watcher::s_seen) keys.push_back(event.key);
  EXPECT_EQ(keys, (std::vector{eKey::Back, eKey::Submit, eKey::Backspace, eKey::Backspace}));
}

TEST_F(OneFrame, EnterBeginsAnotherLineOnlyForWhoeverWrites) {
  std::vector<eKey> keys;
  for (const auto& area : {std::optional<Rect>(), std::optional(Rect{{0, 0}, {10, 10}})})
    for (const uint16_t held : {KMOD_NONE, KMOD_LSHIFT, KMOD_RCTRL}) {
      Input::SetTextArea(area);
      PushKey(SDLK_RETURN, held);
      host.Run();
      keys.push_back(Watcher::s_seen.back().key);
    }
  using enum eKey;
  EXPECT_EQ(keys, (std::vector{Submit, Submit, Submit, Submit, NewLine, NewLine}));
}

TEST_F(OneFrame, ATabIsTypedUnlessItLeadsToAnotherWindow) {
  for (const uint16_t held : {KMOD_NONE, KMOD_LALT, KMOD_LSHIFT}) PushKey(SDLK_TAB, held);
  host.Run();
  std::string typed;
  for (const InputEvent& event : Watcher::s_seen) typed += event.text;
  EXPECT_EQ(typed, "\t\t");
}

TEST_F(OneFrame, AMinimisedGameIsPausedAndKeepsWhatItRemembers) {
  const TempFolder folder;
  Preferences preferences(folder.path / "preferences.json");
  preferences.SetInt("speed", 3);
  for (const uint8_t what : {SDL_WINDOWEVENT_MINIMIZED, SDL_WINDOWEVENT_RESTORED}) {
    SDL_Event event{};
    event.type = SDL_WINDOWEVENT;
    event.window.event = what;
    SDL_PushEvent(&event);
    host.Run();
    EXPECT_EQ(Application::Current()->HasFocus(), what == SDL_WINDOWEVENT_RESTORED);
  }
  EXPECT_EQ(Watcher::s_pauses, (std::vector{true, false}));
  EXPECT_EQ(Preferences(folder.path / "preferences.json").GetInt("speed"), 3);
}

TEST(Host, SavesWhatTheGameRemembersWhileItRuns) {
  const TempFolder folder;
  Preferences preferences(folder.path / "preferences.json");
  preferences.SetInt("speed", 3);
  Host("test", {.isHeadless = true, .frames = 125}, {}).Run();
  EXPECT_EQ(Preferences(folder.path / "preferences.json").GetInt("speed"), 3);
}

TEST_F(OneFrame, ASecondTapComesSoonAndAtTheSamePlace) {
  for (const float x : {10, 12, 60}) PushFinger(SDL_FINGERDOWN, 0, {x, 0});
  host.Run();
  std::vector<bool> seen;
  for (const InputEvent& event : Watcher::s_seen) seen.push_back(event.isSecondTap);
  EXPECT_EQ(seen, (std::vector{false, true, false}));
}

TEST_F(OneFrame, FingersAndMouseLetGoWhenAnotherWindowComesInFront) {
  std::vector<SDL_TouchID> devices;
  for (int i = 0; i < SDL_GetNumTouchDevices(); ++i) devices.push_back(SDL_GetTouchDevice(i));
  EXPECT_THAT(devices, testing::Contains(SDL_MOUSE_TOUCHID));  // the mouse does as a finger does
  PushFinger(SDL_FINGERDOWN, 7);
  PushFinger(SDL_FINGERDOWN, 8);
  SDL_Event away{};
  away.type = SDL_WINDOWEVENT;
  away.window.event = SDL_WINDOWEVENT_FOCUS_LOST;
  SDL_PushEvent(&away);
  PushFinger(SDL_FINGERUP, 8);
  PushFinger(SDL_FINGERDOWN, 8);
  host.Run();
  std::vector<std::pair<eInput, int>> seen;
  for (const InputEvent& event : Watcher::s_seen) seen.emplace_back(event.kind, event.finger);
  using enum eInput;
  EXPECT_EQ(seen, (std::vector<std::pair<eInput, int>>{{Press, 0}, {Press, 1}, {Cancel, 0}, {Cancel, 1}, {Press, 0}}));
}

TEST_F(OneFrame, TheInputMethodIsOfferedWhileThereIsTextToWrite) {
  const std::optional<Rect> areas[] = {std::nullopt, Rect{{0, 0}, {10, 10}}, std::nullopt};
  for (const auto& area : areas) {
    Input::SetTextArea(area);
    host.Run();
    EXPECT_EQ(SDL_IsTextInputActive() == SDL_TRUE, area.has_value());
  }
}

TEST_F(OneFrame, AWholeSentenceIsSeenWhileItIsComposed) {
  EXPECT_TRUE(SDL_GetHintBoolean(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, SDL_FALSE)) << "only its last words would come";
  const std::string sentence = "ともしびをもって、いっしょにとうだいにのぼりませんか";
  SDL_Event event{};
  event.type = SDL_TEXTEDITING_EXT;
  event.editExt.text = SDL_strdup(sentence.c_str());
  SDL_PushEvent(&event);
  host.Run();
  host.Run();
  ASSERT_EQ(Watcher::s_seen.size(), 1U);
  EXPECT_EQ(Watcher::s_seen[0].text, sentence);
}

TEST(Host, ClosingTheTerminalLetsItEndInOrder) {
  const auto play = [] {
    const TempFolder folder;
    {
      Preferences preferences(folder.path / "preferences.json");
      Host host("test", {.isHeadless = true, .frames = 1000}, {});
      preferences.SetInt("speed", 3);
      std::raise(SIGPIPE);
      std::raise(SIGHUP);
      host.Run();
      if (!Application::Current()->WantsToQuit()) _exit(1);
    }
    _exit(Preferences(folder.path / "preferences.json").GetInt("speed") == 3 ? 0 : 2);
  };
  GTEST_FLAG_SET(death_test_style, "threadsafe");  // the graphics driver doesn't take to forks
  EXPECT_EXIT(play(), testing::ExitedWithCode(0), "");
}
