#pragma once

#include "model/decks/UserData_MyDeckEdit.h"
#include "ui/cards/WinCardSelectableBase.h"
#include "ui/common/MenuPages.h"
#include "ui/decks/board/IDeckEdit.h"
#include "ui/decks/edit/WinDeckEditOpenParam.h"

class UIMyDeckEdit;
struct Rpy_DeckSet;

// Where the player builds a deck: its board, and the cards that he has. He works on a copy, which is saved when he
// confirms.
class WinDeckEdit : public WinCardSelectableBase, public IDeckEdit, public IWinBattleSub {
 public:
  using eType = DeckDefine::DECK_EDIT_TYPE;

  static void Open(eType type, bool bEditMode);

  eType deckEditType() const { return m_deckEditType; }
  // The one that is locked; it is saved together with this one.
  void UnlockOtherDeck();

  eCardInfoType showCardInfoType() const override { return WinCardSelectableBase::showCardInfoType(); }
  bool isEnableDropOutOfRange() const override { return true; }
  eInvalidFlag ValidateCardSetToCell(int idxCell, const UserData_MyCard* card, eType& deckType) const override;
  eInvalidFlag ValidateCardExchange(int idxCell1, const UserData_MyCard* card1, int idxCell2,
                                    const UserData_MyCard* card2) const override;
  void NotifyDropCardToDroppableCell(const MyCardRef& cardPrevSet, const MyCardRef& cardDropped, int idxCell) override;
  void NotifyCardExchanged(int idxCell1, int idxCell2) override;
  void NotifyCardReturnToList(const MyCardRef& card, int idxCell) override;
  void NotifyCellSelected(ISelectableCell* cell) override { WinCardSelectableBase::NotifyCellSelected(cell); }

  void OnClickShowCardInfoState(int type) override;
  void OnClickOpenDeckSelectList();
  void OnDeckNameEditConfirm(std::string deckName);
  void OnClickConfirm();
  void Recv_Rpy_DeckSet(bool bSucc, const Rpy_DeckSet* reply);

  int helpPID() const override { return 14; }
  void OnClickClose() override;
  const char* QuestionBeforeLeaving() override { return IsChanged() ? "EDITDECK00107" : nullptr; }
  bool OnBackKey() override;
  void OnDestroy() override;

 protected:
  bool isCheckNewSkillEffect() const override { return true; }
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onRestoreFocus() override;
  void onClosed() override;
  void AdjustLobbyTopInfo(UILinkerLobbyTopBase& linker) override;

 private:
  bool IsChanged() const { return m_deckDataEdit && m_deckDataEdit->IsChanged(); }
  void OnDeckCardSetChanged(int idxCell);
  void RefreshLine(int idxCell);
  void Save(const UserData_MyDeckEdit& deck);

  Ref<UIMyDeckEdit> m_deckEdit;
  Ref<SceneObject> m_rootDeckEditModeOnly;
  eType m_deckEditType = eType::NORMAL;
  std::shared_ptr<UserData_MyDeckEdit> m_deckDataEdit;
  std::shared_ptr<UserData_MyDeckEdit> m_deckDataUnLock;  // the deck that has given its lock away
  int m_savesUnderway = 0;                                // the last reply closes the window
  SCENE_FIELDS(WinCardSelectableBase, m_deckEdit, m_rootDeckEditModeOnly)
  SCENE_HANDLERS(OnClickOpenDeckSelectList, OnDeckNameEditConfirm, OnClickConfirm, Recv_Rpy_DeckSet)
};
