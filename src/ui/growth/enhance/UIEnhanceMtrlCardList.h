#pragma once

#include "framework/lists/UIFixedList.h"
#include "ui/growth/SuccAnimationMtrls.h"
#include "ui/growth/UIComposeCellBase.h"
#include "ui/growth/UIComposeMaterialCardList.h"

class UIEnhanceMtrlCardList;

// A place for one of the cards that will be eaten.
class UIEnhanceMtrlCardCell : public UIComposeCellBase<UICardSimple> {
 public:
  void InitCell(UIEnhanceMtrlCardList& owner, int index);
  // baseCard: who eats it. The same card tastes best.
  void SetMaterialCardData(const CardRef& card, const UserData_MyCard* baseCard);

  void CollectEnhanceSuccMtrlAnimation(SceneObject& parent);
  void PlayEnhanceSuccAnimationStart(MtrlMoveList& moving);

 protected:
  void OnCardMaked(UICardSimple& card) override;
  void OnClickCell() override;

 private:
  void SetActiveCardInfo(bool bActive, bool bLimitBreakCard);

  Ref<SceneObject> m_rootCardInfo, m_sameCardBonusMark, m_frameLimitBreakCard;
  Ref<Text> m_level;
  Ref<UIEnhanceSuccAnimationMtrlCard> m_enhanceSuccAniMtrlCard;
  Ref<UIEnhanceMtrlCardList> m_ownerList;
  int m_mtrlIndex = -1;
  SCENE_FIELDS(UICardHolder, m_rootCardInfo, m_sameCardBonusMark, m_level, m_frameLimitBreakCard,
               m_enhanceSuccAniMtrlCard)
};

class UIEnhanceMtrlCardCellList : public UIFixedComponentList<UIEnhanceMtrlCardCell> {
 public:
  void Init(UIEnhanceMtrlCardList& owner);
  void SetData(const UserData_ComposeWithMtrlCardBase* data, int idxStart);
  void CollectEnhanceSuccMtrlAnimation(SceneObject& parent);
  void PlayEnhanceSuccAnimationStart(MtrlMoveList& moving);

 private:
  SCENE_FIELDS(UIFixedListBase)
};

// As many places as one meal has.
class UIEnhanceMtrlCardList : public UIComposeMaterialCardList {
 public:
  // From this one on: those behind it have moved up.
  void RefreshCells(int idxStart);
  void SetMaterialCardData(int idxMtrl, const MyCardRef& card) override;
  void ResetCardData() override;

 protected:
  void OnInit() override;
  void OnSetData() override { RefreshCells(0); }

 private:
  Ref<UIEnhanceMtrlCardCellList> m_cellList;
  SCENE_FIELDS(UIComposeMaterialCardList, m_cellList)
};
