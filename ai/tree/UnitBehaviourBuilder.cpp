/*
 * Keeps the trees of one AI type in step with the units' lives. Spawn and respawn events lead to
 * AddTree, despawn to RemoveTree, and the frame update ticks what is in the list. Since ticking
 * can itself cause such events, a removal during the loop just empties a slot, and OnUpdate erases
 * the empty slots at its end.
 */
#include "ai/tree/UnitBehaviourBuilder.h"

#include "engine/base/Guard.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Frame.h"

namespace Features::AI {

UnitBehaviourBuilder::UnitBehaviourBuilder(const char* aiType, const MindKit& kit) : _kit(kit), _aiType(aiType) {
  kit.UnitsService.OnUnitSpawned.Subscribe(_subscriptions, this, &UnitBehaviourBuilder::AddTree);
  kit.UnitsService.OnUnitDespawned.Subscribe(_subscriptions, this, &UnitBehaviourBuilder::RemoveTree);
  kit.DeathService.UnitRespawned.Subscribe(_subscriptions, this, &UnitBehaviourBuilder::AddTree);
  kit.WorldUpdate.OnUpdate.Subscribe(_subscriptions, this, &UnitBehaviourBuilder::OnUpdate);
  // Acts on switching off alone; after switching on, the tasks set their units moving again.
  kit.AIService.UpdateAI.OnChange().Subscribe(_subscriptions, [this](bool isOn) {
    for (const auto& tree : _trees)
      if (!isOn && tree) tree->Blackboard.Owner.Halt();
  });
}

void UnitBehaviourBuilder::Dispose() {
  for (const auto& tree : std::exchange(_trees, {})) {
    if (!tree) continue;
    const UnitId& unitId = tree->Blackboard.Owner.Unit.Id;
    // Compares addresses, so that a controller installed by someone else is left in place.
    if (_kit.UnitsService.GetUnitSpawned(unitId) && &_kit.UnitsService.GetUnitController(unitId) == tree.get())
      _kit.UnitsService.SetUnitController(unitId, nullptr);  // a cast that ends later still uses it
  }
}

void UnitBehaviourBuilder::BuildExistingUnits() {
  // Iterates over a copy of the ids, so the registry's list may change while trees are built.
  for (const UnitId& unitId : std::vector(_kit.UnitsService.Units()))
    if (_kit.UnitsService.GetUnitInstance(unitId).IsAlive()) AddTree(unitId);
}

void UnitBehaviourBuilder::AddTree(const UnitId& unitId) {
  const UnitAIConfig* config = _kit.AIService.GetUnitAIConfig(unitId);
  if (!config || config->AIType.View() != _aiType) return;
  std::string name = fmt::format("The mind {}", config->Id);
  Guard(name, [&] {
    auto tree = std::make_unique<UnitAIRoot>(_kit.UnitsService.GetUnitInstance(unitId), name);
    // Build comes first: if it throws, the old tree and controller stay as they were.
    Build(*tree, *config);
    _kit.UnitsService.SetUnitController(unitId, tree.get());
    // Must precede push_back, because it retires every tree with this unit id and would take the
    // new one too.
    RemoveTree(unitId);
    _trees.push_back(std::move(tree));
  });
}

void UnitBehaviourBuilder::RemoveTree(const UnitId& unitId) {
  // Destruction is deferred: this tree may be ticking right now, and may still be used as its unit's controller.
  for (auto& tree : _trees)
    if (tree && tree->Blackboard.Owner.Unit.Id == unitId) Frame::Retire(std::move(tree));
}

// The switch is read again before each tree, so if one tick kills the hero, the remaining trees
// are skipped in that same frame.
void UnitBehaviourBuilder::OnUpdate() {
  // Trees may be added and removed during the loop. New ones are first ticked next frame.
  for (size_t i = 0, count = _trees.size(); i < count && _kit.AIService.UpdateAI.Value(); i++)
    if (UnitAIRoot* tree = _trees[i].get()) Guard(tree->Name(), [tree] { tree->Tick(Clock::Delta()); });
  std::erase(_trees, nullptr);
}

}  // namespace Features::AI
