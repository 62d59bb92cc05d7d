// Whom a skill reaches. The order in which targets are found is the order in which they are hit, and every draw here is
// made on the servers, too.
#include <algorithm>

#include "battle/engine/BattleTeamList.h"
#include "battle/engine/RandomPicks.h"
#include "battle/engine/card/BattleCard.h"
#include "util/FindRow.h"

using eRange = Skill::eRangeType;
using eTerm = Skill::eTermType;
using eStat = BattleCard::eStatType;

CardList BattleTeamList::GetTargetCardList(const BattleCard& atkCard, const ICardTurnSkill* turnSkill,
                                           const IMasterDataCardSkillBase& skill, TargetInfo& info) const {
  return GetTargetCardList(atkCard, turnSkill, skill, skill.GetTargetRange(), info);
}

CardList BattleTeamList::GetTargetCardList(const BattleCard& atkCard, const ICardTurnSkill* turnSkill,
                                           const IMasterDataCardSkillBase& skill, eRange range,
                                           TargetInfo& info) const {
  CellList cells = GetTargetCellList(atkCard, range, skill.GetTargetRowFlag(), info);
  const CardList cards = getTargetTermCardList(turnSkill, skill, cells, info.isRandom);
  if (info.rowSelf == Skill::eRowFlag::None) info.moveTargetCellIndex = Skill::GetMoveTargetCellIndex(info.rowOther);
  return cards;
}

CardList BattleTeamList::GetTargetEffectCards(const BattleCard& atkCard, const ICardTurnSkill* turnSkill,
                                              const IMasterDataCardSkillBase& skill, TargetInfo& info) const {
  const Skill::eRowFlag written = skill.GetTargetRowFlag();
  CellList cells = FindCells(eCells::WithTargetEffect, atkCard, skill.GetTargetRange(), written, info);
  const CardList cards = getTargetTermCardList(turnSkill, skill, cells, info.isRandom);
  // The move follows the pattern as it is written, not as it lies on the board.
  if (!cards.empty() && info.rowSelf == Skill::eRowFlag::None)
    info.moveTargetCellIndex = Skill::GetMoveTargetCellIndex(written);
  return cards;
}

CardList BattleTeamList::GetSideAttackTargetCardList(const ICardTurnSkill* turnSkill,
                                                     const IMasterDataCardSkillBase& skill, int idxTeam,
                                                     Skill::eRowFlag rowFlag, bool& bRandomTarget) const {
  CellList cells;
  if (BattleDeck* deck = GetDeck(idxTeam)) deck->AddTargetCells(rowFlag, cells);
  return getTargetTermCardList(turnSkill, skill, cells, bRandomTarget);
}

CardList BattleTeamList::GetRandomShuffleTargetCardList(const ICardTurnSkill* turnSkill,
                                                        const IMasterDataCardSkillBase& skill, int idxTeam,
                                                        Skill::eRowFlag rowFlag) const {
  bool bRandomTarget = false;
  return GetSideAttackTargetCardList(turnSkill, skill, idxTeam, rowFlag, bRandomTarget);
}

CardList BattleTeamList::getTargetTermCardList(const ICardTurnSkill* turnSkill, const IMasterDataCardSkillBase& skill,
                                               CellList& cells, bool& bRandomTarget) const {
  bRandomTarget = false;
  const bool bAlive = skill.IsTargetAlive();
  const bool isAnybody = std::ranges::any_of(cells, [bAlive](const BattleDeckCell* cell) {
    const BattleCard* card = cell->cardData();
    return card && card->isAlive() == bAlive && (bAlive || card->isNormalCard());
  });
  if (!isAnybody) return {};

  cells.EraseIf([attr = skill.GetTargetTermAttr(), gender = skill.GetTargetTermGender()](const BattleDeckCell* cell) {
    return !cell->isEmpty() && !cell->cardData()->IsEnableSkillTarget(attr, gender);
  });
  CheckTargetTerm(turnSkill, skill, bAlive, cells);
  if (cells.empty()) return {};

  // Picks are drawn among cells: an empty one, or one with a card that can't be reached, is a miss.
  const eRange range = skill.GetTargetRange();
  const int picks = Skill::GetRangeRandomCountIf(range);
  bRandomTarget = picks >= 1;
  if (bRandomTarget) PickRandomly(cells, picks);

  CardList cards;
  for (const BattleDeckCell* cell : cells)
    if (!cell->isEmpty() && cell->cardData()->IsEnableSkillTarget(bAlive)) cards.push_back(cell->cardData());
  if (Skill::IsRangeUnit(range)) cards.resize(1);
  return cards;
}

void BattleTeamList::CheckTargetTerm(const ICardTurnSkill* turnSkill, const IMasterDataCardSkillBase& skill,
                                     bool bAlive, CellList& cells) const {
  eTerm type = skill.GetTargetTermType();
  int value = skill.GetTargetTermVal();
  if (type != eTerm::None || !bAlive) {
    cells.EraseIf([bAlive](const BattleDeckCell* cell) {
      const BattleCard* card = cell->cardData();
      return !card || card->isAlive() != bAlive || (!bAlive && card->isSummonedCard());
    });
  }
  if (type == eTerm::Same_Effect1) {  // the term of the skill's first function
    const IMasterDataSkillFunc* first = turnSkill ? turnSkill->GetSkillFunc(0) : nullptr;
    if (!first || first == &skill || first->GetTargetTermType() == eTerm::Same_Effect1) return cells.clear();
    type = first->GetTargetTermType();
    value = first->GetTargetTermVal();
  }
  if (type != eTerm::None && !cells.empty()) cells = GetTargetCardListByTargetTerm(cells, type, value);
}

// ---- Target terms.

namespace {
// Terms that look at one value of the cards. "At least" and "at most" take all, "first" takes so many of them in order;
// for the last two the term's number is the status that counts.
enum class eWho {
  Highest,
  Lowest,
  AtLeast,
  AtMost,
  FirstAscending,
  FirstDescending,
  HighestWithStatus,
  LowestWithStatus
};
struct StatTerm {
  eTerm type;
  eWho who;
  eStat stat;
};
constexpr StatTerm c_statTerms[] = {
    {eTerm::AT_Max, eWho::Highest, eStat::AT},
    {eTerm::AG_Max, eWho::Highest, eStat::AG},
    {eTerm::HP_Max, eWho::Highest, eStat::HP},
    {eTerm::Cost_Max, eWho::Highest, eStat::Cost},
    {eTerm::SpGauge_Max, eWho::Highest, eStat::SpGauge},
    {eTerm::AT_Min, eWho::Lowest, eStat::AT},
    {eTerm::AG_Min, eWho::Lowest, eStat::AG},
    {eTerm::Cost_Min, eWho::Lowest, eStat::Cost},
    {eTerm::SpGauge_Min, eWho::Lowest, eStat::SpGauge},
    {eTerm::AT_Over, eWho::AtLeast, eStat::AT},
    {eTerm::AG_Over, eWho::AtLeast, eStat::AG},
    {eTerm::HP_Over, eWho::AtLeast, eStat::HP},
    {eTerm::Cost_Over, eWho::AtLeast, eStat::Cost},
    {eTerm::SpGauge_Over, eWho::AtLeast, eStat::SpGauge},
    {eTerm::AT_Below, eWho::AtMost, eStat::AT},
    {eTerm::AG_Below, eWho::AtMost, eStat::AG},
    {eTerm::HP_Below, eWho::AtMost, eStat::HP},
    {eTerm::Cost_Below, eWho::AtMost, eStat::Cost},
    {eTerm::SpGauge_Below, eWho::AtMost, eStat::SpGauge},
    {eTerm::AT_Ascend_Max, eWho::FirstAscending, eStat::AT},
    {eTerm::AG_Ascend_Max, eWho::FirstAscending, eStat::AG},
    {eTerm::HP_Ascend_Max, eWho::FirstAscending, eStat::HP},
    {eTerm::SpGauge_Ascend_Max, eWho::FirstAscending, eStat::SpGauge},
    {eTerm::AT_Descend_Max, eWho::FirstDescending, eStat::AT},
    {eTerm::AG_Descend_Max, eWho::FirstDescending, eStat::AG},
    {eTerm::HP_Descend_Max, eWho::FirstDescending, eStat::HP},
    {eTerm::SpGauge_Descend_Max, eWho::FirstDescending, eStat::SpGauge},
    {eTerm::EffectSub_Status_AT_Max, eWho::HighestWithStatus, eStat::AT},
    {eTerm::EffectSub_Status_AG_Max, eWho::HighestWithStatus, eStat::AG},
    {eTerm::EffectSub_Status_HP_Max, eWho::HighestWithStatus, eStat::HP},
    {eTerm::EffectSub_Status_Cost_Max, eWho::HighestWithStatus, eStat::Cost},
    {eTerm::EffectSub_Status_SpGauge_Max, eWho::HighestWithStatus, eStat::SpGauge},
    {eTerm::EffectSub_Status_AT_Min, eWho::LowestWithStatus, eStat::AT},
    {eTerm::EffectSub_Status_AG_Min, eWho::LowestWithStatus, eStat::AG},
    {eTerm::EffectSub_Status_HP_Min, eWho::LowestWithStatus, eStat::HP},
    {eTerm::EffectSub_Status_Cost_Min, eWho::LowestWithStatus, eStat::Cost},
    {eTerm::EffectSub_Status_SpGauge_Min, eWho::LowestWithStatus, eStat::SpGauge},
};

CellList Only(BattleDeckCell* cell) {
  return cell ? CellList{cell} : CellList();
}

// Equal cards come in the order of team and cell, so the first of them is always the same.
void SortForMinMax(CellList& cells) {
  std::ranges::sort(cells, [](const BattleDeckCell* a, const BattleDeckCell* b) {
    return BattleCard::CompareTo_TeamIndex(*a->cardData(), *b->cardData()) < 0;
  });
}

// The one with the highest, or lowest, value. It starts from the first, whether that one is considered or not.
template <class Considered>
CellList PickBest(CellList cells, eStat stat, bool isMax, Considered isConsidered) {
  SortForMinMax(cells);
  BattleDeckCell* best = cells[0];
  int bestValue = best->cardData()->GetStatValue(stat);
  for (BattleDeckCell* cell : cells) {
    const int value = cell->cardData()->GetStatValue(stat);
    if ((isMax ? value > bestValue : value < bestValue) && isConsidered(*cell->cardData())) {
      best = cell;
      bestValue = value;
    }
  }
  return Only(best);
}

// Unlike other values, the HP of the dead don't count.
CellList PickMinHP(CellList cells) {
  SortForMinMax(cells);
  BattleDeckCell* best = nullptr;
  for (BattleDeckCell* cell : cells)
    if (cell->cardData()->currHP() > 0 && (!best || cell->cardData()->currHP() < best->cardData()->currHP()))
      best = cell;
  return Only(best);
}

CellList PickSorted(CellList cells, eStat stat, bool bAscending, int count) {
  std::ranges::sort(cells, [&](const BattleDeckCell* a, const BattleDeckCell* b) {
    return BattleCard::CompareTo(stat, bAscending, *a->cardData(), *b->cardData()) < 0;
  });
  cells.resize(static_cast<size_t>(std::max(count, 0)));
  return cells;
}

template <class Test>
CellList Keep(CellList cells, Test test) {
  cells.EraseIf([&](const BattleDeckCell* cell) { return !test(*cell->cardData()); });
  return cells;
}

CellList PickByStat(const CellList& cells, const StatTerm& term, int termVal) {
  const auto anyCard = [](const BattleCard&) { return true; };
  const auto hasStatus = [termVal](const BattleCard& card) { return card.statAdd().HasStatusEffect(termVal); };
  switch (term.who) {
    case eWho::Highest:
      return PickBest(cells, term.stat, true, anyCard);
    case eWho::Lowest:
      return PickBest(cells, term.stat, false, anyCard);
    case eWho::AtLeast:
      return Keep(cells, [&](const BattleCard& card) { return card.GetStatValue(term.stat) >= termVal; });
    case eWho::AtMost:
      return Keep(cells, [&](const BattleCard& card) { return card.GetStatValue(term.stat) <= termVal; });
    case eWho::FirstAscending:
      return PickSorted(cells, term.stat, true, termVal);
    case eWho::FirstDescending:
      return PickSorted(cells, term.stat, false, termVal);
    case eWho::HighestWithStatus:
      return PickBest(cells, term.stat, true, hasStatus);
    case eWho::LowestWithStatus:
      return PickBest(cells, term.stat, false, hasStatus);
  }
  return {};
}
}  // namespace

CellList BattleTeamList::GetTargetCardListByTargetTerm(CellList cells, eTerm termType, int termVal) const {
  if (const StatTerm* term = FindRow(c_statTerms, &StatTerm::type, termType)) return PickByStat(cells, *term, termVal);
  switch (termType) {
    case eTerm::HP_Min:
      return PickMinHP(cells);
    case eTerm::RandomPickOne:
      return Only(cells[RandomUtil::GetIndex(cells.Count())]);
    case eTerm::CardNumberByPID: {
      const IMasterDataCard* master = m_tblMgr.GetCard(termVal);
      if (!master || master->GetCardNumber().empty()) return {};
      return Keep(cells, [&](const BattleCard& card) { return card.cardNumber() == master->GetCardNumber(); });
    }
    case eTerm::CardClassByPID: {
      const IMasterDataCard* master = m_tblMgr.GetCard(termVal);
      if (!master) return {};
      return Keep(cells, [&](const BattleCard& card) { return master->CheckSameClass(&card.masterCard()); });
    }
    case eTerm::Species:
      return Keep(cells, [&](const BattleCard& card) {
        return card.IsSameSpecies(static_cast<Card::eSpeciesType>(static_cast<uint8_t>(termVal)));
      });
    case eTerm::Faction:
      return Keep(cells, [&](const BattleCard& card) {
        return card.IsSameFaction(static_cast<Card::eFactionType>(static_cast<uint8_t>(termVal)));
      });
    case eTerm::EffectSub_StatusCond:
      return Keep(cells, [&](const BattleCard& card) { return card.statAdd().HasStatusEffect(termVal); });
    case eTerm::AT_Delta_N_Over:
    case eTerm::AT_Delta_N_Below:
    case eTerm::AT_Delta_N_Rate_Over:
    case eTerm::AT_Delta_N_Rate_Below:
    case eTerm::AG_Delta_N_Over:
    case eTerm::AG_Delta_N_Below:
    case eTerm::AG_Delta_N_Rate_Over:
    case eTerm::AG_Delta_N_Rate_Below:
    case eTerm::HP_Delta_N_Over:
    case eTerm::HP_Delta_N_Below:
    case eTerm::HP_Delta_N_Rate_Over:
    case eTerm::HP_Delta_N_Rate_Below:
      return Keep(cells, [&](const BattleCard& card) { return CheckConditionTerm(card, termType, termVal); });
    default:
      return {};
  }
}
