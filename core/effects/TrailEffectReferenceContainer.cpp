/*
 * Keeps a trail hidden from the moment it is enabled until its first update, then starts it once.
 */
#include "core/effects/TrailEffectReferenceContainer.h"

#include "engine/scene/PartField.h"

namespace Core {

DESCRIBE(TrailEffectReferenceContainer)

void TrailEffectReferenceContainer::Enabled() {
  _hasBegun = false;
  _trailRenderer->Emitting = false;
  _trailRenderer->SetEnabled(false);
}

void TrailEffectReferenceContainer::Update() {
  if (_hasBegun) return;
  _hasBegun = true;
  // Points from an earlier use must go before emission starts, or the trail could stretch from the
  // old place to the new.
  _trailRenderer->Clear();
  _trailRenderer->Emitting = true;
  _trailRenderer->SetEnabled(true);
}

}  // namespace Core
