#include "ui/tournaments/UITournamentFilterPopup.h"

#include "framework/base/Parts.h"
#include "framework/windows/UILinkerByGUID.h"
#include "model/filters/WinFilterListOpenParam.h"
#include "platform/draw/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/InputField.h"
#include "platform/ui/Toggle.h"
#include "ui/tournaments/UITournamentList.h"

REGISTER_SCENE_CLASS(UITournamentFilterPopup)

namespace {
using eState = TournamentDefine::ETOURNAMENT_STATE_FILTER;

void SetOn(const std::vector<Ref<Toggle>>& toggles, bool isOn) {
  for (const Ref<Toggle>& toggle : toggles)
    if (toggle) toggle->SetOn(isOn);
}
}  // namespace

void UITournamentFilterPopup::InitPopup(UITournamentList& list) {
  m_uiTournamentList = &list;
}

// The toggles tell the list, and it is shown anew once they all have.
void UITournamentFilterPopup::SetDefault(ETOURNAMENT_TYPE type) {
  m_curTournamentTab = type;
  const bool isOfficial = type == ETOURNAMENT_TYPE_GM;
  m_callRefreshFunc = false;
  SetOn(m_touranmentStateToggle, true);
  SetOn(m_tournamentEntryStateToggle, false);
  SetInteractable(m_toggleSubTitle, isOfficial);
  SetInteractable(m_inputSubTitle, isOfficial && m_toggleSubTitle->IsOn());
  SetOn({m_toggleTitle, m_toggleSubTitle, m_toggleDesc, m_toggleLevel}, false);
  for (const Ref<InputField>& input : {m_inputTitle, m_inputSubTitle, m_inputDesc})
    if (input) input->SetText({});
  m_levelIndex = c_levelIndex;
  SetText(m_txtLevel, TournamentDefine::s_LimitLevel[m_levelIndex]);
  m_callRefreshFunc = true;
}

void UITournamentFilterPopup::OnClickReset() {
  SetDefault(m_curTournamentTab);
  if (!m_uiTournamentList) return;
  m_uiTournamentList->OnFilter_Title({}, false);
  m_uiTournamentList->Refresh(true);
}

// ---- Words.

void UITournamentFilterPopup::Submit(Filter filter, const std::string& text) {
  if (m_uiTournamentList) (m_uiTournamentList.Get()->*filter)(text, m_callRefreshFunc);
}
void UITournamentFilterPopup::ToggleText(bool isOn, InputField* input, Filter filter) {
  if (!input) return;
  input->SetInteractable(isOn);
  Submit(filter, isOn ? input->GetText() : std::string());
}
void UITournamentFilterPopup::OnSubmit_Title(std::string text) {
  Submit(&UITournamentList::OnFilter_Title, text);
}
void UITournamentFilterPopup::OnSubmit_SubTitle(std::string text) {
  Submit(&UITournamentList::OnFilter_SubTitle, text);
}
void UITournamentFilterPopup::OnSubmit_Desc(std::string text) {
  Submit(&UITournamentList::OnFilter_Desc, text);
}
void UITournamentFilterPopup::OnToggle_TitleFilter(bool isOn) {
  ToggleText(isOn, m_inputTitle.Get(), &UITournamentList::OnFilter_Title);
}
void UITournamentFilterPopup::OnToggle_SubTitleFilter(bool isOn) {
  ToggleText(isOn, m_inputSubTitle.Get(), &UITournamentList::OnFilter_SubTitle);
}
void UITournamentFilterPopup::OnToggle_DescFilter(bool isOn) {
  ToggleText(isOn, m_inputDesc.Get(), &UITournamentList::OnFilter_Desc);
}

// ---- The level.

void UITournamentFilterPopup::OnToggle_LevelFilter(bool isOn) {
  SetInteractable(m_btnLevel, isOn);
  OnClose_Level(isOn ? m_levelIndex : -1);
}
void UITournamentFilterPopup::OnClick_Level(Ref<UILinkerByGUID> linker) {
  const Delegate<void(int)> confirmed(this, &UITournamentFilterPopup::OnClose_Level);
  if (linker)
    linker->DoLinkWithArgs(
        std::make_shared<WinFilterListOpenParam>(TournamentDefine::s_LimitLevel, m_levelIndex, confirmed));
}
void UITournamentFilterPopup::OnClose_Level(int index) {
  m_levelIndex = index < 0 ? c_levelIndex : index;
  SetText(m_txtLevel, TournamentDefine::s_LimitLevel[m_levelIndex]);
  if (m_uiTournamentList) m_uiTournamentList->OnFilter_BattleLevel(index + 1, m_callRefreshFunc);
}

// ---- The state.

void UITournamentFilterPopup::SetState(int bit, bool isOn) {
  if (m_uiTournamentList) m_uiTournamentList->OnFilter_State(bit, isOn, m_callRefreshFunc);
}
void UITournamentFilterPopup::OnToggle_Accepting(bool isOn) {
  SetState(static_cast<int>(eState::TOURNAMENT_ACCEPTING), isOn);
}
void UITournamentFilterPopup::OnToggle_Playing(bool isOn) {
  SetState(static_cast<int>(eState::TOURNAMENT_PLAYING), isOn);
}
void UITournamentFilterPopup::OnToggle_Quit(bool isOn) {
  SetState(static_cast<int>(eState::TOURNAMENT_QUIT), isOn);
}
void UITournamentFilterPopup::OnToggle_Partin(bool isOn) {
  SetState(static_cast<int>(eState::TOURNAMENT_PARTIN), isOn);
}
void UITournamentFilterPopup::OnToggle_PartInComp(bool isOn) {
  SetState(static_cast<int>(eState::TOURNAMENT_PARTIN_COMP), isOn);
}
