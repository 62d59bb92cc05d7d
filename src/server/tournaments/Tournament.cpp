#include "server/tournaments/Tournament.h"

#include <algorithm>
#include <bit>

#include "data/LiveContentTables.h"
#include "server/Packed.h"
#include "server/account/Accounts.h"
#include "server/tournaments/TournamentEntry.h"
#include "server/tournaments/TournamentPlan.h"

namespace {
constexpr int64_t c_hour = 3600;

using Row = std::tuple<int64_t, Blob, std::string, int64_t, ETOURNAMENT_STATE, int64_t, int32_t>;
Tournament FromRow(Row row) {
  auto& [uid, settings, password, readyTime, state, until, step] = row;
  return {uid, Unpack<TTournamnet_Base>(std::move(settings)), std::move(password), readyTime, state, until, step};
}
}  // namespace

std::string Tournament::Digest(std::string password) {
  std::erase(password, ' ');
  return password.empty() ? password : Accounts::Digest("tournament " + password);
}

std::optional<Tournament> Tournament::Find(Database& database, int64_t uid, int64_t now) {
  if (auto row = database.First<int64_t, Blob, std::string, int64_t, ETOURNAMENT_STATE, int64_t, int32_t>(
          "SELECT uid, settings, password, ready_time, state, until, step FROM tournament WHERE uid = ?", uid))
    return FromRow(std::move(*row));
  for (Tournament& each : TournamentPlan::Open(now))
    if (each.uid == uid) return std::move(each);
  return std::nullopt;
}

std::vector<Tournament> Tournament::All(Database& database, int64_t now) {
  std::vector<Tournament> all;
  for (Row& row : database.All<int64_t, Blob, std::string, int64_t, ETOURNAMENT_STATE, int64_t, int32_t>(
           "SELECT uid, settings, password, ready_time, state, until, step FROM tournament ORDER BY until"))
    all.push_back(FromRow(std::move(row)));
  for (Tournament& each : TournamentPlan::Open(now))
    if (!std::ranges::count(all, each.uid, &Tournament::uid)) all.push_back(std::move(each));
  return all;
}

void Tournament::Store(Database& database) const {
  database.Do(
      "INSERT OR REPLACE INTO tournament(uid, settings, password, ready_time, state, until, step) "
      "VALUES(?, ?, ?, ?, ?, ?, ?)",
      uid, Pack(settings), password, readyTime, state, until, step);
}
void Tournament::Forget(Database& database) const {
  for (const char* forget :
       {"DELETE FROM tournament WHERE uid = ?", "DELETE FROM tournament_player WHERE tournament = ?",
        "DELETE FROM tournament_match WHERE tournament = ?"})
    database.Do(forget, uid);
}

bool Tournament::IsOfPlayers() const {
  return settings.byTournamentType == ETOURNAMENT_TYPE_USER || IsSecret();
}

// Neighbours come one after the other, and make room for others until the last is in. Those of the plan grow with their
// players. Nobody tells neighbours a password.
int32_t Tournament::CountPlayers(Database& database, int64_t now) const {
  if (state != ETOURNAMNET_STATE_JOIN)
    return IsSecret() ? database.Get<int32_t>(
                            "SELECT sum((first > 0) + (second > 0)) FROM tournament_match "
                            "WHERE tournament = ? AND step = ?",
                            uid, Size())
                      : Size();
  const auto players = database.Get<int32_t>("SELECT count(*) FROM tournament_player WHERE tournament = ?", uid);
  if (IsSecret()) return players;
  if (players >= Size() && uid < c_planned) return players;
  const int64_t begin = settings.lTournamentCreateTime, open = std::max<int64_t>(1, until - begin);
  const int64_t neighbours = Size() / 2 + Size() / 2 * std::clamp<int64_t>(now - begin, 0, open) / open;
  return static_cast<int32_t>(std::min<int64_t>(players + neighbours, Size() - 1));
}

int32_t Tournament::PlayersMin() const {
  const auto sizes = MasterTable_TournamentCreate::GetAsDataList(
      [this](const MasterData_TournamentCreate& row) { return row.maximumEntry == Size(); });
  return IsSecret() && !sizes.empty() ? sizes.front()->minimumEntry : 1;
}

int32_t Tournament::Round() const {
  return std::bit_width(static_cast<uint32_t>(Size() / std::max(1, step)));
}

int64_t Tournament::EndFor(const std::optional<TournamentEntry>& entry) const {
  if (state != ETOURNAMNET_STATE_RESULT_MAINTAIN || (entry && !entry->seen)) return until;
  return std::max(until - c_week, entry ? entry->seen : 0) + c_hour;
}
int64_t Tournament::RemainTime(const std::optional<TournamentEntry>& entry, int64_t now) const {
  return std::max<int64_t>(1, EndFor(entry) - now);
}

Crew::Rules Tournament::Rules() const {
  return Crew::Within(DeckLimits::Of(settings), settings.iImPossible_DeckCost);
}
