#include <SDL.h>
#include <gtest/gtest.h>

#include <bit>
#include <cmath>
#include <cstring>

#include "platform/assets/AssetStore.h"
#include "platform/audio/AudioDevice.h"
#include "platform/audio/AudioListener.h"
#include "platform/audio/AudioRecording.h"
#include "platform/core/Application.h"
#include "support/TempFolder.h"

namespace {
struct WavFormat {
  int rate;
  int channels;
  int bits;
};

std::vector<uint8_t> MakeWav(WavFormat format, std::string_view samples) {
  std::string wav;
  const auto put = [&](auto value) {
    wav.append(std::bit_cast<std::array<char, sizeof value>>(value).data(), sizeof value);
  };
  const auto bytes = static_cast<uint16_t>(format.channels * format.bits / 8);
  wav += "RIFF";
  put(static_cast<uint32_t>(36 + samples.size()));
  wav += "WAVEfmt ";
  put(uint32_t{16});
  put(uint16_t{1});
  put(static_cast<uint16_t>(format.channels));
  put(static_cast<uint32_t>(format.rate));
  put(static_cast<uint32_t>(format.rate * bytes));
  put(bytes);
  put(static_cast<uint16_t>(format.bits));
  wav += "data";
  put(static_cast<uint32_t>(samples.size()));
  wav += samples;
  return {wav.begin(), wav.end()};
}

template <class Shape>
std::shared_ptr<AudioClip> MakeClip(std::string name, int rate, float seconds, Shape shape) {
  std::vector<int16_t> samples(static_cast<size_t>(static_cast<float>(rate) * seconds));
  for (size_t i = 0; i < samples.size(); ++i)
    samples[i] = static_cast<int16_t>(shape(static_cast<double>(i) / rate) * 32767);
  return std::make_shared<AudioClip>(std::move(name), rate, 1, std::move(samples));
}

std::shared_ptr<AudioClip> MakeTone(std::string name, float seconds) {
  return MakeClip(std::move(name), 8000, seconds, [](double) { return 0.5; });
}

constexpr const char* c_mixer = R"(<AudioMixer parameter="all" level="-3">
  <Group name="BGM" parameter="music" level="-6.5"/><Group name="UI" parameter="clicks"/></AudioMixer>)";

class AudioTest : public testing::Test, public AssetSource {
 protected:
  std::shared_ptr<void> LoadAsset(std::string_view kind, std::string_view path) override {
    std::string error;
    if (kind == AudioClip::c_assetKind) return MakeTone(std::string(path), 1);
    if (path == "sound/mixer") return AudioMixer::Read("mixer.xml", c_mixer, *this, error);
    return nullptr;
  }
  AudioSource& AddSource(std::shared_ptr<AudioClip> clip, bool isLoop = false) {
    AudioSource& source = SceneObject::Create("source").Add<AudioSource>();
    source.SetPlayOnEnable(false);
    source.SetClip(std::move(clip));
    source.SetLoop(isLoop);
    return source;
  }
  int FramesUntilDone(const AudioSource& source) {
    int frames = 0;
    while (source.IsPlaying() && frames < 100) app.Step(0.1), ++frames;
    return frames;
  }
  Application app;
};

// Voices without a device: the test asks for the samples itself.
class VoicesTest : public AudioTest {
 protected:
  static constexpr int c_rate = 48000;

  // The left speaker's samples.
  std::vector<float> Hear(float seconds) {
    std::vector<float> stereo(2 * static_cast<size_t>(c_rate * seconds)), left;
    voices.Mix(stereo);
    for (size_t i = 0; i < stereo.size(); i += 2) left.push_back(stereo[i]);
    heard.insert(heard.end(), left.begin(), left.end());
    return left;
  }
  float LargestJump() const {
    float jump = std::abs(heard.front());
    for (size_t i = 1; i < heard.size(); ++i) jump = std::max(jump, std::abs(heard[i] - heard[i - 1]));
    return jump;
  }

  AudioVoices voices{c_rate};
  std::vector<float> heard;
  AudioListener& listener = SceneObject::Create("ears").Add<AudioListener>();
};
}  // namespace

TEST(AudioClip, IsReadFromAnyPlainWavFile) {
  const std::string sixteen("\x00\x40\x00\xC0\x00\x00\x00\x20", 8), eight("\xC0\x40\x80\xA0", 4);
  const struct {
    WavFormat format;
    std::string samples;
    std::vector<float> left, right;
  } cases[] = {
      {{22050, 1, 16}, sixteen, {0.5f, -0.5f, 0, 0.25f}, {0.5f, -0.5f, 0, 0.25f}},
      {{44100, 2, 16}, sixteen, {0.5f, 0}, {-0.5f, 0.25f}},
      {{8000, 1, 8}, eight, {0.5f, -0.5f, 0, 0.25f}, {0.5f, -0.5f, 0, 0.25f}},
  };
  for (const auto& one : cases) {
    const auto clip = AudioClip::Decode("click", MakeWav(one.format, one.samples));
    ASSERT_TRUE(clip);
    EXPECT_EQ(clip->Rate(), one.format.rate);
    ASSERT_EQ(clip->Frames(), one.left.size());
    for (size_t i = 0; i < clip->Frames(); ++i) {
      EXPECT_NEAR(clip->At(i, 0), one.left[i], 0.01f) << i;
      EXPECT_NEAR(clip->At(i, 1), one.right[i], 0.01f) << i;
    }
  }
}

TEST(AudioClip, DamagedDataGivesNullAndOneLineInTheLog) {
  std::vector<std::string> lines;
  const int sink = Log::AddSink([&](eLogType, std::string_view text) { lines.emplace_back(text); });
  const auto good = MakeWav({8000, 1, 16}, std::string(64, 'x'));
  auto noFormat = good;
  std::memset(&noFormat[12], 'z', 4);
  const std::vector<uint8_t> cases[] = {{},       {good.begin(), good.begin() + 30}, {good.begin(), good.begin() + 61},
                                        noFormat, std::vector<uint8_t>(500, 7),      MakeWav({8000, 1, 16}, "")};
  for (const auto& bytes : cases) {
    lines.clear();
    EXPECT_EQ(AudioClip::Decode("Sound/click", bytes), nullptr);
    ASSERT_EQ(lines.size(), 1u);
    EXPECT_NE(lines[0].find("Sound/click"), std::string::npos) << lines[0];
  }
  Log::RemoveSink(sink);
}

TEST(AudioMixer, LevelsAreReadBackWithinTheirRangeAndTurnTheirGroup) {
  AudioMixer mixer("volumeMaster");
  mixer.AddGroup("BGM", "volumeBGM");
  mixer.AddGroup("UI", "volumeUI");
  const auto bgm = mixer.FindGroup("BGM");
  const struct {
    const char* parameter;
    float set, read, bgmGain;
  } cases[] = {{"volumeBGM", -20, -20, 0.1f}, {"volumeMaster", 20, 20, 1}, {"volumeUI", -80, -80, 1},
               {"volumeBGM", 99, 20, 100},    {"volumeBGM", -80, -80, 0},  {"volumeBGM", -200, -80, 0},
               {"volumeMaster", -80, -80, 0}};
  for (const auto& one : cases) {
    EXPECT_TRUE(mixer.SetLevel(one.parameter, one.set));
    EXPECT_EQ(mixer.Level(one.parameter), one.read);
    EXPECT_NEAR(bgm->Gain(), one.bgmGain, 1e-4f) << one.parameter << one.set;
  }
  EXPECT_FALSE(mixer.SetLevel("volumeBgm", 0));
  EXPECT_EQ(mixer.Level("volumeBgm"), std::nullopt);
  EXPECT_EQ(mixer.FindGroup("FX"), nullptr);
}

TEST_F(AudioTest, AMixerIsReadFromXmlAndMistakesAreNamed) {
  std::string error;
  const auto mixer = AudioMixer::Read("mixer.xml", c_mixer, *this, error);
  ASSERT_TRUE(mixer) << error;
  EXPECT_EQ(mixer->Level("all"), -3);
  EXPECT_EQ(mixer->Level("music"), -6.5f);
  EXPECT_EQ(mixer->Level("clicks"), 0);
  const struct {
    const char* xml;
    const char* error;
  } cases[] = {
      {"<Mixer/>", "1: a mixer begins with <AudioMixer>"},
      {"<AudioMixer/>", "1: <AudioMixer> needs a parameter"},
      {"<AudioMixer parameter='a'>\n<Grup/></AudioMixer>", "2: unknown element <Grup>"},
      {"<AudioMixer parameter='a'><Group name='G' parameter='a'/></AudioMixer>", "1: a is taken"},
      {"<AudioMixer parameter='a' level='loud'/>", "1: 'loud' is no level"},
  };
  for (const auto& one : cases) {
    EXPECT_EQ(AudioMixer::Read("mixer.xml", one.xml, *this, error), nullptr);
    EXPECT_EQ(error, std::string("mixer.xml:") + one.error);
  }
}

TEST_F(AudioTest, ATemplateGivesASourceItsClipAndGroup) {
  std::string error;
  const auto made =
      Template::Read("Click.xml", "<AudioSource clip='click' group='sound/mixer/UI' loop='true'/>", *this, error);
  ASSERT_TRUE(made) << error;
  const AudioRecording recording;
  made->Create();
  ASSERT_EQ(recording.Sounds().size(), 1u);
  EXPECT_EQ(recording.Sounds()[0].clip + recording.Sounds()[0].group, "clickUI");
  EXPECT_TRUE(recording.Sounds()[0].isLoop);
  EXPECT_EQ(Template::Read("Click.xml", "<AudioSource group='sound/mixer/FX'/>", *this, error), nullptr);
  EXPECT_EQ(error, "Click.xml:1: 'sound/mixer/FX' is no mixer group (group of AudioSource)");
}

TEST_F(AudioTest, ASoundEndsByTheFrameClockWhateverTheTimeScale) {
  AudioSource& source = AddSource(MakeTone("se0001", 0.95f));
  EXPECT_FALSE(source.IsPlaying());
  for (const float scale : {1.0f, 0.0f, 3.0f}) {
    Time::SetScale(scale);
    source.Play();
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_EQ(FramesUntilDone(source), 10);
  }
  source.SetLoop(true);
  source.Play();
  EXPECT_EQ(FramesUntilDone(source), 100);
}

TEST_F(AudioTest, APausedSoundIsNotPlayingAndGoesOnWhereItWas) {
  AudioSource& source = AddSource(MakeTone("se0001", 0.95f));
  source.Play();
  for (int i = 0; i < 5; ++i) app.Step(0.1);
  source.Pause();
  source.Pause();
  for (int i = 0; i < 20; ++i) app.Step(0.1);
  EXPECT_FALSE(source.IsPlaying());
  source.Resume();
  source.Resume();
  EXPECT_EQ(FramesUntilDone(source), 5);
  source.Resume();
  EXPECT_FALSE(source.IsPlaying());
}

TEST_F(AudioTest, HidingOrAnotherClipEndsASoundAndEachStartIsRecorded) {
  AudioMixer mixer("volumeMaster");
  mixer.AddGroup("UI", "volumeUI");
  AudioRecording recording;
  AudioSource& source = AddSource(MakeTone("se0001", 1));
  source.SetGroup(mixer.FindGroup("UI"));
  source.SetVolume(0.2f);
  source.Play();
  app.Step(0.1);
  source.SetClip(MakeTone("se0002", 1));
  EXPECT_FALSE(source.IsPlaying());
  source.SetPlayOnEnable(true);
  source.Owner().SetActive(false);
  source.Play();
  source.Owner().SetActive(true);
  EXPECT_TRUE(source.IsPlaying());
  source.Owner().SetActive(false);
  EXPECT_FALSE(source.IsPlaying());

  ASSERT_EQ(recording.Sounds().size(), 2u);
  EXPECT_EQ(recording.Sounds()[0].clip, "se0001");
  EXPECT_EQ(recording.Sounds()[0].group, "UI");
  EXPECT_EQ(recording.Sounds()[0].volume, 0.2f);
  EXPECT_EQ(recording.Sounds()[1].clip, "se0002");
  EXPECT_NEAR(recording.Sounds()[1].time, 0.1, 1e-6);
}

TEST_F(VoicesTest, NothingClicksWhateverIsDoneToASound) {
  const auto id = voices.Start(MakeTone("tone", 0.2f), nullptr, 1, false);
  Hear(0.05f);
  voices.SetVolume(id, 0.1f);
  Hear(0.02f);
  voices.SetPaused(id, true);
  Hear(0.02f);
  voices.SetPaused(id, false);
  voices.SetVolume(id, 1);
  Hear(0.3f);  // over its end
  voices.Stop(voices.Start(MakeTone("cut", 1), nullptr, 1, false));
  const auto cut = voices.Start(MakeTone("cut", 1), nullptr, 1, false);
  Hear(0.05f);
  voices.Stop(cut);
  Hear(0.05f);
  EXPECT_EQ(voices.Collect(), 0u);
  EXPECT_NEAR(*std::max_element(heard.begin(), heard.end()), 0.5f, 0.01f);
  EXPECT_LT(LargestJump(), 0.01f);
}

TEST_F(VoicesTest, AClipOfAnotherRateKeepsItsPitchAndLoopsWithoutASeam) {
  constexpr double c_turn = 2 * 3.14159265358979 * 440;
  for (const int rate : {22050, 44100, 48000}) {
    heard.clear();
    const auto clip = MakeClip("a", rate, 1, [](double t) { return 0.8 * std::sin(c_turn * t); });
    const auto id = voices.Start(clip, nullptr, 1, true);
    Hear(2.5f);
    float worst = 0;
    for (size_t i = 480; i < heard.size(); ++i)
      worst = std::max(
          worst, std::abs(heard[i] - static_cast<float>(0.8 * std::sin(c_turn * static_cast<double>(i) / c_rate))));
    EXPECT_LT(worst, 0.003f) << rate;
    voices.Stop(id);
    Hear(0.1f);
  }
}

TEST_F(VoicesTest, GroupsAndTheListenerSilenceASoundWhileItPlays) {
  AudioMixer mixer("volumeMaster");
  mixer.AddGroup("BGM", "volumeBGM");
  voices.Start(MakeTone("bgm", 1), mixer.FindGroup("BGM"), 1, true);
  EXPECT_NEAR(Hear(0.1f).back(), 0.5f, 0.01f);
  mixer.SetLevel("volumeBGM", -20);
  EXPECT_NEAR(Hear(0.1f).back(), 0.05f, 0.01f);
  mixer.SetLevel("volumeBGM", 20);
  EXPECT_NEAR(Hear(0.1f).back(), 5, 0.1f);
  mixer.SetLevel("volumeMaster", -80);
  EXPECT_EQ(Hear(0.1f).back(), 0);
  mixer.SetLevel("volumeMaster", 0);
  voices.SetSilent(true);
  EXPECT_EQ(Hear(0.1f).back(), 0);
  voices.SetSilent(false);
  EXPECT_NEAR(Hear(0.1f).back(), 5, 0.1f);
  listener.SetEnabled(false);
  EXPECT_EQ(Hear(0.2f).back(), 0);
}

// Soft, three times as loud as the speakers can be, and soft again.
TEST(AudioLimiter, TurnsDownInsteadOfCuttingOff) {
  constexpr size_t c_rate = 48000;
  AudioLimiter limiter(static_cast<int>(c_rate));
  const auto level = [](size_t frame) { return frame / (c_rate / 2) == 2 ? 3.0f : 0.3f; };
  const auto wave = [](size_t frame) { return std::sin(0.05f * static_cast<float>(frame)); };
  std::vector<float> stereo, gains;
  for (size_t i = 0; i < 3 * c_rate; ++i) stereo.insert(stereo.end(), {0, level(i) * wave(i)});
  for (size_t i = 0; i < stereo.size(); i += 2000) limiter.Limit({&stereo[i], 2000});

  float loudest = 0, sharpest = 0;
  for (size_t i = 0; i + limiter.Delay() < 3 * c_rate; ++i) {
    const float heard = stereo[2 * (i + limiter.Delay()) + 1];
    loudest = std::max(loudest, std::abs(heard));
    if (std::abs(wave(i)) < 0.2f) continue;  // too near to 0 to tell how far it was turned
    gains.push_back(heard / (level(i) * wave(i)));
    if (gains.size() > 1) sharpest = std::max(sharpest, std::abs(gains.back() - gains[gains.size() - 2]));
  }
  EXPECT_LE(loudest, AudioLimiter::c_most + 1e-4f);
  EXPECT_GT(loudest, 0.9f * AudioLimiter::c_most);
  EXPECT_LT(sharpest, 0.1f) << "the wave keeps its shape";
  EXPECT_FLOAT_EQ(gains.front(), 1);
  EXPECT_FLOAT_EQ(gains.back(), 1);
  EXPECT_EQ(stereo[c_rate * 5 / 2], 0) << "the other side stays silent";
}

TEST_F(VoicesTest, ASoundMoreThanThereAreVoicesIsLeftOut) {
  const auto clip = MakeTone("tone", 0.1f);
  size_t started = 0;
  while (started < 1000 && voices.Start(clip, nullptr, 0.001f, false)) ++started;
  EXPECT_EQ(started, 64u);
  Hear(0.2f);
  EXPECT_NE(voices.Start(clip, nullptr, 1, false), 0u);
}

// The device's own thread mixes while this one starts, turns and stops; clips are freed here, never there.
TEST_F(AudioTest, ADeviceTakesSoundsAndGivesTheirClipsBack) {
  SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
  const AudioDevice device;
  ASSERT_TRUE(AudioDevice::Voices());
  SceneObject::Create("ears").Add<AudioListener>();
  std::vector<std::weak_ptr<AudioClip>> clips;
  for (int i = 0; i < 300; ++i) {
    AudioSource& source = AddSource(MakeTone("tone", 0.01f), i % 2 == 0);
    clips.push_back(source.Clip());
    source.Play();
    source.SetVolume(0.5f);
    if (i % 3 == 0) source.Pause();
    if (i % 5 == 0) SDL_Delay(1);
    source.Owner().Destroy();
    app.Step(0.01);
  }
  for (int i = 0; i < 500 && AudioDevice::Voices()->Collect() > 0; ++i) SDL_Delay(5);
  EXPECT_EQ(AudioDevice::Voices()->Collect(), 0u);
  for (const auto& clip : clips) EXPECT_TRUE(clip.expired());
}

TEST_F(AudioTest, WithoutASoundCardTheGameGoesOn) {
  SDL_setenv("SDL_AUDIODRIVER", "none of these", 1);
  const AudioDevice device;
  EXPECT_EQ(AudioDevice::Voices(), nullptr);
  AudioSource& source = AddSource(MakeTone("tone", 0.35f));
  source.Play();
  EXPECT_EQ(FramesUntilDone(source), 4);
}

TEST(AudioAssets, SoundsAndMixersComeFromTheStore) {
  const TempFolder folder;
  const auto wav = MakeWav({8000, 1, 8}, "samples!");
  folder.Write("sound/se0000.wav", {reinterpret_cast<const char*>(wav.data()), wav.size()});
  folder.Write("mixer.xml", "<AudioMixer parameter='all'><Group name='BGM' parameter='volumeBGM'/></AudioMixer>");
  AssetStore store(AssetFiles::InFolders({folder.path}));
  ASSERT_TRUE(store.Load<AudioClip>("Sound/se0000"));
  EXPECT_EQ(store.Load<AudioClip>("Sound/se0000")->Frames(), 8u);
  ASSERT_TRUE(store.Load<AudioMixer>("mixer"));
  EXPECT_TRUE(store.Load<AudioMixer>("mixer")->FindGroup("BGM"));
}
