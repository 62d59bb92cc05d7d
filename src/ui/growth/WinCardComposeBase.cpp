#include "ui/growth/WinCardComposeBase.h"

#include "framework/messages/WinMsgBox.h"
#include "framework/pages/AppMain.h"
#include "framework/windows/UIManager.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "platform/ui/Selectable.h"
#include "ui/growth/UIComposeBaseCardCell.h"
#include "ui/growth/UIComposeCardListBase.h"
#include "ui/growth/UIComposeCostButton.h"

REGISTER_SCENE_CLASS(WinCardComposeBase)

UIComposeCardListBase* WinCardComposeBase::composeCardList() const {
  return dynamic_cast<UIComposeCardListBase*>(cardList());
}
void WinCardComposeBase::Tell(const std::string& idMsg) {
  WinMsgBox::OpenMessage({.idMsg = idMsg, .buttonData = {{eMsgBoxButton::OK}}});
}
void WinCardComposeBase::Ask(const std::string& idMsg, Action fnYes, TextArgs args) {
  WinMsgBox::OpenMessage({.idMsg = idMsg,
                          .argsMsg = std::move(args),
                          .buttonData = {{eMsgBoxButton::Yes, std::move(fnYes)}, {eMsgBoxButton::No}}});
}

void WinCardComposeBase::onCreated() {
  WinCardSelectableBase::onCreated();
  m_composeSuccAnimation->InitAnimation(*this, composeData());
}
void WinCardComposeBase::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinCardSelectableBase::onSetOpenArgs(args, bOnRestorePage);
  if (auto* list = composeCardList()) list->OnOpened(*this, composeData());
  m_baseCardCell->OnOpened(*this);
  ForceSetBaseCard(nullptr);
}
void WinCardComposeBase::onRestoreFocus() {
  WinCardSelectableBase::onRestoreFocus();
  if (auto* list = composeCardList()) list->OnOpened(*this, composeData());
}

void WinCardComposeBase::OnEnable() {
  WinCardSelectableBase::OnEnable();
  UserData_Account::AddEventListener_Money({this, &WinCardComposeBase::OnChangedMoneyPP},
                                           {this, &WinCardComposeBase::OnChangedMoneyGP});
}
void WinCardComposeBase::OnDisable() {
  UserData_Account::RemoveEventListener_Money({this, &WinCardComposeBase::OnChangedMoneyPP},
                                              {this, &WinCardComposeBase::OnChangedMoneyGP});
  OnComposeSuccAnimationPlayDone();  // nobody sees its end
  m_composeResult = nullptr;
  WinCardSelectableBase::OnDisable();
}
void WinCardComposeBase::OnChangedMoneyPP(int32_t pp) {
  m_costButton->OnChangedMoneyPP(pp);
}
void WinCardComposeBase::OnChangedMoneyGP(int32_t gp) {
  m_costButton->OnChangedMoneyGP(gp);
}

bool WinCardComposeBase::SetBaseCard(const MyCardRef& card) {
  if (card && !composeData().IsValidAsBaseCard(*card)) {
    onTrySetInvalidCardAsBaseCard();
    return false;
  }
  if (card == baseCard()) return false;
  ForceSetBaseCard(card);
  return true;
}

void WinCardComposeBase::ForceSetBaseCard(const MyCardRef& card) {
  composeData().SetBaseCard(card);
  m_baseCardCell->SetComposeData(composeData(), showCardInfoType());
  onSetBaseCard();
  SetBaseCardRelativeButtonEnable(baseCard() != nullptr);
  if (auto* list = composeCardList()) list->OnBaseCardSetting(baseCard() != nullptr);
}

void WinCardComposeBase::RefreshCost() {
  SetCost(composeData().needTotalPP());
}
void WinCardComposeBase::SetCost(int cost) {
  m_costButton->SetCost(cost);
}
void WinCardComposeBase::RefreshCardList() {
  if (auto* list = composeCardList()) list->RefreshUsingCardList(true);
}
void WinCardComposeBase::SetBaseCardRelativeButtonEnable(bool bEnable) {
  SetButtonEnable(m_resetButton.Get(), bEnable);
}
void WinCardComposeBase::SetButtonEnable(Selectable* button, bool bEnable) {
  if (button) button->SetInteractable(bEnable);
}

void WinCardComposeBase::OnClickReset() {
  if (baseCard()) SetBaseCard(nullptr);
}
void WinCardComposeBase::NotifyDropCardToDroppableCell(const MyCardRef& cardPrev, const MyCardRef& cardDropped,
                                                       int isBaseCell) {
  isBaseCell ? DropToBaseCard(cardPrev, cardDropped) : DropToOtherCell(cardPrev, cardDropped);
}
void WinCardComposeBase::DropToBaseCard(const MyCardRef&, const MyCardRef& cardDropped) {
  SetBaseCard(cardDropped);
}
void WinCardComposeBase::ReleaseFromDroppableCell(const MyCardRef& card) {
  if (card && card == baseCard()) SetBaseCard(nullptr);
}
void WinCardComposeBase::OnClickShowCardInfoState(int type) {
  m_baseCardCell->SetShowCardInfoType(static_cast<eCardInfoType>(type));
}

void WinCardComposeBase::OnClickConfirm() {
  if (currSelectedCell() && cardList()) cardList()->CloseWinCardInfoSimple();
  if (!checkComfirmValidCards()) return;
  if (composeData().needTotalPP() > UserData_Account::MoneyPP()) return Tell("COMPOSE00105");
  AskToBegin({this, &WinCardComposeBase::CheckMaterialCardsValidBeforComposeStart});
}
void WinCardComposeBase::AskToBegin(Action fnYes) {
  Ask("COMPOSE00100", std::move(fnYes), {baseCard()->cardName()});
}
bool WinCardComposeBase::checkComfirmValidCards() {
  if (!baseCard()) AppMain::OpenToastMsg("COMPOSE00101");
  return baseCard() != nullptr;
}

void WinCardComposeBase::PlayResult(ResultRef result) {
  m_composeResult = std::move(result);
  OnComposeSuccAnimationPlayStart();
  m_composeSuccAnimation->Play();
}
void WinCardComposeBase::OnComposeSuccAnimationPlayStart() {
  UIManager::SetEnableTouchUI(*this, false);
}
void WinCardComposeBase::OnComposeSuccAnimationPlayDone() {
  UIManager::SetEnableTouchUI(*this, true);
}
void WinCardComposeBase::SetComposeSuccAnimationPlayDone() {
  ApplyResultAndOpenResultWindow();
  OnComposeSuccAnimationPlayDone();
}
void WinCardComposeBase::ApplyResultAndOpenResultWindow() {
  const ResultRef result = std::exchange(m_composeResult, nullptr);
  if (!result) return OnResultFail();
  ApplyResult(result);
  m_winResultLinker->DoLinkWithArgs(MakeResultWinArgs(result));
}

// Below the result, the card only waits for what comes next.
const char* WinCardComposeBase::QuestionBeforeLeaving() {
  return baseCard() && activeSelf() ? "COMPOSE00102" : nullptr;
}
bool WinCardComposeBase::OnBackKey() {
  if (!baseCard()) return WinCardSelectableBase::OnBackKey();
  WindowManager::Leave({this, &WinCardComposeBase::OnClickClose});
  return false;
}
