// What the functions of a skill do, by their type.
#include "battle/engine/BattlePlayTurn.h"
#include "battle/engine/BattleTeamList.h"
#include "battle/engine/BattleTrace.h"
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/record/BattlePlayCard.h"
#include "battle/engine/skill/BattlePlaySkillFuncTarget.h"

using enum Skill::eSkillFuncEffectType;
using ePlay = Battle::eEffectType;
using eApply = Battle::eApplyState;
using eRange = Skill::eRangeType;
using eRow = Skill::eRowFlag;
using eDrain = Skill::eSkillFuncDrainSubType;
using eCardStat = BattleCard::eStatType;

bool BattlePlaySkillFuncTarget::AddSkillFuncEffect(const ActInPhase& act, CardList& targets, bool bSideAttack) {
  if (effectType() == CANCEL_AURA) return AddCancelAura(targets), false;
  if (effectType() == REPEAT) return AddRepeat(act, targets);
  if (effectType() == IMMEDIATE_DELAY_STATUS) {
    Temp_NotYetSkill(&act.card, targets, ePlay::NotYet_SkillFunc, static_cast<int>(effectType()),
                     masterSkillFunc.GetEffectVal());
    return false;
  }

  const EffectSource from = From(act);
  const EffectSource unowned{.skill = &masterSkillFunc, .atkCard = &act.card};
  const int subType = masterSkillFunc.GetEffectSubType();
  const auto hasTargets = [&] { return SetTargets(targets, isRandomTarget()) > 0; };
  switch (effectType()) {
    case ATTACK:
      if (hasTargets())
        AttackCards(from, masterSkillFunc, targets, masterSkillFunc.GetEffectAttr(), CalcAttackValue(act.card),
                    bSideAttack);
      break;
    case HEAL_HP:
      if (hasTargets()) HealFromSkillFunc(unowned, targets, CalcAttackValue(act.card), subType == 1);
      break;
    case RECOVERY:
      if (hasTargets())
        ForEachTarget(targets, [&](BattleCard& card, const PlayAt& at) {
          card.SetRecoveryBySkillFunc(&act.card, masterSkillFunc.GetEffectVal(), at);
        });
      break;
    case STATUS:
      if (SetSkillEffectTargets(targets, act.card, static_cast<Skill::eSkillFuncStatusSubType>(subType)))
        addStatusEffect(act, targets, static_cast<Skill::eSkillFuncStatusSubType>(subType));
      break;
    case IMMEDIATE_DEATH:
    case VICTIM:
      if (hasTargets()) SetCardsForceDeath(unowned, targets, effectType() == IMMEDIATE_DEATH);
      break;
    case CANCEL_STATUS:
      if (hasTargets())
        CancelStatusEffect(unowned, targets, subType,
                           {masterSkillFunc.GetEffectVal(), masterSkillFunc.GetParam1(), masterSkillFunc.GetParam2()});
      break;
    case AVERAGE_HP:
      if (hasTargets()) SetAverageHP(from, targets, subType == 1);
      break;
    case DRAIN:
      if (hasTargets()) AddDrain(act, targets, bSideAttack);
      break;
    default:
      break;
  }
  return false;
}

// Cards without an aura are no targets, for later functions neither.
void BattlePlaySkillFuncTarget::AddCancelAura(CardList& targets) {
  targets.EraseIf([](const BattleCard* card) { return !card->auraSkill(); });
  if (SetTargets(targets, isRandomTarget()) > 0) CancelAuraSkill(targets);
}

bool BattlePlaySkillFuncTarget::AddRepeat(const ActInPhase& act, const CardList& targets) {
  if (!act.prevActCard || !targets.Contains(act.prevActCard)) {
    SetResultNoTarget(isRandomTarget());
    return false;
  }
  SetResultTypeSucc();
  const bool isRepeated = act.prevActCard->GetLastSkillForRepeat();
  AddTargetCardEffectStart(&act.card, act.prevActCard, {}, ePlay::Repeat, isRepeated ? 1 : 0, 0);
  return isRepeated;
}

void BattlePlaySkillFuncTarget::AddDrain(const Act& act, const CardList& targets, bool bSideAttack) {
  const auto kind = static_cast<eDrain>(masterSkillFunc.GetEffectSubType());
  ePlay type = ePlay::None;
  if (kind == eDrain::AT) type = ePlay::DrainAT;
  if (kind == eDrain::AG) type = ePlay::DrainAG;
  if (kind == eDrain::HP) type = ePlay::DrainHP;
  if (type == ePlay::None) return BattleTrace::Line(act.card, "drains nothing: there is no kind {0}", kind);

  // A drainer that couldn't receive anything takes nothing.
  const BattleCardStatAdd& own = act.card.statAdd();
  eApply ignored = eApply::Succ;
  if (own.IsStateIgnoreAll(&masterSkillFunc, &act.card))
    ignored = eApply::IgnoredByAll;
  else if (kind == eDrain::HP && own.IsActive(eStatus::IgnoreHeal, &act.card))
    ignored = eApply::IgnoredByHeal;
  else if (kind != eDrain::HP && own.IsStateIgnoreChangeSTATUS(&masterSkillFunc, &act.card))
    ignored = eApply::IgnoredByChangeSTATUS;
  if (ignored != eApply::Succ) return AddTargetCardEffectApplyState(&act.card, {}, type, ignored);

  const int rate = masterSkillFunc.GetParam2(), turns = masterSkillFunc.GetParam3();
  int value = CalcAttackValue(act.card);
  if (bSideAttack) value = Skill::ApplyStatRateToInt(value, Skill::SIDE_ATTACK_RATIO);

  const eCardStat stat = kind == eDrain::AT ? eCardStat::AT : eCardStat::AG;
  int taken = 0;
  ForEachTarget(targets, [&](BattleCard& card, const PlayAt& at) {
    taken += kind == eDrain::HP ? card.SetDrainHP_Target({.skill = &masterSkillFunc, .atkCard = &act.card}, value, at)
                                : card.AddDrain_Target(From(act), stat, value, turns, at);
  });
  const int gain = taken == 0 ? 0 : Skill::ApplyStatRateToInt(taken, rate);
  BattleTrace::Line(act.card, "drains {0}, of which {1} stay", taken, gain);

  const PlayAt own1{*this, true, 1};
  if (kind == eDrain::HP) return act.card.SetDrainHP_Self(taken >= 0, gain, own1);
  act.card.AddChange({.atkCard = &act.card},
                     {.stat = stat,
                      .delta = gain,
                      .bUp = taken >= 0,
                      .cntTurn = turns,
                      .type = stat == eCardStat::AT ? ePlay::AT_ByDrainSelf : ePlay::AG_ByDrainSelf},
                     own1);
}

void BattlePlaySkillFuncTarget::AddChangePos(const ActInPhase& act) {
  enum { Shuffle = 1, SwapWithTarget = 2, SwapTargets = 3 };
  const int kind = masterSkillFunc.GetEffectSubType();
  if (kind == Shuffle) return ShufflePositions(act);
  const bool isOfBoth = Skill::IsRangeTypeSet(masterSkillFunc.GetTargetRange(), eRange::BOTH);
  if ((kind != SwapWithTarget && kind != SwapTargets) || isOfBoth) {
    BattleTrace::Line(act.card, "changes no places: kind {0}, range {1}", kind, masterSkillFunc.GetTargetRange());
    return SetResultNoTarget(false);
  }

  CardList targets = SearchTargetCardsAndSetTargetInfo(act);
  if (kind == SwapWithTarget) targets.EraseIf([&](const BattleCard* card) { return card == &act.card; });
  const int needed = kind == SwapTargets ? 2 : 1;
  if (SetTargets(targets, false, needed) < needed) return;
  BattleCard& first = kind == SwapTargets ? *targets[0] : act.card;
  BattleCard& second = kind == SwapTargets ? *targets[1] : *targets[0];
  AddChangePos2(first, second);
  SaveSF1TargetCards(act, {&first, &second});
}

// Only reserved here: the cards change places when the turn is over.
void BattlePlaySkillFuncTarget::ShufflePositions(const ActInPhase& act) {
  const eRange range = masterSkillFunc.GetTargetRange();
  TargetInfo info;
  CardList targets;
  if (Skill::IsRangeTypeSet(range, eRange::BOTH)) {
    const auto search = [&](eRange side, TargetInfo& found, eRow& rows) {
      const int ofSide = (static_cast<int>(range) & ~static_cast<int>(eRange::BOTH)) | static_cast<int>(side);
      CardList cards =
          act.teamList.GetTargetCardList(act.card, &act.turnSkill, masterSkillFunc, static_cast<eRange>(ofSide), found);
      cards.EraseIf([](const BattleCard* card) { return card->isDead(); });
      if (cards.size() < 2) {
        rows = eRow::None;
        return;
      }
      for (size_t i = cards.size(); i-- > 0;) targets.push_back(cards[i]);
    };
    TargetInfo own;
    search(eRange::SELF, own, own.rowSelf);
    search(eRange::OTHER, info, info.rowOther);
    info.rowSelf = own.rowSelf;
  } else {
    targets = act.teamList.GetTargetCardList(act.card, &act.turnSkill, masterSkillFunc, info);
  }
  SetTargetInfo(info);
  if (SetTargets(targets, false) < 2) return SetResultNoTarget(false);

  act.turnPlayData.AddChangePosRandomShuffle(act.card, act.turnSkill, masterSkillFunc, info.rowSelf, info.rowOther);
  eRow rows[Battle::TEAM_COUNT] = {};
  for (const BattleCard* card : targets) rows[card->teamIndex()] |= Skill::ConvCellIndexToRowFlag(card->cellIndex());
  AddTargetCardEffectStart(nullptr, nullptr, {}, ePlay::ChangePos_RandomShuffleTarget, static_cast<int>(rows[0]),
                           static_cast<int>(rows[1]));
  SaveSF1TargetCards(act, targets);
}

// Lays a status on cells, and at once on the cards that stand there.
void BattlePlaySkillFuncTarget::AddFieldStatus(const Act& act) {
  const auto subType = static_cast<Skill::eSkillFuncStatusSubType>(masterSkillFunc.GetEffectSubType());
  const bool isNamed = std::ranges::any_of(EnumItems<Skill::eSkillFuncStatusSubType>(),
                                           [subType](const auto& item) { return item.value == subType; });
  if (subType == Skill::eSkillFuncStatusSubType::None || !isNamed) return SetResultNoTarget(false);

  TargetInfo info;
  const CellList cells = act.teamList.GetTargetCellList(act.card, masterSkillFunc, info);
  if (info.rowSelf == eRow::None && info.rowOther != eRow::None)
    info.moveTargetCellIndex = Skill::GetMoveTargetCellIndex(info.rowOther);
  CalcCritical(act);
  SetTargetInfo(info);
  if (SetTargets(cells) == 0) return;

  const FieldStatusEffect effect{.skillType = subType,
                                 .turnSkill = &act.turnSkill,
                                 .skillFunc = &masterSkillFunc,
                                 .turnCount = masterSkillFunc.GetParam1(),
                                 .effectValue = CalcAttackValue(act.card),
                                 .isPlusValue = masterSkillFunc.GetEffectVal() > 0,
                                 .effectTurnCount = masterSkillFunc.GetParam4()};
  for (BattleDeckCell* cell : cells) {
    const bool isReplaced = cell->AddFieldStatusEffect(effect);
    using enum BattlePlayFieldEffect::eType;
    Add<BattlePlayFieldEffect>(*cell, isReplaced ? FieldEffectReplace : FieldEffectStart, subType, effect.effectValue);
  }
  CellList living = cells;
  living.EraseIf([](const BattleDeckCell* cell) { return cell->isEmpty() || cell->cardData()->isDead(); });
  for (int idxTeam = 0; idxTeam < Battle::TEAM_COUNT; ++idxTeam) {
    bool isAny = false;
    for (const BattleDeckCell* cell : living) {
      if (cell->cardData()->teamIndex() != idxTeam) continue;
      isAny = true;
      AddFieldStatusEffectApply(*cell, effect);
    }
    if (isAny && act.teamList.IsTeamCardAllDead(idxTeam)) return;
  }
}
