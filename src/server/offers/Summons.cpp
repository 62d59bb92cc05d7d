#include "server/offers/Summons.h"

#include <algorithm>

#include "data/CardTables.h"
#include "data/DailyTables.h"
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

// Some lanterns burn only for some days.
bool IsBurning(const Member& member, const MasterData_Summon& summon) {
  const auto times = MasterTable_SummonEvent::GetAsDataList([&](const MasterData_SummonEvent& event) {
    return event.mark == EOPEN_EVENT && std::ranges::count(event.summonPIDs, summon.PID) > 0;
  });
  return times.empty() || std::ranges::any_of(times, [&](const MasterData_SummonEvent* event) {
           return Days::Began(event->firstDay, event->days, Days::Of(member.now)).has_value();
         });
}
bool IsOnOffer(const Member& member, const MasterData_Summon& summon) {
  return summon.gachaType != DEF_CHEST_TYPE_TUTORIAL && IsBurning(member, summon);
}

Allowance EventOf(const MasterData_Summon& summon) {
  return {eAllowance::Summon, summon.PID, summon.eventCycle};
}

// For some days a summon may have better cards: more of the rare ones, or a certain last one in a player's first draws.
class Luck {
 public:
  Luck(const Member& member, const MasterData_Summon& summon) : m_summon(summon) {
    const int today = Days::Of(member.now);
    MasterTable_SummonEvent::IterateTable([&](const MasterData_SummonEvent& event) {
      const auto began = Days::Began(event.firstDay, event.days, today);
      if (!began || !std::ranges::count(event.summonPIDs, summon.PID)) return;
      m_event = &event;
      m_draws = {.what = eAllowance::CertainCard, .subject = summon.PID, .untilDay = *began + event.days};
      m_used = m_draws.Used(member);
    });
  }

  int ChanceOfEach() const {
    return m_event && m_event->mark == ERATEUP_EVENT ? m_event->chancePID : m_summon.chancePID;
  }
  int ChanceOfLast() const { return IsCertain() ? m_event->chancePID : m_summon.lastChancePID; }
  void Use(Member& member) const {
    if (IsCertain()) m_draws.Use(member);
  }
  void Tell(const Member& member, std::vector<TGachaEvent>& events) const {
    if (m_event)
      events.push_back({.byEventType = static_cast<uint8_t>(m_event->mark),
                        .iSalesPayValue = m_summon.price,
                        .byCurBuyCount = static_cast<uint8_t>(m_used),
                        .byMaxBuyCount = m_event->count,
                        .lEventRemainTime = m_draws.RemainTime(member),
                        .strEventTitle = m_event->name});
  }

 private:
  bool IsCertain() const { return m_event && m_event->mark == EURFIXED_EVENT && m_used < m_event->count; }

  const MasterData_Summon& m_summon;
  const MasterData_SummonEvent* m_event = nullptr;
  Allowance m_draws{eAllowance::CertainCard, 0};
  int m_used = 0;
};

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
  Luck(member, summon).Tell(member, info.lst_gacha_event);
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
    if (IsOnOffer(member, summon)) reply.lst_gacha.push_back(Describe(member, summon));
  });
}

void Answer(Member& member, const Req_Gacha_Info& request, Rpy_Gacha_Info& reply) {
  const MasterData_Summon& summon = FindSummon(request.iGachaPID);
  const Luck luck(member, summon);
  reply.iGachaPID = summon.PID;
  reply.lst_gacha_probability = Percentages(summon, luck.ChanceOfEach());
  if (luck.ChanceOfLast()) reply.lst_gacha_fixed_probability = Percentages(summon, luck.ChanceOfLast());
}

void Answer(Member& member, const Req_Gacha& request, Rpy_Gacha& reply) {
  const MasterData_Summon& summon = FindSummon(request.iGachaPID);
  const auto payType = summon.payItem == EITEM_PID_GP ? EGACHA_PAY_TYPE_GP : EGACHA_PAY_TYPE_TICKET;
  if (summon.gachaType == DEF_CHEST_TYPE_TUTORIAL || request.byPayType != payType) Refuse(EGACHA_INVLAID_GACHA_INFO);
  if (!IsOnOffer(member, summon)) Refuse(EGACHA_NOT_OPEN_TIME);

  const Allowance event = EventOf(summon);
  const bool isEvent = event.Used(member) < summon.eventCount;
  if (isEvent) event.Use(member);
  const int price = isEvent ? summon.eventPrice : summon.price;
  if (price) reply.lst_source.push_back(member.Take(summon.payItem, price));

  const Luck luck(member, summon);
  for (int i = 1; i <= summon.cardCount; ++i) {
    const bool isLast = i == summon.cardCount && luck.ChanceOfLast();
    const int card = Summons::Draw(member, summon, isLast ? luck.ChanceOfLast() : luck.ChanceOfEach());
    reply.lst_reward.push_back(member.GiveCard(card));
  }
  luck.Use(member);
  member.Report(eDeed::Summoned, summon.PID, summon.cardCount);
  reply.iGachaPID = summon.PID;
  reply.byPayType = request.byPayType;
  reply.iNormalGP = member.EarnedGP();
  reply.iCashGP = member.BoughtGP();
}
