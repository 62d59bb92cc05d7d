/*
 * Provides the two ways to sign in and sends their outcomes to AuthManager. The guest's id lives
 * in the preferences and is answered within the call; the Google sign-in goes through the device
 * and is answered in OnSignedIn. Member fields are filled before success is told, since the
 * callback may read them.
 */
#include "app/signin/AuthProviders.h"

#include "app/signin/AuthManager.h"
#include "platform/assets/Preferences.h"
#include "platform/device/Device.h"
#include "util/Uuid.h"

void AuthBase::FinishAuthentication(bool isSuccess) {
  AuthManager::FinishAuthentication(isSuccess);
}

std::string AuthGuest::GetGuestID() {
  return Preferences::Current().GetString(m_guestGuid);
}

// At once: a crash before the next saving would cost him his account.
void AuthGuest::SetGuestID(const std::string& id) {
  Preferences::Current().SetString(m_guestGuid, id);
  Preferences::Current().Save();
}

void AuthGuest::Authentication() {
  // An id is made only when none is stored, so later sign-ins find the same guest until Logout
  // deletes it.
  if (GetGuestID().empty()) SetGuestID(MakeRandomUuid());
  MemberID = GetGuestID();
  MemberType = DEF_USER_TYPE_GUEST;
  AuthToken.clear();
  FinishAuthentication(!MemberID.empty());
}

void AuthGuest::Logout() {
  Preferences::Current().Delete(m_guestGuid);
}

void AuthGoogleLogin::Authentication() {
  Device::Current().SignIn(m_webclientID, {this, &AuthGoogleLogin::OnSignedIn});
}

void AuthGoogleLogin::OnSignedIn(const ExternalUser* user) {
  if (!user) return FinishAuthentication(false);
  if (user->id.empty()) {
    Logout();
    return FinishAuthentication(false);
  }
  MemberID = user->id;
  MemberType = DEF_USER_TYPE_GOOGLEPLUS;
  AuthToken = user->token;
  FinishAuthentication(true);
}

void AuthGoogleLogin::Logout() {
  Device::Current().SignOut();
}
