#pragma once

#include "framework/controls/ButtonEx.h"

// Leads from the island in view to a neighbouring one.
class UIWarIslandMoveButton : public ButtonEx {
 public:
  struct IsladnMoveInfo {
    int activeIsland = 0;  // seen from here
    int moveIsland = 0;
    SCENE_RECORD(activeIsland, moveIsland)
  };

  void ActiveButton(int islandIdx);  // -1 for the whole map
  void OnClick_MoveButton();

  void Awake() override;

 private:
  std::vector<IsladnMoveInfo> m_moveInfo;
  IsladnMoveInfo m_curMove;
  SCENE_FIELDS(ButtonEx, m_moveInfo)
};
