#include "app/signin/AuthManager.h"

REGISTER_SCENE_CLASS(AuthManager)

void AuthManager::Authentication(DEF_USER_TYPE, Finished) {}
void AuthManager::FinishAuthentication(bool) {}
void AuthManager::Logout() {}
void AuthManager::RemoveFinishAuthEvent() {}
std::string AuthManager::MemberID() {
  return {};
}
std::string AuthManager::AuthToken() {
  return {};
}
DEF_USER_TYPE AuthManager::MemberType() {
  return DEF_USER_TYPE_NONE;
}
