/*
 * Runs the war the player is looking at, from opening its map to leaving the page. Init builds the
 * map, connects its events, picks the real or the test network manager and shows the whole map.
 * SetWarRemainTime then starts a timer whose ticks refresh the war's data, tell the listeners the
 * time and, at the end, open the box that leads out through Release. The static functions reach
 * the single instance and do nothing, or return an empty value, when it or its map is absent.
 */
#include "war/map/WarManager.h"

#include "app/guide/GuidedScenes.h"
#include "data/WarTables.h"
#include "framework/base/TimeEventManager.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pages/PageBase.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/tutorial/NavigationSystemBase.h"
#include "framework/windows/NamedWindows.h"
#include "framework/windows/UIManager.h"
#include "framework/windows/WindowManager.h"
#include "model/war/IWarNetworkManager.h"
#include "model/war/UserData_War.h"
#include "net/messages/NetManager_GS.h"
#include "platform/ui/Raycaster.h"
#include "war/map/WarMap.h"
#include "war/map/WarNetworkManager.h"
#include "war/map/WarTestNetworkManager.h"
#include "war/map/WarWindows.h"

REGISTER_SCENE_CLASS(WarManager)

// What those below the map ask about it.
class WarMapAnswers final : public WarMapContext, public GuidedWarMap {
 public:
  IWarNetworkManager* NetworkMgr() const override { return WarManager::NetworkMgr(); }
  int64_t WarUID() const override { return WarManager::WarUID(); }
  // Gives 0 without a map, whereas WarUID gives -1.
  int WarPID() const override { return WarManager::WarMapInfo() ? WarManager::WarMapInfo()->WarID() : 0; }
  // A static of the class, so it keeps its value when there is no manager.
  int CurNeedWarPower() const override { return WarManager::CurNeedWarPower; }
  void Release() override { WarManager::Release(); }
  void SetVisibleMap(bool isVisible) override {
    if (WarManager::instance()) WarManager::instance()->SetVisibleMap(isVisible);
  }
  void SetIslandButtonActive(int island, bool isActive) override {
    WarManager::SetIslandButtonActive(island, isActive);
  }
};

void WarManager::Awake() {
  BehaviourExSingleton::Awake();
  m_answers = std::make_unique<WarMapAnswers>();
  // Whatever keeps the player from touching windows keeps him from the map, too.
  if (m_mapRoot) UIManager::AddToMainRayCasterList(m_mapRoot->Get<Raycaster>());
}

void WarManager::OnDestroy() {
  m_answers.reset();
  // The timer may be gone already through onRelease, hence the test.
  if (m_timeObj) m_timeObj->Owner().Destroy();
  BehaviourExSingleton::OnDestroy();
}

void WarManager::Init(int64_t warUID, int warID, bool isTest) {
  if (instance()) instance()->onInit(warUID, warID, isTest);
}

void WarManager::onInit(int64_t warUID, int warID, bool isTest) {
  m_warUID = warUID;
  // The map must be stored before its events are connected: AddLODChangeEvent looks it up through
  // WarMapInfo() and drops the listener if it finds none.
  m_map = WarMap::Create(warID);
  m_map->InitWarBaseLine();
  m_map->InitAddEvent();
  // The cast gives both branches one pointer type. The pointer does not own the manager it points
  // to.
  m_warNetworkManager =
      isTest ? static_cast<IWarNetworkManager*>(&WarTestNetworkManager::Create()) : &WarNetworkManager::Create();
  FitToScreen();
  OnAllLayer(false);
  SetMapView();
}

void WarManager::Release() {
  if (instance()) instance()->onRelease();
}

void WarManager::onRelease() {
  // Release can be called from several places, such as the closing box and WarMapAnswers; only the
  // first call does the work. The flag also keeps SetWarRemainTime from making a new timer
  // afterwards.
  if (std::exchange(m_isReleased, true)) return;
  if (m_map) m_map->Release();
  if (m_timeObj) m_timeObj->Owner().Destroy();
  if (const auto war = UserData_War::GetWarInfo(m_warUID)) UserData_War::SetLastEntryWar(war->WarType());
  Owner().Destroy();
  // Uses nothing of this object, which has just been told to destroy itself.
  if (PageBase* page = PageBase::Current()) page->DoLink();
}

int64_t WarManager::WarUID() {
  return instance() ? instance()->m_warUID : -1;
}
IWarMap* WarManager::WarMapInfo() {
  return instance() ? instance()->m_map.get() : nullptr;
}
IWarNetworkManager* WarManager::NetworkMgr() {
  return instance() ? instance()->m_warNetworkManager : nullptr;
}

const MasterData_War* WarManager::GetMasterDataWar() {
  return WarMapInfo() ? MasterTable_War::GetData(WarMapInfo()->WarID()) : nullptr;
}

CBDefine::COUNTRY WarManager::JoinCountry() {
  return WarMapInfo() ? WarMapInfo()->JoinCountry() : CBDefine::COUNTRY::NONE;
}

WarBaseRef WarManager::GetWarBase(int basePID) {
  return WarMapInfo() ? WarMapInfo()->GetWarBase(basePID) : nullptr;
}
WarBaseRef WarManager::GetWarBase(int basePID, bool isNext) {
  return WarMapInfo() ? WarMapInfo()->GetWarBase(basePID, isNext) : nullptr;
}

WarBaseRef WarManager::SelectedWarBase() {
  return instance() ? instance()->m_selectedWarBase : nullptr;
}
void WarManager::SetSelectedWarBase(const WarBaseRef& base) {
  // Shares ownership, so the chosen base stays alive for as long as it is kept here.
  if (instance()) instance()->m_selectedWarBase = base;
}

void WarManager::SetScore(const Scores& scores) {
  if (WarMapInfo()) WarMapInfo()->SetScore(scores);
}
void WarManager::SetGuardianData(const std::vector<WarDefine::TWarGuardian>& guardians) {
  if (WarMapInfo()) WarMapInfo()->SetGuardianData(guardians);
}
void WarManager::SetJoinCountry(CBDefine::COUNTRY country) {
  if (WarMapInfo()) WarMapInfo()->SetJoinCountry(country);
}
void WarManager::SetIslandButtonActive(int island, bool isActive) {
  if (WarMapInfo()) WarMapInfo()->SetIslandButtonActive(island, isActive);
}

void WarManager::SetFinishWar(bool isFinished) {
  if (instance()) instance()->m_isFinishWar = isFinished;
}
bool WarManager::IsFinishWar() {
  return instance() && instance()->m_isFinishWar;
}

// ---- The time that is left

void WarManager::SetWarRemainTime(int64_t seconds) {
  WarManager* manager = instance();
  if (!manager || manager->m_isReleased) return;
  // The timer is made once; later calls only give it a new time.
  if (!manager->m_timeObj)
    manager->m_timeObj =
        TimeEventManager::CreateTimeEventObject(eTimeEventType::Decrease, {manager, &WarManager::UpdateWarRemainTime});
  if (manager->m_timeObj) manager->m_timeObj->SetTimeData(seconds);
}

void WarManager::UpdateWarRemainTime(TimeEventData& time) {
  if (time.isPlaying()) {
    // The call that sends also resets the counter without lowering it. Were WAR_REFRESH_TIME 3,
    // three ticks would count 3 down to 0 and the fourth would send, so a request goes out every
    // fourth tick.
    if (m_refreshTimeCount < 1) {
      m_refreshTimeCount = WarDefine::WAR_REFRESH_TIME;
      if (m_warNetworkManager) NetManager_GS::Quietly([this] { m_warNetworkManager->Send_Req_War_Simple_Info(); });
    } else {
      --m_refreshTimeCount;
    }
    // Kept so that a listener added between two ticks can be told the time at once.
    m_timeSpan = time.timeSpan();
    m_warRemainTimeEvent.Raise(m_timeSpan);
  } else if (time.isDone()) {
    NavigationSystemBase* lessons = NavigationSystemBase::instance();
    // A running lesson is not interrupted: the box waits until it has finished.
    if (lessons && lessons->isPlayingNavi())
      lessons->SetFinishNaviEvent({this, &WarManager::OpenWarCloseMsgBox});
    else
      OpenWarCloseMsgBox();
  }
}

void WarManager::OpenWarCloseMsgBox() {
  const auto war = UserData_War::GetCurWarInfo();
  const bool isResultOver = war && war->WarState() == WarDefine::WAR_STATE::WAR_RESULT_MAINTAIN;
  // The state is captured by value, so leaving does what the box announced even if the war's state
  // changes while it is open. Windows are closed first, then the result window is taken off the
  // restore stack if it is on top, and only then is the page left.
  const Action leave(this, [isResultOver] {
    WindowManager::CloseAllWindows();
    if (isResultOver) WindowManager::WinRestoreStackPopIfTop(ClassInfo::Find("WinResultWar"));
    Release();
  });
  WinMsgBox::OpenMessage({.idMsg = isResultOver ? "NETMSG_00304" : "WAR00116",
                          .buttonData = {{eMsgBoxButton::OK, [leave] { WindowManager::LeaveSoon(leave); }}},
                          .idxCancelButton = 0,
                          .isFinal = true});
}

// ---- Who listens

void WarManager::AddWarRemainTimeEvent(WarRemainTimeEvent::Listener listener) {
  if (!instance() || !listener) return;
  instance()->m_warRemainTimeEvent.Add(std::move(listener));
  // Earlier listeners hear the time again as well. Before the first tick this is the initial
  // TimeSpan.
  instance()->m_warRemainTimeEvent.Raise(instance()->m_timeSpan);
}
void WarManager::RemoveWarRemainTimeEvent(const WarRemainTimeEvent::Listener& listener) {
  if (instance()) instance()->m_warRemainTimeEvent.Remove(listener);
}

void WarManager::AddLODChangeEvent(IWarMap::WarBaseLODChangeEvent::Listener listener, bool executeImmediate) {
  // A listener that comes before the map exists is dropped, not kept for later.
  if (!WarMapInfo() || !listener) return;
  WarMapInfo()->WarBaseLODEvent().Add(std::move(listener));
  // Reaches all listeners, not just the new one.
  if (executeImmediate) WarMapInfo()->WarBaseLODEvent().Raise(WarMapInfo()->WarBaseLOD());
}
void WarManager::RemoveLODChangeEvent(const IWarMap::WarBaseLODChangeEvent::Listener& listener) {
  if (WarMapInfo()) WarMapInfo()->WarBaseLODEvent().Remove(listener);
}

void WarManager::AddWarScoreChangeEvent(IWarMap::WarScoreChangeEvent::Listener listener) {
  if (WarMapInfo()) WarMapInfo()->ScoreChangeEvent().Add(std::move(listener));
}
void WarManager::RemoveWarScoreChangeEvent(const IWarMap::WarScoreChangeEvent::Listener& listener) {
  if (WarMapInfo()) WarMapInfo()->ScoreChangeEvent().Remove(listener);
}

void WarManager::AddIslandIndexChangeEvent(WarIslandIndexChangeEvent::Listener listener) {
  if (instance()) instance()->m_islandIndexChnageEvent.Add(std::move(listener));
}
void WarManager::RemoveIslandIndexChangeEvent(const WarIslandIndexChangeEvent::Listener& listener) {
  if (instance()) instance()->m_islandIndexChnageEvent.Remove(listener);
}

// ---- Where it leads

void WarManager::OpenWarBaseInfo(int basePID, int64_t stateRemainTime, int64_t defFirstJoinRemainTime) {
  if (instance() && instance()->m_linkerWarBaseInfo)
    instance()->m_linkerWarBaseInfo->DoLinkWithArgs(
        std::make_shared<WinWarBaseInfoOpenParam>(basePID, stateRemainTime, defFirstJoinRemainTime));
}

void WarManager::OpenResultWar() {
  if (instance() && instance()->m_linkerResultWar) instance()->m_linkerResultWar->DoLink();
}

std::string WarManager::GetBattleSequenceText(int battleOrder) {
  // Orders from 1 to just below c_warBattleSequences have a text each; all others share the last
  // text, with the number filled in. Were the constant 4, order 3 would use text 3, while 4, 9 and
  // 0 would use text 4 with their own number.
  const bool hasName = battleOrder > 0 && battleOrder < WarDefine::c_warBattleSequences;
  const std::string id =
      Format(WarDefine::c_warBattleSequence, hasName ? battleOrder : WarDefine::c_warBattleSequences);
  return hasName ? MasterTable_TextBase::GetText(id) : MasterTable_TextBase::GetText(id, {battleOrder});
}
