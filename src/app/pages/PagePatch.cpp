/*
 * Downloads what is new, if bundles are in use and a root to download from is set, then loads the
 * tables and opens the next page with the arguments this page was given. Both ways meet in
 * OnPatchDone: success goes on to LoadTables, failure to a question that either runs StartPatch
 * again or quits. The listeners for the download stay from StartPatch until OnPatchDone.
 */
#include "app/pages/PagePatch.h"

#include "app/CloudbarqueMain.h"
#include "app/pages/UIAssetBundleDownloadPopup.h"
#include "app/pages/UIBarqueIntro.h"
#include "framework/assets/AssetBundleManager.h"
#include "framework/base/Parts.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pages/LoadingManager.h"
#include "framework/pages/UILoadingSlider.h"
#include "model/account/UserData_Account.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(PagePatch)

void PagePatch::onLoadingDone() {
  PageBase::onLoadingDone();
  SetActive(m_loadingSlider, false);
  SetActive(m_downloadPopup, false);
  const bool isAnythingToFetch = AssetBundleManager::IsLoadAssetbundle && !AssetBundleManager::DownloadRootPath.empty();
  isAnythingToFetch ? StartPatch() : OnPatchDone(true);
}

void PagePatch::StartPatch() {
  // Listens before the patch starts, so that its first message isn't missed.
  ListenToDownload(true);
  AssetBundleManager::StartPatch({this, &PagePatch::OnDownload}, {this, &PagePatch::OnPatchDone});
  SetActive(m_loadingSlider, true);
}

void PagePatch::OnDownload(const std::string& sizeText, Action start) {
  // The intro waits for the player's consent: the popup keeps this action and runs it on Yes.
  const Action begin(this, [this, start] {
    m_barqueIntro->SetActiveFadeGroup(true);
    start();
  });
  m_downloadPopup->SetData(sizeText, begin);
}

void PagePatch::ListenToDownload(bool isListening) {
  const Delegate<void(std::string)> msg(this, &PagePatch::SetDownloadMsg);
  const Delegate<void(float)> progress(this, &PagePatch::SetDownloadProgress);
  if (isListening) {
    AssetBundleManager::AddEventDownloadMsg(msg, false);
    AssetBundleManager::AddEventDownloadProgress(progress, false);
  } else {
    AssetBundleManager::RemoveEventDownloadMsg(msg);
    AssetBundleManager::RemoveEventDownloadProgress(progress);
  }
}

void PagePatch::SetDownloadMsg(std::string msg) {
  SetText(m_progressText, msg);
}

void PagePatch::SetDownloadProgress(float rate) {
  // A rate of 0.125 is shown as "12.5%", one of 0.5 as "50%".
  ShowData(m_loadingSlider, rate, Format("{0:0.##}%", rate * 100));
}

void PagePatch::OnPatchDone(bool isSuccess) {
  ListenToDownload(false);
  isSuccess ? LoadTables() : AskForRetry();
}

void PagePatch::LoadTables() {
  SetDownloadMsg(AssetBundleManager::GetTableText("PATCH10002"));
  LoadingManager::ForceLoadingDone();
  CloudbarqueMain::ReloadAppDataAndLoadMasterTableAll();
  UserData_Account::CreateIncludeTableData();
  // Needed when there was nothing to fetch: onLoadingDone hid the slider, and StartPatch never ran
  // to show it.
  SetActive(m_loadingSlider, true);
  m_barqueIntro->SetActiveFadeGroup(false);
  LoadingManager::LoadingStart({.slider = m_loadingSlider.Get(),
                                .fnLoadingDone = {this, [this] { DoLinkWithArgs(m_nextPageParam); }},
                                .bRefreshBgAndTip = true});
}

void PagePatch::AskForRetry() {
  // OnPatchDone has already removed the listeners, so Yes can run StartPatch from its beginning
  // without adding them twice.
  WinMsgBox::OpenMessage({.idTitle = "UI00013",
                          .idMsg = AssetBundleManager::PatchErrorText(),
                          .buttonData = {{eMsgBoxButton::Yes, {this, &PagePatch::StartPatch}},
                                         {eMsgBoxButton::No, [] { CloudbarqueMain::GameQuit(); }}}});
}
