#pragma once
#include "engine/base/Random.h"

namespace Core {

/// An element by chance, the heavier the likelier; none when there are no elements. The engine's generator decides, so
/// nothing that the server repeats may depend on it.
template <class TCollection, class F>
auto GetByWeights(TCollection& collection, F weightOf) {
  using Element = std::remove_reference_t<decltype(*std::begin(collection))>;
  std::vector<std::pair<float, Element*>> byWeight;
  for (Element& element : collection) byWeight.emplace_back(weightOf(element), &element);
  std::ranges::stable_sort(byWeight, {}, [](auto& entry) { return entry.first; });

  // The total is added up in the order of the walk below: in another one it may round to more than the walk reaches.
  float total = 0;
  for (auto& [weight, element] : byWeight) total += weight;
  float chosen = Random::Range(0.0f, total);
  float reached = 0;
  for (auto& [weight, element] : byWeight)
    if (chosen <= (reached += weight)) return element;
  return static_cast<Element*>(nullptr);
}

/// The first element that fits, or none.
template <class TCollection, class F>
auto TryGetFirst(TCollection& collection, F fits) {
  auto found = std::ranges::find_if(collection, fits);
  return found == std::end(collection) ? nullptr : &*found;
}

}  // namespace Core
