#pragma once

#include "framework/windows/WinKinds.h"
#include "net/records/Card.h"

class UIAlbumCardList;

// The book of all cards there are, pack by pack.
class WinCardAlbum : public WinPageBase {
 public:
  int helpPID() const override { return 15; }
  void Recv_Rpy_Card_Pack_Collect_Complete(const Rpy_Card_Pack_Collect_Complete& reply);

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  Ref<UIAlbumCardList> m_cardList;
  SCENE_FIELDS(WinPageBase, m_cardList)
  SCENE_HANDLERS(Recv_Rpy_Card_Pack_Collect_Complete)
};

// The player has found every card of a pack: a short moment of light, which nothing but its end closes.
class WinCardPackComplete : public WinPopupBase {
 public:
  bool OnBackKey() override { return false; }
  void OnPlayDone() { Close(false); }

 private:
  SCENE_FIELDS(WinPopupBase)
  SCENE_HANDLERS(OnPlayDone)
};
