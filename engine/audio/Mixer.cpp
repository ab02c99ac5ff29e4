#include "engine/audio/Mixer.h"

#include "engine/audio/AudioListener.h"
#include "engine/audio/DecodedClip.h"
#include "engine/base/Log.h"

namespace Engine {

namespace {

constexpr float HalfDistance = 6;  // metres at which a sound has half its loudness
constexpr float FarEar = 0.25f;    // what the ear on the other side still hears

/// How a source reaches the two ears, each from 0 to 1.
struct Hearing {
  float Left = 1;
  float Right = 1;
  float Loudness() const { return std::max(Left, Right); }
};

Hearing Hear(const AudioSource& source) {
  float volume = source.Mute ? 0 : Clamp01(source.Volume);
  const AudioListener* listener = AudioListener::Current();
  float spatial = listener ? Clamp01(source.Spatial) : 0;
  if (spatial == 0) return {volume, volume};

  Vector3 way = source.GetTransform().Position() - listener->GetTransform().Position();
  float distance = glm::length(way) / HalfDistance;
  volume *= Lerp(1, 1 / (1 + distance * distance), spatial);
  // Close to the head a sound comes from no side.
  float side = glm::dot(way, listener->GetTransform().Right()) / std::max(glm::length(way), 1.0f) * spatial;
  auto ear = [&](float away) { return volume * Lerp(1, FarEar, away); };
  return {ear(side), ear(-side)};
}

void Apply(int channel, const Hearing& hearing) {
  float loudness = hearing.Loudness();
  auto share = [&](float ear) { return static_cast<uint8_t>(loudness > 0 ? std::lround(255 * ear / loudness) : 255); };
  Mix_Volume(channel, static_cast<int>(std::lround(loudness * MIX_MAX_VOLUME)));
  Mix_SetPanning(channel, share(hearing.Left), share(hearing.Right));
}

void ApplyToMusic(const AudioSource& source) {
  Mix_VolumeMusic(static_cast<int>(std::lround(Hear(source).Loudness() * MIX_MAX_VOLUME)));
}

}  // namespace

Mixer& Mixer::Get() {
  static Mixer mixer;
  return mixer;
}

Mixer::Mixer() : _step(Phase::Draw, "sound", [this] { Update(); }) {
  // Told here, since the device may be opened by a thread that reads sounds, and only the main one writes the log.
  if (auto device = SoundDevice::Open(); !device->Problem().empty())
    Log::Info("There is no sound: {}", device->Problem());
}

void Mixer::Play(AudioSource& source) {
  Stop(source);
  const auto& clip = *source.Clip->_decoded;
  if (clip.Music) return PlayMusic(source);
  int channel = FindChannel(source);
  if (channel < 0) return;
  _sources[channel] = &source;
  Apply(channel, Hear(source));
  Mix_PlayChannel(channel, clip.Sound, source.Loop ? -1 : 0);
}

void Mixer::PlayMusic(AudioSource& source) {
  _music = &source;
  ApplyToMusic(source);
  Mix_PlayMusic(source.Clip->_decoded->Music, source.Loop ? -1 : 0);
}

int Mixer::FindChannel(const AudioSource& source) {
  int quietest = -1;
  float least = Hear(source).Loudness();
  for (int channel = 0; channel < SoundDevice::Channels; channel++) {
    if (!Mix_Playing(channel)) return channel;
    const AudioSource& other = *_sources[channel];
    if (other.Loop && other.Spatial == 0) continue;
    if (float loudness = Hear(other).Loudness(); loudness < least) {
      least = loudness;
      quietest = channel;
    }
  }
  return quietest;
}

void Mixer::Stop(const AudioSource& source) {
  if (_music == &source) {
    Mix_HaltMusic();
    _music = nullptr;
  }
  for (int channel = 0; channel < SoundDevice::Channels; channel++) {
    if (_sources[channel] != &source) continue;
    Mix_HaltChannel(channel);
    _sources[channel] = nullptr;
  }
}

bool Mixer::IsPlaying(const AudioSource& source) const {
  if (_music == &source) return Mix_PlayingMusic();
  auto channel = std::ranges::find(_sources, &source);
  return channel != _sources.end() && Mix_Playing(static_cast<int>(channel - _sources.begin()));
}

void Mixer::Update() {
  if (_music) ApplyToMusic(*_music);
  for (int channel = 0; channel < SoundDevice::Channels; channel++) {
    if (!_sources[channel]) continue;
    if (Mix_Playing(channel))
      Apply(channel, Hear(*_sources[channel]));
    else
      _sources[channel] = nullptr;
  }
}

}  // namespace Engine
