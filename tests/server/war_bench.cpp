/*
 * Runs whole wars on a test server with one player who joins and then merely asks for news, and
 * prints who won, the bases taken, the space used and the time spent. For each kind main makes one
 * Evening and calls Play on it repeatedly, so later wars run on the database that earlier ones
 * have left. Play moves the clock and the war's course by hand, second by second, and adds its
 * counts and durations to the public fields. These are read after the last war of a kind.
 */
#include <algorithm>
#include <cstdio>
#include <random>

#include "server/Packed.h"
#include "server/ServerTalk.h"
#include "server/battles/SentDeck.h"
#include "server/neighbours/Neighbour.h"
#include "server/war/WarCourse.h"
#include "support/Busy.h"

// Wars in which no player does anything: who wins them, how much goes on, and what they cost the server.
//
//   build/play/tests/war_bench [how many of each kind]
namespace {
class Evening : public ServerTest {
 public:
  Evening() {
    // The generator lives inside the lambda and starts from a fixed seed, so each Evening begins
    // with the same draws and the kinds can be compared. The limit must be above zero.
    chance.draw = [dice = std::mt19937(1)](int limit) mutable { return static_cast<int>(dice() % limit); };
    db.Do("INSERT OR REPLACE INTO item(player, pid, count) VALUES(?, ?, 100000)", m_no,
          MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::Barque)->PID);
    m_caller.SignIn();
  }
  // googletest leaves this pure; without a body main couldn't create an Evening by itself.
  void TestBody() override {}

  // Answers who has won. The first side sends decks of neighbours who are better by so many places.
  int Play(EDEF_WAR_TYPE type, int better) {
    int64_t uid = 0;
    for (const TWarBase& war : m_caller.Ask(Req_War_List{}).lst_war)
      if (war.byWarType == type) uid = war.lWarUID;
    m_caller.Ask(Req_War_Join{uid});
    int64_t improved = 0;
    // Both ends count, so the course is also moved on at second 1200, when the war is due to end.
    for (int second = 0; second <= 1200; ++second) {
      // The clock stands still until GoOn has nothing more to do for this second. Each call is a
      // sample of its own, and decks are improved before each, as the last call may have added
      // some.
      for (bool hasMore = true; hasMore;) {
        if (better) improved = Improve(improved, better);
        Measure(frames, [&] { hasMore = m_course.GoOn(); });
      }
      // Seconds 0, 60 and so on to 1200 make 21 rounds of four requests, or 84 samples for each
      // war.
      if (second % 60 == 0) {
        Measure(requests, [&] { m_caller.Ask(Req_War_Info{uid}); });
        Measure(requests, [&] { m_caller.Ask(Req_War_Simple_Info{uid}); });
        Measure(requests, [&] { m_caller.Ask(Req_War_Rank{uid, EWAR_RANK_ALL_USER}); });
        Measure(requests, [&] { m_caller.Ask(Req_War_Recommend_Join_BasePos{uid}); });
      }
      // Time flies, and the servers' own sweeper would come too late.
      if (second % 15 == 0) Database(folder.path / "server.db").Run("PRAGMA wal_checkpoint(PASSIVE)");
      time.WindOn(1);
    }
    // These counts have to come before the reward is claimed, because the claim clears the war's
    // decks.
    battles += db.Get<int>("SELECT count(*) FROM war_battle WHERE war = ?", uid);
    taken += db.Get<int>("SELECT count(*) FROM war_battle WHERE war = ? AND hp_after = 0", uid);
    decks += db.Get<int>("SELECT count(*) FROM war_deck WHERE war = ? AND player > 0", uid);
    fights += db.Get<int>("SELECT count(*) FROM war_deck WHERE war = ? AND side = 1 AND player > 0", uid);
    wins += db.Get<int>("SELECT count(*) FROM war_deck WHERE war = ? AND side = 1 AND player > 0 AND score > 0", uid);
    for (const auto& [side, score] : db.All<int, int>("SELECT side, score FROM war_side WHERE war = ?", uid))
      std::printf("%6d", score);
    std::puts("");
    m_caller.Ask(Req_War_Reward{uid});
    time.WindOn(60);  // for those with a pass
    return db.Get<int>("SELECT side FROM war_side WHERE war = ? ORDER BY score DESC LIMIT 1", uid);
  }
  // Free pages are subtracted, since SQLite keeps them in the file after rows are deleted.
  int64_t Bytes() {
    return db.Get<int64_t>(
        "SELECT page_size * (page_count - freelist_count) FROM pragma_page_size, pragma_page_count, "
        "pragma_freelist_count");
  }

  std::vector<double> frames, requests;  // in milliseconds
  int battles = 0, taken = 0, decks = 0, fights = 0, wins = 0;

 private:
  // Answers the uid of the last deck it changed, or the one it was given if there was none. Play
  // hands that back, so the next call looks only at higher uids.
  int64_t Improve(int64_t improved, int better) {
    const auto all = Neighbour::All();
    for (const auto& [uid, strength] :
         db.All<int64_t, size_t>("SELECT uid, strength FROM war_deck WHERE uid > ? AND side = 1", improved)) {
      // A strength is a place counted from 1. Strength 10 and 4 places better give index 13, the
      // fourteenth neighbour; the best neighbour is the limit.
      const size_t place = std::min(strength - 1 + static_cast<size_t>(better), all.size() - 1);
      db.Do("UPDATE war_deck SET deck = ? WHERE uid = ?",
            Pack(SentDeck{.cards = all[place].Deck(static_cast<int>(uid % 4))}), uid);
      improved = uid;
    }
    return improved;
  }
  template <class Work>
  static void Measure(std::vector<double>& times, const Work& work) {
    const double begin = Busy();
    work();
    times.push_back(Busy() - begin);
  }

  const int64_t m_no = MakePlayer();
  Caller m_caller{transport, desk};
  WarCourse m_course{db, time, chance};
};

// Sorts the caller's vector in place and needs at least one entry. Of 84 samples, index 42 is the
// median and 84 * 99 / 100 = 83 is already the last.
void Print(const char* what, std::vector<double>& times) {
  std::ranges::sort(times);
  const auto isLong = [](double time) { return time > 1; };
  std::printf("%s: median %.2f ms, 99%% within %.2f, longest %.2f; %d of %d above 1\n", what, times[times.size() / 2],
              times[times.size() * 99 / 100], times.back(), static_cast<int>(std::ranges::count_if(times, isLong)),
              static_cast<int>(times.size()));
}
}  // namespace

int main(int count, char** arguments) {
  const int times = count > 1 ? std::atoi(arguments[1]) : 20;
  const struct {
    const char* name;
    EDEF_WAR_TYPE type;
    int better;
  } kinds[] = {{"wars of nations", EWAR_TYPE_NATION_MATCH, 0},
               {"wars of teams", EWAR_TYPE_TEAM_MATCH, 0},
               {"wars with a better first nation", EWAR_TYPE_NATION_MATCH, 4}};
  for (const auto& [name, type, better] : kinds) {
    Evening evening;
    const int64_t before = evening.Bytes();
    int won[War::c_sides] = {};
    int64_t bytes = 0;
    for (int i = 0; i < times; ++i) {
      // Sides count from 1, the array from 0.
      ++won[evening.Play(type, better) - 1];
      if (!i) bytes = evening.Bytes() - before;
    }
    std::printf("%d %s: won %d, %d, %d and %d; each with %d battles, %d bases taken, %d decks; %d KB\n", times, name,
                won[0], won[1], won[2], won[3], evening.battles / times, evening.taken / times, evening.decks / times,
                static_cast<int>(bytes / 1024));
    std::printf("the first won %.0f%% of its fights\n", 100.0 * evening.wins / evening.fights);
    Print("frames", evening.frames);
    Print("requests", evening.requests);
    std::puts("");
  }
}
