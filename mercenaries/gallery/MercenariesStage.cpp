#include "mercenaries/gallery/MercenariesStage.h"

#include "core/container/Service.h"
#include "core/pool/ComponentsPoolService.h"
#include "mercenaries/hud/MercenaryHUDWidgetController.h"
#include "mercenaries/roster/MercenariesModel.h"
#include "mercenaries/summon/MercenarySummonWindowController.h"
#include "mercenaries/upgrade/MercenaryUpgradeWindowController.h"
#include "units/sound/SoundService.h"

namespace Features::Mercenaries {

MercenariesStage::MercenariesStage(UIBuilder::Gallery& gallery, int members, bool isInTown) : InventoryStage(gallery) {
  Core::Container& services = Services();
  services.RegisterInstance(gallery.Make<Camera::GameCameraStub>()).As<Camera::IGameCamera>();
  services.Register<ComponentsPoolService>();
  services.Register<Sounds::SoundService>();
  services.Register<Teams::TeamsService>();
  services.Register<Player::ProjectileBlockerService>();
  services.Register<Player::ProjectilesController>();
  services.Register<Player::Skills::DamageProcessors::DamageProcessService>();
  services.Register<Player::AttackController>();
  services.Register<Player::Skills::SkillControllerFactory>();
  services.Register<Player::Skills::SkillsService>();
  services.RegisterInstance(Core::MercenaryFormationParameters{isInTown});
  services.Register<MercenaryService>();
  services.Register<FractionService>().As<IReadOnlyFractionsModel>();
  services.Register<MercenariesModel, IReadOnlyMercenariesModel>();
  services.Register<MercenaryWindowKit>();
  services.Register<MercenaryFormationWindowController>();
  services.Register<MercenaryHUDWidgetController>();
  services.Register<Notifications::NotificationsService>();
  services.Register<MercenarySummonWindowController>();
  services.Register<MercenaryUpgradeWindowController>();

  Give("coin", 5200);
  Give("mercenaryPart", 36);
  Give("commonCrystal", 4);
  Get<Currencies::CurrenciesService>();
  SetPlaces(std::max(members, 4));
  HireTeam(members);
  for (const auto& config : Get<MercenariesConfig>().Data) Get<MercenariesService>().AddMercenary(config.Id, nullptr);
}

}  // namespace Features::Mercenaries
