#pragma once
#include "engine/base/Random.h"

namespace Core {

/// A random element, with a probability proportional to its weight; null for an empty collection. It uses the engine's
/// random generator, so nothing that the server replays may depend on it.
template <class TCollection, class F>
auto GetByWeights(TCollection& collection, F weightOf) {
  using Element = std::remove_reference_t<decltype(*std::begin(collection))>;
  std::vector<std::pair<float, Element*>> byWeight;
  for (Element& element : collection) byWeight.emplace_back(weightOf(element), &element);
  std::ranges::stable_sort(byWeight, {}, [](auto& entry) { return entry.first; });

  // Summed in the order of the loop below: in another order, rounding could make the total larger than the loop
  // reaches.
  float total = 0;
  for (auto& [weight, element] : byWeight) total += weight;
  float chosen = Random::Range(0.0f, total);
  float reached = 0;
  for (auto& [weight, element] : byWeight)
    if (chosen <= (reached += weight)) return element;
  return static_cast<Element*>(nullptr);
}

/// The first element that matches, or null.
template <class TCollection, class F>
auto TryGetFirst(TCollection& collection, F fits) {
  auto found = std::ranges::find_if(collection, fits);
  return found == std::end(collection) ? nullptr : &*found;
}

}  // namespace Core
