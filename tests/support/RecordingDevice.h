/*
 * Implements the Device interface in memory, so that game code can run without a phone. What the
 * game does is kept in public fields or raises a counter, and the queries answer from such fields,
 * which a test may set beforehand. A request for push messages is answered within the call, while
 * a sign-in waits until the test calls the stored callback.
 */
#pragma once

#include <map>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include "platform/device/Device.h"

// A phone in a test: it notes what the game asked of it, and the test decides for the player.
class RecordingDevice final : public Device {
 public:
  void SetClipboard(const std::string& text) override { clipboard = text; }
  std::string Clipboard() override { return clipboard; }
  void Vibrate() override { ++vibrations; }
  void SetScreenSleep(eScreenSleep value) override { sleep = value; }

  std::string PlatformName() const override { return platform; }
  std::string PackageId() const override { return "test.game"; }
  int AppVersion() const override { return version; }
  std::vector<std::string> Languages() const override { return languages; }
  std::filesystem::path PersistentFolder() const override { return folder; }

  bool HasNotificationChannel(const std::string& id) override { return channels.contains(id); }
  void RegisterNotificationChannel(const NotificationChannel& channel) override { channels[channel.id] = channel; }
  // A second notification with the same id replaces the first, so the map holds what was scheduled
  // and not cancelled, not a history of the calls.
  void Schedule(const LocalNotification& notification) override { notifications[notification.id] = notification; }
  void CancelNotification(int id) override { notifications.erase(id); }

  bool HasPermission(const std::string& name) override { return permissions.contains(name); }
  void RequestPermission(const std::string& name) override {
    // Noted even when refused, and again at each repeat, so a test can count how often the game
    // asked. A grant takes effect before the call returns.
    requestedPermissions.push_back(name);
    if (willPermit) permissions.insert(name);
  }
  bool ShouldShowRequestPermissionRationale(const std::string&) override { return willAskAgain; }
  void OpenAppSettings() override { ++settingsOpened; }

  // Nothing is called here. A second sign-in replaces a callback that is still waiting.
  void SignIn(const std::string&, SignedIn then) override { signingIn = std::move(then); }
  void SignOut() override { ++signOuts; }

  void StartAttribution(const std::string&, const std::string& packageId) override { attributionFor = packageId; }
  void SendAttributionEvent(const std::string& name, const std::map<std::string, std::string>& values) override {
    attributionEvents.emplace_back(name, values);
  }
  // Answers inside the call, so a test that wants a refusal must clear hasPushMessages before the
  // game gets here.
  void StartPushMessages(Delegate<void(bool)> then) override { then(hasPushMessages); }

  std::vector<std::string> openedAddresses;
  std::string clipboard;
  int vibrations = 0;
  eScreenSleep sleep = eScreenSleep::System;
  std::string platform = "Linux";
  int version = 1;
  std::vector<std::string> languages{"en_US"};
  std::filesystem::path folder;
  std::map<std::string, NotificationChannel> channels;
  std::map<int, LocalNotification> notifications;
  std::set<std::string> permissions;
  std::vector<std::string> requestedPermissions;
  // willPermit counts at the moment of the request: permissions granted earlier stay when it turns
  // false.
  bool willPermit = true, willAskAgain = false;
  int settingsOpened = 0;
  SignedIn signingIn;  // call it with the user, or null
  int signOuts = 0;
  std::string attributionFor;
  std::vector<std::pair<std::string, std::map<std::string, std::string>>> attributionEvents;
  bool hasPushMessages = true;

 private:
  void Browse(const std::string& address) override { openedAddresses.push_back(address); }
};
