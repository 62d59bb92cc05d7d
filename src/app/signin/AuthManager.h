#pragma once

#include <memory>
#include <string>

#include "framework/base/BehaviourExSingleton.h"
#include "net/links/LinkContext.h"
#include "net/records/Common.h"
#include "util/Delegate.h"

class AuthBase;

// Proves who the player is: with the identity that this device keeps for its guest, or through an outside provider.
class AuthManager : public BehaviourExSingleton<AuthManager>, public SignInContext {
 public:
  using Finished = Delegate<void(bool isSuccess)>;

  AuthManager();
  ~AuthManager() override;

  // A type that has no provider here keeps the one there is. A callback that still waits is replaced.
  static void Authentication(DEF_USER_TYPE type, Finished fnFinished);
  static void FinishAuthentication(bool isSuccess);  // from the provider
  static void Logout();
  static void RemoveFinishAuthEvent();

  // Of whoever has signed in.
  static std::string MemberID();
  static std::string AuthToken();
  static DEF_USER_TYPE MemberType();

  Member GetLastLogin() const override;
  uint8_t GetMemberType() const override { return MemberType(); }

 private:
  static AuthBase* Provider();

  std::string m_webclientID;  // by which the other company knows the game
  std::unique_ptr<AuthBase> m_auth;
  Finished m_onFinishAuthentication;
  SCENE_FIELDS(BehaviourExSingleton<AuthManager>, m_webclientID)
};
