#pragma once

#include <gtest/gtest.h>

#include "RecordDump.h"
#include "TestTables.h"
#include "battle/engine/BattleTeamList.h"
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/skill/BattlePlayApply.h"
#include "support/ScriptedDraws.h"

// Changes how a card stands, whatever would lead there in a battle.
inline void SetState(BattleCard& card, int BattleCardState::* what, int value) {
  BattleCardState state = card.battleStateData();
  state.*what = value;
  card.CopyStatFrom(&state);
}

inline std::string NameOf(eStatus status) {
  const auto before = static_cast<eStatus>(std::max(static_cast<int>(status) - 1, 0));
  const Battle::eEffectType play = KindOf(status).play;
  return std::string(EnumText(play)) + (before != status && KindOf(before).play == play ? "FromAbility" : "");
}

// The kinds of status for which the answer is no, by name: whoever adds a kind reads here where it is missing.
template <class Test>
std::string KindsWithout(Test test) {
  std::string names;
  for (int i = 0; i < c_statusCount; ++i)
    if (const auto status = static_cast<eStatus>(i); !test(status)) names += NameOf(status) + " ";
  return names;
}

// Two boards without a battle: a test puts cards on them, lets one thing happen, and reads what it left behind.
//
//   TestBoard board({{0, {.hp = 300}}}, {{4, {.attr = BLUE}}});
//   board.R(4).SetPhysicalDamage({.atkCard = &board.L(0)}, {.atkVal = 100}, board.at);
//   EXPECT_EQ(board.Happened(), "R4 AttackDamage 1000>900\n");
class TestBoard {
 public:
  using Cards = std::map<int, TestCard>;  // by cell
  TestBoard(const Cards& left, const Cards& right)
      : teams{&m_memory, Battle::eModeType::ARENA, tables, Place(left), Place(right)} {}

  BattleCard& L(int cell) { return *teams.GetDeck(0)->GetCard(cell); }
  BattleCard& R(int cell) { return *teams.GetDeck(1)->GetCard(cell); }
  // Lays a status on a card, without a record.
  void Lay(BattleCard& card, eStatus status, const StatusValues& values = {}, int turns = 3,
           const IMasterDataSkillBase* skill = nullptr) {
    card.AddStatus(status, {.skill = skill}, values, turns, at);
    Happened();
  }
  // The same for those, too, that have a way of their own onto a card.
  void LayAny(BattleCard& card, eStatus status, int amount, int turns) {
    if (status == eStatus::AT || status == eStatus::AG)
      card.AddChange({},
                     {.stat = status == eStatus::AT ? BattleCard::eStatType::AT : BattleCard::eStatType::AG,
                      .delta = amount,
                      .bUp = amount > 0,
                      .cntTurn = turns},
                     at);
    else if (status == eStatus::Attribute)
      card.AddAttribute({}, Card::eAttributeType::BLUE, turns);
    else
      card.AddStatus(status, {}, {.val = amount}, turns, at);
    Happened();
  }
  // One of each kind, without a record, but for those that are left out.
  void LayAll(BattleCard& card, int amount, int turns, std::initializer_list<eStatus> except) {
    for (int i = 0; i < c_statusCount; ++i) {
      const eStatus status = static_cast<eStatus>(i);
      if (std::ranges::find(except, status) == except.end()) LayAny(card, status, amount, turns);
    }
  }
  // The records since the last call.
  std::string Happened() {
    const auto& records = trail.targetDataList();
    const auto news = std::span(records).subspan(static_cast<size_t>(m_read));
    m_read = static_cast<int>(records.size());
    return DumpRecords(news);
  }
  // What a countdown or another step of a phase writes.
  template <class Step>
  std::string Ends(Step step) {
    BattlePlaySkillEffectEnd records(teams.arena());
    step(records);
    return DumpRecords(records.targetDataList());
  }

 private:
  BattleDeckInfo Place(const Cards& cards) {
    std::vector<int> pids(Deck::CELL_COUNT);
    for (const auto& [cell, card] : cards) pids[cell] = tables.Add(card);
    return TestTables::Deck(pids);
  }
  BattleMemory m_memory;
  int m_read = 0;

 public:
  TestTables tables;
  BattleTeamList teams;
  BattlePlaySkillTarget trail{&m_memory};
  PlayAt at{trail, true};
};
