#pragma once

#include "framework/windows/WinKinds.h"
#include "platform/draw/Forward.h"

// The player's account, how the game sounds and behaves, and what he wants to hear of while he is away. Every change
// holds at once.
class WinSettings : public WinPopupBase {
 protected:
  void onCreated() override;
  void onClosed() override;

 private:
  Ref<Text> m_buildVersion;
  SCENE_FIELDS(WinPopupBase, m_buildVersion)
};
