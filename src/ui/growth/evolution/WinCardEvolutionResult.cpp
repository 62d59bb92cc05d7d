#include "ui/growth/evolution/WinCardEvolutionResult.h"

#include "framework/base/CommonUtil.h"
#include "framework/texts/UICommon.h"
#include "framework/texts/UITextConverter.h"
#include "platform/draw/Text.h"
#include "ui/widgets/UICardLabels.h"
#include "ui/widgets/UICardWithExp.h"

REGISTER_SCENE_CLASS(WinCardEvolutionResult)

void WinCardEvolutionResult::applyResult(const UserData_EvolutionResult& result) {
  const auto& card = result.resultCard();
  UICardWithExp* picture = ShowCard(card);
  if (!card) return;
  if (picture && result.resultCardCount() > 1) picture->SetDupCardCount(result.resultCardCount());
  if (txtDesc())
    txtDesc()->SetArgs({result.GetBaseCardName(), UserData_EvolutionResult::MakeFullCardName(card->masterCard())});
  UICommon::SetText(m_txtLevel.Get(), CommonUtil::MakeFractionalString(card->level(), card->levelMax()));
  UICommon::SetText(m_txtHP.Get(), card->HP());
  UICommon::SetText(m_txtAT.Get(), card->AT());
  UICommon::SetText(m_txtAG.Get(), card->AG());
  if (m_txtAbility) m_txtAbility->SetData(card);
}
