/*
 * Presents one received card. Opening it sets the card, hides the details and starts the scaling;
 * when that ends, the details appear and the voice speaks. A touch or the back key then calls the
 * owner's action, or closes the window if there is none. The map is hidden meanwhile and comes
 * back with the touch or with the closing.
 */
#include "ui/account/WinMakeAccountRecvCard.h"

#include "data/SoundTables.h"
#include "framework/base/Parts.h"
#include "framework/lists/UIObjectInstanceMaker.h"
#include "framework/texts/UITextConverter.h"
#include "framework/tweens/SimpleTweenKinds.h"
#include "model/account/UserData_Account.h"
#include "model/cards/UserData_BrandNewCardPlayController.h"
#include "model/cards/UserData_MyCardGroup.h"
#include "model/war/IWarNetworkManager.h"
#include "ui/widgets/UICardRarity.h"
#include "ui/widgets/UICardWhole.h"

REGISTER_SCENE_CLASS(WinMakeAccountRecvCard)

void WinMakeAccountRecvCard::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPageBase::onSetOpenArgs(args, bOnRestorePage);
  m_soundVoice.Stop();
  const auto param = std::dynamic_pointer_cast<WinMakeAccountRecvCardOpenParam>(args);
  m_onClose = param ? param->onClose : Action();
  // Without a fitting parameter the number is 0, and what finds no card is shown with empty texts.
  SetCard(param ? param->pidCard : 0);

  DestroyBgClone();
  // The original serves as a template; a fresh copy starts its effects from the beginning.
  m_objBgClone = m_objBg->Clone(m_objBg->Parent());
  // The copy takes the template's place among its siblings, so it is drawn at the same depth.
  m_objBgClone->SetSiblingIndex(m_objBg->SiblingIndex());
  m_objBgClone->SetActive(true);
  SetActive(m_rootObjs, false);
  WarMapContext::Current().SetVisibleMap(false);
  // Off and on again, so that the scaling starts over even if the window still stands open from
  // the card before.
  m_twCardScale->SetActive(false);
  m_twCardScale->SetActive(true);
  m_twCardScale->Play(true);
}

void WinMakeAccountRecvCard::SetCard(int pid) {
  const auto group = UserData_Account::GetCardGroup(pid);
  const MasterData_Card* data = group ? group->masterCard() : nullptr;
  m_voiceData = data ? data->masterVoice() : nullptr;
  m_cardRarity->SetCard(group.get());
  SetConvCode(m_txtCardName, data ? data->cardName : std::string());
  SetConvCode(m_txtCardDesc, data ? data->summonText : std::string());
  if (!m_card) m_card = m_cardMaker->Make<UICardGachaResult>();
  if (m_card) m_card->SetCardData(group, false, false);
}

void WinMakeAccountRecvCard::OnCardTweenScalePlayDone() {
  SetActive(m_rootObjs, true);
  PlayVoice();
}

void WinMakeAccountRecvCard::PlayVoice() {
  if (m_voiceData && m_voiceData->IsExistSummon()) m_soundVoice.PlaySound(m_voiceData->summonSoundName());
}

// Whoever has opened it decides what comes next; when nobody has, it closes.
void WinMakeAccountRecvCard::OnTouchScreen() {
  WarMapContext::Current().SetVisibleMap(true);
  DestroyBgClone();
  // Copied, because the action may open this window for the next card, and that replaces m_onClose
  // while it is still running.
  const Action onClose = m_onClose;
  onClose ? onClose() : Close(false);
}

// As a touch, or whoever waits for the next card would wait forever.
bool WinMakeAccountRecvCard::OnBackKey() {
  OnTouchScreen();
  return false;
}

void WinMakeAccountRecvCard::onClosed() {
  // Also needed here, since the window can be closed without a touch.
  WarMapContext::Current().SetVisibleMap(true);
  WinPageBase::onClosed();
}

void WinMakeAccountRecvCard::DestroyBgClone() {
  // Called from several places, so the copy may be gone already.
  if (m_objBgClone) m_objBgClone->DestroyNow();
}

void WinMakeAccountRecvCard::OnDisable() {
  m_soundVoice.Stop();
  WinPageBase::OnDisable();
}

void WinMakeAccountRecvCard::OnDestroy() {
  DestroyBgClone();
  m_onClose = {};
  WinPageBase::OnDestroy();
}
