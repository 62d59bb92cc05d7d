#include <algorithm>

#include "framework/windows/NamedWindows.h"
#include "model/account/LevelUpWindows.h"
#include "model/account/ModelContext.h"
#include "model/account/UserData_Account.h"
#include "model/war/UserData_War.h"
#include "net/records/Common.h"
#include "net/records/WarBattle.h"
#include "net/records/WarMap.h"

namespace {
// What came several times is told once.
std::vector<TReward> MergeRewards(const std::vector<TWar_Battle_Result>& battles) {
  std::vector<TReward> merged;
  for (const TWar_Battle_Result& battle : battles)
    for (const TReward& reward : battle.lst_reward) {
      const auto known = std::ranges::find_if(merged, [&](const TReward& each) {
        return each.byReward_Type == reward.byReward_Type && each.iReward_PID == reward.iReward_PID &&
               each.lReward_UID == reward.lReward_UID;
      });
      if (known == merged.end()) {
        merged.push_back(reward);
        continue;
      }
      known->iReward_Cnt = std::max(known->iReward_Cnt, reward.iReward_Cnt);
      known->iReward_DeltaCnt += reward.iReward_DeltaCnt;
      known->iExp = std::max(known->iExp, reward.iExp);
      known->byLimitCount = std::max(known->byLimitCount, reward.byLimitCount);
      if (!known->byNewOnCardBook) known->byNewOnCardBook = reward.byNewOnCardBook;
    }
  return merged;
}

// Experience of one kind, which isn't told as a reward: how much there was. After a lost connection the login has told
// it already, and the player has what the reward would lead to.
int TakeOutExp(std::vector<TReward>& rewards, Item::eTypeSub_Exp type, int has) {
  int gained = 0;
  std::erase_if(rewards, [&](const TReward& reward) {
    const MasterData_Item* item =
        reward.byReward_Type == EREWARD_ITEM ? MasterTable_Item::GetData(reward.iReward_PID) : nullptr;
    if (!item || !item->IsExpItem(type)) return false;
    gained = reward.iReward_Cnt == has ? 0 : reward.iReward_DeltaCnt;
    return true;
  });
  return gained;
}

void ShowWarRankUp(const UserData_WarRank::Change& change) {
  if (HasRisen(change)) NamedWindows::Open("WinWarRankUp", std::make_shared<WinWarRankUpOpenParam>(change));
}
}  // namespace

int UserData_Account::Recv_Rpy_War_Info(const Rpy_War_Info& reply) {
  if (!instance()) return 0;
  // The grade in the reply counts these battles already: taken first, it would hide that they have raised it.
  instance()->onRecvWarBattleResults(reply.lst_battle_result, reply.byWarGrade);
  if (warRankData()) warRankData()->Recv_Rpy_War_Info(reply);
  return GetDeckList() ? GetDeckList()->Recv_Rpy_War_Info(reply, warRankData()) : 0;
}

// Battles that were fought in the meantime. The player sees his ship's new level first, then his grade.
void UserData_Account::onRecvWarBattleResults(const std::vector<TWar_Battle_Result>& battles, uint8_t warGrade) {
  std::vector<TReward> rewards = MergeRewards(battles);
  const int shipExp =
      TakeOutExp(rewards, Item::eTypeSub_Exp::Barque, m_barqueExpData ? m_barqueExpData->expTotal() : 0);
  const int warPoint = TakeOutExp(rewards, Item::eTypeSub_Exp::War, m_warRankData ? m_warRankData->warPoint() : 0);
  const BattleBarqueExpRewardData ship =
      m_barqueExpData ? onRecvBarqueExp(m_barqueExpData->expTotal() + shipExp) : BattleBarqueExpRewardData();
  // Both count at once, whenever he closes the window.
  const auto war =
      m_warRankData && warPoint ? m_warRankData->AddWarPoint(warPoint, warGrade) : UserData_WarRank::Change();
  const Action onShipSeen(this, [war] { ShowWarRankUp(war); });
  if (ship.isBarqueLevelUp())
    NamedWindows::Open("WinBarqueLevelUp", std::make_shared<WinBarqueLevelUpOpenParam>(ship, onShipSeen));
  else
    onShipSeen();
  onRecvRewardList(rewards);
}

void UserData_Account::Recv_Rpy_War_Battle_Declare(const Rpy_War_Battle_Declare& reply) {
  if (!instance()) return;
  instance()->SetStrength(Item::eTypeSub_Stamina::WarPower, reply.iWarPower, reply.lWarPower_Refill_RemainTime);
  if (GetDeckList()) GetDeckList()->SetWarDeckData(reply.lst_war_deck);
  NotificationContext::Current().SendWarBaseBattleNotification(static_cast<int32_t>(reply.tDetailBasePos.lRemainTime));
}

void UserData_Account::Recv_Rpy_War_Battle_Join(const Rpy_War_Battle_Join& reply) {
  if (!instance()) return;
  instance()->SetStrength(Item::eTypeSub_Stamina::WarPower, reply.iWarPower, reply.lWarPower_Refill_RemainTime);
  if (GetDeckList()) GetDeckList()->SetWarDeckData(reply.lst_war_deck);
}

void UserData_Account::Recv_Rpy_War_List(const Rpy_War_List& reply) {
  if (!instance()) return;
  instance()->SetStrength(Item::eTypeSub_Stamina::WarPower, reply.iWarPower, reply.lWarPower_Refill_RemainTime);
  UserData_War::Recv_Rpy_War_List(reply.lst_war);
}

void UserData_Account::Recv_Rpy_War_Join(const Rpy_War_Join& reply) {
  if (!instance()) return;
  UserData_War::Recv_Rpy_War_Join(reply);
  instance()->onRecvReward(reply.tSource_War_Ticket);
}

#define HAND_ON_TO_WAR(name)                                                \
  void UserData_Account::Recv_Rpy_War_##name(const Rpy_War_##name& reply) { \
    if (instance()) UserData_War::Recv_Rpy_War_##name(reply);               \
  }
HAND_ON_TO_WAR(Status)
HAND_ON_TO_WAR(Rank)
HAND_ON_TO_WAR(Battle_Join_UserList)
HAND_ON_TO_WAR(Finish_Result)
#undef HAND_ON_TO_WAR

UserData_WarRank::Change UserData_Account::Recv_Rpy_War_Reward(const Rpy_War_Reward& reply) {
  if (!instance()) return {};
  if (unionExpData()) unionExpData()->SetExp(reply.iUnionExp);
  UserData_WarRank::Change change;
  if (warRankData()) change = warRankData()->AddWarPoint(reply.iWarPoint - warRankData()->warPoint(), reply.byWarGrade);
  instance()->onRecvShownRewards(reply.lst_reward);
  // What nobody has claimed comes by itself, maybe while he looks at how another war has ended.
  const UserData_WarResult* shown = UserData_War::WarResultInfo();
  if (shown && shown->WarUID() == reply.lWarUID) UserData_War::Recv_Rpy_War_Reward(true);
  return change;
}
