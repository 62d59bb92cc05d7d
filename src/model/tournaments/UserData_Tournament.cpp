#include "model/tournaments/UserData_Tournament.h"

#include <algorithm>

#include "framework/messages/WinMsgBox.h"
#include "framework/texts/UICommon.h"
#include "framework/windows/WindowManager.h"
#include "net/messages/NetManager_GS.h"

namespace {
using TournamentRef = UserData_Tournament::TournamentRef;

// These show a tournament as it was; the topmost first.
constexpr const char* c_windowsOfOne[] = {"WinDeckSkill",
                                          "WinDeckEdit",
                                          "WinDeckInfoSimple",
                                          "WinDeckSelectList",
                                          "WinDeckList",
                                          "WinProfile",
                                          "WinTournamentDeck",
                                          "WinTournamentBattleRecordPopup",
                                          "WinTournamentBattlePopup",
                                          "WinTournamentMatchTable"};
}  // namespace

TournamentRef UserData_Tournament::Find(const TournamentList& list, int64_t uid) {
  const auto found = std::ranges::find(list, uid, &UserData_TournamentInfo::UID);
  return found == list.end() ? nullptr : *found;
}

void UserData_Tournament::SetCurrTournamentInfo(const TournamentRef& tournament) {
  if (!instance()) return;
  instance()->m_curTournamentInfo = tournament;
  SetTimeValue(tournament ? tournament->TargetTime : 0);
}

int64_t UserData_Tournament::CreateTournamentUID() {
  return IsHaveCreateTournament() ? instance()->m_createTournamentInfo->UID : 0;
}

bool UserData_Tournament::CanTournamentCancel() {
  return IsHaveCreateTournament() && instance()->m_createTournamentInfo->State < ETOURNAMENT_STATE_READY;
}

UserData_Tournament::TournamentList UserData_Tournament::GetTournamentList(ETOURNAMENT_TYPE tabType) {
  TournamentList list = instance() ? instance()->m_lstTournament : TournamentList();
  std::erase_if(list, [&](const TournamentRef& tournament) { return tournament->TabType != tabType; });
  return list;
}

TournamentRef UserData_Tournament::GetOfficialTournamentInfoByUID(int64_t uid) {
  return Find(GetTournamentList(ETOURNAMENT_TYPE_GM), uid);
}

TournamentRef UserData_Tournament::GetTournamentInfoByUID(int64_t uid) {
  return instance() ? Find(instance()->m_lstTournament, uid) : nullptr;
}

std::shared_ptr<const IDeckLimitRule> UserData_Tournament::Rules() {
  if (const TournamentRef current = CurTournamentInfo()) return current;
  return std::make_shared<UserData_TournamentInfo>(
      TTournamnet_Base{.iImPossible_DeckCost = UserData_TournamentInfo::c_noDeckCostLimit});
}

std::string UserData_Tournament::GetRemainTimeString() {
  const TimeEventData* timer = instance() ? instance()->timeEventData() : nullptr;
  return timer && timer->timeSpan() > TimeSpan() ? UICommon::MakeWholeTimeString(timer->timeSpan()) : std::string();
}

std::string UserData_Tournament::GetTournamentDepthID(int32_t step) {
  if (step == 2) return "FINAL";
  return step > 0 ? std::string(1, static_cast<char>('A' - 2 + RoundsLeftAtStep(step))) : std::string();
}

std::string UserData_Tournament::GetTournamentDepthIDByDepth(int32_t maxStep, int depth) {
  return GetTournamentDepthID(maxStep >> ((depth - 1) & 31));
}

std::shared_ptr<UserData_TournamentRecord> UserData_Tournament::GetTournamentRecordData() {
  return instance() ? instance()->m_tournamentRecord : nullptr;
}

void UserData_Tournament::ReleseRecordData() {
  if (instance()) instance()->m_tournamentRecord = nullptr;
}

bool UserData_Tournament::IsOnScreen() {
  const auto isOpen = [](const char* window) { return WindowManager::IsOpenWindow(ClassInfo::Find(window)); };
  return isOpen("WinTournamentMatchTable") || isOpen("WinTournamentDeck");
}

void UserData_Tournament::UpdateTime(TimeEventData& data) {
  if (data.isDone() && IsOnScreen()) TellToRefresh("TOURNA00229");
  UserData_TimeDataBaseSingletonT::UpdateTime(data);
}

// Sooner than was planned. Once the countdown stands still he has been told.
void UserData_Tournament::TellThatItHasGoneOn() {
  if (!timeEventData()->isPlaying()) return;
  StopTimer();
  TellToRefresh("TOURNA00229");
}

void UserData_Tournament::TellToRefresh(const std::string& idMsg) {
  const Action refresh(this, &UserData_Tournament::Refresh);
  WinMsgBox::OpenMessage({.idMsg = idMsg,
                          .buttonData = {{eMsgBoxButton::OK, [refresh] { WindowManager::LeaveSoon(refresh); }}},
                          .idxCancelButton = 0});
}

void UserData_Tournament::Refresh() {
  WindowManager::CloseOverWindows(ClassInfo::Find("WinTournamentMatchTable"));  // whatever he has opened from there
  for (const char* window : c_windowsOfOne) WindowManager::CloseTopWindowIf(ClassInfo::Find(window));
  if (m_curTournamentInfo) NetManager_GS::Send_Req_Tournament_Simple_Info({.lTournamentUID = m_curTournamentInfo->UID});
}
