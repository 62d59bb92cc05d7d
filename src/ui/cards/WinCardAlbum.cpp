/*
 * Passes the page's creation, its opening and the reply about a completed pack on to the card
 * list.
 */
#include "ui/cards/WinCardAlbum.h"

#include "ui/cards/UIAlbumCardList.h"

REGISTER_SCENE_CLASS(WinCardAlbum)
REGISTER_SCENE_CLASS(WinCardPackComplete)

void WinCardAlbum::onCreated() {
  WinPageBase::onCreated();
  m_cardList->OnCreated();
}

void WinCardAlbum::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPageBase::onSetOpenArgs(args, bOnRestorePage);
  // bOnRestorePage makes no difference here: a restored page is handled like a new one.
  m_cardList->OnAlbumOpened();
}

void WinCardAlbum::Recv_Rpy_Card_Pack_Collect_Complete(const Rpy_Card_Pack_Collect_Complete& reply) {
  m_cardList->Recv_Rpy_Card_Pack_Collect_Complete(reply);
}
