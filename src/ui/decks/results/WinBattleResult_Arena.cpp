/*
 * Shows one arena battle, or a whole run when there is no play data, in the same window. Each
 * OnResult hook picks a title and calls SetUI, which sets the buttons and fills totals, progress
 * and rewards from the account. After the opening tween the base asks for the ship's reward first
 * and calls DoCheckLevelUp later, so the ship's level comes before the battle level.
 * m_isArenaMultiBattleResult, set with the title, decides on leaving whether the run is closed as
 * well.
 */
#include "ui/decks/results/WinBattleResult_Arena.h"

#include "app/CloudbarqueMain.h"
#include "app/pages/PageLobby.h"
#include "framework/base/Parts.h"
#include "framework/windows/WindowManager.h"
#include "model/account/LevelUpWindows.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_ArenaStage.h"
#include "platform/draw/Text.h"
#include "ui/common/WinLevelUp.h"
#include "ui/decks/results/UIArrenaRewardProgress.h"
#include "ui/decks/skills/WinDeckSkillMsg.h"
#include "ui/widgets/UIRewardCell.h"

REGISTER_SCENE_CLASS(UIArenaMutliResultSimple)
REGISTER_SCENE_CLASS(WinBattleResult_Arena)

void UIArenaMutliResultSimple::ApplyResult() {
  const auto run = std::dynamic_pointer_cast<UserData_ArenaStage>(BattleData::GetBattleStageData());
  const auto count = [&](EGAME_RESULT result) {
    int battles = 0;
    // Without a run the loop ends at once and each label gets 0. A comparison adds 1 when true, so
    // win, loss, win gives 2, 1 and 0.
    for (int i = 0; run && i < run->multiArenaBattleResultCount(); ++i)
      battles += run->GetMultiArenaBattleResult(i)->gameResult() == result;
    return battles;
  };
  SetText(m_countWin, count(EGAME_RESULT_WIN));
  SetText(m_countLose, count(EGAME_RESULT_LOSE));
  SetText(m_countDraw, count(EGAME_RESULT_DRAW));
}

void WinBattleResult_Arena::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinBattleResultEnableBarqueLevelUp::onSetOpenArgs(args, bOnRestorePage);
  WinDeckSkillMsg::CheckExistDeckSkillMsg();
}

// No draw, as the base has it.
void WinBattleResult_Arena::OnResultBattleDataEmpty() {
  SetUI(eTitle::Run);
  m_titleResult->ApplyResult();
}

void WinBattleResult_Arena::SetTitle(eTitle title) {
  m_isArenaMultiBattleResult = title == eTitle::Run;
  SetActive(m_titleWin, title == eTitle::Win);
  SetActive(m_titleLose, title == eTitle::Lose);
  SetActive(m_titleDraw, title == eTitle::Draw);
  SetActive(m_titleResult, m_isArenaMultiBattleResult);
  SetActive(m_button_Again, !pageInGame());  // from there the way back leads to the next battle, or to the others
  // A run has no single battle to replay, so it gets the button for its list of battles instead.
  SetActive(m_button_Replay, !m_isArenaMultiBattleResult);
  SetActive(m_button_ShowMultiBattleResult, m_isArenaMultiBattleResult);
}

void WinBattleResult_Arena::SetUI(eTitle title) {
  SetTitle(title);
  if (const auto me = UserData_Account::GetMyArenaInfo()) {
    // These are the totals of the account's arena history; the counts of a run are in
    // m_titleResult.
    SetText(m_countWin, me->arenaResultHistory().win);
    SetText(m_countLose, me->arenaResultHistory().lose);
    SetText(m_countDraw, me->arenaResultHistory().draw);
    SetText(m_battleLevel, me->battleLevel());
  }
  if (const auto result = UserData_Account::GetArenaResultReward()) {
    const UserData_ArenaReward& reward = result->rewardData();
    // With a balance of 12345 and a reward of 100 this reads 12,345(+100).
    SetText(m_rewardPP, Format("{0}(+{1})", CommonUtil::MakeNumberWithComma(UserData_Account::MoneyPP()), reward.pp));
    m_barqueProgress->SetBarqueExp(result->addBarqueExp());
    m_unionProgress->SetUnionExp(reward.unionExp);
    const auto me = UserData_Account::GetMyArenaInfo();
    m_battlePointProgress->SetBattlePoint(me ? &me->battlePointData() : nullptr, reward.battlePoint);
    const auto deck = UserData_Account::GetCurrBattleDeck();
    // No deck, or a skill that is not a MyDeckSkill, passes null; the gain is passed all the same.
    m_deckSkillExpProgress->SetDeckSkillExp(deck ? dynamic_cast<const MyDeckSkill*>(deck->deckSkill().get()) : nullptr,
                                            reward.deckSkillExp);
    ShowData(m_rewardList, reward.rewards);
  }
  // Opened here because the OnResult hooks of this window do not call the base, which would do it.
  UserData_Account::OpenDayOverMsgBox();
}

BattleBarqueExpRewardData* WinBattleResult_Arena::GetBarqueExpRewardData() {
  // CheckLevelUp sets isBarqueLevelUpChecked through the returned pointer, so the mark lands in
  // the account's result and outlasts this window.
  const auto result = UserData_Account::GetArenaResult();  // the account keeps it
  return result ? &result->ship : nullptr;
}

void WinBattleResult_Arena::DoCheckLevelUp() {
  const auto result = UserData_Account::GetArenaResult();
  if (!result || result->isBattleLevelUpChecked || !result->isBattleLevelUp()) return;
  // Marked before the window opens, so a second call for the same result opens nothing.
  result->isBattleLevelUpChecked = true;
  WindowManager::OpenWindow<WinBattleLevelUp>(
      std::make_shared<WinBattleLevelUpOpenParam>(result->battleLevelPrev(), result->battleLevelCurr()));
}

// The next opponent waits in the lobby.
void WinBattleResult_Arena::OnClickExitGame() {
  WinBattleResultEnableBarqueLevelUp::OnClickExitGame();
  if (m_isArenaMultiBattleResult) BattleData::OnMultiArenaBattleResultPopupAllClosed();
  // Asked only after the base has left, so the request depends on the page that is current by
  // then.
  if (PageBase::IsCurrentPage<PageLobby>()) CloudbarqueMain::Send_Req_Arena_Info();
}
