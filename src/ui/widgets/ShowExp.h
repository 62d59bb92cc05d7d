#pragma once

#include "framework/controls/UISlider.h"
#include "model/account/UserData_Exp.h"

// How far it is to the next level. The highest one has none.
inline void ShowExp(const Ref<UISlider>& bar, const IUserData_Exp& exp, int maxLevel) {
  if (!bar) return;
  exp.level() < maxLevel ? bar->SetData(exp.expRate(), exp.expRateText()) : bar->SetDataMax("Max");
}
