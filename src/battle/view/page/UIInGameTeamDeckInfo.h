#pragma once

#include <string>
#include <vector>

#include "framework/lists/UIFixedList.h"
#include "platform/draw/Forward.h"
#include "platform/ui/Toggle.h"

// The decks that a team has left, when it came with several.
class UIInGameTeamDeckIconList : public UIFixedComponentList<Toggle> {
 public:
  void Init(int cntDeck);
  void SetDeckFirstIndex(int idxDeck);

 private:
  SCENE_FIELDS(UIFixedListBase)
};

// Who fights on one side.
class UIInGameTeamDeckInfo : public BehaviourEx {
 public:
  void OnLoadingDone(std::vector<std::string> deckNames);
  void SetDeckNameFirstIndex(int idxDeck);

 private:
  Ref<Text> m_txtDeckName;
  Ref<UIInGameTeamDeckIconList> m_deckIconList;
  std::vector<std::string> m_deckNames;
  int m_firstDeckIndex = -1;
  SCENE_FIELDS(BehaviourEx, m_txtDeckName, m_deckIconList)
};
