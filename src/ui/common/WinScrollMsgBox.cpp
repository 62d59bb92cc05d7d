#include "ui/common/WinScrollMsgBox.h"

#include "framework/base/CommonUtil.h"
#include "framework/lists/UIScrollCellText.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/WindowManager.h"

REGISTER_SCENE_CLASS(WinScrollMsgBox)
REGISTER_SCENE_CLASS(UILinkerWinScrollMsgBox)

void WinScrollMsgBox::onCreated() {
  WinPopupBase::onCreated();
  if (m_scrollContent) m_scrollContent->SetEventFunction({this, &WinScrollMsgBox::RefreshCell});
}

void WinScrollMsgBox::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  const auto* opened = dynamic_cast<const WinScrollMsgBoxOpenParam*>(args.get());
  if (m_title) m_title->SetConvCode(opened && !opened->title.empty() ? opened->title : m_defaultTitle);
  const std::string text = opened && !opened->msg.empty() ? AppData::GetLanguageText(opened->msg) : std::string();
  m_lstText = CommonUtil::SplitText(text, m_cellWidth, m_fontSize, false);
  if (m_scrollContent) m_scrollContent->SetDataCount(static_cast<int>(m_lstText.size()), 0);
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
}

void WinScrollMsgBox::RefreshCell(UIScrollCell& cell, int index) {
  if (auto* line = dynamic_cast<UIScrollCellText*>(&cell)) line->SetData(m_lstText[static_cast<size_t>(index)]);
}

void UILinkerWinScrollMsgBox::DoLink() {
  WindowManager::OpenWindow<WinScrollMsgBox>(std::make_shared<WinScrollMsgBoxOpenParam>(m_title, m_msg));
}
