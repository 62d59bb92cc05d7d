#include "server/neighbours/Neighbour.h"

#include <algorithm>
#include <cmath>

#include "data/CBDefine.h"
#include "data/CardDefine.h"
#include "data/CardTables.h"
#include "data/DeckSkillTables.h"
#include "data/RivalTable.h"

namespace {
constexpr int64_t c_firstNo = 1'000'000'000'000;
constexpr int c_nations = static_cast<int>(CBDefine::COUNTRY::XERLUX);

// What the strongest neighbour has. The weakest has none, and most have few battle points: newcomers are as good as the
// hundredth, and soon meet somebody like themselves.
constexpr double c_battlePointsMax = 21'000, c_warPointsMax = 20'000;
constexpr int c_shipLevelMax = 60;

// Four neighbours at a time, the strongest first, are dealt out to the four nations. The order turns round each time.
uint8_t CountryOf(int fromTop) {
  const int round = fromTop / c_nations, turn = fromTop % c_nations;
  return static_cast<uint8_t>(1 + (round % 2 ? c_nations - 1 - turn : turn));
}

Neighbour Describe(const MasterData_Rival& row) {
  const int count = static_cast<int>(MasterTable_Rival::Count());
  const double way = count > 1 ? (row.PID - 1.0) / (count - 1) : 0;
  return {.no = c_firstNo + row.PID,
          .name = row.name,
          .country = CountryOf(count - row.PID),
          .strength = row.PID,
          .shipLevel = 1 + static_cast<int>((c_shipLevelMax - 1) * way),
          .battlePoint = static_cast<int>(500 * way + c_battlePointsMax * std::pow(way, 6)),
          .warPoint = static_cast<int>(c_warPointsMax * way * way)};
}

const MasterData_Rival* RowOf(int64_t no) {
  const int64_t place = no - c_firstNo;
  return place > 0 && place <= static_cast<int64_t>(MasterTable_Rival::Count())
             ? MasterTable_Rival::GetData(static_cast<int>(place))
             : nullptr;
}

std::vector<int> OtherCrew(const MasterData_Rival& row, int number, const Crew::Rules& rules) {
  DeckRules::Cells own{};
  for (size_t i = 0; i < own.size(); ++i) own[i] = MasterTable_Card::GetData(row.cards[i]);
  Crew::Rules his = rules;
  his.costMax = std::min(rules.costMax, DeckRules::CostSum(own));
  const auto seed = static_cast<uint32_t>(row.PID * 100 + number);
  const int count = static_cast<int>(own.size() - std::ranges::count(own, nullptr));
  DeckRules::Cells crew = Crew::Gather(seed, count, his);
  // Somebody who usually has only cheap cards brings one that costs more, rather than none.
  while (!crew[0] && his.costMax++ < rules.costMax) crew = Crew::Gather(seed, count, his);
  std::vector<int> cards;
  for (const MasterData_Card* card : crew) cards.push_back(card ? card->PID : 0);
  return cards;
}
}  // namespace

std::vector<Neighbour> Neighbour::All() {
  std::vector<Neighbour> all;
  for (const MasterData_Rival* row : MasterTable_Rival::GetAsDataList()) all.push_back(Describe(*row));
  return all;
}

std::optional<Neighbour> Neighbour::Find(int64_t no) {
  const MasterData_Rival* row = RowOf(no);
  return row ? std::optional(Describe(*row)) : std::nullopt;
}

std::vector<Neighbour> Neighbour::NearestTo(int battlePoint, size_t count) {
  std::vector<Neighbour> all = All();
  std::ranges::stable_sort(all, {}, [&](const Neighbour& each) { return std::abs(each.battlePoint - battlePoint); });
  all.resize(std::min(all.size(), count));
  return all;
}

TBattle_Deck Neighbour::Deck(int number, const Crew::Rules& rules) const {
  const MasterData_Rival* row = RowOf(no);
  if (!row) return {};
  const MasterData_DeckSkill* skill = MasterTable_DeckSkill::GetData(row->deckSkillPID);
  const MasterData_CardLevel* level = MasterTable_CardLevel::GetData(row->cardLevel);
  const int breaks = std::max(0, row->cardLevel - CardDefine::ConvLimitBreakCountToLevelMax(0));
  TBattle_Deck deck{.lUserNo = no,
                    .lDeckUID = number,
                    .strUserName = name,
                    .iDeckSkillPID = row->deckSkillPID,
                    .iDeckSkillLevel = row->deckSkillLevel,
                    .byDeckSkillTurn = skill ? skill->enableTurnMin : uint8_t{0}};
  const bool isOwn = number == 0 && !rules.admits && rules.costMax >= DeckDefine::COST_MAX;
  for (const int pid : isOwn ? row->cards : OtherCrew(*row, number, rules))
    deck.lst_card.push_back({pid, level && pid ? level->expBegin : 0, static_cast<uint8_t>(pid ? breaks : 0)});
  return deck;
}
