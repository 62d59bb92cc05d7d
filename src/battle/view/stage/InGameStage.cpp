/*
 * Frames the board with the camera and passes the replay's events on to the team list and the card
 * list. Slides of cards share one position tween: ShiftRow collects the targets and plays it, and
 * OnShiftRowPlayDone clears them and raises the waiting event. InitStageBoard creates that tween,
 * so it must run before anything slides. LateUpdate fits the camera to the free room each frame.
 */
#include "battle/view/stage/InGameStage.h"

#include <algorithm>
#include <cmath>

#include "battle/engine/record/BattlePlayCard.h"
#include "battle/engine/skill/BattlePlaySkillFuncTarget.h"
#include "battle/view/board/BoardTeamList.h"
#include "battle/view/card/BattleCardObjList.h"
#include "battle/view/effects/BattleSoundMgr.h"
#include "framework/windows/UIOtherPlaces.h"
#include "model/battles/BattlePlayData.h"
#include "platform/core/Time.h"
#include "platform/draw/Camera.h"
#include "platform/draw/Screen.h"
#include "platform/draw/ScreenArea.h"

REGISTER_SCENE_CLASS(InGameStage)

// The template names the board and the cards; both are there wherever they are used below.

Camera* InGameStage::stageCamera() {
  return instance() ? instance()->m_stageCamera.Get() : nullptr;
}

// It glides to another room, as the view of the log takes more or less.
void InGameStage::LateUpdate() {
  const Rect room = m_room ? ScreenArea(*m_room) : Rect{{}, Screen::Size()};
  // An empty room would lead to a division by zero below.
  if (room.IsEmpty()) return;
  constexpr float c_quick = 12;
  // The share depends on the time passed, not on the number of frames: at 60 frames a second it is
  // 1 - exp(-0.2), about 0.18. Unscaled time keeps the glide independent of the battle speed. The
  // first time a room is seen, and while there is none, the share is 1 and the camera jumps.
  const float share = m_isRoomSeen ? 1 - std::exp(-c_quick * Time::UnscaledDelta()) : 1;
  m_isRoomSeen = m_room != nullptr;

  const Vec2 seen = FitCards(room);
  // The larger ratio wins, so that both directions fit: 1280 by 720 units in a room of 1280 by
  // 1440 pixels gives 1, not 0.5.
  const float unitsPerPixel = std::max(seen.x / room.Width(), seen.y / room.Height());
  // The camera moves against the room: if its centre lies 100 pixels right of the screen's, the
  // camera goes left by as much, and the board appears in the middle of the room.
  const Vec2 offset = (Screen::Size() * 0.5f - room.Center()) * unitsPerPixel;
  Transform& camera = m_stageCamera->GetTransform();
  const Vec3 from = camera.LocalPosition();
  camera.SetLocalPosition({std::lerp(from.x, offset.x, share), std::lerp(from.y, offset.y, share), from.z});
  // The orthographic size is half the visible height, taken from the whole screen and not from the
  // room: 1440 pixels at 1 unit each give 720.
  m_stageCamera->SetOrthographicSize(
      std::lerp(m_stageCamera->OrthographicSize(), Screen::Size().y * unitsPerPixel / 2, share));
}

// On an upright screen they would be too small to be read otherwise.
Vec2 InGameStage::FitCards(const Rect& room) {
  // Compares the two shapes without dividing. For a tall size of 1280 by 720, a room of 1000 by
  // 600 counts as tall, since 768000 is at least 720000.
  const bool isTall = room.Height() * m_tallSize.x >= room.Width() * m_tallSize.y;
  // An unset value differs from both true and false, so the places are set anew after cards have
  // been loaded.
  if (m_isTall != isTall) {
    m_isTall = isTall;
    // Inactive objects are included, so that they are already in the right places when they
    // appear.
    for (auto* places : Owner().FindAllInChildren<UIOtherPlaces>(eInactive::Include)) places->SetOther(isTall);
    m_cardList->FollowCells();
  }
  return isTall ? m_tallSize : m_seenSize;
}

void InGameStage::InitStageBoard() {
  m_teamList->InitBoard();
  // The board is set up on each call, but the tween is added only once.
  if (m_tweenPosShiftRow) return;
  constexpr float c_seconds = 0.5f;
  m_tweenPosShiftRow = Owner().Add<SimpleTweenPosMulti>();
  m_tweenPosShiftRow->SetValues(false, false, c_seconds, false, {this, &InGameStage::OnShiftRowPlayDone});
}

void InGameStage::InitCardObjList(Action fnSetPause) {
  m_cardList->Init(std::move(fnSetPause));
}

void InGameStage::InitBattleSoundMgr() {
  BattleSoundMgr::Create(Owner());
}

void InGameStage::LoadDeckSkillEffect(const BattlePlayData& playData) {
  m_teamList->LoadDeckSkillEffect(playData);
}

void InGameStage::LoadCardObj(const BattleCard* card) {
  m_cardList->LoadCardObj(card);
  // Makes the next LateUpdate with a room to fit give the new card its places too.
  m_isTall.reset();
}

void InGameStage::ApplyDeckData(int idxRound, const BattleTurnDeckList& turnDecks) {
  m_teamList->ApplyDeckData(*m_cardList, idxRound, turnDecks);
}

void InGameStage::ApplyTeamData(const BattleTurnDeckList* turnDecks, bool bPlayAppearAni, int idxRound) {
  // Done even when there are no decks to apply.
  m_cardList->ResetCardWaving();
  if (turnDecks) m_teamList->ApplyTurnDecks(*m_cardList, *turnDecks, false, bPlayAppearAni, idxRound, nullptr);
}

// Nothing of the round before stays, nor comes later.
void InGameStage::OnChangeRound() {
  m_teamList->HideAllEffects();
  m_cardList->HideAllCardObjs();
}

void InGameStage::NotifyBattleStart(const BattlePlayData* playData) {
  ShowAllCardsStat(true);
  // Without play data the cards can't be clicked, just as in a tutorial.
  SetEnableCardClick(playData && !playData->isTutorialPlay());
  m_teamList->HideFieldStatusEffectAll();
}

void InGameStage::OnReplayStart() {
  m_cardList->HideAllCardObjs();
  ClearPlayUIs();
}

void InGameStage::ClearPlayUIs() {
  SetEnableCardClick(false);
  // There is no tween before InitStageBoard.
  if (m_tweenPosShiftRow) m_tweenPosShiftRow->ClearTweenTargets();
}

void InGameStage::ForceRemoveAllCardObjs() {
  m_cardList->ForceRemoveAllCardObjs();
}

BattleCardObj* InGameStage::ConvToBattleCardObj(const BattleCard* card) const {
  return m_cardList->ConvToBattleCardObj(card);
}

BattleCardObj* InGameStage::GetBattleCardObjByPID(int pid) const {
  return m_cardList->GetBattleCardObjByPID(pid);
}

void InGameStage::ShowAllCardsStat(bool bShow) {
  m_cardList->ShowAllCardsStat(bShow);
}

void InGameStage::SetEnableCardClick(bool bEnable) {
  m_cardList->SetEnableCardClick(bEnable);
}

// The fill gets an empty list of targets along with the done event, and adds the cards that have
// to move. If it adds none, the tween isn't started.
template <class Fill>
bool InGameStage::ShiftRow(Fill fill) {
  RowShift shift{{}, m_onSwitchRowPlayeDoneEvent};
  fill(shift);
  if (shift.targets.empty()) return false;
  m_tweenPosShiftRow->SetTweenTargets(std::move(shift.targets));
  m_tweenPosShiftRow->Play(true);
  return true;
}

void InGameStage::OnShiftRowPlayDone(bool) {
  m_tweenPosShiftRow->ClearTweenTargets();
  // The member is emptied before the event is raised, so a listener that starts another slide can
  // register anew without being lost or called twice.
  const Event<> done = std::exchange(m_onSwitchRowPlayeDoneEvent, {});
  done.Raise();
}

float InGameStage::SetTurnDeck(const BattleTurnDeckList* turnDecks, bool bPaused) {
  m_teamList->HideAllEffects();
  // The slide under way is dealt with before the new deck brings other targets.
  m_tweenPosShiftRow->MakeForcePlayDone();
  if (!turnDecks) {
    m_cardList->OnStartTurn();
    return 0;
  }
  const auto apply = [&](RowShift* shift) {
    m_teamList->ApplyTurnDecks(*m_cardList, *turnDecks, bPaused, false, 0, shift);
  };
  bool isShifting = false;
  // When paused, no shift is handed over, so nothing slides and the answer is 0. Otherwise it is 1
  // if any card slides, which leaves room for the tween's half second.
  if (bPaused)
    apply(nullptr);
  else
    isShifting = ShiftRow([&](RowShift& shift) { apply(&shift); });
  m_cardList->OnSetTurnDeck(*turnDecks);
  return isShifting ? 1 : 0;
}

bool InGameStage::MoveCardToCellForAttackOrReturn(BattleCardObj* card, int idxCell) {
  // A null card answers false without asking the team list.
  return card && m_teamList->MoveCardToCellForAttackOrReturn(*card, idxCell);
}

float InGameStage::ShowDeckSkillEffect(const BattlePlayDeckSkillBase& deckSkill) {
  return m_teamList->ShowDeckSkillEffect(deckSkill);
}

float InGameStage::ShowTargetCellEffect(BattleCardObj* card, const IBattlePlayCardSkillTarget& target) {
  return m_teamList->ShowTargetSearchEffect(card, target);
}

float InGameStage::ShowAttackEffect(const BattlePlaySkillFuncTargetBase& target) {
  // Set before the effect starts, so that the cards know by then whether the blow is critical.
  m_cardList->SetBlowCritical(target.criticalNo() > 0);
  return m_teamList->ShowAttackEffect(target);
}

void InGameStage::ShowFieldStatusEffect(int idxTeam, int idxCell, bool bShow) {
  m_teamList->ShowFieldStatusEffect(idxTeam, idxCell, bShow);
}

float InGameStage::ShowMissEffect(BattleCardObj* card, const IBattlePlayCardSkillTarget& target) {
  return m_teamList->ShowMissEffect(card, target);
}

float InGameStage::ChangePos_Show2PointTargetEffect(int idxTeam, int idxCell1, int idxCell2) {
  return m_teamList->ChangePos_Show2PointTargetEffect(idxTeam, idxCell1, idxCell2);
}

float InGameStage::ChangePos_2Point(int idxTeam, int idxCell1, int idxCell2) {
  float seconds = 0;
  // The time comes from the team list through the capture; whether any card really slides makes no
  // difference to it.
  ShiftRow([&](RowShift& shift) { seconds = m_teamList->ChangePos_2Point(idxTeam, idxCell1, idxCell2, shift); });
  return seconds;
}

float InGameStage::ShowChangePosReservedTargetEffect(Skill::eRowFlag left, Skill::eRowFlag right) {
  return m_teamList->ShowChangePosTargetEffect(left, right);
}

float InGameStage::ShowChangePosTargetEffect(const BattlePlaySkillShufflePos& shuffle) {
  return m_teamList->ShowChangePosTargetEffect(shuffle.rowFlags[0], shuffle.rowFlags[1]);
}

float InGameStage::ChangePos_RandomShuffle(const BattlePlaySkillShufflePos& shuffle) {
  // Without a deck list nothing slides, but the wait stays 1 second.
  if (shuffle.turnDeckList)
    ShiftRow([&](RowShift& shift) {
      m_teamList->ApplyTurnDecks(*m_cardList, *shuffle.turnDeckList, false, false, 0, &shift);
    });
  return 1;
}

float InGameStage::CreateToken(const BattlePlayCreateToken& token) {
  return m_teamList->CreateToken(*m_cardList, token);
}

float InGameStage::PlayRoundClear_UncreateToken(const BattlePlayRoundClear& roundClear) {
  float seconds = 0;
  // The removals start together, so the last card's time is answered and not their sum; without
  // any card it is 0.
  for (const BattleCard* token : roundClear.uncreateTokenList)
    if (BattleCardObj* card = ConvToBattleCardObj(token)) seconds = card->UncreateToken();
  return seconds;
}

float InGameStage::PlayRoundClear_CancelStatus(const BattlePlayRoundClear& roundClear) {
  // Fighters that have no card object are passed over.
  for (const BattleTurnCell& cell : roundClear.winnerTurnDeck)
    if (BattleCardObj* card = ConvToBattleCardObj(cell.cardData())) card->RefreshStat(cell.stateData());
  return 1;
}

float InGameStage::PlayRoundClear_ShiftRow(const BattlePlayRoundClear& roundClear) {
  // The wait is 2 seconds whether or not any card had to move.
  ShiftRow([&](RowShift& shift) { m_teamList->PlayRoundClear_ShiftRow(*m_cardList, roundClear, shift); });
  return 2;
}
