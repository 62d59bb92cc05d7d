#include "model/account/UserData_Account.h"
#include "net/records/Values.h"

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

int UserData_Account::GetHaveItemCount(const MasterData_Item& item) {
  if (item.IsCurrencyItem()) return GetCurrencyHaveCount(static_cast<Item::eTypeSub_Currency>(item.typeSub));
  if (item.IsStaminaItem()) return GetStaminaHaveCount(static_cast<Item::eTypeSub_Stamina>(item.typeSub));
  return GetHaveItemCount(item.PID);
}

void UserData_Account::changeMoney(int32_t& balance, int32_t value, const MoneyChangeNotifyEvent& event,
                                   int32_t otherPart) {
  if (value == balance) return;
  balance = value;
  event.Raise(value + otherPart);
}

void UserData_Account::SetMoneyPP(int32_t value) {
  if (instance()) instance()->setMoneyPP(value);
}
void UserData_Account::SetMoneyGP(int32_t value) {
  if (instance()) instance()->setMoneyGP(value, instance()->m_moneyGP_Plus);
}
void UserData_Account::SetMedalSilver(int32_t value) {
  if (instance()) changeMoney(instance()->m_medalSilver, value, instance()->m_onMedalSilverEvent);
}
void UserData_Account::SetMedalGold(int32_t value) {
  if (instance()) changeMoney(instance()->m_medalGold, value, instance()->m_onMedalGoldGPEvent);
}

void UserData_Account::setMoneyGP(int32_t normal, int32_t paid) {
  changeMoney(m_moneyGP, normal, m_onMoneyGPEvent, m_moneyGP_Plus);
  changeMoney(m_moneyGP_Plus, paid, m_onMoneyGPEvent, m_moneyGP);
}

// What was earned is spent first. When the two parts don't come to the new total, all of it counts as earned. After a
// lost connection the login may have told it already.
void UserData_Account::SpendOrGainGP(const TReward& reward) {
  int32_t normal = m_moneyGP, paid = m_moneyGP_Plus;
  if (normal + paid == reward.iReward_Cnt) return;
  if (reward.iReward_DeltaCnt > 0) normal = reward.iReward_Cnt - paid;
  if (reward.iReward_DeltaCnt < 0) {
    normal += reward.iReward_DeltaCnt;
    paid += std::min(normal, 0);
    normal = std::max(normal, 0);
  }
  if (normal + paid == reward.iReward_Cnt)
    setMoneyGP(normal, paid);
  else
    setMoneyGP(reward.iReward_Cnt, 0);
}

namespace {
void Listen(UserData_Account::MoneyChangeNotifyEvent& event, UserData_Account::MoneyChangeNotifyEvent::Listener fn,
            int32_t balance) {
  if (!fn) return;
  event.Add(fn);
  fn(balance);
}
}  // namespace

void UserData_Account::AddEventListener_Money(MoneyChangeNotifyEvent::Listener pp,
                                              MoneyChangeNotifyEvent::Listener gp) {
  if (!instance()) return;
  Listen(instance()->m_onMoneyPPEvent, std::move(pp), MoneyPP());
  Listen(instance()->m_onMoneyGPEvent, std::move(gp), MoneyGP_Total());
}

void UserData_Account::RemoveEventListener_Money(const MoneyChangeNotifyEvent::Listener& pp,
                                                 const MoneyChangeNotifyEvent::Listener& gp) {
  if (!instance()) return;
  instance()->m_onMoneyPPEvent.Remove(pp);
  instance()->m_onMoneyGPEvent.Remove(gp);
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
