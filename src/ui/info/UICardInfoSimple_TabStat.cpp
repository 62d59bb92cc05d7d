/*
 * Writes a card's master data into the texts beside its picture. The base class draws the card
 * first, then level and limit break come from the card itself and the rest from its master data.
 */
#include "ui/info/UICardInfoSimple_TabStat.h"

#include "data/CardDefine.h"
#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "model/cards/UserData_Card.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UICardInfoSimple_TabStat)

void UICardInfoSimple_TabStat::SetCardData(const CardRef& data, bool bNewCard, bool bRewardCard) {
  UICardWithMaker::SetCardData(data, bNewCard, bRewardCard);
  // Without a card or its master data the texts keep what they showed before.
  if (!data || !data->masterCard()) return;
  const MasterData_Card& card = *data->masterCard();
  SetText(m_txtLevel, data->levelText());
  SetText(m_txtBreakLimit, data->limitBreakCountText());
  SetConvCode(m_txtSpecies, CardDefine::GetSpeciesTextCode(card.speciesType));
  SetConvCode(m_txtFaction, CardDefine::GetFactionTextCode(card.factionType));
  CardDefine::SetGenderText(m_txtGender.Get(), card.genderType);
  CardDefine::SetLimitSheetsText(m_txtLimitedSheets.Get(), card);
  // The three row texts get the same flags, and each is given the one row it stands for.
  CardDefine::SetPositionRowFlagText(m_txtPosFrontRow.Get(), card.enableRowFlag, Card::eRowFlag::Front);
  CardDefine::SetPositionRowFlagText(m_txtPosMiddleRow.Get(), card.enableRowFlag, Card::eRowFlag::Middle);
  CardDefine::SetPositionRowFlagText(m_txtPosBackRow.Get(), card.enableRowFlag, Card::eRowFlag::Back);
  for (size_t i = 0; i < m_txtClassifications.size(); ++i) {
    if (!m_txtClassifications[i]) continue;
    // Labels beyond the card's classes show a dash: with three labels and one class, the last two
    // do. Classes beyond the labels aren't shown.
    if (i < card.cardClass.size())
      m_txtClassifications[i]->SetConvCode(card.cardClass[i]);
    else
      m_txtClassifications[i]->SetText("-");
  }
}
