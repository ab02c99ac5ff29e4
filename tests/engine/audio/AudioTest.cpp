#include <gtest/gtest.h>

#include <fstream>
#include <thread>

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioListener.h"
#include "engine/audio/AudioSource.h"
#include "engine/scene/SceneObject.h"
#include "engine/tasks/Frame.h"

using namespace Engine;

namespace {

constexpr int Rate = 44100;

/// A WAV file with one low tone. Ten of its periods fill one device buffer, so that tones which start one after the
/// other add up in phase.
std::string MakeTone(float seconds) {
  auto number = [](auto value) { return std::string(reinterpret_cast<const char*>(&value), sizeof(value)); };
  constexpr float Step = 2 * std::numbers::pi_v<float> * 10 / 1024;
  std::string samples;
  for (int i = 0; i < int(seconds * Rate); i++) samples += number(int16_t(12000 * std::sin(i % 1024 * Step)));
  std::string format = number(uint16_t(1)) + number(uint16_t(1)) + number(uint32_t(Rate)) + number(uint32_t(Rate * 2)) +
                       number(uint16_t(2)) + number(uint16_t(16));
  return "RIFF" + number(uint32_t(36 + samples.size())) + "WAVEfmt " + number(uint32_t(16)) + format + "data" +
         number(uint32_t(samples.size())) + samples;
}

/// Writes the sound to a file instead of playing it, and measures each channel's loudness.
class AudioTest : public testing::Test {
protected:
  void SetUp() override {
    _file = std::filesystem::path(testing::TempDir()) / fmt::format("heard-{}.raw", getpid());
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", _file.c_str(), 1);
    setenv("SDL_DISKAUDIODELAY", "1", 1);
  }
  void TearDown() override {
    std::filesystem::remove(_file);
    unsetenv("SDL_AUDIODRIVER");
  }

  AudioSource& MakeSource(const AudioClip& clip, Vector3 position) {
    SceneObject& object = SceneObject::Make("Source");
    object.GetTransform().SetPosition(position);
    AudioSource& source = object.Add<AudioSource>();
    source.Clip = &clip;
    source.Spatial = 1;
    return source;
  }

  /// The loudest sample of the left and of the right ear.
  std::pair<float, float> Heard() const {
    std::ifstream in(_file, std::ios::binary);
    float frame[2];
    std::pair<float, float> loudest;
    while (in.read(reinterpret_cast<char*>(frame), sizeof(frame))) {
      loudest.first = std::max(loudest.first, frame[0]);
      loudest.second = std::max(loudest.second, frame[1]);
    }
    return loudest;
  }

  std::filesystem::path _file;
};

void Wait(const AudioSource& source) {
  for (int i = 0; i < 2000 && source.IsPlaying(); i++) {
    Frame::Run(0.01);
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
  EXPECT_FALSE(source.IsPlaying());
}

TEST_F(AudioTest, ASoundToTheLeftOfTheListenerIsLouderOnTheLeft) {
  SceneObject& ears = SceneObject::Make("Ears");
  ears.Add<AudioListener>();
  ears.GetTransform().SetRotation(FromEuler({0, 180, 0}));  // the picture doesn't turn with him
  {
    AudioClip tone(MakeTone(0.5f));
    EXPECT_NEAR(tone.Length(), 0.5f, 0.01f);
    AudioSource& source = MakeSource(tone, {-5, 0, 0});
    source.Play();
    EXPECT_TRUE(source.IsPlaying());
    Wait(source);
    source.GetObject().Destroy();
    Frame::Run(0.01);
  }
  auto [left, right] = Heard();
  EXPECT_GT(left, 0.06f);
  EXPECT_GT(left, right * 2);
  ears.Destroy();
  Frame::Run(0.01);
}

TEST_F(AudioTest, WhenAllChannelsAreTakenTheQuietestGivesWayButNeverMusic) {
  AudioClip tone(MakeTone(1));
  auto play = [&](float volume, float spatial) -> AudioSource& {
    AudioSource& source = MakeSource(tone, {});
    source.Loop = true;
    source.Spatial = spatial;
    source.Volume = volume;
    source.Play();
    return source;
  };
  AudioSource& music = play(0.01f, 0);
  std::vector<AudioSource*> sounds;
  for (int i = 1; i < 32; i++) sounds.push_back(&play(0.1f + i * 0.01f, 1));
  AudioSource& quieter = play(0.05f, 1);
  AudioSource& louder = play(0.8f, 1);
  EXPECT_FALSE(quieter.IsPlaying());
  EXPECT_TRUE(louder.IsPlaying());
  EXPECT_TRUE(music.IsPlaying());
  EXPECT_FALSE(sounds[0]->IsPlaying());
  EXPECT_TRUE(sounds[1]->IsPlaying());

  for (AudioSource* source : sounds) source->GetObject().SetActive(false);
  EXPECT_FALSE(sounds[1]->IsPlaying()) << "a source ends when its object becomes inactive";
  for (AudioSource* source : {&music, &quieter, &louder}) source->GetObject().Destroy();
  for (AudioSource* source : sounds) source->GetObject().Destroy();
  Frame::Run(0.01);
}

TEST_F(AudioTest, AMutedSourceRunsOnUnheard) {
  {
    AudioClip tone(MakeTone(0.3f)), song(MakeTone(16));
    AudioSource& source = MakeSource(tone, {});
    AudioSource& music = MakeSource(song, {});
    source.Mute = music.Mute = true;
    source.Play();
    music.Play();
    Wait(source);
    EXPECT_TRUE(music.IsPlaying());
    for (AudioSource* each : {&source, &music}) each->GetObject().Destroy();
    Frame::Run(0.01);
  }
  EXPECT_EQ(Heard(), std::pair(0.0f, 0.0f));
}

TEST_F(AudioTest, ManySoundsAtOnceAreNotCutOff) {
  {
    std::deque<AudioClip> tones;
    std::vector<AudioSource*> sources;
    for (int i = 0; i < 8; i++) sources.push_back(&MakeSource(tones.emplace_back(MakeTone(2)), {}));
    for (AudioSource* source : sources) {
      source->Spatial = 0;  // positional sounds vary
      source->Play();
    }
    Wait(*sources.back());
    for (AudioSource* source : sources) source->GetObject().Destroy();
    Frame::Run(0.01);
  }
  EXPECT_GT(Heard().first, 0.9f);
  EXPECT_LE(Heard().first, 1);
}

TEST_F(AudioTest, WhatRepeatsItselfAtOnceIsHeardOnce) {
  {
    AudioClip tone(MakeTone(0.1f));
    std::vector<AudioSource*> sources;
    for (int i = 0; i < 4; i++) sources.push_back(&MakeSource(tone, {}));
    for (AudioSource* source : sources) source->Play();
    EXPECT_FALSE(sources.back()->IsPlaying());
    Wait(*sources.front());
    for (int i = 0; i < 50; i++) Frame::Run(0.01);
    sources.back()->Play();
    EXPECT_TRUE(sources.back()->IsPlaying()) << "after a moment it is new again";
    for (AudioSource* source : sources) source->GetObject().Destroy();
    Frame::Run(0.01);
  }
  EXPECT_LT(Heard().first, 0.45f);
}

TEST_F(AudioTest, ThePieceBeforeFadesBeforeTheNextBegins) {
  {
    AudioClip first(MakeTone(16)), second(MakeTone(17));
    AudioSource& music = MakeSource(first, {});
    music.Loop = true;  // or the second may end while the machine is busy
    music.Play();
    music.Clip = &second;
    music.Play();
    music.Clip = nullptr;  // somebody has looked for a piece that is not there
    music.Play();
    for (int i = 0; i < 100; i++) {  // longer than the fade
      EXPECT_TRUE(music.IsPlaying());
      Frame::Run(0.01);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    music.GetObject().Destroy();
    Frame::Run(0.01);
  }
}

TEST_F(AudioTest, WithoutASoundCardTheClipsTakeTheirTime) {
  setenv("SDL_AUDIODRIVER", "no such driver", 1);
  AudioClip tone(MakeTone(0.2f));
  AudioSource& source = MakeSource(tone, {});
  auto start = std::chrono::steady_clock::now();
  source.Play();
  Wait(source);
  EXPECT_GT(std::chrono::steady_clock::now() - start, std::chrono::milliseconds(100));
  source.GetObject().Destroy();
  Frame::Run(0.01);
  EXPECT_THROW(AudioClip("no sound"), std::runtime_error);
}

}  // namespace
