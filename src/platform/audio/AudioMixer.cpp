/*
 * Builds a mixer from XML and turns levels in decibels into the gains that sounds are multiplied
 * by. Each parameter name leads to one fader, which the map shares with its group; the master's
 * fader is shared by all groups as well. So SetLevel changes a fader in place, and whoever holds a
 * group hears it at once, without asking the mixer again.
 */
#include "platform/audio/AudioMixer.h"

#include <algorithm>
#include <cmath>

#include "platform/core/ContentReader.h"
#include "platform/core/NumberText.h"

namespace {
// A missing attribute reads as an empty one in pugixml, so both fail alike.
std::string Need(pugi::xml_node node, const char* attribute) {
  const std::string value = node.attribute(attribute).value();
  if (value.empty()) Fail(node, Join("<", node.name(), "> needs a ", attribute));
  return value;
}
}  // namespace

std::shared_ptr<AudioMixer> AudioMixer::Read(std::string_view file, std::string_view xml, AssetSource&,
                                             std::string& error) {
  std::shared_ptr<AudioMixer> mixer;
  // Without a level attribute the fader is set to 0 decibels, a gain of 1. The mixer is captured
  // by reference, so it must be made before the first call.
  const auto setLevel = [&](pugi::xml_node node, const std::string& parameter) {
    float level = 0;
    const std::string_view text = node.attribute("level").value();
    if (!text.empty() && ReadNumbers(text, {&level, 1}) != 1) Fail(node, Join("'", text, "' is no level"));
    mixer->SetLevel(parameter, level);
  };
  const bool isRead = ReadContent(file, xml, error, [&](pugi::xml_node root) {
    if (std::string_view(root.name()) != "AudioMixer") Fail(root, "a mixer begins with <AudioMixer>");
    const std::string master = Need(root, "parameter");
    mixer = std::make_shared<AudioMixer>(master);
    setLevel(root, master);
    for (const pugi::xml_node group : root.children()) {
      if (std::string_view(group.name()) != "Group") Fail(group, Join("unknown element <", group.name(), ">"));
      const std::string parameter = Need(group, "parameter");
      // The map would keep the old fader for a name it already has, and the new group's own could
      // never be set. The master's parameter counts as taken too.
      if (mixer->Level(parameter)) Fail(group, Join(parameter, " is taken"));
      mixer->AddGroup(Need(group, "name"), parameter);
      setLevel(group, parameter);
    }
  });
  return isRead ? mixer : nullptr;
}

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

// Among groups of the same name the first one added is found.
std::shared_ptr<AudioMixerGroup> AudioMixer::FindGroup(std::string_view name) const {
  for (const auto& group : m_groups)
    if (group->Name() == name) return group;
  return nullptr;
}

bool AudioMixer::SetLevel(std::string_view parameter, float decibels) {
  const auto found = m_faders.find(parameter);
  // A NaN would pass through the clamp and end up in the gain.
  if (found == m_faders.end() || std::isnan(decibels)) return false;
  AudioFader& fader = *found->second;
  fader.decibels = std::clamp(decibels, c_minLevel, c_maxLevel);
  // 20 decibels are a factor of 10: -6 gives about 0.5, and 20 gives 10. The lowest level would
  // still give 0.0001, so it is set to a true 0.
  fader.gain = fader.decibels == c_minLevel ? 0 : std::pow(10.0f, fader.decibels / 20);
  return true;
}

std::optional<float> AudioMixer::Level(std::string_view parameter) const {
  const auto found = m_faders.find(parameter);
  return found == m_faders.end() ? std::nullopt : std::optional(found->second->decibels);
}

// Splits at the last slash, as the mixer's path may hold slashes itself: "sound/mixer/BGM" is the
// group "BGM" in "sound/mixer". Without a slash the field stays as it was; an unknown mixer or
// group leaves it null.
bool TypeOf<std::shared_ptr<AudioMixerGroup>>::Parse(void* field, std::string_view text, ValueSource& source) {
  const size_t end = text.rfind('/');
  if (end == text.npos) return false;
  const auto mixer =
      std::static_pointer_cast<AudioMixer>(source.LoadAsset(AudioMixer::c_assetKind, text.substr(0, end)));
  auto& group = *static_cast<std::shared_ptr<AudioMixerGroup>*>(field);
  group = mixer ? mixer->FindGroup(text.substr(end + 1)) : nullptr;
  return group != nullptr;
}
