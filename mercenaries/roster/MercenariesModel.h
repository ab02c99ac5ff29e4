/*
 * Keeps the player's roster as one model per mercenary, stored in a map by text key, and presents
 * it through separate team and reserve lists and two slot values that windows can watch. Lists
 * hold pointers to const models, so their readers cannot change a mercenary, while the private
 * methods can reach the writable ones through the map. The accessors hand out references to
 * members, which are valid only as long as this object lives.
 */
#pragma once
#include "mercenaries/roster/IReadOnlyMercenariesModel.h"
#include "shared/rules/inventory/PlayerInventoryService.h"

namespace Features::Mercenaries {

/// Tracks the mercenaries that the player hires, upgrades, assigns and sacrifices. It never changes the profile.
class MercenariesModel : public IReadOnlyMercenariesModel {
public:
  using PlayerInventoryService = Backend::Shared::Services::Inventory::PlayerInventoryService;

  MercenariesModel(const Units::UnitsService& unitsService, Units::StatsService& statsService,
                   const Items::ItemsService& itemsService, const LocalizationService& localizationService,
                   Player::Skills::SkillsService& skillsService, const Player::Skills::SkillsConfig& skillsConfig,
                   const MercenariesConfig& mercenariesConfig, MercenariesService& mercenariesService,
                   FractionService& fractionService, PlayerInventoryService& playerInventoryService);

  const IReadOnlyReactiveList<MercenaryModelPointer>& Team() const override { return _team; }
  const IReadOnlyReactiveList<MercenaryModelPointer>& Reserve() const override { return _reserve; }
  const IReadOnlyReactiveValue<int32_t>& SlotsCount() const override { return _slotsCount; }
  const IReadOnlyReactiveValue<bool>& SlotsAvailableToBuy() const override { return _slotsAvailableToBuy; }

private:
  void Add(const Backend::Shared::Services::Mercenaries::OwnedMercenary& mercenary);
  void OnAddedToTeam(const Text& id, int32_t slotIndex);
  void OnRemovedFromTeam(const Text& id, int32_t slotIndex);
  void OnRemoved(const Text& id);
  void RefreshSlotAvailable();

  // A MercenaryModel keeps a reference to the struct it is built with, not a copy. Members are
  // destroyed in reverse order, so this one stays above the map and the lists.
  const MercenaryModelServices _services;
  const PlayerInventoryService& _playerInventoryService;
  std::map<Text, std::shared_ptr<MercenaryModel>> _models;
  ReactiveList<MercenaryModelPointer> _team;
  ReactiveList<MercenaryModelPointer> _reserve;
  ReactiveValue<int32_t> _slotsCount;
  ReactiveValue<bool> _slotsAvailableToBuy;
  // Last, so that it is destroyed first, before the lists and models.
  Subscriptions _subscriptions;
};

}  // namespace Features::Mercenaries
