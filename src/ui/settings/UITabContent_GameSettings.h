#pragma once

#include <array>

#include "framework/controls/UITab.h"
#include "framework/sound/SoundManager.h"
#include "platform/draw/Forward.h"
#include "platform/ui/Forward.h"

// How the game sounds, and what it does by itself.
class UITabContent_GameSettings : public UITabContent {
 public:
  void OnToggleSleepMode(bool isOn);
  void OnToggleVibrationMode(bool isOn);

  void Awake() override;

 private:
  void InitVolume(size_t channel);
  void OnToggleVolume(size_t channel, bool isOn);
  void OnVolumeChanged(size_t channel, float volume);
  void ShowVolume(size_t channel);
  void Save(size_t channel) const;
  void InitPreview(size_t channel);

  Ref<Toggle> m_toggleSleepMode, m_toggleVibrationMode;
  // Music, effects, buttons, voices.
  std::vector<Ref<Toggle>> m_toggleVolumes;
  std::vector<Ref<Slider>> m_sliderVolumes;
  std::vector<Ref<Text>> m_txtVolumes;
  std::vector<Ref<Toggle>> m_toggleChatPreviews;  // by ECHAT_TYPE
  std::array<SoundVolume, 4> m_volumes;
  std::array<bool, 4> m_chatPreviews{};
  SCENE_FIELDS(UITabContent, m_toggleSleepMode, m_toggleVibrationMode, m_toggleVolumes, m_sliderVolumes, m_txtVolumes,
               m_toggleChatPreviews)
  SCENE_HANDLERS(OnToggleSleepMode, OnToggleVibrationMode)
};
