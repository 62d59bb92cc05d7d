/*
 * Draws one match of the bracket: two players and, between them, the signs of how it stands. A
 * match comes in with its data, as one that doesn't exist, or as one whose players aren't known
 * yet. Each way fills both players and the state between them, and keeps the round and battle
 * order for a later tap. Taps look up the current tournament anew and send a request only when the
 * kept numbers name something.
 */
#include "ui/tournaments/UITournamentMatchGroup.h"

#include "data/SignalColors.h"
#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "model/account/UserData_Account.h"
#include "model/tournaments/UserData_Tournament.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "ui/tournaments/TournamentTexts.h"

REGISTER_SCENE_CLASS(UITournamentMatchUser)
REGISTER_SCENE_CLASS(UITournamentMatchGroupState)
REGISTER_SCENE_CLASS(UITournamentMatchGroup)

namespace {
constexpr int c_finalists = 2;

// Keys of the pictures between two players.
enum eShield { Open = 0, Disabled = 2, BlockFinal = 3, Decided = 4 };
}  // namespace

// ---- A player.

void UITournamentMatchUser::ShowName(const std::string& name, Color color) {
  m_txtName->SetText(name);
  m_txtName->SetColor(color);
}

bool UITournamentMatchUser::SetUserData(int64_t userNo, const std::string& userName, int step, int entryOrder,
                                        bool bWin) {
  m_userNo = userNo;
  // A place counts as taken only with a number from 1 up and a name. Otherwise the placeholder
  // text is shown and false goes back to SetGroupData, which uses it to decide whether the match
  // can be opened.
  const bool isSomebody = userNo >= 1 && !userName.empty();
  const bool isMe = isSomebody && userNo == UserData_Account::userNo();
  ShowName(isSomebody ? userName : MasterTable_TextBase::GetText("TOURNA00054"),
           isMe ? SignalColors::c_yellow : SignalColors::c_white);
  SetActive(m_objMine, isMe);
  SetActive(m_winOutline, bWin);
  // The final (step 2) shows no place, nor does an order of 0. At step 8 with order 3 the text is
  // the part's ID followed by 3.
  const bool hasPlace = step > c_finalists && entryOrder > 0;
  m_txtEntryNo->Owner().SetActive(hasPlace);
  if (hasPlace) m_txtEntryNo->SetText(Format("{0}{1}", UserData_Tournament::GetTournamentDepthID(step), entryOrder));
  return isSomebody;
}

void UITournamentMatchUser::ShowNobody(const std::string& name) {
  ShowName(name, SignalColors::c_white);
  // These objects may have shown a real player before, so old marks must go. m_objOut matters
  // most: only SetOut sets it otherwise, and that isn't called for a match without data.
  for (const Ref<SceneObject>& mark : {m_winOutline, m_objMine, m_objOut}) SetActive(mark, false);
  SetText(m_txtEntryNo, "");
}
void UITournamentMatchUser::SetDisableData() {
  m_userNo = 0;
  ShowNobody(MasterTable_TextBase::GetText("TOURNA00067"));
}
void UITournamentMatchUser::SetEmptyData() {
  m_userNo = 0;
  ShowNobody("???");
}

void UITournamentMatchUser::OnClick_UserIcon() {
  const auto tournament = UserData_Tournament::CurTournamentInfo();
  // Both kinds of nobody leave 0 here, so a tap on their icon sends nothing.
  if (m_userNo > 0 && tournament)
    NetManager_GS::Send_Req_Tournament_Battle_Record({.lTournamentUID = tournament->UID, .lTargetUserNo = m_userNo});
}

// ---- How it stands between two.

void UITournamentMatchGroupState::SetData(ETOURNAMENT_STATE state, ETOURNAMENT_WIN_STATE winState, bool isMineWin,
                                          bool isGroupFinal, bool isFinal, bool disable, bool isNotOver) {
  const bool isDecided = winState != ETOURNAMENT_BEFORE_BATTLE;
  // The first condition that fits wins: a group's final keeps its own picture even when disabled.
  // Open needs a match that is undecided and whose round isn't past; undecided in round 2 while
  // round 3 runs already gives Decided.
  SetSprite(m_shieldImage, isGroupFinal ? BlockFinal : disable ? Disabled : !isDecided && isNotOver ? Open : Decided);
  SetActive(m_wing, isGroupFinal && isFinal);
  // Disabled, fighting and the last two signs shut each other out. Only the player's own win and
  // the sign for a match that is over can show together.
  const bool isFighting = !disable && state == ETOURNAMNET_STATE_BATTLE && !isDecided;
  SetActive(m_iconNotExistData, disable);
  SetActive(m_iconBattleState, isFighting);
  SetActive(m_mineWin, !disable && !isFighting && isMineWin);
  SetActive(m_iconBattleQuit, !disable && !isFighting && (isDecided || !isNotOver));
}

// ---- A match.

void UITournamentMatchGroup::SetGroupData(const UserData_TournamentMatch& match, ETOURNAMENT_STATE state,
                                          int currentStep, bool isGroupFinal) {
  const bool hasWon1 = match.WinState == ETOURNAMNET_WIN_USER1, hasWon2 = match.WinState == ETOURNAMNET_WIN_USER2;
  const bool isThere1 =
      m_user1->SetUserData(match.MatchUserNo1, match.MatchUserName1, currentStep, match.MatchUser_EntryOrder1, hasWon1);
  const bool isThere2 =
      m_user2->SetUserData(match.MatchUserNo2, match.MatchUserName2, currentStep, match.MatchUser_EntryOrder2, hasWon2);
  // Each one is out when the other has won, so before a decision neither is marked.
  m_user1->SetOut(hasWon2);
  m_user2->SetOut(hasWon1);
  // One known player is enough for a tap to open the match.
  m_existMatchData = isThere1 || isThere2;
  m_round = match.Round;
  m_battleOrder = match.BattleOrder;
  const auto tournament = UserData_Tournament::CurTournamentInfo();
  // A WinState of 0 doesn't count as the player's win, even if MyUserNoIdx is 0 too. Without a
  // current tournament the round counts as past.
  ShowData(m_state, state, match.WinState, match.WinState != 0 && match.WinState == match.MyUserNoIdx, isGroupFinal,
           currentStep == c_finalists, false, tournament && match.Round >= tournament->CurRound);
}

void UITournamentMatchGroup::SetDisable(int step, bool isGroupFinal) {
  m_round = 0;
  m_battleOrder = 0;
  m_existMatchData = false;
  m_user1->SetDisableData();
  m_user2->SetDisableData();
  ShowData(m_state, ETOURNAMENT_STATE_READY, ETOURNAMENT_BEFORE_BATTLE, false, isGroupFinal, step == c_finalists, true,
           false);
}

void UITournamentMatchGroup::SetGroupEmptyData(int round, int currentStep, bool isGroupFinal) {
  m_round = static_cast<uint8_t>(round);
  m_battleOrder = 0;
  m_existMatchData = false;
  m_user1->SetEmptyData();
  m_user2->SetEmptyData();
  const auto tournament = UserData_Tournament::CurTournamentInfo();
  // Passed as disabled, just as SetDisable does, so the signs between the players come out alike
  // and the names tell the two cases apart.
  ShowData(m_state, ETOURNAMENT_STATE_READY, ETOURNAMENT_BEFORE_BATTLE, false, isGroupFinal, currentStep == c_finalists,
           true, tournament && round >= tournament->CurRound);
}

void UITournamentMatchGroup::OnClickTournamentBattleState() {
  const auto tournament = UserData_Tournament::CurTournamentInfo();
  // Round, order and data must all be there; the two ways without a match leave the order 0 and
  // the flag false.
  if (tournament && m_round && m_battleOrder && m_existMatchData)
    UserData_Tournament::Send_Req_Tournament_Battle_Popup(tournament->UID, m_round, m_battleOrder);
}
