/*
 * Makes effects return to their pool: a coroutine waits until the effect has played or stopped,
 * then pushes it under its path. The public functions hand that coroutine to the effect's
 * ReturnBy.
 */
#include "core/pool/PoolExtensions.h"

namespace Core {

namespace {

// The path is taken by value, since the caller's may be gone when the coroutine resumes.
Task<> PlayAndPush(ComponentsPoolService& pool, Text path, EffectReferenceContainer& effect) {
  co_await effect.PlayAsync();
  pool.Push(path, effect);
}

Task<> StopAndPush(ComponentsPoolService& pool, Text path, EffectReferenceContainer& effect) {
  co_await effect.StopAsync();
  pool.Push(path, effect);
}

}  // namespace

void PlayAndPushEffect(ComponentsPoolService& pool, const Text& path, EffectReferenceContainer& effect) {
  effect.ReturnBy(PlayAndPush(pool, path, effect));
}

void PlayAndPushEffect(ComponentsPoolService& pool, const Text& path, Vector3 position, Quaternion rotation,
                       Transform* parent, bool autoActivate) {
  auto& effect = pool.Pop<EffectReferenceContainer>(path, position, rotation, parent, autoActivate);
  PlayAndPushEffect(pool, path, effect);
}

void StopAndPushEffect(ComponentsPoolService& pool, const Text& path, EffectReferenceContainer& effect) {
  effect.ReturnBy(StopAndPush(pool, path, effect));
}

}  // namespace Core
