#pragma once

#include "framework/windows/WinKinds.h"
#include "platform/draw/Forward.h"

class SimpleTweenAniBase;
class SoundLinker;

// Base of the popups that celebrate a new level or grade. They can't be closed before all of it has been seen.
class WinLevelUpBase : public WinPopupBase {
 public:
  void ShowDesc(bool bShow) { SetActive(m_rootDetailDesc, bShow); }
  // The animation with which the window opens.
  void OnOpenAniStart();
  void OnOpenAniDone();

  void OnClickClose() override;

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  virtual void onWinOpenAniPlayStart() {}
  virtual void onWinOpenAniPlayDone() {}

 private:
  Ref<SoundLinker> m_openSound;
  Ref<SimpleTweenAniBase> m_openAni;
  Ref<SceneObject> m_rootDetailDesc, m_buttonClose;
  bool m_isPlayingOpenAni = false;
  SCENE_FIELDS(WinPopupBase, m_openSound, m_openAni, m_rootDetailDesc, m_buttonClose)
  SCENE_HANDLERS(ShowDesc)
};

class WinLevelUp : public WinLevelUpBase {
 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  Ref<Text> m_textPrevLevel, m_textCurrLevel;
  Ref<Text> m_textPrevLevelOnEfx, m_textCurrLevelOnEfx;  // the same, as they fly by
  SCENE_FIELDS(WinLevelUpBase, m_textPrevLevel, m_textCurrLevel, m_textPrevLevelOnEfx, m_textCurrLevelOnEfx)
};

// The player's ship. It can hold more stamina now.
class WinBarqueLevelUp : public WinLevelUp {
 public:
  void Close(bool bCallByCloseAll) override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  Ref<Text> m_textPrevMaxForce, m_textCurrMaxForce;
  Action m_onClosedWinLevelUp;
  SCENE_FIELDS(WinLevelUp, m_textPrevMaxForce, m_textCurrMaxForce)
};

// The player in the arena.
class WinBattleLevelUp : public WinLevelUp {
  SCENE_FIELDS(WinLevelUp)
};
