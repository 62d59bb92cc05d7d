/*
 * Runs the limit break page: it vets dropped material cards, keeps list, cost and description in
 * step with the compose data, and sends the request. A confirmation first checks the cards, may
 * then ask about special materials, and ends in doConfirmCompose. The animation's start and end
 * are passed on to the base card cell and the material list. After a success the page goes on with
 * the same card if it can be broken again.
 */
#include "ui/growth/limits/WinCardLimitBreak.h"

#include "framework/pages/AppMain.h"
#include "model/account/UserData_Account.h"
#include "ui/growth/limits/UILimitBreakBaseCardCell.h"
#include "ui/growth/limits/UILimitBreakMtrlList.h"

REGISTER_SCENE_CLASS(WinCardLimitBreak)

UILimitBreakBaseCardCell* WinCardLimitBreak::limitBreakCell() const {
  return dynamic_cast<UILimitBreakBaseCardCell*>(baseCardCell());
}
UILimitBreakMtrlList* WinCardLimitBreak::limitBreakMtrlList() const {
  return dynamic_cast<UILimitBreakMtrlList*>(mtrlCardList());
}

void WinCardLimitBreak::onTrySetInvalidCardAsBaseCard() {
  Tell("LIMITBREAK00101");
}

void WinCardLimitBreak::NotifyChangeMaterialCards(const MyCardRef& cardPrev, const MyCardRef& cardDropped) {
  // Without a base card there is nothing to check the material against, so the base class handles
  // the drop. With one, an unfit card gets a message and the change goes no further.
  if (!baseCard() || composeData().IsValidAsLimitBreakMaterialCard(cardDropped.get()))
    WinCardComposeOf::NotifyChangeMaterialCards(cardPrev, cardDropped);
  else
    AppMain::OpenToastMsg("LIMITBREAK00102");
}
void WinCardLimitBreak::onMaterialCardListChanged() {
  if (limitBreakMtrlList()) limitBreakMtrlList()->RefreshRemainMtrlNeedCount();
  RefreshCost();
}
void WinCardLimitBreak::ApplyComposeDataToMaterialCardList() {
  if (mtrlCardList()) mtrlCardList()->SetData(composeData());
}
void WinCardLimitBreak::OnReqComposeCountChanged() {
  // The cell's description depends on the compose data, so it is written anew before the base
  // class reacts to the count.
  if (baseCardCell()) baseCardCell()->RefreshDesc(composeData());
  WinCardComposeOf::OnReqComposeCountChanged();
}

bool WinCardLimitBreak::checkComfirmValidCards() {
  if (!WinCardComposeOf::checkComfirmValidCards()) return false;
  // The base class's checks come first; then one material still missing is enough to refuse with a
  // message.
  if (composeData().remainMtrlCardNeedCount() < 1) return true;
  AppMain::OpenToastMsg("LIMITBREAK00100");
  return false;
}
void WinCardLimitBreak::CheckMaterialCardsWithLimitBreakMtrlOnlyCard() {
  // If the check finds such a card among the materials, the player is asked first, and
  // doConfirmCompose is the handler given to the question.
  if (composeData().CheckMaterialCardsWithLimitBreakMtrlOnlyCard())
    Ask("LIMITBREAK00104", {this, &WinCardLimitBreak::doConfirmCompose});
  else
    doConfirmCompose();
}
void WinCardLimitBreak::doConfirmCompose() {
  UserData_Account::DoCardLimitBreak(composeData());
}

void WinCardLimitBreak::OnComposeSuccAnimationPlayStart() {
  WinCardComposeOf::OnComposeSuccAnimationPlayStart();
  if (limitBreakCell()) limitBreakCell()->OnComposeSuccAnimationPlayStart();
  if (limitBreakMtrlList()) limitBreakMtrlList()->OnComposeSuccAnimationPlayStart();
}
void WinCardLimitBreak::OnComposeSuccAnimationPlayDone() {
  WinCardComposeOf::OnComposeSuccAnimationPlayDone();
  if (limitBreakCell()) limitBreakCell()->OnComposeSuccAnimationPlayDone();
  if (limitBreakMtrlList()) limitBreakMtrlList()->OnComposeSuccAnimationPlayDone();
}

void WinCardLimitBreak::OnResultSucc(UserData_LimitBreakResult& result) {
  const MyCardRef& card = result.baseCard();
  if (!card) return;
  const bool isMore = card->limitBreakRemainCount() > 0;
  // This has to precede the refreshes below, which would otherwise work with the card as it was
  // before the break.
  if (isMore) composeData().SetBaseCard(card);  // reckons for its new limit
  // With one break left the card is passed on to be used again; with none left, null is passed in
  // its place.
  refreshAfterComposeSucc(isMore ? card : nullptr);
  RefreshReqComposeCountUIs();
}
