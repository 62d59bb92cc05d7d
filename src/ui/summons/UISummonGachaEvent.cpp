#include "ui/summons/UISummonGachaEvent.h"

#include "data/MasterTable_Text.h"
#include "framework/texts/UICommon.h"
#include "model/content/UserData_Chest.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UISummonGachaEvent)

void UISummonGachaEvent::SetData(const std::shared_ptr<UserData_ChestArray>& pack) {
  m_chestArray = pack;
  UICommon::SetTextEmpty(m_textRemainTime.Get());
  SetActive(pack && pack->exsitEvent());
  if (!activeSelf()) return;
  UICommon::SetText(m_textEventTitle.Get(), MasterTable_Text::GetText(pack->eventName()));
  UserData_Chest::SetTimeValue(pack.get());
}

void UISummonGachaEvent::UpdateTime(TimeEventData& data) {
  const bool isEnding = m_chestArray && m_chestArray->targetEventTime() > 0;
  UICommon::SetText(m_textRemainTime.Get(), isEnding ? MasterTable_Text::GetText("UI00409") + ": " +
                                                           UICommon::MakeDayTimeSimpleString(data.timeSpan())
                                                     : std::string());
}

void UISummonGachaEvent::OnEnable() {
  UserData_Chest::AddListenerUpdateTimeEvent({this, &UISummonGachaEvent::UpdateTime});
}
void UISummonGachaEvent::OnDisable() {
  UserData_Chest::RemoveListenerUpdateTimeEvent({this, &UISummonGachaEvent::UpdateTime});
}
