#include <atomic>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <thread>

#include "data/BattleMasterTableManager.h"
#include "data/MasterTables.h"
#include "framework/pages/MasterTableManager.h"
#include "platform/assets/AssetStore.h"
#include "platform/core/Application.h"
#include "platform/device/DesktopDevice.h"
#include "platform/net/TlsTransport.h"
#include "server/ServerComponent.h"

namespace {
constexpr std::string_view c_usage =
    "Serves the game to several players on this machine. What they need to join is the first thing it says.\n";
constexpr std::chrono::milliseconds c_step(5);

std::atomic<bool> s_wantsToQuit = false;

void Serve() {
  AssetStore assets(AssetFiles::InFolders({CLIENT_CONTENT, CLIENT_MADE_CONTENT}));
  AssetStore::SetBuiltIn(&assets);
  const DesktopDevice device({.name = "Cloudbarque", .packageId = "cloudbarque.server", .version = 1});
  const TlsIdentity identity = TlsIdentity::KeptIn(device.PersistentFolder() / "server-key.pem");
  TlsTransport transport({});
  transport.ServeAs(identity);

  Application application;
  MasterTableManager::SetAllTables(AllMasterTables());
  MasterTableManager tables;
  tables.LoadAllTables();
  BattleMasterTableManager::Init();
  ServerComponent::Run(transport, device.PersistentFolder() / "server.db");
  std::printf("./play --server 127.0.0.1 --key %s\n", identity.Pin().ToText().c_str());
  std::fflush(stdout);
  while (!s_wantsToQuit) {
    application.Step(std::chrono::duration<double>(c_step).count());
    std::this_thread::sleep_for(c_step);
  }
  application.Shutdown();
  BattleMasterTableManager::Release();
  AssetStore::SetBuiltIn(nullptr);
}
}  // namespace

int main(int argc, char**) {
  if (argc > 1) return std::printf("%s", c_usage.data()) < 0;
  for (const int signal : {SIGINT, SIGTERM, SIGHUP}) std::signal(signal, [](int) { s_wantsToQuit = true; });
  try {
    Serve();
    return 0;
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
