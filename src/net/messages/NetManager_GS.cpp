#include "net/messages/NetManager_GS.h"

#include <algorithm>

#include "framework/base/TimeEventManager.h"
#include "framework/pages/AppMain.h"
#include "net/links/LogWrite.h"
#include "net/links/NetGS.h"
#include "net/links/NetManager_CS.h"
#include "net/protocol/AppCommon.h"
#include "net/records/Common.h"
#include "net/records/Login.h"
#include "util/Clock.h"
#include "util/FindRow.h"

REGISTER_SCENE_CLASS(NetManager_GS)

eSent NetManager_GS::s_answered = eSent::Notice;

_CommonHeader NetManager_GS::GetHeader(int id) {
  // The server knows a copy of a request by its time, so no two have the same, even when somebody turns the clock back.
  static int64_t s_lastSendTime = 0;
  s_lastSendTime = std::max(s_lastSendTime + 1, Clock::LocalNow());
  return {.iLoginVersion = AppCommon::iLoginVersion,
          .byPhone = AppCommon::byPhone,
          .iChannelNo_CS = NetManager_CS::GetChannelNo(),
          .lLastLoginTime = PlayerContext::Current().GetLastLoginTime(),
          .lPacketSendTime = s_lastSendTime,
          .iRmiNo = id,
          .iSeqNo = NetGS::GetSeqNo()};
}

void NetManager_GS::Quietly(const Action& ask) {
  if (NetGS* link = NetGS::instance()) link->netbase->Quietly(ask);
}
bool NetManager_GS::IsAskedQuietly() {
  return s_answered == eSent::Aside;
}
bool NetManager_GS::IsUnasked() {
  return s_answered == eSent::Notice;
}

eSent NetManager_GS::FuncRecvCommon(const _CommonHeader& Hd, int replyID, eAnswer answer) {
  NetBase& netbase = *NetGS::instance()->netbase;
  eSent answered = eSent::Notice;
  if (answer == eAnswer::Part) answered = netbase.NetMsg_Heard(Hd.iRmiNo);
  if (answer == eAnswer::Whole) answered = netbase.NetMsg_Pop(Hd.iRmiNo);
  TimeEventManager::SetServerTime(Hd.lServerTime, false);
  BadgeContext::Current().SetServerAlarm(Hd.iAlarm);
  PlayerContext::Current().CheckDayOver(replyID);
  return answered;
}

void NetManager_GS::GiveUp(std::span<const int> requestIDs) {
  if (NetGS* link = NetGS::instance())
    for (const int id : requestIDs)
      while (link->netbase->NetMsg_Pop(id) != eSent::Notice) {
      }
}

void NetManager_GS::Recv_Ntf_Notice(const Ntf_Notice& notice) {
  struct Text {
    int byNoticeType;
    const char* idText;
  };
  static constexpr Text s_texts[] = {
      {ESERVER_NOTICE_SERVER_CHECK, "NETMSG_00179"},        {ESERVER_NOTICE_USER_KICK, "NETMSG_00194"},
      {ESERVER_NOTICE_DUPLAICATION_KICK, "NETMSG_00193"},   {ESERVER_NOTICE_LOGIN_VERSION_ERROR, "NETMSG_00195"},
      {ESERVER_NOTICE_PACKET_SEQ_NO_ERROR, "NETMSG_00196"}, {ESERVER_NOTICE_TOKEN_ERROR, "NETMSG_00193"},
      {ESERVER_NOTICE_DLL_VERSION_ERROR, "NETMSG_00270"},   {ESERVER_RE_CONNECT, "NETMSG_00323"}};
  const Text* text = FindRow(s_texts, &Text::byNoticeType, notice.byNoticeType);
  const bool isRolling = notice.byNoticeType == ESERVER_NOTICE_ROLLING_NOTICE;
  const bool isLast = notice.byIsClose == 1;
  if (isRolling) AppMain::OpenRollingMsg(notice.strNotice);
  LogWrite::SendLogNoticeMessage(text ? text->idText : "NETMSG_00332", !isRolling, isLast,
                                 notice.byNoticeType == ESERVER_RE_CONNECT);
  if (isLast) NetGS::Net_Disconnect();
}
