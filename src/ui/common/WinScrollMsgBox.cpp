/*
 * Shows a long text as a scrolling list with one line to a cell. The text is split when the window
 * gets its arguments, and the list then asks RefreshCell for each line by its index.
 */
#include "ui/common/WinScrollMsgBox.h"

#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/lists/UIScrollCellText.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/WindowManager.h"

REGISTER_SCENE_CLASS(WinScrollMsgBox)
REGISTER_SCENE_CLASS(UILinkerWinScrollMsgBox)

void WinScrollMsgBox::onCreated() {
  WinPopupBase::onCreated();
  SetEventFunction(m_scrollContent, {this, &WinScrollMsgBox::RefreshCell});
}

void WinScrollMsgBox::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  const auto* opened = dynamic_cast<const WinScrollMsgBoxOpenParam*>(args.get());
  SetConvCode(m_title, opened && !opened->title.empty() ? opened->title : m_defaultTitle);
  const std::string text = opened && !opened->msg.empty() ? AppData::GetLanguageText(opened->msg) : std::string();
  // The width and font size have to match those of the cells, or the lines would break in the
  // wrong places.
  m_lstText = CommonUtil::SplitText(text, m_cellWidth, m_fontSize, false);
  // The lines must be in place before the count is set, since RefreshCell looks them up without
  // checking the index.
  SetDataCount(m_scrollContent, static_cast<int>(m_lstText.size()), 0);
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
}

void WinScrollMsgBox::RefreshCell(UIScrollCell& cell, int index) {
  if (auto* line = dynamic_cast<UIScrollCellText*>(&cell)) line->SetData(m_lstText[static_cast<size_t>(index)]);
}

void UILinkerWinScrollMsgBox::DoLink() {
  WindowManager::OpenWindow<WinScrollMsgBox>(std::make_shared<WinScrollMsgBoxOpenParam>(m_title, m_msg));
}
