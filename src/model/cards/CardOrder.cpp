/*
 * Sorts cards by a list of int values, compared one after another until two differ. Sort reads the
 * values into arrays first and then orders these; below it the ready-made orders are put together
 * from small By entries, each a function and a direction. They differ mainly in which value leads,
 * and the pack and id values settle ties.
 */
#include "model/cards/CardOrder.h"

#include <algorithm>
#include <array>

#include "model/cards/UserData_Card.h"

// Each card is asked for its values once, not in every comparison.
void CardOrder::Sort(std::vector<std::shared_ptr<UserData_Card>>& cards) const {
  struct Entry {
    std::array<int, c_valuesMax> values{};
    std::shared_ptr<UserData_Card> card;
  };
  std::vector<Entry> entries(cards.size());
  for (size_t i = 0; i < cards.size(); ++i) {
    // The pointers are moved out, so the caller's vector holds nulls until the last loop fills it
    // again.
    entries[i].card = std::move(cards[i]);
    for (int k = 0; k < m_count; ++k) {
      const int value = m_values[k].value(*entries[i].card);
      // ~value equals -value - 1, which reverses the order without overflow, even for the smallest
      // int. Descending, 5 and 3 become -6 and -4, so 5 comes first.
      entries[i].values[k] = m_values[k].isDescending ? ~value : value;
    }
  }
  // Arrays compare from the first element on. Places beyond m_count are zero for every card and
  // decide nothing; cards equal throughout keep their earlier order.
  std::ranges::stable_sort(entries, {}, &Entry::values);
  for (size_t i = 0; i < cards.size(); ++i) cards[i] = std::move(entries[i].card);
}

namespace {
using By = CardOrder::By;

constexpr By c_series{[](const UserData_Card& card) { return card.packSeriesSeq(); }};
constexpr By c_pack{[](const UserData_Card& card) { return card.packPID(); }};
constexpr By c_placeInPack{[](const UserData_Card& card) { return card.packCardIndex(); }};
constexpr By c_id{[](const UserData_Card& card) { return card.PID(); }};
constexpr By c_exp{[](const UserData_Card& card) { return card.expTotal(); }};
constexpr By c_levelMax{[](const UserData_Card& card) { return card.levelMax(); }};
constexpr By c_hp{[](const UserData_Card& card) { return card.HP(); }};
constexpr By c_at{[](const UserData_Card& card) { return card.AT(); }};
constexpr By c_ag{[](const UserData_Card& card) { return card.AG(); }};
constexpr By c_cost{[](const UserData_Card& card) { return int(card.cost()); }};
constexpr By c_rarity{[](const UserData_Card& card) { return static_cast<int>(card.rarityType()); }};
// Negated because smaller values come first: locked gives 0, unlocked 1.
constexpr By c_lockedFirst{[](const UserData_Card& card) { return int(!card.isLockedForSort()); }};

constexpr By Down(By by) {
  // Sets the direction and doesn't flip it, so applying it twice still means descending.
  return {by.value, true};
}

// Every order ends with the strongest and with locked cards first.
constexpr CardOrder ByPackAfter(By first) {
  // The leading value decides first; everything after it only orders cards that share it.
  return {first, c_series, c_pack, c_placeInPack, c_id, Down(c_exp), Down(c_levelMax), c_lockedFirst};
}
}  // namespace

// constinit has the orders built at compile time, so code running during static initialization
// elsewhere can already use them.
#define ORDER(Name, ...) constinit const CardOrder UserData_Card::FilterCompareTo_##Name = __VA_ARGS__;
ORDER(PIDAscending, {c_series, c_pack, c_placeInPack, c_id, Down(c_exp), Down(c_levelMax), c_lockedFirst})
ORDER(PIDDescending,
      {Down(c_series), Down(c_pack), Down(c_placeInPack), Down(c_id), Down(c_exp), Down(c_levelMax), c_lockedFirst})
ORDER(RairtyDescending, ByPackAfter(Down(c_rarity)))
ORDER(RairtyAscending, ByPackAfter(c_rarity))
ORDER(CostDescending, ByPackAfter(Down(c_cost)))
ORDER(CostAscending, ByPackAfter(c_cost))
ORDER(AGDescending, ByPackAfter(Down(c_ag)))
ORDER(AGAscending, ByPackAfter(c_ag))
ORDER(ExpDescending, {Down(c_exp), Down(c_levelMax), c_series, c_pack, c_placeInPack, c_id, c_lockedFirst})
ORDER(ExpAscending, {c_exp, c_levelMax, c_series, c_pack, c_placeInPack, c_id, c_lockedFirst})
ORDER(HPDescending, ByPackAfter(Down(c_hp)))
ORDER(HPAscending, ByPackAfter(c_hp))
ORDER(ATDescending, ByPackAfter(Down(c_at)))
ORDER(ATAscending, ByPackAfter(c_at))
#undef ORDER
