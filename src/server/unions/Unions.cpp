#include "server/unions/Unions.h"

#include <limits>

#include "data/LevelTables.h"
#include "data/RivalTable.h"
#include "net/records/Mail.h"
#include "server/ChatDesk.h"
#include "server/Member.h"
#include "server/neighbours/Friends.h"
#include "server/neighbours/Neighbour.h"
#include "server/neighbours/Somebody.h"
#include "server/offers/Allowance.h"

namespace {
constexpr int c_plainEmblem = 1;
constexpr int64_t c_week = 7 * 86400;
constexpr int c_warPointsForExp = 5;  // what neighbours have brought their unions until now

constexpr Allowance InvitationTo(int64_t player) {
  return {eAllowance::Invitation, player, EDAY};
}
constexpr Allowance RefusalToJoin(int64_t no) {
  return {eAllowance::UnionRefusal, no, EDAY};
}

int64_t Found(Database& db, const std::string& name, uint8_t country, int emblem = c_plainEmblem) {
  db.Do("INSERT INTO unions(name, country, emblem) VALUES(?, ?, ?)", name, country, emblem);
  return db.LastId();
}

int CountMembers(Database& db, int64_t no) {
  return db.Get<int>("SELECT members FROM unions WHERE no = ?", no);
}

// Whoever comes first leads it.
void Enter(Database& db, int64_t player, int64_t no, Unions::eNews news = Unions::eNews::None) {
  const auto grade = CountMembers(db, no) ? EUNION_MEMBER : EUNION_MASTER;
  db.Do("INSERT INTO union_member(player, union_no, grade, news) VALUES(?, ?, ?, ?)", player, no, grade, news);
  db.Do("UPDATE unions SET members = members + 1 WHERE no = ?", no);
  // Whoever sails with others doesn't wait to be let in elsewhere, nor does the leader who has just found company.
  db.Do("DELETE FROM union_request WHERE player IN (SELECT player FROM union_member WHERE union_no = ?)", no);
  if (grade == EUNION_MASTER) return;  // alone, he can still follow whoever has invited him
  db.Do("DELETE FROM union_invitation WHERE player = ?", player);
  db.Do("UPDATE mail SET is_received = 1 WHERE player = ? AND type = ? AND NOT is_received", player,
        EDEF_MAIL_TYP_UNION_SCOUT);
}

// Without anybody in it a union ends.
void Exit(Database& db, int64_t player) {
  const int64_t no = Unions::Of(db, player);
  db.Do("DELETE FROM union_member WHERE player = ?", player);
  db.Do("UPDATE unions SET members = members - 1 WHERE no = ?", no);
  if (!db.Do("DELETE FROM unions WHERE no = ? AND members < 1", no)) return;
  db.Do("DELETE FROM union_request WHERE union_no = ?", no);
  db.Do("DELETE FROM union_invitation WHERE union_no = ?", no);
  ChatDesk::ForgetUnion(db, no);
}

// What he gains counts for his union, too.
void Gain(Database& db, int64_t player, int exp) {
  db.Do("UPDATE union_member SET exp = exp + ? WHERE player = ?", exp, player);
  db.Do("UPDATE unions SET exp = exp + ? WHERE no = ?", exp, Unions::Of(db, player));
}

int EmblemOf(uint8_t country, size_t i) {
  const auto isOurs = [country](const MasterData_UnionEmblem& emblem) { return emblem.Nation_ID == country; };
  const auto emblems = MasterTable_UnionEmblem::GetAsDataList(isOurs);
  return emblems.empty() ? c_plainEmblem : emblems[i % emblems.size()]->PID;
}

// Two of three neighbours have been in unions since before any player came, the strong with the strong.
void SettleNeighbours(Database& db) {
  std::map<uint8_t, std::vector<Neighbour>> nations;
  for (Neighbour& each : Neighbour::All()) nations[each.country].push_back(std::move(each));
  const auto names = MasterTable_RivalUnion::GetAsDataList();
  const size_t count = names.size() / nations.size();  // in each nation
  size_t next = 0;
  for (const auto& [country, people] : nations) {
    std::vector<int64_t> unions;
    for (size_t i = 0; i < count; ++i) unions.push_back(Found(db, names[next++]->name, country, EmblemOf(country, i)));
    for (size_t i = people.size(); i-- > 0;) {
      const bool isAlone = i % 3 == 0;
      Enter(db, people[i].no, isAlone ? Found(db, people[i].name, country) : unions[i * count / people.size()]);
      if (!isAlone) Gain(db, people[i].no, people[i].warPoint / c_warPointsForExp);
    }
  }
}
}  // namespace

int64_t Unions::Of(Database& database, int64_t player) {
  return database.Get<int64_t>("SELECT union_no FROM union_member WHERE player = ?", player);
}
std::string Unions::NameOf(Database& database, int64_t player) {
  return database.Get<std::string>("SELECT name FROM unions WHERE no = ?", Of(database, player));
}
EUNION_MEMBET_TYPE Unions::GradeOf(Database& database, int64_t player) {
  return database.Get<EUNION_MEMBET_TYPE>("SELECT grade FROM union_member WHERE player = ?", player);
}
bool Unions::IsAlone(Database& database, int64_t player) {
  return CountMembers(database, Of(database, player)) == 1;
}
bool Unions::AreTogether(Database& database, int64_t player, int64_t other) {
  return Of(database, player) && Of(database, player) == Of(database, other);
}
int64_t Unions::LeaderOf(Database& database, int64_t no) {
  return database.Get<int64_t>("SELECT player FROM union_member WHERE union_no = ? AND grade = ?", no, EUNION_MASTER);
}

bool Unions::HasRoom(Database& database, int64_t no) {
  const auto [exp, members] =
      database.First<int, int>("SELECT exp, members FROM unions WHERE no = ?", no).value_or(std::tuple(0, 0));
  const auto* level = MasterTable_UnionLevel::GetLevelData(exp);
  return members && level && members < level->memberCountMax;
}
bool Unions::IsInvited(Database& database, int64_t player, int64_t no) {
  return database.Get<bool>("SELECT 1 FROM union_invitation WHERE player = ? AND union_no = ?", player, no);
}
void Unions::Invite(Member& member, int64_t player) {
  member.db.Do("INSERT INTO union_invitation(player, union_no) VALUES(?, ?)", player, Of(member.db, member.no));
  InvitationTo(player).Use(member);
}
bool Unions::MustWaitToInvite(const Member& member, int64_t player) {
  const int64_t his = Of(member.db, member.no);
  return IsInvited(member.db, player, his) || InvitationTo(player).Used(member) ||
         RefusalToJoin(his).Used(member.Other(player));
}
void Unions::DeclineInvitation(Member& member, int64_t no) {
  if (member.db.Do("DELETE FROM union_invitation WHERE player = ? AND union_no = ?", member.no, no))
    RefusalToJoin(no).Use(member);
}
bool Unions::CanCome(Database& database, int64_t player, int64_t inviter, int64_t now) {
  if (Friends::HasBlocked(database, player, inviter)) return false;
  if (!Neighbour::Find(player) || IsAlone(database, player)) return true;
  return GradeOf(database, player) != EUNION_MASTER &&
         !database.Get<bool>(
             "SELECT 1 FROM union_member JOIN player ON no = union_member.player "
             "WHERE union_no = ? AND (is_here OR last_login > ?) LIMIT 1",
             Of(database, player), now - c_absence);
}

void Unions::ComeIn(const Member& member) {
  if (Of(member.db, member.no)) return;
  if (!member.db.First<int>("SELECT 1 FROM unions LIMIT 1")) SettleNeighbours(member.db);
  const Somebody he = Somebody::Find(member, member.no);
  Enter(member.db, he.no, Found(member.db, he.name, he.country));
}
void Unions::Apply(Database& database, int64_t player, int64_t no, int64_t now) {
  database.Do("INSERT OR REPLACE INTO union_request(player, union_no, until) VALUES(?, ?, ?)", player, no,
              now + c_week);
}
void Unions::ShutOut(Database& database, int64_t player, int64_t leader) {
  const int64_t his = Of(database, leader);
  if (LeaderOf(database, his) != leader) return;
  for (const char* forget : {"DELETE FROM union_request WHERE player = ? AND union_no = ?",
                             "DELETE FROM union_invitation WHERE player = ? AND union_no = ?"})
    database.Do(forget, player, his);
}
int Unions::CountRequests(Database& database, int64_t no) {
  return database.Get<int>("SELECT count(*) FROM union_request WHERE union_no = ?", no);
}
void Unions::Join(Database& database, int64_t player, int64_t no, eNews news) {
  Exit(database, player);
  Enter(database, player, no, news);
}
void Unions::Leave(const Member& asker, int64_t player, eNews news) {
  const Somebody he = Somebody::Find(asker, player);
  Join(asker.db, player, Found(asker.db, he.name, he.country), news);
}
void Unions::SetGrade(Database& database, int64_t player, EUNION_MEMBET_TYPE grade) {
  database.Do("UPDATE union_member SET grade = ? WHERE player = ?", grade, player);
}

void Unions::GainExp(const Member& member, int exp) {
  Gain(member.db, member.no, exp);
}
int Unions::Exp(const Member& member) {
  return member.db.Get<int>("SELECT exp FROM unions WHERE no = ?", Of(member.db, member.no));
}
int Unions::Bonus(const Member& member) {
  const auto* bonus = MasterTable_UnionBonusExp::GetData(CountMembers(member.db, Of(member.db, member.no)));
  return bonus ? bonus->Bonus_Exp : 0;
}

int64_t Unions::LastNews(const Member& member) {
  const auto [no, grade, news] = member.db
                                     .First<int64_t, EUNION_MEMBET_TYPE, eNews>(
                                         "SELECT union_no, grade, news FROM union_member WHERE player = ?", member.no)
                                     .value_or(std::tuple(0, EUNION_MEMBER, eNews::None));
  if (news != eNews::None) return std::numeric_limits<int64_t>::max();  // it concerns him more than any request
  if (grade == EUNION_MEMBER) return 0;
  return member.db.Get<int64_t>("SELECT max(until) FROM union_request WHERE union_no = ?", no);
}
bool Unions::TakeNews(const Member& member, eNews news) {
  return member.db.Do("UPDATE union_member SET news = 0 WHERE player = ? AND news = ?", member.no, news) != 0;
}
