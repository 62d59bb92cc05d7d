#include "model/tournaments/UserData_TournamentMatch.h"

#include "model/account/UserData_Account.h"

UserData_TournamentMatch::UserData_TournamentMatch(int rounds, const TTournament_Match& match)
    : Round(static_cast<uint8_t>(rounds - RoundsLeftAtStep(match.iBattleTournamentStep) + 1)),
      BattleTournamentStep(match.iBattleTournamentStep),
      WinState(static_cast<ETOURNAMENT_WIN_STATE>(match.byWinIndex)),
      BattleUID(match.lBattleUID),
      BattleOrder(match.iBattleOrder),
      MatchUserNo1(match.lMatchUserNo1),
      MatchUserName1(match.strMatchUserName1),
      MatchUser_EntryOrder1(match.iMatchUser_EntryOrder1),
      MatchUserNo2(match.lMatchUserNo2),
      MatchUserName2(match.strMatchUserName2),
      MatchUser_EntryOrder2(match.iMatchUser_EntryOrder2),
      MyUserNoIdx(MatchUserNo1 == UserData_Account::userNo()   ? 1
                  : MatchUserNo2 == UserData_Account::userNo() ? 2
                                                               : 0) {}

UserData_TournamentRecord::UserData_TournamentRecord(const Rpy_Tournament_Battle_Record& reply)
    : UserNo(reply.lTargetUserNo),
      CurTournament_LastStep(reply.iCurTournament_LastStep),
      BeforeTournament_LastStep(reply.iBeforeTournament_LastStep),
      UserName(reply.strTargetUserName),
      Country(reply.byTargetCountry),
      UnionName(reply.strTargetUnionName),
      ListBattleRecord(reply.lst_battle_record) {}
