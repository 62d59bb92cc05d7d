/*
 * Runs the row of tabs in a card window and passes each card to what lies behind them. The list's
 * OnCreated must run first: it collects the contents and gives each button its place in the stack
 * and a callback. SetCardData then fills every content, seen or not, and moves the choice if its
 * tab has vanished.
 */
#include "ui/info/UICardInfo_Tabs.h"

#include <algorithm>

#include "framework/windows/UICanvasSortOrder.h"
#include "platform/core/SceneObject.h"
#include "platform/draw/Image.h"
#include "platform/draw/Sprite.h"

REGISTER_SCENE_CLASS(UICardInfo_TabContentBase)
REGISTER_SCENE_CLASS(UICardInfo_TabButton)
REGISTER_SCENE_CLASS(UICardInfo_TabButtonList)

UICardInfo_TabContentBase* UICardInfo_TabButton::OnCreated(int defaultOffset, ToggleChanged onToggleChanged) {
  m_defaultOffset = defaultOffset;
  m_onToggleChanged = std::move(onToggleChanged);
  // Called once by hand, so that the look fits the toggle before it first changes.
  m_onToggleChanged(isOn(), m_canvasSortOrder.Get(), m_defaultOffset, m_buttonBg.Get());
  auto* content = dynamic_cast<UICardInfo_TabContentBase*>(tabContent());
  if (content) content->OnCreated();
  return content;
}

void UICardInfo_TabButton::onToggleValue(bool bOn) {
  UITab::onToggleValue(bOn);
  m_onToggleChanged(bOn, m_canvasSortOrder.Get(), m_defaultOffset, m_buttonBg.Get());
}

void UICardInfo_TabButtonList::OnCreated() {
  const auto buttons = Owner().FindAllInChildren<UICardInfo_TabButton>(eInactive::Include);
  const int count = static_cast<int>(buttons.size());
  // Must be set before the loop, because each button reports its state at once and OnToggleChanged
  // reads this value.
  m_sortOrderMax = count;
  m_tabContents.clear();
  for (int i = 0, offset = 1; i < count; ++i) {
    m_tabContents.emplace_back(buttons[i]->OnCreated(offset, {this, &UICardInfo_TabButtonList::OnToggleChanged}));
    // The offsets climb to the middle and fall again: five tabs get 1, 2, 3, 2, 1 and the chosen
    // one 5; four get 1, 2, 3, 2 and the chosen one 4.
    offset += i < count / 2 ? 1 : -1;
  }
}

void UICardInfo_TabButtonList::OnToggleChanged(bool isOn, UISubCanvasSortOrder* sortOrder, int defaultOffset,
                                               Image* bg) {
  if (sortOrder) sortOrder->SetOffsetSortOrder(isOn ? m_sortOrderMax : defaultOffset);
  if (bg) bg->SetSprite(isOn ? m_spriteToggleOn : m_spriteToggleOff);
}

void UICardInfo_TabButtonList::SetCardData(const std::shared_ptr<UserData_Card>& card, bool bShowCardImage,
                                           bool bCheckNewSkillEffect, bool bRewardCard) {
  for (const auto& content : m_tabContents)
    if (content) content->SetData(card, bShowCardImage, bCheckNewSkillEffect, bRewardCard);
  // Comes last, since a content may show or hide its own tab button while it takes the card.
  LeaveHiddenTab();
}

// Not every card has the tab that was chosen for the one before.
void UICardInfo_TabButtonList::LeaveHiddenTab() {
  const auto buttons = Owner().FindAllInChildren<UICardInfo_TabButton>(eInactive::Include);
  const auto isHidden = [](const UICardInfo_TabButton* button) { return button->isOn() && !button->activeSelf(); };
  const auto first = std::ranges::find_if(buttons, &UICardInfo_TabButton::activeSelf);
  // Takes the first tab that is still there; if there is none, the choice stays as it is.
  if (std::ranges::any_of(buttons, isHidden) && first != buttons.end()) (*first)->setToggleValue(true);
}

void UICardInfo_TabButtonList::OnOwnerWindowClosed() {
  for (const auto& content : m_tabContents)
    if (content) content->OnOwnerWindowClosed();
}
