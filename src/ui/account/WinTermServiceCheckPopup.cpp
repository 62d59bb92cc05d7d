#include "ui/account/WinTermServiceCheckPopup.h"

#include <utility>

#include "app/CloudbarqueMain.h"
#include "app/pages/WinTermServiceCheckPopupOpenParam.h"
#include "data/MasterTable_Text.h"
#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/lists/UIScrollCellText.h"
#include "framework/lists/UIScrollContent.h"
#include "model/account/PlayerPrefManager.h"
#include "platform/ui/Button.h"
#include "platform/ui/Toggle.h"

REGISTER_SCENE_CLASS(WinTermServiceCheckPopup)

void WinTermServiceCheckPopup::onCreated() {
  WinPopupBase::onCreated();
  ShowWhetherComplete();
  if (m_toggleTerm1) m_toggleTerm1->onValueChanged.Add(this, &WinTermServiceCheckPopup::CheckTerm1);
  if (m_toggleTerm2) m_toggleTerm2->onValueChanged.Add(this, &WinTermServiceCheckPopup::CheckTerm2);
  SetUp(m_scrollContent1, m_lstTerm1Text, "LOGIN00021");
  SetUp(m_scrollContent2, m_lstTerm2Text, "LOGIN00022");
}

void WinTermServiceCheckPopup::SetUp(const Ref<UIScrollContent>& list, Lines& lines, const char* idText) {
  constexpr int c_width = 431, c_fontSize = 20;
  lines = CommonUtil::SplitText(MasterTable_Text::GetText(idText), c_width, c_fontSize, false);
  if (!list) return;
  list->SetEventFunction([&lines](UIScrollCell& cell, int i) {
    if (auto* line = dynamic_cast<UIScrollCellText*>(&cell)) line->SetData(lines[static_cast<size_t>(i)]);
  });
}

void WinTermServiceCheckPopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  const auto param = std::dynamic_pointer_cast<WinTermServiceCheckPopupOpenParam>(args);
  m_onClickAgreeEvent = param ? param->onClickAgree : Action();
  SetDataCount(m_scrollContent1, static_cast<int>(m_lstTerm1Text.size()), 0);
  SetDataCount(m_scrollContent2, static_cast<int>(m_lstTerm2Text.size()), 0);
}

void WinTermServiceCheckPopup::CheckTerm1(bool isOn) {
  m_term1Check = isOn;
  ShowWhetherComplete();
}
void WinTermServiceCheckPopup::CheckTerm2(bool isOn) {
  m_term2Check = isOn;
  ShowWhetherComplete();
}

void WinTermServiceCheckPopup::ShowWhetherComplete() {
  SetInteractable(m_btnAgree, m_term1Check && m_term2Check);
}

void WinTermServiceCheckPopup::OnClickAgree() {
  PlayerPrefManager::SaveTermsCheck();
  std::exchange(m_onClickAgreeEvent, {})();
  Close(false);
}

void WinTermServiceCheckPopup::OnClickDisagree() {
  CloudbarqueMain::GameQuit();
}
