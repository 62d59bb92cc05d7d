/*
 * Shows the lobby's banners in turn, on two places that slide past each other. While enabled it
 * listens to the banner list, and each change there restarts the timed rotation. The timer and the
 * arrows both go through Turn, which swaps the places and lets Show fill the new one. A click on
 * the banner opens a game window, the browser or a web view, depending on the banner's type.
 */
#include "ui/lobby/UILobbyEventPopup.h"

#include <filesystem>

#include "app/CloudbarqueMain.h"
#include "app/LobbyContext.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UITextConverter.h"
#include "framework/tweens/SimpleTweenKinds.h"
#include "model/account/UserData_Account.h"
#include "platform/device/Device.h"
#include "platform/draw/Image.h"
#include "ui/common/WinWebView.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UILobbyEventPopup)

namespace {
constexpr double c_rest = 6;  // seconds for each banner
constexpr float c_slideTime = 0.5f;

// Makes a text id from the file name alone: a picture at "a/spring.png" asks for "BANNER_spring".
// Without such a text the caption is empty.
std::string CaptionOf(const UserData_Banner::BannerData& banner) {
  const std::string id = "BANNER_" + std::filesystem::path(banner.m_imageURL).stem().string();
  return MasterTable_TextBase::TryGetText(id) ? id : std::string();
}

// A normal link is used as it stands. Others are patterns that take the user number and its MD5
// string; one that can't be filled in gives an empty address, and the click then does nothing.
std::string AddressOf(const UserData_Banner::BannerData& banner) {
  if (banner.m_linkType == LINK_NORMAL) return banner.m_linkUrl;
  return TryFormat(banner.m_linkUrl, UserData_Account::userNo(), UserData_Account::GetUserNoMD5_String())
      .value_or(std::string());
}
}  // namespace

// There as long as the banners can be seen.
struct UILobbyEventPopup::Answers final : LobbyBannerContext {
  bool reqArenaPacket() const override { return isArenaWanted; }
  void ForgetArenaPacket() override { isArenaWanted = false; }
  bool isArenaWanted = false;
};

void UILobbyEventPopup::OnEnable() {
  m_answers = std::make_shared<Answers>();
  UserData_Banner::AddListener({this, &UILobbyEventPopup::Refresh});
}

void UILobbyEventPopup::OnDisable() {
  UserData_Banner::RemoveListener({this, &UILobbyEventPopup::Refresh});
  m_rotation.Stop();
  m_answers.reset();
}

void UILobbyEventPopup::Refresh() {
  const int count = UserData_Banner::Count();
  SetActive(m_contents, count > 0);
  SetActive(m_objArrowButtonsRoot, count > 1);
  // The banner on show stays if the new list still has it, so a refresh doesn't throw the player
  // back to the first.
  if (count > 0 && !UserData_Banner::CheckExistData(m_currentNoticeBanner, m_eventBannerIdx)) Show(0);
  StartRotation();
}

void UILobbyEventPopup::Show(int index) {
  m_eventBannerIdx = index;
  m_currentNoticeBanner = UserData_Banner::GetBannerData(index);
  if (m_textureIdx >= m_lstEventBanners.size() || !m_currentNoticeBanner) return;
  const sEventBanner& place = m_lstEventBanners[m_textureIdx];
  if (place.m_image) place.m_image->SetTexture(m_currentNoticeBanner->m_texture);
  if (place.m_caption) place.m_caption->SetConvCode(CaptionOf(*m_currentNoticeBanner));
}

// The next banner comes in from the right, the one before from the left.
void UILobbyEventPopup::Turn(eWay way) {
  const int count = UserData_Banner::Count();
  // With fewer than two banners there is nothing to turn to, and 1 - m_textureIdx needs exactly
  // two places.
  if (count < 2 || m_lstEventBanners.size() != 2) return;
  const sEventBanner& old = m_lstEventBanners[m_textureIdx];
  m_textureIdx = 1 - m_textureIdx;
  const sEventBanner& next = m_lstEventBanners[m_textureIdx];
  // Going back adds count - 1 rather than taking 1 away, so the index never gets negative: of 3
  // banners, the one before 0 is (0 + 2) % 3 = 2.
  Show((m_eventBannerIdx + (way == eWay::Next ? 1 : count - 1)) % count);

  // With a width of 600, Next slides the new banner from 600 to 0 and the old one from 0 to -600;
  // Prev mirrors both.
  const float width = next.m_gameObj->GetTransform().Size().x, offset = way == eWay::Next ? width : -width;
  const auto slide = [](const sEventBanner& place, float from, float to, bool isSeenAfterwards) {
    const auto end = [object = place.m_gameObj, isSeenAfterwards](bool) {
      BehaviourEx::SetActive(object, isSeenAfterwards);
    };
    place.m_gameObj->SetActive(true);
    place.m_twPos->tweenTarget()->SetPosFrom({from, 0, 0});
    place.m_twPos->tweenTarget()->SetPosTo({to, 0, 0});
    // The places change roles with each turn, so a listener left from the last one would set the
    // wrong visibility at the end.
    place.m_twPos->RemoveAllPlayDoneListeners();
    place.m_twPos->SetValues(false, false, c_slideTime, false, {end});
    place.m_twPos->Play(true);
  };
  slide(next, offset, 0, true);
  slide(old, 0, -offset, false);
}

void UILobbyEventPopup::StartRotation() {
  m_rotation.Stop();
  if (UserData_Banner::Count() > 1) m_rotation = StartRoutine(Co_RotationImage());
}

Routine UILobbyEventPopup::Co_RotationImage() {
  while (true) {
    co_await Seconds(c_rest);
    // Calls Turn and not OnClickArrow, whose StartRotation would stop this very routine.
    Turn(eWay::Next);
  }
}

void UILobbyEventPopup::OnClickArrow(eWay way) {
  // Both places slide for the same time, so the first one tells whether a turn is still under way.
  // A press during it is dropped.
  if (m_lstEventBanners.empty() || m_lstEventBanners.front().m_twPos->isPlaying()) return;
  Turn(way);
  // Begins the rest anew, so that the banner just chosen stays for its full time.
  StartRotation();
}

void UILobbyEventPopup::OnClick_Banner() {
  if (!m_currentNoticeBanner) return;
  const UserData_Banner::BannerData& banner = *m_currentNoticeBanner;
  if (banner.m_type == INSIDE_LINK) {
    // Set before the window opens, and also set to false for other targets, so an earlier wish for
    // the arena doesn't linger.
    m_answers->isArenaWanted = banner.m_link == CBDefine::ELINK::ARENA;
    return CloudbarqueMain::OpenWindow(banner.m_link);
  }
  const std::string address = banner.m_linkUrl.empty() ? std::string() : AddressOf(banner);
  if (address.empty()) return;
  if (banner.m_type == OUTSIDE_WEB_PAGE_LINK)
    Device::Current().OpenAddress(address);
  else
    WinWebView::OpenWebView(address);
}
