/*
 * Ties a row of the card table to the stats and skill of one level. The constructor with a level
 * goes through SetLevel to ApplyLevel, which fills both; the other two take ready values from
 * another card or from a battle. levelText and expRateText read the virtual getters, so they show
 * what a derived card says of itself. The row may be null, and the getters that need it then give
 * a default.
 */
#include "model/cards/UserData_Card.h"

#include <limits>

#include "battle/engine/card/BattleCard.h"
#include "data/CardDefine.h"
#include "framework/base/CommonUtil.h"
#include "framework/texts/MasterTable_TextBase.h"

void UserData_Stat::ApplyLevel(const MasterData_Card* card, const MasterData_CardLevel* level) {
  if (card && level) level->GetStat(*card, HP, AT, AG);
}

// A level that the table doesn't know leaves the stats at 0, the skill null and the required
// experience 0.
UserData_Card::UserData_Card(const MasterData_Card* card, int cardLevel) : m_masterCard(card) {
  m_baseNextLevelRequiredExp = SetLevel(cardLevel);
}

// Copies the base values, not what statData() or skillData() of a derived card would say. The
// required experience stays 0 here; UserData_StaticCard fills it in afterwards.
UserData_Card::UserData_Card(const UserData_Card& other)
    : m_masterCard(other.m_masterCard), m_statByLevel(other.m_statByLevel), m_skillByLevel(other.m_skillByLevel) {}

UserData_Card::UserData_Card(const BattleCard& card)
    : m_baseNextLevelRequiredExp(card.nextLevelRequiredExp()),
      m_masterCard(dynamic_cast<const MasterData_Card*>(&card.masterCard())),
      m_statByLevel{card.baseHP(), card.baseAT(), card.baseAG()},
      m_skillByLevel(dynamic_cast<const MasterData_CardSkillByLevel*>(card.masterSkill())) {}

float UserData_Card::expRate() const {
  // Anything below 1 gives 0 and so avoids a division by zero; an offset of 30 out of 120 gives
  // 0.25.
  return expNext() < 1 ? 0.0f : static_cast<float>(expOffset()) / static_cast<float>(expNext());
}

int UserData_Card::SetLevel(int cardLevel) {
  const MasterData_CardLevel* level = MasterTable_CardLevel::GetData(cardLevel);
  if (!level) return 0;
  ApplyLevel(*level);
  return level->expNext;
}

void UserData_Card::ApplyLevel(const MasterData_CardLevel& level) {
  m_statByLevel.ApplyLevel(m_masterCard, &level);
  const MasterData_CardSkill* skill = m_masterCard ? m_masterCard->masterSkill() : nullptr;
  // Set to null when the card has no skill, so that none is left over from an earlier level.
  m_skillByLevel = skill ? skill->GetSkill(level.level()) : nullptr;
}

// Reads the virtual getters, unlike the copy constructor, and so takes the values that the other
// card shows.
void UserData_Card::CopyLevelFrom(const UserData_Card& other) {
  m_statByLevel = other.statData();
  m_skillByLevel = other.skillData();
}

void UserData_Card::ClearLevel() {
  m_statByLevel = {};
  m_skillByLevel = nullptr;
}

int UserData_Card::packSeriesPID() const {
  // The largest int puts cards without a row last in ascending order.
  return m_masterCard ? m_masterCard->packSeriesPID() : std::numeric_limits<int>::max();
}

int UserData_Card::packSeriesSeq() const {
  return m_masterCard ? m_masterCard->seqPackSeries() : std::numeric_limits<int>::max();
}

std::string UserData_Card::cardNameText() const {
  return m_masterCard ? MasterTable_TextBase::GetText(m_masterCard->cardName) : std::string();
}

std::span<const MasterData_CardSkillByLevel::AbilitySkill> UserData_Card::abilitySkills() const {
  if (const MasterData_CardSkillByLevel* skill = skillData()) return skill->abilitySkills();
  return {};
}

std::string UserData_Card::GetAbilitiesAsString(std::string_view separator) const {
  return m_skillByLevel ? m_skillByLevel->GetAbilityNamesAsString(separator) : std::string();
}

std::string UserData_Card::levelText() const {
  return CommonUtil::MakeFractionalString(CardDefine::ConvLevelToString(level()), levelMax());
}

std::string UserData_Card::limitBreakCountText() const {
  return CardDefine::GetLimitBreakCountString(limitBreakCount());
}

std::string UserData_Card::expRateText() const {
  return CommonUtil::MakeFractionalString(expOffset(), expNext());
}

std::string UserData_Card::baseExpRateText() const {
  return CommonUtil::MakeFractionalString(0, m_baseNextLevelRequiredExp);
}

// A negative order means that this card is the rarer. At equal rarity the level decides: 12 beats
// 10, while 10 against 10 gives false.
bool UserData_Card::IsMoreRareThanForDeckMainCard(const UserData_Card* target) const {
  if (!target) return true;
  if (!m_masterCard) return false;
  const int order = m_masterCard->CompareRarity(target->m_masterCard);
  return order < 0 || (order == 0 && level() > target->level());
}
