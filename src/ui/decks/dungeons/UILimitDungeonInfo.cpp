#include "ui/decks/dungeons/UILimitDungeonInfo.h"

#include "framework/base/Parts.h"
#include "framework/lists/UIImageProgress.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/lists/UITextLines.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/UILinkerByGUID.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_LimitDungeon.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "ui/decks/dungeons/UILimitDungeonCell.h"
#include "ui/decks/stages/UIStarConditionList.h"
#include "ui/widgets/UIRewardCell.h"

REGISTER_SCENE_CLASS(UILimitDungeonInfo)

void UILimitDungeonInfo::SetData(const std::shared_ptr<UserData_LimitDungeon>& limitDungeonData,
                                 const MasterData_Stage& stageData) {
  m_stageData = limitDungeonData ? limitDungeonData->GetStage(stageData.PID) : nullptr;
  m_remainClearCount = limitDungeonData ? limitDungeonData->RemainClearCount() : 0;
  SetConvCode(m_stageName, stageData.stageName);
  SetConvCode(m_stageDesc, stageData.stageDesc);
  SetText(m_needForce, stageData.Consume_Force);
  SetText(m_txtRound, MasterTable_TextBase::GetText("STAGE_ROUNDS", {stageData.GetNpcDeckCount()}));
  SetText(m_rewardExp, stageData.Reward_UserExp);
  SetText(m_rewardPP, stageData.Reward_PP);
  m_clearRank->SetProgress(m_stageData ? m_stageData->currStarCount() : 0);
  ShowData(m_remainCount, limitDungeonData);
  ShowData(m_starCondition, stageData.masterClearCond());
  const MasterData_Reward* reward = stageData.masterReward();
  m_rewardList->SetData(reward ? *reward : MasterData_Reward(), nullptr, false);
  m_idStageTip = stageData.stageTip;
  ShowTip();
}

void UILimitDungeonInfo::ShowTip() {
  constexpr int c_width = 264, c_fontSize = 20;
  UITextLines::Show(m_clearTip, MasterTable_TextBase::GetText(m_idStageTip), c_width, c_fontSize);
}

void UILimitDungeonInfo::OnClickBattleReady(Ref<UILinkerByGUID> linker) {
  if (!m_stageData) return;
  const auto refuse = [](const char* why) {
    WinMsgBox::OpenMessage({.idMsg = why, .buttonData = {eMsgBoxButton::OK}});
  };
  if (m_remainClearCount < 1) {
    NetManager_GS::Send_Req_LimitDungeon_Info();  // a new day may have begun meanwhile
    return refuse("EXPL000105");
  }
  if (UserData_Account::ForceCount() < m_stageData->needForce()) return refuse("EXPL000102");
  BattleData::SetBattleStageData(m_stageData);
  if (linker) linker->DoLink();
}
