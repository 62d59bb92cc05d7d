/*
 * Reports drops and taps on the materials to the page and leaves the data alone. Init must come
 * first, since without a page both are ignored.
 */
#include "ui/growth/UIComposeMaterialCardList.h"

REGISTER_SCENE_CLASS(UIComposeMaterialCardList)

void UIComposeMaterialCardList::Init(IWinCardComposeWithMtrlCard& page) {
  m_ownerWinRef = page;
  m_cardDropSound.InitSoundData();
  OnInit();
}
void UIComposeMaterialCardList::SetData(UserData_ComposeWithMtrlCardBase& data) {
  m_composeDataRef = data;
  OnSetData();
}

// Plays only the sound; derived lists that show the card must call this and draw it themselves.
void UIComposeMaterialCardList::SetMaterialCardData(int, const MyCardRef&) {
  m_cardDropSound.Play();
}
void UIComposeMaterialCardList::OnDropIn(const MyCardRef& card) {
  if (m_ownerWinRef) m_ownerWinRef->NotifyChangeMaterialCards(nullptr, card);
}
void UIComposeMaterialCardList::OnClickCell(int idxMtrl, const MyCardRef& card) {
  if (m_ownerWinRef) m_ownerWinRef->NotifyRemoveMaterialCard(idxMtrl, card);
}
