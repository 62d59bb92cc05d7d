/*
 * Starts sign-in with a provider chosen by account type, keeps it in m_auth and passes its outcome
 * to one waiting callback. Providers answer through FinishAuthentication, and MemberID, AuthToken
 * and MemberType read from m_auth afterwards. The static calls go through the singleton; without
 * it they do nothing or return empty values.
 */
#include "app/signin/AuthManager.h"

#include <utility>

#include "app/signin/AuthProviders.h"
#include "model/account/PlayerPrefManager.h"

REGISTER_SCENE_CLASS(AuthManager)

AuthManager::AuthManager() = default;
AuthManager::~AuthManager() = default;

AuthBase* AuthManager::Provider() {
  return instance() ? instance()->m_auth.get() : nullptr;
}

void AuthManager::Authentication(DEF_USER_TYPE type, Finished fnFinished) {
  AuthManager* self = instance();
  if (!self) return;
  if (type == DEF_USER_TYPE_GUEST) self->m_auth = std::make_unique<AuthGuest>();
  if (type == DEF_USER_TYPE_GOOGLEPLUS) self->m_auth = std::make_unique<AuthGoogleLogin>(self->m_webclientID);
  // Stored before the provider starts, because a guest finishes within Authentication itself and
  // the callback has to be there by then.
  self->m_onFinishAuthentication = std::move(fnFinished);
  self->m_auth ? self->m_auth->Authentication() : FinishAuthentication(false);
}

void AuthManager::FinishAuthentication(bool isSuccess) {
  // The callback is taken out before it runs, so one outcome is told once, and a new
  // Authentication started inside it keeps its own callback.
  if (instance()) std::exchange(instance()->m_onFinishAuthentication, {})(isSuccess);
}

void AuthManager::Logout() {
  if (Provider()) Provider()->Logout();
}

void AuthManager::RemoveFinishAuthEvent() {
  if (instance()) instance()->m_onFinishAuthentication = {};
}

std::string AuthManager::MemberID() {
  return Provider() ? Provider()->MemberID : "";
}
std::string AuthManager::AuthToken() {
  return Provider() ? Provider()->AuthToken : "";
}
DEF_USER_TYPE AuthManager::MemberType() {
  return Provider() ? Provider()->MemberType : DEF_USER_TYPE_NONE;
}

SignInContext::Member AuthManager::GetLastLogin() const {
  Member last;
  PlayerPrefManager::LoadLastLoginData(last.id, last.type);
  last.token = AuthToken();
  return last;
}
