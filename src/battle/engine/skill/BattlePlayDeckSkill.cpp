#include "battle/engine/skill/BattlePlayDeckSkill.h"

#include "battle/engine/BattleTeamList.h"
#include "battle/engine/BattleTrace.h"
#include "battle/engine/card/BattleCard.h"

using eEffect = Skill::eDeckSkillEffectType;
using eAimed = Skill::eDeckSkillRangeType;
using eRow = Skill::eRowFlag;

BattlePlayDeckSkillBase::BattlePlayDeckSkillBase(BattleDeck& actDeck, const BattleDeckSkill& skill)
    : BattlePlaySkillTarget(actDeck.battleTeam().teamList().arena()),
      m_isLeftDeck(actDeck.isLeftDeck()),
      m_deckSkill(skill) {}

BattlePlayDeckSkillBase::Aim BattlePlayDeckSkillBase::TakeAim(BattleTeamList& teamList, BattleDeck& actDeck) {
  const int own = actDeck.teamIndex(), other = Battle::ConvToOtherTeamIndex(own);
  TargetInfo info;
  Aim aim;
  switch (m_deckSkill.targetType()) {
    case eAimed::SELF:
      info.teamIndex = own;
      info.rowSelf = eRow::All;
      aim.first = &actDeck;
      break;
    case eAimed::OTHER:
      info.teamIndex = other;
      info.rowOther = eRow::All;
      aim.first = teamList.GetDeck(other);
      break;
    case eAimed::BOTH:
      info.rowSelf = info.rowOther = eRow::All;
      aim = {&actDeck, teamList.GetDeck(other)};
      break;
    default:
      break;
  }
  SetTargetInfo(info);
  return aim;
}

CardList BattlePlayDeckSkillBase::GetDeckSkillTargetCards(const Aim& aim, bool bAlive) const {
  const IMasterDataDeckSkill& skill = m_deckSkill.masterDeckSkill;
  CardList cards;
  for (BattleDeck* deck : {aim.first, aim.second}) {
    if (!deck) continue;
    for (const BattleDeckCell& cell : *deck)
      if (cell.cardData() &&
          cell.cardData()->IsEnableSkillTarget(bAlive, skill.GetTargetAttr(), skill.GetTargetGender()))
        cards.push_back(cell.cardData());
  }
  return cards;
}

void BattlePlayDeckSkillBase::SetDeckSkillDamage(const CardList& targets, int damage) {
  ForEachTarget(targets, [&](BattleCard& card, const PlayAt& at) {
    card.SetDeckSkillDamage(m_deckSkill.masterDeckSkill, damage, at);
  });
}

BattlePlayDeckSkill::BattlePlayDeckSkill(BattleTeamList& teamList, BattleDeck& actDeck, const BattleDeckSkill& skill)
    : BattlePlayDeckSkillBase(actDeck, skill), m_deckName(actDeck.deckName) {
  const eEffect type = skill.masterDeckSkill.GetEffectType();
  BattleTrace::Line("Team_{0} deck skill {1}: {2} of {3}", actDeck.teamIndex(), skill.masterDeckSkill.GetPID(), type,
                    skill.effectValueByLevel);
  const Aim aim = TakeAim(teamList, actDeck);
  if (type == eEffect::CREATE_TOKEN) {
    CreateGuardians(teamList, aim);
    return;
  }
  const CardList targets = GetDeckSkillTargetCards(aim, type != eEffect::RECOVERY);
  if (SetTargets(targets, false) > 0) AddDeckSkillEffect(targets);
}

void BattlePlayDeckSkill::CreateGuardians(BattleTeamList& teamList, const Aim& aim) {
  const IMasterDataDeckSkill& skill = deckSkill().masterDeckSkill;
  const int cardPID = skill.GetSummmonCardPID();
  CellList cells;
  for (BattleDeck* deck : {aim.first, aim.second})
    if (deck) deck->GetCreateTokenTargetCells(eBattleCardType::Guardian, cardPID, cells);
  cells.resize(skill.GetSummonCount());
  SetResultTypeSucc();
  const int level = Skill::SplitEffectValue(deckSkill().effectValueByLevel).value;
  CreateToken(nullptr, teamList, cells, {eBattleCardType::Guardian, cardPID, level});
}

void BattlePlayDeckSkill::AddDeckSkillEffect(const CardList& targets) {
  const IMasterDataDeckSkill& skill = deckSkill().masterDeckSkill;
  const EffectSource from{.ownerSkill = &deckSkill(), .skill = &skill};
  const int turns = skill.GetEffectTurn();
  const Skill::RateOrAmount value = Skill::SplitEffectValue(deckSkill().effectValueByLevel);
  switch (const auto type = skill.GetEffectType()) {
    case eEffect::CHG_AT:
      return AddChangeByRate(from, targets, {eBattleCardStat::AT, value, eRateOf::Current, turns});
    case eEffect::CHG_AG:
      return AddChangeByRate(from, targets, {eBattleCardStat::AG, value, eRateOf::Current, turns});
    case eEffect::REGENE_HP:
      return ForEachTarget(targets, [&](BattleCard& card, const PlayAt& at) {
        card.AddStatus(eStatus::RegenHP, from, {.val = value.Of(card.baseHP())}, turns, at);
      });
    case eEffect::CHG_AT_HALF_HP:
      return HalfHPAddChange(from, targets, {eBattleCardStat::AT, value, eRateOf::Base, turns});
    case eEffect::CHG_AG_HALF_HP:
      return HalfHPAddChange(from, targets, {eBattleCardStat::AG, value, eRateOf::Base, turns});
    case eEffect::HEAL_HP:
    case eEffect::HEAL_HP_UNLIMITED:
      return HealFromDeckSkill({.skill = &skill}, targets, value, type == eEffect::HEAL_HP_UNLIMITED);
    case eEffect::DAMAGE:
      return SetDeckSkillDamage(targets, value.value);
    case eEffect::RECOVERY:
      return ForEachTarget(targets,
                           [&](BattleCard& card, const PlayAt& at) { card.SetRecoveryByDeckSkill(value, at); });
    case eEffect::REDUCE_DAMAGE:
      return AddStatus(eStatus::RateReduceDamage, from, targets, {.val = value.value}, turns);
    case eEffect::DOWN_SP_RATE:
      return AddStatus(eStatus::RateSpAct, from, targets, {.val = value.value}, turns);
    case eEffect::INCREASE_DAMAGE:
      return AddRateIncreaseDamage(from, targets, value.value, turns);
    default:
      return;
  }
}

BattlePlayDeckSkillDamageAct::BattlePlayDeckSkillDamageAct(BattleTeamList& teamList, BattleDeck& actDeck,
                                                           const BattleDeckSkill& skill)
    : BattlePlayDeckSkillBase(actDeck, skill) {
  const CardList targets = GetDeckSkillTargetCards(TakeAim(teamList, actDeck), true);
  if (SetTargets(targets, false) > 0)
    SetDeckSkillDamage(targets, Skill::SplitEffectValue(skill.effectValueByLevel).value);
}
