/*
 * Runs the full window for one card: its picture or back, the tabs, the enlarged picture and the
 * lock. Opening stores the parameters, then the base class calls ApplyCardData, which reports a
 * new card as read, decides whether the face may be seen and hands that decision to the tabs.
 * While the window is enabled it listens for added cards, so the face can appear while it is open.
 */
#include "ui/info/WinCardInfo.h"

#include "app/CloudbarqueMain.h"
#include "app/open/CardWindows.h"
#include "app/pictures/UIDownloadCardImagePopup.h"
#include "app/replies/Tell.h"
#include "framework/base/Parts.h"
#include "framework/lists/UIObjectInstanceMaker.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/texts/UITextConverter.h"
#include "model/account/UserData_Account.h"
#include "net/records/Card.h"
#include "platform/draw/Text.h"
#include "ui/info/UIBigCardPopup.h"
#include "ui/info/UICardInfo_Tabs.h"
#include "ui/widgets/UICardWithExp.h"

REGISTER_SCENE_CLASS(WinCardInfo)

void WinCardInfo::onCreated() {
  WinCardInfoBase::onCreated();
  m_uiCard = m_cardMaker->Make<UICardWithExp>();
  m_tabButtonList->OnCreated();
  // The callback undoes the hiding in openBigCard, but only for a card whose face may be seen.
  m_popCard->InitPopup({this, [this] { SetActive(m_uiCard, m_isShowCardImage); }});
}

void WinCardInfo::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  const auto param = std::dynamic_pointer_cast<WinCardInfoOpenParam>(args);
  // Parameters of another type reset all three fields, so nothing is left over from the last
  // opening.
  m_onRefreshNewFlag = param ? param->onRefreshNewFlag : Action();
  m_isCheckNewSkillEffect = param && param->isCheckNewSkillEffect;
  m_isRewardCard = param && param->isRewardCard;
  // Has to come last: the base class calls ApplyCardData from here, and that reads the fields set
  // above.
  WinCardInfoBase::onSetOpenArgs(args, bOnRestorePage);
}

void WinCardInfo::ApplyCardData() {
  WinCardInfoBase::ApplyCardData();
  const MasterData_Card* card = cardData()->masterCard();
  SetText(m_txtCardNumber, card ? card->cardNumber : std::string());
  SetConvCode(m_txtIllustrator, card ? card->illustrator : std::string());

  const UserData_MyCardGroup* group = m_isRewardCard ? nullptr : ownGroup();
  if (group && group->isNew()) group->Send_Req_CardBook_Read();
  // Must precede the tabs, which are given the flag that this sets.
  showCardImage(isKnownCard());

  // A group opened as a whole appears in the tabs as its album card, if it has one. A single copy
  // is passed on as it is.
  const bool isWholeGroup = group && group == cardData().get();
  std::shared_ptr<UserData_Card> shown = isWholeGroup ? group->albumCard() : nullptr;
  if (!shown) shown = cardData();
  m_tabButtonList->SetCardData(shown, m_isShowCardImage, m_isShowCardImage && m_isCheckNewSkillEffect, m_isRewardCard);
}

// The shown card itself, or that of which it is a copy. Null for what isn't the player's.
UserData_MyCardGroup* WinCardInfo::ownGroup() const {
  if (auto* group = dynamic_cast<UserData_MyCardGroup*>(cardData().get())) return group;
  const auto copy = myCard();
  return copy ? copy->cardGroup() : nullptr;
}

bool WinCardInfo::isKnownCard() const {
  const UserData_MyCardGroup* group = m_isRewardCard ? nullptr : ownGroup();
  if (group) return group->albumCard() != nullptr;
  // For a reward, or a card that isn't the player's, the account is asked by PID, so a face known
  // from an earlier copy is still shown.
  const auto own = UserData_Account::GetCardGroup(cardData()->PID());
  return own && own->albumCard();
}

void WinCardInfo::showCardImage(bool bShow) {
  // Set before the early return, because the tabs, the popup's callback and ShowBigCard all go by
  // it.
  m_isShowCardImage = bShow;
  SetActive(m_cardBack, !bShow);
  SetActive(m_uiCard, bShow);
  if (!bShow || !m_uiCard) return;
  m_uiCard->ShowDupCardCount(myCard() != nullptr);
  m_uiCard->SetCardData(cardData(), false, m_isRewardCard);
}

void WinCardInfo::onAddCard(UserData_MyCardGroup& group) {
  // The group is compared by address, so additions to other groups change nothing here.
  if (cardData() && &group == ownGroup()) showCardImage(true);
}

// The opener's mark goes once the server knows that the card has been looked at.
void WinCardInfo::Recv_Rpy_CardBook_Read(const Rpy_CardBook_Read& reply) {
  // The window may show another card by the time the reply comes.
  if (dynamic_cast<UserData_MyCardGroup*>(cardData().get()) && cardData()->PID() == reply.iCardPID)
    m_onRefreshNewFlag();
}

void WinCardInfo::ShowBigCard() {
  if (!m_isShowCardImage || FindPage("PageInGame")) return;
  // The callback ignores its flag and passes on whatever texture it gets. Without a download
  // address the popup opens at once with null.
  m_popDownloadCardImage->Open(
      cardData()->PID(), {this, [this](bool, std::shared_ptr<Texture> texture) { openBigCard(std::move(texture)); }});
  // Nobody has painted it larger.
  if (m_popDownloadCardImage->GetDownloadURL().empty()) openBigCard(nullptr);
}

void WinCardInfo::openBigCard(std::shared_ptr<Texture> texture) {
  SetActive(m_uiCard, false);
  m_popCard->OpenCard(cardData()->PID(), std::move(texture));
}

void WinCardInfo::OnClickLock() {
  const auto card = myCard();
  if (!card) return;
  // The action holds the card itself, so the answer still concerns this copy if the window has
  // moved on to another.
  const Action toggle(this, [card] { CloudbarqueMain::Send_Req_Card_LockToggle(card); });
  using enum eMsgBoxButton;
  // The question depends on the present state, but the request is the same toggle both ways.
  WinMsgBox::OpenMessage({.idMsg = card->isLock() ? "DECK00114" : "DECK00115", .buttonData = {{Yes, toggle}, {No}}});
}

// Whoever shows the same copy below this window.
void WinCardInfo::OnCardLockStateChanged(const std::shared_ptr<UserData_MyCard>& card) {
  NamedWindows::Tell(NamedWindows::Find("WinCardInfoSimple"), "Recv_Rpy_Card_Lock", card);
  NamedWindows::Tell(NamedWindows::FindActive("WinDeckEdit"), "OnCardLockStateChanged", card);
  NamedWindows::Tell(NamedWindows::Find("WinDeckInfo"), "OnCardLockStateChanged", card);
  for (const char* growth : {"WinCardEnhance", "WinCardEvolution", "WinCardLimitBreak"})
    NamedWindows::Tell(NamedWindows::FindActive(growth), "OnCardLockStateChanged", card);
}

bool WinCardInfo::OnBackKey() {
  // Each press deals with one layer: the big picture first, then the download popup, and only then
  // the window itself.
  if (m_popCard->activeSelf()) {
    m_popCard->CloseCard();
    return false;
  }
  if (m_popDownloadCardImage->activeSelf()) {
    m_popDownloadCardImage->Close();
    return false;
  }
  return WinCardInfoBase::OnBackKey();
}

void WinCardInfo::onClosed() {
  m_tabButtonList->OnOwnerWindowClosed();
  // They would still be there when the next card is shown.
  SetActive(m_popCard, false);
  SetActive(m_popDownloadCardImage, false);
  WinCardInfoBase::onClosed();
}

void WinCardInfo::OnEnable() {
  WinCardInfoBase::OnEnable();
  UserData_Account::AddEventListener_AddCard({this, &WinCardInfo::onAddCard});
}

void WinCardInfo::OnDisable() {
  // Must name the same method as in OnEnable, or the account would go on calling a disabled
  // window.
  UserData_Account::RemoveEventListener_AddCard({this, &WinCardInfo::onAddCard});
  WinCardInfoBase::OnDisable();
}

void WinCardInfo::OnDestroy() {
  // The action belongs to the opener, and what it holds should not outlive this window.
  m_onRefreshNewFlag = {};
  WinCardInfoBase::OnDestroy();
}
