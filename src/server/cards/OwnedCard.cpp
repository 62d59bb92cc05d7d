#include "server/cards/OwnedCard.h"

#include <algorithm>
#include <set>

#include "data/CardDefine.h"
#include "data/CardGrowth.h"
#include "data/CardTables.h"
#include "net/records/Card.h"
#include "server/Member.h"
#include "server/cards/PlayerDecks.h"

OwnedCard OwnedCard::Find(Member& member, const TDeckSlot& named) {
  const auto found = member.db.First<int, int, uint8_t, bool>(
      "SELECT pid, exp, breaks, is_locked FROM card WHERE uid = ? AND player = ?", named.lUID, member.no);
  if (!found) Refuse(ECARD_LIST_NOT_HAVE_CARD);
  const auto& [pid, exp, breaks, isLocked] = *found;
  const MasterData_Card* master = MasterTable_Card::GetData(pid);
  if (!master || pid != named.iPID) Refuse(ECARD_LIST_INVALID_CARD_INFO);
  return {static_cast<int64_t>(named.lUID), exp, breaks, isLocked, master};
}

std::vector<OwnedCard> OwnedCard::FindAll(Member& member, const std::vector<TDeckSlot>& named) {
  std::set<uint64_t> uids;
  std::vector<OwnedCard> cards;
  for (const TDeckSlot& each : named) {
    if (!uids.insert(each.lUID).second) Refuse(ECARD_LIST_NOT_HAVE_CARD);
    cards.push_back(Find(member, each));
  }
  return cards;
}

int OwnedCard::Level() const {
  return CardGrowth::Level(exp, breaks);
}
int OwnedCard::LevelMax() const {
  return CardDefine::ConvLimitBreakCountToLevelMax(breaks);
}

TReward OwnedCard::AsReward() const {
  return {.byReward_Type = EREWARD_CARD,
          .lReward_UID = static_cast<uint64_t>(uid),
          .iReward_PID = master->PID,
          .iReward_Cnt = 1,
          .iExp = exp,
          .byLimitCount = breaks,
          .byCardLock = isLocked};
}

void OwnedCard::Store(Member& member) const {
  member.db.Do("UPDATE card SET exp = ?, breaks = ?, is_locked = ? WHERE uid = ?", exp, breaks, isLocked, uid);
  member.NoteInCardBook(master->PID, exp, breaks);
}

std::vector<uint8_t> OwnedCard::UseUp(Member& member, const std::vector<OwnedCard>& cards) {
  PlayerDecks all(member);
  std::set<uint8_t> decks;
  for (const OwnedCard& card : cards) {
    if (card.isLocked) Refuse(ECOMMON_RESULT_CARD_LOCKED);
    for (const auto& [deck] : member.db.All<uint8_t>("SELECT deck FROM deck_cell WHERE card = ?", card.uid)) {
      if (deck == all.Locked()) Refuse(ECOMMON_RESULT_DECK_LOCKED);
      deck == PlayerDecks::c_defence ? all.Delete(deck) : void(decks.insert(deck));
    }
  }
  if (!decks.empty() && static_cast<int>(decks.size()) == all.Count()) Refuse(ECARD_LIST_ALL_DECK_DELETE);
  for (const uint8_t deck : decks) all.Delete(deck);
  for (const OwnedCard& card : cards) member.db.Do("DELETE FROM card WHERE uid = ?", card.uid);
  return {decks.begin(), decks.end()};
}
