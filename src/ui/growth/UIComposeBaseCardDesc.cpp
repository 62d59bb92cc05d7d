/*
 * Fills the description of the base card: rarity and name first, then what a derived class adds in
 * onSetData, and last the remaining count, which a derived class can replace through
 * GetLimitBreakRemainCount.
 */
#include "ui/growth/UIComposeBaseCardDesc.h"

#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "model/growth/UserData_ComposeBase.h"

REGISTER_SCENE_CLASS(UIComposeBaseCardDesc)

void UIComposeBaseCardDesc::SetData(const UserData_ComposeBase& data) {
  // The cell hides this object while it has no card.
  SetActive(true);
  m_rarity->SetCard(data.baseCard().get());
  SetConvCode(m_cardName, data.baseCard()->cardName());
  onSetData(data);
  RefreshLimitBreakRemainCount(data);
}
void UIComposeBaseCardDesc::RefreshLimitBreakRemainCount(const UserData_ComposeBase& data) {
  SetArgs(m_limitBreakRemainCount, {GetLimitBreakRemainCount(data)});
}
TextArg UIComposeBaseCardDesc::GetLimitBreakRemainCount(const UserData_ComposeBase& data) const {
  return data.baseCard()->limitBreakRemainCount();
}
