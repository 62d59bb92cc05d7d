#include "ui/decks/info/WinDeckInfoBase.h"

#include "framework/base/Parts.h"
#include "framework/messages/WinMsgBox.h"
#include "model/account/UserData_Account.h"
#include "platform/draw/Text.h"
#include "ui/decks/board/UIDeck.h"
#include "ui/decks/edit/WinDeckEdit.h"
#include "ui/decks/lists/UIDeckPageSlotList.h"
#include "ui/decks/skills/DeckSkillWidgets.h"

REGISTER_SCENE_CLASS(WinDeckInfoBase)

void WinDeckInfoBase::OnDestroy() {
  m_deckData = nullptr;
  WinPopupBase::OnDestroy();
}
void WinDeckInfoBase::onCreated() {
  WinPopupBase::onCreated();
  m_uiDeckSlot->CreateObjects();
}
void WinDeckInfoBase::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  const auto* opened = dynamic_cast<const WinDeckInfoBaseOpenParam*>(args.get());
  ShowDeck(opened ? opened->deckIndex : 0, opened ? FindDeck(*opened) : nullptr);
}

void WinDeckInfoBase::ShowDeck(int idxDeck, DeckRef deck) {
  m_deckIndex = idxDeck;
  m_deckData = std::move(deck);
  ApplyDeckInfo();
}
void WinDeckInfoBase::ApplyDeckInfo() {
  m_deckInfo->SetDeckData(m_deckIndex, m_deckData.get());
  SetText(m_deckName, m_deckData ? m_deckData->deckName() : std::string());
  RefreshDeckSkill();
  ApplyDeckInfoSub();
  m_uiDeckSlot->SetDeckData(m_deckData.get(), false);
}
void WinDeckInfoBase::RefreshDeckName() {
  if (m_deckData) SetText(m_deckName, m_deckData->deckName());
}
void WinDeckInfoBase::RefreshDeckSkill() {
  if (m_deckData)
    m_deckSkill->SetDeckSkill(m_deckData->deckSkill(), m_deckData->deckSkillActiveTurn());
  else
    m_deckSkill->SetDeckSkill(nullptr, 0);
}
void WinDeckInfoBase::OnCardLockStateChanged(const std::shared_ptr<UserData_MyCard>& card) {
  if (card) m_uiDeckSlot->OnCardLockStateChanged(*card);
}

void WinDeckInfoBase::OnClickCopyToNewDeck() {
  const auto mine = std::dynamic_pointer_cast<UserData_MyDeck>(m_deckData);
  if (!UserData_Account::CreateNewDeckTemp(mine.get()))
    return WinMsgBox::OpenMessage(
        {.idMsg = "DECK00100", .buttonData = {{eMsgBoxButton::OK, {this, &WinDeckInfoBase::OnClickClose}}}});
  WinDeckEdit::Open(DeckDefine::DECK_EDIT_TYPE::NORMAL, false);
  OnSelectDone();
}
