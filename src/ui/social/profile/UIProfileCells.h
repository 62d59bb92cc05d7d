#pragma once

#include <optional>

#include "framework/lists/UIScrollCell.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "net/records/Friend.h"
#include "ui/decks/board/UIDeckCell.h"

class UIDeck;
class UIDeckSkillIcon;
class UserData_DeckSkill;

// A place of a deck that somebody may keep to himself: then only the back of a card is seen.
class UIProfileDeckCell : public UIDeckCellT<DeckCellData, UICardBase, UserData_Card> {
 public:
  void LinkToDeckCellData(DeckCellData* cellData, IDeckEdit* owner, bool bHideInfo) override;
  void OnClick();

 private:
  Ref<SceneObject> m_backCover;
  SCENE_FIELDS(UIDeckCellBase, m_backCover)
  SCENE_HANDLERS(OnClick)
};

// A card that he plays often.
class UIProfileCardCell : public BehaviourEx {
 public:
  bool SetData(int cardPID);  // false, and nothing is seen, when there is none
  void OnClick();

  void Awake() override;

 private:
  Ref<UIObjectInstanceMaker> m_cardMaker;
  Ref<UICardSimple> m_card;
  int m_cardPID = 0;
  SCENE_FIELDS(BehaviourEx, m_cardMaker)
  SCENE_HANDLERS(OnClick)
};

// How he came out of a tournament, and with what deck.
class UIProfileTournamentLogCell : public UIScrollCell {
 public:
  void SetData(const TTournament_Profile& tournament);

  void OnCreated() override;
  void OnDisable() override;

 private:
  Ref<Text> m_title;
  Ref<ImageEx> m_trophy;
  Ref<UITextConverter> m_rank, m_deckSkillName;
  Ref<UIDeckSkillIcon> m_deckSkillIcon;
  Ref<UIDeck> m_uiDeck;
  std::optional<TTournament_Profile> m_shown;
  std::shared_ptr<DeckData> m_deck;
  SCENE_FIELDS(UIScrollCell, m_title, m_trophy, m_rank, m_deckSkillName, m_deckSkillIcon, m_uiDeck)
};

// A deck's skill, or that it has none.
void ShowDeckSkill(const UserData_DeckSkill* skill, UIDeckSkillIcon* icon, UITextConverter* name);
