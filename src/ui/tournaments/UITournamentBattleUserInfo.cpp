#include "data/SignalColors.h"
#include "framework/base/Parts.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pictures/ImageEx.h"
#include "model/account/UserData_Account.h"
#include "model/decks/UserData_EnemyDeck.h"
#include "model/tournaments/UserData_Tournament.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Friend.h"
#include "platform/draw/Text.h"
#include "platform/ui/Button.h"
#include "ui/decks/board/UIDeck.h"
#include "ui/decks/skills/DeckSkillWidgets.h"
#include "ui/tournaments/TournamentTexts.h"
#include "ui/tournaments/WinTournamentBattlePopup.h"

REGISTER_SCENE_CLASS(UITournamentBattleDeckInfo)
REGISTER_SCENE_CLASS(UITournamentBattleUserInfo)

namespace {
constexpr const char* c_hidden = "???";
enum eResult { Victory, Defeat };
}  // namespace

void UITournamentBattleDeckInfo::onSetData(int idxData, const DeckRef& deckData, bool bHideInfo) {
  SetActive(m_hideCardObjects, bHideInfo);
  UIDeckScrollCellBattle::onSetData(idxData, deckData, bHideInfo);
  const auto tournament = UserData_Tournament::CurTournamentInfo();
  const bool isSeen = deckData && tournament && !bHideInfo;
  SetText(m_textCostSum,
          isSeen ? CommonUtil::MakeFractionalString(deckData->costSum(), tournament->LimitDeckCost) : c_hidden);
}

void UITournamentBattleUserInfo::SetData(const TTournament_BattlePopup& record, bool isBeforeBattle, bool isWin) {
  m_battlePopupData = record;
  isMine = record.lUserNo == UserData_Account::userNo();
  if (isBeforeBattle)
    m_resultImg->SetEmpty();
  else
    m_resultImg->SetSprite(isWin ? Victory : Defeat);
  ShowPlayer(isBeforeBattle);
  ShowDeck(isBeforeBattle);
}

void UITournamentBattleUserInfo::ShowPlayer(bool isBeforeBattle) {
  const TTournament_BattlePopup& player = m_battlePopupData;
  const bool isThere = player.iEntryOrder != 0;
  SetActive(m_empty, !isThere);
  m_countryMark->SetSprite(isThere ? Format("CountryMark_{0}", int{player.byCountry}) : "");
  const int level = isMine && player.iBattleLevel == 0 ? UserData_Account::battleLevel() : player.iBattleLevel;
  const bool isHidden = !isThere || level < 1 || (isBeforeBattle && !isMine);
  SetText(m_battleLevel, isHidden ? c_hidden : std::to_string(level));
  const auto write = [&](const Ref<Text>& label, const std::string& name) {
    if (!label) return;
    label->SetText(isThere ? name : std::string());
    label->SetColor(isMine ? SignalColors::c_yellow : SignalColors::c_white);
  };
  write(m_userName, player.strUserName);
  write(m_unionName, player.strUnionName);
}

void UITournamentBattleUserInfo::ShowDeck(bool isBeforeBattle) {
  const TTournament_BattlePopup& player = m_battlePopupData;
  const auto deck =
      player.lst_deck.empty()
          ? std::make_shared<UserData_EnemyDeck>()
          : std::make_shared<UserData_EnemyDeck>(player.lst_deck, player.lUserNo, player.strUserName, 0,
                                                 player.iDeckSkillPID, player.byDeckSkillLevel, player.byDeckSkillTurn);
  m_deck->SetData(0, deck, deck->IsEmpty() || (isBeforeBattle && !isMine));
}

// The one that he has sent before has no number of its own.
void UITournamentBattleUserInfo::ChangeDeckData(uint8_t idDeck) {
  const UserData_MyDeckList::DeckRef deck = idDeck == DeckDefine::DECK_INDEX_INVALID
                                                ? UserData_Account::GetTournamentDeck()
                                                : UserData_Account::GetDeckByID(idDeck, false);
  ShowData(m_deck, 0, deck, !deck || deck->IsEmpty());
}

void UITournamentBattleUserInfo::OnClick_Profile() {
  if (m_battlePopupData.lUserNo > 0) NetManager_GS::Send_Req_User_Profile({.lUserNo = m_battlePopupData.lUserNo});
}
void UITournamentBattleUserInfo::OnClick_Record() {
  const auto tournament = UserData_Tournament::CurTournamentInfo();
  if (m_battlePopupData.lUserNo > 0 && tournament)
    NetManager_GS::Send_Req_Tournament_Battle_Record(
        {.lTournamentUID = tournament->UID, .lTargetUserNo = m_battlePopupData.lUserNo});
  else
    WinMsgBox::OpenMessage({.idMsg = "NETMSG_00199", .buttonData = {eMsgBoxButton::OK}});
}
