/*
 * Finds the two keys around a time and blends their colours.
 */
#include "engine/render/particles/Gradient.h"

#include "engine/base/Describe.h"

namespace Engine {

DESCRIBE(GradientKey)
DESCRIBE(Gradient)

Color Gradient::Evaluate(float time) const {
  if (Keys.empty()) return {};
  // The next key is strictly later, so the division below never has a zero span, even with
  // duplicate times.
  auto next = std::find_if(Keys.begin(), Keys.end(), [&](const GradientKey& key) { return key.Time > time; });
  if (next == Keys.begin()) return Keys.front().Tint;
  if (next == Keys.end()) return Keys.back().Tint;
  const GradientKey& last = *std::prev(next);
  return Lerp(last.Tint, next->Tint, (time - last.Time) / (next->Time - last.Time));
}

}  // namespace Engine
