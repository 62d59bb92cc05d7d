#pragma once

#include <deque>
#include <optional>
#include <string>

#include "util/Singleton.h"

struct Rpy_Popup_Notice;

// The notices that open in the lobby one after another, as web pages.
class UserData_Notice : public SingletonT<UserData_Notice> {
 public:
  // Nothing once the player has been shown all of them.
  static std::optional<std::string> TryGetNextUrl();
  static void Recv_Rpy_Popup_Notice(const Rpy_Popup_Notice& reply);

 private:
  std::deque<std::string> m_urls;  // that he hasn't seen
};
