#include "battle/view/page/InGameBattleManager.h"

#include "app/guide/NavigationSystem.h"
#include "app/open/BattleWindows.h"
#include "battle/engine/log/BattleRoundLogList.h"
#include "battle/view/card/BattleCardObj.h"
#include "battle/view/flash/UIBattleResultFlash.h"
#include "battle/view/flash/UIBattleRoundFlash.h"
#include "battle/view/flash/UIBattleSpecialSkillFlash.h"
#include "battle/view/flash/UIBattleTurnFlash.h"
#include "battle/view/page/BattleLogTextHelper.h"
#include "battle/view/page/UIInGameMain.h"
#include "battle/view/stage/InGameStage.h"
#include "framework/base/ExtensionRectTransform.h"
#include "framework/pages/LoadingManager.h"
#include "framework/pages/PageBase.h"
#include "framework/sound/BgmSoundLinkerBase.h"
#include "framework/windows/UILinkerByGUID.h"
#include "framework/windows/WindowManager.h"
#include "platform/core/Time.h"

REGISTER_SCENE_CLASS(InGameBattleManager)

// From loading to the result.

namespace {
template <class T>
T* Make(BattleInGameData::eDataIndex index, SceneObject* parent) {
  SceneObject* made = BattleInGameData::CreateInstance(index, parent);
  return made ? made->Get<T>() : nullptr;
}
}  // namespace

void InGameBattleManager::Preload(const BattleRef& playData, UILinkerWindow* winResultLinker) {
  PreloadStageAndUI(winResultLinker);
  LoadBattleCards(playData);
}

template <class T>
void InGameBattleManager::PushFlash(Ref<T> InGameBattleManager::* flash, BattleInGameData::eDataIndex index,
                                    bool isOverControls) {
  LoadingManager::Push({this, [this, flash, index, isOverControls] {
                          this->*flash = Make<T>(index, isOverControls   ? m_overFlash.Get()
                                                        : m_uiInGameMain ? m_uiInGameMain->turnFlashRoot()
                                                                         : &Owner());
                          SetActive((this->*flash).Get(), false);
                        }});
}

void InGameBattleManager::PreloadStageAndUI(UILinkerWindow* winResultLinker) {
  using enum BattleInGameData::eDataIndex;
  m_winResultLinker = winResultLinker;
  m_overFlash = SceneObject::Create("OverFlash", &Owner());
  ExtensionRectTransform::SetAnchorStretchAll(m_overFlash->GetTransform());

  LoadingManager::Push({this, [this] { m_battleStage = Make<InGameStage>(BattleStage, nullptr); }});
  LoadingManager::Push({this, [this] {
                          m_uiInGameMain = Make<UIInGameMain>(MainUI, &Owner());
                          if (!m_uiInGameMain) return;
                          m_uiInGameMain->Owner().SetSiblingIndex(0);
                          m_uiInGameMain->SetActive(true);
                        }});
  PushFlash(&InGameBattleManager::m_startFlash, Flash_Start, false);
  PushFlash(&InGameBattleManager::m_turnFlash, Flash_Turn, false);
  PushFlash(&InGameBattleManager::m_specialSkillFlash, Flash_SpecialSkill, false);
  PushFlash(&InGameBattleManager::m_roundFlash, Flash_Round, true);
  PushFlash(&InGameBattleManager::m_resultFlash, Flash_Result, true);
  LoadingManager::Push(
      {this, [this](const OpenArgs&) { return m_winResultLinker ? m_winResultLinker->Preload(true) : nullptr; }});
  LoadingManager::Push({this, [this] {
                          if (!m_battleStage) return;
                          m_battleStage->InitBattleSoundMgr();
                          m_battleStage->InitStageBoard();
                          m_battleStage->InitCardObjList({this, &InGameBattleManager::OnOpenCardInfo});
                          if (m_uiInGameMain) m_battleStage->SetRoom(m_uiInGameMain->boardRoom());
                        }});
}

void InGameBattleManager::LoadBattleCards(const BattleRef& playData) {
  LeaveRound();
  m_battlePlayData = playData;
  if (!playData) return;
  LoadingManager::Push({this, [this] {
                          m_battlePlayData->MakeInGameDataAndBattleLog(this, BattleLogTextHelper::c_instance);
                          m_lastRound = m_battlePlayData->roundCount() - 1;
                          if (m_battleStage) m_battleStage->LoadDeckSkillEffect(*m_battlePlayData);
                        }});
  BattlePlayData::InGameCards inGame = playData->CollectInGameCards();
  m_left = std::move(inGame.left);
  m_right = std::move(inGame.right);
  for (const BattleCard* card : inGame.cards)
    LoadingManager::Push({this, [this, card] {
                            if (m_battleStage) m_battleStage->LoadCardObj(card);
                          }});
}

// A battle that was shown here before may end with it.
void InGameBattleManager::LeaveRound() {
  StopPlayBlock();
  m_currRoundData = nullptr;
  m_battleLogPlayerRef = nullptr;
  m_turnCount = 0;
  if (m_uiInGameMain) m_uiInGameMain->SetBattleLogTextCount(0, 0);
}

void InGameBattleManager::OnLoadingDone(Action fnInGameFinish) {
  m_onInGameFinish = std::move(fnInGameFinish);
  if (m_uiInGameMain) m_uiInGameMain->OnLoadingDone(*this, m_left.deckNames, m_right.deckNames);
  PlayStart();
}

void InGameBattleManager::PlayStart() {
  StartRoutine(CoStart());
}

Routine InGameBattleManager::CoStart() {
  constexpr int c_firstFrames = 10;  // until everything stands where it belongs
  co_await NextFrame(c_firstFrames);
  if (!SetBattleRound(0)) {
    applyBattleResult();
    co_return;
  }
  BattleCardObj::ShowMaxLevelEffect = true;
  if (m_uiInGameMain) m_uiInGameMain->OnBattleStart(*m_currRoundData);
  applyRoundData(0);
  const Action begin{this, [this] { StartRoutine(CoBattle()); }};
  m_startFlash ? m_startFlash->Play(begin) : begin();
}

Routine InGameBattleManager::CoBattle() {
  co_await NextFrame();
  if (m_battleStage) m_battleStage->NotifyBattleStart(m_battlePlayData.get());
  co_await Seconds(1);
  BattleCardObj::ShowMaxLevelEffect = false;
  if (m_uiInGameMain) m_uiInGameMain->SetEnableInteracitveObj(true);
  PlayStartRoundBattleLog();
  m_currTurn = 1;
  CheckInGameEvent(0, false);
}

void InGameBattleManager::applyBattleResult() {
  clearBattleUIs(false);
  Time::SetScale(1);
  WindowManager::CloseAllWindows();
  if (m_battleResultBGMLinker) m_battleResultBGMLinker->Play();
  const Action open{this, &InGameBattleManager::OpenResultWindow};
  if (!m_resultFlash) return open();
  const int winner = m_battlePlayData ? m_battlePlayData->winnerTeamIndex() : -1;
  if (winner >= 0 && m_battlePlayData->showResultBothTeam())
    m_resultFlash->PlayDual(Battle::IsLeftDeck(winner), m_left.userNo, m_right.userNo, open);
  else
    m_resultFlash->Play(m_battlePlayData ? m_battlePlayData->battleResult() : EGAME_RESULT_DRAW, open);
}

void InGameBattleManager::OpenResultWindow() {
  CheckInGameEvent(0, true);
  m_onInGameFinish();
  if (m_winResultLinker)
    m_winResultLinker->DoLinkWithArgs(std::make_shared<WinBattleResultOpenParam>(m_battlePlayData));
}

void InGameBattleManager::ReplayStart() {
  if (m_battleResultBGMLinker) m_battleResultBGMLinker->Stop();
  PageBase::PlayCurrentPageBGM();
  if (m_battleStage) m_battleStage->OnReplayStart();
  StopPlayBlock();
  m_isGameStarted = false;
  if (m_uiInGameMain) {
    m_uiInGameMain->OnReplayStart(m_isPaused);
    m_uiInGameMain->SetEnableInteracitveObj(false);
  }
  PlayStart();
}

void InGameBattleManager::ForceRemoveAllCardObjs() {
  if (m_battleStage) m_battleStage->ForceRemoveAllCardObjs();
}

void InGameBattleManager::OnEnable() {
  NavigationSystem::NotifyInGameManagerActive(*this, true);
}

void InGameBattleManager::OnDisable() {
  NavigationSystem::NotifyInGameManagerActive(*this, false);
}

// Whoever leaves in the middle of a battle doesn't take its pace along.
void InGameBattleManager::OnDestroy() {
  Time::SetScale(1);
  if (m_battleStage) m_battleStage->Owner().Destroy();
}
