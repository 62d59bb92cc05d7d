/*
 * Plays whole tournaments against the server without a game and prints how far players of several
 * strengths come, how long the single steps of the server take and how many bytes a tournament
 * leaves behind. For each chosen neighbour the one player gets the same cards, then joins, gets
 * ready and lets time pass until the result is there. Everything runs on one account and one
 * database, so BeLike must come before the Play calls it is meant for.
 */
#include <algorithm>
#include <cstdio>
#include <random>

#include "data/DeckSkillTables.h"
#include "server/ServerTalk.h"
#include "server/neighbours/Neighbour.h"
#include "server/tournaments/TournamentCourse.h"
#include "support/Busy.h"

// How far players of any strength come in tournaments, and what these cost the server:
//
//   build/play/tests/tournaments_bench [how many for each]
namespace {
class Evening : public ServerTest {
 public:
  Evening() {
    // The seed is fixed, so two runs of the program see the same dice and their results can be
    // compared.
    chance.draw = [dice = std::mt19937(1)](int limit) mutable { return static_cast<int>(dice() % limit); };
    m_caller.SignIn();
  }
  void TestBody() override {}

  // He plays with the same cards as this neighbour.
  void BeLike(const Neighbour& neighbour) {
    // There is one player here, so the tables are emptied as a whole. Without this, cards of the
    // neighbour before would stay and add to his strength.
    db.Do("DELETE FROM deck_cell");
    db.Do("DELETE FROM deck");
    db.Do("DELETE FROM deck_skill");
    db.Do("DELETE FROM card");
    const TBattle_Deck deck = neighbour.Deck();
    db.Do("INSERT INTO deck(player, idx, skill, skill_turn) VALUES(?, 0, ?, ?)", m_no, deck.iDeckSkillPID,
          deck.byDeckSkillTurn);
    db.Do("INSERT OR REPLACE INTO deck_skill(player, pid, exp) VALUES(?, ?, ?)", m_no, deck.iDeckSkillPID,
          MasterTable_DeckSkillLevel::GetData(std::max(1, deck.iDeckSkillLevel))->expBegin);
    for (size_t cell = 0; cell < deck.lst_card.size(); ++cell)
      if (const TBattle_Card& card = deck.lst_card[cell]; card.iCardPID)
        db.Do("INSERT INTO deck_cell(player, deck, cell, card) VALUES(?, 0, ?, ?)", m_no, cell,
              At(m_no).GiveCard(card.iCardPID, card.iCardExp, card.byLimitCount).lReward_UID);
  }

  // Answers how far he has come.
  int Play(ETOURNAMENT_TYPE type) {
    // Getting ready costs battle power; ten are more than the six battles of the largest
    // tournament need.
    At(m_no).Give(MasterTable_Item::GetStaminaItem(Item::eTypeSub_Stamina::BattlePower)->PID, 10);
    int64_t uid = 0;
    for (const TTournamnet_Base& each : m_caller.Ask(Req_Tournament_List{}).lst_tournament)
      if (each.byTournamentType == type && each.byTournamnetState == ETOURNAMNET_STATE_JOIN) uid = each.lTournamentUID;
    Measure([&] { m_caller.Ask(Req_Tournament_Join{uid, {}}); });
    for (;;) {
      const auto info = m_caller.Ask(Req_Tournament_Info{uid, 0, 0});
      if (info.byTournamentState == ETOURNAMNET_STATE_RESULT_MAINTAIN) {
        bytes = db.Get<int>("SELECT sum(length(replay) + 60) FROM tournament_match WHERE tournament = ?", uid);
        return info.iMyTournamentLastStep;
      }
      const bool isAsked = info.byTournamentState == ETOURNAMENT_STATE_READY && info.byReady != ETOURNAMNET_LOSE;
      // If he isn't asked, or others are still waited for, the clock jumps to the end of this
      // state. After a ready that lets the tournament go on, no time has to pass.
      if (!isAsked || !m_caller.Ask(Req_Tournament_Ready{uid, 0, 0}).byRenewal) time.WindOn(info.iStateRemainTime);
      // One GoOn does a part of the work and says whether there is more, so each call is measured
      // as a frame of its own.
      for (bool hasMore = true; hasMore;) Measure([&] { hasMore = m_course.GoOn(); });
    }
  }

  std::vector<double> frames;  // in milliseconds
  int bytes = 0;               // of the last tournament

 private:
  template <class Work>
  void Measure(const Work& work) {
    const double begin = Busy();
    work();
    frames.push_back(Busy() - begin);
  }

  // Members are made before the body of the constructor runs, so the player exists when the caller
  // signs in there.
  const int64_t m_no = MakePlayer();
  Caller m_caller{transport, desk};
  TournamentCourse m_course{desk, db, time, chance};
};
}  // namespace

int main(int count, char** arguments) {
  const int times = count > 1 ? std::atoi(arguments[1]) : 40;
  Evening evening;
  for (const auto& [type, size] : {std::pair(ETOURNAMENT_TYPE_MINI_BRONZE, 8), {ETOURNAMENT_TYPE_GM, 64}}) {
    int battles = 0, first = 0, finals = 0, cups = 0;
    evening.frames.clear();
    for (const Neighbour& each : Neighbour::All()) {
      if (each.strength % 25 != 15) continue;
      evening.BeLike(each);
      int won = 0;
      for (int i = 0; i < times; ++i, ++battles) {
        // The step is the number of players left in the round he got to. Of 8, a step of 8 means
        // that he lost his first battle, 2 that he lost the final and 1 that he won the cup.
        const int step = evening.Play(type);
        first += step < size;
        finals += step <= 2;
        cups += step == 1;
        won += step == 1;
      }
      std::printf("as good as neighbour %d: %d of %d cups\n", each.strength, won, times);
    }
    // The median and the 99% value are read by position, so the times must be in order. Of 200
    // frames they are those at 100 and 198.
    std::ranges::sort(evening.frames);
    std::printf("of %d: %.0f%% won their first battle, %.0f%% reached the final, %.0f%% won the cup\n", size,
                100.0 * first / battles, 100.0 * finals / battles, 100.0 * cups / battles);
    std::printf("frames: median %.2f ms, 99%% within %.2f, longest %.2f; %d bytes\n\n",
                evening.frames[evening.frames.size() / 2], evening.frames[evening.frames.size() * 99 / 100],
                evening.frames.back(), evening.bytes);
  }
}
