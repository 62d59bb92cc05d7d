/*
 * Shows the title and the player's number, and puts the touch prompt in place of the loading text
 * when loading is done. Then it asks HomeContext whether something stands in the way or was lost,
 * and opens at most one message. A touch follows the link to the next page.
 */
#include "app/pages/PageTitle.h"

#include "app/UILoadingText.h"
#include "data/MasterTable_Text.h"
#include "framework/base/TimeUtil.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pages/AppMain.h"
#include "model/account/UserData_Account.h"
#include "net/links/HomeContext.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(PageTitle)

void PageTitle::Awake() {
  PageBase::Awake();
  const int64_t userNo = UserData_Account::userNo();
  m_playerID->SetText(Format("{0} : {1}", MasterTable_Text::GetText("UI00387"), userNo));
  m_playerID->Owner().SetActive(userNo > 0);  // nobody is known until he has signed in
  SetActive(m_loadingText, true);
  SetActive(m_touchToStart, false);
}

ILoadingSlider* PageTitle::loadPageSlider() {
  return m_loadingText.Get();
}

void PageTitle::onLoadingDone() {
  PageBase::onLoadingDone();
  SetActive(m_loadingText, false);
  SetActive(m_touchToStart, true);
  TellOfHome();
}

void PageTitle::TellOfHome() {
  HomeContext& home = HomeContext::Current();
  const auto tell = [](std::string idMsg, std::string what, MsgBoxButtonData button) {
    WinMsgBox::OpenMessage({.idMsg = std::move(idMsg),
                            .argsMsg = {std::move(what)},
                            .buttonData = {std::move(button)},
                            .idxCancelButton = 0});
  };
  // A hindrance goes before a loss, and its only button quits the game.
  if (const std::string why = home.Hindrance(); !why.empty())
    tell("TITLE_003", why, {eMsgBoxButton::Quit, &AppMain::GameQuit});
  else if (const auto since = home.LostSince())
    tell(*since ? "TITLE_004" : "TITLE_005", Format("{0:yyyy-MM-dd HH:mm}", TimeUtil::UNIXtoDateTime(*since)),
         {eMsgBoxButton::OK, [] { HomeContext::Current().LossIsKnown(); }});
}

void PageTitle::OnClickTouchToStart() {
  // Hidden first, so that a second touch can't follow the link again.
  SetActive(m_touchToStart, false);
  DoLink();
}

void PageTitle::doBackKey() {
  AppMain::QuitAppMsgBox();
}
