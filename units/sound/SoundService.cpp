/*
 * Plays music on one persistent source and creates a short-lived object for each sound that hangs
 * on a parent. Both switches are read from storage at construction, then followed through
 * subscriptions that write changes back. Music is muted when switched off, whereas a sound is not
 * started at all. One-shot sounds remove their own objects; looping ones last until their handle
 * is disposed of or their parent is destroyed.
 */
#include "units/sound/SoundService.h"

#include "core/container/Service.h"
#include "engine/assets/StoredSettings.h"
#include "engine/audio/AudioClip.h"
#include "engine/scene/SceneObject.h"
#include "ui/sound/SoundSettings.h"

namespace Features::Sounds {
namespace {

constexpr const char *MusicKey = "Music", *SoundKey = "Sound";

/// Null when sounds are off or there is no such sound.
AudioSource* MakeSource(const std::string& path, Transform& parent) {
  // The setting is tested first, so no clip is loaded while sounds are off.
  const auto* clip = SoundSettings::EnableSound.Value() ? Assets::Load<AudioClip>(path) : nullptr;
  if (!clip) return nullptr;
  AudioSource& source = SceneObject::Make("One shot audio", &parent).Add<AudioSource>();
  source.Clip = clip;
  source.Spatial = 1;
  return &source;
}

void Remember(const char* key, bool isOn) {
  StoredSettings::SetInt(key, isOn);
  // Flushed at each change rather than left for a later moment.
  StoredSettings::Flush();
}

/// Removes a sound's object when the sound is over.
Task<> DestroyWhenOver(Handle<AudioSource> source) {
  // The wait also ends when the source has gone, as happens when its parent is destroyed in the
  // middle of a sound. The handle is therefore tested again before its object is used.
  auto over = Until([source] { return !source || !source->IsPlaying(); });
  co_await over;
  if (source) source->GetObject().Destroy();
}

}  // namespace

void LoopSoundHandle::Dispose() {
  // Does nothing for an empty handle, which PlayLoopSound returns when no sound was started.
  if (_sound) _sound->Destroy();
}

SoundService::SoundService() {
  // With nothing stored the default of 1 switches music on; a stored value other than 1 switches
  // it off. Both settings are loaded before the subscriptions below, so loading does not write
  // them back.
  SoundSettings::EnableMusic.Set(StoredSettings::GetInt(MusicKey, 1) == 1);
  SoundSettings::EnableSound.Set(StoredSettings::GetInt(SoundKey, 1) == 1);
  SceneObject& object = SceneObject::Make("Music");
  object.MakePersistent();
  _music = object.Add<AudioSource>();
  _music->Loop = true;
  // The subscription below reports only later changes, so the loaded setting is applied by hand.
  _music->Mute = !SoundSettings::EnableMusic.Value();
  _defaultListener = object.Add<AudioListener>();
  SoundSettings::EnableMusic.OnChange().Subscribe(_subscriptions, [this](bool isOn) {
    _music->Mute = !isOn;
    Remember(MusicKey, isOn);
  });
  SoundSettings::EnableSound.OnChange().Subscribe(_subscriptions, [](bool isOn) { Remember(SoundKey, isOn); });
}

void SoundService::PlayMusic(const std::string& path) {
  const auto* piece = Assets::Load<AudioClip>(path);
  // Only the same clip, still playing, is left alone. Another clip, or the same one after it has
  // stopped, is started.
  if (_music->Clip == piece && _music->IsPlaying()) return;  // it goes on from one dungeon to the next
  _music->Clip = piece;
  _music->Play();
}

void SoundService::PlaySound(const std::string& path, Transform& parent) {
  AudioSource* source = MakeSource(path, parent);
  if (!source) return;
  source->Play();
  // The task is run by the source itself, so it needs no owner in this service.
  source->TasksWhileAlive().Run(DestroyWhenOver(*source));
}

LoopSoundHandle SoundService::PlayLoopSound(const std::string& path, Transform& parent) {
  AudioSource* source = MakeSource(path, parent);
  if (!source) return {};
  source->Loop = true;
  source->Play();
  // No DestroyWhenOver here, since a loop does not end by itself: the caller must keep the handle
  // to stop it.
  return LoopSoundHandle(source->GetObject());
}

void SoundService::PlaySound(const std::string& path, Vector3 position) {
  if (SoundSettings::EnableSound.Value()) AudioSource::PlayAt(Assets::Load<AudioClip>(path), position);
}

}  // namespace Features::Sounds

template struct Core::Service<Features::Sounds::SoundService>;
