#include "units/sound/SoundService.h"

#include "core/container/Service.h"
#include "engine/assets/StoredSettings.h"
#include "engine/audio/AudioClip.h"
#include "engine/scene/SceneObject.h"

namespace Features::Sounds {
namespace {

constexpr const char *MusicKey = "Music", *SoundKey = "Sound";

/// Removes a sound's object when the sound is over.
Task<> DestroyWhenOver(Handle<AudioSource> source) {
  auto over = Until([source] { return !source || !source->IsPlaying(); });
  co_await over;
  if (source) source->GetObject().Destroy();
}

}  // namespace

void LoopSoundHandle::Dispose() {
  if (_sound) _sound->Destroy();
}

SoundService::SoundService(EngineWrappers::WorldUpdate& worldUpdate)
    : EnableMusic(StoredSettings::GetInt(MusicKey, 1) == 1), EnableSound(StoredSettings::GetInt(SoundKey, 1) == 1) {
  SceneObject& object = SceneObject::Make("Music");
  object.MakePersistent();
  _music = object.Add<AudioSource>();
  _music->Loop = true;
  _music->Mute = !EnableMusic;
  _defaultListener = object.Add<AudioListener>();
  worldUpdate.OnUpdate.Subscribe(_subscriptions, this, &SoundService::OnUpdate);
}

void SoundService::OnUpdate() {
  if (EnableMusic != _lastEnableMusic || EnableSound != _lastEnableSound) {
    StoredSettings::SetInt(MusicKey, EnableMusic);
    StoredSettings::SetInt(SoundKey, EnableSound);
    StoredSettings::Flush();
  }
  _lastEnableMusic = EnableMusic;
  _lastEnableSound = EnableSound;
  _music->Mute = !EnableMusic;
}

void SoundService::PlayMusic(const std::string& path) {
  _music->Clip = Assets::Load<AudioClip>(path);
  _music->Play();
}

AudioSource* SoundService::MakeSource(const std::string& path, Transform& parent) const {
  const auto* clip = EnableSound ? Assets::Load<AudioClip>(path) : nullptr;
  if (!clip) return nullptr;
  AudioSource& source = SceneObject::Make("One shot audio", &parent).Add<AudioSource>();
  source.Clip = clip;
  source.Spatial = 1;
  return &source;
}

void SoundService::PlaySound(const std::string& path, Transform& parent) {
  AudioSource* source = MakeSource(path, parent);
  if (!source) return;
  source->Play();
  source->TasksWhileAlive().Run(DestroyWhenOver(*source));
}

LoopSoundHandle SoundService::PlayLoopSound(const std::string& path, Transform& parent) {
  AudioSource* source = MakeSource(path, parent);
  if (!source) return {};
  source->Loop = true;
  source->Play();
  return LoopSoundHandle(source->GetObject());
}

void SoundService::PlaySound(const std::string& path, Vector3 position) {
  if (EnableSound) AudioSource::PlayAt(Assets::Load<AudioClip>(path), position);
}

}  // namespace Features::Sounds

template struct Core::Service<Features::Sounds::SoundService>;
