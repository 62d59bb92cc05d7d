#pragma once

#include <string>

#include "net/records/Common.h"
#include "util/Ref.h"

struct ExternalUser;

// One way of proving who the player is. It tells AuthManager when it is done.
class AuthBase : public RefTarget {
 public:
  virtual void Authentication() = 0;
  virtual void Logout() = 0;

  std::string MemberID;
  DEF_USER_TYPE MemberType = DEF_USER_TYPE_NONE;
  std::string AuthToken;  // none for guests

 protected:
  static void FinishAuthentication(bool isSuccess);
};

// An identity that only this device knows. It is the whole key to the guest's account: nobody shows or logs it.
class AuthGuest : public AuthBase {
 public:
  static constexpr std::string_view m_guestGuid = "guest_guid";  // where the preferences keep it

  void Authentication() override;
  void Logout() override;  // the next guest is somebody else

  static std::string GetGuestID();
  static void SetGuestID(const std::string& id);
};

// An account with another company, through the device's own sign-in.
class AuthGoogleLogin : public AuthBase {
 public:
  explicit AuthGoogleLogin(std::string webclientID) : m_webclientID(std::move(webclientID)) {}

  void Authentication() override;
  void Logout() override;

 private:
  void OnSignedIn(const ExternalUser* user);

  const std::string m_webclientID;
};
