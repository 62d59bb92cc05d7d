/*
 * Describes the base card of a limit break, with its level now and then and the breaks that
 * remain, and sets how visible the card is.
 */
#include "ui/growth/limits/UILimitBreakBaseCardCell.h"

#include "data/CardDefine.h"
#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "model/growth/UserData_LimitBreak.h"
#include "platform/draw/CanvasGroup.h"
#include "platform/draw/Text.h"
#include "ui/growth/limits/UILimitBreakResultLevel.h"

REGISTER_SCENE_CLASS(UILimitBreakBaseCardDesc)
REGISTER_SCENE_CLASS(UILimitBreakBaseCardCell)

void UILimitBreakBaseCardDesc::onSetData(const UserData_ComposeBase& data) {
  // The cast is unchecked, so this description must be given limit break data only.
  const auto& own = static_cast<const UserData_LimitBreak&>(data);
  const UserData_CardExp* exp = data.baseCard()->expData();
  SetText(m_currLevel, exp ? exp->levelText() : std::string());
  ShowData(m_nextLevel, own);
}

TextArg UILimitBreakBaseCardDesc::GetLimitBreakRemainCount(const UserData_ComposeBase& data) const {
  const auto& own = static_cast<const UserData_LimitBreak&>(data);
  const int now = own.remainLimitBreakCount(), then = now - own.reqComposeCount();
  // With no break requested the plain number is enough. With 3 left and 1 requested, the text gets
  // 3 for now and a coloured 2 over the maximum for then.
  if (now == then) return now;
  const std::string colored = CommonUtil::MakeColoredText(m_colorNextRemainCount, then);
  return MasterTable_TextBase::GetText(
      "UI00208", {now, CommonUtil::MakeFractionalString(colored, CardDefine::LIMIT_BREAK_COUNT_MAX)});
}

void UILimitBreakBaseCardCell::SetCardAlpha(float alpha) {
  m_cardCanvasGroup->SetAlpha(alpha);
}
