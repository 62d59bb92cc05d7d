/*
 * Stands in for the screens between the login and the lobby: it sends what a player would send
 * there and passes the replies on to the game's model. The login page asks for the version check,
 * whose reply leads to the account login and then to the next server. Once the tables are loaded,
 * m_view says which question is due. Press sends it, and the reply moves m_view on, until the
 * login is answered and the list of stages marks the arrival in the lobby.
 */
#include "journeys/Pages.h"

#include "framework/messages/NetIndicatorScreen.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pages/AppMain.h"
#include "framework/pages/LoadingManager.h"
#include "framework/pages/PageBase.h"
#include "framework/windows/WindowManager.h"
#include "model/social/UserData_Friend.h"
#include "net/links/NetAS.h"
#include "net/links/NetLS.h"
#include "net/records/AccountServer.h"

namespace {
class PageLogin : public PageBase {
 protected:
  // The check waits until the page has loaded, and the base class finishes its part first.
  void onLoadingDone() override {
    PageBase::onLoadingDone();
    NetAS::Connect_AS(ECONNECT_VERSION_CHECK);
  }

 private:
  SCENE_FIELDS(PageBase)
};
REGISTER_SCENE_CLASS(PageLogin)
}  // namespace

Pages::~Pages() {
  UserData_Account::Release();
}

// Clears the arrival too, or Journey::Arrive would take the new guest for one who is already in
// the lobby.
void Pages::ChangeGuest(const Guest& guest) {
  m_guest = guest;
  m_view = eView::None;
  m_isInLobby = false;
}

void Pages::OpenLogin() {
  AppMain::ChangePage(ClassInfo::Find("PageLogin"), true, {});
}

// Called on each frame. Sending leaves m_view as it is, so a question whose reply got lost is
// asked again once the indicator and the message box are gone.
void Pages::Press() {
  using enum eView;
  if (m_view == None || NetIndicatorScreen::IsVisible() || WindowManager::IsOpenWindow<WinMsgBox>()) return;
  switch (m_view) {
    case None:
      return;
    case Name:
      // The model hears the name before the request goes out.
      UserData_Account::onSend_Req_UserCreate(m_guest.name);
      return NetManager_GS::Send_Req_UserCreate({.strUserNickName = m_guest.name});
    case Nation:
      return NetManager_GS::Send_Req_Country_Pick({.byCountry = m_guest.country});
    case Battle:
      return NetManager_GS::Send_Req_Navigation_Complete({.byNavigationPID = 3});
    case Cards:
      return NetManager_GS::Send_Req_Card_Pick({.byCardPackPID = m_guest.pack});
    case Start:
      return NetManager_GS::Send_Req_Login();
  }
}

uint8_t Pages::GetMemberType() const {
  return DEF_USER_TYPE_GUEST;
}

// Each login passes here, a repeated one too, so the old progress is dropped. The account must
// exist before the login, whose reply is written into it.
void Pages::Recv_Rpy_AS_Version_Check(const Rpy_AS_Version_Check&) {
  m_isInLobby = false;
  m_view = eView::None;
  UserData_Account::Create(m_guest.secret);
  NetAS::Connect_AS(ECONNECT_LOGIN);
}

void Pages::Recv_Rpy_AS_Login(const Rpy_AS_Login& reply) {
  if (reply.byRet != EAS_LOGIN_RESULT_SUCCESS) return;
  UserData_Account::Recv_Rpy_AS_Login(reply);
  NetLS::Connect_LS();
}

void Pages::Patch(eView next) {
  // Replies that come on another page, or when a view is already set, must not start the way in
  // again.
  if (!PageBase::IsCurrentPage<PageLogin>() || m_view != eView::None) return;
  UserData_Account::CreateIncludeTableData();
  // m_view is set when the loading is done, so Press sends nothing before the tables are there.
  LoadingManager::BackGroundLoadingStart({[this, next] { m_view = next; }});
}

void Pages::Recv_Rpy_Member_Check() {
  Patch(eView::Start);
}

// A new guest goes from the name to the nation, the battle, the cards and the start. The replies
// also report lessons 1, 2 and 4 on the way, while lesson 3 is sent by Press.
void Pages::Recv_Rpy_UserCreate(uint8_t country) {
  HeardReplies::Recv_Rpy_UserCreate(country);
  m_view = eView::Nation;
  NetManager_GS::Send_Req_Navigation_Complete({.byNavigationPID = 1});
}

void Pages::Recv_Rpy_Country_Pick(Rpy_Country_Pick& reply) {
  HeardReplies::Recv_Rpy_Country_Pick(reply);
  UserData_Account::Recv_Rpy_Country_Pick(reply.byCountry);
  m_view = eView::Battle;
  NetManager_GS::Send_Req_Navigation_Complete({.byNavigationPID = 2});
}

void Pages::Recv_Rpy_Card_Pick(Rpy_Card_Pick& reply) {
  HeardReplies::Recv_Rpy_Card_Pick(reply);
  m_view = eView::Start;
  NetManager_GS::Send_Req_Navigation_Complete({.byNavigationPID = 4});
}

void Pages::Recv_Rpy_Navigation_Complete(Rpy_Navigation_Complete& reply) {
  HeardReplies::Recv_Rpy_Navigation_Complete(reply);
  using enum MasterTable_Navigation::NAVI_PID;
  const auto lesson = static_cast<MasterTable_Navigation::NAVI_PID>(reply.byNavigationPID);
  // The check of the view keeps a late reply from leading back to the cards.
  if (lesson == TUTO_INGAME && m_view == eView::Battle) m_view = eView::Cards;
  // The new card goes to the model before the lesson is marked as complete.
  if (lesson == NAVI_GACHA) UserData_Account::Recv_Rpy_Navigation_Gacha_Apply(reply.tNewCard);
  if (lesson == NAVI_SHOP) UserData_Account::Recv_Rpy_Navigation_Shop_Buy(reply.tNewCard);
  UserData_Account::Recv_Rpy_Navigation_Complete(reply);
}

void Pages::Recv_Rpy_GS_Login(Rpy_Login& reply, bool isBack) {
  HeardReplies::Recv_Rpy_GS_Login(reply, isBack);
  UserData_Account::Recv_Rpy_GS_Login(reply);
  // Press has nothing more to send, but he isn't in the lobby until the list of stages has come.
  m_view = eView::None;
}

void Pages::Recv_Rpy_Card_List(Rpy_Card_List& reply, bool isLast) {
  HeardReplies::Recv_Rpy_Card_List(reply, isLast);
  UserData_Account::Recv_Rpy_Card_List(reply, isLast);
}

void Pages::Recv_Rpy_Friend_List(Rpy_Friend_List& reply) {
  HeardReplies::Recv_Rpy_Friend_List(reply);
  UserData_Friend::Recv_Rpy_Friend_List(reply);
}

void Pages::Recv_Rpy_Stage_List(Rpy_Stage_List& reply) {
  HeardReplies::Recv_Rpy_Stage_List(reply);
  UserData_Account::Recv_Rpy_Stage_List(reply);
  // Set after the model has taken the list, so whoever sees the flag finds the stages there.
  m_isInLobby = true;
}

void Pages::Recv_Ntf_Update_DeckSkill_List(Ntf_Update_DeckSkill_List& notice) {
  HeardReplies::Recv_Ntf_Update_DeckSkill_List(notice);
  UserData_Account::Recv_Ntf_Update_DeckSkill_List(notice);
}
