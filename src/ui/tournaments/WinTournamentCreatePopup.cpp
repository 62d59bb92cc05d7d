#include "data/LiveContentTables.h"
#include "data/MasterTable_ForbiddenText.h"
#include "data/TournamentDefine.h"
#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "platform/ui/InputField.h"
#include "platform/ui/Toggle.h"
#include "ui/tournaments/UITournamentInfo.h"
#include "ui/tournaments/WinTournamentCreate.h"
#include "util/ParseNumber.h"

REGISTER_SCENE_CLASS(WinTournamentCreatePopup)

namespace {
constexpr int c_lowestCost = 2;

bool IsOn(const Ref<Toggle>& toggle) {
  return toggle && toggle->IsOn();
}
// The values of those that are on.
template <class ValueOf>
std::vector<uint8_t> Ticked(const std::vector<Ref<Toggle>>& toggles, ValueOf valueOf) {
  std::vector<uint8_t> ticked;
  for (size_t i = 0; i < toggles.size(); ++i)
    if (IsOn(toggles[i])) ticked.push_back(static_cast<uint8_t>(valueOf(i)));
  return ticked;
}
bool IsBlank(const std::string& text) {
  return text.find_first_not_of(' ') == text.npos;
}
// What would be read as a text id or as markup.
bool IsForTheGame(const std::string& text) {
  return text.find_first_of("<^") != text.npos || MasterTable_TextBase::TryGetText(text);
}
int NumberIn(const std::vector<std::string>& options, int index) {
  return ParseNumber<int>(options[index]).value_or(0);
}
}  // namespace

// ---- What the player has set up.

const char* WinTournamentCreate::FindFault(TTournamnet_Base& tournament, std::string& password) const {
  tournament.strMainTitle = m_inputTitle->GetText();
  tournament.strText = m_inputDesc->GetText();
  if (IsBlank(tournament.strMainTitle)) return "TOURNA00128";
  if (IsBlank(tournament.strText)) return "TOURNA00129";
  if (MasterTable_ForbiddenText::ContainsForbiddenText(tournament.strMainTitle)) return "NETMSG_00189";
  if (MasterTable_ForbiddenText::ContainsForbiddenText(tournament.strText)) return "NETMSG_00190";
  if (IsForTheGame(tournament.strMainTitle) || IsForTheGame(tournament.strText)) return "TOURNAMENT_WORDS";
  if (IsOn(m_togglePassword)) {
    password = UITournamentPasswordPopup::WithoutBlanks(m_inputPassword->GetText());
    if (password.empty()) return "NETMSG_00272";
  }

  // If everything had to stay away, nobody could fight.
  const auto forbid = [](std::vector<uint8_t>& forbidden, const Toggles& toggles, auto valueOf) {
    forbidden = Ticked(toggles, valueOf);
    return !toggles.empty() && forbidden.size() == toggles.size();
  };
  const auto itself = [](size_t i) { return i; };
  if (forbid(tournament.lst_impossible_attribute, m_toggleAttribute, itself)) return "TOURNA00132";
  if (forbid(tournament.lst_impossible_card_cost, m_toggleCosts, [](size_t i) { return i + c_lowestCost; }))
    return "TOURNA00131";
  if (forbid(tournament.lst_impossible_rairty, m_toggleRarities, itself)) return "TOURNA00130";
  if (forbid(tournament.lst_impossible_gender, m_toggleGenders, [](size_t i) { return 1 << i; })) return "TOURNA00133";
  tournament.lst_impossible_card_pack = m_lstLimitPackPID;

  tournament.byBattle_Level_Min = TournamentDefine::LEVEL_MIN;
  tournament.byBattle_Level_Max = TournamentDefine::LEVEL_MAX;
  if (IsOn(m_toggleBattlelevel)) {
    tournament.byBattle_Level_Min = static_cast<uint8_t>(m_minBattleLevelIdx + 1);
    tournament.byBattle_Level_Max = static_cast<uint8_t>(m_maxBattleLevelIdx + 1);
  }
  return tournament.byBattle_Level_Max < tournament.byBattle_Level_Min ? "TOURNA00134" : nullptr;
}

void WinTournamentCreate::CreateTournament() {
  TTournamnet_Base tournament;
  std::string password;
  if (const char* fault = FindFault(tournament, password))
    return WinMsgBox::OpenMessage({.idMsg = fault, .buttonData = {eMsgBoxButton::Close}});
  // He would have to take part himself.
  if (const int level = UserData_Account::battleLevel();
      level < tournament.byBattle_Level_Min || level > tournament.byBattle_Level_Max)
    return;
  if (const auto* sizes = MasterTable_TournamentCreate::GetData(m_maxJoinUserCountIdx + 1))
    tournament.iMaxJoinUserCount = sizes->maximumEntry;
  tournament.iImPossible_DeckCost =
      IsOn(m_toggleDeckCost) ? m_limitDeckCostIdx + 1 : static_cast<int>(TournamentDefine::s_LimitDeckCost.size());
  const int joinMinutes = (NumberIn(TournamentDefine::s_JoinDay, m_joinDayIdx) * 24 +
                           NumberIn(TournamentDefine::s_JoinHour, m_joinHourIdx)) *
                              60 +
                          NumberIn(TournamentDefine::s_JoinMin, m_joinMinIdx);
  const int intervalMinutes = NumberIn(TournamentDefine::s_IntervalHour, m_intervalHourIdx) * 60 +
                              NumberIn(TournamentDefine::s_IntervalMin, m_intervalMinIdx);
  WindowManager::OpenWindow<WinTournamentCreatePopup>(std::make_shared<WinTournamentCreatePopupOpenParam>(
      std::move(tournament), std::move(password), joinMinutes, intervalMinutes));
}

// ---- What it costs.

void WinTournamentCreatePopup::onRefresh() {
  WinPopupBase::onRefresh();
  const int rings = UserData_Account::GetHaveItemCount(TournamentDefine::RING_PID);
  SetText(m_befroeCount, Format("{0:#,##0}", rings));
  const int left = rings - TournamentDefine::PRICE;
  const std::string leftText = Format("{0:#,##0}", left);
  SetText(m_afterCount, left < 0 ? CommonUtil::MakeColoredText(m_colorNotEnough, leftText) : leftText);
}
void WinTournamentCreatePopup::OnClickCreate() {
  if (const auto* opened = dynamic_cast<const WinTournamentCreatePopupOpenParam*>(openArgs().get()))
    NetManager_GS::Send_Req_Tournament_Create({.tTournament = opened->tournament,
                                               .strPassword = opened->strPassword,
                                               .iBattle_IntervalMin = opened->iBattle_IntervalMin,
                                               .iParticipationMin = opened->iParticipationMin});
}
