/*
 * Turns the login's banner records into banners and asks for their pictures, and shows each one
 * once its picture is there and until its time ends. A banner waits in m_expected and moves to
 * m_lstBannderData in FinishLoadImage, or is dropped when no picture came. One timer, set to the
 * earliest end in both lists, removes what is over. Listeners hear when the last expected picture
 * has been answered and when the timer is done.
 */
#include "app/pictures/UserData_Banner.h"

#include <algorithm>
#include <tuple>

#include "app/pictures/BannerImageManager.h"

namespace {
// The server sends the seconds that remain, which become a fixed end by this clock: 60 left at
// 1000 ends at 1060.
std::shared_ptr<UserData_Banner::BannerData> MakeBanner(const TBanner_UserInfo& info) {
  return std::make_shared<UserData_Banner::BannerData>(
      UserData_Banner::BannerData{.m_type = static_cast<EBANNER_TYPE>(info.byBannerType),
                                  .m_showOrder = info.byShowOrder,
                                  .m_link = static_cast<CBDefine::ELINK>(info.byContentsType),
                                  .m_linkType = static_cast<EBANNER_LINK_WAY>(info.byLinkType),
                                  .m_linkUrl = info.strOutsideLinkAddr,
                                  .m_bannerEndTime = TimeUtil::DateTimeToUnixTimestamp() + info.lBannerEndRemainTime,
                                  .m_imageURL = info.strFileName,
                                  .m_texture = nullptr});
}

bool IsOver(const std::shared_ptr<UserData_Banner::BannerData>& banner) {
  return banner->m_bannerEndTime <= TimeUtil::DateTimeToUnixTimestamp();
}
}  // namespace

void UserData_Banner::Recv_Rpy_Login(std::vector<TBanner_UserInfo> banners) {
  if (!instance()) return;
  Banners& expected = instance()->m_expected;
  expected.clear();
  instance()->m_lstBannderData.clear();
  // This sets the order of the requests; the list that is shown fills in the order of arrival.
  std::ranges::stable_sort(banners, {}, [](const TBanner_UserInfo& info) {
    return std::tuple(info.byShowOrder, info.lBannerEndRemainTime);
  });
  for (const TBanner_UserInfo& info : banners) {
    const auto made = MakeBanner(info);
    // Records with the same picture become one banner, which keeps the link of the first and the
    // latest end: 1060 and 1200 give 1200.
    const auto same = std::ranges::find(expected, made->m_imageURL, &BannerData::m_imageURL);
    if (same == expected.end())
      expected.push_back(made);
    else
      (*same)->m_bannerEndTime = std::max((*same)->m_bannerEndTime, made->m_bannerEndTime);
  }
  instance()->WaitForFirstEnd();
  if (expected.empty()) return instance()->m_lobbyBannerPopupRefreshEvent.Raise();
  // FinishLoadImage erases from m_expected, which would break a loop running over it.
  const Banners all = expected;  // some may be answered at once
  for (const auto& banner : all)
    BannerImageManager::EnqueueDownload_BannerImage(
        banner->m_imageURL,
        {instance(), [banner](std::shared_ptr<Texture> texture) { instance()->FinishLoadImage(banner, texture); }});
}

void UserData_Banner::FinishLoadImage(const std::shared_ptr<BannerData>& banner, std::shared_ptr<Texture> texture) {
  // The lists are cleared by a new login and by Reuse, so a late picture finds its banner gone and
  // is ignored.
  if (!std::erase(m_expected, banner)) return;  // of an earlier login
  banner->m_texture = std::move(texture);
  if (banner->m_texture && !IsOver(banner)) m_lstBannderData.push_back(banner);
  if (m_expected.empty()) m_lobbyBannerPopupRefreshEvent.Raise();
}

// Banners without pictures count too, so a later arrival needn't set the timer again. With ends at
// 100 and 160 and the time at 100, the first is skipped and 160 is set; 0 means that there is
// nothing to wait for.
void UserData_Banner::WaitForFirstEnd() {
  int64_t first = 0;
  for (const Banners* list : {&m_expected, &m_lstBannderData})
    for (const auto& banner : *list)
      if (!IsOver(banner) && (!first || banner->m_bannerEndTime < first)) first = banner->m_bannerEndTime;
  SetTimeValue(first);
}

void UserData_Banner::UpdateTime(TimeEventData& data) {
  UserData_TimeDataBaseSingletonT::UpdateTime(data);
  if (!data.isDone()) return;
  std::erase_if(m_lstBannderData, IsOver);
  m_lobbyBannerPopupRefreshEvent.Raise();
  // After the removal, so that the timer goes on to the next end.
  WaitForFirstEnd();
}

UserData_Banner::BannerRef UserData_Banner::GetBannerData(int index) {
  if (Count() == 0) return nullptr;
  return instance()->m_lstBannderData[index >= 0 && index < Count() ? index : 0];
}

bool UserData_Banner::CheckExistData(const BannerRef& banner, int& index) {
  index = -1;
  for (int i = 0; i < Count() && index < 0; ++i)
    if (instance()->m_lstBannderData[i] == banner) index = i;
  return index >= 0;
}

void UserData_Banner::AddListener(Action fn) {
  if (!instance()) return;
  instance()->m_lobbyBannerPopupRefreshEvent.Add(fn);
  fn();
}

void UserData_Banner::RemoveListener(const Action& fn) {
  if (instance()) instance()->m_lobbyBannerPopupRefreshEvent.Remove(fn);
}

void UserData_Banner::Reuse() {
  if (!instance()) return;
  instance()->m_expected.clear();
  instance()->m_lstBannderData.clear();
  instance()->m_lobbyBannerPopupRefreshEvent.RemoveAll();
  StopTimer();
}
