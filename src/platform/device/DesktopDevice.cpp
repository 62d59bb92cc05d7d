#include "platform/device/DesktopDevice.h"

#include <SDL.h>
#include <spawn.h>
#include <sys/wait.h>

#include <cstdlib>
#include <memory>
#include <sstream>

#include "util/Format.h"

extern char** environ;

DesktopDevice::~DesktopDevice() {
  // What was scheduled at the very end must still get through.
  m_commands.SetPatient(true);
  m_commands.BeginFrame();
}

void DesktopDevice::SetClipboard(const std::string& text) {
  SDL_SetClipboardText(text.c_str());
}

std::string DesktopDevice::Clipboard() {
  const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), SDL_free);
  return text ? text.get() : "";
}

void DesktopDevice::Vibrate() {
  if (SDL_InitSubSystem(SDL_INIT_HAPTIC) != 0) return;
  static const std::unique_ptr<SDL_Haptic, decltype(&SDL_HapticClose)> s_motor(SDL_HapticOpen(0), SDL_HapticClose);
  if (s_motor && SDL_HapticRumbleInit(s_motor.get()) == 0) SDL_HapticRumblePlay(s_motor.get(), 1, 400);
}

void DesktopDevice::SetScreenSleep(eScreenSleep sleep) {
  sleep == eScreenSleep::Never ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
}

// As other programs find it. SDL asks only for LANG and LANGUAGE, and believes the wrong one.
std::vector<std::string> DesktopDevice::Languages() const {
  std::vector<std::string> all;
  for (const char* variable : {"LANGUAGE", "LC_ALL", "LC_MESSAGES", "LANG"}) {
    const char* value = std::getenv(variable);
    std::istringstream said(value ? value : "");
    for (std::string each; std::getline(said, each, ':');)
      if (!each.empty()) all.push_back(each.substr(0, each.find_first_of(".@")));
    if (!all.empty()) break;
  }
  return all;
}

namespace {
// Where SDL looks for it. It doesn't name a folder that it can't make, but whoever writes there is to find out why.
std::filesystem::path DataFolder() {
  const char *data = std::getenv("XDG_DATA_HOME"), *home = std::getenv("HOME");
  return data ? std::filesystem::path(data) : std::filesystem::path(home ? home : "/") / ".local/share";
}
}  // namespace

std::filesystem::path DesktopDevice::PersistentFolder() const {
  const std::unique_ptr<char, decltype(&SDL_free)> folder(SDL_GetPrefPath("", m_identity.name.c_str()), SDL_free);
  const auto whole = folder ? std::filesystem::path(folder.get()) : DataFolder() / m_identity.name;
  if (m_identity.player.empty()) return whole;
  const auto own = whole / "players" / m_identity.player;
  std::error_code ignored;  // whoever writes there will notice
  std::filesystem::create_directories(own, ignored);
  return own;
}

std::filesystem::path DesktopDevice::StreamingAssetsFolder() const {
  std::error_code error;
  return std::filesystem::read_symlink("/proc/self/exe", error).parent_path() / "StreamingAssets";
}

void DesktopDevice::Browse(const std::string& address) {
  SDL_OpenURL(address.c_str());
}

std::string DesktopDevice::UnitOf(int id) const {
  return Format("{0}-notification-{1}", m_identity.packageId, id);
}

// The user's service manager keeps the time, so that a notification comes although the game has ended.
void DesktopDevice::Schedule(const LocalNotification& notification) {
  const auto plain = [](std::string text) {  // it would replace $NAME
    for (size_t at = 0; (at = text.find('$', at)) != text.npos; at += 2) text.insert(at, 1, '$');
    return text;
  };
  CancelNotification(notification.id);
  Run({"systemd-run", "--user", "--quiet", "--collect", "--unit=" + UnitOf(notification.id),
       Format("--on-calendar={0:yyyy-MM-dd HH:mm:ss}", notification.fireTime), "notify-send",
       "--app-name=" + m_identity.name, "--", plain(notification.title), plain(notification.text)});
}

void DesktopDevice::CancelNotification(int id) {
  Run({"systemctl", "--user", "--quiet", "stop", UnitOf(id) + ".timer"});
}

// Started without a shell, so no text can become a command. Where there is no such program nothing happens.
void DesktopDevice::Run(std::vector<std::string> command) {
  const auto run = [command = std::move(command)]() mutable {
    std::vector<char*> arguments;
    for (std::string& argument : command) arguments.push_back(argument.data());
    arguments.push_back(nullptr);
    pid_t child = 0;
    if (posix_spawnp(&child, arguments[0], nullptr, nullptr, arguments.data(), environ) == 0)
      waitpid(child, nullptr, 0);
  };
  m_commands.Add(run, [] {});
}
