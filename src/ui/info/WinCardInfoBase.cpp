/*
 * Holds the card of a card window and shows what such windows share: type, rarity, name and lock.
 * Opening stores the card and calls ApplyCardData, which a derived window can extend, and a reply
 * about the lock runs it again.
 */
#include "ui/info/WinCardInfoBase.h"

#include "app/open/CardWindows.h"
#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/NamedWindows.h"
#include "model/cards/UserData_MyCard.h"
#include "ui/info/EditionParts.h"
#include "ui/widgets/UICardRarity.h"

REGISTER_SCENE_CLASS(WinCardInfoBase)

void WinCardInfoBase::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  // Arguments of another type leave the present card in place, and it is then shown again.
  if (const auto param = std::dynamic_pointer_cast<WinCardInfoBaseOpenParam>(args)) m_cardData = param->cardData;
  if (m_cardData) ApplyCardData();
  RefreshLockInfo();
  if (m_cheatLevelSender) m_cheatLevelSender->SetInfo(m_cardData);
}

void WinCardInfoBase::ApplyCardData() {
  const MasterData_Card* card = m_cardData->masterCard();
  // Sprites count from 0, so card type 1 takes sprite 0.
  SetSprite(m_cardType, static_cast<int>(m_cardData->cardType()) - 1);
  ShowData(m_rarity, card);
  SetConvCode(m_txtCardName, m_cardData->cardName());
}

std::shared_ptr<UserData_MyCard> WinCardInfoBase::myCard() const {
  // Null unless the shown card is a single copy; the lock depends on this.
  return std::dynamic_pointer_cast<UserData_MyCard>(m_cardData);
}

// What a summon has just brought can't be locked yet.
void WinCardInfoBase::RefreshLockInfo() {
  const auto card = myCard();
  SetActive(m_objLock, card && !NamedWindows::Find("WinSummonGachaResult"));
  SetSprite(m_imgLock, card && card->isLock() ? 1 : 0);
}

void WinCardInfoBase::Recv_Rpy_Card_Lock(std::shared_ptr<UserData_MyCard> card) {
  // Compared by pointer, so a reply about another copy of the same card is ignored.
  if (!card || card != m_cardData) return;
  OnCardLockStateChanged(card);
  RefreshLockInfo();
  ApplyCardData();
}

void WinCardInfoBase::OnDestroy() {
  m_cardData = nullptr;
  WinPopupBase::OnDestroy();
}
