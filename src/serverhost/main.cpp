/*
 * Runs the game's servers as a console program. Serve loads the tables, finds a free address,
 * prints what players need to join and then pumps the servers until a signal sets s_wantsToQuit.
 * What it builds lives on its stack, so leaving the loop takes everything down in reverse order. A
 * failure on the way up is thrown, and main prints it and returns 1.
 */
#include <sys/resource.h>

#include <atomic>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <thread>

#include "data/MasterTables.h"
#include "framework/settings/AppData.h"
#include "platform/assets/AssetStore.h"
#include "platform/device/DesktopDevice.h"
#include "platform/net/TlsTransport.h"
#include "server/GameServers.h"
#include "util/Format.h"
#include "util/Log.h"

namespace {
constexpr std::string_view c_usage =
    "Serves the game to several players on this machine. What they need to join is the first thing it says.\n";
constexpr std::string_view c_welcome =
    R"(The servers are open. Each player starts a game of his own, with another name behind --player:

  ./play --server {0} --key {1} --player Ann
  ./play --server {0} --key {1} --player Ben

Ctrl+C closes them; they keep everything in mind.
)";
constexpr std::chrono::milliseconds c_step(5);

// Set by the signal handler and read by the loop in Serve. The handler may interrupt at any point,
// hence the atomic.
std::atomic<bool> s_wantsToQuit = false;

// Every link takes one, and shells give out few.
void AskForFileHandles() {
  // A process may raise its soft limit up to the hard one without special rights. If that fails,
  // the servers run with the handles they have.
  rlimit files;
  if (getrlimit(RLIMIT_NOFILE, &files) != 0) return;
  files.rlim_cur = files.rlim_max;
  setrlimit(RLIMIT_NOFILE, &files);
}

void LoadTables(AppData& settings, MasterTableManager& tables) {
  settings.Init();
  // The manager has to know the tables before it loads them, and only after loading can it tell
  // which are missing.
  MasterTableManager::SetAllTables(AllMasterTables());
  tables.LoadAllTables();
  if (const std::string missing = tables.MissingTables(); !missing.empty())
    throw std::runtime_error("These tables are missing or damaged: " + missing +
                             "\n./play makes those that aren't in " CLIENT_MADE_CONTENT "/Table.");
}

// Every server of this machine has an address of its own, so one more finds a place beside those that are running.
void Open(GameServers& servers, TlsTransport& transport) {
  for (int i = 1; i < 255; ++i) {
    transport.ListenAt(Format("127.0.0.{0}", i));
    if (servers.Start()) return;
  }
  throw std::runtime_error("Another program uses the servers' ports.");
}

void Serve() {
  AssetStore assets(AssetFiles::InFolders({CLIENT_CONTENT, CLIENT_MADE_CONTENT}));
  // The store is handed out by its address, so it must outlive whatever loads from it. As the
  // first local it is destroyed last.
  AssetStore::SetBuiltIn(&assets);
  const auto settings = assets.Load<AppData>("config/tables");
  if (!settings) throw std::runtime_error("There is no " CLIENT_CONTENT "/config/tables.xml.");
  MasterTableManager tables;
  LoadTables(*settings, tables);

  const DesktopDevice device({.name = "Cloudbarque", .packageId = "cloudbarque.server", .version = 1});
  const TlsIdentity identity = TlsIdentity::KeptIn(device.PersistentFolder() / "server-key.pem");
  TlsTransport transport({});
  transport.ServeAs(identity);
  GameServers servers(transport, device.PersistentFolder() / "server.db");
  Open(servers, transport);
  std::printf("%s", Format(c_welcome, transport.Address(), identity.Pin().ToText()).c_str());
  // Output to a pipe or file is buffered, and the welcome would stay unseen while the loop runs.
  std::fflush(stdout);
  // The flag is looked at between two rounds, so a signal lets the current one finish.
  for (; !s_wantsToQuit; std::this_thread::sleep_for(c_step)) Guarded("serving", [&] { servers.Pump(); });
}
}  // namespace

int main(int argc, char**) {
  // Any argument prints the usage. The result is 0, or 1 if printing failed.
  if (argc > 1) return std::printf("%s", c_usage.data()) < 0;
  // Little is allowed inside a signal handler, so it only sets the flag. SIGHUP comes when the
  // terminal is closed.
  for (const int signal : {SIGINT, SIGTERM, SIGHUP}) std::signal(signal, [](int) { s_wantsToQuit = true; });
  AskForFileHandles();
  try {
    Serve();
    return 0;
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
