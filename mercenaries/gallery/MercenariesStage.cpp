/*
 * Builds the fixture that the mercenary views of the gallery stand on. The constructor registers
 * the services first, then fills in currency, slots, a hired team and a reserve through them, so
 * the order of these steps matters. A view creates the stage, may change the line-up with
 * PutIntoTeam, and then asks the stage for the controller of the window it wants to show.
 */
#include "mercenaries/gallery/MercenariesStage.h"

#include "core/container/Service.h"
#include "core/pool/ComponentsPoolService.h"
#include "mercenaries/hud/MercenaryHUDWidgetController.h"
#include "mercenaries/roster/MercenariesModel.h"
#include "mercenaries/summon/MercenarySummonWindowController.h"
#include "mercenaries/upgrade/MercenaryUpgradeWindowController.h"
#include "shared/data/Operations.h"
#include "shared/rules/Lookup.h"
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
  // Slots are set before the hiring so that the team has room. There are at least four: a team of
  // 2 leaves two of them free, while a team of 5 would get five.
  SetPlaces(std::max(members, 4));
  HireTeam(members);
  // These come on top of the hired team, one for each configured type, which is what lets
  // PutIntoTeam find a mercenary of any configured type.
  for (const auto& config : Get<MercenariesConfig>().Data) Get<MercenariesService>().AddMercenary(config.Id, nullptr);
}

void MercenariesStage::PutIntoTeam(const Text& type, int32_t slot) {
  namespace Rules = Backend::Shared::Services;
  const auto owned = Get<MercenariesService>().Mercenaries();
  const Text& id = Rules::Get(owned, &Rules::Mercenaries::OwnedMercenary::MercenaryType, type).Id;
  // A stand-in unit keeps MercenaryService from spawning him with a skill, which this stage can't cast.
  const Text& unitType = Rules::Get(Get<MercenariesConfig>().Data, &MercenaryConfig::Id, type).UnitType;
  // The unit must exist under the mercenary's id before the operation below is processed. It is
  // put 1000 units from the origin along z.
  Get<Units::UnitsService>().Spawn(id, unitType, {0, 0, -1000}, {0, 0, 0});
  Get<Network::IBackendService>().ProcessSharedOperation(
      Backend::Shared::Operations::AddMercenaryToTeamOperation{id, slot});
}

}  // namespace Features::Mercenaries
