#pragma once
#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "units/stats/StatModificator.h"

namespace Features::Units {

/// What AddModificator gives back for taking the change back later.
template <class TStatId>
struct AddedStatModificator {
  TStatId StatId{};
  std::shared_ptr<const Units::StatModificator> StatModificator;
};

/// The numbers of one owner, a unit or a skill: a reactive stat for each id, and the modificators that change it.
///
/// A stat is worked out anew from its initial value whenever one of its modificators comes or goes, or a stat changes
/// that one of them depends on. Its followers hear of it within the same call.
template <class TStatId>
class StatsContainer {
public:
  /// A stat for each id that has an initial value; the others have none.
  explicit StatsContainer(const std::map<TStatId, float>& initialValues) : StatsContainer() {
    for (const auto& [id, value] : initialValues) _slots.at(size_t(id)).Stat.emplace(value);
  }
  /// The initial values of another container, without its modificators.
  StatsContainer(const StatsContainer& other) : StatsContainer() {
    for (size_t i = 0; i < _slots.size(); i++)
      if (const auto& stat = other._slots[i].Stat) _slots[i].Stat.emplace(stat->InitialValue());
  }
  StatsContainer& operator=(const StatsContainer&) = delete;

  /// Tell the modificator and the stat that it changes.
  Event<std::shared_ptr<const StatModificator>, TStatId> ModificatorAdded;
  Event<std::shared_ptr<const StatModificator>, TStatId> ModificatorRemoved;

  bool Has(TStatId id) const { return size_t(id) < _slots.size() && _slots[size_t(id)].Stat; }
  /// Fails when the owner has no such stat.
  const IReadOnlyReactiveStat& operator[](TStatId id) const {
    Require(id);
    return *_slots[size_t(id)].Stat;
  }

  bool Holds(const StatModificator& modificator) const { return _held.contains(&modificator); }
  /// Calls visit with each modificator and the id of its stat, by the order of the ids.
  template <class F>
  void VisitModificators(F visit) const {
    for (size_t i = 0; i < _slots.size(); i++)
      for (const auto& modificator : _slots[i].Modificators) visit(modificator, TStatId(i));
  }

  AddedStatModificator<TStatId> AddModificator(TStatId id, ModificationType type, float value) {
    std::shared_ptr<const StatModificator> modificator;
    if (type == ModificationType::Percentage)
      modificator = std::make_shared<PercentageStatModificator>(value);
    else if (type == ModificationType::Absolute)
      modificator = std::make_shared<AbsoluteStatModificator>(value);
    else
      throw std::out_of_range(fmt::format("type: there is no modification {}", int(type)));
    AddModificator(id, modificator);
    return {id, modificator};
  }

  /// Refuses a modificator that is there already, one for a stat that the owner lacks, and one that would make a stat
  /// depend on itself.
  void AddModificator(TStatId id, std::shared_ptr<const StatModificator> modificator) {
    Require(id);
    if (Holds(*modificator)) throw std::invalid_argument("the modificator was added already");
    auto* dependent = dynamic_cast<const DependentStatModificator<TStatId>*>(modificator.get());
    if (dependent)
      for (TStatId dependency : dependent->Dependencies())
        if (DependsOn(dependency, id))
          throw std::invalid_argument(fmt::format("{} would depend on itself", EnumName(id)));

    _slots[size_t(id)].Modificators.push_back(modificator);
    Held& held = _held[modificator.get()];
    held.StatId = id;
    if (dependent)
      for (TStatId dependency : dependent->Dependencies())
        (*this)[dependency].OnChange().Subscribe(held.Subscriptions, [this, id](float) { Refresh(id); });
    Refresh(id);
    ModificatorAdded.Raise(modificator, id);
  }

  void RemoveModificator(const AddedStatModificator<TStatId>& added) { RemoveModificator(added.StatModificator); }

  /// Fails when the container does not hold it.
  void RemoveModificator(std::shared_ptr<const StatModificator> modificator) {
    auto held = _held.find(modificator.get());
    if (held == _held.end()) throw std::out_of_range("the modificator is not in the container");
    TStatId id = held->second.StatId;
    std::erase(_slots[size_t(id)].Modificators, modificator);
    _held.erase(held);
    Refresh(id);
    ModificatorRemoved.Raise(modificator, id);
  }

private:
  class ReactiveStat : public IReadOnlyReactiveStat {
  public:
    explicit ReactiveStat(float value) : IReadOnlyReactiveStat(value) {}
    void Set(float value) {
      if (value == _value) return;
      _value = value;
      _onChange.Notify(value);
    }
  };
  struct Slot {
    std::optional<ReactiveStat> Stat;
    StatModificators Modificators;
  };
  struct Held {
    TStatId StatId{};
    Engine::Subscriptions Subscriptions;  // to the stats that it depends on
  };

  StatsContainer()
      : _slots(size_t(std::ranges::count_if(EnumNames<TStatId>(), [](auto name) { return !name.empty(); }))) {}

  void Require(TStatId id) const {
    if (Has(id)) return;
    Log::Error("There is no stat {}", EnumName(id));
    throw std::out_of_range(fmt::format("there is no stat {}", EnumName(id)));
  }

  void Refresh(TStatId id) {
    Slot& slot = _slots[size_t(id)];
    slot.Stat->Set(ApplyModificators(slot.Stat->InitialValue(), slot.Modificators));
  }

  /// Whether a stat is another one, or is worked out from it.
  bool DependsOn(TStatId id, TStatId other) const {
    if (id == other) return true;
    Require(id);
    return std::ranges::any_of(_slots[size_t(id)].Modificators, [&](const auto& modificator) {
      auto* dependent = dynamic_cast<const DependentStatModificator<TStatId>*>(modificator.get());
      return dependent &&
             std::ranges::any_of(dependent->Dependencies(), [&](TStatId at) { return DependsOn(at, other); });
    });
  }

  std::vector<Slot> _slots;
  std::unordered_map<const StatModificator*, Held> _held;
};

/// The attributes and combat stats of a unit.
class UnitStats : public StatsContainer<StatId> {
public:
  using StatsContainer::StatsContainer;
};

extern template class StatsContainer<StatId>;

}  // namespace Features::Units
