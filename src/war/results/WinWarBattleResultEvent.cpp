/*
 * Plays a list of battles one after the other. onSetOpenArgs fills the list and StartShow begins
 * the first; ShowBattle then runs as a routine through the opening effect, the two opponents and
 * the fights, which CreateItem adds one by one. At its end it moves m_curResultIdx on and shows
 * the close button, with which the player starts the next battle or, after the last, closes the
 * window. CurrentBattle() tells all of them where the show stands, and ResetBattle has to stop the
 * routines before the list or the items change under them.
 */
#include "war/results/WinWarBattleResultEvent.h"

#include <algorithm>
#include <ranges>
#include <utility>

#include "data/WarRankTables.h"
#include "framework/base/Parts.h"
#include "framework/windows/NamedWindows.h"
#include "model/account/UserData_Account.h"
#include "platform/core/Time.h"
#include "ui/lobby/WinLobbyTop.h"
#include "util/RandomUtil.h"
#include "war/map/WarManager.h"
#include "war/map/WarWindows.h"
#include "war/results/UIBattleItem.h"

REGISTER_SCENE_CLASS(WinWarBattleResultEvent)

namespace {
// An effect that is already showing wouldn't start again if it were only switched on, so it is
// switched off first.
void Replay(const Ref<SceneObject>& effect) {
  BehaviourEx::SetActive(effect, false);
  BehaviourEx::SetActive(effect, true);
}
}  // namespace

void WinWarBattleResultEvent::Awake() {
  WinPopupBase::Awake();
  for (const auto& hidden : {m_StartEffect, m_VSEffect, m_SmokeEffect, m_ListShotEffect, m_BattlePanel,
                             m_BattleItemTemplate, m_efx_PointDef, m_efx_PointAtk, m_CloseBtn})
    BehaviourEx::SetActive(hidden, false);
  SetActive(m_VSPanel, false);
}

// The bar at the top stays away, so the base isn't called. The menu of wars only tries the window out.
void WinWarBattleResultEvent::onSetOpenArgs(const WinOpenArgs& args, bool) {
  // This comes before the list is replaced, because a running ShowBattle reads CurrentBattle()
  // again after its waits.
  ResetBattle();
  m_curResultIdx = 0;
  m_lstBattleResultDirecting.clear();
  if (NamedWindows::Find("WinMenuWar")) {
    m_lstBattleResultDirecting = MakeTestBattle();
  } else if (const auto* opened = dynamic_cast<const WinWarBattleResultLogParam*>(args.get())) {
    m_lstBattleResultDirecting = opened->resultDirectingList;
    if (CurrentBattle()) SetPreUI(false);
  }
  // Other arguments or an empty list leave nothing to show. The window then closes through
  // CallAfter, not inside the call that is still opening it.
  if (CurrentBattle())
    StartShow(true);
  else
    CallAfter(0, {this, [this] { Close(false); }});
}

std::vector<WinWarBattleResultEvent::Battle> WinWarBattleResultEvent::MakeTestBattle() {
  // The 1 added to the random index below keeps a fight from bringing no points.
  constexpr int c_fights = 3, c_maxPoints = 9;
  const MasterData_WarRank* rank = UserData_Account::GetWarRank();
  const auto grade = static_cast<uint8_t>(rank ? rank->PID : 1);
  Battle battle;
  for (int i = 0; i < c_fights; ++i)
    battle.lst_user_battleLog.push_back({.tBattleLog = {.byWinTeamIndex = static_cast<uint8_t>(RandomUtil::GetIndex(2)),
                                                        .strAtkUserName = "TestAtkName",
                                                        .strAtkUnionName = "TestAtkUnion",
                                                        .strDefUserName = "TestDefName",
                                                        .strDefUnionName = "TestDefUnion"},
                                         .byAtkWarGrade = grade,
                                         .byDefWarGrade = grade,
                                         .iAddScore = 1 + RandomUtil::GetIndex(c_maxPoints)});
  return {battle};
}

// Shows or hides all that lies below.
void WinWarBattleResultEvent::SetPreUI(bool onoff) {
  BehaviourEx::SetActive(WinLobbyTop::instance(), onoff);
  if (WinBase* menu = NamedWindows::Find("WinMenuWar"))
    menu->Close(false);
  else
    BehaviourEx::SetActive(NamedWindows::Find("WinPlayWar"), onoff);
  if (WarManager::instance()) WarManager::instance()->SetVisibleMap(onoff);
}

// Gives nullptr both for an empty list and after the last battle: with two battles, index 0 and 1
// give one and index 2 gives none. The pointer leads into the list and is good until that changes.
const WinWarBattleResultEvent::Battle* WinWarBattleResultEvent::CurrentBattle() const {
  return m_curResultIdx < m_lstBattleResultDirecting.size() ? &m_lstBattleResultDirecting[m_curResultIdx] : nullptr;
}

// ---- The show

void WinWarBattleResultEvent::StartShow(bool isFirst) {
  // Must come first: ShowBattle counts the items in m_battleItemList to know which fight is next,
  // so those of an earlier run have to be gone.
  ResetBattle();
  m_show = StartRoutine(ShowBattle(isFirst));
}
// Something has hidden the window in the middle of a battle.
void WinWarBattleResultEvent::OnEnable() {
  WinPopupBase::OnEnable();
  if (CurrentBattle()) StartShow(false);
}

// With the header's default times, a first battle of three fights takes about 2 + 3 + 3 * 1 + 2 =
// 10 seconds until the close button appears.
Routine WinWarBattleResultEvent::ShowBattle(bool isFirst) {
  constexpr double c_secondsUntilLastResult = 2;
  if (isFirst) {
    SetActive(m_StartEffect, true);
    co_await Seconds(m_StartEffectSec);
    SetActive(m_StartEffect, false);
  }
  ShowVSEffect(true);
  co_await Seconds(m_SmokeStartSec);
  Replay(m_SmokeEffect);
  // The rest of the time, so that the opponents are seen for m_VSEffectSec in all: 2 seconds
  // before the smoke and 3 - 2 = 1 after it. m_SmokeStartSec mustn't be the greater one.
  co_await Seconds(m_VSEffectSec - m_SmokeStartSec);
  ShowVSEffect(false);
  InitData();
  // CreateItem adds one item each time, which ends the loop. A battle without fights skips it.
  while (m_battleItemList.size() < CurrentBattle()->lst_user_battleLog.size()) {
    co_await Seconds(m_battleDelay);
    CreateItem();
  }
  co_await Seconds(c_secondsUntilLastResult);
  // Moved on only now, so that OnEnable repeats a battle that was broken off. The button comes
  // after it, since OnClickCloseBtn takes CurrentBattle() for the next one.
  ++m_curResultIdx;
  SetActive(m_CloseBtn, true);
}

void WinWarBattleResultEvent::ShowVSEffect(bool isShown) {
  SetActive(m_VSEffect, isShown);
  SetActive(m_VSPanel, isShown);
  // ResetBattle also hides the panel when there is no battle, so CurrentBattle() may not be read
  // before this.
  if (!isShown) return;
  const TWar_BasePos_BattleLog& log = CurrentBattle()->tBasePos_BattleLog;
  m_VSPanel->SetNames(log.strAtkDeclare_UserName, log.strDefDeclare_UserName);
  m_VSPanel->SetWarRankAtk(MasterTable_WarRank::GetRankData(log.byAtkWarGrade));
  m_VSPanel->SetWarRankDef(MasterTable_WarRank::GetRankData(log.byDefWarGrade));
}

void WinWarBattleResultEvent::InitData() {
  const TWar_BasePos_BattleLog& log = CurrentBattle()->tBasePos_BattleLog;
  SetActive(m_BattlePanel, true);
  ShowData(m_AtkUser, log.strAtkDeclare_UnionName, log.strAtkDeclare_UserName);
  ShowData(m_DefUser, log.strDefDeclare_UnionName, log.strDefDeclare_UserName);
}

// The first fight is seen at once, the others when those before have made room.
void WinWarBattleResultEvent::CreateItem() {
  const int index = static_cast<int>(m_battleItemList.size());
  // The fight before may still be waiting for its room. Stopping m_moving below would keep
  // MakeRoom from ever showing it, so it is shown here.
  if (index > 0) BehaviourEx::SetActive(m_battleItemList.back().Get(), true);
  SceneObject& item = m_BattleItemTemplate->Clone(m_BattleItemSlot.Get());
  m_battleItemList.push_back(&item);
  if (auto* fight = item.Get<UIBattleItem>())
    fight->InitData(*this, index, CurrentBattle()->lst_user_battleLog[static_cast<size_t>(index)]);
  // Two of these routines at once would move the items twice in a frame.
  m_moving.Stop();
  m_moving = StartRoutine(MakeRoom());
}

Routine WinWarBattleResultEvent::MakeRoom() {
  while (MoveItems()) co_await NextFrame();
  BehaviourEx::SetActive(m_battleItemList.back().Get(), true);
}
// False when all of them are where they belong.
bool WinWarBattleResultEvent::MoveItems() {
  // The newest item rests where the template is, and each older one lies a template's height and
  // the gap further down. With the template at 0 and 90 high, they rest at 0, -100 and -200, and a
  // step of 100 takes a sixth of a second.
  constexpr float c_unitsPerSecond = 600, c_gap = 10;
  const Transform& newest = m_BattleItemTemplate->GetTransform();
  float rest = newest.AnchoredPosition().y;
  bool isMoving = false;
  for (const Ref<SceneObject>& item : m_battleItemList | std::views::reverse) {
    Transform& place = item->GetTransform();
    const Vec2 from = place.AnchoredPosition();
    // std::max stops an item exactly at its resting place, which is what lets the comparison below
    // become false.
    place.SetAnchoredPosition({from.x, std::max(from.y - c_unitsPerSecond * Time::Delta(), rest)});
    isMoving |= place.AnchoredPosition().y > rest;
    rest -= newest.Size().y + c_gap;
  }
  return isMoving;
}

void WinWarBattleResultEvent::AddWarPoint(bool isAtk, int points) {
  if (UIBattleResultPanelUser* side = (isAtk ? m_AtkUser : m_DefUser).Get()) side->AddWarPoint(points);
  Replay(isAtk ? m_efx_PointAtk : m_efx_PointDef);
}
void WinWarBattleResultEvent::ShowListEffectShot() {
  Replay(m_ListShotEffect);
}

// ---- Its end

void WinWarBattleResultEvent::ResetBattle() {
  m_show.Stop();
  m_moving.Stop();
  for (const auto& shown :
       {m_StartEffect, m_SmokeEffect, m_ListShotEffect, m_BattlePanel, m_efx_PointDef, m_efx_PointAtk, m_CloseBtn})
    BehaviourEx::SetActive(shown, false);
  ShowVSEffect(false);
  // The list is emptied before the items are destroyed, and after MakeRoom has been stopped, which
  // relies on there being a last item.
  for (const Ref<SceneObject>& item : std::exchange(m_battleItemList, {}))
    if (item) item->Destroy();
}

void WinWarBattleResultEvent::OnClickCloseBtn() {
  if (CurrentBattle())
    StartShow(false);
  else
    Close(false);
}

void WinWarBattleResultEvent::onClosed() {
  ResetBattle();
  // With no battles left, OnEnable has nothing to start should the window be switched on again.
  m_lstBattleResultDirecting.clear();
  SetPreUI(true);
  WinPopupBase::onClosed();
}
