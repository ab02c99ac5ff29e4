/*
 * Builds a small working game for gallery samples: a new profile, the configs, the shared rules
 * run locally and the services on top of them, all reached through one container. The
 * constructor's order matters: configs feed the context factory, the factory feeds the backend,
 * and the hero can be spawned only when the services are registered. The other methods then change
 * the profile or call the rules to give the windows something to show.
 */
#include "items/gallery/InventoryStage.h"

#include "backend/MailNetworkService.h"
#include "core/container/Service.h"
#include "core/context/User.h"
#include "engine/assets/TextAsset.h"
#include "items/bag/InventoryWindowController.h"
#include "items/currencies/CurrenciesService.h"
#include "shared/data/ProfileExtensions.h"

namespace Features::Items {

using namespace Backend::Shared::Data::UserProfile;
using Backend::Shared::Services::Inventory::PlayerInventoryService;
using Backend::Shared::Services::LootGeneration::EquipmentGenerationService;
using Backend::Shared::Services::Mercenaries::MercenariesService;
using SharedItemsService = Backend::Shared::Services::Inventory::ItemsService;

namespace {

// Units have to exist for the services, but their models should not appear in the picture.
constexpr Vector3 OutOfSight{0, 0, -1000};

}  // namespace

// Applies the operation and runs the callbacks within the same call. Nothing waits for a reply, as
// Send does nothing here.
void InventoryStage::Rules::Process(const Network::PendingOperation& operation) {
  Apply(operation, ServerTimeUtc());
  RunCallbacks();
}

InventoryStage::InventoryStage(UIBuilder::Gallery& gallery)
    : _profile(std::make_shared<SharedProfile>(ProfileExtensions::CreateProfile(0))) {
  std::vector<Network::Shared::Configs::Configuration> configs;
  for (const TextAsset* document : LoadTexts("Configs")) {
    // The reference is used only within this pass, because the next emplace_back may move the
    // elements.
    const auto& config = configs.emplace_back(Network::Shared::Configs::Configuration::Read(document->Text));
    _container.RegisterInstance(config.Record(), config.Type());
  }
  // Takes over the configs, so the local vector must not be read below this point.
  _sharedContextFactory = std::make_unique<Network::SharedContextFactory>(
      std::move(configs), gallery.Make<Network::MailNetworkService>(_backend));
  // Writes the slot count straight into the profile, before the shared context is set up on it.
  SetPlaces(4);
  // Process stamps operations with the server time, so the clock is set before the first one can
  // run.
  _backend.SetupServerTime(0, {});
  _backend.SetupSharedContext(*_sharedContextFactory, _profile, "sample").RegisterServicesIn(_container);

  RegisterServices(gallery);
  const Text& heroId = Get<Player::HeroUnitSelectionService>().SelectedHeroId();
  Get<Units::UnitsService>().Spawn(heroId, Get<Player::PlayerConfig>().UnitType, OutOfSight, {0, 0, 0});
}

void InventoryStage::RegisterServices(UIBuilder::Gallery& gallery) {
  // Registered under the interface, which is the type that services such as DropController ask
  // for.
  _container.RegisterInstance(_backend).As<Network::IBackendService>();
  _container.RegisterInstance(gallery.Builder());
  _container.RegisterInstance(Core::User());
  _container.Register<ResourcesService>();
  _container.RegisterInstance(gallery.Texts());
  // The result is dereferenced unchecked: the scene must already contain a WorldUpdate.
  _container.RegisterInstance(*Scenes::FindFirst<EngineWrappers::WorldUpdate>());
  _container.Register<Units::UnitsService>();
  _container.Register<Units::UnitLooksService>();
  _container.Register<Units::StatsService>();
  _container.Register<Player::HeroUnitSelectionService>();
  _container.Register<Player::HeroFeatures>();
  _container.Register<ItemsService>();
  _container.Register<Currencies::CurrenciesService>();
  _container.Register<DropAnimationController>();
  _container.Register<Use::ItemsUseController>();
  _container.Register<Info::ItemInfoController>();
  _container.Register<DragNDrop::DragNDropController>();
  _container.Register<Controllers::DropController>();
  _container.Register<Controllers::BeltController>();
  _container.Register<Controllers::InventoryContentController>();
  _container.Register<Controllers::InventoryWindowController>();
}

void InventoryStage::Give(const Text& itemType, int64_t count) {
  Get<PlayerInventoryService>().AddItemsOfTypeToPlayer(itemType, count);
}

void InventoryStage::FillBag() {
  auto& bag = Get<PlayerInventoryService>().GridController();
  auto& generation = Get<EquipmentGenerationService>();
  // Rarity is the outer loop, so pieces of the first rarity get the space first. Combinations for
  // which the generator returns nothing are skipped.
  for (Rarity rarity : ItemsService::GetRarities())
    for (const auto& special :
         Get<Network::Shared::Configs::Generation::Equipment::EquipmentGenerationConfig>().EquipmentSpecials)
      if (auto equipment = generation.GenerateEquipment(rarity, special.EquipmentSubType, 30))
        bag.AddToFreeSpace(Get<SharedItemsService>().CreateItemInstance(std::move(equipment), 1));
}

void InventoryStage::SetPlaces(int count) {
  using Backend::Shared::Data::UserProfile::Features::ProfileMercenariesState;
  ProfileExtensions::GetFeatureState<ProfileMercenariesState>(*_profile)->SlotsCount = count;
}

void InventoryStage::HireTeam(int count) {
  auto& mercenaries = Get<MercenariesService>();
  using namespace Network::Shared::Configs::Mercenaries;
  const auto& configs = Get<MercenariesConfig>().Data;
  for (const MercenaryConfig& config : configs) {
    // The team's size doubles as the next free slot. With an empty team and a count of 4, the
    // slots are 0 to 3, and the loop stops when the size reaches 4. Each config is used at most
    // once per call, so the team stays smaller if the configs run out first.
    int slot = int(mercenaries.Team().size());
    if (slot >= count) break;
    Text id = mercenaries.AddMercenary(config.Id, nullptr);
    _backend.ProcessSharedOperation(Backend::Shared::Operations::AddMercenaryToTeamOperation{id, slot});
  }
  // Covers the whole team, including members from before this call.
  for (const auto& member : mercenaries.Team()) {
    // The search result is dereferenced unchecked, so every member's type must be present in the
    // configs.
    const auto& config = *std::ranges::find(configs, member.MercenaryType, &MercenaryConfig::Id);
    Get<Units::UnitsService>().Spawn(member.Id, config.UnitType, OutOfSight, {0, 0, 0});
  }
}

}  // namespace Features::Items
