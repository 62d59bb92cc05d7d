/*
 * Shows a button only where its scene data names a way on from the island in view. ActiveButton
 * remembers that way for the click to follow.
 */
#include "war/map/UIWarIslandMoveButton.h"

#include <algorithm>

#include "war/map/WarManager.h"

REGISTER_SCENE_CLASS(UIWarIslandMoveButton)

void UIWarIslandMoveButton::Awake() {
  ButtonEx::Awake();
  onClick.Add(this, &UIWarIslandMoveButton::OnClick_MoveButton);
}

void UIWarIslandMoveButton::ActiveButton(int islandIdx) {
  const auto found = std::ranges::find(m_moveInfo, islandIdx, &IsladnMoveInfo::activeIsland);
  const bool leadsOn = islandIdx >= 0 && found != m_moveInfo.end();
  if (leadsOn) m_curMove = *found;
  SetActive(leadsOn);
}

void UIWarIslandMoveButton::OnClick_MoveButton() {
  // The island comes before the level, because bases compare their own island with the one in view
  // when the level reaches them.
  WarManager::SetIslandView(m_curMove.moveIsland);
  WarManager::ForceChangeWarBaseLODEvent(WarDefine::WAR_BASE_LOD::ISLAND);
}
