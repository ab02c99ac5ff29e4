#pragma once
#include "engine/base/Record.h"
#include "engine/render/particles/ParticleSystem.h"
#include "engine/scene/Handle.h"
#include "engine/tasks/CancelToken.h"
#include "engine/tasks/Tasks.h"

namespace Core {

/// Stands on the root of every effect that the game plays: a glow, a cloud, the wave of an attack. It plays the
/// effect's particles, tells when the last one has gone, and can keep the effect from turning with the unit that it
/// follows.
class EffectReferenceContainer : public Component {
public:
  Engine::ParticleSystem& ParticleSystem() const { return *_particleSystem; }
  const std::vector<Handle<Engine::ParticleSystem>>& AdditionalParticleSystems() const {
    return _additionalParticleSystems;
  }
  /// The additional systems, then the main one.
  std::vector<Engine::ParticleSystem*> ParticleSystems() const;

  /// While locked, the effect keeps the rotation in the world that it had when it was locked.
  bool LockRotation() const { return _lockedRotation.has_value(); }
  void SetLockRotation(bool locked);

  /// Plays the main system and those below it. The task is done when nothing plays any more, and is cancelled when the
  /// effect is destroyed. An effect below an object that was switched off has ended.
  Task<> PlayAsync();
  /// Ends the emission; particles that live finish.
  void Stop();
  /// The same as a task that lasts until they have finished.
  Task<> StopAsync();

  /// Runs what brings the effect back to its pool when it has ended, in place of what was to do so before.
  void ReturnBy(Task<> task);

  RECORD(_particleSystem, _additionalParticleSystems)

protected:
  void LateUpdate() override;
  void Destroyed() override { _playCancellation.Cancel(); }

  Handle<Engine::ParticleSystem> _particleSystem;
  std::vector<Handle<Engine::ParticleSystem>> _additionalParticleSystems;

private:
  bool IsPlaying() const;
  Task<> WaitForEnd();

  std::optional<Quaternion> _lockedRotation;
  CancelSource _playCancellation;
  TaskHandle _return;
};

}  // namespace Core
