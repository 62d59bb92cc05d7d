/*
 * Keeps a fighter's arena points and record, and sorts the rewards of arena battles into sums and
 * a list of things. Both reward constructors share SetRewardData(), but differ in where the PP
 * come from.
 */
#include "model/battles/UserData_ArenaInfo.h"

#include "data/ItemTables.h"
#include "net/records/Battle.h"
#include "net/records/Common.h"

UserData_ArenaInfo::UserData_ArenaInfo(const TArenaInfo& info)
    : m_playerUserNo(info.lUserNo),
      m_playerName(info.strUserNickname),
      m_battlePointData(info.iBattlePoint),
      m_arenaMatchHistory{.win = info.iWinCount, .draw = info.iDrawCount, .lose = info.iLoseCount} {}

UserData_ArenaInfo::LevelChange UserData_ArenaInfo::SetArenaResult(int battlePoint, const ArenaMatchHistory& history) {
  // Read before SetExp() changes the points, or the old level would be lost.
  const int prev = battleLevel();
  m_arenaMatchHistory = history;
  return {prev, m_battlePointData.SetExp(battlePoint) ? battleLevel() : prev};
}

UserData_ArenaReward::UserData_ArenaReward(const TArena_ContinuousBattle& battle)
    : pp(battle.iAdd_PP),
      unionExp(battle.iAdd_UnionExp),
      battlePoint(battle.iAdd_BattlePoint),
      deckSkillExp(battle.iAdd_DeckSkillExp) {
  // The PP found in the list are ignored here, since the battle tells its own sum.
  SetRewardData(battle.lst_reward);
}

UserData_ArenaReward::UserData_ArenaReward(int battlePoint, int unionExp, int deckSkillExp,
                                           const std::vector<TReward>& rewards)
    : unionExp(unionExp), battlePoint(battlePoint), deckSkillExp(deckSkillExp) {
  pp = SetRewardData(rewards);
}

// PP and the union's experience are taken out of the list, the rest is appended. Amounts are
// assigned, not added, so of several entries for one of them the last counts. Without a union item
// in the tables, such entries stay among the things.
int UserData_ArenaReward::SetRewardData(const std::vector<TReward>& rewardList) {
  int gainedPP = 0;
  const MasterData_Item* ofUnion = MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::Union);
  for (const TReward& reward : rewardList)
    if (reward.byReward_Type == EREWARD_ITEM && reward.iReward_PID == EITEM_PID_PP)
      gainedPP = reward.iReward_DeltaCnt;
    else if (reward.byReward_Type == EREWARD_ITEM && ofUnion && reward.iReward_PID == ofUnion->PID)
      unionExp = reward.iReward_DeltaCnt;  // others have gained some for it, too, or it is another union now
    else
      rewards.push_back({.pid = reward.iReward_PID, .qty = reward.iReward_DeltaCnt});
  return gainedPP;
}
