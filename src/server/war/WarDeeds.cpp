#include "server/war/WarDeeds.h"

#include <algorithm>

#include "data/CardTables.h"
#include "server/Member.h"
#include "server/battles/SentDeck.h"
#include "server/neighbours/Neighbour.h"

namespace {
constexpr int c_pointsForBattle = 12;  // about what neighbours get
constexpr size_t c_cardsShown = 5, c_skillsShown = 3;

std::vector<int32_t> MostUsed(const std::map<int, int>& uses, size_t count) {
  std::vector<std::pair<int, int>> all(uses.begin(), uses.end());
  std::ranges::stable_sort(all, std::greater(), &std::pair<int, int>::second);
  std::vector<int32_t> most;
  for (const auto& [pid, times] : all)
    if (most.size() < count) most.push_back(pid);
  return most;
}
}  // namespace

WarDeeds::WarDeeds(const Member& player) {
  if (const auto neighbour = Neighbour::Find(player.no)) {
    m_battles = neighbour->warPoint / c_pointsForBattle;
    if (!m_battles) return;
    const TBattle_Deck deck = neighbour->Deck();
    for (const TBattle_Card& card : deck.lst_card)
      if (card.iCardPID) m_cards[card.iCardPID] = m_battles;
    if (deck.iDeckSkillPID) m_skills[deck.iDeckSkillPID] = m_battles;
    return;
  }
  m_battles = player.HasDone(eDeed::SentToWar);
  for (const auto& [deed, uses] : {std::pair(eDeed::UsedCardInWar, &m_cards), {eDeed::UsedSkillInWar, &m_skills}})
    for (const auto& [pid, count] :
         player.db.All<int, int>("SELECT subject, count FROM deed WHERE player = ? AND deed = ? AND day = ?", player.no,
                                 deed, Member::c_ever.first))
      (*uses)[pid] = count;
}

void WarDeeds::Note(Member& member, EWAR_DECLARE_TYPE type, const SentDeck& deck) {
  member.Report(eDeed::SentToWar, type);
  for (const TDeckSlot& slot : deck.slots)
    if (slot.iPID) member.Report(eDeed::UsedCardInWar, slot.iPID);
  if (deck.cards.iDeckSkillPID) member.Report(eDeed::UsedSkillInWar, deck.cards.iDeckSkillPID);
}

void WarDeeds::Tell(Rpy_User_Battle_Profile& profile) const {
  profile.lst_war_used_card_top5 = MostUsed(m_cards, c_cardsShown);
  profile.lst_war_used_deck_skill_top3 = MostUsed(m_skills, c_skillsShown);
  std::map<uint8_t, int> colours;
  int all = 0;
  for (const auto& [pid, count] : m_cards) {
    const MasterData_Card* card = MasterTable_Card::GetData(pid);
    if (!card) continue;
    colours[static_cast<uint8_t>(card->attrType)] += count;
    all += count;
  }
  for (const auto& [colour, count] : colours)
    profile.lst_war_used_card_attribute_rate.push_back(
        {colour, 100.0F * static_cast<float>(count) / static_cast<float>(all)});
}
