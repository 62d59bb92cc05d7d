#pragma once

#include <memory>
#include <vector>

#include "framework/base/BehaviourEx.h"
#include "platform/draw/Forward.h"

class SimpleTweenNumber;
class UserData_ChestGroup;
class UserData_Item;

// How many the player has of one thing.
class UIUserItemCount : public BehaviourEx {
 public:
  explicit UIUserItemCount(int itemPID = 0) : m_ticketPID(itemPID) {}

  int ticketPID() const { return m_ticketPID; }
  int haveCount() const;

  void RefreshCount(Ref<Text> label, int value);
  void OnClickBuyTicket() {}

  void OnEnable() override;
  void OnDisable() override;

 private:
  void onItemCountChanged(UserData_Item& item, bool isNew);
  void ShowCount();

  int m_ticketPID;
  Ref<SimpleTweenNumber> m_ticketCount;
  std::shared_ptr<UserData_Item> m_ticketItem;  // null while he has none
  SCENE_FIELDS(BehaviourEx, m_ticketPID, m_ticketCount)
  SCENE_HANDLERS(RefreshCount, OnClickBuyTicket)
};

// Tickets for summons.
class UIUserTicketInfo : public UIUserItemCount {
 public:
  UIUserTicketInfo() : UIUserItemCount(1080) {}
  void SetActiveIf(const std::vector<int>& payTypes);

 private:
  SCENE_FIELDS(UIUserItemCount)
};

// Rings, with which tournaments are made.
class UIUserFormingInfo : public UIUserItemCount {
 public:
  UIUserFormingInfo() : UIUserItemCount(1084) {}

 private:
  SCENE_FIELDS(UIUserItemCount)
};

// The tickets that the summons take which the player looks at.
class UIUserGachaTickets : public BehaviourEx {
 public:
  void SetData(const std::shared_ptr<UserData_ChestGroup>& group);

  void Awake() override;

 private:
  std::vector<Ref<UIUserTicketInfo>> m_ticketInfos;
  SCENE_FIELDS(BehaviourEx)
};
