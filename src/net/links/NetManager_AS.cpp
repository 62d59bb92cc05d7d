#include "net/links/NetManager_AS.h"

#include <span>
#include <string>

#include "framework/pages/AppMain.h"
#include "net/links/LinkContext.h"
#include "net/links/LogWrite.h"
#include "net/links/NetAS.h"
#include "net/links/Net_Address.h"
#include "net/protocol/AppCommon.h"
#include "net/records/AccountServer.h"
#include "platform/device/Device.h"
#include "util/FindRow.h"

namespace {
using Questions = AccountC2S::Common;
using Member = SignInContext::Member;

template <class Question>
using Method = bool (AccountC2S::Proxy::*)(HostId, const SendContext&, const _CommonASHeader&, const Question&);

template <class Question>
void Send(AccountC2S::Proxy& server, int id, Method<Question> method, const Question& question) {
  (server.*method)(c_serverHost, {}, {AppCommon::iLoginVersion, AppCommon::byPhone, id}, question);
}

// Both ways of bringing a guest and a new sign-in together.
template <class Question>
Question GuestAndNewSignIn() {
  const Member guest = TakeOverContext::Current().GetCurMember();
  const Member signedIn = TakeOverContext::Current().GetNewMember();
  return {.byNewMemberType = signedIn.type,
          .strNewMemberID = signedIn.id,
          .byCurMemberType = guest.type,
          .strCurMemberID = guest.id,
          .strAuthToken = signedIn.token};
}

struct Refusal {
  int byRet;
  const char* text;
};

constexpr Refusal c_login[] = {
    {EAS_LOGIN_RESULT_FAILED, "NETMSG_00007"},
    {EAS_LOGIN_RESULT_SIZE_OVER, "NETMSG_00017"},
    {EAS_LOGIN_RESULT_ALREADY_HAVE, "NETMSG_00012"},
    {EAS_LOGIN_RESULT_DIFF_PASSWORD, "NETMSG_00291"},
    {EAS_LOGIN_RESULT_FAILED_INVALID_ID, "NETMSG_00011"},
    {EAS_LOGIN_RESULT_CLOSED_REGULAR, "NETMSG_00179"},
    {EAS_LOGIN_RESULT_CLOSED_EMERGENCY, "NETMSG_00180"},
    {EAS_LOGIN_RESULT_AUTH_FAILED, "NETMSG_00294"},
    {EAS_LOGIN_RESULT_AUTH_TOKEN_NULL, "NETMSG_00295"},
    {EAS_LOGIN_RESULT_DIFF_LOGIN_VERSION, "NETMSG_00195"},
    {EAS_LOGIN_RESULT_USE_GUEST_TYPE, "NETMSG_00247"},
    {EAS_LOGIN_RESULT_ALREADY_ACCOUNT_USE, "NETMSG_00296"},
};

constexpr Refusal c_takeOver[] = {
    {EAS_ACCOUNT_TURNOVER_RESULT_FAILED, "NETMSG_00221"},
    {EAS_AACOUNT_TURNOVER_RESULT_NOT_FOUND_DATA, "NETMSG_00234"},
    {EAS_ACCOUNT_TURNOVER_RESULT_CHANGE_FAILED, "NETMSG_00235"},
    {EAS_ACCOUNT_TURNOVER_RESULT_OS_TYPE_ERROR, "NETMSG_00236"},
    {EAS_ACCOUNT_TURNOVER_RESULT_INVALID_TOKEN, "NETMSG_00249"},
    {EAS_ACCOUNT_TURNOVER_RESULT_AUTH_FAILED, "NETMSG_00250"},
};

std::string TextOf(std::span<const Refusal> texts, uint8_t byRet, const char* otherwise) {
  const Refusal* refusal = FindRow(texts, &Refusal::byRet, byRet);
  return refusal ? refusal->text : otherwise;
}

void TakeLogin(const Rpy_AS_Login& reply) {
  AccountReplies::Current().Recv_Rpy_AS_Login(reply);
  if (reply.byRet != EAS_LOGIN_RESULT_SUCCESS)
    LogWrite::SendSignInMessage(TextOf(c_login, reply.byRet, "NETMSG_00293"));
}

void TakeVersionCheck(const Rpy_AS_Version_Check& reply) {
  switch (reply.byRet) {
    case EAS_VERSION_CHECK_RESULT_SUCCESS:
      Net_Address::instance().SetAddr(reply.strASIPAdress, reply.wASTCPPort);
      return AccountReplies::Current().Recv_Rpy_AS_Version_Check(reply);
    case EVERSION_CHECK_RESULT_ERROR_VERSION:
      return AppMain::OpenAppUpdateMsgBox(LogWrite::BeginAnew);
    case EAS_VERSION_CHECK_RESULT_SERVER_CHECK:
      return LogWrite::SendSignInMessage(reply.strServerCheckMsg.empty() ? "NETMSG_00179" : reply.strServerCheckMsg);
    case EAS_VERSION_CHECK_RESULT_FAILED:
      return LogWrite::SendSignInMessage("LOGIN00019");
    default:
      return LogWrite::SendSignInMessage("NetworkMsg325");
  }
}

template <class Answer, class Take>
void Hear(MessageSlot<_CommonASHeader, Answer>& slot, Take take) {
  slot = [take](HostId, const ReceiveContext&, const _CommonASHeader&, const Answer& answer) {
    NetAS::Net_Disconnect();
    take(answer);
    return true;
  };
}

template <class Answer>
void HearTakeOver(MessageSlot<_CommonASHeader, Answer>& slot, void (AccountReplies::*take)(const Answer&)) {
  Hear(slot, [take](const Answer& answer) {
    if (answer.byRet == EAS_ACCOUNT_TURNOVER_RESULT_SUCCESS)
      (AccountReplies::Current().*take)(answer);
    else
      LogWrite::SendLogMessage(TextOf(c_takeOver, answer.byRet, "NetworkMsg325"));
  });
}
}  // namespace

void NetManager_AS::Ask(AccountC2S::Proxy& server, EAS_CONNECT_TYPE eConnectType) {
  using Proxy = AccountC2S::Proxy;
  const TakeOverContext& takeOver = TakeOverContext::Current();
  switch (eConnectType) {
    case ECONNECT_LOGIN: {
      const Member member = SignInContext::Current().GetLastLogin();
      return Send<Req_AS_Login>(server, Questions::P_Req_AS_Login, &Proxy::P_Req_AS_Login,
                                {.strMemberID = member.id, .byMemberType = member.type, .strAuthToken = member.token});
    }
    case ECONNECT_VERSION_CHECK:
      return Send<Req_AS_Version_Check>(
          server, Questions::P_Req_AS_Version_Check, &Proxy::P_Req_AS_Version_Check,
          {.byPlatform = AppCommon::byPhone, .strAppVersion = std::to_string(Device::Current().AppVersion())});
    case ECONNECT_FIND_ACCOUNT:
      return Send<Req_AS_Find_TakeOver_Account>(
          server, Questions::P_Req_AS_Find_TakeOver_Account, &Proxy::P_Req_AS_Find_TakeOver_Account,
          {.strTakeoverID = takeOver.GetTakeOverID(), .strTakeoverPassword = takeOver.GetTakeOverPassword()});
    case ECONNECT_CHANGE_ACCOUNT_OS_TO_OS: {
      const Member member = takeOver.GetCurMember();
      return Send<Req_AS_Account_Change>(server, Questions::P_Req_AS_Account_Change, &Proxy::P_Req_AS_Account_Change,
                                         {.strTakeoverID = takeOver.GetTakeOverID(),
                                          .strTakeoverPassword = takeOver.GetTakeOverPassword(),
                                          .byNewMemberType = member.type,
                                          .strNewMemberID = member.id,
                                          .strAuthToken = member.token});
    }
    case ECONNECT_CHANGE_ACCOUNT_GUEST_TO_OS:
      return Send(server, Questions::P_Req_AS_InGame_Change_Account, &Proxy::P_Req_AS_InGame_Change_Account,
                  GuestAndNewSignIn<Req_AS_InGame_Change_Account>());
    case ECONNECT_CHANGE_ACCOUNT_NEW_LOGIN:
      return Send(server, Questions::P_Req_AS_New_Account_Use, &Proxy::P_Req_AS_New_Account_Use,
                  GuestAndNewSignIn<Req_AS_New_Account_Use>());
  }
}

void NetManager_AS::Attach(AccountS2C::Stub& answers) {
  Hear(answers.P_Rpy_AS_Login, TakeLogin);
  Hear(answers.P_Rpy_AS_Version_Check, TakeVersionCheck);
  HearTakeOver(answers.P_Rpy_AS_Find_TakeOver_Account, &AccountReplies::Recv_Rpy_AS_Find_TakeOver_Account);
  HearTakeOver(answers.P_Rpy_AS_Account_Change, &AccountReplies::Recv_Rpy_AS_Account_Change);
  HearTakeOver(answers.P_Rpy_AS_InGame_Change_Account, &AccountReplies::Recv_Rpy_AS_InGame_Change_Account);
  HearTakeOver(answers.P_Rpy_AS_New_Account_Use, &AccountReplies::Recv_Rpy_AS_New_Account_Use);
}
