#include "wiring/contexts/DefaultFeatures.h"

#include "core/pool/ComponentsPoolService.h"
#include "ui/builder/UIBuilderService.h"
#include "ui/camera/GameCamera.h"
#include "units/camera/CameraController.h"
#include "units/combat/AttackController.h"
#include "units/combat/DeathService.h"
#include "units/combat/HealController.h"
#include "units/combat/ProjectileBlockerService.h"
#include "units/combat/ProjectilesController.h"
#include "units/combat/RegenerationService.h"
#include "units/hero/HeroDeathController.h"
#include "units/hero/HeroInteractions.h"
#include "units/hero/PlayerController.h"
#include "units/interaction/CustomInteractablesService.h"
#include "units/interaction/InteractionController.h"
#include "units/stats/StatsService.h"

namespace Wiring {

using namespace Features;

void AddDefaultFeatures(FeatureList& features) {
  features.Add<Units::UnitsService>();
  features.Add<Player::Skills::DamageProcessors::DamageProcessService>();
  features.Add<Player::ProjectileBlockerService>();
  features.Add<Player::HealController>();
  features.Add<Player::RegenerationService>();
  features.Add<Death::DeathService>();
  features.Add<Player::ProjectilesController>();
  features.Add<Player::AttackController>();
  features.Add<Teams::TeamsService>();
  features.Add<Units::StatsService>();
  features.AddFromScene<Camera::GameCamera, Camera::IGameCamera>();
  features.Add<Player::CustomInteractablesService>();
  features.Add<UIBuilder::UIBuilderService>();
  features.Add<Core::ComponentsPoolService>();
}

void AddHeroFeatures(FeatureList& features) {
  features.Add<Player::HeroUnitSelectionService>();
  features.Add<Player::CameraController>();
  features.Add<Player::JoystickPlayerInput>();
  features.Add<Player::HeroFeatures>();
  features.Add<Player::PlayerController>();
  features.Add<Player::InteractionController>();
  features.Add<Player::HeroInteractions>();
  features.Add<Player::HeroDeathController>();
}

}  // namespace Wiring
