/*
 * Copies war replies into records that the windows can read later; each new reply replaces what
 * the last one of its kind has told.
 */
#include "model/war/WarRecords.h"

void UserData_WarRankList::SetData(const Rpy_War_Rank& reply) {
  // Replaces the entry of this type alone; the other rankings stay.
  Ranking& ranking = m_rankings[reply.byWarRankType] = {reply.lst_rank, reply.tMyRank};
  // Of 250 entries the first 100 stay. The player's own is kept apart, so the cut can't lose it.
  if (ranking.all.size() > c_shown) ranking.all.resize(c_shown);
}

const UserData_WarRankList::Ranking& UserData_WarRankList::Find(EWAR_RANK_TYPE type) const {
  // Static, since callers get a reference that must outlive this call.
  static const Ranking s_untold;
  const auto found = m_rankings.find(type);
  return found == m_rankings.end() ? s_untold : found->second;
}

const std::vector<TWar_Rank>& UserData_WarRankList::GetWarRankList(EWAR_RANK_TYPE type) const {
  return Find(type).all;
}
const TWar_Rank& UserData_WarRankList::GetIWarRankList(EWAR_RANK_TYPE type) const {
  return Find(type).mine;
}

// Both kinds of reply pass here, so the flags are those of the latest, while each SetData replaces
// only its own list of bases.
void UserData_WarRecommend::SetDeclared(uint8_t byDeclareAtk, uint8_t byDeclareDef) {
  m_isEmpty = false;
  m_isDeclareAtk = byDeclareAtk == 1;
  m_isDeclareDef = byDeclareDef == 1;
}

void UserData_WarRecommend::SetData(const Rpy_War_Cur_Join_BasePos& reply) {
  SetDeclared(reply.byDeclareAtk, reply.byDeclareDef);
  m_joinedBaseInfos = reply.lst_cur_join_basepos;
}

void UserData_WarRecommend::SetData(const Rpy_War_Recommend_Join_BasePos& reply) {
  SetDeclared(reply.byDeclareAtk, reply.byDeclareDef);
  m_recommendBaseInfos = reply.lst_recommend_join_basepos;
}

void UserData_WarBattleJoinUserList::SetData(const Rpy_War_Battle_Join_UserList& reply) {
  m_warBattleJoinUserList.clear();
  for (const TWar_Battle_JoinUserList& user : reply.lst_userlist)
    m_warBattleJoinUserList.push_back(
        {MasterTable_WarRank::GetData(user.byWarGrade), user.strUserName, user.strUnionName});
}
