#include "ui/tournaments/WinTournamentDeck.h"

#include "framework/base/Parts.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/UILinkerByGUID.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "model/tournaments/UserData_Tournament.h"
#include "platform/draw/Text.h"
#include "platform/ui/Selectable.h"
#include "ui/decks/edit/WinDeckEditOpenParam.h"
#include "ui/decks/info/UIDeckLimitRule.h"
#include "ui/decks/info/WinDeckList.h"

REGISTER_SCENE_CLASS(WinTournamentDeck)

namespace {
// Battles in tournaments of players cost nothing.
int BattlePowerOf(const UserData_TournamentInfo& tournament) {
  const bool isPaid = tournament.Type == ETOURNAMENT_TYPE_GM ||
                      (tournament.Type >= ETOURNAMENT_TYPE_MINI_GOLD && tournament.Type <= ETOURNAMENT_TYPE_MINI_EVENT);
  return isPaid ? tournament.ConsumeBattlePowerBatte : 0;
}
bool IsSentDeck(const std::shared_ptr<UserData_MyDeck>& deck) {
  return deck && deck == UserData_Account::GetTournamentDeck();
}
}  // namespace

void WinTournamentDeck::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  const auto sent = UserData_Account::GetTournamentDeck();
  m_isTournamentDeckEmpty = !sent || sent->IsEmpty();
  const auto* opened = dynamic_cast<const WinTournamentDeckOpenParam*>(args.get());
  m_isGetReady = opened && opened->m_isGetReady;
  WinDeck::onSetOpenArgs(args, bOnRestorePage);
  UserData_Account::InitTournamentEdit();
  ShowData(m_uiDeckRule, UserData_Tournament::CurTournamentInfo());
  SetUseBattlePower();
}
void WinTournamentDeck::onClosed() {
  m_currSelectDeck = nullptr;
  WinDeck::onClosed();
}
void WinTournamentDeck::OnDestroy() {
  m_currSelectDeck = nullptr;
  WinDeck::OnDestroy();
}

void WinTournamentDeck::SetUseBattlePower() {
  const auto tournament = UserData_Tournament::CurTournamentInfo();
  const int cost = tournament ? BattlePowerOf(*tournament) : 0;
  SetActive(m_rootBattlePower, cost != 0 && tournament->ReadyState != ETOURNAMNET_READY);
  if (cost != 0) SetText(m_useBattlePower, Format("-{0}", cost));
}

// ---- The deck that he looks at.

void WinTournamentDeck::SetDeckNoText(UITextConverter& ui, int idx) {
  if (m_isTournamentDeckEmpty)
    WinDeck::SetDeckNoText(ui, idx);
  else if (idx == 0)
    ui.SetConvCode("TOURNA00068");
  else
    WinDeck::SetDeckNoText(ui, idx - 1);
}
void WinTournamentDeck::setCurrDeckData(int idxData, const MyDeckRef& data) {
  const bool isSent = IsSentDeck(data);
  if (!isSent) UserData_Account::SetEditDeckToBattleDeck();
  for (const Ref<Selectable>& control : m_ui)
    if (control) control->SetInteractable(!isSent);
  SetActive(m_tournamentDeckMark, isSent);
  WinDeck::setCurrDeckData(idxData, data);
}
void WinTournamentDeck::setDeckInfo(const MyDeckRef& data) {
  m_currSelectDeck = data;
  WinDeck::setDeckInfo(data);
}

void WinTournamentDeck::OnClickEditDeck(Ref<UILinkerByGUID> linker) {
  if (linker) linker->DoLinkWithArgs(std::make_shared<WinDeckEditOpenParam>(DeckEditType(), true));
}
void WinTournamentDeck::OnClickDeckListPopup() {
  WinDeckSelectList::Open(DeckDefine::DECK_LIST_TYPE::USE);
}
void WinTournamentDeck::OnClickDeckList() {
  WindowManager::OpenWindow<WinDeckList>();
}

// ---- Ready.

void WinTournamentDeck::OnClickReady() {
  myDeckScroll()->TakeNextDeck();
  const auto tournament = UserData_Tournament::CurTournamentInfo();
  if (!m_currSelectDeck || !tournament || !myDeckScroll()->IsValidBattleStart()) return;
  const auto skill = m_currSelectDeck->deckSkill();
  UserData_Account::SetReserveTournamentDeckSkill(skill ? skill->skillPID() : 0,
                                                  skill ? m_currSelectDeck->deckSkillActiveTurn() : uint8_t{0});
  const int cost = tournament->ConsumeBattlePowerBatte;
  if (cost == 0 || tournament->ReadyState != ETOURNAMENT_DO_NOT_READY) return Send_Req_Tournament_Ready();
  WinMsgBox::OpenMessage(
      {.idMsg = "TOURNA00100",
       .argsMsg = {cost},
       .buttonData = {{"WAR00057", {this, &WinTournamentDeck::Send_Req_Tournament_Ready}}, {"UI00009"}}});
}
void WinTournamentDeck::Send_Req_Tournament_Ready() {
  const auto tournament = UserData_Tournament::CurTournamentInfo();
  if (m_currSelectDeck && tournament)
    UserData_Tournament::Send_Req_Tournament_Ready(tournament->UID, m_isGetReady, m_currSelectDeck->deckID());
}
