#pragma once

#include <span>
#include <string_view>

#include "battle/engine/BattleArena.h"
#include "battle/engine/MasterData.h"
#include "battle/engine/record/IBattlePlayAct.h"

class BattleCard;
class BattleDeckCell;
struct BattleCardAccumState;
struct FieldStatusEffect;

// The trail that an effect leaves: one record for each thing that happened, in the order in which it is shown later.
class BattlePlaySkillTargetBase {
 public:
  using eEffectType = Battle::eEffectType;
  using eApplyState = Battle::eApplyState;

  explicit BattlePlaySkillTargetBase(const BattleArena& arena) : m_lstTargetData(arena) {}
  virtual ~BattlePlaySkillTargetBase() = default;

  const BattleVector<IBattlePlayAct*>& targetDataList() const { return m_lstTargetData; }
  int Length() const { return static_cast<int>(m_lstTargetData.size()); }
  BattleArena arena() const { return m_lstTargetData.get_allocator(); }

  void AddActData(IBattlePlayAct* data) { m_lstTargetData.push_back(data); }
  void AppendData(const BattlePlaySkillTargetBase& other);
  template <class Record, class... A>
  Record& Add(A&&... arguments) {
    Record* record = arena().new_object<Record>(std::forward<A>(arguments)...);
    AddActData(record);
    return *record;
  }

  void AddTargetCardEffectStart(const BattleCard* atkCard, const BattleCard* targetCard, PlayStep step,
                                eEffectType type, int v1, int v2);
  // With a copy of each status that it adds to the card's list; missing ones add none.
  void AddTargetCardEffectApplyStart(const BattleCard* atkCard, const BattleCard* targetCard,
                                     std::span<const BattleCardAccumState* const> states, PlayStep step,
                                     eEffectType type, int v1, int v2);
  void AddTargetCardEffectApplyStart(const BattleCard* atkCard, const BattleCard* targetCard,
                                     const BattleCardAccumState* state, PlayStep step, eEffectType type, int v1,
                                     int v2);
  void AddTargetCardEffectEnd(const BattleCard* card, eEffectType type, int v1, int v2, PlayStep step = {});
  void AddTargetCardEffectDecHP(const BattleCard* card, PlayStep step, eEffectType type, int prevHP, int currHP,
                                bool useAvoidFatal);
  void AddTargetCardDead(const BattleCard* card, PlayStep step, eEffectType type, eApplyState applyState);
  void AddTargetCardEffectApplyState(const BattleCard* card, PlayStep step, eEffectType type, eApplyState applyState,
                                     int val = 0, std::string_view idSkillName = {});
  void AddTargetCardEffectCancel(const BattleCard* card, bool bNeedPlayDelay, eEffectType type, int v1, int v2);
  void AddTargetCardEffectCancelStatus(const BattleCard* card, bool bNeedPlayDelay, Skill::eStandardEffectType type,
                                       bool bCanceled, bool bDeathTrapCancelIgnored, int statusValue);
  // None when there is nothing to list.
  void AddTargetCardEffectStatLogEnd(const BattleCard* card, BattleVector<int16_t> lstStatID);
  void AddTargetCardEffectStatLogEnd(const BattleCard* card, int16_t idStat);

  // What a cell's status does to the card that stands there.
  void AddFieldStatusEffectApply(const BattleDeckCell& cell, const FieldStatusEffect& effect);

 private:
  BattleVector<IBattlePlayAct*> m_lstTargetData;
};

// Where an effect is written down: in which trail, and at which step of it.
struct PlayAt {
  BattlePlaySkillTargetBase& playData;
  bool bNeedPlayDelay = false;
  int callDepth = 0;

  operator PlayStep() const { return {callDepth, bNeedPlayDelay}; }
  PlayAt Top() const { return {playData, bNeedPlayDelay}; }
  PlayAt Deeper() const { return {playData, bNeedPlayDelay, callDepth + 1}; }
  PlayAt NoDelay() const { return {playData, false, callDepth}; }
  PlayAt Delay(bool bNeedDelay) const { return {playData, bNeedDelay, callDepth}; }
  PlayAt Into(BattlePlaySkillTargetBase& other) const { return {other, bNeedPlayDelay, callDepth}; }
};
