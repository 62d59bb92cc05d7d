/*
 * Lists the battles of an arena run and starts the replay of one of them. The window takes the run
 * from BattleData when it opens, and its scroll list calls RefreshBattleResultCell to hand a cell
 * its battle and index. The cell fills its labels and feeds a second list with the rewards in the
 * same way. A tap on replay goes back from cell to window with that index, since the window holds
 * the run and the link to the page.
 */
#include "ui/decks/results/WinBattleResult_ArenaMultiBattleResult.h"

#include "framework/base/Parts.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/windows/UILinkerByGUID.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_ArenaStage.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Friend.h"
#include "platform/draw/Text.h"
#include "ui/decks/results/UIArrenaRewardProgress.h"
#include "ui/widgets/UIRewardCell.h"

REGISTER_SCENE_CLASS(UIArenaBattleResultScrollCell)
REGISTER_SCENE_CLASS(WinBattleResult_ArenaMultiBattleResult)

// ---- One battle

void UIArenaBattleResultScrollCell::OnCreated() {
  UIScrollCell::OnCreated();
  // The list asks for its cells through this function, so it is bound once on creation, and
  // SetData only changes the count.
  SetEventFunction(m_rewardScrollContent, {this, &UIArenaBattleResultScrollCell::RefreshRewardCell});
}

void UIArenaBattleResultScrollCell::SetData(int idxData, BattleRef battle) {
  m_resultDataIndex = idxData;
  // Stored before SetDataCount below, because rewardCount and RefreshRewardCell read the member,
  // not the parameter.
  m_battle = std::move(battle);
  const EGAME_RESULT result = m_battle ? m_battle->gameResult() : EGAME_RESULT_DRAW;
  SetActive(m_resultWin, result == EGAME_RESULT_WIN);
  SetActive(m_resultLose, result == EGAME_RESULT_LOSE);
  SetActive(m_resultDraw, result == EGAME_RESULT_DRAW);
  // There is no profile button for an opponent whose number is 0 or below, nor without a battle.
  SetActive(m_ButtonProfile, m_battle && m_battle->matchUserNo() > 0);
  SetText(m_matchUserName, m_battle ? m_battle->matchUserName() : std::string());
  SetText(m_battleLevel, UserData_Account::battleLevel());

  const UserData_ArenaReward* reward = m_battle ? &m_battle->rewardData() : nullptr;
  const auto show = [](const Ref<Text>& label, int gain) { SetText(label, UIArrenaRewardProgress::GainText(gain)); };
  show(m_addBarqueExp, m_battle ? m_battle->addBarqueExp() : 0);
  show(m_addUnionExp, reward ? reward->unionExp : 0);
  show(m_addDeckSkillExp, reward ? reward->deckSkillExp : 0);
  show(m_addBattlePoint, reward ? reward->battlePoint : 0);
  show(m_addPP, reward ? reward->pp : 0);
  SetDataCount(m_rewardScrollContent, rewardCount(), 0);
}

int UIArenaBattleResultScrollCell::rewardCount() const {
  return m_battle ? static_cast<int>(m_battle->rewardData().rewards.size()) : 0;
}
void UIArenaBattleResultScrollCell::RefreshRewardCell(UIScrollCell& cell, int idxData) {
  auto* shown = dynamic_cast<UIRewardCell*>(&cell);
  // A cell of another class or an index outside the list is left as it is. An index that passes
  // also proves that m_battle is set, since rewardCount is 0 without it.
  if (shown && idxData >= 0 && idxData < rewardCount())
    shown->SetData(&m_battle->rewardData().rewards[idxData], false, false);
}

void UIArenaBattleResultScrollCell::OnClickReplay() {
  if (m_winRoot) m_winRoot->OnClickReplay(m_resultDataIndex);
}
void UIArenaBattleResultScrollCell::OnClick_Profile() {
  if (m_battle) NetManager_GS::Send_Req_User_Profile({.lUserNo = m_battle->matchUserNo()});
}

// ---- All of them

int WinBattleResult_ArenaMultiBattleResult::multiArenaBattleResultCount() const {
  return m_arenaData ? m_arenaData->multiArenaBattleResultCount() : 0;
}
int WinBattleResult_ArenaMultiBattleResult::currArenaBattleIndexForReplay() const {
  return m_arenaData ? m_arenaData->currMultiBattleIndexForReplay() : 0;
}

void WinBattleResult_ArenaMultiBattleResult::onCreated() {
  WinPopupBase::onCreated();
  SetEventFunction(m_battleResultScrollContent,
                   {this, &WinBattleResult_ArenaMultiBattleResult::RefreshBattleResultCell});
}

void WinBattleResult_ArenaMultiBattleResult::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  // Any other kind of stage casts to null, and the list is then empty, with count and index 0.
  m_arenaData = std::dynamic_pointer_cast<UserData_ArenaStage>(BattleData::GetBattleStageData());
  SetDataCount(m_battleResultScrollContent, multiArenaBattleResultCount(), currArenaBattleIndexForReplay());
}
void WinBattleResult_ArenaMultiBattleResult::onClosed() {
  m_arenaData = nullptr;
  WinPopupBase::onClosed();
}

void WinBattleResult_ArenaMultiBattleResult::RefreshBattleResultCell(UIScrollCell& cell, int idxData) {
  auto* shown = dynamic_cast<UIArenaBattleResultScrollCell*>(&cell);
  // An index below the count implies that m_arenaData is set, as the count is 0 without it.
  if (shown && idxData >= 0 && idxData < multiArenaBattleResultCount())
    shown->SetData(idxData, m_arenaData->GetMultiArenaBattleResult(idxData));
}

void WinBattleResult_ArenaMultiBattleResult::OnClickReplay(int idxData) {
  if (!m_arenaData) return;
  // The order matters: old play data goes first, then the battle is chosen, and the link comes
  // last so that the page opens on that choice.
  BattleData::ReleaseBattlePlayData();  // the one before
  m_arenaData->SetCurrentMultiArenaBattleForReplay(idxData);
  m_linkerInGamePage->DoLink();
}
