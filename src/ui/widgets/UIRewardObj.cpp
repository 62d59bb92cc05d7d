/*
 * Shows one reward as either a card or an item, with its amount and the marks for a first victory.
 * SetData fills one of the two and clears the other, so the same object can change from card to
 * item and back. It then picks the matching counter and gives type and PID to the click checker,
 * which opens the window about the reward.
 */
#include "ui/widgets/UIRewardObj.h"

#include "app/CloudbarqueMain.h"
#include "framework/base/ExtensionSceneObject.h"
#include "framework/base/Parts.h"
#include "model/account/UserData_Account.h"
#include "model/cards/UserData_BrandNewCardPlayController.h"
#include "net/records/Values.h"
#include "platform/draw/Text.h"
#include "ui/widgets/UIItem.h"

REGISTER_SCENE_CLASS(UIRewardObjCount)
REGISTER_SCENE_CLASS(UIRewardObjClickChecker)
REGISTER_SCENE_CLASS(UIRewardObj)

using ObjectType = MasterData_Reward::ObjectType;

void UIRewardObjCount::SetCount(int qty) {
  m_qty = qty;
  // The text stays as it was for 0 or less; SetActiveIfSame hides the counter then.
  if (qty > 0) m_txtQty->SetText("x" + std::to_string(qty));
}
void UIRewardObjCount::SetActiveIfSame(const UIRewardObjCount* used) {
  SetActive(m_qty > 0 && used == this);
}

void UIRewardObjClickChecker::Awake() {
  PointerClickChecker::Awake();
  ExtensionSceneObject::ValidateRaycastTarget(Owner());
  // Type and PID are read at the time of the click, so data set later needs no new handler.
  m_onClick.Add({this, [this] { OpenInfo(m_type, m_pid); }});
}
void UIRewardObjClickChecker::SetData(MasterData_Reward::ObjectType type, int pid) {
  m_type = type;
  m_pid = pid;
}
void UIRewardObjClickChecker::OpenInfo(MasterData_Reward::ObjectType type, int pid) {
  // Numbers below 1 stand for no reward. Types other than item and card open nothing either.
  if (pid < 1) return;
  if (type == ObjectType::Item) CloudbarqueMain::OpenWinItemInfo(pid);
  if (type == ObjectType::Card) CloudbarqueMain::OpenWinCardInfo(pid, true);
}

void UIRewardObj::Awake() {
  UICardWithMaker::Awake();
  if (!m_uiItem) m_uiItem = m_ItemMaker->Make<UIItemStandard>();
  // Shows what SetData may have stored before the inner item was made.
  ShowItem();
}

// An empty frame for an item that nobody knows.
void UIRewardObj::ShowItem() {
  if (!m_uiItem) return;
  m_uiItem->SetItemData(m_dataItem);
  // Has to come after SetItemData, which hides the item when there is no data. This turns it on
  // again for an item with an unknown PID, and off for a card.
  m_uiItem->SetActive(m_isItem);
}

void UIRewardObj::SetData(MasterData_Reward::ObjectType type, int pid, int qty, bool isStageFirstReward,
                          bool isGetStageFirstReward) {
  const bool isCard = type == ObjectType::Card;
  SetCardData(isCard ? UserData_Account::GetCardGroup(pid) : nullptr, false, false);
  m_isItem = !isCard;
  m_dataItem = isCard ? nullptr : MasterTable_Item::GetData(pid);
  ShowItem();
  ShowBrandNewCardFrame(isCard && UserData_BrandNewCardPlayController::IsBrandNewCard(pid));

  // The count is set before the loop, which reads it to decide what is visible. Comparing with the
  // counter in use, not with the kind of reward, also works when both fields name the same
  // counter. If the one needed is missing, the other is hidden too.
  UIRewardObjCount* used = (isCard ? m_cardQty : m_itemQty).Get();
  if (used) used->SetCount(qty);
  for (const auto& count : {m_cardQty, m_itemQty})
    if (count) count->SetActiveIfSame(used);

  ShowData(m_rewardobjClickChecker, type, pid);
  SetActive(m_objFirstReward, isStageFirstReward);
  SetActive(m_alpha, isGetStageFirstReward);
}
void UIRewardObj::SetData(const MasterData_Reward::RewardData& reward) {
  SetData(reward.type, reward.pid, reward.qty, false, false);
}
void UIRewardObj::SetData(const TSimpleReward& reward) {
  SetData(static_cast<ObjectType>(reward.byReward_Type), reward.iReward_PID, reward.iReward_Cnt, false, false);
}
