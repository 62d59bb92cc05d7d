// What the steps of tutorials do.
#include "app/guide/NavigationSystem.h"
#include "app/story/UIScenarioPlayer.h"
#include "framework/messages/NetIndicatorScreen.h"
#include "framework/tutorial/DialogManager.h"
#include "framework/tutorial/VTRootTag.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"

bool NavigationSystem::PlayStep() {
  EndStep();
  const MasterData_Navigation* navi = UserData_Account::GetCurrentNaviData();
  const StepData* step = UserData_Account::DequeueNavigationStepQueue();
  if (!navi || !step) return false;
  constexpr int c_endTimingStep = 2;
  if (navi->endTiming == c_endTimingStep && navi->endStep == step->step) Send_Req_Navigation_Complete();

  if (m_uiTag != c_inGame && m_currentFocusVTObject) {
    const int focused = m_currentFocusVTObject->GetPID();
    const StepData* next = UserData_Account::PeekNavigationStepQueue();
    if (step->pickingObjectPID != focused || (next && next->pickingObjectPID != focused)) DisableNaviObject();
  }
  if (VTObjectTag* tag = FindVTTag(step->pickingObjectPID)) {
    m_currentFocusVTObject = tag;
    SetPickingObject(*tag, step->pickingObjectIndex);
  }
  m_onNaviStepEvent.Raise(step->step);
  SetDirectType(*step);
  return true;
}

void NavigationSystem::SetPickingObject(VTObjectTag& tag, int index) {
  switch (tag.GetObjectType()) {
    case ETAG_OBJECT_TYPE::BUTTON:
      return SetPickingButton(tag);
    case ETAG_OBJECT_TYPE::SCRIPT:
      if (auto* script = dynamic_cast<VTScriptTag*>(&tag)) script->SetNaviStep(index);
      return;
    case ETAG_OBJECT_TYPE::ROOT_SCROLL:
      UIScrollCell* cell = nullptr;
      auto* list = dynamic_cast<VTRootTag*>(&tag);
      if (!list) return;
      if (const VTTempTag* entry = list->GetObject(index, cell)) DialogManager::SetFingerEfx(&entry->Owner());
      list->SetNaviEnable();
  }
}

void NavigationSystem::SetPickingButton(VTObjectTag& tag) {
  DialogManager::SetFingerEfx(&tag.Owner());
  const StepData* next = UserData_Account::PeekNavigationStepQueue();
  if (!next || m_uiTag == c_inGame)
    tag.AddClickEvent({this, &NavigationSystem::DisableNaviObject});
  else if (next->locationType == m_uiTag)
    tag.AddClickEvent({this, &NavigationSystem::CheckNextNaviEvent});
  if (next && UIScenarioPlayer::isPlayingScenario()) tag.AddClickEvent(UIScenarioPlayer::ForceNextStep);
  tag.SetNaviEnable();
}

void NavigationSystem::SetDirectType(const StepData& step) {
  switch (step.eDirectType) {
    using enum EDIRECT_TYPE;
    case NONE:
    case DECK_SETTING:  // shown by a widget that the step points at
      return;
    case PLAY_SCENARIO:
      return PlayScenario(step.scenarioPID);
    case SET_NICKNAME:
    case SELECT_COUNTRY:
    case FORCE_CLOSE:
      return CloseNavigation();
    case TUTO_INGAME:
      return m_onStepNaviDirectEvent.Raise();
    case SELECT_CARD:
      PauseNavi();  // first: the page may be done at once
      return m_onStepNaviDirectEvent.Raise();
    case PAUSE:
      return PauseNavi();
    case OPEN_HELP:
      return WindowManager::OnHelp();
    case ENABLE_TUTO_SPEED_BUTTON:
      if (m_inGameBattleManager) m_inGameBattleManager->EnableSpeedButton();
      return;
    case ON_FOCUS_CARD:
      return FocusCard(step.inGameActCardPID);
    case OFF_FOCUS_CARD:
      return FocusCard(-1);
    case SELECT_WAR_ISLAND:
      return SelectWarIsland(step.pickingObjectIndex);
    case ON_INDICATOR:
      NetIndicatorScreen::Open(NetIndicatorScreen::c_NetIndicatorID_Navigation);
      return PauseNavi();
  }
}

void NavigationSystem::PlayScenario(const std::string& scenarioPID) {
  m_playingScenarioPID = scenarioPID;
  const Action onClose = m_uiTag == c_inGame ? Action(this, [this] { CheckInGameEvent(); })
                                             : Action(this, &NavigationSystem::CheckNextNaviEvent);
  UIScenarioPlayer::OpenScenarioPlayer(scenarioPID, true, {this, &NavigationSystem::CheckScenarioEvent}, onClose);
}

void NavigationSystem::FocusCard(int cardPID) {
  if (!m_inGameBattleManager) return;
  const bool isOn = cardPID != -1;
  m_inGameBattleManager->SetFocusEfx(isOn ? cardPID : m_curFocusCardPID, isOn);
  m_curFocusCardPID = cardPID;
}

void NavigationSystem::SelectWarIsland(int island) {
  for (int i = 0; i < GuidedWarMap::c_islands; ++i) GuidedWarMap::Current().SetIslandButtonActive(i, i == island);
  DialogManager::SetFingerEfx(nullptr);
  DialogManager::SetEnableTouchUI(false);
  SetNextStepEvent({this, &NavigationSystem::OnWarIslandSelected});
}

void NavigationSystem::OnWarIslandSelected() {
  DialogManager::DisableFingerEfx(nullptr);
  DialogManager::SetEnableTouchUI(true);
}
