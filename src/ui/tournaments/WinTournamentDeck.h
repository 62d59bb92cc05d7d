#pragma once

#include "model/decks/UserData_MyDeckEdit.h"
#include "ui/decks/info/WinDeck.h"

class Selectable;
class UIWarDeckRule;

struct WinTournamentDeckOpenParam : IWinOpenParam {
  explicit WinTournamentDeckOpenParam(bool isGetReady) : m_isGetReady(isGetReady) {}
  bool m_isGetReady;  // for good: he won't choose another deck in this tournament
};

// The decks that the player can send into a tournament. In front stands the one that he has sent already.
class UITournamentDeckScrollContent : public UIDeckScrollContentMine {
 protected:
  int getDeckCount() const override;
  int getCurrDeckIndex() override;
  DeckRef getCurrDeck() override;
  DeckRef getDeck(int i, bool bSetAsCurrEditDeck) override;

 private:
  SCENE_FIELDS(UIDeckScrollContentMine)
};

// The copy in which the deck that he has sent is edited.
class UIDeckScrollContentTournament : public UIDeckScrollContent {
 public:
  using EditRef = std::shared_ptr<UserData_MyDeckEdit>;

  void SetFuncSetCurrDeckData(Delegate<void(int, const DeckRef&)> fn) { m_onSetCurrDeckData = std::move(fn); }
  EditRef GetCurrDeck() const;
  void CurDeckDataRefresh();
  bool IsValidBattleStart() const;  // says why not

  void OnDestroy() override;

 protected:
  int getDeckCount() const override;
  int getCurrDeckIndex() override;
  DeckRef getCurrDeck() override;
  DeckRef getDeck(int i, bool bSetAsCurrEditDeck) override;
  void setCurrDeckData(int idxData, const DeckRef& data) override;

 private:
  Delegate<void(int, const DeckRef&)> m_onSetCurrDeckData;
  SCENE_FIELDS(UIDeckScrollContent)
};

// The player chooses the deck for his next battle of the tournament, and is ready with it.
class WinTournamentDeck : public WinDeck {
 public:
  void OnClickEditDeck(Ref<UILinkerByGUID> linker);
  void OnClickDeckListPopup();
  void OnClickDeckList();
  void OnClickReady();

  void OnDestroy() override;

 protected:
  DeckDefine::DECK_EDIT_TYPE DeckEditType() const override { return DeckDefine::DECK_EDIT_TYPE::TOURNAMENT; }
  void SetDeckNoText(UITextConverter& ui, int idx) override;
  void setCurrDeckData(int idxData, const MyDeckRef& data) override;
  void setDeckInfo(const MyDeckRef& data) override;

  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  void SetUseBattlePower();
  void Send_Req_Tournament_Ready();

  Ref<UIWarDeckRule> m_uiDeckRule;
  Ref<SceneObject> m_rootBattlePower, m_tournamentDeckMark;
  Ref<Text> m_useBattlePower;
  std::vector<Ref<Selectable>> m_ui;  // only for decks of his own
  bool m_isGetReady = false, m_isTournamentDeckEmpty = true;
  MyDeckRef m_currSelectDeck;
  SCENE_FIELDS(WinDeck, m_uiDeckRule, m_rootBattlePower, m_useBattlePower, m_tournamentDeckMark, m_ui)
  SCENE_HANDLERS(OnClickEditDeck, OnClickDeckListPopup, OnClickDeckList, OnClickReady)
};
