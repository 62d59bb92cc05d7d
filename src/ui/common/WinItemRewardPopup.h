#pragma once

#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"

class UIItemRewardList;

// What the player has just received: from a mail, a quest, an event or the war.
class WinItemRewardPopup : public WinPopupBase {
 public:
  void OnClickClose() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  Ref<UITextConverter> m_title;
  Ref<UIItemRewardList> m_rewardList;
  Action m_buttonEvent;
  SCENE_FIELDS(WinPopupBase, m_title, m_rewardList)
};
