#include "server/tournaments/TournamentView.h"

#include <algorithm>

#include "server/Member.h"

namespace {
std::optional<TournamentView> See(const Member& member, Tournament tournament) {
  TournamentView view{std::move(tournament), {}};
  view.entry = TournamentEntry::Find(member.db, view.tournament.uid, member.no);
  const bool isGone =
      view.tournament.state == ETOURNAMNET_STATE_RESULT_MAINTAIN && view.tournament.EndFor(view.entry) <= member.now;
  return isGone ? std::nullopt : std::optional(std::move(view));
}
}  // namespace

std::optional<TournamentView> TournamentView::Find(const Member& member, int64_t uid) {
  auto found = Tournament::Find(member.db, uid, member.now);
  return found ? See(member, std::move(*found)) : std::nullopt;
}
TournamentView TournamentView::Get(const Member& member, int64_t uid) {
  auto found = Find(member, uid);
  if (!found) Refuse(ETOURNAMENT_RESULT_INVALID_INFO);
  return std::move(*found);
}
std::vector<TournamentView> TournamentView::All(const Member& member) {
  std::vector<TournamentView> all;
  for (Tournament& each : Tournament::All(member.db, member.now))
    if (auto view = See(member, std::move(each))) all.push_back(std::move(*view));
  return all;
}

TournamentPart TournamentView::Part(const Member& member) const {
  const auto his = TournamentMatch::Of(member.db, tournament.uid, member.no);
  if (!his.empty()) return TournamentPart::Around(tournament.Size(), his.front().step, his.front().number);
  return TournamentPart::Around(tournament.Size(), std::max(2, tournament.step), 1);
}

std::vector<TTournament_Match> TournamentView::MatchesIn(const Member& member, const TournamentPart& part) const {
  std::vector<TTournament_Match> matches;
  for (const TournamentMatch& match : TournamentMatch::In(member.db, tournament.uid, part))
    matches.push_back(match.Describe(member, tournament.Size()));
  return matches;
}

TTournamnet_Base TournamentView::Describe(const Member& member) const {
  TTournamnet_Base told = tournament.settings;
  const TournamentPart part = Part(member);
  told.lTournamentUID = tournament.uid;
  told.byTournamnetState = static_cast<uint8_t>(tournament.state);
  told.lRemainTime = RemainTime(member);
  told.byCurRound = static_cast<uint8_t>(tournament.Round());
  told.iCurJoinUserCount = tournament.CountPlayers(member.db, member.now);
  told.byCurEntryDepth = part.Depth(tournament.Size());
  told.iCurEntryID = part.number;
  // Games let nobody set up another while one names him.
  if (tournament.state == ETOURNAMNET_STATE_RESULT_MAINTAIN) told.lCreateUserNo = 0;
  told.iPushReadyTimeMin = static_cast<int32_t>(tournament.readyTime / 60);
  if (entry) {
    told.byUserJoin = 1;
    told.byReadyState = static_cast<uint8_t>(entry->ready);
    told.byGetReady = entry->isFixed;
  }
  return told;
}

int32_t TournamentView::RemainTime(const Member& member) const {
  return static_cast<int32_t>(tournament.RemainTime(entry, member.now));
}
