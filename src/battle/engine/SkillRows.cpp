#include <algorithm>

#include "battle/engine/Deck.h"
#include "battle/engine/Skill.h"

using eRow = Skill::eRowFlag;

const eRow Skill::s_CellRowFlags[9] = {eRow::Front_1,  eRow::Front_2, eRow::Front_3, eRow::Middle_1, eRow::Middle_2,
                                       eRow::Middle_3, eRow::Back_1,  eRow::Back_2,  eRow::Back_3};
const eRow Skill::s_HorLineRowFlags[3] = {eRow::Front_1 | eRow::Middle_1 | eRow::Back_1,
                                          eRow::Front_2 | eRow::Middle_2 | eRow::Back_2,
                                          eRow::Front_3 | eRow::Middle_3 | eRow::Back_3};
const eRow Skill::s_VertRowFlags[3] = {eRow::Front_1 | eRow::Front_2 | eRow::Front_3,
                                       eRow::Middle_1 | eRow::Middle_2 | eRow::Middle_3,
                                       eRow::Back_1 | eRow::Back_2 | eRow::Back_3};
const eRow Skill::s_CrossRowFlag = eRow::Front_2 | eRow::Middle_1 | eRow::Middle_2 | eRow::Middle_3 | eRow::Back_2;

eRow Skill::AdjustRowRangeFlagSelf(eRangeType r, eRowFlag f, int idxAtkCell) {
  return IsRangeABS(r) ? f : ConvRowFlagRelToAbsByAttackCellIndex(f, idxAtkCell);
}

// On the other board the pattern lies around the middle cell of the attacker's line, whatever row the attacker is in.
eRow Skill::AdjustRowRangeFlagOther(eRangeType r, eRowFlag f, int idxAtkCell) {
  return IsRangeABS(r) ? f : ConvToOffsetLineRowFlag(f, Deck::ConvCellIndexToLineIndex(idxAtkCell));
}

eRow Skill::ConvRowFlagRelToAbsByAttackCellIndex(eRowFlag f, int idxAtkCell) {
  return ConvRowFlagRelToAbsByAttackLineIndex(f, idxAtkCell, Deck::ConvCellIndexToLineIndex(idxAtkCell));
}

eRow Skill::ConvRowFlagRelToAbsByAttackLineIndex(eRowFlag f, int idxAtkCell, int idxAtkLine) {
  const int firstLine = idxAtkLine >= 2 ? 1 : 0;
  const int lastLine = idxAtkLine == 0 ? 1 : 2;
  eRowFlag result = eRowFlag::None;
  int cell = std::max(0, idxAtkCell - c_centerCellIndex);
  int drawn = cell + GetRelAdjustCellIndex(idxAtkCell);
  for (; cell <= 8 && drawn <= 8; ++cell, ++drawn) {
    const int line = Deck::ConvCellIndexToLineIndex(cell);
    if (line >= firstLine && line <= lastLine && CheckRowFlag(f, drawn)) result |= s_CellRowFlags[cell];
  }
  return result;
}

eRow Skill::ConvCrossRowFlagRel(int idxAtkCell) {
  return ConvRowFlagRelToAbsByAttackCellIndex(s_CrossRowFlag, idxAtkCell);
}

eRow Skill::ConvToOffsetLineRowFlag(eRowFlag f, int idxLine) {
  return ConvRowFlagRelToAbsByAttackLineIndex(f, Deck::ConvLineIndexToMiddleRowCellIndex(idxLine), idxLine);
}

int Skill::GetTargetCellCount(eRowFlag f) {
  return static_cast<int>(std::count_if(std::begin(s_CellRowFlags), std::end(s_CellRowFlags),
                                        [f](eRowFlag cell) { return IsCellSet(f, cell); }));
}

int Skill::GetTargetLineIndex(eRowFlag f) {
  int found = -1;
  for (int line = 0; line < Deck::LINE_COUNT; ++line) {
    if (!CheckRowFlag(f, s_HorLineRowFlags[line])) continue;
    if (found >= 0) return 1;
    found = line;
  }
  return found;
}

std::vector<int> Skill::GetFullSetIndex(eRowFlag f, std::span<const eRowFlag> checkFlags) {
  std::vector<int> full;
  for (size_t i = 0; i < checkFlags.size(); ++i)
    if (IsCellSet(f, checkFlags[i])) full.push_back(static_cast<int>(i));
  return full;
}
