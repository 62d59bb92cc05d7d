#include "ui/decks/dungeons/UILimitDungeonButton.h"

#include <algorithm>

#include "data/StageTables.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/texts/UITextConverter.h"
#include "model/account/UserData_Account.h"
#include "model/battles/UserData_LimitDungeon.h"

REGISTER_SCENE_CLASS(UILimitDungeonTypeBase)
REGISTER_SCENE_CLASS(UILimitDungeonButton)
REGISTER_SCENE_CLASS(UILimitDungeon_DayDungeon)
REGISTER_SCENE_CLASS(UILimitDungeon_EventDungeon)
REGISTER_SCENE_CLASS(UILimitDungeon_PPDungeon)

void UILimitDungeonTypeBase::Init(BattleDefine::eMapType type) {
  m_type = type;
  m_limitDungeonDatas.clear();
  MasterTable_MapLimit::IterateTable([&](const MasterData_MapLimit& dungeon) {
    if (dungeon.Map_Type == type) m_limitDungeonDatas.push_back(&dungeon);
  });
  std::ranges::sort(m_limitDungeonDatas, {}, &MasterData_MapLimit::PID);
}

bool UILimitDungeonTypeBase::IsOpen(int dungeonPID) {
  const auto dungeon = UserData_Account::GetLimitDungeonUserData_FromDungeonPID(dungeonPID);
  return dungeon && dungeon->IsOpen();
}

bool UILimitDungeonTypeBase::IsShipReadyFor(const MasterData_MapLimit& dungeon) {
  const MasterData_Stage* first =
      dungeon.Stage_PID.empty() ? nullptr : MasterTable_Stage::GetData(dungeon.Stage_PID.front());
  if (!first) return false;
  if (first->IsRequiredLevelStage()) return true;
  WinMsgBox::OpenMessage(
      {.idMsg = "EXPL000106", .argsMsg = {first->Required_Level}, .buttonData = {eMsgBoxButton::OK}});
  return false;
}

void UILimitDungeonButton::Init(BattleDefine::eMapType type) {
  UILimitDungeonTypeBase::Init(type);
  const MasterData_Map* kind = MasterTable_Map::GetData(static_cast<int>(type));
  if (kind) m_DungeonName->SetConvCode(kind->Name_String);
}

void UILimitDungeon_EventDungeon::Init(BattleDefine::eMapType type) {
  UILimitDungeonButton::Init(type);
  std::erase_if(m_limitDungeonDatas, [](const MasterData_MapLimit* dungeon) { return !IsOpen(dungeon->PID); });
}

void UILimitDungeon_PPDungeon::OnClick() {
  if (!m_limitDungeonDatas.empty() && IsShipReadyFor(*m_limitDungeonDatas.front())) UILimitDungeonButton::OnClick();
}
