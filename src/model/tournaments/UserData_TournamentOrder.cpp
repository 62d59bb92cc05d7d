#include <algorithm>
#include <iterator>
#include <utility>

#include "model/tournaments/UserData_Tournament.h"

namespace {
struct Standing {
  bool isJoined;
  int state;
  bool operator==(const Standing&) const = default;
};

// All others come after these.
constexpr Standing c_order[] = {{true, ETOURNAMNET_STATE_RESULT_MAINTAIN}, {true, ETOURNAMENT_STATE_READY},
                                {true, ETOURNAMNET_STATE_BATTLE},          {true, ETOURNAMNET_STATE_JOIN},
                                {false, ETOURNAMNET_STATE_JOIN},           {false, ETOURNAMNET_STATE_RESULT_MAINTAIN},
                                {false, ETOURNAMNET_STATE_BATTLE}};

// Full ones behind those that have room.
std::pair<std::ptrdiff_t, bool> Rank(const Standing& standing, int players, int playersMax) {
  return {std::ranges::find(c_order, standing) - std::begin(c_order), players == playersMax};
}
auto Rank(const TTournamnet_Base& each) {
  return Rank({each.byUserJoin == 1, each.byTournamnetState}, each.iCurJoinUserCount, each.iMaxJoinUserCount);
}
auto Rank(const UserData_Tournament::TournamentRef& each) {
  return Rank({each->UserJoin, each->State}, each->CurrJoinUserCount, each->MaxJoinUserCount);
}

template <class T>
void Sort(std::vector<T>& list, const UserData_Tournament::IsBefore<T>& isBefore) {
  std::ranges::stable_sort(list, [&](const T& a, const T& b) {
    const auto rankA = Rank(a), rankB = Rank(b);
    return rankA == rankB ? isBefore && isBefore(a, b) : rankA < rankB;
  });
}
}  // namespace

void UserData_Tournament::SortTournamentInfoList(TournamentList& list, const IsBefore<TournamentRef>& isBefore) {
  Sort(list, isBefore);
}

void UserData_Tournament::SortTournamentBaseList(std::vector<TTournamnet_Base>& list,
                                                 const IsBefore<TTournamnet_Base>& isBefore) {
  Sort(list, isBefore);
}
