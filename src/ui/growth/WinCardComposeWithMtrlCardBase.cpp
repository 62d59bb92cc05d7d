#include "ui/growth/WinCardComposeWithMtrlCardBase.h"

#include <algorithm>

#include "framework/base/Parts.h"
#include "framework/pages/AppMain.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "model/account/UserData_Account.h"
#include "platform/ui/Selectable.h"
#include "ui/growth/UIComposeBaseCardCell.h"
#include "ui/growth/UIComposeMaterialCardList.h"

REGISTER_SCENE_CLASS(WinCardComposeWithMtrlCardBase)

void WinCardComposeWithMtrlCardBase::onCreated() {
  WinCardComposeBase::onCreated();
  m_mtrlCardList->Init(*this);
}
void WinCardComposeWithMtrlCardBase::onSetBaseCard() {
  WinCardComposeBase::onSetBaseCard();
  ShowData(m_mtrlCardList, composeData());
}
void WinCardComposeWithMtrlCardBase::SetBaseCardRelativeButtonEnable(bool bEnable) {
  WinCardComposeBase::SetBaseCardRelativeButtonEnable(bEnable);
  SetRecommendButtonEnable(bEnable);
}
void WinCardComposeWithMtrlCardBase::SetRecommendButtonEnable(bool bEnable) {
  SetButtonEnable(m_recommendButton.Get(), bEnable && isNeedRecommendButtonEnable());
}

void WinCardComposeWithMtrlCardBase::NotifyChangeMaterialCards(const MyCardRef& cardPrev,
                                                               const MyCardRef& cardDropped) {
  ChangeMaterialCard(cardPrev, cardDropped);
}
void WinCardComposeWithMtrlCardBase::DropToOtherCell(const MyCardRef& cardPrev, const MyCardRef& cardDropped) {
  ChangeMaterialCard(cardPrev, cardDropped);
}

void WinCardComposeWithMtrlCardBase::ChangeMaterialCard(const MyCardRef& cardPrev, const MyCardRef& cardDropped) {
  if (!baseCard()) return AppMain::OpenToastMsg("COMPOSE00101");
  if (cardDropped == baseCard()) {
    SetBaseCard(nullptr);
    return;
  }
  if (!cardDropped || !AdditionalCheckEnableAsMaterialCard(cardDropped)) return;
  const Action add(this, [=, this] { doChangeMaterialCard(cardPrev, cardDropped); });
  auto others = composeData().GetUsedUpCards();
  std::erase(others, cardPrev);
  if (CheckComposeValidCardAndOpenMessageBox(cardDropped, std::move(others), add)) add();
}

bool WinCardComposeWithMtrlCardBase::CheckComposeValidCardAndOpenMessageBox(const MyCardRef& card,
                                                                            UserData_ComposeBase::CardList others,
                                                                            const Action& fnYes,
                                                                            const Questions& questions) {
  if (card->isLock()) {
    Tell("DECK00112");
    return false;
  }
  // Before any question: no answer would help.
  const auto lockDeck = UserData_Account::GetLockDeck();
  if (lockDeck && lockDeck->IsContainCard(*card)) {
    Tell("DECK00118");
    return false;
  }
  others.push_back(card);
  if (const auto* decks = UserData_Account::GetMyDeckList(); decks && !decks->IsDeckLeftWithout(others)) {
    Tell("NETMSG_00176");
    return false;
  }
  if (!CheckValidComposeCardStateAndOpenMessageBox(card, fnYes, questions)) return false;
  const int decks = UserData_Account::CountDecksWith(*card);
  if (!decks) return true;
  Ask(questions.inDeck, fnYes, {card->cardName(), NameOfGrown(), decks});
  return false;
}

bool WinCardComposeWithMtrlCardBase::CheckValidComposeCardStateAndOpenMessageBox(const MyCardRef& card,
                                                                                 const Action& fnYes,
                                                                                 const Questions& questions) {
  if (!card->isEnhancedCard() && !card->isLimitBreakCard()) return true;
  // There is no second question about its deck.
  const int decks = UserData_Account::CountDecksWith(*card);
  const std::string lost = decks ? "\n\n" + MasterTable_TextBase::GetText("COMPOSE00111", {decks}) : "";
  Ask(card->isEnhancedCard() ? questions.enhanced : questions.limitBroken, fnYes,
      {card->cardName(), NameOfGrown(), lost});
  return false;
}

void WinCardComposeWithMtrlCardBase::doChangeMaterialCard(const MyCardRef& cardPrev, const MyCardRef& cardDropped) {
  if (!cardDropped) return;
  const int idx =
      cardPrev ? composeData().ChangeMaterialCard(cardPrev, cardDropped) : composeData().AddMaterialCard(cardDropped);
  if (idx < 0) return;
  std::erase(m_recommended, cardDropped);
  SetMaterialCardData(idx, cardDropped);
  onDropFromCardListToCell(cardPrev, cardDropped);
  onMaterialCardListChanged();
}
void WinCardComposeWithMtrlCardBase::SetMaterialCardData(int idxMtrl, const MyCardRef& card) {
  m_mtrlCardList->SetMaterialCardData(idxMtrl, card);
}

void WinCardComposeWithMtrlCardBase::NotifyRemoveMaterialCard(int idxMtrl, const MyCardRef& card) {
  if (!composeData().RemoveAtMaterialCard(idxMtrl)) return;
  ReturnCardToList(card);
  onRemoveMaterialCard(idxMtrl, card);
  onMaterialCardListChanged();
}

void WinCardComposeWithMtrlCardBase::OnClickRecommend() {
  bool isNeeded = false;
  if (composeData().SetRecommendMtrlCards(isNeeded)) {
    m_recommended = composeData().GetMaterialCards();
    ApplyComposeDataToMaterialCardList();
    OnAllMaterialCardsChanged();
  } else if (isNeeded) {
    AppMain::OpenToastMsg("COMPOSE00106");
  }
}

void WinCardComposeWithMtrlCardBase::OnAllMaterialCardsChanged() {
  RefreshCardList();
  onMaterialCardListChanged();
}

// Nobody is asked twice: about a card that he has put there himself, he was asked whether it may go with all that it
// has learnt or, when that was nothing, with its broken limits.
void WinCardComposeWithMtrlCardBase::CheckMaterialCardsValidBeforComposeStart() {
  const auto isUnasked = [this](const MyCardRef& card) {
    return card->isEnhancedCard() && std::ranges::count(m_recommended, card) > 0;
  };
  if (std::ranges::any_of(composeData().GetMaterialCards(), isUnasked))
    Ask("LIMITBREAK00103", {this, &WinCardComposeWithMtrlCardBase::CheckMaterialCardsLimitBreak});
  else
    CheckMaterialCardsLimitBreak();
}
void WinCardComposeWithMtrlCardBase::CheckMaterialCardsLimitBreak() {
  const auto isUnasked = [](const MyCardRef& card) { return card->isEnhancedCard() && card->isLimitBreakCard(); };
  if (std::ranges::any_of(composeData().GetUsedUpCards(), isUnasked))
    Ask("COMPOSE00110", {this, &WinCardComposeWithMtrlCardBase::CheckMaterialCardsWithLimitBreakMtrlOnlyCard});
  else
    CheckMaterialCardsWithLimitBreakMtrlOnlyCard();
}

void WinCardComposeWithMtrlCardBase::refreshAfterComposeSucc(const MyCardRef& card) {
  if (card && card == baseCard()) {
    composeData().OnComposeSucc();
    if (baseCardCell()) baseCardCell()->SetComposeData(composeData(), showCardInfoType());
  } else {
    SetBaseCard(card);
  }
  composeData().RemoveAllMaterialCards();
  m_mtrlCardList->ResetCardData();
  OnAllMaterialCardsChanged();
}
