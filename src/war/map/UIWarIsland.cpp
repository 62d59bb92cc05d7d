/*
 * Shows one island with its picture and name, and leads to it when touched. SetIslandIndex has to
 * come before a touch, since OnClickIsland goes to the index kept there.
 */
#include "war/map/UIWarIsland.h"

#include "framework/base/Parts.h"
#include "util/Format.h"
#include "war/map/WarManager.h"

REGISTER_SCENE_CLASS(UIWarIsland)

namespace {
// The one in the middle has the last of the pictures.
int PictureOf(int island) {
  return island == 0 ? WarDefine::WAR_MAP_ISLAND_COUNT : island;
}
}  // namespace

// Names hang above the bases.
void UIWarIsland::SetIslandIndex(int idx) {
  m_idx = idx;
  // Island 2 gets Ribbon_02, as D2 pads the number to two digits.
  SetSprite(m_islandNameBG, Format("Ribbon_{0:D2}", PictureOf(idx)));
  SetSprite(m_islandName, Format("Logo_IslandName_{0:D2}", PictureOf(idx)));
  SceneObject* layer = WarManager::GetDisplayLyer(WarDefine::WAR_DISPLAY_LAYER::BASE_STATE);
  // KeepWorld leaves the ribbon in its place while its parent changes. Without a layer it stays
  // under its old parent.
  if (layer) m_islandNameBG->Owner().SetParent(layer, ePlace::KeepWorld);
}

void UIWarIsland::SetIslandImage(const std::string& imageName) {
  SetSprite(m_islandImg, imageName);
}

void UIWarIsland::SetButtonActive(bool on) {
  m_islandImg->SetRaycastTarget(on);
}

void UIWarIsland::SetIslandNameImgActive(bool on) {
  SetActive(m_islandNameBG, on);
}

void UIWarIsland::OnClickIsland() {
  WarManager::SetIslandView(m_idx);
}
