/*
 * Answers the requests on single cards: the book of cards, the list of those owned, locking, the
 * level a card shows, and packs collected in full. A card has two amounts of experience, what it
 * has learnt and optionally a lower one that it shows; the list sends both. The book is a table of
 * its own, and a pack is judged by the book, not by the cards owned now.
 */
#include <algorithm>

#include "data/CardGrowth.h"
#include "data/CardPackTables.h"
#include "data/CardTables.h"
#include "server/Answers.h"
#include "server/Member.h"
#include "server/cards/OwnedCard.h"

namespace {
constexpr size_t c_cardsOnAPage = 500;
}

void Answer(Member& member, const Req_CardBook_List&, Rpy_CardBook_List& reply) {
  for (const auto& [pid, exp, breaks, isNew] : member.db.All<int, int, uint8_t, uint8_t>(
           "SELECT pid, exp, breaks, is_new FROM card_book WHERE player = ?", member.no))
    reply.lst_cardbook.push_back({pid, exp, breaks, isNew});
}

// There is always a page, also without cards: the game goes on when it has the last one.
void Answer(Member& member, const Req_Card_List&, Rpy_Card_List& reply) {
  // A card without set_exp shows all it has learnt. The order of the columns matters, since each
  // row is handed over as it is to make a TCard below.
  const auto cards = member.db.All<uint64_t, int, int, int, uint8_t, uint8_t>(
      "SELECT uid, pid, coalesce(set_exp, exp), exp, breaks, is_locked FROM card WHERE player = ? ORDER BY uid",
      member.no);
  // Rounded up: 1001 cards make (1001 + 499) / 500 = 3 pages. No cards would make 0, hence the
  // minimum of 1.
  const size_t pages = std::max<size_t>(1, (cards.size() + c_cardsOnAPage - 1) / c_cardsOnAPage);
  reply.iPageMaxCnt = static_cast<int>(pages);
  for (size_t i = 0; i < cards.size(); ++i) {
    // A full page leaves only when another card follows, so the last page, full or not, stays in
    // the reply. With 1000 cards this happens once, at index 500.
    if (i && i % c_cardsOnAPage == 0) {
      member.outbox.Add(reply);
      reply.lst_card.clear();
      ++reply.iPageCurCnt;
    }
    reply.lst_card.push_back(std::make_from_tuple<TCard>(cards[i]));
  }
}

// Every copy has a number of its own here.
void Answer(Member&, const Req_CardStack_List&, Rpy_CardStack_List&) {}

void Answer(Member& member, const Req_Card_Lock& request, Rpy_Card_Lock& reply) {
  OwnedCard card = OwnedCard::Find(member, {static_cast<uint64_t>(request.lCardUID), request.iCardPID});
  card.isLocked = request.byLock != 0;
  card.Store(member);
  reply.tTargetCard = card.AsReward();
}

// A card may hold back, and show less than it has learnt.
void Answer(Member& member, const Req_Card_LevelSet& request, Rpy_Card_LevelSet& reply) {
  // The request names only the number of the card, but Find wants its pid as well.
  const int pid = member.db.Get<int>("SELECT pid FROM card WHERE uid = ?", request.lCardUID);
  const OwnedCard card = OwnedCard::Find(member, {static_cast<uint64_t>(request.lCardUID), pid});
  const MasterData_CardLevel* level = MasterTable_CardLevel::GetData(request.bySetCardLevel);
  if (!level || level->level() > card.Level()) Refuse(ECARD_LIST_OVER_MAXLEVEL);
  // At its real level the card shows all its experience, including the part towards the next
  // level; below that it shows just the beginning of the level. If level 10 begins at 900 and the
  // card has 950, choosing 10 gives 950.
  const int exp = level->level() == card.Level() ? card.exp : level->expBegin;
  member.db.Do("UPDATE card SET set_exp = ? WHERE uid = ?", exp, card.uid);
  reply.card = {static_cast<uint64_t>(card.uid), pid, exp, card.exp, card.breaks, card.isLocked};
}

void Answer(Member& member, const Req_CardBook_Read& request, Rpy_CardBook_Read& reply) {
  // No row changed means that the card isn't in this player's book.
  if (!member.db.Do("UPDATE card_book SET is_new = 0 WHERE player = ? AND pid = ?", member.no, request.iCardPID))
    Refuse(ECARD_LIST_NOT_HAVE_CARD);
  reply.iCardPID = request.iCardPID;
}

void Answer(Member& member, const Req_Card_Pack_Collect_Complete& request, Rpy_Card_Pack_Collect_Complete& reply) {
  if (!MasterTable_CardPack::GetData(request.iCardPackPID)) Refuse(ECARD_LIST_INVALID_CARD_INFO);
  // The first card of the pack that isn't in the book ends the request with a refusal, before
  // anything is noted.
  MasterTable_Card::IterateTable([&](const MasterData_Card& card) {
    if (card.packPID == request.iCardPackPID &&
        !member.db.Get<bool>("SELECT 1 FROM card_book WHERE player = ? AND pid = ?", member.no, card.PID))
      Refuse(ECARD_LIST_NOT_HAVE_CARD);
  });
  // OR IGNORE lets a pack that is already noted pass without an error.
  member.db.Do("INSERT OR IGNORE INTO pack_collected(player, pack) VALUES(?, ?)", member.no, request.iCardPackPID);
  reply.iCardPackPID = request.iCardPackPID;
}
