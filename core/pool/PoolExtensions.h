#pragma once
#include "core/effects/EffectReferenceContainer.h"
#include "core/pool/ComponentsPoolService.h"
#include "engine/base/Text.h"

namespace Core {

// Effects that nobody has to think of again: they go back to their pool by themselves. One that is destroyed before,
// with its scene or with the unit that it follows, is not pooled.

/// Plays an effect, and pushes it back when its last particle has gone.
void PlayAndPushEffect(ComponentsPoolService& pool, const Text& path, EffectReferenceContainer& effect);

/// The same for an effect that is first taken from the pool. It stands and plays when the call returns.
void PlayAndPushEffect(ComponentsPoolService& pool, const Text& path, Vector3 position, Quaternion rotation,
                       Transform* parent = nullptr, bool autoActivate = true);

/// Stops an effect, and pushes it back when its last particle has gone. One that plays and would come back by itself
/// comes back once.
void StopAndPushEffect(ComponentsPoolService& pool, const Text& path, EffectReferenceContainer& effect);

}  // namespace Core
