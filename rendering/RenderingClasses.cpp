#include "rendering/RenderingClasses.h"

#include "engine/scene/ComponentClasses.h"
#include "rendering/environment/InstancedRenderer.h"
#include "rendering/environment/SetGrassVariationTexture.h"
#include "rendering/postprocessing/PostprocessingSettingsController.h"

namespace Rendering {

void AddRenderingClasses() {
  ComponentClasses::Add<PostprocessingController>();
  ComponentClasses::Add<PostprocessingSettingsController>();
  ComponentClasses::Add<PostprocessingRenderScaleController>();
  ComponentClasses::Add<InstancedRenderer>();
  ComponentClasses::Add<SetGrassVariationTexture>();
}

}  // namespace Rendering
