// Statuses that skill functions and auras lay on cards, and cards that they summon.
#include "battle/engine/BattleTeamList.h"
#include "battle/engine/RandomPicks.h"
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/skill/BattlePlaySkillFuncTarget.h"
#include "util/FindRow.h"

using eSub = Skill::eSkillFuncStatusSubType;

namespace {
// Where a status gets its value from: the function's value in the attacker's terms, the value as it is written, or the
// second parameter.
enum class eValue : uint8_t { None, Attack, Effect, Param2 };

// Statuses that bring values. All others only have a duration.
struct StatusValue {
  eSub subType;
  eValue val;
  eValue val2 = eValue::None;
};
constexpr StatusValue c_values[] = {
    {eSub::CRITICAL2, eValue::Effect},
    {eSub::RateNormalAct, eValue::Effect},
    {eSub::RateSpAct, eValue::Effect},
    {eSub::REDUCE_DAMAGE, eValue::Effect},
    {eSub::POISON, eValue::Attack},
    {eSub::DAMAGE_BARRIER, eValue::Effect},
    {eSub::DAMAGE_TRAP, eValue::Effect},
    {eSub::REBIRTH, eValue::Param2, eValue::Effect},
    {eSub::DEATH_TRAP, eValue::Param2},
    {eSub::REGENE_HP, eValue::Attack},
    {eSub::POISON_TRAP, eValue::Effect, eValue::Param2},
    {eSub::CONFUSE, eValue::Effect},
    {eSub::HEAL_BARRIER, eValue::Effect},
    {eSub::CURSE, eValue::Attack},
    {eSub::BURST, eValue::Attack},
    {eSub::CHASE, eValue::Attack},
    {eSub::COUNTER, eValue::Effect},
    {eSub::CANCEL_TRAP, eValue::Attack},
    {eSub::DAMAGE_SPREAD, eValue::Effect},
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
    {eSub::CHG_AT_SelfDeadCount, eStat::AT, eSide::Self, false},
    {eSub::CHG_AT_OtherDeadCount, eStat::AT, eSide::Other, false},
    {eSub::CHG_AT_BothDeadCount, eStat::AT, eSide::Both, false},
    {eSub::CHG_AG_SelfDeadCount, eStat::AG, eSide::Self, false},
    {eSub::CHG_AG_OtherDeadCount, eStat::AG, eSide::Other, false},
    {eSub::CHG_AG_BothDeadCount, eStat::AG, eSide::Both, false},
    {eSub::CHG_ATAG_SelfDeadCount, eStat::Both, eSide::Self, false},
    {eSub::CHG_ATAG_OtherDeadCount, eStat::Both, eSide::Other, false},
    {eSub::CHG_ATAG_BothDeadCount, eStat::Both, eSide::Both, false},
    {eSub::CHG_AT_SelfLiveCount, eStat::AT, eSide::Self, true},
    {eSub::CHG_AT_OtherLiveCount, eStat::AT, eSide::Other, true},
    {eSub::CHG_AT_BothLiveCount, eStat::AT, eSide::Both, true},
    {eSub::CHG_AG_SelfLiveCount, eStat::AG, eSide::Self, true},
    {eSub::CHG_AG_OtherLiveCount, eStat::AG, eSide::Other, true},
    {eSub::CHG_AG_BothLiveCount, eStat::AG, eSide::Both, true},
    {eSub::CHG_ATAG_SelfLiveCount, eStat::Both, eSide::Self, true},
    {eSub::CHG_ATAG_OtherLiveCount, eStat::Both, eSide::Other, true},
    {eSub::CHG_ATAG_BothLiveCount, eStat::Both, eSide::Both, true},
};

int CountCards(const BattleTeamList& teamList, int idxTeam, const CountedChange& change) {
  switch (change.side) {
    case eSide::Self:
      return teamList.GetDeckCardCount(idxTeam, change.bAlive);
    case eSide::Other:
      return teamList.GetOtherDeckCardCount(idxTeam, change.bAlive);
    default:
      return teamList.GetAllDeckCardCount(change.bAlive);
  }
}
}  // namespace

bool BattlePlaySkillFuncTargetBase::SetSkillEffectTargets(CardList& targets, const BattleCard& card, eSub subType) {
  if (subType == eSub::REBIRTH) targets.EraseIf([](const BattleCard* target) { return target->isSummonedCard(); });
  if (subType == eSub::COVER_GUARD) targets.EraseIf([&](const BattleCard* target) { return target == &card; });
  return SetTargets(targets, isRandomTarget()) > 0;
}

void BattlePlaySkillFuncTargetBase::addStatusEffect(const Act& act, const CardList& targets, eSub subType) {
  const EffectSource from = From(act);
  const int turns = masterSkillFunc.GetParam1();
  const int written = masterSkillFunc.GetEffectVal();
  const int attackValue = CalcAttackValue(act.card);
  if (const CountedChange* row = FindRow(c_counted, &CountedChange::subType, subType)) {
    const int value = CalcEffectValueByCardCount(CountCards(act.teamList, act.card.teamIndex(), *row));
    return AddChange(row->stat, from, targets, value, written >= 0, turns);
  }
  switch (subType) {
    case eSub::CHG_AT:
      return AddChange(eStat::AT, from, targets, attackValue, written > 0, turns);
    case eSub::CHG_AG:
      return AddChange(eStat::AG, from, targets, attackValue, written > 0, turns);
    case eSub::CHG_ATAG:
      return AddChange(eStat::Both, from, targets, attackValue, written > 0, turns);
    case eSub::CHG_SPGAUGE:
      return ForEachTarget(targets,
                           [&](BattleCard& card, const PlayAt& at) { card.AddSpGauge(from, attackValue, false, at); });
    case eSub::CHG_ATTR:
      return AddAttribute(from, targets, static_cast<Card::eAttributeType>(written), turns);
    case eSub::DEC_HP:
      return ForEachTarget(targets, [&](BattleCard& card, const PlayAt& at) {
        card.SetEffectDamage({.skill = &masterSkillFunc, .atkCard = &act.card},
                             {.actType = Battle::eEffectType::DecHP, .bAllowDead = false}, attackValue, at);
      });
    case eSub::INCREASE_DAMAGE:
      return AddRateIncreaseDamage(from, targets, CalcEffectValue(), turns);
    case eSub::INVERSE_ATAG:
      return ForEachTarget(targets, [&](BattleCard& card, const PlayAt& at) { card.AddInverseATAG(from, turns, at); });
    case eSub::CONFUSE:  // without the skill that owns it
      return AddStatus(eStatus::Confuse, {.skill = &masterSkillFunc, .atkCard = &act.card}, targets,
                       ValuesOf(act, subType), turns);
    default:
      if (const std::optional<eStatus> status = StatusLaidBy(subType))
        AddStatus(*status, from, targets, ValuesOf(act, subType), turns);
  }
}

StatusValues BattlePlaySkillFuncTargetBase::ValuesOf(const Act& act, eSub subType) const {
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
  StatusValues values{.attr = masterSkillFunc.GetEffectAttr()};
  if (const StatusValue* row = FindRow(c_values, &StatusValue::subType, subType)) {
    values.val = valueOf(row->val);
    values.val2 = valueOf(row->val2);
  }
  return values;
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
  if (picks >= 1) PickRandomly(cells, picks);
  if (Skill::IsRangeUnit(range)) cells.resize(1);

  SetTargetInfo(info);
  SetResultTypeSucc();
  SaveSF1TargetCards(act,
                     CreateToken(&act.card, act.teamList, cells, {eBattleCardType::Familia, familiaCardPID, c_level}));
}
