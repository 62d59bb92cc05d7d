/*
 * Holds one base of the war map by joining three sources: fixed rows of master data, the changing
 * WarBaseStateData, and the scene object that shows it. WarIsland creates the bases and calls
 * InitEvent on them later, from InitAddEvent; Release comes before the island drops them. Who owns
 * the base is kept in the state data, which raises an event when the owner changes, while the
 * result and sequence of a battle are kept here. Lines to neighbouring bases are shared with this
 * object and refer back to it by plain reference.
 */
#pragma once

#include "war/map/IWarMap.h"

class UIWarBase;
struct MasterData_WarBase;
struct MasterData_WarBasePosition;

// A base as the map shows it: whose it is, what is fought for it, and its place on the screen.
class WarBase final : public IWarBase, public RefTarget {
 public:
  // Returns shared ownership, so whoever keeps the WarBaseRef keeps the base alive, even after its
  // island has cleared its list.
  static WarBaseRef Create(int warID, int basePID, SceneObject& parent) {
    return std::make_shared<WarBase>(warID, basePID, parent);
  }
  WarBase(int warID, int basePID, SceneObject& parent);

  int PID() const override { return m_PID; }
  // Test the result for null, as WarBaseLine does before it reads positions for its two ends.
  SceneObject* BaseTransform() const override;
  // Hands out the base's own data, not a copy: whatever is set through this reference shows here
  // too.
  WarBaseStateData& BaseStateData() override { return m_baseStateData; }
  WarDefine::BATTLE_RESULT_TYPE BattleResult() const override { return m_battleResult; }
  WarDefine::OCCUPATION_RESULT_TYPE OccupationResult() const override { return m_occupationResult; }
  COUNTRY AtkableCountryDuringTruceState() const override { return m_atkableCountryDuringTruceState; }
  int BattleSeq() const override { return m_battleSeq; }

  int BaseOwnerIslandPID() const override;
  int ConnectBaseCount() const override;
  int BaseType() const override;
  const std::string& BaseTypeName() const override;
  int BaseMaxHP() const override;
  int BasePoint() const override;
  int BaseTimePoint() const override;
  bool IsDeclareWar() const override;
  bool IsDeployEliminator() const override;
  std::string BaseImageName() const override;
  std::string WarBaseImageName() const override;
  int BaseImportant() const override;
  std::string GetWarIslandTextID() const override;

  void InitEvent() override;
  void Release() override;
  void GetConnectBase(int index, WarBaseRef& left, WarBaseRef& right) const override;
  bool ExistOwnerCountryOfConnectBase(COUNTRY country) const override;
  void AddBaseLine(const std::shared_ptr<WarBaseLine>& line) override;
  void SetUIBaseLOD(WarDefine::WAR_BASE_LOD lod) override;

  void SetStateData(COUNTRY owner, WarDefine::WAR_BASE_STATE state, int hp) override;
  void SetDeclareCountry(COUNTRY atk, COUNTRY def, COUNTRY destroy) override;
  void SetDeclareAtkData(COUNTRY country, const std::string& user, const std::string& unionName,
                         uint8_t joined) override;
  void SetDeclareDefData(COUNTRY country, const std::string& user, const std::string& unionName,
                         uint8_t joined) override;
  void SetBaseDestroyData(COUNTRY country, int64_t unionNo, const std::string& unionName) override;
  void SetIsDeckSetting(bool isDeckSetting) override { m_baseStateData.SetIsDeckSetting(isDeckSetting); }
  void SetBattleResult(WarDefine::BATTLE_RESULT_TYPE battle, WarDefine::OCCUPATION_RESULT_TYPE occupation,
                       COUNTRY atkable) override;
  void AddBattleJoinUserCount(WarDefine::WAR_DECLARE_TYPE type) override;
  void SetBattleSeq(int seq) override { m_battleSeq = seq; }
  void SetWarBaseEffect(WarDefine::WAR_BASEPOS_EFFECT_TYPE effect) override;

 private:
  void ChangeBaseOwnerEvent(COUNTRY country);

  int m_PID;
  // Shared ownership here makes no cycle, since a WarBaseLine refers to its two bases by reference
  // only.
  std::vector<std::shared_ptr<WarBaseLine>> m_connectedBaseLine;
  Ref<UIWarBase> m_baseObject;
  // Both rows are references: they must be found at construction, can't be changed afterwards, and
  // have to outlive the base.
  const MasterData_WarBasePosition& m_masterDataWarBasePos;
  const MasterData_WarBase& m_masterDataWarBase;
  WarBaseStateData m_baseStateData;
  // Starts at a real outcome, so the value alone does not tell whether a battle has been decided.
  WarDefine::BATTLE_RESULT_TYPE m_battleResult = WarDefine::BATTLE_RESULT_TYPE::ATK_WIN;
  WarDefine::OCCUPATION_RESULT_TYPE m_occupationResult = WarDefine::OCCUPATION_RESULT_TYPE::FAIL;
  int m_battleSeq = 0;
  COUNTRY m_atkableCountryDuringTruceState = COUNTRY::NONE;
};
