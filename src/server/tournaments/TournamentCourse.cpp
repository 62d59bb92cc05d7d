/*
 * Moves tournaments through their states by the clock: joining, pairing, choosing decks, battles,
 * then pairing again until one place is left, and at last a week of results. GoOn takes the one
 * longest overdue and does a single small step in a transaction; TakeStep chooses it by the state
 * and stores the tournament. A step that leaves `until` alone, such as rating a player or deciding
 * one battle, keeps the tournament due, so a later call continues there. Unfinished ratings are
 * kept in m_rating, not in the database.
 */
#include "server/tournaments/TournamentCourse.h"

#include <algorithm>
#include <bit>

#include "server/Member.h"
#include "server/Packed.h"
#include "server/Storage.h"
#include "server/account/Names.h"
#include "server/battles/Fight.h"
#include "server/neighbours/Neighbour.h"
#include "server/tournaments/LineUp.h"
#include "server/tournaments/Prizes.h"
#include "server/tournaments/Tournament.h"
#include "util/Log.h"

namespace {
constexpr int64_t c_moment = 3;  // seconds for what nobody has to wait for

// Counts from when the last state should have ended, not from now. If that was at 100 and it is
// 1000 already, a moment ends at 103, so a server that was down catches up state by state and the
// schedule doesn't shift.
void Enter(Tournament& tournament, ETOURNAMENT_STATE state, int64_t seconds) {
  tournament.state = state;
  tournament.until += seconds;
}

// In the state that it has reached.
int64_t LongestWait(const Tournament& tournament) {
  switch (tournament.state) {
    case ETOURNAMNET_STATE_JOIN:
      // The whole time for joining, from its creation on: if that was 3600 seconds, no more than
      // 3600 can be left.
      return tournament.until - tournament.settings.lTournamentCreateTime;
    case ETOURNAMENT_STATE_READY:
      return tournament.readyTime;
    case ETOURNAMNET_STATE_RESULT_MAINTAIN:
      return Tournament::c_week;
    default:
      return c_moment;
  }
}
}  // namespace

// Nobody waits for a time that only a wrong clock has shown.
TournamentCourse::TournamentCourse(GameDesk& desk, Database& database, ServerTime& time, Chance& chance)
    : m_desk(desk), m_db(database), m_time(time), m_chance(chance) {
  // Cuts back whatever lies further off than its state can last. With the clock at 1000, a pairing
  // that ends at 5000 is moved to 1003.
  for (Tournament& each : Tournament::All(m_db, time.Now())) {
    const int64_t last = time.Now() + LongestWait(each);
    if (each.until <= last) continue;
    each.until = last;
    each.Store(m_db);
  }
  // A 0, for a result not looked at yet, is never later than now and so stays.
  m_db.Do("UPDATE tournament_player SET seen = ?1 WHERE seen > ?1", time.Now());
}

bool TournamentCourse::GoOn() {
  const auto due =
      m_db.First<int64_t>("SELECT uid FROM tournament WHERE until <= ? ORDER BY until LIMIT 1", m_time.Now());
  if (!due) return false;
  m_news.clear();
  const auto [uid] = *due;
  // A step is kept as a whole: if something in it throws, Keep isn't reached.
  const bool hasGoneOn = Guarded("leading a tournament on", [&] {
    Transaction transaction(m_db);
    Tournament tournament = Tournament::Find(m_db, uid, m_time.Now()).value();
    TakeStep(tournament);
    transaction.Keep();
  });
  // A step that has failed is put off, or its tournament, being the earliest, would be picked
  // again and again and hold up the others.
  if (!hasGoneOn) m_db.Do("UPDATE tournament SET until = ? WHERE uid = ?", m_time.NextTry(), uid);
  if (hasGoneOn)
    for (const auto& [player, news] : m_news) m_desk.Tell(player, news);
  return true;
}

void TournamentCourse::TakeStep(Tournament& tournament) {
  switch (tournament.state) {
    case ETOURNAMNET_STATE_JOIN:
      // Returns past the Store below, as the last case does, so that a tournament just called off
      // or forgotten isn't written back.
      if (std::ssize(TournamentEntry::All(m_db, tournament.uid)) < tournament.PlayersMin())
        return Prizes::CallOff(m_db, tournament, m_time.Now());
      Begin(tournament);
      break;
    case ETOURNAMNET_STATE_MATCHING:
      AwaitDecks(tournament);
      break;
    case ETOURNAMENT_STATE_READY:
      CloseDecks(tournament);
      break;
    case ETOURNAMNET_STATE_BATTLE:
      Fight(tournament);
      break;
    default:
      return tournament.Forget(m_db);
  }
  tournament.Store(m_db);
}

// The draw needs everybody's strength. While one is missing, this does a bit of rating and returns
// with the state unchanged, to be called again. A secret one then shrinks to the least power of
// two that holds its players: 5 get 8 places, so that each of the 4 pairs can have somebody.
void TournamentCourse::Begin(Tournament& tournament) {
  std::vector<TournamentEntry> players = TournamentEntry::All(m_db, tournament.uid);
  for (TournamentEntry& each : players)
    if (!each.strength) return Rate(each);
  // Neighbours don't know the password. Places stay free, but in no pair both.
  if (tournament.IsSecret()) Resize(tournament, static_cast<int32_t>(std::bit_ceil(players.size())));
  std::vector<int64_t> places;
  // It grows, or eight who are up to no good would keep everybody else out.
  while ((places = LineUp::Draw(players, tournament.Size(), m_chance, tournament.uid >= Tournament::c_planned)).empty())
    Resize(tournament, 2 * tournament.Size());
  // 0 is a free place, and whoever is paired with it goes on without a battle.
  if (tournament.IsSecret())
    std::ranges::replace_if(places, [](int64_t no) { return Neighbour::Find(no).has_value(); }, int64_t{0});
  TournamentMatch::Pair(m_db, tournament.uid, places);
  Enter(tournament, ETOURNAMNET_STATE_MATCHING, c_moment);
}

void TournamentCourse::Resize(Tournament& tournament, int32_t size) {
  // TakeStep stores the tournament itself later, but the players' rows have to follow here, since
  // their step starts at its size.
  tournament.step = tournament.settings.iMaxJoinUserCount = size;
  m_db.Do("UPDATE tournament_player SET step = ? WHERE tournament = ?", tournament.step, tournament.uid);
}

void TournamentCourse::Rate(TournamentEntry& entry) {
  // Calls Rating::Fight once at most, so the work is spread over many frames. What it has found so
  // far is lost with a restart and then begins anew. Once the rating is known, one more call
  // stores the strength and makes room for the next player.
  if (!m_rating || m_rating->Player() != entry.player) m_rating.emplace(PlayerOf(entry));
  if (!m_rating->IsKnown()) return m_rating->Fight(m_chance);
  entry.strength = m_rating->Strength();
  entry.Store(m_db);
  m_rating.reset();
}

// Nobody waits for neighbours, nor for players who are ready for good or have nobody to meet.
void TournamentCourse::AwaitDecks(Tournament& tournament) {
  // Looks for a player who isn't ready and stands in a pair of this round with both places taken.
  // Neighbours have no row in tournament_player and so don't count, but a player who is to meet
  // one does get his time.
  const bool isAnybodyToChoose = m_db.Get<bool>(
      "SELECT 1 FROM tournament_player AS his JOIN tournament_match AS pair USING(tournament) "
      "WHERE tournament = ? AND pair.step = ? AND player IN (first, second) AND first AND second "
      "AND ready = ? LIMIT 1",
      tournament.uid, tournament.step, ETOURNAMENT_DO_NOT_READY);
  Enter(tournament, ETOURNAMENT_STATE_READY, isAnybodyToChoose ? tournament.readyTime : c_moment);
}

void TournamentCourse::CloseDecks(Tournament& tournament) {
  for (TournamentEntry& entry : TournamentEntry::All(m_db, tournament.uid)) {
    // The mark is cleared along with noting the news, so each hears of it once.
    if (!entry.isWaiting) continue;
    entry.isWaiting = false;
    entry.Store(m_db);
    const Member::Strength power = PlayerOf(entry).GetStrength(Item::eTypeSub_Stamina::BattlePower);
    m_news.push_back({entry.player,
                      {.byRet = ETOURNAMENT_RESULT_SUCCESS,
                       .iBattlePowerPower = power.count,
                       .lBattlePower_Refill_RemainTime = power.nextIn,
                       .byRenewal = 1,
                       .lst_tournament_deck = entry.deck.slots}});
  }
  Enter(tournament, ETOURNAMNET_STATE_BATTLE, c_moment);
}

void TournamentCourse::Fight(Tournament& tournament) {
  std::vector<TournamentMatch> matches = TournamentMatch::OfStep(m_db, tournament.uid, tournament.step);
  // One battle a call, and the round ends in the call that finds none open. Decide must therefore
  // set a winner other than c_open, or the same match would come up for ever.
  const auto next = std::ranges::find(matches, TournamentMatch::c_open, &TournamentMatch::winner);
  next == matches.end() ? EndRound(tournament, matches) : Decide(tournament, *next);
}

// Who isn't ready has lost, if there is anybody to lose against.
void TournamentCourse::Decide(const Tournament& tournament, TournamentMatch& match) {
  std::optional<TournamentEntry> players[2];
  std::optional<TBattle_Deck> decks[2];
  // A side ends up as a neighbour with a deck, a player with one, a player without, or nobody at
  // all on a free place.
  for (const int side : {0, 1}) {
    const int64_t no = side ? match.second : match.first;
    if (const auto neighbour = Neighbour::Find(no)) {
      decks[side] = neighbour->Deck(0, tournament.Rules());
    } else if ((players[side] = TournamentEntry::Find(m_db, tournament.uid, no))) {
      if (players[side]->ready == ETOURNAMNET_READY) decks[side] = players[side]->deck.cards;
    }
  }
  // A deck is enough to go on, and a player without one still does if the place opposite is free.
  // If the first isn't ready and the second is, the second wins; if neither is, both are false and
  // nobody goes on.
  const bool goesOn[] = {decks[0] || (players[0] && !match.second), decks[1] || (players[1] && !match.first)};
  match.winner = goesOn[0] ? ETOURNAMNET_WIN_USER1 : goesOn[1] ? ETOURNAMNET_WIN_USER2 : ETOURNAMENT_BEFORE_BATTLE;
  std::optional<Blob> replay;
  // With two decks the fight decides instead. Anything but a win for the first side counts for the
  // second, so there is no draw.
  if (decks[0] && decks[1]) {
    const auto fight = ::Fight::InTournament(m_chance, *decks[0], *decks[1]);
    match.winner = fight.result == EGAME_RESULT_WIN ? ETOURNAMNET_WIN_USER1 : ETOURNAMNET_WIN_USER2;
    replay = Pack(Rpy_Tournament_Battle_Replay{.byRet = ETOURNAMENT_RESULT_SUCCESS,
                                               .lBattleUID = match.uid,
                                               .byWinTeamIndex = static_cast<uint8_t>(match.winner),
                                               .iBattle_RandomSeed = fight.seed,
                                               .tPreAtk_Deck = *decks[0],
                                               .tAfterDef_Deck = *decks[1]});
  }
  m_db.Do("UPDATE tournament_match SET winner = ? WHERE uid = ?", match.winner, match.uid);
  if (replay) m_db.Do("UPDATE tournament_match SET replay = ? WHERE uid = ?", *replay, match.uid);

  // A winner too has one more result to see. If nobody has won, both are marked as losers.
  for (auto& player : players) {
    if (!player) continue;
    if (match.Winner() != player->player) player->ready = ETOURNAMNET_LOSE;
    ++player->unseen;
    player->Store(m_db);
  }
}

void TournamentCourse::EndRound(Tournament& tournament, const std::vector<TournamentMatch>& matches) {
  // Losers keep the step at which they fell, the others get the new one: after the round of the
  // last 8, losers stay at 8 and winners have 4. Decide has to have marked the losers before.
  tournament.step /= 2;
  m_db.Do("UPDATE tournament_player SET step = ? WHERE tournament = ? AND ready <> ?", tournament.step, tournament.uid,
          ETOURNAMNET_LOSE);
  // Whoever goes on must get ready again, unless he is so for good.
  m_db.Do("UPDATE tournament_player SET ready = ? WHERE tournament = ? AND ready <> ? AND NOT is_fixed",
          ETOURNAMENT_DO_NOT_READY, tournament.uid, ETOURNAMNET_LOSE);
  if (tournament.step == 1) return End(tournament);
  std::vector<int64_t> places;
  // Winners keep the order of their matches, so those of matches 1 and 2 meet in match 1 of the
  // next round.
  std::ranges::transform(matches, std::back_inserter(places), &TournamentMatch::Winner);
  TournamentMatch::Pair(m_db, tournament.uid, places);
  Enter(tournament, ETOURNAMNET_STATE_MATCHING, c_moment);
}

void TournamentCourse::End(Tournament& tournament) {
  // Read after EndRound has updated the steps, so that Award gets the final ones: 1 for the
  // winner.
  for (const TournamentEntry& entry : TournamentEntry::All(m_db, tournament.uid))
    Prizes::Award(PlayerOf(entry), tournament, entry);
  Names::Release(m_db, ECHAGNE_NICKNAME_JOINED_TOURNAMNET, tournament.uid);
  Enter(tournament, ETOURNAMNET_STATE_RESULT_MAINTAIN, Tournament::c_week);
}

Member TournamentCourse::PlayerOf(const TournamentEntry& entry) {
  return Member(Visitor{m_db, m_chance, m_time.Now(), m_nobody, c_noHost, entry.player});
}
