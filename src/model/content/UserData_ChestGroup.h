#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "model/content/ChestPicture.h"
#include "model/content/UserData_ChestData.h"
#include "util/OrderedMap.h"

// A card pack and all that is offered of it, by kind of summon (EGACHA_SUMMON_TYPE). The player looks at one kind at a
// time.
class UserData_ChestArray {
 public:
  using ChestRef = std::shared_ptr<UserData_ChestData>;
  using ChestList = std::vector<ChestRef>;

  explicit UserData_ChestArray(int packPID);

  int PackPID() const { return m_packPID; }
  int Count() const;  // of offers
  ChestList GetList(uint8_t summonType) const;
  ChestRef TryGet(uint8_t summonType, int gachaPID) const;
  void IterateChests(const std::function<void(const ChestRef&)>& fn) const;
  void Add(const ChestRef& chest);
  void Remove(int gachaPID);

  int summonTypeCount() const { return static_cast<int>(m_lstSummonType.size()); }
  uint8_t GetCurSummonType();
  uint8_t ResetSummonTypeIdx();
  uint8_t MoveNextSummonType();
  uint8_t GetNextSummonType() const;            // stays where it is
  bool ContainsSummonType(uint8_t summonType);  // and goes there

  // An event of its offers, and when the first one ends, in Unix seconds; 0 for never.
  bool exsitEvent() const { return m_eventMark != EGACHA_EVENT_NONE; }
  const std::string& eventName() const { return m_eventName; }
  int64_t targetEventTime() const { return m_targetEventTime; }
  void RefreshEvent();

  const std::shared_ptr<Texture>& tabImg() const { return m_tabImg.GetTexture(); }
  const std::shared_ptr<Texture>& bannerImg() const { return m_bannerImg.GetTexture(); }
  void SetEventLoadTabImg(ChestPicture::LoadEvent onLoad) { m_tabImg.SetLoadEvent(std::move(onLoad)); }
  void RemoveEventLoadTabImg(const ChestPicture::LoadEvent& onLoad) { m_tabImg.RemoveLoadEvent(onLoad); }
  void SetEventLoadBannerImg(ChestPicture::LoadEvent onLoad) { m_bannerImg.SetLoadEvent(std::move(onLoad)); }
  void LoadTabImage() { m_tabImg.Load(); }
  void LoadBannerImage() { m_bannerImg.Load(); }

 private:
  const int m_packPID;
  OrderedMap<uint8_t, ChestList> m_dicChestData;
  std::vector<uint8_t> m_lstSummonType;  // as they are shown
  size_t m_idxSummonType = 0;
  std::string m_eventName;
  EGACHA_EVENT_MARK m_eventMark = EGACHA_EVENT_NONE;
  int64_t m_targetEventTime = 0;
  ChestPicture m_tabImg, m_bannerImg;
};

// Card packs that are offered together (EGACHA_TYPE).
class UserData_ChestGroup {
 public:
  using ArrayRef = std::shared_ptr<UserData_ChestArray>;

  explicit UserData_ChestGroup(int gachaType);

  int gachaType() const { return m_gachaType; }
  int Count() const { return static_cast<int>(m_lstChestArray.size()); }
  ArrayRef Item(int index) const;
  ArrayRef TryGet(int packPID) const;
  int GetHigherPidDataIndex() const;  // of the newest pack
  // The items that something here can be paid with.
  std::vector<int> GetUsePayTypeList() const;
  int payGroupCount() const { return static_cast<int>(GetUsePayTypeList().size()); }

  void Add(const UserData_ChestArray::ChestRef& chest);
  void Remove(const UserData_ChestData& chest);
  void SortChestArrayByPID(bool isAscending);
  // By a comparison that is negative when the first comes first.
  void SortChestArray(const std::function<int(const UserData_ChestArray&, const UserData_ChestArray&)>& compare);

  int64_t targetEventTime() const { return m_targetEventTime; }  // as that of a pack
  void RefreshEvent();

  const std::shared_ptr<Texture>& mainBannerImg() const { return m_mainBannerImg.GetTexture(); }
  const std::shared_ptr<Texture>& logoImg() const { return m_titleImg.GetTexture(); }
  void SetEventLoadMainBanner(ChestPicture::LoadEvent onLoad) { m_mainBannerImg.SetLoadEvent(std::move(onLoad)); }
  void RemoveEventLoadMainBanner(const ChestPicture::LoadEvent& onLoad) { m_mainBannerImg.RemoveLoadEvent(onLoad); }
  void SetEventLoadGachaTitleImage(ChestPicture::LoadEvent onLoad) { m_titleImg.SetLoadEvent(std::move(onLoad)); }

 private:
  const int m_gachaType;
  std::vector<ArrayRef> m_lstChestArray;
  int64_t m_targetEventTime = 0;
  ChestPicture m_mainBannerImg, m_titleImg;
};
