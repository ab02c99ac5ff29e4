/*
 * Fills a FeatureList with the services that the scene contexts share; none of them is built until
 * the context calls Build. The Add method chosen decides what happens then: Add queues a build
 * step, AddOnDemand only registers the type, and AddForHero and AddForTester pick between the two
 * at run time. Position matters as well: an earlier service is built sooner, receives events first
 * and has its widgets drawn lower, unless a dependency pulls a later one forward.
 */
#include "wiring/contexts/DefaultFeatures.h"

#include "ai/minds/DemonWolfUnitBehaviourBuilder.h"
#include "ai/minds/GuardUnitBehaviourBuilder.h"
#include "ai/minds/MercenaryUnitBehaviourBuilder.h"
#include "ai/minds/OneActionUnitBehaviourBuilder.h"
#include "ai/minds/SimpleEnemyUnitBehaviourBuilder.h"
#include "ai/minds/TrainingUnitBehaviourBuilder.h"
#include "analytics/CharacterExperienceAnalytics.h"
#include "analytics/ItemUseAnalytics.h"
#include "analytics/MercenariesAnalytics.h"
#include "analytics/QuestsAnalytics.h"
#include "core/pool/ComponentsPoolService.h"
#include "debug/cheats/DebugChestGenerator.h"
#include "debug/cheats/DebugDungeon.h"
#include "debug/cheats/DebugEnemyGenerator.h"
#include "debug/cheats/DebugEquipmentGenerator.h"
#include "debug/cheats/DebugExperience.h"
#include "debug/cheats/DebugImmortal.h"
#include "debug/cheats/DebugStats.h"
#include "debug/panel/DebugWidgetController.h"
#include "items/bag/InventoryWindowController.h"
#include "items/bag/PlayerInventory.h"
#include "items/currencies/CurrenciesService.h"
#include "items/ground/WorldItemsEffectsController.h"
#include "items/shop/UnitShopService.h"
#include "items/use/ChangeRuntimeStatItemUseController.h"
#include "mail/MailService.h"
#include "mercenaries/fractions/FractionService.h"
#include "mercenaries/hud/MercenariesStatusService.h"
#include "mercenaries/hud/MercenaryDeathTipWidget.h"
#include "mercenaries/hud/MercenaryHUDWidgetController.h"
#include "mercenaries/hud/MercenaryNotificationsService.h"
#include "mercenaries/roster/MercenariesModel.h"
#include "mercenaries/summon/MercenarySummonWindowController.h"
#include "mercenaries/tiles/MercenaryWindowKit.h"
#include "mercenaries/upgrade/MercenaryUpgradeWindowController.h"
#include "quests/daily/DailyQuestsController.h"
#include "quests/QuestsService.h"
#include "skills/auras/AurasService.h"
#include "skills/buffs/PoisonedHealthController.h"
#include "skills/casting/CastKit.h"
#include "skills/casting/PlayerSkillsService.h"
#include "skills/damage/AvoidedHitsTextController.h"
#include "skills/learning/LevelService.h"
#include "skills/learning/LevelTipsService.h"
#include "skills/learning/PlayerStatsModel.h"
#include "skills/learning/SkillsModel.h"
#include "skills/learning/UnitTeacherService.h"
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
#include "units/feedback/HeroRingController.h"
#include "units/feedback/HeroTextsController.h"
#include "units/feedback/HUDUIService.h"
#include "units/feedback/InteractionUIController.h"
#include "units/feedback/PlayerAttackEffectsController.h"
#include "units/feedback/PlayerDamageController.h"
#include "units/hero/HeroDeathController.h"
#include "units/hero/Party.h"
#include "units/hero/PlayerAnimationController.h"
#include "units/looks/ContactShadows.h"
#include "units/sound/MovementSoundsController.h"
#include "units/stats/StatsService.h"
#include "world/arena/LeaderboardService.h"
#include "world/chests/ChestsService.h"
#include "world/map/MinimapService.h"
#include "world/portals/PortalsService.h"
#include "world/portals/TownPortalItemUseController.h"

namespace Wiring {

using namespace Features;

// Reads the state of the list as well as adding to it. HubContext, for example, has by now added
// HubPlayerSpawnService as World::PlayerSpawnService, so every AddForHero here acts as Add.
// Without such an entry each acts as AddOnDemand, and the service is built at opening only if
// another one needs it.
void RegisterDefaultFeatures(FeatureList& features) {
  // These queue no build step, so their place in the list sets no order: each is built when
  // something first resolves it.
  features.AddOnDemand<Player::HeroFeatures>();
  features.AddOnDemand<Player::Party>();
  features.AddOnDemand<Player::Skills::CastKit>();
  features.AddOnDemand<AI::MindKit>();
  features.AddOnDemand<Mercenaries::MercenaryWindowKit>();
  features.AddOnDemand<Notifications::NotificationsService>();
  features.AddOnDemand<Quests::QuestTexts>();

  features.Add<Currencies::CurrenciesService>();
  features.AddForHero<Leaderboard::LeaderboardService>();

  // The second argument is the type to resolve by, so the build step asks for IReadOnlySkillsModel
  // and not for SkillsModel.
  features.Add<Player::Skills::Model::SkillsModel, Player::Skills::Model::IReadOnlySkillsModel>();
  features.AddForHero<Player::Skills::UnitTeacherService>();
  features.AddForHero<Items::Shop::UnitShopService>();

  features.AddForHero<Mercenaries::MercenaryService>();
  // The single argument makes the service resolvable as FractionService itself, and As adds the
  // read-only interface to the same registration. The call can be chained because both branches of
  // AddForHero return the same registration type.
  features.AddForHero<Mercenaries::FractionService>().As<Mercenaries::IReadOnlyFractionsModel>();
  features.AddForHero<Mercenaries::MercenariesModel, Mercenaries::IReadOnlyMercenariesModel>();
  features.AddForHero<Mercenaries::MercenaryFormationWindowController>();
  features.AddForHero<Mercenaries::MercenarySummonWindowController>();
  features.AddForHero<Mercenaries::MercenaryUpgradeWindowController>();
  features.AddForHero<Mercenaries::MercenaryHUDWidgetController>();
  features.AddForHero<Mercenaries::MercenariesStatusService>();
  features.AddForHero<Mercenaries::MercenaryNotificationsService>();

  features.AddForHero<Dialogs::DialogsController>();
  features.AddForHero<Leveling::StatsDistributionService>();
  features.AddForHero<Player::Skills::Model::PlayerStatsModel, Player::Skills::Model::IReadOnlyPlayerStatsModel>();
  features.Add<Chests::ChestsService>();
  features.Add<Portals::PortalsService>();

  features.AddForHero<Mail::MailService>();
  features.Add<Tutorial::TutorialService>();
  features.AddForHero<Player::Skills::LevelTipsService>();
  features.AddForHero<Mercenaries::MercenaryDeathTipWidget>();

  // Without a hero, ItemsService, ItemsUseController and DropController are still built at
  // opening, while the inventory, belt and equipment controllers stay on demand.
  features.Add<Items::ItemsService>();
  features.Add<Items::Use::ItemsUseController>();
  features.AddForHero<Items::Use::ChangeRuntimeStatItemUseController>();
  features.AddForHero<Items::Use::TownPortalItemUseController>();
  features.AddForHero<Items::DragNDrop::DragNDropController>();
  features.AddForHero<Items::Controllers::PlayerInventory>();
  features.AddForHero<Items::Controllers::InventoryContentController>();
  features.AddForHero<Items::Controllers::InventoryWindowController>();
  features.Add<Items::Controllers::DropController>();
  features.AddForHero<Items::Info::ItemInfoController>();
  features.AddForHero<Items::Controllers::BeltController>();
  features.AddForHero<Items::Controllers::PlayerEquipmentController>().As<Items::Controllers::IEquipmentController>();

  features.AddForHero<Units::PlayerAnimationController>();
  features.Add<Units::UnitsService>();
  features.Add<AI::AIService>();
  features.Add<AI::AggroService>();

  features.Add<AI::SimpleEnemyUnitBehaviourBuilder>();
  features.Add<AI::DemonWolfUnitBehaviourBuilder>();
  // The one builder in this group that depends on a hero being in the list. In a scene without
  // one, the five others are still built at opening.
  features.AddForHero<AI::MercenaryUnitBehaviourBuilder>();
  features.Add<AI::OneActionUnitBehaviourBuilder>();
  features.Add<AI::TrainingUnitBehaviourBuilder>();
  features.Add<AI::GuardUnitBehaviourBuilder>();

  features.Add<Player::Skills::SkillControllerFactory>();
  features.Add<Player::Skills::SkillsService>();
  features.AddForHero<Player::Skills::PlayerSkillsService>();
  features.Add<Player::Skills::DamageProcessors::DamageProcessService>();
  features.Add<Player::ProjectileBlockerService>();
  features.Add<Player::Skills::Buffs::BuffsService>();

  features.Add<Player::HealController>();
  features.Add<Player::RegenerationService>();
  features.Add<Auras::AurasService>();
  features.Add<Death::DeathService>();
  features.Add<Player::ProjectilesController>();
  features.Add<Player::AttackController>();

  features.Add<Teams::TeamsService>();
  features.Add<Teams::TeamsBattlesService>();
  features.AddForHero<Leveling::LevelService>();
  features.Add<Player::Skills::DamageProcessors::RequiredDamageProcessorsService>();

  features.Add<Settings::SettingsService>();
  features.Add<Units::StatsService>();
  features.Add<Sounds::MovementSoundsController>();
  features.AddForHero<Player::HeroUnitSelectionService>();
  // Unlike its neighbours, this acts at once: it searches for a GameCamera while the list is being
  // filled, so the scene must be loaded by then. If there is none it throws, and the context never
  // gets as far as Build. The camera is registered as IGameCamera, and since building comes later,
  // services listed above this line can depend on it too.
  features.AddFromScene<Features::Camera::GameCamera, Features::Camera::IGameCamera>();

  features.AddForHero<Player::CameraController>();
  features.AddForHero<Player::JoystickPlayerInput>();
  features.AddForHero<Player::PlayerController>();
  features.AddForHero<Player::InteractionController>();
  features.AddForHero<Player::HeroInteractions>();
  features.AddForHero<Player::HeroDeathController>();
  features.AddForHero<Player::InteractionUIController>();
  features.Add<Player::CustomInteractablesService>();
  features.Add<UIBuilder::UIBuilderService>();
  // Order can show on screen here: widgets that HUDUIService makes while it is built lie below
  // those of services listed later, such as EnemyHealthBarController, so moving a line may change
  // what covers what.
  features.AddForHero<Player::HUDUIService>();
  features.AddForHero<Minimap::MinimapService>();
  features.AddForHero<Minimap::MinimapExplorationService>();
  features.AddForHero<Player::EnemyHealthBarController>();
  features.Add<Core::ComponentsPoolService>();

  features.AddForHero<Player::DamageTextController>();
  features.AddForHero<Player::ChangeStatTextController>();
  features.AddForHero<Player::HeroTextsController>();
  features.AddForHero<Player::Skills::DamageProcessors::AvoidedHitsTextController>();
  features.AddForHero<Player::Skills::Buffs::PoisonedHealthController>();
  features.AddForHero<Player::PlayerDamageController>();
  features.AddForHero<Player::PlayerAttackEffectsController>();
  features.AddForHero<Player::HeroRingController>();
  features.Add<Items::DropAnimationController>();
  features.Add<Items::WorldItemsEffectsController>();
  features.AddForHero<Death::BloodController>();
  features.Add<Units::ContactShadows>();

  features.AddForHero<Quests::QuestsService>();
  features.AddForHero<BattlePass::BattlePassService>();
  features.AddForHero<Quests::DailyQuestsController>();

  // Listed after the quest services, so with a hero in the scene QuestsService receives an event
  // before QuestsAnalytics does. This one is queued even in a scene without a hero.
  features.Add<Analytics::QuestsAnalytics>();
  features.AddForHero<Analytics::MercenariesAnalytics>();
  features.Add<Analytics::ItemUseAnalytics>();
  features.Add<Analytics::CharacterExperienceAnalytics>();

  // Registered whatever the user type, but with no build step: a tool is not created until
  // something resolves it.
  features.AddOnDemand<Debug::DebugEquipmentGenerator>();
  features.AddOnDemand<Debug::DebugEnemyGenerator>();
  features.AddOnDemand<Debug::DebugChestGenerator>();
  features.AddOnDemand<Debug::DebugImmortal>();
  features.AddOnDemand<Debug::DebugDungeon>();
  features.AddOnDemand<Debug::DebugStats>();
  features.AddOnDemand<Debug::DebugExperience>();
  // Two checks decide this. A tester in a scene with a hero gets a build step; a tester in a scene
  // without one, or any other player, gets an on-demand registration. The user type is read from
  // Core::User during this call, so GetUserProfileTask must have stored it before a scene lists
  // its features.
  features.AddForTester<Debug::DebugWidgetController>();
}

}  // namespace Wiring
