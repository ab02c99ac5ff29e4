#pragma once
#include "core/reactive/ReactiveList.h"
#include "mercenaries/fractions/FractionModel.h"

namespace Features::Mercenaries {

/// The fractions to which mercenaries belong.
class IReadOnlyFractionsModel {
public:
  virtual ~IReadOnlyFractionsModel() = default;

  /// Those with members in the team, in the order in which they got their first one.
  virtual const IReadOnlyReactiveList<std::shared_ptr<IReadOnlyFractionModel>>& TeamFractions() const = 0;
  /// In the order of the configuration; they stay the same while the scene is open.
  virtual const std::vector<std::shared_ptr<IReadOnlyFractionModel>>& AllFractions() const = 0;
};

}  // namespace Features::Mercenaries
