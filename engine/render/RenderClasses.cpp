/*
 * Hands the asset and component registries the types that rendering contributes: the material
 * asset kind and a list of component classes. It keeps no state of its own.
 */
#include "engine/render/RenderClasses.h"

#include "engine/assets/Assets.h"
#include "engine/render/Camera.h"
#include "engine/render/InForeground.h"
#include "engine/render/Light.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/particles/LineRenderer.h"
#include "engine/render/particles/ParticleSystem.h"
#include "engine/render/particles/TrailRenderer.h"
#include "engine/render/SceneLight.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/scene/ComponentClasses.h"

namespace Engine {

void AddRenderClasses() {
  // Pairs the kind's name with its reader function; the last argument asks for the reading to
  // happen on the main thread.
  Assets::AddKind<Material>("material", ReadMaterial, Assets::ReadOn::MainThread);
  ComponentClasses::Add<Camera>();
  ComponentClasses::Add<Light>();
  ComponentClasses::Add<SceneLight>();
  ComponentClasses::Add<MeshRenderer>();
  ComponentClasses::Add<SkinnedMeshRenderer>();
  ComponentClasses::Add<ParticleSystem>();
  ComponentClasses::Add<TrailRenderer>();
  ComponentClasses::Add<LineRenderer>();
  ComponentClasses::Add<InForeground>();
}

}  // namespace Engine
