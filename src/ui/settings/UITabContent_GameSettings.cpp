#include "ui/settings/UITabContent_GameSettings.h"

#include "app/CloudbarqueMain.h"
#include "framework/base/Parts.h"
#include "model/account/PlayerPrefManager.h"
#include "model/social/UserData_Chat.h"
#include "platform/draw/Text.h"
#include "platform/ui/Slider.h"
#include "platform/ui/Toggle.h"

REGISTER_SCENE_CLASS(UITabContent_GameSettings)

namespace {
struct VolumeChannel {
  SoundVolume SoundSettings::* volume;
  void (*setOn)(bool isOn);
  void (*setVolume)(float volume);
  void (*save)(bool isOn, float volume);
};
constexpr VolumeChannel c_channels[] = {
    {&SoundSettings::bgm, &SoundManager::SetVolumeOnBGM, &SoundManager::SetVolumeBGM,
     &PlayerPrefManager::SaveSoundVolumeBGM},
    {&SoundSettings::fx, &SoundManager::SetVolumeOnFX, &SoundManager::SetVolumeFX,
     &PlayerPrefManager::SaveSoundVolumeFX},
    {&SoundSettings::ui, &SoundManager::SetVolumeOnUI, &SoundManager::SetVolumeUI,
     &PlayerPrefManager::SaveSoundVolumeUI},
    {&SoundSettings::voice, &SoundManager::SetVolumeOnVoice, &SoundManager::SetVolumeVoice,
     &PlayerPrefManager::SaveSoundVolumeVoice},
};
}  // namespace

void UITabContent_GameSettings::Awake() {
  UITabContent::Awake();
  SetOn(m_toggleSleepMode, CloudbarqueMain::GetSleepModeSettings());
  SetOn(m_toggleVibrationMode, CloudbarqueMain::GetVibrationModeSettings());
  for (size_t i = 0; i < std::size(c_channels); ++i) InitVolume(i);
  for (size_t i = 0; i < m_chatPreviews.size(); ++i) InitPreview(i);
}

void UITabContent_GameSettings::OnToggleSleepMode(bool isOn) {
  CloudbarqueMain::ChangeSleepModeUse(isOn);
}
void UITabContent_GameSettings::OnToggleVibrationMode(bool isOn) {
  CloudbarqueMain::ChangeVibrationModeUse(isOn);
}

void UITabContent_GameSettings::InitVolume(size_t channel) {
  m_volumes[channel] = SoundManager::GetVolumes().*c_channels[channel].volume;
  if (channel >= std::min(m_toggleVolumes.size(), m_sliderVolumes.size())) return;
  if (Toggle* toggle = m_toggleVolumes[channel].Get()) {
    toggle->SetOn(m_volumes[channel].isOn);
    toggle->onValueChanged.Add(this, [=, this](bool isOn) { OnToggleVolume(channel, isOn); });
  }
  if (Slider* slider = m_sliderVolumes[channel].Get()) {
    slider->SetValue(m_volumes[channel].volume);
    slider->onValueChanged.Add(this, [=, this](float volume) { OnVolumeChanged(channel, volume); });
  }
  ShowVolume(channel);
}

void UITabContent_GameSettings::ShowVolume(size_t channel) {
  if (m_sliderVolumes[channel]) m_sliderVolumes[channel]->SetInteractable(m_volumes[channel].isOn);
  if (channel < m_txtVolumes.size()) SetText(m_txtVolumes[channel], static_cast<int>(m_volumes[channel].volume * 100));
}
void UITabContent_GameSettings::Save(size_t channel) const {
  c_channels[channel].save(m_volumes[channel].isOn, m_volumes[channel].volume);
}

void UITabContent_GameSettings::OnToggleVolume(size_t channel, bool isOn) {
  if (isOn == m_volumes[channel].isOn) return;
  m_volumes[channel].isOn = isOn;
  ShowVolume(channel);
  c_channels[channel].setOn(isOn);
  Save(channel);
}
void UITabContent_GameSettings::OnVolumeChanged(size_t channel, float volume) {
  if (volume == m_volumes[channel].volume) return;
  m_volumes[channel].volume = volume;
  ShowVolume(channel);
  c_channels[channel].setVolume(volume);
  Save(channel);
}

void UITabContent_GameSettings::InitPreview(size_t channel) {
  const auto type = static_cast<uint8_t>(channel);
  m_chatPreviews[channel] = UserData_Chat::GetActivePreviewType(type);
  if (channel >= m_toggleChatPreviews.size() || !m_toggleChatPreviews[channel]) return;
  m_toggleChatPreviews[channel]->SetOn(m_chatPreviews[channel]);
  m_toggleChatPreviews[channel]->onValueChanged.Add(this, [=, this](bool isOn) {
    if (isOn == m_chatPreviews[channel]) return;
    m_chatPreviews[channel] = isOn;
    UserData_Chat::SetActivePreviewType(type, isOn);
  });
}
