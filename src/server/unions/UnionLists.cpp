#include <algorithm>

#include "server/Answers.h"
#include "server/Member.h"
#include "server/neighbours/Neighbour.h"
#include "server/neighbours/Rankings.h"
#include "server/unions/UnionRecords.h"
#include "server/unions/Unions.h"
#include "util/LetterCase.h"
#include "util/Text16.h"

// What players see of unions. They only ever meet those of their own nation.

namespace {
constexpr int c_unionsOnPage = 20, c_pages = 10;
constexpr size_t c_peopleMax = 30;                // found at once
constexpr size_t c_searchedMin = 2;               // letters
constexpr const char* c_afterAll = "\U0010FFFF";  // comes after any letter

uint8_t CountryOf(const Member& member) {
  return member.db.Get<uint8_t>("SELECT country FROM player WHERE no = ?", member.no);
}

std::vector<TUnion> DescribeAll(const Member& member, const std::vector<std::tuple<int64_t>>& unions) {
  std::vector<TUnion> all;
  for (const auto& [no] : unions) all.push_back(UnionRecords::Describe(member, no));
  return all;
}

bool MayInvite(const Member& member, int64_t player) {
  return !Unions::AreTogether(member.db, player, member.no) &&
         Unions::CanCome(member.db, player, member.no, member.now) && !Unions::MustWaitToInvite(member, player);
}

std::vector<int64_t> FindPeople(const Member& member, const std::string& name) {
  std::vector<int64_t> found;
  for (const auto& [no] : member.db.All<int64_t>(
           "SELECT no FROM player WHERE name COLLATE NOCASE BETWEEN ?1 AND ?1 || ?2 AND country = ?3 LIMIT ?4", name,
           c_afterAll, CountryOf(member), c_peopleMax))
    found.push_back(no);
  for (const Neighbour& each : Neighbour::All())
    if (each.country == CountryOf(member) && ToLower(each.name).starts_with(ToLower(name))) found.push_back(each.no);
  std::erase_if(found, [&](int64_t no) { return !MayInvite(member, no); });
  if (found.size() > c_peopleMax) found.resize(c_peopleMax);
  return found;
}
}  // namespace

void Answer(Member& member, const Req_Union_Info&, Rpy_Union_Info& reply) {
  if (Unions::HearsOfHisLeave(member, reply)) return;
  const int64_t no = Unions::Of(member.db, member.no);
  const Member::Strength strength = member.GetStrength(Item::eTypeSub_Stamina::WarPower);
  reply.iWarPower = strength.count;
  reply.lWarPowerRefill_RemainTime = strength.nextIn;
  reply.strReqJoinUnionName = member.db.Get<std::string>(
      "SELECT name FROM union_request JOIN unions ON no = union_no WHERE player = ?", member.no);
  Unions::TakeNews(member, Unions::eNews::HasJoined);
  reply.iMyUnionRank = Rankings::PlaceOfUnion(member.db, no);
  reply.tMyUnionInfo = UnionRecords::Describe(member, no);
  reply.lst_union_member = UnionRecords::MembersOf(member, no);
}

// The largest come first.
void Answer(Member& member, const Req_Union_List& request, Rpy_Union_List& reply) {
  if (Unions::HearsOfHisLeave(member, reply)) return;
  const uint8_t country = CountryOf(member);
  const auto count = member.db.Get<int>("SELECT count(*) FROM (SELECT 1 FROM unions WHERE country = ? LIMIT ?)",
                                        country, c_unionsOnPage * c_pages);
  reply.iMaxPage = std::max(0, count - 1) / c_unionsOnPage;
  reply.iCurPage = std::clamp(request.iCurPage, 0, reply.iMaxPage);
  reply.lst_union = DescribeAll(
      member,
      member.db.All<int64_t>("SELECT no FROM unions WHERE country = ? ORDER BY members DESC, no LIMIT ? OFFSET ?",
                             country, c_unionsOnPage, c_unionsOnPage * reply.iCurPage));
}

void Answer(Member& member, const Req_Union_Search& request, Rpy_Union_Search& reply) {
  if (Unions::HearsOfHisLeave(member, reply)) return;
  reply.lst_union = DescribeAll(
      member, member.db.All<int64_t>(
                  "SELECT no FROM (SELECT no, members FROM unions WHERE country = ?1 AND name COLLATE "
                  "NOCASE BETWEEN ?2 AND ?2 || ?3 LIMIT ?4) ORDER BY members DESC, no LIMIT ?5",
                  CountryOf(member), request.strUnionName, c_afterAll, c_unionsOnPage * c_pages, c_unionsOnPage));
  if (reply.lst_union.empty()) Refuse(EUNION_RESULT_NOT_FIND_UNION);
}

void Answer(Member& member, const Req_Union_Rank& request, Rpy_Union_Rank& reply) {
  reply.lUnionNo = request.lUnionNo;
  reply.iRank = Rankings::PlaceOfUnion(member.db, request.lUnionNo);
}

void Answer(Member& member, const Req_Union_Member_Join_List& request, Rpy_Union_Member_Join_List& reply) {
  if (Unions::HearsOfHisLeave(member, reply)) return;
  if (request.lUnionNo != Unions::Of(member.db, member.no)) Refuse(EUNION_RESULT_INVALID_UNION_INFO);
  reply.lUnionNo = request.lUnionNo;
  std::vector<int64_t> players;
  for (const auto& [no] :
       member.db.All<int64_t>("SELECT player FROM union_request WHERE union_no = ?", request.lUnionNo))
    players.push_back(no);
  reply.lst_join_member = UnionRecords::DescribeAll(member, players);
}

// Whoever was here last, and neighbours about as good as the player; all of them alone.
void Answer(Member& member, const Req_Union_Member_ScoutList&, Rpy_Union_Member_ScoutList& reply) {
  if (Unions::HearsOfHisLeave(member, reply)) return;
  const uint8_t country = CountryOf(member);
  std::vector<int64_t> players;
  for (const auto& [no] : member.db.All<int64_t>(
           "SELECT no FROM player WHERE country = ? ORDER BY last_login DESC LIMIT ?", country, c_peopleMax))
    players.push_back(no);
  for (const Neighbour& each : Neighbour::NearestTo(member.HaveOf(Item::eTypeSub_Exp::Battle), c_peopleMax * 4))
    if (each.country == country) players.push_back(each.no);
  std::erase_if(players, [&](int64_t no) { return !Unions::IsAlone(member.db, no) || !MayInvite(member, no); });
  if (players.size() > c_peopleMax) players.resize(c_peopleMax);
  reply.lst_scout_member = UnionRecords::DescribeAll(member, players);
}

void Answer(Member& member, const Req_Union_User_Search& request, Rpy_Union_User_Search& reply) {
  if (Unions::HearsOfHisLeave(member, reply)) return;
  if (Text16::Length(request.strUserName) < c_searchedMin) Refuse(EUNION_RESULT_FIND_USER_LENGTH_ERROR);
  reply.lst_UnionSearchMember = UnionRecords::DescribeAll(member, FindPeople(member, request.strUserName));
  if (reply.lst_UnionSearchMember.empty()) Refuse(EUNION_RESULT_NOT_FINT_USER);
}
