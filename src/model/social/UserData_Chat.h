#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

#include "net/records/Chat.h"
#include "util/Event.h"
#include "util/Singleton.h"

// What people say, in four channels: already cut into lines, short ones for the lobby's preview and long ones for the
// chat window. Everything in it comes from the server, the player's own words too.
class UserData_Chat : public SingletonT<UserData_Chat> {
 public:
  // The channel, whether the player said it, and whether anybody did: notices are no news.
  using RecvChatEvent = Event<uint8_t, bool, bool>;
  using PreViewChatEvent = Event<uint8_t, bool>;  // the channel, and whether its preview is on

  static constexpr uint8_t c_noChannel = 255;

  static bool SendChat(uint8_t byChatType, std::string chatText);  // false when it hasn't gone out

  // The channel whose lines are on the screen; c_noChannel for none.
  static void ChangeTab(uint8_t byType);
  static uint8_t PreChatTab() { return instance() ? instance()->m_preChatTab : c_noChannel; }
  static void SetActivePreviewType(uint8_t byType, bool bActive);
  static bool GetActivePreviewType(uint8_t byType);

  // Long lines when bChatSize is set.
  static int ChatTextCount(uint8_t byType, bool bChatSize);
  static std::string GetNormalChatText(uint8_t byType, int idx, bool bChatSize);
  // Where the newest message begins among the short lines, and whether it has more than two.
  static int CurNickLine() { return instance() ? instance()->m_curNickLine : 0; }
  static bool HaveLine() { return instance() && instance()->m_haveLine; }

  static void AddListener(RecvChatEvent::Listener fn);
  static void RemoveListener(const RecvChatEvent::Listener& fn);
  static void AddChatPreviewListener(PreViewChatEvent::Listener fn);
  static void RemoveChatPreviewListener(const PreViewChatEvent::Listener& fn);

  static void Recv_Ntf_CS_Chat(const Ntf_CS_Chat& msg);
  static void Recv_Ntf_CS_Save_Chat(const Ntf_CS_Save_Chat& msg);  // what was said before the player came
  static void BeginAnew(uint8_t byType);                           // others talk there from now on
  static void Clear();

 protected:
  void OnRelease() override;

 private:
  using Lines = std::vector<std::string>;

  void ChatText(ECHAT_TYPE type, const std::string& chat, bool isMyChat, bool bAlarm);
  const Lines& GetLines(uint8_t byType, bool bChatSize);

  std::map<std::pair<bool, int>, Lines> m_dicChatList;  // by bChatSize and channel
  uint8_t m_curChatTab = c_noChannel, m_preChatTab = c_noChannel;
  int m_curNickLine = 0;
  bool m_haveLine = false;
  std::array<std::string, 4> m_lastChat;
  RecvChatEvent m_onRecvChat;
  PreViewChatEvent m_onPreviewChat;
};
