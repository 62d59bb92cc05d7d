#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>
#include <vector>

#include "battle/engine/Battle.h"
#include "util/Fields.h"

class BattlePlay;

namespace saved_battle {
struct CardData {
  int m_pid = 0;
  int m_exp = 0;
  uint8_t m_limitCount = 0;
  FIELDS(m_pid, m_exp, m_limitCount)
};
struct DeckSkillData {
  int m_deckSkillPID = 0;
  int m_deckSKillLevel = 0;
  int m_effectValueByLevel = 0;
  uint8_t m_activeTurn = 0;
  FIELDS(m_deckSkillPID, m_deckSKillLevel, m_effectValueByLevel, m_activeTurn)
};
struct DeckData {
  int64_t m_userNo = 0;
  std::string m_deckName;
  std::optional<DeckSkillData> m_deckSkill;
  std::vector<std::optional<CardData>> m_cardData;  // by cell
  FIELDS(m_userNo, m_deckName, m_deckSkill, m_cardData)
};
struct TeamData {
  std::vector<DeckData> m_deckData;
  FIELDS(m_deckData)
};
}  // namespace saved_battle

// All that it takes to fight a battle again: its seed and both teams as they entered it; and how it ended.
class BattlePlayFileData {
 public:
  static constexpr std::string_view Extension = "cbpd";

  using CardData = saved_battle::CardData;
  using DeckSkillData = saved_battle::DeckSkillData;
  using DeckData = saved_battle::DeckData;
  using TeamData = saved_battle::TeamData;

  BattlePlayFileData() = default;
  BattlePlayFileData(Battle::eModeType mode, std::string_view uniqueName);

  void InitData(const BattlePlay& play);
  void SetResult(const BattlePlay& play);

  // As "ARENA_123.cbpd" in this folder; the name tells when the server came to another result. Without a name nothing
  // is saved. Throws when the file can't be written.
  void SaveToFile(const std::filesystem::path& folder, bool bResultMissMatch) const;
  void SaveTo(const std::filesystem::path& file) const;
  // None when the file holds anything else. Throws when it can't be read.
  static std::optional<BattlePlayFileData> LoadFromFile(const std::filesystem::path& file);

  std::string m_saveFileName;  // without one nothing is saved
  Battle::eModeType m_battleMode = Battle::eModeType::INVALID;
  int m_randomSeed = 0;
  std::vector<TeamData> m_teamData;
  int m_roundCountMax = 0;
  int m_roundCount = 0;
  int m_totalTurnCount = 0;
  int m_winnerTeamIndex = -1;
  uint8_t m_clearStarCount = 0;
  FIELDS(m_saveFileName, m_battleMode, m_randomSeed, m_teamData, m_roundCountMax, m_roundCount, m_totalTurnCount,
         m_winnerTeamIndex, m_clearStarCount)
};
