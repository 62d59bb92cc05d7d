#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "data/CBDefine.h"
#include "model/account/UserData_TimeData.h"
#include "net/records/Login.h"
#include "platform/draw/Forward.h"

// The banners of the lobby: those whose pictures have arrived, until their time is over.
class UserData_Banner : public UserData_TimeDataBaseSingletonT<UserData_Banner> {
 public:
  struct BannerData {
    EBANNER_TYPE m_type = INSIDE_LINK;
    uint8_t m_showOrder = 0;
    CBDefine::ELINK m_link = CBDefine::ELINK::NONE;
    EBANNER_LINK_WAY m_linkType = LINK_NORMAL;
    std::string m_linkUrl;
    int64_t m_bannerEndTime = 0;  // unix seconds
    std::string m_imageURL;
    std::shared_ptr<Texture> m_texture;
  };
  using BannerRef = std::shared_ptr<const BannerData>;

  static void Recv_Rpy_Login(std::vector<TBanner_UserInfo> banners);

  // Pictures are still on their way.
  static bool IsDonwloading() { return instance() && !instance()->m_expected.empty(); }
  static int Count() { return instance() ? static_cast<int>(instance()->m_lstBannderData.size()) : 0; }
  static BannerRef GetBannerData(int index);  // the first for an index beyond the list, null for an empty one
  static bool CheckExistData(const BannerRef& banner, int& index);  // -1 when it is gone

  // Called at once, and whenever banners have come or gone.
  static void AddListener(Action fn);
  static void RemoveListener(const Action& fn);

  static void Reuse();  // for the next player

 protected:
  void UpdateTime(TimeEventData& data) override;

 private:
  using Banners = std::vector<std::shared_ptr<BannerData>>;

  void FinishLoadImage(const std::shared_ptr<BannerData>& banner, std::shared_ptr<Texture> texture);
  void WaitForFirstEnd();

  Banners m_expected;  // without their pictures
  Banners m_lstBannderData;
  Event<> m_lobbyBannerPopupRefreshEvent;
};
