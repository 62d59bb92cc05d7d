/*
 * Hands a recorded tournament battle to the replay; winner 1 becomes the left side, 2 the right,
 * and other values fall back to winTeamServerIndex().
 */
#include "model/tournaments/UserData_TournamentStage.h"

#include "net/records/Tournament.h"

void UserData_TournamentStage::Recv_Rpy_Tournament_Battle_Replay(const Rpy_Tournament_Battle_Replay& reply) {
  const int winner = reply.byWinTeamIndex == 1   ? Battle::LEFT_TEAM_INDEX
                     : reply.byWinTeamIndex == 2 ? Battle::RIGHT_TEAM_INDEX
                                                 : winTeamServerIndex();
  SetReplay(reply.tPreAtk_Deck, reply.tAfterDef_Deck, reply.iBattle_RandomSeed, winner);
}
