/*
 * Builds the world in which unit tests run: engine and game classes, open content, physics layers,
 * and a container of services. Nothing is resolved here, so a derived constructor can still
 * register the configurations that the services need. Run moves the game on in fixed steps, and
 * the destructor takes things down from the services to the assets.
 */
#include "UnitsScene.h"

#include "core/effects/EffectClasses.h"
#include "core/frame/WorldUpdate.h"
#include "core/helpers/HelperClasses.h"
#include "engine/animation/AnimationClasses.h"
#include "engine/assets/Assets.h"
#include "engine/audio/AudioClasses.h"
#include "engine/base/Random.h"
#include "engine/navigation/NavigationClasses.h"
#include "engine/physics/Physics.h"
#include "engine/physics/PhysicsClasses.h"
#include "engine/render/RenderClasses.h"
#include "engine/scene/SceneClasses.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/UiClasses.h"
#include "rendering/RenderingClasses.h"
#include "ui/InterfaceClasses.h"
#include "units/combat/DeathService.h"
#include "units/combat/HealController.h"
#include "units/combat/RegenerationService.h"
#include "units/combat/TeamsBattlesService.h"
#include "units/looks/UnitLooksService.h"
#include "units/UnitClasses.h"

namespace Features {

UnitsScene::UnitsScene() {
  // Comes first, so that whatever draws random numbers later gets the same sequence in each test.
  Random::Seed(1);
  AddSceneClasses();
  AddPhysicsClasses();
  AddNavigationClasses();
  AddAnimationClasses();
  AddRenderClasses();
  AddUiClasses();
  AddAudioClasses();
  Core::AddEffectClasses();
  Core::AddHelperClasses();
  Rendering::AddRenderingClasses();
  AddInterfaceClasses();
  Units::AddUnitClasses();
  Assets::Open({"tests/content", "assets", "build/assets"});
  // The layers are an asset themselves, so they can be loaded only after Assets::Open.
  Physics::SetLayers(*Assets::Load<LayerSettings>("Configs/Layers"));

  SceneObject& world = SceneObject::Make("World Update");
  // A derived class may load a scene after this, as PracticeField does. The object has to outlast
  // that, because its component is registered in the container.
  world.MakePersistent();
  _container.RegisterInstance(world.Add<EngineWrappers::WorldUpdate>());
  _container.Register<Core::ResourcesService>();
  _container.Register<Core::ComponentsPoolService>();
  _container.Register<Sounds::SoundService>();
  _container.Register<Teams::TeamsService>();
  _container.Register<Units::UnitsService>();
  _container.Register<Units::UnitLooksService>();
  _container.Register<Player::ProjectileBlockerService>();
  _container.Register<Player::ProjectilesController>();
  _container.Register<Player::Skills::DamageProcessors::DamageProcessService>();
  _container.Register<Player::AttackController>();
  _container.Register<Player::HealController>();
  _container.Register<Player::RegenerationService>();
  _container.Register<Death::DeathService>();
  _container.Register<Teams::TeamsBattlesService>();
}

UnitsScene::~UnitsScene() {
  // The services go first, while the scene objects they work with still exist. The scene follows,
  // and the assets close last, when no object in the scene uses them any more.
  _container.Dispose();
  Scenes::Clear();
  Assets::Close();
}

void UnitsScene::Run(float seconds) {
  // The step is the same whatever the machine's speed, so a run can be repeated. Zero or negative
  // seconds run no frame.
  for (float time = 0; time < seconds; time += 0.02f) Frame::Run(0.02);
}

}  // namespace Features
