#include "ui/decks/stages/UIStageBase.h"

#include "app/pages/PageOpenParams.h"
#include "battle/view/flash/UIBattleResultFlash.h"
#include "framework/windows/UILinkerByGUID.h"
#include "framework/windows/UIManager.h"
#include "model/battles/BattleData.h"
#include "model/battles/BattlePlayData.h"

REGISTER_SCENE_CLASS(UIStageBase)

void UIStageBase::OnClickBattleStart(Ref<UILinkerByGUID> ingameLinker, FnRetry fnRetry) {
  m_inGameLinker = ingameLinker;
  m_fnRetry = std::move(fnRetry);
  BattleData::ReleaseBattlePlayData();  // each start is another battle
  SendStartPacket();
}

void UIStageBase::RecvStartPacket() {
  if (BattleData::isBattleCompleteByPlayStart()) {
    StartRoutine(CalcBattlePlayData());
    return;
  }
  m_waitInTheDark = std::make_unique<WaitScreen>(NetIndicatorScreen::c_NetIndicatorID_WaitCalcBattlePlayData);
  UIManager::SetFadeOut({this, &UIStageBase::OnFadedOut}, 0.5f);
}
void UIStageBase::OnDisable() {
  if (std::exchange(m_waitInTheDark, nullptr)) UIManager::SetFadeIn({}, 0);
  BehaviourEx::OnDisable();
}

Routine UIStageBase::CalcBattlePlayData() {
  {
    const WaitScreen wait(NetIndicatorScreen::c_NetIndicatorID_WaitCalcBattlePlayData);
    BattleData::GetBattlePlayData();
    co_await NextFrame();
  }
  OnBattlePlayDataCalcDone();
}
void UIStageBase::OnFadedOut() {
  BattleData::GetBattlePlayData();
  m_waitInTheDark = nullptr;
  OnBattlePlayDataCalcDone();
}
void UIStageBase::OnBattlePlayDataCalcDone() {
  const auto playData = BattleData::GetBattlePlayData();
  if (playData && SendFinishPacket(*playData)) return;
  UIManager::SetFadeIn({}, 0);
  BattleData::OpenCalcBattlePlayDataFailMsgBox();
}

void UIStageBase::RecvFinishPacket() {
  if (BattleData::isBattleCompleteByPlayStart()) return OnBattleCompleteByPlayStart();
  if (m_inGameLinker) m_inGameLinker->DoLinkWithArgs(InGamePageArgs());
}
PageOpenArgs UIStageBase::InGamePageArgs() const {
  const auto opened = std::make_shared<PageInGameOpenParam>();
  opened->onExit = m_resultActions.exit ? Action(m_resultActions.exit) : Action();
  opened->onNextStage = m_resultActions.nextStage ? Action(m_resultActions.nextStage) : Action();
  return opened;
}

// Nobody watches: only the word for how it went, and then the result.
void UIStageBase::OnBattleCompleteByPlayStart() {
  const auto playData = BattleData::GetBattlePlayData();
  if (!playData) return;
  UIBattleResultFlash::PlayAboveWindows(m_battleResultFlash, playData->battleResult(),
                                        {this, &UIStageBase::OpenResultWindow});
}

void UIStageBase::FollowResultLinker(const std::shared_ptr<WinBattleResultOpenParam>& result) {
  m_winResultLinker->DoLinkWithArgs(result);
}
void UIStageBase::OpenResultWindow() {
  if (const auto playData = BattleData::GetBattlePlayData())
    FollowResultLinker(
        std::make_shared<WinBattleResultOpenParam>(playData, m_inGameLinker, m_fnRetry, InGamePageArgs()));
}
