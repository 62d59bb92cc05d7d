#include "ui/growth/enhance/UIEnhanceBaseCardCell.h"

#include <algorithm>

#include "framework/texts/UITextConverter.h"
#include "ui/growth/enhance/UIEnhanceResults.h"
#include "ui/widgets/UICardWithExp.h"

REGISTER_SCENE_CLASS(UIEnhanceBaseCardDesc)
REGISTER_SCENE_CLASS(UIEnhanceBaseCardCell)

void UIEnhanceBaseCardDesc::onSetData(const UserData_ComposeBase& data) {
  const auto& enhance = static_cast<const UserData_Enhance&>(data);
  const UserData_CardExp *curr = enhance.currExp(), *next = enhance.nextExp();
  if (!curr || !next) return;
  if (m_currLevel) m_currLevel->SetConvCode("UI00201", {curr->level()});
  if (m_nextLevel) m_nextLevel->SetData(*curr, *next);
  if (m_nextExpSlider) m_nextExpSlider->SetExpData(*curr, *next);
  if (m_needExpForMaxLevel)
    m_needExpForMaxLevel->SetConvCode("UI00203", {std::max(0, enhance.maxLevelTotalExp() - next->expTotal())});
}
