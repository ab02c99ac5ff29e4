#pragma once
#include "engine/base/Event.h"
#include "engine/scene/Transform.h"
#include "engine/tasks/Task.h"
#include "shared/data/Items.h"

namespace Features::Player {

using Network::Shared::Configs::Items::ItemInstance;

/// The items on the ground, as the hero uses them.
class IWorldItems {
public:
  virtual ~IWorldItems() = default;

  /// In the order in which they were dropped.
  virtual const std::vector<ItemInstance>& Items() const = 0;
  /// The model of an item, or null when it is gone.
  virtual const Transform* FindView(const Text& itemId) const = 0;
  virtual void TakeItem(const Text& itemId) = 0;
};

/// The skills in the slots of the action bar.
class IHeroSkills {
public:
  struct SlotState {
    bool IsAvailable = false;  // there is a skill, and the hero could use it now
    float Cooldown = 0;        // the share that is left of it
  };

  virtual ~IHeroSkills() = default;
  virtual SlotState GetSlotState(int slot) const = 0;
  /// Completes when the skill has ended, or at once for an empty slot.
  virtual Task<> UseSkill(int slot) = 0;
  /// The player keeps the button of a running skill pressed.
  virtual void ExtendSkillUsage(int slot) = 0;
};

/// The extension point through which features add to what the hero can do beyond walking, attacking and dying. Each
/// registers in its constructor; those that a scene lacks are simply unavailable:
///
///   heroFeatures.Add(WithUnit::Shop, [this](const Text& unitId) { return Trade(unitId); });
class HeroFeatures {
public:
  /// Opens something for a unit or an object, and returns true once it has closed. Returns false at once when it does
  /// not handle this unit or object. The coroutine behind it must take the id by value.
  using Interaction = std::function<Task<bool>(const Text& id)>;

  /// The interactions with a unit, tried in this order. The first that applies runs; after a dialog, so does the next.
  enum class WithUnit { Dialog, Shop, TechTree, Leaderboard };
  /// The interactions with an object. The first that applies runs.
  enum class WithObject { DailyQuests, MercenarySummon, MercenaryUpgrade };

  void Add(WithUnit place, Interaction interaction) { _withUnits[place] = std::move(interaction); }
  void Add(WithObject place, Interaction interaction) { _withObjects[place] = std::move(interaction); }
  const std::map<WithUnit, Interaction>& WithUnits() const { return _withUnits; }
  const std::map<WithObject, Interaction>& WithObjects() const { return _withObjects; }

  /// Something has left the hero's bag: what lies around and did not fit may fit now.
  Event<> RoomMade;

  IWorldItems* WorldItems = nullptr;
  IHeroSkills* Skills = nullptr;

private:
  std::map<WithUnit, Interaction> _withUnits;
  std::map<WithObject, Interaction> _withObjects;
};

}  // namespace Features::Player
