#include "model/battles/UserData_ExploreStage.h"

#include <limits>

#include "model/account/UserData_Account.h"
#include "model/battles/BattlePlayData.h"
#include "net/messages/NetManager_GS.h"

UserData_ExploreStageBase::UserData_ExploreStageBase(const BattleKind& kind, const MasterData_Stage* stage,
                                                     int cardLevel)
    : UserData_BattleDeckListBase(kind), m_masterStage(stage) {
  if (!stage) return;
  for (const MasterData_NpcDeck* npc : stage->npcDeckList())
    m_battleDecks.push_back(cardLevel > 0 ? std::make_shared<UserData_EnemyDeck>(npc->enemyData, cardLevel)
                                          : std::make_shared<UserData_EnemyDeck>(npc->enemyData));
}

int UserData_ExploreStageBase::needForce() const {
  return m_masterStage ? m_masterStage->Consume_Force : std::numeric_limits<int>::max();
}

void UserData_ExploreStageBase::SetClearStarCount(int cntClearStar, bool firstRewardRecv) {
  m_firstRewardRecv |= firstRewardRecv;
  if (cntClearStar <= m_clearRankStarCount) return;
  m_clearRankStarCount = cntClearStar;
  if (isClearedStage()) OnClearStarCountChanged();
}

bool UserData_ExploreStageBase::IsBattleCostEnough() const {
  return UserData_Account::ForceCount() >= needForce();
}

std::shared_ptr<BattlePlayData> UserData_ExploreStageBase::CreateBattlePlayData() {
  const auto myDeck = UserData_Account::GetCurrBattleDeck();
  return myDeck ? std::make_shared<BattlePlayData>(*myDeck, *this) : nullptr;
}

void UserData_ExploreStageBase::SendStart(uint8_t deckID) const {
  NetManager_GS::Send_Req_Game_Start(
      {.byMapType = GetMapType(), .iStagePID = PID(), .byUseDeckIndex = deckID, .byTowerofGod_DifficultyLevel = 1});
}
bool UserData_ExploreStageBase::SendResult(const BattlePlayData& playData) const {
  NetManager_GS::Send_Req_Game_Success({.byGameResult = playData.byGameResult(),
                                        .byMapType = GetMapType(),
                                        .iStagePID = PID(),
                                        .byStarCount = playData.clearStarCount(),
                                        .byTowerofGod_DifficultyLevel = playData.difficultyTowerOfGod(),
                                        .byBattleTurnCount = static_cast<uint8_t>(playData.totalTurnCount())});
  return true;
}

TBattle_Deck UserData_ExploreStageBase::GetNpcDeckAsServerBattleDeck() const {
  TBattle_Deck deck;
  const MasterData_NpcDeck* npc = m_masterStage ? m_masterStage->GetNpcDeck(0) : nullptr;
  if (!npc) return deck;
  deck.iDeckSkillPID = npc->GetDeckSkillPID();
  deck.iDeckSkillLevel = npc->GetDeckSkillLevel();
  deck.byDeckSkillTurn = npc->GetDeckSkillActiveTurn();
  if (!npc->enemyData.deckData) return deck;
  for (const BattleEnemyDeckCellData& cell : npc->enemyData.deckData->deckCells) {
    const MasterData_CardLevel* level = cell.isEmpty() ? nullptr : MasterTable_CardLevel::GetData(cell.cardLevel);
    deck.lst_card.push_back({.iCardPID = cell.isEmpty() ? 0 : cell.cardPID, .iCardExp = level ? level->expBegin : 0});
  }
  return deck;
}
