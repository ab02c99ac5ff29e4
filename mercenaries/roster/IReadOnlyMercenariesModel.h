#pragma once
#include "core/reactive/ReactiveList.h"
#include "mercenaries/roster/MercenaryModel.h"

namespace Features::Mercenaries {

/// The mercenaries whom the player has.
class IReadOnlyMercenariesModel {
public:
  virtual ~IReadOnlyMercenariesModel() = default;

  /// In the order of joining, not of slots.
  virtual const IReadOnlyReactiveList<MercenaryModelPointer>& Team() const = 0;
  virtual const IReadOnlyReactiveList<MercenaryModelPointer>& Reserve() const = 0;
  /// The number of team slots.
  virtual const IReadOnlyReactiveValue<int32_t>& SlotsCount() const = 0;
  /// Another slot is for sale, and the player can afford it.
  virtual const IReadOnlyReactiveValue<bool>& SlotsAvailableToBuy() const = 0;

  /// The team and the reserve.
  std::vector<MercenaryModelPointer> All() const {
    std::vector<MercenaryModelPointer> all;
    for (const auto* list : {&Team(), &Reserve()})
      for (const auto& mercenary : *list) all.push_back(mercenary);
    return all;
  }
  /// Null when the player no longer has him.
  MercenaryModelPointer TryGet(const Text& mercenaryId) const {
    for (const auto& mercenary : All())
      if (mercenary->Id == mercenaryId) return mercenary;
    return nullptr;
  }
};

}  // namespace Features::Mercenaries
