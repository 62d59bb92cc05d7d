/*
 * Drives the window above the war map. Its contents stay hidden until Init, which subscribes to
 * WarManager; from then on the events bring the time, the scores, the island and the zoom level.
 * For a nation war Init also plays a story once and starts the lessons after it. The back key
 * leads from an island to the map and only then out of the war.
 */
#include "war/menu/WinPlayWar.h"

#include "app/story/UIScenarioPlayer.h"
#include "data/NavigationTable.h"
#include "data/WarRankTables.h"
#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UICommon.h"
#include "framework/texts/UITextConverter.h"
#include "framework/tutorial/NavigationSystemBase.h"
#include "framework/windows/NamedWindows.h"
#include "model/account/PlayerPrefManager.h"
#include "model/account/UserData_Account.h"
#include "model/war/IWarNetworkManager.h"
#include "model/war/UserData_War.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "ui/lobby/WinLobbyTop.h"
#include "war/map/UIWarIslandMoveButton.h"
#include "war/map/WarManager.h"

REGISTER_SCENE_CLASS(UIPlayWarLocalizeJointCount)
REGISTER_SCENE_CLASS(WinPlayWar)

using LOD = WarDefine::WAR_BASE_LOD;
using enum WarDefine::WAR_STATE;

std::string UIPlayWarLocalizeJointCount::GetCombinedText() const {
  // With 3 battles joined and a maximum of 10, the text is followed by (3/10).
  return Format("{0}({1}/{2})", MasterTable_TextBase::GetText("WAR00083"), UserData_War::CurBattleJoinCnt(),
                WarDefine::c_allBattlesMax);
}

void WinPlayWar::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPageBase::onSetOpenArgs(args, bOnRestorePage);
  // Nothing is shown before Init, when the data of the war has arrived.
  SetActive(m_contents, false);
}

void WinPlayWar::Init() {
  SetActive(m_contents, true);
  // The server may tell it twice.
  WarManager::RemoveLODChangeEvent({this, &WinPlayWar::SetWinTag});
  // Each removal names the same object and method as the matching Add below. A new subscription
  // needs its own removal here, or a second Init would make its handler run twice for each event.
  WarManager::RemoveWarRemainTimeEvent({this, &WinPlayWar::UpdateTimeString});
  WarManager::RemoveWarScoreChangeEvent({this, &WinPlayWar::UpdateScore});
  WarManager::RemoveIslandIndexChangeEvent({this, &WinPlayWar::UpdateIsland});
  WarManager::AddLODChangeEvent({this, &WinPlayWar::SetWinTag}, false);
  WarManager::AddWarRemainTimeEvent({this, &WinPlayWar::UpdateTimeString});
  WarManager::AddWarScoreChangeEvent({this, &WinPlayWar::UpdateScore});
  WarManager::AddIslandIndexChangeEvent({this, &WinPlayWar::UpdateIsland});
  PlayStartStory();
  const auto war = UserData_War::GetCurWarInfo();
  SetConvCode(m_warTimeText, war && war->WarState() == WAR_RESULT_MAINTAIN ? "WAR00009" : "WAR00007");
}

bool WinPlayWar::IsNationWar() const {
  return UserData_War::IsNationWar(WarManager::WarUID());
}

// ---- The story before a war. Lessons wait for it.

void WinPlayWar::PlayStartStory() {
  const int64_t warUID = WarManager::WarUID();
  // The flag is kept for each war UID, so a new nation war plays its story again.
  if (!IsNationWar() || PlayerPrefManager::HasKeyCountryWarStartScenarioFlag(warUID)) return;
  const MasterData_WarRank* rank = UserData_Account::GetWarRank();
  // A player without a rank gets the dialog of rank 1.
  const auto* dialog = MasterTable_WarStartDialog::GetData(UserData_Account::userCountryByte(), rank ? rank->PID : 1);
  // With no story to wait for, the lessons start at once, and the flag isn't saved.
  if (!dialog) return StartLessons();
  UIScenarioPlayer::OpenScenarioPlayer(dialog->scenarioName, false, {}, {this, &WinPlayWar::StartLessons});
  // Saved as soon as the player opens, not when the story ends, so one broken off doesn't come
  // back for this war.
  PlayerPrefManager::SaveCountryWarStartScenarioFlag(warUID);
}

void WinPlayWar::StartLessons() {
  NavigationSystemBase* lessons = NavigationSystemBase::instance();
  if (!lessons) return;
  // Window events must count again before the current tag is reported in the next line.
  lessons->EnableIgnoreWindowOpenEvent(false);
  lessons->ObserveChangeWindow(winTag);
}

void WinPlayWar::SetWinTag(LOD lod) {
  // Kept in winTag as well, because StartLessons reports it later, when the story is over.
  winTag = static_cast<int>(lod == LOD::MAP ? EWINDOW_TAG::WAR_MAP_FAR : EWINDOW_TAG::WAR_MAP_NEAR);
  if (NavigationSystemBase::instance()) NavigationSystemBase::instance()->ObserveChangeWindow(winTag);
}

// ---- What it shows

void WinPlayWar::UpdateTimeString(TimeSpan remaining) {
  SetText(m_warRemainTime, UICommon::MakeRemainDayTimeSimpleString(remaining));
}

void WinPlayWar::UpdateScore(const std::vector<WarDefine::TWarScore>& scores) {
  // In the collections the teams stand behind the nations, and the frames of the player's own side behind the others.
  constexpr int c_second = WarDefine::WAR_MAX_COUNTRY;
  const auto war = UserData_War::GetCurWarInfo();
  // Without a current war no row is touched. Otherwise the shorter of scores and slots sets the
  // limit.
  for (size_t i = 0; war && i < std::min(scores.size(), m_scoreRanking.size()); ++i) {
    const WarDefine::TWarScore& score = scores[i];
    const ScoreRanking& slot = m_scoreRanking[i];
    // A rank of 0 means none yet, and the country number stands in for it. Country 2 without a
    // rank gets place 1; with rank 1 it gets place 0.
    const int country = static_cast<int>(score.country), place = (score.rank ? score.rank : country) - 1;
    const bool isOwn = score.country == WarManager::JoinCountry();
    // Sprites count from 0 and countries from 1. Country 2 takes sprite 1 in a nation war and 1 +
    // c_second in a team war.
    if (slot.background) slot.background->SetSprite(country - 1 + (war->IsNationWar() ? 0 : c_second));
    if (slot.frame) slot.frame->SetSprite(place);
    if (slot.onFrame) {
      slot.onFrame->SetSprite(place + c_second);
      // This frame exists in every slot but is seen only on the player's own side.
      slot.onFrame->SetActive(isOwn);
    }
    SetText(slot.scoreText, score.score);
    BehaviourEx::SetActive(slot.teamMark, isOwn);
  }
  UpdateCurBattleCount();
}

void WinPlayWar::UpdateCurBattleCount() {
  m_curBattleJoinCount->UpdateCurBattleCount();
}

void WinPlayWar::UpdateIsland(int island) {
  // An index outside the logos, such as the -1 at the start, gives the lobby its own title back.
  if (island >= 0 && island < std::ssize(m_arrayIslandTitleLogo))
    WinLobbyTop::ChangeTitle(m_arrayIslandTitleLogo[island], {});
  else
    WinLobbyTop::RestoreTitle();
  // Remembered for onRestoreFocus, which sets the title again after another window had the focus.
  m_titleLogoIndex = island;
  for (const auto& button : m_islandMoveButtons)
    if (button) button->ActiveButton(island);
}

void WinPlayWar::onRestoreFocus() {
  WinPageBase::onRestoreFocus();
  UpdateIsland(m_titleLogoIndex);
}

// ---- What the player presses

// From an island back to the whole map, and from there out of the war.
bool WinPlayWar::OnBackKey() {
  if (!WinPageBase::OnBackKey()) return false;
  if (WarManager::WarMapInfo() && WarManager::WarMapInfo()->WarBaseLOD() == LOD::ISLAND) {
    WarManager::SetMapView();
    // The false keeps the window open, as when the base class refuses; this press has been spent
    // on leaving the island.
    return false;
  }
  // Only on the real way out, since the map is still needed until then.
  WarManager::Release();
  return true;
}

void WinPlayWar::OnClickRefresh() {
  if (WarManager::NetworkMgr()) WarManager::NetworkMgr()->Send_Req_War_Simple_Info();
}

void WinPlayWar::OnClickWorldMap() {
  WarManager::SetMapView();
}

// Once the results are counted there is nowhere left to fight.
void WinPlayWar::OnClickOpenRecommendWarBase() {
  const auto war = UserData_War::GetCurWarInfo();
  if (war && !war->IsOver()) {
    NetManager_GS::Send_Req_War_Cur_Join_BasePos({WarManager::WarUID()});
    return;
  }
  // Must come before the window opens: it reads this data in onSetOpenArgs and would otherwise
  // show the battles of the last reply.
  UserData_War::SetEmptyRecommend();
  NamedWindows::Open("WinRecommendWarBase");
}
