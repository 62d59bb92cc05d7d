#pragma once

#include <map>

#include "model/account/UserData_TimeData.h"
#include "model/content/UserData_ChestGroup.h"

// The cards that the player can summon, and for what. When an event ends, the server is asked for new offers.
class UserData_Chest : public UserData_TimeDataBaseSingletonT<UserData_Chest> {
 public:
  using GroupRef = std::shared_ptr<UserData_ChestGroup>;
  using ChestRef = UserData_ChestArray::ChestRef;

  static std::vector<GroupRef> GetChestGroupList();
  static GroupRef GetChestGroupData(int gachaType);
  static ChestRef GetChestData(int gachaPID);
  static UserData_ChestArray::ChestList GetChestDataList(int gachaType, int packPID, uint8_t summonType);

  // The timer runs to the end of this pack's event, or of the first that ends.
  static void SetTimeValue(const UserData_ChestArray* pack);

  static void Recv_Rpy_Gacha_List(const Rpy_Gacha_List& reply);

 private:
  void UpdateTime(TimeEventData& data) override;
  void Leave(const UserData_ChestData& chest);

  std::map<int, ChestRef> m_dicChestData;  // what is on the server's list
  std::vector<GroupRef> m_lstChestGroup;   // also what was on it: that stays where it is
  int64_t m_minTargetEventTime = 0;
};
