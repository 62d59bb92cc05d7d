#pragma once

#include <map>
#include <string>
#include <vector>

#include "data/WarRankTables.h"
#include "net/records/WarBattle.h"

// What the player has been told of wars, until the server tells it again.

// How a war goes for the nations, for him and for his union.
struct UserData_WarStatus {
  Rpy_War_Status reply;

  void Recv_Rpy_War_Status(const Rpy_War_Status& told) { reply = told; }
  const std::vector<TWar_JoinInfo>& lst_Nation_Score() const { return reply.lst_nation_score; }
};

// How it ended for him.
class UserData_WarResult {
 public:
  void Recv_Rpy_War_Finish_Result(const Rpy_War_Finish_Result& reply) { m_reply = reply; }
  void SetRewardRecv(bool isReceived) { m_reply.byRewardRecv = isReceived; }

  int64_t WarUID() const { return m_reply.lWarUID; }
  int CountryRank() const { return m_reply.byCountryRank; }
  int CountryScore() const { return m_reply.iCountryScore; }
  int UserRank() const { return m_reply.iUserRank; }
  int UserScore() const { return m_reply.iUserScore; }
  int UnionRank() const { return m_reply.iUnionRank; }
  int UnionScore() const { return m_reply.iUnionScore; }
  int WarJoinUserCount() const { return m_reply.iWarJoinUserCount; }
  int WarJoinUnionCount() const { return m_reply.iWarJoinUnionCount; }
  // In hundredths of all.
  float UserRankRate() const { return m_reply.fUserRankRate; }
  float UnionRankRate() const { return m_reply.fUnionRankRate; }

  bool AtkMedalTake() const { return m_reply.byAtkMedalTake == 1; }
  bool DefMedalTake() const { return m_reply.byDefMedalTake == 1; }
  bool BaseposDestroyMedalTake() const { return m_reply.byBaseposDestroyMedalTake == 1; }
  bool GuardianDestroyMedalTake() const { return m_reply.byGuardianDestroyMedalTake == 1; }
  int AtkMedalSumScore() const { return m_reply.iAtkMedalSumScore; }
  int DefMedalSumScore() const { return m_reply.iDefMedalSumScore; }
  int BaseDestroyMedalSumScore() const { return m_reply.iBaseposDestroyMedalSumScore; }
  int GuardianDestroyMedalSumScore() const { return m_reply.iGuardianDestroyMedalSumScore; }

  bool RewardRecv() const { return m_reply.byRewardRecv == 1; }

 private:
  Rpy_War_Finish_Result m_reply;
};

// Who leads in the war on the map.
class UserData_WarRankList {
 public:
  static constexpr size_t c_shown = 100;

  void SetData(const Rpy_War_Rank& reply);
  // Empty, and nobody, before the server has told it.
  const std::vector<TWar_Rank>& GetWarRankList(EWAR_RANK_TYPE type) const;
  const TWar_Rank& GetIWarRankList(EWAR_RANK_TYPE type) const;

 private:
  struct Ranking {
    std::vector<TWar_Rank> all;
    TWar_Rank mine;
  };
  const Ranking& Find(EWAR_RANK_TYPE type) const;

  std::map<int, Ranking> m_rankings;
};

// The bases that he fights for, and those where he might.
class UserData_WarRecommend {
 public:
  using Bases = std::vector<TWar_Cur_Join_BasePos_Info>;

  void SetData(const Rpy_War_Cur_Join_BasePos& reply);
  void SetData(const Rpy_War_Recommend_Join_BasePos& reply);
  void SetEmptyData() { *this = UserData_WarRecommend(true); }

  bool IsDeclareAtk() const { return m_isDeclareAtk; }
  bool IsDeclareDef() const { return m_isDeclareDef; }
  bool IsEmpty() const { return m_isEmpty; }  // nothing has been told since it was emptied
  Bases GetJoinedBaseInfoList() const { return m_joinedBaseInfos; }
  Bases GetRecommendBaseInfoList() const { return m_recommendBaseInfos; }

  UserData_WarRecommend() = default;

 private:
  explicit UserData_WarRecommend(bool isEmpty) : m_isEmpty(isEmpty) {}
  void SetDeclared(uint8_t byDeclareAtk, uint8_t byDeclareDef);

  Bases m_joinedBaseInfos, m_recommendBaseInfos;
  bool m_isDeclareAtk = false, m_isDeclareDef = false;
  bool m_isEmpty = false;
};

// Who fights on one side of a battle.
class UserData_WarBattleJoinUserList {
 public:
  struct WarBattleJoinUser {
    const MasterData_WarRank* warGrade = nullptr;  // null when no table knows it
    std::string userName, unionName;
  };

  void SetData(const Rpy_War_Battle_Join_UserList& reply);
  std::vector<WarBattleJoinUser> GetWarBattleJoinUserList() const { return m_warBattleJoinUserList; }

 private:
  std::vector<WarBattleJoinUser> m_warBattleJoinUserList;
};
