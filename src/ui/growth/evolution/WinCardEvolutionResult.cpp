/*
 * Shows the card that came out of an evolution, with the old and new names, its level, stats and
 * abilities.
 */
#include "ui/growth/evolution/WinCardEvolutionResult.h"

#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "platform/draw/Text.h"
#include "ui/widgets/UICardLabels.h"
#include "ui/widgets/UICardWithExp.h"

REGISTER_SCENE_CLASS(WinCardEvolutionResult)

void WinCardEvolutionResult::applyResult(const UserData_EvolutionResult& result) {
  const auto& card = result.resultCard();
  UICardWithExp* picture = ShowCard(card);
  // The picture is handled even for a null card, but everything below reads from the card.
  if (!card) return;
  // A number goes on the picture from two cards on; a single one is left unmarked.
  if (picture && result.resultCardCount() > 1) picture->SetDupCardCount(result.resultCardCount());
  if (txtDesc())
    txtDesc()->SetArgs({result.GetBaseCardName(), UserData_EvolutionResult::MakeFullCardName(card->masterCard())});
  SetText(m_txtLevel, CommonUtil::MakeFractionalString(card->level(), card->levelMax()));
  SetText(m_txtHP, card->HP());
  SetText(m_txtAT, card->AT());
  SetText(m_txtAG, card->AG());
  ShowData(m_txtAbility, card);
}
