#pragma once

#include "framework/windows/Forward.h"
#include "model/growth/ComposeResults.h"
#include "model/growth/UserData_ComposeBase.h"
#include "platform/ui/Forward.h"
#include "ui/cards/WinCardSelectableBase.h"
#include "ui/growth/IWinCardCompose.h"
#include "util/TextArg.h"

class UIComposeBaseCardCell;
class UIComposeCardListBase;
class UIComposeCostButton;

// Base of the pages on which a card grows. The player puts it into a cell, sees the price and what would become of it,
// and confirms; the server's answer is played, and told in a window of its own. See also WinCardComposeOf.
class WinCardComposeBase : public WinCardSelectableBase, public IWinCardCompose {
 public:
  bool SetBaseCard(const MyCardRef& card);  // null: none. False: nothing has changed
  void ForceSetBaseCard(const MyCardRef& card);
  void RefreshCardList();
  void SetCost(int cost);
  static void SetButtonEnable(Selectable* button, bool bEnable);

  void OnClickConfirm();
  void OnClickReset();

  void ReleaseFromDroppableCell(const MyCardRef& card) override;
  void SetComposeSuccAnimationPlayDone() override;
  void NotifyDropCardToDroppableCell(const MyCardRef& cardPrev, const MyCardRef& cardDropped, int isBaseCell) override;
  void OnClickShowCardInfoState(int type) override;

  const char* QuestionBeforeLeaving() override;
  bool OnBackKey() override;
  void OnEnable() override;
  void OnDisable() override;

 protected:
  using ResultRef = std::shared_ptr<UserData_ComposeBaseResult>;

  virtual void RefreshCost();
  virtual void onTrySetInvalidCardAsBaseCard() {}
  virtual void onSetBaseCard() { RefreshCost(); }
  virtual void DropToBaseCard(const MyCardRef& cardPrev, const MyCardRef& cardDropped);
  virtual void DropToOtherCell(const MyCardRef&, const MyCardRef&) {}
  virtual void SetBaseCardRelativeButtonEnable(bool bEnable);

  // From the button to the request: whether anything is missing, what the player may regret, and off it goes.
  virtual bool checkComfirmValidCards();
  virtual void AskToBegin(Action fnYes);
  virtual void CheckMaterialCardsValidBeforComposeStart() { doConfirmCompose(); }
  virtual void doConfirmCompose() = 0;

  // From the answer to its window. Null: the model has found no card for it.
  void PlayResult(ResultRef result);
  void ApplyResultAndOpenResultWindow();
  virtual void OnComposeSuccAnimationPlayStart();
  virtual void OnComposeSuccAnimationPlayDone();
  virtual void ApplyResult(const ResultRef& result) = 0;
  virtual WinOpenArgs MakeResultWinArgs(const ResultRef& result) const = 0;
  virtual void OnResultFail() {}

  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onRestoreFocus() override;

  static void Tell(const std::string& idMsg);
  static void Ask(const std::string& idMsg, Action fnYes, TextArgs args = {});

  const MyCardRef& baseCard() { return composeData().baseCard(); }
  UIComposeBaseCardCell* baseCardCell() const { return m_baseCardCell.Get(); }
  UIComposeCardListBase* composeCardList() const;

 private:
  void OnChangedMoneyPP(int32_t pp);
  void OnChangedMoneyGP(int32_t gp);

  Ref<UIComposeBaseCardCell> m_baseCardCell;
  Ref<Selectable> m_resetButton;
  Ref<UIComposeCostButton> m_costButton;
  Ref<IComposeSuccAnimation> m_composeSuccAnimation;
  Ref<UILinkerWindow> m_winResultLinker;
  ResultRef m_composeResult;  // while its animation plays
  SCENE_FIELDS(WinCardSelectableBase, m_baseCardCell, m_resetButton, m_costButton, m_composeSuccAnimation,
               m_winResultLinker)
  SCENE_HANDLERS(OnClickConfirm, OnClickReset)
};
