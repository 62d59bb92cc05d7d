#include "net/messages/NetManager_GS.h"

#include <algorithm>

#include "net/links/NetGS.h"
#include "net/protocol/AppCommon.h"
#include "net/records/Common.h"
#include "util/Clock.h"

REGISTER_SCENE_CLASS(NetManager_GS)

_CommonHeader NetManager_GS::GetHeader(int id) {
  // The server knows a copy of a request by its time, so no two have the same, even when somebody turns the clock back.
  static int64_t s_lastSendTime = 0;
  s_lastSendTime = std::max(s_lastSendTime + 1, Clock::LocalNow());
  return {.iLoginVersion = AppCommon::iLoginVersion,
          .byPhone = AppCommon::byPhone,
          .lLastLoginTime = PlayerContext::Current().GetLastLoginTime(),
          .lPacketSendTime = s_lastSendTime,
          .iRmiNo = id,
          .iSeqNo = NetGS::GetSeqNo()};
}
