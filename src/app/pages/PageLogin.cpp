#include "app/pages/PageLogin.h"

#include "app/CloudbarqueMain.h"
#include "app/pages/PageMakeAccountOpenParam.h"
#include "app/pages/PageOpenParams.h"
#include "app/pages/UILogin.h"
#include "app/pages/WinTermServiceCheckPopupOpenParam.h"
#include "app/signin/AccountTakeOverManager.h"
#include "app/signin/AuthManager.h"
#include "framework/assets/AssetBundleManager.h"
#include "framework/base/Parts.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/windows/NamedWindows.h"
#include "framework/windows/WindowManager.h"
#include "model/account/PlayerPrefManager.h"
#include "net/links/NetAS.h"
#include "net/links/NetLS.h"
#include "net/links/ServerAccess.h"
#include "net/records/AccountServer.h"
#include "platform/device/Device.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(PageLogin)

using enum CBDefine::LOGIN_STEP;

namespace {
#ifdef DEVELOPER_BUILD
constexpr bool c_isDeveloperBuild = true;
#else
constexpr bool c_isDeveloperBuild = false;
#endif

bool IsAccountLinkFree() {
  return !NetAS::IsConnected();
}
}  // namespace

void PageLogin::SetArgs(const PageOpenArgs& args) {
  m_param = std::dynamic_pointer_cast<PageLoginOpenParam>(args);
}

void PageLogin::Awake() {
  PageBase::Awake();
  WindowManager::PreloadWindowByLoadingManager(ClassInfo::Find("WinAccountTakeOverPopup"));
  SetText(m_txtVersion, Format("Ver. {0}", Device::Current().AppVersion()));
  SetLoginButton(false);
  SetActive(m_touchToStart, false);
  SetActive(m_touchToStartTest, false);
  if (c_isDeveloperBuild) return ShowLoginForm(false);
  for (SceneObject* object : {m_rootDevLoginButtons.Get(), m_touchToStartTest.Get()})
    if (object) object->DestroyNow();
  m_loginPopup->Owner().DestroyNow();
}

void PageLogin::onLoadingDone() {
  PageBase::onLoadingDone();
  if (!m_param)
    NetAS::Connect_AS(ECONNECT_VERSION_CHECK);
  else if (m_param->startStep == Login)
    CloudbarqueMain::Send_Req_GS_Login();
  else
    OpenMakeAccountPage();
}

void PageLogin::Recv_Rpy_AS_Version_Check(const Rpy_AS_Version_Check& reply) {
  AssetBundleManager::DownloadRootPath = reply.strCdnPath;
  if (PlayerPrefManager::LoadTermsCheck()) return InitLoginUI();
  auto terms = std::make_shared<WinTermServiceCheckPopupOpenParam>();
  terms->onClickAgree = {this, &PageLogin::InitLoginUI};
  NamedWindows::Open("WinTermServiceCheckPopup", terms);
}

// Who has signed in here before does so by himself.
void PageLogin::InitLoginUI() {
  ShowLoginForm(false);
  std::string memberID;
  uint8_t memberType = 0;
  PlayerPrefManager::LoadLastLoginData(memberID, memberType);
  const bool isKnown = !memberID.empty() && memberType != DEF_USER_TYPE_NONE && memberType != DEF_USER_TYPE_VT_DEVELOP;
  isKnown ? SignIn(static_cast<DEF_USER_TYPE>(memberType)) : SetLoginButton(true);
}

void PageLogin::SetLoginButton(bool isShown) {
  const std::string platform = Device::Current().PlatformName();
  const bool isAndroid = platform == "Android", isPhone = isAndroid || platform == "iOS";
  SetActive(m_guestLoginButton, isShown);
  SetActive(m_googleLoginButton, isShown && isAndroid);
  SetActive(m_gameCenterLoginButton, isShown && isPhone && !isAndroid);
  SetActive(m_takeOverBtn, isShown && !ServerAccess::Current().isAtHome);
  SetActive(m_rootDevLoginButtons, isShown);
}

void PageLogin::OnClickGuestLogin() {
  std::string memberID;
  uint8_t memberType = 0;
  PlayerPrefManager::LoadLastLoginData(memberID, memberType);
  if (memberType == DEF_USER_TYPE_GUEST) return SignIn(DEF_USER_TYPE_GUEST);
  WinMsgBox::OpenMessage(
      {.idMsg = m_takeOverBtn->IsActiveSelf() ? "LOGIN00027" : "LOGIN_GUEST",
       .buttonData = {{eMsgBoxButton::Yes, {this, [this] { SignIn(DEF_USER_TYPE_GUEST); }}}, {eMsgBoxButton::No}}});
}

void PageLogin::OnClickAccountChange() {
  AccountTakeOverManager::StartChangeAccountOSToOS();
}

void PageLogin::SignIn(DEF_USER_TYPE type) {
  SetLoginButton(false);
  AuthManager::Authentication(type, {this, [this](bool isSuccess) {
                                       isSuccess ? void(StartRoutine(Co_WaitFinishASDisconnect()))
                                                 : SetLoginButton(true);
                                     }});
}

// The link stands for one question at a time.
Routine PageLogin::Co_WaitFinishASDisconnect() {
  co_await Until(IsAccountLinkFree);
  CloudbarqueMain::SendMemberCheck(AuthManager::MemberID(), AuthManager::MemberType());
}

void PageLogin::Recv_Rpy_AS_Login(const Rpy_AS_Login& reply) {
  if (reply.byMemberType == DEF_USER_TYPE_VT_DEVELOP) return NetLS::Connect_LS();
  SetLoginButton(false);
  SetActive(m_touchToStart, true);
}

void PageLogin::OnClickTouchToStart() {
  SetActive(m_touchToStart, false);
  NetLS::Connect_LS();
}

void PageLogin::Recv_Rpy_Member_Check() {
  GoToPatch(PageLoginOpenParam(Login));
}
void PageLogin::Recv_Rpy_NeedCreateNick() {
  GoToPatch(PageLoginOpenParam(InputNick));
}
void PageLogin::Recv_Rpy_NeedSelectNation(const std::string& userName, uint8_t recommendCountry) {
  GoToPatch(PageLoginOpenParam(SelectNation, userName, recommendCountry));
}
void PageLogin::Recv_Rpy_NeedInGameBattle(const std::string& userName, uint8_t myCountry) {
  GoToPatch(PageLoginOpenParam(Battle, userName, 0, myCountry));
}
void PageLogin::Recv_Rpy_NeedSelectCard(const std::string& userName, uint8_t myCountry) {
  GoToPatch(PageLoginOpenParam(SelectCard, userName, 0, myCountry));
}

void PageLogin::GoToPatch(const PageLoginOpenParam& next) {
  m_pagePatch->DoLinkWithArgs(std::make_shared<PageLoginOpenParam>(next));
}

void PageLogin::OpenMakeAccountPage() {
  const auto known = std::make_shared<PagePrologueOpenParam>();
  known->startStep = m_param->startStep;
  known->userNickName = m_param->strUserName;
  known->recommendCountry = m_param->byRecommendCountry;
  known->byMyCountry = m_param->byMyCountry;
  if (known->startStep == InputNick && m_pagePrologue->isValidLinker())
    m_pagePrologue->DoLinkWithArgs(known);
  else
    m_pageMakeAccount->DoLinkWithArgs(known);
}

void PageLogin::ShowLoginForm(bool isShown) {
  SetActive(m_rootSelecType, !isShown);
  SetActive(m_loginPopup, isShown);
}

void PageLogin::OpenLoginForm(bool isMakeAccount) {
  ShowLoginForm(true);
  m_loginPopup->Open(isMakeAccount, {this, [this] { ShowLoginForm(false); }});
}

void PageLogin::OnClickTourchToStartTest() {
  if (c_isDeveloperBuild) CloudbarqueMain::Send_Req_GS_Login();
}

void PageLogin::doBackKey() {
  if (m_loginPopup && m_loginPopup->activeSelf()) ShowLoginForm(false);
}
