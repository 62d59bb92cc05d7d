#pragma once

#include <string>

#include "framework/pages/PageBase.h"
#include "platform/draw/Forward.h"

class UIAssetBundleDownloadPopup;
class UIBarqueIntro;
class UILoadingSlider;

// Brings the game up to date and reads all its tables, before the player enters it.
class PagePatch : public PageBase {
 public:
  void SetArgs(const PageOpenArgs& args) override { m_nextPageParam = args; }

 protected:
  void onLoadingDone() override;

 private:
  void StartPatch();
  void OnDownload(const std::string& sizeText, Action start);
  void OnPatchDone(bool isSuccess);
  void LoadTables();
  void AskForRetry();
  void ListenToDownload(bool isListening);
  void SetDownloadMsg(std::string msg);
  void SetDownloadProgress(float rate);

  Ref<Text> m_progressText;
  Ref<UILoadingSlider> m_loadingSlider;
  Ref<UIAssetBundleDownloadPopup> m_downloadPopup;
  Ref<UIBarqueIntro> m_barqueIntro;

  PageOpenArgs m_nextPageParam;  // for the next page
  SCENE_FIELDS(PageBase, m_progressText, m_loadingSlider, m_downloadPopup, m_barqueIntro)
};
