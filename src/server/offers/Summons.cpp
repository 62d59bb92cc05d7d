#include "server/offers/Summons.h"

#include "data/CardTables.h"
#include "data/OfferTables.h"
#include "server/Answers.h"
#include "server/Member.h"
#include "server/offers/Allowance.h"

namespace {
struct Rarity {
  int chance = 0;
  std::vector<int> cards;  // each is as likely as the others
};

std::vector<Rarity> WhoMayCome(const MasterData_Summon& summon, int chancePID) {
  const auto* chances = MasterTable_SummonChance::GetData(chancePID);
  const auto* pack = MasterTable_SummonCards::GetData(summon.packPID);
  std::vector<Rarity> rarities;
  if (chances)
    for (const int chance : chances->chances) rarities.push_back({chance, {}});
  if (pack)
    for (const int pid : pack->cardPIDs)
      if (const MasterData_Card* card = MasterTable_Card::GetData(pid))
        rarities.at(static_cast<size_t>(card->rarityType)).cards.push_back(pid);
  std::erase_if(rarities, [](const Rarity& rarity) { return rarity.chance < 1 || rarity.cards.empty(); });
  return rarities;
}

std::vector<TGacha_Probability> Percentages(const MasterData_Summon& summon, int chancePID) {
  std::vector<TGacha_Probability> all;
  for (const Rarity& rarity : WhoMayCome(summon, chancePID)) {
    const double share = 100.0 * rarity.chance / MasterData_SummonChance::c_certain;
    for (const int card : rarity.cards) all.push_back({card, static_cast<float>(share / rarity.cards.size())});
  }
  return all;
}

const MasterData_Summon& FindSummon(int pid) {
  const MasterData_Summon* summon = MasterTable_Summon::GetData(pid);
  if (!summon) Refuse(EGACHA_INVLAID_GACHA_INFO);
  return *summon;
}

bool IsOnOffer(const MasterData_Summon& summon) {
  return summon.gachaType != DEF_CHEST_TYPE_TUTORIAL;
}

Allowance EventOf(const MasterData_Summon& summon) {
  return {eAllowance::Summon, summon.PID, summon.eventCycle};
}

TGachaInfo Describe(const Member& member, const MasterData_Summon& summon) {
  TGachaInfo info{.iGachaPID = summon.PID,
                  .iGachaType = summon.gachaType,
                  .iPayType = summon.payItem,
                  .iPayValue = summon.price,
                  .bySummonType = static_cast<uint8_t>(summon.summonType),
                  .iCardPackPID = summon.packPID,
                  .byGachaCount = summon.cardCount,
                  .byShowFixedRatio = summon.lastChancePID != 0,
                  .byDispaly = 1};
  if (summon.eventMark != EGACHA_EVENT_NONE)
    info.lst_gacha_event.push_back({.byEventType = static_cast<uint8_t>(summon.eventMark),
                                    .iSalesPayValue = summon.eventPrice,
                                    .byCurBuyCount = static_cast<uint8_t>(EventOf(summon).Used(member)),
                                    .byMaxBuyCount = summon.eventCount,
                                    .lEventRemainTime = EventOf(summon).RemainTime(member),
                                    .strEventTitle = summon.eventName});
  return info;
}
}  // namespace

int Summons::Draw(Member& member, const MasterData_Summon& summon, int chancePID) {
  const std::vector<Rarity> rarities = WhoMayCome(summon, chancePID);
  if (rarities.empty()) Refuse(EGACHA_INVALID_CARD_INFO);
  int dice = member.chance.Below(MasterData_SummonChance::c_certain);
  const Rarity* drawn = &rarities.back();
  for (const Rarity& rarity : rarities) {
    if (dice < rarity.chance) {
      drawn = &rarity;
      break;
    }
    dice -= rarity.chance;
  }
  return drawn->cards[static_cast<size_t>(member.chance.Below(static_cast<int>(drawn->cards.size())))];
}

void Answer(Member& member, const Req_Gacha_List&, Rpy_Gacha_List& reply) {
  MasterTable_Summon::IterateTable([&](const MasterData_Summon& summon) {
    if (IsOnOffer(summon)) reply.lst_gacha.push_back(Describe(member, summon));
  });
}

void Answer(Member&, const Req_Gacha_Info& request, Rpy_Gacha_Info& reply) {
  const MasterData_Summon& summon = FindSummon(request.iGachaPID);
  reply.iGachaPID = summon.PID;
  reply.lst_gacha_probability = Percentages(summon, summon.chancePID);
  if (summon.lastChancePID) reply.lst_gacha_fixed_probability = Percentages(summon, summon.lastChancePID);
}

void Answer(Member& member, const Req_Gacha& request, Rpy_Gacha& reply) {
  const MasterData_Summon& summon = FindSummon(request.iGachaPID);
  const auto payType = summon.payItem == EITEM_PID_GP ? EGACHA_PAY_TYPE_GP : EGACHA_PAY_TYPE_TICKET;
  if (!IsOnOffer(summon) || request.byPayType != payType) Refuse(EGACHA_INVLAID_GACHA_INFO);

  const Allowance event = EventOf(summon);
  const bool isEvent = event.Used(member) < summon.eventCount;
  if (isEvent) event.Use(member);
  const int price = isEvent ? summon.eventPrice : summon.price;
  if (price) reply.lst_source.push_back(member.Take(summon.payItem, price));

  for (int i = 1; i <= summon.cardCount; ++i) {
    const bool isLast = i == summon.cardCount && summon.lastChancePID;
    const int card = Summons::Draw(member, summon, isLast ? summon.lastChancePID : summon.chancePID);
    reply.lst_reward.push_back(member.GiveCard(card));
  }
  member.Report(eDeed::Summoned, summon.PID, summon.cardCount);
  reply.iGachaPID = summon.PID;
  reply.byPayType = request.byPayType;
  reply.iNormalGP = member.EarnedGP();
  reply.iCashGP = member.BoughtGP();
}
