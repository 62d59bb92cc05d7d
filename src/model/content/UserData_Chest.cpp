/*
 * Turns the server's list of offers into groups, packs and offers, and times the next request. A
 * list is sorted, then the displayed offers are created or updated in place and filed in their
 * groups; after that the groups work out their events and the timer is set to the earliest end.
 * When that moment comes, UpdateTime asks for a new list and the round starts again. The list
 * getters return copies, but the groups and offers in them are shared.
 */
#include "model/content/UserData_Chest.h"

#include <algorithm>
#include <tuple>

#include "framework/tutorial/NavigationSystemBase.h"
#include "net/messages/NetManager_GS.h"

namespace {
constexpr int c_tutorialOfSummons = 5;
// byDispaly must not be 0 here, or the filter in Recv_Rpy_Gacha_List drops this offer.
const TGachaInfo c_tutorialGacha{.iGachaPID = 1,
                                 .iGachaType = DEF_CHEST_TYPE_TUTORIAL,
                                 .iPayType = 1082,
                                 .iCardPackPID = 1000,
                                 .byGachaCount = 1,
                                 .byDispaly = 1};

std::vector<TGachaInfo> SortOffers(std::vector<TGachaInfo> offers) {
  std::ranges::stable_sort(offers, {}, [](const TGachaInfo& info) {
    // false sorts before true, so pudding comes last. The minus puts higher item ids first: 1082
    // gives -1082 and precedes 2, which gives -2.
    return std::tuple(info.iGachaType == DEF_CHEST_TYPE_PUDDING, info.iGachaType, info.iCardPackPID, -info.iPayType,
                      info.iPayValue);
  });
  const NavigationSystemBase* navigation = NavigationSystemBase::instance();
  if (navigation && navigation->currnetNaviPID() == c_tutorialOfSummons) offers.push_back(c_tutorialGacha);
  return offers;
}
}  // namespace

std::vector<UserData_Chest::GroupRef> UserData_Chest::GetChestGroupList() {
  return instance() ? instance()->m_lstChestGroup : std::vector<GroupRef>();
}

UserData_Chest::GroupRef UserData_Chest::GetChestGroupData(int gachaType) {
  for (const GroupRef& group : GetChestGroupList())
    if (group->gachaType() == gachaType) return group;
  return nullptr;
}

UserData_Chest::ChestRef UserData_Chest::GetChestData(int gachaPID) {
  if (!instance()) return nullptr;
  const auto found = instance()->m_dicChestData.find(gachaPID);
  return found == instance()->m_dicChestData.end() ? nullptr : found->second;
}

UserData_ChestArray::ChestList UserData_Chest::GetChestDataList(int gachaType, int packPID, uint8_t summonType) {
  const GroupRef group = GetChestGroupData(gachaType);
  const auto pack = group ? group->TryGet(packPID) : nullptr;
  return pack ? pack->GetList(summonType) : UserData_ChestArray::ChestList();
}

void UserData_Chest::SetTimeValue(const UserData_ChestArray* pack) {
  if (!instance()) return;
  const int64_t end = pack ? pack->targetEventTime() : instance()->m_minTargetEventTime;
  // Without an end the timer stays as it was.
  if (end < 1) return;
  if (end <= TimeUtil::DateTimeToUnixTimestamp())
    NetManager_GS::Send_Req_Gacha_List();
  else
    UserData_TimeDataBaseSingletonT::SetTimeValue(end);
}

void UserData_Chest::UpdateTime(TimeEventData& data) {
  if (data.isDone())
    NetManager_GS::Send_Req_Gacha_List();
  else
    UserData_TimeDataBaseSingletonT::UpdateTime(data);
}

void UserData_Chest::Recv_Rpy_Gacha_List(const Rpy_Gacha_List& reply) {
  if (!instance()) return;
  std::map<int, ChestRef> chests;
  for (const TGachaInfo& info : SortOffers(reply.lst_gacha)) {
    if (!info.byDispaly || chests.contains(info.iGachaPID)) continue;
    // The old map is searched until the new one replaces it below, so a known offer keeps its
    // object and whoever holds it sees the new values.
    ChestRef chest = GetChestData(info.iGachaPID);
    if (!chest) {
      chest = std::make_shared<UserData_ChestData>(info);
    } else {
      // Must run before SetData: Leave finds the old place by the type and pack that SetData
      // overwrites. A changed summon type is left to Add.
      if (chest->m_gachaType != info.iGachaType || chest->m_packPID != info.iCardPackPID) instance()->Leave(*chest);
      chest->SetData(info);
    }
    chests[info.iGachaPID] = chest;
    if (!GetChestGroupData(info.iGachaType))
      instance()->m_lstChestGroup.push_back(std::make_shared<UserData_ChestGroup>(info.iGachaType));
    GetChestGroupData(info.iGachaType)->Add(chest);
  }
  instance()->m_dicChestData = std::move(chests);

  int64_t& firstEnd = instance()->m_minTargetEventTime = 0;
  for (const GroupRef& group : instance()->m_lstChestGroup) {
    group->RefreshEvent();
    const int64_t end = group->targetEventTime();
    // Ends of 0, 500 and 300 give 300, as 0 means no end.
    if (end && (!firstEnd || end < firstEnd)) firstEnd = end;
  }
  UserData_TimeDataBaseSingletonT::SetTimeValue(firstEnd);
}

// Its place in a pack, and the pack and the group with it when nothing else is there.
void UserData_Chest::Leave(const UserData_ChestData& chest) {
  const GroupRef group = GetChestGroupData(chest.m_gachaType);
  if (!group) return;
  group->Remove(chest);
  if (!group->Count()) std::erase(m_lstChestGroup, group);
}
