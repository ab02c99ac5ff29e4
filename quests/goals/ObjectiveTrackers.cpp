/*
 * Turns game events into progress reports for the quests. Each tracker subscribes to its event
 * source in the constructor, gathers the parameters that quest conditions can ask about, and hands
 * them to Send of the base class, which drops the report when no active quest tracks the type.
 * Which quest advances is left to the rules, so the parameter names and values here must match the
 * quest configurations. The two mercenary trackers share one lookup, and the item tracker also
 * remembers dropped items so that picking them up again is not counted.
 */
#include "quests/goals/ObjectiveTrackers.h"

#include "core/container/Service.h"
#include "engine/base/EnumNames.h"
#include "shared/rules/Lookup.h"

namespace Features::Quests {

using Backend::Shared::Services::Find;

KillEnemiesObjectiveTracker::KillEnemiesObjectiveTracker(Death::DeathService& deathService, const Player::Party& party,
                                                         IBackendService& backendService,
                                                         const Units::UnitsService& unitsService,
                                                         const SharedQuestsService& sharedQuestsService,
                                                         PlayerInventoryService& playerInventoryService,
                                                         const SkillsConfig& skillsConfig)
    : ObjectiveTracker("KillEnemies", backendService, sharedQuestsService),
      _party(party),
      _unitsService(unitsService),
      _playerInventoryService(playerInventoryService),
      _skillsConfig(skillsConfig) {
  deathService.UnitDied.Subscribe(_subscriptions, this, &KillEnemiesObjectiveTracker::OnUnitDied);
}

void KillEnemiesObjectiveTracker::OnUnitDied(const Player::Kill& kill) {
  // Send would check IsTracked too, but asking first spares the unit, weapon and skill lookups for
  // kills that no quest wants. Kills that do not belong to the player's party are not counted.
  if (!IsTracked() || !_party.IsKillerOwn(kill.Killer)) return;
  auto unit = _unitsService.TryGetUnit(kill.Unit);
  // A unit that can no longer be looked up has no type to report, so the kill is not sent.
  if (!unit) return;
  // One report carries everything known about the kill, so a quest can ask for any of these
  // values. The weapon is the one equipped when the event arrives.
  Send(1, {{"WeaponSubType", GetWeaponSubType()},
           {"EnemyUnitType", unit->Data.UnitType},
           {"SkillType", kill.Skill},
           {"SkillCategory", GetSkillCategory(kill.Skill)}});
}

Text KillEnemiesObjectiveTracker::GetSkillCategory(const Text& skillId) const {
  using Network::Shared::Configs::Skills::SkillConfig;
  // A kill without a skill skips the search. An id that is not in the configuration gives the same
  // empty category.
  const auto* skill = skillId.IsNoneOrEmpty() ? nullptr : Find(_skillsConfig.Data, &SkillConfig::SkillId, skillId);
  return skill ? skill->Category : Text();
}

// Goes through the equipped items and answers with the subtype of the first one in a weapon slot.
Text KillEnemiesObjectiveTracker::GetWeaponSubType() const {
  using namespace Network::Shared::Configs::Items;
  for (const ItemInstance& item : _playerInventoryService.EquipmentController().Items()) {
    const auto* place = item.Position().As<Positions::EquipmentInventoryPosition>();
    // Items whose position is of another kind, or whose slot is not for weapons, are passed over.
    if (!place || place->EquipmentType != EquipmentType::Weapon) continue;
    const auto* equipment = item.GetComponent<Components::EquipmentComponent>();
    // The first weapon decides, even if it has no equipment component; the subtype is then empty
    // and the search does not go on.
    return equipment ? equipment->SubType : Text();
  }
  return nullptr;
}

OpenChestObjectiveTracker::OpenChestObjectiveTracker(IBackendService& backendService,
                                                     const SharedQuestsService& sharedQuestsService,
                                                     Chests::ChestsService& chestsService)
    : ObjectiveTracker("OpenChest", backendService, sharedQuestsService) {
  // A chest has no parameters, so each one opened counts as 1.
  chestsService.ChestOpened.Subscribe(_subscriptions, [this] { Send(1); });
}

// The objective type comes from the derived class, which also subscribes to its own event and
// calls Count.
MercenaryObjectiveTracker::MercenaryObjectiveTracker(Text objectiveType, IBackendService& backendService,
                                                     const SharedQuestsService& sharedQuestsService,
                                                     const MercenariesService& mercenariesService,
                                                     const MercenariesConfig& mercenariesConfig)
    : ObjectiveTracker(std::move(objectiveType), backendService, sharedQuestsService),
      _mercenariesService(mercenariesService),
      _mercenariesConfig(mercenariesConfig) {}

// Reports one event for a mercenary together with its rarity. The id leads to the owned mercenary,
// its type to the configuration, and that to the rarity. If either lookup fails, nothing is sent.
void MercenaryObjectiveTracker::Count(const Text& mercenaryId) {
  using Backend::Shared::Services::Mercenaries::OwnedMercenary;
  using Network::Shared::Configs::Mercenaries::MercenaryConfig;
  // Held in a local because the pointer found below points into it and is used again for the
  // configuration lookup.
  auto owned = _mercenariesService.Mercenaries();
  const auto* mercenary = Find(owned, &OwnedMercenary::Id, mercenaryId);
  const auto* config =
      mercenary ? Find(_mercenariesConfig.Data, &MercenaryConfig::Id, mercenary->MercenaryType) : nullptr;
  // The rarity travels as the name of its enumerator, so renaming one breaks quests that ask for
  // the old name.
  if (config) Send(1, {{"Rarity", Text(EnumName(config->Rarity))}});
}

SummonMercenaryObjectiveTracker::SummonMercenaryObjectiveTracker(IBackendService& backendService,
                                                                 const SharedQuestsService& sharedQuestsService,
                                                                 MercenariesService& mercenariesService,
                                                                 const MercenariesConfig& mercenariesConfig)
    : MercenaryObjectiveTracker("SummonMercenary", backendService, sharedQuestsService, mercenariesService,
                                mercenariesConfig) {
  // Only the id matters here; Count finds the rest.
  mercenariesService.MercenarySummoned.Subscribe(_subscriptions, [this](const Text& id, const Text&) { Count(id); });
}

UpgradeMercenaryObjectiveTracker::UpgradeMercenaryObjectiveTracker(IBackendService& backendService,
                                                                   const SharedQuestsService& sharedQuestsService,
                                                                   MercenariesService& mercenariesService,
                                                                   const MercenariesConfig& mercenariesConfig)
    : MercenaryObjectiveTracker("UpgradeMercenary", backendService, sharedQuestsService, mercenariesService,
                                mercenariesConfig) {
  // Each upgrade event counts as 1, whatever number comes with it.
  mercenariesService.MercenaryUpgraded.Subscribe(_subscriptions, [this](const Text& id, int32_t) { Count(id); });
}

InteractionObjectiveTracker::InteractionObjectiveTracker(IBackendService& backendService,
                                                         const SharedQuestsService& sharedQuestsService,
                                                         Player::CustomInteractablesService& customInteractablesService)
    : ObjectiveTracker("Interact", backendService, sharedQuestsService) {
  // The id of the single object is dropped and its type sent, so two different objects of the same
  // type both advance the objective.
  customInteractablesService.Interacted.Subscribe(_subscriptions, [this](const Text&, const Text& type) {
    Send(1, {{"InteractableType", type}});
  });
}

TalkObjectiveTracker::TalkObjectiveTracker(IBackendService& backendService,
                                           const SharedQuestsService& sharedQuestsService,
                                           Dialogs::DialogsController& dialogsController)
    : ObjectiveTracker("Talk", backendService, sharedQuestsService) {
  // Sent when the dialog is complete, not when it begins.
  dialogsController.DialogWithUnitComplete.Subscribe(_subscriptions, [this](const Text& unitId) {
    Send(1, {{"UnitId", unitId}});
  });
}

CompleteDungeonObjectiveTracker::CompleteDungeonObjectiveTracker(
    IBackendService& backendService, const SharedQuestsService& sharedQuestsService,
    Dungeon::DungeonEntranceController& dungeonEntranceController, Items::Use::ItemsUseController& itemsUseController)
    : ObjectiveTracker("CompleteDungeon", backendService, sharedQuestsService) {
  using Network::Shared::Configs::Items::Components::ChangeRuntimeStatComponent;
  itemsUseController.ItemUsed.Subscribe(_subscriptions,
                                        [this](const Network::Shared::Configs::Items::ItemInstance& item) {
                                          // An item counts as a potion by its component, not by
                                          // its type id, so a new item that changes a runtime stat
                                          // is included without a change here.
                                          if (item.GetComponent<ChangeRuntimeStatComponent>()) _potionUsed = true;
                                        });
  dungeonEntranceController.ExitDungeon.Subscribe(_subscriptions, [this] {
    // The flag is a logic parameter, hence the null in place of the text parameters. It is sent
    // when false as well, so a condition can ask for either value.
    Send(1, nullptr, {{"AnyPotionUsed", _potionUsed}});
  });
}

// The context is sent with each report and tells quests where the item was received. The handler
// keeps only the pointer, so the string must outlive the tracker, as a literal does.
ReceiveItemObjectiveTracker::ReceiveItemObjectiveTracker(const char* context, IBackendService& backendService,
                                                         const SharedQuestsService& sharedQuestsService,
                                                         PlayerInventoryService& playerInventoryService,
                                                         WorldInventoryService& worldInventoryService)
    : ObjectiveTracker("ItemTypeReceived", backendService, sharedQuestsService),
      _worldInventoryService(worldInventoryService) {
  playerInventoryService.ItemDropped.Subscribe(_subscriptions, this, &ReceiveItemObjectiveTracker::OnItemDropped);
  playerInventoryService.ItemTypeAdded.Subscribe(_subscriptions, [this, context](const Text& itemType, int64_t count) {
    // The whole amount goes into one report: a stack of 12 sends a count of 12, not twelve
    // reports.
    if (!IsTakenBack(itemType, count)) Send(count, {{"Context", context}, {"ItemType", itemType}});
  });
}

void ReceiveItemObjectiveTracker::OnItemDropped(const Text& itemId) {
  // A copy is stored, because the entry on the ground is gone by the time the item is picked up.
  // An item that is not found on the ground is not remembered.
  if (const ItemInstance* item = FindOnGround(itemId)) _thrownAway.push_back(*item);
}

// Tells whether an added item is one that was dropped before, and forgets that drop if so. Without
// this, dropping and picking up the same stack would advance a quest each time.
bool ReceiveItemObjectiveTracker::IsTakenBack(const Text& itemType, int64_t count) {
  auto item = std::ranges::find_if(_thrownAway, [&](const ItemInstance& thrown) {
    // Type and count must match, and the dropped item must have left the ground. After dropping 5
    // of a type, picking them up matches. Receiving 5 others while the stack still lies there does
    // not, nor does receiving 3.
    return thrown.ItemTypeId() == itemType && thrown.Count() == count && !FindOnGround(thrown.ItemId());
  });
  if (item == _thrownAway.end()) return false;
  // Each drop cancels one pickup, so a later stack of the same type and size counts again.
  _thrownAway.erase(item);
  return true;
}

// Returns null if no item with this id lies on the ground. The pointer leads into the world
// inventory's own list, so use it at once and do not keep it.
const ReceiveItemObjectiveTracker::ItemInstance* ReceiveItemObjectiveTracker::FindOnGround(const Text& itemId) const {
  const auto& ground = _worldInventoryService.InventoryController().Items();
  auto item = std::ranges::find(ground, itemId, &ItemInstance::ItemId);
  return item == ground.end() ? nullptr : &*item;
}

}  // namespace Features::Quests

// The service code for each concrete tracker is instantiated here. MercenaryObjectiveTracker is
// not listed, because its two derived classes are the services.
template struct Core::Service<Features::Quests::KillEnemiesObjectiveTracker>;
template struct Core::Service<Features::Quests::OpenChestObjectiveTracker>;
template struct Core::Service<Features::Quests::SummonMercenaryObjectiveTracker>;
template struct Core::Service<Features::Quests::UpgradeMercenaryObjectiveTracker>;
template struct Core::Service<Features::Quests::InteractionObjectiveTracker>;
template struct Core::Service<Features::Quests::TalkObjectiveTracker>;
template struct Core::Service<Features::Quests::CompleteDungeonObjectiveTracker>;
template struct Core::Service<Features::Quests::ReceiveHubItemObjectiveTracker>;
template struct Core::Service<Features::Quests::ReceiveDungeonItemObjectiveTracker>;
