#include "ui/settings/WinAccountTakeOverPopup.h"

#include "app/signin/AccountTakeOverManager.h"
#include "app/signin/AuthManager.h"
#include "data/MapTables.h"
#include "data/TransferDefine.h"
#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/messages/ToastMsg.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "net/links/NetAS.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Login.h"
#include "platform/device/Device.h"
#include "platform/draw/Text.h"
#include "platform/ui/InputField.h"
#include "util/Format.h"
#include "util/Text16.h"

REGISTER_SCENE_CLASS(WinAccountTakeOverPopup)
REGISTER_SCENE_CLASS(WinAccountTakeOverDataSelectPopup)
REGISTER_SCENE_CLASS(WinAccountTakeOverDataPopup)

namespace {
// A guest's identity is the only key to his account, so it stays.
void SignOutOfProvider() {
  if (AuthManager::MemberType() != DEF_USER_TYPE_GUEST) AuthManager::Logout();
}
}  // namespace

void WinAccountTakeOverPopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  const auto param = std::dynamic_pointer_cast<WinAccountTakeOverPopupOpenParam>(args);
  m_currStep = param ? param->currStep : STEP::MAKE_PASSWORD;
  SetText(m_inputID, param ? param->inputID : "");
  SetText(m_inputPassword, param ? param->inputPW : "");
  ShowStep();
}

void WinAccountTakeOverPopup::ShowStep() {
  static constexpr struct {
    const char *title, *message1, *message2, *ok;
  } c_texts[] = {{"DATACONNECT00003", "DATACONNECT00004", "DATACONNECT00005", "UI00008"},
                 {"DATACONNECT00006", "DATACONNECT00007", "DATACONNECT00008", ""},
                 {"LOGIN00001", "DATACONNECT00020", "DATACONNECT00021", "DATACONNECT_FIND"}};
  const auto& texts = c_texts[static_cast<size_t>(m_currStep)];
  SetConvCode(m_title, texts.title);
  SetConvCode(m_topMessage1, texts.message1);
  SetConvCode(m_topMessage2, texts.message2);
  SetConvCode(m_btnOKText, texts.ok);
  const bool isMaking = m_currStep == STEP::MAKE_PASSWORD, isCopying = m_currStep == STEP::COPY_ID_PASSWORD;
  SetActive(m_inputMakePassword, isMaking);
  SetActive(m_rootIDPassword, !isMaking);
  for (const auto& input : {m_inputID, m_inputPassword})
    if (input) input->SetReadOnly(m_currStep != STEP::INPUT_ID_PASSWORD);
  StartTyping();
  SetActive(m_btnOK, !isCopying);
  SetActive(m_btnCancel, !isCopying);
  SetActive(m_btnCopy, isCopying);
  SetActive(m_bottomMessage, isCopying);
}

void WinAccountTakeOverPopup::StartTyping() {
  const Ref<InputField>& first = m_currStep == STEP::MAKE_PASSWORD ? m_inputMakePassword : m_inputID;
  if (first) first->StartEditing();  // nothing happens in one that can only be read
}

// A message has said why that won't do.
void WinAccountTakeOverPopup::onRestoreFocus() {
  WinPopupBase::onRestoreFocus();
  StartTyping();
}

void WinAccountTakeOverPopup::OnClickOK() {
  if (m_currStep == STEP::INPUT_ID_PASSWORD) {
    AccountTakeOverManager::SetTakeOverID(m_inputID->GetText());
    AccountTakeOverManager::SetTakeOverPassword(m_inputPassword->GetText());
    return NetAS::Connect_AS(ECONNECT_FIND_ACCOUNT);
  }
  if (m_currStep != STEP::MAKE_PASSWORD) return;
  const std::string& password = m_inputMakePassword->GetText();
  const size_t length = Text16::Length(password);
  const auto limit = static_cast<size_t>(m_inputMakePassword->CharacterLimit());
  if (length < TransferDefine::PASSWORD_LENGTH_MIN || (limit && length > limit))
    return WinMsgBox::OpenErrorMessage("NETMSG_00273");
  NetManager_GS::Send_Req_Account_TakeOver({.byMemberType = static_cast<uint8_t>(AuthManager::MemberType()),
                                            .strMemberID = UserData_Account::userID(),
                                            .strTurnoverPassword = password});
}

void WinAccountTakeOverPopup::OnClickCopy() {
  Device::Current().SetClipboard(m_inputID->GetText());
  ToastMsg::OpenToastMessage("COPIED");
}

void WinAccountTakeOverPopup::OnClickClose() {
  if (m_currStep == STEP::INPUT_ID_PASSWORD) SignOutOfProvider();
  WinPopupBase::OnClickClose();
}
void WinAccountTakeOverPopup::OnDisable() {
  for (const auto& input : {m_inputMakePassword, m_inputID, m_inputPassword})
    if (input) input->SetText({});
  WinPopupBase::OnDisable();
}

void WinAccountTakeOverDataSelectPopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  m_accounts = std::dynamic_pointer_cast<WinAccountTakeOverDataSelectPopupOpenParam>(args);
  if (!m_accounts) return Close(false);
  const auto show = [](const Ref<ImageEx>& country, uint8_t nation, const Ref<Text>& level, uint8_t reached,
                       const Ref<Text>& name, const std::string& called) {
    SetSprite(country, Format("CountryMark_{0}", int{nation}));
    SetText(level, Format("Lv.{0}", int{reached}));
    SetText(name, called);
  };
  show(m_newCountry, m_accounts->newAccount_Country, m_newLevel, m_accounts->newAccount_UserLevel, m_newName,
       m_accounts->newAccount_UserName);
  show(m_curCountry, m_accounts->curAccount_Country, m_curLevel, m_accounts->curAccount_UserLevel, m_curName,
       m_accounts->curAccount_UserName);
}

void WinAccountTakeOverDataSelectPopup::OnClickLoad() {
  if (!m_accounts) return;
  auto chosen = std::make_shared<WinAccountTakeOverDataPopupOpenParam>();
  chosen->asConnectType = ECONNECT_CHANGE_ACCOUNT_NEW_LOGIN;
  chosen->playerName = m_accounts->newAccount_UserName;
  chosen->barqueLv = m_accounts->newAccount_UserLevel;
  chosen->country = m_accounts->newAccount_Country;
  chosen->gp = m_accounts->newAccount_FreeGP;
  chosen->gp_Plus = m_accounts->newAccount_ChargeGP;
  Close(false);
  WindowManager::OpenWindow<WinAccountTakeOverDataPopup>(chosen);
}
void WinAccountTakeOverDataSelectPopup::OnClickNotLoad() {
  if (!m_accounts) return;
  auto chosen = std::make_shared<WinAccountTakeOverDataPopupOpenParam>();
  chosen->asConnectType = ECONNECT_CHANGE_ACCOUNT_GUEST_TO_OS;
  chosen->playerName = m_accounts->curAccount_UserName;
  chosen->barqueLv = m_accounts->curAccount_UserLevel;
  chosen->country = m_accounts->curAccount_Country;
  chosen->gp = m_accounts->curAccount_FreeGP;
  chosen->gp_Plus = m_accounts->curAccount_ChargeGP;
  Close(false);
  WindowManager::OpenWindow<WinAccountTakeOverDataPopup>(chosen);
}
void WinAccountTakeOverDataSelectPopup::OnClickClose() {
  AccountTakeOverManager::OnFailedChangeGuestToOS();
  WinPopupBase::OnClickClose();
}

void WinAccountTakeOverDataPopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  const auto account = std::dynamic_pointer_cast<WinAccountTakeOverDataPopupOpenParam>(args);
  if (!account) return OnClickClose();
  const MasterData_Nation* nation = account->country ? MasterTable_Nation::GetData(account->country) : nullptr;
  SetActive(m_rootUserNo, account->userNo >= 1);
  SetText(m_userNo, std::to_string(account->userNo));
  SetText(m_playerName, account->playerName);
  SetText(m_barqueLevel, account->barqueLv);
  SetActive(m_rootCountry, nation != nullptr);
  SetText(m_country, nation ? nation->name() : std::string());
  SetText(m_gp, CommonUtil::MakeNumberWithSign(account->gp));
  SetText(m_gpPlus, CommonUtil::MakeNumberWithSign(account->gp_Plus));
  m_asConnectType = account->asConnectType;
}

void WinAccountTakeOverDataPopup::OnClickOK() {
  NetAS::Connect_AS(m_asConnectType);
}

void WinAccountTakeOverDataPopup::OnClickClose() {
  const bool isGuestChange =
      m_asConnectType == ECONNECT_CHANGE_ACCOUNT_GUEST_TO_OS || m_asConnectType == ECONNECT_CHANGE_ACCOUNT_NEW_LOGIN;
  isGuestChange ? AccountTakeOverManager::OnFailedChangeGuestToOS() : SignOutOfProvider();
  WinPopupBase::OnClickClose();
}
