#pragma once

#include <string>

#include "framework/base/BehaviourExSingleton.h"
#include "net/links/LinkContext.h"
#include "net/records/Common.h"
#include "util/Delegate.h"

// Proves who the player is: with the identity that this device keeps for its guest, or through an outside provider.
class AuthManager : public BehaviourExSingleton<AuthManager> {
 public:
  using Finished = Delegate<void(bool isSuccess)>;

  static void Authentication(DEF_USER_TYPE type, Finished fnFinished);
  static void FinishAuthentication(bool isSuccess);
  static void Logout();
  static void RemoveFinishAuthEvent();

  static std::string MemberID();
  static std::string AuthToken();
  static DEF_USER_TYPE MemberType();

 private:
  SCENE_FIELDS(BehaviourExSingleton<AuthManager>)
};
