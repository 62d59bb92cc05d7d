/*
 * Directs what is shown on a board of two sides and answers how many seconds the battle should
 * wait for it. A call usually names a team, GetTeamBoard or GetBoardCell turns that into a side or
 * a cell, and the side, cell or card found there does the showing. SidesOf turns the pair round so
 * that skills can speak of their own side and the other. A side or cell that isn't there is passed
 * over, and adds no wait unless the answer is a fixed one. InitBoard hands each side its index and
 * the drawing order.
 */
#include "battle/view/board/BoardTeamList.h"

#include <algorithm>

#include "battle/engine/BattleDeck.h"
#include "battle/engine/BattleDeckSkill.h"
#include "battle/engine/record/BattlePlayCard.h"
#include "battle/engine/skill/BattlePlayDeckSkill.h"
#include "battle/engine/skill/BattlePlaySkillFuncTarget.h"
#include "battle/view/card/BattleCardObjList.h"
#include "data/DeckSkillTables.h"
#include "model/battles/BattlePlayData.h"

REGISTER_SCENE_CLASS(BoardTeamList)

void BoardTeamList::InitBoard() {
  // A side's place in the list is its team index, so the order of the list decides which team a
  // board belongs to.
  for (int i = 0; i < static_cast<int>(m_teamBoards.size()); ++i)
    if (m_teamBoards[i]) m_teamBoards[i]->InitBoard(i, m_cardSortOrderBase, m_cardSortOrderOffset);
}

// An index out of range and an empty place both answer null. Callers rely on this and pass on
// indices such as -1 without testing them first.
BoardTeam* BoardTeamList::GetTeamBoard(int idxTeam) const {
  return idxTeam >= 0 && idxTeam < static_cast<int>(m_teamBoards.size()) ? m_teamBoards[idxTeam].Get() : nullptr;
}

BoardCell* BoardTeamList::GetBoardCell(int idxTeam, int idxCell) const {
  const BoardTeam* board = GetTeamBoard(idxTeam);
  return board ? board->GetBoardCell(idxCell) : nullptr;
}

BoardTeamList::Sides BoardTeamList::SidesOf(int idxTeam) const {
  // A card without data has team -1 and is treated as team 0. So 0 and -1 both give {board 0,
  // board 1}, while 1 gives {board 1, board 0}.
  const int own = std::max(idxTeam, 0);
  return {GetTeamBoard(own), GetTeamBoard(1 - own)};
}

// Makes the effects ahead of the battle. The tests for kind, aim and range are the same as in
// ShowDeckSkillEffect, so change them together, or an effect may be asked for on a side where none
// was made.
void BoardTeamList::LoadDeckSkillEffect(const BattlePlayData& playData) {
  const BattleTeamList& teams = playData.battlePlay().teamList();
  for (int idxTeam = 0; idxTeam < Battle::TEAM_COUNT; ++idxTeam) {
    const BattleTeam* team = teams.GetTeam(idxTeam);
    const auto [own, other] = SidesOf(idxTeam);
    // Only decks that get a round are prepared: with 5 decks and 3 rounds, the first 3. A team
    // that isn't there ends the loop before its count is read.
    for (int i = 0; team && i < std::min(team->Count(), playData.roundCount()); ++i) {
      const BattleDeckSkill* skill = team->GetDeck(i)->deckSkill();
      // The master data is held as a base type. A row of another kind gives null here, and the
      // skill is passed over.
      const auto* row = skill ? dynamic_cast<const MasterData_DeckSkill*>(&skill->masterDeckSkill) : nullptr;
      if (!row || !skill->isAimed()) continue;
      // OTHER leaves out the own side and SELF the other side; every other range makes the effect
      // on both.
      if (own && skill->targetType() != Skill::eDeckSkillRangeType::OTHER) own->CreateDeckSkillEffect(*row);
      if (other && skill->targetType() != Skill::eDeckSkillRangeType::SELF) other->CreateDeckSkillEffect(*row);
    }
  }
}

float BoardTeamList::ShowDeckSkillEffect(const BattlePlayDeckSkillBase& deckSkill) {
  const BattleDeckSkill& skill = deckSkill.deckSkill();
  const auto* row = dynamic_cast<const MasterData_DeckSkill*>(&skill.masterDeckSkill);
  if (!row || !skill.isAimed()) return 0;
  // The side that plays the deck skill becomes the own side, whichever half of the board it is on.
  const auto [own, other] = SidesOf(deckSkill.isLeftDeck() ? Battle::LEFT_TEAM_INDEX : Battle::RIGHT_TEAM_INDEX);
  float seconds = 0;
  if (own && skill.targetType() != Skill::eDeckSkillRangeType::OTHER) seconds = own->ShowDeckSkillEffect(row->effectID);
  // Both sides play at the same time, so the longer one counts: 1.5 and 2 seconds make a wait of
  // 2.
  if (other && skill.targetType() != Skill::eDeckSkillRangeType::SELF)
    seconds = std::max(seconds, other->ShowDeckSkillEffect(row->effectID));
  return seconds;
}

void BoardTeamList::ApplyDeckData(const BattleCardObjList& cards, int idxRound, const BattleTurnDeckList& turnDecks) {
  for (int i = 0; i < Battle::TEAM_COUNT; ++i)
    if (BoardTeam* board = GetTeamBoard(i)) board->LinkToDeckData(cards, *turnDecks.GetTeamDeck(i), idxRound);
}

void BoardTeamList::ApplyTurnDecks(const BattleCardObjList& cards, const BattleTurnDeckList& turnDecks, bool bPaused,
                                   bool bPlayAppearAni, int idxRound, RowShift* shift) {
  // All sides get the same shift, so the cards of both teams that slide are gathered in one place.
  for (int i = 0; i < Battle::TEAM_COUNT; ++i)
    if (BoardTeam* board = GetTeamBoard(i))
      board->ApplyTurnDeck(cards, *turnDecks.GetTeamDeck(i), bPaused, bPlayAppearAni, idxRound, shift);
}

void BoardTeamList::HideAllEffects() {
  for (const Ref<BoardTeam>& board : m_teamBoards)
    if (board) board->HideAllEffects();
}

void BoardTeamList::HideFieldStatusEffectAll() {
  for (const Ref<BoardTeam>& board : m_teamBoards)
    if (board) board->HideFieldStatusEffectAll();
}

void BoardTeamList::ShowFieldStatusEffect(int idxTeam, int idxCell, bool bShow) {
  if (BoardCell* cell = GetBoardCell(idxTeam, idxCell)) cell->ShowFieldStatusEffect(bShow);
}

// Both sides show their misses, but only one time is answered. Once any row of the other side is
// aimed at, that side's time counts, even if the own side takes longer.
float BoardTeamList::ShowMissEffect(const BattleCardObj* attacker, const IBattlePlayCardSkillTarget& target) {
  const auto [own, other] = SidesOf(attacker ? attacker->teamIndex() : 0);
  const float ownSeconds = own ? own->ShowMissEffect(target.targetRowSelf()) : 0;
  const float otherSeconds = other ? other->ShowMissEffect(target.targetRowOther()) : 0;
  return target.targetRowOther() != Skill::eRowFlag::None ? otherSeconds : ownSeconds;
}

float BoardTeamList::ShowTargetSearchEffect(const BattleCardObj* attacker, const IBattlePlayCardSkillTarget& target) {
  constexpr float c_seconds = 2;
  const auto [own, other] = SidesOf(attacker ? attacker->teamIndex() : 0);
  if (own) own->ShowTargetSearchEffect(target.targetRowSelf());
  if (other) other->ShowTargetSearchEffect(target.targetRowOther());
  // The wait is fixed and doesn't depend on the rows or on whether a side was there to show them.
  return c_seconds;
}

float BoardTeamList::ShowAttackEffect(const BattlePlaySkillFuncTargetBase& target) {
  // The side comes from the target itself and not from the attacker, so SidesOf isn't needed.
  BoardTeam* board = GetTeamBoard(target.targetInfo().teamIndex);
  const bool hasHit = target.resultType() == BattlePlaySkillTarget::eSkillResultType::Succ;
  if (board) board->ShowAttackEffect(target.targetRowOther(), target.isRandomTarget(), hasHit);
  // Nothing waits for this effect; what follows may start while it still plays.
  return 0;
}

float BoardTeamList::ChangePos_Show2PointTargetEffect(int idxTeam, int idxCell1, int idxCell2) {
  BoardCell* cell1 = GetBoardCell(idxTeam, idxCell1);
  BoardCell* cell2 = GetBoardCell(idxTeam, idxCell2);
  // Both cells must be there before either is marked, so a pair is never half shown. The second
  // cell's time stands for both.
  if (!cell1 || !cell2) return 0;
  cell1->ShowChangePosTarget();
  return cell2->ShowChangePosTarget();
}

float BoardTeamList::ChangePos_2Point(int idxTeam, int idxCell1, int idxCell2, RowShift& shift) {
  BoardCell* cell1 = GetBoardCell(idxTeam, idxCell1);
  BoardCell* cell2 = GetBoardCell(idxTeam, idxCell2);
  // Both cards are looked up before either is moved, so the second move doesn't depend on what the
  // first one did to the cells.
  BattleCardObj* card1 = cell1 ? cell1->currCard() : nullptr;
  BattleCardObj* card2 = cell2 ? cell2->currCard() : nullptr;
  // A swap needs two cards. With an empty cell on either end nothing moves and there is nothing to
  // wait for.
  if (!card1 || !card2) return 0;
  card1->PositionOnCell(*cell2, false, false, &shift);
  card2->PositionOnCell(*cell1, false, false, &shift);
  return 1;
}

float BoardTeamList::ShowChangePosTargetEffect(Skill::eRowFlag left, Skill::eRowFlag right) {
  const auto [leftBoard, rightBoard] = SidesOf(Battle::LEFT_TEAM_INDEX);
  const float leftSeconds = leftBoard ? leftBoard->ShowChangePosTargetEffect(left) : 0;
  const float rightSeconds = rightBoard ? rightBoard->ShowChangePosTargetEffect(right) : 0;
  // The right side's time counts when it has any, otherwise the left's: 0 and 1.5 answer 1.5, and
  // so do 2 on the left and 1.5 on the right.
  return rightSeconds > 0 ? rightSeconds : leftSeconds;
}

float BoardTeamList::CreateToken(const BattleCardObjList& cards, const BattlePlayCreateToken& token) {
  BattleCardObj* card = cards.ConvToBattleCardObj(token.cardData);
  // The team is taken from the token's card, and only the cell from the token itself.
  BoardCell* cell = card ? GetBoardCell(card->teamIndex(), token.cellIndex) : nullptr;
  return cell ? cell->ShowCreateTokenEffect(*card) : 0;
}

void BoardTeamList::PlayRoundClear_ShiftRow(const BattleCardObjList& cards, const BattlePlayRoundClear& roundClear,
                                            RowShift& shift) {
  // Only the winner's side is laid out anew; the loser's cards are left as they are.
  if (BoardTeam* board = GetTeamBoard(roundClear.winnerTeamIndex))
    board->ApplyTurnDeck(cards, roundClear.winnerTurnDeck, false, false, 0, &shift);
}

bool BoardTeamList::MoveCardToCellForAttackOrReturn(BattleCardObj& attacker, int idxMoveTargetCell) {
  if (idxMoveTargetCell < 0) return attacker.ReturnFromAttackPos(false);
  // The index counts cells on the opposing side, hence 1 - team. If there is no such cell the card
  // stays put and the answer is false.
  const BoardCell* target = GetBoardCell(1 - attacker.teamIndex(), idxMoveTargetCell);
  if (target) attacker.MoveToCellForAttack(*target);
  return target;
}
