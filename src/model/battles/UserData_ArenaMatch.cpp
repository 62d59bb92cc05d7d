/*
 * Passes the server's arena replies on to the player's info, the stage and the result window. An
 * info reply makes the arena stage the chosen battle; a start reply updates points and rewards,
 * and Fight() then plays it out.
 */
#include "model/battles/UserData_ArenaMatch.h"

#include <algorithm>

#include "model/battles/BattleData.h"

std::shared_ptr<IUserData_ArenaResultReward> UserData_ArenaMatch::GetArenaResultReward() const {
  // While a battle of a run is being watched, its own rewards go before those of the whole start.
  if (const auto& watched = m_arenaStageData->currMultiBattleResultForInGame()) return watched;
  return m_arenaResult;
}

void UserData_ArenaMatch::Recv_Rpy_Arena_Info(const Rpy_Arena_Info& reply) {
  SetMyArenaInfo(reply.tMyArenaInfo);
  m_matchArenaInfo = std::make_shared<UserData_ArenaInfo>(reply.tMatchArenaInfo);
  m_arenaStageData->Recv_Rpy_Arena_Info(reply);
  // Also drops the battle fought against the earlier opponent.
  BattleData::SetBattleStageData(m_arenaStageData);
}

void UserData_ArenaMatch::SetArenaResult(int battlePoint, const ArenaMatchHistory& history,
                                         const BattleBarqueExpRewardData& ship, int addUnionExp, int addDeckSkillExp,
                                         const std::vector<TReward>& rewards) {
  // Must be read before SetArenaResult() stores the new total: from 1200 to 1185 the reward shows
  // -15. Without the player's info, the whole total counts as gained and both levels are 0.
  const int pointsBefore = m_myArenaInfo ? m_myArenaInfo->battlePoint() : 0;
  const auto level =
      m_myArenaInfo ? m_myArenaInfo->SetArenaResult(battlePoint, history) : UserData_ArenaInfo::LevelChange();
  m_arenaResult = std::make_shared<UserData_ArenaResult>(
      ship, UserData_ArenaReward(battlePoint - pointsBefore, addUnionExp, addDeckSkillExp, rewards), level);
}

void UserData_ArenaMatch::Recv_Rpy_Arena_Start(const Rpy_Arena_Start& reply, const BattleBarqueExpRewardData& ship,
                                               int addUnionExp, int addDeckSkillExp) {
  SetArenaResult(reply.iBattlePoint, {reply.iWinCount, reply.iDrawCount, reply.iLoseCount}, ship, addUnionExp,
                 addDeckSkillExp, reply.lst_reward);
}
void UserData_ArenaMatch::Fight(const Rpy_Arena_Start& reply) {
  // The stage needs the reply first, because FightAnew() has the chosen stage make the battle at
  // once.
  m_arenaStageData->Recv_Rpy_Arena_Start(reply);
  BattleData::FightAnew();
}

// What came several times is told once.
void UserData_ArenaMatch::Recv_Rpy_Arena_Continuous_Start(const Rpy_Arena_Continuous_Start& reply,
                                                          const BattleBarqueExpRewardData& ship, int addUnionExp) {
  int deckSkillExp = 0;
  std::vector<TReward> total;
  for (const TArena_ContinuousBattle& battle : reply.lst_battle_result) {
    deckSkillExp += battle.iAdd_DeckSkillExp;
    for (const TReward& reward : battle.lst_reward) {
      const auto known = std::ranges::find_if(total, [&](const TReward& each) {
        // Type and PID must both agree, so a card and an item with the same number stay apart.
        // Three and four of one item become a single entry of seven, which also matters for PP,
        // where the reward keeps only the last entry.
        return each.byReward_Type == reward.byReward_Type && each.iReward_PID == reward.iReward_PID;
      });
      if (known == total.end())
        total.push_back(reward);
      else
        known->iReward_DeltaCnt += reward.iReward_DeltaCnt;
    }
  }
  SetArenaResult(reply.iBattlePoint, {reply.iWinCount, reply.iDrawCount, reply.iLoseCount}, ship, addUnionExp,
                 deckSkillExp, total);
  m_arenaStageData->Recv_Rpy_Arena_Continuous_Start(reply);
}
