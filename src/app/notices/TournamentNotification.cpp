#include "app/notices/TournamentNotification.h"

#include "framework/base/TimeUtil.h"
#include "model/tournaments/UserData_TournamentInfo.h"

namespace {
constexpr int64_t c_toChoose = 300;  // seconds that are left for a deck

// How long the parts of a round take, in seconds. They follow one another: matching, ready, battle.
struct Round {
  explicit Round(const UserData_TournamentInfo& info)
      : matching(info.PushMatchingTimeMin * int64_t{60}),
        ready(info.PushReadyTimeMin * int64_t{60}),
        battle(info.PushBattleTimeMin * int64_t{60}) {}
  int64_t matching, ready, battle;
};

bool IsLastRound(const UserData_TournamentInfo& info) {
  return info.CurRound == info.MaxRound;
}
}  // namespace

std::optional<int64_t> TournamentNotification::MatchFinishTime(const UserData_TournamentInfo& info) {
  if (info.ReadyState == ETOURNAMNET_LOSE || IsLastRound(info)) return std::nullopt;
  const Round round(info);
  switch (info.State) {
    case ETOURNAMNET_STATE_JOIN:
    case ETOURNAMNET_STATE_BATTLE:
      return info.TargetTime + round.matching;
    case ETOURNAMENT_STATE_READY:
      if (info.ReadyState != ETOURNAMNET_READY) return std::nullopt;
      return info.TargetTime + round.battle + round.matching;
    case ETOURNAMNET_STATE_MATCHING:
      return info.TargetTime;
    default:
      return std::nullopt;
  }
}

std::optional<int64_t> TournamentNotification::DeckNoRegistTime(const UserData_TournamentInfo& info) {
  if (info.ReadyState != ETOURNAMENT_DO_NOT_READY) return std::nullopt;
  const Round round(info);
  const int64_t toWait = round.ready - c_toChoose;
  switch (info.State) {
    case ETOURNAMNET_STATE_BATTLE:
      if (IsLastRound(info)) return std::nullopt;
      [[fallthrough]];
    case ETOURNAMNET_STATE_JOIN:
      return info.TargetTime + round.matching + toWait;
    case ETOURNAMNET_STATE_MATCHING:
      return info.TargetTime + toWait;
    case ETOURNAMENT_STATE_READY:
      if (IsLastRound(info) || toWait < 0 || info.TargetTime - TimeUtil::DateTimeToUnixTimestamp() < toWait)
        return std::nullopt;
      return info.TargetTime - toWait;
    default:
      return std::nullopt;
  }
}

std::optional<int64_t> TournamentNotification::EndTime(const UserData_TournamentInfo& info) {
  if (info.CurRound == 1) return std::nullopt;
  const Round round(info);
  const int64_t wholeRound = round.matching + round.ready + round.battle;
  const int64_t laterRounds = info.CurRound < info.MaxRound ? wholeRound * (info.MaxRound - info.CurRound) : 0;
  switch (info.State) {
    case ETOURNAMNET_STATE_JOIN:
      return info.TargetTime + wholeRound + laterRounds;
    case ETOURNAMENT_STATE_READY:
      return info.TargetTime + round.battle + laterRounds;
    case ETOURNAMNET_STATE_MATCHING:
      return info.TargetTime + round.ready + round.battle + laterRounds;
    case ETOURNAMNET_STATE_BATTLE:
      return info.TargetTime + laterRounds;
    default:
      return std::nullopt;
  }
}
