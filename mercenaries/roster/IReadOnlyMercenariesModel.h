#pragma once
#include "core/reactive/ReactiveList.h"
#include "mercenaries/roster/MercenaryModel.h"

namespace Features::Mercenaries {

/// The mercenaries whom the player has.
class IReadOnlyMercenariesModel {
public:
  virtual ~IReadOnlyMercenariesModel() = default;

  /// Not in the order of their places: who joins comes last.
  virtual const IReadOnlyReactiveList<MercenaryModelPointer>& Team() const = 0;
  virtual const IReadOnlyReactiveList<MercenaryModelPointer>& Reserve() const = 0;
  /// How many may stand in the team.
  virtual const IReadOnlyReactiveValue<int32_t>& SlotsCount() const = 0;
  /// There is one more place to be had, and the player can pay for it.
  virtual const IReadOnlyReactiveValue<bool>& SlotsAvailableToBuy() const = 0;

  /// The team and the reserve.
  std::vector<MercenaryModelPointer> All() const {
    std::vector<MercenaryModelPointer> all;
    for (const auto* list : {&Team(), &Reserve()})
      for (const auto& mercenary : *list) all.push_back(mercenary);
    return all;
  }
  /// None when he has gone.
  MercenaryModelPointer TryGet(const Text& mercenaryId) const {
    for (const auto& mercenary : All())
      if (mercenary->Id == mercenaryId) return mercenary;
    return nullptr;
  }
};

}  // namespace Features::Mercenaries
