/*
 * Ties the shared compose page to the limit break's own data and result types. The base classes
 * drive the flow and call these overrides when cards change, at confirmation, around the animation
 * and on success. Cell and list are looked up through the base class at each use, not kept here.
 */
#pragma once

#include "model/growth/UserData_LimitBreak.h"
#include "ui/growth/WinCardComposeOf.h"
#include "ui/growth/WinCardMultiComposeWithMtrlCardBase.h"

class UILimitBreakBaseCardCell;
class UILimitBreakMtrlList;

// The page on which a card's highest level is raised.
class WinCardLimitBreak
    : public WinCardComposeOf<WinCardMultiComposeWithMtrlCardBase, UserData_LimitBreak, UserData_LimitBreakResult> {
 public:
  int helpPID() const override { return 12; }
  void NotifyChangeMaterialCards(const MyCardRef& cardPrev, const MyCardRef& cardDropped) override;

 protected:
  void onTrySetInvalidCardAsBaseCard() override;
  void onMaterialCardListChanged() override;
  // Whichever card was removed, the whole list is filled again from the compose data.
  void onRemoveMaterialCard(int, const MyCardRef&) override { ApplyComposeDataToMaterialCardList(); }
  void ApplyComposeDataToMaterialCardList() override;
  void OnReqComposeCountChanged() override;

  bool checkComfirmValidCards() override;
  void CheckMaterialCardsWithLimitBreakMtrlOnlyCard() override;
  void doConfirmCompose() override;

  void OnComposeSuccAnimationPlayStart() override;
  void OnComposeSuccAnimationPlayDone() override;
  void OnResultSucc(UserData_LimitBreakResult& result) override;

 private:
  // Null if there is no cell or it is of another type, so callers test it before use.
  UILimitBreakBaseCardCell* limitBreakCell() const;
  UILimitBreakMtrlList* limitBreakMtrlList() const;

  SCENE_FIELDS(WinCardMultiComposeWithMtrlCardBase)
  SCENE_HANDLERS(RecvResult)
};
