#pragma once

#include <cstdint>
#include <string>

#include "net/protocol/ChatProtocol.h"

// Which rooms of the chat the player hears, as the game login has told.
struct ChatUserInfo {
  uint8_t byCountry = 0;
  int64_t lJoinWarUID = 0;
  int64_t lUnionNo = 0;
  int64_t lJoinTeamWarUID = 0;
  uint8_t byJoinTeamWarCountry = 0;
};

// What is said between the game and the chat server.
class NetManager_CS {
 public:
  static void SetUserInfo(const ChatUserInfo& info) { s_userInfo = info; }
  static const ChatUserInfo& GetUserInfo() { return s_userInfo; }
  static int32_t GetChannelNo() { return s_iChannelNo; }  // 0 until the server has given one; kept over logouts

  // False while the chat can't be reached.
  static bool Send_Ntf_CS_Chat(int64_t lMyUserNo, uint8_t byChatType, const std::string& strMsg);
  static void NetDisconnect();  // the player is logged out

  // For the link.
  static void Attach(ChatS2C::Stub& server);
  static void Send_Req_CS_Login();
  static void Send_Ntf_TimeStamp();

 private:
  static inline ChatUserInfo s_userInfo;
  static inline int32_t s_iChannelNo = 0;
  static inline bool s_bLogin = false;  // the chat has let him in since the last logout
};
