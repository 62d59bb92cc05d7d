/*
 * Keeps one island object per index and passes lookups, forced levels of detail and the release on
 * to them, while the lines between bases, the scores and the guardians stay with the map itself.
 * The bases have to be there before InitWarBaseLine, which walks them and hands out the lines.
 * After that, a new level from SetBaseLOD reaches the lines directly, and everyone else through
 * the event.
 */
#include "war/map/WarMap.h"

#include <algorithm>

#include "util/Format.h"
#include "war/map/WarBaseLine.h"
#include "war/map/WarIsland.h"
#include "war/map/WarManager.h"

WarMap::WarMap(int warID) : m_warID(warID) {
  for (size_t i = 0; i < m_islandList.size(); ++i) m_islandList[i] = WarIsland::Create(warID, static_cast<int>(i));
}

// Two neighbours share their line. It is made by whichever comes first.
void WarMap::InitWarBaseLine() {
  SceneObject* layer = WarManager::GetDisplayLyer(WarDefine::WAR_DISPLAY_LAYER::BASE_LINE);
  SceneObject& between = SceneObject::Create("ExLine", layer);
  for (size_t island = 0; island < m_islandList.size(); ++island) {
    SceneObject& within = SceneObject::Create(Format("BaseLine_{0}", static_cast<int>(island)), layer);
    for (const WarBaseRef& base : m_islandList[island]->WarBaseListEnumrator())
      for (int i = 0; i < base->ConnectBaseCount(); ++i) {
        WarBaseRef left, right;
        base->GetConnectBase(i, left, right);
        if (!left || !right) continue;
        // Left and right are compared in that order: a line from 3 to 5 isn't found as 5 to 3.
        // GetConnectBase must name the ends alike from both sides, or the pair gets two lines.
        const auto known = std::ranges::find_if(m_baseLineList, [&](const auto& line) {
          return line->LeftWarBase() == left.get() && line->RightWarBase() == right.get();
        });
        // Lines inside an island hang under its own object, those from one island to another under
        // "ExLine".
        const bool isWithin = left->BaseOwnerIslandPID() == right->BaseOwnerIslandPID();
        const auto line = known != m_baseLineList.end() ? *known
                                                        : m_baseLineList.emplace_back(std::make_shared<WarBaseLine>(
                                                              *left, *right, isWithin ? within : between));
        base->AddBaseLine(line);
      }
  }
}

void WarMap::InitAddEvent() {
  for (const auto& island : m_islandList) island->InitAddEvent();
}

void WarMap::Release() {
  for (const auto& island : m_islandList) island->Release();
  m_baseLineList.clear();
}

WarBaseRef WarMap::GetWarBase(int basePID) const {
  for (const auto& island : m_islandList)
    if (const WarBaseRef base = island->GetWarBase(basePID)) return base;
  return nullptr;
}

WarBaseRef WarMap::GetWarBase(int basePID, bool isNext) const {
  for (const auto& island : m_islandList)
    if (const WarBaseRef base = island->GetWarBase(basePID, isNext)) return base;
  return nullptr;
}

void WarMap::SetBaseLOD(LOD lod) {
  // Without this, listeners would hear of a level that hasn't changed each time the camera is set.
  if (lod == m_baseLOD) return;
  m_baseLOD = lod;
  SetBaseLine(lod);
  m_warBaseLODChangeEvent.Raise(lod);
}

void WarMap::ChangeWarBaseLODEvent(LOD lod) {
  // m_baseLOD isn't touched, so WarBaseLOD goes on giving the level last set by SetBaseLOD.
  for (const auto& island : m_islandList) island->ChangeWarBaseLODEvent(lod);
  SetBaseLine(lod);
}

void WarMap::SetBaseLine(LOD lod) {
  for (const auto& line : m_baseLineList) line->SetActive(lod);
}

void WarMap::SetScore(std::vector<WarDefine::TWarScore> scores) {
  // The highest score comes first; on equal scores the lower country number does, so the order
  // doesn't depend on how the list came in.
  std::ranges::sort(scores, [](const WarDefine::TWarScore& a, const WarDefine::TWarScore& b) {
    return a.score != b.score ? a.score > b.score : a.country < b.country;
  });
  m_warScoreList = std::move(scores);
  m_scoreChangeEvent.Raise(m_warScoreList);
}

void WarMap::SetGuardianData(const std::vector<WarDefine::TWarGuardian>& guardians) {
  // The new list replaces the old one whole. If a base is named twice, the later guardian stays.
  m_guardianDic.clear();
  for (const WarDefine::TWarGuardian& guardian : guardians) m_guardianDic[guardian.warBasePID] = guardian;
}

void WarMap::SetIslandButtonActive(int island, bool isActive) {
  if (island >= 0 && island < std::ssize(m_islandList)) m_islandList[island]->SetButtonActive(isActive);
}
