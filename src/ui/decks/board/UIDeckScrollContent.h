#pragma once

#include "framework/base/BehaviourEx.h"
#include "framework/lists/Forward.h"
#include "framework/windows/Forward.h"
#include "model/battles/UserData_Battle.h"
#include "model/decks/UserData_MyDeck.h"
#include "util/Event.h"

class UIDeckScrollCell;
class UIScrollCell;

// Decks side by side, of which one is in view: that is the current one. Where they come from is up to those who derive.
class UIDeckScrollContent : public BehaviourEx {
 public:
  using DeckRef = std::shared_ptr<UserData_Deck>;

  bool isHideInfo() const { return m_isHideInfo; }
  void SetHideInfo(bool bHide) { m_isHideInfo = bHide; }

  // Shows all of them anew, beginning with the current one.
  void SetDeckCellCount();
  void RefreshView();
  void SetFirstVisibleDeck(int i);
  void FillSmoothScrollDestDataIndex(int& idx) const;  // the one in view, or that will be when the list comes to rest
  // For whoever doesn't wait until the list has come to rest: he means the deck that is on its way.
  void TakeNextDeck();
  UIDeckScrollCell* GetVisibleScrollCell(int idxVisibleCell) const;

  void Awake() override;
  void OnDestroy() override;

 protected:
  virtual int getDeckCount() const = 0;
  virtual int getCurrDeckIndex() = 0;
  virtual DeckRef getCurrDeck() = 0;
  virtual DeckRef getDeck(int i, bool bSetAsCurrEditDeck) = 0;

  virtual void setCurrDeckData(int idxData, const DeckRef& data);
  virtual void setDeckInfo() {}

  const DeckRef& currDeckData() const { return m_deckData; }

 private:
  void RefreshCell(UIScrollCell& cell, int idxData);
  void OnStopScroll(int idxData);

  Ref<UIScrollContent> m_scrollContent;
  DeckRef m_deckData;
  bool m_isHideInfo = false;
  SCENE_FIELDS(BehaviourEx, m_scrollContent)
};

// The player's own: the one in view is the one that he edits.
class UIDeckScrollContentMine : public UIDeckScrollContent {
 public:
  using MyDeckRef = std::shared_ptr<UserData_MyDeck>;
  using DeckList = const std::vector<TDeck>*;

  void SetFuncSetCurrDeckData(Delegate<void(int idxDeck, const MyDeckRef& deck)> fn) {
    m_onSetCurrDeckData = std::move(fn);
  }
  virtual bool IsValidBattleStart() const;  // says why not
  virtual void Recv_Rpy_DeckNameSet(bool /*bSucc*/, DeckList) {}
  virtual void Recv_Rpy_DeckSkillSet() {}

  void OnClickCreateNewDeck(Ref<UILinkerByGUID> linker) { createNewDeckData(nullptr, linker.Get()); }
  void OnClickCopyAndEditDeck(Ref<UILinkerByGUID> linker);
  void OnClickRemoveDeck();
  void OnClickTestBattle(Ref<UILinkerByGUID> linker);

  void OnDestroy() override;

 protected:
  int getDeckCount() const override;
  int getCurrDeckIndex() override;
  DeckRef getCurrDeck() override;
  DeckRef getDeck(int i, bool bSetAsCurrEditDeck) override;
  void setCurrDeckData(int idxData, const DeckRef& data) override;
  void setDeckInfo() override;

  MyDeckRef currDeck() const { return std::dynamic_pointer_cast<UserData_MyDeck>(currDeckData()); }

 private:
  void createNewDeckData(const UserData_MyDeck* src, UILinkerByGUID* linker);
  void removeCurrDeck();

  Ref<SceneObject> m_rootDeckMenu;
  DeckDefine::DECK_EDIT_TYPE m_deckEditType = DeckDefine::DECK_EDIT_TYPE::NORMAL;
  Delegate<void(int, const MyDeckRef&)> m_onSetCurrDeckData;
  SCENE_FIELDS(UIDeckScrollContent, m_rootDeckMenu, m_deckEditType)
  SCENE_HANDLERS(OnClickCreateNewDeck, OnClickCopyAndEditDeck, OnClickRemoveDeck, OnClickTestBattle)
};

// Before a battle.
class UIDeckScrollContentMineExplore : public UIDeckScrollContentMine {
 public:
  void Recv_Rpy_DeckNameSet(bool bSucc, DeckList decks) override;
  void Recv_Rpy_DeckSkillSet() override;

 private:
  SCENE_FIELDS(UIDeckScrollContentMine)
};

// The opponent's.
class UIDeckScrollContentEnemy : public UIDeckScrollContent {
 public:
  using DeckEvent = Event<int, const DeckRef&>;

  // An index below 0: the one to begin with. Null: nobody.
  virtual void SetBattleStageData(const std::shared_ptr<UserData_BattleBase>& data, int deckIndex);
  // Told at once which one it is.
  void AddEventListener(DeckEvent::Listener fn);
  void RemoveEventListener(const DeckEvent::Listener& fn) { m_onCurDeckIndexChangeEvent.Remove(fn); }

  void OnDestroy() override;

 protected:
  virtual int getInitDeckIndex() const { return 0; }
  int getDeckCount() const override;
  int getCurrDeckIndex() override;
  DeckRef getCurrDeck() override { return getDeck(m_currDeckIndex, false); }
  DeckRef getDeck(int i, bool bSetAsCurrEditDeck) override;
  void setCurrDeckData(int idxData, const DeckRef& data) override;

 private:
  std::shared_ptr<UserData_BattleBase> m_battleDataRef;
  int m_currDeckIndex = 0;
  DeckEvent m_onCurDeckIndexChangeEvent;
  SCENE_FIELDS(UIDeckScrollContent)
};
