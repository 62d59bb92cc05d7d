/*
 * Files offers by pack and, inside a pack, by kind of summon, and sums up their events. A group
 * passes an offer on to its pack, creating the pack when needed and dropping it once it is empty;
 * a pack does the same with its kinds. Each pack holds its kinds twice, as map keys and as a list
 * in display order, and Add and Remove keep the two in step. An index into that list is the
 * player's position. RefreshEvent has to follow changes, as marks, ends and display order are
 * worked out only there.
 */
#include "model/content/UserData_ChestGroup.h"

#include <algorithm>

#include "framework/base/TimeUtil.h"
#include "util/CompareUtil.h"

namespace {
int SummonTypeOrder(uint8_t type) {
  return type == EPRIMIUM ? 0 : type == ESTANDARD || type == ENONE_SUMMON_TYPE ? 1 : 2;
}

// Of two moments the earlier one, if it is still to come; 0 is none.
int64_t EarlierEnd(int64_t end, int64_t other) {
  if (other <= TimeUtil::DateTimeToUnixTimestamp()) return end;
  // With end 0 and other 500, still to come, the result is 500; a further 300 then makes it 300.
  return end ? std::min(end, other) : other;
}

auto FindChest(const UserData_ChestArray::ChestList& chests, int gachaPID) {
  // The projection works on shared pointers because std::invoke dereferences them. The iterator
  // belongs to the list passed in, which must outlive it.
  return std::ranges::find(chests, gachaPID, &UserData_ChestData::m_gachaPID);
}
}  // namespace

UserData_ChestArray::UserData_ChestArray(int packPID)
    : m_packPID(packPID),
      m_tabImg(ChestPictures::eKind::PackTab, packPID),
      m_bannerImg(ChestPictures::eKind::PackBanner, packPID) {}

void UserData_ChestArray::IterateChests(const std::function<void(const ChestRef&)>& fn) const {
  for (const auto& [type, chests] : m_dicChestData) std::ranges::for_each(chests, fn);
}

int UserData_ChestArray::Count() const {
  int count = 0;
  IterateChests([&](const ChestRef&) { ++count; });
  return count;
}

UserData_ChestArray::ChestList UserData_ChestArray::GetList(uint8_t summonType) const {
  const ChestList* chests = m_dicChestData.Get(summonType);
  return chests ? *chests : ChestList();
}

UserData_ChestArray::ChestRef UserData_ChestArray::TryGet(uint8_t summonType, int gachaPID) const {
  const ChestList chests = GetList(summonType);
  const auto found = FindChest(chests, gachaPID);
  return found == chests.end() ? nullptr : *found;
}

// One that is there already takes its place again; it may have come back, or be of another kind now.
void UserData_ChestArray::Add(const ChestRef& chest) {
  const uint8_t type = chest->m_summonType;
  if (const ChestRef known = TryGet(type, chest->m_gachaPID)) {
    std::ranges::replace(m_dicChestData[type], known, chest);
    return;
  }
  // SetData may have changed the summon type while the offer still sits under its old one, so all
  // kinds are searched.
  Remove(chest->m_gachaPID);
  // Asked after Remove, which may just have dropped this kind, and before the next line, which
  // creates its entry.
  if (!m_dicChestData.Get(type)) m_lstSummonType.push_back(type);
  m_dicChestData[type].push_back(chest);
}

void UserData_ChestArray::Remove(int gachaPID) {
  // Walks a copy because the loop erases from m_lstSummonType.
  for (const uint8_t type : std::vector(m_lstSummonType)) {
    ChestList& chests = m_dicChestData[type];
    std::erase_if(chests, [=](const ChestRef& chest) { return chest->m_gachaPID == gachaPID; });
    if (!chests.empty()) continue;
    // chests refers into this entry and must not be used afterwards.
    m_dicChestData.erase(type);
    std::erase(m_lstSummonType, type);
  }
}

uint8_t UserData_ChestArray::GetCurSummonType() {
  // Removing kinds can leave the index past the end; it is set right here, which is why this
  // method isn't const.
  if (m_idxSummonType >= m_lstSummonType.size()) m_idxSummonType = 0;
  return m_lstSummonType.empty() ? uint8_t(ENONE_SUMMON_TYPE) : m_lstSummonType[m_idxSummonType];
}

uint8_t UserData_ChestArray::ResetSummonTypeIdx() {
  m_idxSummonType = 0;
  return GetCurSummonType();
}

uint8_t UserData_ChestArray::MoveNextSummonType() {
  // With three kinds index 2 becomes 3, which GetCurSummonType turns into 0.
  ++m_idxSummonType;
  return GetCurSummonType();
}

uint8_t UserData_ChestArray::GetNextSummonType() const {
  if (m_lstSummonType.empty()) return ENONE_SUMMON_TYPE;
  return m_lstSummonType[m_idxSummonType + 1 < m_lstSummonType.size() ? m_idxSummonType + 1 : 0];
}

bool UserData_ChestArray::ContainsSummonType(uint8_t summonType) {
  const auto found = std::ranges::find(m_lstSummonType, summonType);
  if (found == m_lstSummonType.end()) return false;
  m_idxSummonType = static_cast<size_t>(found - m_lstSummonType.begin());
  return true;
}

void UserData_ChestArray::RefreshEvent() {
  m_eventMark = EGACHA_EVENT_NONE;
  m_eventName.clear();
  m_targetEventTime = 0;
  IterateChests([&](const ChestRef& chest) {
    m_targetEventTime = EarlierEnd(m_targetEventTime, chest->m_eventTargetTime);
    if (!chest->IsEventGacha()) return;
    // The last offer with an event, in the order of the walk, gives mark and name; the end may
    // come from another.
    m_eventMark = chest->m_gachaEventMark;
    m_eventName = chest->m_eventName;
  });
  // Kinds of equal rank keep the order in which they were added.
  std::ranges::stable_sort(m_lstSummonType, {}, SummonTypeOrder);
  m_tabImg.SetMark(m_eventMark);
  m_bannerImg.SetMark(m_eventMark);
}

UserData_ChestGroup::UserData_ChestGroup(int gachaType)
    : m_gachaType(gachaType),
      m_mainBannerImg(ChestPictures::eKind::GroupBanner, gachaType),
      m_titleImg(ChestPictures::eKind::GroupLogo, gachaType) {
  m_mainBannerImg.Load();
  m_titleImg.Load();
}

UserData_ChestGroup::ArrayRef UserData_ChestGroup::Item(int index) const {
  return index >= 0 && index < Count() ? m_lstChestArray[static_cast<size_t>(index)] : nullptr;
}

UserData_ChestGroup::ArrayRef UserData_ChestGroup::TryGet(int packPID) const {
  const auto found = std::ranges::find(m_lstChestArray, packPID, &UserData_ChestArray::PackPID);
  return found == m_lstChestArray.end() ? nullptr : *found;
}

int UserData_ChestGroup::GetHigherPidDataIndex() const {
  const auto highest = std::ranges::max_element(m_lstChestArray, {}, &UserData_ChestArray::PackPID);
  // An empty group gives 0, for which Item returns null.
  return static_cast<int>(highest - m_lstChestArray.begin());
}

std::vector<int> UserData_ChestGroup::GetUsePayTypeList() const {
  std::vector<int> payTypes;
  for (const ArrayRef& pack : m_lstChestArray)
    pack->IterateChests([&](const UserData_ChestArray::ChestRef& chest) {
      if (!std::ranges::count(payTypes, chest->m_payType)) payTypes.push_back(chest->m_payType);
    });
  return payTypes;
}

void UserData_ChestGroup::Add(const UserData_ChestArray::ChestRef& chest) {
  if (!TryGet(chest->m_packPID)) m_lstChestArray.push_back(std::make_shared<UserData_ChestArray>(chest->m_packPID));
  TryGet(chest->m_packPID)->Add(chest);
}

void UserData_ChestGroup::Remove(const UserData_ChestData& chest) {
  // The offer must still carry the pack it was filed under.
  const ArrayRef pack = TryGet(chest.m_packPID);
  if (!pack) return;
  pack->Remove(chest.m_gachaPID);
  if (!pack->Count()) std::erase(m_lstChestArray, pack);
}

void UserData_ChestGroup::SortChestArrayByPID(bool isAscending) {
  SortChestArray([=](const UserData_ChestArray& a, const UserData_ChestArray& b) {
    return isAscending ? CompareUtil::Ascending<UserData_ChestArray>(a.PackPID(), b.PackPID(), nullptr, a, b)
                       : CompareUtil::Descending<UserData_ChestArray>(a.PackPID(), b.PackPID(), nullptr, a, b);
  });
}

void UserData_ChestGroup::SortChestArray(
    const std::function<int(const UserData_ChestArray&, const UserData_ChestArray&)>& compare) {
  // A result of 0 counts as not less, so packs that compare equal keep their order.
  std::ranges::stable_sort(m_lstChestArray, [&](const ArrayRef& a, const ArrayRef& b) { return compare(*a, *b) < 0; });
}

void UserData_ChestGroup::RefreshEvent() {
  m_targetEventTime = 0;
  for (const ArrayRef& pack : m_lstChestArray) {
    // The pack's end is read below, so it has to be worked out first.
    pack->RefreshEvent();
    m_targetEventTime = EarlierEnd(m_targetEventTime, pack->targetEventTime());
  }
}
