#include "ui/decks/stages/WinStageInfo.h"

#include "app/story/UIScenarioPlayer.h"
#include "data/ScenarioTables.h"
#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/controls/ButtonEx.h"
#include "framework/lists/UIImageProgress.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "platform/draw/Text.h"
#include "ui/common/WinChargePopup.h"
#include "ui/decks/stages/ShipLevel.h"
#include "ui/decks/stages/UIStarConditionList.h"
#include "ui/decks/stages/WinCampaignChapter.h"
#include "ui/widgets/UIRewardCell.h"

REGISTER_SCENE_CLASS(WinStageInfo)

void WinStageInfo::OnDestroy() {
  m_userStageData = m_stagePrev = m_stageNext = nullptr;
  WinPopupBase::OnDestroy();
}

void WinStageInfo::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  m_winChapter = WindowManager::GetOpenedWindow<WinCampaignChapter>();
  const auto* opened = dynamic_cast<const WinStageInfoOpenParam*>(args.get());
  m_userStageData =
      opened ? std::dynamic_pointer_cast<UserData_ExploreCampaignStage>(BattleData::GetBattleStageData()) : nullptr;
  SetConvCode(m_difficulty, opened && opened->dataDifficulty ? opened->dataDifficulty->name : std::string());
  FindNeighbours();
  refreshUI();
}
void WinStageInfo::FindNeighbours() {
  m_stagePrev = m_stageNext = nullptr;
  if (m_winChapter) m_winChapter->GetLinkedStageData(m_userStageData.get(), m_stagePrev, m_stageNext);
}
void WinStageInfo::ChangeStage(StageRef stage) {
  if (!stage) return;
  m_userStageData = std::move(stage);
  BattleData::SetBattleStageData(m_userStageData);
  FindNeighbours();
  refreshUI();
}

void WinStageInfo::refreshUI() {
  const MasterData_Stage* stage = m_userStageData ? m_userStageData->masterStage() : nullptr;
  const auto show = [&](const Ref<Text>& label, const auto& text) {
    SetText(label, stage ? text(*stage) : std::string());
  };
  SetConvCode(m_stageName, stage ? stage->stageName : std::string());
  show(m_needForce, [](const MasterData_Stage& s) { return std::to_string(s.Consume_Force); });
  show(m_rewardExp, [](const MasterData_Stage& s) { return CommonUtil::MakeNumberWithComma(s.Reward_UserExp); });
  show(m_rewardPP, [](const MasterData_Stage& s) { return CommonUtil::MakeNumberWithComma(s.Reward_PP); });
  show(m_txtRound,
       [](const MasterData_Stage& s) { return MasterTable_TextBase::GetText("STAGE_ROUNDS", {s.GetNpcCount()}); });
  m_clearRank->SetProgress(m_userStageData ? m_userStageData->currStarCount() : 0);
  ShowData(m_starCondition, stage ? stage->masterClearCond() : nullptr);
  static const MasterData_Reward c_none;
  const MasterData_Reward* reward = stage ? stage->masterReward() : nullptr;
  m_rewardList->SetData(reward ? *reward : c_none, stage ? stage->masterFirstClearReward() : nullptr,
                        m_userStageData && m_userStageData->firstRewardRecv());
  SetActive(m_btnScenarioReplay,
            stage && m_userStageData->isClearedStage() && MasterTable_Scenario::GetData(stage->Scenario_PID));
  m_btnStart->SetLooksClosed(stage && !stage->IsRequiredLevelStage());
  SetActive(m_btnPrevStage, m_stagePrev != nullptr);
  SetActive(m_btnNextStage, m_stageNext != nullptr);
}

void WinStageInfo::OnClickScenarioReplay() {
  if (m_userStageData && m_userStageData->masterStage())
    UIScenarioPlayer::OpenScenarioPlayer(m_userStageData->masterStage()->Scenario_PID, false);
}
void WinStageInfo::OnClickBattleStart(Ref<UILinkerByGUID> linker) {
  const MasterData_Stage* stage = m_userStageData ? m_userStageData->masterStage() : nullptr;
  if (!stage) return;
  if (!IsShipReadyFor(*stage)) return;
  if (UserData_Account::ForceCount() < m_userStageData->needForce())
    return WinChargePopup::Open(Item::eTypeSub_Stamina::Force);
  Close(false);
  if (linker) linker->DoLink();
}
