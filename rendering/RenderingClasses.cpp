/*
 * Makes the component types of the rendering folder known to ComponentClasses, with one Add for
 * each concrete type. The types are named at compile time, so a new component needs both its
 * header and a line here.
 */
#include "rendering/RenderingClasses.h"

#include "engine/scene/ComponentClasses.h"
#include "rendering/decals/Decal.h"
#include "rendering/decals/GenericDecal.h"
#include "rendering/DepthCamera.h"
#include "rendering/environment/InstancedRenderer.h"
#include "rendering/environment/PrefabLightMapHolder.h"
#include "rendering/environment/ScrollTextureOffset.h"
#include "rendering/environment/SetGrassVariationTexture.h"
#include "rendering/environment/StaticBatchingController.h"
#include "rendering/postprocessing/PostprocessingSettingsController.h"

namespace Rendering {

void AddRenderingClasses() {
  ComponentClasses::Add<PostprocessingController>();
  ComponentClasses::Add<PostprocessingSettingsController>();
  ComponentClasses::Add<PostprocessingRenderScaleController>();
  ComponentClasses::Add<InstancedRenderer>();
  ComponentClasses::Add<SetGrassVariationTexture>();
  ComponentClasses::Add<StaticBatchingController>();
  ComponentClasses::Add<PrefabLightMapHolder>();
  ComponentClasses::Add<ScrollTextureOffset>();
  // Decal is registered in its own right, although it also serves as a base class through
  // SetupDecal. RampAsset and AlwaysIncludedShaders do not appear because they are plain records,
  // not components.
  ComponentClasses::Add<Decal>();
  ComponentClasses::Add<GenericDecal>();
  ComponentClasses::Add<DepthCamera>();
}

}  // namespace Rendering
