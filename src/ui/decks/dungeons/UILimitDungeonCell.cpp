#include "ui/decks/dungeons/UILimitDungeonCell.h"

#include "framework/base/ExtensionSceneObject.h"
#include "framework/base/Parts.h"
#include "framework/base/TimeEventManager.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UICommon.h"
#include "framework/texts/UITextConverter.h"
#include "model/battles/UserData_LimitDungeon.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "ui/decks/dungeons/UILimitDungeonButton.h"
#include "ui/decks/dungeons/WinLimitDungeon.h"

REGISTER_SCENE_CLASS(UILimitDungeonLocalizeRemainCount)
REGISTER_SCENE_CLASS(UILimitDungeonCell)

void UILimitDungeonLocalizeRemainCount::SetData(std::shared_ptr<UserData_LimitDungeon> dungeon) {
  m_dungeonData = std::move(dungeon);
  ApplyConvertedText();
}
std::string UILimitDungeonLocalizeRemainCount::GetCombinedText() const {
  return m_dungeonData ? m_dungeonData->GetRemainClearCountText() : std::string();
}

void UILimitDungeonCell::OnCreated() {
  UIScrollCell::OnCreated();
  m_touch = ExtensionSceneObject::ValidateRaycastTarget(Owner());
}
void UILimitDungeonCell::OnDestroy() {
  Release();
  UIScrollCell::OnDestroy();
}
void UILimitDungeonCell::Release() {
  if (m_timeObj) m_timeObj->Owner().Destroy();
  m_timeObj = nullptr;
}

void UILimitDungeonCell::SetData(std::shared_ptr<UserData_LimitDungeon> dungeonData) {
  m_dungeonData = std::move(dungeonData);
  if (!m_dungeonData) return SetActive(false);
  const MasterData_MapLimit& dungeon = m_dungeonData->masterLimitDungeon();
  SetSprite(m_backgroundImg, dungeon.Banner_Img);
  SetConvCode(m_dungeonName, dungeon.Name_String);
  ShowData(m_remainCount, m_dungeonData);
  SetActive(m_remainCount, m_dungeonData->IsOpen());  // the server counts no others
  if (m_touch) m_touch->SetRaycastTarget(m_dungeonData->IsOpen());
  SetActive(m_alphaImg, !m_dungeonData->IsOpen());
  ShowTime();
}

void UILimitDungeonCell::ShowTime() {
  SetText(m_dungeonOpenTime, "");
  m_waitsForOpening = !m_dungeonData->IsOpen();
  const int64_t seconds = m_waitsForOpening ? SecondsToOpening() : m_dungeonData->RemainOpenTime();
  if (seconds > 0 && !m_timeObj)
    m_timeObj =
        TimeEventManager::CreateTimeEventObject(eTimeEventType::Decrease, {this, &UILimitDungeonCell::UpdateTime});
  if (m_timeObj) m_timeObj->SetTimeData(seconds);
}
int64_t UILimitDungeonCell::SecondsToOpening() const {
  const DateTime opening = m_dungeonData->masterLimitDungeon().NextOpening();
  return opening == DateTime() ? 0 : TimeUtil::DateTimeToUnixTimestamp(opening) - TimeUtil::DateTimeToUnixTimestamp();
}
void UILimitDungeonCell::UpdateTime(TimeEventData& timeData) {
  if (timeData.isPlaying())
    SetText(m_dungeonOpenTime,
            Format("{0} : {1}", MasterTable_TextBase::GetText(m_waitsForOpening ? "DUNGEON_OPENS" : "UI00231"),
                   UICommon::MakeDayTimeSimpleString(timeData.timeSpan())));
  else if (timeData.isDone())
    m_waitsForOpening ? NetManager_GS::Send_Req_LimitDungeon_Info() : WinLimitDungeon::RefreshList();
}

void UILimitDungeonCell::OnCellClick() {
  if (!m_dungeonData || !m_dungeonData->IsOpen()) return;
  const MasterData_MapLimit& dungeon = m_dungeonData->masterLimitDungeon();
  if (!UILimitDungeonTypeBase::IsShipReadyFor(dungeon)) return;
  WinLimitDungeon::LoadWinLimitDungeonDetail(dungeon.PID);
  UIScrollCell::OnCellClick();
}
