/*
 * Fits the particle systems of an area attack to its reach, and for a melee blow also to its
 * angle.
 */
#include "core/effects/AOEEffect.h"

#include "engine/scene/PartField.h"

namespace Core {

DESCRIBE(MeleeAOEEffect)
DESCRIBE(RangeAOEEffect)

void MeleeAOEEffect::Setup(float angle, float range) {
  for (Engine::ParticleSystem* system : ParticleSystems()) {
    system->StartSpeed = range;
    // The cone's angle is measured from its axis, so a sector of 90 degrees needs 45.
    system->Shape.Angle = angle * 0.5f;
  }
}

void RangeAOEEffect::Setup(float, float range) {
  for (Engine::ParticleSystem* system : ParticleSystems()) system->GetTransform().SetLocalScale(Vector3(range));
}

}  // namespace Core
