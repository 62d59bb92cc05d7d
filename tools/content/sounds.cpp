// Plays a score on small instruments and writes it down as a WAV file.
//
// sound_maker SCORE WAV. Each line of a score is struck on one instrument: when, the instrument, the notes one after
// another (C4 is middle C, F#4 a half tone above F4, a dot is a rest), how loud (0 to 1). "0,48 wood C4 . E4 0.3" is
// played at 0 and again at 48. Two lines may stand before the notes:
//
//     beat 0.3     the seconds in a beat, in which times and steps are counted; 1 unless it is said
//     loop 144     the beats after which the music begins anew; what still rings then is heard in the next round
#include <algorithm>
#include <cmath>
#include <cstdint>
#include <cstdio>
#include <fstream>
#include <map>
#include <numbers>
#include <random>
#include <ranges>
#include <sstream>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "util/ParseNumber.h"

namespace {
using Samples = std::vector<double>;

constexpr uint32_t c_rate = 48000;

struct Partial {
  double ratio;  // its pitch as a multiple of the note's
  double level;
  double fade;  // the seconds in which it fades to a third
};

struct Instrument {
  std::vector<Partial> partials;
  double knock;   // the noise of the mallet
  double attack;  // the seconds until the note is there
};

// A bar of wood, a bowl and a small cap of brass, a felt pad, a harp, a horn in the distance.
const std::map<std::string, Instrument, std::less<>> c_instruments{
    {"wood", {{{1, 1, 0.05}, {2.76, 0.3, 0.018}, {5.4, 0.1, 0.007}}, 0.12, 0.0015}},
    {"brass",
     {{{1, 0.8, 0.32}, {1.003, 0.2, 0.4}, {2, 0.25, 0.2}, {2.76, 0.16, 0.12}, {5.4, 0.05, 0.04}}, 0.02, 0.004}},
    {"cap", {{{1, 1, 0.05}, {2.76, 0.3, 0.03}, {5.4, 0.08, 0.012}}, 0.02, 0.002}},
    {"felt", {{{1, 1, 0.05}, {1.5, 0.35, 0.03}}, 0, 0.006}},
    {"harp", {{{1, 1, 0.6}, {2, 0.35, 0.3}, {3, 0.15, 0.15}, {4, 0.06, 0.08}}, 0.01, 0.004}},
    {"horn", {{{1, 0.7, 0.7}, {1.002, 0.3, 0.8}, {2, 0.3, 0.5}, {3, 0.1, 0.3}}, 0, 0.09}},
};

size_t Count(double seconds) {
  return static_cast<size_t>(std::nearbyint(seconds * c_rate));
}

double Number(std::string_view text) {
  const auto number = ParseNumber<double>(text);
  if (!number || *number < 0) throw std::invalid_argument(std::string(text));
  return *number;
}

double Pitch(std::string_view note) {
  constexpr std::string_view c_halfTones = "C D EF G A B";
  const size_t halfTone = c_halfTones.find(note.front());
  const bool isSharp = note.size() == 3 && note[1] == '#';
  if (halfTone == std::string_view::npos || note.size() != 2u + isSharp) throw std::invalid_argument(std::string(note));
  return 440 *
         std::pow(2, (static_cast<double>(halfTone) + isSharp + 12 * Number(note.substr(note.size() - 1)) - 57) / 12);
}

// The seed of a pitch's dice. It has an odd way of its own, so that every knock sounds as it always has.
class PitchSeed {
 public:
  using result_type = uint32_t;

  explicit PitchSeed(double pitch) {
    int exponent = 0;
    const auto digits = static_cast<uint64_t>(std::ldexp(std::frexp(pitch, &exponent), 53));
    const int turn = (exponent + 8) % 61;
    const uint64_t folded = (digits << turn & ((uint64_t{1} << 61) - 1)) | digits >> (61 - turn);
    m_key = {static_cast<uint32_t>(folded)};
    if (folded >> 32) m_key.push_back(static_cast<uint32_t>(folded >> 32));
  }

  template <class It>
  void generate(It state, It end) const {
    const auto size = static_cast<uint32_t>(end - state);
    const auto before = [&](uint32_t i) { return state[i - 1] ^ state[i - 1] >> 30; };
    state[0] = 19650218;
    for (uint32_t i = 1; i < size; ++i) state[i] = 1812433253 * before(i) + i;
    uint32_t i = 1;
    const auto next = [&] {
      if (++i < size) return;
      state[0] = state[size - 1];
      i = 1;
    };
    for (uint32_t step = 0; step < size; ++step, next()) {
      const uint32_t j = step % m_key.size();
      state[i] = (state[i] ^ before(i) * 1664525) + m_key[j] + j;
    }
    for (uint32_t step = 1; step < size; ++step, next()) state[i] = (state[i] ^ before(i) * 1566083941) - i;
    state[0] = 0x80000000;
  }

 private:
  std::vector<uint32_t> m_key;
};

// One note as loud as it can be.
Samples MakeTone(const Instrument& instrument, double pitch) {
  Samples samples;
  for (const Partial& partial : instrument.partials) {
    const double turn = 2 * std::numbers::pi * pitch * partial.ratio / c_rate;
    const double decay = std::exp(-1 / (partial.fade * c_rate));
    const size_t length = Count(5 * partial.fade);
    samples.resize(std::max(samples.size(), length));
    double level = partial.level;
    for (size_t i = 0; i < length; ++i, level *= decay) samples[i] += level * std::sin(turn * static_cast<double>(i));
  }
  const size_t attack = Count(instrument.attack), knock = Count(0.006);
  for (size_t i = 0; i < attack; ++i) samples[i] *= static_cast<double>(i) / static_cast<double>(attack);
  PitchSeed seed(pitch);
  std::mt19937 dice(seed);
  double rumble = 0;
  for (size_t i = 0; i < knock; ++i) {
    const uint32_t high = dice() >> 5, low = dice() >> 6;
    rumble += 0.2 * (std::ldexp(high * 0x1p26 + low, -52) - 1 - rumble);
    samples[i] +=
        instrument.knock * rumble * std::sin(std::numbers::pi * static_cast<double>(i) / static_cast<double>(knock));
  }
  return samples;
}

class Music {
 public:
  void Play(const std::string& line) {
    std::istringstream stream(line);
    std::vector<std::string> words{std::istream_iterator<std::string>(stream), {}};
    if (words.size() == 2 && words[0] == "beat")
      m_beat = Number(words[1]);
    else if (words.size() == 2 && words[0] == "loop")
      m_loop = Count(Number(words[1]) * m_beat);
    else if (words.size() < 4)
      throw std::invalid_argument("too few words");
    else
      for (const auto start : std::views::split(words[0], ','))
        for (size_t i = 2; i + 1 < words.size(); ++i)
          if (words[i] != ".")
            Strike(Count((Number({start.begin(), start.end()}) + static_cast<double>(i - 2)) * m_beat),
                   Tone(words[1], words[i]), Number(words.back()));
  }

  Samples Finish() {
    if (m_loop > 0) {
      m_samples.resize(std::max(m_samples.size(), m_loop));
      const Samples rest(m_samples.begin() + static_cast<ptrdiff_t>(m_loop), m_samples.end());
      m_samples.resize(m_loop);
      Strike(0, rest, 1);
    }
    return std::move(m_samples);
  }

 private:
  const Samples& Tone(const std::string& instrument, const std::string& note) {
    Samples& tone = m_tones[{instrument, note}];
    if (tone.empty()) tone = MakeTone(c_instruments.at(instrument), Pitch(note));
    return tone;
  }

  void Strike(size_t begin, const Samples& sound, double loudness) {
    m_samples.resize(std::max(m_samples.size(), begin + sound.size()));
    for (size_t i = 0; i < sound.size(); ++i) m_samples[begin + i] += loudness * sound[i];
  }

  std::map<std::pair<std::string, std::string>, Samples> m_tones;
  Samples m_samples;
  double m_beat = 1;
  size_t m_loop = 0;
};

// One channel of 16 bits.
std::string Wav(const Samples& samples) {
  std::string wav;
  const auto add = [&](std::string_view name, std::initializer_list<uint32_t> words) {
    wav += name;
    for (const uint32_t word : words)
      for (int shift = 0; shift < 32; shift += 8) wav += static_cast<char>(word >> shift);
  };
  const auto size = static_cast<uint32_t>(2 * samples.size());
  add("RIFF", {36 + size});
  add("WAVEfmt ", {16, 1 | 1 << 16, c_rate, 2 * c_rate, 2 | 16 << 16});
  add("data", {size});
  for (const double sample : samples) {
    const long level = std::lrint(32767 * sample);
    wav += static_cast<char>(level);
    wav += static_cast<char>(level >> 8);
  }
  return wav;
}

std::string Play(const std::string& score) {
  std::ifstream lines(score);
  Music music;
  int number = 1;
  for (std::string line; std::getline(lines, line); ++number) try {
      if (line.find_first_not_of(' ') != std::string::npos && line[0] != '#') music.Play(line);
    } catch (const std::logic_error& error) {
      throw std::runtime_error(std::to_string(number) + ": expected times, an instrument, notes and loudness (" +
                               error.what() + ")");
    }
  const Samples samples = music.Finish();
  if (samples.empty()) throw std::runtime_error(" no notes");
  if (std::ranges::any_of(samples, [](double sample) { return std::abs(sample) > 1; }))
    throw std::runtime_error(" too loud");
  return Wav(samples);
}
}  // namespace

int main(int argc, char** argv) try {
  if (argc == 3) {
    const std::string wav = Play(argv[1]);
    std::ofstream file(argv[2], std::ios::binary);
    if (!file.write(wav.data(), static_cast<std::streamsize>(wav.size())).flush())
      throw std::runtime_error(std::string(" can't write ") + argv[2]);
    return 0;
  }
  std::fputs("sound_maker SCORE WAV\n", stderr);
  return 2;
} catch (const std::runtime_error& error) {
  std::fprintf(stderr, "%s:%s\n", argv[1], error.what());
  return 1;
}
