/*
 * Turns events of play, such as kills, opened chests, summoned mercenaries, finished dialogs and
 * received items, into progress of quest objectives. The constructor of each tracker takes the
 * backend, the shared quest rules and the services that its events concern, and a `_subscriptions`
 * field goes with the handlers. These classes offer no public method besides their constructors,
 * so building one is what puts it to work. The trackers share no state with one another. Two bases
 * hold common work: one for mercenary events, one for received items, whose subclasses differ only
 * in the context they pass.
 */
#pragma once
#include "items/use/ItemsUseController.h"
#include "quests/goals/ObjectiveTracker.h"
#include "shared/data/configs/SkillsConfigs.h"
#include "units/combat/DeathService.h"
#include "units/dialogs/DialogsController.h"
#include "units/hero/Party.h"
#include "world/chests/ChestsService.h"
#include "world/dungeon/DungeonEntranceController.h"

namespace Features::Quests {

using Backend::Shared::Services::Inventory::PlayerInventoryService;
using Backend::Shared::Services::Inventory::WorldInventoryService;
using Backend::Shared::Services::Mercenaries::MercenariesService;
using Network::IBackendService;

/// Counts kills by the hero and his mercenaries, with the enemy type, weapon and skill.
class KillEnemiesObjectiveTracker : public ObjectiveTracker {
public:
  using SkillsConfig = Network::Shared::Configs::Skills::SkillsConfig;

  // The party, the units, the inventory and the skills config are kept by reference, so they must
  // outlive the tracker. The death service gets no field: the handler works from the `Kill` it is
  // given.
  KillEnemiesObjectiveTracker(Death::DeathService& deathService, const Player::Party& party,
                              IBackendService& backendService, const Units::UnitsService& unitsService,
                              const SharedQuestsService& sharedQuestsService,
                              PlayerInventoryService& playerInventoryService, const SkillsConfig& skillsConfig);

private:
  // A `Kill` names the killer and the dead unit by id, so the unit's type has to be looked up
  // through `_unitsService`.
  void OnUnitDied(const Player::Kill& kill);
  Text GetSkillCategory(const Text& skillId) const;
  // Takes no kill, so the answer reflects the state at the time of the call, not a weapon recorded
  // with the kill.
  Text GetWeaponSubType() const;

  const Player::Party& _party;
  const Units::UnitsService& _unitsService;
  PlayerInventoryService& _playerInventoryService;
  const SkillsConfig& _skillsConfig;
  // Declared last, so it is destroyed first, before the fields that the handler uses.
  Subscriptions _subscriptions;
};

/// Counts chests.
class OpenChestObjectiveTracker : public ObjectiveTracker {
public:
  OpenChestObjectiveTracker(IBackendService& backendService, const SharedQuestsService& sharedQuestsService,
                            Chests::ChestsService& chestsService);

private:
  Subscriptions _subscriptions;
};

/// Base of the trackers that report a mercenary event with the mercenary's rarity.
class MercenaryObjectiveTracker : public ObjectiveTracker {
protected:
  using MercenariesConfig = Network::Shared::Configs::Mercenaries::MercenariesConfig;

  // Protected, as this is only a base: each subclass supplies its own objective type.
  MercenaryObjectiveTracker(Text objectiveType, IBackendService& backendService,
                            const SharedQuestsService& sharedQuestsService,
                            const MercenariesService& mercenariesService, const MercenariesConfig& mercenariesConfig);
  // Subclasses pass only the id. The service and the config below are there to get from it to the
  // rarity.
  void Count(const Text& mercenaryId);

  // Protected, so that a subclass can tie its own event to `Count`.
  Subscriptions _subscriptions;

private:
  const MercenariesService& _mercenariesService;
  const MercenariesConfig& _mercenariesConfig;
};

class SummonMercenaryObjectiveTracker : public MercenaryObjectiveTracker {
public:
  // The service is non-const here but const in the base, so `Count` can only read it.
  SummonMercenaryObjectiveTracker(IBackendService& backendService, const SharedQuestsService& sharedQuestsService,
                                  MercenariesService& mercenariesService, const MercenariesConfig& mercenariesConfig);
};

// Adds no fields or methods to the base: it differs from the summon tracker only in what its
// constructor sets up.
class UpgradeMercenaryObjectiveTracker : public MercenaryObjectiveTracker {
public:
  UpgradeMercenaryObjectiveTracker(IBackendService& backendService, const SharedQuestsService& sharedQuestsService,
                                   MercenariesService& mercenariesService, const MercenariesConfig& mercenariesConfig);
};

/// Counts the interactables that the hero uses: portals, chests, quest objects.
class InteractionObjectiveTracker : public ObjectiveTracker {
public:
  InteractionObjectiveTracker(IBackendService& backendService, const SharedQuestsService& sharedQuestsService,
                              Player::CustomInteractablesService& customInteractablesService);

private:
  Subscriptions _subscriptions;
};

/// Counts dialogs played to their end, with the speaker's unit id.
class TalkObjectiveTracker : public ObjectiveTracker {
public:
  TalkObjectiveTracker(IBackendService& backendService, const SharedQuestsService& sharedQuestsService,
                       Dialogs::DialogsController& dialogsController);

private:
  Subscriptions _subscriptions;
};

/// Counts completed dungeons, and reports whether the hero used a potion there.
class CompleteDungeonObjectiveTracker : public ObjectiveTracker {
public:
  // Needs two sources, because the use of a potion and the end of a dungeon are separate events.
  CompleteDungeonObjectiveTracker(IBackendService& backendService, const SharedQuestsService& sharedQuestsService,
                                  Dungeon::DungeonEntranceController& dungeonEntranceController,
                                  Items::Use::ItemsUseController& itemsUseController);

private:
  // Carries the use of a potion over to the later report on the dungeon. It is false in a new
  // tracker.
  bool _potionUsed = false;
  Subscriptions _subscriptions;
};

/// Counts the items that the hero receives, and in which context. Items that he drops and picks up again don't count.
class ReceiveItemObjectiveTracker : public ObjectiveTracker {
protected:
  // Protected, so only the subclasses for a context can be created. They pass string literals,
  // which live as long as the program.
  ReceiveItemObjectiveTracker(const char* context, IBackendService& backendService,
                              const SharedQuestsService& sharedQuestsService,
                              PlayerInventoryService& playerInventoryService,
                              WorldInventoryService& worldInventoryService);

private:
  using ItemInstance = Network::Shared::Configs::Items::ItemInstance;

  void OnItemDropped(const Text& itemId);
  // Asks by type and count, not by id, so the item that comes back is matched to a dropped one by
  // what it is. Not const, unlike `FindOnGround`, so it may update `_thrownAway`.
  bool IsTakenBack(const Text& itemType, int64_t count);
  // Gives a pointer to the item, not a copy, so don't keep it beyond the handler.
  const ItemInstance* FindOnGround(const Text& itemId) const;

  WorldInventoryService& _worldInventoryService;
  // Holds the items by value, so an entry stays usable after the item has left the ground.
  std::vector<ItemInstance> _thrownAway;
  Subscriptions _subscriptions;
};

class ReceiveHubItemObjectiveTracker : public ReceiveItemObjectiveTracker {
public:
  ReceiveHubItemObjectiveTracker(IBackendService& backendService, const SharedQuestsService& sharedQuestsService,
                                 PlayerInventoryService& playerInventoryService,
                                 WorldInventoryService& worldInventoryService)
      : ReceiveItemObjectiveTracker("Hub", backendService, sharedQuestsService, playerInventoryService,
                                    worldInventoryService) {}
};

class ReceiveDungeonItemObjectiveTracker : public ReceiveItemObjectiveTracker {
public:
  ReceiveDungeonItemObjectiveTracker(IBackendService& backendService, const SharedQuestsService& sharedQuestsService,
                                     PlayerInventoryService& playerInventoryService,
                                     WorldInventoryService& worldInventoryService)
      : ReceiveItemObjectiveTracker("Dungeon", backendService, sharedQuestsService, playerInventoryService,
                                    worldInventoryService) {}
};

}  // namespace Features::Quests
