#pragma once

#include <cstdint>
#include <string>

#include "data/ItemTables.h"
#include "model/account/AccountForwards.h"
#include "util/Event.h"
#include "util/Singleton.h"

// The player: who he is and what he owns. Everything that his replies bring arrives here and is handed on to the part
// of the model that keeps it; windows ask here, and hear of changes as long as they listen.
//
// All that is static answers as if he had nothing while nobody is signed in.
class UserData_Account : public SingletonT<UserData_Account> {
 public:
  using MoneyChangeNotifyEvent = Event<int32_t>;

  // At the sign-in, and once the tables are there.
  static void Create(const std::string& loginID);
  static void DoLogOut();

  // Who he is.
  static std::string userID() { return instance() ? instance()->m_userID : std::string(); }
  static std::string userSerial() { return instance() ? instance()->m_userSerial : std::string(); }
  static int64_t userNo() { return instance() ? instance()->m_userNo : 0; }
  static std::string Nick() { return instance() ? instance()->m_userNick : std::string(); }
  static uint8_t userCountryByte() { return instance() ? instance()->m_country : 1; }

  // Money. GP has two parts, earned and paid for, which are shown and spent as one.
  static int32_t MoneyPP() { return instance() ? instance()->m_moneyPP : 1; }
  static int32_t MoneyGP() { return instance() ? instance()->m_moneyGP : 1; }
  static int32_t MoneyGP_Plus() { return instance() ? instance()->m_moneyGP_Plus : 1; }
  static int32_t MoneyGP_Total() { return instance() ? instance()->moneyGP_Total() : 1; }
  static int32_t MedalSilver() { return instance() ? instance()->m_medalSilver : 1; }
  static int32_t MedalGold() { return instance() ? instance()->m_medalGold : 1; }
  static int32_t GetCurrencyHaveCount(Item::eTypeSub_Currency type);

  // They are told at once what there is.
  static void AddEventListener_PP(MoneyChangeNotifyEvent::Listener fn);
  static void RemoveEventListener_PP(const MoneyChangeNotifyEvent::Listener& fn);
  static void AddEventListener_GP(MoneyChangeNotifyEvent::Listener fn);
  static void RemoveEventListener_GP(const MoneyChangeNotifyEvent::Listener& fn);
  static void AddEventListener_Medal(MoneyChangeNotifyEvent::Listener silver, MoneyChangeNotifyEvent::Listener gold);
  static void RemoveEventListener_Medal(const MoneyChangeNotifyEvent::Listener& silver,
                                        const MoneyChangeNotifyEvent::Listener& gold);

#define ACCOUNT_FORWARD(Result, Name, parameters, member, call, missing) static Result Name parameters;
  ACCOUNT_FORWARDS(ACCOUNT_FORWARD)
#undef ACCOUNT_FORWARD

 private:
  void ForgetPlayer();

  // Replies bring new totals. Whoever listens hears of those that changed, of GP as one sum.
  static void changeMoney(int32_t& balance, int32_t value, const MoneyChangeNotifyEvent& event, int32_t otherPart = 0);
  static void Listen(MoneyChangeNotifyEvent& event, MoneyChangeNotifyEvent::Listener fn, int32_t balance);
  int32_t moneyGP_Total() const { return m_moneyGP + m_moneyGP_Plus; }

  std::string m_userID, m_userSerial, m_userNick;
  int64_t m_userNo = 0;
  uint8_t m_country = 0;

  int32_t m_moneyPP = 0, m_moneyGP = 0, m_moneyGP_Plus = 0, m_medalSilver = 0, m_medalGold = 0;
  MoneyChangeNotifyEvent m_onMoneyPPEvent, m_onMoneyGPEvent, m_onMedalSilverEvent, m_onMedalGoldGPEvent;
};
