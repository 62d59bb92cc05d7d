#pragma once

#include "framework/lists/UIScrollCell.h"
#include "framework/pictures/Forward.h"
#include "model/decks/DeckData.h"

class UIDeck;
class UIDeckSkillLocalizeName;
class UserData_MyDeck;
struct TDeck;

// A deck in a scroll of decks.
class UIDeckScrollCell : public UIScrollCell {
 public:
  using DeckRef = std::shared_ptr<UserData_Deck>;

  void SetData(int idxData, const DeckRef& deckData, bool bHideInfo);

 protected:
  virtual void onSetData(int /*idxData*/, const DeckRef&, bool /*bHideInfo*/) {}

 private:
  Ref<UIDeck> m_uiDeck;
  SCENE_FIELDS(UIScrollCell, m_uiDeck)
};

class UIDeckScrollCellMine : public UIDeckScrollCell {
  SCENE_FIELDS(UIDeckScrollCell)
};

// One that may fight: with its name and its deck skill.
class UIDeckScrollCellBattle : public UIDeckScrollCell {
 public:
  void ApplyDeckSkillData(const std::shared_ptr<UserData_DeckSkill>& deckSkill, uint8_t activeTurn, bool bHideInfo);
  void ApplyDeckNameData(const std::string& newName);

 protected:
  void onSetData(int idxData, const DeckRef& deckData, bool bHideInfo) override;

 private:
  Ref<ImageEx> m_deckSkillIcon;
  Ref<UIDeckSkillLocalizeName> m_deckSkillText;
  Ref<Text> m_txtDeckName;
  SCENE_FIELDS(UIDeckScrollCell, m_deckSkillIcon, m_deckSkillText, m_txtDeckName)
};

// The opponent's. One who was picked at random stays hidden.
class UIDeckScrollCellBattleEnemy : public UIDeckScrollCellBattle {
 protected:
  void onSetData(int idxData, const DeckRef& deckData, bool bHideInfo) override;

 private:
  std::vector<Ref<SceneObject>> m_randomEnemyObjects;
  Ref<Text> m_textCostSum;
  SCENE_FIELDS(UIDeckScrollCellBattle, m_randomEnemyObjects, m_textCostSum)
};

// One of the player's own.
class UIDeckScrollCellBattleMine : public UIDeckScrollCellBattle {
 public:
  void Recv_Rpy_DeckNameSet(const std::vector<TDeck>& decks);
  void Recv_Rpy_DeckSkillSet();

 protected:
  void onSetData(int idxData, const DeckRef& deckData, bool bHideInfo) override;

 private:
  Ref<Text> m_txtDeckNo, m_txtCostSum;
  Ref<ImageEx> m_imgDeckLock;
  std::shared_ptr<UserData_MyDeck> m_deckData;
  SCENE_FIELDS(UIDeckScrollCellBattle, m_txtDeckNo, m_txtCostSum, m_imgDeckLock)
};
