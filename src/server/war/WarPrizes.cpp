/*
 * Works out what a player has won in a war and hands it over. Rewards are first collected in
 * Winnings, which joins equal things into one entry, and are then given to the member or, in Send,
 * put into a letter except for the experience. NewsFor finds the finished battles that he hasn't
 * been told of and marks them as it goes, so each deck pays once, whether through TellBattles or
 * together with the reward for the whole war.
 */
#include "server/war/WarPrizes.h"

#include <algorithm>
#include <limits>

#include "data/ItemTables.h"
#include "server/Member.h"
#include "server/daily/Events.h"
#include "server/offers/Mails.h"

namespace {
// What somebody has won, before it is his.
struct Winnings {
  using Thing = MasterData_Reward::RewardData;

  std::vector<Thing> things;  // each of them once
  int warPoints = 0, shipExp = 0, unionExp = 0;

  // Things without a number or a quantity are dropped, so callers can pass reward fields that
  // aren't filled in. Adding 3 and then 2 of the same thing leaves one entry of 5.
  void Add(const Thing& thing) {
    if (!thing.pid || !thing.qty) return;
    const auto known = std::ranges::find_if(
        things, [&](const Thing& each) { return each.type == thing.type && each.pid == thing.pid; });
    // The cast gives both branches the type void, as push_back has; without it the expression
    // wouldn't compile.
    known == things.end() ? things.push_back(thing) : void(known->qty += thing.qty);
  }
  void Add(int item, int count) { Add({.pid = item, .qty = count}); }
  void Add(const Winnings& others) {
    for (const Thing& thing : others.things) Add(thing);
    warPoints += others.warPoints;
    shipExp += others.shipExp;
    unionExp += others.unionExp;
  }

  // Experience is given as the item that stands for its kind. Kinds with no such item and amounts
  // of 0 are passed over, and the answer lists what was handed out.
  std::vector<TReward> GiveExp(Member& member) const {
    std::vector<TReward> given;
    using enum Item::eTypeSub_Exp;
    for (const auto& [type, exp] : {std::pair(War, warPoints), {Barque, shipExp}, {Union, unionExp}})
      if (const MasterData_Item* item = MasterTable_Item::GetExpItem(type); item && exp)
        member.GiveReward(EREWARD_ITEM, item->PID, exp, given);
    return given;
  }
  // Winnings stay as they are when given, so calling this twice would pay twice.
  std::vector<TReward> Give(Member& member) const {
    std::vector<TReward> given;
    for (const Thing& thing : things) member.GiveReward(thing, 1, given);
    std::ranges::move(GiveExp(member), std::back_inserter(given));
    return given;
  }
};

Winnings OfBattle(const Member& member, bool isWon, int order) {
  // The table takes the order as one byte. Without the limit, battle 300 would wrap round to 44;
  // with it, it counts as 255.
  const auto* reward = MasterTable_WarBattleReward::GetRewardData(
      isWon, static_cast<uint8_t>(std::min<int>(order, std::numeric_limits<uint8_t>::max())));
  // No row in the table means no reward, but the battle is still told.
  if (!reward) return {};
  Winnings won{.warPoints = reward->rankPt, .shipExp = reward->barqueExp};
  for (const auto& thing : member.Draw(reward->lstReward)) won.Add(thing);
  won.Add(EITEM_PID_PP, reward->pp);
  return won;
}

// The battles that he hasn't heard of, each with what it brings.
std::vector<std::pair<TWar_Battle_Result, Winnings>> NewsFor(Member& member, const War& war) {
  std::vector<std::pair<TWar_Battle_Result, Winnings>> news;
  int order = 0;
  for (const auto& [deck, isTold, defends, score, base, number, winner, finished] :
       member.db.All<int64_t, bool, int, int, int, int, int, int64_t>(
           "SELECT war_deck.uid, is_told, defends, score, base, number, winner, finished FROM war_deck "
           "JOIN war_battle ON war_battle.uid = battle "
           "WHERE war_deck.war = ? AND player = ? AND finished > 0 ORDER BY finished, war_deck.uid",
           war.uid, member.no)) {
    // Counted before the told ones are skipped, so the order is that among all his finished
    // battles and doesn't depend on how often he asks. With two told already, the next is the
    // third.
    ++order;
    if (isTold) continue;
    const bool isWon = score > 0;
    // The deed counts when he hears of the victory, not when the battle ends.
    if (isWon) member.Report(eDeed::WonInWar, defends);
    // What he reads is how the battle went for his side; what he gets depends on his own fight.
    news.push_back({{.iBasePosPID = base,
                     .byBattleOrder = static_cast<uint8_t>(number),
                     .byWin = winner == defends,
                     .iAddWarPoint = score,
                     .lWarBattleTime = finished},
                    OfBattle(member, isWon, order)});
    // This is what keeps the next call from paying for the same deck again.
    member.db.Do("UPDATE war_deck SET is_told = 1 WHERE uid = ?", deck);
  }
  return news;
}

// Takes in the battles that he hasn't heard of, so they aren't lost when he claims first. As
// NewsFor marks them and rewards are drawn by then, the result has to be given and can't be worked
// out a second time.
Winnings OfWar(Member& member, const War& war, const Rpy_War_Finish_Result& result) {
  Winnings all;
  for (const auto& [battle, won] : NewsFor(member, war)) all.Add(won);
  // Nothing is added when the award isn't earned or the table has no row for the rank.
  const auto award = [&](WarDefine::WAR_RESULT_REWARD_TYPE type, bool isEarned, float rank) {
    const MasterData_WarReward* reward = isEarned ? war.Table().GetWarReward(type, rank) : nullptr;
    if (!reward) return;
    // An event raises the number of medals only; the other parts of the reward stay as the table
    // has them.
    const auto medals = [&](int count) {
      return LiveEvent::Raised(member.now, &MasterData_EventPlan::moreMedals, count);
    };
    all.Add(EITEM_PID_SILVER_MEDAL, medals(reward->siverMedalQty));
    all.Add(EITEM_PID_GOLD_MEDAL, medals(reward->goldMedalQty));
    all.Add(EITEM_PID_PP, reward->pp);
    all.Add(reward->rewardItemPID, reward->rewardItemQty);
    all.warPoints += reward->warRankPoint;
    all.unionExp += reward->unionExp;
  };
  using enum WarDefine::WAR_RESULT_REWARD_TYPE;
  award(COUNTRY, true, result.byCountryRank);
  award(PERSONAL, true, result.fUserRankRate);
  // Whoever has no union has no rank among them, and without this condition his rate would still
  // be looked up.
  award(UNION, result.iUnionRank > 0, result.fUnionRankRate);
  award(MEDAL_ATK, result.byAtkMedalTake, 0);
  award(MEDAL_DEF, result.byDefMedalTake, 0);
  return all;
}
}  // namespace

std::vector<TWar_Battle_Result> WarPrizes::TellBattles(Member& member, const War& war) {
  std::vector<TWar_Battle_Result> results;
  // Each battle carries its own rewards in the reply, so they are given one by one and not added
  // up first.
  for (auto& [battle, won] : NewsFor(member, war)) {
    battle.lst_reward = won.Give(member);
    results.push_back(std::move(battle));
  }
  return results;
}

std::vector<TReward> WarPrizes::Award(Member& member, const War& war, const Rpy_War_Finish_Result& result) {
  return OfWar(member, war, result).Give(member);
}

std::vector<TReward> WarPrizes::Send(Member& member, const War& war, const Rpy_War_Finish_Result& result) {
  // Worked out once for both halves: things go into the letter and experience is given at once.
  const Winnings won = OfWar(member, war, result);
  // No letter is sent when there is nothing but experience to give.
  if (!won.things.empty())
    Mails::SendGifts(member, war.Plan().title, "MAIL_WAR_REWARD^" + war.Plan().title, won.things);
  return won.GiveExp(member);
}
