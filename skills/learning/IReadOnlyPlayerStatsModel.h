#pragma once
#include "units/stats/StatModel.h"

namespace Features::Player::Skills::Model {

using Units::StatId;

/// The hero's stats, what one more point would make of them, and the points that he has left.
class IReadOnlyPlayerStatsModel : public Units::IReadOnlyStatsModel {
public:
  virtual const IReadOnlyReactiveValue<int32_t>& StatPoints() const = 0;
  /// The entries of Stats, as they would be with one more point in every attribute.
  virtual const std::vector<Units::StatModel>& NextStats() const = 0;
  /// The points that he has put into an attribute. Throws for a stat that takes none.
  virtual const IReadOnlyReactiveValue<int32_t>& DistributedPoints(StatId stat) const = 0;
};

}  // namespace Features::Player::Skills::Model
