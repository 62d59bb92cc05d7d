/*
 * Answers how far a player is with a condition that a quest or mission sets, as a plain number
 * that the caller compares with its goal. What he has is worked out from what holds now: his rows
 * in stage and card_book, his level or his war experience. The rest are deeds: a table pairs the
 * condition with a deed, and the member's count of that deed within the period is the answer.
 */
#include "server/daily/Goals.h"

#include <algorithm>

#include "data/StageTables.h"
#include "net/records/Battle.h"
#include "net/records/Quest.h"
#include "net/records/WarBattle.h"
#include "net/records/WarMap.h"
#include "server/war/WarGrades.h"

namespace {
using enum QuestDefine::ECONDITION;

struct Counted {
  QuestDefine::ECONDITION what;
  eDeed deed;
  int64_t subject = Member::c_anything;
};
// Goals::Reached takes the first row that matches, so a second row for the same condition would
// have no effect. A row without a subject counts the deed whatever it was done on.
constexpr Counted c_counted[] = {
    {ADVENTURE_WIN, eDeed::Won, EGAME_MAP_NORMAL_DUNGEON},
    {ARENA_PLAY, eDeed::Fought, EGAME_MAP_ARENA},
    {ARENA_WIN, eDeed::Won, EGAME_MAP_ARENA},
    {CARD_BATTLE_WIN, eDeed::Won},
    {CARD_BREAK_LIMIT_PLAY, eDeed::BrokenLimit},
    {CARD_ENHANCE_PLAY, eDeed::EnhancedCard},
    {CARD_LEVEL_UP, eDeed::RaisedLevel},
    {CARD_EVOLVE_PLAY, eDeed::Evolved},
    {DAILY_DUNGEON_WIN, eDeed::Won, EGAME_MAP_LIMIT_DUNGEON},
    {EVENT_DUNGEON_WIN, eDeed::Won, EGAME_MAP_EVENT_DUNGEON},
    {DAILY_QUEST_CLEAR, eDeed::FinishedQuest, EQUEST_DAILY},
    {GACHA_PLAY, eDeed::Summoned},
    {RE_LOGIN, eDeed::Attended},
    {DECK_SETTING_DECK, eDeed::ChangedDeck},
    {DECK_SETTING_DECKSKILL, eDeed::ChangedDeckSkill},
    {WAR_PLAY, eDeed::SentToWar},
    {WAR_DECLARE_ATTACK, eDeed::SentToWar, EWAR_BATTLE_DECLARE_ATK},
    {WAR_DECLARE_DEFENCE, eDeed::SentToWar, EWAR_BATTLE_DECLARE_DEF},
    {WAR_ATTACK_WIN, eDeed::WonInWar, EWAR_BATTLE_ATK},
    {WAR_DEFENCE_WIN, eDeed::WonInWar, EWAR_BATTLE_DEF},
    {WAR_COUNTRY_WIN, eDeed::WonWar, EWAR_TYPE_NATION_MATCH},
    {WAR_TEAM_WIN, eDeed::WonWar, EWAR_TYPE_TEAM_MATCH},
};

// What those stages are worth on which he has won.
template <class Worth>
int Sum(const Member& member, bool (*isCounted)(int stagePID), const Worth& worth) {
  int sum = 0;
  for (const auto& [pid, stars, difficulty] :
       member.db.All<int, int, int>("SELECT pid, stars, difficulty FROM stage WHERE player = ?", member.no))
    if (isCounted(pid)) sum += worth(stars, difficulty);
  return sum;
}
}  // namespace

int Goals::Reached(const Member& member, QuestDefine::ECONDITION what, Days::Period when) {
  constexpr int c_allStars = 3;
  const auto one = [](int, int) { return 1; };
  switch (what) {
    case ADVENTURE_STAR:
      return Sum(member, MasterTable_Stage::IsVoyage, [](int stars, int) { return stars; });
    case ADVENTURE_CLEAR:
      return Sum(member, MasterTable_Stage::IsVoyage, one);
    case TOWER_OF_GOD_STAR:  // a harder floor shows none at first, but those below it were earned
      // Each difficulty below the present one counts as three stars. Difficulty 3 with 1 star
      // gives (3 - 1) * 3 + 1 = 7; difficulty 0 is raised to 1 first, or it would take three stars
      // away.
      return Sum(member, MasterTable_Stage::IsTowerFloor,
                 [](int stars, int difficulty) { return (std::max(difficulty, 1) - 1) * c_allStars + stars; });
    case TOWER_OF_GOD_CLEAR:
      return Sum(member, MasterTable_Stage::IsTowerFloor, one);
    case CARD_ACQUIRE:
      return member.db.Get<int>("SELECT count(*) FROM card_book WHERE player = ?", member.no);
    case BARQUE_LEVEL_UP:
      return member.Level();
    case WAR_CLASSES_ACHIEVE:
      return WarGrades(member.db).Of(member.HaveOf(Item::eTypeSub_Exp::War));
    default:
      break;
  }
  // A condition with neither a case above nor a row in the table counts as 0.
  const auto counted = std::ranges::find(c_counted, what, &Counted::what);
  return counted == std::end(c_counted) ? 0 : member.HasDone(counted->deed, when, counted->subject);
}
