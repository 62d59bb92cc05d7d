/*
 * Leaves the page once both the loading and the logo's play are done. Either may end first, so
 * each sets its own flag and then asks CheckReadyToNextPage.
 */
#include "app/pages/PageLogo.h"

#include "app/CloudbarqueMain.h"
#include "framework/pages/LoadingManager.h"

REGISTER_SCENE_CLASS(PageLogo)

void PageLogo::Awake() {
  PageBase::Awake();
  CloudbarqueMain::PreloadMasterTables();
  LoadingManager::BackGroundLoadingStart({this, &PageLogo::onLoadingDone});
}

void PageLogo::onLoadingDone() {
  PageBase::onLoadingDone();
  m_isLoaded = true;
  CheckReadyToNextPage();
}

void PageLogo::OnFadeInDone() {
  m_isLogoPlayDone = true;
  CheckReadyToNextPage();
}

void PageLogo::CheckReadyToNextPage() {
  if (m_isLoaded && m_isLogoPlayDone) DoLink();
}
