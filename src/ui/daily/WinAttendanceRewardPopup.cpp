/*
 * Shows rewards with a title, two texts and a voice, and runs the caller's action when it is
 * closed. OpenAttendanceRewardPopup turns a day of attendance into the open parameters, with the
 * help of a table of tracks. onSetOpenArgs copies these parameters into the window and keeps the
 * action until OnClickClose. Empty texts hide their part of the window.
 */
#include "ui/daily/WinAttendanceRewardPopup.h"

#include "framework/base/ExtensionRectTransform.h"
#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"
#include "framework/sound/SoundLinker.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/WindowManager.h"
#include "model/cards/UserData_BrandNewCardPlayController.h"
#include "platform/draw/Text.h"
#include "ui/daily/AttendanceDays.h"
#include "ui/widgets/UIRewardObj.h"
#include "util/FindRow.h"

REGISTER_SCENE_CLASS(WinAttendanceRewardPopup)

namespace {
// What the popup says for one kind of attendance. The strings are ids, not the words shown.
struct Track {
  EATTENDANCE_TYPE type;
  const char *title, *voice, *topText;
};
constexpr Track c_tracks[] = {{EATTENDANCE_DAILY, "Logo_DayUserAward", "cvN00296", ""},
                              {EATTENDANCE_ACCUMULATION, "Logo_AccumulateAward", "", "ATTENDANCE00012"},
                              {EATTENDANCE_NEW_USER, "Logo_NewUserAward", "", ""},
                              {EATTENDANCE_SPECIAL_DAILY, "Logo_DayUseSpecialAward", "cvN00292", ""},
                              {EATTENDANCE_SPECIAL_ACCUMULATION, "Logo_DayUseSpecialAward", "", ""}};
constexpr float c_logoHeight = 40;

// An empty id gives an empty text without a lookup, and onSetOpenArgs then hides the part it was
// meant for.
std::string Sentence(const std::string& id, const FormatArg& about) {
  return id.empty() ? std::string() : MasterTable_TextBase::GetText(id, {Highlighted(about)});
}
}  // namespace

void WinAttendanceRewardPopup::OpenAttendanceRewardPopup(const TAttendance_Info& day, Action onClose) {
  // Stands in for a type that has no row. Its strings must be empty rather than null, because
  // std::string can't be built from a null pointer.
  constexpr Track c_unknown{.title = "", .voice = "", .topText = ""};
  const Track* found = FindRow(c_tracks, &Track::type, static_cast<EATTENDANCE_TYPE>(day.byAttendanceType));
  const Track& track = found ? *found : c_unknown;
  const TSimpleReward& reward = day.tReward;
  const auto type = static_cast<MasterData_Reward::ObjectType>(reward.byReward_Type);
  // The PID is looked up among the items just when the reward is one, since it means something
  // else for other types. Without an item the lower text stays empty.
  const MasterData_Item* item =
      type == MasterData_Reward::ObjectType::Item ? MasterTable_Item::GetData(reward.iReward_PID) : nullptr;
  WindowManager::OpenWindow<WinAttendanceRewardPopup>(std::make_shared<WinAttendanceRewardPopupOpenParam>(
      track.title, Sentence(track.topText, day.iDay),
      item ? Sentence("ATTENDANCE00004", MasterTable_TextBase::GetText(item->itemName)) : std::string(), track.voice,
      std::move(onClose),
      WinAttendanceRewardPopupOpenParam::RewardList{
          {.type = type, .pid = reward.iReward_PID, .qty = reward.iReward_Cnt}}));
}

void WinAttendanceRewardPopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  // Used when the arguments are missing or of another type, where the cast gives null. The window
  // then opens with empty texts and no rewards, and the code below needs no further checks.
  const WinAttendanceRewardPopupOpenParam none({}, {}, {}, {}, {}, {});
  const auto* given = dynamic_cast<const WinAttendanceRewardPopupOpenParam*>(args.get());
  const auto& opened = given ? *given : none;
  // Without a voice the linker isn't played, or it would repeat whatever sound it was last given.
  if (!opened.attendance_reward_voiceID.empty()) {
    m_soundAttendanceReward->ChangeSoundID(opened.attendance_reward_voiceID, false);
    m_soundAttendanceReward->Play();
  }
  ShowTitle(opened.title);
  SetActive(m_topRoot, !opened.topContent.empty());
  SetActive(m_bottomRoot, !opened.bottomContent.empty());
  SetText(m_topContent, opened.topContent);
  SetText(m_bottomContent, opened.bottomContent);
  // Copied, as the arguments are const while OnClickClose has to empty its own action.
  m_onCloseEvent = opened.onCloseEvent;
  UIRewardObj::ShowAll(opened.rewards, m_rewardObjs);
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
}

// A picture or, where there is none of that name, a text.
void WinAttendanceRewardPopup::ShowTitle(const std::string& title) {
  const bool isPicture = m_titleLogo && m_titleLogo->SetSprite(title);
  // Sets the logo to a height of 40 and lets the width follow, so pictures of different shapes
  // aren't distorted.
  if (isPicture) ExtensionRectTransform::SetSizeEqualAspectRatio(m_titleLogo->GetTransform(), c_logoHeight);
  // With a picture the text is emptied, so that no title is left beside the logo.
  SetConvCode(m_title, isPicture ? std::string() : title);
}

// What follows may open other windows, and new cards come above those.
void WinAttendanceRewardPopup::OnClickClose() {
  // The member is emptied before the action runs, so the action can't run a second time, even if
  // it leads back here. The window itself closes last, after the action and the check for new
  // cards.
  std::exchange(m_onCloseEvent, {})();
  UserData_BrandNewCardPlayController::CheckRecvBrandNewCard({});
  WinPopupBase::OnClickClose();
}
