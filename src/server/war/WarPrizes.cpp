#include "server/war/WarPrizes.h"

#include <algorithm>
#include <limits>

#include "data/ItemTables.h"
#include "server/Member.h"
#include "server/daily/Events.h"
#include "server/unions/Unions.h"

namespace {
int ItemOf(Item::eTypeSub_Exp type) {
  const MasterData_Item* item = MasterTable_Item::GetExpItem(type);
  return item ? item->PID : 0;
}

TReward GiveShipExp(Member& member, int exp) {
  const int gained = member.GainShipExp(exp);
  return {.byReward_Type = EREWARD_ITEM,
          .iReward_PID = ItemOf(Item::eTypeSub_Exp::Barque),
          .iReward_Cnt = member.HaveOf(Item::eTypeSub_Exp::Barque),
          .iReward_DeltaCnt = gained};
}

TReward GiveUnionExp(Member& member, int exp) {
  Unions::GainExp(member, exp);
  return {.byReward_Type = EREWARD_ITEM,
          .iReward_PID = ItemOf(Item::eTypeSub_Exp::Union),
          .iReward_Cnt = Unions::Exp(member),
          .iReward_DeltaCnt = exp};
}

std::vector<TReward> AwardBattle(Member& member, bool isWon, int order) {
  const auto* reward = MasterTable_WarBattleReward::GetRewardData(
      isWon, static_cast<uint8_t>(std::min<int>(order, std::numeric_limits<uint8_t>::max())));
  if (!reward) return {};
  std::vector<TReward> given = member.OpenBox(reward->lstReward);
  given.push_back(member.Give(EITEM_PID_PP, reward->pp));
  given.push_back(member.Give(ItemOf(Item::eTypeSub_Exp::War), reward->rankPt));
  given.push_back(GiveShipExp(member, reward->barqueExp));
  return given;
}

// The same thing several times is shown once.
void Add(std::vector<TReward>& all, const TReward& reward) {
  const auto known = std::ranges::find_if(all, [&](const TReward& each) {
    return reward.byReward_Type == EREWARD_ITEM && each.byReward_Type == EREWARD_ITEM &&
           each.iReward_PID == reward.iReward_PID;
  });
  if (known == all.end()) return all.push_back(reward);
  known->iReward_Cnt = reward.iReward_Cnt;
  known->iReward_DeltaCnt += reward.iReward_DeltaCnt;
}
}  // namespace

std::vector<TWar_Battle_Result> WarPrizes::TellBattles(Member& member, const War& war) {
  std::vector<TWar_Battle_Result> results;
  int order = 0;
  for (const auto& [deck, isTold, defends, score, base, number, winner, finished] :
       member.db.All<int64_t, bool, int, int, int, int, int, int64_t>(
           "SELECT war_deck.uid, is_told, defends, score, base, number, winner, finished FROM war_deck "
           "JOIN war_battle ON war_battle.uid = battle "
           "WHERE war_deck.war = ? AND player = ? AND finished > 0 ORDER BY finished, war_deck.uid",
           war.uid, member.no)) {
    ++order;
    if (isTold) continue;
    const bool isWon = score > 0;
    if (isWon) member.Report(eDeed::WonInWar, defends);
    // What he reads is how the battle went for his side; what he gets depends on his own fight.
    results.push_back({.iBasePosPID = base,
                       .byBattleOrder = static_cast<uint8_t>(number),
                       .byWin = winner == defends,
                       .iAddWarPoint = score,
                       .lWarBattleTime = finished,
                       .lst_reward = AwardBattle(member, isWon, order)});
    member.db.Do("UPDATE war_deck SET is_told = 1 WHERE uid = ?", deck);
  }
  return results;
}

std::vector<TReward> WarPrizes::Award(Member& member, const War& war, const Rpy_War_Finish_Result& result) {
  std::vector<TReward> all;
  for (const TWar_Battle_Result& battle : TellBattles(member, war))
    for (const TReward& reward : battle.lst_reward) Add(all, reward);
  const auto award = [&](WarDefine::WAR_RESULT_REWARD_TYPE type, bool isEarned, float rank) {
    const MasterData_WarReward* reward = isEarned ? war.Map().GetWarReward(type, rank) : nullptr;
    if (!reward) return;
    const auto give = [&](int item, int count) {
      if (item && count) Add(all, member.Give(item, count));
    };
    const auto medals = [&](int count) {
      return LiveEvent::Raised(member.now, &MasterData_EventPlan::moreMedals, count);
    };
    give(EITEM_PID_SILVER_MEDAL, medals(reward->siverMedalQty));
    give(EITEM_PID_GOLD_MEDAL, medals(reward->goldMedalQty));
    give(ItemOf(Item::eTypeSub_Exp::War), reward->warRankPoint);
    if (reward->unionExp) Add(all, GiveUnionExp(member, reward->unionExp));
    give(EITEM_PID_PP, reward->pp);
    give(reward->rewardItemPID, reward->rewardItemQty);
  };
  using enum WarDefine::WAR_RESULT_REWARD_TYPE;
  award(COUNTRY, true, result.byCountryRank);
  award(PERSONAL, true, result.fUserRankRate);
  award(UNION, result.iUnionRank > 0, result.fUnionRankRate);
  award(MEDAL_ATK, result.byAtkMedalTake, 0);
  award(MEDAL_DEF, result.byDefMedalTake, 0);
  return all;
}
