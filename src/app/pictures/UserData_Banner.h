#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "data/CBDefine.h"
#include "net/records/Login.h"
#include "platform/draw/Forward.h"
#include "util/Delegate.h"

// The banners of the lobby: those whose pictures have arrived, until their time is over.
class UserData_Banner {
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

  static void Recv_Rpy_Login(const std::vector<TBanner_UserInfo>&) {}
  static bool IsDonwloading() { return false; }
  static int Count() { return 0; }
};
