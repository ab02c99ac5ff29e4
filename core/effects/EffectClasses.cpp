/*
 * Registers the effect components so that templates can create them. AOEEffect is left out because
 * it is abstract.
 */
#include "core/effects/EffectClasses.h"

#include "core/effects/AOEEffect.h"
#include "core/effects/TrailEffectReferenceContainer.h"
#include "engine/scene/ComponentClasses.h"

namespace Core {

void AddEffectClasses() {
  ComponentClasses::Add<EffectReferenceContainer>();
  ComponentClasses::Add<MeleeAOEEffect>();
  ComponentClasses::Add<RangeAOEEffect>();
  ComponentClasses::Add<TrailEffectReferenceContainer>();
}

}  // namespace Core
