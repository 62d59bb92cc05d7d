#pragma once

#include <optional>
#include <string>
#include <vector>

#include "data/CBDefine.h"
#include "net/records/Friend.h"
#include "util/Singleton.h"

struct Rpy_Test_Battle_Play;

// Another player, as lists of friends show him. Without a number there is none.
struct FriendInfo {
  FriendInfo() = default;
  explicit FriendInfo(const TFriend& player);

  int64_t userNo = 0;
  EFRIEND_TYPE type = {};
  std::string name;
  int barqueLv = 0, battleLv = 0;
  CBDefine::COUNTRY country = CBDefine::COUNTRY::NONE;
  bool isTestBattle = false;  // fought already
};

// The player's friends, and whoever he last asked for: those who want to be friends, those he waits for, or those he
// doesn't want to hear of.
class UserData_Friend : public SingletonT<UserData_Friend> {
 public:
  using FriendList = std::vector<FriendInfo>;

  // What others type in to find him.
  static std::string MyFriendID() { return instance() ? instance()->m_myFriendID : std::string(); }
  static void SetMyFriendID(const std::string& id);
  static int CurFriendCnt() { return static_cast<int>(GetMyFriendList().size()); }
  static int MaxFriendCnt() { return instance() ? instance()->m_maxFriendCnt : 0; }

  static FriendList GetMyFriendList() { return instance() ? instance()->m_myFriendList : FriendList(); }
  static FriendList GetFriendList() { return instance() ? instance()->m_friendList : FriendList(); }
  static FriendList GetFriendSearchList() { return instance() ? instance()->m_friendSearchList : FriendList(); }
  static FriendInfo GetMyFriendInfo(int64_t userNo) { return Find(GetMyFriendList(), userNo); }
  static FriendInfo GetFriendInfo(int64_t userNo) { return Find(GetFriendList(), userNo); }
  static FriendInfo GetFriendSearchInfo(int64_t userNo) { return Find(GetFriendSearchList(), userNo); }
  static void ReleaseFriendSearchList();

  // Somebody who is in none of these lists is told of: he may turn out to be a friend already.
  static void Send_Req_Friend_Supervise(EFRIEND_SUPERVISE_TYPE type, int64_t userNo, TFriend shown = {});

  static void Recv_Rpy_Friend_List(const Rpy_Friend_List& reply);
  static void Recv_Rpy_Friend_Find(const Rpy_Friend_Find& reply);
  // Both tell the windows behind them, in the reply, what the other is to the player now.
  static void Recv_Rpy_Friend_Supervise(Rpy_Friend_Supervise& reply);
  static void Recv_Rpy_Friend_Supervise_Failed(Rpy_Friend_Supervise& reply);
  static void Recv_Rpy_Test_Battle_Play(const Rpy_Test_Battle_Play& reply);

 private:
  static FriendInfo Find(const FriendList& list, int64_t userNo);
  static TFriend TargetAsShown();

  FriendList m_myFriendList, m_friendList, m_friendSearchList;
  std::string m_myFriendID;
  int m_maxFriendCnt = 0;
  TFriend m_target;  // of the last request
  EFRIEND_SUPERVISE_TYPE m_wish = EFRIEND_APPLY;
};
