#pragma once

#include <string>

#include "framework/base/BehaviourEx.h"
#include "platform/draw/Forward.h"

// Asks before the game downloads anything. Whoever doesn't want it can't play.
class UIAssetBundleDownloadPopup : public BehaviourEx {
 public:
  void SetData(const std::string& sizeText, Action fnDownloadStart);
  void OnClickYes();
  void OnClickNo();

 private:
  Ref<Text> m_downloadSizeText;
  Action m_downloadStart;
  SCENE_FIELDS(BehaviourEx, m_downloadSizeText)
  SCENE_HANDLERS(OnClickYes, OnClickNo)
};
