/*
 * Shows offers with their price, picture and event signs, and keeps them in step with what the
 * player owns. The list fills its buttons and listens to the account while it is enabled. It
 * passes each change of money or items on to the buttons that are shown, and for items a button
 * checks whether it is paid with that one. A tap raises an event that carries the button, from
 * which cost and chest can be read.
 */
#include "ui/summons/UISummonGachaButton.h"

#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/UITextConverter.h"
#include "model/account/UserData_Account.h"
#include "model/content/UserData_ChestData.h"

REGISTER_SCENE_CLASS(UISummonGachaButton)
REGISTER_SCENE_CLASS(UISummonGachaButtonList)

void UISummonGachaButton::SetData(const std::shared_ptr<UserData_ChestData>& chest) {
  SetActive(chest != nullptr);
  m_chestData = chest;
  if (!chest) return;
  // The overrides for the price read m_haveItem, m_masterItem and m_cost, so these are filled
  // before SetIcon and SetCost.
  m_haveItem = UserData_Account::GetHaveItem(chest->m_payType);
  m_masterItem = MasterTable_Item::GetData(chest->m_payType);
  // Types below ESTANDARD share its picture.
  SetSprite(m_imgEx, std::max(static_cast<int>(chest->m_summonType), static_cast<int>(ESTANDARD)));
  SetConvCode(m_txtName, chest->btnText(), {chest->displayGachaCount()});

  // True until the limit is reached: with 2 of 3 bought it holds, with 3 of 3 it doesn't, and then
  // the event signs go as well.
  m_requireRefresh = chest->m_curBuyCount < chest->m_maxBuyCount;
  m_targetTime = chest->IsEventGacha() ? chest->m_eventTargetTime : 0;
  m_cost = chest->m_realPayValue;
  SetIcon(chest->m_payType);
  SetCost(m_cost);

  constexpr int c_saleSign = 3, c_freeSign = 4;
  const EGACHA_EVENT_MARK mark = m_requireRefresh ? chest->m_gachaEventMark : EGACHA_EVENT_NONE;
  SetActive(m_saleEventIcon, mark == ESALE_EVENT || mark == EFREE_EVENT);
  // Sale and free share one icon and differ in the sprite.
  SetSprite(m_imgSale, mark == EFREE_EVENT ? c_freeSign : c_saleSign);
  SetActive(m_urEventIcon, mark == EURFIXED_EVENT);
}

void UISummonGachaButton::Refresh() {
  // Reads the same chest again, for price, count and signs may have changed in it.
  if (m_requireRefresh) SetData(m_chestData);
}

void UISummonGachaButton::OnClick() {
  if (m_masterItem) m_onClick.Raise(this);
}

void UISummonGachaButton::OnChangedItemCount(const UserData_Item& item) {
  if (!m_masterItem || item.PID() != m_masterItem->PID) return;
  // Looked up anew, because m_haveItem is null if he had none when the button was filled.
  m_haveItem = UserData_Account::GetHaveItem(item.PID());
  checkCostEnough(item.Count(), false);
}

bool UISummonGachaButton::IsTypePP() const {
  return m_masterItem && m_masterItem->IsCurrencyItem(Item::eTypeSub_Currency::PP);
}
bool UISummonGachaButton::IsTypeGP() const {
  return m_masterItem && m_masterItem->IsCurrencyItem(Item::eTypeSub_Currency::GP);
}
int UISummonGachaButton::GetCurrHaveCount() const {
  if (m_haveItem) return m_haveItem->Count();
  return m_masterItem ? UserData_Account::GetHaveItemCount(*m_masterItem) : 0;
}

void UISummonGachaButtonList::SetData(const std::vector<std::shared_ptr<UserData_ChestData>>& chests) {
  SetActiveObjectCount(static_cast<int>(chests.size()));
  for (size_t i = 0; i < chests.size(); ++i)
    if (UISummonGachaButton* button = GetObject(static_cast<int>(i))) button->SetData(chests[i]);
}

void UISummonGachaButtonList::OnEnable() {
  UIFlexibleListBase::OnEnable();
  // OnDisable has to remove the same handlers, or a disabled list would still be told.
  UserData_Account::AddEventListener_Money({this, &UISummonGachaButtonList::TellPP},
                                           {this, &UISummonGachaButtonList::TellGP});
  UserData_Account::AddEventListener_ItemCount({this, &UISummonGachaButtonList::TellItemCount});
}

void UISummonGachaButtonList::OnDisable() {
  UserData_Account::RemoveEventListener_Money({this, &UISummonGachaButtonList::TellPP},
                                              {this, &UISummonGachaButtonList::TellGP});
  UserData_Account::RemoveEventListener_ItemCount({this, &UISummonGachaButtonList::TellItemCount});
}

template <class F>
void UISummonGachaButtonList::ForEachShown(F tell) {
  // Passes over places without an object and buttons hidden for want of a chest.
  for (int i = 0; i < Count(); ++i)
    if (UISummonGachaButton* button = GetObject(i); button && button->activeSelf()) tell(*button);
}
void UISummonGachaButtonList::TellPP(int pp) {
  ForEachShown([=](UISummonGachaButton& button) { button.OnChangedMoneyPP(pp); });
}
void UISummonGachaButtonList::TellGP(int gp) {
  ForEachShown([=](UISummonGachaButton& button) { button.OnChangedMoneyGP(gp); });
}
void UISummonGachaButtonList::TellItemCount(UserData_Item& item, bool) {
  ForEachShown([&](UISummonGachaButton& button) { button.OnChangedItemCount(item); });
}
