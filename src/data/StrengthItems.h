#pragma once

#include "data/CBDefine.h"
#include "data/ItemTables.h"
#include "data/LevelTables.h"

// What GP buy at once of a kind of strength.
struct StrengthOffer {
  Item::eTypeSub_Stamina type;
  int price, amount;
};
inline constexpr StrengthOffer c_strengthOffers[] = {
    {Item::eTypeSub_Stamina::Force, CBDefine::FORCE_ONCE_CHARGE_COST, CBDefine::FORCE_CHARGE_AMOUNT_BY_GP},
    {Item::eTypeSub_Stamina::BattlePower, CBDefine::BATTLEPOWER_ONCE_CHARGE_COST,
     CBDefine::BATTLEPOWER_CHARGE_AMOUNT_BY_GP},
    {Item::eTypeSub_Stamina::WarPower, CBDefine::WARPOWER_ONCE_CHARGE_COST, CBDefine::WARPOWER_CHARGE_AMOUNT_BY_GP}};

// How much strength one of them restores. Some restore a share of all that the ship lets the player have.
inline int StrengthFrom(const MasterData_Item& item, const MasterData_BarqueLevel* ship) {
  if (item.healCalcMethod != Item::eCalcMethod::PERCENT || !ship) return item.effectAmount;
  const int most[] = {ship->Force, ship->BP, ship->WP};
  return most[item.typeSub - 1] * item.effectAmount / 100;
}
