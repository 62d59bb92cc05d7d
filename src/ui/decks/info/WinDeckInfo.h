#pragma once

#include "data/DeckDefine.h"
#include "platform/ui/Forward.h"
#include "ui/decks/info/WinDeckInfoBase.h"

class UserData_MyDeck;

// A small question within a window.
class UIPopupBase : public BehaviourEx {
 public:
  void OnCreated() { Show(false); }
  bool ClosePopupByBackKey();  // true when it was open
  void OnClickClose() { Show(false); }

 protected:
  void Show(bool bActive);

 private:
  Ref<SceneObject> m_rootPopup;
  SCENE_FIELDS(BehaviourEx, m_rootPopup)
  SCENE_HANDLERS(OnClickClose)
};

// What shall the deck be called? It closes when the server has taken the name.
class UIPopupEditDeckName : public UIPopupBase {
 public:
  void OpenPopup(const std::shared_ptr<UserData_MyDeck>& deckData);
  void OnClickConfirm();

  void OnDestroy() override;

 private:
  Ref<InputField> m_editDeckName;
  std::shared_ptr<UserData_MyDeck> m_deckData;
  SCENE_FIELDS(UIPopupBase, m_editDeckName)
  SCENE_HANDLERS(OnClickConfirm)
};

class UIPopupDeckDelete : public UIPopupBase {
 public:
  void OpenPopup() { Show(true); }
  void OnClickDeleteDeck();

 private:
  SCENE_FIELDS(UIPopupBase)
  SCENE_HANDLERS(OnClickDeleteDeck)
};

struct WinDeckInfoOpenParam : WinDeckInfoBaseOpenParam {
  using WinDeckInfoBaseOpenParam::WinDeckInfoBaseOpenParam;
};

// One of the player's decks, and all that he can do with it. The one that he looks at is the one that he edits.
class WinDeckInfo : public WinDeckInfoBase {
 public:
  static void Open(int idxDeck);

  void OnClickPrevDeck() { ChangeDeckInfoIfValid(deckIndex() - 1); }
  void OnClickNextDeck() { ChangeDeckInfoIfValid(deckIndex() + 1); }
  void OnClickEditDeckName();
  void OnClickEditDeckSkill();
  void OnClickEditDeck();
  void OnClickDeleteDeck();
  void OnClickTestBattle();

  void Recv_Rpy_DeckCardUpdated() { ApplyDeckInfo(); }
  void Recv_Rpy_DeckDelete();
  void Recv_Rpy_DeckSkillSet() { RefreshDeckSkill(); }
  void Recv_Rpy_DeckNameSet(bool bSucc);

  bool OnBackKey() override;

 protected:
  DeckRef FindDeck(const WinDeckInfoBaseOpenParam& opened) override;
  void ApplyDeckInfoSub() override;
  void onCreated() override;

 private:
  void ChangeDeckInfoIfValid(int idxDeck);

  Ref<SceneObject> m_buttonPrevDeck, m_buttonNextDeck;
  Ref<UIPopupEditDeckName> m_popupEditDeckName;
  Ref<UIPopupDeckDelete> m_popupDeckDelete;
  SCENE_FIELDS(WinDeckInfoBase, m_buttonPrevDeck, m_buttonNextDeck, m_popupEditDeckName, m_popupDeckDelete)
  SCENE_HANDLERS(OnClickPrevDeck, OnClickNextDeck, OnClickEditDeckName, OnClickEditDeckSkill, OnClickEditDeck,
                 OnClickDeleteDeck, OnClickTestBattle, Recv_Rpy_DeckCardUpdated, Recv_Rpy_DeckDelete,
                 Recv_Rpy_DeckSkillSet, Recv_Rpy_DeckNameSet)
};

struct WinDeckInfoSimpleOpenParam : WinDeckInfoBaseOpenParam {
  WinDeckInfoSimpleOpenParam(int idxDeck, DeckDefine::DECK_LIST_TYPE type)
      : WinDeckInfoBaseOpenParam(idxDeck), eDeckType(type) {}
  DeckDefine::DECK_LIST_TYPE eDeckType;
};

// A deck from a list to choose from, with the one button that it was opened for.
class WinDeckInfoSimple : public WinDeckInfoBase {
 public:
  static void Open(int idxDeck, DeckDefine::DECK_LIST_TYPE type);

  void OnClickDeckSelect();
  void OnClickSelectTestBattleLeftDeck() { PutIntoTestBattle(false); }
  void OnClickSelectTestBattleRightDeck() { PutIntoTestBattle(true); }

 protected:
  DeckRef FindDeck(const WinDeckInfoBaseOpenParam& opened) override;
  void ApplyDeckInfoSub() override;
  void OnSelectDone() override;

 private:
  void PutIntoTestBattle(bool bRight);

  Ref<SceneObject> m_btnSelect, m_btnCopy, m_btnTestBattleLeftDeck, m_btnTestBattleRightDeck;
  DeckDefine::DECK_LIST_TYPE m_eDeckType = DeckDefine::DECK_LIST_TYPE::NORMAL;
  SCENE_FIELDS(WinDeckInfoBase, m_btnSelect, m_btnCopy, m_btnTestBattleLeftDeck, m_btnTestBattleRightDeck)
  SCENE_HANDLERS(OnClickDeckSelect, OnClickSelectTestBattleLeftDeck, OnClickSelectTestBattleRightDeck)
};
