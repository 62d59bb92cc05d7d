/*
 * Keeps the bag at one UserData_Item for each item PID and tells listeners what has changed. The
 * replies and AddNewItem all end in the SetItemCount that takes a PID; it wants the new total, not
 * a difference, and adds, changes or erases the entry. The lists that the getters return are
 * copies made by Select.
 */
#include "model/cards/UserData_MyItemList.h"

#include <algorithm>

#include "net/records/Card.h"

void UserData_MyItemList::SetItemCount(int itemPID, int64_t uid, int count, int64_t remainTime) {
  if (const auto held = GetHaveItem(itemPID)) {
    held->SetCount(count);
    // held keeps the item alive after the erase, so the event can still hand it over with its last
    // count.
    if (count <= 0) m_haveItemDic.erase(itemPID);
    m_onItemChangedEvent.Raise(*held, false);
    return;
  }
  const MasterData_Item* item = MasterTable_Item::GetData(itemPID);
  if (count <= 0 || !item) return;
  const auto added = std::make_shared<UserData_Item>(*item, uid, count, remainTime);
  m_haveItemDic[itemPID] = added;
  m_onItemChangedEvent.Raise(*added, true);
}

void UserData_MyItemList::SetItemCount(const TReward& reward) {
  SetItemCount(reward.iReward_PID, static_cast<int64_t>(reward.lReward_UID), reward.iReward_Cnt,
               reward.lExpiredRemainTime);
}

std::shared_ptr<UserData_Item> UserData_MyItemList::AddNewItem(int itemPID, int64_t uid, int count) {
  if (count < 1) return nullptr;
  // 3 held and 2 more are passed on as 5. A PID that isn't in the item table puts nothing in the
  // bag, and the answer is null.
  SetItemCount(itemPID, uid, GetHaveItemCount(itemPID) + count, 0);
  return GetHaveItem(itemPID);
}

std::shared_ptr<UserData_Item> UserData_MyItemList::GetHaveItem(int itemPID) const {
  const auto* held = m_haveItemDic.Get(itemPID);
  return held ? *held : nullptr;
}

int UserData_MyItemList::GetHaveItemCount(int itemPID) const {
  const auto held = GetHaveItem(itemPID);
  return held ? held->Count() : 0;
}

// The template can stay in this file because its callers are here too.
template <class Match>
UserData_MyItemList::ItemList UserData_MyItemList::Select(Match match) const {
  ItemList items;
  for (const auto& [pid, item] : m_haveItemDic)
    if (match(item->masterItem())) items.push_back(item);
  return items;
}

UserData_MyItemList::ItemList UserData_MyItemList::GetHaveItemsAll() const {
  return Select([](const MasterData_Item&) { return true; });
}

UserData_MyItemList::ItemList UserData_MyItemList::GetHaveItemsHealType() const {
  return Select([](const MasterData_Item& item) { return item.IsHealItem(); });
}

UserData_MyItemList::ItemList UserData_MyItemList::GetHaveItemsHealType(Item::eTypeSub_Consume type) const {
  return Select([type](const MasterData_Item& item) { return item.IsHealItem(type); });
}

UserData_MyItemList::ItemList UserData_MyItemList::GetHaveItemsConsumeType() const {
  return Select([](const MasterData_Item& item) { return item.IsConsumeItemExceptHeal(); });
}

UserData_MyItemList::ItemList UserData_MyItemList::GetHaveItemsComposeMtrlType() const {
  return Select([](const MasterData_Item& item) { return item.IsComposeMtrlItem(); });
}

UserData_MyItemList::ItemList UserData_MyItemList::GetHaveItemsEtcType() const {
  return Select([](const MasterData_Item& item) { return item.IsEtcItem(); });
}

void UserData_MyItemList::Recv_Rpy_Item_List(const Rpy_Item_List& reply) {
  // Kinds that the reply doesn't name are set to 0, which takes them out and tells the listeners.
  // The loop runs over a copy because SetItemCount erases from the map.
  for (const auto& held : GetHaveItemsAll())
    if (std::ranges::find(reply.lst_item, held->PID(), &TItem::iPID) == reply.lst_item.end())
      SetItemCount(held->PID(), 0, 0, 0);
  for (const TItem& item : reply.lst_item) SetItemCount(item.iPID, item.lUID, item.iCnt, item.lExpiredRemainTime);
}

void UserData_MyItemList::Recv_Rpy_Item_Use(const Rpy_Item_Use& reply) {
  SetItemCount(reply.tUseItem);
}

void UserData_MyItemList::Recv_Rpy_Card_Evolution(const Rpy_Card_Evolution& reply) {
  // Each record's count is taken as what is left, not as what was spent. UserData_MyCardList
  // handles the cards of the same reply.
  for (const TReward& item : reply.lst_source_item) SetItemCount(item);
}
