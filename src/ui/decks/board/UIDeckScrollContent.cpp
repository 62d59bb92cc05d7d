#include "ui/decks/board/UIDeckScrollContent.h"

#include "framework/lists/UIScrollContent.h"
#include "model/decks/UserData_EnemyDeck.h"
#include "ui/decks/board/UIDeckScrollCell.h"

REGISTER_SCENE_CLASS(UIDeckScrollContent)
REGISTER_SCENE_CLASS(UIDeckScrollContentEnemy)

void UIDeckScrollContent::Awake() {
  SetEventFunction(m_scrollContent, {this, &UIDeckScrollContent::RefreshCell},
                   {this, &UIDeckScrollContent::OnStopScroll});
}
void UIDeckScrollContent::OnDestroy() {
  m_deckData = nullptr;
  BehaviourEx::OnDestroy();
}

void UIDeckScrollContent::SetDeckCellCount() {
  const int idxDeck = getCurrDeckIndex();
  SetDataCount(m_scrollContent, getDeckCount(), std::max(idxDeck, 0));
  setCurrDeckData(idxDeck, getCurrDeck());
}
void UIDeckScrollContent::RefreshView() {
  setDeckInfo();
  if (m_scrollContent->dataCount() == getDeckCount())
    m_scrollContent->RefreshView();
  else
    SetDeckCellCount();
}
void UIDeckScrollContent::SetFirstVisibleDeck(int i) {
  m_scrollContent->SetFirstVisibleData(i);
}
void UIDeckScrollContent::FillSmoothScrollDestDataIndex(int& idx) const {
  m_scrollContent->FillSmoothScrollDestDataIndex(idx);
}
void UIDeckScrollContent::TakeNextDeck() {
  if (!m_scrollContent->isInitialized()) return;
  int idx = 0;
  FillSmoothScrollDestDataIndex(idx);
  OnStopScroll(idx);
}
UIDeckScrollCell* UIDeckScrollContent::GetVisibleScrollCell(int idxVisibleCell) const {
  return dynamic_cast<UIDeckScrollCell*>(m_scrollContent->GetVisibleScrollCell(idxVisibleCell));
}

void UIDeckScrollContent::RefreshCell(UIScrollCell& cell, int idxData) {
  const DeckRef deck = getDeck(idxData, false);
  auto* shown = dynamic_cast<UIDeckScrollCell*>(&cell);
  if (deck && shown) shown->SetData(idxData, deck, m_isHideInfo);
}
void UIDeckScrollContent::OnStopScroll(int idxData) {
  if (idxData >= getDeckCount()) return;
  const DeckRef deck = getDeck(idxData, true);
  if (deck != m_deckData) setCurrDeckData(idxData, deck);
}

void UIDeckScrollContent::setCurrDeckData(int, const DeckRef& data) {
  m_deckData = data;
  setDeckInfo();
}

void UIDeckScrollContentEnemy::OnDestroy() {
  m_battleDataRef = nullptr;
  UIDeckScrollContent::OnDestroy();
}
void UIDeckScrollContentEnemy::SetBattleStageData(const std::shared_ptr<UserData_BattleBase>& data, int deckIndex) {
  m_battleDataRef = data;
  m_currDeckIndex = deckIndex < 0 ? getInitDeckIndex() : deckIndex;
  SetDeckCellCount();
}
void UIDeckScrollContentEnemy::AddEventListener(DeckEvent::Listener fn) {
  m_onCurDeckIndexChangeEvent.Add(fn);
  fn(m_currDeckIndex, getCurrDeck());
}
int UIDeckScrollContentEnemy::getDeckCount() const {
  return m_battleDataRef ? m_battleDataRef->GetDeckCount() : 0;
}
// Another opponent may have fewer.
int UIDeckScrollContentEnemy::getCurrDeckIndex() {
  if (m_currDeckIndex < 0 || m_currDeckIndex >= getDeckCount()) m_currDeckIndex = 0;
  return m_currDeckIndex;
}
UIDeckScrollContent::DeckRef UIDeckScrollContentEnemy::getDeck(int i, bool) {
  if (!m_battleDataRef) return nullptr;
  return m_battleDataRef->GetDeck(i);
}
void UIDeckScrollContentEnemy::setCurrDeckData(int idxData, const DeckRef& data) {
  m_currDeckIndex = idxData;
  m_onCurDeckIndexChangeEvent.Raise(idxData, data);
  UIDeckScrollContent::setCurrDeckData(idxData, data);
}
