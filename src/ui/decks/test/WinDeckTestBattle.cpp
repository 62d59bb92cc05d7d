#include "ui/decks/test/WinDeckTestBattle.h"

#include "framework/base/Parts.h"
#include "framework/messages/WaitScreen.h"
#include "framework/windows/WindowManager.h"
#include "model/account/ModelContext.h"
#include "model/battles/BattleData.h"
#include "model/battles/BattlePlayData.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "ui/common/MenuPages.h"
#include "ui/decks/info/WinDeckList.h"
#include "util/Log.h"

REGISTER_SCENE_CLASS(UITestBattleResult)
REGISTER_SCENE_CLASS(WinDeckTestBattle)

void UITestBattleResult::SetResult(const Counts& counts) {
  SetText(m_txtLeftDeckWinCount, counts.left);
  SetText(m_txtDrawCount, counts.draw);
  SetText(m_txtRightDeckWinCount, counts.right);
}

void WinDeckTestBattle::Open(int idxRightDeck) {
  WindowManager::OpenWindow<WinDeckTestBattle>(std::make_shared<WinDeckTestBattleOpenParam>(idxRightDeck));
}

void WinDeckTestBattle::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPageBase::onSetOpenArgs(args, bOnRestorePage);
  if (!m_testBattleDataRef && !bOnRestorePage) m_stageBefore = BattleData::GetBattleStageData();
  m_testBattleDataRef = BattleData::SetTestBattleDataActive();
  const auto* opened = dynamic_cast<const WinDeckTestBattleOpenParam*>(args.get());
  if (m_testBattleDataRef && opened && !bOnRestorePage) m_testBattleDataRef->SetRightBattleDeck(opened->rightDeckIndex);
  SetActive(m_buttonWatch, !WarContext::Current().IsOnMap());  // it wouldn't lead back there
  SetBeforeBattle(true);
  for (const auto& list : {m_leftDeckList, m_rightDeckList})
    if (list) list->InitData(m_testBattleDataRef);
  if (m_testBattleDataRef) m_testBattleDataRef->ClearBattleDeckInfo();  // from now on the lists know
}
void WinDeckTestBattle::onClosed() {
  m_testBattleDataRef = nullptr;
  UserData_TestBattle::Destroy();
  BattleData::Release();
  if (const auto before = std::exchange(m_stageBefore, nullptr)) BattleData::SetBattleStageData(before);
  WinPageBase::onClosed();
}

void WinDeckTestBattle::SetCurrentDeck(UITestBattleDeckList* list, bool bEnemy, int idxDeck) {
  if (list && m_testBattleDataRef) list->SetCurDeck(idxDeck, m_testBattleDataRef->GetDeck(bEnemy, idxDeck));
}
void WinDeckTestBattle::OnClickSelectTestBattleLeftDeck() {
  WinDeckSelectList::Open(DeckDefine::DECK_LIST_TYPE::TEST_BATTLE_LEFT);
}
void WinDeckTestBattle::OnClickSelectTestBattleRightDeck() {
  WinDeckSelectList::Open(DeckDefine::DECK_LIST_TYPE::TEST_BATTLE_RIGHT);
}
void WinDeckTestBattle::OnClickChangePos() {
  if (!m_testBattleDataRef) return;
  const int left = m_leftDeckList->GetCurDeckIndex(), right = m_rightDeckList->GetCurDeckIndex();
  m_testBattleDataRef->TogglePosChange();
  m_leftDeckList->ChangePos(m_testBattleDataRef, right);
  m_rightDeckList->ChangePos(m_testBattleDataRef, left);
}

void WinDeckTestBattle::SetBeforeBattle(bool bBefore) {
  SetActive(m_beforeBattleObjs, bBefore);
  SetActive(m_afterBattleObjs, !bBefore);
  for (const auto& list : {m_leftDeckList, m_rightDeckList})
    if (list) list->SetBeforeBattle(bBefore);
}
void WinDeckTestBattle::OnClickReset() {
  BattleData::ReleaseBattlePlayData();
  SetBeforeBattle(true);
  for (const auto& list : {m_leftDeckList, m_rightDeckList})
    if (list) list->ApplyData(m_testBattleDataRef);
}
bool WinDeckTestBattle::OnBackKey() {
  if (m_afterBattleObjs.empty() || !m_afterBattleObjs[0] || !m_afterBattleObjs[0]->IsActive())
    return WinPageBase::OnBackKey();
  OnClickReset();
  return false;
}
void WinDeckTestBattle::OnClickGotoWinDeck() {
  WindowManager::OpenWindow<WinDeckList>();
  Close(false);
}
void WinDeckTestBattle::OnClickReplay() {
  WindowManager::CloseSortOfWindows<IWinBattleSub>();
}

// Whoever lends his deck hears of it: the server is told first.
void WinDeckTestBattle::OnClickStart50Battles() {
  if (!m_testBattleDataRef) return;
  for (const auto& list : {m_leftDeckList, m_rightDeckList}) list->TakeNextDeck();
  const auto users =
      m_testBattleDataRef->GetTestBattleUserList(m_leftDeckList->GetCurDeckIndex(), m_rightDeckList->GetCurDeckIndex());
  if (users.empty())
    Recv_Rpy_Test_Battle_Play();
  else
    NetManager_GS::Send_Req_Test_Battle_Play({.lst_test_battle_user = users});
}
void WinDeckTestBattle::Recv_Rpy_Test_Battle(const Rpy_Test_Battle& reply) {
  if (!m_testBattleDataRef) return;
  m_testBattleDataRef->Recv_Rpy_Test_Battle(reply);
  m_rightDeckList->ApplyData(m_testBattleDataRef);
  const int lent = static_cast<int>(reply.lst_battle_userinfo.size());
  if (lent > 0) SetRightDeckIndex(m_testBattleDataRef->GetDeckCount(true) - lent);  // behind the player's own
}
void WinDeckTestBattle::Recv_Rpy_Test_Battle_Play() {
  StartRoutine(co_CalcBattlePlayData50(m_leftDeckList->GetCurrentDeck(), m_rightDeckList->GetCurrentDeck()));
}

Routine WinDeckTestBattle::co_CalcBattlePlayData50(UITestBattleDeckList::Chosen left,
                                                   UITestBattleDeckList::Chosen right) {
  const auto battle = m_testBattleDataRef;
  if (!battle || !left.deck || !right.deck) co_return;
  const WaitScreen wait(NetIndicatorScreen::c_NetIndicatorID_TestBattle);
  co_await NextFrame();
  battle->SetBattleDeckInfo(left.index, left.deck, right.index, right.deck);
  const auto first = BattleData::GetBattlePlayData();
  if (!first) {
    BattleData::OpenCalcBattlePlayDataFailMsgBox();
    co_return;
  }
  UITestBattleResult::Counts counts;
  counts.Add(first->winnerTeamIndex());
  co_await NextFrame();
  for (int i = 1; i < c_TestBattlePlayCount; ++i) {
    int winner = -1;  // also when it can't be fought
    Guarded("a test battle", [&] {
      if (const auto play = battle->CreateBattlePlayData()) winner = play->winnerTeamIndex();
    });
    counts.Add(winner);
    co_await NextFrame();
  }
  SetBeforeBattle(false);
  m_testBattleResult->SetResult(counts);
  battle->RemoveFriendDeck();
}
