#pragma once

#include "data/DeckDefine.h"
#include "framework/base/BehaviourEx.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "model/decks/DeckData.h"
#include "platform/draw/Forward.h"

class UIDeckPageSlotList;
class UIDeckSkillIcon;

// The face of the card that stands for a deck, as seen through a window.
class UIDeckSlotMainCardImage : public BehaviourEx {
 public:
  void SetMainCard(const UserData_Card* mainCard);  // null: none

  void Awake() override;

 private:
  Ref<SceneObject> m_maskRect, m_imageRect;
  Ref<RawImage> m_mainCardImage;
  float m_imageRectHeight = 0;
  float m_maskCenterY = 1;
  SCENE_FIELDS(BehaviourEx, m_maskRect, m_imageRect, m_mainCardImage)
};

// A deck in short: its number, its face, what it costs, and whether it is locked.
class UIDeckInfoSimple : public BehaviourEx {
 public:
  using DeckRef = std::shared_ptr<UserData_Deck>;

  void SetDeckData(int idxDeck, const UserData_Deck* data);  // null: an empty one

 protected:
  void SetMainCard(const UserData_Deck* deck);
  void ShowLockIcon(bool bShow) { SetActive(m_deckLock, bShow); }
  void SetCost(int costSum);

 private:
  Ref<UITextConverter> m_deckNo;
  Ref<UIDeckSlotMainCardImage> m_mainCardImage;
  Ref<SceneObject> m_deckLock;
  Ref<Text> m_costSum;
  SCENE_FIELDS(BehaviourEx, m_deckNo, m_mainCardImage, m_deckLock, m_costSum)
};

// The same on a page of decks, with its name and the sign of its deck skill. A tap opens it.
class UIDeckSetInfo : public UIDeckInfoSimple {
 public:
  void OnCreated(UIDeckPageSlotList& pageSlotList) { m_deckPageSlotList = &pageSlotList; }
  void SetDeckData(DeckDefine::DECK_LIST_TYPE deckListType, int idxDeck);
  void Recv_Rpy_DeckCardUpdated();
  void Recv_Rpy_DeckNameSet();
  void Recv_Rpy_DeckSkillSet();
  void OnClick();

  void OnDestroy() override;

 private:
  Ref<Text> m_deckName;
  Ref<UIDeckSkillIcon> m_deckSkillIcon;
  Ref<UIDeckPageSlotList> m_deckPageSlotList;
  int m_deckIndex = 0;
  DeckRef m_deckData;
  SCENE_FIELDS(UIDeckInfoSimple, m_deckName, m_deckSkillIcon)
  SCENE_HANDLERS(OnClick)
};
