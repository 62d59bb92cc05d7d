#pragma once

#include "framework/texts/Forward.h"
#include "platform/draw/Forward.h"
#include "ui/common/WinPopupWithCashLawDesc.h"

struct Rpy_Deck_Buy;

// Sells a place for one more deck.
class WinBuyDeck : public WinPopupWithCashLawDesc {
 public:
  void OnClickBuyDeck();
  void Recv_Rpy_Deck_Buy(const Rpy_Deck_Buy& reply);
  void Recv_DeckCountChanged() { SetRankUpBenefit(); }

 protected:
  void onRefresh() override;

 private:
  void SetRankUpBenefit();  // a higher grade in the war brings places, too
  void SetQtyUIs(int cntDeckMax, int cntDeckBuy);

  Ref<UITextConverter> m_textRankUpBenefit, m_textEnableBuyMax;
  Ref<Text> m_textGpBeforeQty, m_textGpAfterQty, m_textDeckBeforeQty, m_textDeckAfterQty;
  SCENE_FIELDS(WinPopupWithCashLawDesc, m_textRankUpBenefit, m_textEnableBuyMax, m_textGpBeforeQty, m_textGpAfterQty,
               m_textDeckBeforeQty, m_textDeckAfterQty)
  SCENE_HANDLERS(OnClickBuyDeck, Recv_Rpy_Deck_Buy, Recv_DeckCountChanged)
};
