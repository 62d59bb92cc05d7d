#include "ui/decks/board/UIDeck.h"

#include "data/DeckDefine.h"
#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"

REGISTER_SCENE_CLASS(UIDeckRow)
REGISTER_SCENE_CLASS(UIDeck)

void UIDeckRow::SetRowName(const std::string& id) {
  SetConvCode(m_txtName, id);
}

void UIDeckRow::LinkToDeckData(const DeckData& deckData, int idxRow, IDeckEdit* owner, bool bHideInfo) {
  ValidateObjectList();
  for (int line = 0; line < Deck::LINE_COUNT; ++line)
    if (UIDeckCellBase* cell = GetCell(line))
      cell->LinkToDeckCellData(deckData.GetCell(idxRow, line), owner, bHideInfo);
}

void UIDeckRow::RefreshLock(const UserData_MyCard& card) {
  IterateCells([&](UIDeckCellBase& cell) {
    if (auto* shown = dynamic_cast<UIDeckCell*>(&cell)) shown->OnCardLockStateChanged(card);
  });
}

int UIDeck::ConvDataRowIndexForUI(int idxDataRow) const {
  return m_isRowInversed ? Deck::InvertRowIndex(idxDataRow) : idxDataRow;
}

void UIDeck::onCreateObject(int idxRow, UIDeckRow& row) {
  const auto data = static_cast<size_t>(ConvDataRowIndexForUI(idxRow));
  row.SetRowName(data < DeckDefine::DeckRowNames.size() ? std::string(DeckDefine::DeckRowNames[data]) : std::string());
}

void UIDeck::SetDeckData(const DeckData* deckData, bool bHideInfo) {
  ValidateObjectList();
  if (!deckData) return;
  for (int row = 0; row < Deck::ROW_COUNT; ++row)
    if (UIDeckRow* shown = GetObject(ConvDataRowIndexForUI(row)))
      shown->LinkToDeckData(*deckData, row, deckEditOwner(), bHideInfo);
}

void UIDeck::OnCardLockStateChanged(const UserData_MyCard& card) {
  for (int i = 0; i < Count(); ++i)
    if (UIDeckRow* row = GetObject(i)) row->RefreshLock(card);
}
