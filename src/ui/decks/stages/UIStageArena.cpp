#include "ui/decks/stages/UIStageArena.h"

#include "framework/base/Parts.h"
#include "model/account/UserData_Account.h"
#include "model/battles/UserData_ArenaStage.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "ui/decks/board/UIDeckScrollContent.h"
#include "ui/decks/results/WinBattleResult_Arena.h"

REGISTER_SCENE_CLASS(UIStageArena)

void UIStageArena::OnDestroy() {
  m_arenaStageData = nullptr;
  UIStageBase::OnDestroy();
}

bool UIStageArena::SetData(const StageRef& battleStage, UIDeckScrollContentEnemy* enemyDecks) {
  m_arenaStageData = std::dynamic_pointer_cast<UserData_ArenaStage>(battleStage);
  SetActive(m_arenaStageData != nullptr);
  if (!m_arenaStageData) return false;
  SetTextRewardBattlePoint();
  if (enemyDecks) {
    enemyDecks->SetHideInfo(m_arenaStageData->isRandomEnemy);
    enemyDecks->SetBattleStageData(battleStage, -1);
  }
  return true;
}
bool UIStageArena::isHideEnemyInfo() const {
  return m_arenaStageData && m_arenaStageData->isRandomEnemy;
}
void UIStageArena::SetTextRewardBattlePoint() {
  if (m_arenaStageData)
    SetText(m_txtEnableGetPoint, isHideEnemyInfo() ? "???" : Format("+{0}", m_arenaStageData->enableGetBattlePoint()));
}

// Whoever fights again at once meets somebody else.
void UIStageArena::SendStartPacket() {
  const auto deck = UserData_Account::GetCurrBattleDeck();
  if (m_arenaStageData && deck)
    NetManager_GS::Send_Req_Arena_Start(
        {.byDeckIndex = deck->deckID(),
         .byArenaMatchType = m_arenaStageData->isRandomEnemy || m_arenaStageData->HasFought()});
}
// The server has fought this one itself.
bool UIStageArena::SendFinishPacket(const BattlePlayData&) {
  RecvFinishPacket();
  return true;
}

void UIStageArena::OnClickMultilBattleStart() {
  const auto deck = UserData_Account::GetCurrBattleDeck();
  if (m_arenaStageData && deck) NetManager_GS::Send_Req_Arena_Continuous_Start({.byDeckIndex = deck->deckID()});
}
void UIStageArena::Recv_Rpy_Arena_Continuous_Start() {
  FollowResultLinker(std::make_shared<WinBattleResult_ArenaOpenParam>());
}
