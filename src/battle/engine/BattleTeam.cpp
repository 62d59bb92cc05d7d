#include "battle/engine/BattleTeam.h"

#include "battle/engine/BattleTeamList.h"

template <class... A>
void BattleTeam::AddDeck(int idxDeck, const A&... arguments) {
  m_deckData.push_back(m_teamList.arena().new_object<BattleDeck>(*this, idxDeck, arguments...));
  SetCurrDeck(0);
}

BattleTeam::BattleTeam(BattleTeamList& teamList, int idxTeam, const BattleDeckInfo& info)
    : teamIndex(idxTeam), m_teamList(teamList), m_deckData(teamList.arena()) {
  AddDeck(0, info);
}

BattleTeam::BattleTeam(BattleTeamList& teamList, int idxTeam, const StageEnemies& enemies)
    : teamIndex(idxTeam), m_teamList(teamList), m_deckData(teamList.arena()) {
  for (int i = 0; enemies.stage && i < enemies.stage->GetNpcCount(); ++i)
    if (const IMasterDataNpc* npc = teamList.tables().GetNpc(enemies.stage->GetNpcPID(i)))
      AddDeck(i, *npc, enemies.npcForceLevel);
}

BattleTeam::BattleTeam(BattleTeamList& teamList, int idxTeam, const BattlePlayFileData& playDataFile)
    : teamIndex(idxTeam), m_teamList(teamList), m_deckData(teamList.arena()) {
  if (static_cast<size_t>(idxTeam) >= playDataFile.m_teamData.size()) return;
  int i = 0;
  for (const BattlePlayFileData::DeckData& deck : playDataFile.m_teamData[idxTeam].m_deckData) AddDeck(i++, deck);
}

void BattleTeam::SetCurrDeck(int i) {
  m_currActiveDeckIndex = i;
  m_currDeck = GetDeck(i);
  m_teamList.ForgetActingOrder();
}

bool BattleTeam::SetNextDeck() {
  if (m_currActiveDeckIndex >= 0) SetCurrDeck(m_currActiveDeckIndex + 1);
  return m_currDeck;
}
