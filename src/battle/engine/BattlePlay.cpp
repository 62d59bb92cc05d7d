#include "battle/engine/BattlePlay.h"

#include <algorithm>

#include "battle/engine/BattleTrace.h"
#include "util/RandomUtil.h"

using eCond = Battle::eClearCondType;
using eRarity = Card::eRarityType;

BattlePlay::BattlePlay(Battle::eModeType mode, const IMasterTableManager& tblMgr, const BattleDeckInfo& leftDeck,
                       const IMasterDataStage* stage, const Options& options)
    : m_randomSeed(SetRandomSeed(options.seed)),
      m_teamList(BattleArena(&m_memory), mode, tblMgr, leftDeck, StageEnemies{stage, options.npcForceLevel}) {
  MakePlayBattleData(stage ? stage->GetClearStarCond() : nullptr, options);
}

BattlePlay::BattlePlay(Battle::eModeType mode, const IMasterTableManager& tblMgr, const BattleDeckInfo& leftDeck,
                       const BattleDeckInfo& rightDeck, const Options& options, int starCondPID)
    : m_randomSeed(SetRandomSeed(options.seed)), m_teamList(BattleArena(&m_memory), mode, tblMgr, leftDeck, rightDeck) {
  MakePlayBattleData(starCondPID >= 1 ? tblMgr.GetStageStarCond(starCondPID) : nullptr, options);
}

BattlePlay::BattlePlay(const IMasterTableManager& tblMgr, const BattlePlayFileData& playDataFile,
                       const Options& options)
    : m_randomSeed(SetRandomSeed(playDataFile.m_randomSeed)),
      m_teamList(BattleArena(&m_memory), playDataFile.m_battleMode, tblMgr, playDataFile, playDataFile) {
  MakePlayBattleData(nullptr, options);
}

int BattlePlay::SetRandomSeed(const std::optional<int>& seed) {
  const int value = seed ? *seed : RandomUtil::PickRandomSeed();
  RandomUtil::SetSeed(value);
  return value;
}

void BattlePlay::MakePlayBattleData(const IMasterDataStageStarCond* starCond, const Options& options) {
  const BattleTrace trace(options.log);
  BattleTrace::Line("[BattleDLL version {0}.{1}] {2} @RandomSeed = {3}", Battle::DLL_VERSION_MAIN,
                    Battle::DLL_VERSION_SUB, battleMode(), m_randomSeed);
  if (options.log) RandomUtil::SetDebugLog(options.log);
  if (options.savePlayData) options.savePlayData->InitData(*this);

  m_roundCountMax = std::max(m_teamList.GetTeam(0)->Count(), m_teamList.GetTeam(1)->Count());
  for (int i = 0; i < m_roundCountMax; ++i) {
    const BattlePlayRound& round = m_roundData.emplace_back(m_teamList, i, m_roundCountMax - 1);
    m_totalTurnCount += round.turnDataCount();
    m_winnerTeamIndex = round.winnerTeamIndex();
    if (m_winnerTeamIndex < 0) break;
    const int loser = Battle::ConvToOtherTeamIndex(m_winnerTeamIndex);
    if (i < m_roundCountMax - 1 && !m_teamList.GetTeam(loser)->SetNextDeck()) break;
  }
  m_clearStarCount = calcClearStarCount(starCond);

  // Here somebody has to win, and it is the defender.
  const bool isDrawAllowed = battleMode() != Battle::eModeType::WAR && battleMode() != Battle::eModeType::TOURNAMENT;
  if (m_winnerTeamIndex < 0 && !isDrawAllowed) {
    constexpr uint8_t c_turnedIntoWin = 4;
    m_winnerTeamIndex = Battle::RIGHT_TEAM_INDEX;
    m_drawReason = c_turnedIntoWin;
  }
  m_teamList.RemoveRuntimeBattleValues();
  RandomUtil::Release();
  BattleTrace::Line(">>> Result : roundCount({0}), winnerTeamIndex({1}), starCount({2})", roundCount(),
                    m_winnerTeamIndex, m_clearStarCount);
  if (options.savePlayData) options.savePlayData->SetResult(*this);
}

uint8_t BattlePlay::calcClearStarCount(const IMasterDataStageStarCond* starCond) const {
  constexpr uint8_t c_allStars = 3;
  if (m_winnerTeamIndex < 0) return 0;
  if (!starCond) return c_allStars;
  uint8_t count = 0;
  for (int i = 0; i < starCond->GetCondCount(); ++i)
    if (const IMasterDataStarCond* cond = starCond->GetCond(i); cond && IsStarEarned(*cond)) ++count;
  return std::max<uint8_t>(count, 1);  // a victory is worth one in any case
}

bool BattlePlay::IsStarEarned(const IMasterDataStarCond& cond) const {
  const BattlePlayRound& last = m_roundData.back();
  const int value = cond.GetCondValue();
  const auto isAboveAtMost = [&](eRarity rarity) {
    return last.GetAboveRarityCardCount(m_winnerTeamIndex, rarity) <= value;
  };
  switch (cond.GetCondType()) {
    case eCond::DefeatAllEnemy:
      return true;
    case eCond::AliveTillTurnN:
      return last.turnDataCount() >= value;
    case eCond::StageClearWithinTurnN:
      return m_totalTurnCount <= value;
    case eCond::StageClearLessThanDeadCardN:
      return last.GetLastTurnDeadCardCount(m_winnerTeamIndex) <= value;
    case eCond::UseLessThan_Card_N:
      return last.GetCardCount(m_winnerTeamIndex) <= value;
    case eCond::UseLessThan_Above_UC_Card_N:
      return isAboveAtMost(eRarity::UC);
    case eCond::UseLessThan_Above_R_Card_N:
      return isAboveAtMost(eRarity::R);
    case eCond::UseLessThan_Above_SR_Card_N:
      return isAboveAtMost(eRarity::SR);
    case eCond::UseLessThan_Above_UR_Card_N:
      return isAboveAtMost(eRarity::UR);
  }
  return false;
}

std::string_view BattlePlay::GetWinnerName() const {
  const BattleTeam* winner = m_teamList.GetTeam(m_winnerTeamIndex);
  const BattleDeck* deck = winner ? winner->GetDeck(0) : nullptr;
  return deck ? std::string_view(deck->deckName) : std::string_view();
}

bool BattlePlay::ValidatePlayResult(int idxWinner, int iRoundCountMax, int iRouundCount, uint8_t byStarCount) {
  bool isSame = idxWinner == m_winnerTeamIndex && iRoundCountMax == m_roundCountMax && iRouundCount == roundCount();
  m_winnerTeamIndex = idxWinner;
  if (idxWinner == Battle::LEFT_TEAM_INDEX && byStarCount != m_clearStarCount) {
    m_clearStarCount = byStarCount;
    isSame = false;
  }
  return isSame;
}
