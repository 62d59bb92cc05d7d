#pragma once

#include "framework/pages/PageBase.h"
#include "platform/draw/Forward.h"

class UILoadingText;

// The game's name before the sky. A touch leads on to signing in.
class PageTitle : public PageBase {
 public:
  void OnClickTouchToStart();

  ILoadingSlider* loadPageSlider() override;

  void Awake() override;

 protected:
  void onLoadingDone() override;
  void doBackKey() override;

 private:
  static void TellOfHome();

  Ref<UILoadingText> m_loadingText;
  Ref<SceneObject> m_touchToStart;
  Ref<Text> m_playerID;
  SCENE_FIELDS(PageBase, m_loadingText, m_touchToStart, m_playerID)
  SCENE_HANDLERS(OnClickTouchToStart)
};
