/*
 * Lets the player pick a deck and sends it into a battle, as a declaration or as a join. The open
 * argument fixes the declare type, which then decides the power cost shown, the attack or defence
 * picture and the request sent. setDeckInfo remembers the deck last passed to it, and
 * OnClickJoinBattle sends that one.
 */
#include "war/bases/WinWarDeck.h"

#include "framework/base/Parts.h"
#include "framework/windows/UILinkerByGUID.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "model/war/IWarNetworkManager.h"
#include "model/war/UserData_War.h"
#include "platform/draw/Text.h"
#include "ui/decks/edit/WinDeckEditOpenParam.h"
#include "ui/decks/info/UIDeckLimitRule.h"
#include "ui/decks/info/WinDeckList.h"
#include "war/bases/BaseBattle.h"
#include "war/map/WarManager.h"
#include "war/map/WarWindows.h"

REGISTER_SCENE_CLASS(WinWarDeck)

using enum WarDefine::WAR_DECLARE_TYPE;

void WinWarDeck::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  const auto* opened = dynamic_cast<const WinWarDeckOpenParam*>(args.get());
  // Without a parameter of this type there is no declare type to work with, so the window closes
  // before the base class gets the arguments.
  if (!opened) return Close(false);
  m_warDeclareType = opened->warType;
  WinDeck::onSetOpenArgs(args, bOnRestorePage);
  m_uiDeckRule->SetData(UserData_War::GetCurWarInfo());
  m_uiDeckRule->OnClickCloseWarRule();
  SetText(m_useWarPower, Format("-{0}", WarPowerFor(m_warDeclareType)));
  const bool isDef = m_warDeclareType == WAR_BATTLE_DECLARE_DEF || m_warDeclareType == WAR_BATTLE_DEF_JOIN;
  // NONE shows neither picture; the types that are neither NONE nor defence count as attack.
  SetActive(m_AtkStateImg, !isDef && m_warDeclareType != NONE);
  SetActive(m_DefStateImg, isDef);
}
void WinWarDeck::onClosed() {
  m_currSelectDeck = nullptr;
  WinDeck::onClosed();
}

void WinWarDeck::setCurrDeckData(int idxData, const MyDeckRef& data) {
  UserData_Account::SetEditDeckToBattleDeck();
  WinDeck::setCurrDeckData(idxData, data);
}
void WinWarDeck::setDeckInfo(const MyDeckRef& data) {
  m_currSelectDeck = data;
  WinDeck::setDeckInfo(data);
}

void WinWarDeck::OnClickDeckListPopup() {
  WinDeckSelectList::Open(DeckDefine::DECK_LIST_TYPE::USE);
}
void WinWarDeck::OnClickEditDeck(Ref<UILinkerByGUID> linker) {
  if (linker) linker->DoLinkWithArgs(std::make_shared<WinDeckEditOpenParam>(DeckEditType(), true));
}
void WinWarDeck::OnClickDeckList() {
  WindowManager::OpenWindow<WinDeckList>();
}
// The rules can't hear it themselves while they are folded.
void WinWarDeck::OnClickOpenWarRule() {
  m_uiDeckRule->OnClickOpenWarRule();
}

// The map knows which base it is for.
void WinWarDeck::OnClickJoinBattle() {
  // Called before the selection is read, so a deck that it passes to setDeckInfo would be the one
  // sent.
  myDeckScroll()->TakeNextDeck();
  IWarNetworkManager* server = WarManager::NetworkMgr();
  if (!m_currSelectDeck || !server) return;
  // The cost is left in WarManager because the requests below carry just the type and the deck id.
  WarManager::CurNeedWarPower = WarPowerFor(m_warDeclareType);
  const auto type = static_cast<uint8_t>(m_warDeclareType);
  if (m_warDeclareType == WAR_BATTLE_ATK_JOIN || m_warDeclareType == WAR_BATTLE_DEF_JOIN)
    server->Send_Req_War_Battle_Join(type, m_currSelectDeck->deckID());
  else if (m_warDeclareType == WAR_BATTLE_DECLARE_ATK || m_warDeclareType == WAR_BATTLE_DECLARE_DEF)
    server->Send_Req_War_Battle_Declare(type, m_currSelectDeck->deckID());
}
