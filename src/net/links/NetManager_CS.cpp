#include "net/links/NetManager_CS.h"

#include "framework/pages/AppMain.h"
#include "net/links/LinkContext.h"
#include "net/links/NetCS.h"
#include "net/protocol/AppCommon.h"
#include "net/records/Chat.h"
#include "net/records/Common.h"
#include "net/records/Login.h"
#include "util/Log.h"

namespace {
using Messages = ChatC2S::Common;

template <class Record>
using ChatMethod = bool (ChatC2S::Proxy::*)(HostId, const SendContext&, const _CommonCSHeader&, const Record&);

template <class Record>
bool Send(int id, ChatMethod<Record> method, const Record& record) {
  NetCS* link = NetCS::instance();
  return link && (link->m_c2sProxy.*method)(c_serverHost, {},
                                            {.iLoginVersion = AppCommon::iLoginVersion,
                                             .byPhone = AppCommon::byPhone,
                                             .iChannelNo_CS = NetManager_CS::GetChannelNo(),
                                             .iRMIID = id},
                                            record);
}

// Whoever's line it is: the server is there and passes them on.
void HasAnswered() {
  if (NetCS* link = NetCS::instance()) link->netbase->NetMsg_Clear();
}
}  // namespace

void NetManager_CS::Send_Req_CS_Login() {
  const PlayerContext& player = PlayerContext::Current();
  Send<Req_CS_Login>(Messages::P_Req_CS_Login, &ChatC2S::Proxy::P_Req_CS_Login,
                     {.byLoginType = static_cast<uint8_t>(s_bLogin ? eLoginType_User_ReConnect : eLoginType_User),
                      .lUserNo = player.GetUserNo(),
                      .lUnionNo = s_userInfo.lUnionNo,
                      .strUserName = player.GetNick(),
                      .lJoinWarUID = s_userInfo.lJoinWarUID,
                      .byCountry = s_userInfo.byCountry,
                      .lJoinTeamWarUID = s_userInfo.lJoinTeamWarUID,
                      .byJoinTeamWarCountry = s_userInfo.byJoinTeamWarCountry});
}

void NetManager_CS::Send_Ntf_TimeStamp() {
  Send<Ntf_CS_TimeStamp>(Messages::P_Ntf_CS_TimeStamp, &ChatC2S::Proxy::P_Ntf_CS_TimeStamp, {});
}

bool NetManager_CS::Send_Ntf_CS_Chat(int64_t lMyUserNo, uint8_t byChatType, const std::string& strMsg) {
  return Send<Ntf_CS_Chat>(Messages::P_Ntf_CS_Chat, &ChatC2S::Proxy::P_Ntf_CS_Chat,
                           {.lUserNo = lMyUserNo, .byChatType = byChatType, .strMsg = strMsg});
}

void NetManager_CS::NetDisconnect() {
  s_bLogin = false;
  NetCS::Net_Disconnect();
}

void NetManager_CS::Attach(ChatS2C::Stub& server) {
  server.P_Rpy_CS_Login = [](HostId, const ReceiveContext&, const _CommonCSHeader&, const Rpy_CS_Login& reply) {
    HasAnswered();
    if (reply.byRet != eLOGIN_CS_SUCCESS) {
      Log::Warning("the chat server refuses the player: " + std::to_string(reply.byRet));
      return true;
    }
    s_bLogin = true;
    s_iChannelNo = reply.iChannelNo;
    NetCS::SetTimeStamp();
    return true;
  };
  server.P_Ntf_CS_Notice = [](HostId, const ReceiveContext&, const _CommonCSHeader&, const Ntf_CS_Notice& notice) {
    if (notice.byNoticeType == ESERVER_NOTICE_ROLLING_NOTICE) AppMain::OpenRollingMsg(notice.strNotice);
    return true;
  };
  server.P_Ntf_CS_Chat = [](HostId, const ReceiveContext&, const _CommonCSHeader&, const Ntf_CS_Chat& line) {
    HasAnswered();
    ChatContext::Current().TakeChat(line);
    return true;
  };
  server.P_Ntf_CS_Save_Chat = [](HostId, const ReceiveContext&, const _CommonCSHeader&, const Ntf_CS_Save_Chat& lines) {
    ChatContext::Current().TakeSavedChat(lines);
    return true;
  };
}
