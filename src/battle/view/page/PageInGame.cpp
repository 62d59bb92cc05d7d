/*
 * Prepares a battle from the stage data, hands it to the battle manager and leads away afterwards.
 * Awake chooses the music and the result window and starts the preloading; once that is done, the
 * manager takes over and calls back when the battle is finished.
 */
#include "battle/view/page/PageInGame.h"

#include "app/pages/PageOpenParams.h"
#include "battle/view/page/InGameBattleManager.h"
#include "data/SoundTables.h"
#include "framework/messages/WinMsgBox.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_ArenaStage.h"
#include "model/battles/UserData_ExploreStage.h"
#include "model/battles/UserData_ReplayBattle.h"

REGISTER_SCENE_CLASS(PageInGame)

void PageInGame::Awake() {
  PageBase::Awake();
  const BattleData::StageRef stage = BattleData::GetBattleStageData();
  if (stage) {
    const auto* replay = dynamic_cast<const UserData_ReplayBattle*>(stage.get());
    // A replay brings its own kind of music; other battles ask the table.
    const auto type = replay ? replay->bgmType() : MasterTable_SpecialBgmSound::GetBattleTimeBgmType();
    if (const auto* music = MasterTable_SpecialBgmSound::GetData(type)) ChangeBgmSoundID(music->soundName);
  }
  Preload(stage.get());
}

void PageInGame::Preload(const UserData_BattleBase* stage) {
  // Without stage data both casts give null, and the normal window is used.
  m_resultWindow = dynamic_cast<const UserData_ExploreStageBase*>(stage) ? m_resultWindowExplore
                   : dynamic_cast<const UserData_ArenaStage*>(stage)     ? m_resultWindowArena
                                                                         : m_resultWindowNormal;
  m_inGameManager->Preload(BattleData::GetBattlePlayData(), m_resultWindow.Get());
}

void PageInGame::SetArgs(const PageOpenArgs& args) {
  const auto known = std::dynamic_pointer_cast<PageInGameOpenParam>(args);
  // Arguments of another kind leave the result actions as they are.
  if (!known) return;
  m_resultExit = known->onExit;
  m_resultNextStage = known->onNextStage;
  m_resultRetry = known->onRetry;
}

// After another battle it leads where that one did.
void PageInGame::SetPrevPage(PageBase* prevPage) {
  PageBase::SetPrevPage(prevPage);
  if (!prevPage) return;
  // If battle B follows battle A, which was opened from the lobby, B takes over A's link and so
  // leads to the lobby. An empty id leaves the link unchanged.
  const std::string& guid = dynamic_cast<PageInGame*>(prevPage) ? prevPage->linkedObjectGUID() : prevPage->guidPage();
  if (!guid.empty()) ChangeLinkedObjGUID(guid);
}

void PageInGame::onLoadingDone() {
  PageBase::onLoadingDone();
  // Without a battle the manager is never started, and the only button of the message leaves the
  // page.
  if (!m_inGameManager->battlePlayData())
    return WinMsgBox::OpenMessage({.idMsg = "[ERROR] There is NO playData.\nReturn To Lobby!",
                                   .buttonData = {{eMsgBoxButton::Yes, {this, &PageInGame::DoLink}}}});
  m_inGameManager->OnLoadingDone({this, &PageInGame::OnInGameFinish});
}

// Where no window shows the result, there is nothing left to see.
void PageInGame::OnInGameFinish() {
  if (!m_resultWindow || !m_resultWindow->isValidLinker()) DoLink();
}

void PageInGame::ReplayStart() {
  m_inGameManager->ReplayStart();
}

void PageInGame::OnDestroy() {
  BattleData::OnInGamePageDestroy();
  PageBase::OnDestroy();
}
