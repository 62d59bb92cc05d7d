/*
 * Answers three questions about single battles: what the two sides of a pair look like, how one
 * player has fared in a tournament, and how a fought battle went. The popup and the record go
 * through TournamentView for the tournament and TournamentMatch for its pairs, then turn these
 * into what the client shows. A replay comes straight from the blob in tournament_match. The popup
 * needs that blob too: once it exists, both decks are taken from it.
 */
#include <algorithm>

#include "server/Answers.h"
#include "server/Member.h"
#include "server/Packed.h"
#include "server/neighbours/Somebody.h"
#include "server/tournaments/TournamentView.h"
#include "server/unions/Unions.h"

// What can be known of single battles, and of those who fight them.

namespace {
// None for a battle that was decided without a fight, since its replay stays NULL, and none when
// the battle belongs to another tournament than the one given.
std::optional<Rpy_Tournament_Battle_Replay> ReplayOf(const Member& member, int64_t tournament, int64_t battle) {
  auto replay = member.db.First<Blob>(
      "SELECT replay FROM tournament_match WHERE uid = ? AND tournament = ? AND replay IS NOT NULL", battle,
      tournament);
  if (!replay) return std::nullopt;
  return Unpack<Rpy_Tournament_Battle_Replay>(std::move(std::get<0>(*replay)));
}

TTournament_BattlePopup Describe(const Member& member, int64_t no, int32_t place, const TBattle_Deck& deck) {
  const Somebody he = Somebody::Find(member, no);
  // If nobody is found, his half of the popup stays empty.
  if (!he.no) return {};
  TTournament_BattlePopup told{.lUserNo = he.no,
                               .strUserName = he.name,
                               .strUnionName = Unions::NameOf(member.db, he.no),
                               .byCountry = he.country,
                               .iEntryOrder = place,
                               .iBattleLevel = he.BattleLevel(),
                               .iDeckSkillPID = deck.iDeckSkillPID,
                               .byDeckSkillLevel = static_cast<uint8_t>(deck.iDeckSkillLevel),
                               .byDeckSkillTurn = deck.byDeckSkillTurn};
  std::ranges::transform(deck.lst_card, std::back_inserter(told.lst_deck), &TBattle_Card::iCardPID);
  return told;
}

// A draw reason stands for a victory without a battle. Whoever has lost so gets none, or it would look won.
TTournament_Battle_Record Describe(const Member& member, const Tournament& tournament, const TournamentMatch& match,
                                   int64_t player) {
  // When nobody has won, because neither side was ready, byWin and byBattleTargetWin are both
  // false.
  const bool isFirst = match.first == player, isWon = match.Winner() == player;
  const TTournament_Match told = match.Describe(member, tournament.Size());
  const TournamentPart part = TournamentPart::Around(tournament.Size(), match.step, match.number);
  return {.iTournamentStep = match.step,
          .lBattle_UserNo = isFirst ? match.second : match.first,
          .strBattle_UserName = isFirst ? told.strMatchUserName2 : told.strMatchUserName1,
          .byWin = isWon,
          .lBattleUID = told.lBattleUID,
          .iBattleOrder = match.number,
          .byDrawReason = isWon && !match.isFought,
          .byAtkType = isFirst,
          .byBattleTargetWin = match.Winner() && !isWon,
          .byEntryDepth = part.Depth(tournament.Size()),
          .iEntryID = part.number,
          .iMy_EntryOrder = isFirst ? told.iMatchUser_EntryOrder1 : told.iMatchUser_EntryOrder2,
          .iBattleUser_EntryOrder = isFirst ? told.iMatchUser_EntryOrder2 : told.iMatchUser_EntryOrder1};
}
}  // namespace

// Before a battle nobody sees the other's deck.
void Answer(Member& member, const Req_Tournament_Battle_Popup& request, Rpy_Tournament_Battle_Popup& reply) {
  const TournamentView view = TournamentView::Get(member, request.lTournamentUID);
  // Round 1 is the widest: with 32 places it gives step 32, and round 3 gives 32 >> 2 = 8. The
  // clamp keeps the shift within what an int32_t can take. A round too high ends in a step without
  // pairs and is refused below.
  const int32_t step = view.tournament.Size() >> std::clamp(request.byBattleRound - 1, 0, 30);
  const auto matches = TournamentMatch::OfStep(member.db, view.tournament.uid, step);
  const auto match = std::ranges::find(matches, request.iBattleOrder, &TournamentMatch::number);
  if (match == matches.end()) Refuse(ETOURNAMENT_RESULT_INVALID_INFO);
  TBattle_Deck decks[2];
  if (const auto replay = ReplayOf(member, view.tournament.uid, match->uid)) {
    decks[0] = replay->tPreAtk_Deck;
    decks[1] = replay->tAfterDef_Deck;
    reply.lBattleUID = match->uid;
    reply.iBattleRandomSeed = replay->iBattle_RandomSeed;
  } else if (view.entry && match->Has(member.no) && view.entry->ready == ETOURNAMNET_READY) {
    // His own deck he may see as soon as he is ready. The comparison is the index: false puts it
    // at 0 for the first side, true at 1 for the second.
    decks[match->second == member.no] = view.entry->deck.cards;
  }
  reply.lTournamentUID = view.tournament.uid;
  // A winner below 0 would turn into a large number in the uint8_t, so it is told as 0.
  reply.byWinTeamIndex = static_cast<uint8_t>(std::max(0, match->winner));
  reply.byIsJoin = match->Has(member.no);
  // Pair n holds the places 2n - 1 and 2n of its round: pair 3 has 5 and 6.
  reply.tPreAtk_BattlePopup = Describe(member, match->first, 2 * match->number - 1, decks[0]);
  reply.tAfterAtk_BattlePopup = Describe(member, match->second, 2 * match->number, decks[1]);
}

void Answer(Member& member, const Req_Tournament_Battle_Record& request, Rpy_Tournament_Battle_Record& reply) {
  const TournamentView view = TournamentView::Get(member, request.lTournamentUID);
  const Somebody he = Somebody::Find(member, request.lTargetUserNo);
  if (!he.no) Refuse(ETOURNAMENT_RESULT_INVALID_INFO);
  const auto matches = TournamentMatch::Of(member.db, view.tournament.uid, he.no);
  reply.lTargetUserNo = he.no;
  // Relies on the newest match coming first. Its step is halved if he won it: a victory among the
  // last 8 takes him to 4, while a lost or still open match leaves him at 8.
  reply.iCurTournament_LastStep =
      matches.empty() ? 0 : matches.front().step / (matches.front().Winner() == he.no ? 2 : 1);
  // The newest one in the log apart from this, which could otherwise pass for the one before.
  reply.iBeforeTournament_LastStep = member.db.Get<int32_t>(
      "SELECT step FROM tournament_log WHERE player = ? AND tournament <> ? ORDER BY id DESC LIMIT 1", he.no,
      view.tournament.uid);
  reply.strTargetUserName = he.name;
  reply.byTargetCountry = he.country;
  reply.strTargetUnionName = Unions::NameOf(member.db, he.no);
  for (const TournamentMatch& match : matches)
    reply.lst_battle_record.push_back(Describe(member, view.tournament, match, he.no));
}

void Answer(Member& member, const Req_Tournament_Battle_Replay& request, Rpy_Tournament_Battle_Replay& reply) {
  auto replay = ReplayOf(member, request.lTournamentUID, request.lBattleUID);
  if (!replay) Refuse(ETOURNAMENT_RESULT_INVALID_REPLAY_INFO);
  // The whole reply was packed when the battle was decided, with its seed and both decks, so a
  // deck changed since then makes no difference.
  reply = std::move(*replay);
}
