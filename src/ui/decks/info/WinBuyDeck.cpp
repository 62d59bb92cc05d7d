#include "ui/decks/info/WinBuyDeck.h"

#include "data/DeckDefine.h"
#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Deck.h"
#include "platform/draw/Text.h"
#include "ui/common/WinShopPurchaseResultPopup.h"

REGISTER_SCENE_CLASS(WinBuyDeck)

void WinBuyDeck::onRefresh() {
  WinPopupWithCashLawDesc::onRefresh();
  SetRankUpBenefit();
  const UserData_MyDeckList* decks = UserData_Account::GetMyDeckList();
  SetQtyUIs(decks ? decks->deckCountMax() : 0, decks ? decks->deckCountBuy() : 0);
}

void WinBuyDeck::SetQtyUIs(int cntDeckMax, int cntDeckBuy) {
  const int gp = UserData_Account::MoneyGP_Total();
  const auto show = [](const Ref<Text>& label, int qty) { SetText(label, CommonUtil::MakeNumberWithComma(qty)); };
  show(m_textGpBeforeQty, gp);
  show(m_textGpAfterQty, gp - DeckDefine::DECK_PRICE_GP);
  show(m_textDeckBeforeQty, cntDeckMax);
  show(m_textDeckAfterQty, cntDeckMax + 1);
  ::SetArgs(m_textEnableBuyMax, {std::max(0, DeckDefine::DECK_COUNT_MAX_BUY - cntDeckBuy)});
}

void WinBuyDeck::SetRankUpBenefit() {
  const int grade = UserData_Account::warRankMax();
  const MasterData_WarRank* now = UserData_Account::warRankData() ? MasterTable_WarRank::GetData(grade) : nullptr;
  const MasterData_WarRank* next = now ? MasterTable_WarRank::GetData(grade + 1) : nullptr;
  for (int above = grade + 2; next && next->deckQty <= now->deckQty; ++above)
    next = MasterTable_WarRank::GetData(above);
  m_textRankUpBenefit->SetActive(next != nullptr);
  if (next) m_textRankUpBenefit->SetArgs({next->nameString, next->deckQty - now->deckQty});
}

void WinBuyDeck::OnClickBuyDeck() {
  using Result = WinShopPurchaseResultPopupOpenParam;
  if (UserData_Account::MoneyGP_Total() >= DeckDefine::DECK_PRICE_GP)
    NetManager_GS::Send_Req_Deck_Buy();
  else
    WindowManager::OpenWindow<WinShopPurchaseResultPopup>(
        std::make_shared<Result>(Result::PopupType::NOT_ENOUGH_CURRENCY, EGP_SHOP, 0, DeckDefine::DECK_PRICE_GP));
}
void WinBuyDeck::Recv_Rpy_Deck_Buy(const Rpy_Deck_Buy& reply) {
  if (reply.byDeckBuyCount >= DeckDefine::DECK_COUNT_MAX_BUY || reply.byDeckMaxCount >= DeckDefine::DECK_COUNT_MAX)
    WinMsgBox::OpenMessage({.idMsg = "DECK00155", .buttonData = {eMsgBoxButton::OK}});
  Close(false);
}
