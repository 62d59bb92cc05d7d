// A card's act: its skill, the roll, and its functions one after the other. Every search, pick and roll here draws in
// this order on the servers, too.
#include "battle/engine/BattlePlayPhase.h"
#include "battle/engine/BattlePlayTurn.h"
#include "battle/engine/BattleTeamList.h"
#include "battle/engine/BattleTrace.h"
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/record/BattlePlayCard.h"
#include "battle/engine/skill/BattlePlaySkillFuncTarget.h"
#include "util/RandomUtil.h"

using enum Skill::eSkillFuncEffectType;
using ePlay = Battle::eEffectType;
using eSub = Skill::eSkillFuncStatusSubType;

// ---- What acts and auras share.

EffectSource BattlePlaySkillFuncTargetBase::From(const Act& act) const {
  return {&act.turnSkill, &masterSkillFunc, &act.card};
}

void BattlePlaySkillFuncTargetBase::onNoTarget() {
  m_criticalNo = -1;
  m_criticalValue = 0;
}

CardList* BattlePlaySkillFuncTargetBase::FindTargets(const Act& act, CardList& found) {
  if (skillFuncIndex == 0 || masterSkillFunc.GetTargetTermType() != Skill::eTermType::Same_Effect1) {
    found = GetTargetCardListAndSetTargetInfo(act);
    return &found;
  }
  if (act.lstSF1TargetCards.empty()) {
    SetResultNoTarget(false);
    return nullptr;
  }
  return &GetTargetCardsFromAccumTaretCardSF1(act);
}

// A single attack goes at cards that draw attacks, if there are any.
CardList BattlePlaySkillFuncTargetBase::GetTargetCardListAndSetTargetInfo(const Act& act) {
  const bool isAttack =
      effectType() == ATTACK ||
      (masterSkillFunc.IsSortOfAura() && masterSkillFunc.GetEffectSubType() == static_cast<int>(eSub::Aura_ATTACK));
  if (isAttack && masterSkillFunc.IsTargetRangeSingle()) {
    TargetInfo info;
    const CardList drawing = act.teamList.GetTargetEffectCards(act.card, &act.turnSkill, masterSkillFunc, info);
    if (!drawing.empty()) {
      SetTargetInfo(info);
      return drawing;
    }
  }
  return SearchTargetCardsAndSetTargetInfo(act);
}

CardList BattlePlaySkillFuncTargetBase::SearchTargetCardsAndSetTargetInfo(const Act& act) {
  TargetInfo info;
  const CardList found = act.teamList.GetTargetCardList(act.card, &act.turnSkill, masterSkillFunc, info);
  SetTargetInfo(info);
  return found;
}

// Takes the first function's targets, as far as this one reaches them. What is left out here is left out for later
// functions, too.
CardList& BattlePlaySkillFuncTargetBase::GetTargetCardsFromAccumTaretCardSF1(const Act& act) {
  using eRange = Skill::eRangeType;
  CardList& targets = act.lstSF1TargetCards;
  const eRange range = masterSkillFunc.GetTargetRange();
  const eRange side = Skill::ConvToSimpleRangeType(range);
  const int team = act.card.teamIndex();
  if (side == eRange::SELF) targets.EraseIf([team](const BattleCard* card) { return card->teamIndex() != team; });
  if (side == eRange::OTHER) targets.EraseIf([team](const BattleCard* card) { return card->teamIndex() == team; });

  TargetInfo info;
  if (side != eRange::NONE)
    for (const BattleCard* card : targets)
      (card->teamIndex() == team ? info.rowSelf : info.rowOther) |= Skill::ConvCellIndexToRowFlag(card->cellIndex());
  if (side == eRange::SELF) info.teamIndex = team;
  if (side == eRange::OTHER) {
    info.teamIndex = Battle::ConvToOtherTeamIndex(team);
    info.moveTargetCellIndex = Skill::GetMoveTargetCellIndex(info.rowOther);
  }

  const int picks = Skill::GetRangeRandomCountIf(range);
  info.isRandom = picks >= 1;
  if (Skill::IsRangeUnit(range)) targets.resize(1);
  while (info.isRandom && targets.Count() > picks) targets.erase(RandomUtil::GetIndex(targets.Count()));
  targets.EraseIf([this](const BattleCard* card) {
    return !card->IsEnableSkillTarget(masterSkillFunc.IsTargetAlive(), masterSkillFunc.GetTargetTermAttr(),
                                      masterSkillFunc.GetTargetTermGender());
  });
  SetTargetInfo(info);
  return targets;
}

void BattlePlaySkillFuncTargetBase::SaveSF1TargetCards(const Act& act, const CardList& targets) const {
  if (skillFuncIndex != 0 || act.turnSkill.GetSkillFuncCount() == 1) return;
  for (BattleCard* card : targets) act.lstSF1TargetCards.AddIfNew(card);
}

void BattlePlaySkillFuncTargetBase::CalcCritical(const Act& act) {
  onNoTarget();
  const bool isUsed =
      Skill::CheckUseCritical(effectType(), masterSkillFunc.GetEffectSubType(), masterSkillFunc.GetEffectVal());
  if (isUsed) m_criticalValue = act.card.GetCriticalValue(skillFuncIndex, &act.turnSkill, m_criticalNo);
}

int BattlePlaySkillFuncTargetBase::CalcEffectValue() const {
  const int value = Skill::GetValueFromEffectValue(masterSkillFunc.GetEffectVal());
  return m_criticalNo >= 0 ? Skill::ApplyStatRateToInt(value, m_criticalValue) : value;
}

// ---- The act.

int BattlePlaySkillFuncTarget::PlaySkillFunc(BattlePlayTurn& turnPlayData, BattlePlayPhase& phasePlayData,
                                             BattleCard& atkCard, BattleTeamList& teamList, BattleCard* prevActCard) {
  return Play(eAct::Own, turnPlayData, phasePlayData, atkCard, teamList, prevActCard);
}

int BattlePlaySkillFuncTarget::Play(eAct which, BattlePlayTurn& turnPlayData, BattlePlayPhase& phasePlayData,
                                    BattleCard& atkCard, BattleTeamList& teamList, BattleCard* prevActCard) {
  const ICardTurnSkill* turnSkill = atkCard.GetTurnSkill();
  if (!turnSkill) return -1;
  const bool isEnabled = !atkCard.isStateDisableAction();
  BattleArena arena = phasePlayData.arena();
  auto* actCard = arena.new_object<BattlePlayActCardSkillFunc>(arena, &atkCard, turnSkill, isEnabled);
  phasePlayData.AddActData(actCard);
  BattleTrace::Line(atkCard, "acts{0}", which == eAct::Repeated ? " again" : "");
  if (!isEnabled || !atkCard.CheckActProbabilityAndCheckAuraSkill(turnSkill)) return -1;

  CardList lstSF1TargetCards;
  const ActInPhase act{{atkCard, *turnSkill, teamList, lstSF1TargetCards}, turnPlayData, phasePlayData, prevActCard};
  BattlePlaySkillFuncTarget* record = nullptr;
  int idxAllDeadTeam = -1;
  bool isOver = false;
  for (int i = 0; i < turnSkill->GetSkillFuncCount() && !isOver; ++i) {
    const IMasterDataSkillFunc* function = turnSkill->GetSkillFunc(i);
    if (!function) continue;
    const int times = std::max<int>(function->GetAttackTimes(), 1);
    for (int time = 0; time < times && !isOver; ++time) {
      record = arena.new_object<BattlePlaySkillFuncTarget>(arena, *function, i,
                                                           time == 0 ? turnSkill->GetSkillFuncCount() : 0);
      actCard->AddSkillTargetData(record);
      if (record->StartsAura(atkCard, *actCard, which)) {
        isOver = true;
      } else {
        if (!teamList.CheckBehaviorTerm(*function, atkCard)) break;
        record->doPlaySkillFunc(act);
        idxAllDeadTeam = teamList.GetAllDeadTeamIndex();
        isOver = idxAllDeadTeam >= 0;
      }
    }
  }
  if (record && atkCard.isDead()) record->AddTargetCardDead(&atkCard, {}, ePlay::Death, Battle::eApplyState::Succ);
  return idxAllDeadTeam;
}

// An aura begins, and the act is over. It does its work in the phases to come.
bool BattlePlaySkillFuncTarget::StartsAura(const BattleCard& card, BattlePlayActCardSkillFunc& actCard, eAct which) {
  if (!masterSkillFunc.IsSortOfAura()) return false;
  if (which == eAct::Repeated) {
    SetResultNoTarget(false);
  } else {
    actCard.SetAuraStart();
    AddTargetCardEffectStart(nullptr, &card, {}, ePlay::AuraState, 0, 0);
    SetAuraStart();
  }
  return true;
}

void BattlePlaySkillFuncTarget::doPlaySkillFunc(const ActInPhase& act) {
  BattleTrace::Line(act.card, "function {0}: {1} {2} of {3}", masterSkillFunc.GetPID(), effectType(),
                    masterSkillFunc.GetEffectSubType(), masterSkillFunc.GetEffectVal());
  switch (effectType()) {
    case CHANGE_POS:
      return AddChangePos(act);
    case CREATE_TOKEN:
      return CreateTokenFamilia(act, masterSkillFunc.GetParam1());
    case FIELD_CELL_STATUS:
      return AddFieldStatus(act);
    default:
      break;
  }

  CardList found;
  CardList* list = FindTargets(act, found);
  if (!list) return;
  CardList& targets = *list;
  bool bSideAttack = false, bRandomTarget = isRandomTarget();
  if (targets.empty() && targetRowSelf() == Skill::eRowFlag::None && masterSkillFunc.IsSideAttack()) {
    GetSideAttackTargetCardListAndSetTargetInfo(act, targets, bRandomTarget);
    bSideAttack = true;
  }
  if (targets.empty()) return SetResultNoTarget(bRandomTarget);

  CalcCritical(act);
  // A repeat plays out here, in the middle of this act.
  if (AddSkillFuncEffect(act, targets, bSideAttack))
    Play(eAct::Repeated, act.turnPlayData, act.phasePlayData, *act.prevActCard, act.teamList, nullptr);
  act.card.ProcessKillCardsEffects(*this);
  SaveSF1TargetCards(act, targets);
}

// With nobody before it, a card looks along the lines beside its own: first those with a higher number, then the
// others.
void BattlePlaySkillFuncTarget::GetSideAttackTargetCardListAndSetTargetInfo(const Act& act, CardList& targets,
                                                                            bool& bRandomTarget) {
  const int line = act.card.lineIndex();
  const int lines[] = {line + 1, line + 2, line - 1, line - 2};
  for (const int idxLine : lines) {
    if (idxLine < 0 || idxLine >= Deck::LINE_COUNT) continue;
    TargetInfo info = targetInfo();
    info.rowOther = Skill::ConvToOffsetLineRowFlag(masterSkillFunc.GetTargetRowFlag(), idxLine);
    targets = act.teamList.GetSideAttackTargetCardList(&act.turnSkill, masterSkillFunc, info.teamIndex, info.rowOther,
                                                       bRandomTarget);
    if (std::ranges::any_of(targets, [](const BattleCard* card) { return card->isAlive(); })) {
      info.moveTargetCellIndex = Skill::GetMoveTargetCellIndex(info.rowOther);
      return SetTargetInfo(info);
    }
  }
  targets.clear();
}
