/*
 * Holds the engine's classes, the sample's components and the open content for as long as the
 * object lives. Construct it before loading a scene or an asset, and let it outlive their use.
 */
#pragma once
#include "engine/animation/AnimationClasses.h"
#include "engine/assets/Assets.h"
#include "engine/navigation/NavigationClasses.h"
#include "engine/physics/Physics.h"
#include "engine/physics/PhysicsClasses.h"
#include "engine/render/RenderClasses.h"
#include "engine/scene/SceneClasses.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/UiClasses.h"
#include "sample/SampleClasses.h"

namespace Sample {

/// The game's content, open for the scene "Sample" and whatever else the engine alone can show.
class SampleContent {
public:
  SampleContent() {
    Engine::AddSceneClasses();
    Engine::AddPhysicsClasses();
    Engine::AddNavigationClasses();
    Engine::AddRenderClasses();
    Engine::AddAnimationClasses();
    Engine::AddUiClasses();
    AddSampleClasses();
    Engine::Assets::Open({"tests/content", "build/assets", "assets"});
    // Reads an asset, so it has to follow Assets::Open.
    Engine::Physics::SetLayers(*Engine::Assets::Load<Engine::LayerSettings>("Configs/Layers"));
  }
  ~SampleContent() {
    // Scene objects are removed before the assets they use are closed.
    Engine::Scenes::Clear();
    Engine::Assets::Close();
  }
};

}  // namespace Sample
