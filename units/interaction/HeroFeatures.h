#pragma once
#include "engine/base/Event.h"
#include "engine/scene/Transform.h"
#include "engine/tasks/Task.h"
#include "shared/data/Items.h"

namespace Features::Player {

using Network::Shared::Configs::Items::ItemInstance;

/// What lies on the ground, as the hero meets it.
class IWorldItems {
public:
  virtual ~IWorldItems() = default;

  /// In the order in which they were dropped.
  virtual const std::vector<ItemInstance>& Items() const = 0;
  /// The model of an item, or none when it is gone.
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
  /// Lasts as long as the skill does. An empty slot has ended at once.
  virtual Task<> UseSkill(int slot) = 0;
  /// The player keeps the button of a running skill pressed.
  virtual void ExtendSkillUsage(int slot) = 0;
};

/// Where the features of the game join the hero: what he can do beyond walking, striking and dying. Each joins in its
/// constructor, and he does without those that a scene lacks:
///
///   heroFeatures.Add(WithUnit::Shop, [this](const Text& unitId) { return Trade(unitId); });
class HeroFeatures {
public:
  /// Opens something for a unit or an object, lasts until it has closed, and gives true. Gives false at once when the
  /// unit or object is none of its own. The task behind it takes a copy of the id.
  using Interaction = std::function<Task<bool>(const Text& id)>;

  /// What may happen when the hero turns to somebody, in this order. Behind a dialog comes one more, if there is one.
  enum class WithUnit { Dialog, Shop, TechTree, Leaderboard };
  /// What an object may open, the first that fits.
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
