/*
 * Tells what the player owns of each currency and lets listeners follow the balances. A listener
 * is called once with the present balance when it is added, and again from changeMoney when a
 * balance takes another value. While there is no account instance, the count is 0 and adding or
 * removing listeners does nothing.
 */
#include "model/account/UserData_Account.h"

int32_t UserData_Account::GetCurrencyHaveCount(Item::eTypeSub_Currency type) {
  if (!instance()) return 0;
  switch (type) {
    case Item::eTypeSub_Currency::PP:
      return MoneyPP();
    case Item::eTypeSub_Currency::GP:
      return MoneyGP_Total();
    case Item::eTypeSub_Currency::Medal_Silver:
      return MedalSilver();
    case Item::eTypeSub_Currency::Medal_Gold:
      return MedalGold();
    default:
      return 0;
  }
}

// The new balance is stored before the event is raised, so a listener that reads it back sees the
// new value. An equal value raises nothing. Listeners hear the sum with otherPart: a balance going
// from 30 to 40 beside another part of 50 is announced as 90.
void UserData_Account::changeMoney(int32_t& balance, int32_t value, const MoneyChangeNotifyEvent& event,
                                   int32_t otherPart) {
  if (value == balance) return;
  balance = value;
  event.Raise(value + otherPart);
}

// An empty fn is skipped, so a caller of AddEventListener_Medal may pass just one of the two.
void UserData_Account::Listen(MoneyChangeNotifyEvent& event, MoneyChangeNotifyEvent::Listener fn, int32_t balance) {
  if (!fn) return;
  event.Add(fn);
  fn(balance);
}

void UserData_Account::AddEventListener_PP(MoneyChangeNotifyEvent::Listener fn) {
  if (instance()) Listen(instance()->m_onMoneyPPEvent, std::move(fn), MoneyPP());
}

void UserData_Account::RemoveEventListener_PP(const MoneyChangeNotifyEvent::Listener& fn) {
  if (instance()) instance()->m_onMoneyPPEvent.Remove(fn);
}

void UserData_Account::AddEventListener_GP(MoneyChangeNotifyEvent::Listener fn) {
  if (instance()) Listen(instance()->m_onMoneyGPEvent, std::move(fn), MoneyGP_Total());
}

void UserData_Account::RemoveEventListener_GP(const MoneyChangeNotifyEvent::Listener& fn) {
  if (instance()) instance()->m_onMoneyGPEvent.Remove(fn);
}

void UserData_Account::AddEventListener_Medal(MoneyChangeNotifyEvent::Listener silver,
                                              MoneyChangeNotifyEvent::Listener gold) {
  if (!instance()) return;
  Listen(instance()->m_onMedalSilverEvent, std::move(silver), MedalSilver());
  Listen(instance()->m_onMedalGoldGPEvent, std::move(gold), MedalGold());
}

void UserData_Account::RemoveEventListener_Medal(const MoneyChangeNotifyEvent::Listener& silver,
                                                 const MoneyChangeNotifyEvent::Listener& gold) {
  if (!instance()) return;
  instance()->m_onMedalSilverEvent.Remove(silver);
  instance()->m_onMedalGoldGPEvent.Remove(gold);
}
