#include "engine/audio/AudioSource.h"

#include "engine/assets/AssetField.h"
#include "engine/audio/Mixer.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

DESCRIBE(AudioSource)

namespace {

/// Removes its object when the sound is over.
class GoesWithItsSound : public Component {
  void Update() override {
    if (!GetObject().Get<AudioSource>().IsPlaying()) GetObject().Destroy();
  }
};

}  // namespace

void AudioSource::Play() {
  if (!Clip || !IsActive()) return;
  _hasPlayed = true;
  Mixer::Get().Play(*this);
}

void AudioSource::Stop() {
  if (_hasPlayed) Mixer::Get().Stop(*this);
}

bool AudioSource::IsPlaying() const { return _hasPlayed && Mixer::Get().IsPlaying(*this); }

void AudioSource::PlayAt(const AudioClip* clip, Vector3 position) {
  if (!clip) return;
  SceneObject& object = SceneObject::Make("Sound");
  object.GetTransform().SetPosition(position);
  AudioSource& source = object.Add<AudioSource>();
  source.Clip = clip;
  source.Spatial = 1;
  source.Play();
  object.Add<GoesWithItsSound>();
}

}  // namespace Engine
