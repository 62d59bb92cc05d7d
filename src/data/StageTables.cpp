#include "data/StageTables.h"

void MasterData_NpcDeck::GetCellCard(int idxCell, int& pid, int& level) const {
  const bool isThere = idxCell >= 0 && idxCell < GetCellCardCount();
  const auto cell = isThere ? enemyData.deckData->deckCells[idxCell] : BattleEnemyDeckCellData();
  pid = cell.cardPID;
  level = cell.cardLevel;
}

void MasterData_NpcDeck::FillBuffersForCheckSum(std::string& sb) const {
  AppendChecksum(sb, PID, enemyData.battleLevel, enemyData.deckData, enemyData.deckSkillData);
}
