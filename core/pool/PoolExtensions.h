#pragma once
#include "core/effects/EffectReferenceContainer.h"
#include "core/pool/ComponentsPoolService.h"
#include "engine/base/Text.h"

namespace Core {

// Fire-and-forget effects, which return to their pool by themselves. One that is destroyed earlier, with its scene or
// with the unit that it follows, is not pooled.

/// Plays an effect, and pushes it back when its last particle has gone.
void PlayAndPushEffect(ComponentsPoolService& pool, const Text& path, EffectReferenceContainer& effect);

/// The same for an effect that is first taken from the pool. It is positioned and playing when the call returns.
void PlayAndPushEffect(ComponentsPoolService& pool, const Text& path, Vector3 position, Quaternion rotation,
                       Transform* parent = nullptr, bool autoActivate = true);

/// Stops an effect, and pushes it back when its last particle has gone. An effect started by PlayAndPushEffect is still
/// pushed only once.
void StopAndPushEffect(ComponentsPoolService& pool, const Text& path, EffectReferenceContainer& effect);

}  // namespace Core
