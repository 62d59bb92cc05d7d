#pragma once

#include <memory>
#include <vector>

#include "data/ItemTables.h"
#include "model/cards/UserData_HaveBase.h"
#include "util/Event.h"
#include "util/OrderedMap.h"

struct Rpy_Card_Evolution;
struct Rpy_Item_List;
struct Rpy_Item_Use;
struct TReward;

// So many of one kind.
class UserData_Item : public UserData_HaveBase {
 public:
  UserData_Item(const MasterData_Item& item, int64_t uid, int count, int64_t remainTime)
      : m_masterItem(item), m_uid(uid), m_count(count), m_expiredRemainTime(remainTime) {}

  int PID() const override { return m_masterItem.PID; }
  int EliminatorGrowthPID() const override { return m_masterItem.eliminatorGrowthPID; }
  const MasterData_Item& masterItem() const { return m_masterItem; }
  int64_t UID() const { return m_uid; }
  int Count() const { return m_count; }
  int64_t RemainTime() const { return m_expiredRemainTime; }  // seconds, from when it came
  void SetCount(int count) { m_count = count; }

 private:
  const MasterData_Item& m_masterItem;
  const int64_t m_uid;
  int m_count;
  const int64_t m_expiredRemainTime;
};

// The player's bag. Money, stamina and experience don't go in here.
class UserData_MyItemList {
 public:
  using ItemList = std::vector<std::shared_ptr<UserData_Item>>;
  // The item, and whether it is a new kind in the bag.
  using CardItemNotifyEvent = Event<UserData_Item&, bool>;

  CardItemNotifyEvent m_onItemChangedEvent;

  // How many there are now. None of a kind, and it is gone from the bag.
  void SetItemCount(int itemPID, int64_t uid, int count, int64_t remainTime);
  std::shared_ptr<UserData_Item> AddNewItem(int itemPID, int64_t uid, int count);

  std::shared_ptr<UserData_Item> GetHaveItem(int itemPID) const;
  int GetHaveItemCount(int itemPID) const;
  ItemList GetHaveItemsAll() const;
  ItemList GetHaveItemsHealType() const;
  ItemList GetHaveItemsHealType(Item::eTypeSub_Consume type) const;
  ItemList GetHaveItemsConsumeType() const;  // but those that heal
  ItemList GetHaveItemsComposeMtrlType() const;
  ItemList GetHaveItemsEtcType() const;

  void Recv_Rpy_Item_List(const Rpy_Item_List& reply);
  void Recv_Rpy_Item_Use(const Rpy_Item_Use& reply);
  void Recv_Rpy_Card_Evolution(const Rpy_Card_Evolution& reply);

 private:
  void SetItemCount(const TReward& reward);
  template <class Match>
  ItemList Select(Match match) const;

  OrderedMap<int, std::shared_ptr<UserData_Item>> m_haveItemDic;
};
