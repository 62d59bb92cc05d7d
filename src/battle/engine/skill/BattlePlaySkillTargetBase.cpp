#include "battle/engine/skill/BattlePlaySkillTargetBase.h"

#include "battle/engine/card/BattleCard.h"
#include "battle/engine/record/BattlePlayTargetCard.h"

using ePlay = Battle::eEffectType;

void BattlePlaySkillTargetBase::AppendData(const BattlePlaySkillTargetBase& other) {
  m_lstTargetData.insert(m_lstTargetData.end(), other.m_lstTargetData.begin(), other.m_lstTargetData.end());
}

void BattlePlaySkillTargetBase::AddTargetCardEffectStart(const BattleCard* atkCard, const BattleCard* targetCard,
                                                         PlayStep step, ePlay type, int v1, int v2) {
  Add<BattlePlayTargetCardEffectStart>(atkCard, targetCard, step, type, v1, v2);
}

void BattlePlaySkillTargetBase::AddTargetCardEffectApplyStart(const BattleCard* atkCard, const BattleCard* targetCard,
                                                              std::span<const BattleCardAccumState* const> states,
                                                              PlayStep step, ePlay type, int v1, int v2) {
  Add<BattlePlayTargetCardEffectStateApplyStart>(arena(), atkCard, targetCard, targetCard->defenseAttrType(), states,
                                                 step, type, v1, v2);
}

void BattlePlaySkillTargetBase::AddTargetCardEffectApplyStart(const BattleCard* atkCard, const BattleCard* targetCard,
                                                              const BattleCardAccumState* state, PlayStep step,
                                                              ePlay type, int v1, int v2) {
  if (state)
    AddTargetCardEffectApplyStart(atkCard, targetCard, std::span(&state, 1), step, type, v1, v2);
  else
    AddTargetCardEffectStart(atkCard, targetCard, step, type, v1, v2);
}

void BattlePlaySkillTargetBase::AddTargetCardEffectEnd(const BattleCard* card, ePlay type, int v1, int v2,
                                                       PlayStep step) {
  Add<BattlePlayTargetCardEffectEnd>(card, step, type, v1, v2);
}

void BattlePlaySkillTargetBase::AddTargetCardEffectDecHP(const BattleCard* card, PlayStep step, ePlay type, int prevHP,
                                                         int currHP, bool useAvoidFatal) {
  Add<BattlePlayTargetCardEffectDecHP>(card, step, type, prevHP, currHP, useAvoidFatal);
}

void BattlePlaySkillTargetBase::AddTargetCardDead(const BattleCard* card, PlayStep step, ePlay type,
                                                  eApplyState applyState) {
  Add<BattlePlayTargetCardDead>(card, step, type, applyState);
}

void BattlePlaySkillTargetBase::AddTargetCardEffectApplyState(const BattleCard* card, PlayStep step, ePlay type,
                                                              eApplyState applyState, int val,
                                                              std::string_view idSkillName) {
  Add<BattlePlayTargetCardEffectApplyState>(card, step, type, applyState, val, idSkillName);
}

void BattlePlaySkillTargetBase::AddTargetCardEffectCancel(const BattleCard* card, bool bNeedPlayDelay, ePlay type,
                                                          int v1, int v2) {
  Add<BattlePlayTargetCardEffectCancel>(card, bNeedPlayDelay, type, v1, v2);
}

void BattlePlaySkillTargetBase::AddTargetCardEffectCancelStatus(const BattleCard* card, bool bNeedPlayDelay,
                                                                Skill::eStandardEffectType type, bool bCanceled,
                                                                bool bDeathTrapCancelIgnored, int statusValue) {
  AddTargetCardEffectCancel(card, bNeedPlayDelay, bCanceled ? ePlay::CancelStatus : ePlay::CancelStatusNone,
                            static_cast<int>(type),
                            bCanceled                 ? statusValue
                            : bDeathTrapCancelIgnored ? 1
                                                      : 0);
}

void BattlePlaySkillTargetBase::AddTargetCardEffectStatLogEnd(const BattleCard* card, BattleVector<int16_t> lstStatID) {
  if (!lstStatID.empty()) Add<BattlePlayTargetCardEffectStatLogEnd>(card, std::move(lstStatID));
}

void BattlePlaySkillTargetBase::AddTargetCardEffectStatLogEnd(const BattleCard* card, int16_t idStat) {
  AddTargetCardEffectStatLogEnd(card, BattleVector<int16_t>({idStat}, arena()));
}
