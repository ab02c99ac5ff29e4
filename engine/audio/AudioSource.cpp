/*
 * Forwards playing and stopping to the mixer, and plays one-shot sounds on pooled objects.
 * PlayOnce wakes a resting object or makes one, sets it up and starts it. The pool's component
 * looks at each update whether the sound has ended, and then lists the source as resting and
 * deactivates its object.
 */
#include "engine/audio/AudioSource.h"

#include "engine/assets/AssetField.h"
#include "engine/audio/Mixer.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

DESCRIBE(AudioSource)

namespace {

/// Pools the objects of finished one-shot sounds. They belong to no scene, so a sound that starts just before a scene
/// change plays to its end.
class RestsAfterItsSound : public Component {
public:
  static AudioSource& Wake() {
    while (!Resting().empty()) {
      Handle<AudioSource> last = Resting().back();
      Resting().pop_back();
      // The source may be gone since it was put to rest; such a handle is dropped and the next one
      // tried.
      if (!last) continue;
      // Play does nothing on an inactive object, so it must be woken first.
      last->GetObject().SetActive(true);
      return *last;
    }
    SceneObject& object = SceneObject::Make("Sound");
    object.MakePersistent();
    object.Add<RestsAfterItsSound>();
    return object.Add<AudioSource>();
  }

private:
  static std::vector<Handle<AudioSource>>& Resting() {
    static std::vector<Handle<AudioSource>> resting;
    return resting;
  }

  void Update() override {
    auto& source = GetObject().Get<AudioSource>();
    if (source.IsPlaying()) return;
    Resting().emplace_back(source);
    GetObject().SetActive(false);
  }
};

}  // namespace

void AudioSource::Play() {
  if (!Clip || !IsActive()) return;
  _hasPlayed = true;
  Mixer::Get().Play(*this);
}

void AudioSource::Stop() {
  // Before the first Play the mixer isn't asked, since the first Mixer::Get would create it.
  if (_hasPlayed) Mixer::Get().Stop(*this);
}

bool AudioSource::IsPlaying() const { return _hasPlayed && Mixer::Get().IsPlaying(*this); }

void AudioSource::PlayAt(const AudioClip* clip, Vector3 position) { PlayOnce(clip, position, 1); }

void AudioSource::PlayFlat(const AudioClip* clip) { PlayOnce(clip, {}, 0); }

void AudioSource::PlayOnce(const AudioClip* clip, Vector3 position, float spatial) {
  if (!clip) return;
  AudioSource& source = RestsAfterItsSound::Wake();
  source.GetTransform().SetPosition(position);
  source.Clip = clip;
  source.Spatial = spatial;
  source.Play();
}

}  // namespace Engine
