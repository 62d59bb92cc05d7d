#pragma once

#include "framework/tutorial/UINaviBase.h"
#include "model/decks/UserData_MyDeckEdit.h"
#include "platform/ui/Button.h"
#include "ui/account/lesson/UITotorialStepWithVTScriptTag.h"
#include "ui/decks/board/IDeckEdit.h"

class UITutorialCardList;
class UITutorialDeckSetting;

// A new player lines up his first deck: one card comes from the list, one changes its place. At each step only what is
// meant can be touched, and the story goes on when it is done.
class UITutorialDeckEdit : public UITotorialStepWithVTScriptTag, public IDeckEdit, public IWinCardSelectable {
 public:
  using CardRef = IDeckEdit::CardRef;

  // The page is told whenever a step wants it to show this.
  void SetDeckEditData(UserData_MyDeckEdit& deck, const CardRef& card, Delegate<void(bool)> onActivePage);
  void SetNaviStep(int step);
  void OnClick_Confirm();

  eCardInfoType showCardInfoType() const override { return eCardInfoType::None; }
  bool isEnableDropOutOfRange() const override { return true; }
  eInvalidFlag ValidateCardSetToCell(int idxCell, const UserData_MyCard* card,
                                     DeckDefine::DECK_EDIT_TYPE& deckType) const override;
  eInvalidFlag ValidateCardExchange(int idxCell1, const UserData_MyCard* card1, int idxCell2,
                                    const UserData_MyCard* card2) const override;
  void NotifyDropCardToDroppableCell(const CardRef& cardPrevSet, const CardRef& cardDropped, int idxCell) override;
  void NotifyCardExchanged(int idxCell1, int idxCell2) override;
  void NotifyCardReturnToList(const CardRef&, int) override {}
  void NotifyCellSelected(ISelectableCell* cell) override;
  void OnClickShowCardInfoState(int) override {}
  void NotifyCardListRefreshList() override;
  void NotifyCardListRefreshCell(ISelectableCell* cell) override { m_currSelectedCell = cell; }

 private:
  void RefreshNeedCardCellFlagsByLineIndex(int idxLine);
  void EndStep();  // everything is locked again, and the story goes on
  void Select(ISelectableCell* cell);

  Ref<UITutorialCardList> m_cardList;
  Ref<UITutorialDeckSetting> m_deckEdit;
  Ref<UINaviBase> m_naviBase;
  std::vector<Ref<SceneObject>> m_objArray;
  Ref<SceneObject> m_objOutline, m_objFinger, m_objFinger2;
  Ref<Button> m_buttonConfirm;
  Ref<ISelectableCell> m_currSelectedCell;
  Ref<UserData_MyDeckEdit> m_deckDataEdit;
  Delegate<void(bool)> m_onActivePage;
  SCENE_FIELDS(UITotorialStepWithVTScriptTag, m_cardList, m_deckEdit, m_naviBase, m_objArray, m_objOutline, m_objFinger,
               m_objFinger2, m_buttonConfirm)
  SCENE_HANDLERS(SetNaviStep, OnClick_Confirm)
};
