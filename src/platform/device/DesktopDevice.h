#pragma once

#include <string>
#include <vector>

#include "platform/core/BackgroundWork.h"
#include "platform/device/Device.h"

// A computer with a desktop, or whatever of it is there. Phones have permissions, a sign-in of their own, attribution
// and push messages; here everything is permitted and the others aren't offered.
class DesktopDevice final : public Device {
 public:
  struct Identity {
    std::string name;  // of the game, and of its folder
    std::string packageId;
    int version = 0;
    std::string player{};  // keeps all that is his in a folder below it; empty for the first
  };

  explicit DesktopDevice(Identity identity) : m_identity(std::move(identity)) {}
  ~DesktopDevice() override;

  void SetClipboard(const std::string& text) override;
  std::string Clipboard() override;
  void Vibrate() override;
  void SetScreenSleep(eScreenSleep sleep) override;

  std::string PackageId() const override { return m_identity.packageId; }
  int AppVersion() const override { return m_identity.version; }
  std::vector<std::string> Languages() const override;
  std::filesystem::path PersistentFolder() const override;
  std::filesystem::path StreamingAssetsFolder() const override;

  void Schedule(const LocalNotification& notification) override;
  void CancelNotification(int id) override;

 private:
  void Browse(const std::string& address) override;
  std::string UnitOf(int id) const;
  void Run(std::vector<std::string> command);

  Identity m_identity;
  BackgroundWork m_commands;
};
