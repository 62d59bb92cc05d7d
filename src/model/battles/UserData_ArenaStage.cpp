#include "model/battles/UserData_ArenaStage.h"

#include "model/account/UserData_Account.h"
#include "model/battles/BattlePlayData.h"

namespace {
std::shared_ptr<BattlePlayData> Fight(const UserData_EnemyDeck& enemy, const RecvBattlePlayInfo& outcome) {
  const auto myDeck = UserData_Account::GetCurrBattleDeck();
  return myDeck ? std::make_shared<BattlePlayData>(*myDeck, enemy, outcome) : nullptr;
}
}  // namespace

std::shared_ptr<BattlePlayData> UserData_ArenaMultiBattleResult::Fight() const {
  return ::Fight(m_matchUserDeck, m_recvPlayInfo);
}

bool UserData_ArenaStage::IsBattleCostEnough() const {
  return UserData_Account::BattlePowerCount() > 0;
}

bool UserData_ArenaStage::IsMultiBattleCostEnough() const {
  return UserData_Account::BattlePowerCount() >= MULTI_BATTLE_COUNT;
}

std::shared_ptr<BattlePlayData> UserData_ArenaStage::CreateBattlePlayData() {
  if (!isSingleArenaBattle())
    return m_currMultiBattleResultForInGame ? m_currMultiBattleResultForInGame->CreateBattlePlayData() : nullptr;
  return m_matchUserDeck ? Fight(*m_matchUserDeck, m_recvBattlePlayInfo) : nullptr;
}

void UserData_ArenaStage::SetCurrentMultiArenaBattleForReplay(int i) {
  m_currMultiBattleIndexForReplay = i;
  m_currMultiBattleResultForInGame = GetMultiArenaBattleResult(i);
}

void UserData_ArenaStage::ClearArenaMultiBattleResult() {
  m_arenaMultiBattleResult.clear();
  SetCurrentMultiArenaBattleForReplay(-1);
}

void UserData_ArenaStage::Recv_Rpy_Arena_Info(const Rpy_Arena_Info& reply) {
  m_matchUserDeck = std::make_shared<UserData_EnemyDeck>(reply.tMatchArenaInfo);
  m_enableGetBattlePoint = reply.iAddBattlePoint;
  m_hasFought = false;
}

void UserData_ArenaStage::Recv_Rpy_Arena_Start(const Rpy_Arena_Start& reply) {
  m_matchUserDeck = std::make_shared<UserData_EnemyDeck>(reply.tMatchArenaInfo);
  m_recvBattlePlayInfo = RecvBattlePlayInfo(reply);
  m_hasFought = true;
}

void UserData_ArenaStage::Recv_Rpy_Arena_Continuous_Start(const Rpy_Arena_Continuous_Start& reply) {
  ClearArenaMultiBattleResult();
  m_hasFought = true;
  for (const TArena_ContinuousBattle& battle : reply.lst_battle_result)
    m_arenaMultiBattleResult.push_back(std::make_shared<UserData_ArenaMultiBattleResult>(battle));
}
