#include "ui/decks/board/UIDeckSimple.h"

#include "app/CloudbarqueMain.h"
#include "data/DeckDefine.h"
#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "model/cards/UserData_Card.h"

REGISTER_SCENE_CLASS(UIDeckSimpleSlot)
REGISTER_SCENE_CLASS(UIDeckSimpleRow)
REGISTER_SCENE_CLASS(UIDeckSimple)

void UIDeckSimpleSlot::SetData(const MasterData_Card* masterCardData) {
  m_masterCardData = masterCardData;
  m_imgSprite->SetTexture(masterCardData ? masterCardData->texOriginal() : nullptr);
  m_imgSprite->Owner().SetActive(masterCardData != nullptr);
}

void UIDeckSimpleSlot::OnClickOpenCardInfo() {
  if (m_masterCardData)
    CloudbarqueMain::OpenWinCardInfo(
        std::make_shared<UserData_StaticCard>(m_masterCardData, MasterTable_CardLevel::maxLevel()), false, {}, false);
}

void UIDeckSimpleRow::SetRowName(const std::string& id) {
  SetConvCode(m_txtName, id);
}

void UIDeckSimpleRow::SetData(const UserData_PopularDeck::CardArray& lstDeck, int idxRow) {
  if (m_lstDeck == lstDeck) return;
  m_lstDeck = lstDeck;
  ValidateObjectList();
  for (int line = 0; line < Deck::LINE_COUNT; ++line)
    if (UIDeckSimpleSlot* slot = GetObject(line))
      slot->SetData(lstDeck[static_cast<size_t>(idxRow * Deck::LINE_COUNT + line)]);
}

int UIDeckSimple::ConvDataRowIndexForUI(int idxDataRow) const {
  return m_isRowInversed ? Deck::InvertRowIndex(idxDataRow) : idxDataRow;
}

void UIDeckSimple::onCreateObject(int idxRow, UIDeckSimpleRow& row) {
  const auto data = static_cast<size_t>(ConvDataRowIndexForUI(idxRow));
  row.SetRowName(data < DeckDefine::DeckRowNames.size() ? std::string(DeckDefine::DeckRowNames[data]) : std::string());
}

void UIDeckSimple::SetDeckData(const UserData_PopularDeck::CardArray& lstDeck) {
  CreateObjects();
  ValidateObjectList();
  for (int row = 0; row < Deck::ROW_COUNT; ++row)
    if (UIDeckSimpleRow* shown = GetObject(ConvDataRowIndexForUI(row))) shown->SetData(lstDeck, row);
}
