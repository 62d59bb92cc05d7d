#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "data/LevelTables.h"
#include "data/WarRankTables.h"
#include "framework/base/OpenParam.h"
#include "net/records/Friend.h"

class DeckData;

// What the window is opened with that shows who somebody is.
struct WinProfileOpenParam : IWinOpenParam {
  explicit WinProfileOpenParam(const TUserProfile& profile);

  bool m_isMyProfile, m_isMyFriend;
  int64_t m_userNo;
  std::string m_name, m_unionName;
  int m_exp;
  uint8_t m_country;
  int m_warPoint;
  const MasterData_WarRank* m_warRank;
  int m_arenWinCount, m_arenaBattlePoint;
  uint8_t m_towerOfGodBestFloor, m_towerOfGodBestDefficult;
  int64_t m_lastLoginTime;  // unix seconds
  const MasterData_UnionEmblem* m_unionEmblem;
  EUSER_PROFILE_DECK_LOCK_TYPE m_userProfileDeckLockType;
  bool m_deckLockFriendOpen;
  int m_titlePID;
  std::string m_introduceText;
  int m_bestTournamentRank, m_warBattleCount;  // 0 for none
  std::shared_ptr<DeckData> m_lockDeck;        // the one that he shows to others, maybe empty
};
