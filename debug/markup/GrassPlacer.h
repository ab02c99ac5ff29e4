#pragma once
#include "engine/assets/TextureData.h"
#include "engine/base/Record.h"
#include "engine/scene/Optional.h"
#include "engine/scene/Template.h"

namespace Features::Configuration {

/// One kind of tuft, and how much one may differ from the next.
struct GrassVariation {
  float Weight = 0;  // relative to the other variations
  float MinScaleMultiplier = 1;
  float MaxScaleMultiplier = 1;
  float MinYRotation = 0;
  float MaxYRotation = 360;
  Optional<const ObjectTemplate*> Template = {};
  RECORD(Weight, MinScaleMultiplier, MaxScaleMultiplier, MinYRotation, MaxYRotation, Template)
};

/// A set of grass variations.
struct GrassVariations {
  std::vector<GrassVariation> Variations;
  RECORD(Variations)
};

/// The inputs for placing grass in a scene, and the weighted choice of a tuft. No scene of the game uses it.
class GrassPlacer : public Component {
public:
  // The area, and the texture whose channels say where grass grows on it.
  Vector2 Size{0};
  Vector3 StartPosition{0};
  float Resolution = 100;
  Optional<const TextureData*> Tex;

  Optional<const GrassVariations*> Settings;
  float PlaceChance = 1;
  float MaxShift = 0.5f;
  float ColorTolerance = 0.7f;
  bool PlaceOnR = false;
  bool PlaceOnG = false;
  bool PlaceOnB = false;
  std::vector<Handle<SceneObject>> Grass;  // the tufts that were placed
  bool RebuildButton = false;

  /// A weighted random variation; null when there are none.
  const GrassVariation* GetVariation() const;
  static bool IsInLayerMask(int layer, uint32_t layerMask);

  RECORD(Size, StartPosition, Resolution, Tex, Settings, PlaceChance, MaxShift, ColorTolerance, PlaceOnR, PlaceOnG,
         PlaceOnB, _root, _layers, Grass, RebuildButton)

private:
  Optional<Handle<SceneObject>> _root;  // the parent of the tufts
  std::vector<std::string> _layers;     // of the ground
};

}  // namespace Features::Configuration
