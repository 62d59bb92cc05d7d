#pragma once

#include "framework/sound/SoundLinker.h"
#include "framework/windows/WinKinds.h"

// Base of the pages that the menu leads to.
class WinMenuPageCloudbarqueBase : public WinMenuPageBase {
 public:
  // From the page's template. Silent where a tutorial has brought the player, or is about to.
  void PlayWindowOpenSound();

 private:
  Ref<SoundLinker> m_winOpenSoundLinker;
  SCENE_FIELDS(WinMenuPageBase, m_winOpenSoundLinker)
  SCENE_HANDLERS(PlayWindowOpenSound)
};

// Marks the windows on the way into a battle.
class IWinBattleSub {
 protected:
  ~IWinBattleSub() = default;
};

// Base of those from which the player goes into battles: whoever comes back has chosen none.
class WinMenuWithBattleDataBase : public WinMenuPageCloudbarqueBase {
 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  SCENE_FIELDS(WinMenuPageCloudbarqueBase)
};
