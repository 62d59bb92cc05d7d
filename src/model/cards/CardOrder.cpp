#include "model/cards/UserData_Card.h"

namespace {
using Key = int (*)(const UserData_Card&);

struct By {
  Key key;
  bool isDescending = false;
};

int Series(const UserData_Card& card) {
  return card.packSeriesSeq();
}
int Pack(const UserData_Card& card) {
  return card.packPID();
}
int PlaceInPack(const UserData_Card& card) {
  return card.packCardIndex();
}
int Id(const UserData_Card& card) {
  return card.PID();
}
int Exp(const UserData_Card& card) {
  return card.expTotal();
}
int LevelMax(const UserData_Card& card) {
  return card.levelMax();
}
int ValueHP(const UserData_Card& card) {
  return card.HP();
}
int ValueAT(const UserData_Card& card) {
  return card.AT();
}
int ValueAG(const UserData_Card& card) {
  return card.AG();
}
int Cost(const UserData_Card& card) {
  return card.cost();
}
int Rarity(const UserData_Card& card) {
  return static_cast<int>(card.rarityType());
}
int IsLocked(const UserData_Card& card) {
  return card.isLockedForSort();
}

constexpr bool c_down = true;

// Every order ends with the strongest and with locked cards first, so that equal cards are always the same way round.
constexpr By c_byPack[] = {{Series},          {Pack}, {PlaceInPack}, {Id}, {Exp, c_down}, {LevelMax, c_down},
                           {IsLocked, c_down}};
constexpr By c_byPackDown[] = {{Series, c_down}, {Pack, c_down},     {PlaceInPack, c_down}, {Id, c_down},
                               {Exp, c_down},    {LevelMax, c_down}, {IsLocked, c_down}};
constexpr By c_byExp[] = {{Exp}, {LevelMax}, {Series}, {Pack}, {PlaceInPack}, {Id}, {IsLocked, c_down}};
constexpr By c_byExpDown[] = {{Exp, c_down}, {LevelMax, c_down}, {Series}, {Pack}, {PlaceInPack},
                              {Id},          {IsLocked, c_down}};

int Compare(std::span<const By> order, const UserData_Card& a, const UserData_Card& b) {
  for (const auto& [key, isDescending] : order)
    if (const int keyA = key(a), keyB = key(b); keyA != keyB) return (keyA < keyB) != isDescending ? -1 : 1;
  return 0;
}

int CompareFirst(By first, const UserData_Card& a, const UserData_Card& b) {
  const int order = Compare({&first, 1}, a, b);
  return order ? order : Compare(c_byPack, a, b);
}
}  // namespace

#define ORDER(Name, call)                                                   \
  int UserData_Card::Name(const UserData_Card& a, const UserData_Card& b) { \
    return call;                                                            \
  }

ORDER(FilterCompareTo_PIDAscending, Compare(c_byPack, a, b))
ORDER(FilterCompareTo_PIDDescending, Compare(c_byPackDown, a, b))
ORDER(FilterCompareTo_HPAscending, CompareFirst({ValueHP}, a, b))
ORDER(FilterCompareTo_HPDescending, CompareFirst({ValueHP, c_down}, a, b))
ORDER(FilterCompareTo_ATAscending, CompareFirst({ValueAT}, a, b))
ORDER(FilterCompareTo_ATDescending, CompareFirst({ValueAT, c_down}, a, b))
ORDER(FilterCompareTo_AGAscending, CompareFirst({ValueAG}, a, b))
ORDER(FilterCompareTo_AGDescending, CompareFirst({ValueAG, c_down}, a, b))
ORDER(FilterCompareTo_CostAscending, CompareFirst({Cost}, a, b))
ORDER(FilterCompareTo_CostDescending, CompareFirst({Cost, c_down}, a, b))
ORDER(FilterCompareTo_RairtyAscending, CompareFirst({Rarity}, a, b))
ORDER(FilterCompareTo_RairtyDescending, CompareFirst({Rarity, c_down}, a, b))
ORDER(FilterCompareTo_ExpAscending, Compare(c_byExp, a, b))
ORDER(FilterCompareTo_ExpDescending, Compare(c_byExpDown, a, b))
ORDER(CompareTo_ExpDescending, Compare(std::span(c_byPack).subspan(4), a, b))
ORDER(CompareTo_LockCardFirst, Compare(std::span(c_byPack).last(1), a, b))
