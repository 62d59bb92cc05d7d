#pragma once

#include <cstdint>
#include <string>

#include "util/Provided.h"

namespace GameS2C {
class Stub;
}
struct Ntf_CS_Chat;
struct Ntf_CS_Save_Chat;
struct Rpy_AS_Account_Change;
struct Rpy_AS_Find_TakeOver_Account;
struct Rpy_AS_InGame_Change_Account;
struct Rpy_AS_Login;
struct Rpy_AS_New_Account_Use;
struct Rpy_AS_Version_Check;

// What the links to the servers ask of the game above them, and whom they tell. Each part of the game answers for
// itself.

// Who plays, as far as the servers have said.
class PlayerContext : public Provided<PlayerContext> {
 public:
  virtual std::string GetUserSerial() const { return {}; }
  virtual std::string GetNick() const { return {}; }
  virtual int64_t GetUserNo() const { return 0; }
  virtual int64_t GetLastLoginTime() const { return 1; }

  // A battle begins or ends: what the last one brought its deck skill isn't shown any more.
  virtual void ClearRecvDeckSkillExp() {}
  // After every reply of the game server, whether it succeeded or not: a new day may have begun there.
  virtual void CheckDayOver([[maybe_unused]] int replyID) {}
};

// How the player has signed in.
class SignInContext : public Provided<SignInContext> {
 public:
  struct Member {
    std::string id;
    uint8_t type = 0;  // DEF_USER_TYPE
    std::string token;
  };

  // What the account server is asked to sign in: the last login that was stored, with the token of the running one.
  virtual Member GetLastLogin() const { return {}; }
  virtual uint8_t GetMemberType() const { return 0; }
};

// An account on its way from one sign-in to another.
class TakeOverContext : public Provided<TakeOverContext> {
 public:
  virtual std::string GetTakeOverID() const { return {}; }
  virtual std::string GetTakeOverPassword() const { return {}; }
  virtual SignInContext::Member GetCurMember() const { return {}; }
  virtual SignInContext::Member GetNewMember() const { return {}; }
  virtual void OnFailedChange() {}
};

// The red dots on the buttons.
class BadgeContext : public Provided<BadgeContext> {
 public:
  virtual void SetServerAlarm([[maybe_unused]] int32_t alarmBits) {}
};

// What others say.
class ChatContext : public Provided<ChatContext> {
 public:
  virtual void TakeChat(const Ntf_CS_Chat&) {}
  virtual void TakeSavedChat(const Ntf_CS_Save_Chat&) {}
};

// The talk with the game server. Its link connects, listens and keeps the line alive, and asks here what to say.
class GameSession : public Provided<GameSession> {
 public:
  // Fills the slots with what takes the replies.
  virtual void Attach(GameS2C::Stub&) {}

  virtual bool IsLoggedIn() const { return false; }       // from the last start-up list on, until the logout
  virtual bool IsMemberChecked() const { return false; }  // once in this run
  virtual bool IsLoginAnswered() const { return false; }  // on this connection
  virtual bool IsStuck() const { return false; }          // only a new connection helps

  virtual void OnConnecting() {}
  virtual void OnConnected() {}  // the login begins, for a logged-in player once more
  virtual void OnEnd() {}        // he is logged out, or signs in anew
  virtual void SendTimeStamp() {}
};

// The main controller, as the account server's replies reach it.
class AccountReplies : public Provided<AccountReplies> {
 public:
  virtual void Recv_Rpy_AS_Version_Check(const Rpy_AS_Version_Check&) {}
  virtual void Recv_Rpy_AS_Login(const Rpy_AS_Login&) {}  // whatever the result
  virtual void Recv_Rpy_AS_Find_TakeOver_Account(const Rpy_AS_Find_TakeOver_Account&) {}
  virtual void Recv_Rpy_AS_Account_Change(const Rpy_AS_Account_Change&) {}
  virtual void Recv_Rpy_AS_InGame_Change_Account(const Rpy_AS_InGame_Change_Account&) {}
  virtual void Recv_Rpy_AS_New_Account_Use(const Rpy_AS_New_Account_Use&) {}
};
