#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "util/DateTime.h"
#include "util/Event.h"

enum class eScreenSleep { System, Never };

struct LocalNotification {
  int id = 0;
  std::string title, text;
  DateTime fireTime;  // local
  std::string icon;
  std::string channel;
};

struct NotificationChannel {
  std::string id, name, description;
  bool isImportant = false;
};

// Somebody who has signed in elsewhere. The token proves it to our servers and is nobody else's business.
struct ExternalUser {
  std::string id, token;
};

// A web page within the game's window.
class WebView {
 public:
  virtual ~WebView() = default;
  virtual void Load(std::string address) = 0;  // web addresses only
  virtual void SetVisible(bool isVisible) = 0;
  virtual void SetMargins(int left, int top, int right, int bottom) = 0;  // in pixels
};

// What the game asks of the machine it runs on. This one can do nothing; the last one made is in use as long as it
// lasts. Answers that take a while come on the main thread.
class Device {
 public:
  Device() : m_outer(std::exchange(s_current, this)) {}
  virtual ~Device() { s_current = m_outer; }
  Device(const Device&) = delete;
  Device& operator=(const Device&) = delete;
  static Device& Current();

  static bool IsWebAddress(std::string_view address);  // http or https
  // In the browser. False for anything but a web address.
  bool OpenAddress(const std::string& address);
  virtual void SetClipboard(const std::string&) {}
  virtual std::string Clipboard() { return {}; }
  virtual void Vibrate() {}
  virtual void SetScreenSleep(eScreenSleep) {}

  virtual std::string PlatformName() const { return "Linux"; }  // names folders on the download server
  virtual std::string PackageId() const { return {}; }
  virtual int AppVersion() const { return 0; }  // counts up with each release
  // As "de" or "zh_TW", those that somebody likes best first; none when he hasn't said.
  virtual std::vector<std::string> Languages() const { return {}; }
  virtual std::filesystem::path PersistentFolder() const { return {}; }
  virtual std::filesystem::path StreamingAssetsFolder() const { return {}; }  // files that came with the program

  // A due notification shows also when the game has ended.
  virtual bool HasNotificationChannel(const std::string&) { return true; }
  virtual void RegisterNotificationChannel(const NotificationChannel&) {}
  virtual void Schedule(const LocalNotification&) {}
  virtual void CancelNotification([[maybe_unused]] int id) {}

  // After a request the game loses the focus until the player has decided.
  virtual bool HasPermission(const std::string&) { return true; }
  virtual void RequestPermission(const std::string&) {}
  virtual bool ShouldShowRequestPermissionRationale(const std::string&) { return false; }
  virtual void OpenAppSettings() {}

  // Null when the player gave up or it didn't work.
  using SignedIn = Delegate<void(const ExternalUser*)>;
  virtual void SignIn([[maybe_unused]] const std::string& clientId, SignedIn then) { then(nullptr); }
  virtual void SignOut() {}

  // Install attribution.
  virtual void StartAttribution([[maybe_unused]] const std::string& key,
                                [[maybe_unused]] const std::string& packageId) {}
  virtual void SendAttributionEvent([[maybe_unused]] const std::string& name,
                                    [[maybe_unused]] const std::map<std::string, std::string>& values) {}

  // Messages from our servers while the game isn't running. `then` learns whether this device takes them.
  virtual void StartPushMessages(Delegate<void(bool)> then) { then(false); }
  Event<std::string> onPushToken, onPushMessage;

  virtual std::unique_ptr<WebView> CreateWebView();

 protected:
  virtual void Browse(const std::string&) {}  // an address that was checked

 private:
  static inline Device* s_current = nullptr;
  Device* m_outer;
};
