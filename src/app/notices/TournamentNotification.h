#pragma once

#include <cstdint>
#include <optional>

class UserData_TournamentInfo;

// When there is something to tell of a tournament that the player takes part in: in Unix seconds, none for never.
class TournamentNotification {
 public:
  static std::optional<int64_t> MatchFinishTime(const UserData_TournamentInfo& info);
  static std::optional<int64_t> DeckNoRegistTime(const UserData_TournamentInfo& info);  // while he still can choose one
  static std::optional<int64_t> EndTime(const UserData_TournamentInfo& info);
};
