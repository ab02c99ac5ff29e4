/*
 * Builds the shared services for one player and makes them reachable by type. The constructor
 * fills the container with the service types, then resolves each in list order; services based on
 * Handles enter themselves in the handler map meanwhile. Afterwards GetOperationHandler finds the
 * service for an operation, and RegisterServicesIn passes the finished services on to another
 * container.
 */
#include "shared/rules/SharedContext.h"

#include "engine/base/TypeList.h"
#include "shared/rules/hero/PlayerAccountService.h"
#include "shared/rules/hero/SkillsService.h"
#include "shared/rules/inventory/StartItemsService.h"
#include "shared/rules/loot/ChestDropService.h"
#include "shared/rules/loot/DebugEquipmentGenerationService.h"
#include "shared/rules/loot/UnitDropService.h"
#include "shared/rules/mercenaries/MercenariesService.h"
#include "shared/rules/meta/BattlePassService.h"
#include "shared/rules/meta/MailService.h"
#include "shared/rules/meta/ShopService.h"
#include "shared/rules/quests/DailyQuestsService.h"
#include "shared/rules/quests/StoryQuestsService.h"
#include "shared/rules/world/ArenaService.h"
#include "shared/rules/world/DungeonService.h"
#include "shared/rules/world/TownPortalService.h"

namespace Backend::Shared::Services {

namespace {

/// In construction order, which affects behaviour: constructors give new players their start skills, quests and
/// mercenaries, and the service that subscribes first receives a level or quest event first.
using SharedServicesTypes = TypeList<
    RandomService, LootGeneration::EquipmentGenerationService, Inventory::ItemsService, Units::UnitsService,
    PlayerExperience::PlayerLevelService, Inventory::WorldInventoryService, LootGeneration::DropGenerationService,
    Units::UnitDropService, TownPortal::TownPortalService, Stats::StatsService, Inventory::InventoriesService,
    Inventory::PlayerInventoryService, Skills::SkillsService, Shop::ShopService, Quests::QuestsService,
    Quests::DailyQuestsService, Quests::StoryQuestsService, Mercenaries::MercenariesService, Mail::MailService,
    LootGeneration::DebugEquipmentGenerationService, Inventory::StartItemsService, DungeonService::DungeonService,
    Chests::ChestDropService, BattlePass::BattlePassService, Arena::ArenaService, Account::PlayerAccountService>;

}  // namespace

SharedContext::SharedContext(std::unique_ptr<Container> contextContainer, Text userId)
    : UserId(std::move(userId)), _contextContainer(std::move(contextContainer)) {
  // Comes before any service is built, because the constructor of Handles takes this context as a
  // parameter. By now the handler map exists too, as members are initialised before this body
  // runs.
  _contextContainer->RegisterInstance(*this);
  // Registering all types before resolving the first lets a service depend on one further down the
  // list.
  SharedServicesTypes::ForEach([&]<class TService>() { _contextContainer->Register<TService>(); });
  // The returned references are dropped: what counts is that construction happens now, in list
  // order, so that handlers and start content are in place when the constructor returns.
  SharedServicesTypes::ForEach([&]<class TService>() { GetService<TService>(); });
}

void SharedContext::RegisterServicesIn(Container& container) const {
  SharedServicesTypes::ForEach([&]<class TService>() { container.RegisterInstance(GetService<TService>()); });
}

}  // namespace Backend::Shared::Services
