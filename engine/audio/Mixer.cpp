#include "engine/audio/Mixer.h"

#include "engine/audio/AudioListener.h"
#include "engine/audio/DecodedClip.h"
#include "engine/base/Log.h"
#include "engine/tasks/Clock.h"

namespace Engine {

namespace {

constexpr float HalfDistance = 4;   // metres at which a sound has half its loudness
constexpr float FarEar = 0.25f;     // the gain of the ear that faces away
constexpr float RepeatTime = 0.5f;  // seconds until a sound is played at full volume again
constexpr float Unheard = 0.03f;    // loudness that isn't worth a channel
constexpr float LowestPitch = 0.94f, HighestPitch = 1.06f;
constexpr float GoldenRatio = 0.618f;  // steps of this size keep successive pitches far apart
constexpr int MusicFade = 600;         // milliseconds

/// A source's gain for each ear, from 0 to 1.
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
  // Right is +x, wherever the listener faces: the camera doesn't turn with it either. Close to the listener a sound is
  // not panned.
  float side = way.x / std::max(glm::length(way), 1.0f) * spatial;
  auto ear = [&](float away) { return volume * Lerp(1, FarEar, away); };
  return {ear(side), ear(-side)};
}

void Apply(int channel, const Hearing& hearing, float heardShare) {
  float loudness = hearing.Loudness();
  auto share = [&](float ear) { return static_cast<uint8_t>(loudness > 0 ? std::lround(255 * ear / loudness) : 255); };
  Mix_Volume(channel, static_cast<int>(std::lround(loudness * heardShare * MIX_MAX_VOLUME)));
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
  // Logged here, since a loader thread may have opened the device, and only the main thread writes the log.
  if (auto device = SoundDevice::Open(); !device->Problem().empty())
    Log::Info("There is no sound: {}", device->Problem());
}

Mixer::~Mixer() {
  // The retuned sounds are freed with the mixer, so all channels must stop first, unless the device is closed already.
  if (Mix_QuerySpec(nullptr, nullptr, nullptr)) Mix_HaltChannel(-1);
}

void Mixer::Play(AudioSource& source) {
  auto& clip = *source.Clip->_decoded;
  if (clip.Music) return PlayMusic(source);
  Stop(source);
  Hearing hearing = Hear(source);
  float share = source.Loop ? 1 : ShareHeard(clip, hearing.Loudness());
  if (share == 0) return;
  int number = FindChannel(source);
  if (number < 0) return;
  Mix_HaltChannel(number);
  Channel& channel = _channels[number];
  channel.Source = &source;
  channel.Share = share;
  Apply(number, hearing, share);
  Mix_Chunk* sound = clip.Sound;
  if (source.Spatial > 0) {
    _pitch = glm::fract(_pitch + GoldenRatio);
    sound = channel.Sound.Make(*sound, Lerp(LowestPitch, HighestPitch, _pitch));
  }
  Mix_PlayChannel(number, sound, source.Loop ? -1 : 0);
}

float Mixer::ShareHeard(AudioClip::Decoded& clip, float loudness) {
  if (loudness == 0) return 1;  // it may still come near, or be unmuted
  float now = Clock::RealTime();
  float still = clip.LastLoudness * Clamp01(1 - (now - clip.LastTime) / RepeatTime);
  float strength = loudness * loudness - still * still;
  if (strength < Unheard * Unheard) return 0;
  clip.LastLoudness = loudness;
  clip.LastTime = now;
  return std::sqrt(strength) / loudness;
}

void Mixer::PlayMusic(AudioSource& source) {
  StopSound(source);
  _music = &source;
  _nextPiece = source.Clip;
  if (Mix_PlayingMusic())
    Mix_FadeOutMusic(MusicFade);
  else
    StartMusic();
}

void Mixer::StartMusic() {
  ApplyToMusic(*_music);
  Mix_PlayMusic(std::exchange(_nextPiece, nullptr)->_decoded->Music, _music->Loop ? -1 : 0);
}

int Mixer::FindChannel(const AudioSource& source) {
  int quietest = -1;
  float least = Hear(source).Loudness();
  for (int channel = 0; channel < SoundDevice::Channels; channel++) {
    if (!Mix_Playing(channel)) return channel;
    const AudioSource& other = *_channels[channel].Source;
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
  StopSound(source);
}

void Mixer::StopSound(const AudioSource& source) {
  for (int channel = 0; channel < SoundDevice::Channels; channel++) {
    if (_channels[channel].Source != &source) continue;
    Mix_HaltChannel(channel);
    _channels[channel] = {};
  }
}

bool Mixer::IsPlaying(const AudioSource& source) const {
  if (_music == &source) return _nextPiece || Mix_PlayingMusic();
  auto channel = std::ranges::find(_channels, &source, &Channel::Source);
  return channel != _channels.end() && Mix_Playing(static_cast<int>(channel - _channels.begin()));
}

void Mixer::Update() {
  if (_music && _nextPiece && !Mix_PlayingMusic()) StartMusic();
  if (_music) ApplyToMusic(*_music);
  for (int number = 0; number < SoundDevice::Channels; number++) {
    Channel& channel = _channels[number];
    if (!channel.Source) continue;
    if (Mix_Playing(number))
      Apply(number, Hear(*channel.Source), channel.Share);
    else
      channel = {};  // also frees the retuned samples, which are large
  }
}

}  // namespace Engine
