/*
 * Fills the result window from one finished enhancement: the card, the experience gained and the
 * level before it, while the level, stat, skill and ability parts draw their own share from the
 * same result.
 */
#include "ui/growth/enhance/WinCardEnhanceResult.h"

#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "platform/draw/Text.h"
#include "ui/growth/enhance/UIEnhanceResults.h"

REGISTER_SCENE_CLASS(WinCardEnhanceResult)

void WinCardEnhanceResult::applyResult(const UserData_EnhanceResult& result) {
  const auto& card = result.baseCard();
  ShowCard(card);
  if (txtDesc()) txtDesc()->SetArgs({result.getExp()});
  SetText(m_currLevel, CommonUtil::MakeFractionalString(result.prevLevel(), result.prevLevelMax()));
  // A card without experience data leaves the level part untouched here.
  if (card->expData()) m_nextLevel->SetResultData(result.prevLevel(), result.prevIsMaxLevel(), *card->expData());
  m_stat->SetResultData(result);
  m_skill->SetResultData(result);
  m_ability->SetResultData(result);
}
