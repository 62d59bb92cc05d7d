/*
 * Shows the amount of one currency and follows it through the account's events. Listening starts
 * when the widget is enabled and stops when it is disabled. ChangeCurrency stops, stores the new
 * type and listens again, in that order.
 */
#include "ui/shop/UIShopCurrency.h"

#include "model/account/UserData_Account.h"

REGISTER_SCENE_CLASS(UIShopCurrency)

void UIShopCurrency::ChangeCurrency(Item::eTypeSub_Currency type) {
  StopListening();
  m_currencyType = type;
  Listen();
}

// The account tells at once what there is.
void UIShopCurrency::Listen() {
  SetCurrencyIcon(m_currencyType);
  const UserData_Account::MoneyChangeNotifyEvent::Listener changed(this, &UIShopCurrency::OnMoneyChanged);
  switch (m_currencyType) {
    using enum Item::eTypeSub_Currency;
    case PP:
      return UserData_Account::AddEventListener_PP(changed);
    case GP:
      return UserData_Account::AddEventListener_GP(changed);
    case Medal_Silver:
      // Silver is the first listener and gold the second; the empty one leaves the other medal
      // out.
      return UserData_Account::AddEventListener_Medal(changed, {});
    case Medal_Gold:
      return UserData_Account::AddEventListener_Medal({}, changed);
  }
}
void UIShopCurrency::StopListening() {
  const UserData_Account::MoneyChangeNotifyEvent::Listener changed(this, &UIShopCurrency::OnMoneyChanged);
  // Removes from money and medals alike, so it does not matter which currency was being followed.
  UserData_Account::RemoveEventListener_Money(changed, changed);
  UserData_Account::RemoveEventListener_Medal(changed, changed);
}
