/*
 * Works out what a card gains by eating others and can choose the others by itself. When the base
 * card changes, the kept materials are fitted to it, then price, top level and a temporary result
 * card are set up, and onCardChanged fills that card from the base card plus all materials. A
 * recommendation drops what the settings forbid and the last copies, sorts the rest and lets Fill
 * take cards until the missing experience or the allowed number is reached.
 */
#include "model/growth/UserData_Enhance.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "data/CardGrowthTables.h"
#include "model/account/UserData_Account.h"
#include "model/growth/UserData_EnhanceSettings.h"

namespace {
using CardList = UserData_ComposeBase::CardList;

struct Candidate {
  std::shared_ptr<UserData_MyCard> card;
  float addExp;
};

// Cards that are made to be eaten first, then the rarest.
bool IsBefore(const Candidate& a, const Candidate& b) {
  const auto key = [](const UserData_MyCard& card) {
    // Tuples compare from left to right and false comes before true, hence the negated pudding
    // test; the minus puts higher rarity values first.
    return std::tuple(!UserData_Enhance::IsPudding(card), -static_cast<int>(card.rarityType()), card.packSeriesPID(),
                      card.packPID(), card.packCardIndex(), card.PID());
  };
  const auto keyA = key(*a.card), keyB = key(*b.card);
  // Equal keys mean copies of one card; the one that gives more goes first.
  return keyA != keyB ? keyA < keyB : a.addExp > b.addExp;
}

// Takes them in order until there is enough. One that would be too much gives way to smaller ones behind it, if these
// are enough together, or else to the smallest that is enough by itself.
float Fill(std::span<const Candidate> candidates, int allowed, float need, CardList& chosen) {
  float total = 0;
  for (size_t i = 0; i < candidates.size(); ++i) {
    const Candidate* pick = &candidates[i];
    const float sum = total + pick->addExp;
    if (sum <= need || i + 1 == candidates.size()) {
      chosen.push_back(pick->card);
      total = sum;
      if (--allowed < 1 || total >= need) return total;
      continue;
    }
    const float rest = need - total;
    for (++i; i < candidates.size(); ++i) {
      if (candidates[i].addExp <= rest) {
        // Collected apart, so that a failed try leaves chosen untouched. Need 100 from 60, 50, 30,
        // 20: after 60 the 50 is too much, rest is 40, and 30 and 20 give 50, so 60, 30, 20 are
        // chosen. Without the 20, 30 falls short and 50 is taken.
        CardList others;
        const float more = Fill(candidates.subspan(i), allowed, rest, others);
        if (more < rest) break;
        chosen.insert(chosen.end(), others.begin(), others.end());
        return total + more;
      }
      // Whatever gets here is more than rest, so enough by itself; the smallest so far is kept.
      if (candidates[i].addExp < pick->addExp) pick = &candidates[i];
    }
    chosen.push_back(pick->card);
    return sum;
  }
  return total;
}
}  // namespace

float UserData_Enhance::GetExpOf(const UserData_MyCard& material) const {
  return CardGrowth::MaterialExp(m_baseCard->masterCard(), material.masterCard(), material.expTotal());
}

float UserData_Enhance::GetMissingExp() const {
  const MasterData_CardLevel* top = MasterTable_CardLevel::GetData(m_baseCard->levelMax());
  return top ? static_cast<float>(top->expBegin) - static_cast<float>(m_baseCard->expTotal()) : 0;
}

// What had been chosen for another card stays as far as this one can eat it.
void UserData_Enhance::onBaseCardChanged() {
  // Cleared before the checks, so that nothing of the former card is left when there is no new
  // one.
  m_masterMaxLevel = nullptr;
  m_resultCard = nullptr;
  m_enableGetExp = 0;
  if (!m_baseCard || m_mtrlList.empty() || !MasterTable_CardLevel::GetData(m_baseCard->levelMax())) return;

  const CardList before = std::exchange(m_mtrlList, {});
  const float need = GetMissingExp();
  float sum = 0;
  for (size_t i = 0; i < before.size() && sum < need; ++i) {
    const float exp = GetExpOf(*before[i]);
    if (sum + exp <= need) {
      m_mtrlList.push_back(before[i]);
      sum += exp;
      continue;
    }
    // The first card that is too much is swapped for the smallest later one that still fills the
    // gap, and the loop ends. Need 100 with 60, 50, 45: after 60 the gap is 40, so 45 is kept
    // instead of 50.
    size_t pick = i;
    for (size_t j = i + 1; j < before.size(); ++j)
      if (const float other = GetExpOf(*before[j]); other >= need - sum && other < GetExpOf(*before[pick])) pick = j;
    m_mtrlList.push_back(before[pick]);
    break;
  }
}

void UserData_Enhance::onBaseCardValid() {
  m_masterMaxLevel = MasterTable_CardLevel::GetData(m_baseCard->levelMax());
  m_needPP = MasterTable_CardCombinePrice::GetNeedPP(m_baseCard->level());
  m_resultCard = std::make_shared<UserData_MyCardTemp>(*m_baseCard);
}

void UserData_Enhance::OnComposeSucc() {
  // The same card stays without SetBaseCard, but its level may have risen, and the price depends
  // on it.
  m_needPP = m_baseCard ? MasterTable_CardCombinePrice::GetNeedPP(m_baseCard->level()) : 0;
}

void UserData_Enhance::onCardChanged() {
  m_enableGetExp = 0;
  if (!m_baseCard || !m_resultCard) return;
  float exp = 0;
  for (const CardRef& material : m_mtrlList) exp += GetExpOf(*material);
  // Starts from the base card each time; otherwise gains would pile up with every change.
  m_resultCard->CopyExpFrom(*m_baseCard);
  // Rounded once after summing: three times 10.5 adds 31, not 30.
  if (exp > 0) m_resultCard->AddExp(static_cast<int>(std::floor(exp)), false);
  m_enableGetExp = std::max(0, m_resultCard->expTotal() - m_baseCard->expTotal());
}

bool UserData_Enhance::IsGift(const UserData_MyCard& card) {
  return IsPudding(card) && !card.isEnhancedCard() && !card.IsDisableRecommendComposeMaterial();
}
bool UserData_Enhance::CanBeFed(const UserData_MyCard& card) {
  return !IsPudding(card) && !card.isLimitBreakMaterialOnlyCard() && !card.isMaxExp() &&
         MasterTable_CardCombinePrice::GetNeedPP(card.level()) <= UserData_Account::MoneyPP();
}

bool UserData_Enhance::IsUsualMaterial(const UserData_Card& card) {
  return IsPudding(card) || card.rarityType() <= Card::eRarityType::UC;
}

bool UserData_Enhance::IsAllowedMaterial(const UserData_Card& card) {
  const UserData_EnhanceSettings* settings = UserData_Account::EnhanceSettings();
  // Without settings only puddings with no experience pass.
  if ((!settings || settings->onlyPudding()) && !IsPudding(card)) return false;
  if ((!settings || settings->onlyExp0()) && card.expTotal() != 0) return false;
  if (!settings) return true;
  switch (card.rarityType()) {
    case Card::eRarityType::C:
      return settings->rarityC();
    case Card::eRarityType::UC:
      return settings->rarityUC();
    case Card::eRarityType::R:
      return settings->rarityR();
    case Card::eRarityType::SR:
      return settings->raritySR();
    case Card::eRarityType::UR:
      return settings->rarityUR();
    case Card::eRarityType::LE:
      return settings->rarityLE();
  }
  return true;
}

UserData_Enhance::CardList UserData_Enhance::GetMissedCards(const CardList& cards) {
  std::map<int, int> counts;
  for (const CardRef& card : cards) ++counts[card->PID()];
  CardList missed;
  // Owning 3 with 3 in the list, one is held back; owning 4, the player keeps one anyway.
  for (const auto& [pid, count] : counts)
    if (const auto owned = UserData_Account::GetCardGroup(pid);
        owned && owned->haveCount() <= count && !IsPudding(*owned))
      missed.push_back(owned->haveCard0());
  return missed;
}

bool UserData_Enhance::SetRecommendMtrlCards(CardList candidates) {
  // Also guards m_baseCard, which the methods below dereference: m_masterMaxLevel is set only with
  // a base card.
  if (!m_masterMaxLevel) return false;
  // Comes before GetMissedCards, since a copy that the settings keep out stays with the player,
  // and the others may then go.
  WeedOutNotEnhanceMtrlCardsBySettings(candidates);
  const CardList missed = GetMissedCards(candidates);
  std::erase_if(candidates, [&](const CardRef& card) { return std::ranges::count(missed, card) > 0; });
  if (candidates.empty()) return false;

  std::vector<Candidate> sorted;
  sorted.reserve(candidates.size());
  for (CardRef& card : candidates) {
    // Read before the move on the next line empties card.
    const float exp = GetExpOf(*card);
    sorted.push_back({std::move(card), exp});
  }
  std::ranges::stable_sort(sorted, IsBefore);
  // Fill only appends, so the former choice goes first. When this method gives up earlier, that
  // choice stays.
  m_mtrlList.clear();
  Fill(sorted, mtrlCountMax(), GetMissingExp(), m_mtrlList);
  onCardChanged();
  return !m_mtrlList.empty();
}
