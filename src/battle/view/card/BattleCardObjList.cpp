/*
 * Keeps one view object for a battle card, made from a template and hidden at first, and passes
 * battle-wide changes on to the whole list. LoadCardObj fills the list, and the two lookups search
 * it by card or by PID. The calls for the whole list go through ForEach, which walks a copy and
 * skips empty references, so a call may change the list meanwhile. Init stores the pause action
 * that OpenCardInfo needs later.
 */
#include "battle/view/card/BattleCardObjList.h"

#include <algorithm>

#include "app/CloudbarqueMain.h"
#include "battle/engine/BattleTurnDeckList.h"
#include "framework/windows/WindowManager.h"

REGISTER_SCENE_CLASS(BattleCardObjList)

// Whoever touches a card sees all about it at once.
void BattleCardObjList::Init(Action fnSetPause) {
  m_fnSetPause = std::move(fnSetPause);
  WindowManager::PreloadWindowByLoadingManager(ClassInfo::Find("WinCardInfo"));
}

void BattleCardObjList::LoadCardObj(const BattleCard* card) {
  // A card that already has an object keeps it, so loading the same card twice adds nothing.
  if (!card || !m_cardTemplate || ConvToBattleCardObj(card)) return;
  auto* made = m_cardTemplate->Create(&Owner()).Get<BattleCardObj>();
  if (!made) return;
  made->SetActive(false);
  made->Init(*this, *card);
  // Clicks stay off until SetEnableCardClick turns them on for the whole list.
  made->SetEnableCardClick(false);
  m_lstBattleCardObj.emplace_back(made);
}

void BattleCardObjList::ForceRemoveAllCardObjs() {
  ForEach([](BattleCardObj& card) {
    card.SetActive(false);
    card.Owner().Destroy();
  });
  // Without this, a later lookup would still go through the references of destroyed objects.
  m_lstBattleCardObj.clear();
}

BattleCardObj* BattleCardObjList::ConvToBattleCardObj(const BattleCard* card) const {
  // A null card matches nothing, so the answer is null for it as well.
  const auto found = std::ranges::find_if(
      m_lstBattleCardObj, [card](const auto& object) { return card && object && object->battleCard() == card; });
  return found == m_lstBattleCardObj.end() ? nullptr : found->Get();
}

BattleCardObj* BattleCardObjList::GetBattleCardObjByPID(int pid) const {
  const auto found =
      std::ranges::find_if(m_lstBattleCardObj, [pid](const auto& object) { return object && object->PID() == pid; });
  return found == m_lstBattleCardObj.end() ? nullptr : found->Get();
}

void BattleCardObjList::HideAllCardObjs() {
  ForEach([](BattleCardObj& card) { card.SetActive(false); });
}

void BattleCardObjList::OnStartTurn() {
  ForEach([](BattleCardObj& card) {
    if (!card.activeSelf()) return;
    // A shown token is hidden here, and only PositionOnCellAndRefreshStat or another activation
    // brings it back.
    card.isNormalCard() ? card.OnStartTurn() : card.SetActive(false);
  });
}

void BattleCardObjList::OnSetTurnDeck(const BattleTurnDeckList& turnDecks) {
  ForEach([&](BattleCardObj& card) {
    // Normal cards stay visible even when the turn deck doesn't list them.
    if (card.activeSelf() && !card.isNormalCard() && !turnDecks.IsExistCard(card.battleCard())) card.SetActive(false);
  });
}

void BattleCardObjList::FollowCells() {
  ForEach([](BattleCardObj& card) { card.FollowCell(); });
}

void BattleCardObjList::ShowAllCardsStat(bool bShow) {
  ForEach([bShow](BattleCardObj& card) { card.ShowStat(bShow); });
}

void BattleCardObjList::SetEnableCardClick(bool bEnable) {
  ForEach([bEnable](BattleCardObj& card) { card.SetEnableCardClick(bEnable); });
}

void BattleCardObjList::OpenCardInfo(const std::shared_ptr<BattleCardData>& card) {
  m_fnSetPause();
  CloudbarqueMain::OpenWinCardInfo(card, false, {}, false);
}

void BattleCardObjList::ResetCardWaving() {
  ForEach([](BattleCardObj& card) { card.SetWaving(false); });
}

void BattleCardObjList::AddTweenWavingTarget(SimpleTweenPosTarget& target) {
  m_tweenPosCardWaving->AddTweenTarget(target);
}

void BattleCardObjList::RemoveTweenWavingTarget(SimpleTweenPosTarget& target) {
  m_tweenPosCardWaving->RemoveTweenTarget(target);
}
