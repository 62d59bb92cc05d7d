#include "framework/sound/SoundAdjustVolume.h"

#include "framework/sound/SoundManager.h"

REGISTER_SCENE_CLASS(SoundAdjustVolume)

void SoundAdjustVolume::OnEnable() {
  SoundManager::AdjustMasterVolume(m_adjustRate);
}

void SoundAdjustVolume::OnDisable() {
  SoundManager::AdjustMasterVolume(1);
}
