/*
 * Lets the player look up a place in the bracket by round and entry number. The dropdown lists the
 * steps 2, 4, 8 and so on, and those below the current step can't be chosen. The number field is
 * shown only for steps above the final block; a search there asks for that entry, and for the
 * other steps it asks for the top rounds. Init has to run before SetData, which needs the limit of
 * the final block.
 */
#include "ui/tournaments/UITournamentMatchEntryFind.h"

#include "framework/base/Parts.h"
#include "framework/windows/WindowManager.h"
#include "model/tournaments/UserData_Tournament.h"
#include "net/messages/NetManager_GS.h"
#include "platform/ui/InputField.h"
#include "platform/ui/Toggle.h"
#include "ui/tournaments/WinTournamentMatchTable.h"
#include "util/ConvObj.h"

REGISTER_SCENE_CLASS(UITournamentMatchEntryDropdown)
REGISTER_SCENE_CLASS(UITournamentMatchEntryFind)

namespace {
constexpr int c_roundsAtOnce = 3;

int StepOf(int option) {
  return 2 << option;
}
int ToNumber(const std::string& text) {
  std::string digits = text;
  std::erase(digits, ' ');
  return ConvObj::StringObjectToInt32(digits, 0);
}
// Blocks of three rounds are counted from the first one; the rest are the last rounds.
int FinalStartStep(int maxStep) {
  // With 7 rounds the rest is 1, so the result is 1 << 1 = 2; with 6 the rest is 0, and a full
  // block gives 1 << 3 = 8.
  const int rest = RoundsLeftAtStep(maxStep) % c_roundsAtOnce;
  return 1 << (rest ? rest : c_roundsAtOnce);
}
}  // namespace

void UITournamentMatchEntryDropdown::Init(int maxTournamentStep, int curTournamentStep) {
  m_curTournamentStep = curTournamentStep;
  std::vector<std::string> steps;
  // Option i must stand for StepOf(i): a maximum of 16 gives 2, 4, 8 and 16.
  for (int step = 2; step <= maxTournamentStep; step *= 2)
    steps.push_back(UserData_Tournament::GetTournamentDepthID(step));
  SetOptions(std::move(steps));
}
Toggle& UITournamentMatchEntryDropdown::CreateItem(const Toggle& original) {
  Toggle& item = Dropdown::CreateItem(original);
  // m_idx counts the items as they are made, so they must be made in the order of the options.
  item.SetInteractable(StepOf(m_idx++) >= m_curTournamentStep);
  return item;
}
void UITournamentMatchEntryDropdown::DestroyItem(Toggle& item) {
  // Lets the next opening count from the first option again.
  m_idx = 0;
  Dropdown::DestroyItem(item);
}

void UITournamentMatchEntryFind::Awake() {
  m_dropdown->onValueChanged.Add(this, &UITournamentMatchEntryFind::OnDropdownValueChange);
  m_inputEntryOrder->onValueChanged.Add(this, &UITournamentMatchEntryFind::OnInputFieldValueChange);
}

void UITournamentMatchEntryFind::Init(int64_t tournamentUID, int maxTournamentStep, int curTournamentStep) {
  m_tournamentUID = tournamentUID;
  m_maxTournamentStep = maxTournamentStep;
  m_finalMatchDisplayStartStep = FinalStartStep(maxTournamentStep);
  m_dropdown->Init(maxTournamentStep, curTournamentStep);
}

void UITournamentMatchEntryFind::SetData(int curStep, int curEntryOrder) {
  m_dropdown->SetValue(RoundsLeftAtStep(curStep) - 1);
  OnDropdownValueChange(m_dropdown->Value());  // it tells only of another one
  SetText(m_inputEntryOrder, std::to_string(std::max(curEntryOrder, 1)));
}

void UITournamentMatchEntryFind::OnDropdownValueChange(int value) {
  const bool hasEntries = StepOf(value) > m_finalMatchDisplayStartStep;
  SetActive(m_inputEntryOrder, hasEntries);
  SetActive(m_inputEntryOrderDisable, !hasEntries);
}
void UITournamentMatchEntryFind::OnInputFieldValueChange(std::string text) {
  // Empty text is left alone so that the player can clear the field and type a new number.
  if (!text.empty() && ToNumber(text) < 1) m_inputEntryOrder->SetText("1");
}

void UITournamentMatchEntryFind::OnClickSearch() {
  auto* table = WindowManager::GetOpenedWindow<WinTournamentMatchTable>();
  // A table that is open but hidden isn't used; the request then goes out directly.
  if (table && !table->activeInHierarchy()) table = nullptr;
  if (const int step = StepOf(m_dropdown->Value()); step > m_finalMatchDisplayStartStep) {
    const int entryOrder = ToNumber(m_inputEntryOrder->GetText());
    if (table) return table->Send_Req_Tournament_Find_Entry(m_tournamentUID, step, entryOrder);
    return NetManager_GS::Send_Req_Tournament_Find_Entry(
        {.lTournamentUID = m_tournamentUID, .iTournamentStep = step, .iEntryOrder = entryOrder});
  }
  if (table) return table->Send_Req_Tournament_TopRound_Move();
  NetManager_GS::Send_Req_Tournament_TopRound_Move({.lTournamentUID = m_tournamentUID});
}
