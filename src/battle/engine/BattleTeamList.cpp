#include "battle/engine/BattleTeamList.h"

#include <algorithm>
#include <cassert>

#include "battle/engine/BattlePlayTurn.h"
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/skill/BattlePlayApply.h"

BattleDeck* BattleTeamList::GetDeck(int idxTeam) const {
  const BattleTeam* team = GetTeam(idxTeam);
  return team ? team->currDeckData() : nullptr;
}

bool BattleTeamList::IsTeamCardAllDead(int idxTeam) const {
  const BattleTeam* team = GetTeam(idxTeam);
  return !team || team->IsAllDead();
}

int BattleTeamList::GetAllDeadTeamIndex() const {
  return m_left.IsAllDead() ? 0 : m_right.IsAllDead() ? 1 : -1;
}

int BattleTeamList::GetDeckCardCount(int idxTeam, bool bAlive) const {
  const BattleDeck* deck = GetDeck(idxTeam);
  return deck ? deck->GetCardCount(bAlive) : 0;
}

int BattleTeamList::GetDeckAliveAttrCardCount(int idxTeam, Card::eAttributeType attrType) const {
  const BattleDeck* deck = GetDeck(idxTeam);
  return deck ? deck->GetAliveAttrCardCount(attrType) : 0;
}

BattleCard* BattleTeamList::GetTopAGCard(bool bDescendingAG, int actingStep, int& idxAllDeadTeamIndex) {
  for (int i = 0; i < Battle::TEAM_COUNT; ++i) {
    const BattleDeck* deck = GetDeck(i);
    if (deck && deck->IsAnybodyAlive()) continue;
    idxAllDeadTeamIndex = i;
    return nullptr;
  }
  if (idxAllDeadTeamIndex >= 0) return nullptr;
  if (m_actingOrder.empty() || m_isOrderDescending != bDescendingAG) {
    m_actingOrder = SortByAG(bDescendingAG);
    m_isOrderDescending = bDescendingAG;
  }
  assert(std::ranges::equal(m_actingOrder, SortByAG(bDescendingAG)));  // or somebody forgot to have it forgotten
  for (BattleCard* card : m_actingOrder)
    if (card->lastActingStep != actingStep && card->isAlive()) return card;
  return nullptr;
}

// A card that has changed sides stands on the other board, yet keeps its own team's turn. Where one of its team has the
// same AG and the same cell at home, the left board goes first.
CardList BattleTeamList::SortByAG(bool bDescendingAG) const {
  const auto isBefore = [=](const BattleCard* a, const BattleCard* b) {
    return BattleCard::CompareTo(eBattleCardStat::AG, !bDescendingAG, *a, *b) < 0;
  };
  CardList sorted;
  for (int i = 0; i < Battle::TEAM_COUNT; ++i)
    for (const BattleDeckCell& cell : *GetDeck(i)) {
      if (cell.isEmpty()) continue;
      sorted.push_back(cell.cardData());
      std::rotate(std::upper_bound(sorted.begin(), sorted.end() - 1, cell.cardData(), isBefore), sorted.end() - 1,
                  sorted.end());
    }
  return sorted;
}

void BattleTeamList::ResetCounterAttackRecvDamgeCount() {
  if (!m_isCounterDue) return;
  m_isCounterDue = false;
  for (int i = 0; i < Battle::TEAM_COUNT; ++i)
    if (BattleDeck* deck = GetDeck(i)) deck->ResetCounterAttackRecvDamgeCount();
}

int BattleTeamList::PlayCounterAttack(BattlePlayPhase& phasePlayData, BattleCard& targetCard) {
  BattleDeck* defending = GetOtherDeck(targetCard.teamIndex());
  if (targetCard.isDead() || !defending) return -1;
  if (m_isCounterDue)
    for (const BattleDeckCell& cell : *defending) {
      BattleCard* card = cell.cardData();
      if (card && card->isAlive() && card->PlayCounterAttack(phasePlayData, targetCard) && targetCard.isDead()) break;
    }
  if (IsTeamCardAllDead(targetCard.teamIndex())) return targetCard.teamIndex();
  return defending->IsAllDead() ? defending->teamIndex() : -1;
}

bool BattleTeamList::CheckShiftRow() {
  bool isShifted = false;
  for (int i = 0; i < Battle::TEAM_COUNT; ++i)
    if (BattleDeck* deck = GetDeck(i)) isShifted |= deck->CheckShiftRow();
  return isShifted;
}

void BattleTeamList::SetRoundClear(int idxWinnerTeam, BattlePlayTurn& turnData) {
  turnData.ClearRegRandomShuffleList();
  BattleDeck* deck = GetDeck(idxWinnerTeam);
  if (deck && turnData.lastPhase()) deck->OnRoundCleared(*turnData.lastPhase());
}

void BattleTeamList::RemoveRuntimeBattleValues() {
  for (int i = 0; i < Battle::TEAM_COUNT; ++i)
    if (BattleDeck* deck = GetDeck(i)) deck->RemoveRuntimeBattleValues();
}

BattleCard* BattleTeamList::CreateToken(BattleTeam& team, eBattleCardType cardType, int cardPID, int cardLevel) {
  BattleCard* token = BattleCard::CreateToken(team, cardType, cardPID, cardLevel);
  if (token) m_lstCreateTokenCard.push_back(token);
  return token;
}

// ---- Countdowns. Once the first team has fallen, the second one's doesn't run.

namespace {
enum class eSurvivors { AnyCard, OrdinaryCards };

// Answers whether nobody of them stood right after his own countdown. Whom a neighbour's burst kills later still did.
template <class Call>
bool CountDownLiving(BattleDeck* deck, eSurvivors survivors, Call call) {
  bool hasFallen = true;
  if (deck)
    for (BattleDeckCell& cell : *deck) {
      BattleCard* card = cell.cardData();
      if (!card || card->isDead()) continue;
      call(*card, cell);
      if (survivors == eSurvivors::AnyCard ? card->isAlive() : card->isAliveAsNormalCard()) hasFallen = false;
    }
  return hasFallen;
}

template <class Call>
void CountDownTeams(const BattleTeamList& teamList, eSurvivors survivors, int& idxAllDeadTeamIndex, Call call) {
  for (int i = 0; i < Battle::TEAM_COUNT; ++i) {
    if (!CountDownLiving(teamList.GetDeck(i), survivors, call)) continue;
    idxAllDeadTeamIndex = i;
    return;
  }
}

// The damage goes into a record of its own, which decides how it is shown.
template <class Record, class Call>
void CountDownDamage(const BattleTeamList& teamList, eSurvivors survivors, BattlePlaySkillEffectEnd& skillEfxEndData,
                     int& idxAllDeadTeamIndex, Call call) {
  BattleArena arena = teamList.arena();
  auto* damages = arena.new_object<Record>(arena);
  CountDownTeams(teamList, survivors, idxAllDeadTeamIndex,
                 [&](BattleCard& card, const BattleDeckCell& cell) { call(card, cell, *damages); });
  if (damages->Length() > 0) skillEfxEndData.AddActData(damages);
}
}  // namespace

void BattleTeamList::Burst_DecTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData, int& idxAllDeadTeamIndex) {
  CountDownDamage<BattlePlayDamageApplyAllOnce>(
      *this, eSurvivors::AnyCard, skillEfxEndData, idxAllDeadTeamIndex,
      [this](BattleCard& card, const BattleDeckCell& cell, BattlePlaySkillEffectEnd& damages) {
        card.statAdd().Burst_DecTurnCount(*GetDeck(cell.teamIndex()), cell.cellIndex, damages);
      });
}

void BattleTeamList::Poison_DecTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData, int& idxAllDeadTeamIndex) {
  CountDownDamage<BattlePlayDamageTypeApplyOneByOne>(
      *this, eSurvivors::OrdinaryCards, skillEfxEndData, idxAllDeadTeamIndex,
      [](BattleCard& card, const BattleDeckCell&, BattlePlaySkillEffectEnd& damages) {
        card.statAdd().Poison_DecTurnCount(damages);
      });
}

void BattleTeamList::Curse_DecTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData, int& idxAllDeadTeamIndex) {
  CountDownDamage<BattlePlayDamageTypeApplyOneByOne>(
      *this, eSurvivors::OrdinaryCards, skillEfxEndData, idxAllDeadTeamIndex,
      [](BattleCard& card, const BattleDeckCell&, BattlePlaySkillEffectEnd& damages) {
        card.statAdd().Curse_DecTurnCount(damages);
      });
}

void BattleTeamList::Trans_DecTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData, int& idxAllDeadTeamIndex) {
  CountDownTeams(*this, eSurvivors::AnyCard, idxAllDeadTeamIndex,
                 [&](BattleCard& card, const BattleDeckCell&) { card.statAdd().Trans_DecTurnCount(skillEfxEndData); });
}

void BattleTeamList::Rebirth_DecTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData) {
  for (int i = 0; i < Battle::TEAM_COUNT; ++i) {
    const BattleDeck* deck = GetDeck(i);
    if (!deck) continue;
    for (const BattleDeckCell& cell : *deck)
      if (cell.cardData()) cell.cardData()->Rebirth_DecTurnCount(skillEfxEndData);
  }
}

void BattleTeamList::RegenHP_DecTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData) {
  for (int i = 0; i < Battle::TEAM_COUNT; ++i)
    CountDownLiving(GetDeck(i), eSurvivors::AnyCard, [&](BattleCard& card, const BattleDeckCell&) {
      card.statAdd().RegenHP_DecTurnCount(skillEfxEndData);
    });
}

void BattleTeamList::StatEffect_DecTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData) {
  for (int i = 0; i < Battle::TEAM_COUNT; ++i)
    CountDownLiving(GetDeck(i), eSurvivors::AnyCard, [&](BattleCard& card, const BattleDeckCell&) {
      card.CardStatEffect_DecTurnCount(skillEfxEndData);
    });
}

void BattleTeamList::FieldStatusEffect_DecTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData) {
  for (int i = 0; i < Battle::TEAM_COUNT; ++i)
    if (BattleDeck* deck = GetDeck(i))
      for (BattleDeckCell& cell : *deck) cell.DecFieldStatusEffectTurnCount(skillEfxEndData);
}

void BattleTeamList::FieldStatusEffectApply(BattlePlayPhase& phaseData, int& idxAllDeadTeamIndex) {
  auto* record = m_arena.new_object<BattlePlayFieldStatusEffectApply>(m_arena);
  for (int i = 0; i < Battle::TEAM_COUNT; ++i) {
    BattleDeck* deck = GetDeck(i);
    if (deck && deck->FieldStatusEffectApply(*record) > 0) continue;
    idxAllDeadTeamIndex = i;
    break;
  }
  if (record->Length() > 0) phaseData.AddActData(record);
}
