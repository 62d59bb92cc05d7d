/*
 * Lists rewards under a title chosen by where they came from. Closing runs the opener's event,
 * then the check for new cards, and only then closes the window.
 */
#include "ui/common/WinItemRewardPopup.h"

#include "app/open/ItemWindows.h"
#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "model/cards/UserData_BrandNewCardPlayController.h"
#include "ui/widgets/UIRewardCell.h"

REGISTER_SCENE_CLASS(WinItemRewardPopup)

using OPEN_TYPE = WinItemRewardPopupOpenParam::OPEN_TYPE;

void WinItemRewardPopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  // Emptied before the arguments are looked at, so that an event from an earlier opening can't run
  // when they are of another type.
  m_buttonEvent = {};
  const auto* opened = dynamic_cast<const WinItemRewardPopupOpenParam*>(args.get());
  if (!opened) return;
  SetConvCode(m_title, opened->openType == OPEN_TYPE::MAIL    ? "MAIL00006"
                       : opened->openType == OPEN_TYPE::QUEST ? "MAIL00005"
                                                              : "UI00288");
  ShowData(m_rewardList, opened->rewardList);
  m_buttonEvent = opened->buttonEvent;
}

// New cards come above this window, which then isn't there any more when they have been seen.
void WinItemRewardPopup::OnClickClose() {
  // The member is emptied before the event runs, so a second click doesn't run it again.
  std::exchange(m_buttonEvent, {})();
  UserData_BrandNewCardPlayController::CheckRecvBrandNewCard({});
  WinPopupBase::OnClickClose();
}
