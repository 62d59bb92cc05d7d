#pragma once

#include <cstdint>
#include <string>

#include "data/WarRankTables.h"

struct Rpy_War_Info;

// How far the player has come in the war between nations. Points lead up to grade 13; those above it are for the best,
// and the server gives and takes them.
class UserData_WarRank {
 public:
  struct Change {
    const MasterData_WarRank* prevRank = nullptr;
    const MasterData_WarRank* rank = nullptr;
    int prevPoint = 0, point = 0;
  };

  UserData_WarRank(int warPoint, uint8_t warGrade);

  int warPoint() const { return m_warPoint; }
  void SetWarPoint(int warPoint);
  // With the grade that the server says they lead to.
  Change AddWarPoint(int warPoint, uint8_t warGrade = 0);
  void SetWarGrade(uint8_t warGrade);

  // Null when no table knows the grade.
  const MasterData_WarRank* GetWarRankMasterData();
  float GetNextWarRankRate();
  std::string GetNextWarRankString();

  // The highest grade whose places for decks the player has.
  uint8_t warRankMax() const { return m_warRankMaxByDeckCount; }
  void SetWarRankMax(uint8_t warGrade) { m_warRankMaxByDeckCount = warGrade; }

  void Recv_Rpy_War_Info(const Rpy_War_Info& reply);

 private:
  void SetMasterWarRank();

  uint8_t m_warRankMaxByDeckCount = 1, m_warRank = 1;
  const MasterData_WarRank* m_masterWarRank = nullptr;
  int m_warPoint;
};
