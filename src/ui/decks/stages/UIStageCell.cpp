#include "ui/decks/stages/UIStageCell.h"

#include "app/story/UIScenarioPlayer.h"
#include "framework/base/Parts.h"
#include "framework/lists/UIImageProgress.h"
#include "framework/messages/ToastMsg.h"
#include "framework/pictures/ImageEx.h"
#include "model/account/UserData_Account.h"
#include "model/battles/UserData_CampaignChapter.h"
#include "platform/draw/Text.h"
#include "platform/ui/Button.h"

REGISTER_SCENE_CLASS(UIStageCell)

namespace {
// Every second, fifth and tenth one is larger.
const char* IconOf(int number) {
  if (number % 10 == 0) return "stage_bottom04";
  if (number % 5 == 0) return "stage_bottom03";
  return number % 2 == 0 ? "stage_bottom02" : "stage_bottom";
}
}  // namespace

void UIStageCell::OnDestroy() {
  m_stageData = nullptr;
  UIScrollCell::OnDestroy();
}

void UIStageCell::SetData(const StageRef& data, int idxStage, bool bCurrStage,
                          Delegate<void(const StageRef&)> fnClick) {
  m_stageData = data;
  m_onClick = std::move(fnClick);
  SetText(m_simpleName, data->simpleName());
  m_clearRank->SetProgress(data->currStarCount());
  SetActive(m_lockObj, !data->isOpenStage());
  SetActive(m_storyIcon, data->isClearedStage() && data->masterStage() && data->masterStage()->Scenario_Type == 1);
  SetCurrStage(bCurrStage);
  m_stageIcon->SetSprite(IconOf(idxStage + 1));
  m_stageIcon->SetColor({1, 1, 1, data->isOpenStage() ? 1.0f : 0.5f});
}
void UIStageCell::SetCurrStage(bool bCurrStage) {
  SetActive(m_here, bCurrStage);
  m_currStageMark->SetSprite(bCurrStage ? UserData_Account::GetMyCountryShipResourceName() : "");
}

void UIStageCell::OnClickStage() {
  if (!m_stageData) return;
  if (m_stageData->isOpenStage())
    m_onClick(m_stageData);
  else
    ToastMsg::OpenToastMessage("EXPL000101");
}
void UIStageCell::OnClickStoryIcon() {
  const MasterData_Stage* stage = m_stageData ? m_stageData->masterStage() : nullptr;
  if (stage && stage->Scenario_Type == 1) UIScenarioPlayer::OpenScenarioPlayer(stage->Scenario_PID, false);
}
