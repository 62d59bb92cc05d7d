/*
 * Declares the board of the deck editor with the fields above it. The window drives it:
 * SetDeckData starts an edit, the refresh methods follow changes, and ForgetDeck ends it.
 */
#pragma once

#include "framework/pictures/Forward.h"
#include "platform/ui/Forward.h"
#include "ui/cards/SelectableCells.h"
#include "ui/decks/board/UIDeck.h"

class UserData_MyDeckEdit;
class WinDeckEdit;

// The deck that is being edited: its board, and above it its name, its cost, its skill and its lock.
class UIMyDeckEdit : public UIDeck {
 public:
  using DeckRef = std::shared_ptr<UserData_MyDeckEdit>;

  void SetDeckData(WinDeckEdit& ownerWin, const DeckRef& deckData, eCardInfoType showCardInfoType,
                   bool deckNameModifiable);
  // Once the deck is gone, RefreshDeckSkill, OnDeckNameEditConfirm and OnClickDeckLock return at
  // once.
  void ForgetDeck() { m_myDeckEdit = nullptr; }
  void SetDeckName(const std::string& deckName);
  void RefreshDeckSkill();
  void SetShowCardInfoType(eCardInfoType type);
  void OnDeckNameEditConfirm(std::string deckName);
  // Takes indexes that run over the whole board, while ShowNoCardMark takes one line and the rows
  // in it.
  void OnDeckCardSetChanged(const std::vector<int>& changedCells);
  void ShowNoCardMark(int idxLine, const std::vector<int>& rows);

  void OnClickDeckLock();
  void OnClcikChangeDeckSkill();

 protected:
  IDeckEdit* deckEditOwner() const override;

 private:
  void SetDeckCost();
  void SetLock(bool isLock);
  void TakeLock();
  void RefreshLockInfo();
  // Defined in the .cpp, so it can be used only there.
  template <class Fn>
  void WithCell(int idxRow, int idxLine, Fn fn);

  Ref<ImageEx> m_deckSkillIcon, m_imgLock;
  Ref<Text> m_deckSkillName, m_txtCost;
  Ref<InputField> m_inputDeckName;
  Ref<SceneObject> m_objLockBtn;
  // Shared with the window, so both work on the same object.
  DeckRef m_myDeckEdit;
  Ref<WinDeckEdit> m_winDeckEdit;
  int m_costMax = 30;  // 0: it may cost whatever it does
  SCENE_FIELDS(UIDeck, m_deckSkillIcon, m_deckSkillName, m_inputDeckName, m_txtCost, m_objLockBtn, m_imgLock)
  SCENE_HANDLERS(OnClickDeckLock, OnClcikChangeDeckSkill)
};
