#include "battle/view/board/BoardTeam.h"

#include <algorithm>

#include "battle/view/card/BattleCardObjList.h"
#include "battle/view/effects/BattleSoundMgr.h"
#include "battle/view/stage/BattleInGameData.h"

REGISTER_SCENE_CLASS(BoardTeam)

void BoardTeam::InitBoard(int idxTeam, int cardSortOrderBase, int cardSortOrderOffset) {
  m_teamIndex = idxTeam;
  m_cells.clear();
  for (BoardCell* cell : Owner().FindAllInChildren<BoardCell>(eInactive::Include)) {
    const int idxCell = static_cast<int>(m_cells.size());
    cell->InitCell(idxTeam, idxCell, cardSortOrderBase + Deck::ConvCellIndexToLineIndex(idxCell) * cardSortOrderOffset);
    m_cells.emplace_back(cell);
  }
  const BattleDeckSkillEffectPackData* data = BattleInGameData::GetDeckSkillEffectPackData();
  BoardCell* center = GetBoardCell(Deck::CELL_COUNT / 2);
  if (!data || !center || m_deckSkillEffectPack) return;
  m_deckSkillEffectPack = SceneObject::Create("DeckSkillEffectPack", &Owner()).Add<BattleDeckSkillEffectPack>();
  m_deckSkillEffectPack->Init(*data);
  m_deckSkillEffectPack->AdjustTransform(*center);
}

void BoardTeam::CreateDeckSkillEffect(const MasterData_DeckSkill& deckSkill) {
  if (m_deckSkillEffectPack) m_deckSkillEffectPack->Create(deckSkill, Battle::IsLeftDeck(m_teamIndex));
}

BoardCell* BoardTeam::GetBoardCell(int idxCell) const {
  return idxCell >= 0 && idxCell < static_cast<int>(m_cells.size()) ? m_cells[idxCell].Get() : nullptr;
}

void BoardTeam::LinkToDeckData(const BattleCardObjList& cards, const BattleTurnDeck& deck, int idxRound) {
  const bool isNewDeck = idxRound >= 1 && deck.deckIndex >= idxRound;
  for (const BattleTurnCell& turnCell : deck)
    if (BoardCell* cell = GetBoardCell(turnCell.cellIndex)) {
      BattleCardObj* card = cards.ConvToBattleCardObj(turnCell.cardData());
      cell->SetCurrCard(card);
      if (card && !isNewDeck) card->SetActive(true);
    }
}

void BoardTeam::ApplyTurnDeck(const BattleCardObjList& cards, const BattleTurnDeck& deck, bool bPaused,
                              bool bPlayAppearAni, int idxRound, RowShift* shift) {
  const bool appears = bPlayAppearAni && deck.deckIndex >= idxRound;
  for (const BattleTurnCell& turnCell : deck) {
    BoardCell* cell = GetBoardCell(turnCell.cellIndex);
    if (!cell) continue;
    cell->ShowFieldStatusEffect(turnCell.isExistFieldStatusEffect());
    if (BattleCardObj* card = cards.ConvToBattleCardObj(turnCell.cardData()))
      card->PositionOnCellAndRefreshStat(*cell, turnCell.stateData(), bPaused, appears, shift);
    else
      cell->SetCurrCard(nullptr);
  }
}

void BoardTeam::HideAllEffects() {
  if (m_deckSkillEffectPack) m_deckSkillEffectPack->StopAll();
  ForEachCell(Skill::eRowFlag::All, [](BoardCell& cell) { cell.HideAllEffects(); });
}

void BoardTeam::HideFieldStatusEffectAll() {
  ForEachCell(Skill::eRowFlag::All, [](BoardCell& cell) { cell.ShowFieldStatusEffect(false); });
}

void BoardTeam::ShowTargetSearchEffect(Skill::eRowFlag rowFlag) {
  ForEachCell(rowFlag, [](BoardCell& cell) { cell.ShowTargetEffect(); });
}

float BoardTeam::ShowMissEffect(Skill::eRowFlag rowFlag) {
  float seconds = 0;
  ForEachCell(rowFlag, [&](BoardCell& cell) { seconds = cell.ShowMissEffect(); });
  return seconds;
}

float BoardTeam::ShowChangePosTargetEffect(Skill::eRowFlag rowFlag) {
  float seconds = 0;
  ForEachCell(rowFlag, [&](BoardCell& cell) {
    if (cell.currCard() && cell.currCard()->isAlive()) seconds = cell.ShowChangePosTarget();
  });
  return seconds;
}

void BoardTeam::ShowAttackEffect(Skill::eRowFlag rowFlag, bool isRandomTarget, bool hasHit) {
  using enum BattleCellEffect::eEffectType;
  std::vector<int> lines, rows;
  if (!isRandomTarget) {
    lines = Skill::GetCellFullLineIndex(rowFlag);
    rows = Skill::GetCellFullRowIndex(rowFlag);
  }
  ForEachCell(rowFlag, [&](BoardCell& cell) {
    if (std::ranges::count(lines, Deck::ConvCellIndexToLineIndex(cell.cellIndex()))) cell.PlayEffect(LineAttack);
    if (std::ranges::count(rows, Deck::ConvCellIndexToRowIndex(cell.cellIndex()))) cell.PlayEffect(RowAttack);
  });
  PlayAttackSound(rowFlag, !rows.empty(), !lines.empty(), hasHit);
}

void BoardTeam::PlayAttackSound(Skill::eRowFlag rowFlag, bool hasFullRows, bool hasFullLines, bool hasHit) {
  using enum BattleDefine::eBattleSoundType;
  const auto sound = [&] {
    if (!hasFullRows && !hasFullLines) return hasHit ? ATTACK_SINGLE : NONE;
    if (Skill::IsCellSetAll(rowFlag)) return ATTACK_ALL;
    if (Skill::IsCellSetCross(rowFlag)) return ATTACK_CROSS;
    if (hasFullRows && hasFullLines) return ATTACK_SINGLE;
    return hasFullRows ? ATTACK_VER : ATTACK_HOR;
  };
  BattleSoundMgr::Play(sound());
}

float BoardTeam::ShowDeckSkillEffect(int effectID) {
  return m_deckSkillEffectPack ? m_deckSkillEffectPack->Play(effectID, 0, {}) : 0;
}
