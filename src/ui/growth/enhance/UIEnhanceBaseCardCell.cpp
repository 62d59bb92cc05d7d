#include "ui/growth/enhance/UIEnhanceBaseCardCell.h"

#include <algorithm>

#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "ui/growth/enhance/UIEnhanceResults.h"
#include "ui/widgets/UICardWithExp.h"

REGISTER_SCENE_CLASS(UIEnhanceBaseCardDesc)
REGISTER_SCENE_CLASS(UIEnhanceBaseCardCell)

void UIEnhanceBaseCardDesc::onSetData(const UserData_ComposeBase& data) {
  const auto& enhance = static_cast<const UserData_Enhance&>(data);
  const UserData_CardExp *curr = enhance.currExp(), *next = enhance.nextExp();
  if (!curr || !next) return;
  SetConvCode(m_currLevel, "UI00201", {curr->level()});
  ShowData(m_nextLevel, *curr, *next);
  m_nextExpSlider->SetExpData(*curr, *next);
  SetConvCode(m_needExpForMaxLevel, "UI00203", {std::max(0, enhance.maxLevelTotalExp() - next->expTotal())});
}
