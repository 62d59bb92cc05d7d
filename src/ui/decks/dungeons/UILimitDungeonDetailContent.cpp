#include "ui/decks/dungeons/UILimitDungeonDetailContent.h"

#include "data/MapTables.h"
#include "data/StageTables.h"
#include "framework/base/Parts.h"
#include "framework/controls/ToggleEx.h"
#include "framework/lists/UIImageProgress.h"
#include "framework/texts/UITextConverter.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_LimitDungeon.h"
#include "ui/decks/dungeons/UILimitDungeonInfo.h"

REGISTER_SCENE_CLASS(UILimitDungeonLevelToggle)
REGISTER_SCENE_CLASS(UILimitDungeonDetailContent)

void UILimitDungeonLevelToggle::SetData(const MasterData_Stage* stage) {
  m_stageData = stage;
  SetActive(stage != nullptr);
  Refesh();
}
int UILimitDungeonLevelToggle::StagePID() const {
  return m_stageData ? m_stageData->PID : 0;
}

void UILimitDungeonLevelToggle::Refesh() {
  if (!m_stageData) return;
  m_requiredLevelText->SetAttachedText(std::to_string(m_stageData->Required_Level));
  const MasterData_Difficulty* level = MasterTable_Difficulty::GetData(m_stageData->Stage_Level);
  SetConvCode(m_stageLevelText, level ? level->name : std::string());
  const auto dungeon = UserData_Account::GetLimitDungeonUserData_FromStagePID(StagePID());
  const auto stage = dungeon ? dungeon->GetStage(StagePID()) : nullptr;
  m_clearRank->SetProgress(stage ? stage->currStarCount() : 0);
  const bool isReady = m_stageData->IsRequiredLevelStage();
  SetInteractable(m_toggle, isReady);
  SetActive(m_enableToggle, !isReady);
  if (m_toggle->IsOn() && m_toggle->Owner().IsActive()) ShowInfo();
}

void UILimitDungeonLevelToggle::Select() {
  SetOn(m_toggle, true);
}
void UILimitDungeonLevelToggle::OnToggle(bool bOn) {
  if (bOn) ShowInfo();
}
void UILimitDungeonLevelToggle::ShowInfo() {
  if (m_limitDungeonInfo && m_stageData)
    m_limitDungeonInfo->SetData(UserData_Account::GetLimitDungeonUserData_FromStagePID(StagePID()), *m_stageData);
}

void UILimitDungeonDetailContent::Init(const MasterData_MapLimit& dungeon) {
  m_toggleData->SetActive(false);
  const size_t levels = dungeon.Stage_PID.size();
  if (m_toggels.size() < levels) m_toggels.resize(levels);
  for (size_t i = 0; i < m_toggels.size(); ++i) {
    const MasterData_Stage* stage = i < levels ? MasterTable_Stage::GetData(dungeon.Stage_PID[i]) : nullptr;
    if (stage && !m_toggels[i]) {
      SceneObject& made = m_toggleData->Owner().Clone(m_toggleParent.Get());
      made.SetName(Format("level_{0}", i));
      m_toggels[i] = made.Get<UILimitDungeonLevelToggle>();
    }
    if (m_toggels[i]) m_toggels[i]->SetData(stage);
  }
  const auto chosen = std::dynamic_pointer_cast<UserData_ExploreStageBase>(BattleData::GetBattleStageData());
  UILimitDungeonLevelToggle* level = chosen ? Find(chosen->PID()) : nullptr;
  if (!level && !m_toggels.empty()) level = m_toggels.front().Get();
  if (level) level->Select();
}
void UILimitDungeonDetailContent::Refresh() {
  for (const auto& level : m_toggels)
    if (level) level->Refesh();
}
UILimitDungeonLevelToggle* UILimitDungeonDetailContent::Find(int stagePID) const {
  for (const auto& level : m_toggels)
    if (level && level->StagePID() == stagePID) return level.Get();
  return nullptr;
}
void UILimitDungeonDetailContent::SetForceDungeonInfo(const MasterData_Stage& data) {
  if (UILimitDungeonLevelToggle* level = Find(data.PID)) level->Select();
}
