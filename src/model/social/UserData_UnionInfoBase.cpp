#include "model/social/UserData_UnionInfoBase.h"

#include "data/CardTables.h"
#include "data/MapTables.h"
#include "framework/texts/MasterTable_TextBase.h"

void UserData_UnionInfoBase::SetData(const TUnion& data) {
  m_data = data;
  if (m_data.strNotice.empty()) m_data.strNotice = MasterTable_TextBase::GetText("UNION00116");
  m_unionLvData.SetExp(data.iUnionExp);
  m_eliminatorLvData.SetExp(data.iGuardianExp);
  m_masterNation = MasterTable_Nation::GetData(data.byCountry);
  m_masterUnionEmblem = MasterTable_UnionEmblem::GetData(data.iEmblem);
}

void UserData_UnionInfoBase::SetData(int64_t unionNo, const std::string& unionName, int emblemID) {
  m_data.lUnionNo = unionNo;
  m_data.strUnionName = unionName;
  m_masterUnionEmblem = MasterTable_UnionEmblem::GetData(emblemID);
}

void UserData_UnionInfoBase::Recv_Rpy_Union_Supervise(const Rpy_Union_Supervise& reply) {
  m_data.strUnionName = reply.strUnionName;
  m_data.byOpen = reply.byMemberRecruit;
  m_data.strNotice = reply.strNotice;
  m_masterUnionEmblem = MasterTable_UnionEmblem::GetData(reply.iEmblem);
}

std::string UserData_UnionInfoBase::UnionBonusString() const {
  const MasterData_UnionBonusExp* bonus = MasterTable_UnionBonusExp::GetData(m_data.byCurMemberCnt);
  return Format("{0}%", bonus ? bonus->Bonus_Exp : 0);
}

std::string UserData_UnionInfoBase::UnionMemberCountString() const {
  const MasterData_UnionLevel* level = m_unionLvData.masterLevel();
  return CommonUtil::MakeFractionalString(CurMemberCnt(), level ? level->memberCountMax : 0);
}

const MasterData_Card* UserData_UnionInfoBase::EliminatorMasterCardData() const {
  return m_masterNation ? MasterTable_Card::GetData(m_masterNation->Eliminator_PID) : nullptr;
}

int UserData_UnionInfoBase::EliminatorTotalHP() const {
  const MasterData_Card* card = EliminatorMasterCardData();
  return EliminatorAddHP() + (card ? card->GetHP() : 0);
}

CBDefine::COUNTRY UserData_UnionInfoBase::Country() const {
  return m_masterNation ? m_masterNation->CountryType() : CBDefine::COUNTRY::SEVENS;
}

std::string UserData_UnionInfoBase::NationNameTextCode() const {
  return m_masterNation ? m_masterNation->Name_String : std::string();
}
