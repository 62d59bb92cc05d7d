/*
 * Draws one card group of the album and passes a tap on to its list. SetData has to come first,
 * since taps and the mark use the list and group it stores.
 */
#include "ui/cards/UICardAlbumScrollCell.h"

#include "model/cards/UserData_MyCardGroup.h"
#include "ui/cards/UIAlbumCardList.h"

REGISTER_SCENE_CLASS(UICardAlbumScrollCell)

void UICardAlbumScrollCell::OnCreated() {
  UICardScrollCell::OnCreated();
  if (cardUI()) cardUI()->ShowDupCardCount(true);
}

void UICardAlbumScrollCell::SetData(UIAlbumCardList& list, const GroupRef& group) {
  m_cardList = list;
  m_userCardGroup = group;
  if (cardUI()) cardUI()->SetAlbumCardData(group);
}

void UICardAlbumScrollCell::RefreshNewMark() {
  // Reads the group when called, so after another SetData the mark follows the new group.
  if (cardUI()) cardUI()->RefreshNewMark(m_userCardGroup.get());
}

void UICardAlbumScrollCell::OnCellClick() {
  if (m_cardList) m_cardList->NotifyCardSelected(m_userCardGroup, {this, &UICardAlbumScrollCell::RefreshNewMark});
}

void UICardAlbumScrollCell::OnDestroy() {
  m_userCardGroup = nullptr;
  UICardScrollCell::OnDestroy();
}
