#include "wiring/contexts/DefaultFeatures.h"

#include "core/pool/ComponentsPoolService.h"
#include "items/PlayerInventory.h"
#include "ui/builder/UIBuilderService.h"
#include "ui/camera/GameCamera.h"
#include "ui/notifications/NotificationsService.h"
#include "ui/settings/SettingsService.h"
#include "ui/tutorial/TutorialService.h"
#include "units/camera/CameraController.h"
#include "units/combat/RegenerationService.h"
#include "units/combat/TeamsBattlesService.h"
#include "units/dialogs/DialogsController.h"
#include "units/feedback/BloodController.h"
#include "units/feedback/DamageTextController.h"
#include "units/feedback/EnemyHealthBarController.h"
#include "units/feedback/HeroTextsController.h"
#include "units/feedback/HUDUIService.h"
#include "units/feedback/InteractionUIController.h"
#include "units/feedback/PlayerAttackEffectsController.h"
#include "units/feedback/PlayerDamageController.h"
#include "units/hero/HeroDeathController.h"
#include "units/hero/PlayerAnimationController.h"
#include "units/sound/MovementSoundsController.h"
#include "units/stats/StatsService.h"

namespace Wiring {

using namespace Features;

void AddDefaultFeatures(FeatureList& features) {
  features.Add<Tutorial::TutorialService>();
  features.Add<Units::UnitsService>();
  features.Add<Player::Skills::DamageProcessors::DamageProcessService>();
  features.Add<Player::ProjectileBlockerService>();
  features.Add<Player::HealController>();
  features.Add<Player::RegenerationService>();
  features.Add<Death::DeathService>();
  features.Add<Player::ProjectilesController>();
  features.Add<Player::AttackController>();
  features.Add<Teams::TeamsService>();
  features.Add<Teams::TeamsBattlesService>();
  features.Add<Settings::SettingsService>();
  features.Add<Units::StatsService>();
  features.Add<Sounds::MovementSoundsController>();
  features.AddFromScene<Features::Camera::GameCamera, Features::Camera::IGameCamera>();
  features.Add<Player::CustomInteractablesService>();
  features.Add<UIBuilder::UIBuilderService>();
  features.Add<Core::ComponentsPoolService>();
  features.Add<Notifications::NotificationsService>();
}

void AddHeroFeatures(FeatureList& features) {
  features.Add<Player::HeroUnitSelectionService>();
  features.Add<Player::HeroFeatures>();
  features.Add<Items::Controllers::PlayerInventory>();
  features.Add<Items::Controllers::PlayerEquipmentController>().As<Items::Controllers::IEquipmentController>();
  features.Add<Units::PlayerAnimationController>();
  features.Add<Player::CameraController>();
  features.Add<Player::JoystickPlayerInput>();
  features.Add<Player::PlayerController>();
  features.Add<Player::InteractionController>();
  features.Add<Dialogs::DialogsController>();
  features.Add<Player::HeroInteractions>();
  features.Add<Player::HeroDeathController>();
  features.Add<Player::InteractionUIController>();
  features.Add<Player::HUDUIService>();
  features.Add<Player::EnemyHealthBarController>();
  features.Add<Player::DamageTextController>();
  features.Add<Player::ChangeStatTextController>();
  features.Add<Player::HeroTextsController>();
  features.Add<Player::PlayerDamageController>();
  features.Add<Player::PlayerAttackEffectsController>();
  features.Add<Death::BloodController>();
}

}  // namespace Wiring
