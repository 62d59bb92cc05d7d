/*
 * Shows the price in PP, with the color kept inside the text.
 */
#include "ui/growth/UIComposeCostButton.h"

#include "framework/base/CommonUtil.h"
#include "framework/texts/MasterTable_TextBase.h"

REGISTER_SCENE_CLASS(UIComposeCostButton)

void UIComposeCostButton::Awake() {
  UICostButton::Awake();
  ColorOnlyInText();
  SetCostType(Item::eTypeSub_Currency::PP);
}

std::string UIComposeCostButton::GetCostText() const {
  // Only the amount is colored; the words that UI00207 puts around it are not.
  const std::string cost = CommonUtil::MakeColoredText(costColor(), UICostButton::GetCostText());
  return MasterTable_TextBase::GetText("UI00207", {cost});
}
