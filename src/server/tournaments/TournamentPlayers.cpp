#include <algorithm>

#include "server/Answers.h"
#include "server/Member.h"
#include "server/account/Names.h"
#include "server/cards/PlayerDecks.h"
#include "server/neighbours/Somebody.h"
#include "server/tournaments/TournamentView.h"

// Those who take part: how they join, and the decks with which they get ready.

namespace {
// Once one is ready, the others have so many seconds, or whoever joins and never comes would keep everybody.
constexpr int64_t c_patience = 120;
constexpr uint8_t c_sameDeck = PlayerDecks::c_defence;  // the one that is registered already

// Nobody waits once all are ready; where players have chosen how long, once they are so for good.
bool IsEverybodyReady(Database& db, const Tournament& tournament) {
  return std::ranges::all_of(TournamentEntry::All(db, tournament.uid), [&](const TournamentEntry& each) {
    return each.ready == ETOURNAMNET_LOSE ||
           (tournament.IsOfPlayers() ? each.isFixed : each.ready == ETOURNAMNET_READY);
  });
}

void HurryUp(const Member& member, Tournament& tournament) {
  const int64_t end = member.now + c_patience;
  if (tournament.IsOfPlayers() || tournament.until <= end) return;
  tournament.until = end;
  tournament.Store(member.db);
  for (const auto& [no] : member.db.All<int64_t>(
           "SELECT player FROM tournament_player JOIN player ON no = player WHERE tournament = ? AND is_here",
           tournament.uid)) {
    Member player = member.Other(no);
    Rpy_Tournament_List list{.byRet = ETOURNAMENT_RESULT_SUCCESS};
    Answer(player, Req_Tournament_List{}, list);
    member.outbox.AddFor(no, list);
  }
}
}  // namespace

void Answer(Member& member, const Req_Tournament_Join& request, Rpy_Tournament_Join& reply) {
  const auto view = TournamentView::Find(member, request.lTournamentUID);
  if (!view) Refuse(ETOURNAMENT_RESULT_OVER_JOIN_TIME);
  const Tournament& tournament = view->tournament;
  if (view->entry) Refuse(ETOURNAMENT_RESULT_ALREADY_JOIN);
  if (tournament.state != ETOURNAMNET_STATE_JOIN || tournament.until <= member.now)
    Refuse(ETOURNAMENT_RESULT_OVER_JOIN_TIME);
  const int level = Somebody::Find(member, member.no).BattleLevel();
  if (level < tournament.settings.byBattle_Level_Min || level > tournament.settings.byBattle_Level_Max)
    Refuse(ETOURNAMENT_RESULT_LIMIT_BATTLE_LEVEL);
  if (tournament.password != Tournament::Digest(request.strPassword.Get())) Refuse(ETOURNAMENT_RESULT_DIFF_PASSWORD);
  if (tournament.CountPlayers(member.db, member.now) >= tournament.Size()) Refuse(ETOURNAMENT_RESULT_FULL);
  member.Spend(Item::eTypeSub_Stamina::BattlePower, tournament.settings.byConsume_BattlePower_Join,
               ETOURNAMENT_RESULT_NOT_EOUNGH_BATTLE_POWER);

  tournament.Store(member.db);
  TournamentEntry{.tournament = tournament.uid, .player = member.no, .step = tournament.step}.Store(member.db);
  Names::Hold(member.db, member.no, ECHAGNE_NICKNAME_JOINED_TOURNAMNET, tournament.uid);
  const Member::Strength power = member.GetStrength(Item::eTypeSub_Stamina::BattlePower);
  reply.lTournamentUID = tournament.uid;
  reply.iBattlePower = power.count;
  reply.iBattlePower_RefillRemainTime = static_cast<int32_t>(power.nextIn);
}

void Answer(Member& member, const Req_Tournament_Ready& request, Rpy_Tournament_Ready& reply) {
  TournamentView view = TournamentView::Get(member, request.lTournamentUID);
  Tournament& tournament = view.tournament;
  if (!view.entry) Refuse(ETOURNAMENT_RESULT_NOT_JOIN);
  TournamentEntry& entry = *view.entry;
  if (entry.ready == ETOURNAMNET_LOSE) Refuse(ETOURNAMENT_RESULT_LOSED);
  if (tournament.state != ETOURNAMENT_STATE_READY || tournament.until <= member.now)
    Refuse(ETOURNAMENT_RESULT_NOT_READY_STEP);
  if (entry.isFixed) Refuse(ETOURNAMENT_RESULT_ALREADY_READY);
  const bool isReady = entry.ready == ETOURNAMNET_READY;
  if (!isReady || request.byUseDeckIndex != c_sameDeck)
    entry.deck =
        SentDeck::Of(member, request.byUseDeckIndex, tournament.Rules(), ETOURNAMENT_RESULT_DIFF_BATTLE_CONDITION);
  if (!isReady)
    member.Spend(Item::eTypeSub_Stamina::BattlePower, tournament.settings.byConsume_BattlePower_Battle,
                 ETOURNAMENT_RESULT_NOT_EOUNGH_BATTLE_POWER);
  entry.ready = ETOURNAMNET_READY;
  entry.isFixed = request.byGetReady && tournament.IsOfPlayers();
  entry.Store(member.db);

  if (IsEverybodyReady(member.db, tournament)) {
    member.db.Do("UPDATE tournament_player SET is_waiting = 1 WHERE tournament = ? AND player <> ? AND ready = ?",
                 tournament.uid, member.no, ETOURNAMNET_READY);
    tournament.until = member.now;
    tournament.Store(member.db);
    reply.byRenewal = 1;
  } else {
    HurryUp(member, tournament);
  }
  const Member::Strength power = member.GetStrength(Item::eTypeSub_Stamina::BattlePower);
  reply.iBattlePowerPower = power.count;
  reply.lBattlePower_Refill_RemainTime = power.nextIn;
  reply.lst_tournament_deck = entry.deck.slots;
}
