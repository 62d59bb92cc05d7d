/*
 * Tells the client which tournaments there are, and shows a part of one with its state, the time
 * left and the pairs. The requests differ in how they choose that part: around the player himself,
 * around a given place, or at the top. TellPart then fills in the same fields for each. Asking for
 * the info also changes something: TellHisOwn counts results as seen, stores that, and passes the
 * fought ones on to DeckSkills.
 */
#include <algorithm>
#include <ranges>

#include "server/Answers.h"
#include "server/Member.h"
#include "server/cards/DeckSkills.h"
#include "server/tournaments/Prizes.h"
#include "server/tournaments/TournamentView.h"

// Which tournaments there are, how they stand, and who meets whom.

namespace {
// Works for each reply that has fields of these names.
template <class Reply>
void TellPart(const Member& member, const TournamentView& view, const TournamentPart& part, Reply& reply) {
  reply.byTournamentState = static_cast<uint8_t>(view.tournament.state);
  reply.iStateRemainTime = view.RemainTime(member);
  reply.iTournamentJoinUserCnt = view.tournament.CountPlayers(member.db, member.now);
  reply.iCurTournamentStep = view.tournament.step;
  reply.iMaxTournamentStep = view.tournament.Size();
  reply.lst_tournament_match = view.MatchesIn(member, part);
}

// He sees each result once, and then has learnt from it; several at once when he was ready for good and away. After the
// last one the tournament stays for an hour.
void TellHisOwn(Member& member, TournamentView& view, Rpy_Tournament_Info& reply) {
  TournamentEntry& entry = *view.entry;
  const auto matches = TournamentMatch::Of(member.db, entry.tournament, member.no);
  // Relies on the newest coming first: a pair still open is skipped, and the search stops at the
  // latest one decided.
  const auto last = std::ranges::find_if(matches, [](const auto& match) { return match.winner != match.c_open; });
  reply.byReady = static_cast<uint8_t>(entry.ready);
  reply.byGetReady = entry.isFixed;
  reply.iMyTournamentLastStep = entry.step;
  reply.lRecentBattleUID = last != matches.end() && last->isFought ? last->uid : 0;
  reply.byPreAtk = !matches.empty() && matches.front().first == member.no;
  // Until he is ready, the entry still holds the deck of the battle before, which mustn't pass for
  // his choice.
  if (entry.ready == ETOURNAMNET_READY) {
    reply.iDeckSkillPID = entry.deck.cards.iDeckSkillPID;
    reply.byDeckSkillTurn = entry.deck.cards.byDeckSkillTurn;
    reply.lst_my_tournament_deck = entry.deck.slots;
  }
  const bool isOver = view.tournament.state == ETOURNAMNET_STATE_RESULT_MAINTAIN;
  if (!isOver && view.tournament.state != ETOURNAMENT_STATE_READY) return;  // he can't look at it now
  reply.byWinLoseEffectShow = entry.unseen > 0;
  // This counts even without an unseen battle, because `seen` has to be set once for the end
  // itself.
  const bool isEndNew = isOver && !entry.seen;
  if (!entry.unseen && !isEndNew) return;
  // Takes the unseen ones first and leaves out those not fought afterwards, since Decide counts
  // both kinds. With an open pair at step 4, decided ones at 8 and 16, and 2 unseen, it goes
  // through 8 and 16.
  for (const TournamentMatch& match : std::ranges::subrange(last, matches.end()) | std::views::take(entry.unseen))
    if (match.isFought)
      DeckSkills::AfterBattle(member, EGAME_MAP_TOURNAMENT,
                              match.Winner() == member.no ? EGAME_RESULT_WIN : EGAME_RESULT_LOSE, entry.deck.index);
  entry.unseen = 0;
  if (isEndNew) entry.seen = member.now;
  entry.Store(member.db);
  // Asked again, because `entry` belongs to the view, and `seen` has a say in how much time is
  // left.
  reply.iStateRemainTime = view.RemainTime(member);
}
}  // namespace

void Answer(Member& member, const Req_Tournament_List&, Rpy_Tournament_List& reply) {
  for (const TournamentView& view : TournamentView::All(member)) reply.lst_tournament.push_back(view.Describe(member));
}

// Whoever asks for one that is gone must hear it, or he asks for ever.
void Answer(Member& member, const Req_Tournament_Simple_Info& request, Rpy_Tournament_Simple_Info& reply) {
  reply.lTournamentUID = request.lTournamentUID;
  reply.byTournamentState = ETOURNAMNET_STATE_DELETE;
  if (const auto view = TournamentView::Find(member, request.lTournamentUID)) {
    const TTournamnet_Base told = view->Describe(member);
    reply.byTournamentState = told.byTournamnetState;
    reply.lRemainTime = told.lRemainTime;
    reply.byEntryDepth = told.byCurEntryDepth;
    reply.iEntryID = told.iCurEntryID;
  }
}

void Answer(Member& member, const Req_Tournament_Info& request, Rpy_Tournament_Info& reply) {
  reply.byTournamentState = ETOURNAMNET_STATE_DELETE;
  auto view = TournamentView::Find(member, request.lTournamentUID);
  if (!view) return;
  // This has to come first, as TellHisOwn may correct the time left.
  TellPart(member, *view, view->Part(member), reply);
  if (view->entry) TellHisOwn(member, *view, reply);
}

void Answer(Member& member, const Req_Tournament_Find_Entry& request, Rpy_Tournament_Find_Entry& reply) {
  const TournamentView view = TournamentView::Get(member, request.lTournamentUID);
  const int32_t size = view.tournament.Size(), step = request.iTournamentStep;
  // The step is known to be at least 2 before it divides. Of 32 places, 8 is a round, but 6 is
  // not, since 32 % 6 leaves 2.
  if (step < 2 || step > size || size % step) Refuse(ETOURNAMENT_RESULT_INVALID_INFO);
  // Two neighbouring places share a match: 5 and 6 both give (place + 1) / 2 = 3.
  const int32_t place = std::clamp(request.iEntryOrder, 1, step);
  reply.lTournamentUID = request.lTournamentUID;
  TellPart(member, view, TournamentPart::Around(size, step, (place + 1) / 2), reply);
}

void Answer(Member& member, const Req_Tournament_TopRound_Move& request, Rpy_Tournament_TopRound_Move& reply) {
  const TournamentView view = TournamentView::Get(member, request.lTournamentUID);
  reply.lTournamentUID = request.lTournamentUID;
  // When all is decided the step is 1, which has no match, so the final at step 2 is shown.
  TellPart(member, view, TournamentPart::Around(view.tournament.Size(), std::max(2, view.tournament.step), 1), reply);
}

void Answer(Member& member, const Req_Tournament_Reward_Info& request, Rpy_Tournament_Reward_Info& reply) {
  reply.lTournamentUID = request.lTournamentUID;
  reply.lst_reward = Prizes::Of(member, TournamentView::Get(member, request.lTournamentUID).tournament);
}
