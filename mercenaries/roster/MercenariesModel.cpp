/*
 * Mirrors the player's mercenaries as observable models, split into a team list and a reserve
 * list. The constructor copies the current state, and from then on events of the mercenaries,
 * inventory and fraction services keep it up to date. A map by id holds the same model objects as
 * the lists, so a mercenary who changes lists keeps his model and whoever follows it. The handlers
 * expect his id in the map already, and look it up with at, which throws if it is absent.
 */
#include "mercenaries/roster/MercenariesModel.h"

#include "core/container/Service.h"
#include "shared/rules/Lookup.h"

namespace Features::Mercenaries {

using Backend::Shared::Services::Find;
using Backend::Shared::Services::Mercenaries::OwnedMercenary;

MercenariesModel::MercenariesModel(const Units::UnitsService& unitsService, Units::StatsService& statsService,
                                   const Items::ItemsService& itemsService,
                                   const LocalizationService& localizationService,
                                   Player::Skills::SkillsService& skillsService,
                                   const Player::Skills::SkillsConfig& skillsConfig,
                                   const MercenariesConfig& mercenariesConfig, MercenariesService& mercenariesService,
                                   FractionService& fractionService, PlayerInventoryService& playerInventoryService)
    : _services{unitsService, statsService,      itemsService,       localizationService, skillsService,
                skillsConfig, mercenariesConfig, mercenariesService, fractionService},
      _playerInventoryService(playerInventoryService),
      _slotsCount(mercenariesService.SlotsCount()) {
  // The team goes first to keep its own order, and the second loop skips whoever is already there.
  // If A, B and C are owned and B is in the team, B is added first, then A and C go to the
  // reserve.
  for (const TeamMember& member : mercenariesService.Team()) Add(member);
  for (const OwnedMercenary& mercenary : mercenariesService.Mercenaries())
    if (!_models.contains(mercenary.Id)) Add(mercenary);
  RefreshSlotAvailable();

  // Any change of the inventory may make the next slot affordable or too expensive, so the item
  // and amount are ignored.
  auto onItems = [this](const Text&, int64_t) { RefreshSlotAvailable(); };
  playerInventoryService.ItemTypeAdded.Subscribe(_subscriptions, onItems);
  playerInventoryService.ItemTypeRemoved.Subscribe(_subscriptions, onItems);
  // The event brings only ids, so the new mercenary's data is looked up in the service.
  mercenariesService.MercenarySummoned.Subscribe(_subscriptions, [this](const Text& id, const Text&) {
    const auto mercenaries = _services.Mercenaries.Mercenaries();
    if (const OwnedMercenary* summoned = Find(mercenaries, &OwnedMercenary::Id, id)) Add(*summoned);
  });
  mercenariesService.MercenaryRemoved.Subscribe(_subscriptions, this, &MercenariesModel::OnRemoved);
  mercenariesService.MercenaryAddedToTeam.Subscribe(_subscriptions, this, &MercenariesModel::OnAddedToTeam);
  mercenariesService.MercenaryRemovedFromTeam.Subscribe(_subscriptions, this, &MercenariesModel::OnRemovedFromTeam);
  mercenariesService.MercenaryUpgraded.Subscribe(
      _subscriptions, [this](const Text& id, int32_t level) { _models.at(id)->Upgrade(level); });
  mercenariesService.MercenaryDied.Subscribe(_subscriptions,
                                             [this](const Text& id) { _models.at(id)->Dead.Set(true); });
  mercenariesService.MercenaryRevived.Subscribe(_subscriptions,
                                                [this](const Text& id) { _models.at(id)->Dead.Set(false); });
  mercenariesService.SlotAdded.Subscribe(_subscriptions, [this](int32_t count) {
    _slotsCount.Set(count);
    RefreshSlotAvailable();
  });
  // Refreshes only the team's stats; those in reserve are refreshed when they join.
  fractionService.FractionsUpdated.Subscribe(_subscriptions, [this] {
    for (const auto& member : _team) _models.at(member->Id)->RefreshStats();
  });
}

void MercenariesModel::Add(const OwnedMercenary& mercenary) {
  // Kept in a local because the member pointer below points into it.
  const auto team = _services.Mercenaries.Team();
  const TeamMember* member = Find(team, &TeamMember::Id, mercenary.Id);
  auto model =
      std::make_shared<MercenaryModel>(_services, mercenary, member ? std::optional(member->SlotIndex) : std::nullopt);
  // Entered in the map before the list, so that whoever reacts to the list change finds both in
  // agreement.
  _models[mercenary.Id] = model;
  (member ? _team : _reserve).Add(model);
}

void MercenariesModel::OnAddedToTeam(const Text& id, int32_t slotIndex) {
  const auto& model = _models.at(id);
  _reserve.Remove(model);
  model->SlotIndex.Set(slotIndex);
  model->RefreshStats();
  // Added last, so that listeners to the team see him with his new slot and stats, and no longer
  // in the reserve.
  _team.Add(model);
}

void MercenariesModel::OnRemovedFromTeam(const Text& id, int32_t) {
  const auto& model = _models.at(id);
  _team.Remove(model);
  // An empty slot index marks him as being outside the team.
  model->SlotIndex.Set({});
  const auto mercenaries = _services.Mercenaries.Mercenaries();
  if (!Find(mercenaries, &OwnedMercenary::Id, id)) return;  // he is leaving for good, see OnRemoved
  model->RefreshStats();
  _reserve.Add(model);
}

void MercenariesModel::OnRemoved(const Text& id) {
  // He may be in neither list by now, if he was removed while in the team.
  _reserve.Remove(_models.at(id));
  // Erased last, because the line above still uses the map's pointer.
  _models.erase(id);
}

void MercenariesModel::RefreshSlotAvailable() {
  // There may be no price for a further slot, and then none counts as available, however much the
  // player owns. The slot count must be up to date before this is called.
  const auto price = MercenaryPrices(_services.Config).NextSlot(_slotsCount.Value());
  _slotsAvailableToBuy.Set(price && _playerInventoryService.Affords(*price));
}

}  // namespace Features::Mercenaries

template struct Core::Service<Features::Mercenaries::MercenariesModel>;
