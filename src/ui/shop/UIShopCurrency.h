#pragma once

#include "ui/widgets/UICurrency.h"

// How much the player has of the money that a shop takes.
class UIShopCurrency : public UICurrency {
 public:
  void ChangeCurrency(Item::eTypeSub_Currency type);

  void OnEnable() override { Listen(); }
  void OnDisable() override { StopListening(); }

 private:
  void Listen();
  void StopListening();
  void OnMoneyChanged(int32_t value) { SetValue(value); }

  Item::eTypeSub_Currency m_currencyType = Item::eTypeSub_Currency::PP;
  SCENE_FIELDS(UICurrency)
};
