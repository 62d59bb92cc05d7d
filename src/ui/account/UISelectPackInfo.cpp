/*
 * Opens the details of a starter pack: its title, its effect, its cards and a text about each
 * card. The cards go into a fixed row of slots, and a slot hides itself when its number finds no
 * card.
 */
#include "ui/account/UISelectPackInfo.h"

#include "app/CloudbarqueMain.h"
#include "data/CardPackTables.h"
#include "data/MasterTable_Text.h"
#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "model/cards/UserData_MyCard.h"
#include "platform/draw/Text.h"
#include "ui/widgets/UICardRarity.h"
#include "ui/widgets/UICardSimple.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UICardWithRarity)
REGISTER_SCENE_CLASS(UISelectPackInfo)

void UICardWithRarity::SetDataCard(int pid) {
  const MasterData_Card* data = MasterTable_Card::GetData(pid);
  m_card = data ? std::make_shared<UserData_StaticCard>(data, 1) : nullptr;
  SetActive(m_card != nullptr);
  if (!m_card) return;
  // The picture is made once, with the first card, and gets new data after that.
  if (!cardSimple && cardMaker) cardSimple = cardMaker->Make<UICardSimple>();
  if (cardSimple) cardSimple->SetData(m_card, false, false);
  m_uiCardRarity->SetCard(m_card.get());
  SetConvCode(m_uiTextConverter, m_card->cardName());
}

void UICardWithRarity::OnClick() {
  if (m_card) CloudbarqueMain::OpenWinCardInfo(m_card->PID(), true);
}

void UISelectPackInfo::OpenPackInfo(const MasterData_CardPackStart& pack) {
  SetText(m_txtTitle, pack.name());
  SetText(m_txtDeckEffect, pack.desc());
  // Every slot is set, so that none keeps a card of the pack before: with 3 cards and 5 slots, the
  // last two get 0.
  for (size_t i = 0; i < m_lstCards.size(); ++i)
    m_lstCards[i]->SetDataCard(i < pack.cardPIDs.size() ? pack.cardPIDs[i] : 0);
  std::string effects;
  // Cards and descriptions are paired by place, and the shorter list sets the end: 5 cards with 4
  // descriptions give at most 4 entries.
  for (size_t i = 0; i < std::min(pack.cardPIDs.size(), pack.cardDescs.size()); ++i)
    if (const MasterData_Card* card = MasterTable_Card::GetData(pack.cardPIDs[i]))
      effects += Format("{0}:\n{1}\n\n", MasterTable_Text::GetText(card->cardName),
                        MasterTable_Text::GetText(pack.cardDescs[i]));
  SetText(m_txtCardEffect, std::move(effects));
  SetActive(true);
}
