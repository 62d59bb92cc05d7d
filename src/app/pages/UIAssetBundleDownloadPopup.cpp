/*
 * Shows the size of the download and keeps the action that starts it. Yes hides the popup and runs
 * that action, No quits the game.
 */
#include "app/pages/UIAssetBundleDownloadPopup.h"

#include "app/CloudbarqueMain.h"
#include "framework/base/Parts.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UIAssetBundleDownloadPopup)

void UIAssetBundleDownloadPopup::SetData(const std::string& sizeText, Action fnDownloadStart) {
  m_downloadStart = std::move(fnDownloadStart);
  SetText(m_downloadSizeText, sizeText);
  SetActive(true);
}

void UIAssetBundleDownloadPopup::OnClickYes() {
  SetActive(false);
  m_downloadStart();
}

void UIAssetBundleDownloadPopup::OnClickNo() {
  CloudbarqueMain::GameQuit();
}
