/*
 * Moves a card between cells, to the side of an attack target and back, and keeps its stat display
 * and draw order in step. m_isChangingCell is set while it slides to another cell,
 * m_isMovingToAttack while its attack mover is away from it. Placing the card anew ends both
 * states first. An attack moves only the tween target, so the card's own position remains the
 * place to return to.
 */
#include "battle/view/card/BattleCardObj.h"
#include "battle/view/card/BattleCardObjList.h"
#include "data/CardDefine.h"
#include "platform/draw/Canvas.h"

// How a card comes to its cell, leaves it for an attack, and goes back.

void BattleCardObj::PositionOnCellAndRefreshStat(BoardCell& cell, const BattleTurnCardState* state, bool bPaused,
                                                 bool bPlayAppearAni, RowShift* shift) {
  SetActive(true);
  RefreshStat(state);
  PositionOnCell(cell, bPaused, bPlayAppearAni, shift);
}

void BattleCardObj::PositionOnCell(BoardCell& cell, bool bPaused, bool bPlayAppearAni, RowShift* shift) {
  // Kept before m_cell is overwritten, as the slide below starts from the former cell.
  const Ref<BoardCell> before = m_cell;
  EndAttackMove();
  // An unfinished slide ends at its old goal, which clears the flag before the new placement
  // decides about it.
  if (m_isChangingCell) LandOnCell();
  m_cell = cell;
  SetActing(false);
  cell.SetCurrCard(this);
  if (m_posEfxBoardCell) m_posEfxBoardCell->SetParent(&cell.Owner());

  bool isMoving = false;
  // With a shift, the tween is only handed over for the row to move together, and a card that
  // keeps its cell doesn't move at all. Without a shift or a former cell, the card is put down at
  // once and may play its appearance.
  if (shift && before) {
    if (before != &cell) {
      isMoving = m_isChangingCell = true;
      m_tweenChangePos->SetPosFrom(before->cardPos());
      m_tweenChangePos->SetPosTo(cell.cardPos());
      shift->targets.emplace_back(m_tweenChangePos);
      shift->onDone.Add(this, [this] {
        // The card may have landed early, for example through OnStartTurn, and then there is
        // nothing left to finish.
        if (!m_isChangingCell) return;
        LandOnCell();
        ShowStat(true);
      });
    }
  } else {
    LandOnCell();
    isMoving = !bPaused && bPlayAppearAni && m_tweenPosAppear;
    if (isMoving) m_tweenPosAppear->Play(true);
  }
  SetAway(m_isChangingCell);
  // Hidden while it moves. The end of the shift shows it again, or OnAppeared for a token.
  ShowStat(!isMoving);
  SetWaving(true);  // also while the others are still arriving
}

void BattleCardObj::LandOnCell() {
  m_isChangingCell = false;
  if (m_cell) GetTransform().SetPosition(m_cell->cardPos());
  SetAway(false);
}

void BattleCardObj::FollowCell() {
  // During a slide the tween sets the position, and LandOnCell reads the cell's place afterwards.
  if (m_cell && !m_isChangingCell) GetTransform().SetPosition(m_cell->cardPos());
}

void BattleCardObj::SetAway(bool isAway) {
  constexpr int c_aboveAll = 100;
  m_canvas->SetSortOrder(isAway || !m_cell ? c_aboveAll : m_cell->cardSortOrder());
}

void BattleCardObj::OnAppeared(bool) {
  // The others show how they fare when the battle begins.
  if (!isNormalCard()) ShowStat(true);
  if (ShowMaxLevelEffect && m_data->level() >= CardDefine::ConvLimitBreakCountToLevelMax(10)) Show(eEffect::MAXL_LEVEL);
}

void BattleCardObj::MoveToCellForAttack(const BoardCell& target) {
  constexpr float c_attackCardSizeScale = 1.1f, c_attackCardPosGapAddX = 5;
  SimpleTweenPosTarget* mover = m_tweenPosAttack->tweenTarget();
  if (!mover) return;
  m_isMovingToAttack = true;
  ShowStat(false);
  SetAway(true);
  // Beside its target, on its own side. It may come from another one.
  const float gap = GetTransform().Size().x * c_attackCardSizeScale + c_attackCardPosGapAddX;
  mover->SetPosFrom(mover->GetTransform().Position());
  // With a width of 100 the gap is 100 * 1.1 + 5 = 115, so a card of the left deck stops 115 to
  // the left of the target, and one of the other deck 115 to the right.
  mover->SetPosTo(target.cardPos() + Vec3{Battle::IsLeftDeck(teamIndex()) ? -gap : gap, 0});
  // A listener left from a return would otherwise end this attack as soon as the mover arrives.
  m_tweenPosAttack->RemoveAllPlayDoneListeners();
  m_tweenPosAttack->Play(true);
}

// True while the card is still on its way back, false when it is already in place.
bool BattleCardObj::ReturnFromAttackPos(bool bImmediatelyReturn) {
  if (!m_isMovingToAttack || bImmediatelyReturn) {
    EndAttackMove();
    ShowStat(true);
    return false;
  }
  SimpleTweenPosTarget& mover = *m_tweenPosAttack->tweenTarget();
  mover.SetPosFrom(mover.GetTransform().Position());
  mover.SetPosTo(GetTransform().Position());
  m_tweenPosAttack->RemoveAllPlayDoneListeners();
  // The attack flag stays set until this runs, so that a new placement can still cut the return
  // short through EndAttackMove.
  m_tweenPosAttack->AddPlayDoneListener({this, [this](bool) {
                                           EndAttackMove();
                                           ShowStat(true);
                                         }});
  m_tweenPosAttack->Play(true);
  return true;
}

void BattleCardObj::EndAttackMove() {
  if (!m_isMovingToAttack) return;
  m_isMovingToAttack = false;
  m_tweenPosAttack->RemoveAllPlayDoneListeners();
  m_tweenPosAttack->Stop(false);
  // Zero in local terms puts the mover back on the card, wherever the card is by now.
  m_tweenPosAttack->tweenTarget()->GetTransform().SetLocalPosition({});
  SetAway(false);
}

// Brings whatever is still moving to its end, so that the turn starts with the card at rest on its
// cell.
void BattleCardObj::OnStartTurn() {
  SetActing(false);
  RefreshStat(nullptr);
  ReturnFromAttackPos(true);
  if (m_tweenPosAppear->isPlaying()) m_tweenPosAppear->MakeForcePlayDone();
  if (m_isChangingCell) LandOnCell();
}

void BattleCardObj::CreateToken(BoardCell& cell) {
  m_cell = nullptr;  // wherever it stood before, it comes anew
  PositionOnCellAndRefreshStat(cell, nullptr, false, true, nullptr);
}

float BattleCardObj::UncreateToken() {
  SetActive(false);
  return m_cell ? m_cell->ShowUncreateTokenEffect() : 0;
}

float BattleCardObj::NotifyCardActionBegin(bool bAbility, bool bSpSkill) {
  // The flag is shared by the whole list, so a critical blow of the card before must not carry
  // over.
  m_cardList->SetBlowCritical(false);
  SetActing(true);
  // An ability takes precedence when both flags are set.
  return Show(bAbility ? eEffect::ABILITY : bSpSkill ? eEffect::SPECIAL_ACT : eEffect::NORMAL_ACT);
}

float BattleCardObj::NotifyCardActionConfuseBegin() {
  SetActing(true);
  return Show(eEffect::CONFUSE_ACT);
}

bool BattleCardObj::NotifyCardActionEnd() {
  SetActing(false);
  return ReturnFromAttackPos(false);
}
