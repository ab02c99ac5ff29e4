/*
 * Plays an effect's particles and tells callers when they have ended. PlayAsync and StopAsync act
 * on the main system and then share WaitForEnd, which looks at the additional systems too.
 */
#include "core/effects/EffectReferenceContainer.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Wait.h"

namespace Core {

DESCRIBE(EffectReferenceContainer)

std::vector<ParticleSystem*> EffectReferenceContainer::ParticleSystems() const {
  std::vector<Engine::ParticleSystem*> systems;
  for (const auto& system : _additionalParticleSystems) systems.push_back(&*system);
  systems.push_back(&*_particleSystem);
  return systems;
}

void EffectReferenceContainer::SetLockRotation(bool locked) {
  // Locking an effect that is locked already takes its present rotation as the new one to keep.
  _lockedRotation = locked ? std::optional(GetTransform().Rotation()) : std::nullopt;
}

void EffectReferenceContainer::Stop() { _particleSystem->Stop(); }

Task<> EffectReferenceContainer::PlayAsync() {
  // This is a plain function, not a coroutine, so the particles start at the call and not when the
  // task is first awaited.
  _particleSystem->Play();
  return WaitForEnd();
}

Task<> EffectReferenceContainer::StopAsync() {
  Stop();
  return WaitForEnd();
}

void EffectReferenceContainer::ReturnBy(Task<> task) {
  // The previous task is stopped before the new one starts, so that two tasks never compete to
  // return the same effect.
  std::exchange(_return, {}).Stop();
  _return = TasksWhileAlive().Run(std::move(task));
}

Task<> EffectReferenceContainer::WaitForEnd() {
  auto ended = Until([this] { return !IsPlaying(); }, _playCancellation.Token());
  co_await ended;
}

bool EffectReferenceContainer::IsPlaying() const {
  // An additional system whose handle is empty counts as ended, so it cannot hold up the wait.
  return _particleSystem->IsPlaying() ||
         std::any_of(_additionalParticleSystems.begin(), _additionalParticleSystems.end(),
                     [](const auto& system) { return system && system->IsPlaying(); });
}

// Runs after the crowd and the animations, which rotate the unit that the effect follows.
void EffectReferenceContainer::LateUpdate() {
  if (_lockedRotation) GetTransform().SetRotation(*_lockedRotation);
}

}  // namespace Core
