#include "ui/decks/info/WinDeckInfo.h"

#include "framework/messages/WinMsgBox.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "platform/ui/InputField.h"
#include "ui/decks/edit/WinDeckEdit.h"
#include "ui/decks/skills/WinDeckSkill.h"
#include "ui/decks/test/WinDeckTestBattle.h"

REGISTER_SCENE_CLASS(UIPopupBase)
REGISTER_SCENE_CLASS(UIPopupEditDeckName)
REGISTER_SCENE_CLASS(UIPopupDeckDelete)
REGISTER_SCENE_CLASS(WinDeckInfo)

void UIPopupBase::Show(bool bActive) {
  SetActive(m_rootPopup, bActive);
  SetActive(bActive);
}
bool UIPopupBase::ClosePopupByBackKey() {
  if (!activeInHierarchy()) return false;
  OnClickClose();
  return true;
}

void UIPopupEditDeckName::OnDestroy() {
  m_deckData = nullptr;
  UIPopupBase::OnDestroy();
}
void UIPopupEditDeckName::OpenPopup(const std::shared_ptr<UserData_MyDeck>& deckData) {
  Show(true);
  m_deckData = deckData;
  m_editDeckName->SetText(deckData->deckName());
  m_editDeckName->StartEditing();
}
void UIPopupEditDeckName::OnClickConfirm() {
  if (!m_deckData || m_editDeckName->GetText() == m_deckData->deckName()) return OnClickClose();
  std::string name = m_editDeckName->GetText();
  m_deckData->OnDeckNameEditConfirm(name);
  m_editDeckName->SetText(name);
}

void UIPopupDeckDelete::OnClickDeleteDeck() {
  UserData_Account::RemoveCurrEditDeck();
  Show(false);
}

void WinDeckInfo::Open(int idxDeck) {
  WindowManager::OpenWindow<WinDeckInfo>(std::make_shared<WinDeckInfoOpenParam>(idxDeck));
}
void WinDeckInfo::onCreated() {
  WinDeckInfoBase::onCreated();
  m_popupEditDeckName->OnCreated();
  m_popupDeckDelete->OnCreated();
}
WinDeckInfoBase::DeckRef WinDeckInfo::FindDeck(const WinDeckInfoBaseOpenParam& opened) {
  return UserData_Account::GetDeckByIndex(opened.deckIndex, true);
}
void WinDeckInfo::ApplyDeckInfoSub() {
  SetActive(m_buttonPrevDeck, deckIndex() > 0);
  SetActive(m_buttonNextDeck, deckIndex() < UserData_Account::GetDeckCount() - 1);
}
void WinDeckInfo::ChangeDeckInfoIfValid(int idxDeck) {
  if (auto deck = UserData_Account::GetDeckByIndex(idxDeck, true)) ShowDeck(idxDeck, std::move(deck));
}

void WinDeckInfo::OnClickEditDeckName() {
  const auto mine = std::dynamic_pointer_cast<UserData_MyDeck>(deckData());
  if (mine) m_popupEditDeckName->OpenPopup(mine);
}
void WinDeckInfo::OnClickEditDeckSkill() {
  WindowManager::OpenWindow<WinDeckSkill>(std::make_shared<WinDeckSkillOpenParam>());
}
void WinDeckInfo::OnClickEditDeck() {
  WinDeckEdit::Open(DeckDefine::DECK_EDIT_TYPE::NORMAL, true);
}
void WinDeckInfo::OnClickDeleteDeck() {
  if (!deckData()) return;
  if (deckData()->isLock())
    WinMsgBox::OpenMessage({.idMsg = "DECK00113", .buttonData = {eMsgBoxButton::OK}});
  else if (UserData_Account::GetDeckCount() <= 1)
    WinMsgBox::OpenMessage({.idMsg = "DECK00104", .buttonData = {eMsgBoxButton::OK}});
  else
    m_popupDeckDelete->OpenPopup();
}
void WinDeckInfo::OnClickTestBattle() {
  if (!deckData() || (deckData()->IsEmpty() && UserData_Account::GetDeckCount() == 1))
    return WinMsgBox::OpenMessage({.idMsg = "DECK00105", .buttonData = {eMsgBoxButton::OK}});
  WinDeckTestBattle::Open(deckIndex());
  Close(false);
}

void WinDeckInfo::Recv_Rpy_DeckDelete() {
  m_popupEditDeckName->OnClickClose();
  m_popupDeckDelete->OnClickClose();
  Close(false);
}
void WinDeckInfo::Recv_Rpy_DeckNameSet(bool bSucc) {
  if (!bSucc) return;
  RefreshDeckName();
  m_popupEditDeckName->OnClickClose();
}

bool WinDeckInfo::OnBackKey() {
  if (m_popupEditDeckName->ClosePopupByBackKey()) return false;
  if (m_popupDeckDelete->ClosePopupByBackKey()) return false;
  return WinDeckInfoBase::OnBackKey();
}
