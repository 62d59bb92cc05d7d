/*
 * Builds an island with its bases and passes changes of the view on to them. The constructor makes
 * the island's scene object and then a WarBase for each position of this war that lies on the
 * island. InitAddEvent has to follow once WarManager holds the map, and from then on
 * ChangeWarBaseLODEvent decides what is visible. Release ends the bases before their list is
 * cleared.
 */
#include "war/map/WarIsland.h"

#include <algorithm>

#include "data/WarTables.h"
#include "util/Format.h"
#include "war/map/UIWarIsland.h"
#include "war/map/WarBase.h"
#include "war/map/WarManager.h"

WarIsland::WarIsland(int warID, int island) : m_islandPID(island) {
  const std::string name = Format("Island_{0}", island);
  if (SceneObject* made = WarManager::CreateWarIsland(island)) {
    made->SetName(name);
    m_IslandObj = made->Get<UIWarIsland>();
  }
  // Without this object the island still gets its bases; only its picture, button and name are
  // missing.
  if (m_IslandObj) {
    m_IslandObj->SetIslandIndex(island);
    if (const MasterData_WarIsland* row = MasterTable_WarIsland::GetData(island))
      m_IslandObj->SetIslandImage(row->imageName);
  }
  const auto* places = MasterTable_War::GetWarBasePosEnumrator(warID);
  // A war without positions leaves the list empty and the root null, so BaseRootTransform() can
  // return null.
  if (!places) return;
  SceneObject& root = SceneObject::Create(name, WarManager::GetDisplayLyer(WarDefine::WAR_DISPLAY_LAYER::BASE));
  m_baseRootObj = &root;
  for (const auto& [basePID, place] : *places)
    if (place.islandPID == island) m_baseList.push_back(WarBase::Create(warID, basePID, root));
}

SceneObject* WarIsland::IslandTransform() const {
  return m_IslandObj ? &m_IslandObj->Owner() : nullptr;
}

void WarIsland::Release() {
  for (const WarBaseRef& base : m_baseList) base->Release();
  m_baseList.clear();
  m_baseRootObj = nullptr;
}

WarBaseRef WarIsland::GetWarBase(int basePID) const {
  const auto found = std::ranges::find(m_baseList, basePID, [](const WarBaseRef& base) { return base->PID(); });
  return found == m_baseList.end() ? nullptr : *found;
}

WarBaseRef WarIsland::GetWarBase(int basePID, bool isNext) const {
  const auto found = std::ranges::find(m_baseList, basePID, [](const WarBaseRef& base) { return base->PID(); });
  if (found == m_baseList.end()) return nullptr;
  const size_t count = m_baseList.size(), index = found - m_baseList.begin();
  // Goes round in a circle: with 5 bases, the one before index 0 is (0 + 4) % 5 = 4, and the one
  // after index 4 is 0. Adding count - 1 avoids going below zero in an unsigned type. A lone base
  // is its own neighbour.
  return m_baseList[(index + (isNext ? 1 : count - 1)) % count];
}

void WarIsland::InitAddEvent() {
  // Passes false because raising at once would reach every listener already added, once for each
  // island.
  WarManager::AddLODChangeEvent({this, &WarIsland::ChangeWarBaseLODEvent}, false);
  for (const WarBaseRef& base : m_baseList) base->InitEvent();
}

void WarIsland::SetButtonActive(bool isActive) {
  if (m_IslandObj) m_IslandObj->SetButtonActive(isActive);
}

void WarIsland::SetIslandNameImgActive(bool isActive) {
  if (m_IslandObj) m_IslandObj->SetIslandNameImgActive(isActive);
}

void WarIsland::ChangeWarBaseLODEvent(WarDefine::WAR_BASE_LOD lod) {
  const bool isOnIsland = lod == WarDefine::WAR_BASE_LOD::ISLAND, isOnMap = lod == WarDefine::WAR_BASE_LOD::MAP;
  // The viewed index must be set before the event is raised. With island 2 in view, island 3 is
  // hidden; outside the island view both are shown.
  BehaviourEx::SetActive(m_IslandObj, !isOnIsland || m_islandPID == WarManager::IslandViewIndex());
  SetButtonActive(isOnMap);
  SetIslandNameImgActive(isOnMap);
  for (const WarBaseRef& base : m_baseList) base->SetUIBaseLOD(lod);
}
