#include "server/neighbours/Calls.h"

#include "data/ItemTables.h"
#include "server/Calendar.h"
#include "server/Member.h"
#include "server/neighbours/Friends.h"
#include "server/neighbours/Neighbour.h"
#include "server/offers/Allowance.h"
#include "server/unions/Unions.h"

namespace {
constexpr size_t c_near = 40;   // neighbours who count as about as good as the player
constexpr int c_patience = 10;  // whoever has let so many wait is asked by no more neighbours: players need the room

// They are friends, or one has asked the other or is blocked, or they sail together or may do so soon.
bool Knows(Database& db, int64_t player, int64_t neighbour) {
  const int64_t his = Unions::Of(db, player);
  return db.Get<bool>("SELECT 1 FROM friend WHERE player = ? AND other = ?", player, neighbour) ||
         Unions::Of(db, neighbour) == his || Unions::IsInvited(db, neighbour, his) ||
         db.Get<bool>("SELECT 1 FROM union_request WHERE player = ? AND union_no = ?", neighbour, his);
}

// Neighbours who lead a union let the player in when he asks. Those whom his union has invited join it.
void AnswerForUnions(Database& db, int64_t player, int64_t moment) {
  const auto wanted = db.Get<int64_t>("SELECT union_no FROM union_request WHERE player = ?", player);
  if (Neighbour::Find(Unions::LeaderOf(db, wanted)) && Unions::IsAlone(db, player) && Unions::HasRoom(db, wanted))
    Unions::Join(db, player, wanted, Unions::eNews::HasJoined);
  const int64_t his = Unions::Of(db, player);
  for (const auto& [guest] : db.All<int64_t>("SELECT player FROM union_invitation WHERE union_no = ?", his))
    if (Neighbour::Find(guest) && Unions::CanCome(db, guest, player, moment) && Unions::HasRoom(db, his))
      Unions::Join(db, guest, his);
}
}  // namespace

void Calls::ExpectAnswer(const Member& member) {
  if (!Calendar::IsPlanned(member.db, eDue::NeighboursAnswer, member.no))
    Calendar::Plan(member.db, member.now + 20 + member.chance.Below(40), eDue::NeighboursAnswer, member.no);
}
void Calls::ExpectVisitor(Member& member) {
  constexpr Allowance c_visitors{eAllowance::Visitor, 0, EDAY};
  if (c_visitors.Used(member)) return;
  c_visitors.Use(member);
  Calendar::Plan(member.db, member.now + 300 + member.chance.Below(900), eDue::NeighbourVisits, member.no);
}

void Calls::Answer(Database& database, int64_t player, int64_t moment) {
  Friends::LetNeighboursAgree(database, player);
  AnswerForUnions(database, player, moment);
}

// Somebody whom the player doesn't know yet. He would like to be a friend, or to sail with him if he has nobody else.
void Calls::Visit(Database& database, int64_t player, int64_t moment) {
  const MasterData_Item* points = MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::Battle);
  const auto [country, count] = database
                                    .First<uint8_t, int>(
                                        "SELECT country, coalesce(count, 0) FROM player LEFT JOIN item ON "
                                        "item.player = no AND pid = ? WHERE no = ?",
                                        points ? points->PID : 0, player)
                                    .value_or(std::tuple(uint8_t{0}, 0));
  std::vector<Neighbour> near;
  for (Neighbour& each : Neighbour::NearestTo(count, Neighbour::All().size()))
    if (near.size() < c_near && !Knows(database, player, each.no)) near.push_back(std::move(each));
  if (near.empty()) return;
  const Neighbour& visitor = near[static_cast<size_t>(moment) % near.size()];
  const int64_t his = Unions::Of(database, player);
  if (visitor.country == country && Unions::IsAlone(database, visitor.no)) {
    if (Unions::CountRequests(database, his) < c_patience) Unions::Apply(database, visitor.no, his, moment);
  } else if (Friends::Count(database, player, EWAIT_APPROVAL) < c_patience) {
    Friends::LetNeighbourAsk(database, player, visitor.no);
  }
}
