#include <fcntl.h>
#include <sys/file.h>

#include <cstdio>

#include "framework/pages/StartErrors.h"
#include "net/links/ServerAccess.h"
#include "platform/assets/Preferences.h"
#include "platform/assets/WebRequest.h"
#include "platform/device/DesktopDevice.h"
#include "platform/host/Host.h"
#include "platform/net/LocalTransport.h"
#include "platform/net/TlsTransport.h"
#include "server/ServerComponent.h"
#include "util/Log.h"

namespace {
// The game brings its servers along, unless somebody has named others.
void FindServers(const HostOptions& options, const std::filesystem::path& folder) {
  if (!options.server.empty())
    return ServerAccess::Use({std::make_shared<TlsTransport>(std::vector{options.key}), options.server});
  const auto transport = std::make_shared<LocalTransport>();
  ServerAccess::Use({.transport = transport, .isAtHome = true});
  ServerComponent::Run(*transport, folder / "server.db");
}

// The title says it, and leads nowhere.
class Hindered : public HomeContext {
 public:
  explicit Hindered(std::string why) : m_why(std::move(why)) { Log::Error(m_why); }
  std::string Hindrance() const override { return m_why; }

 private:
  std::string m_why;
};

// Nobody plays when nothing of it can be kept. Null when all is well.
std::unique_ptr<Hindered> Prepare(const HostOptions& options, const std::filesystem::path& folder) {
  std::error_code error;
  std::filesystem::create_directories(folder, error);
  if (error) return std::make_unique<Hindered>(folder.string() + ": " + error.message());
  try {
    FindServers(options, folder);
    return nullptr;
  } catch (const std::exception& fault) {
    return std::make_unique<Hindered>(fault.what());
  }
}

// Two games with one player would throw each other out. The file is free again when this one ends.
bool IsAlone(const std::filesystem::path& folder) {
  const int file = open((folder / "in-use").c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0600);
  if (file < 0 || flock(file, LOCK_EX | LOCK_NB) == 0) return true;
  Log::Error("Another game is running with this player. --player NAME starts one with another.");
  return false;
}
}  // namespace

int main(int argc, char** argv) {
  std::string error;
  const auto options = HostOptions::Read({argv + 1, argv + argc}, error);
  if (!options) {
    std::fprintf(stderr, "%s\n%s", error.c_str(), HostOptions::c_usage.data());
    return 2;
  }
  if (options->wantsHelp) return std::printf("%s", HostOptions::c_usage.data()) < 0;
  const DesktopDevice device(
      {.name = "Cloudbarque", .packageId = "cloudbarque.client", .version = 1, .player = options->player});
  const Preferences preferences(device.PersistentFolder() / "preferences.json");
  WebRequest::AllowFolder(device.PersistentFolder());  // pictures that were downloaded before
  const StartErrors errors;
  Host host("Cloudbarque", *options, {CLIENT_CONTENT, CLIENT_MADE_CONTENT});
  if (!host.IsOpen()) return 1;
  std::unique_ptr<Hindered> hindered;
  if (!IsAlone(device.PersistentFolder()))
    StartErrors::Show("a player of its own");
  else if (hindered = Prepare(*options, device.PersistentFolder());
           const auto start = host.Assets().Load<Template>("start"))
    start->Create();
  else
    StartErrors::Show("start");
  return host.Run() && !StartErrors::AreShown() ? 0 : 1;
}
