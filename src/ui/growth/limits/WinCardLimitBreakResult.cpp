/*
 * Fills the result window with the card, its old cap and its new one.
 */
#include "ui/growth/limits/WinCardLimitBreakResult.h"

#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "platform/draw/Text.h"
#include "ui/growth/limits/UILimitBreakResultLevel.h"

REGISTER_SCENE_CLASS(WinCardLimitBreakResult)

void WinCardLimitBreakResult::applyResult(const UserData_LimitBreakResult& result) {
  const auto& card = result.baseCard();
  ShowCard(card);
  if (!card) return;
  if (txtDesc()) txtDesc()->SetArgs({card->levelMax()});
  // The card already has its new cap, so the old one must come from the result: level 40, raised
  // from 40 to 50, is shown here against 40.
  SetText(m_currLevel, CommonUtil::MakeFractionalString(card->level(), result.prevLevelMax()));
  ShowData(m_nextLevel, result);
}
