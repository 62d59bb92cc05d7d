/*
 * Lets players learn deck skills and lets the skill of a deck grow. After a battle the deeds are
 * reported first, then the deck's own skill may gain experience, and then all skills are gone
 * through for new ones, whose conditions are read from those same deeds. What has changed goes out
 * in one message ahead of the reply.
 */
#include "server/cards/DeckSkills.h"

#include <algorithm>

#include "data/CardTables.h"
#include "data/DeckDefine.h"
#include "data/DeckSkillTables.h"
#include "data/LevelTables.h"
#include "net/records/Battle.h"
#include "server/Answers.h"

namespace {
using eCondition = MasterData_DeckSkill::eLearnCondType;

// The player's progress in the measure that a skill asks for, to be compared with its
// learnConvVal. A condition not listed here gives 0.
int ReachedBy(const Member& member, eCondition condition) {
  // The colour must be passed just as AfterBattle reports it, or the count isn't found.
  const auto used = [&](Card::eAttributeType colour) {
    return member.HasDone(eDeed::FoughtWithCard, Member::c_ever, static_cast<int64_t>(colour));
  };
  switch (condition) {
    case eCondition::BTL_CNT:
      return member.HasDone(eDeed::Fought);
    case eCondition::BARQUE_LV:
      return member.Level();
    case eCondition::USE_CNT_G:
      return used(Card::eAttributeType::GREEN);
    case eCondition::USE_CNT_R:
      return used(Card::eAttributeType::RED);
    case eCondition::USE_CNT_B:
      return used(Card::eAttributeType::BLUE);
    case eCondition::USE_CNT_K:
      return used(Card::eAttributeType::BLACK);
  }
  return 0;
}

int BattleLevel(const Member& member) {
  const MasterData_Item* points = MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::Battle);
  const auto* level = MasterTable_BattleLevel::GetLevelData(points ? member.Have(points->PID) : 0);
  return level ? level->level() : 0;
}

int BeginOfLevel(int level) {
  const MasterData_DeckSkillLevel* row = MasterTable_DeckSkillLevel::GetData(level);
  return row ? row->expBegin : 0;
}

// Whatever is neither arena nor tournament, the tower included, teaches as a stage does.
const MasterData_DeckSkillExp* LessonOf(EGAME_MAP_TYPE where) {
  enum { Stage = 1, Arena, Tournament };
  return MasterTable_DeckSkillExp::GetData(where == EGAME_MAP_ARENA        ? Arena
                                           : where == EGAME_MAP_TOURNAMENT ? Tournament
                                                                           : Stage);
}

// The deck's own skill, if it has gained something; there is some luck in it.
std::vector<TDeckSkill> Practise(Member& member, EGAME_MAP_TYPE where, int result, int deck, int& gained) {
  const auto skill = member.db.First<int, int>(
      "SELECT pid, exp FROM deck JOIN deck_skill ON deck_skill.player = deck.player AND pid = skill "
      "WHERE deck.player = ? AND idx = ?",
      member.no, deck);
  const MasterData_DeckSkillExp* row = LessonOf(where);
  if (!skill || !row) return {};
  // Any result other than victory or draw counts as a defeat.
  const auto [gain, chance] = result == EGAME_RESULT_WIN    ? std::pair(row->win_Exp, row->win_Pro)
                              : result == EGAME_RESULT_DRAW ? std::pair(row->draw_Exp, row->draw_Pro)
                                                            : std::pair(row->lose_Exp, row->lose_Pro);
  // The chance is in thousandths: 250 lets about one battle in four teach something.
  if (member.chance.Below(1000) >= chance) return {};
  const auto& [pid, before] = *skill;
  // Growth ends where the highest level begins. If that is 1000, a skill at 980 that would gain 50
  // stops at 1000 and has gained 20. The outer max keeps a skill that is already beyond from being
  // set back.
  const int exp = std::max(before, std::min(before + gain, BeginOfLevel(DeckDefine::DECKSKILL_LEVEL_MAX)));
  if (exp == before) return {};
  member.db.Do("UPDATE deck_skill SET exp = ? WHERE player = ? AND pid = ?", exp, member.no, pid);
  // Written only on this path, so the caller has to start it at 0.
  gained = exp - before;
  return {{pid, exp}};
}
}  // namespace

std::vector<TDeckSkill> DeckSkills::LearnNew(Member& member) {
  std::vector<TDeckSkill> learnt;
  const int battleLevel = BattleLevel(member);
  MasterTable_DeckSkill::IterateTable([&](const MasterData_DeckSkill& skill) {
    // Both must be reached, the battle level and the skill's own condition.
    if (skill.learnBattleLv > battleLevel || skill.learnConvVal > ReachedBy(member, skill.learnCondType)) return;
    const int exp = BeginOfLevel(1);  // below it has no effect
    // Skills the player already has are ignored by the insert and keep their experience; only a
    // row really added counts as learnt.
    if (member.db.Do("INSERT OR IGNORE INTO deck_skill(player, pid, exp) VALUES(?, ?, ?)", member.no, skill.PID, exp))
      learnt.push_back({skill.PID, exp});
  });
  return learnt;
}

int DeckSkills::AfterBattle(Member& member, EGAME_MAP_TYPE where, int result, int deck) {
  // The reports have to come before LearnNew, so that this battle already counts towards new
  // skills.
  member.Report(eDeed::Fought, where);
  if (result == EGAME_RESULT_WIN) member.Report(eDeed::Won, where);
  // One report for each card in the deck, so three red cards bring red forward by three.
  for (const auto& [pid] :
       member.db.All<int>("SELECT pid FROM deck_cell JOIN card ON uid = card WHERE deck_cell.player = ? AND deck = ?",
                          member.no, deck))
    if (const MasterData_Card* card = MasterTable_Card::GetData(pid))
      member.Report(eDeed::FoughtWithCard, static_cast<int64_t>(card->attrType));
  int gained = 0;
  // The own skill goes first: one that is learnt only now gets no experience from this battle.
  Ntf_Update_DeckSkill_List news{Practise(member, where, result, deck, gained)};
  for (const TDeckSkill& skill : LearnNew(member)) news.lst_deckskill.push_back(skill);
  if (!news.lst_deckskill.empty()) member.outbox.Add(news);
  return gained;
}

void Answer(Member& member, const Req_DeckSkill_List&, Rpy_DeckSkill_List& reply) {
  // What is new needn't be kept, since the list below reads all skills from the table anyway.
  DeckSkills::LearnNew(member);
  for (const auto& [pid, exp] : member.db.All<int, int>("SELECT pid, exp FROM deck_skill WHERE player = ?", member.no))
    reply.lst_deckskill.push_back({pid, exp});
}
