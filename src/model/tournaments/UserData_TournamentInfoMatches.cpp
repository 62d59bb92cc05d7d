#include <algorithm>
#include <limits>

#include "model/tournaments/UserData_TournamentInfo.h"
#include "net/records/Common.h"

namespace {
bool IsSame(const UserData_TournamentInfo::MatchRef& known, const TTournament_Match& match) {
  return known->BattleTournamentStep == match.iBattleTournamentStep && known->BattleUID == match.lBattleUID &&
         known->MatchUserNo1 == match.lMatchUserNo1 && known->MatchUserNo2 == match.lMatchUserNo2 &&
         known->MatchUser_EntryOrder1 == match.iMatchUser_EntryOrder1 &&
         known->MatchUser_EntryOrder2 == match.iMatchUser_EntryOrder2;
}

// Each higher step counts if it has a smaller entry than those before. Lists begin with the highest, in order.
int32_t GetTournamentMinEntryOrderInMaxStep(const UserData_TournamentInfo::MatchList& matches) {
  constexpr int32_t c_none = std::numeric_limits<int32_t>::max();
  int32_t found = c_none, step = 0;
  for (const auto& match : matches) {
    if (match->BattleTournamentStep <= step) continue;
    const int32_t order =
        match->MatchUser_EntryOrder1 < found ? match->MatchUser_EntryOrder1 : match->MatchUser_EntryOrder2;
    if (order >= found) continue;
    found = order;
    step = match->BattleTournamentStep;
  }
  return found == c_none ? 1 : found;
}
}  // namespace

UserData_TournamentInfo::MatchList UserData_TournamentInfo::MakeMatches(
    const std::vector<TTournament_Match>& matches) const {
  MatchList made;
  for (const TTournament_Match& match : matches)
    made.push_back(std::make_shared<UserData_TournamentMatch>(MaxRound, match));
  return made;
}

bool UserData_TournamentInfo::CheckDiffrentMatchTable(const std::vector<TTournament_Match>& matches) const {
  return matches.empty() || !std::ranges::equal(ListTournamentMatch, matches, IsSame);
}

void UserData_TournamentInfo::Show(const std::vector<TTournament_Match>& matches, int32_t step) {
  if (CheckDiffrentMatchTable(matches))
    m_lookedUp = BracketPart{MakeMatches(matches), step};
  else
    ResetMatchTableUI();
}

void UserData_TournamentInfo::Recv_Rpy_Tournament_Find_Entry(const Rpy_Tournament_Find_Entry& reply) {
  const auto& matches = reply.lst_tournament_match;
  Show(matches, matches.empty() ? CurTournamentStep_display() : matches.back().iBattleTournamentStep);
}

int32_t UserData_TournamentInfo::Recv_Rpy_Tournament_TopRound_Move(const Rpy_Tournament_TopRound_Move& reply) {
  Show(reply.lst_tournament_match, reply.iCurTournamentStep);
  return GetTournamentMinEntryOrderInMaxStep(ListTournamentMatch_Display());
}

UserData_TournamentInfo::MatchRef UserData_TournamentInfo::GetTournamentMatchData(int round, int entryOrder) const {
  for (const MatchList* matches : {&ListTournamentMatch, &ListTournamentMatch_Display()}) {
    const auto found = std::ranges::find_if(*matches, [&](const MatchRef& match) {
      return match->Round == round &&
             (match->MatchUser_EntryOrder1 == entryOrder || match->MatchUser_EntryOrder2 == entryOrder);
    });
    if (found != matches->end()) return *found;
  }
  return nullptr;
}

// For tournaments of players these are always the same.
void UserData_TournamentInfo::SetPrivateReward() {
  ListReward.clear();
  for (const auto& [step, itemPID] : {std::pair(1, 1085), {2, 1086}, {4, 1087}})
    AddReward(step, {.byReward_Type = EREWARD_ITEM, .iReward_PID = itemPID, .iReward_Cnt = 1});
}

void UserData_TournamentInfo::Recv_Rpy_Tournament_Reward_Info(const Rpy_Tournament_Reward_Info& reply) {
  ListReward.clear();
  for (const TTournament_Reward& each : reply.lst_reward) AddReward(each.iTournamentStep, each.reward);
}

void UserData_TournamentInfo::AddReward(int32_t step, const TSimpleReward& reward) {
  auto tier = std::ranges::find(ListReward, step, &UserData_TournamentReward::step);
  if (tier == ListReward.end()) tier = ListReward.insert(tier, {.step = step});
  tier->lstReward.push_back(reward);
}
