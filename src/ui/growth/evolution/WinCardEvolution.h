/*
 * Declares the page as a set of hooks over WinCardComposeOf. What sets evolution apart is that the
 * recipe chosen in the preview decides which cards and items are needed, and that several cards
 * can be made at once. The hooks therefore read the recipe and the count from composeData() and
 * keep no copy here.
 */
#pragma once

#include "model/growth/UserData_Evolution.h"
#include "ui/growth/WinCardComposeOf.h"
#include "ui/growth/WinCardMultiComposeWithMtrlCardBase.h"

class UIEvolutionBaseCardCell;
class UIEvolutionResultPreview;

// The page on which a card becomes another one, at the price of its copies and of items.
class WinCardEvolution
    : public WinCardComposeOf<WinCardMultiComposeWithMtrlCardBase, UserData_Evolution, UserData_EvolutionResult> {
 public:
  int helpPID() const override { return 13; }
  void OnClickReqComposeCountInc() override;

 protected:
  using Recipe = UserData_Evolution::ResultPreviewData;

  void onCreated() override;
  void onRefresh() override;
  void onTrySetInvalidCardAsBaseCard() override;
  void onSetBaseCard() override;
  void DropToBaseCard(const MyCardRef& cardPrev, const MyCardRef& cardDropped) override;

  // A recipe that takes no cards leaves nothing to recommend.
  bool isNeedRecommendButtonEnable() override { return composeData().IsNeedMtrlCards(); }
  bool AdditionalCheckEnableAsMaterialCard(const MyCardRef& card) override;
  bool CheckValidComposeCardStateAndOpenMessageBox(const MyCardRef& card, const Action& fnYes,
                                                   const Questions& questions) override;
  // Follows the chosen recipe, so the question in AskToBegin names the card that is to come beside
  // the present one.
  std::string NameOfGrown() override;
  void AskToBegin(Action fnYes) override;
  void onMaterialCardListChanged() override;
  void onRemoveMaterialCard(int, const MyCardRef&) override {}
  // Applying the data and changing the list end in the same redraw, of the cards, the cost and the
  // preview.
  void ApplyComposeDataToMaterialCardList() override { onMaterialCardListChanged(); }

  void OnReqComposeCountChanged() override;
  // A step either way makes the recommend button usable again, as a new recipe does.
  void OnReqComposeCountDec() override { SetRecommendButtonEnable(true); }
  void OnReqComposeCountInc() override { SetRecommendButtonEnable(true); }

  bool checkComfirmValidCards() override;
  void doConfirmCompose() override;
  void OnResultSucc(UserData_EvolutionResult& result) override;

 private:
  void OnChangeCurrRecipe(const Recipe* recipe);
  UIEvolutionBaseCardCell* evolutionCell() const;

  Ref<UIEvolutionResultPreview> m_resultPreview;
  SCENE_FIELDS(WinCardMultiComposeWithMtrlCardBase, m_resultPreview)
  SCENE_HANDLERS(RecvResult)
};
