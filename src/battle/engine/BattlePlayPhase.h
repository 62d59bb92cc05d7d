#pragma once

#include <string>
#include <string_view>

#include "battle/engine/Battle.h"
#include "battle/engine/BattleArena.h"
#include "battle/engine/BoardList.h"
#include "battle/engine/record/IBattlePlayAct.h"

class BattlePlayTurn;
class BattleTeamList;

// A turn has three phases: start, action and end. Each plays its steps in a fixed order, which is also the order in
// which the dice are thrown, and keeps a record of all that happened.
class BattlePlayPhase {
 public:
  virtual ~BattlePlayPhase() = default;
  virtual Battle::ePhaseType phaseType() const = 0;
  virtual std::string_view phaseName() const = 0;
  virtual std::string GetColoredPhaseName(const IBattleLogTextHelper& battleLogHelper) const = 0;
  // Answers the team that has nobody left, or -1.
  virtual int makePlayData(BattlePlayTurn& turn, BattleTeamList& teamList, int& ascendingAG_RemainTurn) = 0;

  int actCount() const { return static_cast<int>(m_lstActData.size()); }
  const BattleVector<IBattlePlayAct*>& actData() const { return m_lstActData; }
  BattleArena arena() const { return m_lstActData.get_allocator(); }
  void AddActData(IBattlePlayAct* data) { m_lstActData.push_back(data); }
  void AddTargetCardEffectStatLogEnd(const BattleCard* card, BattleVector<int16_t> lstStatID);

  void MakeBattleLog(BattleLogBlockGroup& log, Battle::ePhaseType beginPhaseType) const;

 protected:
  explicit BattlePlayPhase(const BattleArena& arena) : m_lstActData(arena) {}
  // Each living card plays the abilities that fire now.
  int makeAbilityPlayData(int turnNo, bool bTurnBegin, BattleTeamList& teamList, int ascendingAG_RemainTurn);
  // Each running aura does its work. One may turn the acting order round.
  int makeAruaPlayData(bool bStartPhase, BattleTeamList& teamList, int& ascendingAG_RemainTurn);

 private:
  BattleVector<IBattlePlayAct*> m_lstActData;
};

// Deck skills, rebirths, abilities, auras and what lies on the cells.
class BattlePlayPhaseStart final : public BattlePlayPhase {
 public:
  explicit BattlePlayPhaseStart(const BattleArena& arena) : BattlePlayPhase(arena) {}
  Battle::ePhaseType phaseType() const override { return Battle::ePhaseType::Start; }
  std::string_view phaseName() const override { return "START PHASE"; }
  std::string GetColoredPhaseName(const IBattleLogTextHelper& battleLogHelper) const override;
  int makePlayData(BattlePlayTurn& turn, BattleTeamList& teamList, int& ascendingAG_RemainTurn) override;

 private:
  void PlayDeckSkills(int turnNo, BattleTeamList& teamList);
};

// Each card acts, the quickest first.
class BattlePlayPhaseAction final : public BattlePlayPhase {
 public:
  explicit BattlePlayPhaseAction(const BattleArena& arena) : BattlePlayPhase(arena) {}
  Battle::ePhaseType phaseType() const override { return Battle::ePhaseType::Action; }
  std::string_view phaseName() const override { return "ACTION PHASE"; }
  std::string GetColoredPhaseName(const IBattleLogTextHelper& battleLogHelper) const override;
  int makePlayData(BattlePlayTurn& turn, BattleTeamList& teamList, int& ascendingAG_RemainTurn) override;
};

// Auras, poison and whatever else runs down, abilities, and cards that are thrown together.
class BattlePlayPhaseEnd final : public BattlePlayPhase {
 public:
  explicit BattlePlayPhaseEnd(const BattleArena& arena) : BattlePlayPhase(arena) {}
  Battle::ePhaseType phaseType() const override { return Battle::ePhaseType::End; }
  std::string_view phaseName() const override { return "END PHASE"; }
  std::string GetColoredPhaseName(const IBattleLogTextHelper& battleLogHelper) const override;
  int makePlayData(BattlePlayTurn& turn, BattleTeamList& teamList, int& ascendingAG_RemainTurn) override;

 private:
  int CountDown(BattleTeamList& teamList, int& ascendingAG_RemainTurn);
};
