#include "ui/growth/UIComposeResults.h"

#include "framework/texts/UITextConverter.h"

REGISTER_SCENE_CLASS(UIComposeResultValue)
REGISTER_SCENE_CLASS(UIComposeResultBase)
REGISTER_SCENE_CLASS(UIComposeResultChange)
REGISTER_SCENE_CLASS(UIComposeResultLevel)
REGISTER_SCENE_CLASS(UIComposeResultSlotBase)
REGISTER_SCENE_CLASS(UIComposeResultListBase)

void UIComposeResultValue::SetData(const std::string& idText, bool bGetNew) {
  if (m_value) m_value->SetConvCode(idText);
  SetActive(m_newMark.Get(), bGetNew);
}

void UIComposeResultBase::ShowNext(bool bChanged, const std::string& nextVal, bool bGetNew) {
  SetActive(true);
  SetActive(m_next.Get(), bChanged);
  if (bChanged && m_next) m_next->SetData(nextVal, bGetNew);
}
void UIComposeResultChange::ShowNext(bool bChanged, const std::string& nextVal, bool bGetNew) {
  UIComposeResultBase::ShowNext(bChanged, nextVal, bGetNew);
  SetActive(m_noChange.Get(), !bChanged);
}
void UIComposeResultLevel::applyData(bool bChanged, const std::string& nextVal, bool bMaxLevel) {
  ShowNext(bChanged, nextVal, false);
  SetActive(m_maxLevel.Get(), bMaxLevel);
}

void UIComposeResultSlotBase::SetEmpty() {
  onSetEmpty();
  SetCurrText({});
  SetNextEmpty();
}
void UIComposeResultSlotBase::SetCurrText(const std::string& idText) {
  if (m_curr) m_curr->SetConvCode(idText);
}
void UIComposeResultSlotBase::SetNextText(bool bChanged, const std::string& nextVal) {
  if (m_next) m_next->ShowNext(bChanged, nextVal, false);
}
void UIComposeResultSlotBase::SetNextEmpty() {
  SetActive(m_next.Get(), false);
}

void UIComposeResultListBase::SetTitle(const std::string& idTitle) {
  if (m_title) m_title->SetConvCode(idTitle);
}
