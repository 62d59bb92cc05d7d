/*
 * Declares the page that keeps the player's decks and the popup that picks one of them. The page
 * holds a list made for editing and refreshes it or passes word on when a Recv_ notice comes in.
 * The popup holds a list made for selecting and learns from its own open parameter which decks to
 * offer.
 */
#pragma once

#include "data/DeckDefine.h"
#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"

class UIDeckScrollListForEdit;
class UIDeckScrollListForSelect;
struct Rpy_Deck_Buy;

// All decks of the player, and room for more.
class WinDeckList : public WinPageBase {
 public:
  void OnClickNewDeck();
  void OnClickBuyDeck();

  void Recv_Rpy_NewDeckCreated();
  void Recv_Rpy_DeckCardUpdated(bool bLockDeckChanged);
  void Recv_Rpy_DeckDelete();
  void Recv_Rpy_DeckSkillSet();
  void Recv_Rpy_DeckNameSet();
  // cntDeckOpened is how many places were added, not the new total, which travels in the reply.
  void Recv_Rpy_Deck_Buy(const Rpy_Deck_Buy& reply, int cntDeckOpened, int cntDeckCurr);
  // Here cntDeckMax is the total with the new places included: 12 with 2 opened means that indexes
  // 10 and 11 are new.
  void Recv_DeckCountChanged(int cntDeckOpened, int cntDeckMax, int cntDeckCurr);

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  Ref<UIDeckScrollListForEdit> m_deckScrollList;
  SCENE_FIELDS(WinPageBase, m_deckScrollList)
  SCENE_HANDLERS(OnClickNewDeck, OnClickBuyDeck, Recv_Rpy_NewDeckCreated, Recv_Rpy_DeckCardUpdated, Recv_Rpy_DeckDelete,
                 Recv_Rpy_DeckSkillSet, Recv_Rpy_DeckNameSet, Recv_Rpy_Deck_Buy, Recv_DeckCountChanged)
};

// Carries the list type from Open to onSetOpenArgs, which gets it back with a dynamic_cast.
struct WinDeckSelectListOpenParam : IWinOpenParam {
  explicit WinDeckSelectListOpenParam(DeckDefine::DECK_LIST_TYPE type) : eDeckType(type) {}
  DeckDefine::DECK_LIST_TYPE eDeckType;
};

// Lets the player choose one of them: to fight with it, to copy it, or for a test battle.
class WinDeckSelectList : public WinPopupBase {
 public:
  static void Open(DeckDefine::DECK_LIST_TYPE type);

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  Ref<UITextConverter> m_title;
  Ref<UIDeckScrollListForSelect> m_deckScrollList;
  SCENE_FIELDS(WinPopupBase, m_title, m_deckScrollList)
};
