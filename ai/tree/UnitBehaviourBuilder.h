#pragma once
#include "ai/tree/AIService.h"
#include "ai/tree/MindKit.h"
#include "ai/tree/UnitAIRoot.h"

namespace Features::AI {

/// Gives each unit of one kind of mind a tree of its own, from its coming or its rising until its death, and asks all
/// of them in each frame. A new kind is a class derived from this one: it puts the tasks below the root.
class UnitBehaviourBuilder {
public:
  /// Takes all minds away.
  void Dispose();

protected:
  /// Serves the units whose mind names this AIType.
  UnitBehaviourBuilder(const char* aiType, const MindKit& kit);
  virtual ~UnitBehaviourBuilder() = default;

  /// For those who were there before. The last thing that a derived constructor does.
  void BuildExistingUnits();

  /// Puts the tasks of a new mind below its root. When it fails, the unit stands where it is.
  virtual void Build(UnitAIRoot& root, const UnitAIConfig& config) = 0;

  /// The settings of a mind, which must be of the kind that the tree reads.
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
  std::vector<std::unique_ptr<UnitAIRoot>> _trees;  // of the dead, too; those that were removed leave a gap for a frame
  Subscriptions _subscriptions;
};

}  // namespace Features::AI
