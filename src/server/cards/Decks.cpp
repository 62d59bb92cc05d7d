/*
 * Answers the requests on decks: listing, changing, deleting, selecting, locking and buying them,
 * and setting the one for defence. PlayerDecks does the storing, while the checks of name, skill
 * and cards are made here before anything is stored. A change is put together as a complete deck
 * first, compared with the former one for the reports, and then stored as a whole. The defence
 * deck passes the same checks of skill and cards.
 */
#include <algorithm>
#include <limits>
#include <set>

#include "data/CardTables.h"
#include "data/DeckRules.h"
#include "data/DeckSkillTables.h"
#include "data/MasterTable_ForbiddenText.h"
#include "server/Answers.h"
#include "server/Member.h"
#include "server/cards/PlayerDecks.h"
#include "util/Text16.h"

namespace {
// A deck may go without a name, but nobody takes one away.
void CheckName(const std::string& name, bool isNeeded) {
  if (isNeeded && name.empty()) Refuse(EDECK_RESULT_NAME_SIZE_ERROR);
  if (Text16::Length(name) > DeckDefine::NAME_LENGTH_MAX) Refuse(EDECK_RESULT_NAME_SIZE_ERROR);
  if (MasterTable_ForbiddenText::ContainsForbiddenText(name)) Refuse(EDECK_RESULT_NOT_USE_STRING);
}

// A deck without a skill is always fine, whatever turn came with it. Otherwise the player must
// have learnt the skill, and its turn must lie between the first that the skill allows and the
// general maximum, both included.
void CheckSkill(Member& member, const TDeck& deck) {
  if (!deck.iDeckSkillPID) return;
  const MasterData_DeckSkill* skill = MasterTable_DeckSkill::GetData(deck.iDeckSkillPID);
  const bool isLearnt =
      member.db.Get<bool>("SELECT 1 FROM deck_skill WHERE player = ? AND pid = ?", member.no, deck.iDeckSkillPID);
  if (!skill || !isLearnt || deck.byDeckSkillTurn < skill->enableTurnMin ||
      deck.byDeckSkillTurn > DeckDefine::DECKSKILL_TURN_MAX)
    Refuse(EDECK_RESULT_INVALID_DECKSKILL_INFO);
}

int ResultOf(DeckDefine::eInvalidCode code) {
  using enum DeckDefine::eInvalidCode;
  switch (code) {
    case None:
      return EDECK_SUCCESS;
    case Empty:
      return EDECK_RESULT_EMPTY_DECK;
    case CostOver:
      return EDECK_RESULT_OVER_COST;
    case SameTypeCard:
    case LimitedSheetsOver:
      return EDECK_RESULT_NOT_REG_SAME_CARD;
    default:
      return EDECK_RESULT_INVALID_DECK_INFO;
  }
}

void CheckCards(Member& member, const std::vector<TDeckSlot>& slots) {
  // Cells left null are empty places, and DeckRules gets them as such.
  DeckRules::Cells cells{};
  std::set<uint64_t> uids;
  for (size_t cell = 0; cell < std::min(cells.size(), slots.size()); ++cell) {
    const uint64_t uid = slots[cell].lUID;
    // Zero marks an empty slot. It must be skipped before the set below, or a second empty slot
    // would pass for the same card twice.
    if (!uid) continue;
    // The player is part of the question, so the number of somebody else's card finds nothing and
    // is refused.
    const int pid = member.db.Get<int>("SELECT pid FROM card WHERE uid = ? AND player = ?", uid, member.no);
    if (!pid) Refuse(EDECK_RESULT_NOT_HAVE_CARD);
    // This catches one and the same card in two places. Several copies have numbers of their own
    // and are left to the rules of CheckDeck.
    if (!uids.insert(uid).second) Refuse(EDECK_RESULT_NOT_REG_SAME_CARD);
    cells[cell] = MasterTable_Card::GetData(pid);
    if (!cells[cell]) Refuse(EDECK_RESULT_INVALID_CARD_INFO);
  }
  // It may cost more than any battle admits.
  const int result = ResultOf(DeckRules::CheckDeck(cells, std::numeric_limits<int>::max()));
  if (result != EDECK_SUCCESS) Refuse(result);
}

// The deck as it is to be from now on. Of its skill and its name each can change alone.
TDeck Change(Member& member, const PlayerDecks& decks, const Req_DeckSet& request) {
  const uint8_t what = request.byDeckSetType;
  const TDeck& wanted = request.tDeck;
  const bool isNew = what == EDECKSET_CREATE, isWhole = isNew || what == EDECKSET_UPDATE;
  if (what > EDECKSET_UPDATE_NAME) Refuse(EDECK_FAILED);
  if (isNew && decks.Count() >= decks.CountMax()) Refuse(EDECK_RESULT_MAX_CNT);
  // A new deck starts empty at an unused index; any other starts from what is stored, so that a
  // change of the name alone leaves skill and cards as they were.
  TDeck deck = isNew ? TDeck{.byDeckIdx = decks.Unused()} : decks.Find(wanted.byDeckIdx);
  if (isWhole || what == EDECKSET_UPDATE_NAME) {
    // Only a request that is about nothing but the name needs one; with a whole deck it may be
    // empty.
    CheckName(wanted.strDeckName, !isWhole);
    deck.strDeckName = wanted.strDeckName;
  }
  if (isWhole || what == EDECKSET_UPDATE_SKILL) {
    CheckSkill(member, wanted);
    deck.iDeckSkillPID = wanted.iDeckSkillPID;
    // Without a skill the turn is stored as 0, whatever was sent, since CheckSkill doesn't look at
    // it then.
    deck.byDeckSkillTurn = wanted.iDeckSkillPID ? wanted.byDeckSkillTurn : 0;
  }
  if (isWhole) {
    CheckCards(member, wanted.lst_DeckSlot);
    deck.lst_DeckSlot = wanted.lst_DeckSlot;
    // Stored decks have a fixed number of slots: a shorter list is filled up with empty ones, a
    // longer one is cut.
    deck.lst_DeckSlot.resize(EDEF_DECK_SLOT_MAX_CNT);
  }
  return deck;
}

void Delete(PlayerDecks& decks, int deck) {
  decks.Find(deck);
  // A locked deck must be unlocked before it can go, and the last one stays in any case.
  if (deck == decks.Locked()) Refuse(EDECK_RESULT_LOCKED);
  if (decks.Count() == 1) Refuse(EDECK_RESULT_LAST_DECK);
  decks.Delete(deck);
}
}  // namespace

void Answer(Member& member, const Req_DeckList&, Rpy_DeckList& reply) {
  const PlayerDecks decks(member);
  reply.byLastUseDeckIndex = static_cast<uint8_t>(decks.InUse());
  reply.iLockDeckIndex = decks.Locked();
  reply.byDeckBuyCount = static_cast<uint8_t>(decks.CountBought());
  reply.byDeckMaxCount = static_cast<uint8_t>(decks.CountMax());
  reply.lst_deck = decks.All();
}

void Answer(Member& member, const Req_DeckSet& request, Rpy_DeckSet& reply) {
  reply.byDeckSetType = request.byDeckSetType;  // also of a refusal: a window waits for it
  PlayerDecks decks(member);
  if (request.byDeckSetType == EDECKSET_DELETE) {
    Delete(decks, request.tDeck.byDeckIdx);
    reply.lst_deck = {{.byDeckIdx = request.tDeck.byDeckIdx}};
  } else {
    const TDeck changed = Change(member, decks, request);
    // Must be read before Store, which overwrites it. A new deck is compared with an empty one, so
    // its cards and its skill count as changes too.
    const TDeck before = request.byDeckSetType == EDECKSET_CREATE ? TDeck() : decks.Find(changed.byDeckIdx);
    if (changed.lst_DeckSlot != before.lst_DeckSlot) member.Report(eDeed::ChangedDeck);
    if (changed.iDeckSkillPID != before.iDeckSkillPID) member.Report(eDeed::ChangedDeckSkill);
    decks.Store(changed);
    // Each change also sets or clears the lock, as the request carries it along.
    decks.Lock(changed.byDeckIdx, request.byLock != 0);
    // Read again after storing, so the player sees the deck as it is kept and not as he sent it.
    reply.lst_deck = {decks.Find(changed.byDeckIdx)};
  }
  reply.iLockDeckIndex = decks.Locked();
}

void Answer(Member& member, const Req_DeckSelect& request, Rpy_DeckSelect& reply) {
  PlayerDecks decks(member);
  decks.Find(request.byDeckIndex);
  decks.Use(request.byDeckIndex);
  reply.byDeckIndex = request.byDeckIndex;
}

void Answer(Member& member, const Req_Deck_Lock& request, Rpy_Deck_Lock& reply) {
  PlayerDecks decks(member);
  decks.Find(request.byLockDeckIndex);
  decks.Lock(request.byLockDeckIndex, request.byLock != 0);
  reply.iLockDeckIndex = decks.Locked();
  reply.byLock = request.byLock;
}

// Who stands there must obey the same rules, and may cost too much as well: then others don't meet him.
void Answer(Member& member, const Req_Arena_Defence_Deck& request, Rpy_Arena_Defence_Deck& reply) {
  TDeck deck{.iDeckSkillPID = request.iDeckSkillPID,
             .byDeckSkillTurn = request.byDeckSkillTurn,
             .lst_DeckSlot = request.lst_def_deck};
  // Filled up before the checks, so that CheckCards sees the same slots that are stored.
  deck.lst_DeckSlot.resize(EDEF_DECK_SLOT_MAX_CNT);
  CheckSkill(member, deck);
  CheckCards(member, deck.lst_DeckSlot);
  PlayerDecks decks(member);
  // The local deck is moved away here; the reply is therefore made from the stored one.
  decks.SetDefence(std::move(deck));
  const TDeck stored = decks.Defence();
  reply.iDeckSkillPID = stored.iDeckSkillPID;
  reply.byDeckSkillTurn = stored.byDeckSkillTurn;
  reply.lst_def_deck = stored.lst_DeckSlot;
}

void Answer(Member& member, const Req_Deck_Buy&, Rpy_Deck_Buy& reply) {
  const PlayerDecks decks(member);
  // There are two limits, one for the decks bought and one for all decks together. Both are tested
  // before the price is taken.
  if (decks.CountBought() >= DeckDefine::DECK_COUNT_MAX_BUY || decks.CountMax() >= DeckDefine::DECK_COUNT_MAX)
    Refuse(EDECK_RESULT_OVER_BUY_COUNT);
  reply.tSource = member.Take(Item::eTypeSub_Currency::GP, DeckDefine::DECK_PRICE_GP);
  member.db.Do("UPDATE player SET decks_bought = decks_bought + 1 WHERE no = ?", member.no);
  reply.byDeckBuyCount = static_cast<uint8_t>(decks.CountBought());
  reply.byDeckMaxCount = static_cast<uint8_t>(decks.CountMax());
}
