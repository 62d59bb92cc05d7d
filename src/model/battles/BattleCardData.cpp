/*
 * Holds what changes about one card while a battle is shown, beside the fought card, which it only
 * reads. ApplyTurnCardState sets the starting point, from a turn's record or from the card's
 * initial values, and the effects that follow change the state and the list of status logs step by
 * step. HP, AT and AG are brought into their limits when read, not when stored. The fought card is
 * held by reference and must outlive this object.
 */
#include "model/battles/BattleCardData.h"

#include <algorithm>

#include "battle/engine/BattleTurnDeckList.h"
#include "battle/engine/record/BattlePlayTargetCard.h"
#include "data/CardDefine.h"

namespace {
constexpr uint8_t c_limitBreakMax = 10;

auto FindLog(std::vector<BattleStatLogData>& logs, int16_t id) {
  return std::ranges::find(logs, id, &BattleStatLogData::statLogID);
}
}  // namespace

// initSpGauge() reads m_battleCard, so that member has to be declared before m_state.
BattleCardData::BattleCardData(const BattleCard& card)
    : UserData_Card(card), m_battleCard(card), m_state(card.baseHP(), initSpGauge(), card.initAttrType()) {}

uint8_t BattleCardData::limitBreakCount() const {
  // levelMax() builds on this capped number, so breaks beyond the tenth raise neither.
  return std::min(m_battleCard.limitBreakCount(), c_limitBreakMax);
}

int BattleCardData::levelMax() const {
  return CardDefine::ConvLimitBreakCountToLevelMax(limitBreakCount());
}

int BattleCardData::initSpGauge() const {
  const IMasterDataCardSkill* skill = m_battleCard.masterSkill();
  const ICardSpecialSkill* special = skill ? skill->GetSpecialSkill() : nullptr;
  return special && isExistSpecialGauge() ? special->GetSpecialGauge() : -1;
}

int BattleCardData::currHP() const {
  return Skill::ClampValue(m_state.currHP, BattleCard::HP_MIN, BattleCard::HP_MAX);
}

float BattleCardData::rateHP() const {
  const int base = m_battleCard.baseHP();
  // HP above the base still shows a full bar: 1200 of 1000 gives 1, 300 of 1000 gives 0.3. A base
  // of 0 gives 0 instead of a division by zero.
  return base > 0 ? std::min(static_cast<float>(currHP()) / static_cast<float>(base), 1.0f) : 0;
}

int BattleCardData::currAT() const {
  // The sum is limited, not the bonus, so m_state.addAT keeps its full value for later effects.
  return Skill::ClampValue(m_battleCard.baseAT() + m_state.addAT, BattleCard::ATAG_MIN, BattleCard::ATAG_MAX);
}

int BattleCardData::currAG() const {
  return Skill::ClampValue(m_battleCard.baseAG() + m_state.addAG, BattleCard::ATAG_MIN, BattleCard::ATAG_MAX);
}

void BattleCardData::ApplyTurnCardState(const BattleTurnCardState* turnState) {
  // Cleared before the check, so that no logs of another turn are left when there is no record.
  m_lstBattleStatLogData.clear();
  if (!turnState) return m_state.ResetState(initSpGauge(), m_battleCard.initAttrType());
  m_state.CopyFrom(*turnState);
  m_lstBattleStatLogData.assign(turnState->battleStatLogData.begin(), turnState->battleStatLogData.end());
}

void BattleCardData::BattleStateLog_DecTurn(const BattlePlayTargetCardEffectStatLog& log) {
  // Counts turns down but leaves the entry in the list; only BattleStateLog_Remove takes it out.
  // Ids that aren't listed are passed over.
  for (const int16_t id : log.statLogIDList)
    if (const auto found = FindLog(m_lstBattleStatLogData, id); found != m_lstBattleStatLogData.end())
      found->DecTurnCount();
}

void BattleCardData::BattleStateLog_Remove(const BattlePlayTargetCardEffectStatLog& log) {
  // Each id is searched anew, because erase makes earlier iterators into the vector invalid.
  for (const int16_t id : log.statLogIDList)
    if (const auto found = FindLog(m_lstBattleStatLogData, id); found != m_lstBattleStatLogData.end())
      m_lstBattleStatLogData.erase(found);
}

void BattleCardData::CancelStatus(const BattlePlayTargetCardEffectCancel& effect) {
  using enum Battle::eEffectType;
  switch (effect.effectType) {
    case CancelStatusWhole:
    case CancelStatusPlusAll:
    case CancelStatusMinusAll: {
      // value2 packs both bonuses as they are after the cancelling, so they are replaced, not
      // subtracted from.
      Battle::SeparateInt2(effect.value2, m_state.addAT, m_state.addAG);
      int count = 0;
      bool isAttributeCanceled = false, isDeathTrapIgnored = false;
      Battle::SeparateIntToCancelCountAndFlag(effect.value1, count, isAttributeCanceled, isDeathTrapIgnored);
      if (isAttributeCanceled) m_state.SetAttribute(attrType());
      break;
    }
    case Battle::eEffectType::CancelStatus: {
      using enum Skill::eStandardEffectType;
      // Here value1 names the one kind of effect that ends, and value2 is what remains: with a
      // bonus of 300 and a value2 of 100, AT keeps 100. For CHG_ATAG value2 packs both bonuses.
      const auto canceled = static_cast<Skill::eStandardEffectType>(effect.value1);
      if (canceled == CHG_AT) m_state.addAT = effect.value2;
      if (canceled == CHG_AG) m_state.addAG = effect.value2;
      if (canceled == CHG_ATAG) Battle::SeparateInt2(effect.value2, m_state.addAT, m_state.addAG);
      if (canceled == CHG_ATTR) m_state.SetAttribute(attrType());
      break;
    }
    default:
      break;
  }
}
