#include "ui/tournaments/WinTournamentCreate.h"

#include "data/LiveContentTables.h"
#include "data/TournamentDefine.h"
#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/UILinkerByGUID.h"
#include "model/account/UserData_Account.h"
#include "model/filters/WinFilterListOpenParam.h"
#include "model/filters/WinLimitSeriesFilterOpenParam.h"
#include "platform/draw/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/InputField.h"
#include "platform/ui/Toggle.h"
#include "ui/widgets/UICurrency.h"

REGISTER_SCENE_CLASS(WinTournamentCreate)

namespace {
constexpr int c_playersIdx = 4, c_joinHourIdx = 1;

void SetOn(const Ref<Toggle>& toggle, bool isOn) {
  if (toggle) toggle->SetOn(isOn);
}
int LastOf(const std::vector<std::string>& options) {
  return static_cast<int>(options.size()) - 1;
}
void Show(int& selected, int index, const Ref<Text>& label, const std::vector<std::string>& options) {
  selected = std::clamp(index, 0, std::max(LastOf(options), 0));
  SetText(label, options.empty() ? std::string() : options[selected]);
}
}  // namespace

void WinTournamentCreate::Awake() {
  WinPageBase::Awake();
  for (const auto* sizes : MasterTable_TournamentCreate::GetAsDataList())
    m_arrMaxJoinCount.push_back(std::to_string(sizes->maximumEntry));
}

void WinTournamentCreate::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPageBase::onSetOpenArgs(args, bOnRestorePage);
  SetDefaultData();
}

void WinTournamentCreate::onRefresh() {
  WinPageBase::onRefresh();
  const int rings = UserData_Account::GetHaveItemCount(TournamentDefine::RING_PID);
  m_price->SetCurrencyIcon(TournamentDefine::RING_PID);
  m_price->SetPrice(TournamentDefine::PRICE, rings);
  SetInteractable(m_btnCreate, rings >= TournamentDefine::PRICE);
}

void WinTournamentCreate::SetDefaultData() {
  for (const Ref<InputField>& input : {m_inputTitle, m_inputDesc, m_inputPassword})
    if (input) input->SetText({});
  SetOn(m_toggleBattlelevel, false);
  SetOn(m_toggleOpen, true);
  SetOn(m_toggleDeckCost, false);
  OnClick_ToggleBattleLevel(false);
  OnClick_TogglePassword(false);
  OnClick_ToggleDeckCost(false);
  SetTextMinBattleLevel(0);
  SetTextMaxBattleLevel(LastOf(TournamentDefine::s_LimitLevel));
  SetSeriesLimit({});
  for (const Toggles* toggles : {&m_toggleRarities, &m_toggleCosts, &m_toggleAttribute, &m_toggleGenders})
    for (const Ref<Toggle>& toggle : *toggles) SetOn(toggle, false);
  SetTextLimitDeckCost(LastOf(TournamentDefine::s_LimitDeckCost));
  SetTextJoinUserCount(c_playersIdx);
  SetTextJoinDay(0);
  SetTextJoinHour(c_joinHourIdx);
  SetTextJoinMin(0);
  SetTextIntervalHour(0);
  SetTextIntervalMin(0);
}

// ---- What has been chosen.

void WinTournamentCreate::SetTextMinBattleLevel(int index) {
  Show(m_minBattleLevelIdx, index, m_txtMinBattleLevel, TournamentDefine::s_LimitLevel);
}
void WinTournamentCreate::SetTextMaxBattleLevel(int index) {
  Show(m_maxBattleLevelIdx, index, m_txtMaxBattleLevel, TournamentDefine::s_LimitLevel);
}
void WinTournamentCreate::SetTextLimitDeckCost(int index) {
  Show(m_limitDeckCostIdx, index, m_txtLimitDeckCost, TournamentDefine::s_LimitDeckCost);
}
void WinTournamentCreate::SetTextJoinUserCount(int index) {
  Show(m_maxJoinUserCountIdx, index, m_txtMaxJoinUserCount, m_arrMaxJoinCount);
  const auto* sizes = MasterTable_TournamentCreate::GetData(m_maxJoinUserCountIdx + 1);
  SetText(m_txtMinJoinUserCount, sizes ? std::to_string(sizes->minimumEntry) : std::string());
}
void WinTournamentCreate::SetTextJoinDay(int index) {
  Show(m_joinDayIdx, index, m_txtJoinTimeDay, TournamentDefine::s_JoinDay);
}
// There is time to join, whatever the days.
void WinTournamentCreate::SetTextJoinHour(int index) {
  Show(m_joinHourIdx, index, m_txtJoinTimeHour, TournamentDefine::s_JoinHour);
  if (m_joinHourIdx == 0 && m_joinMinIdx == 0) SetTextJoinMin(1);
}
void WinTournamentCreate::SetTextJoinMin(int index) {
  Show(m_joinMinIdx, m_joinHourIdx == 0 && index == 0 ? 1 : index, m_txtJoinTimeMin, TournamentDefine::s_JoinMin);
}
// A round takes a day at most.
void WinTournamentCreate::SetTextIntervalHour(int index) {
  Show(m_intervalHourIdx, index, m_txtIntervalHour, TournamentDefine::s_IntervalHour);
  if (m_intervalMinIdx == 1) SetTextIntervalMin(1);
}
void WinTournamentCreate::SetTextIntervalMin(int index) {
  const bool isWholeDay = m_intervalHourIdx == LastOf(TournamentDefine::s_IntervalHour);
  Show(m_intervalMinIdx, isWholeDay ? 0 : index, m_txtIntervalMin, TournamentDefine::s_IntervalMin);
}
void WinTournamentCreate::SetSeriesLimit(std::vector<int> packs) {
  m_lstLimitPackPID = std::move(packs);
  SetConvCode(m_txtSeriesLimit, m_lstLimitPackPID.empty() ? "UI00318" : "UI00319");
}

// ---- Choosing.

void WinTournamentCreate::Choose(const Options& options, int selected, void (WinTournamentCreate::*setter)(int)) {
  m_cardFilterList->DoLinkWithArgs(
      std::make_shared<WinFilterListOpenParam>(options, selected, Delegate<void(int)>(this, setter)));
}
void WinTournamentCreate::OnClick_ButtonMaxBattleLevel() {
  Choose(TournamentDefine::s_LimitLevel, m_maxBattleLevelIdx, &WinTournamentCreate::SetTextMaxBattleLevel);
}
void WinTournamentCreate::OnClick_ButtonMinBattleLevel() {
  Choose(TournamentDefine::s_LimitLevel, m_minBattleLevelIdx, &WinTournamentCreate::SetTextMinBattleLevel);
}
void WinTournamentCreate::OnClick_ButtonDeckCost() {
  Choose(TournamentDefine::s_LimitDeckCost, m_limitDeckCostIdx, &WinTournamentCreate::SetTextLimitDeckCost);
}
void WinTournamentCreate::OnClick_ButtonMaxJoinUserCount() {
  Choose(m_arrMaxJoinCount, m_maxJoinUserCountIdx, &WinTournamentCreate::SetTextJoinUserCount);
}
void WinTournamentCreate::OnClick_ButtonJoinTimeDay() {
  Choose(TournamentDefine::s_JoinDay, m_joinDayIdx, &WinTournamentCreate::SetTextJoinDay);
}
void WinTournamentCreate::OnClick_ButtonJoinTimeHour() {
  Choose(TournamentDefine::s_JoinHour, m_joinHourIdx, &WinTournamentCreate::SetTextJoinHour);
}
void WinTournamentCreate::OnClick_ButtonJoinTimeMinute() {
  Choose(TournamentDefine::s_JoinMin, m_joinMinIdx, &WinTournamentCreate::SetTextJoinMin);
}
void WinTournamentCreate::OnClick_ButtonIntervalTimeHour() {
  Choose(TournamentDefine::s_IntervalHour, m_intervalHourIdx, &WinTournamentCreate::SetTextIntervalHour);
}
void WinTournamentCreate::OnClick_ButtonIntervalTimeMinute() {
  Choose(TournamentDefine::s_IntervalMin, m_intervalMinIdx, &WinTournamentCreate::SetTextIntervalMin);
}
void WinTournamentCreate::OnClick_ButtonSeriesLimit() {
  const Delegate<void(std::vector<int>)> accepted(this, &WinTournamentCreate::SetSeriesLimit);
  m_limitSeries->DoLinkWithArgs(std::make_shared<WinLimitSeriesFilterOpenParam>(m_lstLimitPackPID, true, accepted));
}
void WinTournamentCreate::OnClick_ButtonCostAll() {
  if (m_toggleCosts.empty() || !m_toggleCosts[0]) return;
  const bool isOn = !m_toggleCosts[0]->IsOn();
  for (const Ref<Toggle>& toggle : m_toggleCosts) SetOn(toggle, isOn);
}

void WinTournamentCreate::OnClick_ToggleBattleLevel(bool isOn) {
  for (const Ref<Button>& button : {m_btnMinBattleLevel, m_btnMaxBattleLevel})
    if (button) button->SetInteractable(isOn);
}
void WinTournamentCreate::OnClick_TogglePassword(bool isOn) {
  SetInteractable(m_inputPassword, isOn);
}
void WinTournamentCreate::OnClick_ToggleDeckCost(bool isOn) {
  SetInteractable(m_btnLimitDeckCost, isOn);
}
// The button below does the opposite to all.
void WinTournamentCreate::OnClick_ToggleFirstCost(bool isOn) {
  SetConvCode(m_txtCostAll, isOn ? "TOURNAMENT_ADMIT_ALL" : "TOURNAMENT_FORBID_ALL");
}
