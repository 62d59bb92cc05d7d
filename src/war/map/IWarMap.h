#pragma once

#include <memory>
#include <string>
#include <vector>

#include "data/WarDefine.h"
#include "platform/core/SceneObject.h"
#include "util/Event.h"
#include "war/map/WarBaseStateData.h"

class WarBaseLine;

// The map of a war: five islands with their bases, and lines between bases that lie side by side. It is what the player
// sees; the replies of the server write into it, and windows read it.

class IWarBase {
 public:
  using COUNTRY = CBDefine::COUNTRY;
  virtual ~IWarBase() = default;

  virtual int PID() const = 0;
  virtual SceneObject* BaseTransform() const = 0;  // null once it has left the screen, as the others below
  virtual WarBaseStateData& BaseStateData() = 0;
  // Of the last battle, during the truce that follows it.
  virtual WarDefine::BATTLE_RESULT_TYPE BattleResult() const = 0;
  virtual WarDefine::OCCUPATION_RESULT_TYPE OccupationResult() const = 0;
  virtual COUNTRY AtkableCountryDuringTruceState() const = 0;
  virtual int BattleSeq() const = 0;  // how many battles there have been for it

  // What the tables know of it.
  virtual int BaseOwnerIslandPID() const = 0;
  virtual int ConnectBaseCount() const = 0;
  virtual int BaseType() const = 0;
  virtual const std::string& BaseTypeName() const = 0;  // a text id
  virtual int BaseMaxHP() const = 0;
  virtual int BasePoint() const = 0;      // for taking it
  virtual int BaseTimePoint() const = 0;  // for holding it
  virtual bool IsDeclareWar() const = 0;
  virtual bool IsDeployEliminator() const = 0;
  virtual std::string BaseImageName() const = 0;     // on its island, in the colour of its owner
  virtual std::string WarBaseImageName() const = 0;  // on the whole map
  virtual int BaseImportant() const = 0;             // above 0 it shows on the whole map
  virtual std::string GetWarIslandTextID() const = 0;

  virtual void InitEvent() = 0;
  virtual void Release() = 0;
  // The two ends of a line to a neighbour. Both are null when that isn't on the map.
  virtual void GetConnectBase(int index, std::shared_ptr<IWarBase>& left, std::shared_ptr<IWarBase>& right) const = 0;
  virtual bool ExistOwnerCountryOfConnectBase(COUNTRY country) const = 0;
  virtual void AddBaseLine(const std::shared_ptr<WarBaseLine>& line) = 0;
  virtual void SetUIBaseLOD(WarDefine::WAR_BASE_LOD lod) = 0;

  // What the server tells. The base on the screen follows with SetDeclareCountry, so that comes last.
  virtual void SetStateData(COUNTRY owner, WarDefine::WAR_BASE_STATE state, int hp) = 0;
  virtual void SetDeclareCountry(COUNTRY atk, COUNTRY def, COUNTRY destroy) = 0;
  virtual void SetDeclareAtkData(COUNTRY country, const std::string& user, const std::string& unionName,
                                 uint8_t joined) = 0;
  virtual void SetDeclareDefData(COUNTRY country, const std::string& user, const std::string& unionName,
                                 uint8_t joined) = 0;
  virtual void SetBaseDestroyData(COUNTRY country, int64_t unionNo, const std::string& unionName) = 0;
  virtual void SetIsDeckSetting(bool isDeckSetting) = 0;
  virtual void SetBattleResult(WarDefine::BATTLE_RESULT_TYPE battle, WarDefine::OCCUPATION_RESULT_TYPE occupation,
                               COUNTRY atkable) = 0;
  virtual void AddBattleJoinUserCount(WarDefine::WAR_DECLARE_TYPE type) = 0;
  virtual void SetBattleSeq(int seq) = 0;
  virtual void SetWarBaseEffect(WarDefine::WAR_BASEPOS_EFFECT_TYPE effect) = 0;
};
using WarBaseRef = std::shared_ptr<IWarBase>;

class IWarIsland {
 public:
  virtual ~IWarIsland() = default;

  virtual SceneObject* IslandTransform() const = 0;
  virtual SceneObject* BaseRootTransform() const = 0;
  virtual const std::vector<WarBaseRef>& WarBaseListEnumrator() const = 0;
  virtual void Release() = 0;
  virtual WarBaseRef GetWarBase(int basePID) const = 0;
  // The one behind or before it on the same island; after the last comes the first.
  virtual WarBaseRef GetWarBase(int basePID, bool isNext) const = 0;
  virtual void InitAddEvent() = 0;
  virtual void SetButtonActive(bool isActive) = 0;
  virtual void ChangeWarBaseLODEvent(WarDefine::WAR_BASE_LOD lod) = 0;
};

class IWarMap {
 public:
  using WarBaseLODChangeEvent = Event<WarDefine::WAR_BASE_LOD>;
  using WarScoreChangeEvent = Event<const std::vector<WarDefine::TWarScore>&>;
  virtual ~IWarMap() = default;

  virtual int WarID() const = 0;
  virtual WarDefine::WAR_BASE_LOD WarBaseLOD() const = 0;
  virtual WarBaseLODChangeEvent& WarBaseLODEvent() = 0;
  virtual const std::vector<WarDefine::TWarScore>& WarScoreList() const = 0;  // the best nation first
  virtual WarScoreChangeEvent& ScoreChangeEvent() = 0;
  virtual CBDefine::COUNTRY JoinCountry() const = 0;  // the player fights for it

  virtual void InitWarBaseLine() = 0;
  virtual void InitAddEvent() = 0;
  virtual void Release() = 0;
  virtual WarBaseRef GetWarBase(int basePID) const = 0;
  virtual WarBaseRef GetWarBase(int basePID, bool isNext) const = 0;
  virtual void SetBaseLOD(WarDefine::WAR_BASE_LOD lod) = 0;
  virtual void SetScore(std::vector<WarDefine::TWarScore> scores) = 0;
  virtual void SetGuardianData(const std::vector<WarDefine::TWarGuardian>& guardians) = 0;
  virtual void SetJoinCountry(CBDefine::COUNTRY country) = 0;
  virtual void SetIslandButtonActive(int island, bool isActive) = 0;
  virtual void ChangeWarBaseLODEvent(WarDefine::WAR_BASE_LOD lod) = 0;  // without keeping it in mind
};
