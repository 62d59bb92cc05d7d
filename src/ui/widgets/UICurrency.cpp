/*
 * Shows amounts of money and prices beside a currency's picture. UICurrency keeps no amount and is
 * told by its caller what the player has, while a cost button keeps its cost and asks its derived
 * class for that count. SetCost and the two handlers for a changed account meet in
 * checkCostEnough, which chooses the colour. On a UICostButton the type has to be set before the
 * cost, because the count is looked up by type.
 */
#include "ui/widgets/UICurrency.h"

#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "model/account/UserData_Account.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UICurrency)
REGISTER_SCENE_CLASS(UICostButtonBase)
REGISTER_SCENE_CLASS(UICostButton)

namespace {
// A format that can't be filled gives an empty name instead of an error.
std::string NameOfIcon(const std::string& format, int itemPID) {
  return TryFormat(format, itemPID).value_or("");
}
}  // namespace

void UICurrency::SetCurrencyIcon(int itemPID) {
  SetSprite(m_icon, NameOfIcon(m_iconSpriteNameForm, itemPID));
}
void UICurrency::SetCurrencyIcon(Item::eTypeSub_Currency currency) {
  const MasterData_Item* item = MasterTable_Item::GetCurrencyItem(currency);
  SetCurrencyIcon(item ? item->PID : 0);
}
void UICurrency::SetValue(int value) {
  SetText(m_valueText, CommonUtil::MakeNumberWithComma(value));
}

std::string UICurrency::PriceText(int price) {
  return price == 0 ? MasterTable_TextBase::GetText("PRICE_NOTHING") : CommonUtil::MakeNumberWithComma(price);
}

// The price may equal what the player has, so a price of 0 with nothing in hand still takes the
// colour for enough.
void UICurrency::SetPrice(int price, int have) {
  SetText(m_valueText, PriceText(price));
  SetColor(m_valueText, have >= price ? m_colorEnough : m_colorNotEnough);
}

void UICostButtonBase::Awake() {
  m_txtCost->SetRichText(true);
}

void UICostButtonBase::SetIcon(int itemId) {
  SetSprite(m_imgIcon, NameOfIcon(m_iconSpriteNameForm, itemId));
}

void UICostButtonBase::SetCost(int cost) {
  m_costValue = cost;
  checkCostEnough(GetCurrHaveCount(), true);
}

// The result is stored first because costColor() reads it. When the colour is part of the text,
// the text is written again even if the cost stayed the same, or it would keep its former colour.
void UICostButtonBase::checkCostEnough(int have, bool refreshCostText) {
  m_costEnough = have >= m_costValue;
  if (m_useColorAsLabelColor) m_txtCost->SetColor(costColor());
  if (refreshCostText || !m_useColorAsLabelColor) m_txtCost->SetText(GetCostText());
}

std::string UICostButtonBase::GetCostText() const {
  return CommonUtil::MakeNumberWithComma(m_costValue);
}

void UICostButtonBase::OnChangedMoneyPP(int pp) {
  if (IsTypePP()) checkCostEnough(pp, false);
}
void UICostButtonBase::OnChangedMoneyGP(int gp) {
  if (IsTypeGP()) checkCostEnough(gp, false);
}

// Neither the count nor the colour is worked out again here; that happens with the next SetCost or
// change of the account.
void UICostButton::SetCostType(Item::eTypeSub_Currency type) {
  m_costType = type;
  SetIcon(static_cast<int>(type));
}
int UICostButton::GetCurrHaveCount() const {
  return UserData_Account::GetCurrencyHaveCount(m_costType);
}
