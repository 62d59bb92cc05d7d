/*
 * Shows the build's version when the settings window is created, and takes the finish-auth event
 * away when it closes.
 */
#include "ui/settings/WinSettings.h"

#include "app/signin/AuthManager.h"
#include "framework/assets/DeveloperTools.h"
#include "framework/base/Parts.h"
#include "net/protocol/AppCommon.h"
#include "platform/device/Device.h"
#include "platform/draw/Text.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(WinSettings)

void WinSettings::onCreated() {
  WinPopupBase::onCreated();
  // Three parts joined by dots: a login version 3, app version 1.2 and revision 45 read 3.1.2.45.
  SetText(m_buildVersion, Format("{0}.{1}.{2}", AppCommon::iLoginVersion, Device::Current().AppVersion(),
                                 SVNRevision::GetRevisionNumber()));
}

void WinSettings::onClosed() {
  AuthManager::RemoveFinishAuthEvent();
  WinPopupBase::onClosed();
}
