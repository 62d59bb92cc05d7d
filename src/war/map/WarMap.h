/*
 * Declares the map that callers get from Create as an IWarMap, which they then own. Its getters
 * give out references to the map's own events and score list, so these hold only as long as the
 * map lives. The setters that others have to hear of raise an event after storing the new value.
 */
#pragma once

#include <array>
#include <map>

#include "war/map/IWarMap.h"

// The map of one war: its islands, how near they are seen, and how the nations stand.
class WarMap final : public IWarMap {
 public:
  using LOD = WarDefine::WAR_BASE_LOD;

  static std::unique_ptr<IWarMap> Create(int warID) { return std::make_unique<WarMap>(warID); }
  explicit WarMap(int warID);

  int WarID() const override { return m_warID; }
  LOD WarBaseLOD() const override { return m_baseLOD; }
  WarBaseLODChangeEvent& WarBaseLODEvent() override { return m_warBaseLODChangeEvent; }
  const std::vector<WarDefine::TWarScore>& WarScoreList() const override { return m_warScoreList; }
  WarScoreChangeEvent& ScoreChangeEvent() override { return m_scoreChangeEvent; }
  CBDefine::COUNTRY JoinCountry() const override { return m_joinCountry; }

  void InitWarBaseLine() override;
  void InitAddEvent() override;
  void Release() override;
  WarBaseRef GetWarBase(int basePID) const override;
  WarBaseRef GetWarBase(int basePID, bool isNext) const override;
  void SetBaseLOD(LOD lod) override;
  void SetScore(std::vector<WarDefine::TWarScore> scores) override;
  void SetGuardianData(const std::vector<WarDefine::TWarGuardian>& guardians) override;
  void SetJoinCountry(CBDefine::COUNTRY country) override { m_joinCountry = country; }
  void SetIslandButtonActive(int island, bool isActive) override;
  void ChangeWarBaseLODEvent(LOD lod) override;

 private:
  void SetBaseLine(LOD lod);

  int m_warID;
  // The constructor fills every slot, and the methods call through them without asking for null.
  std::array<std::unique_ptr<IWarIsland>, WarDefine::WAR_MAP_ISLAND_COUNT> m_islandList;
  // Shared, because a line is also handed to the bases at its ends.
  std::vector<std::shared_ptr<WarBaseLine>> m_baseLineList;
  // Starts as NONE, so a first SetBaseLOD with NONE changes nothing and raises nothing.
  LOD m_baseLOD = LOD::NONE;
  WarBaseLODChangeEvent m_warBaseLODChangeEvent;
  CBDefine::COUNTRY m_joinCountry = CBDefine::COUNTRY::NONE;
  // In the order SetScore has sorted it, not in the order of the reply.
  std::vector<WarDefine::TWarScore> m_warScoreList;
  WarScoreChangeEvent m_scoreChangeEvent;
  std::map<int, WarDefine::TWarGuardian> m_guardianDic;
};
