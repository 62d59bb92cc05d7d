/*
 * Checks what the server tells and does about summons: the chances it names, the offers it lists,
 * what a draw costs and what events change. Requests go through a caller to the server, and the
 * expected values come from the same data tables that the offers are made of, so a changed table
 * rarely needs a changed test. Chance and time belong to the fixture: a test replaces the dice or
 * winds the clock on, and then asks again. Draws change the account, so the order of steps within
 * a test matters.
 */
#include "server/offers/Summons.h"

#include <numeric>
#include <set>

#include "data/CardGrowthTables.h"
#include "data/CardTables.h"
#include "data/DailyTables.h"
#include "model/content/UserData_ChestData.h"
#include "server/KnownAccount.h"
#include "server/LocalDay.h"

namespace {
class SummonsTest : public AccountTest {
 protected:
  TGachaInfo Find(int pid) {
    for (const auto& info : caller.Ask(Req_Gacha_List{}).lst_gacha)
      if (info.iGachaPID == pid) return info;
    return {};
  }
  Rpy_Gacha Light(int pid, EGACHA_PAY_TYPE pay = EGACHA_PAY_TYPE_GP) {
    return caller.Ask(Req_Gacha{pid, static_cast<uint8_t>(pay)});
  }
  // Takes the first summon in the table with this mark; at(0) throws if there is none, which fails
  // the test instead of going on with a wrong summon.
  static const MasterData_Summon& With(EGACHA_EVENT_MARK mark) {
    return *MasterTable_Summon::GetAsDataList([=](const auto& summon) { return summon.eventMark == mark; }).at(0);
  }
};
}  // namespace

TEST_F(SummonsTest, ChancesAreWhatPlayersAreTold) {
  MasterTable_Summon::IterateTable([&](const MasterData_Summon& summon) {
    SCOPED_TRACE(summon.PID);
    const auto info = caller.Ask(Req_Gacha_Info{summon.PID});
    EXPECT_EQ(!info.lst_gacha_fixed_probability.empty(), summon.lastChancePID != 0);
    // A card can stand in the list more than once, so its percentages are added up before they are
    // compared.
    std::map<int, double> told;
    for (const auto& [card, percent] : info.lst_gacha_probability) told[card] += percent;
    const double sum =
        std::accumulate(told.begin(), told.end(), 0.0, [](double s, auto& each) { return s + each.second; });
    EXPECT_NEAR(sum, 100, 0.01);

    // Dice that show every thousandth number once.
    int number = -1000;
    // A draw with the limit c_certain moves number on by 1000 and answers it: 0, 1000, up to
    // 999000 after a thousand such draws. Draws with other limits follow from the same number: at
    // 12000 and a limit of 5 the answer is 12 % 5 = 2. So the test goes evenly through the whole
    // range, without luck.
    chance.draw = [&](int limit) {
      return limit == MasterData_SummonChance::c_certain ? number += 1000 : number / 1000 % limit;
    };
    std::map<Card::eRarityType, double> drawn, toldByRarity;
    for (int i = 0; i < 1000; ++i) {
      Member member = Ann();
      // Each of the 1000 draws stands for 0.1 percent, so the sums can be compared with the
      // percentages told.
      drawn[MasterTable_Card::GetData(Summons::Draw(member, summon, summon.chancePID))->rarityType] += 0.1;
    }
    for (const auto& [card, percent] : told) toldByRarity[MasterTable_Card::GetData(card)->rarityType] += percent;
    // Finds a rarity that was drawn though nobody was told of it; the loop below goes through the
    // told ones and wouldn't notice.
    ASSERT_EQ(drawn.size(), toldByRarity.size());
    for (const auto& [rarity, percent] : toldByRarity) EXPECT_NEAR(drawn[rarity], percent, 0.01);
  });
}

TEST_F(SummonsTest, EachOfferHasAButtonThatSaysWhatItDoes) {
  for (const TGachaInfo& offer : caller.Ask(Req_Gacha_List{}).lst_gacha)
    EXPECT_NE(UserData_ChestData(offer).btnText(), "") << offer.iGachaPID;
}

// The game shows those of the last one for all that are offered side by side.
TEST_F(SummonsTest, OffersOfOneKindHaveTheSameChances) {
  std::map<std::pair<int, int>, std::map<int, float>> known;
  for (const TGachaInfo& offer : caller.Ask(Req_Gacha_List{}).lst_gacha) {
    std::map<int, float> rates;
    for (const auto& [card, percent] : caller.Ask(Req_Gacha_Info{offer.iGachaPID}).lst_gacha_probability)
      rates[card] = percent;
    // try_emplace keeps the rates of the first offer of a kind; later ones of the same pack and
    // type leave them as they are and are compared with them.
    const auto& first = known.try_emplace({offer.iCardPackPID, offer.bySummonType}, rates).first->second;
    EXPECT_EQ(rates, first) << offer.iGachaPID;
  }
}

TEST_F(SummonsTest, EverybodyInThePacksMayCome) {
  std::set<int> grown;  // out of others
  MasterTable_CardEvolRecipe::IterateTable([&](const auto& recipe) { grown.insert(recipe.resultCardPID); });
  MasterTable_Card::IterateTable([&](const MasterData_Card& card) {
    if (card.packPID > 2 || grown.contains(card.PID)) return;  // stores, and helpers who come only in battle
    EXPECT_TRUE(std::ranges::count(MasterTable_SummonCards::GetData(card.packPID)->cardPIDs, card.PID)) << card.PID;
  });
}

TEST_F(SummonsTest, TheGameKnowsWhoHasComeAndWhatItCost) {
  const MasterData_Summon& full =
      *MasterTable_Summon::GetAsDataList([](const auto& summon) { return summon.cardCount > 10; }).at(0);
  const MasterData_Summon& wick =
      *MasterTable_Summon::GetAsDataList([](const auto& summon) { return summon.payItem == 1081; }).at(0);
  // One GP less than the price is given, and five bought ones are added. The draw has to take from
  // both kinds, and what is left doesn't pay for a second one.
  Ann().Give(EITEM_PID_GP, full.price - 1);
  Ann().GiveBoughtGP(5);
  Ann().Give(wick.payItem, 2);
  ReadLists();
  const auto drawn = Light(full.PID);
  EXPECT_EQ(drawn.byRet, EGACHA_SUCCESS);
  EXPECT_EQ(drawn.lst_reward.size(), full.cardCount);
  EXPECT_EQ(UserData_Account::Recv_Rpy_Gacha(drawn).size(), full.cardCount);
  EXPECT_EQ(UserData_Account::Recv_Rpy_Gacha(Light(wick.PID, EGACHA_PAY_TYPE_TICKET)).size(), 1u);
  ExpectToKnowWhatTheServerHas(*this);

  EXPECT_EQ(Light(full.PID).byRet, ECOMMON_RESULT_NOT_ENOUGH_GP);
  EXPECT_EQ(Light(wick.PID).byRet, EGACHA_INVLAID_GACHA_INFO) << "nobody takes GP for it";
  EXPECT_EQ(Light(4711).byRet, EGACHA_INVLAID_GACHA_INFO);
  EXPECT_EQ(Light(1, EGACHA_PAY_TYPE_TICKET).byRet, EGACHA_INVLAID_GACHA_INFO) << "that one is for new players";
}

TEST_F(SummonsTest, TheFirstOfTheDayIsFreeAndTheFirstOfTheWeekCostsLess) {
  LocalDay day(time);
  day.WindOnToWeekday(1);
  const MasterData_Summon &free = With(EFREE_EVENT), &sale = With(ESALE_EVENT);
  Ann().Give(EITEM_PID_GP, 10'000);
  // Measures the price by what is gone from the account, not by what an answer says.
  const auto cost = [&](const MasterData_Summon& summon) {
    const int before = Ann().Have(EITEM_PID_GP);
    EXPECT_EQ(Light(summon.PID).byRet, EGACHA_SUCCESS);
    return before - Ann().Have(EITEM_PID_GP);
  };
  EXPECT_EQ(Find(free.PID).lst_gacha_event.at(0).lEventRemainTime, 12 * 3600);
  EXPECT_EQ(cost(free), 0);
  EXPECT_EQ(Find(free.PID).lst_gacha_event.at(0).byCurBuyCount, 1);
  EXPECT_EQ(cost(free), free.price);
  EXPECT_EQ(cost(sale), sale.eventPrice);
  // Weekday 0 comes six days after weekday 1 and still belongs to the same week: the free draw is
  // back, but the cheaper one has been used. The next weekday 1 begins a new week.
  day.WindOnToWeekday(0);
  EXPECT_EQ(cost(free), 0);
  EXPECT_EQ(cost(sale), sale.price);
  day.WindOnToWeekday(1);
  EXPECT_EQ(cost(sale), sale.eventPrice);
}

TEST_F(SummonsTest, ForSomeDaysTheyBringBetterCards) {
  LocalDay day(time);
  const auto wind = [&](const MasterData_SummonEvent& event) {
    // Goes on at least once, even if the event begins today. The second turn below relies on this:
    // it starts on the first day of the event and has to reach the next time it begins.
    do day.WindOnTo(12);
    while (Days::Began(event.firstDay, event.days, Days::Of(time.Now())) != Days::Of(time.Now()));
  };
  const auto find = [](EGACHA_EVENT_MARK mark) -> const MasterData_SummonEvent& {
    return *MasterTable_SummonEvent::GetAsDataList([=](const auto& event) { return event.mark == mark; }).at(0);
  };
  const auto shareOfUR = [](const std::vector<TGacha_Probability>& cards) {
    double share = 0;
    for (const auto& [card, percent] : cards)
      if (MasterTable_Card::GetData(card)->rarityType >= Card::eRarityType::UR) share += percent;
    return share;
  };
  const MasterData_SummonEvent &more = find(ERATEUP_EVENT), &certain = find(EURFIXED_EVENT);
  const int summon = more.summonPIDs[0];
  const double usual = shareOfUR(caller.Ask(Req_Gacha_Info{summon}).lst_gacha_probability);
  wind(more);
  EXPECT_EQ(Find(summon).lst_gacha_event.at(0).byEventType, ERATEUP_EVENT);
  // The chance of the better cards is doubled; the tolerance is one percentage point.
  EXPECT_NEAR(shareOfUR(caller.Ask(Req_Gacha_Info{summon}).lst_gacha_probability), usual * 2, 1);

  const int full = certain.summonPIDs[0];
  // The fixed probabilities are those of the last card of a summon, which is why the test looks at
  // the back of the rewards after the draw.
  const auto isCertain = [&] { return shareOfUR(caller.Ask(Req_Gacha_Info{full}).lst_gacha_fixed_probability) > 99.9; };
  Ann().Give(EITEM_PID_GP, 10'000);
  // The second turn shows that using up the certain card counts for one run of the event, and that
  // it comes back with the next.
  for (int turn = 0; turn < 2; ++turn) {
    EXPECT_FALSE(isCertain());
    wind(certain);
    EXPECT_TRUE(isCertain());
    const int card = Light(full).lst_reward.back().iReward_PID;
    EXPECT_GE(MasterTable_Card::GetData(card)->rarityType, Card::eRarityType::UR);
    EXPECT_FALSE(isCertain()) << "once for each player";
  }
}
