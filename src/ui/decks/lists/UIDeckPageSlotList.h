#pragma once

#include "framework/lists/UIFixedList.h"
#include "ui/decks/lists/UIDeckSetInfo.h"

class UIDeckScrollList;

// A place for a deck: it holds one, waits for one, or has yet to be bought.
class UIDeckSlot : public BehaviourEx {
 public:
  void OnCreated(UIDeckPageSlotList& pageSlotList);
  void SetDeckData(DeckDefine::DECK_LIST_TYPE deckListType, int i);
  void SetAsNewDeck() { ShowOnly(m_rootNewDeck); }
  void SetAsEmptyDeck() { ShowOnly(m_rootEmpty); }
  void SetAsEnableBuyDeck() { ShowOnly(m_rootEnableBuyDeck); }
  void SetAsNotOpenedDeck() { ShowOnly(m_rootNotOpened); }

  UIDeckSetInfo* deckSetInfo() const { return m_rootDeckSetInfo.Get(); }

 private:
  void ShowOnly(const Ref<SceneObject>& root);

  Ref<SceneObject> m_rootNotOpened, m_rootEmpty, m_rootNewDeck, m_rootEnableBuyDeck;
  Ref<UIDeckSetInfo> m_rootDeckSetInfo;
  SCENE_FIELDS(BehaviourEx, m_rootNotOpened, m_rootEmpty, m_rootNewDeck, m_rootEnableBuyDeck, m_rootDeckSetInfo)
};

// One page of them.
class UIDeckPageSlotList : public UIFixedList<UIDeckSlot> {
 public:
  void SetOwner(UIDeckScrollList& deckList);
  int slotCount() const { return m_count; }
  void SetPageData(DeckDefine::DECK_LIST_TYPE deckListType, int idxPage, int cntCellPerPage);
  void Recv_Rpy_DeckCardUpdated();
  // More places can be used now, from that one on.
  void OnNewDeckOpened(int idxDeckOpened, int cntDeckOpened, int cntDeckMax, int cntDeckBuy, int cntDeckCurr);
  void OnClickShowDeck(int idxDeck);

 protected:
  // Both use the next place, where there is such a thing.
  virtual void SetAsNewDeck(int& /*idxObj*/) {}
  virtual void SetAsEnableBuyDeck(int& /*idxObj*/) {}
  void onCreateObject(int i, UIDeckSlot& slot) override;

 private:
  void SetAsEnableBuyDeckSlot(int cntDeckMax, int cntDeckBuy, int& idxObj);

  Ref<UIDeckScrollList> m_deckScrollList;
  int m_startDeckIndex = 0;
  SCENE_FIELDS(UIFixedListBase)
};

class UIDeckPageSlotListForEdit : public UIDeckPageSlotList {
 protected:
  void SetAsNewDeck(int& idxObj) override;
  void SetAsEnableBuyDeck(int& idxObj) override;

 private:
  SCENE_FIELDS(UIDeckPageSlotList)
};

class UIDeckPageSlotListForSelect : public UIDeckPageSlotList {
  SCENE_FIELDS(UIDeckPageSlotList)
};
