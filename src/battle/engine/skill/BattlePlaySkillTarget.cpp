#include "battle/engine/skill/BattlePlaySkillTarget.h"

#include "battle/engine/BattleTeamList.h"
#include "battle/engine/BattleTrace.h"
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/record/BattlePlayTargetCard.h"

using ePlay = Battle::eEffectType;
using eApply = Battle::eApplyState;
using eCardStat = BattleCard::eStatType;

void BattlePlaySkillTarget::SetAuraStart() {
  SetTargetInfo({});
  SetResultTypeSucc();
}

void BattlePlaySkillTarget::SetResultNoTarget(bool bRandomTarget) {
  m_resultType = bRandomTarget ? eSkillResultType::Miss : eSkillResultType::NoTarget;
  onNoTarget();
}

int BattlePlaySkillTarget::SetTargets(const CardList& targets, bool bRandomTarget, int minTargetCount) {
  if (targets.Count() < minTargetCount)
    SetResultNoTarget(bRandomTarget);
  else
    SetResultTypeSucc();
  return targets.Count();
}

int BattlePlaySkillTarget::SetTargets(const CellList& cells) {
  if (cells.empty())
    SetResultNoTarget(false);
  else
    SetResultTypeSucc();
  return cells.Count();
}

void BattlePlaySkillTarget::AddStatus(eStatus status, const EffectSource& from, const CardList& targets,
                                      const StatusValues& values, int cntTurn) {
  ForEachTarget(targets,
                [&](BattleCard& card, const PlayAt& at) { card.AddStatus(status, from, values, cntTurn, at); });
}

void BattlePlaySkillTarget::AddChange(eStat stat, const EffectSource& from, const CardList& targets, int delta,
                                      bool bUp, int cntTurn) {
  ForEachTarget(targets, [&](BattleCard& card, const PlayAt& at) {
    const auto change = [&](eCardStat which, const PlayAt& where) {
      card.AddChange(from, {.stat = which, .delta = delta, .bUp = bUp, .cntTurn = cntTurn}, where);
    };
    if (stat != eStat::AG) change(eCardStat::AT, at);
    if (stat != eStat::AT) change(eCardStat::AG, stat == eStat::Both ? at.Deeper() : at);
  });
}

namespace {
void ChangeByRate(BattleCard& card, const EffectSource& from, const BattlePlaySkillTarget::RateChange& change,
                  const PlayAt& at) {
  const auto [value, isRate] = change.value;
  const bool isOfBase = change.rateOf == BattlePlaySkillTarget::eRateOf::Base;
  const int delta = isRate ? card.ConvRateToStat(change.stat, value, isOfBase) : value;
  card.AddChange(from, {.stat = change.stat, .delta = delta, .bUp = value > 0, .cntTurn = change.cntTurn}, at);
}
}  // namespace

void BattlePlaySkillTarget::AddChangeByRate(const EffectSource& from, const CardList& targets,
                                            const RateChange& change) {
  ForEachTarget(targets, [&](BattleCard& card, const PlayAt& at) { ChangeByRate(card, from, change, at); });
}

void BattlePlaySkillTarget::HalfHPAddChange(const EffectSource& from, const CardList& targets,
                                            const RateChange& change) {
  ForEachTarget(targets, [&](BattleCard& card, const PlayAt& at) {
    card.HalfHP(at.NoDelay());
    ChangeByRate(card, from, change, at.Deeper());
  });
}

void BattlePlaySkillTarget::AddRateIncreaseDamage(const EffectSource& from, const CardList& targets, int val,
                                                  int cntTurn) {
  if (val < 0)
    AddStatus(eStatus::RateReduceDamage, from, targets, {.val = -val}, cntTurn);
  else
    AddStatus(eStatus::RateIncreaseDamage, from, targets, {.val = val}, cntTurn);
}

// A card that steps in for a target takes its place in the list, too.
void BattlePlaySkillTarget::AttackCards(const EffectSource& from, const IMasterDataSkillFunc& skillFunc,
                                        CardList& targets, Card::eAttributeType atkAttr, int atkVal, bool bSideAttack) {
  const bool isAll = skillFunc.IsTargetRangeAll();
  const bool isSingle = !isAll && targets.size() == 1 && skillFunc.IsTargetRangeSingle();
  if (isSingle && targets[0]->IsAliveAndStateTargetEffect())
    AddTargetCardEffectApplyState(targets[0], {}, ePlay::Target, eApply::Target);

  BattleCard::Hit hit;
  hit.atkVal = atkVal;
  hit.atkAttr = atkAttr;
  hit.bSideAttack = bSideAttack;
  CardList spreadTargets;
  if (isAll) spreadTargets = targets;
  BattleCard::SpreadList shares(arena());
  for (size_t i = 0; i < targets.size(); ++i) {
    const PlayAt at{*this, i + 1 == targets.size()};
    if (BattleCard* guard = targets[i]->SetPhysicalDamage(from, hit, at, isAll ? &shares : nullptr)) targets[i] = guard;
  }
  for (const Battle::DamageSpreadActInfo& share : shares)
    if (!SpreadDamage(share, spreadTargets)) break;
  if (isSingle && targets[0]->isAlive()) from.atkCard->statAdd().CheckChaseAct(*targets[0], {*this});
}

// False when nobody is left to be hit.
bool BattlePlaySkillTarget::SpreadDamage(const Battle::DamageSpreadActInfo& share, CardList& targets) {
  targets.EraseIf([](const BattleCard* card) { return card->isDead(); });
  if (targets.empty()) return false;
  AddTargetCardEffectApplyState(share.actCard, {}, ePlay::DamageSpread, eApply::DamageSpread);
  ForEachTarget(targets, [&](BattleCard& card, const PlayAt& at) {
    card.SetEffectDamage({.atkCard = share.actCard}, {ePlay::DamageSpreadDamage}, share.damage, at);
  });
  return true;
}

void BattlePlaySkillTarget::HealFromSkillFunc(const EffectSource& from, const CardList& targets, int deltaHP,
                                              bool bUnlimitHeal) {
  ForEachTarget(targets, [&](BattleCard& card, const PlayAt& at) {
    card.Heal_Check1_IgnoreAll(from, deltaHP, bUnlimitHeal, at);
  });
}

void BattlePlaySkillTarget::HealFromDeckSkill(const EffectSource& from, const CardList& targets,
                                              Skill::RateOrAmount value, bool bUnlimitHeal) {
  ForEachTarget(targets, [&](BattleCard& card, const PlayAt& at) {
    card.HealFromAbilityOrDeckSkill(from, value, bUnlimitHeal, at);
  });
}

void BattlePlaySkillTarget::SetAverageHP(const EffectSource& from, const CardList& targets, bool bUnlimitHeal) {
  int total = 0;
  for (const BattleCard* card : targets) total += card->currHP();
  const int average = targets.empty() ? 0 : total / targets.Count();
  ForEachTarget(targets, [&](BattleCard& card, const PlayAt& at) {
    const int before = card.currHP();
    const eApply result = card.SetAverageHP(from, average, bUnlimitHeal);
    if (result == eApply::Succ)
      AddTargetCardEffectStart(from.atkCard, &card, at, ePlay::AvgHP, before, card.battleStateData().currHP);
    else
      AddTargetCardEffectApplyState(&card, at, ePlay::AvgHP, result);
  });
}

void BattlePlaySkillTarget::SetCardsForceDeath(const EffectSource& from, const CardList& targets,
                                               bool bImmediateDeath) {
  ForEachTarget(targets,
                [&](BattleCard& card, const PlayAt& at) { card.SetForceDeath(from.atkCard, bImmediateDeath, at); });
}

void BattlePlaySkillTarget::CancelStatusEffect(const EffectSource& from, const CardList& targets, int subType,
                                               const CancelChoice& choice) {
  int callDepthForCancelTrapDamage = 0;  // grows from target to target
  ForEachTarget(targets, [&](BattleCard& card, const PlayAt& at) {
    if (subType != 0)
      card.CancelStatusSingle(from, static_cast<Skill::eSkillFuncStatusSubType>(subType), at,
                              callDepthForCancelTrapDamage);
    else
      card.CancelStatusAll(from, choice, at, callDepthForCancelTrapDamage);
  });
}

void BattlePlaySkillTarget::CancelAuraSkill(const CardList& targets) {
  ForEachTarget(targets, [](BattleCard& card, const PlayAt& at) { card.CancelAuraSkill(at); });
}

void BattlePlaySkillTarget::AddAttribute(const EffectSource& from, const CardList& targets, Card::eAttributeType attr,
                                         int cntTurn) {
  ForEachTarget(targets, [&](BattleCard& card, const PlayAt& at) {
    const eApply result = card.statAdd().CheckIgnored(from.skill, from.atkCard);
    if (result != eApply::Succ) {
      AddTargetCardEffectApplyState(&card, at, ePlay::ChangeAttribute, result);
      return;
    }
    const Card::eAttributeType before = card.defenseAttrType();
    const BattleCardAccumState* state = card.AddAttribute(from, attr, cntTurn);
    Add<BattlePlayTargetCardEffectStateApplyStart>(arena(), from.atkCard, &card, before, std::span(&state, 1), at,
                                                   ePlay::ChangeAttribute, static_cast<int>(attr), 1);
  });
}

void BattlePlaySkillTarget::AddChangePos2(BattleCard& card1, BattleCard& card2) {
  AddTargetCardEffectStart(nullptr, &card1, {}, ePlay::ChangePos_2Point, card1.cellIndex(), card2.cellIndex());
  BattleDeckCell* cell1 = card1.currDeckCell();
  BattleDeckCell* cell2 = card2.currDeckCell();
  if (cell1) cell1->SetCard(&card2);
  if (cell2) cell2->SetCard(&card1);
}

// Where one of its kind has fallen it gets up again. What the tables don't have is not summoned.
CardList BattlePlaySkillTarget::CreateToken(BattleCard* atkCard, BattleTeamList& teamList, const CellList& cells,
                                            const Token& token) {
  if (cells.empty()) AddTargetCardEffectStart(atkCard, atkCard, {}, ePlay::CreateTokenFail, 0, 0);
  CardList created;
  for (BattleDeckCell* cell : cells) {
    const bool bNeedPlayDelay = cell == cells.back();
    BattleCard* card = cell->cardData();
    if (card) {
      AddTargetCardEffectStart(nullptr, card, {0, bNeedPlayDelay}, ePlay::Recovery, card->SetRecoveryByResummon(), 0);
    } else {
      BattleTeam& team = *teamList.GetTeam(cell->teamIndex());
      card = teamList.CreateToken(team, token.cardType, token.cardPID, token.cardLevel);
      if (!card) continue;
      cell->SetCard(card);
      Add<BattlePlayCreateToken>(card, bNeedPlayDelay);
    }
    BattleTrace::Line(*card, "is summoned");
    created.push_back(card);
  }
  return created;
}

void BattlePlaySkillTarget::Temp_NotYetSkill(const BattleCard* atkCard, const CardList& targets, ePlay type, int v1,
                                             int v2) {
  SetTargets(targets, false);
  ForEachTarget(
      targets, [&](BattleCard& card, const PlayAt& at) { AddTargetCardEffectStart(atkCard, &card, at, type, v1, v2); });
}
