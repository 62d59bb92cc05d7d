/*
 * Shows the title and the remaining time of the event among a pack's offers. SetData picks the
 * offer and hands the pack to the shared timer in UserData_Chest; while this is enabled,
 * UpdateTime hears that timer and turns its time into the one for this offer.
 */
#include "ui/summons/UISummonGachaEvent.h"

#include <algorithm>
#include <functional>

#include "data/MasterTable_Text.h"
#include "framework/base/Parts.h"
#include "framework/texts/UICommon.h"
#include "model/content/UserData_Chest.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UISummonGachaEvent)

// Other lanterns of the same pack may have other events, or none.
void UISummonGachaEvent::SetData(const std::shared_ptr<UserData_ChestArray>& pack) {
  m_chestArray = pack;
  SetText(m_textRemainTime, "");
  const auto offers = pack ? pack->GetList(pack->GetCurSummonType()) : UserData_ChestArray::ChestList();
  // Searched from the back: the last event offer wins if there are several.
  const auto special = std::find_if(offers.rbegin(), offers.rend(), std::mem_fn(&UserData_ChestData::IsEventGacha));
  SetActive(special != offers.rend());
  if (pack && pack->exsitEvent()) UserData_Chest::SetTimeValue(pack.get());
  // Being active means that an event offer was found, so special can be dereferenced below.
  if (!activeSelf()) return;
  m_end = (*special)->m_eventTargetTime;
  SetText(m_textEventTitle, MasterTable_Text::GetText((*special)->m_eventName));
}

void UISummonGachaEvent::UpdateTime(TimeEventData& data) {
  // For an end at 1600 and a pack clock that runs to 1000 with 60 seconds left, the text below
  // shows 660 seconds.
  if (!m_chestArray || m_end <= 0) return SetText(m_textRemainTime, "");
  // The clock runs for the first event of the pack that ends.
  const TimeSpan left = data.timeSpan() + TimeSpan::FromSeconds(m_end - m_chestArray->targetEventTime());
  SetText(m_textRemainTime, MasterTable_Text::GetText("UI00409") + ": " + UICommon::MakeDayTimeSimpleString(left));
}

void UISummonGachaEvent::OnEnable() {
  UserData_Chest::AddListenerUpdateTimeEvent({this, &UISummonGachaEvent::UpdateTime});
}
void UISummonGachaEvent::OnDisable() {
  UserData_Chest::RemoveListenerUpdateTimeEvent({this, &UISummonGachaEvent::UpdateTime});
}
