#pragma once
#include "engine/base/Decimal.h"
#include "shared/data/Profile.h"
#include "shared/rules/Vocabulary.h"

namespace Backend::Shared::Services {

/// The only random number generator of the shared rules. Its whole state is one number in the profile, so client and
/// server get the same values as long as they consume random numbers in the same order.
class RandomService {
public:
  explicit RandomService(ProfileRandomState& profileRandomState, const SharedProfile& sharedProfile);

  /// At least 0 and below 1.
  Decimal Next();
  /// From min towards max.
  Decimal Next(const Decimal& min, const Decimal& max);
  /// At least 0 and below the largest integer.
  int32_t NextInt();
  /// At least min and below max; min when both are equal.
  int32_t NextInt(int32_t min, int32_t max);

  /// A weighted random element; null when all weights are 0. Even an empty list consumes a random number.
  template <class TList, class TItem>
  const TItem* GetByWeightFromList(const TList& source, Decimal TItem::*weight);

  /// The same, but throws instead of returning null.
  template <class TList, class TItem>
  const TItem& DrawByWeight(const TList& source, Decimal TItem::*weight) {
    if (const TItem* item = GetByWeightFromList(source, weight)) return *item;
    throw std::out_of_range("a draw from nothing");
  }

private:
  ProfileRandomState& _profileRandomState;
};

template <class TList, class TItem>
const TItem* RandomService::GetByWeightFromList(const TList& source, Decimal TItem::*weight) {
  Decimal sum;
  for (const TItem& item : source) sum = sum + item.*weight;
  Decimal drawn = Next(Decimal(), sum);
  Decimal running;
  for (const TItem& item : source) {
    running = running + item.*weight;
    if (drawn < running) return &item;
  }
  return nullptr;
}

}  // namespace Backend::Shared::Services
