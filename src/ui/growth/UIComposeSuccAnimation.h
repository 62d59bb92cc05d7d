#pragma once

#include "framework/base/BehaviourEx.h"
#include "ui/growth/IWinCardCompose.h"

// A small feast before a page tells how a card has grown. Base of all of them: an effect is shown, and then the page is
// told, once for each play.
class UIComposeSuccAnimation : public BehaviourEx, public IComposeSuccAnimation {
 public:
  void InitAnimation(IWinCardCompose& page, UserData_ComposeBase& record) override;
  void Play() override;
  void ShowEffect(bool bShow) { SetActive(m_efxRoot, bShow); }
  void OnDisable() override;

 protected:
  virtual void OnInitAnimation(UserData_ComposeBase&) {}
  virtual void OnPlayStart();
  virtual void OnAnimationPlayDone();

 private:
  Routine WaitForEffect();

  Ref<SceneObject> m_efxRoot;
  float m_efxPlayTime = 0;  // seconds; 0: until the effect says that it is over
  Ref<IWinCardCompose> m_winCardComposeRef;
  SCENE_FIELDS(BehaviourEx, m_efxRoot, m_efxPlayTime)
};
