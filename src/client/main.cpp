#include <cstdio>

#include "framework/pages/StartErrors.h"
#include "platform/assets/Preferences.h"
#include "platform/assets/WebRequest.h"
#include "platform/device/DesktopDevice.h"
#include "platform/host/Host.h"

int main(int argc, char** argv) {
  std::string error;
  const auto options = HostOptions::Read({argv + 1, argv + argc}, error);
  if (!options) {
    std::fprintf(stderr, "%s\n%s", error.c_str(), HostOptions::c_usage.data());
    return 2;
  }
  if (options->wantsHelp) return std::printf("%s", HostOptions::c_usage.data()) < 0;
  const DesktopDevice device({.name = "Cloudbarque", .packageId = "cloudbarque.client", .version = 1});
  const Preferences preferences(device.PersistentFolder() / "preferences.json");
  WebRequest::AllowFolder(device.PersistentFolder());  // pictures that were downloaded before
  const StartErrors errors;
  Host host("Cloudbarque", *options, {CLIENT_CONTENT, CLIENT_MADE_CONTENT});
  if (!host.IsOpen()) return 1;
  if (const auto start = host.Assets().Load<Template>("start"))
    start->Create();
  else
    StartErrors::Show("start");
  return host.Run() && !StartErrors::AreShown() ? 0 : 1;
}
