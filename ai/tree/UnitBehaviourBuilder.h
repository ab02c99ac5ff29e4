#pragma once
#include "ai/tree/AIService.h"
#include "ai/tree/MindKit.h"
#include "ai/tree/UnitAIRoot.h"

namespace Features::AI {

/// Builds a behaviour tree for each unit of one AIType when it spawns or respawns, and ticks all the trees every frame.
/// A dead unit's tree stays, idle, until the unit is despawned or respawns. To add a kind of AI, derive a class and
/// implement Build.
class UnitBehaviourBuilder {
public:
  /// Destroys all the trees.
  void Dispose();

protected:
  /// Serves the units whose AI config names this AIType.
  UnitBehaviourBuilder(const char* aiType, const MindKit& kit);
  virtual ~UnitBehaviourBuilder() = default;

  /// Builds trees for the living units that were spawned earlier. A derived constructor calls it last.
  void BuildExistingUnits();

  /// Adds the tasks of a new tree to its root. If it throws, the error is logged and the unit gets no new tree.
  virtual void Build(UnitAIRoot& root, const UnitAIConfig& config) = 0;

  /// Casts an AI config to the type that the tree reads. Throws if it is of another type.
  template <class T>
  static const T& As(const UnitAIConfig& config) {
    if (auto* settings = dynamic_cast<const T*>(&config)) return *settings;
    throw std::invalid_argument("the mind is no " + FullName<T>());
  }

  const MindKit& _kit;

private:
  void AddTree(const UnitId& unitId);
  void RemoveTree(const UnitId& unitId);
  void OnUpdate();

  const std::string_view _aiType;
  std::vector<std::unique_ptr<UnitAIRoot>> _trees;  // dead units' too; a removed one is null until an update ends
  Subscriptions _subscriptions;
};

}  // namespace Features::AI
