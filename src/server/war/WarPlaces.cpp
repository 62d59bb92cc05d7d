/*
 * Answers what players ask about a war and lets them send decks into it. Apart from the list of
 * users in a battle, the handlers read the war through a WarView, which shows it as the asking
 * member sees it. Declaring and joining share Send, which checks the move, takes the deck, charges
 * war power, makes the move and then reads the war again for the reply. Asking for the full map
 * also pays out the battles that the player hasn't heard of.
 */
#include "server/Answers.h"
#include "server/Member.h"
#include "server/Packed.h"
#include "server/cards/PlayerDecks.h"
#include "server/neighbours/Somebody.h"
#include "server/unions/Unions.h"
#include "server/war/WarDeeds.h"
#include "server/war/WarGrades.h"
#include "server/war/WarPrizes.h"
#include "server/war/WarView.h"

// The map of a war, and what players do on it.

namespace {
// The newest deck is the one with the highest uid. Whoever has sent none in this war gets an empty
// deck.
SentDeck LastDeck(const Member& member, int64_t war) {
  auto deck = member.db.First<Blob>("SELECT deck FROM war_deck WHERE war = ? AND player = ? ORDER BY uid DESC LIMIT 1",
                                    war, member.no);
  return deck ? Unpack<SentDeck>(std::move(std::get<0>(*deck))) : SentDeck();
}

// 0 for a deck that hasn't fought in this war: it shows when the battle begins.
int StrengthOf(const Member& member, int64_t war, const SentDeck& deck) {
  // Decks are compared in their packed form, so one that differs in anything packed counts as
  // another. Of several fights with the same deck the strongest is taken.
  return member.db.Get<int>(
      "SELECT strength FROM war_deck WHERE war = ? AND player = ? AND deck = ? ORDER BY strength DESC LIMIT 1", war,
      member.no, Pack(deck));
}

// Answers the base as it is then.
template <class Req, class Rpy>
TWar_Detail_BasePos Send(Member& member, const Req& request, Rpy& reply, bool isDeclaration) {
  // This view is from before the move. It serves for the checks and for making the move, but not
  // for the reply.
  const WarView view(member, request.lWarUID);
  const War& war = view.GetWar();
  const WarMove move{static_cast<EWAR_DECLARE_TYPE>(request.byDeclareType), request.iBasePosPID};
  // The type comes from the request as a bare number. Without this, a declaration could come in
  // through the request for joining and be charged the price of a join, or the other way round.
  if (move.IsDeclaration() != isDeclaration) Refuse(EWAR_RESULT_FAILED);
  if (!war.IsGoingOn(member.now)) Refuse(EWAR_RESULT_NOT_DURING_WAR);
  // Both checks run before either result is looked at; if both fail, the player is told what
  // stands against his side.
  for (const EWAR_RESULT result :
       {move.Check(view.Front(), view.Me().side, member.now), move.CheckPlayer(member.db, view.Front(), member.no)})
    if (result != EWAR_RESULT_SUCCESS) Refuse(result);
  const SentDeck deck = SentDeck::Of(member, request.byUseDeckIndex, war.Rules(), EWAR_RESULT_DIFF_BATTLE_CONDITION);
  // Power is spent only after the move has passed its checks, so a move that they refuse costs
  // nothing. Declaring and joining have prices of their own in the plan of the war.
  member.Spend(Item::eTypeSub_Stamina::WarPower, isDeclaration ? war.Plan().declare : war.Plan().join,
               EWAR_RESULT_NOT_ENOUGH_WAR_POWER);
  // The strength is looked up before Make runs, so it comes from decks that were sent earlier.
  move.Make(member.db, view.Front(), view.Me().side, member.no, deck, StrengthOf(member, war.uid, deck), member.now);
  WarDeeds::Note(member, move.type, deck);

  // The war is read anew, since the first view doesn't know of the move. The count of battles and
  // the base in the reply come from this one.
  const WarView after(member, war.uid);
  const Member::Strength power = member.GetStrength(Item::eTypeSub_Stamina::WarPower);
  reply.lWarUID = war.uid;
  reply.iWarPower = power.count;
  reply.lWarPower_Refill_RemainTime = power.nextIn;
  reply.iWarBattleCount = static_cast<int32_t>(after.Duties().bases.size());
  reply.lst_war_deck = deck.slots;
  return after.DescribeInDetail(after.Base(move.base));
}
}  // namespace

// This changes the player as well as informing him: TellBattles gives him the rewards of his
// finished battles and marks them as told, so a second request doesn't bring them again.
void Answer(Member& member, const Req_War_Info& request, Rpy_War_Info& reply) {
  const WarView view(member, request.lWarUID);
  const War& war = view.GetWar();
  const SentDeck deck = LastDeck(member, war.uid);
  reply.lWarUID = war.uid;
  reply.lWarEnd_RemainTime = war.RemainTime(war.StateFor(view.Me(), member.now), member.now);
  reply.iDeckSkillPID = deck.cards.iDeckSkillPID;
  reply.byDeckSkillTurn = deck.cards.byDeckSkillTurn;
  reply.byJoinCountry = static_cast<uint8_t>(view.Me().side);
  reply.lst_score_info = view.Scores();
  reply.lst_basepos = view.Bases();
  reply.lst_war_deck = deck.slots;
  reply.lst_battle_result = WarPrizes::TellBattles(member, war);
  // Read after TellBattles, so that war points he has just been given can count. A higher grade is
  // told only if there was news of a battle.
  reply.byWarGrade = Somebody::Find(member, member.no).warGrade;
  if (!reply.lst_battle_result.empty()) WarGrades::TellHigher(member, reply.byWarGrade);
  reply.byDeckMaxCount = static_cast<uint8_t>(PlayerDecks(member).CountMax());
}

// The small answer for refreshing the map: scores and bases, with no rewards given and nothing
// marked as told.
void Answer(Member& member, const Req_War_Simple_Info& request, Rpy_War_Simple_Info& reply) {
  const WarView view(member, request.lWarUID);
  reply.lst_score_info = view.Scores();
  reply.lst_basepos = view.Bases();
}

void Answer(Member& member, const Req_War_BasePos_Info& request, Rpy_War_BasePos_Info& reply) {
  const WarView view(member, request.lWarUID);
  const BaseInWar& base = view.Base(request.iBasePosPID);
  reply.lWarUID = view.GetWar().uid;
  reply.tDetailBasePos = view.DescribeInDetail(base);
  // Taken from the effect type that DescribeInDetail has worked out for this player, so that the
  // two can't disagree.
  reply.byDeckReg = reply.tDetailBasePos.tBasePos.byEffectType == EALREADY_JOINED;
  // The fields below describe the battle that led to the truce. In any other state they keep their
  // defaults.
  if (base.state != EBASE_POS_TRUCE) return;
  reply.byTruceStatebyWinTeamIndex = static_cast<uint8_t>(base.battle.winner);
  reply.byTruceStatebyOccupation = base.battle.HasTaken();
  reply.byAtkableCountryDuringTruceState = static_cast<uint8_t>(base.WhoMayAttackAgain());
}

void Answer(Member& member, const Req_War_Battle_Declare& request, Rpy_War_Battle_Declare& reply) {
  reply.tDetailBasePos = Send(member, request, reply, true);
  reply.byDeclareType = request.byDeclareType;
}

void Answer(Member& member, const Req_War_Battle_Join& request, Rpy_War_Battle_Join& reply) {
  // The base that Send returns isn't used here; the other fields that it fills in the reply are.
  Send(member, request, reply, false);
  // A move with nothing but its type is enough to ask for the party: EWAR_BATTLE_ATK_JOIN gives
  // EWAR_BATTLE_ATK.
  reply.byBattleType = static_cast<uint8_t>(WarMove{static_cast<EWAR_DECLARE_TYPE>(request.byDeclareType)}.Party());
}

void Answer(Member& member, const Req_War_Battle_Join_UserList& request, Rpy_War_Battle_Join_UserList& reply) {
  const WarPlayer me = WarPlayer::Get(member, request.lWarUID);
  reply.lWarUID = me.war;
  reply.iBasePosPID = request.iBasePosPID;
  const auto battle = WarBattle::Find(member.db, me.war, request.iBasePosPID, request.iBattleSeq);
  if (!battle) Refuse(EWAR_RESULT_NOT_BATTLE_BASEPOS);
  // The battle type of the request is compared with the defends column as it is, so its numbers
  // have to agree with 0 for attack and 1 for defence. Users come in the order of their decks, and
  // one with two decks in the battle would be listed twice.
  for (const auto& [no] : member.db.All<int64_t>(
           "SELECT player FROM war_deck WHERE battle = ? AND defends = ? AND player > 0 ORDER BY uid", battle->uid,
           request.byBattleType)) {
    const Somebody he = Somebody::Find(member, no);
    reply.lst_userlist.push_back({he.warGrade, he.name, Unions::NameOf(member.db, no)});
  }
}

void Answer(Member& member, const Req_War_Cur_Join_BasePos& request, Rpy_War_Cur_Join_BasePos& reply) {
  const WarView view(member, request.lWarUID);
  reply.lWarUID = view.GetWar().uid;
  reply.byDeclareAtk = view.Duties().attacks > 0;
  reply.byDeclareDef = view.Duties().defences > 0;
  // Duties hold the bases where his decks haven't fought yet, so a base leaves this list once its
  // battle is over.
  for (const int base : view.Duties().bases) reply.lst_cur_join_basepos.push_back(view.DescribeBattle(view.Base(base)));
}

void Answer(Member& member, const Req_War_Recommend_Join_BasePos& request, Rpy_War_Recommend_Join_BasePos& reply) {
  const WarView view(member, request.lWarUID);
  reply.lWarUID = view.GetWar().uid;
  reply.byDeclareAtk = view.Duties().attacks > 0;
  reply.byDeclareDef = view.Duties().defences > 0;
  // Describe judges each base for this player, so two players of the same side can be shown
  // different bases.
  for (const BaseInWar& base : view.Front().Bases())
    if (view.Describe(base).byEffectType == ECAN_JOIN)
      reply.lst_recommend_join_basepos.push_back(view.DescribeBattle(base));
}
