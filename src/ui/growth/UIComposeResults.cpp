/*
 * Shows a current value beside the next one. A slot writes its current text itself and leaves the
 * rest to its UIComposeResultChange, which shows either the next value or the mark for no change.
 */
#include "ui/growth/UIComposeResults.h"

#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"

REGISTER_SCENE_CLASS(UIComposeResultValue)
REGISTER_SCENE_CLASS(UIComposeResultBase)
REGISTER_SCENE_CLASS(UIComposeResultChange)
REGISTER_SCENE_CLASS(UIComposeResultLevel)
REGISTER_SCENE_CLASS(UIComposeResultSlotBase)
REGISTER_SCENE_CLASS(UIComposeResultListBase)

void UIComposeResultValue::SetData(const std::string& idText, bool bGetNew) {
  SetConvCode(m_value, idText);
  SetActive(m_newMark, bGetNew);
}

void UIComposeResultBase::ShowNext(bool bChanged, const std::string& nextVal, bool bGetNew) {
  // SetNextEmpty may have hidden this whole object before.
  SetActive(true);
  SetActive(m_next, bChanged);
  // Without a change the old text stays in m_next, but it is hidden.
  if (bChanged) m_next->SetData(nextVal, bGetNew);
}
void UIComposeResultChange::ShowNext(bool bChanged, const std::string& nextVal, bool bGetNew) {
  UIComposeResultBase::ShowNext(bChanged, nextVal, bGetNew);
  SetActive(m_noChange, !bChanged);
}
void UIComposeResultLevel::applyData(bool bChanged, const std::string& nextVal, bool bMaxLevel) {
  ShowNext(bChanged, nextVal, false);
  // Independent of bChanged: a level that rises to the maximum shows both the new value and this
  // mark.
  SetActive(m_maxLevel, bMaxLevel);
}

void UIComposeResultSlotBase::SetEmpty() {
  onSetEmpty();
  SetCurrText({});
  SetNextEmpty();
}
void UIComposeResultSlotBase::SetCurrText(const std::string& idText) {
  SetConvCode(m_curr, idText);
}
void UIComposeResultSlotBase::SetNextText(bool bChanged, const std::string& nextVal) {
  m_next->ShowNext(bChanged, nextVal, false);
}
void UIComposeResultSlotBase::SetNextEmpty() {
  SetActive(m_next, false);
}

void UIComposeResultListBase::SetTitle(const std::string& idTitle) {
  SetConvCode(m_title, idTitle);
}
