#pragma once

#include "TestBoard.h"
#include "battle/engine/BattlePlayTurn.h"
#include "battle/engine/skill/BattlePlaySkillFuncTarget.h"
#include "util/Format.h"

// "L0 R4", in the order of the list.
inline std::string Places(const CardList& cards) {
  std::string text;
  for (const BattleCard* card : cards)
    text += Format("{0}{1}{2}", text.empty() ? "" : " ", card->isLeftDeck() ? "L" : "R", card->cellIndex());
  return text;
}

// A board in the middle of a turn, on which a test lets cards act one by one.
//
//   ActBoard board({{1, {.at = 300}}}, {{1, {}}});
//   EXPECT_EQ(board.Acts(board.L(1)), ...);
class ActBoard : public TestBoard {
 public:
  using TestBoard::TestBoard;

  // What the act left behind; the fallen team is told at its end.
  std::string Acts(BattleCard& card, BattleCard* before = nullptr) {
    const int fallen = BattlePlaySkillFuncTarget::PlaySkillFunc(turn, phase, card, teams, before);
    return News() + Fallen(fallen);
  }
  std::string AuraPlays(BattleCard& card, bool bStartPhase = true) {
    const int fallen = BattlePlayAuraTarget::PlayAuraSkill(phase, card, bStartPhase, teams, ascendingAG_RemainTurn);
    return News() + Fallen(fallen);
  }
  // The phase's records since the last call.
  std::string News() {
    const auto& records = phase.actData();
    const auto news = std::span(records).subspan(static_cast<size_t>(m_read));
    m_read = static_cast<int>(records.size());
    return DumpRecords(news);
  }
  static std::string Fallen(int idxTeam) { return idxTeam < 0 ? "" : Format("team {0} has fallen\n", idxTeam); }

 private:
  int m_read = 0;

 public:
  BattlePlayTurn turn{1, teams};
  BattlePlayPhaseAction phase{teams.arena()};
  int ascendingAG_RemainTurn = -1;
};
