#pragma once

#include <algorithm>
#include <cstdint>
#include <functional>
#include <vector>

#include "data/WarRankTables.h"
#include "framework/base/OpenParam.h"
#include "net/records/Tournament.h"
#include "net/records/WarMap.h"

// What the windows of wars and tournaments are opened with.

struct WinMenuWarOpenParam : IWinOpenParam {
  enum class ToggleType : int { TeamWar, Country };

  explicit WinMenuWarOpenParam(ToggleType type) : toggleType(type) {}

  ToggleType toggleType;  // the tab that is shown first
};

struct WinWarProfileOpenParam : IWinOpenParam {
  explicit WinWarProfileOpenParam(const Rpy_War_Profile& reply)
      : m_curWarRank(reply.byCurWarGrade),
        m_lstExpectaionInfo(reply.lst_expectation_war_grade_info),
        m_expectaionWarPoint(reply.iExpectation_WarPoint),
        m_expectationWarRankData(MasterTable_WarRank::GetData(reply.byExpectation_WarGrade)),
        m_nextRankRemainWarPoint(reply.iNextLevelRemainWarPoint) {
    std::ranges::stable_sort(m_lstExpectaionInfo, std::greater(), &TWar_Grade_Expectation_Info::byWarGrade);
  }

  uint8_t m_curWarRank;
  std::vector<TWar_Grade_Expectation_Info> m_lstExpectaionInfo;  // the highest grade first
  int m_expectaionWarPoint;
  const MasterData_WarRank* m_expectationWarRankData;  // null when no table knows the grade
  int m_nextRankRemainWarPoint;
};

struct WinTournamentBattlePopupOpenParam : IWinOpenParam {
  WinTournamentBattlePopupOpenParam(uint8_t round, const Rpy_Tournament_Battle_Popup& reply)
      : m_round(round),
        m_battleUID(reply.lBattleUID),
        m_winState(static_cast<ETOURNAMENT_WIN_STATE>(reply.byWinTeamIndex)),
        m_isJoin(reply.byIsJoin != 0),
        m_preAtk(reply.tPreAtk_BattlePopup),
        m_afterAtk(reply.tAfterAtk_BattlePopup) {}

  uint8_t m_round;
  int64_t m_battleUID;
  ETOURNAMENT_WIN_STATE m_winState;
  bool m_isJoin;
  TTournament_BattlePopup m_preAtk, m_afterAtk;  // who attacks first, and the other
};
