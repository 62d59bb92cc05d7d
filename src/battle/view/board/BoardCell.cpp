#include "battle/view/board/BoardCell.h"

#include "battle/view/card/BattleCardObj.h"
#include "battle/view/stage/BattleInGameData.h"

REGISTER_SCENE_CLASS(BoardCell)

void BoardCell::InitCell(int idxTeam, int idxCell, int cardSortOrder) {
  m_cellIndex = idxCell;
  m_cardSortOrder = cardSortOrder;
  ShowFieldStatusEffect(false);
  m_efxMiss->SetActive(false);
  m_efxMiss->RemoveAllPlayDoneListeners();
  m_efxMiss->AddPlayDoneListener({m_efxMiss.Get(), [mark = m_efxMiss](bool isCanceled) {
                                    if (!isCanceled) mark->SetActive(false);
                                  }});
  const BattleCellEffectPackData* data = BattleInGameData::GetCellEffectPackData();
  if (!data || m_effectPack) return;
  m_effectPack = SceneObject::Create("CellEffectPack", &Owner()).Add<BattleCellEffectPack>();
  m_effectPack->Preload(idxTeam, *data, *this);
}

void BoardCell::HideAllEffects() {
  StopAllRoutines();
  if (m_effectPack) m_effectPack->StopAll();
  ShowFieldStatusEffect(false);
  SetActive(m_efxMiss, false);
}

float BoardCell::PlayEffect(BattleCellEffect::eEffectType type) {
  return m_effectPack ? m_effectPack->Play(type, 0, {}) : 0;
}

void BoardCell::ShowTargetEffect() {
  if (m_effectPack) m_effectPack->PlaySearchTarget();
}

float BoardCell::ShowChangePosTarget() {
  return m_effectPack ? m_effectPack->PlayChangePosTarget() : 0;
}

float BoardCell::ShowMissEffect() {
  m_efxMiss->Play(true);
  return m_efxMiss->GetPlayTime();
}

float BoardCell::ShowCreateTokenEffect(BattleCardObj& card) {
  const float delay = PlayEffect(BattleCellEffect::eEffectType::CreateToken);
  StartRoutine(PlaceToken(card, delay));
  return delay + 1;
}

Routine BoardCell::PlaceToken(Ref<BattleCardObj> card, float delay) {
  co_await NextFrame();
  co_await Seconds(delay);
  if (card) card->CreateToken(*this);
}
