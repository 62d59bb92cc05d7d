/*
 * Shows a card's level beside its level cap, either for a limit break still to come or for one
 * just done; both overloads end in ApplyLevel.
 */
#include "ui/growth/limits/UILimitBreakResultLevel.h"

#include "framework/base/CommonUtil.h"
#include "model/growth/ComposeResults.h"
#include "model/growth/UserData_LimitBreak.h"

REGISTER_SCENE_CLASS(UILimitBreakResultLevel)

void UILimitBreakResultLevel::SetData(const UserData_LimitBreak& data) {
  ApplyLevel(data.baseCard()->level(), data.nextLevelMax(), data.remainLimitBreakCount());
}
void UILimitBreakResultLevel::SetData(const UserData_LimitBreakResult& result) {
  // The result's card already carries its raised cap, so level and cap both come from the card.
  const UserData_MyCard& card = *result.baseCard();
  ApplyLevel(card.level(), card.levelMax(), card.limitBreakRemainCount());
}

void UILimitBreakResultLevel::ApplyLevel(int level, int nextLevelMax, int remainLimitBreakCount) {
  // Only the cap is coloured; the level keeps the text's own colour.
  const std::string colored = CommonUtil::MakeColoredText(m_colorNextLevelMax, nextLevelMax);
  applyData(true, CommonUtil::MakeFractionalString(level, colored), remainLimitBreakCount == 0);
}
