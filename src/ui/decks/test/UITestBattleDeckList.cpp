#include "ui/decks/test/UITestBattleDeckList.h"

#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/texts/UICommon.h"
#include "model/account/UserData_Account.h"
#include "platform/draw/Text.h"
#include "platform/ui/ScrollView.h"
#include "ui/decks/skills/DeckSkillWidgets.h"

REGISTER_SCENE_CLASS(UITestBattleDeckScrollContent)
REGISTER_SCENE_CLASS(UITestBattleDeckScrollCell)
REGISTER_SCENE_CLASS(UITestBattleDeckList)

void UITestBattleDeckScrollContent::OnDestroy() {
  m_testBattleDataRef = nullptr;
  UIDeckScrollContentEnemy::OnDestroy();
}
void UITestBattleDeckScrollContent::SetBattleStageData(const std::shared_ptr<UserData_BattleBase>& data,
                                                       int deckIndex) {
  m_testBattleDataRef = std::dynamic_pointer_cast<UserData_TestBattle>(data);
  UIDeckScrollContentEnemy::SetBattleStageData(data, deckIndex);
}
void UITestBattleDeckScrollContent::InitBattleStageData(const std::shared_ptr<UserData_TestBattle>& data) {
  SetBattleStageData(data, data ? data->GetBattleDeckIndex(m_bRightDeck) : -1);
}
void UITestBattleDeckScrollContent::RefreshBattleStageData(const std::shared_ptr<UserData_TestBattle>& data) {
  SetBattleStageData(data, getCurrDeckIndex());
}
int UITestBattleDeckScrollContent::getInitDeckIndex() const {
  return UserData_Account::GetCurrEditDeckIndex();
}
int UITestBattleDeckScrollContent::getDeckCount() const {
  return m_testBattleDataRef ? m_testBattleDataRef->GetDeckCount(m_bRightDeck) : 0;
}
UIDeckScrollContent::DeckRef UITestBattleDeckScrollContent::getDeck(int i, bool) {
  return m_testBattleDataRef ? m_testBattleDataRef->GetDeck(m_bRightDeck, i) : nullptr;
}

void UITestBattleDeckList::Awake() {
  m_scrollContent->AddEventListener({this, &UITestBattleDeckList::SetCurrDeckInfo});
}
void UITestBattleDeckList::OnDestroy() {
  m_currDeck = nullptr;
}

void UITestBattleDeckList::InitData(const BattleRef& battle) {
  m_scrollContent->InitBattleStageData(battle);
}
void UITestBattleDeckList::ApplyData(const BattleRef& battle) {
  m_scrollContent->RefreshBattleStageData(battle);
}
void UITestBattleDeckList::ChangePos(const BattleRef& battle, int idxDeck) {
  m_scrollContent->SetBattleStageData(battle, idxDeck);
}
void UITestBattleDeckList::SetCurDeck(int idxDeck, const DeckRef& deck) {
  SetCurrDeckInfo(idxDeck, deck);
  m_scrollContent->SetFirstVisibleDeck(idxDeck);
}
int UITestBattleDeckList::GetCurDeckIndex() const {
  int idx = m_currDeckIndex;
  m_scrollContent->FillSmoothScrollDestDataIndex(idx);
  return idx;
}

void UITestBattleDeckList::SetCurrDeckInfo(int idxDeck, const UIDeckScrollContent::DeckRef& deck) {
  m_currDeckIndex = idxDeck;
  m_currDeck = std::dynamic_pointer_cast<UserData_TestBattleDeck>(deck);
  SetText(m_txtCost,
          deck ? CommonUtil::MakeFractionalString(deck->costSum(), DeckDefine::COST_MAX) : UICommon::TEXT_NOT_SET_YET);
  SetText(m_txtDeckName, deck ? deck->deckName() : UICommon::TEXT_NOT_SET_YET);
  if (deck)
    m_deckSkill->SetDeckSkill(deck->deckSkill(), deck->deckSkillActiveTurn());
  else
    m_deckSkill->SetDeckSkill(nullptr, 0);
}

void UITestBattleDeckList::SetBeforeBattle(bool bBefore) {
  m_scrollRect->SetEnabled(bBefore);
  BehaviourEx::SetActive(m_objArrow, bBefore);
}
