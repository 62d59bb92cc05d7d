#pragma once

#include "model/battles/UserData_TestBattle.h"
#include "platform/ui/Forward.h"
#include "ui/decks/board/UIDeckScrollCell.h"
#include "ui/decks/board/UIDeckScrollContent.h"

class UIDeckSkillInfo;

// The decks of one side of a test battle.
class UITestBattleDeckScrollContent : public UIDeckScrollContentEnemy {
 public:
  void SetBattleStageData(const std::shared_ptr<UserData_BattleBase>& data, int deckIndex) override;
  void InitBattleStageData(const std::shared_ptr<UserData_TestBattle>& data);
  void RefreshBattleStageData(const std::shared_ptr<UserData_TestBattle>& data);

  void OnDestroy() override;

 protected:
  int getInitDeckIndex() const override;
  int getDeckCount() const override;
  DeckRef getDeck(int i, bool bSetAsCurrEditDeck) override;

 private:
  bool m_bRightDeck = true;
  std::shared_ptr<UserData_TestBattle> m_testBattleDataRef;
  SCENE_FIELDS(UIDeckScrollContentEnemy, m_bRightDeck)
};

class UITestBattleDeckScrollCell : public UIDeckScrollCell {
  SCENE_FIELDS(UIDeckScrollCell)
};

// One side of a test battle: its decks to turn over, and what there is to know about the one in view.
class UITestBattleDeckList : public Component {
 public:
  using DeckRef = std::shared_ptr<UserData_TestBattleDeck>;
  using BattleRef = std::shared_ptr<UserData_TestBattle>;
  struct Chosen {
    int index = -1;
    DeckRef deck;
  };

  void InitData(const BattleRef& battle);
  void ApplyData(const BattleRef& battle);
  void ChangePos(const BattleRef& battle, int idxDeck);
  void SetCurDeck(int idxDeck, const DeckRef& deck);
  int GetCurDeckIndex() const;  // where the list comes to rest
  void TakeNextDeck() { m_scrollContent->TakeNextDeck(); }
  Chosen GetCurrentDeck() const { return {m_currDeckIndex, m_currDeck}; }
  void SetBeforeBattle(bool bBefore);

  void Awake() override;
  void OnDestroy() override;

 private:
  void SetCurrDeckInfo(int idxDeck, const UIDeckScrollContent::DeckRef& deck);

  Ref<Text> m_txtCost, m_txtDeckName;
  Ref<ScrollView> m_scrollRect;
  Ref<SceneObject> m_objArrow;
  Ref<UITestBattleDeckScrollContent> m_scrollContent;
  Ref<UIDeckSkillInfo> m_deckSkill;
  int m_currDeckIndex = -1;
  DeckRef m_currDeck;
  SCENE_FIELDS(Component, m_txtCost, m_txtDeckName, m_scrollRect, m_objArrow, m_scrollContent, m_deckSkill)
};
