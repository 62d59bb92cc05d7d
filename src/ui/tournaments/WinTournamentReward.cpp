#include "ui/tournaments/WinTournamentReward.h"

#include "data/ItemTables.h"
#include "framework/base/Parts.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/UITextConverter.h"
#include "framework/tweens/SimpleTweenKinds.h"
#include "model/tournaments/UserData_Tournament.h"
#include "platform/draw/Text.h"
#include "platform/ui/Toggle.h"
#include "ui/widgets/UIRewardCell.h"

REGISTER_SCENE_CLASS(UITournamentRankCell)
REGISTER_SCENE_CLASS(WinTournamentReward)
REGISTER_SCENE_CLASS(UITournamentEventReward)
REGISTER_SCENE_CLASS(UITournamentRankReward)
REGISTER_SCENE_CLASS(UIToggleTween)

// The first two have a cup, the others a number.
void UITournamentRankCell::SetData(const UserData_TournamentReward* tier) {
  SetActive(m_contentsRoot, tier != nullptr);
  if (!tier) return;
  const int step = tier->step;
  const bool hasCup = step < 3;
  m_imgTrophy->SetEnabled(hasCup);
  if (hasCup) m_imgTrophy->SetSprite(step - 1);
  SetActive(m_rankRoot, !hasCup);
  SetText(m_txtRank, hasCup ? std::string() : std::to_string(step));
  if (hasCup)
    m_rewardDesc->SetConvCode(step == 1 ? "TOURNA00061" : "TOURNA00062");
  else
    m_rewardDesc->SetConvCode("TOURNA00063", {step});
  UIRewardObj::ShowAll(tier->lstReward, m_rewardObjs);
}

void WinTournamentReward::Awake() {
  WinPopupBase::Awake();
  const auto show = [](UITournamentRankCell& cell, const UserData_TournamentReward& tier) { cell.SetData(&tier); };
  SetEventFunction(m_scrollContent, ShowEntries<UITournamentRankCell>(this, m_lstTournamentReward, show));
}
void WinTournamentReward::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  const auto* opened = dynamic_cast<const WinTournamentRewardOpenParam*>(args.get());
  m_myLastStep = 0;
  m_lstTournamentReward = opened ? opened->lstTournamentReward : WinTournamentRewardOpenParam::Rewards();
  const auto tournament = UserData_Tournament::CurTournamentInfo();
  SetText(m_txtTitle, tournament ? tournament->GetTitleTextWithSubAndMain() : std::string());
  SetRankReward();
}

// Whoever hasn't been ready in time is a round further back than the list says.
void WinTournamentReward::SetRankReward() {
  if (const auto tournament = UserData_Tournament::CurTournamentInfo(); tournament && tournament->UserJoin) {
    const bool isDecided =
        tournament->State == ETOURNAMNET_STATE_MATCHING || tournament->State == ETOURNAMNET_STATE_BATTLE;
    m_myLastStep = tournament->LastMyStep * (isDecided && tournament->ReadyState == ETOURNAMENT_DO_NOT_READY ? 2 : 1);
  }
  SetDataCount(m_scrollContent, static_cast<int>(m_lstTournamentReward.size()), 0);
  SetMyRankReward();
}
// As long as he fights it may still become a better one.
void WinTournamentReward::SetMyRankReward() {
  const auto tournament = UserData_Tournament::CurTournamentInfo();
  const bool isCertain = tournament && tournament->HasFinished;
  const auto mine = std::ranges::find(m_lstTournamentReward, m_myLastStep, &UserData_TournamentReward::step);
  ShowData(m_myRankCell, isCertain && mine != m_lstTournamentReward.end() ? &*mine : nullptr);
}

void UITournamentEventReward::SetItem(int pid, int count) {
  ShowData(m_itemCell, MasterData_Reward::ObjectType::Item, pid, count, false, false);
  if (const MasterData_Item* item = MasterTable_Item::GetData(pid)) SetText(m_txtItemName, item->itemNameText());
}

void UIToggleTween::Awake() {
  if (const Toggle* toggle = Get<Toggle>()) m_on = toggle->IsOn();
  if (!m_tween) m_tween = Get<SimpleTweenSizeTargetUI>();
}
void UIToggleTween::OnTogglesEvent(bool on) {
  if (std::exchange(m_on, on) != on && m_tween) m_tween->Play(!on);
}
