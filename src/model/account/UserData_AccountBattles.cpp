#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_ArenaMatch.h"
#include "model/battles/UserData_MyBattle.h"
#include "model/battles/UserData_ReplayBattle.h"
#include "model/battles/UserData_TowerofGod.h"
#include "net/records/Battle.h"

// The account has it first; then it is kept for those who show what the battle has brought.
void UserData_Account::onRecvBattlePlayReward(int shipExp, int addCardExp, int32_t pp, int32_t normalGP,
                                              const std::vector<TReward>& rewards) {
  const BattleBarqueExpRewardData ship = onRecvBarqueExp(shipExp);
  std::vector<AddExpCardInfo> cards;
  if (m_myDeckList) cards = m_myDeckList->Recv_Rpy_BattlePlayResult(addCardExp);
  const int addPP = pp - m_moneyPP, addGP = normalGP - m_moneyGP;
  setMoneyPP(pp);
  setMoneyGP(normalGP, m_moneyGP_Plus);
  onRecvShownRewards(rewards);
  BattleData::Recv_Rpy_BattlePlayResult(
      std::make_shared<BattleExploreRewardData>(ship, std::move(cards), addPP, addGP, rewards));
}

void UserData_Account::Recv_Rpy_Game_Start(const Rpy_Game_Start& reply) {
  if (!instance()) return;
  instance()->m_force.Set(reply.iForce, reply.lForceRefillRemainTime);
  if (GetDeckList()) GetDeckList()->SetLastUseDeck(reply.byUseDeckIndex);
  SetTowerTryCount(reply.byTowerofGod_TryCnt);
}

void UserData_Account::Recv_Rpy_Game_Success(const Rpy_Game_Success& reply) {
  if (!instance()) return;
  if (GetMyBattle()) GetMyBattle()->Recv_Rpy_Game_Success(reply);
  instance()->onRecvBattlePlayReward(reply.iUserExp, reply.iAddCardExp, reply.iRewardPP, reply.iRewardGP,
                                     reply.lst_reward);
  instance()->SetStrength(Item::eTypeSub_Stamina::Force, reply.iForce, reply.lForceRemainTime);
}

// The battle comes first: what it brings makes the cards stronger that have fought it.
void UserData_Account::Recv_Rpy_TowerofGod_Start(const Rpy_TowerofGod_Start& reply) {
  if (!instance()) return;
  if (GetDeckList()) GetDeckList()->SetLastUseDeck(reply.byUseDeckIndex);
  if (instance()->m_tower) instance()->m_tower->Recv_Rpy_TowerofGod_Start(reply);
  instance()->onRecvBattlePlayReward(reply.iUserExp, reply.iAddCardExp, reply.iRewardPP, reply.iRewardNormalGP,
                                     reply.lst_reward);
}

void UserData_Account::Recv_Rpy_Arena_Info(const Rpy_Arena_Info& reply) {
  if (!instance()) return;
  instance()->SetStrength(Item::eTypeSub_Stamina::BattlePower, reply.iBattlePower, reply.lBattlePower_RemainTime);
  if (GetDeckList()) GetDeckList()->Recv_Rpy_Arena_Info(reply);
  if (GetArenaMatch()) GetArenaMatch()->Recv_Rpy_Arena_Info(reply);
}

template <class Reply>
BattleBarqueExpRewardData UserData_Account::onRecvArenaStart(const Reply& reply, int& addUnionExp) {
  const BattleBarqueExpRewardData ship = onRecvBarqueExp(reply.iUserExp);
  SetStrength(Item::eTypeSub_Stamina::BattlePower, reply.iBattlePower, reply.lBattlePower_RemainTime);
  SetStrength(Item::eTypeSub_Stamina::Force, reply.iForce, reply.lForceRemainTime);
  addUnionExp = m_unionExpData ? reply.iUnionExp - m_unionExpData->expTotal() : 0;
  if (m_unionExpData) m_unionExpData->SetExp(reply.iUnionExp);
  return ship;
}

void UserData_Account::Recv_Rpy_Arena_Start(const Rpy_Arena_Start& reply) {
  if (!instance()) return;
  if (GetDeckList()) GetDeckList()->SetLastUseDeck(reply.byMyDeckIndex);
  if (GetArenaMatch()) GetArenaMatch()->Fight(reply);
  int addUnionExp = 0;
  const auto ship = instance()->onRecvArenaStart(reply, addUnionExp);
  instance()->onRecvShownRewards(reply.lst_reward);
  if (GetArenaMatch())
    GetArenaMatch()->Recv_Rpy_Arena_Start(reply, ship, addUnionExp, instance()->m_recvDeckSkillExpDelta_Temp);
  ResetRecvDeckSkillExp();
}

void UserData_Account::Recv_Rpy_Arena_Continuous_Start(const Rpy_Arena_Continuous_Start& reply) {
  if (!instance()) return;
  if (GetDeckList()) GetDeckList()->SetLastUseDeck(reply.byMyDeckIndex);
  int addUnionExp = 0;
  const auto ship = instance()->onRecvArenaStart(reply, addUnionExp);
  if (GetArenaMatch()) GetArenaMatch()->Recv_Rpy_Arena_Continuous_Start(reply, ship, addUnionExp);
  for (const TArena_ContinuousBattle& battle : reply.lst_battle_result) instance()->onRecvRewardList(battle.lst_reward);
  ResetRecvDeckSkillExp();
}

void UserData_Account::Recv_Rpy_War_Battle_Replay(const Rpy_War_Battle_Replay& reply) {
  if (!instance()) return;
  const auto replay = std::make_shared<UserData_WarStage>();
  replay->Recv_Rpy_War_Battle_Replay(reply);
  BattleData::SetBattleStageData(replay);
}
