/*
 * Keeps how players stand to each other in the friend table and answers the requests that change
 * it. A relation between two players is two rows, one from each side: a request is EWAIT_APPLY for
 * whoever asks and EWAIT_APPROVAL for the other, and a friendship is EFRIEND on both. A block is a
 * single row of whoever made it. Note writes no rows for neighbours, so with them only the
 * player's side exists. The handler for Req_Friend_Supervise checks the other player, changes the
 * rows and then describes the relation as it has become.
 */
#include "server/neighbours/Friends.h"

#include "server/Answers.h"
#include "server/Member.h"
#include "server/battles/Testing.h"
#include "server/neighbours/Calls.h"
#include "server/neighbours/Neighbour.h"
#include "server/neighbours/Somebody.h"
#include "server/offers/Allowance.h"
#include "server/unions/Unions.h"

namespace {
constexpr int c_requestsMax = 30;  // that wait for an answer, from a player or to him

// Whoever has been told no asks again another day.
constexpr Allowance RefusalBy(int64_t player) {
  // Kept with the asker, with the refusing player as its subject: Decline uses it and Apply looks
  // for it.
  return {eAllowance::FriendRequest, player, EDAY};
}

void Note(Database& db, int64_t player, int64_t other, EFRIEND_TYPE type, bool isNew = false) {
  // Nothing is written for a neighbour, so his count of friends stays 0 and RefuseIfFull doesn't
  // find him full.
  if (!Neighbour::Find(player))
    db.Do("INSERT OR REPLACE INTO friend(player, other, type, is_new) VALUES(?, ?, ?, ?)", player, other, type, isNew);
}
// A block stays with whoever has made it.
void Part(Database& db, int64_t player, int64_t other) {
  // The player's own row goes whatever it is, even his block; that is how a block is lifted.
  db.Do("DELETE FROM friend WHERE player = ? AND other = ?", player, other);
  db.Do("DELETE FROM friend WHERE player = ? AND other = ? AND type <> ?", other, player, EBLACK_LIST);
}
void Unite(Database& db, int64_t player, int64_t other) {
  Note(db, player, other, EFRIEND);
  // Only the other's row is marked as new; the player who has just agreed knows.
  Note(db, other, player, EFRIEND, true);
}

TFriend Describe(const Member& member, int64_t other, EFRIEND_TYPE type) {
  // When nobody is found, lUserNo comes out as 0, and callers use that to leave him out or refuse.
  const Somebody found = Somebody::Find(member, other);
  return {.byFriendType = static_cast<uint8_t>(type),
          .lUserNo = found.no,
          .strUserName = found.name,
          .byCountry = found.country,
          .iUserLevel = found.ShipLevel(),
          .byTestBattle = type == EFRIEND && Testing::HasServed(member, other),
          .iBattleLevel = found.BattleLevel()};
}

void RefuseIfFull(const Member& member, int64_t other) {
  if (Friends::Count(member.db, member.no, EFRIEND) >= Friends::c_max) Refuse(EFRIEND_RESULT_MY_FRIEND_COUNT_OVER);
  if (Friends::Count(member.db, other, EFRIEND) >= Friends::c_max) Refuse(EFRIEND_RESULT_TARGET_FRIEND_COUNT_OVER);
}

// Whoever asks somebody that has asked him already has a friend. Answers what was done.
EFRIEND_SUPERVISE_TYPE Apply(Member& member, int64_t other) {
  const Friends friends(member);
  const EFRIEND_TYPE now = friends.With(other);
  if (now == EFRIEND) Refuse(EFRIEND_RESULT_ALREADY_FRIEND);
  if (now == EWAIT_APPLY) Refuse(EFRIEND_RESULT_ALREADY_APPLY);
  if (Friends::HasBlocked(member.db, other, member.no)) Refuse(EFRIEND_RESULT_NOT_FRIEND_TARGET);
  RefuseIfFull(member, other);
  // Comes before the limits on requests, since no new one is made: somebody with 30 of his own
  // waiting can still become a friend this way.
  if (now == EWAIT_APPROVAL) {
    Unite(member.db, member.no, other);
    return EFRIEND_APPROVAL;
  }
  if (Friends::Count(member.db, member.no, EWAIT_APPLY) >= c_requestsMax)
    Refuse(EFRIEND_RESULT_MY_FRIEND_COUNT_OVER_APPLY);
  if (RefusalBy(other).Used(member)) Refuse(EFRIEND_RESULT_ALREADY_APPLY);
  if (Friends::Count(member.db, other, EWAIT_APPROVAL) >= c_requestsMax)
    Refuse(EFRIEND_RESULT_TARGET_FRIEND_COUNT_OVER);
  Note(member.db, member.no, other, EWAIT_APPLY);
  Note(member.db, other, member.no, EWAIT_APPROVAL);
  if (Neighbour::Find(other)) Calls::ExpectAnswer(member);
  return EFRIEND_APPLY;
}

// The other may have thought better of it. Answers what was done.
EFRIEND_SUPERVISE_TYPE Approve(const Member& member, int64_t other) {
  const EFRIEND_TYPE now = Friends(member).With(other);
  if (now == EFRIEND) Refuse(EFRIEND_RESULT_ALREADY_FRIEND);
  // A request that was withdrawn meanwhile isn't an error: the reply says cancelled and no row
  // changes.
  if (now != EWAIT_APPROVAL) return EFRIEND_APPLY_CANCEL;
  RefuseIfFull(member, other);
  Unite(member.db, member.no, other);
  return EFRIEND_APPROVAL;
}

void Decline(const Member& member, int64_t other) {
  Part(member.db, member.no, other);
  // The refusal has to be marked on the asker, because Apply checks it on whoever asks.
  Member asker = member.Other(other);
  RefusalBy(member.no).Use(asker);
}

void Block(Member& member, int64_t other) {
  if (Unions::AreTogether(member.db, member.no, other)) Refuse(EFRIEND_RESULT_UNIONMEMBER_CAN_NOT_BLOCK);
  // Removes friendship and requests on both sides first, or the other would still have the player
  // in his list.
  Part(member.db, member.no, other);
  Note(member.db, member.no, other, EBLACK_LIST);
  Unions::ShutOut(member.db, other, member.no);
}
}  // namespace

EFRIEND_TYPE Friends::With(int64_t other) const {
  return m_member.db.Get<EFRIEND_TYPE>("SELECT type FROM friend WHERE player = ? AND other = ?", m_member.no, other);
}
int Friends::Count(Database& database, int64_t player, EFRIEND_TYPE type) {
  return database.Get<int>("SELECT count(*) FROM friend WHERE player = ? AND type = ?", player, type);
}
bool Friends::HasBlocked(Database& database, int64_t player, int64_t other) {
  return database.Get<bool>("SELECT 1 FROM friend WHERE player = ? AND other = ? AND type = ?", player, other,
                            EBLACK_LIST);
}
std::set<int64_t> Friends::AllWhoHaveBlocked(Database& database, int64_t other) {
  std::set<int64_t> all;
  for (const auto& [player] :
       database.All<int64_t>("SELECT player FROM friend WHERE other = ? AND type = ?", other, EBLACK_LIST))
    all.insert(player);
  return all;
}
int64_t Friends::LastRequest(const Member& member) {
  return member.db.Get<int64_t>("SELECT max(id) FROM friend WHERE player = ? AND type = ?", member.no, EWAIT_APPROVAL);
}
int64_t Friends::LastNewFriend(const Member& member) {
  return member.db.Get<int64_t>("SELECT max(id) FROM friend WHERE player = ? AND type = ? AND is_new", member.no,
                                EFRIEND);
}

void Friends::LetNeighboursAgree(Database& database, int64_t player) {
  // Counts on from the friends he has. With one place left and three neighbours asked, the first
  // becomes a friend and the other two requests stay.
  int count = Count(database, player, EFRIEND);
  for (const auto& [other] :
       database.All<int64_t>("SELECT other FROM friend WHERE player = ? AND type = ?", player, EWAIT_APPLY))
    if (Neighbour::Find(other) && count++ < c_max) Note(database, player, other, EFRIEND, true);
}
void Friends::LetNeighbourAsk(Database& database, int64_t player, int64_t neighbour) {
  // IGNORE leaves a row that is already there, so a neighbour's request can't overwrite a
  // friendship or a block.
  database.Do("INSERT OR IGNORE INTO friend(player, other, type) VALUES(?, ?, ?)", player, neighbour, EWAIT_APPROVAL);
}
void Friends::ComeIn(const Member& member) {
  // Raises a mark of 1 to 2, so that the friend list has to be read twice before the mark is gone.
  // Rows at 0 stay there.
  member.db.Do("UPDATE friend SET is_new = is_new + 1 WHERE player = ? AND is_new", member.no);
}

void Answer(Member& member, const Req_Friend_List& request, Rpy_Friend_List& reply) {
  const auto type = static_cast<EFRIEND_TYPE>(request.byFriendType);
  reply.byFriendType = request.byFriendType;
  reply.byMaxFriendCount = Friends::c_max;
  for (const auto& [other] : member.db.All<int64_t>(
           "SELECT other FROM friend WHERE player = ? AND type = ? ORDER BY id DESC", member.no, type))
    if (TFriend found = Describe(member, other, type); found.lUserNo) reply.lst_friend.push_back(std::move(found));
  if (type == EFRIEND) member.db.Do("UPDATE friend SET is_new = is_new - 1 WHERE player = ? AND is_new", member.no);
}

void Answer(Member& member, const Req_Friend_Find& request, Rpy_Friend_Find& reply) {
  const auto found = member.db.Get<int64_t>("SELECT no FROM player WHERE code = upper(trim(?))", request.strUserUUID);
  if (found == member.no) Refuse(EFRIEND_RESULT_NOT_FRIEND_TARGET);
  reply.tFriend = Describe(member, found, Friends(member).With(found));
  if (!reply.tFriend.lUserNo) Refuse(EFRIEND_RESULT_INVALID_INFO);
}

// Whoever takes back what is gone already has what he wants.
void Answer(Member& member, const Req_Friend_Supervise& request, Rpy_Friend_Supervise& reply) {
  const int64_t other = request.lUserNo;
  reply.bySuperviseType = request.bySuperviseType;
  if (other == member.no || !Somebody::Find(member, other).no) Refuse(EFRIEND_RESULT_INVALID_INFO);
  const EFRIEND_TYPE now = Friends(member).With(other);
  // Ends a relation only if it is the one the request names: lifting a block that isn't there
  // leaves a friendship alone.
  const auto end = [&](EFRIEND_TYPE what) {
    if (now == what) Part(member.db, member.no, other);
  };
  switch (request.bySuperviseType) {
    case EFRIEND_APPLY:
      // Apply can end in a friendship, when the other had asked already, so the reply's type is
      // set anew.
      reply.bySuperviseType = static_cast<uint8_t>(Apply(member, other));
      break;
    case EFRIEND_APPLY_CANCEL:
      // The other has agreed in the meantime, and taking back the request mustn't end the
      // friendship.
      if (now == EFRIEND) Refuse(EFRIEND_RESULT_ALREADY_FRIEND);
      end(EWAIT_APPLY);
      break;
    case EFRIEND_APPROVAL:
      reply.bySuperviseType = static_cast<uint8_t>(Approve(member, other));
      break;
    case EFRIEND_APPROVAL_CANCEL:
      if (now == EWAIT_APPROVAL) Decline(member, other);
      break;
    case EFRIEND_CANCEL:
      end(EFRIEND);
      break;
    case EFRIEND_BLACKLIST:
      Block(member, other);
      break;
    case EFRIEND_BLACKLIST_CANCEL:
      end(EBLACK_LIST);
      break;
    default:  // there is no page for invitations
      Refuse(EFRIEND_RESULT_FAILED);
  }
  // Read again, as the earlier value is from before the change.
  reply.tFriend = Describe(member, other, Friends(member).With(other));
}
