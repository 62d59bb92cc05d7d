#include "ui/decks/info/WinDeck.h"

#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_ExploreStage.h"
#include "platform/draw/Image.h"
#include "platform/draw/Text.h"
#include "ui/decks/info/UIDeckInfo.h"
#include "ui/decks/skills/WinDeckSkillMsg.h"

REGISTER_SCENE_CLASS(WinDeckBase)
REGISTER_SCENE_CLASS(WinDeck)

void WinDeckBase::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPageBase::onSetOpenArgs(args, bOnRestorePage);
  m_myDeckScroll->SetDeckCellCount();
  WinDeckSkillMsg::CheckExistDeckSkillMsg();
}
// The window above may have changed the decks, or chosen another one.
void WinDeckBase::onRestoreFocus() {
  WinPageBase::onRestoreFocus();
  m_myDeckScroll->SetDeckCellCount();
}
void WinDeckBase::Recv_Rpy_DeckDelete() {
  m_myDeckScroll->RefreshView();
}
void WinDeckBase::OnClickBattleStart(Ref<UILinkerByGUID> linker) {
  if (!m_myDeckScroll->IsValidBattleStart()) return;
  if (std::dynamic_pointer_cast<UserData_ExploreStageBase>(BattleData::GetBattleStageData())) Close(false);
  if (linker) linker->DoLink();
}

void WinDeck::onCreated() {
  WinDeckBase::onCreated();
  if (myDeckScroll()) myDeckScroll()->SetFuncSetCurrDeckData({this, &WinDeck::setCurrDeckData});
}
void WinDeck::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  const auto* opened = dynamic_cast<const WinDeckOpenParam*>(args.get());
  m_isPlayBattleMode = opened && opened->isPlayBattleMode;
  if (m_isPlayBattleMode) UserData_Account::SetBattleDeckToEditDeck();
  WinDeckBase::onSetOpenArgs(args, bOnRestorePage);
}

void WinDeck::SetDeckNoText(UITextConverter& ui, int idx) {
  ui.SetConvCode("DECK00003", {std::to_string(idx + 1)});
}
void WinDeck::setCurrDeckData(int idxData, const MyDeckRef& data) {
  SetDeckNoText(*m_txtDeckNo, idxData);
  const UserData_MyDeckList* decks = UserData_Account::GetMyDeckList();
  SetText(m_txtDeckCount, Format("{0} / {1}", decks ? decks->deckCountCurr() : 0, decks ? decks->deckCountMax() : 0));
  SetActive(m_objLockOn, data && data->isLock());
  setDeckInfo(data);
}
void WinDeck::setDeckInfo(const MyDeckRef& data) {
  m_uiDeckInfo->SetDeckData(data, DeckEditType());
}
void WinDeck::Recv_Rpy_DeckNameSet(bool bSucc, DeckList decks) {
  m_uiDeckInfo->Recv_Rpy_DeckNameSet(bSucc, decks);
}
void WinDeck::Recv_Rpy_DeckSkillSet() {
  m_uiDeckInfo->Recv_Rpy_DeckSkillSet();
}
