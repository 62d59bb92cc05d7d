#pragma once

#include "framework/sound/SimpleSound.h"
#include "util/TypeOps.h"

// What a panel sounds like as it slides open and shut:
//
//   <slideOpenSound openSoundID="se0006" closeSoundID="se0007"/>
class UISlideOpenSound {
 public:
  void InitSoundData() {
    openSoundID.InitSoundData();
    closeSoundID.InitSoundData();
  }
  void Play(bool bOpen) { (bOpen ? openSoundID : closeSoundID).Play(); }

  SimpleSoundUI openSoundID, closeSoundID;
  SCENE_RECORD(openSoundID, closeSoundID)
};
