#include "battle/engine/card/BattleCard.h"

#include <algorithm>

#include "battle/engine/BattleTeamList.h"
#include "battle/engine/BattleTrace.h"

using eStat = BattleCard::eStatType;

namespace {
int RateOf(int value, int base) {
  return base == 0 || value < 1 ? 0 : value * Skill::PROBABILITY_MAX_INT / base;
}
}  // namespace

BattleCard* BattleCard::CreateByExp(BattleDeck& deck, int pid, int exp, uint8_t byLimitCount) {
  const IMasterTableManager& tables = deck.battleTeam().teamList().tables();
  const IMasterDataCard* card = pid > 0 ? tables.GetCard(pid) : nullptr;
  if (!card) return nullptr;
  const int cap = Card::ConvLimitBreakCountToCardMaxLevel(&tables, card, byLimitCount);
  const IMasterDataCardLevel* level = tables.GetCardLevelByExp(exp, cap);
  if (!level) level = tables.GetCardLevelByLevel(1);
  if (!level) return nullptr;
  return deck.battleTeam().teamList().arena().new_object<BattleCard>(deck, eCardType::Normal, *card, level,
                                                                     tables.GetCardSkill(pid, level->GetLevel()),
                                                                     std::min(level->GetEndExp(), exp), byLimitCount);
}

BattleCard* BattleCard::CreateByLevel(BattleDeck& deck, int pid, int level) {
  constexpr uint8_t c_noLimitBreaks = 255;
  const IMasterTableManager& tables = deck.battleTeam().teamList().tables();
  const IMasterDataCard* card = pid > 0 ? tables.GetCard(pid) : nullptr;
  if (!card) return nullptr;
  const IMasterDataCardLevel* levelData = tables.GetCardLevelByLevel(level);
  if (!levelData) levelData = tables.GetCardLevelByLevel(level = 1);
  return deck.battleTeam().teamList().arena().new_object<BattleCard>(
      deck, eCardType::Normal, *card, levelData, tables.GetCardSkill(pid, level),
      levelData ? levelData->GetBeginExp() : 0, c_noLimitBreaks);
}

BattleCard* BattleCard::CreateToken(BattleTeam& team, eCardType type, int pid, int level) {
  constexpr uint8_t c_noLimitBreaks = 255;
  const IMasterTableManager& tables = team.teamList().tables();
  const IMasterDataCard* card = pid > 0 ? tables.GetCard(pid) : nullptr;
  const IMasterDataCardLevel* levelData = card ? tables.GetCardLevelByLevel(level) : nullptr;
  BattleDeck* deck = team.currDeckData();
  if (!levelData || !deck) return nullptr;
  BattleCard* token = team.teamList().arena().new_object<BattleCard>(
      *deck, type, *card, levelData, tables.GetCardSkill(pid, level), 0, c_noLimitBreaks);
  token->m_isEnableRecovery = false;
  token->ResetSpecialGauge(0);
  return token;
}

BattleCard::BattleCard(BattleDeck& deck, eCardType type, const IMasterDataCard& cardData,
                       const IMasterDataCardLevel* levelData, const IMasterDataCardSkill* skillData, int exp,
                       uint8_t cntLimitBreak)
    : m_battleDeck(deck),
      m_teamIndex(deck.teamIndex()),
      m_cardType(type),
      m_masterCard(cardData),
      m_skillByLevel(skillData),
      m_gender(Skill::ConvToGenderFlag(cardData.GetGender())),
      m_expTotal(exp),
      m_limitBreakCount(cntLimitBreak),
      m_abilityList(battleTeam().teamList().arena(), battleTeam().teamList().battleMode, skillData),
      m_statAdd(battleTeam().teamList().arena(), *this),
      m_killCardList(battleTeam().teamList().arena()) {
  if (levelData) {
    levelData->GetStat(cardData, m_baseHP, m_baseAT, m_baseAG);
    m_level = levelData->GetLevel();
    m_expNext = levelData->GetNextExp();
    if (exp > 0) m_expOffset = exp - levelData->GetBeginExp();
  }
  if (const ICardSpecialSkill* special = skillData ? skillData->GetSpecialSkill() : nullptr)
    m_spGaugeInit = special->GetSpecialGauge();
  m_battleState = BattleCardState(m_baseHP, m_spGaugeInit, cardData.GetAttr());
}

void BattleCard::ResetSpecialGauge(int spGaugeAdd) {
  m_battleState.currSpGauge = isExistSpecialGauge() ? m_spGaugeInit + spGaugeAdd : -1;
}

bool BattleCard::OnRoundCleared_CancelStatus(BattlePlayPhase& phaseData) {
  m_spGaugeAccumDeltaByAbility = 0;
  const bool hadAura = m_skillAura;
  setAuraSkill(nullptr);
  return m_statAdd.OnRoundCleared_CancelStatus(phaseData) || hadAura;
}

void BattleCard::CopyStatFrom(const BattleCardState* stateData) {
  battleTeam().teamList().ForgetActingOrder();
  if (stateData)
    m_battleState.CopyFrom(*stateData);
  else
    m_battleState.ResetState(m_spGaugeInit, initAttrType());
}

void BattleCard::RemoveRuntimeBattleValues() {
  m_abilityList.Release();
  m_statAdd.Release();
  m_skillAura = nullptr;
  m_lastRowSkillForRepeat = nullptr;
  m_currCellData = nullptr;
  m_killCardList.clear();
}

BattleTeam& BattleCard::battleTeam() const {
  return m_battleDeck.battleTeam();
}

float BattleCard::rateHP() const {
  if (currHP() == 0 || m_baseHP == 0) return 0;
  return currHP() < m_baseHP ? static_cast<float>(currHP()) / static_cast<float>(m_baseHP) : 1;
}

int BattleCard::GetStatValue(eStat statType) const {
  switch (statType) {
    case eStat::AT:
      return currAdjustedAT();
    case eStat::AG:
      return currAdjustedAG();
    case eStat::HP:
      return currHP();
    case eStat::Cost:
      return cost();
    case eStat::SpGauge:
      return currSpGauge();
  }
  return 0;
}

int BattleCard::GetStatIntRateValue(eStat statType) const {
  switch (statType) {
    case eStat::AT:
      return RateOf(currAT(), m_baseAT);
    case eStat::AG:
      return RateOf(currAG(), m_baseAG);
    case eStat::HP:
      return RateOf(currHP(), m_baseHP);
    default:
      return 0;
  }
}

int BattleCard::GetStatValueDelta(eStat statType) const {
  switch (statType) {
    case eStat::AT:
      return currAT() - m_baseAT;
    case eStat::AG:
      return currAG() - m_baseAG;
    case eStat::HP:
      return currHP() - m_baseHP;
    default:
      return 0;
  }
}

int BattleCard::CompareTo_TeamIndex(const BattleCard& a, const BattleCard& b) {
  return a.teamIndex() != b.teamIndex() ? a.teamIndex() - b.teamIndex() : a.cellIndex() - b.cellIndex();
}

int BattleCard::CompareTo(eStat statType, bool bAscending, const BattleCard& a, const BattleCard& b) {
  const int valA = a.GetStatValue(statType), valB = b.GetStatValue(statType);
  if (valA == valB) return CompareTo_TeamIndex(a, b);
  return (valA < valB) == bAscending ? -1 : 1;
}

std::string BattleCard::GetLogCardInfo() const {
  std::string marks;
  if (m_statAdd.Has(eStatus::InverseAT)) marks += "invAT";
  if (m_statAdd.Has(eStatus::InverseAG)) marks += "invAG";
  if (IsAliveAndStateTargetEffect()) marks += "TARGET";
  return Format(
      "Team_{0} Cell_{1} Card_{2}({3},{4},{5},Cost{6}) Lv.{7} SpGauge({8}) HP({9}/{10}) AT({11}/{12}) AG({13}/{14}) "
      "{15}",
      teamIndex(), cellIndex(), PID(), defenseAttrType(), m_masterCard.GetSpecies(), m_masterCard.GetFaction(), cost(),
      m_level, currSpGauge(), currHP(), m_baseHP, currAT(), m_baseAT, currAG(), m_baseAG, marks);
}
