/*
 * Keeps stats in a vector indexed by id, and beside it a map from each modificator's address to
 * its stat and its subscriptions. Adding or removing a modificator changes both, then Refresh
 * recomputes the stat and the event is raised last, so that handlers already see the new value. A
 * changed stat notifies its subscribers, among them the modificators that depend on it, and so the
 * change runs on through the dependent stats. That ends because AddModificator refuses cycles.
 */
#include "units/stats/StatsContainer.h"

#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"

namespace Features::Units {

// One slot for each named id. Ids serve as indexes, so their values must run from 0 without gaps.
// The number of slots stays fixed afterwards, which keeps references to stats valid as long as the
// container lives.
template <class TStatId>
StatsContainer<TStatId>::StatsContainer()
    : _slots(size_t(std::ranges::count_if(EnumNames<TStatId>(), [](auto name) { return !name.empty(); }))) {}

template <class TStatId>
StatsContainer<TStatId>::StatsContainer(const std::map<TStatId, float>& initialValues) : StatsContainer() {
  // at throws for an id beyond the named ones, where plain indexing would write outside the
  // vector.
  for (const auto& [id, value] : initialValues) _slots.at(size_t(id)).Stat.emplace(value);
}

template <class TStatId>
StatsContainer<TStatId>::StatsContainer(const StatsContainer& other) : StatsContainer() {
  for (size_t i = 0; i < _slots.size(); i++)
    if (const auto& stat = other._slots[i].Stat) _slots[i].Stat.emplace(stat->InitialValue());
}

template <class TStatId>
StatsContainer<TStatId>::~StatsContainer() = default;

template <class TStatId>
bool StatsContainer<TStatId>::Has(TStatId id) const {
  return size_t(id) < _slots.size() && _slots[size_t(id)].Stat;
}

template <class TStatId>
const IReadOnlyReactiveStat& StatsContainer<TStatId>::operator[](TStatId id) const {
  Require(id);
  return *_slots[size_t(id)].Stat;
}

template <class TStatId>
bool StatsContainer<TStatId>::Holds(const StatModificator& modificator) const {
  // Compares addresses: two modificators with equal amounts are different ones.
  return _held.contains(&modificator);
}

template <class TStatId>
void StatsContainer<TStatId>::VisitModificators(const Visit& visit) const {
  for (size_t i = 0; i < _slots.size(); i++)
    for (const auto& modificator : _slots[i].Modificators) visit(modificator, TStatId(i));
}

template <class TStatId>
AddedStatModificator<TStatId> StatsContainer<TStatId>::AddModificator(TStatId id, ModificationType type, float value) {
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

template <class TStatId>
void StatsContainer<TStatId>::AddModificator(TStatId id, std::shared_ptr<const StatModificator> modificator) {
  Require(id);
  if (Holds(*modificator)) throw std::invalid_argument("the modificator was added already");
  auto* dependent = dynamic_cast<const DependentStatModificator<TStatId>*>(modificator.get());
  // All checks come before the first change, so a refused modificator leaves the container as it
  // was. If B already takes a share of A, a modificator on A that depends on B is refused, since
  // DependsOn(B, A) finds A. A dependency without a stat throws there too.
  if (dependent)
    for (TStatId dependency : dependent->Dependencies())
      if (DependsOn(dependency, id))
        throw std::invalid_argument(fmt::format("{} would depend on itself", EnumName(id)));

  _slots[size_t(id)].Modificators.push_back(modificator);
  Held& held = _held[modificator.get()];
  // The subscriptions made below are stored in this entry, so they go when RemoveModificator
  // erases it.
  held.StatId = id;
  if (dependent)
    for (TStatId dependency : dependent->Dependencies())
      (*this)[dependency].OnChange().Subscribe(held.Subscriptions, [this, id](float) { Refresh(id); });
  Refresh(id);
  ModificatorAdded.Raise(modificator, id);
}

template <class TStatId>
void StatsContainer<TStatId>::RemoveModificator(std::shared_ptr<const StatModificator> modificator) {
  auto held = _held.find(modificator.get());
  if (held == _held.end()) throw std::out_of_range("the modificator is not in the container");
  // The id is copied because the entry is erased before its last use. The parameter is a pointer
  // by value, which keeps the modificator alive until the event has been raised.
  TStatId id = held->second.StatId;
  std::erase(_slots[size_t(id)].Modificators, modificator);
  _held.erase(held);
  Refresh(id);
  ModificatorRemoved.Raise(modificator, id);
}

template <class TStatId>
void StatsContainer<TStatId>::ReactiveStat::Set(float value) {
  // An unchanged result stops here, so the stats that depend on this one aren't recomputed for
  // nothing.
  if (value == this->_value) return;
  this->_value = value;
  this->_onChange.Notify(value);
}

template <class TStatId>
void StatsContainer<TStatId>::Require(TStatId id) const {
  if (Has(id)) return;
  Log::Error("There is no stat {}", EnumName(id));
  throw std::out_of_range(fmt::format("there is no stat {}", EnumName(id)));
}

template <class TStatId>
void StatsContainer<TStatId>::Refresh(TStatId id) {
  Slot& slot = _slots[size_t(id)];
  // Starts from the initial value each time, so removing a modificator leaves no rounding remains.
  // With 100, shares of 0.1 and 0.2 and an absolute 5, the result is 100 * 1.3 + 5 = 135.
  slot.Stat->Set(ApplyModificators(slot.Stat->InitialValue(), slot.Modificators));
}

template <class TStatId>
bool StatsContainer<TStatId>::DependsOn(TStatId id, TStatId other) const {
  if (id == other) return true;
  Require(id);
  return std::ranges::any_of(_slots[size_t(id)].Modificators, [&](const auto& modificator) {
    auto* dependent = dynamic_cast<const DependentStatModificator<TStatId>*>(modificator.get());
    return dependent &&
           std::ranges::any_of(dependent->Dependencies(), [&](TStatId at) { return DependsOn(at, other); });
  });
}

// The method bodies are in this source file, so each id type in use has to be instantiated here,
// or linking fails.
template class StatsContainer<StatId>;
template class StatsContainer<Network::Shared::Configs::Skills::SkillStatId>;

}  // namespace Features::Units
