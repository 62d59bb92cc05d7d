/*
 * Spreads the matches of one part of the bracket over its cells and shows how the player did.
 * FindSteps decides which step belongs to which column, Sort deals the matches out by it, and
 * SetMatchData then gives each cell its match or the reason why there is none. The cells must be
 * in order: four first ones, two second ones, then the last. The sorted block goes back to the
 * caller.
 */
#include <limits>
#include <set>

#include "framework/texts/UITextConverter.h"
#include "model/tournaments/UserData_Tournament.h"
#include "ui/tournaments/TournamentTexts.h"
#include "ui/tournaments/UITournamentInfo.h"
#include "ui/tournaments/UITournamentMatchGroup.h"

REGISTER_SCENE_CLASS(UITournamentMatchManager)
REGISTER_SCENE_CLASS(UITournamentMatchTableInfo)

namespace {
constexpr size_t c_firstCount = 4, c_secondCount = 2;

// The largest step stands at the left. The last rounds of all stand where they would in a block of eight.
struct Steps {
  int first = 0, second = 0, largest = 0;
};
Steps FindSteps(const UserData_TournamentInfo::MatchList& matches) {
  std::set<int, std::greater<>> steps;
  for (const auto& match : matches) steps.insert(match->BattleTournamentStep);
  if (steps.empty()) return {};
  const int largest = *steps.begin();
  // Only the last rounds are left. As 8 and 4 are taken for the columns, semifinals (4) land in
  // the second one, the final (2) in the last cell, and the first stays empty.
  if (largest == 2 || largest == 4) return {8, 4, largest};
  // With steps 16, 8 and 4 the columns are 16 and 8, and 4 is left for the last cell. A lone step
  // gets the largest int as its second, which stands for no column.
  return {largest, steps.size() > 1 ? *std::next(steps.begin()) : std::numeric_limits<int>::max(), largest};
}

TournamentBlock Sort(const UserData_TournamentInfo::MatchList& matches, const Steps& steps) {
  TournamentBlock block;
  for (const auto& match : matches) {
    const int step = match->BattleTournamentStep;
    // Whatever fits neither column is the last match; if there are several, the latest in the list
    // stays.
    if (step != steps.first && step != steps.second) {
      block.finalMatch = match;
      continue;
    }
    auto& list = step == steps.first ? block.firstMatches : block.secondMatches;
    // Matches beyond the cells of a column are dropped.
    if (list.size() < (step == steps.first ? c_firstCount : c_secondCount)) list.push_back(match);
  }
  block.maxStep = steps.largest;
  // Two rounds further on: 16 gives 4.
  block.minStep = steps.largest / 4;
  block.isFinishedGroup = block.finalMatch && block.finalMatch->WinState != ETOURNAMENT_BEFORE_BATTLE;
  return block;
}
}  // namespace

TournamentBlock UITournamentMatchManager::SetMatchData(const UserData_TournamentInfo::MatchList& lstTournamentMatch,
                                                       ETOURNAMENT_STATE state) {
  const Steps steps = FindSteps(lstTournamentMatch);
  TournamentBlock block = Sort(lstTournamentMatch, steps);
  const auto tournament = UserData_Tournament::CurTournamentInfo();
  const int round = tournament ? tournament->CurRound : 0;
  // Half of the second column's step, so 8 gives 4. Without second matches that step may be the
  // placeholder, so 2 is used.
  const int finalStep = block.secondMatches.empty() ? 2 : steps.second / 2;
  for (size_t i = 0; i < m_lstMatchGroup.size(); ++i) {
    UITournamentMatchGroup* group = m_lstMatchGroup[i].Get();
    if (!group) continue;
    const bool isFirst = i < c_firstCount, isFinal = i >= c_firstCount + c_secondCount;
    const auto& list = isFirst ? block.firstMatches : block.secondMatches;
    // Cell 5 is thus place 1 of the second column.
    const size_t place = isFirst ? i : i - c_firstCount;
    const auto match = isFinal ? block.finalMatch : place < list.size() ? list[place] : nullptr;
    const int step = isFinal ? finalStep : isFirst ? steps.first : steps.second;
    // Whoever stands further on has come there without this one.
    const bool isSkipped = !isFinal && (block.finalMatch || (isFirst && !block.secondMatches.empty()));
    if (match)
      group->SetGroupData(*match, state, step, isFinal);
    else if (isSkipped)
      group->SetDisable(step, isFinal);
    else
      group->SetGroupEmptyData(round, step, isFinal);
  }
  // The last rounds have the room for themselves.
  const bool isFirstSeen = !block.firstMatches.empty() || (block.secondMatches.empty() && !block.finalMatch);
  // With no matches at all, both rooms are shown. Semifinals and a final hide only the first; a
  // final alone hides both and turns on what stands beside it.
  const bool isSecondSeen = !block.secondMatches.empty() || !block.finalMatch;
  SetActive(m_firstRound, isFirstSeen);
  SetActive(m_secondRound, isSecondSeen);
  SetActive(m_besideFinal, !isFirstSeen && !isSecondSeen);
  SetActive(true);
  return block;
}

void UITournamentMatchTableInfo::SetData(int entryCount, int myLastStep, bool isFinish, bool isUserJoin) {
  m_txtTournamentEntryCount->Set(entryCount);
  // The last step is read only for a player who joined a tournament that is finished.
  const bool hasRecord = isFinish && isUserJoin;
  SetActive(m_objMyLastRecordRoot, hasRecord);
  if (hasRecord)
    m_txtMyLastRecord->SetConvCode("{0} {1}", {"TOURNA00207", TournamentTexts::HowFar(myLastStep, "UI00344")});
  SetActive(true);
}
