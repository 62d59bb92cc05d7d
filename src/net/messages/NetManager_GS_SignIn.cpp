/*
 * Takes the player through the sign-in on each connection. The login check's reply leads to the
 * member check after the server's wait, and the login follows if m_wantsToPlay is set; otherwise
 * the result tells the game which step comes next. The flags decide where a reconnect goes on:
 * m_isMember and m_bRpyLoginSuccess hold for one connection, while m_wantsToPlay stays until
 * OnEnd, and so does m_bLogin unless a list is missing.
 */
#include <algorithm>

#include "framework/messages/WaitScreen.h"
#include "net/links/NetCS.h"
#include "net/links/NetGS.h"
#include "net/links/NetManager_CS.h"
#include "net/messages/ErrorMessages.h"
#include "net/messages/GameReplies.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Common.h"
#include "net/records/Login.h"

namespace {
using Requests = GameC2S::Common;

Routine CheckMemberAfter(double seconds) {
  // Lives in the routine's frame, so the screen stays through the pause and goes only after the
  // member check has been sent.
  const WaitScreen wait(Requests::P_Req_Login_Check);
  if (seconds > 0) {
    co_await RealSeconds(seconds);
  }
  NetManager_GS::Send_Req_Member_Check();
}
}  // namespace

void NetManager_GS::OnConnecting() {
  static constexpr int s_steps[] = {Requests::P_Req_Login_Check, Requests::P_Req_Member_Check, Requests::P_Req_Login};
  GiveUp(s_steps);
  m_isMember = m_bRpyLoginSuccess = false;
  // A failed list drops m_bLogin, so the next login fetches every list again. If none failed,
  // m_bLogin keeps its value, and complete lists aren't repeated.
  if (std::exchange(m_isListMissing, false)) m_bLogin = false;  // all of them once more
}

void NetManager_GS::OnEnd() {
  GiveUp(Requests::RmiIDList);
  StopAllRoutines();
  m_isMember = m_wantsToPlay = m_bRpyLoginSuccess = m_bLogin = m_isListMissing = false;
}

// The server is busy, and says when it is our turn.
void NetManager_GS::Recv_Rpy_Login_Check(Rpy_Login_Check& rpy) {
  if (rpy.byRet != eLOGIN_SUCCESS) return ErrorMessage_Login(rpy.byRet);
  // Milliseconds become seconds: 2500 gives 2.5. Zero, or a value that is negative as a signed
  // 32-bit number, sends the member check at once.
  NetGS::instance()->StartRoutine(CheckMemberAfter(static_cast<int32_t>(rpy.lWaitTime) / 1000.0));
}

void NetManager_GS::Recv_Rpy_Member_Check(Rpy_Member_Check& rpy) {
  m_bFirstConnection = true;
  const bool isComplete = rpy.byRet == EMEMBER_CHECK_SUCCESS;
  // Relies on the order of the enum: the accepted results lie between these two. Once the login is
  // wanted, only EMEMBER_CHECK_SUCCESS will do.
  if (rpy.byRet < EMEMBER_CHECK_SUCCESS || rpy.byRet > EMEMBER_CHECK_SUCCESS_DECK_SETTING ||
      (m_wantsToPlay && !isComplete))
    return ErrorMessage_MemberCheck(rpy.byRet);
  m_isMember = true;
  if (m_wantsToPlay) return Send_Req_Login();

  NetGS::Process_SendPacket();
  GameReplies& game = GameReplies::Current();
  switch (rpy.byRet) {
    case EMEMBER_CHECK_FIRST_LOGIN:
      return game.Recv_Rpy_NeedCreateNick();
    case EMEMBER_CHECK_SUCCESS_COUNTRY_PICK:
      return game.Recv_Rpy_NeedSelectNation(rpy.strUserName, rpy.byRecommendCountry);
    case EMEMBER_CHECK_SUCCESS_CARD_PICK:
      return game.Recv_Rpy_NeedSelectCard(rpy.strUserName, rpy.byMyCountry);
    case EMEMBER_CHECK_SUCCESS_DECK_SETTING:
      return game.Recv_Rpy_NeedInGameBattle(rpy.strUserName, rpy.byMyCountry);
    default:
      return game.Recv_Rpy_Member_Check();
  }
}

void NetManager_GS::Recv_Rpy_Login(Rpy_Login& rpy) {
  if (rpy.byRet != eLOGIN_SUCCESS) return ErrorMessage_Login(rpy.byRet);
  m_bRpyLoginSuccess = true;
  m_isListMissing = true;  // also when something is thrown
  GameReplies::Current().Recv_Rpy_GS_Login(rpy, m_bLogin);
  if (!m_bLogin) StartUserDataList();
  m_isListMissing = false;
  NetGS::Process_SendPacket();
  NetGS::SetTimeStamp();
  NetManager_CS::SetUserInfo(
      {rpy.byCountry, rpy.lJoinWarUID, rpy.lUnionNo, rpy.lJoinTeamWarUID, rpy.byJoinTeamWarCountry});
  NetCS::Connect_CS();
}

void NetManager_GS::Recv_Rpy_UserCreate(Rpy_UserCreate& rpy) {
  if (rpy.byRet != EUSER_CREATE_SUCCESS) return ErrorMessage_UserCreate(rpy.byRet);
  GameReplies::Current().Recv_Rpy_UserCreate(rpy.byRecommend_Country);
}
