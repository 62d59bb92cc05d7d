#pragma once

#include "battle/view/effects/BattleEffectPacks.h"
#include "battle/view/effects/IBattleEffectPos.h"
#include "framework/base/BehaviourEx.h"
#include "framework/tweens/SimpleTweenKinds.h"

class BattleCardObj;

// A place on the board, with the marks that lie on it.
class BoardCell : public BehaviourEx, public IBattleEffectPos {
 public:
  void InitCell(int idxTeam, int idxCell, int cardSortOrder);
  int cellIndex() const { return m_cellIndex; }
  int cardSortOrder() const { return m_cardSortOrder; }
  Vec3 cardPos() const { return GetTransform().Position(); }
  BattleCardObj* currCard() const { return m_card.Get(); }
  void SetCurrCard(BattleCardObj* card) { m_card = card; }

  SceneObject* GetEffectParent(BattleEffectPlace::eAttachPosType) override { return &Owner(); }
  void HideAllEffects();
  void ShowFieldStatusEffect(bool bShow) { SetActive(m_efxFieldStatus, bShow); }
  void ShowTargetEffect();

  // Seconds to wait.
  float PlayEffect(BattleCellEffect::eEffectType type);
  float ShowChangePosTarget();
  float ShowMissEffect();
  // The card is put here when the light that brings it is over.
  float ShowCreateTokenEffect(BattleCardObj& card);
  float ShowUncreateTokenEffect() const { return 1; }

 private:
  Routine PlaceToken(Ref<BattleCardObj> card, float delay);

  Ref<SceneObject> m_efxFieldStatus;
  Ref<SimpleTweenAlpha> m_efxMiss;
  int m_cellIndex = -1, m_cardSortOrder = 0;
  Ref<BattleCardObj> m_card;
  Ref<BattleCellEffectPack> m_effectPack;
  SCENE_FIELDS(BehaviourEx, m_efxFieldStatus, m_efxMiss)
};
