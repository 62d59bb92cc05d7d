#pragma once

#include "battle/engine/BattlePlayPhase.h"
#include "battle/engine/BattleTurnDeckList.h"
#include "battle/engine/MasterData.h"

// One turn: what happened in its phases, and the board as it stood when the turn began.
class BattlePlayTurn : public BattleTurnDeckList {
 public:
  BattlePlayTurn(int turnNo, const BattleTeamList& teamList);

  // Plays the next phase. Answers the team that has nobody left, or -1.
  template <class Phase>
  int PlayPhase(BattleTeamList& teamList, int& ascendingAG_RemainTurn) {
    Phase* phase = arena().template new_object<Phase>(arena());
    m_lstPhaseData.push_back(phase);
    return phase->makePlayData(*this, teamList, ascendingAG_RemainTurn);
  }
  void CheckDeckShiftRow(BattleTeamList& teamList);

  BattleArena arena() const { return m_lstPhaseData.get_allocator(); }
  int phaseCount() const { return static_cast<int>(m_lstPhaseData.size()); }
  BattlePlayPhase* GetPhaseData(int i) const { return i >= 0 && i < phaseCount() ? m_lstPhaseData[i] : nullptr; }
  BattlePlayPhase* lastPhase() const { return GetPhaseData(phaseCount() - 1); }
  // The first phase in which anything happened.
  BattlePlayPhase* beginPhase() const;
  Battle::ePhaseType beginPhaseType() const;
  bool isShiftRow() const { return m_isShiftRow; }

  // Cards that a skill throws together change places when the turn is over.
  void AddChangePosRandomShuffle(const BattleCard& atkCard, const ICardTurnSkill& skill, const IMasterDataSkillFunc& sf,
                                 Skill::eRowFlag rowFlagSelf, Skill::eRowFlag rowFlagOther);
  void DoChangePosRandomShuffle(BattlePlayPhase& endPhase, BattleTeamList& teamList);
  void ClearRegRandomShuffleList() { m_lstRegRandomShuffle.clear(); }

  void MakeBattleLog(BattleLogBlockGroup& log) const;

  const int turnNo;

 private:
  struct RandomShuffleRegInfo {
    const ICardTurnSkill* turnSkill;
    const IMasterDataSkillFunc* skillFunc;
    Skill::eRowFlag rowFlags[Battle::TEAM_COUNT];
  };
  // True when there was nobody to throw together.
  static bool RandomShuffleTeamCards(const RandomShuffleRegInfo& info, int idxTeam, const BattleTeamList& teamList,
                                     bool& bShuffled);

  BattleVector<BattlePlayPhase*> m_lstPhaseData;
  BattleVector<RandomShuffleRegInfo> m_lstRegRandomShuffle;
  bool m_isShiftRow = false;
};
