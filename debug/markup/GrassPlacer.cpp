/*
 * Chooses a tuft at random in proportion to its weight, and tests a layer number against a bit
 * mask.
 */
#include "debug/markup/GrassPlacer.h"

#include "engine/base/Random.h"
#include "engine/scene/Layers.h"
#include "engine/scene/PartField.h"

namespace Features::Configuration {

DESCRIBE(GrassVariation)
DESCRIBE(GrassVariations)
DESCRIBE(GrassPlacer)

const GrassVariation* GrassPlacer::GetVariation() const {
  if (!Settings) return nullptr;
  float total = 0;
  for (const GrassVariation& variation : Settings->Variations) total += variation.Weight;
  float drawn = Random::Range(0.0f, total), sum = 0;
  // With weights 1 and 3 the total is 4: a draw of 0.5 takes the first variation, one of 2.5 the
  // second.
  for (const GrassVariation& variation : Settings->Variations)
    if (drawn <= (sum += variation.Weight)) return &variation;
  return nullptr;
}

bool GrassPlacer::IsInLayerMask(int layer, uint32_t layerMask) {
  return layer >= 0 && layer < Layers::Most && (layerMask & Layers::Bit(layer));
}

}  // namespace Features::Configuration
