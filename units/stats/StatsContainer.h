#pragma once
#include "units/stats/StatModificator.h"

namespace Features::Units {

/// Returned by AddModificator, for removing the modificator later.
template <class TStatId>
struct AddedStatModificator {
  TStatId StatId{};
  std::shared_ptr<const Units::StatModificator> StatModificator;
};

/// The numbers of one owner, a unit or a skill: a reactive stat for each id, and the modificators that change it.
///
/// A stat is recomputed from its initial value whenever one of its modificators is added or removed, or a stat changes
/// that one of them depends on. Subscribers are notified within the same call.
template <class TStatId>
class StatsContainer {
public:
  /// A stat for each id that has an initial value; the others have none.
  explicit StatsContainer(const std::map<TStatId, float>& initialValues);
  /// The initial values of another container, without its modificators.
  StatsContainer(const StatsContainer& other);
  StatsContainer& operator=(const StatsContainer&) = delete;
  ~StatsContainer();

  /// Raised with the modificator and the stat that it changes.
  Event<std::shared_ptr<const StatModificator>, TStatId> ModificatorAdded;
  Event<std::shared_ptr<const StatModificator>, TStatId> ModificatorRemoved;

  bool Has(TStatId id) const;
  /// Throws when the owner has no such stat.
  const IReadOnlyReactiveStat& operator[](TStatId id) const;

  bool Holds(const StatModificator& modificator) const;
  using Visit = std::function<void(const std::shared_ptr<const StatModificator>& modificator, TStatId id)>;
  /// Calls visit with each modificator and the id of its stat, by the order of the ids.
  void VisitModificators(const Visit& visit) const;

  AddedStatModificator<TStatId> AddModificator(TStatId id, ModificationType type, float value);
  /// Throws for a modificator that was added already, one for a stat that the owner lacks, and one that would make a
  /// stat depend on itself.
  void AddModificator(TStatId id, std::shared_ptr<const StatModificator> modificator);

  void RemoveModificator(const AddedStatModificator<TStatId>& added) { RemoveModificator(added.StatModificator); }
  /// Throws when the container does not hold it.
  void RemoveModificator(std::shared_ptr<const StatModificator> modificator);

private:
  class ReactiveStat : public IReadOnlyReactiveStat {
  public:
    explicit ReactiveStat(float value) : IReadOnlyReactiveStat(value) {}
    void Set(float value);
  };
  struct Slot {
    std::optional<ReactiveStat> Stat;
    StatModificators Modificators;
  };
  struct Held {
    TStatId StatId{};
    Engine::Subscriptions Subscriptions;  // to the stats that it depends on
  };

  StatsContainer();
  void Require(TStatId id) const;
  void Refresh(TStatId id);
  /// Whether `id` is `other`, or is computed from it.
  bool DependsOn(TStatId id, TStatId other) const;

  std::vector<Slot> _slots;
  std::unordered_map<const StatModificator*, Held> _held;
};

/// The attributes and combat stats of a unit.
class UnitStats : public StatsContainer<StatId> {
public:
  using StatsContainer::StatsContainer;
};

}  // namespace Features::Units
