/*
 * Presents the end of a battle: stars, rewards and growing cards for a win, a headline and a tip
 * otherwise. Open puts the win screen into its starting state; OnWinOpenTweenPlayDone then starts
 * the Show routine, which counts stars and rewards up and waits for the cards. Show and SkipShow
 * both finish through EndShow, which runs the callback handed in at the start. m_rewardData is
 * shared with the card cells and may be null, in which case no cards are listed.
 */
#include "ui/decks/results/UIBattleExploreWin.h"

#include <algorithm>

#include "framework/base/Parts.h"
#include "framework/controls/UISlider.h"
#include "framework/lists/UIImageProgress.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UICommon.h"
#include "framework/texts/UITextConverter.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "model/decks/UserData_MyDeckEdit.h"
#include "model/growth/UserData_Enhance.h"
#include "platform/draw/Text.h"
#include "ui/decks/results/UIBattleExploreWinCardScrollCell.h"
#include "ui/widgets/ShowExp.h"

REGISTER_SCENE_CLASS(UIBattleExploreWin)
REGISTER_SCENE_CLASS(UIBattleExploreLose)

void UIBattleExploreWin::Awake() {
  // The lists fill their cells through these, so they have to be in place before Open sets a
  // count.
  SetEventFunction(m_cardList, {this, &UIBattleExploreWin::RefreshCard});
  SetEventFunction(m_rewardList, {this, &UIBattleExploreWin::RefreshReward});
}

void UIBattleExploreWin::Open(const BattlePlayData& playData) {
  SetActive(true);
  m_rewardData = playData.rewardData();
  m_clearStarCount = playData.clearStarCount();
  ShowStars(0);
  SetConvCode(m_stageName, BattleData::GetBattleStageName());
  ShowShip();
  BehaviourEx::SetActive(m_userAddExp, m_rewardData != nullptr);
  if (m_rewardData) {
    SetText(m_userAddExp, CommonUtil::MakeNumberWithSign(m_rewardData->addBarqueExp));
    SetText(m_addPP, Format("{0}({1})", CommonUtil::MakeNumberWithComma(UserData_Account::MoneyPP()),
                            CommonUtil::MakeNumberWithSignAndComma(m_rewardData->addPP)));
  } else {
    UICommon::SetTextZero(m_addPP.Get());
  }
  SetDataCount(m_cardList, m_rewardData ? m_rewardData->cardCount() : 0, 0);
  ShowRewards(0);
}

void UIBattleExploreWin::ShowShip() {
  const UserData_BarqueExp* ship = UserData_Account::barqueExpData();
  SetText(m_userLevel, ship ? std::to_string(ship->level()) : std::string());
  ship ? ShowExp(m_userExpSlider, *ship, MasterTable_BarqueLevel::maxLevel()) : m_userExpSlider->SetDataEmpty();
}

void UIBattleExploreWin::RefreshCard(UIScrollCell& cell, int idxData) {
  AddExpCardInfo* info = m_rewardData ? m_rewardData->GetCard(idxData) : nullptr;
  // The pointer leads to one card but shares ownership of the whole m_rewardData, so a cell can
  // hold on to it without a copy and without outliving its data.
  if (auto* shown = dynamic_cast<UIBattleExploreWinCardScrollCell*>(&cell))
    shown->SetData(info ? std::shared_ptr<AddExpCardInfo>(m_rewardData, info) : nullptr);
}
void UIBattleExploreWin::RefreshReward(UIScrollCell& cell, int idxData) {
  auto* shown = dynamic_cast<UIBattleExploreWinRewardScrollCell*>(&cell);
  if (shown && m_rewardData) shown->SetData(m_rewardData->GetReward(idxData));
}

void UIBattleExploreWin::ShowStars(int count) {
  m_clearRankStar->SetProgress(count);
}
void UIBattleExploreWin::ShowRewards(int count) {
  // Show calls this at each step, often with the same number, so the list is set again only when
  // the number changes.
  if (m_rewardList->dataCount() != count) m_rewardList->SetDataCount(count, 0);
}

template <class F>
void UIBattleExploreWin::IterateCards(F fn) const {
  // Only cells in view are reached: cards outside it are neither started, skipped nor waited for.
  for (UIScrollCell* cell : m_cardList->GetVisibleScrollCellsAll())
    if (auto* card = dynamic_cast<UIBattleExploreWinCardScrollCell*>(cell)) fn(*card);
}
bool UIBattleExploreWin::IsAnyCardGrowing() const {
  bool isAny = false;
  IterateCards([&](const UIBattleExploreWinCardScrollCell& card) { isAny |= card.IsRunning(); });
  return isAny;
}

void UIBattleExploreWin::OnWinOpenTweenPlayDone(Action fnShown) {
  // A routine still under way is stopped, so that two never count at once. Its callback is
  // replaced without being run.
  m_coShow.Stop();
  m_onShown = std::move(fnShown);
  m_coShow = StartRoutine(Show());
}

Routine UIBattleExploreWin::Show() {
  IterateCards([](UIBattleExploreWinCardScrollCell& card) { card.OnWinOpenTweenPlayDone(); });
  // The larger count sets the steps. The 1 keeps the divisions below valid when there are neither
  // stars nor rewards.
  const int steps = std::max({m_clearStarCount, rewardCount(), 1});
  for (int i = 1; i <= steps; ++i) {
    // Whole-number division spreads the smaller count over the steps: 3 stars and 5 rewards take 5
    // steps, with the stars at 0, 1, 1, 2 and 3. At the last step i equals steps, so both land
    // exactly on their totals.
    ShowStars(m_clearStarCount * i / steps);
    ShowRewards(rewardCount() * i / steps);
    // The pauses add up to m_playTime, however many steps there are.
    co_await RealSeconds(m_playTime / static_cast<float>(steps));
  }
  auto areCardsDone = [this] { return !IsAnyCardGrowing(); };
  co_await Until(areCardsDone);
  EndShow();
}

void UIBattleExploreWin::SkipShow() {
  // Before the show starts or after it has ended there is nothing to skip, and the callback must
  // not be run from here.
  if (!m_coShow.IsRunning()) return;
  // Stopped before the final state is set, so the routine can't put back a smaller count or reach
  // EndShow as well.
  m_coShow.Stop();
  ShowStars(m_clearStarCount);
  ShowRewards(rewardCount());
  IterateCards([](UIBattleExploreWinCardScrollCell& card) { card.SkipShow(); });
  EndShow();
}

void UIBattleExploreWin::EndShow() {
  // The member is emptied before the call, so a callback that starts another show doesn't lose the
  // new one it sets.
  std::exchange(m_onShown, {})();
}

namespace {
// Puddings are food, not company.
bool CanTakeMoreAlong() {
  const auto deck = UserData_Account::GetCurrBattleDeck();
  auto cards = UserData_Account::GetHaveCardList(false);
  // cards is a local copy of the list, so the account's own keeps its puddings.
  std::erase_if(cards, [](const auto& card) { return UserData_Enhance::IsPudding(*card); });
  // Without a current deck the answer is no, and the test keeps null from reaching
  // UserData_MyDeckEdit.
  return deck && UserData_MyDeckEdit(deck.get()).HasRoomForAny(cards);
}
}  // namespace

// A draw uses the same screen: bLose only swaps the headline, while the tip depends on whether the
// current deck has room for another card.
void UIBattleExploreLose::Open(bool bLose) {
  SetActive(true);
  SetActive(m_headLose, bLose);
  SetActive(m_headDraw, !bLose);
  SetConvCode(m_tipText, CanTakeMoreAlong() ? "INGAME01000" : "INGAME01001");
}
