/*
 * Declares the island as the map sees it, through IWarIsland, owning its bases and referring to
 * its scene objects.
 */
#pragma once

#include "war/map/IWarMap.h"

class UIWarIsland;

// An island with its bases.
class WarIsland final : public IWarIsland, public RefTarget {
 public:
  static std::unique_ptr<IWarIsland> Create(int warID, int island) {
    return std::make_unique<WarIsland>(warID, island);
  }
  WarIsland(int warID, int island);

  SceneObject* IslandTransform() const override;
  SceneObject* BaseRootTransform() const override { return m_baseRootObj.Get(); }
  // A reference to the island's own list, which Release empties; don't keep iterators across that
  // call.
  const std::vector<WarBaseRef>& WarBaseListEnumrator() const override { return m_baseList; }
  void Release() override;
  WarBaseRef GetWarBase(int basePID) const override;
  WarBaseRef GetWarBase(int basePID, bool isNext) const override;
  void InitAddEvent() override;
  void SetButtonActive(bool isActive) override;
  void SetIslandNameImgActive(bool isActive);
  void ChangeWarBaseLODEvent(WarDefine::WAR_BASE_LOD lod) override;

 private:
  int m_islandPID;
  // In the order of the table of positions, which is also the order of next and previous.
  std::vector<WarBaseRef> m_baseList;
  Ref<UIWarIsland> m_IslandObj;
  Ref<SceneObject> m_baseRootObj;
};
