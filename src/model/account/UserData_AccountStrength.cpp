/*
 * Keeps the player's three refilling strengths in step with the server's replies and the ship's
 * level. The replies go through instance() and change nothing while there is none. Count and
 * remaining time are taken from the reply as they stand, while the maximum comes from the ship's
 * level, through SetStrength or when onRecvBarqueExp finds a level gained.
 */
#include "model/account/ModelContext.h"
#include "model/account/UserData_Account.h"
#include "model/social/UserData_Union.h"
#include "net/records/Card.h"
#include "net/records/Shop.h"
#include "net/records/Union.h"

// Points to a member of this account, so it must not outlive it. Null for other subtypes, which
// GetStaminaHaveCount turns into 0.
UserData_AutoRefillBase* UserData_Account::Strength(int typeSub) {
  switch (static_cast<Item::eTypeSub_Stamina>(typeSub)) {
    case Item::eTypeSub_Stamina::Force:
      return &m_force;
    case Item::eTypeSub_Stamina::BattlePower:
      return &m_battlePower;
    case Item::eTypeSub_Stamina::WarPower:
      return &m_warPower;
    default:
      return nullptr;
  }
}

int UserData_Account::GetStaminaHaveCount(Item::eTypeSub_Stamina type) {
  const UserData_AutoRefillBase* strength = instance() ? instance()->Strength(static_cast<int>(type)) : nullptr;
  return strength ? strength->currCount() : 0;
}

void UserData_Account::SetStrength(Item::eTypeSub_Stamina type, int count, int64_t remainTime) {
  const UserData_BarqueExp* ship = m_barqueExpData.get();
  // Without a ship the maximum is 0, so any count from 0 up is taken as full.
  const int maxCount = !ship                                         ? 0
                       : type == Item::eTypeSub_Stamina::Force       ? ship->maxForceCount()
                       : type == Item::eTypeSub_Stamina::BattlePower ? ship->maxBattlePowerCount()
                                                                     : ship->maxWarPowerCount();
  Strength(static_cast<int>(type))->Set(count, maxCount, remainTime);
}

// The count is the new total, not an addition: with 5 there, a count of 7 makes 7. The maximum
// stays as it was.
void UserData_Account::RefillByItem(int itemPID, int count, int64_t remainTime) {
  const MasterData_Item* item = itemPID ? MasterTable_Item::GetData(itemPID) : nullptr;
  if (!item || !item->IsStaminaItem()) return;
  if (UserData_AutoRefillBase* strength = Strength(item->typeSub)) strength->Set(count, remainTime);
}

void UserData_Account::Recv_Rpy_Item_Use(const Rpy_Item_Use& reply) {
  if (!instance()) return;
  if (instance()->m_myItemList) instance()->m_myItemList->Recv_Rpy_Item_Use(reply);
  instance()->RefillByItem(reply.iRewardItemPID, reply.iRewardItemCnt, reply.lRewardItem_RefillRemainTime);
}

void UserData_Account::Recv_Rpy_Stamina_Buy(const Rpy_Stamina_Buy& reply) {
  if (!instance()) return;
  instance()->setMoneyGP(reply.iNormalGP, reply.iCashGP);
  instance()->RefillByItem(reply.tReward.iReward_PID, reply.tReward.iReward_Cnt, reply.lRewardStaminaRemainTime);
}

void UserData_Account::Recv_Rpy_Union_Info(const Rpy_Union_Info& reply) {
  if (!instance()) return;
  instance()->m_warPower.Set(reply.iWarPower, reply.lWarPowerRefill_RemainTime);
  instance()->m_union->MyUnionInfo()->Recv_Rpy_Union_Info(reply);
}

// A new level brings more strength, and all of the force at once.
BattleBarqueExpRewardData UserData_Account::onRecvBarqueExp(int expTotal) {
  if (!m_barqueExpData) return {};
  UserData_BarqueExp& ship = *m_barqueExpData;
  // Read before SetExp, because these getters follow the level the ship has at the moment.
  const int prevMaxBattlePower = ship.maxBattlePowerCount(), prevMaxWarPower = ship.maxWarPowerCount();
  // The argument is a whole sum, so the gain is a difference: 1200 after 1000 adds 200.
  BattleBarqueExpRewardData change{.addBarqueExp = expTotal - ship.expTotal(),
                                   .barqueLevelPrev = ship.level(),
                                   .maxForcePrev = ship.maxForceCount(),
                                   .maxForceCurr = ship.maxForceCount()};
  const bool isLevelUp = ship.SetExp(expTotal);
  change.barqueLevelCurr = ship.level();
  if (!isLevelUp) return change;

  change.maxForceCurr = ship.maxForceCount();
  // A count above the new maximum is kept: with a maximum of 120, 40 becomes 120 but 130 stays
  // 130. Either way it is full, so the time is 0.
  m_force.Set(std::max(m_force.currCount(), change.maxForceCurr), change.maxForceCurr, 0);
  if (ship.maxBattlePowerCount() != prevMaxBattlePower) m_battlePower.SetMaxCount(ship.maxBattlePowerCount());
  if (ship.maxWarPowerCount() != prevMaxWarPower) m_warPower.SetMaxCount(ship.maxWarPowerCount());
  NotificationContext::Current().OnLevelUp(change.barqueLevelCurr);
  return change;
}
