#include "ui/lobby/UIUserMoneyInfo.h"

#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/tweens/SimpleTweenNumber.h"
#include "framework/windows/NamedWindows.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "platform/draw/Text.h"
#include "ui/common/LaterWindows.h"
#include "ui/common/UILinkerLobbyTop.h"
#include "ui/lobby/UIUserItemCount.h"

REGISTER_SCENE_CLASS(UIUserMoneyInfo)

// Money is told to whoever is shown, so both figures are right whenever they come back.
void UIUserMoneyInfo::OnEnable() {
  CheckGachaTickets();
  UserData_Account::AddEventListener_GP({this, &UIUserMoneyInfo::RefreshMoneyGP});
  UserData_Account::AddEventListener_PP({this, &UIUserMoneyInfo::RefreshMoneyPP});
}

void UIUserMoneyInfo::OnDisable() {
  UserData_Account::RemoveEventListener_GP({this, &UIUserMoneyInfo::RefreshMoneyGP});
  UserData_Account::RemoveEventListener_PP({this, &UIUserMoneyInfo::RefreshMoneyPP});
}

void UIUserMoneyInfo::OnOpenLobbyTop(const UILinkerLobbyTop* linker) {
  SetActive(linker != nullptr);
  if (linker) SetActiveContentsMoney(linker->contentsMoney());
  CheckGachaTickets();
}

void UIUserMoneyInfo::SetActiveContentsMoney(eBattleCostType money) {
  const std::pair<SceneObject*, eBattleCostType> counters[] = {
      {m_force.Get(), eBattleCostType::Force},       {m_battlePower.Get(), eBattleCostType::BattlePower},
      {m_warPower.Get(), eBattleCostType::WarPower}, {m_forming.Get(), eBattleCostType::FormRing},
      {m_objGP.Get(), eBattleCostType::GP},          {m_objPP.Get(), eBattleCostType::PP}};
  for (const auto& [counter, flag] : counters)
    SetActive(counter, (static_cast<int>(money) & static_cast<int>(flag)) != 0);
}

void UIUserMoneyInfo::CheckGachaTickets() {
  const auto* summons = WindowManager::GetOpenedWindowAs<ISummonMenu>();
  const auto* window = dynamic_cast<const WinBase*>(summons);
  const bool isSeen = window && (window->activeInHierarchy() || NamedWindows::FindActive("WinSummonGachaResult"));
  SetChestGroupData(isSeen ? summons->openedChestGroupData() : nullptr);
}

void UIUserMoneyInfo::SetChestGroupData(const std::shared_ptr<UserData_ChestGroup>& group) {
  SetActive(m_objCommonRoot, !group);
  ShowData(m_gachaTickets, group);
}

void UIUserMoneyInfo::RefreshMoneyGP(int value) {
  m_moneyGP->PlayTo(value);
}

void UIUserMoneyInfo::RefreshMoneyPP(int value) {
  m_moneyPP->PlayTo(value);
}

void UIUserMoneyInfo::RefreshMoney(Ref<Text> label, int value) {
  if (label) label->SetText(CommonUtil::MakeNumberWithComma(value));
}
