#pragma once
#include "engine/base/Record.h"
#include "engine/render/particles/ParticleSystem.h"
#include "engine/scene/Handle.h"
#include "engine/tasks/CancelToken.h"
#include "engine/tasks/Tasks.h"

namespace Core {

/// The root component of every effect that the game plays: a glow, a cloud, the wave of an attack. It plays the
/// effect's particles, reports when the last one has died, and can keep the effect from rotating with the unit that it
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
  /// effect is destroyed. An effect below a deactivated object counts as ended.
  Task<> PlayAsync();
  /// Ends the emission; live particles play to their end.
  void Stop();
  /// The same as a task that lasts until they have finished.
  Task<> StopAsync();

  /// Runs the task that returns the effect to its pool once it has ended, and stops the previous such task.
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
