/*
 * Keeps the player's friends, one further list of other players and the result of a search in step
 * with the server's replies. A request first notes whom it concerns and what was wished, because
 * the replies are read against that note. Success and refusal both change the lists and also write
 * into the reply what the other player now is, for the windows that read it afterwards. A player
 * number of 0 means nobody throughout.
 */
#include "model/social/UserData_Friend.h"

#include <algorithm>

#include "framework/messages/WinMsgBox.h"
#include "framework/texts/TypedText.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Battle.h"

namespace {
using FriendList = UserData_Friend::FriendList;

// Gives an iterator into the list itself, so callers can change or erase the entry; it is end()
// when there is none.
auto FindIn(FriendList& list, int64_t userNo) {
  return std::ranges::find(list, userNo, &FriendInfo::userNo);
}

void SetFriendType(FriendList& list, int64_t userNo, EFRIEND_TYPE type) {
  if (const auto found = FindIn(list, userNo); found != list.end()) found->type = type;
}

// Somebody who is listed already keeps his entry as it was, type included, so no number is added
// twice.
void AddFriendInfo(FriendList& list, const TFriend& player) {
  if (FindIn(list, player.lUserNo) == list.end()) list.emplace_back(player);
}

void RemoveFriendInfo(FriendList& list, int64_t userNo) {
  if (const auto found = FindIn(list, userNo); found != list.end()) list.erase(found);
}
}  // namespace

FriendInfo::FriendInfo(const TFriend& player)
    : userNo(player.lUserNo),
      type(static_cast<EFRIEND_TYPE>(player.byFriendType)),
      name(player.strUserName),
      barqueLv(player.iUserLevel),
      battleLv(player.iBattleLevel),
      country(static_cast<CBDefine::COUNTRY>(player.byCountry)),
      isTestBattle(player.byTestBattle == 1) {}

// Returns a copy; one with userNo 0 means that nobody was found.
FriendInfo UserData_Friend::Find(const FriendList& list, int64_t userNo) {
  const auto found = std::ranges::find(list, userNo, &FriendInfo::userNo);
  return found == list.end() ? FriendInfo() : *found;
}

void UserData_Friend::SetMyFriendID(const std::string& id) {
  if (instance()) instance()->m_myFriendID = id;
}

void UserData_Friend::ReleaseFriendSearchList() {
  if (instance()) instance()->m_friendSearchList.clear();
}

void UserData_Friend::Send_Req_Friend_Supervise(EFRIEND_SUPERVISE_TYPE type, int64_t userNo, TFriend shown) {
  if (!instance()) return;
  // The number is set here, so the caller may leave out what is shown. Only the latest request is
  // remembered: a second one sent before the reply replaces the first.
  shown.lUserNo = userNo;
  instance()->m_target = std::move(shown);
  instance()->m_wish = type;
  NetManager_GS::Send_Req_Friend_Supervise({.bySuperviseType = static_cast<uint8_t>(type), .lUserNo = userNo});
}

void UserData_Friend::Recv_Rpy_Friend_List(const Rpy_Friend_List& reply) {
  if (!instance()) return;
  instance()->m_maxFriendCnt = reply.byMaxFriendCount;
  // Friends have their own list; any other type replaces m_friendList, whichever kind was in it
  // before.
  FriendList& list = reply.byFriendType == EFRIEND ? instance()->m_myFriendList : instance()->m_friendList;
  list.clear();
  for (const TFriend& player : reply.lst_friend)
    if (player.lUserNo) list.emplace_back(player);
}

void UserData_Friend::Recv_Rpy_Friend_Find(const Rpy_Friend_Find& reply) {
  // Cleared before the reply is looked at, so a search without a result leaves an empty list and
  // not the previous find.
  ReleaseFriendSearchList();
  if (instance() && reply.tFriend.lUserNo) instance()->m_friendSearchList.emplace_back(reply.tFriend);
}

void UserData_Friend::Recv_Rpy_Friend_Supervise(Rpy_Friend_Supervise& reply) {
  if (!instance()) return;
  FriendList &friends = instance()->m_myFriendList, &found = instance()->m_friendSearchList;
  const int64_t target = instance()->m_target.lUserNo;
  switch (reply.bySuperviseType) {
    case EFRIEND_APPLY:
      WinMsgBox::OpenMessage({.idMsg = "FRIEND00107", .buttonData = {{eMsgBoxButton::OK}}});
      SetFriendType(friends, target, EWAIT_APPLY);
      SetFriendType(found, target, EWAIT_APPLY);
      // Tells the windows that the request is pending. It returns instead of breaking off the
      // switch, so the steps below don't remove the other player from m_friendList.
      reply.tFriend.byFriendType = EWAIT_APPLY;
      return;
    case EFRIEND_WAB_INVITE:
      return;
    case EFRIEND_APPROVAL:
      AddFriendInfo(friends, reply.tFriend);
      break;
    case EFRIEND_APPLY_CANCEL:  // whose request, his own or the one that he has accepted too late?
      // The reply is the same in both cases; the wish tells them apart. Only a player who has just
      // tried to accept is told that the request was taken back.
      if (instance()->m_wish == EFRIEND_APPROVAL)
        WinMsgBox::OpenMessage({.idMsg = "FRIEND_TAKEN_BACK",
                                .argsMsg = {TypedText(reply.tFriend.strUserName)},
                                .buttonData = {eMsgBoxButton::OK}});
      break;
    case EFRIEND_CANCEL:
      RemoveFriendInfo(friends, target);
      break;
    case EFRIEND_BLACKLIST:
      RemoveFriendInfo(friends, target);
      // Set before the break because the step after the switch copies this type into the search
      // result.
      reply.tFriend.byFriendType = EBLACK_LIST;
      break;
  }
  // Shared by the cases that settle the matter: the search result takes on the new type, and the
  // other player leaves the list he was picked from.
  SetFriendType(found, target, static_cast<EFRIEND_TYPE>(reply.tFriend.byFriendType));
  RemoveFriendInfo(instance()->m_friendList, reply.tFriend.lUserNo);
}

// A refusal doesn't say who somebody is, but the list or window in which the player has chosen him does.
TFriend UserData_Friend::TargetAsShown() {
  const int64_t userNo = instance()->m_target.lUserNo;
  // The search result goes before the list, and what was handed over with the request is the last
  // resort. The type isn't filled in from the lists; the caller sets it.
  for (const FriendList* list : {&instance()->m_friendSearchList, &instance()->m_friendList})
    if (const FriendInfo shown = Find(*list, userNo); shown.userNo)
      return {.lUserNo = userNo,
              .strUserName = shown.name,
              .byCountry = static_cast<uint8_t>(shown.country),
              .iUserLevel = shown.barqueLv,
              .byTestBattle = shown.isTestBattle,
              .iBattleLevel = shown.battleLv};
  return instance()->m_target;
}

// The server knew more than this device: what the other is to the player is put right.
void UserData_Friend::Recv_Rpy_Friend_Supervise_Failed(Rpy_Friend_Supervise& reply) {
  if (!instance()) return;
  // An empty type stands for refusals that say nothing about what the two are to each other; for
  // these the reply and the lists stay unchanged.
  const EFRIEND_TYPE type = reply.byRet == EFRIEND_RESULT_ALREADY_FRIEND      ? EFRIEND
                            : reply.byRet == EFRIEND_RESULT_ALREADY_APPLY     ? EWAIT_APPLY
                            : reply.byRet == EFRIEND_RESULT_NOT_FRIEND_TARGET ? EBLACK_LIST
                                                                              : EFRIEND_TYPE();
  if (type == EFRIEND_TYPE()) return;
  reply.tFriend = TargetAsShown();
  // Must follow the assignment above, which replaces the whole record.
  reply.tFriend.byFriendType = static_cast<uint8_t>(type);
  AddFriendInfo(type == EFRIEND ? instance()->m_myFriendList : instance()->m_friendList, reply.tFriend);
}

// Only sets marks and never takes one away; they last until the list of friends is received anew.
// Battles of another kind, or with somebody who isn't a friend, are passed over.
void UserData_Friend::Recv_Rpy_Test_Battle_Play(const Rpy_Test_Battle_Play& reply) {
  if (!instance()) return;
  FriendList& friends = instance()->m_myFriendList;
  for (const TTEST_BATTLE& battle : reply.lst_test_battle_user)
    if (const auto found = FindIn(friends, battle.lUserNo);
        battle.byTestBattleType == EFRIEND_BATTLE && found != friends.end())
      found->isTestBattle = true;
}
