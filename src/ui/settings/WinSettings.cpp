#include "ui/settings/WinSettings.h"

#include "app/signin/AuthManager.h"
#include "framework/assets/DeveloperTools.h"
#include "framework/texts/UICommon.h"
#include "net/protocol/AppCommon.h"
#include "platform/device/Device.h"
#include "platform/draw/Text.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(WinSettings)

void WinSettings::onCreated() {
  WinPopupBase::onCreated();
  UICommon::SetText(m_buildVersion.Get(), Format("{0}.{1}.{2}", AppCommon::iLoginVersion,
                                                 Device::Current().AppVersion(), SVNRevision::GetRevisionNumber()));
}

void WinSettings::onClosed() {
  AuthManager::RemoveFinishAuthEvent();
  WinPopupBase::onClosed();
}
