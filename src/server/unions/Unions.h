#pragma once

#include "net/records/Union.h"

class Database;
class Member;

// Everybody is in a union of his nation: alone at first, and alone again when he has left another one. This is who is
// in which; 0 for whoever hasn't been here since there are unions.
struct Unions {
  static int64_t Of(Database& database, int64_t player);
  static std::string NameOf(Database& database, int64_t player);
  static EUNION_MEMBET_TYPE GradeOf(Database& database, int64_t player);
  static bool IsAlone(Database& database, int64_t player);
  static bool AreTogether(Database& database, int64_t player, int64_t other);
  static int64_t LeaderOf(Database& database, int64_t no);

  static bool HasRoom(Database& database, int64_t no);
  static bool IsInvited(Database& database, int64_t player, int64_t no);
  // A member does so for his union, and once a day for the same player, whatever union he is in by then.
  static void Invite(Member& member, int64_t player);
  // He still has the letter, or has been asked or said no today.
  static bool MustWaitToInvite(const Member& member, int64_t player);
  static void DeclineInvitation(Member& member, int64_t no);
  // Whether he may be invited. A neighbour who leads others doesn't leave them, nor does one leave a player with whom
  // he sails, unless that one has long been away.
  static bool CanCome(Database& database, int64_t player, int64_t inviter, int64_t now);
  static constexpr int64_t c_absence = 10 * 86400;  // after which others may send a leader away, too

  // What somebody is told when he next looks at his union.
  enum class eNews : uint8_t { None, HasJoined, WasSentAway };
  // Gives him one when he has none. With the first player come those of the neighbours.
  static void ComeIn(const Member& member);
  // He waits for a week. Later he may have a union that he doesn't want to lose.
  static void Apply(Database& database, int64_t player, int64_t no, int64_t now);
  // Neither a request to join this leader nor an invitation opens the door any more.
  static void ShutOut(Database& database, int64_t player, int64_t leader);
  static int CountRequests(Database& database, int64_t no);
  static void Join(Database& database, int64_t player, int64_t no, eNews news = eNews::None);
  static void Leave(const Member& asker, int64_t player, eNews news = eNews::None);
  static void SetGrade(Database& database, int64_t player, EUNION_MEMBET_TYPE grade);

  // What a battle has taught his union.
  static void GainExp(const Member& member, int exp);
  static int Exp(const Member& member);
  // Percent of experience that he himself gets on top, for having company.
  static int Bonus(const Member& member);

  // For a badge: there is news, or somebody wants to join whom he may let in. Larger when it came later, 0 for nothing.
  static int64_t LastNews(const Member& member);
  // Whether this was the news, which is none any more.
  static bool TakeNews(const Member& member, eNews news);
  // Whoever was sent away hears of it before anything else.
  template <class Reply>
  static bool HearsOfHisLeave(const Member& member, Reply& reply) {
    if (!TakeNews(member, eNews::WasSentAway)) return false;
    reply.byRet = EUNION_RESULT_NEW_CREATE;
    return true;
  }
};
