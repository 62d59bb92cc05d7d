/*
 * Fills one row of the tournament list and passes clicks on it back to the list. SetData stores
 * the tournament and the callback, and Refresh then sets titles, state, icons, lock and outline.
 * The outline depends on the selection in UserData_Tournament, so the list can change it on
 * visible rows without refilling them.
 */
#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "platform/draw/Image.h"
#include "platform/draw/Text.h"
#include "ui/tournaments/UITournamentList.h"

REGISTER_SCENE_CLASS(UITournamentListCell)

namespace {
// What the icons stand for.
enum eIcon : size_t { Levels, Nothing, NotJoined, Joined, JoinedAndWanted };

const char* InAWord(ETOURNAMENT_STATE state) {
  switch (state) {
    case ETOURNAMNET_STATE_BEFORE_START:
      return "TOURNA00060";
    case ETOURNAMNET_STATE_JOIN:
      return "TOURNAMENT_ACCEPTING";
    case ETOURNAMENT_STATE_READY:
    case ETOURNAMNET_STATE_MATCHING:
    case ETOURNAMNET_STATE_BATTLE:
      return "TOURNAMENT_DECK";
    default:
      return "TOURNAMENT_OVER";
  }
}
}  // namespace

void UITournamentListCell::SetData(const TournamentRef& tournament, Delegate<void(const TournamentRef&)> onClick) {
  m_tournament = tournament;
  m_onClickCell = std::move(onClick);
  Refresh();
}

void UITournamentListCell::Refresh() {
  // Done before the null check, so that a reused row without a tournament loses its outline.
  EnableOutline(CheckIsCurrentTournament(UserData_Tournament::CurTournamentInfo()));
  if (!m_tournament) return;
  const auto write = [this](const Ref<UITextConverter>& label, const std::string& text) {
    if (!label) return;
    if (m_tournament->IsTyped(text))
      label->SetText(text);
    else
      label->SetConvCode(text);
  };
  write(m_mainTitle, m_tournament->Title);
  write(m_subTitle, m_tournament->SubTitle);
  SetConvCode(m_state, InAWord(m_tournament->State));

  const bool isJoined = m_tournament->UserJoin, isReady = m_tournament->State == ETOURNAMENT_STATE_READY;
  // The order must match eIcon. A joined tournament in ETOURNAMENT_STATE_READY shows
  // JoinedAndWanted, and neither Joined nor NotJoined.
  const bool isShown[] = {!m_tournament->IsForAllLevels(), false, !isJoined, isJoined && !isReady, isJoined && isReady};
  for (size_t i = 0; i < std::min(m_icons.size(), std::size(isShown)); ++i)
    SetActive(m_icons[i].objLockRoot, isShown[i]);
  if (isShown[Levels]) ShowBattleLevels();
  SetActive(m_lockIcon, m_tournament->Type == ETOURNAMENT_TYPE_USER_SECRET);
}
void UITournamentListCell::ShowBattleLevels() {
  // Levels 10 to 30 give both limits on separate lines; if the lower one is LEVEL_MIN, only
  // "~Lv.30" is written.
  const int min = m_tournament->BattleLevelMin, max = m_tournament->BattleLevelMax;
  if (!m_icons.empty())
    SetText(m_icons[Levels].text,
            min == TournamentDefine::LEVEL_MIN ? Format("~Lv.{0}", max) : Format("Lv.{0}\n~\nLv.{1}", min, max));
}

bool UITournamentListCell::CheckIsCurrentTournament(const TournamentRef& current) const {
  // The UID is compared, not the pointer, so another object for the same tournament still counts
  // as the current one.
  return current && m_tournament && current->UID == m_tournament->UID;
}

void UITournamentListCell::OnCellClick() {
  UIScrollCell::OnCellClick();
  m_onClickCell(m_tournament);
}
void UITournamentListCell::OnDestroy() {
  m_tournament = nullptr;
  m_onClickCell = {};
  UIScrollCell::OnDestroy();
}
