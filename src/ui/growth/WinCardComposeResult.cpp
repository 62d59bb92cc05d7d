#include "ui/growth/WinCardComposeResult.h"

#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "model/account/UserData_Account.h"
#include "ui/widgets/UICardMaker.h"
#include "ui/widgets/UICardRarity.h"

REGISTER_SCENE_CLASS(WinCardComposeResultBase)

UICardWithExp* WinCardComposeResultBase::ShowCard(const std::shared_ptr<UserData_Card>& card) {
  m_rarity->SetCard(card.get());
  SetConvCode(m_txtCardName, card ? card->cardName() : std::string());
  m_cardMaker->SetCardData(card, false);
  return m_cardMaker->cardUI();
}

void WinCardComposeResultBase::TellOfNewDay() {
  UserData_Account::OpenDayOverMsgBox();
}
