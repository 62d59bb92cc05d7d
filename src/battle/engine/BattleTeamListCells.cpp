// Where a skill aims, and whether it is played at all.
#include "battle/engine/BattleTeamList.h"
#include "battle/engine/card/BattleCard.h"

using eRange = Skill::eRangeType;
using eTerm = Skill::eTermType;
using eStat = BattleCard::eStatType;

CellList BattleTeamList::GetTargetCellList(const BattleCard& atkCard, const IMasterDataCardSkillBase& skill,
                                           TargetInfo& info) const {
  return FindCells(eCells::All, atkCard, skill.GetTargetRange(), skill.GetTargetRowFlag(), info);
}

CellList BattleTeamList::GetTargetCellList(const BattleCard& atkCard, eRange range, Skill::eRowFlag rowFlag,
                                           TargetInfo& info) const {
  return FindCells(eCells::All, atkCard, range, rowFlag, info);
}

CellList BattleTeamList::FindCells(eCells which, const BattleCard& atkCard, eRange range, Skill::eRowFlag rowFlag,
                                   TargetInfo& info) const {
  info = {};
  CellList cells;
  const auto add = [&](int idxTeam, Skill::eRowFlag rows) {
    BattleDeck* deck = GetDeck(idxTeam);
    if (deck && which == eCells::All) deck->AddTargetCells(rows, cells);
    if (deck && which == eCells::WithTargetEffect) deck->addTargetEffectCardCells(rows, cells);
  };
  const eRange side = Skill::ConvToSimpleRangeType(range);
  const int own = atkCard.teamIndex(), other = Battle::ConvToOtherTeamIndex(own);
  if (side == eRange::SELF) info.teamIndex = own;
  if (side == eRange::OTHER) info.teamIndex = other;
  if (side == eRange::SELF || side == eRange::BOTH) {
    info.rowSelf = Skill::AdjustRowRangeFlagSelf(range, rowFlag, atkCard.cellIndex());
    add(own, info.rowSelf);
  }
  if (side == eRange::OTHER || side == eRange::BOTH) {
    info.rowOther = Skill::AdjustRowRangeFlagOther(range, rowFlag, atkCard.cellIndex());
    add(other, info.rowOther);
  }
  return cells;
}

// ---- Conditions.

namespace {
// "Over" and "Below" include the value itself.
struct Condition {
  eTerm over;
  eTerm below;
  int (*value)(const BattleCard& card);
};
constexpr Condition c_conditions[] = {
    {eTerm::AT_Over, eTerm::AT_Below, [](const BattleCard& card) { return card.currAT(); }},
    {eTerm::AG_Over, eTerm::AG_Below, [](const BattleCard& card) { return card.currAG(); }},
    {eTerm::HP_Over, eTerm::HP_Below, [](const BattleCard& card) { return card.currHP(); }},
    {eTerm::Cost_Over, eTerm::Cost_Below, [](const BattleCard& card) { return card.cost(); }},
    {eTerm::SpGauge_Over, eTerm::SpGauge_Below, [](const BattleCard& card) { return card.currSpGauge(); }},
    {eTerm::AT_Delta_N_Over, eTerm::AT_Delta_N_Below,
     [](const BattleCard& card) { return card.GetStatValueDelta(eStat::AT); }},
    {eTerm::AT_Delta_N_Rate_Over, eTerm::AT_Delta_N_Rate_Below,
     [](const BattleCard& card) { return card.GetStatIntRateValue(eStat::AT); }},
    {eTerm::AG_Delta_N_Over, eTerm::AG_Delta_N_Below,
     [](const BattleCard& card) { return card.GetStatValueDelta(eStat::AG); }},
    {eTerm::AG_Delta_N_Rate_Over, eTerm::AG_Delta_N_Rate_Below,
     [](const BattleCard& card) { return card.GetStatIntRateValue(eStat::AG); }},
    {eTerm::HP_Delta_N_Over, eTerm::HP_Delta_N_Below,
     [](const BattleCard& card) { return card.GetStatValueDelta(eStat::HP); }},
    {eTerm::HP_Delta_N_Rate_Over, eTerm::HP_Delta_N_Rate_Below,
     [](const BattleCard& card) { return card.GetStatIntRateValue(eStat::HP); }},
};
}  // namespace

bool BattleTeamList::CheckConditionTerm(const BattleCard& card, eTerm termType, int termVal) {
  for (const Condition& condition : c_conditions) {
    if (condition.over == termType) return condition.value(card) >= termVal;
    if (condition.below == termType) return condition.value(card) <= termVal;
  }
  return false;
}

bool BattleTeamList::CheckBehaviorTerm(const IMasterDataCardSkillBase& skill, const BattleCard& atkCard) const {
  const eTerm type = skill.GetBehaviorTermType();
  if (type == eTerm::None) return true;
  const eRange range = skill.GetBehaviorTermRange();
  const int value = skill.GetBehaviorTermVal();
  if (range == eRange::NONE) return true;
  if (range == eRange::SELF_UNIT) return CheckConditionTerm(atkCard, type, value);

  // So many living cards of a colour, or at most so many.
  const int number = static_cast<int>(type) - static_cast<int>(eTerm::Red_N_Over_Alive) + 10;
  const int colour = number / 10, isBelow = number % 10;
  if (number < 10 || colour > 4 || isBelow > 1) return false;
  const auto count = [&](int idxTeam) {
    return GetDeckAliveAttrCardCount(idxTeam, static_cast<Card::eAttributeType>(colour));
  };
  int found = 0;
  if (range == eRange::OTHER_ALL) found = count(Battle::ConvToOtherTeamIndex(atkCard.teamIndex()));
  if (range == eRange::SELF_ALL) found = count(atkCard.teamIndex());
  if (range == eRange::BOTH_ALL) found = count(0) + count(1);
  return isBelow ? found <= value : found >= value;
}

bool BattleTeamList::CheckActiveTerm(const BattleCard* card, const ICardTurnSkill* turnSkill,
                                     const IMasterDataCardSkillBase* statusSkill, eTerm termType) {
  if (!card) return false;
  if (!statusSkill || termType == eTerm::None) return true;
  if (termType != eTerm::Same_Effect1) return CheckConditionTerm(*card, termType, statusSkill->GetActiveTermVal());
  // The condition of the skill's first function.
  const IMasterDataSkillFunc* first = turnSkill ? turnSkill->GetSkillFunc(0) : nullptr;
  if (!first || first == statusSkill) return false;
  if (first->GetActiveTermType() == eTerm::None) return true;
  return CheckConditionTerm(*card, first->GetActiveTermType(), first->GetActiveTermVal());
}
