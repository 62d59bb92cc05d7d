#include "server/unions/UnionRecords.h"

#include <algorithm>

#include "server/Member.h"
#include "server/neighbours/Somebody.h"

TUnion UnionRecords::Describe(const Member& asker, int64_t no) {
  TUnion found;
  const auto row = asker.db.First<std::string, uint8_t, int, uint8_t, int, std::string, uint8_t, int64_t, int>(
      "SELECT name, country, emblem, members, exp, notice, is_open, "
      "(SELECT player FROM union_member WHERE union_no = no AND grade = ?2), "
      "(SELECT sum(exp) FROM union_member WHERE union_no = no) FROM unions WHERE no = ?1",
      no, EUNION_MASTER);
  if (!row) return found;
  found.lUnionNo = no;
  std::tie(found.strUnionName, found.byCountry, found.iEmblem, found.byCurMemberCnt, found.iUnionExp, found.strNotice,
           found.byOpen, found.lMasterUserNo, found.iSumDoate) = *row;
  found.strMasterName = Somebody::Find(asker, found.lMasterUserNo).name;
  return found;
}

TUnionMember UnionRecords::DescribeMember(const Member& asker, int64_t player) {
  const Somebody he = Somebody::Find(asker, player);
  TUnionMember found{.lUserNo = he.no,
                     .strUserName = he.name,
                     .iUserExp = he.shipExp,
                     .byWarGrade = he.warGrade,
                     .iBattlePoint = he.battlePoint,
                     .lTime_AfterLastLogin = std::max<int64_t>(0, asker.now - he.lastLogin),
                     .byIsLogin = he.isHere};
  if (const auto row = asker.db.First<uint8_t, int>("SELECT grade, exp FROM union_member WHERE player = ?", player))
    std::tie(found.byMemberType, found.iDonate) = *row;
  return found;
}

std::vector<TUnionMember> UnionRecords::MembersOf(const Member& asker, int64_t no) {
  std::vector<TUnionMember> members;
  for (const auto& [player] : asker.db.All<int64_t>("SELECT player FROM union_member WHERE union_no = ?", no))
    members.push_back(DescribeMember(asker, player));
  return members;
}

std::vector<TUnionScoutMember> UnionRecords::DescribeAll(const Member& asker, const std::vector<int64_t>& players) {
  std::vector<TUnionScoutMember> all;
  for (const int64_t no : players)
    if (const Somebody he = Somebody::Find(asker, no); he.no)
      all.push_back({.lUserNo = no,
                     .strUserName = he.name,
                     .iUserExp = he.shipExp,
                     .byWarGrade = he.warGrade,
                     .iBattleExp = he.battlePoint,
                     .iBattleWinCount = he.wins,
                     .iBattleDrawCount = he.draws,
                     .iBattleLoseCount = he.losses,
                     .strLastLoginTime = std::to_string(he.lastLogin)});
  return all;
}
