// Statuses that skill functions and auras lay on cards, and cards that they summon.
#include "battle/engine/BattleTeamList.h"
#include "battle/engine/RandomPicks.h"
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/skill/BattlePlaySkillFuncTarget.h"

using eSub = Skill::eSkillFuncStatusSubType;
using enum Skill::eSkillFuncStatusSubType;

namespace {
// Where a status gets its value from: the function's value in the attacker's terms, the value as it is written, or the
// second parameter.
enum class eValue : uint8_t { None, Attack, Effect, Param2 };

struct PlainStatus {
  eSub subType;
  eStatus status;
  eValue val = eValue::None;
  eValue val2 = eValue::None;
};
constexpr PlainStatus c_statuses[] = {
    {DISABLE_ACTION, eStatus::DisableAction},
    {CRITICAL2, eStatus::RateCritical2, eValue::Effect},
    {DAMAGE_REFLECTION, eStatus::DamageReflection},
    {RateNormalAct, eStatus::RateNormalAct, eValue::Effect},
    {RateSpAct, eStatus::RateSpAct, eValue::Effect},
    {REDUCE_DAMAGE, eStatus::RateReduceDamage, eValue::Effect},
    {IGNORE_ALL, eStatus::IgnoreAll},
    {POISON, eStatus::Poison, eValue::Attack},
    {IGNORE_DAMAGE, eStatus::IgnoreDamage},
    {COVER_GUARD, eStatus::CoverGuard},
    {IGNORE_IMMEDIATE_DEATH, eStatus::IgnoreImmediateDeath},
    {IGNORE_RECOVERY, eStatus::IgnoreRecovery},
    {AVOID_FATAL, eStatus::AvoidFatal},
    {SHIELD, eStatus::Shield},
    {DAMAGE_BARRIER, eStatus::DamageBarrier, eValue::Effect},
    {DAMAGE_TRAP, eStatus::DamageTrap, eValue::Effect},
    {REBIRTH, eStatus::Rebirth, eValue::Param2, eValue::Effect},
    {UNDEAD, eStatus::Undead},
    {IGNORE_HEAL_HP, eStatus::IgnoreHeal},
    {IGNORE_CHANGE_STATUS, eStatus::IgnoreChangeSTATUS},
    {DEATH_TRAP, eStatus::DeathTrap, eValue::Param2},
    {INVERSE_AT, eStatus::InverseAT},
    {INVERSE_AG, eStatus::InverseAG},
    {REGENE_HP, eStatus::RegenHP, eValue::Attack},
    {POISON_TRAP, eStatus::PoisonTrap, eValue::Effect, eValue::Param2},
    {CONFUSE, eStatus::Confuse, eValue::Effect},
    {HEAL_BARRIER, eStatus::HealBarrier, eValue::Effect},
    {TRANS, eStatus::Trans},
    {CURSE, eStatus::Curse, eValue::Attack},
    {BURST, eStatus::Burst, eValue::Attack},
    {ANTI_LOCK_SHIELD, eStatus::AntiLockShield},
    {TARGET, eStatus::Target},
    {CHASE, eStatus::Chase, eValue::Attack},
    {COUNTER, eStatus::Counter, eValue::Effect},
    {CANCEL_TRAP, eStatus::CancelTrap, eValue::Attack},
    {INVERSE_SIGNED_CANCEL, eStatus::InverseSignedCancel},
    {DAMAGE_SPREAD, eStatus::DamageSpread, eValue::Effect},
    {IGNORE_EFFECT_DAMAGE, eStatus::IgnoreEffectDamage},
    {CANCEL_SHIELD, eStatus::CancelShield},
};

// Changes by so much for each card that lives or has died on one side or on both.
enum class eSide : uint8_t { Self, Other, Both };
struct CountedChange {
  eSub subType;
  BattlePlaySkillTarget::eStat stat;
  eSide side;
  bool bAlive;
};
using eStat = BattlePlaySkillTarget::eStat;
constexpr CountedChange c_counted[] = {
    {CHG_AT_SelfDeadCount, eStat::AT, eSide::Self, false},
    {CHG_AT_OtherDeadCount, eStat::AT, eSide::Other, false},
    {CHG_AT_BothDeadCount, eStat::AT, eSide::Both, false},
    {CHG_AG_SelfDeadCount, eStat::AG, eSide::Self, false},
    {CHG_AG_OtherDeadCount, eStat::AG, eSide::Other, false},
    {CHG_AG_BothDeadCount, eStat::AG, eSide::Both, false},
    {CHG_ATAG_SelfDeadCount, eStat::Both, eSide::Self, false},
    {CHG_ATAG_OtherDeadCount, eStat::Both, eSide::Other, false},
    {CHG_ATAG_BothDeadCount, eStat::Both, eSide::Both, false},
    {CHG_AT_SelfLiveCount, eStat::AT, eSide::Self, true},
    {CHG_AT_OtherLiveCount, eStat::AT, eSide::Other, true},
    {CHG_AT_BothLiveCount, eStat::AT, eSide::Both, true},
    {CHG_AG_SelfLiveCount, eStat::AG, eSide::Self, true},
    {CHG_AG_OtherLiveCount, eStat::AG, eSide::Other, true},
    {CHG_AG_BothLiveCount, eStat::AG, eSide::Both, true},
    {CHG_ATAG_SelfLiveCount, eStat::Both, eSide::Self, true},
    {CHG_ATAG_OtherLiveCount, eStat::Both, eSide::Other, true},
    {CHG_ATAG_BothLiveCount, eStat::Both, eSide::Both, true},
};

template <class Row, size_t N>
const Row* Find(const Row (&rows)[N], eSub subType) {
  const auto row = std::ranges::find(rows, subType, &Row::subType);
  return row == std::end(rows) ? nullptr : row;
}
}  // namespace

bool BattlePlaySkillFuncTargetBase::SetSkillEffectTargets(CardList& targets, const BattleCard& card, eSub subType,
                                                          bool bRandomTarget) {
  if (subType == REBIRTH) targets.EraseIf([](const BattleCard* target) { return target->isSummonedCard(); });
  if (subType == COVER_GUARD) targets.EraseIf([&](const BattleCard* target) { return target == &card; });
  return SetTargets(targets, bRandomTarget) > 0;
}

void BattlePlaySkillFuncTargetBase::addStatusEffect(const Act& act, const CardList& targets, eSub subType) {
  const EffectSource from = From(act);
  const int turns = masterSkillFunc.GetParam1();
  const int written = masterSkillFunc.GetEffectVal();
  const auto valueOf = [&](eValue value) {
    switch (value) {
      case eValue::Attack:
        return CalcAttackValue(act.card);
      case eValue::Effect:
        return CalcEffectValue();
      case eValue::Param2:
        return masterSkillFunc.GetParam2();
      default:
        return 0;
    }
  };

  if (const PlainStatus* row = Find(c_statuses, subType)) {
    const StatusValues values{valueOf(row->val), valueOf(row->val2), masterSkillFunc.GetEffectAttr()};
    return AddStatus(row->status,
                     subType == CONFUSE ? EffectSource{.skill = from.skill, .atkCard = from.atkCard} : from, targets,
                     values, turns);
  }
  if (const CountedChange* row = Find(c_counted, subType)) {
    const BattleTeamList& teams = act.teamList;
    const int team = act.card.teamIndex();
    const int count = row->side == eSide::Self    ? teams.GetDeckCardCount(team, row->bAlive)
                      : row->side == eSide::Other ? teams.GetOtherDeckCardCount(team, row->bAlive)
                                                  : teams.GetAllDeckCardCount(row->bAlive);
    return AddChange(row->stat, from, targets, CalcEffectValueByCardCount(count), written >= 0, turns);
  }

  const int attackValue = CalcAttackValue(act.card);
  switch (subType) {
    case CHG_AT:
      return AddChange(eStat::AT, from, targets, attackValue, written > 0, turns);
    case CHG_AG:
      return AddChange(eStat::AG, from, targets, attackValue, written > 0, turns);
    case CHG_ATAG:
      return AddChange(eStat::Both, from, targets, attackValue, written > 0, turns);
    case CHG_SPGAUGE:
      return ForEachTarget(targets,
                           [&](BattleCard& card, const PlayAt& at) { card.AddSpGauge(from, attackValue, false, at); });
    case CHG_ATTR:
      return AddAttribute(from, targets, static_cast<Card::eAttributeType>(written), turns);
    case DEC_HP:
      return ForEachTarget(targets, [&](BattleCard& card, const PlayAt& at) {
        card.SetEffectDamage({.skill = &masterSkillFunc, .atkCard = &act.card},
                             {.actType = Battle::eEffectType::DecHP, .bAllowDead = false}, attackValue, at);
      });
    case INCREASE_DAMAGE:
      return AddRateIncreaseDamage(from, targets, CalcEffectValue(), turns);
    case INVERSE_ATAG:
      return ForEachTarget(targets, [&](BattleCard& card, const PlayAt& at) { card.AddInverseATAG(from, turns, at); });
    default:
      return;
  }
}

int BattlePlaySkillFuncTargetBase::CalcEffectValueByCardCount(int count) const {
  const int value = masterSkillFunc.GetEffectVal();
  return Skill::IsEffectValueUseAsRate(value) ? Skill::ApplyStatRateToInt(count, value)
                                              : Skill::GetValueFromEffectValue(value) * count;
}

// Summons onto empty cells, or gets up who has fallen there.
void BattlePlaySkillFuncTargetBase::CreateTokenFamilia(const Act& act, int familiaCardPID) {
  constexpr int c_level = 1;
  TargetInfo info;
  CellList cells = act.teamList.GetTargetCellList(act.card, masterSkillFunc, info);
  cells.EraseIf([familiaCardPID](const BattleDeckCell* cell) {
    const BattleCard* card = cell->cardData();
    return card && (card->cardType() != eBattleCardType::Familia || card->isAlive() || card->PID() != familiaCardPID);
  });

  const Skill::eRangeType range = masterSkillFunc.GetTargetRange();
  const int picks = Skill::GetRangeRandomCountIf(range);
  if (picks >= 1) cells = PickRandomly(cells, picks);
  if (Skill::IsRangeUnit(range)) cells.resize(1);

  SetTargetInfo(info);
  SetResultTypeSucc();
  CardList created;
  CreateToken(&act.card, act.teamList, cells, eBattleCardType::Familia, familiaCardPID, c_level, &created);
  SaveSF1TargetCards(act, created);
}
