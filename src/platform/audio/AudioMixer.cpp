#include "platform/audio/AudioMixer.h"

#include <algorithm>
#include <cmath>

AudioMixer::AudioMixer(std::string masterParameter) : m_master(std::make_shared<AudioFader>()) {
  m_faders.emplace(std::move(masterParameter), m_master);
}

void AudioMixer::AddGroup(std::string name, std::string parameter) {
  auto group = std::make_shared<AudioMixerGroup>();
  group->m_name = std::move(name);
  group->m_own = std::make_shared<AudioFader>();
  group->m_master = m_master;
  m_faders.emplace(std::move(parameter), group->m_own);
  m_groups.push_back(std::move(group));
}

std::shared_ptr<AudioMixerGroup> AudioMixer::FindGroup(std::string_view name) const {
  for (const auto& group : m_groups)
    if (group->Name() == name) return group;
  return nullptr;
}

bool AudioMixer::SetLevel(std::string_view parameter, float decibels) {
  const auto found = m_faders.find(parameter);
  if (found == m_faders.end() || std::isnan(decibels)) return false;
  AudioFader& fader = *found->second;
  fader.decibels = std::clamp(decibels, c_minLevel, c_maxLevel);
  fader.gain = fader.decibels == c_minLevel ? 0 : std::pow(10.0f, fader.decibels / 20);
  return true;
}

std::optional<float> AudioMixer::Level(std::string_view parameter) const {
  const auto found = m_faders.find(parameter);
  return found == m_faders.end() ? std::nullopt : std::optional(found->second->decibels);
}
