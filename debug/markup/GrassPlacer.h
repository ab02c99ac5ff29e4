#pragma once
#include "engine/base/Record.h"
#include "engine/scene/Optional.h"
#include "engine/scene/Template.h"

namespace Features::Configuration {

/// One kind of tuft, and how much one may differ from the next.
struct GrassVariation {
  float Weight = 0;  // how often it comes up, against the others
  float MinScaleMultiplier = 1;
  float MaxScaleMultiplier = 1;
  float MinYRotation = 0;
  float MaxYRotation = 360;
  Optional<const ObjectTemplate*> Template = {};
  RECORD(Weight, MinScaleMultiplier, MaxScaleMultiplier, MinYRotation, MaxYRotation, Template)
};

/// What grows on a meadow.
struct GrassVariations {
  std::vector<GrassVariation> Variations;
  RECORD(Variations)
};

/// Draws the tufts for a designer who lays grass in a scene.
class GrassPlacer : public Component {
public:
  Optional<const GrassVariations*> Settings;

  /// One of the variations, by their weights; none when there are none.
  const GrassVariation* GetVariation() const;

  RECORD(Settings)
};

}  // namespace Features::Configuration
