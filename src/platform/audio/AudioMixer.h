#pragma once

#include <atomic>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/core/Template.h"
#include "util/TypeOps.h"

// A fader of the mixer: its level in decibels, and what that makes of a sound.
struct AudioFader {
  float decibels = 0;
  std::atomic<float> gain = 1;  // read by the device's thread
};

// One kind of sound that is made louder and softer together: music, voices, effects.
class AudioMixerGroup {
 public:
  const std::string& Name() const { return m_name; }
  float Gain() const { return m_own->gain * m_master->gain; }

 private:
  friend class AudioMixer;
  std::string m_name;
  std::shared_ptr<AudioFader> m_own, m_master;
};

// The desk that every sound runs through: named groups below one master, their levels set by name in decibels.
//
//   <AudioMixer parameter="volumeMaster">
//     <Group name="BGM" parameter="volumeBGM" level="-6"/>
//   </AudioMixer>
class AudioMixer {
 public:
  static constexpr std::string_view c_assetKind = "mixer";
  static constexpr float c_minLevel = -80;  // silence
  static constexpr float c_maxLevel = 20;

  // Null when something is wrong; the error then names file, line and what was expected.
  static std::shared_ptr<AudioMixer> Read(std::string_view file, std::string_view xml, AssetSource& assets,
                                          std::string& error);

  explicit AudioMixer(std::string masterParameter);
  void AddGroup(std::string name, std::string parameter);
  std::shared_ptr<AudioMixerGroup> FindGroup(std::string_view name) const;

  // The level is kept within its range. False, and nothing, for an unknown parameter.
  bool SetLevel(std::string_view parameter, float decibels);
  std::optional<float> Level(std::string_view parameter) const;

 private:
  std::shared_ptr<AudioFader> m_master;
  std::map<std::string, std::shared_ptr<AudioFader>, std::less<>> m_faders;
  std::vector<std::shared_ptr<AudioMixerGroup>> m_groups;
};

// A group is written behind the path of its mixer: "sound/mixer/BGM".
template <>
struct TypeOf<std::shared_ptr<AudioMixerGroup>> : PlainValue<std::shared_ptr<AudioMixerGroup>> {
  static std::string_view Name() { return "mixer group"; }
  static bool Parse(void* field, std::string_view text, ValueSource& source);
};
