/*
 * Keeps a card's picture in step with its battle data and starts its effects and numbers. Init
 * makes the data and the effects, and needs to come before the calls that read them. RefreshStat
 * then takes a whole state over and redraws everything, while the Apply methods each redraw one
 * part from the data without changing it. Flags remember whether the card waves, acts, is dead or
 * shows its aura, so that a repeated call doesn't start or stop the same thing twice.
 */
#include "battle/view/card/BattleCardObj.h"

#include "battle/view/card/BattleCardObjList.h"
#include "battle/view/stage/BattleInGameData.h"
#include "framework/base/Parts.h"
#include "platform/draw/Canvas.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(BattleCardObj)

void BattleCardObj::Init(BattleCardObjList& cardList, const BattleCard& card) {
  m_cardList = cardList;
  m_data = std::make_shared<BattleCardData>(card);
  SetCardData(m_data, false, false);
  m_posEfxBoardCell = SceneObject::Create("PosEfxBoardCell", &Owner());
  m_tweenPosAppear->AddPlayDoneListener({this, &BattleCardObj::OnAppeared});
  // Without effect data no pack is made. The card still works, since PlayEffect then runs what
  // should follow at once.
  if (const BattleCardEffectPackData* data = BattleInGameData::GetCardEffectPackData()) {
    m_effectPack = SceneObject::Create("CardEffectPack", &Owner()).Add<BattleCardEffectPack>();
    // teamIndex answers -1 until m_data is set, so the data has to be made before the pack is
    // loaded for its side.
    m_effectPack->Preload(Battle::IsLeftDeck(teamIndex()), &card, *data, *this);
  }
  for (const Ref<UIBattleHud>& hud : m_battleHuds) hud->Init();
  SetActive(m_efxFocus, false);
}

void BattleCardObj::Awake() {
  UICardWithMaker::Awake();
  m_canvas->SetOverrideSorting(true);
}

// A card that is taken off the board in the middle of something stands on its cell when it comes back.
void BattleCardObj::OnDisable() {
  // The list holds this card's waving tween, so it is taken out before the card goes to rest.
  SetWaving(false);
  SetActive(m_efxFall, false);
  if (m_isChangingCell) LandOnCell();
  EndAttackMove();
  UICardWithMaker::OnDisable();
}

void BattleCardObj::OnCardMaked(UICardSimple& card) {
  UICardWithMaker::OnCardMaked(card);
  // ApplyAttrType does nothing while there is no card picture. An attribute set before then is
  // kept in the data and shown here.
  ApplyAttrType();
}

void BattleCardObj::OnPointerClick(PointerEventData&) {
  if (m_cardList) m_cardList->OpenCardInfo(m_data);
}

void BattleCardObj::SetEnableCardClick(bool bEnable) {
  m_raycaster->SetEnabled(bEnable);
}

SceneObject* BattleCardObj::GetEffectParent(BattleEffectPlace::eAttachPosType pos) {
  using enum BattleEffectPlace::eAttachPosType;
  switch (pos) {
    case Center:
    case CenterTilt:
      return m_posEfxCenter.Get();
    case Bottom:
    case BottomTilt:
      return m_posEfxBottom.Get();
    case SpecialGauge:
      return m_posEfxSpecialGauge.Get();
    case BoardCell:
      return m_posEfxBoardCell.Get();
  }
  return nullptr;
}

float BattleCardObj::PlayEffect(eEffect type, float startDelay, Action fnDone) {
  if (m_effectPack && type != eEffect::NONE) return m_effectPack->Play(type, startDelay, std::move(fnDone));
  // What should follow is run even when there is no effect, or HP and numbers that wait for it
  // would never be refreshed.
  fnDone();
  return 0;
}

void BattleCardObj::StopEffect(eEffect type) {
  if (m_effectPack) m_effectPack->Stop(type);
}

void BattleCardObj::StopEffectAll() {
  if (m_effectPack) m_effectPack->StopAll();
  // The aura stops with the rest. If the flag stayed true, ShowAuraEffect would take it as still
  // playing and not start it again.
  m_bShowAuraEfx = false;
}

void BattleCardObj::SetHudValue(eHud type, int value, float size) {
  // The knock belongs to the hit and not to the number, so it plays even on a card with no HUDs.
  if (type == eHud::Hit) m_tweenPosKnocked->Play(true);
  if (m_battleHuds.empty()) return;
  // With 3 HUDs the numbers go to 0, 1, 2 and then 0 again, where a new one takes the place of the
  // oldest.
  m_battleHuds[m_battleHudIndex++ % m_battleHuds.size()]->SetValue(type, value, size);
}

void BattleCardObj::RefreshStat(const BattleTurnCardState* state) {
  if (!m_data) return;
  // Effects stop before the new state is taken over; the aura is started again at the end if that
  // state still has it.
  StopEffectAll();
  m_data->ApplyTurnCardState(state);
  ApplyAttrType();
  ApplyHP();
  ApplyATAG();
  ApplySpGauge();
  SetDeadState(m_data->isDead());
  ShowAuraEffect(m_data->isAlive() && m_data->isStateAura());
}

void BattleCardObj::ApplyHP() {
  ShowData(m_sliderHP, m_data->rateHP(), m_data->currHP());
}

void BattleCardObj::ApplyATAG() {
  m_txtAT->SetAT(m_data.get());
  m_txtAG->SetAG(m_data.get());
}

void BattleCardObj::ApplySpGauge() {
  SetActive(m_rootSPGauge, m_data->isExistSpecialGauge());
  SetText(m_txtSPGauge, std::to_string(m_data->spGaugeCurr()));
}

void BattleCardObj::ApplyAttrType() {
  if (cardUI()) cardUI()->SetAttributeType(m_data->defenseAttrType());
}

void BattleCardObj::ResetSpecialGauge() {
  m_data->ResetSpecialGauge();
  ApplySpGauge();
}

void BattleCardObj::ShowStat(bool bShow) {
  // A request to show is turned down while the card acts, and then stops the waving as well.
  bShow = bShow && !m_isActing;
  SetActive(m_rootStat, bShow);
  SetWaving(bShow);
}

void BattleCardObj::SetActing(bool bActing) {
  m_isActing = bActing;
  // The end of an act doesn't bring the strengths back by itself; someone has to call
  // ShowStat(true).
  SetActive(m_efxActing, bActing);
  if (bActing) ShowStat(false);
}

void BattleCardObj::SetWaving(bool bWave) {
  // A wish to wave is turned down for a dead or inactive card. A wish to stop always gets through.
  bWave = bWave && isAlive() && activeSelf();
  if (!m_cardList || m_isWaving == bWave) return;
  m_isWaving = bWave;
  if (bWave) return m_cardList->AddTweenWavingTarget(*m_tweenPosWaving);
  m_cardList->RemoveTweenWavingTarget(*m_tweenPosWaving);
  // The tween may have been left in mid-wave, so its position is put back after it leaves the
  // list.
  m_tweenPosWaving->ResetPos(true);
}

void BattleCardObj::SetDeadState(bool bDead) {
  SetActive(m_efxDead, bDead);
  // Death alone doesn't start the fall, so a card that is refreshed as already dead doesn't drop
  // again. Coming back to life clears it.
  if (!bDead) SetActive(m_efxFall, false);
  if (m_bDeadState == bDead) return;
  m_bDeadState = bDead;
  SetWaving(!bDead);
  ShowAuraEffect(!bDead && m_data->isStateAura());
}

void BattleCardObj::Fall() {
  // SetDeadState comes first and settles the waving and the aura; then the fall is added on top.
  SetDeadState(true);
  SetActive(m_efxFall, true);
}

void BattleCardObj::ShowAuraEffect(bool bShow) {
  if (m_bShowAuraEfx == bShow) return;
  m_bShowAuraEfx = bShow;
  bShow ? static_cast<void>(Show(eEffect::AURA_STATE)) : StopEffect(eEffect::AURA_STATE);
}
