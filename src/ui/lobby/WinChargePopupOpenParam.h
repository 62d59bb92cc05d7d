#pragma once

#include "data/ItemTables.h"
#include "framework/base/OpenParam.h"

struct WinChargePopupOpenParam : IWinOpenParam {
  explicit WinChargePopupOpenParam(Item::eTypeSub_Stamina type) : m_staminaType(type) {}

  Item::eTypeSub_Stamina m_staminaType;
};
