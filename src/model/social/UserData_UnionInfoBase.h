#pragma once

#include "data/CBDefine.h"
#include "model/account/UserData_BarqueExp.h"
#include "net/records/Union.h"

struct MasterData_Card;
struct MasterData_Nation;

// A union: players of one nation who help each other, with a guardian of their own.
class UserData_UnionInfoBase {
 public:
  UserData_UnionInfoBase() = default;
  explicit UserData_UnionInfoBase(const TUnion& data) { SetData(data); }
  virtual ~UserData_UnionInfoBase() = default;

  int64_t UnionNo() const { return m_data.lUnionNo; }
  const std::string& UnionName() const { return m_data.strUnionName; }
  int UnionExp() const { return m_data.iUnionExp; }
  const UserData_UnionExp& UnionLvData() const { return m_unionLvData; }
  int64_t LeaderUserNo() const { return m_data.lMasterUserNo; }
  const std::string& LeaderName() const { return m_data.strMasterName; }
  const std::string& Notice() const { return m_data.strNotice; }
  bool MemberRecruit() const { return m_data.byOpen == 1; }
  int64_t CurMemberCnt() const { return m_data.byCurMemberCnt; }
  int64_t SumDonate() const { return m_data.iSumDoate; }
  std::string UnionBonusString() const;  // what so many members bring
  std::string UnionMemberCountString() const;

  int EliminatorExp() const { return m_data.iGuardianExp; }
  const UserData_EliminatorExp& EliminatorLvData() const { return m_eliminatorLvData; }
  int EliminatorAddHP() const { return m_data.iGuardianAddHp; }
  int EliminatorTotalHP() const;

  // Null when no table knows them.
  const MasterData_Nation* MasterNation() const { return m_masterNation; }
  const MasterData_UnionEmblem* MasterUnionEmblem() const { return m_masterUnionEmblem; }
  const MasterData_Card* EliminatorMasterCardData() const;
  CBDefine::COUNTRY Country() const;
  std::string NationNameTextCode() const;

  void SetData(const TUnion& data);
  // All that the login tells.
  void SetData(int64_t unionNo, const std::string& unionName, int emblemID);
  void Recv_Rpy_Union_Supervise(const Rpy_Union_Supervise& reply);

 protected:
  void SetMemberCount(size_t count) { m_data.byCurMemberCnt = static_cast<uint8_t>(count); }

 private:
  TUnion m_data;
  UserData_UnionExp m_unionLvData;
  UserData_EliminatorExp m_eliminatorLvData;
  const MasterData_Nation* m_masterNation = nullptr;
  const MasterData_UnionEmblem* m_masterUnionEmblem = nullptr;
};
