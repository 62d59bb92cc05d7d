/*
 * Takes the replies for which passing on a success and showing a refusal isn't enough. A refusal
 * may also be told to the game, so that it can react, or lead to another request instead of a
 * plain message. Some good replies set off a further request, at once or after a delay. The
 * methods are called by the receivers that Attach builds, so FuncRecvCommon has already run for
 * the reply.
 */
#include "framework/messages/WinMsgBox.h"
#include "net/links/NetAS.h"
#include "net/messages/ErrorMessages.h"
#include "net/messages/GameReplies.h"
#include "net/messages/NetManager_GS.h"
#include "net/protocol/GameRecords.h"

// The replies that lead to more than themselves, and refusals that somebody else has to know of.

namespace {
constexpr double c_tournamentDelay = 2.5;  // until the server's list shows what has changed

// Each call waits on its own, so a tournament created and cancelled within 2.5 seconds leads to
// two requests for the list.
Routine AskForTournamentsLater() {
  co_await RealSeconds(c_tournamentDelay);
  NetManager_GS::Quietly(NetManager_GS::Send_Req_Tournament_List);
}
}  // namespace

// One result besides success isn't treated as an error: it opens a connection to the account
// server, and no message is shown.
void NetManager_GS::Recv_Rpy_Check_AccountChange(Rpy_Check_AccountChange& rpy) {
  switch (rpy.byRet) {
    case EACCOUNT_TURNOVER_RESULT_SUCCESS:
      return GameReplies::Current().Recv_Rpy_Check_AccountChange(rpy);
    case EAACOUNT_CHANGE_NOT_NEW_DATA:  // nobody plays behind the new sign-in: the guest's account moves there
      return NetAS::Connect_AS(ECONNECT_CHANGE_ACCOUNT_GUEST_TO_OS);
    default:
      return ErrorMessage_AccountTurnOver(rpy.byRet);
  }
}

void NetManager_GS::Recv_Rpy_DeckSet(Rpy_DeckSet& rpy) {
  if (rpy.byRet == EDECK_SUCCESS) return GameReplies::Current().Recv_Rpy_DeckSet(rpy);
  ErrorMessage_Deck(rpy.byRet);
  GameReplies::Current().Recv_Rpy_DeckSetFail(rpy.byDeckSetType);
}

void NetManager_GS::Recv_Rpy_Arena_Info(Rpy_Arena_Info& rpy) {
  if (rpy.byRet == EARENA_RESULT_SUCCESS) return GameReplies::Current().Recv_Rpy_Arena_Info(rpy);
  ErrorMessage_Arena(rpy.byRet);
  GameReplies::Current().Recv_Rpy_Arena_InfoFail();
}

void NetManager_GS::Recv_Rpy_Arena_Start(Rpy_Arena_Start& rpy) {
  if (rpy.byRet == EARENA_RESULT_SUCCESS) return GameReplies::Current().Recv_Rpy_Arena_Start(rpy);
  // The box gets Send_Req_Arena_Info as its action, so this refusal can lead to fresh arena info
  // and not just to a text.
  if (rpy.byRet == EARENA_RESULT_INVALID_MATCH_INFO)
    return WinMsgBox::OpenErrorMessage("NETMSG_00268", Send_Req_Arena_Info);
  ErrorMessage_Arena(rpy.byRet);
}

void NetManager_GS::Recv_Rpy_Tournament_Create(Rpy_Tournament_Create& rpy) {
  if (rpy.byRet != ETOURNAMENT_RESULT_SUCCESS) return ErrorMessage_Tournament(rpy.byRet);
  GameReplies::Current().Recv_Rpy_Tournament_Create(rpy);
  // The routine belongs to this object, so StopAllRoutines in OnEnd also stops a wait that is
  // still running, and its request is never sent.
  StartRoutine(AskForTournamentsLater());
}

void NetManager_GS::Recv_Rpy_Tournament_Cancel(Rpy_Tournament_Cancel& rpy) {
  if (rpy.byRet != ETOURNAMENT_RESULT_SUCCESS) return ErrorMessage_Tournament(rpy.byRet);
  GameReplies::Current().Recv_Rpy_Tournament_Cancel(rpy);
  StartRoutine(AskForTournamentsLater());
}

void NetManager_GS::Recv_Rpy_War_Info(Rpy_War_Info& rpy) {
  if (rpy.byRet == EWAR_RESULT_SUCCESS) return GameReplies::Current().Recv_Rpy_War_Info(rpy);
  GameReplies::Current().Recv_Rpy_War_InfoFail();
  ErrorMessage_War(rpy.byRet);
}

// Can't be refused.
void NetManager_GS::Recv_Rpy_War_Simple_Info(Rpy_War_Simple_Info& rpy) {
  GameReplies::Current().Recv_Rpy_War_Simple_Info(rpy);
}

// Some refusals are answers that the war menu goes on with.
void NetManager_GS::Recv_Rpy_War_Nation_Match_Join_Check(Rpy_War_Nation_Match_Join_Check& rpy) {
  // Kept before the game gets the record, which a handler may change; the test below needs the
  // result as the server sent it.
  const uint8_t byRet = rpy.byRet;
  GameReplies::Current().Recv_Rpy_War_Nation_Match_Join_Check(rpy);
  // Only these four results stay without a message. The game has been given the reply in every
  // case.
  if (byRet != EWAR_RESULT_SUCCESS && byRet != EWAR_RESULT_CAN_FIRST_JOIN &&
      byRet != EWAR_RESULT_NOT_HAVE_FIRST_JOIN_TICKET && byRet != EWAR_RESULT_NOT_FIRST_JOIN_STATE)
    ErrorMessage_War(byRet);
}

void NetManager_GS::Recv_Rpy_War_Battle_Declare(Rpy_War_Battle_Declare& rpy) {
  if (rpy.byRet == EWAR_RESULT_SUCCESS) return GameReplies::Current().Recv_Rpy_War_Battle_Declare(rpy);
  if (rpy.byRet == EWAR_RESULT_NOT_ENOUGH_WAR_POWER) return GameReplies::Current().Recv_Error_NotEnoughWarPower();
  ErrorMessage_War(rpy.byRet);
}

void NetManager_GS::Recv_Rpy_War_Battle_Join(Rpy_War_Battle_Join& rpy) {
  if (rpy.byRet == EWAR_RESULT_SUCCESS) return GameReplies::Current().Recv_Rpy_War_Battle_Join(rpy);
  if (rpy.byRet == EWAR_RESULT_NOT_ENOUGH_WAR_POWER) return GameReplies::Current().Recv_Error_NotEnoughWarPower();
  ErrorMessage_War(rpy.byRet);
}

void NetManager_GS::Recv_Rpy_PanelMissionList(Rpy_PanelMissionList& rpy) {
  const bool isGood = rpy.byRet == ERESULT_PANEL_MISSION_SUCCESS;
  // A refusal arrives as null, so the receiver must test the pointer before it reads the list.
  GameReplies::Current().Recv_Rpy_PanelMissionList(isGood ? &rpy : nullptr);
  if (!isGood) ErrorMessage_PanelMission(rpy.byRet);
}

void NetManager_GS::Recv_Rpy_Attendance_List(Rpy_Attendance_List& rpy) {
  if (rpy.byRet != EATTENDANCE_RESULT_SUCCESS) return ErrorMessage_Attendance_List(rpy.byRet);
  GameReplies::Current().Recv_Rpy_Attendance_List(rpy);
  // The notice popup is asked for only after a good attendance list, once the game has taken it.
  Send_Req_Popup_Notice();
}

void NetManager_GS::Recv_Rpy_Friend_Supervise(Rpy_Friend_Supervise& rpy) {
  if (rpy.byRet == EFRIEND_RESULT_SUCCESS) return GameReplies::Current().Recv_Rpy_Friend_Supervise(rpy);
  ErrorMessage_Friend(rpy.byRet);
  GameReplies::Current().Recv_Rpy_Friend_Supervise_Failed(rpy);
}
