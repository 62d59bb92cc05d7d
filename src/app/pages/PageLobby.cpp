#include "app/pages/PageLobby.h"

#include "app/CloudbarqueMain.h"
#include "framework/pages/LoadingManager.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_ArenaStage.h"

REGISTER_SCENE_CLASS(PageLobby)

void PageLobby::Awake() {
  PageBase::Awake();
  ChangeBgmSoundID(UserData_Account::GetNationBgmSoundID());
  LoadingManager::Push({this, [this](const OpenArgs&) { return m_lobbyTopLinker->Preload(true); }});
  // He comes from a battle in the arena, which has changed what the lobby shows of it.
  const auto arena = std::dynamic_pointer_cast<UserData_ArenaStage>(BattleData::GetBattleStageData());
  if (arena && arena->isSingleArenaBattle()) LoadingManager::Push(&CloudbarqueMain::Send_Req_Arena_Info);
}

void PageLobby::onPageEnabled() {
  m_lobbyTopLinker->DoLink();
}

void PageLobby::OnDisable() {
  m_lobbyTopLinker->CloseLinkedWindow();
}

void PageLobby::doBackKey() {
  if (!m_lobbyTopLinker->OnBackKey()) AppMain::QuitAppMsgBox();
}
