/*
 * Gives players skills for their decks and lets these grow through battles. AfterBattle reports
 * the deeds, lets Practise raise the skill of the deck that fought, then has LearnNew add whatever
 * the player now qualifies for, and puts both into one message. The requirements are read from the
 * deed counts, the player's level and his battle points; what he has learnt is in deck_skill.
 */
#include "server/DeckSkills.h"

#include <algorithm>

#include "data/CardTables.h"
#include "data/DeckDefine.h"
#include "data/DeckSkillTables.h"
#include "data/LevelTables.h"
#include "net/records/Battle.h"
#include "server/Answers.h"

namespace {
using eCondition = MasterData_DeckSkill::eLearnCondType;

// Gives 0 when no such deed has been counted.
int DoneBy(const Player& player, eDeed deed, int64_t subject = 0) {
  return player.db.Get<int>("SELECT count FROM deed WHERE player = ? AND deed = ? AND subject = ?", player.no, deed,
                            subject);
}

int ReachedBy(const Player& player, eCondition condition) {
  const auto used = [&](Card::eAttributeType colour) {
    return DoneBy(player, eDeed::FoughtWithCard, static_cast<int64_t>(colour));
  };
  switch (condition) {
    case eCondition::BTL_CNT:
      return DoneBy(player, eDeed::Fought);
    case eCondition::BARQUE_LV:
      return player.Level();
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

// The battle points are an item, and how many he has decides the level. Without a matching row it
// is 0.
int BattleLevel(const Player& player) {
  const MasterData_Item* points = MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::Battle);
  const auto* level = MasterTable_BattleLevel::GetLevelData(points ? player.Have(points->PID) : 0);
  return level ? level->level() : 0;
}

int BeginOfLevel(int level) {
  const MasterData_DeckSkillLevel* row = MasterTable_DeckSkillLevel::GetData(level);
  return row ? row->expBegin : 0;
}

// What the deck's skill gains, by chance; 0 when it has reached the top.
std::vector<TDeckSkill> Practise(Player& player, DeckSkills::eBattle kind, int result, int deck) {
  // A deck without a skill, or with one he hasn't learnt, gives no row, and nothing is practised.
  const auto skill = player.db.First<int, int>(
      "SELECT pid, exp FROM deck JOIN deck_skill ON deck_skill.player = deck.player AND pid = skill "
      "WHERE deck.player = ? AND idx = ?",
      player.no, deck);
  const MasterData_DeckSkillExp* row = MasterTable_DeckSkillExp::GetData(static_cast<int>(kind));
  if (!skill || !row) return {};
  // Whatever is neither a win nor a draw counts as lost.
  const auto [gain, chance] = result == EGAME_RESULT_WIN    ? std::pair(row->win_Exp, row->win_Pro)
                              : result == EGAME_RESULT_DRAW ? std::pair(row->draw_Exp, row->draw_Pro)
                                                            : std::pair(row->lose_Exp, row->lose_Pro);
  // The chance is in thousandths: with 300, the draws 0 to 299 succeed.
  if (player.chance.Below(1000) >= chance) return {};
  const auto& [pid, before] = *skill;
  // The gain stops where the top level begins: if that were 1000, 990 and a gain of 25 would make
  // 1000. The outer max keeps a skill that is already beyond it from losing anything.
  const int exp = std::max(before, std::min(before + gain, BeginOfLevel(DeckDefine::DECKSKILL_LEVEL_MAX)));
  if (exp == before) return {};
  player.db.Do("UPDATE deck_skill SET exp = ? WHERE player = ? AND pid = ?", exp, player.no, pid);
  return {{pid, exp}};
}
}  // namespace

std::vector<TDeckSkill> DeckSkills::LearnNew(Player& player) {
  std::vector<TDeckSkill> learnt;
  MasterTable_DeckSkill::IterateTable([&](const MasterData_DeckSkill& skill) {
    if (skill.learnBattleLv > BattleLevel(player) || skill.learnConvVal > ReachedBy(player, skill.learnCondType))
      return;
    const int exp = BeginOfLevel(1);  // below it has no effect
    // The row is ignored if he has the skill already. Do then returns 0, so only new skills are
    // listed and earlier experience stays.
    if (player.db.Do("INSERT OR IGNORE INTO deck_skill(player, pid, exp) VALUES(?, ?, ?)", player.no, skill.PID, exp))
      learnt.push_back({skill.PID, exp});
  });
  return learnt;
}

void DeckSkills::AfterBattle(Player& player, eBattle kind, int result, int deck) {
  // The deeds come before LearnNew, whose conditions read their counts, so that this battle can
  // complete one.
  player.Report(eDeed::Fought);
  // Reported once for each card in the deck: three red cards count as three.
  for (const auto& [pid] :
       player.db.All<int>("SELECT pid FROM deck_cell JOIN card ON uid = card WHERE deck_cell.player = ? AND deck = ?",
                          player.no, deck))
    if (const MasterData_Card* card = MasterTable_Card::GetData(pid))
      player.Report(eDeed::FoughtWithCard, static_cast<int64_t>(card->attrType));
  Ntf_Update_DeckSkill_List news{Practise(player, kind, result, deck)};
  for (const TDeckSkill& skill : LearnNew(player)) news.lst_deckskill.push_back(skill);
  if (!news.lst_deckskill.empty()) player.outbox.Add(news);
}

void Answer(Player& player, const Req_DeckSkill_List&, Rpy_DeckSkill_List& reply) {
  // What it returns isn't needed, as the query below finds the new skills among the others.
  DeckSkills::LearnNew(player);
  for (const auto& [pid, exp] : player.db.All<int, int>("SELECT pid, exp FROM deck_skill WHERE player = ?", player.no))
    reply.lst_deckskill.push_back({pid, exp});
}
