/*
 * Keeps the player's war points together with the row of the rank table that belongs to them. The
 * row comes either from the points or from a grade the server names, and GetWarGradeRanking()
 * draws the line between the two. Up to that line GetWarRankMasterData looks the row up by points
 * each time it is asked; above it a granted grade stays until SetWarGrade replaces it. The
 * progress rate and text are both built on that lookup.
 */
#include "model/account/UserData_WarRank.h"

#include <algorithm>

#include "framework/base/CommonUtil.h"
#include "net/records/WarBattle.h"

UserData_WarRank::UserData_WarRank(int warPoint, uint8_t warGrade) : m_warPoint(warPoint) {
  SetMasterWarRank();
  SetWarGrade(warGrade);
}

void UserData_WarRank::SetWarPoint(int warPoint) {
  m_warPoint = warPoint;
  SetMasterWarRank();
}

UserData_WarRank::Change UserData_WarRank::AddWarPoint(int warPoint, uint8_t warGrade) {
  const MasterData_WarRank* before = m_masterWarRank;
  const int pointBefore = m_warPoint;
  SetWarPoint(m_warPoint + warPoint);
  // Comes after the points, so a grade the table knows decides the row in the result. An unknown
  // one leaves the row that the points led to.
  SetWarGrade(warGrade);
  return {before, m_masterWarRank, pointBefore, m_warPoint};
}

// The 13th grade is kept here, but looked up again when somebody asks for it.
void UserData_WarRank::SetMasterWarRank() {
  if (m_masterWarRank && m_masterWarRank->PID >= MasterTable_WarRank::GetWarGradeRanking()) return;
  const MasterData_WarRank* reached = MasterTable_WarRank::GetRankDataByRankPoint(m_warPoint);
  // Points alone don't lift the stored row above the line here; the row from before stays.
  if (reached && reached->PID <= MasterTable_WarRank::GetWarGradeRanking()) m_masterWarRank = reached;
}

const MasterData_WarRank* UserData_WarRank::GetWarRankMasterData() {
  if (!m_masterWarRank || m_masterWarRank->PID <= MasterTable_WarRank::GetWarGradeRanking())
    if (const MasterData_WarRank* reached = MasterTable_WarRank::GetRankDataByRankPoint(m_warPoint))
      m_masterWarRank = reached;
  return m_masterWarRank;
}

void UserData_WarRank::SetWarGrade(uint8_t warGrade) {
  const MasterData_WarRank* rank = MasterTable_WarRank::MasterTableIntKey::GetData(warGrade);
  if (!rank) return;
  m_warRank = warGrade;
  m_masterWarRank = rank;
  // Only ever rises here: falling from grade 9 to 7 leaves 9.
  m_warRankMaxByDeckCount = std::max(m_warRankMaxByDeckCount, warGrade);
}

float UserData_WarRank::GetNextWarRankRate() {
  const MasterData_WarRank* rank = GetWarRankMasterData();
  if (!rank || rank->PID >= MasterTable_WarRank::GetWarGradeRanking() || rank->nextReqRankPoint == 0) return 1;
  // nextReqRankPoint is the length of the step, not a total: 1300 points in a rank that begins at
  // 1000 and takes 500 give 300 / 500 = 0.6.
  return static_cast<float>(m_warPoint - rank->reqRankPoint) / static_cast<float>(rank->nextReqRankPoint);
}

std::string UserData_WarRank::GetNextWarRankString() {
  const MasterData_WarRank* rank = GetWarRankMasterData();
  if (!rank || rank->PID >= MasterTable_WarRank::GetWarGradeRanking()) return Format("{0}", m_warPoint);
  return CommonUtil::MakeFractionalString(m_warPoint - rank->reqRankPoint, rank->nextReqRankPoint);
}

void UserData_WarRank::Recv_Rpy_War_Info(const Rpy_War_Info& reply) {
  // Compared with the last grade accepted, not with the row, which the points may have moved
  // since.
  if (reply.byWarGrade != m_warRank) SetWarGrade(reply.byWarGrade);
}
