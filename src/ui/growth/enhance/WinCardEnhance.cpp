/*
 * Runs the enhance page, from setting a base card and adding materials to sending them off.
 * Changes come in through overridden hooks, which refresh experience, cost, cells and preview.
 * Before the request goes out, the player is asked about materials that are rare or reported as
 * missed; OnResultSucc then sets the page up again. A running lesson adds a second path:
 * OnNaviStep shows where to drag, the drop moves the lesson on, and the enhancement waits for the
 * server's reply.
 */
#include "ui/growth/enhance/WinCardEnhance.h"

#include <algorithm>

#include "app/guide/NavigationSystem.h"
#include "app/guide/RunningLesson.h"
#include "app/story/UIScenarioPlayer.h"
#include "framework/base/Parts.h"
#include "framework/pages/AppMain.h"
#include "framework/texts/UITextConverter.h"
#include "framework/tutorial/DialogManager.h"
#include "framework/tutorial/UINaviBase.h"
#include "model/account/UserData_Account.h"
#include "ui/growth/UIComposeBaseCardCell.h"
#include "ui/growth/enhance/UIEnhanceCardList.h"
#include "ui/growth/enhance/UIEnhanceMtrlCardList.h"
#include "ui/growth/enhance/UIEnhanceResults.h"
#include "ui/growth/enhance/WinCardEnhanceSettings.h"

REGISTER_SCENE_CLASS(WinCardEnhance)

namespace {
// He has what the lesson takes.
bool CanBeTaught() {
  // The cards are fetched once for both questions. Each question goes over all of them, so one
  // card may answer both.
  const auto has = [cards = UserData_Account::GetHaveCardList(false)](auto isSuch) {
    return std::ranges::any_of(cards, [&](const auto& card) { return isSuch(*card); });
  };
  return has(UserData_Enhance::IsGift) && has(UserData_Enhance::CanBeFed);
}
}  // namespace

UIEnhanceMtrlCardList* WinCardEnhance::mtrlCells() const {
  // Null when the list is absent or of another type, hence the check at each call.
  return dynamic_cast<UIEnhanceMtrlCardList*>(mtrlCardList());
}

void WinCardEnhance::onCreated() {
  WinCardComposeOf::onCreated();
  SetActive(m_naviRoot, false);
}
void WinCardEnhance::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  // Without a gift and a card that can be fed, the window carries no tag.
  winTag = static_cast<int>(CanBeTaught() ? EWINDOW_TAG::CARD_ENHANCE : EWINDOW_TAG::NONE);
  SetActive(m_winEnhanceSettings, false);
  // The lesson may be about to begin here.
  NavigationSystemBase* lessons = NavigationSystemBase::instance();
  // Listens if this lesson is running or none is; another lesson that is playing keeps its own
  // step event.
  if (lessons && (IsInLesson() || !lessons->isPlayingNavi()))
    lessons->SetNaviStepEvent({this, &WinCardEnhance::OnNaviStep});
  WinCardComposeOf::onSetOpenArgs(args, bOnRestorePage);
}

// What had been chosen for another card may stay: then there is something to foresee at once.
void WinCardEnhance::onSetBaseCard() {
  WinCardComposeOf::onSetBaseCard();
  refreshResultPreviewList(true);
  refreshEnableGetExpAndCost();
}
void WinCardEnhance::refreshEnableGetExpAndCost() {
  SetActive(m_rootEnableGetExp, baseCard() != nullptr);
  ::SetArgs(m_enableGetExp, {composeData().enableGetExp()});
  RefreshCost();
}
void WinCardEnhance::refreshResultPreviewList(bool bJustSetBaseCard) {
  ShowData(m_resultPreviewList, composeData(), bJustSetBaseCard);
}

// Refusal depends on the compose data alone, not on the card offered: at full experience no
// further material is taken.
bool WinCardEnhance::AdditionalCheckEnableAsMaterialCard(const MyCardRef&) {
  if (composeData().isMaxExp()) AppMain::OpenToastMsg("ENHAN00100");
  return !composeData().isMaxExp();
}
void WinCardEnhance::onRemoveMaterialCard(int idxMtrl, const MyCardRef&) {
  if (mtrlCells()) mtrlCells()->RefreshCells(idxMtrl);
}
void WinCardEnhance::ApplyComposeDataToMaterialCardList() {
  if (mtrlCells()) mtrlCells()->RefreshCells(0);
}
void WinCardEnhance::onMaterialCardListChanged() {
  if (baseCardCell()) baseCardCell()->RefreshDesc(composeData());
  refreshEnableGetExpAndCost();
  refreshResultPreviewList(false);
}

bool WinCardEnhance::checkComfirmValidCards() {
  if (!WinCardComposeOf::checkComfirmValidCards()) return false;
  if (composeData().materialCardCount() == 0) AppMain::OpenToastMsg("ENHAN00102");
  return composeData().materialCardCount() > 0;
}

// The game may have chosen them: whoever is rare, or the last of his kind, doesn't go unnoticed.
void WinCardEnhance::CheckMaterialCardsWithLimitBreakMtrlOnlyCard() {
  const auto missed = UserData_Enhance::GetMissedCards(composeData().GetMaterialCards());
  std::string names;
  for (const MyCardRef& card : composeData().GetMaterialCards()) {
    // A rarity above R needs the question, unless the card is a pudding; the missed cards can
    // still bring a pudding in.
    const bool isRare = card->rarityType() > Card::eRarityType::R && !UserData_Enhance::IsPudding(*card);
    if (isRare || std::ranges::count(missed, card) > 0)
      names +=
          Format("{0}{1} {2}", names.empty() ? "" : ", ", card->masterCard()->GetRarityText(), card->cardNameText());
  }
  if (names.empty()) return doConfirmCompose();
  Ask("ENHAN00103", {this, &WinCardEnhance::doConfirmCompose}, {names, baseCard()->cardName()});
}

// In a lesson the server counts it first, and its answer leads on.
void WinCardEnhance::doConfirmCompose() {
  IsInLesson() ? NavigationSystem::Send_Req_Navigation_Complete() : UserData_Account::DoCardEnhance(composeData());
}
void WinCardEnhance::Recv_Rpy_Navigation_Complete() {
  // A reply counts only while this lesson runs; outside it, doConfirmCompose sends the cards
  // directly.
  if (IsInLesson()) UserData_Account::DoCardEnhance(composeData());
}

void WinCardEnhance::OnResultSucc(UserData_EnhanceResult& result) {
  const MyCardRef& card = result.baseCard();
  if (!card) return;
  // A card at full experience is not handed on as the next base card:
  // AdditionalCheckEnableAsMaterialCard would refuse every material for it.
  refreshAfterComposeSucc(card->isMaxExp() ? nullptr : card);
  refreshResultPreviewList(true);
}

void WinCardEnhance::OnClickSetting() {
  m_winEnhanceSettings->Open();
}
bool WinCardEnhance::OnBackKey() {
  // The settings window gets the key first; if it takes it, the page's own handling is left out.
  if (m_winEnhanceSettings->OnBackKey()) return false;
  return WinCardComposeOf::OnBackKey();
}

// ---- The lesson: first a card is dragged into the cell, then others to be eaten.

bool WinCardEnhance::IsInLesson() {
  return RunningLesson<MasterTable_Navigation::NAVI_PID::NAVI_CARD_ENHANCE>::IsRunning();
}

void WinCardEnhance::DropToBaseCard(const MyCardRef& cardPrev, const MyCardRef& cardDropped) {
  WinCardComposeOf::DropToBaseCard(cardPrev, cardDropped);
  // A drop can leave the cell without a card; then the lesson waits for another.
  if (baseCard()) GoOnWithLesson();
}
void WinCardEnhance::SetMaterialCardData(int idxMtrl, const MyCardRef& card) {
  WinCardComposeOf::SetMaterialCardData(idxMtrl, card);
  GoOnWithLesson();
}
void WinCardEnhance::GoOnWithLesson() {
  if (!IsInLesson()) return;
  // A playing scenario is pushed on first; otherwise the lesson itself moves, and only while
  // PointOut has an object marked.
  if (UIScenarioPlayer::isPlayingScenario())
    UIScenarioPlayer::ForceNextStep();
  else if (m_naviObj)  // it waits for this
    NavigationSystemBase::instance()->ForceNextStep();
}

void WinCardEnhance::OnNaviStep(int step) {
  // The event is also set when no lesson is playing, so steps of another one may arrive here.
  if (!IsInLesson()) return;
  constexpr int c_begin = 1, c_dragBaseCard = 4, c_dragMtrlCard = 5;
  // Step 4 clears the background, locks scrolling and leads the finger to the base card cell; step
  // 5 does the same with the material list. Step 3 has the half-dark background, no mark and free
  // scrolling.
  const bool isBaseCard = step == c_dragBaseCard, isDragging = isBaseCard || step == c_dragMtrlCard;
  UIScenarioPlayer::SetBackgroundAlpha(isDragging ? 0 : 0.5F);
  BehaviourEx* target = isBaseCard ? static_cast<BehaviourEx*>(baseCardCell()) : mtrlCardList();
  PointOut(isDragging && target ? &target->Owner() : nullptr);
  if (auto* cards = dynamic_cast<UIEnhanceCardList*>(cardList())) {
    // Steps 1 to 5 narrow the list; step 6 brings the usual filter back.
    cards->SetForLesson(step >= c_begin && step <= c_dragMtrlCard);
    cards->SetEnableScrollRect(!isDragging);
  }
  ShowNaviEffect(isDragging, isBaseCard);
  if (isDragging && target) DialogManager::DragFingerTo(&target->Owner());
}
void WinCardEnhance::PointOut(SceneObject* object) {
  if (m_naviObj) m_naviObj->Destroy();  // and all can be touched again
  // Null clears the mark, and with it the second way on in GoOnWithLesson.
  m_naviObj = object ? &UINaviBase::AddNaviBaseComp(*object) : nullptr;
  if (m_naviObj) m_naviObj->SetNaviEnable();
}
void WinCardEnhance::ShowNaviEffect(bool bShow, bool bBaseCard) {
  SetActive(m_naviRoot, bShow);
  SetActive(m_naviEfxTargetCard, bShow);
  SetActive(m_naviArrowToBaseCard, bShow && bBaseCard);
  SetActive(m_naviArrowToMtrlCard, bShow && !bBaseCard);
}
