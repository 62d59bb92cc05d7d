#include "model/account/UserData_Account.h"

void UserData_Account::Create(const std::string& loginID) {
  if (instance()) instance()->ForgetPlayer();
  SingletonT::Create();
  instance()->m_userID = loginID;
}

void UserData_Account::DoLogOut() {
  if (instance()) instance()->ForgetPlayer();
}

void UserData_Account::ForgetPlayer() {
  m_userID = m_userSerial = m_userNick = {};
  m_userNo = 0;
  m_country = 0;
  m_moneyPP = m_moneyGP = m_moneyGP_Plus = m_medalSilver = m_medalGold = 0;  // nobody is told
  for (MoneyChangeNotifyEvent* event :
       {&m_onMoneyPPEvent, &m_onMoneyGPEvent, &m_onMedalSilverEvent, &m_onMedalGoldGPEvent})
    event->RemoveAll();
}

#define ACCOUNT_FORWARD(Result, Name, parameters, member, call, missing)   \
  Result UserData_Account::Name parameters {                               \
    if (instance() && instance()->member) return instance()->member->call; \
    return Result(missing);                                                \
  }
ACCOUNT_FORWARDS(ACCOUNT_FORWARD)
#undef ACCOUNT_FORWARD
