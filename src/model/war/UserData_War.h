#pragma once

#include <memory>
#include <vector>

#include "model/account/ModelContext.h"
#include "model/war/UserData_WarInfo.h"
#include "model/war/WarRecords.h"
#include "util/Singleton.h"

// The wars that the player can see: at most one between the nations, and any number between teams. While he looks at
// the map of one, that is the current war. Before he has signed in there are none.
class UserData_War : public SingletonT<UserData_War>, public WarContext {
 public:
  using WarRef = std::shared_ptr<UserData_WarInfo>;
  using WarList = std::vector<WarRef>;

  static int TeamWarInfoListCount() { return static_cast<int>(GetTeamWarList().size()); }
  static WarList GetTeamWarList() { return instance() ? instance()->m_teamWarInfoList : WarList(); }
  static WarRef CountryWarInfo() { return instance() ? instance()->m_countryWarInfo : nullptr; }
  static WarRef GetWarInfo(int64_t warUID);
  static WarRef GetCurWarInfo();
  static bool IsNationWar(int64_t warUID);
  // A war of teams that still wants something of him; the nation war never counts.
  static bool IsJoiningAnotherWar(int64_t warUID);
  static std::vector<int64_t> StateEnds();  // of all wars, in Unix seconds
  static bool IsNotExistWar() { return !CountryWarInfo() && GetTeamWarList().empty(); }

  // Of battles for bases in the current war. None once it is over.
  static int CurBattleJoinCnt();
  static void SetCurBattleJoinCnt(int count);

  // Null before the server has told them.
  static const UserData_WarResult* WarResultInfo();
  static const UserData_WarStatus* WarStatus();
  static const UserData_WarRankList* WarRankList();
  // Empty until then.
  static const UserData_WarRecommend& WarRecommend();
  static void SetEmptyRecommend();
  static const UserData_WarBattleJoinUserList& WarBattleJoinUserList();

  // What the player has left last, until the menu of wars has asked for it.
  static WarDefine::WAR_TYPE LastEntryWar() {
    return instance() ? instance()->m_lastEntryWar : WarDefine::WAR_TYPE::MAX;
  }
  static void SetLastEntryWar(WarDefine::WAR_TYPE type);

  static void Recv_Rpy_War_List(const std::vector<TWarBase>& wars);
  static void Recv_Rpy_War_Join(const Rpy_War_Join& reply);
  static void Recv_Rpy_War_Finish_Result(const Rpy_War_Finish_Result& reply);
  static void Recv_Rpy_War_Reward(bool isReceived);
  static void Recv_Rpy_War_Status(const Rpy_War_Status& reply);
  static void Recv_Rpy_War_Rank(const Rpy_War_Rank& reply);
  static void Recv_Rpy_War_Battle_Join_UserList(const Rpy_War_Battle_Join_UserList& reply);
  static void Recv_Rpy_War_Cur_Join_BasePos(const Rpy_War_Cur_Join_BasePos& reply);
  static void Recv_Rpy_War_Recommend_Join_BasePos(const Rpy_War_Recommend_Join_BasePos& reply);

  bool IsOnMap() const override { return GetCurWarInfo() != nullptr; }
  const IDeckLimitRule* GetDeckLimitRule() const override { return GetCurWarInfo().get(); }

 private:
  void Refresh(const std::vector<TWarBase>& wars);
  WarRef FindTeamWar(int64_t warUID) const;

  WarList m_teamWarInfoList;  // in the order in which they were first listed
  WarRef m_countryWarInfo;
  std::unique_ptr<UserData_WarResult> m_warResultInfo;
  std::unique_ptr<UserData_WarStatus> m_warStatus;
  std::unique_ptr<UserData_WarRankList> m_warRankList;
  UserData_WarRecommend m_warRecommend;
  UserData_WarBattleJoinUserList m_warBattleJoinUserList;
  int m_curBattleJoinCnt = 0;
  WarDefine::WAR_TYPE m_lastEntryWar = WarDefine::WAR_TYPE::MAX;
};
