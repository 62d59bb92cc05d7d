#include "app/pages/PageTitle.h"

#include "app/UILoadingText.h"
#include "data/MasterTable_Text.h"
#include "framework/pages/AppMain.h"
#include "model/account/UserData_Account.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(PageTitle)

void PageTitle::Awake() {
  PageBase::Awake();
  const int64_t userNo = UserData_Account::userNo();
  if (m_playerID) {
    m_playerID->SetText(Format("{0} : {1}", MasterTable_Text::GetText("UI00387"), userNo));
    m_playerID->Owner().SetActive(userNo > 0);  // nobody is known until he has signed in
  }
  SetActive(m_loadingText.Get(), true);
  SetActive(m_touchToStart.Get(), false);
}

ILoadingSlider* PageTitle::loadPageSlider() {
  return m_loadingText.Get();
}

void PageTitle::onLoadingDone() {
  PageBase::onLoadingDone();
  SetActive(m_loadingText.Get(), false);
  SetActive(m_touchToStart.Get(), true);
}

void PageTitle::OnClickTouchToStart() {
  SetActive(m_touchToStart.Get(), false);
  DoLink();
}

void PageTitle::doBackKey() {
  AppMain::QuitAppMsgBox();
}
