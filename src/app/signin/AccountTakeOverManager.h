#pragma once

#include <string>

#include "net/links/LinkContext.h"
#include "net/records/Common.h"
#include "util/Singleton.h"

struct Rpy_Check_AccountChange;

// Carries an account from one sign-in to another: a guest's to an outside provider, or one that is there already to
// this device. It is there from the start of the transfer to the logout that ends it.
class AccountTakeOverManager : public SingletonT<AccountTakeOverManager>, public TakeOverContext {
 public:
  enum class CHANGE_ACCOUNT_STEP : int { NONE, CHANGE_GUEST_TO_OS, CHANGE_OS_TO_OS };

  static void StartChangeAccountGuestToOS();
  static void StartChangeAccountOSToOS();
  static void Recv_Rpy_Check_AccountChnage(const Rpy_Check_AccountChange& reply);
  // Back to the guest. His identity stays; only an outside provider is signed out.
  static void OnFailedChangeGuestToOS();
  static void FinishAccountTakeOver();

  static std::string curMemberID() { return instance() ? instance()->m_cur.id : ""; }
  static std::string curAuthToken() { return instance() ? instance()->m_cur.token : ""; }
  static uint8_t curMemberType() { return instance() ? instance()->m_cur.type : 0; }
  static std::string newMemberID() { return instance() ? instance()->m_new.id : ""; }
  static std::string newAuthToken() { return instance() ? instance()->m_new.token : ""; }
  static uint8_t newMemberType() { return instance() ? instance()->m_new.type : 0; }
  // As the player has typed them. They are never stored.
  static std::string takeOverID() { return instance() ? instance()->m_takeOverID : ""; }
  static std::string takeOverPassword() { return instance() ? instance()->m_takeOverPassword : ""; }
  static void SetTakeOverID(const std::string& id);
  static void SetTakeOverPassword(const std::string& password);

  std::string GetTakeOverID() const override { return m_takeOverID; }
  std::string GetTakeOverPassword() const override { return m_takeOverPassword; }
  SignInContext::Member GetCurMember() const override { return m_cur; }
  SignInContext::Member GetNewMember() const override { return m_new; }
  void OnFailedChange() override { OnFailedChangeGuestToOS(); }

 private:
  void SignIn();
  void OnSignedIn(bool isSuccess);

  SignInContext::Member m_cur{.type = DEF_USER_TYPE_GUEST}, m_new{.type = DEF_USER_TYPE_GUEST};
  std::string m_takeOverID, m_takeOverPassword;
  CHANGE_ACCOUNT_STEP step = CHANGE_ACCOUNT_STEP::NONE;
};
