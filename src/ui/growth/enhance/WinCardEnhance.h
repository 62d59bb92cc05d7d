/*
 * Declares the enhance page as a form of the shared compose window, with UserData_Enhance as its
 * working data and UserData_EnhanceResult as the answer. The protected overrides react to changes
 * of base card, materials and result, and call the private functions for refreshing and for the
 * lesson. Whether the lesson runs is not stored here but asked anew each time; the page keeps only
 * the mark on the drag target.
 */
#pragma once

#include "framework/texts/Forward.h"
#include "model/growth/UserData_Enhance.h"
#include "ui/growth/WinCardComposeOf.h"
#include "ui/growth/WinCardComposeWithMtrlCardBase.h"

class UINaviBase;
class UIEnhanceMtrlCardList;
class UIEnhanceResultPreviewList;
class WinCardEnhanceSettings;

// Where a card eats up to ten others and learns from them.
class WinCardEnhance
    : public WinCardComposeOf<WinCardComposeWithMtrlCardBase, UserData_Enhance, UserData_EnhanceResult> {
 public:
  int helpPID() const override { return 11; }
  static bool IsInLesson();  // the one about enhancing

  void OnClickSetting();
  // The second half of doConfirmCompose during a lesson: the enhancement starts only here.
  void Recv_Rpy_Navigation_Complete();
  // False when the settings window took the key.
  bool OnBackKey() override;

 protected:
  void onTrySetInvalidCardAsBaseCard() override { Tell("ENHAN00101"); }
  void DropToBaseCard(const MyCardRef& cardPrev, const MyCardRef& cardDropped) override;
  void onSetBaseCard() override;
  bool AdditionalCheckEnableAsMaterialCard(const MyCardRef& card) override;
  void SetMaterialCardData(int idxMtrl, const MyCardRef& card) override;
  void onRemoveMaterialCard(int idxMtrl, const MyCardRef& card) override;
  void onMaterialCardListChanged() override;
  void ApplyComposeDataToMaterialCardList() override;
  bool checkComfirmValidCards() override;
  void CheckMaterialCardsWithLimitBreakMtrlOnlyCard() override;
  void doConfirmCompose() override;
  void OnResultSucc(UserData_EnhanceResult& result) override;

  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  void refreshEnableGetExpAndCost();
  // True rewrites the current side as well, as a new base card needs; false leaves it as it is.
  void refreshResultPreviewList(bool bJustSetBaseCard);
  // May be null; look before use.
  UIEnhanceMtrlCardList* mtrlCells() const;

  void GoOnWithLesson();
  void OnNaviStep(int step);
  void PointOut(SceneObject* object);  // null: nothing any more
  void ShowNaviEffect(bool bShow, bool bBaseCard);

  Ref<SceneObject> m_naviRoot, m_naviEfxTargetCard, m_naviArrowToBaseCard, m_naviArrowToMtrlCard;
  Ref<SceneObject> m_rootEnableGetExp;
  Ref<UITextConverter> m_enableGetExp;
  Ref<UIEnhanceResultPreviewList> m_resultPreviewList;
  Ref<WinCardEnhanceSettings> m_winEnhanceSettings;
  // The mark on the current drag target; null when PointOut was last given nothing.
  Ref<UINaviBase> m_naviObj;
  SCENE_FIELDS(WinCardComposeWithMtrlCardBase, m_naviRoot, m_naviEfxTargetCard, m_naviArrowToBaseCard,
               m_naviArrowToMtrlCard, m_rootEnableGetExp, m_enableGetExp, m_resultPreviewList, m_winEnhanceSettings)
  SCENE_HANDLERS(OnClickSetting, RecvResult, Recv_Rpy_Navigation_Complete)
};
