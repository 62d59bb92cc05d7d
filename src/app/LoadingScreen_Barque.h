#pragma once

#include "app/UILoadingText.h"
#include "framework/pages/LoadingScreen.h"
#include "framework/texts/Forward.h"

// What the loading screen shows this time, in place of something by chance.
struct LoadingScreen_BarqueParam : ILoadingStartParam {
  int pidLoadingImage = 0;  // of Loading_Image_Table
  std::string tipTextCode;
};

// While the game loads, the player looks at one of the harbours and learns something.
class LoadingScreen_Barque : public LoadingScreenBase {
 public:
  ILoadingSlider* loadingSlider() override { return m_loadingText.Get(); }
  void OpenWithoutLoadingSlider() override;
  void ApplyLoadingParam(bool bRefreshBgAndTip, const std::shared_ptr<ILoadingStartParam>& args) override;
  void OnLoadingDone() override;

 private:
  Ref<UILoadingText> m_loadingText;
  Ref<RawImage> m_rawImgBackground, m_rawImgCharacter;
  Ref<UITextConverter> m_txtTip;
  SCENE_FIELDS(LoadingScreenBase, m_loadingText, m_rawImgBackground, m_rawImgCharacter, m_txtTip)
};
